/** Windows and rows about fish: what was caught, what lives in the bowls, and all that there are. */
import { texts } from '#data/texts/shared';
import { Empty, Ground, Heading, Panel, RowGround, Seal } from '../common/panels.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Dialog, FlowDialog, Window } from '../common/windows.tsx';
import type { Children, Elements } from '../elements/elements.ts';
import { field } from '../elements/jsx-runtime.ts';
import { Costs } from '../game-common/buyDialogs.tsx';
import { Actions, Content, Row } from '../game-common/rows.tsx';

/** A fish in the frame of its quality: parts `frameImg` and `fishImg`. */
const Portrait = (group: Elements['group']) => (
  <group width={120} height={120} {...group}>
    <image id="frameImg" source="cell_empty_png" width={120} height={120} />
    <image id="fishImg" width={102} height={68} centerX={0} centerY={0} touchable={false} />
  </group>
);

/** Name, weight and what it gives: parts `nameLbl`, `bigImg`, `weightLbl` and `attrLbl`. */
const Facts = ({ children, ...column }: Elements['column']) => (
  <Content {...column}>
    <label id="nameLbl" {...text.name} size={28} maxLines={1} />
    <row gap={space.tight} alignY="center">
      <image id="bigImg" source="star_png" width={28} height={28} />
      <label id="weightLbl" {...text.body} />
    </row>
    <richLabel id="attrLbl" {...text.note} />
    {children}
  </Content>
);

// ---- a catch

export const GardenFishGetSkin = () => (
  <FlowDialog title="收竿" titleId="titleLbl" closes={false} gap={space.row}>
    <group width={540} height={230}>
      <image
        id="glowImg"
        source="treasure_light_png"
        width={220}
        height={220}
        pivotX={110}
        pivotY={110}
        x={270}
        y={112}
      />
      <image id="fishImg" width={300} height={200} centerX={0} centerY={0} />
      <group id="recordGrp" right={10} top={6} width={132} height={84}>
        <Seal text="新纪录" />
      </group>
    </group>
    <label id="nameLbl" {...text.name} size={34} />
    <row gap={space.tight} alignY="center">
      <image id="bigImg" source="star_png" width={32} height={32} />
      <label id="weightLbl" {...text.value} />
    </row>
    <column width={540} paddingX={20} paddingY={14} gap={space.tight} alignX="center">
      <Ground of="note" />
      <richLabel id="attrLbl" {...text.body} alignX="center" />
      <richLabel id="otherLbl" {...text.note} alignX="center" maxWidth={500} />
    </column>
    <row gap={space.tight} alignY="center">
      <label {...text.body} text="可售" />
      <image id="priceImg" width={40} height={40} />
      <label id="priceLbl" {...text.value} />
    </row>
    <row gap={40}>
      <button id="sellBtn" skin="JadeButton" label="出售" minWidth={190} />
      <button id="keepBtn" skin="GoldButton" label="放入鱼缸" minWidth={190} />
    </row>
  </FlowDialog>
);

/**
 * The portrait and the facts keep their own part names inside `portraitGrp` and `factsGrp`, so a
 * class that fills these two groups can serve the other skins that hold them as well. The facts
 * take the width that the portrait of 120 and the gap leave of the 540.
 */
export const GardenFishSellSkin = () => (
  <FlowDialog title="出售灵鱼">
    <row width={540} gap={space.row} alignY="center">
      <Portrait id="portraitGrp" />
      <Facts id="factsGrp" />
    </row>
    <list id="priceList" />
    <button id="sellBtn" skin="GoldButton" label="出售" minWidth={220} />
  </FlowDialog>
);

/**
 * The new fish stands in a panel above the scroller, so it stays in view while the player looks
 * through the bowls. The panel ends at 158 and the scroller begins at 172; change both together,
 * or the list slides under the panel. The portrait of 120 has 19 free above and below it.
 */
export const GardenFishOpSkin = () => (
  <Window title="鱼缸已满" height={960} grows={false}>
    <Panel ground="sunken" left={0} right={0} top={0} height={158}>
      <row left={18} right={18} top={0} bottom={0} gap={space.row} alignY="center">
        <Portrait id="portraitGrp" />
        <Facts id="factsGrp" />
        <button id="keepBtn" skin="SmallGoldButton" label="放入" />
      </row>
    </Panel>
    <scroller left={0} right={0} top={172} bottom={0}>
      <list id="bowlList" percentWidth={100} layout={{ kind: 'column', gap: space.row }} />
    </scroller>
  </Window>
);

// ---- the bowls

export const GardenBowlFishSkin = () => (
  <Row height={148}>
    <Portrait id="portraitGrp" />
    <Facts id="factsGrp" />
    <button id="sellBtn" skin="SmallQuietButton" label="出售" />
  </Row>
);

/**
 * No height is set, so a bowl grows with its fish and leaves scrolling to the window around it.
 * The list and the text for an empty bowl both stand in the column, and nothing here hides either:
 * that is up to the class that fills the skin.
 */
export const GardenBowlSkin = () => (
  <skin percentWidth={100} minWidth={600} layout={{ kind: 'column', gap: space.near, alignX: 'center' }}>
    <Heading id="titleLbl" />
    <list id="fishList" percentWidth={100} layout={{ kind: 'column', gap: space.tight }} />
    <label id="emptyLbl" {...text.note} text="缸中无鱼，可在仙园中垂钓" />
  </skin>
);

/**
 * One side of a comparison of two levels. Both sides hold parts of the same names, so the `id` of
 * the column is what tells them apart: `nowGrp.levelLbl` and `nextGrp.levelLbl`. The fixed width
 * keeps the two equal, whatever their texts.
 */
const LevelColumn = ({ id }: { id: string }) => (
  <column id={id} width={300} gap={space.row} paddingX={20} paddingY={24} alignX="center">
    <Ground />
    <label id="levelLbl" {...text.heading} />
    <richLabel id="roomLbl" {...text.body} lineSpacing={14} alignX="center" />
  </column>
);

/**
 * Two pages share the room under the tabs: `fishGrp` and `levelGrp` overlap, so one has to be
 * hidden while the other shows, and the skin itself sets neither. In the first, the scroller stops
 * 90 above the foot to keep the button clear of the list. `levelLbl` occurs three times in the
 * second, once directly and once in each column, so look it up through its group.
 */
export const GardenFishBowlSkin = () => (
  <Window title="鱼缸" height={1000}>
    <PageTabs id="tabBar" />
    <group id="fishGrp" left={0} right={0} top={96} bottom={0}>
      <scroller left={0} right={0} top={0} bottom={90}>
        <list id="bowlList" percentWidth={100} layout={{ kind: 'column', gap: space.section }} />
      </scroller>
      <button id="attrBtn" skin="QuietButton" label="属性总览" centerX={0} bottom={0} minWidth={220} />
    </group>
    <column id="levelGrp" left={0} right={0} top={120} gap={space.section} alignX="center">
      <label id="levelLbl" {...text.name} size={36} />
      <row gap={space.row}>
        <LevelColumn id="nowGrp" />
        <LevelColumn id="nextGrp" />
      </row>
      <Costs />
      <button id="raiseBtn" skin="GoldButton" label="升级" minWidth={220} />
    </column>
  </Window>
);

/**
 * The text and the note for empty bowls share one centred column, so a hidden one should give up
 * its place for the other to stand in the middle. The least height of 170 keeps the sheet from
 * shrinking to a single line. Of the 540, padding leaves 492, and the attributes are held to 360
 * so that their lines centre on the same axis.
 */
export const GardenFishAttrSkin = () => (
  <FlowDialog title="灵鱼属性">
    <column
      minHeight={170}
      width={540}
      paddingX={24}
      paddingY={24}
      gap={space.near}
      alignX="center"
      alignY="center"
    >
      <Ground of="note" />
      <richLabel id="attrLbl" {...text.body} size={26} lineSpacing={12} width={360} alignX="center" />
      <label id="emptyLbl" {...text.note} text="鱼缸中还没有鱼" />
    </column>
    <label {...text.note} text="为所有上阵英雄提升" />
  </FlowDialog>
);

// ---- all fish

export const GardenFishImageSkin = () => (
  <Window title="鱼鉴" height={1000}>
    <richLabel id="countLbl" {...text.body} centerX={0} top={0} />
    <scroller left={0} right={0} top={44} bottom={0}>
      <list id="fishList" percentWidth={100} virtual layout={{ kind: 'column', gap: space.near }} />
    </scroller>
  </Window>
);

/**
 * The facts are laid out anew, because the middle lines differ from those of `Facts`, but the
 * group keeps the name `factsGrp`. `Actions` is 160 wide even when `rewardGrp` is hidden, so the
 * text beside it does not change its width once a reward is taken. The pivot of 32 is the middle
 * of the 64 wide image, so scaling or turning it leaves its centre in place.
 */
export const GardenCatalogueSkin = () => (
  <Row height={156}>
    <Portrait id="portraitGrp" />
    <Content id="factsGrp">
      <row gap={space.near} alignY="center">
        <label id="nameLbl" {...text.name} size={28} />
        <label id="bowlLbl" {...text.note} />
      </row>
      <richLabel id="mostLbl" {...text.note} />
      <row gap={space.tight} alignY="center">
        <image id="bigImg" source="star_png" width={28} height={28} />
        <label id="ownLbl" {...text.body} />
      </row>
    </Content>
    <Actions>
      <column id="rewardGrp" gap={0} alignX="center">
        <image id="rewardImg" width={64} height={64} pivotX={32} pivotY={32} />
        <label id="rewardLbl" {...text.value} size={24} />
        <label {...text.note} color={colour.heading} text={texts.TAP_TO_CLAIM} />
      </column>
    </Actions>
  </Row>
);

// ---- rods

export const GardenFishRodSkin = () => (
  <Window title="鱼竿" height={790}>
    <scroller left={0} right={0} top={0} bottom={0}>
      <list id="rodList" percentWidth={100} layout={{ kind: 'column', gap: space.near }} />
    </scroller>
  </Window>
);

/**
 * Built without `Row`, since this one needs states: the label that marks the rod in use shows in
 * `selected` alone. The margins of 18 and the least width of 600 repeat those of `Row`, so that
 * both look alike in a list; the height is fixed and does not grow with the text. The lock follows
 * no state, so the class has to show or hide it.
 */
export const GardenRodSkin = () => (
  <skin states={['up', 'selected']} percentWidth={100} minWidth={600} height={150}>
    <RowGround />
    <row left={18} right={18} top={0} bottom={0} gap={space.row} alignY="center">
      <image id="rodImg" width={220} height={110} />
      <Content>
        <label id="nameLbl" {...text.name} />
        <label id="liftLbl" {...text.body} />
        <label id="luckLbl" {...text.body} />
      </Content>
      <image id="lockImg" source="lock_png" />
      <label {...text.value} color={colour.enough} text={texts.IN_USE} only="selected" />
    </row>
  </skin>
);

// ---- fishing by itself

const Choice = ({ children }: { children: Children }) => (
  <row height={72} left={0} gap={space.near} alignY="center">
    {children}
  </row>
);

/**
 * The list of qualities comes last so that it is drawn over the choices it covers. It is placed by
 * numbers, not by the column: the first choice begins at 44 and is 72 high, so it ends at 116, and
 * the list opens at 118. Move the first choice or change its height, and `top` must follow. Its
 * width of 190 is that of `GardenQualityButton`.
 */
export const GardenFishAutoSetSkin = () => (
  <Dialog title={texts.AUTO_FISHING} height={560}>
    <label {...text.note} text="钓到以下灵鱼时停下，其余自动出售" centerX={0} top={0} />
    <column left={30} right={30} top={44} gap={space.section}>
      <Choice>
        <toggle id="qualityBox" skin="Tick" label="品质不低于" />
        <button id="qualityBtn" skin="GardenQualityButton" />
      </Choice>
      <Choice>
        <toggle id="heavierBox" skin="Tick" label="重量超过自己的纪录" />
      </Choice>
      <Choice>
        <toggle id="newBox" skin="Tick" label="从未钓到过的灵鱼" />
      </Choice>
    </column>
    <button id="startBtn" skin="GoldButton" label="开始垂钓" centerX={0} bottom={0} minWidth={220} />
    <column id="qualityGrp" left={236} top={118} width={190} paddingX={6} paddingY={8}>
      <Ground />
      <list id="qualityList" percentWidth={100} layout={{ kind: 'column', gap: 0 }} />
    </column>
  </Dialog>
);

/**
 * Used by name for `qualityBtn`, and as wide as the list that opens below it. The text begins at
 * 24 and the arrow takes 30 with a margin of 16, so a name has 120 before it runs into the arrow.
 * No colour is set on the label here.
 */
export const GardenQualityButton = () => (
  <skin width={190} height={64}>
    <Ground />
    <label id="textLbl" size={26} bold left={24} centerY={0} />
    <image source="more_below_png" width={30} height={22} right={16} centerY={2} />
  </skin>
);

/**
 * The text comes from the `name` field of the row's data. The group around the list pads 6 on both
 * sides, which leaves 178 of its 190 for a row. With no gap between them, five rows would make the
 * group 5 × 72 + 16 = 376 high.
 */
export const GardenQualityRow = () => (
  <skin percentWidth={100} height={72}>
    <label id="textLbl" size={26} bold text={field('name')} centerX={0} centerY={0} />
  </skin>
);

// ---- the maps

export const GardenMapListSkin = () => (
  <Window title="垂钓之处" height={620}>
    <scroller left={0} right={0} top={0} bottom={0}>
      <list id="mapList" percentWidth={100} layout={{ kind: 'column', gap: space.near }} />
    </scroller>
  </Window>
);

/**
 * The picture is pulled up by 640 behind a clip of 240, so the strip from 640 to 880 of it shows;
 * a picture that is shorter than that leaves part of the row bare. Just the picture lies in the
 * clipped group, so the labels are not cut by its round corners. They keep to the corners and the
 * lock to the middle, which lets `hereGrp` and `lockGrp` come and go without moving anything else.
 */
export const GardenMapRowSkin = () => (
  <skin percentWidth={100} minWidth={600} height={240}>
    <group left={0} right={0} top={0} bottom={0} clipped clipRadius={16}>
      <image id="mapImg" centerX={0} y={-640} />
    </group>
    <row height={52} minWidth={190} paddingX={24} left={18} top={16} alignX="center" alignY="center">
      <Ground of="ink" />
      <label id="nameLbl" {...text.sceneName} />
    </row>
    <row height={46} paddingX={20} left={18} bottom={18} alignY="center">
      <Ground of="pill" />
      <label id="countLbl" {...text.caption} />
    </row>
    <row id="hereGrp" height={46} paddingX={20} right={18} top={18} alignY="center">
      <Ground of="pill" />
      <label {...text.caption} color={colour.gold} text="正在此处" />
    </row>
    <column id="lockGrp" centerX={0} centerY={0} gap={space.tight} alignX="center">
      <image source="lock_png" width={52} height={60} />
      <label {...text.caption} text="尚不能垂钓" />
    </column>
    <button id="fishBtn" skin="SmallQuietButton" label="有何灵鱼" right={14} bottom={10} />
  </skin>
);

/**
 * Four cells of 126, the width of `GardenMapFishSkin`, and three gaps of 14 make 546, which is
 * centred in the dialog. The count stands above the scroller and stays while the fish move; the
 * text for empty waters is likewise outside it.
 */
export const GardenMapFishListSkin = () => (
  <Dialog title="此处灵鱼" height={760}>
    <richLabel id="countLbl" {...text.body} centerX={0} top={0} />
    <scroller left={0} right={0} top={48} bottom={0}>
      <list id="fishList" centerX={0} layout={{ kind: 'grid', columns: 4, gapX: 14, gapY: 14 }} />
    </scroller>
    <Empty text="水中无鱼" />
  </Dialog>
);

/**
 * The portrait fills the upper 120 of the 186 and has 3 free at either side. The two lines below
 * are set from the lower edge: the name ends at 156 and the rate at 182. A change of the height
 * therefore moves the lines but not the portrait.
 */
export const GardenMapFishSkin = () => (
  <skin width={126} height={186}>
    <Portrait id="portraitGrp" centerX={0} />
    <label id="nameLbl" {...text.note} bold centerX={0} bottom={30} maxLines={1} />
    <label id="rateLbl" {...text.note} size={20} centerX={0} bottom={4} />
  </skin>
);
