/**
 * The activity buttons around the battle screen and the home base. Each is there while its activity runs: the row and
 * the column below its corner fold together, the column at the foot by itself; the others stand open.
 */
import { texts as dungeonTexts } from '#data/texts/dungeon';
import { texts } from '#data/texts/shared';
import { AtFoot, atEdge, SideShades } from '../common/main.tsx';
import { colour, text } from '../common/theme.ts';
import type { Elements } from '../elements/elements.ts';

/** Of a button, without the time below its name. */
const WIDTH = 89;
const HEIGHT = 90;
const FACE = 76;
/** Three signs of this size stand side by side without touching, so that is how long names are here. */
const NAME = 26;

/** Below the top bar. Two rows, and the columns stand below them: between those the scene stays free. */
const ROW = 150;
const BELOW_ROW = ROW + 78;
/** Beside a column. */
const BESIDE = 76;

const Face = () => (
  <image
    id="iconImg"
    width={FACE}
    height={FACE}
    centerX={0}
    states={{ down: { scaleX: 0.93, scaleY: 0.93 } }}
  />
);

/** `icon` is a picture `act_..._png`. */
export const ActButton = () => (
  <skin states={['up', 'down']} width={WIDTH} height={HEIGHT}>
    <Face />
    <label id="textLbl" {...text.caption} size={NAME} centerX={0} bottom={0} />
  </skin>
);

/** With the time that is left below its name. */
export const ActTimedButton = () => (
  <skin states={['up', 'down']} width={WIDTH} height={HEIGHT + 24}>
    <Face />
    <label id="textLbl" {...text.caption} size={NAME} centerX={0} bottom={24} />
    {/* Narrow, so that several stand side by side. */}
    <label
      id="timeLbl"
      {...text.caption}
      size={23}
      scaleX={0.8}
      stroke={3}
      color={colour.gold}
      centerX={0}
      bottom={-2}
    />
  </skin>
);

/** `arrow` points to where the group opens; code turns it round by its scale. */
const Toggle = ({ rotation = 0, height = HEIGHT }: { rotation?: number; height?: number }) => {
  // Beside buttons, its middle is that of theirs.
  const y = height === HEIGHT ? (FACE - HEIGHT) / 2 : 0;
  return (
    <skin states={['up', 'down']} width={WIDTH} height={height}>
      <image
        source="btn_fold_png"
        centerX={0}
        centerY={y}
        states={{ down: { source: 'btn_fold_down_png' } }}
      />
      <group id="arrow" width={24} height={24} centerX={0} centerY={y} rotation={rotation}>
        <image source="more_below_png" rotation={90} scaleX={0.6} scaleY={0.6} centerX={0} centerY={0} />
      </group>
      <label id="textLbl" {...text.caption} size={NAME} centerX={0} bottom={0} />
    </skin>
  );
};

export const ActRowToggle = () => <Toggle />;
export const ActColumnToggle = () => <Toggle rotation={-90} height={72} />;
export const ActFootToggle = () => <Toggle rotation={90} />;

type Place = Elements['button'];

const Act = ({ id, sign, name, ...place }: { id: string; sign: string; name: string } & Place) => (
  <button id={id} skin="ActButton" icon={`act_${sign}_png`} label={name} {...place} />
);
const Timed = ({ id, sign, name }: { id: string; sign: string; name: string }) => (
  <button id={id} skin="ActTimedButton" icon={`act_${sign}_png`} label={name} />
);

export const ActButtonsSkin = () => (
  <skin left={0} right={0} top={0} bottom={0} touchable={false}>
    <SideShades />
    <group id="upperGrp" left={0} right={0} top={0} touchable={false}>
      <row id="rowFrame" right={0} top={ROW} {...atEdge}>
        <button id="rowToggle" skin="ActRowToggle" />
        <row id="rowGrp">
          <Act id="limitGiftBtn" sign="limit_gift" name="特惠" />
          <Act id="lookingBtn" sign="looking" name="寻宝" />
          <Act id="newServerBtn" sign="new_server" name="新服" />
          <Act id="holidayBtn" sign="holiday" name="节日" />
          <Act id="combinedBtn" sign="carnival" name="盛会" />
          <Act id="luckyStarBtn" sign="lucky_star" name={texts.LUCKY_STAR} />
          <Act id="relicSearchBtn" sign="relic_search" name="遗迹" />
          <Act id="prayAltarBtn" sign="pray_altar" name="祈愿坛" />
        </row>
      </row>
      <column right={0} top={BELOW_ROW} alignX="end" touchable={false} {...atEdge}>
        <row id="eventGrp">
          <Act id="alienBtn" sign="alien" name="入侵" />
          <Act id="devilComesBtn" sign="devil_comes" name="天魔" />
          <Act id="devilPalaceBtn" sign="devil_palace" name={dungeonTexts.DEVIL_PALACE_TABBAR} />
          <Act id="bossBtn" sign="boss" name="首领" />
          <Act id="guildBattleBtn" sign="guild_battle_1" name="盟战" />
        </row>
        <column id="sideFrame">
          <column id="sideGrp">
            <Act id="investBtn" sign="invest" name="连礼" />
            <Act id="battlePassBtn" sign="battle_pass" name="战令" />
            <Act id="dailyTaskBtn" sign="daily_task" name="日课" />
            <Act id="monthCardBtn" sign="month_card" name="月卡" />
            <Act id="vipBtn" sign="vip" name="贵宾" />
          </column>
          <button id="sideToggle" skin="ActColumnToggle" />
        </column>
      </column>
    </group>

    <column id="leftFrame" left={0} top={BELOW_ROW} touchable={false} {...atEdge}>
      <row id="offerGrp">
        <Act id="firstRechargeBtn" sign="first_charge" name="首充" />
        <Timed id="levelFundsBtn" sign="level_fund" name="基金" />
        <Timed id="heroGiftBtn" sign="hero_gift" name="英雄" />
        <Timed id="equipGiftBtn" sign="equip_gift" name="装备" />
        <Timed id="supportGiftBtn" sign="support_gift" name="助力" />
      </row>
      <column id="fixedGrp">
        <Act id="openRankBtn" sign="open_rank" name="冲榜" />
        <Timed id="recruitBtn" sign="recruit" name={texts.RECRUIT_HALL} />
        <Act id="signDay8Btn" sign="sign_day8" name="八日礼" />
        <Act id="signInBtn" sign="sign_in" name="签到" />
        <Act id="sevenDayBtn" sign="seven_day" name="七日" />
        <Act id="shareBtn" sign="share" name="分享" />
        <Act id="onlineRewardBtn" sign="online_reward" name="在线礼" />
        <Act id="exploitCoinBtn" sign="exploit_coin" name="换贝" />
        <Act id="prayTreeBtn" sign="pray_tree" name="灵树" />
        <Act id="celebrationBtn" sign="celebration" name="花朝" />
        <Act id="newYearBtn" sign="new_year" name="特购" />
        <Act id="miniBossBtn" sign="mini_boss" name="斩妖" />
        <Act id="helpBtn" sign="help" name="攻略" />
      </column>
    </column>

    <AtFoot>
      <column id="bottomFrame" right={0} bottom={0} {...atEdge}>
        <column id="bottomGrp" gap={5} paddingBottom={5}>
          <Act id="galleryBtn" sign="gallery" name="图鉴" />
          <Act id="friendBtn" sign="friend" name="好友" />
          <Act id="horcruxBtn" sign="horcrux" name="魂器" />
          <Act id="taskBtn" sign="task" name="任务" />
        </column>
        <button id="bottomToggle" skin="ActFootToggle" label="更多" />
      </column>
      <Act id="mailBtn" sign="mail" name="邮件" right={BESIDE} bottom={0} {...atEdge} />
      <Act id="personalBtn" sign="personal" name="个人" right={BESIDE} bottom={0} {...atEdge} />
    </AtFoot>
  </skin>
);
