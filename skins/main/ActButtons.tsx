/**
 * The activity buttons around the battle screen and the home base. Code shows and packs them: the row, the side column
 * and the bottom column, which fold, the fixed column, and the columns of offers and events.
 */

import { colour, text } from '../common/theme.ts';
import type { Elements } from '../elements/elements.ts';

/** The row packs its buttons in steps of this width. */
const STEP = 89;
const HEIGHT = 94;

/** Below the top bar, and below the row. */
const ROW = 148;
const COLUMNS = ROW + HEIGHT + 14;
/** Above the chosen tab of the bottom bar. */
const FOOT = 158;

/** `icon` is a picture `act_..._png`; `timeLbl` counts down what ends. */
export const ActButton = () => (
  <skin states={['up', 'down']} width={STEP} height={HEIGHT}>
    <image
      id="iconImg"
      width={74}
      height={74}
      centerX={0}
      states={{ down: { scaleX: 0.93, scaleY: 0.93 } }}
    />
    <label id="textLbl" {...text.caption} centerX={0} bottom={0} />
  </skin>
);

/** With the time that is left below its name. */
export const ActTimedButton = () => (
  <skin states={['up', 'down']} width={STEP} height={HEIGHT + 22}>
    <image
      id="iconImg"
      width={74}
      height={74}
      centerX={0}
      states={{ down: { scaleX: 0.93, scaleY: 0.93 } }}
    />
    <label id="textLbl" {...text.caption} centerX={0} top={66} />
    <label id="timeLbl" {...text.caption} size={20} bold={false} color={colour.gold} centerX={0} bottom={0} />
  </skin>
);

/** Folds and unfolds; code turns `arrow` round by its scale. */
export const ActToggle = () => (
  <skin states={['up', 'down']} width={STEP} height={72}>
    <group id="arrow" width={40} height={40} centerX={0} centerY={0}>
      <image
        source="more_below_png"
        rotation={90}
        centerX={0}
        centerY={0}
        states={{ down: { alpha: 0.6 } }}
      />
    </group>
  </skin>
);

type Place = Elements['button'];

const Act = ({ id, sign, name, ...place }: { id: string; sign: string; name: string } & Place) => (
  <button id={id} skin="ActButton" icon={`act_${sign}_png`} label={name} {...place} />
);
const Timed = ({ id, sign, name }: { id: string; sign: string; name: string }) => (
  <button id={id} skin="ActTimedButton" icon={`act_${sign}_png`} label={name} />
);

/** The ground of a group that folds. */
const Frame = ({ id, ...place }: { id: string } & Elements['image']) => (
  <image id={id} source="panel_ink_png" alpha={0.45} {...place} />
);

export const ActButtonsSkin = () => (
  <skin width={750} height={1334}>
    <group id="upperGrp" left={0} right={0} top={0}>
      <Frame id="rowFrame" right={4} top={ROW - 6} width={STEP} height={HEIGHT + 12} />
      <button id="rowToggle" skin="ActToggle" right={4} top={ROW + 10} />
      <group id="rowGrp" right={STEP} top={ROW}>
        <Act id="limitGiftBtn" sign="limit_gift" name="限时礼包" />
        <Act id="lookingBtn" sign="looking" name="寻宝" />
        <Act id="newServerBtn" sign="new_server" name="新服" />
        <Act id="holidayBtn" sign="holiday" name="节日" />
        <Act id="combinedBtn" sign="carnival" name="盛会" />
        <Act id="luckyStarBtn" sign="lucky_star" name="幸运星" />
        <Act id="relicSearchBtn" sign="relic_search" name="遗迹" />
        <Act id="prayAltarBtn" sign="pray_altar" name="祈愿坛" />
      </group>
      <Frame id="sideFrame" right={4} top={COLUMNS} width={STEP} height={72} />
      <button id="sideToggle" skin="ActToggle" right={4} top={COLUMNS} />
      <group id="sideGrp" right={4} top={COLUMNS + 72}>
        <Act id="investBtn" sign="invest" name="投资计划" />
        <Act id="battlePassBtn" sign="battle_pass" name="战令" />
        <Act id="dailyTaskBtn" sign="daily_task" name="每日任务" />
        <Act id="monthCardBtn" sign="month_card" name="月卡" />
        <Act id="vipBtn" sign="vip" name="贵宾" />
      </group>
    </group>

    <group id="fixedGrp" left={4} top={COLUMNS}>
      <Act id="openRankBtn" sign="open_rank" name="开服竞赛" />
      <Timed id="recruitBtn" sign="recruit" name="招贤纳士" />
      <Act id="signDay8Btn" sign="sign_day8" name="八日登录" />
      <Act id="signInBtn" sign="sign_in" name="签到" />
      <Act id="sevenDayBtn" sign="seven_day" name="七日目标" />
      <Act id="shareBtn" sign="share" name="分享" />
      <Act id="onlineRewardBtn" sign="online_reward" name="在线奖励" />
      <Act id="exploitCoinBtn" sign="exploit_coin" name="功勋币" />
      <Act id="prayTreeBtn" sign="pray_tree" name="祈福神树" />
      <Act id="celebrationBtn" sign="celebration" name="庆典" />
      <Act id="newYearBtn" sign="new_year" name="新春特购" />
    </group>

    <column id="offerGrp" right={STEP + 12} top={COLUMNS}>
      <Act id="firstRechargeBtn" sign="first_charge" name="首充好礼" />
      <Timed id="levelFundsBtn" sign="level_fund" name="冲关基金" />
      <Timed id="heroGiftBtn" sign="hero_gift" name="英雄礼包" />
      <Timed id="equipGiftBtn" sign="equip_gift" name="装备礼包" />
      <Timed id="supportGiftBtn" sign="support_gift" name="助力礼包" />
    </column>

    <column id="eventGrp" left={4} bottom={352}>
      <Act id="alienBtn" sign="alien" name="异界入侵" />
      <Act id="devilComesBtn" sign="devil_comes" name="魔神降临" />
      <Act id="devilPalaceBtn" sign="devil_palace" name="寂灭宫" />
      <column id="bossGrp">
        <Act id="bossBtn" sign="boss" name="首领" />
        <group id="guildBattleBtn" width={STEP} height={HEIGHT}>
          <image id="flagImg" source="act_guild_battle_1_png" width={74} height={74} centerX={0} />
          <label {...text.caption} text="盟战" centerX={0} bottom={0} />
        </group>
      </column>
    </column>

    <Frame id="bottomFrame" right={4} bottom={FOOT} width={STEP} height={72} />
    <button id="bottomToggle" skin="ActToggle" right={4} bottom={FOOT} />
    <group id="bottomGrp" right={4} bottom={FOOT + 72}>
      <Act id="galleryBtn" sign="gallery" name="图鉴" />
      <Act id="friendBtn" sign="friend" name="好友" />
      <Act id="horcruxBtn" sign="horcrux" name="魂器" />
      <Act id="taskBtn" sign="task" name="任务" />
    </group>
    <Act id="mailBtn" sign="mail" name="邮件" right={STEP + 12} bottom={FOOT} />
    <Act id="personalBtn" sign="personal" name="个人" right={STEP + 12} bottom={FOOT} />
    <Act id="helpBtn" sign="help" name="攻略" left={4} bottom={FOOT} />
    <Act id="miniBossBtn" sign="mini_boss" name="斩妖" left={STEP + 12} bottom={FOOT} />
  </skin>
);
