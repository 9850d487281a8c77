/** The lucky star: five reels between stars, and what they have brought. */
import { texts as activityTexts } from '#data/texts/activity';
import { texts } from '#data/texts/shared';
import { ActivityBanner, BelowBanner } from '../../common/activities.tsx';
import { Badge, Empty, Panel } from '../../common/panels.tsx';
import { PanelScene } from '../../common/scenery.tsx';
import { space, text } from '../../common/theme.ts';
import { Answers, Dialog, Window } from '../../common/windows.tsx';
import type { Elements } from '../../elements/elements.ts';
import { Content, Row, Things } from '../../game-common/rows.tsx';

/**
 * The size of a reel's window and also the step from one sign to the next on the strip. With 20
 * signs the strip is 2400 high and starts at y = (1 - 20) * 120 = -2280, which puts the last
 * label, a star, into the window. Each 120 added to y brings in the sign above it: the second
 * star, then 2, then 3.
 */
const REEL = { width: 92, height: 120 };
/** Two stars at rest, and the digits that pass; the first one lies lowest. */
const STRIP = [...'★★234567890123456789'].reverse();
/**
 * Only the length counts. Array.from fills the places with undefined, so map visits all nine; it
 * would skip the holes of a bare new Array(9).
 */
const LAMPS = Array.from({ length: 9 });

/** One of the five digits: the strip moves behind its window. */
export const DigitReelSkin = () => (
  <skin {...REEL}>
    <Panel ground="sunken" left={0} right={0} top={0} bottom={0} />
    <group left={4} right={4} top={4} bottom={4} clipped clipRadius={10}>
      <group
        id="stripGrp"
        left={0}
        right={0}
        y={(1 - STRIP.length) * REEL.height}
        height={STRIP.length * REEL.height}
      >
        {STRIP.map((sign, i) => (
          <label {...text.heading} size={76} text={sign} centerX={0} y={i * REEL.height + 14} />
        ))}
      </group>
    </group>
  </skin>
);

/**
 * The caller's attributes are spread last, so they can set the id and place and also override the
 * defaults. The nine lamps start dim at a quarter of full alpha, and a row is 9 * 30 + 8 * 34 =
 * 542 wide.
 */
const Lamps = (row: Elements['row']) => (
  <row centerX={0} gap={34} {...row}>
    {LAMPS.map(() => (
      <image source="star_png" width={30} height={30} alpha={0.25} />
    ))}
  </row>
);

/**
 * The skin stands before the spread, so it is a default that a caller may replace.
 */
const Link = (button: Elements['button']) => <button skin="PaperFeatureButton" {...button} />;

/**
 * In the upper panel the rows of lamps frame the reels with 10 to spare on both sides: lamps 58 to
 * 88, reels 98 to 218 at REEL's height of 120, lamps from 228. A new reel height means moving
 * lowerGrp, the panel's height and what stands below. The log takes the height that is left from
 * 566 on, and the label for an empty log stands in the middle of the same panel.
 */
export const LuckyStarSkin = () => (
  <Window title={texts.LUCKY_STAR} height={1140}>
    <ActivityBanner />
    <BelowBanner>
      <Panel ground="ink" left={0} right={0} top={0} height={286}>
        <PanelScene source="bg_panel_fair_png" below={390} />
        <richLabel id="pointsLbl" {...text.sceneValue} left={20} top={14} />
        <richLabel id="bestLbl" {...text.sceneValue} right={20} top={14} />
        <Lamps id="upperGrp" top={58} />
        <list id="reelList" centerX={0} top={98} layout={{ kind: 'row', gap: space.near }} />
        <Lamps id="lowerGrp" top={228} />
      </Panel>
      <row centerX={0} top={300} gap={space.section} alignY="center">
        <button id="oneBtn" skin="JadeButton" label="摇一次" />
        <button id="tenBtn" skin="GoldButton" label="摇十次" />
      </row>
      <label id="ticketsLbl" {...text.body} centerX={0} top={388} />
      <row centerX={0} top={434}>
        <Link id="taskBtn" icon="act_daily_task_png" label={activityTexts.DAILY_TASK_TITLE} />
        <Link id="rechargeBtn" icon="act_online_reward_png" label={texts.TICKET_GIFTS} />
        <Link id="lookBtn" icon="act_treasure_png" label="数字奖励" />
        <Link id="prizeBtn" icon="act_first_charge_png" label="我的收获" />
        <Link id="pointsRankBtn" icon="act_rank_png" label={texts.POINT_RANKS} />
        <Link id="numberRankBtn" icon="act_open_rank_png" label={texts.LUCK_RANKS} />
      </row>
      <Panel ground="sunken" left={0} right={0} top={566} bottom={0}>
        <scroller left={16} right={16} top={12} bottom={12}>
          <list id="logList" layout={{ kind: 'column', gap: space.tight }} />
        </scroller>
        <label id="emptyLbl" {...text.note} text="还没有人摇签" centerX={0} centerY={0} />
      </Panel>
    </BelowBanner>
  </Window>
);

/**
 * No height is set, so the row can follow its text. The least width of 560 gives the label, which
 * is sized in percent, something to measure itself by.
 */
export const LuckyStarLogSkin = () => (
  <skin percentWidth={100} minWidth={560}>
    <richLabel id="textLbl" {...text.note} percentWidth={100} />
  </skin>
);

/** A number, or a pattern for numbers, and what it is worth. */
export const LuckyNumberRowSkin = () => (
  <Row height={158}>
    <Content>
      <row percentWidth={100} gap={space.near} alignY="center">
        <label id="numberLbl" {...text.heading} size={40} />
        <group id="badgeGrp">
          <Badge id="badgeLbl" text="" />
        </group>
        <group percentWidth={100} />
        <label id="scoreLbl" {...text.value} />
      </row>
      <Things id="rewardList" />
    </Content>
  </Row>
);

/**
 * The attributes passed in go to the panel, so gainGrp is the id of the panel itself, with
 * totalLbl and gainList inside it. Windows that use it reckon with its height of 230.
 */
const Gains = (group: Elements['group']) => (
  <Panel ground="sunken" left={0} right={0} height={230} {...group}>
    <label id="totalLbl" {...text.heading} size={26} centerX={0} top={10} />
    <list id="gainList" centerX={0} top={50} layout={{ kind: 'grid', columns: 6, gapX: 8, gapY: 8 }} />
  </Panel>
);

/**
 * The results scroll and the gains stay put: the scroller ends at 244, which is the 230 of the
 * gains and a gap of 14.
 */
export const LuckyResultSkin = () => (
  <Window title="摇签结果" height={1040} grows={false}>
    <scroller left={0} right={0} top={0} bottom={244}>
      <list id="resultList" layout={{ kind: 'column', gap: space.near }} />
    </scroller>
    <Gains id="gainGrp" bottom={0} />
  </Window>
);

/**
 * Needs no scroller for a single result. The ids match those of LuckyResultSkin, so the same code
 * can fill either window; keep them alike.
 */
export const LuckyResultSingleSkin = () => (
  <Window title="摇签结果" height={560} grows={false}>
    <list id="resultList" left={0} right={0} top={0} layout={{ kind: 'column' }} />
    <Gains id="gainGrp" bottom={0} />
  </Window>
);

/**
 * The prizes and the notice for none share the whole window.
 */
export const LuckyPrizeSkin = () => (
  <Window title="我的收获" height={640} grows={false}>
    <scroller left={0} right={0} top={0} bottom={0}>
      <list id="prizeList" layout={{ kind: 'grid', columns: 5, gapX: 10, gapY: 10 }} />
    </scroller>
    <Empty text="还没有收获" />
  </Window>
);

export const LuckyGetLookSkin = () => (
  <Window title="数字奖励" height={980}>
    <scroller left={0} right={0} top={0} bottom={0}>
      <list id="numberList" layout={{ kind: 'column', gap: space.near }} />
    </scroller>
  </Window>
);

/**
 * The player's own row lies outside the scroller and so stays in sight: it is 158 high at the
 * bottom, and the ranks stop at 170, 12 above it. The badge for the end overlaps the top right
 * corner, in a group that lets touches pass.
 */
export const LuckyRankSkin = () => (
  <Window title={texts.POINT_RANKS} height={1040} fits={false}>
    <label id="noteLbl" {...text.note} centerX={0} top={0} />
    <scroller left={0} right={0} top={40} bottom={170}>
      <list id="rankList" layout={{ kind: 'column', gap: space.near }} virtual />
    </scroller>
    <group id="endedGrp" right={0} top={0} width={96} height={36} touchable={false}>
      <Badge text={activityTexts.ACTIVITY_END} right={0} />
    </group>
    <list id="ownList" left={0} right={0} bottom={0} height={158} />
  </Window>
);

/**
 * One window serves two kinds of rows. In the tasks state the day tabs stand on top and the rows
 * start at 96; in recharge the tabs are gone and the rows move up to 0 to fill their place.
 */
export const LuckyTaskSkin = () => (
  <Window title={activityTexts.DAILY_TASK_TITLE} height={980} states={['tasks', 'recharge']}>
    <tabBar id="dayBar" left={0} right={0} top={0} layout={{ kind: 'row', gap: 6 }} only="tasks" />
    <scroller id="rowScroller" left={0} right={0} top={96} bottom={0} states={{ recharge: { top: 0 } }}>
      <list id="rowList" layout={{ kind: 'column', gap: space.near }} />
    </scroller>
  </Window>
);

/**
 * The tick box only offers the choice; remembering it for the day is up to the code behind
 * hideBox.
 */
export const LuckyGoSkin = () => (
  <Dialog title={texts.LUCKY_STAR} height={440}>
    <column left={0} right={0} top={20} gap={space.section} alignX="center">
      <label {...text.body} text="幸运签已备好，快来摇出今日的数字吧！" />
      <checkBox id="hideBox" skin="Tick" label={texts.NOT_AGAIN_TODAY} />
    </column>
    <Answers no="下次再说" yes="前往摇签" />
  </Dialog>
);
