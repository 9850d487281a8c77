/** The rogue-like run's heroes, bonds and talents, its gallery, its tasks and its board. */
import { texts } from '#data/texts/shared';
import { Ground, GrowthStars, Heading, Panel } from '../common/panels.tsx';
import { PanelScene } from '../common/scenery.tsx';
import { RankBoard } from '../common/stands.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Dialog, FlowDialog, Window } from '../common/windows.tsx';
import { field } from '../elements/jsx-runtime.ts';
import { Content, Row, RowList } from '../game-common/rows.tsx';

/**
 * Layout for the lists here that run down the whole width: the bonds of a hero and the gallery's
 * shelves without columns. `as const` keeps `kind` the literal 'column' instead of a plain string,
 * so the object still fits where a layout is told apart by its kind.
 */
const COLUMN = { kind: 'column', gap: space.near } as const;

/**
 * A frame with an icon scaled to it. The icon takes 0.74 of the size with 0.13 free on the left,
 * so 0.13 stays free on the right too; 0.12 above leaves 0.14 below, and it sits a little high. At
 * 120 it is 88.8 wide, at 15.6 and 14.4. Being a fragment it has no box of its own: `left` and
 * `top` count from the parent, so where other things share the skin a group of the same size is
 * put round it.
 */
const Picture = ({ size = 104 }: { size?: number }) => (
  <>
    <image id="frameImg" source="img_quality_5_png" width={size} height={size} />
    <image id="iconImg" width={size * 0.74} height={size * 0.74} left={size * 0.13} top={size * 0.12} />
  </>
);

// ---- heroes

export const RogueHeroSkin = () => (
  <skin width={120} height={156}>
    <Picture size={120} />
    <GrowthStars size={24} gap={-3} centerX={0} top={88} />
    <list id="bondList" centerX={0} bottom={0} layout={{ kind: 'row', gap: 8 }} />
  </skin>
);

/**
 * The icon of 28 in a pill of 34 keeps a rim of 3 on each side; change both sizes together.
 */
export const RogueBondSignSkin = () => (
  <skin width={34} height={34}>
    <Ground of="pill" />
    <image id="iconImg" width={28} height={28} centerX={0} centerY={0} />
  </skin>
);

/**
 * The mark of choice is wider than the cell, 126 against 122, so it reaches 2 past each side and 3
 * above. Round a picture of 120 that makes an even border of 3. It starts hidden and stands after
 * the list, so that the picture does not cover it.
 */
export const RoguePickSkin = () => (
  <skin width={122} height={194}>
    <list id="heroList" centerX={0} top={0} />
    <image
      id="chosenImg"
      source="cell_chosen_png"
      width={126}
      height={126}
      centerX={0}
      top={-3}
      visible={false}
    />
    <label id="nameLbl" {...text.body} size={22} centerX={0} bottom={4} />
  </skin>
);

/**
 * The ids `iconImg` and `nameLbl` are used again in each skill and also for the hero at the top of
 * the window. Only the outer id, `skillGrp1` or `skillGrp2`, tells them apart, so look them up
 * through that column.
 */
const Skill = ({ id }: { id: string }) => (
  <column id={id} gap={4} alignX="center" width={130}>
    <image id="iconImg" width={84} height={84} />
    <label id="nameLbl" {...text.note} />
  </column>
);

/**
 * Everything above the bonds is placed by hand: the sunken panel ends at 140 + 150 = 290, the
 * heading stands at 310 and the scroller begins at 362. A taller panel has to push the other two
 * down by as much. Only the bonds scroll, and they take whatever height the window leaves.
 */
export const RogueHeroInfoSkin = () => (
  <Window title="英雄" height={940}>
    <group width={120} height={120} left={6} top={0}>
      <Picture size={120} />
    </group>
    <column left={146} top={10} gap={space.near}>
      <label id="nameLbl" {...text.name} />
      <GrowthStars size={32} gap={0} />
    </column>
    <row right={0} top={0}>
      <Skill id="skillGrp1" />
      <Skill id="skillGrp2" />
    </row>
    <Panel ground="sunken" left={0} right={0} top={140} height={150}>
      <list id="attrList" left={24} top={20} layout={{ kind: 'grid', columns: 2, gapX: 30, gapY: 14 }} />
      <button
        id="attrBtn"
        skin="SmallQuietButton"
        label={texts.ALL_ATTRIBUTES}
        width={148}
        right={16}
        bottom={20}
      />
    </Panel>
    <Heading text="羁绊" centerX={0} top={310} />
    <scroller left={0} right={0} top={362} bottom={0}>
      <list id="bondList" percentWidth={100} layout={COLUMN} />
    </scroller>
  </Window>
);

/**
 * The id goes to the inner list, not to the column with the ground. No height is set, unlike in
 * the sunken panels, since the number of attributes is not known here.
 */
const Rows = ({ id }: { id: string }) => (
  <column left={0} right={0} paddingX={24} paddingY={12}>
    <Ground of="ink" />
    <list id={id} layout={{ kind: 'column', gap: 0 }} />
  </column>
);

export const RogueHeroAttrSkin = () => (
  <FlowDialog title="属性" gap={space.row}>
    <column left={0} right={0} paddingX={24} paddingY={12}>
      <Ground of="ink" />
      <richLabel id="starLbl" {...text.lightBody} />
    </column>
    <Heading text={texts.BASIC_ATTRIBUTES} />
    <Rows id="baseList" />
    <Heading text={texts.STEP_ATTRIBUTES} />
    <Rows id="advancedList" />
  </FlowDialog>
);

// ---- bonds

export const RogueBondRowSkin = () => (
  <Row height={140}>
    <group width={104} height={104}>
      <Picture />
    </group>
    <Content>
      <label id="nameLbl" {...text.name} size={28} />
      <richLabel id="textLbl" {...text.note} percentWidth={100} />
    </Content>
  </Row>
);

/**
 * The levels stand in no scroller, centred in a panel of 150. With rows of 34 and gaps of 6, three
 * take 114 and leave 18 above and below; four would take 154 and pass the panel's edge. The
 * members below do scroll.
 */
export const RogueBondInfoSkin = () => (
  <Window title="羁绊" height={880}>
    <group width={104} height={104} left={6} top={0}>
      <Picture />
    </group>
    <column left={134} right={0} top={6} gap={space.tight}>
      <label id="nameLbl" {...text.name} />
      <richLabel id="textLbl" {...text.note} percentWidth={100} />
    </column>
    <Panel ground="sunken" left={0} right={0} top={126} height={150}>
      <list
        id="levelList"
        itemSkin="RogueBondLevelSkin"
        left={24}
        right={24}
        centerY={0}
        layout={{ kind: 'column', gap: 6 }}
      />
    </Panel>
    <Heading text="成员" centerX={0} top={296} />
    <scroller left={0} right={0} top={350} bottom={0}>
      <list id="memberList" layout={{ kind: 'grid', columns: 5, gapX: 10, gapY: 14 }} />
    </scroller>
  </Window>
);

/**
 * The label has no id because its words come from the `text` field of the row's data. Entries
 * given to `levelList` therefore need a field of just that name.
 */
export const RogueBondLevelSkin = () => (
  <skin width={560} height={34}>
    <label {...text.body} text={field('text')} centerY={0} />
  </skin>
);

/**
 * The picture ends at 10 + 76 = 86 and the column starts at 94, which leaves 118 for the name and
 * the count. Neither label is cut or wrapped here, so long names have to be checked against that
 * width.
 */
export const RogueActiveBondSkin = () => (
  <skin width={212} height={110}>
    <Ground of="ink" />
    <group width={76} height={76} left={10} centerY={0}>
      <Picture size={76} />
    </group>
    <column left={94} top={0} bottom={0} gap={2} alignY="center">
      <label id="nameLbl" {...text.lightBody} size={22} />
      <row gap={8} alignY="center">
        <label id="countLbl" {...text.lightValue} />
        <richLabel id="levelLbl" {...text.lightNote} />
      </row>
    </column>
  </skin>
);

// ---- the gallery

const Shelf = ({
  id,
  list,
  ...p
}: {
  /**
   * Names the scroller, while `list` names the list inside it. Both are needed: the scroller is
   * what can be shown or hidden as a whole, the list is what gets filled.
   */
  id: string;
  list: string;
  /**
   * The default of 100 clears the page tabs alone. The heroes have a filter bar at 88 as well and
   * so pass 172.
   */
  top?: number;
  /**
   * The default of 46 keeps the line with `countLbl` free at the foot. The heroes' shelf passes 0,
   * which `??` lets through; with `||` it would turn back into 46.
   */
  bottom?: number;
  /**
   * Given, it makes a grid, and the list gets no `percentWidth`, because `!3 && ...` is false and
   * spreading false adds nothing. Left out, the list fills the width with one entry below another.
   * Zero counts as left out.
   */
  columns?: number;
}) => (
  <scroller id={id} left={0} right={0} top={p.top ?? 100} bottom={p.bottom ?? 46}>
    <list
      id={list}
      {...(!p.columns && { percentWidth: 100 })}
      layout={p.columns ? { kind: 'grid', columns: p.columns, gapX: 20, gapY: 14 } : COLUMN}
    />
  </scroller>
);

/**
 * The three shelves lie over one another and none is hidden here, so the code behind the skin has
 * to show the one that belongs to the tab. The filter bar goes with the heroes only: it stands at
 * 88, while the other two shelves already begin at 100. The count at the foot likewise has free
 * room only under the bonds and the artifacts.
 */
export const RogueGallerySkin = () => (
  <Window title="幻境图鉴" height={1120}>
    <PageTabs id="tabBar" />
    <tabBar id="filterBar" itemSkin="TopTab" left={0} right={0} top={88} layout={{ kind: 'row', gap: 6 }} />
    <Shelf id="heroScroller" list="heroList" top={172} bottom={0} />
    <Shelf id="bondScroller" list="bondList" />
    <Shelf id="artifactScroller" list="artifactList" columns={3} />
    <richLabel id="countLbl" {...text.body} centerX={0} bottom={0} />
  </Window>
);

/**
 * No height is set, so groups of different length can follow one another in the heroes' shelf.
 * Five cells of 122, the width of `RogueShownHeroSkin`, with four gaps of 6 take 634; a wider gap
 * or cell soon asks for fewer columns.
 */
export const RogueHeroGroupSkin = () => (
  <skin percentWidth={100} layout={{ kind: 'column', gap: space.near, alignX: 'center' }}>
    <group id="titleGrp">
      <Heading id="headingLbl" text="英雄" />
    </group>
    <label id="lockLbl" {...text.note} text="拥有一名金色英雄后，才会在幻境中遇见" />
    <list id="heroList" layout={{ kind: 'grid', columns: 5, gapX: 6, gapY: 10 }} />
  </skin>
);

/**
 * The list is closed to touch together with its children, so a tap on the picture counts for the
 * cell and not for the hero inside. The lock starts hidden and comes after the list, to lie over
 * the picture.
 */
export const RogueShownHeroSkin = () => (
  <skin width={122} height={190}>
    <list id="heroList" centerX={0} top={0} touchable={false} childrenTouchable={false} />
    <image id="lockImg" source="lock_png" centerX={0} top={34} visible={false} />
    <label id="nameLbl" {...text.body} size={22} centerX={0} bottom={0} />
  </skin>
);

// ---- talents

export const RogueTalentSkin = () => (
  <Window title="幻境天赋" height={1060}>
    <row id="pointGrp" height={48} paddingX={18} gap={8} centerX={0} top={0} alignY="center">
      <Ground of="pill" />
      <image id="iconImg" width={36} height={36} />
      <label id="countLbl" {...text.lightValue} size={24} />
    </row>
    <Panel ground="ink" left={0} right={0} top={62} bottom={92}>
      <PanelScene source="bg_star_map_png" below={500} />
    </Panel>
    <scroller left={0} right={0} top={68} bottom={98} shaded={false}>
      <list id="tierList" percentWidth={100} layout={{ kind: 'column', gap: 0 }} />
    </scroller>
    <button id="resetBtn" skin="QuietButton" label="重置天赋" width={220} centerX={0} bottom={0} />
  </Window>
);

/**
 * `linesGrp` is empty here and is filled by code. It spans the whole tier, and `tierList` has no
 * gap, so lines that run to the edge meet those of the next tier. It comes before the talents to
 * stay behind them. Cells of 142 in a height of 206 leave 32 above and below, hence 64 between two
 * tiers. Four cells of 101 with gaps of 50 take 554 of the 642; five would take 705.
 */
export const RogueTalentTierSkin = () => (
  <skin width={642} height={206}>
    <group id="linesGrp" left={0} right={0} top={0} bottom={0} touchable={false} />
    <list id="talentList" centerX={0} centerY={0} layout={{ kind: 'row', gap: 50 }} />
  </skin>
);

export const RogueTalentCellSkin = () => (
  <skin width={101} height={142}>
    <group id="iconGrp" width={92} height={92} centerX={0} top={0}>
      <image source="img_quality_6_png" width={92} height={92} />
      <image id="iconImg" width={66} height={66} left={13} top={12} />
    </group>
    <label id="nameLbl" {...text.caption} centerX={0} top={90} />
    <label id="levelLbl" {...text.caption} color={colour.sand} size={20} centerX={0} top={116} />
  </skin>
);

/**
 * Four things share the foot: the talents needed first, the note about a running adventure, the
 * note for the highest level, and the costs with the button. None starts hidden, so the code
 * behind has to choose. The last column has no id, so `costList` and `learnBtn` are reached one by
 * one. Of the levels, five rows of 36 with gaps of 6 take 204 of the panel's 240.
 */
export const RogueTalentInfoSkin = () => (
  <Dialog title="天赋" height={760}>
    <group width={104} height={104} left={6} top={0}>
      <image source="img_quality_6_png" width={104} height={104} />
      <image id="iconImg" width={76} height={76} left={14} top={13} />
    </group>
    <label id="nameLbl" {...text.name} left={134} top={14} />
    <label id="levelLbl" {...text.value} left={134} top={58} />
    <Panel ground="sunken" left={0} right={0} top={124} height={240}>
      <list
        id="levelList"
        itemSkin="RogueTalentLevelSkin"
        left={20}
        right={20}
        centerY={0}
        layout={{ kind: 'column', gap: 6 }}
      />
    </Panel>
    <column id="neededGrp" left={0} right={0} bottom={0} gap={space.tight} alignX="center">
      <label {...text.note} text="需要先参悟" />
      <list id="neededList" layout={{ kind: 'row', gap: 16 }} />
    </column>
    <label id="runningLbl" {...text.note} text="冒险结束后才能参悟天赋" centerX={0} bottom={40} />
    <label id="highestLbl" {...text.heading} text={texts.AT_HIGHEST} centerX={0} bottom={40} />
    <column centerX={0} bottom={0} gap={space.near} alignX="center">
      <list id="costList" minHeight={44} />
      <button id="learnBtn" skin="GoldButton" label="参悟" width={240} />
    </column>
  </Dialog>
);

/**
 * Here `text` from the row's data goes to `elements` of a rich label, not to `text` as in
 * `RogueBondLevelSkin`. The two kinds of entry share a field name but are not interchangeable.
 */
export const RogueTalentLevelSkin = () => (
  <skin width={520} height={36}>
    <richLabel {...text.body} size={22} elements={field('text')} centerY={0} />
  </skin>
);

export const RogueNeededTalentSkin = () => (
  <skin width={90} height={116}>
    <image source="img_quality_6_png" width={86} height={86} centerX={0} />
    <image id="iconImg" width={62} height={62} centerX={0} top={11} />
    <label id="levelLbl" {...text.note} centerX={0} bottom={0} />
  </skin>
);

// ---- tasks, rewards, the board

export const RogueTasksSkin = () => <RowList title="幻境成就" />;
/**
 * Only the title is given; the rest, ids included, comes from `RowList`. The title is the same
 * shared text as on the button of `RogueRankSkin`, so the two change together.
 */
export const RoguePassRewardSkin = () => <RowList title={texts.CLEAR_REWARDS} />;

/**
 * The button stands after the board and is placed by the window's corner, so it lies over the
 * board's upper right and takes no room from it.
 */
export const RogueRankSkin = () => (
  <Window title="幻境排行" height={1080} fits={false}>
    <RankBoard id="board" />
    <button
      id="rewardBtn"
      skin="SmallJadeButton"
      label={texts.CLEAR_REWARDS}
      width={148}
      right={12}
      top={12}
    />
  </Window>
);
