/** Gods: their hall, the temple in which they are called, the window in which they grow, and what tells about them. */
import { texts as heroTexts } from '#data/texts/hero';
import { texts } from '#data/texts/shared';
import { ItemIcon } from '../common/cells.tsx';
import { DungeonPage } from '../common/dungeons.tsx';
import { GrowthPanel } from '../common/growth.tsx';
import { LineupPage, OnPedestal, SheetPage } from '../common/lineup.tsx';
import { Divider, Ground, GrowthStars, Panel, Seal } from '../common/panels.tsx';
import { PICK_WIDTH, PickWindow } from '../common/picks.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { FlowDialog, Window } from '../common/windows.tsx';
import type { Children, Elements } from '../elements/elements.ts';
import { Attributes, PlaceAttributes, ToldPaper, Wake } from './companions.tsx';
import { Costs } from './scene.tsx';

// ---- the hall

/** For `HeroGodsMainItem`. A gate that is still to come has no name, and stands far off in the mist. */
const Gate = ({ number, name, ...group }: { number: number; name?: string } & Elements['group']) => {
  // The missing name alone marks a gate as still to come; there is no separate flag. Giving a gate
  // a name makes it large, opaque and labelled in one go.
  const far = name === undefined;
  // Scales the drawn size of 230 by 260: a far gate comes to 165.6 by 187.2, a near one to 310.5
  // by 351.
  const size = far ? 0.72 : 1.35;
  const [width, height] = [230 * size, 260 * size];
  // The group is taller than its picture, by 64 for a far gate and 48 for a near one. For a near
  // gate the extra height lets the name plate hang below the picture's lower edge. `group` is
  // spread last, so the position comes from the caller, who could also override the size.
  return (
    <group id={`gate${number}`} width={width} height={height + (far ? 64 : 48)} {...group}>
      <image
        id="gateImg"
        source={`gods_gate_${number}_png`}
        width={width}
        height={height}
        alpha={far ? 0.6 : 1}
      />
      {!far && (
        <column minWidth={190} paddingX={24} paddingY={6} centerX={0} bottom={0} alignX="center">
          <Ground of="pill" />
          <label {...text.sceneName} text={name} />
        </column>
      )}
    </group>
  );
};

/**
 * The gates recede upwards: two near ones at the bottom, two far ones above, one far one at the
 * top. Gates 1 and 2 start at 520 and are 399 high, so they end at 919 of the 960 available. Side
 * by side they leave 39 between them, so a larger near scale soon makes them touch.
 */
export const GodsHallSkin = () => (
  <DungeonPage title={texts.GODS_HALL} hasBar={false} ground="bg_gods_hall_png">
    <group id="gatesGrp" width={700} height={960} centerX={0} centerY={-10}>
      <Gate number={4} centerX={0} top={0} />
      <Gate number={3} left={20} top={190} />
      <Gate number={5} right={20} top={190} />
      <Gate number={1} name="神殿" left={20} top={520} />
      <Gate number={2} name="神像" right={20} top={520} />
    </group>
  </DungeonPage>
);

// ---- the temple

export const GodsTempleSkin = () => (
  <Window title="神殿" height={1140}>
    <scroller left={0} right={0} top={0} bottom={96}>
      <list id="godList" layout={{ kind: 'grid', columns: 2, gapX: 14, gapY: 14, paddingBottom: 14 }} />
    </scroller>
    <button id="resetBtn" skin="JadeButton" label="重置神灵" centerX={0} bottom={0} />
    <row id="pickGrp" centerX={0} bottom={0} gap={space.edge}>
      <button id="cancelBtn" skin="QuietButton" label="取消" minWidth={190} />
      <button id="confirmBtn" skin="RedButton" label="重置" minWidth={190} />
    </row>
  </Window>
);

/**
 * `figureGrp` has no size: it is only a point near the bottom of the picture, and the figure is
 * drawn around it at 0.45, so figures of any size stand on the same spot. The hall behind is
 * shifted up by 560 and clipped to a strip of 186. At the foot, the costs with `actBtn` and the
 * `pickBox` share one place, so show either the row or the tick. `actBtn` gets its label from
 * code.
 */
export const GodCardSkin = () => (
  <skin width={314} height={336}>
    <Panel left={0} right={0} top={0} bottom={0} />
    <group left={10} right={10} top={10} height={186} clipped clipRadius={10}>
      <image source="bg_gods_hall_png" centerX={0} y={-560} width={375} height={850} />
      <group id="figureGrp" width={0} height={0} centerX={0} bottom={14} scaleX={0.45} scaleY={0.45} />
      <GrowthStars size={26} left={6} bottom={6} />
    </group>
    {/* Beside the feet, where neither hair nor weapons are. */}
    <row id="placedGrp" height={36} paddingX={12} right={14} top={156} alignY="center" touchable={false}>
      <Ground of="pill" />
      <label id="placedLbl" {...text.lightNote} size={20} maxWidth={126} />
    </row>
    <richLabel id="nameLbl" {...text.name} size={26} centerX={0} top={204} wrap={false} />
    <row centerX={0} bottom={12} gap={space.near} alignY="center">
      <Costs />
      <button id="actBtn" skin="SmallJadeButton" />
    </row>
    <toggle id="pickBox" skin="Tick" label="重置" centerX={0} bottom={10} />
  </skin>
);

// ---- growing

const Skills = (list: Elements['list']) => (
  <list id="skillList" layout={{ kind: 'row', gap: space.near }} {...list} />
);

/**
 * `Skills` spreads its arguments after its defaults, so the layout given here replaces the whole
 * object and must name its `kind` again. The skills and `noSkillLbl` share the same strip, and
 * only one of them should show. `ToldPaper` is not told of buttons, so the paper runs down to the
 * foot, behind `wakeGrp` when that is there.
 */
const InfoPage = () => (
  <SheetPage id="infoGrp">
    <ToldPaper />
    <Attributes top={10} />
    <richLabel id="rateLbl" {...text.note} left={28} top={94} wrap={false} />
    <Divider top={130} />
    <Skills centerX={0} top={176} layout={{ kind: 'row', gap: 50 }} />
    <label id="noSkillLbl" {...text.note} text="升星后领悟神技" centerX={0} top={200} />
    <Wake label="请神" />
  </SheetPage>
);

/**
 * `many` contains the placeholder {1}, which code must fill with a number of levels before the
 * button is shown. `toStarBtn` is not part of the growth panel and has to be shown or hidden
 * separately.
 */
const LevelPage = () => (
  <SheetPage id="levelGrp">
    <GrowthPanel id="growthGrp" step="升级" many="升{1}级" />
    <button id="toStarBtn" skin="JadeButton" label="前往升星" centerX={0} bottom={0} minWidth={190} />
  </SheetPage>
);

/**
 * `under` hands the boost and the skills to the growth panel, which places them. The height of 126
 * leaves 8 to spare around a `GodSkillSkin` of 118. `growthGrp` is also the id on the level page,
 * so look it up through `starGrp`.
 */
const StarPage = () => (
  <SheetPage id="starGrp">
    <GrowthPanel
      id="growthGrp"
      step="升星"
      under={
        <>
          <richLabel id="boostLbl" {...text.body} wrap={false} />
          <Skills height={126} />
        </>
      }
    />
    <button id="skillsBtn" skin="SmallQuietButton" label="神技一览" right={0} bottom={6} />
  </SheetPage>
);

/**
 * All three pages are created together, and unlike the equipment pages none is marked hidden here.
 * With no `states` either, code has to pick the page that shows. The stars above the pedestal
 * belong to the window and stay the same whichever page is open.
 */
export const GodsGrowthSkin = () => (
  <LineupPage
    title="神灵"
    ground="bg_gods_hall_png"
    middle={
      <>
        <OnPedestal />
        <GrowthStars centerX={0} bottom={26} />
      </>
    }
    side={<button id="infoBtn" skin="ActButton" icon="hero_sheet_png" label="满级" />}
  >
    <InfoPage />
    <LevelPage />
    <StarPage />
  </LineupPage>
);

/** A skill of a god; a tap explains it. */
export const GodSkillSkin = () => (
  <skin width={104} height={118}>
    <image source="hero_niche_png" width={88} height={88} centerX={0} />
    <image id="iconImg" width={74} height={74} centerX={0} top={7} />
    <label id="levelLbl" {...text.count} size={20} right={12} top={62} />
    <label id="nameLbl" {...text.note} size={22} centerX={0} bottom={0} />
  </skin>
);

// ---- what tells about them

const HEAD = 260;

/** The god in its light, beside what `children` tell. */
const Portrait = ({ children }: { children?: Children }) => (
  <group left={0} right={0} height={HEAD}>
    <group left={0} right={0} top={0} bottom={0} clipped clipRadius={14}>
      <image source="bg_gods_hall_png" centerX={0} y={-620} />
    </group>
    <group id="figureGrp" width={0} height={0} x={150} y={HEAD - 20} scaleX={0.7} scaleY={0.7} />
    <column left={300} right={16} centerY={0} gap={8}>
      {children}
    </column>
  </group>
);

/**
 * Both attribute lists of the god's details use this, so their columns line up: two cells of 284
 * make 568. The negative `gapY` draws the rows 6 closer than their own height.
 */
const PAIRS = { kind: 'grid', columns: 2, cellWidth: 284, gapY: -6 } as const;

/**
 * The second list is headed as the part of the total that comes from levels, so its values are
 * already within the first and must not be added to it. Only the skills scroll, once they pass
 * 360: three rows of 116 take 348 before their gaps. The name, attributes and actions stay in
 * place. The three buttons are in `actionsGrp`, so a view without actions can hide them at once.
 */
export const GodInfoSkin = () => (
  <FlowDialog title="神灵" width={690} gap={space.row}>
    <Portrait>
      <row height={50} paddingX={16} alignY="center">
        <Ground />
        <richLabel id="nameLbl" {...text.name} size={28} wrap={false} />
      </row>
      <GrowthStars />
      <column paddingX={16} paddingY={8} gap={4}>
        <Ground of="ink" />
        <richLabel id="rateLbl" {...text.lightBody} wrap={false} />
        <richLabel id="boostLbl" {...text.lightBody} wrap={false} />
      </column>
    </Portrait>
    <column left={0} right={0} paddingX={20} paddingY={10} gap={2}>
      <Ground />
      <label {...text.note} bold text={texts.TOTAL_ATTRIBUTES} />
      <list id="attrList" layout={PAIRS} />
      <label {...text.note} bold text="其中等级提供" />
      <list id="levelList" layout={PAIRS} />
    </column>
    <scroller left={0} right={0} maxHeight={360}>
      <list id="skillList" layout={{ kind: 'column', gap: space.tight }} />
    </scroller>
    <row id="actionsGrp" gap={space.near}>
      <button id="takeOffBtn" skin="SmallQuietButton" label="卸下" />
      <button id="replaceBtn" skin="SmallJadeButton" label="替换" />
      <button id="growBtn" skin="SmallGoldButton" label="培养" />
    </row>
  </FlowDialog>
);

/**
 * The description starts at 114 and is 400 wide, ending at 514; the button at its least width
 * begins at 630 - 8 - 100 = 522. A longer label on `linkBtn` would grow over the text. The height
 * is fixed, which is why the description stops at two lines.
 */
export const GodInfoSkillSkin = () => (
  <skin width={630} height={116}>
    <Ground of="note" />
    <group id="iconGrp" width={88} height={88} left={12} top={14}>
      <image source="hero_niche_png" width={88} height={88} />
      <image id="iconImg" width={74} height={74} centerX={0} centerY={0} />
    </group>
    <richLabel id="nameLbl" {...text.value} size={24} left={114} top={14} wrap={false} />
    <richLabel id="descLbl" {...text.note} left={114} top={50} width={400} maxLines={2} />
    <button id="linkBtn" skin="SmallQuietButton" label="预览" right={8} centerY={0} minWidth={100} />
  </skin>
);

/**
 * The tabs stand outside the scroller, which starts at 92, so they stay put while the list moves.
 */
export const GodSkillStepsSkin = () => (
  <Window title="神技一览" height={900}>
    <PageTabs id="tabBar" />
    <scroller left={0} right={0} top={92} bottom={0}>
      <list id="skillList" layout={{ kind: 'column', gap: space.near }} />
    </scroller>
  </Window>
);

/**
 * Only the width is fixed, so the height follows the description, which wraps freely, unlike in
 * `GodInfoSkillSkin`. `nameLbl` claims the whole remaining width of its row and so pushes
 * `starLbl` to the right edge.
 */
export const GodSkillStepSkin = () => (
  <skin width={PICK_WIDTH}>
    <column width={PICK_WIDTH} paddingX={24} paddingY={14} gap={space.tight}>
      <Ground />
      <row left={0} right={0} alignY="center">
        <label id="nameLbl" {...text.name} size={26} percentWidth={100} />
        <label id="starLbl" {...text.note} />
      </row>
      <richLabel id="descLbl" {...text.body} left={0} right={0} />
    </column>
  </skin>
);

/**
 * Used for both `beforeGrp` and `afterGrp`, so the same code can fill either side, provided it
 * looks up the parts within that group. The width of 250 equals that of `GodStarSkillSkin`.
 */
const StarSide = ({ id }: { id: string }) => (
  <column id={id} width={250} gap={space.near} alignX="center">
    <GrowthStars />
    <richLabel id="boostLbl" {...text.lightBody} wrap={false} />
    <list id="skillList" layout={{ kind: 'column', gap: space.tight }} />
  </column>
);

/**
 * The column and its children take no touches, so a tap on them goes through to what lies behind,
 * as the closing hint needs. In `stepsGrp` the ink band and the caption are out of the flow, so
 * the row lines up only the two sides and the arrow; the band comes first to be drawn beneath
 * them. The bottom padding of 40 keeps the sides clear of the caption. The rays are 760 wide in a
 * group of 500, so they spill over by 130 on either side.
 */
export const GodStarUpSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <column
      width={750}
      centerX={0}
      centerY={0}
      gap={space.row}
      alignX="center"
      touchable={false}
      childrenTouchable={false}
    >
      <label id="titleLbl" {...text.blow} size={64} text={heroTexts.HERO_STAGE_STAR_SUCCES} />
      <group width={500} height={420}>
        <image id="lightImg" source="img_reward_rays_png" centerX={0} centerY={0} width={760} height={760} />
        <group id="figureGrp" width={0} height={0} centerX={0} bottom={20} />
      </group>
      <row id="nameGrp" height={52} paddingX={24} alignY="center">
        <Ground />
        <richLabel id="nameLbl" {...text.name} wrap={false} />
      </row>
      <row
        id="stepsGrp"
        width={750}
        height={400}
        paddingBottom={40}
        gap={space.row}
        alignX="center"
        alignY="center"
      >
        <image source="band_ink_png" inFlow={false} left={0} right={0} top={0} bottom={0} />
        <StarSide id="beforeGrp" />
        <image id="arrowImg" source="more_below_png" rotation={-90} />
        <StarSide id="afterGrp" />
        <label {...text.caption} text={texts.TAP_BESIDE_TO_CLOSE} inFlow={false} centerX={0} bottom={18} />
      </row>
    </column>
  </skin>
);

/**
 * `newLbl` is visible from the start, so it must be hidden for a skill that has not risen. The
 * name may reach 78 + 170 = 248, just inside the 250 of the skin.
 */
export const GodStarSkillSkin = () => (
  <skin width={250} height={72}>
    <image source="hero_niche_png" width={68} height={68} top={2} />
    <image id="iconImg" width={56} height={56} left={6} top={8} />
    <label id="nameLbl" {...text.lightBody} size={22} left={78} top={6} maxWidth={170} />
    <label id="newLbl" {...text.lightNote} color={colour.enoughLight} text="已提升" left={78} top={38} />
  </skin>
);

// ---- images

export const GodImagesSkin = () => (
  <Window title="神像" height={1000}>
    <scroller left={0} right={0} top={0} bottom={0}>
      <list id="imageList" layout={{ kind: 'column', gap: space.near }} />
    </scroller>
  </Window>
);

/**
 * The icon is given no id here, so the two gods of an image are told apart by the id of this
 * column.
 */
const ImageGod = ({ id }: { id: string }) => (
  <column id={id} width={120} gap={2} alignX="center">
    <ItemIcon size={96} />
    <label id="nameLbl" {...text.note} bold />
  </column>
);

/**
 * There are exactly two places for gods. They take 10 to 250, and the attributes begin at 270, so
 * a third god would need a new layout. `doneSeal` and `openLbl` stand for opposite outcomes in the
 * same corner; show one of them.
 */
export const GodImageSkin = () => (
  <skin width={PICK_WIDTH} height={190}>
    <Panel left={0} right={0} top={0} bottom={0} />
    <label id="nameLbl" {...text.heading} size={26} left={20} top={12} />
    <row left={10} top={50}>
      <ImageGod id="god1" />
      <ImageGod id="god2" />
    </row>
    <list id="attrList" layout={{ kind: 'column', gap: -10 }} left={270} top={16} />
    <Seal text="已集齐" id="doneSeal" right={10} top={56} />
    <label id="openLbl" {...text.note} color={colour.faint} text="未集齐" right={34} top={84} />
  </skin>
);

// ---- by whom they stand

export const GodPlaceSkin = () => (
  <PickWindow
    title="选择神灵"
    empty="没有可以守护的神灵"
    tabs={<toggle id="freeBox" skin="Tick" label="只看未守护的神灵" left={10} top={0} />}
  />
);

/**
 * `placeBtn` and `takeOffBtn` lie on the same spot, so only one may show, depending on whether the
 * god already stands there. The attributes are two cells of 208 and a gap of 4, drawn at 0.84:
 * about 353 wide, from 144 to 497. Widening either button towards that edge would cover them.
 */
export const GodPlaceItemSkin = () => (
  <skin width={PICK_WIDTH} height={192}>
    <Panel left={0} right={0} top={0} bottom={0} />
    <group id="iconGrp" width={120} height={120} left={14} top={14}>
      <image id="frameImg" width={120} height={120} />
      <image id="iconImg" width={88} height={88} centerX={0} centerY={-1} touchable={false} />
    </group>
    <GrowthStars size={24} x={18} bottom={22} />
    <richLabel id="nameLbl" {...text.name} size={28} left={148} top={16} wrap={false} />
    <PlaceAttributes top={54} />
    <richLabel id="placeLbl" {...text.note} left={148} bottom={18} wrap={false} />
    <button id="placeBtn" skin="SmallGoldButton" label="守护" right={12} centerY={0} />
    <button id="takeOffBtn" skin="SmallQuietButton" label="卸下" right={12} centerY={0} />
  </skin>
);
