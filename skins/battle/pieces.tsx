/** Small pieces that fighters bear, in battle and on their way. */
import { text } from '../common/theme.ts';
import type { Elements } from '../elements/elements.ts';

/** The life and the energy of a fighter: parts `lifeBar` and `energyBar`, which the class `LifeProgress` drives. */
export const FighterBars = (group: Elements['group']) => (
  <group width={112} height={22} {...group}>
    <progress id="lifeBar" skin="ThinJadeBar" width={112} />
    <progress id="energyBar" skin="ThinGoldBar" width={112} y={14} scaleY={0.55} />
  </group>
);

/** Something that works on a fighter. The curtain falls while its time runs out. */
export const BuffSkin = () => (
  <skin width={30} height={30}>
    <image id="iconImg" width={30} height={30} />
    <rect id="curtain" fillAlpha={0.6} width={30} height={0} />
    <label id="countLbl" {...text.count} size={18} right={-2} bottom={-4} />
  </skin>
);
