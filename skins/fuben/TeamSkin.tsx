/** The dungeon for teams: its chapters, the levels and teams of one, the room, and the boards. */
import { texts as dungeonTexts } from '#data/texts/dungeon';
import { texts } from '#data/texts/shared';
import { DungeonPage } from '../common/dungeons.tsx';
import { Badge, Empty, Ground, Panel } from '../common/panels.tsx';
import { PickWindow } from '../common/picks.tsx';
import { PanelScene } from '../common/scenery.tsx';
import { FreePlace, HeroStand } from '../common/stands.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';
import type { Elements } from '../elements/elements.ts';
import { field } from '../elements/jsx-runtime.ts';

/** A player's head in a frame that tells of his level. */
const Portrait = (group: Elements['group']) => (
  <group id="headGrp" {...group}>
    <image id="frameImg" source="img_quality_1_png" width={100} height={100} />
    <image id="headImg" width={78} height={78} centerX={0} centerY={-1} />
  </group>
);

// ---- the chapters

const PLAQUE = { width: 440, height: 146 };
/**
 * Chapters on one page. The two pages are numbered 1 to 10 and 11 to 20 through `first`, and the
 * 11 is written out in `TeamMainSkin`, so it has to change along with this number or ids would
 * repeat or be skipped.
 */
const CHAPTERS = 10;
/**
 * From one plaque down to the next: 146 for the plaque and 18 free. Index 0 gets y 20 + 9 * 164 =
 * 1496 and index 9 gets 20, so the numbers climb. The page is 10 * 164 + 30 = 1670 high, which
 * leaves 28 under the first plaque. Odd indexes stand at x 302 and end at 742, just inside the
 * width of 750.
 */
const STEP = 164;
/** What the bar of the main screen covers, and the buttons above it. */
const BAR = 150;
/**
 * Together with `BAR` it ends the chapters 268 above the bottom. The row of buttons begins at `BAR
 * + 8`, so 110 of this height is left for the buttons themselves.
 */
const FOOT = 118;

/**
 * `stateLbl` and `clearedGrp` share the lower right corner and both start visible, so code has to
 * show one at a time. The lock is closed to touch, which lets a tap on it reach the plaque, so
 * that a locked chapter can still answer.
 */
export const TeamChapterSkin = () => (
  <skin {...PLAQUE}>
    <image id="chapterImg" source="team_chapter_1_png" />
    <label id="nameLbl" {...text.sceneName} right={24} top={34} />
    <label id="stateLbl" {...text.sceneValue} size={24} right={24} bottom={30} />
    <image id="lockImg" source="lock_png" left={76} centerY={0} touchable={false} />
    <group id="clearedGrp" width={110} height={36} right={20} bottom={28}>
      <Badge text={texts.CLEARED} colour="jade" right={0} />
    </group>
  </skin>
);

/** The first chapter stands at the foot. */
const Chapters = ({ id, first }: { id: string; first: number }) => (
  <scroller id={id} x={0} width={750} top={12} bottom={BAR + FOOT}>
    <group width={750} height={CHAPTERS * STEP + 30}>
      {Array.from({ length: CHAPTERS }, (_, i) => (
        <component
          id={`chapterBtn${first + i}`}
          skin="TeamChapterSkin"
          x={i % 2 ? 302 : 96}
          y={20 + (CHAPTERS - 1 - i) * STEP}
        />
      ))}
    </group>
  </scroller>
);

/**
 * Both pages lie at x 0 with the same width, and nothing here hides or shifts one; the code behind
 * the two page buttons has to. The row at the foot is itself closed to touch, so the gaps between
 * its buttons do not catch taps. `sweepBtn` and `doneGrp` stand side by side in it and are shown
 * or hidden by code.
 */
export const TeamMainSkin = () => (
  <DungeonPage
    title={texts.TEAM_DUNGEON}
    ground="bg_team_png"
    foot={
      <row right={14} bottom={BAR + 8} gap={space.near} alignY="center" touchable={false}>
        <button id="toLeftBtn" skin="SmallQuietButton" label="前十章" width={144} />
        <button id="toRightBtn" skin="SmallQuietButton" label="高阶章节" width={144} />
        <button id="sweepBtn" skin="GoldButton" label={dungeonTexts.CARBON_DAILY_SWEEP_ALL} minWidth={200} />
        <row id="doneGrp" height={48} paddingX={20} alignY="center">
          <Ground of="pill" />
          <label {...text.lightNote} text="今日奖励已领完" />
        </row>
        <button id="rankBtn" skin="FeatureButton" icon="act_rank_png" label="首通榜" />
        <button id="shopBtn" skin="FeatureButton" icon="act_shop_png" label="商店" />
      </row>
    }
  >
    <Chapters id="leftPage" first={1} />
    <Chapters id="rightPage" first={11} />
  </DungeonPage>
);

// ---- a chapter

const CARD = { width: 200, height: 268 };

/**
 * The outline has a clear fill so that the scene stays visible, and it exists only in the state
 * `selected`. `figureGrp` is a single point at the middle of the card: a figure put in it stands
 * with its origin at y 174, near the shadow at 166, and is drawn at 0.6 of its size. Lock, figure
 * and rewards are closed to touch so that a tap anywhere picks the level.
 */
export const TeamLevelSkin = () => (
  <skin states={['up', 'selected']} {...CARD}>
    <Ground of="ink" />
    <PanelScene id="sceneImg" source="land_eagle_soul_png" below={60} />
    <rect
      left={3}
      right={3}
      top={3}
      bottom={3}
      radius={12}
      fillAlpha={0}
      stroke={5}
      strokeColor={0xffe08a}
      only="selected"
    />
    <row centerX={0} top={6} height={36} gap={space.tight} alignY="center">
      <label id="levelLbl" {...text.lightValue} size={24} />
      <group id="clearedGrp">
        <Badge text={texts.CLEARED} colour="jade" />
      </group>
    </row>
    <image source="img_shadow_png" width={110} centerX={0} y={166} touchable={false} />
    <group
      id="figureGrp"
      width={1}
      height={1}
      centerX={0}
      y={174}
      scaleX={0.6}
      scaleY={0.6}
      touchable={false}
    />
    <image id="lockImg" source="lock_png" centerX={0} centerY={-10} touchable={false} />
    <list
      id="rewardList"
      centerX={0}
      bottom={9}
      scaleX={0.94}
      scaleY={0.94}
      layout={{ kind: 'row', gap: 0 }}
      touchable={false}
    />
    <label id="firstLbl" {...text.lightNote} size={20} left={12} bottom={101} />
  </skin>
);

/** A team that still has room. */
export const TeamEntrySkin = () => (
  <skin percentWidth={100} height={148}>
    <Panel left={0} right={0} top={0} bottom={0} />
    <label id="titleLbl" {...text.value} size={24} left={22} width={170} maxLines={2} centerY={0} />
    <list id="memberList" left={200} centerY={0} layout={{ kind: 'row', gap: 0 }} />
    <button id="joinBtn" skin="SmallJadeButton" label="加入" width={120} right={14} centerY={0} />
  </skin>
);

/**
 * The portrait and its children are closed to touch, so the cell as a whole takes the tap. Three
 * such heads side by side in `TeamEntrySkin` run from 200 to 500; on a row 642 wide the button
 * starts at 642 - 14 - 120 = 508.
 */
export const TeamHeadSkin = () => (
  <skin width={100} height={132}>
    <Portrait width={100} height={100} touchable={false} childrenTouchable={false} />
    <label id="nameLbl" {...text.note} size={20} centerX={0} bottom={4} />
  </skin>
);

/**
 * The window is stacked by hand: levels from 38 to 38 + 268 = 306, rewards from 320 to 452, teams
 * from 466 down to the buttons. The height of the levels is taken from `CARD`, so a taller card
 * grows the strip but does not move the panel below it. The note for an empty list shares its
 * group with the list and so appears in the middle of that area.
 */
export const TeamChapterWinSkin = () => (
  <Window title={texts.TEAM_DUNGEON} height={1180}>
    <richLabel id="countLbl" {...text.note} centerX={0} top={0} />
    <scroller id="levelScroller" direction="horizontal" left={0} right={0} top={38} height={CARD.height}>
      <list id="levelList" layout={{ kind: 'row', gap: 10 }} />
    </scroller>
    <Panel ground="sunken" left={0} right={0} top={320} height={132}>
      <label {...text.note} text="胜利奖励" left={20} centerY={0} />
      <list id="rewardList" left={130} centerY={0} height={96} layout={{ kind: 'row', gap: 12 }} />
    </Panel>
    <group left={0} right={0} top={466} bottom={96}>
      <scroller left={0} right={0} top={0} bottom={0}>
        <list id="teamList" percentWidth={100} layout={{ kind: 'column', gap: 10 }} />
      </scroller>
      <Empty text="暂时没有队伍，自己创建一支吧" />
    </group>
    <row left={0} right={0} bottom={0} alignX="center" gap={space.near}>
      <button id="refreshBtn" skin="QuietButton" label="刷新" minWidth={160} />
      <button id="quickBtn" skin="JadeButton" label="快速加入" minWidth={200} />
      <button id="createBtn" skin="GoldButton" label="创建队伍" minWidth={200} />
    </row>
  </Window>
);

// ---- the room

const FIELD = { width: 642, height: 560 };
/**
 * Three slots of 206 with gaps of 6 take 630. From x 6 they end at 636, which leaves 6 on the
 * right of the field as well. Two rows take 2 * 276 + 2 = 554 of its 560. The list in
 * `TeamRoomSkin` relies on these sums.
 */
const SLOT = { width: 206, height: 276 };

/** A hero of the team. */
export const TeamSlotSkin = () => (
  <skin states={['empty', 'own', 'other']} {...SLOT}>
    <HeroStand feet={182} />
    <FreePlace top={204} />
    <group
      id="figureGrp"
      width={1}
      height={1}
      x={SLOT.width / 2}
      y={182}
      scaleX={0.76}
      scaleY={0.76}
      touchable={false}
    />
    <row
      centerX={0}
      top={188}
      height={42}
      minWidth={110}
      maxWidth={SLOT.width}
      paddingX={12}
      alignX="center"
      alignY="center"
      touchable={false}
      only={['own', 'other']}
    >
      <Ground />
      <richLabel id="nameLbl" {...text.value} size={22} wrap={false} />
    </row>
    <label id="titleLbl" {...text.caption} size={20} centerX={0} top={230} touchable={false} />
    <richLabel id="powerLbl" {...text.caption} size={20} centerX={0} top={252} touchable={false} />
    <button
      id="changeBtn"
      skin="SmallQuietButton"
      label="更换"
      width={96}
      left={0}
      top={0}
      scaleX={0.8}
      scaleY={0.8}
      only="own"
    />
  </skin>
);

/**
 * One line at the foot depends on the state: a title for the leader or a member, the words for a
 * free place, or the button. In `removable` the button takes the place of the member's title, so a
 * member who can be sent away must be given that state and not `member`. `markGrp` belongs to no
 * state; code shows it separately for the player's own card.
 */
export const TeamMemberSkin = () => (
  <skin states={['empty', 'leader', 'member', 'removable']} width={206} height={222}>
    <Panel left={0} right={0} top={0} bottom={0} />
    <Portrait width={100} height={100} centerX={0} top={8} />
    <group width={184} height={32} centerX={0} top={110}>
      <label id="nameLbl" {...text.value} size={24} centerX={0} centerY={0} />
    </group>
    <group id="markGrp" width={60} height={36} left={8} top={8}>
      <Badge text="我" colour="jade" />
    </group>
    <label {...text.note} text="队长" centerX={0} bottom={14} only="leader" />
    <label {...text.note} text="队员" centerX={0} bottom={14} only="member" />
    <label {...text.body} color={colour.faint} text="等待加入" centerX={0} bottom={14} only="empty" />
    <button
      id="removeBtn"
      skin="SmallQuietButton"
      label="请离"
      width={110}
      centerX={0}
      bottom={2}
      only="removable"
    />
  </skin>
);

/**
 * The slots start at 50, 4 below the top of the field, and end at 604, 2 above its foot. The
 * members begin at 618: three cards of 206 with gaps of 12 take exactly 642, the width of the
 * field. They end at 840, and the buttons follow at 856. The picture is moved up by 330, so the
 * field shows a part below its middle and `clipped` cuts off the rest.
 */
export const TeamRoomSkin = () => (
  <Window title="队伍" height={1180} grows={false}>
    <label id="levelLbl" {...text.heading} left={0} top={0} />
    <richLabel id="countLbl" {...text.note} centerX={0} top={934} />
    <group left={0} top={46} {...FIELD} clipped clipRadius={14}>
      <image source="bg_battle_1_1_png" centerX={0} centerY={-330} />
    </group>
    <list id="slotList" left={6} top={50} layout={{ kind: 'grid', columns: 3, gapX: 6, gapY: 2 }} />
    <list id="memberList" left={0} top={618} layout={{ kind: 'row', gap: 12 }} />
    <row left={0} right={0} top={856} alignX="center" gap={space.near}>
      <button id="recruitBtn" skin="SmallJadeButton" label="发布招募" width={170} />
      <button id="rankBtn" skin="SmallQuietButton" label="通关战力" width={170} />
    </row>
    <row left={0} right={0} bottom={0} alignX="center" gap={space.section}>
      <button id="leaveBtn" skin="QuietButton" label="离开队伍" minWidth={200} />
      <button id="startBtn" skin="GoldButton" label="开始战斗" minWidth={240} />
    </row>
  </Window>
);

/**
 * Only the words are given here. The list and the ids come from `PickWindow`, so changes to it
 * reach this choice of heroes too.
 */
export const TeamHeroPickSkin = () => <PickWindow title={texts.CHOOSE_HERO} empty="没有可以更换的英雄" />;

// ---- the boards

const Banner = ({ id }: { id: string }) => (
  <group left={0} right={0} top={92} height={150} clipped clipRadius={14}>
    <image id={id} source="bg_team_png" centerX={0} centerY={-60} />
    <label {...text.sceneName} size={34} text="本服首批通关的队伍" centerX={0} top={34} />
    <label {...text.caption} text="率先通关者，全队获得下方奖励" centerX={0} top={88} />
  </group>
);

/**
 * Only the tabs scroll. The ranks stand free between banner and rewards: three rows of 158 with
 * gaps of 10 run from 254 to 748, and each further one needs 168 more. `Banner` passes its id to
 * the picture alone; its words are fixed.
 */
export const TeamFirstsSkin = () => (
  <Window title="首通榜" height={1120}>
    <scroller direction="horizontal" left={0} right={0} top={0} height={80}>
      <tabBar id="tabBar" itemSkin="TeamTabSkin" layout={{ kind: 'row', gap: 6 }} />
    </scroller>
    <Banner id="bannerImg" />
    <list id="rankList" left={0} right={0} top={254} layout={{ kind: 'column', gap: 10 }} />
    <Panel ground="sunken" left={0} right={0} bottom={0} height={140}>
      <label {...text.note} text={texts.FIRST_CLEAR_REWARDS} left={22} centerY={0} />
      <list id="rewardList" left={140} centerY={0} height={96} layout={{ kind: 'row', gap: 12 }} />
    </Panel>
  </Window>
);

/**
 * The label takes its words from the field `name`, so the entries given to the tab bar need one.
 * In the state `selected` the other picture is used, and what `text.chosenTab` sets replaces the
 * size and colour given above it. At 76 the tab just fits its scroller of 80.
 */
export const TeamTabSkin = () => (
  <skin states={['up', 'selected', 'disabled']} width={150} height={76}>
    <image source="tab_page_png" left={0} right={0} states={{ selected: { source: 'tab_page_on_png' } }} />
    <label
      text={field('name')}
      size={24}
      color={0x5a3a22}
      centerX={0}
      centerY={5}
      states={{ selected: { ...text.chosenTab } }}
    />
  </skin>
);

/**
 * The members and the words for a vacant rank share the space to the right of the medal, and
 * neither starts hidden. `centerX={40}` moves the words off the middle of the row, since the
 * medal's column takes the left up to 14 + 90 = 104. Three heads of 100 with gaps of 36 reach from
 * 150 to 522.
 */
export const TeamFirstSkin = () => (
  <skin percentWidth={100} height={158}>
    <Panel left={0} right={0} top={0} bottom={0} />
    <column left={14} width={90} top={0} bottom={0} alignX="center" alignY="center" gap={4}>
      <image id="medalImg" source="img_medal_1_png" width={62} height={74} />
      <label id="rankLbl" {...text.note} />
    </column>
    <list id="memberList" left={150} centerY={0} layout={{ kind: 'row', gap: 36 }} />
    <label id="emptyLbl" {...text.body} color={colour.faint} text={texts.VACANT} centerX={40} centerY={0} />
  </skin>
);

/**
 * The note keeps the top 40 to itself and stays in place while the ranks scroll. The list fills
 * the scroller's width, so rows that take their width in percent have something to measure by. The
 * order the note promises has to come from the data; the list does not sort.
 */
export const TeamPowerSkin = () => (
  <Window title="通关战力" height={980}>
    <label {...text.note} text="通关本关的修士，战力低者在前" centerX={0} top={0} />
    <scroller left={0} right={0} top={40} bottom={0}>
      <list id="rankList" percentWidth={100} layout={{ kind: 'column', gap: space.near }} />
    </scroller>
  </Window>
);
