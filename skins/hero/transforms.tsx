/** Shapes that the own character can take: all of them as cards, the window of one, its stars, the suits and the sums. */
import { texts } from '#data/texts/shared';
import { AttrColumn, GrowthPanel } from '../common/growth.tsx';
import { SheetPage } from '../common/lineup.tsx';
import { Divider, Ground, GrowthStars, Heading, Panel, Worn } from '../common/panels.tsx';
import { PICK_WIDTH } from '../common/picks.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { FlowDialog, Window } from '../common/windows.tsx';
import { Costs } from './scene.tsx';

/**
 * The scroller keeps 140 free above for the tabs and the count, and 96 below for the two buttons,
 * so neither scrolls away. Anything taller in those bands would run into the list.
 */
export const TransformListSkin = () => (
  <Window title="化身" height={1140}>
    <PageTabs id="tabBar" />
    <richLabel id="countLbl" {...text.body} left={6} top={92} wrap={false} />
    <button id="helpBtn" skin="HelpButton" right={0} top={84} />
    <scroller left={0} right={0} top={140} bottom={96}>
      <list id="groupList" layout={{ kind: 'column', gap: space.near, paddingBottom: space.near }} />
    </scroller>
    <row centerX={0} bottom={0} gap={space.edge}>
      <button id="attrBtn" skin="QuietButton" label="化身属性" minWidth={190} />
      <button id="suitBtn" skin="JadeButton" label="化身组合" minWidth={190} />
    </row>
  </Window>
);

/**
 * No height is given, since the number of entries is open and the grid adds rows as needed. Four
 * cards of 146, the width in CARD, with three gaps of 19 come to 641, so a wider card or gap has
 * to be checked against PICK_WIDTH.
 */
export const TransformGroupSkin = () => (
  <skin width={PICK_WIDTH}>
    <column width={PICK_WIDTH} gap={space.near}>
      <Heading id="titleLbl" />
      <list id="entryList" layout={{ kind: 'grid', columns: 4, gapX: 19, gapY: 14 }} />
    </column>
  </skin>
);

/**
 * Width and height of a card. The insets in TransformCardSkin leave a window of 128 by 176 inside
 * it: 146 - 9 - 9 and 196 - 9 - 11.
 */
const CARD = [146, 196] as const;

/**
 * Order is depth here: the frame, the clipped figure with the pale strip for the name, then the
 * marks, and last the lock. figureGrp has no size and serves as a point from which the figure is
 * hung at 0.6 of its size; the clipping cuts off what goes beyond the window. The lock's shade
 * ends 49 above the lower edge, the 11 of the inset plus the 38 of the strip, so the name stays
 * readable on a locked card. The layers marked as not touchable let a tap through to cardImg.
 */
export const TransformCardSkin = () => (
  <skin width={CARD[0]} height={CARD[1]}>
    <image id="cardImg" />
    <group left={9} right={9} top={9} bottom={11} clipped clipRadius={10} touchable={false}>
      <group id="figureGrp" width={0} height={0} centerX={0} bottom={46} scaleX={0.6} scaleY={0.6} />
      <rect color={0xfff7e0} fillAlpha={0.92} left={0} right={0} bottom={0} height={38} />
    </group>
    <image id="typeImg" width={34} height={34} left={6} top={6} touchable={false} />
    <label id="levelLbl" {...text.count} size={20} left={42} top={11} touchable={false} />
    <GrowthStars count={3} size={24} centerX={0} bottom={46} touchable={false} />
    <label id="nameLbl" {...text.paperCaption} centerX={0} bottom={17} touchable={false} />
    <Worn centerX={0} bottom={74} />
    <group id="lockGrp" left={9} right={9} top={9} bottom={49} touchable={false}>
      <rect color={colour.night} fillAlpha={0.45} radius={10} left={0} right={0} top={0} bottom={0} />
      <image source="lock_png" width={42} height={48} centerX={0} centerY={0} />
    </group>
  </skin>
);

// ---- one of them

/** The sheet below the scene; on tall phones the scene grows. */
const SHEET = 560;

/**
 * The icon of 70 sits in the middle of the 84-wide niche, hence top 7. It lets touches through to
 * the niche, and the 28 left below the niche are for the name. iconImg and nameLbl recur in both
 * skills, so they are told apart by the outer id.
 */
const Skill = ({ id }: { id: string }) => (
  <group id={id} width={120} height={112}>
    <image source="hero_niche_png" width={84} height={84} centerX={0} />
    <image id="iconImg" width={70} height={70} centerX={0} top={7} touchable={false} />
    <label id="nameLbl" {...text.caption} centerX={0} bottom={0} touchable={false} />
  </group>
);

/**
 * Stacked from the bottom up: buttons at 0, costs at 94, the panel's edge at 142, the note at 150
 * inside the panel, and the attributes in the middle of what lies above 186. Moving one of these
 * means checking its neighbours, as nothing flows. wearBtn is the one button without a label here.
 */
const OverviewPage = () => (
  <SheetPage id="totalGrp">
    <Panel left={0} right={0} top={0} bottom={142} />
    <group left={0} right={0} top={0} bottom={186}>
      <row centerX={0} centerY={0} gap={20}>
        <AttrColumn id="wornGrp" />
        <AttrColumn id="ownedGrp" />
      </row>
    </group>
    <label {...text.note} text="激活属性对全体上阵英雄生效，幻化属性对主角生效" centerX={0} bottom={150} />
    <Costs centerX={0} bottom={94} />
    <row centerX={0} bottom={0} gap={space.edge}>
      <button id="resetBtn" skin="QuietButton" label="重置" minWidth={190} />
      <button id="wearBtn" skin="GoldButton" minWidth={190} />
      <button id="wakeBtn" skin="GoldButton" label="激活" minWidth={190} />
    </row>
  </SheetPage>
);

/**
 * The sheet has a fixed height at the bottom and the scene takes the rest, less a gap. Only the
 * painting and the pedestal are clipped to the round corners; figureGrp lies outside that group,
 * so a tall figure may rise above the frame. It is again a point without size, drawn at 0.64. The
 * three pages fill the same area below the tabs, 560 - 86 = 474 high, so one at a time can be seen
 * properly. levelGrp and starGrp both hold a growthGrp: that id is unique within its page, not
 * within the window.
 */
export const TransformSkin = () => (
  <Window title="化身" height={1140}>
    <group left={0} right={0} top={0} bottom={SHEET + space.row}>
      <group left={0} right={0} top={0} bottom={0} clipped clipRadius={16}>
        <image source="bg_star_map_png" centerX={0} centerY={100} />
        <image source="hero_pedestal_png" x={10} bottom={8} />
      </group>
      <group id="figureGrp" width={0} height={0} x={190} bottom={72} scaleX={0.64} scaleY={0.64} />
      <column left={390} right={10} centerY={20} gap={14} alignX="center">
        <row height={52} minWidth={200} paddingX={14} gap={space.tight} alignY="center">
          <Ground />
          <image id="categoryImg" width={36} height={36} />
          <richLabel id="nameLbl" {...text.name} size={26} wrap={false} />
        </row>
        <GrowthStars />
        <row id="skillsGrp" gap={0}>
          <Skill id="skill1" />
          <Skill id="skill2" />
        </row>
      </column>
    </group>
    <group left={0} right={0} height={SHEET} bottom={0}>
      <PageTabs id="tabBar" />
      <group id="pagesGrp" left={0} right={0} top={86} bottom={0}>
        <OverviewPage />
        <SheetPage id="levelGrp">
          <GrowthPanel id="growthGrp" step="升级" many="升{1}级" />
          <button id="milestonesBtn" skin="HelpButton" right={0} bottom={140} />
        </SheetPage>
        <SheetPage id="starGrp">
          <GrowthPanel id="growthGrp" step="升星" />
          <button id="starsBtn" skin="SmallQuietButton" label="星级一览" right={0} bottom={6} />
        </SheetPage>
      </group>
    </group>
  </Window>
);

/**
 * A bare scrolling list, as the number and the height of its entries are left open. The padding at
 * the end matches the gap between entries.
 */
export const TransformStarsSkin = () => (
  <Window title="星级一览" height={1000}>
    <scroller left={0} right={0} top={0} bottom={0}>
      <list id="starList" layout={{ kind: 'column', gap: space.near, paddingBottom: space.near }} />
    </scroller>
  </Window>
);

/**
 * titleLbl takes the width that reachedLbl leaves, which keeps the latter at the right edge.
 * descLbl is stretched to the column and the skin has no height of its own, so a longer
 * description can make the entry taller. The two attribute labels need 580 side by side, within
 * PICK_WIDTH less 48 of padding.
 */
export const TransformStarSkin = () => (
  <skin width={PICK_WIDTH}>
    <column width={PICK_WIDTH} paddingX={24} paddingY={14} gap={space.tight}>
      <Ground />
      <row left={0} right={0} alignY="center">
        <label id="titleLbl" {...text.name} size={26} percentWidth={100} />
        <label id="reachedLbl" {...text.note} />
      </row>
      <richLabel id="descLbl" {...text.body} left={0} right={0} />
      <row>
        <richLabel id="attrLbl1" {...text.note} lineSpacing={6} width={290} />
        <richLabel id="attrLbl2" {...text.note} lineSpacing={6} width={290} />
      </row>
    </column>
  </skin>
);

// ---- suits and sums

const TOTALS = 124;

/**
 * Three columns of 200 need 600 after the 30 on the left, so a fourth would not fit beside them.
 * The panel's height is fixed by TOTALS and the list starts below it: more lines in a column call
 * for a larger TOTALS, which moves the list as well.
 */
export const TransformSuitsSkin = () => (
  <Window title="化身组合" height={1140}>
    <Panel ground="note" left={0} right={0} top={0} height={TOTALS}>
      <row left={30} right={10} top={18}>
        <richLabel id="totalLbl1" {...text.body} lineSpacing={10} width={200} />
        <richLabel id="totalLbl2" {...text.body} lineSpacing={10} width={200} />
        <richLabel id="totalLbl3" {...text.body} lineSpacing={10} width={200} />
      </row>
    </Panel>
    <scroller left={0} right={0} top={TOTALS + space.near} bottom={0}>
      <list id="suitList" layout={{ kind: 'column', gap: space.near, paddingBottom: space.near }} />
    </scroller>
  </Window>
);

/**
 * typeImg comes after the list so that it lies over the icon's corner, and lets touches through to
 * it. Both members use the same inner ids and differ by the outer one.
 */
const Member = ({ id }: { id: string }) => (
  <group id={id} width={128} height={156}>
    <list id="iconList" centerX={0} />
    <image id="typeImg" width={34} height={34} left={2} top={2} touchable={false} />
  </group>
);

/**
 * Two members of 128 from 10 reach 266 before any gap, and attrList starts at 272, so there is
 * next to no room to widen them. They end at 48 + 156 = 204 of the 212 in height. wakeBtn and
 * activeLbl share the right edge at mid-height and are meant for opposite states; shown together
 * they would overlap.
 */
export const TransformSuitSkin = () => (
  <skin width={PICK_WIDTH} height={212}>
    <Panel left={0} right={0} top={0} bottom={0} />
    <label id="nameLbl" {...text.heading} size={26} left={20} top={10} />
    <row left={10} top={48}>
      <Member id="member1" />
      <Member id="member2" />
    </row>
    <list id="attrList" layout={{ kind: 'column', gap: -8 }} left={272} top={36} />
    <button id="wakeBtn" skin="SmallGoldButton" label="激活" right={14} centerY={0} />
    <label
      id="activeLbl"
      {...text.value}
      color={colour.enough}
      text={texts.ACTIVATED}
      right={30}
      centerY={0}
    />
  </skin>
);

/**
 * Each of the two lists is followed by a line for the case that it is empty. Both lines are
 * declared visible, so they have to be hidden when their list has entries. The parts flow one
 * below the other, which lets the lists differ in length.
 */
export const TransformAttrsSkin = () => (
  <FlowDialog title="化身属性" gap={space.near}>
    <label {...text.heading} text={texts.WORN_SHAPE_ATTRIBUTES} />
    <list id="wornList" layout={{ kind: 'grid', columns: 2, cellWidth: 270, gapY: -4 }} />
    <label id="noneLbl" {...text.note} text="当前没有幻化" />
    <Divider />
    <label {...text.heading} text={texts.OWNED_SHAPE_ATTRIBUTES} />
    <list id="ownedList" layout={{ kind: 'grid', columns: 2, cellWidth: 270, gapY: -4 }} />
    <label id="noShapeLbl" {...text.note} text="还没有激活化身" />
  </FlowDialog>
);
