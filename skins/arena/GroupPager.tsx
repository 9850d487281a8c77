/** Goes through the three brackets of a contest: parts `prevGrp`, `groupLbl` and `nextGrp`. */
import { text } from '../common/theme.ts';
import type { Elements } from '../elements/elements.ts';

/**
 * `rotation` is taken out of the other properties so that it turns only the picture; the touch
 * area of 72 by 72 stays upright and keeps its place.
 */
const Arrow = ({ rotation, ...group }: { rotation: number } & Elements['group']) => (
  <group width={72} height={72} {...group}>
    <image source="more_below_png" rotation={rotation} centerX={0} centerY={0} />
  </group>
);

/**
 * `light` picks the text style for the ground behind it. The remaining properties come after the
 * size, so a caller may override it.
 */
export const GroupPager = ({ light = true, ...row }: { id: string; light?: boolean } & Elements['group']) => (
  <group width={240} height={72} {...row}>
    <Arrow id="prevGrp" rotation={90} left={0} />
    <label id="groupLbl" {...(light ? text.sceneName : text.heading)} centerX={0} centerY={0} />
    <Arrow id="nextGrp" rotation={-90} right={0} />
  </group>
);
