/** Guardian beasts: the window in which they are woken and grow, their equipment, and the heroes whom they guard. */
import { texts } from '#data/texts/shared';
import { DetailPopup } from '../common/details.tsx';
import { AtTheEnd, GrowthPanel } from '../common/growth.tsx';
import { LineupPage, SheetPage } from '../common/lineup.tsx';
import { Divider, Ground, Panel } from '../common/panels.tsx';
import { PICK_WIDTH, PickWindow } from '../common/picks.tsx';
import { colour, space, text } from '../common/theme.ts';
import { FlowDialog } from '../common/windows.tsx';
import type { Elements } from '../elements/elements.ts';
import { Attributes, PlaceAttributes, ToldPaper, Wake } from './companions.tsx';
import { Costs } from './scene.tsx';

/**
 * Side of the ring around a piece. The numbers in BeastSlot fit this size: the round window of 68
 * starts at 14, which leaves 14 on the other side as well, and the chosen ring is 16 larger and
 * starts at -8 so that it stays centred. Change them together.
 */
const SIZE = 96;

/** A piece of their equipment, for `BeastEquip`. */
const BeastSlot = ({
  caption = text.caption,
  ...group
}: Elements['group'] & { caption?: Elements['label'] }) => (
  <group width={104} height={SIZE + 24} {...group}>
    <group width={SIZE} height={SIZE} centerX={0} touchable={false} childrenTouchable={false}>
      <image id="frameImg" width={SIZE} height={SIZE} />
      <group x={14} y={14} width={68} height={68} clipped clipRadius={34}>
        <image id="iconImg" width={64} height={64} centerX={0} centerY={0} />
      </group>
      <group id="glowGrp" width={SIZE} height={SIZE} />
      <image
        id="chosenImg"
        source="beast_ring_chosen_png"
        width={SIZE + 16}
        height={SIZE + 16}
        x={-8}
        y={-8}
      />
    </group>
    <label id="levelLbl" {...caption} centerX={0} bottom={0} touchable={false} />
  </group>
);

/** A fate star in the sky around the beast. Its clip plays in `clipGrp`. */
const FateStar = (group: Elements['group']) => (
  <group width={130} height={130} {...group}>
    <group id="clipGrp" width={0} height={0} x={65} y={52} touchable={false} childrenTouchable={false} />
    <richLabel
      id="nameLbl"
      {...text.caption}
      alignX="center"
      wrap={false}
      centerX={0}
      bottom={0}
      touchable={false}
    />
  </group>
);

/**
 * The paper comes first to lie behind the rest. The description may take two lines, since the
 * divider follows at 138, 72 below its top. The button for the highest attributes is handed to
 * Wake as a child, to stand with the wake button. The id rankLbl occurs on the skill page too, so
 * the group around it tells which one is meant.
 */
const InfoPage = () => (
  <SheetPage id="infoGrp">
    <ToldPaper hasButtons />
    <richLabel id="rankLbl" {...text.heading} size={28} left={12} top={6} wrap={false} />
    <richLabel id="descLbl" {...text.body} color={colour.soft} left={12} right={12} top={66} maxLines={2} />
    <Divider top={138} />
    <Attributes top={152} />
    <Wake label="唤醒">
      <button id="fullBtn" skin="QuietButton" label={texts.HIGHEST_ATTRIBUTES} minWidth={190} />
    </Wake>
  </SheetPage>
);

/**
 * Skills and texts are placed from the top, while need, costs and button are placed from the
 * bottom, so a change in the height of the sheet only widens or narrows the gap between them. Rank
 * is held to one line and the next step to two, which keeps them from growing down into that lower
 * part.
 */
const SkillPage = () => (
  <SheetPage id="skillGrp">
    <scroller direction="horizontal" left={0} right={0} top={0} height={96}>
      <list id="skillList" layout={{ kind: 'row', gap: 6 }} />
    </scroller>
    <richLabel id="rankLbl" {...text.heading} size={26} left={12} right={12} top={112} maxLines={1} />
    <richLabel id="nextLbl" {...text.body} left={12} right={12} top={152} maxLines={2} />
    <richLabel id="needLbl" {...text.note} centerX={0} bottom={154} wrap={false} />
    <Costs centerX={0} bottom={96} />
    <button id="goBtn" skin="GoldButton" label="升阶" centerX={0} bottom={0} minWidth={190} />
    <AtTheEnd />
  </SheetPage>
);

/**
 * The pieces are numbered down each side, 1 to 3 on the left and 4 to 6 on the right, unlike the
 * slots of a hero, which alternate. Figure and stars hang in groups without a size, so their
 * places count from one point above the pedestal. The stars get no x or y here; code has to spread
 * them. The marker's pivot is half of its 116, so its x and y name its centre and it can be laid
 * straight onto a star's middle.
 */
export const HeroBeastSkin = () => (
  <LineupPage
    title="守护神兽"
    ground="bg_beast_peak_png"
    left={
      <>
        <BeastSlot id="equip1" />
        <BeastSlot id="equip2" />
        <BeastSlot id="equip3" />
      </>
    }
    right={
      <>
        <BeastSlot id="equip4" />
        <BeastSlot id="equip5" />
        <BeastSlot id="equip6" />
      </>
    }
    middle={
      <>
        <image source="hero_pedestal_png" centerX={0} bottom={6} />
        <group id="figureGrp" width={0} height={0} centerX={0} bottom={66} scaleX={0.72} scaleY={0.72} />
        <group id="fateGrp" width={0} height={0} centerX={0} bottom={20}>
          <FateStar id="fate1" />
          <FateStar id="fate2" />
          <FateStar id="fate3" />
          <FateStar id="fate4" />
          <image
            id="markerImg"
            source="beast_ring_chosen_png"
            width={116}
            height={116}
            pivotX={58}
            pivotY={58}
            touchable={false}
          />
        </group>
      </>
    }
    side={
      <>
        <button id="suitBtn" skin="ActButton" icon="hero_bonus_png" label="套装" />
        <button id="resetBtn" skin="ActButton" icon="hero_replace_png" label="重置" />
      </>
    }
  >
    <InfoPage />
    <GrowthPanel id="equipGrp" step="强化" many={texts.ENHANCE_MANY} />
    <SkillPage />
    <GrowthPanel id="fateGrp" step="点亮" />
  </LineupPage>
);

/**
 * The picture of 72 leaves a rim of 8 of the niche on each side. The lock comes last to lie over
 * the picture, and is shown until code hides it.
 */
export const BeastSkillItemSkin = () => (
  <skin width={88} height={88}>
    <image source="hero_niche_png" width={88} height={88} />
    <image id="iconImg" width={72} height={72} centerX={0} centerY={0} />
    <image id="lockImg" source="lock_png" width={32} height={36} centerX={0} centerY={0} />
  </skin>
);

// ---- popups

const Equipment = () => (
  <row id="equipsGrp">
    {[1, 2, 3, 4, 5, 6].map(slot => (
      <BeastSlot id={`equip${slot}`} caption={text.paperCaption} />
    ))}
  </row>
);

/**
 * The six pieces go in through `more`, the three buttons as children. The pieces have the same ids
 * as in the window, equip1 to equip6, but lie in equipsGrp, so the same numbering serves both. No
 * button is hidden here; code decides which of them apply.
 */
export const BeastInfoSkin = () => (
  <DetailPopup title="神兽" more={<Equipment />}>
    <button id="takeOffBtn" skin="SmallQuietButton" label="卸下" />
    <button id="replaceBtn" skin="SmallJadeButton" label="替换" />
    <button id="growBtn" skin="SmallGoldButton" label="培养" />
  </DetailPopup>
);

/**
 * The attributes fill two columns of 250 row by row, so three of them take two rows, and the
 * dialog grows with them. The slot gets the caption for paper in place of the default one, which
 * is meant for the scene.
 */
export const BeastEquipInfoSkin = () => (
  <FlowDialog title="神兽装备">
    <BeastSlot id="equipGrp" caption={text.paperCaption} />
    <richLabel id="nameLbl" {...text.name} wrap={false} />
    <column left={0} right={0} paddingX={20} paddingY={14} gap={space.tight}>
      <Ground />
      <list id="attrList" layout={{ kind: 'grid', columns: 2, cellWidth: 250, gapY: 2 }} />
    </column>
  </FlowDialog>
);

const SuitColumn = ({ id }: { id: string }) => (
  <column id={id} width={290} paddingX={20} paddingY={14} gap={space.tight} alignX="center">
    <Ground of="note" />
    <label id="levelLbl" {...text.heading} size={26} />
    <list id="attrList" layout={{ kind: 'column', gap: -6 }} />
  </column>
);

/**
 * The width has to hold six pieces, 6 × 104 = 624 before gaps, and below them two columns of 290
 * with a gap between. The steps are bound to both sides of their column, so long lines wrap within
 * its padding and make the dialog higher.
 */
export const BeastSuitSkin = () => (
  <FlowDialog title="装备套装" width={702} gap={space.row}>
    <Equipment />
    <richLabel id="nextLbl" {...text.value} wrap={false} />
    <row gap={space.row} alignY="center">
      <SuitColumn id="nowGrp" />
      <SuitColumn id="nextGrp" />
    </row>
    <column left={0} right={0} paddingX={20} paddingY={14}>
      <Ground />
      <richLabel id="stepsLbl" {...text.note} lineSpacing={6} left={0} right={0} />
    </column>
  </FlowDialog>
);

/**
 * The description has a greatest width only: a short one stays on one centred line, a longer one
 * wraps at 520. The need never wraps, so its text has to fit the dialog in one line.
 */
export const BeastSkillInfoSkin = () => (
  <FlowDialog title="神兽技能" gap={space.row}>
    <list id="skillList" />
    <label id="nameLbl" {...text.name} />
    <richLabel id="descLbl" {...text.body} alignX="center" maxWidth={520} />
    <richLabel id="needLbl" {...text.note} wrap={false} />
  </FlowDialog>
);

// ---- whom they guard

export const BeastPlaceSkin = () => <PickWindow title="选择神兽" empty="还没有唤醒的神兽" />;

/**
 * Both buttons lie on the same place and neither is hidden here, so code has to show just one:
 * placing, or taking off. The description ends at 148 + 346 = 494 to stay clear of them. The
 * picture ignores touches, so that a tap on it reaches the group or the frame behind it.
 */
export const BeastPlaceItemSkin = () => (
  <skin width={PICK_WIDTH} height={208}>
    <Panel left={0} right={0} top={0} bottom={0} />
    <group id="iconGrp" width={120} height={120} left={14} centerY={0}>
      <image id="frameImg" width={120} height={120} />
      <image id="iconImg" width={88} height={88} centerX={0} centerY={-1} touchable={false} />
    </group>
    <richLabel id="nameLbl" {...text.name} size={28} left={148} top={18} wrap={false} />
    <richLabel id="descLbl" {...text.note} left={148} top={56} width={346} maxLines={1} />
    <PlaceAttributes top={88} />
    <richLabel id="placeLbl" {...text.note} left={148} bottom={18} wrap={false} />
    <button id="placeBtn" skin="SmallGoldButton" label="守护" right={16} centerY={0} />
    <button id="takeOffBtn" skin="SmallQuietButton" label="卸下" right={16} centerY={0} />
  </skin>
);
