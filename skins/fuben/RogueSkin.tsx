/** The rogue-like run: its chapters, the map of a chapter with its nodes, the line-up and the shop. */
import { texts } from '#data/texts/shared';
import { SMALL_FIELD, SmallFormation } from '../battle/formation.tsx';
import { Head } from '../common/cells.tsx';
import { DungeonPage, TOP_BAR } from '../common/dungeons.tsx';
import { TopShade } from '../common/main.tsx';
import { Badge, Ground, Panel } from '../common/panels.tsx';
import { Scenery } from '../common/scenery.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Dialog, Window } from '../common/windows.tsx';
import { Content, Row } from '../game-common/rows.tsx';

/**
 * For lists that run downwards: chapters, difficulties and the artifacts on offer. `as const`
 * keeps `kind` a literal type, which a layout needs to be told from the other kinds.
 */
const COLUMN = { kind: 'column', gap: space.near } as const;
/**
 * The same gap sideways, for the two lists that sit in horizontal scrollers: the bonds of the
 * line-up and the artifacts already owned.
 */
const ROW = { kind: 'row', gap: space.near } as const;

// ---- chapters

const Entrance = ({ id, icon, label }: { id: string; icon: string; label: string }) => (
  <button id={id} skin="FeatureButton" icon={icon} label={label} />
);

/**
 * The chapters scroll between the difficulty button and the row of entrances. The row takes 16 +
 * 124 = 140 from the bottom and the scroller leaves 150 free, so a taller row needs a larger
 * `bottom` there. `difficultyBtn` has no label in the skin and stays blank until code writes one.
 */
export const RogueMainSkin = () => (
  <DungeonPage
    title="幻境历险"
    ground="bg_rogue_5_png"
    head={
      <>
        <button id="difficultyBtn" skin="SmallJadeButton" width={220} centerX={0} top={0} />
        <scroller id="chapterScroller" left={12} right={12} top={84} bottom={150}>
          <list id="chapterList" percentWidth={100} layout={COLUMN} />
        </scroller>
      </>
    }
    foot={
      <row left={10} right={10} bottom={16} height={124} gap={26} alignX="center" alignY="center">
        <Ground of="ink" />
        <Entrance id="talentBtn" icon="act_help_png" label="天赋" />
        <Entrance id="blessingBtn" icon="act_pray_altar_png" label="赐福" />
        <Entrance id="taskBtn" icon="act_daily_task_png" label="成就" />
        <Entrance id="galleryBtn" icon="act_gallery_png" label="图鉴" />
        <Entrance id="rankBtn" icon="act_rank_png" label="排行" />
      </row>
    }
  />
);

/**
 * The picture of 156 leaves 12 above and below in the height of 180 and ends at 168; the texts and
 * rewards start at 184, 16 further on. `gradeImg` has no source and `mainBtn` no label, so both
 * wait for data. The lock and the button to give up are visible from the start and have to be
 * hidden for chapters they do not suit.
 */
export const RogueChapterSkin = () => (
  <skin percentWidth={100} height={180}>
    <Panel left={0} right={0} top={0} bottom={0} />
    <image id="pictureImg" source="rogue_chapter_1_png" width={156} height={156} left={12} centerY={0} />
    <image id="gradeImg" left={18} top={16} />
    <image id="lockImg" source="lock_png" left={72} centerY={0} />
    <row left={184} top={16} gap={space.near} alignY="center">
      <label id="orderLbl" {...text.body} />
      <label id="nameLbl" {...text.name} size={28} />
    </row>
    <list id="rewardList" left={184} top={70} scaleX={0.94} scaleY={0.94} layout={{ kind: 'row', gap: 2 }} />
    <column right={18} centerY={0} gap={space.near}>
      <button id="mainBtn" skin="SmallGoldButton" width={152} />
      <button id="quitBtn" skin="SmallQuietButton" label="放弃" width={152} />
    </column>
  </skin>
);

/**
 * The list stands in no scroller, so all difficulties have to fit the dialog at once. Rows are 108
 * high: four of them take 432 and three gaps more.
 */
export const RogueDifficultySkin = () => (
  <Dialog title="选择难度" height={720}>
    <list id="difficultyList" left={0} right={0} top={0} layout={COLUMN} />
  </Dialog>
);

/**
 * The chosen ground comes after the panel and before the picture and the name, so that it covers
 * the one and stays under the others. It starts hidden, the lock does not. `minWidth` holds the
 * row at 540 even where the list has no width of its own to share out.
 */
export const RogueDifficultyRowSkin = () => (
  <skin percentWidth={100} minWidth={540} height={108}>
    <Panel left={0} right={0} top={0} bottom={0} />
    <Ground of="chosen" id="chosenImg" visible={false} />
    <image id="pictureImg" source="rogue_difficulty_1_png" left={24} centerY={0} />
    <label id="nameLbl" {...text.name} centerX={0} centerY={0} />
    <image id="lockImg" source="lock_png" right={28} centerY={0} />
  </skin>
);

/**
 * Three cards of 196 with gaps of 20 take 628. A fourth would make it 844, wider than the 750 of
 * the map, and there is no scroller to reach it.
 */
export const RogueFirstHeroSkin = () => (
  <Window title="选择同伴" height={560}>
    <label {...text.note} text="选择一名英雄，踏上冒险之路" centerX={0} top={0} />
    <list id="optionList" centerX={0} top={56} layout={{ kind: 'row', gap: 20 }} />
  </Window>
);

/**
 * `heroList` is a list although the card is about one hero: filled with a single entry, it shows
 * the same cell as the other lists of heroes, and code can fill it in the same way.
 */
export const RogueFirstHeroCardSkin = () => (
  <skin width={196} height={330}>
    <Panel left={0} right={0} top={0} bottom={0} />
    <column left={0} right={0} top={24} gap={space.near} alignX="center">
      <list id="heroList" />
      <label id="nameLbl" {...text.value} />
      <button id="chooseBtn" skin="SmallGoldButton" label="选择" width={148} />
    </column>
  </skin>
);

// ---- the run

export const RogueRunSkin = () => (
  <skin left={0} right={0} top={0} bottom={0}>
    <Scenery source="bg_rogue_5_png" />
    <group id="contentGrp" left={0} right={0} top={0} bottom={0} touchable={false} />
    <TopShade height={TOP_BAR + 200} touchable={false} />
    <group left={110} right={110} top={TOP_BAR + 8} height={80} touchable={false}>
      <PageTabs id="tabBar" />
    </group>
    <button id="closeBtn" skin="BackButton" left={14} top={TOP_BAR + 10} />
  </skin>
);

/**
 * The id goes to the whole row, so the purse can be tapped as one button. It has no fixed width,
 * which lets it grow with the amount. On the map another `countLbl` stands beside it, so reach the
 * one in here through the purse.
 */
const Purse = ({ id }: { id: string }) => (
  <row id={id} height={48} paddingLeft={14} paddingRight={20} gap={8} alignY="center">
    <Ground of="pill" />
    <image id="iconImg" width={36} height={36} />
    <label id="countLbl" {...text.lightValue} size={24} />
  </row>
);

/**
 * The height of the map picture, which is shown at its own size. It sets the height of the map's
 * group and also where the mirrored picture below begins. There the picture is flipped about y =
 * 1734 and so covers 0 to 1734 with its last line on top, which meets the end of the map. A
 * picture of another height needs this number changed, or a seam shows.
 */
const MAP_HEIGHT = 1734;

/**
 * Ground by which the map can be pulled out from under the tabs and the panel at its foot: its picture goes on there
 * mirrored, so that no edge shows. `edge` is where the mirrored picture begins.
 */
const Beyond = ({ id, height, edge }: { id: string; height: number; edge: number }) => (
  <group width={750} height={height} clipped>
    <image id={id} source="bg_rogue_1_png" scaleY={-1} y={edge} />
  </group>
);

/**
 * `groundImg`, `aboveImg` and `belowImg` show one picture, so a change of source has to reach all
 * three. The panel hangs 20 below the edge and covers 166 - 20 = 146; the 150 of ground under the
 * map let its last line be pulled clear of that. `centerY={-10}` centres the buttons in the
 * visible part of the panel. `markerGrp` stands outside the scroller and has no place here, so
 * nothing in the skin ties it to the map.
 */
export const RogueMapSkin = () => (
  <skin left={0} right={0} top={0} bottom={0}>
    <scroller id="mapScroller" shaded={false} left={0} right={0} top={0} bottom={0}>
      <column>
        <Beyond id="aboveImg" height={180} edge={180} />
        <group id="mapGrp" width={750} height={MAP_HEIGHT}>
          <image id="groundImg" source="bg_rogue_1_png" />
          <group id="nodeGrp" left={0} right={0} top={0} bottom={0} touchable={false} />
          <group id="bossGrp" width={150} height={150}>
            <image source="rogue_boss_png" centerX={0} centerY={0} />
            <image id="headImg" width={96} height={96} centerX={0} centerY={-4} />
          </group>
        </group>
        <Beyond id="belowImg" height={150} edge={MAP_HEIGHT} />
      </column>
    </scroller>
    <group id="markerGrp" width={116} height={130} touchable={false}>
      <Head id="headGrp" />
    </group>
    <column right={12} top={TOP_BAR + 108} gap={space.near}>
      <button id="talentBtn" skin="FeatureButton" icon="act_help_png" label="天赋" />
      <button id="galleryBtn" skin="FeatureButton" icon="act_gallery_png" label="图鉴" />
      <button id="offerBtn" skin="FeatureButton" icon="act_treasure_png" label="奇物" />
    </column>
    <Panel ground="ink" left={8} right={8} bottom={-20} height={166}>
      <column left={20} top={20} gap={space.near}>
        <row gap={space.near} alignY="center">
          <label {...text.lightBody} text="斗志" />
          <progress id="gaugeBar" skin="JadeBar" width={213} />
        </row>
        <row gap={space.row} alignY="center">
          <Purse id="coinBtn" />
          <label id="countLbl" {...text.lightNote} />
        </row>
      </column>
      <button id="fightBtn" skin="GoldButton" label="挑战" width={180} right={20} centerY={-10} />
      <button id="rulesBtn" skin="HelpButton" right={220} centerY={-10} />
    </Panel>
  </skin>
);

/**
 * The flag is held at the bottom, so pictures of different height all stand on the same line.
 * `gradeImg` has no source and shows nothing until a grade is set.
 */
export const RogueNodeSkin = () => (
  <skin width={120} height={120}>
    <image id="flagImg" source="rogue_node_1_png" centerX={0} bottom={0} />
    <image id="gradeImg" right={0} top={0} />
  </skin>
);

// ---- the line-up

/** Points of the signs beside the six places. */
const SIGNS = [20, 225, 430].flatMap(x => [{ x, y: 60 }]);
/**
 * Three places in the upper row at y 60, then the same three at 60 + 226 = 286. The order matters,
 * as the index becomes part of the id in `RogueTeamSkin`: place 4 is x 225, y 286 and gets
 * `bondList4`. The numbers follow the places of the small formation and have to move with them.
 */
const PLACES = [...SIGNS, ...SIGNS.map(({ x, y }) => ({ x, y: y + 226 }))];

/**
 * The signs lie over the formation in a group of the same size. Both touch flags are off there,
 * otherwise the signs would catch the taps and drags meant for the heroes. `bondList` without a
 * number is another list, the strip below. That strip ends at 552 + 126 = 678, and the heroes
 * begin at 690; cards of 110, as in `RogueActiveBondSkin`, fit in it.
 */
export const RogueTeamSkin = () => (
  <Window title="布阵" height={1160}>
    <group left={0} top={0} {...SMALL_FIELD} clipped clipRadius={14}>
      <image source="bg_arena_chaos_png" centerX={0} centerY={-160} />
    </group>
    <SmallFormation id="teamGrp" />
    <group id="signGrp" left={0} top={0} {...SMALL_FIELD} touchable={false} childrenTouchable={false}>
      {PLACES.map((place, i) => (
        <list id={`bondList${i}`} {...place} layout={{ kind: 'column', gap: 4 }} />
      ))}
    </group>
    <richLabel id="countLbl" {...text.value} left={0} top={512} />
    <label {...text.note} text="点选英雄上阵，拖动换位" right={0} top={514} />
    <scroller id="bondScroller" left={0} right={0} top={552} height={126} direction="horizontal">
      <list id="bondList" layout={ROW} />
    </scroller>
    <scroller id="heroScroller" left={0} right={0} top={690} bottom={96}>
      <list id="heroList" layout={{ kind: 'grid', columns: 5, gapX: 8, gapY: 8 }} />
    </scroller>
    <button id="fightBtn" skin="GoldButton" label="开战" width={240} centerX={0} bottom={0} />
    <button id="fillBtn" skin="SmallJadeButton" label={texts.FIELD_ALL} width={148} right={0} bottom={8} />
  </Window>
);

// ---- the shop

export const RogueShopSkin = () => (
  <skin left={0} right={0} top={0} bottom={0}>
    <group left={8} right={8} top={TOP_BAR + 104} bottom={16}>
      <Panel left={0} right={0} top={0} bottom={0} />
      <richLabel id="oddsLbl" {...text.note} left={20} right={20} top={18} />
      <list id="goodsList" centerX={0} top={82} layout={{ kind: 'row', gap: 8 }} />
      <row left={20} top={400} gap={space.near} alignY="center">
        <list id="coinList" minHeight={40} />
        <button id="lockBtn" skin="SmallQuietButton" width={140} />
        <image id="lockImg" source="lock_png" width={36} height={40} visible={false} />
      </row>
      <row id="refreshGrp" right={20} top={400} gap={space.near} alignY="center">
        <list id="priceList" minHeight={40} />
        <button id="refreshBtn" skin="SmallJadeButton" label={texts.OTHERS_PLEASE} width={140} />
      </row>
      <label {...text.heading} text="出售英雄" left={24} top={490} />
      <button id="teamBtn" skin="SmallQuietButton" label="布阵" width={120} right={20} top={474} />
      <Panel ground="sunken" left={12} right={12} top={548} bottom={100}>
        <scroller id="sellScroller" left={10} right={10} top={12} bottom={12}>
          <list id="sellList" layout={{ kind: 'grid', columns: 5, gapX: 8, gapY: 10 }} />
        </scroller>
      </Panel>
      <row right={24} bottom={18} gap={space.near} alignY="center">
        <list id="totalList" minHeight={40} />
        <button id="sellBtn" skin="SmallGoldButton" label="出售" width={148} />
      </row>
    </group>
  </skin>
);

/**
 * The button and `goneGrp` follow each other in one column and neither starts hidden; the code
 * behind decides which one shows. `goneLbl` has no words of its own. Five cards of 136 with the
 * shop's gaps of 8 take 712, which fits the 734 left on a screen 750 wide; six would not. The
 * badge is placed by the corner, outside the column, so it moves nothing when hidden.
 */
export const RogueGoodSkin = () => (
  <skin width={136} height={296}>
    <Panel left={0} right={0} top={0} bottom={0} />
    <column left={0} right={0} top={10} gap={space.tight} alignX="center">
      <list id="heroList" />
      <list id="priceList" minHeight={36} />
      <button id="buyBtn" skin="SmallGoldButton" label="招募" width={120} />
      <group id="goneGrp" width={120} height={80}>
        <label id="goneLbl" {...text.value} color={colour.heading} centerX={0} centerY={0} />
      </group>
    </column>
    <group id="ownGrp" left={2} top={2}>
      <Badge text="已有" colour="jade" />
    </group>
  </skin>
);

/**
 * The hero is set in by 3 on the left and above, so a picture of 120 sits evenly inside the frame
 * of 126. The frame starts hidden, but the badge for heroes in the line-up does not. In the shop's
 * grid five cells with gaps of 8 take 662.
 */
export const RogueSellSkin = () => (
  <skin width={126} height={190}>
    <list id="heroList" left={3} top={3} />
    <image
      id="chosenImg"
      source="cell_chosen_png"
      left={0}
      top={0}
      width={126}
      height={126}
      visible={false}
    />
    <group id="lineupGrp" left={0} top={0}>
      <Badge text="上阵" colour="jade" />
    </group>
    <row centerX={0} bottom={0} gap={4} alignY="center">
      <image id="coinImg" width={30} height={30} />
      <label id="priceLbl" {...text.body} bold />
    </row>
  </skin>
);

// ---- artifacts

const ArtifactPicture = () => (
  <>
    <image id="frameImg" source="img_quality_5_png" width={104} height={104} />
    <image id="iconImg" width={76} height={76} left={14} top={13} />
  </>
);

/**
 * The bare picture as a cell of its own, for lists that need no name under it. The skin supplies
 * the box of 104 from which the icon's offsets count.
 */
export const RogueArtifactIconSkin = () => (
  <skin width={104} height={104}>
    <ArtifactPicture />
  </skin>
);

/**
 * The ground for a chosen artifact comes first, to stay behind the picture, and starts hidden.
 * `mainGrp` is closed to touch so that the cell takes the tap. The width of 196 suits grids of
 * three with gaps of 20, as in the blessings and the gallery: 3 * 196 + 2 * 20 = 628.
 */
export const RogueArtifactSkin = () => (
  <skin width={196} height={170}>
    <Ground of="chosen" id="chosenImg" visible={false} />
    <group id="mainGrp" width={104} height={104} centerX={0} top={8} touchable={false}>
      <ArtifactPicture />
    </group>
    <label id="nameLbl" {...text.body} bold centerX={0} bottom={12} />
  </skin>
);

/**
 * `maxLines` holds the description to two lines so that it stays within the row of 150. What does
 * not fit is left out here; `textLbl` in `RogueArtifactInfoSkin` has no such limit.
 */
export const RogueArtifactChoiceSkin = () => (
  <Row height={150}>
    <list id="artifactList" />
    <Content>
      <label id="nameLbl" {...text.name} size={28} />
      <label id="textLbl" {...text.note} percentWidth={100} maxLines={2} />
    </Content>
    <button id="chooseBtn" skin="SmallGoldButton" label="选择" width={148} />
  </Row>
);

/**
 * The offers do not scroll: three rows of 150 take 450 and two gaps, and the panel of 190 at the
 * foot has to stay clear of them. `noneLbl` at 90 lies in the area of the scroller, which runs
 * from 56 to 166, so it has to be hidden as soon as `ownList` has entries.
 */
export const RogueArtifactOfferSkin = () => (
  <Window title="挑选奇物" height={860}>
    <list id="offerList" left={0} right={0} top={0} layout={COLUMN} />
    <Panel ground="sunken" left={0} right={0} bottom={0} height={190}>
      <label {...text.note} text="已有奇物" left={20} top={14} />
      <scroller id="ownScroller" left={16} right={16} top={56} height={110} direction="horizontal">
        <list id="ownList" layout={ROW} />
      </scroller>
      <label id="noneLbl" {...text.note} text="还没有奇物" centerX={0} top={90} />
    </Panel>
  </Window>
);

/**
 * The story has a left and a right edge, so it wraps beside the picture. It starts at 56 and the
 * panel at 130, which leaves 74 for its lines. The effect is centred in the panel and may vary
 * more in length.
 */
export const RogueArtifactInfoSkin = () => (
  <Dialog title="奇物" height={420}>
    <group width={104} height={104} left={10} top={0}>
      <ArtifactPicture />
    </group>
    <label id="nameLbl" {...text.name} left={136} top={10} />
    <label id="storyLbl" {...text.note} left={136} right={0} top={56} />
    <Panel ground="sunken" left={0} right={0} top={130} bottom={0}>
      <richLabel id="textLbl" {...text.body} left={24} right={24} centerY={0} />
    </Panel>
  </Dialog>
);

/**
 * The rays stand outside `contentGrp`, so moving or scaling that group leaves them alone. Their
 * centre is 60 above the middle of the screen. The group's top lies 40 + 160 = 200 above it, and
 * the frame's centre 70 + 75 lower, at 55 above, so the rays spread from behind the picture. Shift
 * one and the other has to follow.
 */
export const RogueArtifactGetSkin = () => (
  <skin left={0} right={0} top={0} bottom={0}>
    <image id="raysImg" source="rogue_rays_png" centerX={0} centerY={-60} />
    <group id="contentGrp" width={320} height={320} centerX={0} centerY={-40}>
      <label {...text.sceneName} size={36} text="获得奇物" centerX={0} top={0} />
      <image id="frameImg" source="img_quality_5_png" width={150} height={150} centerX={0} top={70} />
      <image id="iconImg" width={112} height={112} centerX={0} top={88} />
      <label id="nameLbl" {...text.sceneName} centerX={0} bottom={40} />
    </group>
  </skin>
);

/**
 * The column at the foot is held at the bottom and grows upwards, so costs, button and note
 * together have to stay within the 154 that the scroller leaves free. The reward lies over the
 * halo: it starts at 38, the halo at 14. `claimBtn` has no label here and gets its words from
 * code.
 */
export const RogueBlessingSkin = () => (
  <Window title="赐福" height={1100}>
    <Panel ground="sunken" left={0} right={0} top={0} height={200}>
      <image id="haloImg" source="rogue_halo_png" left={14} centerY={0} />
      <list id="rewardList" left={38} centerY={0} />
      <label {...text.body} text="每通关一章，可得一份赐福" left={190} top={50} />
      <button id="claimBtn" skin="SmallGoldButton" width={220} left={190} bottom={36} />
    </Panel>
    <label {...text.note} text="祈愿所得的奇物，会伴随下一次冒险" centerX={0} top={216} />
    <scroller id="poolScroller" left={0} right={0} top={256} bottom={154}>
      <list id="poolList" layout={{ kind: 'grid', columns: 3, gapX: 20, gapY: 14 }} />
    </scroller>
    <column centerX={0} bottom={0} alignX="center" gap={space.tight}>
      <list id="priceList" minHeight={44} />
      <button id="drawBtn" skin="GoldButton" label="祈愿" width={240} />
      <label id="runningLbl" {...text.note} text="冒险结束后才能祈愿" />
    </column>
  </Window>
);
