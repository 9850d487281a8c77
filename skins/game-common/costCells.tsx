/** Cells that show what something costs. */
import { Ground, Panel } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';

/** On a dark pill, which reads well on every ground. */
export const CostSkin = () => (
  <skin height={48} layout={{ kind: 'row', gap: 8, paddingLeft: 10, paddingRight: 20, alignY: 'center' }}>
    <Ground of="pill" />
    <image id="iconImg" width={36} height={36} />
    <richLabel id="countLbl" {...text.lightValue} size={24} color={colour.cream} />
  </skin>
);

/** With the item's name, on parchment. */
export const NamedCostSkin = () => (
  <skin height={48} layout={{ kind: 'row', gap: 8, alignY: 'center' }}>
    <image id="iconImg" width={44} height={44} />
    <label id="nameLbl" {...text.body} maxWidth={280} maxLines={1} />
    <richLabel id="countLbl" {...text.value} size={24} />
  </skin>
);

/** The same as a line as wide as its list, for costs that stand below each other. */
export const CostRowSkin = () => (
  <skin height={72} percentWidth={100} minWidth={320}>
    <Panel left={0} right={0} top={0} bottom={0} />
    <row left={16} right={20} top={0} bottom={0} gap={space.near} alignY="center">
      <image id="iconImg" width={52} height={52} />
      <label id="nameLbl" {...text.body} percentWidth={100} maxLines={1} />
      <richLabel id="countLbl" {...text.value} size={24} />
    </row>
  </skin>
);

/** The item in its frame, the amounts below it. */
export const FramedCostSkin = () => (
  <skin width={158} layout={{ kind: 'column', gap: space.tight, alignX: 'center' }}>
    <group width={120} height={120}>
      <image id="frameImg" source="cell_empty_png" />
      <image id="iconImg" width={88} height={88} centerX={0} centerY={-1} touchable={false} />
    </group>
    <group width={158} height={30}>
      <richLabel id="countLbl" {...text.value} size={22} centerX={0} centerY={0} />
    </group>
  </skin>
);
