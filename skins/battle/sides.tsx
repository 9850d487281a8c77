/** Windows that set the two sides of a battle against each other. */
import { space, text } from '../common/theme.ts';
import type { Children } from '../elements/elements.ts';

const NAME_WIDTH = 200;

/** Who fights whom: parts `ownNameLbl` and `enemyNameLbl`. What is given stands beside the names, first the own side's. */
export const Opponents = ({ beside = [] }: { beside?: readonly [Children, Children] | [] }) => (
  <group left={0} right={0} height={52}>
    <image source="band_red_png" left={0} right={0} top={0} bottom={0} />
    <row left={space.row} centerY={0} gap={space.near} alignY="center">
      {beside[0]}
      <label id="ownNameLbl" {...text.lightName} size={26} maxWidth={NAME_WIDTH} maxLines={1} />
    </row>
    <label {...text.lightValue} text="对" centerX={0} centerY={0} />
    <row right={space.row} centerY={0} gap={space.near} alignY="center">
      <label id="enemyNameLbl" {...text.lightName} size={26} maxWidth={NAME_WIDTH} maxLines={1} />
      {beside[1]}
    </row>
  </group>
);

/** A fighter's head: parts `frameImg`, `headImg`, and `deadGrp` for the fallen. */
export const FighterHead = ({ size }: { size: number }) => (
  <group width={size} height={size} touchable={false}>
    <image id="frameImg" width={size} height={size} />
    <image id="headImg" width={size * 0.77} height={size * 0.77} centerX={0} centerY={-1} />
    <group id="deadGrp" left={0} right={0} height={32} bottom={-2}>
      <image source="badge_red_png" left={0} right={0} top={0} bottom={0} />
      <label {...text.count} size={22} text="阵亡" centerX={0} centerY={-1} />
    </group>
  </group>
);
