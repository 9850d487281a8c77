/** Relics: the window in which they are woken and grow, the heroes that they stand by, and the books within them. */
import { texts } from '#data/texts/shared';
import { ItemIcon } from '../common/cells.tsx';
import { ProcessBar } from '../common/controls.tsx';
import { AtTheEnd, GrowthPanel } from '../common/growth.tsx';
import { LineupPage, SheetPage } from '../common/lineup.tsx';
import { Divider, Ground, Panel } from '../common/panels.tsx';
import { PickWindow } from '../common/picks.tsx';
import { space, text } from '../common/theme.ts';
import { Answers, FlowDialog, Window } from '../common/windows.tsx';
import { Attributes, Floating, SkillSheet, ToldPaper, Wake } from './companions.tsx';
import { Costs } from './scene.tsx';
import { BookSlot } from './slots.tsx';

/**
 * All parts have fixed tops. `starSkillLbl` begins at 150 and is cut after two lines, which keeps
 * it above the divider at 212; a third line would run into the attributes below.
 */
const InfoPage = () => (
  <SheetPage id="infoGrp">
    <ToldPaper />
    <SkillSheet lines={2} />
    <richLabel id="starSkillLbl" {...text.note} left={12} right={12} top={150} maxLines={2} />
    <Divider top={212} />
    <Attributes top={222} />
    <Wake label="激活" />
  </SheetPage>
);

/**
 * The upper texts are measured from the top, and button, costs and rate from the bottom at 0, 94
 * and 142, so a change of height only moves the two halves apart. `costList` exists on the books
 * page too and must be looked up within `skillGrp`.
 */
const SkillPage = () => (
  <SheetPage id="skillGrp">
    <SkillSheet lines={2} />
    <richLabel id="nextLbl" {...text.body} left={12} right={12} top={156} maxLines={2} />
    <label id="rateLbl" {...text.note} centerX={0} bottom={142} />
    <Costs centerX={0} bottom={94} />
    <button id="goBtn" skin="GoldButton" label="参悟" centerX={0} bottom={0} minWidth={190} />
    <AtTheEnd />
  </SheetPage>
);

/** Left the book to put in, right the draw of a place. */
const BooksPage = () => (
  <SheetPage id="booksGrp">
    <Panel ground="note" left={0} top={0} bottom={96} width={300}>
      <ItemIcon id="bookGrp" centerX={0} top={22} />
      <label id="bookLbl" {...text.name} size={26} centerX={0} top={154} />
      <richLabel id="descLbl" {...text.note} centerX={0} top={192} width={270} maxLines={3} alignX="center" />
    </Panel>
    <Panel ground="note" right={0} top={0} bottom={96} width={300}>
      <richLabel id="slotLbl" {...text.body} centerX={0} top={22} width={270} maxLines={3} alignX="center" />
      <button id="slotBtn" skin="SmallJadeButton" centerX={0} top={108} />
      <Costs centerX={0} top={192} />
      <toggle id="skipBox" skin="Tick" label={texts.SKIP_ANIMATION} centerX={0} bottom={0} />
    </Panel>
    <row left={0} width={300} bottom={0} height={84} gap={space.near} alignX="center" alignY="center">
      <button id="chooseBtn" skin="SmallJadeButton" label="选择秘典" />
      <button id="putBtn" skin="SmallGoldButton" label="放入" />
    </row>
    <button id="drawBtn" skin="GoldButton" label="推演" x={357} bottom={0} minWidth={190} />
  </SheetPage>
);

/**
 * The two quiet buttons stand in the lower corners, on either side of what `GrowthPanel` puts in
 * the middle. Longer labels would reach into that space.
 */
const StarPage = () => (
  <SheetPage id="starGrp">
    <GrowthPanel id="growthGrp" step="升星" />
    <button id="skillsBtn" skin="SmallQuietButton" label={texts.STAR_SKILL} left={0} bottom={6} />
    <button id="bonusBtn" skin="SmallQuietButton" label={texts.STAR_BOOST} right={0} bottom={6} />
  </SheetPage>
);

/**
 * The slots count down the left side from 1 to 3 and then down the right from 4 to 6, so the
 * number in the id gives the place. The five pages lie in one sheet; levelling is a bare
 * `GrowthPanel` with the id `levelGrp`, without a `SheetPage` of its own around it. In its `many`
 * text `{1}` stands for the number of levels: with 5 it reads 升5级.
 */
export const HeroRelicsSkin = () => (
  <LineupPage
    title="遗物"
    ground="bg_altar_png"
    left={
      <>
        <BookSlot id="slot1" />
        <BookSlot id="slot2" />
        <BookSlot id="slot3" />
      </>
    }
    right={
      <>
        <BookSlot id="slot4" />
        <BookSlot id="slot5" />
        <BookSlot id="slot6" />
      </>
    }
    middle={
      <>
        <Floating id="relicGrp" />
        <ProcessBar id="pointsBar" colour="gold" width={260} centerX={0} bottom={0} />
      </>
    }
    side={
      <>
        <button id="useBtn" skin="ActButton" icon="hero_lineup_png" label="上阵" />
        <button id="infoBtn" skin="ActButton" icon="hero_sheet_png" label="详情" />
      </>
    }
  >
    <InfoPage />
    <GrowthPanel id="levelGrp" step="升级" many="升{1}级" />
    <SkillPage />
    <BooksPage />
    <StarPage />
  </LineupPage>
);

/** Six places, each with its hero and its relic. */
export const RelicPlacesSkin = () => (
  <Window title="遗物阵位" height={780}>
    <list
      id="placeList"
      layout={{ kind: 'grid', columns: 2, gapX: space.near, gapY: space.near }}
      centerX={0}
      top={0}
    />
  </Window>
);

/**
 * The two names hang on x 82 and x 232, which mirror each other across the width of 314. The plus
 * has its middle there as well: 314 - 54 - 28 = 232. It takes no touches itself, so a tap on it
 * goes to what lies beneath.
 */
export const RelicPlaceSkin = () => (
  <skin width={314} height={212}>
    <Panel left={0} right={0} top={0} bottom={0} />
    <ItemIcon id="heroGrp" left={22} top={18} />
    <ItemIcon id="relicGrp" right={22} top={18} />
    <image id="addImg" source="btn_plus_png" width={56} height={56} right={54} top={50} touchable={false} />
    <label id="heroLbl" {...text.note} bold x={82} bottom={22} pivotX={0} />
    <label id="relicLbl" {...text.note} bold x={232} bottom={22} pivotX={0} />
  </skin>
);

/**
 * Shares its whole layout with the book window below; only the title and the sentence for an empty
 * list differ.
 */
export const RelicSelectSkin = () => <PickWindow title="选择遗物" empty="还没有激活的遗物" />;
/**
 * The empty text speaks of the bag, since books are items there, while relics have to be activated
 * first.
 */
export const BookSelectSkin = () => <PickWindow title="选择秘典" empty="背包中没有秘典" />;

/**
 * Used for the old and the new book alike, so `nameLbl` and `descLbl` must be looked up through
 * the given `id`. No height is set: the paper grows with the description, which wraps at 230
 * points.
 */
const Side = ({ id }: { id: string }) => (
  <column id={id} width={260} paddingY={18} gap={space.near} alignX="center">
    <Ground of="note" />
    <ItemIcon />
    <label id="nameLbl" {...text.name} size={26} />
    <richLabel id="descLbl" {...text.note} width={230} alignX="center" />
  </column>
);

/**
 * The arrow is the picture that points down, turned by -90 degrees so that it points right, from
 * the old book to the new one. The two sides take 520 of the 690 points, and the rest holds the
 * arrow and the gaps.
 */
export const BookReplaceSkin = () => (
  <FlowDialog title="替换秘典" width={690}>
    <label {...text.body} text="放入新的秘典后，原有的秘典将会消失" />
    <row gap={space.near} alignY="center">
      <Side id="oldGrp" />
      <image source="more_below_png" rotation={-90} />
      <Side id="newGrp" />
    </row>
    <Answers yes="替换" />
  </FlowDialog>
);

/**
 * The dialog grows with the list until the scroller reaches 640 points; from there on the list
 * scrolls.
 */
export const RelicSkillsSkin = () => (
  <FlowDialog title="秘技一览">
    <scroller left={0} right={0} maxHeight={640}>
      <list id="skillList" layout={{ kind: 'column', gap: space.near }} />
    </scroller>
  </FlowDialog>
);

/**
 * The skin has no height, so each entry is as high as its text. The description is 512 wide, which
 * is 560 less the padding of 24 on both sides; change the three numbers together.
 */
export const RelicSkillItemSkin = () => (
  <skin width={560}>
    <column width={560} paddingX={24} paddingY={14} gap={space.tight}>
      <Ground />
      <label id="nameLbl" {...text.name} size={26} />
      <richLabel id="descLbl" {...text.body} width={512} />
    </column>
  </skin>
);

/**
 * The light and the picture share one middle: 10 + 290 / 2 and 45 + 220 / 2 are both 155, and from
 * the top both give 150. Ten stars are built at once without ids, so code can tell them apart only
 * by their position in `starGrp`. Overlapping by 6 they take 10 × 32 - 9 × 6 = 266 points, which
 * fits the 290 left beside the picture; without the overlap they would need 320.
 */
export const RelicStorySkin = () => (
  <FlowDialog title="遗物" width={690} gap={space.row}>
    <Panel ground="sunken" width={630} height={300}>
      <image id="lightImg" source="treasure_light_png" width={290} height={290} left={10} top={5} />
      <image id="pictureImg" width={220} height={220} left={45} top={40} />
      <column left={320} right={20} centerY={0} gap={space.near}>
        <richLabel id="nameLbl" {...text.name} size={32} wrap={false} />
        <row id="starGrp" gap={-6}>
          {Array.from({ length: 10 }, () => (
            <image source="star_png" width={32} height={32} />
          ))}
        </row>
        <label id="levelLbl" {...text.value} />
        <richLabel id="placeLbl" {...text.note} width={280} />
      </column>
    </Panel>
    <richLabel id="legendLbl" {...text.body} left={0} right={0} lineSpacing={6} />
    <column left={0} right={0} paddingX={20} paddingY={14} gap={space.tight}>
      <Ground />
      <list id="attrList" layout={{ kind: 'grid', columns: 2, cellWidth: 284, gapY: 2 }} />
      <richLabel id="skillLbl" {...text.body} left={0} right={0} />
    </column>
  </FlowDialog>
);
