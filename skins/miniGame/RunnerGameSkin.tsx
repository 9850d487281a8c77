/** The lane runner: two lanes up to the boss, and what can be switched on before a run. */
import { Panel } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';
import { HeroGrowth } from './GuajiGameSkin.tsx';
import { GameHead } from './MiniGameSkin.tsx';

/** From the boss down to where the hero begins, and a screen more. */
const TRACK = 6600;

/**
 * kind picks both the id and the picture: kind 2 gives boostGrp2 and mini_boost_2_png. The ids
 * countLbl and chosenImg occur in both boosts, and countLbl once more in the countdown of the main
 * skin, so they have to be looked up within their own group.
 */
const Boost = ({ kind, name }: { kind: 1 | 2; name: string }) => (
  <group id={`boostGrp${kind}`} width={220} height={130}>
    <image source={`mini_boost_${kind}_png`} />
    <label {...text.sceneName} size={26} text={name} centerX={0} top={20} touchable={false} />
    <label id="countLbl" {...text.caption} centerX={0} bottom={20} touchable={false} />
    <image id="chosenImg" source="check_on_png" right={-4} top={-8} touchable={false} />
  </group>
);

/**
 * shadeRect lies over the track but under the menu, the countdown and the head, so it darkens the
 * field and leaves those readable. It takes no touches, so swipes pass through it. fieldGrp is
 * fixed sideways by centerX alone and has no top or bottom, which leaves its y free for moving
 * along the 6600 points of track. The lower panel needs 24 + 460 = 484 of the 500 points of
 * menuGrp.
 */
export const RunnerGameMainSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <rect left={0} right={0} top={0} bottom={0} color={0x3f6b55} />
    <group id="fieldGrp" width={750} height={TRACK} centerX={0}>
      <image source="bg_mini_lanes_png" tiled width={750} height={TRACK} touchable={false} />
    </group>
    <rect id="shadeRect" left={0} right={0} top={0} bottom={0} fillAlpha={0.45} touchable={false} />
    <group id="menuGrp" left={0} right={0} bottom={0} height={500} touchable={false}>
      <Panel ground="ink" left={20} right={20} bottom={24} height={460}>
        <label {...text.lightNote} text="左右滑动换道，撞上敌人即告失败" centerX={0} top={24} />
        <row centerX={0} top={74} gap={40}>
          <Boost kind={1} name="攻击强化" />
          <Boost kind={2} name="射速强化" />
        </row>
        <row centerX={0} top={226} gap={space.section}>
          <button id="heroBtn" skin="FeatureButton" icon="act_hero_gift_png" label="英雄" />
          <button id="exchangeBtn" skin="FeatureButton" icon="act_shop_png" label="兑换" />
          <button id="rechargeBtn" skin="FeatureButton" icon="act_recharge_png" label="充值" />
          <button id="ruleBtn" skin="FeatureButton" icon="act_catalogue_png" label="规则" />
        </row>
        <button id="startBtn" skin="GoldButton" label="出发" minWidth={260} centerX={0} bottom={16} />
      </Panel>
    </group>
    <group id="countGrp" centerX={0} centerY={-80} width={400} height={200} touchable={false}>
      <label id="countLbl" {...text.blow} size={120} centerX={0} centerY={0} />
    </group>
    <GameHead />
  </skin>
);

/** What stands on a lane: an enemy, or something that makes stronger. */
export const RunnerCellSkin = () => (
  <skin width={220} height={130} touchable={false}>
    <image id="boostImg" source="mini_boost_1_png" />
    <group id="enemyGrp" x={110} y={120} width={1} height={1} scaleX={0.8} scaleY={0.8} />
    <label id="boostLbl" {...text.sceneName} size={32} centerX={0} centerY={0} />
  </skin>
);

/**
 * Built from the same HeroGrowth as GuajiAttrSkin, so both windows carry the same ids, and a
 * change to that layout reaches both games.
 */
export const RunnerHeroSkin = () => <HeroGrowth />;
