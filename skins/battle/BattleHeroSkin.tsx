/** A fighter on the battlefield. It stands on the skin's corner; its name and its bars hang above its head. */
import { colour, text } from '../common/theme.ts';
import { FighterBars } from './pieces.tsx';

/**
 * Three rows of fighters stand one behind the other, 240 points apart: whatever hangs above a head, states included, ends below the
 * feet of the row behind. That is why they are smaller than in other windows.
 */
const SIZE = 0.77;
const INFO = { y: -210, height: 48 };
/** The fighters of the two rows stand 160 points apart. */
const NAME_WIDTH = 154;

export const BattleHeroSkin = () => (
  <skin width={1} height={1} touchable={false}>
    <group id="shadow" width={1} height={1}>
      <image id="bossGround" source="img_boss_ground_png" x={-118} y={-38} visible={false} />
      <image source="img_shadow_png" x={-60} y={-15} />
    </group>
    <group id="deityAnchor" width={1} height={1} />
    <group id="figureGroup" width={1} height={1} scaleX={SIZE} scaleY={SIZE} />
    <image id="ghostMark" source="img_soul_png" x={-36} y={-120} visible={false} />
    <group id="projectileGroup" x={-5} y={-75} width={1} height={1} />
    <group x={-61} width={122} {...INFO}>
      <row id="buffRow" centerX={0} y={-26} height={26} gap={2} />
      <label id="nameText" {...text.caption} size={20} centerX={0} maxWidth={NAME_WIDTH} maxLines={1} />
      <FighterBars id="barGroup" x={5} y={26} />
      <image id="shieldTotalStrip" source="bar_thin_gold_png" x={7} y={28} width={0} height={5} />
      <progress id="shieldBar" skin="ThinGoldBar" x={5} y={26} width={112} visible={false} />
      <label id="hpText" {...text.count} size={19} centerX={0} y={21} />
      <image id="bossMark" source="img_boss_mark_png" x={-26} y={10} visible={false} />
    </group>
    <label id="deityName" {...text.sceneName} color={colour.gold} centerX={0} />
  </skin>
);
