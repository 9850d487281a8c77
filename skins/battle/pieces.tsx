/** Small pieces that fighters bear, in battle and on their way. */
import { colour, text } from '../common/theme.ts';
import type { Elements } from '../elements/elements.ts';

/** The life and the energy of a fighter: parts `lifeBar` and `energyBar`, which the class `LifeProgress` drives. */
export const FighterBars = (group: Elements['group']) => (
  <group width={112} height={22} {...group}>
    <progress id="lifeBar" skin="ThinJadeBar" width={112} />
    <progress id="energyBar" skin="ThinGoldBar" width={112} y={14} scaleY={0.55} />
  </group>
);

/** Something that works on a fighter. The ring around it shrinks while its time runs out. */
export const BuffSkin = () => (
  <skin width={30} height={30}>
    <image id="iconImg" width={30} height={30} />
    <group id="clockGrp" width={30} height={30}>
      <ring stroke={4} color={colour.night} width={30} height={30} />
      <ring id="ring" stroke={2.2} color={0xffe27a} left={0.9} right={0.9} top={0.9} bottom={0.9} />
    </group>
    <label id="countLbl" {...text.count} size={19} right={-2} bottom={-4} />
  </skin>
);
