/** The wave battle: a field with three lanes, attributes below it, and the cards of the day. */
import { texts } from '#data/texts/shared';
import { ItemIcon } from '../common/cells.tsx';
import { Ground, Panel } from '../common/panels.tsx';
import { Scenery } from '../common/scenery.tsx';
import { text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';
import { GameHead } from './MiniGameSkin.tsx';

/**
 * Height of the battlefield in points; its width follows the screen.
 */
const FIELD = 420;
/**
 * Height kept at the foot for the attribute panel. The panel reaches 12 + 450 = 462, the field
 * begins at 480 and the boss button at 500, so a change here moves all three together.
 */
const FOOT = 470;

/**
 * The dull star always lies beneath and the bright one carries the id, so hiding the bright one is
 * enough to show a wave as not yet won.
 */
const Mark = ({ id }: { id: string }) => (
  <group width={36} height={36}>
    <image source="star_off_png" />
    <image id={id} source="star_png" />
  </group>
);

/**
 * fieldGrp is empty here and takes no touches, and bossBtn is drawn over it. The chest and the
 * banner start hidden; the chest also has no position, so it has to be placed before it is shown.
 * The chest's pictures are centred on a group of one point, which makes that position the middle
 * of the chest. menuGrp starts at 176, just below the 170 points of the head.
 */
export const WaveGameMainSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <Scenery source="bg_battle_1_1_png" centerY={null} bottom={0} />
    <group id="fieldGrp" left={0} right={0} bottom={FOOT + 10} height={FIELD} touchable={false} />
    <group id="chestGrp" width={1} height={1} visible={false} touchable={false} childrenTouchable={false}>
      <image id="lightImg" source="img_reward_rays_png" centerX={0} centerY={0} />
      <image source="img_box_png" centerX={0} centerY={0} />
    </group>
    <group
      id="bannerGrp"
      centerX={0}
      centerY={-160}
      width={600}
      height={120}
      touchable={false}
      visible={false}
    >
      <image source="band_red_png" left={0} right={0} top={0} bottom={0} />
      <label id="bannerLbl" {...text.title} size={50} centerX={0} centerY={0} />
    </group>
    <button
      id="bossBtn"
      skin="RedButton"
      label={texts.CHALLENGE_BOSS}
      minWidth={220}
      centerX={0}
      bottom={FOOT + 30}
    />
    <Panel ground="ink" left={8} right={8} bottom={12} height={FOOT - 20}>
      <list id="attrList" left={14} right={14} top={16} layout={{ kind: 'column', gap: 12 }} />
      <label
        {...text.lightNote}
        text="英雄自行迎敌，所得碎银可升级；够强了便召首领"
        centerX={0}
        bottom={14}
      />
    </Panel>
    <GameHead>
      <row right={16} top={112} gap={4} touchable={false}>
        <Mark id="waveImg1" />
        <Mark id="waveImg2" />
        <Mark id="waveImg3" />
      </row>
    </GameHead>
    <row id="menuGrp" right={8} top={176} gap={4} touchable={false}>
      <button id="rechargeBtn" skin="FeatureButton" icon="act_recharge_png" label="充值" />
      <button id="exchangeBtn" skin="FeatureButton" icon="act_shop_png" label="兑换" />
      <button id="recruitBtn" skin="FeatureButton" icon="act_treasure_png" label="翻牌" />
      <button id="sideBarBtn" skin="FeatureButton" icon="act_online_reward_png" label="侧边栏" />
    </row>
  </skin>
);

/**
 * Three cards of 180 and two gaps of 22 make the grid 584 points wide.
 */
export const WaveRecruitSkin = () => (
  <Window title="每日翻牌" height={940} grows={false}>
    <richLabel id="countLbl" {...text.body} left={0} top={0} />
    <button id="ruleBtn" skin="HelpButton" right={0} top={-12} />
    <list id="cardList" centerX={0} top={60} layout={{ kind: 'grid', columns: 3, gapX: 22, gapY: 18 }} />
  </Window>
);

/**
 * Back and front lie in the same place with the front drawn later, so a card shows its back once
 * the front, the icon and the name are hidden. None of these parts takes touches, so a tap falls
 * on the card itself.
 */
export const WaveCardSkin = () => (
  <skin width={180} height={232}>
    <image id="backImg" source="img_gallery_back_png" width={180} height={232} touchable={false} />
    <Ground of="chosen" id="frontImg" touchable={false} />
    <ItemIcon centerX={0} top={30} touchable={false} />
    <label id="nameLbl" {...text.value} centerX={0} bottom={28} touchable={false} />
  </skin>
);
