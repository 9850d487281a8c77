/** Windows about the garden's maps: chests, tasks, power, wine, and what is sold there. */
import { texts } from '#data/texts/shared';
import { BuyNum } from '../common/controls.tsx';
import { Empty, Ground, Panel, Seal } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Dialog, FlowDialog, Window } from '../common/windows.tsx';
import type { Elements } from '../elements/elements.ts';
import { Costs, Question } from '../game-common/buyDialogs.tsx';
import { Content, Row } from '../game-common/rows.tsx';

// ---- chests

const Way = ({
  id,
  title,
  button,
  skin,
  ...column
}: { id: string; title: string; button: string; skin: string } & Elements['column']) => (
  <column id={id} gap={space.row} paddingX={14} paddingY={18} alignX="center" {...column}>
    <Ground />
    <label {...text.heading} size={26} text={title} />
    <scroller direction="horizontal" width={244} height={120}>
      <list id="rewardList" layout={{ kind: 'row', gap: 4 }} />
    </scroller>
    <Costs />
    <button id="openBtn" skin={skin} label={button} />
  </column>
);

/**
 * Holds two arrangements in the same place: one chest with a single way to open it, and one with
 * two ways side by side. Both start at the top of the dialog and would overlap, so only one of
 * `singleGrp` and `doubleGrp` should be visible at a time. Each way repeats the ids `rewardList`
 * and `openBtn`, so these have to be reached through `wayGrp`, `firstGrp` or `secondGrp`. The
 * widths given here pass through to the way's column, after its defaults.
 */
export const GardenBoxSkin = () => (
  <Dialog title="园中宝箱" height={480}>
    <group id="singleGrp" left={0} right={0} top={0} bottom={0}>
      <Way id="wayGrp" title="箱中之物" button="开启" skin="GoldButton" centerX={0} width={400} />
    </group>
    <row id="doubleGrp" left={0} right={0} top={0} gap={space.near}>
      <Way id="firstGrp" title="以酒相邀" button="开启" skin="JadeButton" percentWidth={100} />
      <Way id="secondGrp" title="花钥秘启" button="秘启" skin="GoldButton" percentWidth={100} />
    </row>
  </Dialog>
);

// ---- tasks and power

export const GardenTaskSkin = () => (
  <Window title="园中任务" height={980} grows={false}>
    <Panel id="levelGrp" ground="sunken" left={0} right={0} top={0} height={160}>
      <image
        id="glowImg"
        source="treasure_light_png"
        width={180}
        height={180}
        pivotX={90}
        pivotY={90}
        x={92}
        y={80}
        touchable={false}
      />
      <image id="boxImg" source="img_box_png" x={92} y={80} pivotX={50} pivotY={46} />
      <label {...text.name} text="通园之礼" left={190} top={30} />
      <label id="countLbl" {...text.body} left={190} top={74} />
      <label {...text.note} text="领取全部任务奖励后可开启" left={190} top={110} />
      <Seal id="takenGrp" text={texts.CLAIMED} right={16} top={40} />
    </Panel>
    <scroller left={0} right={0} top={172} bottom={0}>
      <list id="taskList" percentWidth={100} layout={{ kind: 'column', gap: space.near }} />
    </scroller>
  </Window>
);

/** What the task asks for, and the box that it fills. */
export const GardenTaskRowSkin = () => (
  <Row height={140}>
    <group width={92} height={92}>
      <image id="iconImg" width={92} height={92} />
      <image id="doneImg" source="check_on_png" right={-6} bottom={-6} />
    </group>
    <Content>
      <label id="titleLbl" {...text.value} maxLines={2} percentWidth={100} />
      <progress id="progressBar" skin="PaperJadeBar" width={250} />
      <label id="progressLbl" {...text.note} bold />
    </Content>
    <group id="boxGrp" width={132} height={104}>
      <image
        id="glowImg"
        source="treasure_light_png"
        width={130}
        height={130}
        pivotX={65}
        pivotY={65}
        x={66}
        y={52}
        touchable={false}
      />
      <image id="boxImg" source="img_box_png" centerX={0} centerY={0} />
      <Seal id="takenGrp" text={texts.CLAIMED} centerX={0} centerY={0} />
    </group>
  </Row>
);

/**
 * The children carry no coordinates, since the dialog lays them out one below another: their order
 * here is their order on screen. The gain is a rich label, so its words may carry markup such as a
 * coloured number, and it has no text until it is filled.
 */
export const GardenPowerBuySkin = () => (
  <FlowDialog title="购买体力">
    <Question id="descLbl" />
    <BuyNum id="buyNum" />
    <richLabel id="gainLbl" {...text.body} />
    <Costs />
    <button id="buyBtn" skin="GoldButton" label="购买" minWidth={220} />
  </FlowDialog>
);

// ---- wine

export const GardenMakeSkin = () => (
  <Dialog title="酿制百花酿" height={500}>
    <row centerX={0} top={10} gap={16}>
      <list id="materialList" layout={{ kind: 'row', gap: 10 }} />
      <group id="arrowGrp" width={56} height={120}>
        <image id="arrowImg" source="garden_arrow_png" x={28} y={54} pivotX={22} pivotY={20} rotation={90} />
      </group>
      <list id="productList" width={120} height={120} />
    </row>
    <label {...text.note} text="每坛用花瓣一片、晨露一滴，一次酿完手中所有" centerX={0} top={206} />
    <row centerX={0} bottom={0} gap={40}>
      <button id="buyBtn" skin="QuietButton" label="购买晨露" minWidth={190} />
      <button id="makeBtn" skin="GoldButton" label="酿制" minWidth={190} />
    </row>
  </Dialog>
);

// ---- what is sold

/** The frame grows with its rows. */
export const GardenBuySkin = () => (
  <Window height={1000}>
    <scroller left={0} right={0} top={0} bottom={0}>
      <list id="purchaseList" percentWidth={100} layout={{ kind: 'column', gap: space.near }} />
    </scroller>
  </Window>
);

/**
 * A banner of 190 over a sunken panel that starts at 202, which leaves a gap of 12; a change to
 * the banner's height must be carried over to the panel. The ground picture is much larger than
 * the banner: its offsets of -240 and -900 choose the piece that shows, and the clipping cuts off
 * the rest. The words and the purses share a left of 250 to stay beside the stall. The notice for
 * an empty shop lies in the panel but outside the scroller, so it does not scroll.
 */
export const GardenShopSkin = () => (
  <Window height={1000}>
    <group left={0} right={0} top={0} height={190} clipped clipRadius={14}>
      <image source="garden_ground_1_png" x={-240} y={-900} />
      <image id="bannerImg" source="garden_stall_png" left={30} bottom={0} />
      <label id="wordsLbl" {...text.caption} left={250} top={50} />
      <list id="purseList" layout={{ kind: 'row', gap: space.near }} left={250} bottom={30} />
    </group>
    <Panel ground="sunken" left={0} right={0} top={202} bottom={0}>
      <scroller left={42} right={0} top={12} bottom={12}>
        <list id="goodsList" layout={{ kind: 'column', gap: 10 }} />
      </scroller>
      <Empty text="今日没有可换之物" />
    </Panel>
  </Window>
);

// ---- the maps

interface Land {
  /**
   * Becomes the id of the slot's outer group. The name, lock and effect inside have the same ids
   * in each slot, so this one must differ within the window for them to be told apart.
   */
  id: string;
  /** Its name comes with the map. */
  picture?: string;
  /** What grows there, in two kinds. */
  plants?: readonly [string, string];
}

/**
 * A strip of 250 cut from a tall picture: with y at -1010 it shows the part from 1010 to 1260. The
 * four plants alternate between the two kinds: those at 250 and 460 are the first kind and stand
 * 50 above the edge, those at 360 and 545 are the second and stand at 6, nearer to the viewer.
 * Without a picture, mist covers the plain ground instead. Name, lock and effect lie outside the
 * clipped group, so an effect may reach past the strip; its origin is 60 below the middle, at 125
 * + 60 = 185 from the top.
 */
const Slot = ({ id, picture, plants }: Land) => (
  <group id={id} left={0} right={0} height={250}>
    <group left={0} right={0} top={0} bottom={0} clipped clipRadius={16}>
      <rect left={0} right={0} top={0} bottom={0} color={0x52707a} />
      {picture !== undefined && <image source={picture} centerX={0} y={-1010} />}
      {plants &&
        [250, 360, 460, 545].map((x, i) => <image source={plants[i % 2]} x={x} bottom={i % 2 ? 6 : 50} />)}
      {picture === undefined && (
        <>
          <image source="garden_mist_png" x={30} y={60} scaleX={1.3} scaleY={1.3} />
          <image source="garden_mist_png" x={330} y={40} scaleX={1.4} scaleY={1.4} />
        </>
      )}
    </group>
    <row height={52} minWidth={190} paddingX={24} left={20} bottom={18} alignX="center" alignY="center">
      <Ground of="ink" />
      <label id="nameLbl" {...text.sceneName} />
    </row>
    <column id="lockGrp" centerX={0} centerY={0} gap={space.tight} alignX="center" touchable={false}>
      <image source="lock_png" width={52} height={60} />
      <label {...text.caption} text={texts.NOT_OPEN_YET} />
    </column>
    <group id="effectGrp" width={0} height={0} centerX={0} centerY={60} touchable={false} />
  </group>
);

/**
 * Three slots flow down the window, each 250 high with gaps of 14, so together they take 3 × 250 +
 * 2 × 14 = 778. There is a single `hereGrp` for all of them. It is out of the flow, so it takes no
 * room and can be moved without shifting the slots; as set here it belongs to the upper right of
 * the first, and each slot further down is 250 + 14 = 264 lower. The spaces around its text serve
 * as padding, without which the words would touch the ends of the pill.
 */
export const GardenMapSkin = () => (
  <FlowDialog size="window" width={702} title="仙园全图" gap={14}>
    <Slot id="slot1" picture="garden_ground_1_png" plants={['garden_tree_1_png', 'garden_bush_png']} />
    <Slot id="slot2" picture="garden_ground_2_png" plants={['garden_bamboo_1_png', 'garden_bamboo_2_png']} />
    <Slot id="slot3" />
    <column id="hereGrp" inFlow={false} right={24} top={24} gap={0} alignX="center" touchable={false}>
      <Ground of="pill" />
      <label {...text.caption} color={colour.gold} text="  身在此园  " />
    </column>
  </FlowDialog>
);
