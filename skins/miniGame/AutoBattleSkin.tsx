/** The auto battle: heroes are dragged from the bench onto the field, and fight there by themselves. */
import { ItemIcon } from '../common/cells.tsx';
import { ItemSeal, Panel } from '../common/panels.tsx';
import { Scenery } from '../common/scenery.tsx';
import { space, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';
import { GameHead } from './MiniGameSkin.tsx';

/**
 * Height of the bench. The field ends at `BENCH + FOOT` = 360 above the lower edge, exactly where
 * the bench begins, so changing either number moves both together.
 */
const BENCH = 250;
/**
 * Strip below the bench that is kept for the row of buttons.
 */
const FOOT = 110;

/** Where the monsters of each place stand: the first three in front. */
const PLACES = [
  [190, 330],
  [375, 360],
  [560, 330],
  [190, 190],
  [375, 170],
  [560, 190],
] as const;

/**
 * Each place is a group of one point that marks where a monster stands; its id counts from 1, so
 * the order of `PLACES` decides which is `placeGrp1`. The field starts at 230, so the first place,
 * [190, 330], lies 560 below the top of the screen. The buttons and the head are outside `mainGrp`
 * and come after it: they are drawn above the battle and stay if that group is hidden or moved.
 */
export const AutoBattleMainSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <Scenery source="bg_arena_beast_png" />
    <group id="mainGrp" left={0} right={0} top={0} bottom={0}>
      <group id="fieldGrp" left={0} right={0} top={230} bottom={BENCH + FOOT} touchable={false}>
        {PLACES.map(([x, y], i) => (
          <group id={`placeGrp${i + 1}`} x={x} y={y} width={1} height={1} touchable={false} />
        ))}
      </group>
      <Panel id="benchGrp" ground="ink" left={8} right={8} bottom={FOOT} height={BENCH}>
        <label {...text.lightNote} text="拖动英雄上阵" left={20} top={10} />
        <label id="countLbl" {...text.lightValue} right={20} top={8} />
        <group id="unitGrp" left={0} right={0} top={0} bottom={0} touchable={false} />
      </Panel>
    </group>
    <row centerX={0} bottom={12} gap={space.section} touchable={false} id="menuGrp">
      <button id="ruleBtn" skin="QuietButton" label="规则" />
      <button id="startBtn" skin="GoldButton" label="开战" minWidth={240} />
      <button id="shopBtn" skin="JadeButton" label="英雄卡" />
    </row>
    <GameHead>
      <group id="rechargeGrp" right={14} top={8} width={108} height={114} touchable={false}>
        <button id="rechargeBtn" skin="FeatureButton" icon="act_recharge_png" label="充值" />
      </group>
    </GameHead>
  </skin>
);

/** A fighter stands on the middle of its lower edge. */
export const AutoUnitSkin = () => (
  <skin width={110} height={170}>
    <image source="img_shadow_png" centerX={0} bottom={-12} touchable={false} />
    <group id="figureGrp" x={55} y={168} width={1} height={1} scaleX={0.7} scaleY={0.7} touchable={false} />
    <progress id="lifeBar" skin="ThinJadeBar" left={5} right={5} top={-4} touchable={false} />
    <label id="levelLbl" {...text.caption} centerX={0} bottom={-36} touchable={false} />
    <group id="damageGrp" x={55} y={20} width={1} height={1} touchable={false} />
  </skin>
);

/**
 * The scroller stops 130 above the lower edge, which leaves room for the cost and the button. That
 * column hangs from the bottom, so a taller cost list grows upwards, towards the goods. Three
 * cells of 200 with two gaps of 18 make a row 636 wide.
 */
export const AutoShopSkin = () => (
  <Window title="英雄卡" height={1090}>
    <scroller left={0} right={0} top={0} bottom={130}>
      <list id="goodsList" layout={{ kind: 'grid', columns: 3, gapX: 18, gapY: 18, alignX: 'center' }} />
    </scroller>
    <column centerX={0} bottom={0} gap={space.tight} alignX="center">
      <list id="costList" layout={{ kind: 'row', gap: space.near }} />
      <button id="restockBtn" skin="JadeButton" label="换新" minWidth={220} />
    </column>
  </Window>
);

/**
 * The seal comes last and starts at 34, so it lies over the icon, which starts at 18. Nothing here
 * ties it to a state, so whether it shows is up to code. The price is a row centred as a whole, so
 * picture and number stay in the middle however long the number is.
 */
export const AutoGoodsSkin = () => (
  <skin width={200} height={250}>
    <Panel left={0} right={0} top={0} bottom={0} touchable={false} />
    <ItemIcon centerX={0} top={18} touchable={false} />
    <label id="nameLbl" {...text.value} centerX={0} top={148} touchable={false} />
    <row centerX={0} bottom={18} gap={space.tight} alignY="center" touchable={false}>
      <image id="costImg" width={34} height={34} />
      <label id="costLbl" {...text.value} />
    </row>
    <ItemSeal id="boughtGrp" text="已购" centerX={0} top={34} />
  </skin>
);
