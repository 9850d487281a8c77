/** The windows around the pray altar: prizes to choose from, tasks, shop, gifts, places and records. */
import { texts as activityTexts } from '#data/texts/activity';
import { texts } from '#data/texts/shared';
import { Purse } from '../../common/cells.tsx';
import { Empty, Ground, Heading, Panel } from '../../common/panels.tsx';
import { PanelScene } from '../../common/scenery.tsx';
import { Podium } from '../../common/stands.tsx';
import { colour, space, text } from '../../common/theme.ts';
import { Answers, Dialog, Window } from '../../common/windows.tsx';
import { field } from '../../elements/jsx-runtime.ts';
import { OwnPlace } from '../../game-common/rows.tsx';

/**
 * Builds a vertical list as wide as its container; the caller gives nothing but the id. Two
 * windows may use the same id, as the pool windows do with `poolList` and the task windows do with
 * `taskList`, so an id has to be looked up inside its own window. No item skin is set here, unlike
 * the lists of lucky numbers and winners further down.
 */
const Column = ({ id }: { id: string }) => (
  <list id={id} percentWidth={100} layout={{ kind: 'column', gap: space.near }} />
);

// ---- prizes

export const PrayAltarPoolsSkin = () => (
  <Window title={texts.CHOOSE_REWARD} height={1130}>
    <label {...text.note} text="轻点选择，长按查看详情" centerX={0} top={0} />
    <scroller left={0} right={0} top={36} bottom={96}>
      <Column id="poolList" />
    </scroller>
    <button id="confirmBtn" skin="GoldButton" label="选好了" centerX={0} bottom={0} minWidth={260} />
  </Window>
);

/**
 * One pool of prizes. No height is set: the column adds up its heading row, the grid and the
 * paddings of 12 and 16, so a pool grows with its prizes. Twelve prizes, for example, fill rows of
 * 5, 5 and 2, with a gap of 8 between the rows.
 */
export const PrayAltarPoolSkin = () => (
  <skin
    percentWidth={100}
    layout={{ kind: 'column', gap: space.near, alignX: 'center', paddingTop: 12, paddingBottom: 16 }}
  >
    <Ground of="sunken" />
    <row gap={space.section} alignY="center">
      <Heading id="titleLbl" />
      <richLabel id="countLbl" {...text.body} />
    </row>
    <list id="prizeList" layout={{ kind: 'grid', columns: 5, gapX: 8, gapY: 8 }} />
  </skin>
);

/**
 * Asks for a last confirmation of the prizes picked. The list has the same id as in the window
 * where they are picked, but no scroller stands around it here, so its entries have to fit between
 * the title and the two answers.
 */
export const PrayAltarChoiceSkin = () => (
  <Dialog title="确认奖励" height={720}>
    <Column id="poolList" />
    <Answers no={texts.LET_ME_THINK} yes="就选这些" />
  </Dialog>
);

/**
 * A shorter form of a pool: the prizes stand in a row instead of a grid, and there is no count
 * beside the title. `titleLbl` and `prizeList` keep the ids they have in `PrayAltarPoolSkin`, so
 * code that fills those two can work with either skin.
 */
export const PrayAltarChosenSkin = () => (
  <skin
    percentWidth={100}
    layout={{ kind: 'column', gap: space.tight, alignX: 'center', paddingTop: 10, paddingBottom: 12 }}
  >
    <Ground of="sunken" />
    <label id="titleLbl" {...text.value} color={colour.heading} />
    <list id="prizeList" layout={{ kind: 'row', gap: 10 }} />
  </skin>
);

/**
 * The grid scrolls, while the notice for an empty record is a sibling of the scroller and not part
 * of its content. It therefore stays in place whatever the scroll position is.
 */
export const PrayAltarRecordSkin = () => (
  <Window title="祈愿记录" height={760} grows={false}>
    <scroller left={0} right={0} top={0} bottom={0}>
      <list id="prizeList" layout={{ kind: 'grid', columns: 5, gapX: 10, gapY: 10 }} />
    </scroller>
    <Empty text="还没有祈愿所得" />
  </Window>
);

// ---- tasks, shop, gifts

export const PrayAltarTaskSkin = () => (
  <Window title={activityTexts.DAILY_TASK_TITLE} height={1040}>
    <tabBar id="dayBar" left={0} right={0} top={0} layout={{ kind: 'row', gap: 6 }} />
    <scroller id="taskScroller" left={0} right={0} top={96} bottom={72}>
      <Column id="taskList" />
    </scroller>
    <label {...text.note} text={texts.DAY_TASKS_END} centerX={0} bottom={32} />
    <label id="timeLbl" {...text.note} centerX={0} bottom={0} />
  </Window>
);

/**
 * `emptyLbl` is centred over the same area that the scroller fills and starts out visible, so it
 * has to be hidden as soon as the list has tasks, or the two overlap.
 */
export const PrayAltarSourcesSkin = () => (
  <Window title="获取缉盗令" height={620}>
    <scroller left={0} right={0} top={0} bottom={0}>
      <Column id="taskList" />
    </scroller>
    <label id="emptyLbl" {...text.note} text="今日没有缉盗令的任务" centerX={0} centerY={0} />
  </Window>
);

/**
 * The purse stands outside the scroller, which begins at 62, so the player's means stay in view
 * while the goods scroll.
 */
export const PrayAltarShopSkin = () => (
  <Window title="坛市" height={1040}>
    <Purse id="purseGrp" more={false} left={4} top={0} />
    <scroller left={0} right={0} top={62} bottom={0}>
      <Column id="goodsList" />
    </scroller>
  </Window>
);

/**
 * The scroller stops 40 above the bottom to keep a strip free for `timeLbl`. The task window keeps
 * 72 free in the same way, because two notes stand there, at 32 and at 0.
 */
export const PrayAltarRechargeSkin = () => (
  <Window title="香礼" height={900}>
    <scroller left={0} right={0} top={0} bottom={40}>
      <Column id="rowList" />
    </scroller>
    <label id="timeLbl" {...text.note} centerX={0} bottom={0} />
  </Window>
);

// ---- places and lucky numbers

export const PrayAltarRankSkin = () => (
  <Window title={texts.PRAYER_RANKS} height={1130} fits={false}>
    <Panel ground="ink" left={0} right={0} top={0} height={448}>
      <PanelScene source="bg_panel_honour_png" />
      <Podium id="podiumGrp" left={0} right={0} top={8} />
    </Panel>
    <label id="noteLbl" {...text.note} left={6} top={456} />
    <label id="timeLbl" {...text.note} right={6} top={456} />
    <scroller left={0} right={0} top={490} bottom={76}>
      <Column id="rewardList" />
    </scroller>
    <OwnPlace height={64}>
      <label id="ownLbl" {...text.value} centerX={0} centerY={0} />
    </OwnPlace>
  </Window>
);

/**
 * Draws scroll above, the player's own numbers below. The lower panel is 236 high and the upper
 * scroller ends at 250, which leaves 14 between them. Inside the panel the numbers get 236 - 52 -
 * 46 = 138, enough for two rows of 44 with their gap of 8 and most of a third; more are reached by
 * scrolling. `noneLbl` lies over that same area, so it should show only while `ownList` is empty.
 */
export const PrayAltarLogSkin = () => (
  <Window title="幸运福号" height={1000}>
    <scroller left={0} right={0} top={0} bottom={250}>
      <Column id="drawList" />
    </scroller>
    <Panel ground="sunken" left={0} right={0} bottom={0} height={236}>
      <label {...text.value} text="我的福号" centerX={0} top={12} />
      <scroller left={16} right={16} top={52} bottom={46}>
        <list
          id="ownList"
          itemSkin="PrayAltarNumberSkin"
          layout={{ kind: 'grid', columns: 5, gapX: 8, gapY: 8 }}
        />
      </scroller>
      <label id="noneLbl" {...text.note} text="每次缉盗可得一枚福号" centerX={0} centerY={0} />
      <label id="noteLbl" {...text.note} centerX={0} bottom={10} />
    </Panel>
  </Window>
);

/**
 * The label takes its text from the `luckId` of the list item, so it needs no id of its own, but
 * every item must carry that field. Five of these across, with four gaps of 8, make the grid 5 *
 * 112 + 4 * 8 = 592 wide; a change of width here changes the grid as well.
 */
export const PrayAltarNumberSkin = () => (
  <skin width={112} height={44}>
    <Ground of="note" />
    <label {...text.value} text={field('luckId')} centerX={0} centerY={0} />
  </skin>
);

/** Whom a draw has favoured; the winners of the second prize follow those of the first. */
export const PrayAltarDrawSkin = () => (
  <skin
    percentWidth={100}
    layout={{
      kind: 'column',
      gap: space.near,
      paddingLeft: 20,
      paddingRight: 20,
      paddingTop: 16,
      paddingBottom: 16,
    }}
  >
    <Ground />
    <row percentWidth={100} alignY="center">
      <label id="titleLbl" {...text.heading} />
      <group percentWidth={100} />
      <label id="timeLbl" {...text.note} />
    </row>
    <richLabel id="firstLbl" {...text.body} />
    <list id="winnerList" itemSkin="PrayAltarWinnerSkin" layout={{ kind: 'column', gap: 4 }} />
    <richLabel id="secondLbl" {...text.body} />
    <list id="extraList" itemSkin="PrayAltarWinnerSkin" layout={{ kind: 'column', gap: 4 }} />
  </skin>
);

/**
 * Serves both lists of a draw, so the items of each need `luckId` and `name`. The number has the
 * space from 12 to 140; the name is held to one line and 440 wide, ending at 580 at the latest,
 * within the width of 600.
 */
export const PrayAltarWinnerSkin = () => (
  <skin width={600} height={40}>
    <label {...text.value} text={field('luckId')} left={12} centerY={0} />
    <label {...text.body} text={field('name')} left={140} maxLines={1} maxWidth={440} centerY={0} />
  </skin>
);
