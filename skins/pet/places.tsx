/** Windows about the pet and the places of its garden, each with the place before its painting. */
import { texts } from '#data/texts/shared';
import { GrowthPanel } from '../common/growth.tsx';
import { Ground } from '../common/panels.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';
import type { Children, Elements } from '../elements/elements.ts';
import { Actions, Content, Row, Things, Title } from '../game-common/rows.tsx';

/**
 * Height of the scene. The content below starts at SCENE + space.near, so both move together when
 * this changes.
 */
const SCENE = 300;

/**
 * Common frame of the garden's windows: a scene on top, the content under it. The painting is
 * shifted up by 730 and clipped, so only a strip of it shows. The picture and `scene` come after
 * the clipped group, so they are drawn over it and its rounded edge does not cut them. glowImg
 * exists only when a picture is given; PetInfoSkin gives none, so code shared by these windows
 * must not count on it.
 */
const Place = ({
  title,
  picture,
  height = 1100,
  scene,
  children,
}: {
  title: string;
  /** Stands in the middle of the scene, and breathes. */
  picture?: string;
  /**
   * The pet and the altar pass 930; the others take the default of 1100 for their long lists.
   */
  height?: number;
  /** What else stands there. */
  scene?: Children;
  /**
   * Laid out against a group that ends at the window's foot, so bottom={0} in it means that foot.
   */
  children?: Children;
}) => (
  <Window title={title} height={height}>
    <group id="sceneGrp" left={0} right={0} top={0} height={SCENE}>
      <group left={0} right={0} top={0} bottom={0} clipped clipRadius={14}>
        <image source="bg_pet_garden_png" centerX={0} y={-730} />
      </group>
      {picture !== undefined && (
        <>
          <image id="glowImg" source="treasure_light_png" width={280} height={280} centerX={0} centerY={0} />
          <image source={picture} centerX={0} bottom={14} />
        </>
      )}
      {scene}
    </group>
    <group left={0} right={0} top={SCENE + space.near} bottom={0}>
      {children}
    </group>
  </Window>
);

/** A value with its name, on the scene. */
const Pill = ({ id, children, ...row }: { id: string; children?: Children } & Elements['row']) => (
  <row height={46} paddingX={20} gap={space.tight} alignY="center" {...row}>
    <Ground of="pill" />
    <richLabel id={id} {...text.lightBody} wrap={false} />
    {children}
  </row>
);

/**
 * The children share one area and lie on top of each other, so the tab chosen in tabBar has to
 * decide which one is visible. The area starts at 96 to clear the tabs.
 */
const Pages = ({ children }: { children: Children }) => (
  <>
    <PageTabs id="tabBar" />
    <group id="pagesGrp" left={0} right={0} top={96} bottom={0}>
      {children}
    </group>
  </>
);

// ---- the pet

const Light = ({ size, ...image }: { size: number } & Elements['image']) => (
  <image source="pet_light_png" scaleX={size} scaleY={size} {...image} />
);

/**
 * Order is depth here: the lights lie behind everything, the figure before levelImg and starImg,
 * and effectGrp over all of it. effectGrp takes no touches, so it cannot block bonusBtn. figureGrp
 * has no size, so the figure is placed by a single point, 26 above the scene's bottom. Only
 * levelGrp has a text for many steps at once, with {1} as the place for their number.
 */
export const PetInfoSkin = () => (
  <Place
    title="灵宠"
    height={930}
    scene={
      <>
        <group id="lightsGrp" left={0} right={0} top={0} bottom={0} touchable={false}>
          <Light size={0.5} x={64} y={150} />
          <Light size={0.8} x={120} y={70} />
          <Light size={0.9} x={500} y={60} />
          <Light size={0.6} x={560} y={170} />
        </group>
        <image id="levelImg" source="pet_level_png" width={240} height={240} centerX={0} top={10} />
        <image id="starImg" source="pet_star_png" width={240} height={240} centerX={140} top={10} />
        <group id="figureGrp" width={0} height={0} centerX={0} bottom={26} scaleX={0.54} scaleY={0.54} />
        <button id="bonusBtn" skin="SmallQuietButton" label="加成一览" right={10} bottom={8} />
        <group id="effectGrp" width={10} height={10} centerX={0} centerY={20} touchable={false} />
      </>
    }
  >
    <Pages>
      <GrowthPanel id="levelGrp" step="升级" many="升{1}级" />
      <GrowthPanel id="starGrp" step="升星" />
    </Pages>
  </Place>
);

// ---- the altar

/** One of the pieces that the pet wears. */
const Piece = ({ id, icon, ...group }: { id: string; icon: string } & Elements['group']) => (
  <group id={id} width={176} height={132} {...group}>
    <image id="chosenImg" source="pet_piece_png" left={0} right={0} top={0} bottom={0} />
    <image source={icon} width={62} height={62} left={10} centerY={-14} />
    <label id="levelLbl" {...text.body} size={22} left={82} top={22} />
    <label id="starLbl" {...text.value} size={22} color={0xa34a0e} left={82} top={52} />
    <richLabel id="nameLbl" {...text.value} size={22} wrap={false} centerX={0} bottom={12} />
  </group>
);

/**
 * Two pieces stand on each side of the altar: the upper ones run from 14 to 146 and the lower ones
 * from 156 to 288, which leaves 10 between them in a scene of 300. The ids inside a piece repeat
 * four times, so a label has to be looked up within its own piece1 to piece4.
 */
export const PetAltarSkin = () => (
  <Place
    title="灵坛"
    picture="pet_altar_png"
    height={930}
    scene={
      <>
        <Piece id="piece1" icon="icon_bell_png" left={10} top={14} />
        <Piece id="piece2" icon="icon_bracers_png" right={10} top={14} />
        <Piece id="piece3" icon="icon_saddle_png" left={10} bottom={12} />
        <Piece id="piece4" icon="icon_pendant_png" right={10} bottom={12} />
      </>
    }
  >
    <Pages>
      <GrowthPanel id="levelGrp" step="强化" many={texts.ENHANCE_MANY} />
      <GrowthPanel id="starGrp" step="升星" />
    </Pages>
  </Place>
);

// ---- the fountains

/** One of the pearls that feed them. */
export const PetPearlSkin = () => (
  <skin width={116} height={116}>
    <image source="cell_empty_png" width={92} height={92} centerX={0} />
    <image id="iconImg" width={66} height={66} centerX={0} top={13} />
    <label id="countLbl" {...text.caption} centerX={0} bottom={0} />
  </skin>
);

/**
 * Unlike the pet and the altar it does not use Pages: a single dayList lies under the tabs, so a
 * change of tab has to give it other items. The list ends 100 above the foot, 16 clear of the row
 * of 84. Two pearls of 116 and a gap of 4 from 28 end at 264; a third would leave the scene.
 * detailBtn is a row, not a button, so that a picture and a text can be tapped as one.
 */
export const PetFountainSkin = () => (
  <Place
    title="灵泉"
    picture="pet_fountain_png"
    scene={
      <>
        <Pill id="countLbl" left={12} top={12} />
        <list id="pearlList" layout={{ kind: 'column', gap: 4 }} right={10} top={28} />
      </>
    }
  >
    <PageTabs id="tabBar" />
    <scroller left={0} right={0} top={92} bottom={100}>
      <list id="dayList" layout={{ kind: 'column', gap: space.near }} left={0} right={0} />
    </scroller>
    <row left={0} right={0} bottom={0} height={84} gap={space.row} alignX="center" alignY="center">
      <list id="costList" />
      <row id="detailBtn" height={72} gap={space.tight} alignY="center">
        <image id="itemImg" width={44} height={44} />
        <richLabel id="linkLbl" {...text.body} color={colour.enough} wrap={false} />
      </row>
      <button id="useBtn" skin="GoldButton" label="投入灵珠" minWidth={190} />
    </row>
  </Place>
);

// ---- the guardian and the tree

/** Something to do there, and what it brings. */
export const PetErrandSkin = () => (
  <Row height={166}>
    <Content>
      <Title id="titleLbl" />
      <Things id="rewardList" />
    </Content>
    <Actions>
      <richLabel id="needLbl" {...text.note} wrap={false} />
      <list id="costList" />
      <button id="goBtn" skin="SmallGoldButton" width={148} />
    </Actions>
  </Row>
);

/**
 * `bottom` is the room left under the list for buttons; without it the list reaches the foot of
 * the window.
 */
const Errands = ({ id, bottom = 0 }: { id: string; bottom?: number }) => (
  <scroller left={0} right={0} top={0} bottom={bottom}>
    <list id={id} layout={{ kind: 'column', gap: space.near }} left={0} right={0} />
  </scroller>
);

/**
 * The list stops 100 above the foot so that its last errand does not end up under refreshBtn.
 * waitLbl is centred 200 to the right of that button's middle; at 190 wide the button ends at 95,
 * so the text can be about 210 wide before it touches it. buyBtn goes into the pill as a child and
 * follows its text.
 */
export const PetGuardianSkin = () => (
  <Place
    title="守护"
    picture="pet_guardian_png"
    scene={
      <Pill id="powerLbl" left={12} top={12}>
        <button id="buyBtn" skin="AddButton" />
      </Pill>
    }
  >
    <Errands id="exchangeList" bottom={100} />
    <richLabel id="waitLbl" {...text.note} wrap={false} centerX={200} bottom={30} />
    <button id="refreshBtn" skin="JadeButton" label="更换委托" centerX={0} bottom={0} minWidth={190} />
  </Place>
);

/**
 * There is no button at the foot, so careList uses the full height. The pill has no children and
 * shows only its text.
 */
export const PetTreeSkin = () => (
  <Place title="灵树" picture="pet_tree_png" scene={<Pill id="timesLbl" left={12} top={12} />}>
    <Errands id="careList" />
  </Place>
);
