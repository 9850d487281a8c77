/** The cloud dungeon: the list of its layers, the cells of one, and the windows of what stands or happens there. */
import { texts as dungeonTexts } from '#data/texts/dungeon';
import { texts } from '#data/texts/shared';
import { DungeonPage } from '../common/dungeons.tsx';
import { TopShade } from '../common/main.tsx';
import { Badge, Ground, Panel } from '../common/panels.tsx';
import { PanelScene, Scenery } from '../common/scenery.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Dialog, FlowDialog } from '../common/windows.tsx';
import type { Elements } from '../elements/elements.ts';

/** Part `staminaLbl`, and `buyBtn` for more. */
const Stamina = (row: Elements['row']) => (
  <row height={48} paddingLeft={16} paddingRight={52} gap={8} alignY="center" {...row}>
    <Ground of="pill" />
    <image source="icon_vigour_png" width={34} height={34} />
    <label id="staminaLbl" {...text.lightValue} size={24} />
    <button id="buyBtn" skin="AddButton" inFlow={false} right={-10} centerY={0} />
  </row>
);

// ---- the layers

export const CarbonCloudLevelSkin = () => (
  <DungeonPage title={dungeonTexts.FUBEN_MWXJ} ground="bg_cloud_png">
    <Stamina centerX={0} top={-4} />
    <scroller left={0} right={0} top={56} bottom={10}>
      <list id="layerList" left={16} right={16} layout={{ kind: 'column', gap: 14 }} />
    </scroller>
  </DungeonPage>
);

/**
 * The ink rectangle lies under the layer's picture and gives the light texts a dark ground where
 * the picture does not cover it, such as before it has loaded. The rewards reach up to 16 + 96 =
 * 112 from the bottom and their caption stands at 116, so a higher list needs a higher caption.
 * Whether a layer can be entered, swept or is locked is not a state: enterBtn, sweepBtn and
 * lockGrp share one centred column, and code shows those that apply.
 */
export const CloudItemSkin = () => (
  <skin width={718} height={264}>
    <rect left={8} right={8} top={8} bottom={8} radius={14} color={colour.ink} />
    <image id="groundImg" source="cloud_layer_1_png" />
    <group
      id="figureGrp"
      width={1}
      height={1}
      x={102}
      y={210}
      scaleX={0.68}
      scaleY={0.68}
      touchable={false}
    />
    <image id="hereImg" source="cloud_here_png" touchable={false} />
    <row left={212} top={16} gap={space.near} alignY="center">
      <label id="nameLbl" {...text.sceneName} />
      <row id="hereGrp">
        <Badge id="hereLbl" text={texts.CAN_BE_EXPLORED} colour="jade" />
      </row>
    </row>
    <label id="levelLbl" {...text.lightNote} left={212} top={62} />
    <label id="captionLbl" {...text.lightNote} left={212} bottom={116} />
    <list id="rewardList" left={212} bottom={16} height={96} layout={{ kind: 'row', gap: 10 }} />
    <column right={14} width={150} top={0} bottom={0} alignX="center" alignY="center" gap={space.tight}>
      <button id="enterBtn" skin="SmallGoldButton" label="进入" width={148} />
      <button id="sweepBtn" skin="SmallJadeButton" label="扫荡" width={148} />
      <column id="lockGrp" alignX="center" gap={space.tight}>
        <image source="lock_png" />
        <label {...text.lightNote} text="先通关上一层" />
      </column>
      <button id="rewardBtn" skin="SmallQuietButton" label="奖励" width={148} />
    </column>
  </skin>
);

/**
 * The least height of 160 holds even for an empty list, so a dialog that stacks its parts does not
 * shrink before the items are in. Few items stand in the middle rather than at the left.
 */
const ItemGrid = ({ id }: { id: string }) => (
  <list id={id} layout={{ kind: 'row', gap: space.near, alignX: 'center' }} minHeight={160} />
);

/**
 * Each caption belongs to the list with the same letter, and neither has a text here, so code
 * fills them in pairs. As a list keeps its 160 when empty, a pair without rewards leaves a blank
 * band unless it is hidden.
 */
export const CloudRewardShowSkin = () => (
  <FlowDialog title="本层奖励">
    <label id="captionLblA" {...text.heading} />
    <ItemGrid id="rewardListA" />
    <label id="captionLblB" {...text.heading} />
    <ItemGrid id="rewardListB" />
  </FlowDialog>
);

// ---- the cells

export const FubenSkin = () => (
  <skin left={0} right={0} top={0} bottom={0}>
    <Scenery source="bg_cloud_png" />
    <TopShade height={280} touchable={false} />
    <group id="panelGrp" left={0} right={0} top={0} bottom={0} touchable={false} />
    <button id="closeBtn" skin="BackButton" left={14} top={20} />
  </skin>
);

/** In points of the cells, which are shown larger. */
const GRID = { width: 560, height: 712, scale: 1.34 };
/** Whoever stands on a cell leaves the names on the one above it free. */
const small = { scaleX: 0.82, scaleY: 0.82 };

/**
 * Cells and walker are placed in the grid's own points and enlarged together: 560 * 1.34 is about
 * 750 wide and 712 * 1.34 about 954 high. Code that puts something into gridGrp must not multiply
 * by the scale again. The walker is 0.82 * 1.34, about 1.1 of its size, on the screen, and comes
 * after the cells so that it walks in front of them. The title starts with alpha 0 and shows only
 * when code fades it in. effectGrp covers everything but refuses touches for its children too, so
 * an effect never blocks a cell. The ground and the way back are in FubenSkin.
 */
export const CloudPanelSkin = () => (
  <skin left={0} right={0} top={0} bottom={0}>
    <button id="ruleBtn" skin="HelpButton" right={14} top={20} />
    <label id="layerLbl" {...text.sceneName} size={36} centerX={0} top={34} />
    <Stamina centerX={0} top={100} />
    <group id="stripGrp" x={8} top={170} width={330} height={48} touchable={false}>
      <image source="band_ink_png" left={0} right={0} />
      <label {...text.lightNote} text="走到右上方，击败守关首领" centerX={0} centerY={0} />
    </group>
    <group
      id="gridGrp"
      width={GRID.width}
      height={GRID.height}
      centerX={-38}
      centerY={70}
      touchable={false}
      scaleX={GRID.scale}
      scaleY={GRID.scale}
    >
      <group id="cellGrp" width={GRID.width} height={GRID.height} touchable={false} />
      <group id="walkerGrp" width={1} height={1} {...small} touchable={false} />
    </group>
    <group id="idleGrp" left={0} right={0} centerY={0} height={60} touchable={false}>
      <image source="band_ink_png" left={100} right={100} centerY={0} />
      <label {...text.lightBody} text="云雾翻涌，前路渐明……" centerX={0} centerY={0} />
    </group>
    <label id="titleLbl" {...text.sceneName} size={44} centerX={0} y={200} alpha={0} touchable={false} />
    <group id="effectGrp" left={0} right={0} top={0} bottom={0} touchable={false} childrenTouchable={false} />
    <label id="sweepLbl" {...text.caption} centerX={0} bottom={24} />
  </skin>
);

/**
 * Lets touches through to the cell beneath. A mark is visible from the start, so a cell that lacks
 * one has to hide it.
 */
const Mark = ({ id, source, x, y }: { id: string; source: string; x: number; y: number }) => (
  <image id={id} source={source} x={x} y={y} touchable={false} />
);

/**
 * The order is the depth: marks on the cell, then the figure, then the fight sign, health and
 * name, which stay readable in front of it. The fight sign at y -34 rises out of the cell into the
 * one above, so the cell must not be clipped. The name runs from 66 to 86 and the health starts at
 * 87, which leaves one point between them. The fill sits 2 inside a track of 80, so full health is
 * 80 - 4 = 76 wide and half is 38. The grid enlarges the texts: 15 becomes about 20 on the screen.
 */
export const CloudGridItemSkin = () => (
  <skin width={128} height={118}>
    <image id="baseImg" source="cloud_closed_png" />
    <Mark id="emblemImg" source="cloud_guard_png" x={22} y={8} />
    <Mark id="beatenImg" source="cloud_beaten_png" x={43} y={30} />
    <Mark id="findImg" source="cloud_find_png" x={39} y={24} />
    <Mark id="storyImg" source="cloud_story_png" x={37} y={22} />
    <Mark id="prizeImg" source="cloud_prize_png" x={62} y={8} />
    <group
      id="figureGrp"
      width={1}
      height={1}
      x={84}
      y={76}
      {...small}
      touchable={false}
      childrenTouchable={false}
    />
    <Mark id="fightImg" source="cloud_fight_png" x={44} y={-34} />
    <group id="healthGrp" x={24} y={87} width={80} height={14} touchable={false} childrenTouchable={false}>
      <image source="bar_thin_track_png" left={0} right={0} />
      <image id="fillImg" source="bar_thin_red_png" x={2} y={2} />
      <label
        id="healthLbl"
        size={14}
        bold
        color={0xffffff}
        stroke={1.4}
        strokeColor={colour.night}
        centerX={0}
        centerY={0}
      />
    </group>
    <row
      id="nameGrp"
      centerX={0}
      y={66}
      height={20}
      paddingX={6}
      alignY="center"
      touchable={false}
      childrenTouchable={false}
    >
      <rect
        inFlow={false}
        left={0}
        right={0}
        top={0}
        bottom={0}
        color={0xfff4dc}
        fillAlpha={0.92}
        radius={6}
      />
      <richLabel id="nameLbl" size={15} bold />
    </row>
  </skin>
);

/**
 * Scene, pedestal and figure are drawn in that order, and the figure's point is 50 above the
 * panel's bottom, 36 above the pedestal's lower edge, so that it stands on it. The fill lies 4
 * inside a track of 360: full health is 352 wide, a quarter 88. Everything above the button has a
 * fixed top, from the name at 314 to the rewards, which end at 444 + 96 = 540, so a taller part
 * needs all those below it moved. The rewards are centred and spread evenly to both sides as their
 * number grows.
 */
export const CloudBossSkin = () => (
  <Dialog title="迎战妖兽" height={760}>
    <Panel ground="ink" left={0} right={0} top={10} height={290}>
      <PanelScene source="bg_cloud_png" width={560} height={1269} below={549} />
      <image source="hero_pedestal_png" centerX={0} bottom={14} />
      <group id="figureGrp" width={1} height={1} centerX={0} bottom={50} touchable={false} />
    </Panel>
    <richLabel id="nameLbl" {...text.name} centerX={0} top={314} />
    <group id="healthGrp" centerX={0} top={362} width={360} height={32}>
      <image source="bar_track_png" left={0} right={0} />
      <image id="fillImg" source="bar_red_png" x={4} y={4} />
      <label id="healthLbl" {...text.count} size={22} centerX={0} centerY={0} />
    </group>
    <label {...text.note} text={dungeonTexts.CARBON_CLOUND_DROP} centerX={0} top={410} />
    <list id="rewardList" height={96} centerX={0} top={444} layout={{ kind: 'row', gap: space.near }} />
    <button id="fightBtn" skin="GoldButton" label="挑战" centerX={0} bottom={0} />
  </Dialog>
);
