/** Souls: the window in which they are fed and refined, what tells about them, and their catalogue. */
import { texts } from '#data/texts/shared';
import { ItemIcon } from '../common/cells.tsx';
import { ProcessBar } from '../common/controls.tsx';
import { DetailPopup } from '../common/details.tsx';
import { LineupPage } from '../common/lineup.tsx';
import { Divider, Ground, Panel } from '../common/panels.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { FlowDialog, Window } from '../common/windows.tsx';
import type { Elements } from '../elements/elements.ts';
import { Chosen } from './charms.tsx';
import { Costs } from './scene.tsx';
import { SocketSlot } from './slots.tsx';

/** Of the pages, in points. */
const [WIDTH, HEIGHT] = [612, 394];

/** One random attribute, for `SoulExpItem`. */
const LineBar = ({ width, ...group }: { width: number } & Elements['group']) => (
  <group width={width} height={34} clipped clipRadius={16} {...group}>
    <image source="bar_points_track_png" x={-1} width={width + 2} height={34} />
    <image id="barImg" source="bar_jade_png" x={5} y={5} width={width - 10} height={24} />
    <label id="valueLbl" {...text.barValue} size={20} centerX={0} centerY={0} />
  </group>
);

/**
 * Everything stands at a fixed top, so the attributes have 86 points, from 38 to 124, before they
 * meet `extraLbl`. The negative row gap draws their lines closer together to fit. `lineList` has
 * no such limit below it, but `poolBtn` keeps to the right edge beside it.
 */
const InfoPage = () => (
  <group id="infoGrp" left={0} right={0} top={0} bottom={0}>
    <label id="levelLbl" {...text.heading} size={26} centerX={0} top={0} />
    <list
      id="attrList"
      layout={{ kind: 'grid', columns: 2, cellWidth: 270, gapX: 10, gapY: -6 }}
      left={24}
      top={38}
    />
    <label id="extraLbl" {...text.note} left={24} top={124} />
    <Divider top={162} />
    <label {...text.heading} size={26} text={texts.RANDOM_LINES} left={24} top={176} />
    <list id="lineList" layout={{ kind: 'column', gap: 0 }} left={24} top={214} />
    <button id="poolBtn" skin="SmallQuietButton" label="一览" right={6} bottom={52} />
  </group>
);

/**
 * A virtual list makes entries only for what can be seen, which keeps a full bag cheap; it needs
 * the scroller around it to know what that is. The height of 100 leaves 4 points around the food
 * of 96.
 */
const FoodRow = ({ id, top }: { id: string; top: number }) => (
  <scroller direction="horizontal" left={8} right={8} top={top} height={100}>
    <list id={id} virtual layout={{ kind: 'row', gap: 6 }} />
  </scroller>
);

/**
 * Serves both as a page of the large window and as the body of a dialog, so it has a size of its
 * own and takes its place from the caller. The height is used up closely: the two food rows end at
 * 102 and 206 within a panel of 208, the panel ends at 306, and the buttons begin at 394 - 84 =
 * 310. `emptyLbl` lies over both rows and is visible from the start, so it has to be hidden once
 * there is food.
 */
const DevourPage = (group: Elements['group']) => (
  <group id="devourGrp" width={WIDTH} height={HEIGHT} {...group}>
    <richLabel id="levelLbl" {...text.heading} size={26} left={10} top={0} wrap={false} />
    <ProcessBar id="expBar" colour="gold" left={210} top={2} width={392} />
    <label id="gainLbl" {...text.note} left={10} top={36} maxWidth={590} maxLines={2} />
    <Panel ground="sunken" left={0} right={0} top={98} height={208}>
      <FoodRow id="foodList" top={2} />
      <FoodRow id="soulList" top={106} />
      <label id="emptyLbl" {...text.note} text="没有可以吞噬的魂玉与仙魂" centerX={0} centerY={0} />
    </Panel>
    <row id="buttonsGrp" centerX={0} bottom={0} height={84} gap={space.edge}>
      <button id="autoBtn" skin="JadeButton" label={texts.CHOOSE_ALL} minWidth={190} />
      <button id="devourBtn" skin="GoldButton" label="吞噬" minWidth={190} />
    </row>
  </group>
);

/** What the soul has, and what the last roll has found. */
const RefineLine = ({ id }: { id: string }) => (
  <row id={id} height={56} gap={space.tight} alignY="center">
    <toggle id="lockBox" skin="LockTick" />
    <LineBar id="nowBar" width={240} />
    <group id="arrowGrp" width={28} height={44}>
      <image source="more_below_png" rotation={-90} centerX={0} centerY={0} />
    </group>
    <LineBar id="nextBar" width={240} />
  </row>
);

/** Keeps a line as it is. */
export const LockTick = () => (
  <skin states={['up', 'selected']} width={56} height={56}>
    <image
      source="check_png"
      width={44}
      height={44}
      centerX={0}
      centerY={0}
      states={{ selected: { visible: false } }}
    />
    <image
      source="lock_png"
      width={38}
      height={42}
      centerX={0}
      centerY={0}
      visible={false}
      states={{ selected: { visible: true } }}
    />
  </skin>
);

/**
 * Four lines of 56 from 28 downwards end at 252, the costs have their lower edge at 302, and the
 * buttons begin at 310, so a fifth line would not fit. Each line has the same inner ids and is
 * told apart by `line1` to `line4`. Of the two headings only the one over the results has an id,
 * so that it can be hidden together with them while nothing has been rolled.
 */
const RefinePage = (group: Elements['group']) => (
  <group id="refineGrp" width={WIDTH} height={HEIGHT} {...group}>
    <label {...text.note} text="当前词条" left={142} top={0} />
    <label id="resultLbl" {...text.note} text="洗练结果" left={422} top={0} />
    <column left={4} top={28} gap={0}>
      <RefineLine id="line1" />
      <RefineLine id="line2" />
      <RefineLine id="line3" />
      <RefineLine id="line4" />
    </column>
    <Costs centerX={0} bottom={92} />
    <row id="buttonsGrp" centerX={0} bottom={0} height={84} gap={space.edge}>
      <button id="keepBtn" skin="JadeButton" label="保留结果" minWidth={190} />
      <button id="refineBtn" skin="GoldButton" label="洗练" minWidth={190} />
    </row>
  </group>
);

/**
 * The slots run from 1 to 3 on the left and from 4 to 6 on the right. The three pages share one
 * sheet and reuse ids: `levelLbl` is on two of them and `buttonsGrp` on two. Look these up within
 * `infoGrp`, `devourGrp` or `refineGrp`.
 */
export const HeroWenSkin = () => (
  <LineupPage
    title="仙魂"
    ground="bg_soul_valley_png"
    empty={texts.TAP_PLACE_TO_WEAR}
    left={
      <>
        <SocketSlot id="slot1" />
        <SocketSlot id="slot2" />
        <SocketSlot id="slot3" />
      </>
    }
    right={
      <>
        <SocketSlot id="slot4" />
        <SocketSlot id="slot5" />
        <SocketSlot id="slot6" />
      </>
    }
    middle={<Chosen />}
    side={
      <>
        <button id="setsBtn" skin="ActButton" icon="hero_bonus_png" label={texts.RESONANCE} />
        <button id="prayerBtn" skin="ActButton" icon="hero_soul_png" label="寻魂" />
      </>
    }
  >
    <InfoPage />
    <DevourPage />
    <RefinePage />
  </LineupPage>
);

/** Food in the lists. The class lets the tick cover all of what has nothing to tell. */
export const SoulFoodSkin = () => (
  <skin width={96} height={96}>
    <ItemIcon size={96} />
    <toggle id="pickBox" skin="FoodTick" right={0} top={0} />
  </skin>
);

/**
 * The picture is held by the right and top edges, so it keeps its size and its corner when the
 * toggle is stretched over the whole food. Selecting swaps the source of one image, where
 * `LockTick` switches between two of different sizes.
 */
export const FoodTick = () => (
  <skin states={['up', 'selected']} width={56} height={56}>
    <image
      source="check_png"
      width={40}
      height={40}
      right={0}
      top={0}
      states={{ selected: { source: 'check_on_png' } }}
    />
  </skin>
);

/**
 * Holds the same page as the large window, so code written for `devourGrp` fits both. With 690
 * points the dialog is 78 wider than the page, and the name of the soul is added above it.
 */
export const SoulDevourSkin = () => (
  <FlowDialog title="吞噬" width={690} gap={space.row}>
    <richLabel id="nameLbl" {...text.name} wrap={false} />
    <DevourPage />
  </FlowDialog>
);

/**
 * The counterpart for refining; a change to `RefinePage` shows here and in the large window at
 * once.
 */
export const SoulRefineSkin = () => (
  <FlowDialog title="洗练" width={690} gap={space.row}>
    <richLabel id="nameLbl" {...text.name} wrap={false} />
    <RefinePage />
  </FlowDialog>
);

/**
 * Passes no buttons, since this soul is only looked at; the worn one below adds its four actions.
 */
export const SoulInfoSkin = () => <DetailPopup title="仙魂" />;

/**
 * The buttons are children of the popup and keep the order in which they are written. `refineBtn`
 * and `devourBtn` share their ids with buttons on the pages, but belong to a skin of their own.
 */
export const WornSoulSkin = () => (
  <DetailPopup title="仙魂">
    <button id="takeOffBtn" skin="SmallQuietButton" label="卸下" />
    <button id="replaceBtn" skin="SmallJadeButton" label="替换" />
    <button id="refineBtn" skin="SmallJadeButton" label="洗练" />
    <button id="devourBtn" skin="SmallGoldButton" label="吞噬" />
  </DetailPopup>
);

/**
 * The tabs get no entries here and have to be given some. The panel starts at 92 to leave them
 * room, and the scroller keeps 14 to 18 points from its edges so that icons are cut off inside the
 * paper.
 */
export const SoulIconSkin = () => (
  <Window title="仙魂图鉴" height={600}>
    <PageTabs id="tabBar" />
    <Panel ground="sunken" left={0} right={0} top={92} bottom={0}>
      <scroller left={14} right={14} top={18} bottom={14}>
        <list id="soulList" layout={{ kind: 'grid', columns: 4, gapX: 18, gapY: 20 }} />
      </scroller>
    </Panel>
  </Window>
);

/**
 * The paper has no fixed height and grows with the list. There is no scroller, so a long list
 * makes the whole dialog higher.
 */
export const SoulPoolSkin = () => (
  <FlowDialog title={texts.RANDOM_LINES} gap={space.row}>
    <column left={0} right={0} paddingX={30} paddingY={18}>
      <Ground />
      <list id="poolList" layout={{ kind: 'column', gap: space.near }} />
    </column>
    <label {...text.note} color={colour.faint} text="洗练时从中随机得到" />
  </FlowDialog>
);

/**
 * Fixed at 500 by 36 and without wrapping, so a text has to fit into one line.
 */
export const SoulPoolLineSkin = () => (
  <skin width={500} height={36}>
    <richLabel id="textLbl" {...text.body} wrap={false} centerY={0} />
  </skin>
);
