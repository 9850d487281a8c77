/** What is done on the world maps beside meeting others: posts, tasks, the pill, the draw, the shop, the log. */
import { texts as arenaTexts } from '#data/texts/arena';
import { texts } from '#data/texts/shared';
import { Cost } from '../common/cells.tsx';
import { Empty, Ground, Panel, Seal } from '../common/panels.tsx';
import { PanelScene } from '../common/scenery.tsx';
import { Stand } from '../common/stands.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Dialog, Window } from '../common/windows.tsx';
import type { Elements } from '../elements/elements.ts';
import { LogSheet } from '../game-common/rows.tsx';

// ---- posts

const Rank = ({ id = 'rankImg' }: { id?: string }) => (
  <image id={id} source="img_medal_1_png" width={54} height={64} left={6} top={6} touchable={false} />
);

/** A post with its seal, or whoever holds it. */
const Post = (group: { id: string } & Elements['group']) => (
  <group width={314} height={424} {...group}>
    <Ground of="ink" id="frameImg" />
    <PanelScene source="bg_panel_honour_png" />
    <Rank />
    <image id="postImg" centerX={0} top={84} touchable={false} />
    <Stand id="standGrp" centerX={0} top={14} touchable={false} childrenTouchable={false} />
    <row
      height={44}
      minWidth={190}
      paddingX={20}
      centerX={0}
      bottom={14}
      alignX="center"
      alignY="center"
      touchable={false}
    >
      <Ground of="pill" />
      <label id="postLbl" {...text.lightValue} />
    </row>
  </group>
);

/**
 * One list row holds two posts. Each is 314 wide, so 640 - 314 - 314 leaves 12 between them, and
 * the row is 12 higher than a post (436 - 424), which keeps the same distance below. Both halves
 * come from Post and contain the same inner ids, such as postLbl and standGrp, so those parts have
 * to be reached through leftGrp or rightGrp and not by their bare id.
 */
export const UniverseJobItemSkin = () => (
  <skin width={640} height={436}>
    <Post id="leftGrp" />
    <group right={0} width={314} height={424} touchable={false}>
      <Post id="rightGrp" />
    </group>
  </skin>
);

/**
 * The highest post reuses Post at full width. Post spreads its caller's props after its own
 * defaults, so width={640} replaces 314 while the height stays 424, inside a panel of 440. Its
 * stand, seal and name follow the wider group because they are centred, but the medal stays 6 from
 * the left corner. The count line starts 12 below the panel (452 - 440), and the scroller takes
 * the remaining height from 492 down. A change of the panel's height must move both.
 */
export const UniverseJobSkin = () => (
  <Window title="三界官职" height={1040}>
    <Panel ground="ink" left={0} right={0} top={0} height={440}>
      <image id="topImg" source="place_halo_png" centerX={0} top={60} touchable={false} />
      <Post id="topGrp" width={640} centerX={0} />
    </Panel>
    <richLabel id="countLbl" {...text.body} centerX={0} top={452} />
    <scroller left={0} right={0} top={492} bottom={0}>
      <list id="postList" layout={{ kind: 'column', gap: space.near }} virtual />
    </scroller>
  </Window>
);

/**
 * The seal and the stand share the middle of the upper panel, and the stand comes later, so it
 * covers the seal when both are visible. Here the stand keeps its own touch, whereas Post switches
 * it off. The second panel starts 16 below the first (446 - 430). Inside it, the attributes begin
 * at 76, which leaves 128 of its 204 for rows of two columns. The title is empty and actionBtn has
 * no label, so both wordings have to be supplied at run time. officialGrp wraps icon and number
 * together, so that they can be shown or hidden as one.
 */
export const UniverseJobOperateSkin = () => (
  <Window title="" height={904}>
    <Panel ground="ink" left={0} right={0} top={0} height={430}>
      <PanelScene source="bg_panel_honour_png" />
      <image id="sealImg" centerX={0} top={110} width={190} height={190} touchable={false} />
      <Stand id="standGrp" centerX={0} top={14} />
      <label id="strengthLbl" {...text.lightValue} right={24} top={20} />
    </Panel>
    <Panel ground="sunken" left={0} right={0} top={446} height={204}>
      <row left={20} top={16} gap={space.section} alignY="center">
        <label {...text.name} text="俸禄" />
        <Cost id="rewardGrp" />
        <row id="officialGrp" gap={space.tight} alignY="center">
          <image source="post_1001_1_png" width={40} height={40} />
          <label id="officialLbl" {...text.value} />
        </row>
      </row>
      <list
        id="attrList"
        left={20}
        right={20}
        top={76}
        layout={{ kind: 'grid', columns: 2, gapX: 20, gapY: 10 }}
      />
    </Panel>
    <richLabel id="countLbl" {...text.body} centerX={0} bottom={96} />
    <button id="actionBtn" skin="GoldButton" centerX={0} bottom={0} minWidth={240} />
  </Window>
);

/**
 * The name's group gives a height but no width, and the ink strip behind it is stretched by -17 on
 * both sides, so it reaches 34 further in total than the group itself. The colour is written after
 * the spread of text.lightName, because a later prop wins, and moving it in front would bring the
 * theme's colour back. The description has a fixed width of 540, so that long text wraps inside
 * the dialog.
 */
export const OfficialInfoSkin = () => (
  <Dialog title="官威" height={540}>
    <column left={0} right={0} top={4} gap={space.row} alignX="center">
      <image source="post_1001_1_png" />
      <group height={48}>
        <image id="nameImg" source="panel_ink_png" left={-17} right={-17} top={0} bottom={0} />
        <label id="nameLbl" {...text.lightName} color={0xff8a6a} text="三界官印" centerY={0} />
      </group>
      <label id="numberLbl" {...text.heading} />
      <label id="textLbl" {...text.body} width={540} />
    </column>
  </Dialog>
);

// ---- tasks and the pill

export const UniverseTaskItemSkin = () => (
  <skin width={640} height={236}>
    <Ground />
    <group width={150} height={204} left={14} top={16} clipped clipRadius={14} touchable={false}>
      <image source="land_turtle_soul_png" centerX={0} bottom={-70} />
      <group id="figureGrp" x={75} y={186} width={1} height={1} scaleX={0.72} scaleY={0.72} />
      <Seal id="doneGrp" text={texts.DONE} x={9} y={60} />
    </group>
    <column left={180} top={16} width={270} gap={space.tight} touchable={false}>
      <row gap={space.near} alignY="center">
        <label id="nameLbl" {...text.name} />
        <label id="levelLbl" {...text.note} color={colour.heading} />
      </row>
      <label id="descLbl" {...text.note} width={270} maxLines={2} />
    </column>
    <list id="rewardList" left={180} bottom={12} height={96} layout={{ kind: 'row', gap: space.tight }} />
    <column right={16} centerY={0} width={160} gap={space.tight} alignX="center">
      <label id="leftLbl" {...text.note} />
      <button id="actionBtn" skin="SmallJadeButton" width={150} />
      <column id="waitGrp" alignX="center" touchable={false}>
        <label {...text.note} text={texts.IN_PROGRESS} />
        <label id="timeLbl" {...text.enough} />
      </column>
    </column>
  </skin>
);

/**
 * The message for an empty list lies in a second group over the same rectangle as the scroller.
 * That group is not touchable, so it does not catch drags meant for the tasks beneath it. Putting
 * the message inside the scroller would make it part of the scrolled content instead.
 */
export const UniverseTaskSkin = () => (
  <Window title={texts.HEAVEN_TASKS} height={1040}>
    <scroller left={0} right={0} top={0} bottom={0}>
      <list id="taskList" layout={{ kind: 'column', gap: space.near }} />
    </scroller>
    <group left={0} right={0} top={0} bottom={0} touchable={false}>
      <Empty text="天界今日无事" />
    </group>
  </Window>
);

/**
 * Order decides what covers what: the halo is drawn first, the furnace over it, and the help
 * button follows the panel so that it stays on top of the scenery. The column starts 16 below the
 * panel (456 - 440), so the two numbers belong together. The countdown's caption, time and pill
 * sit in timeGrp, which lets the whole line be switched by one id. The furnace is the picture
 * danImg starts with, and actionBtn gets its label from outside.
 */
export const UniverseDanSkin = () => (
  <Dialog title="炼丹" height={740}>
    <Panel ground="ink" left={0} right={0} top={0} height={440}>
      <PanelScene source="bg_panel_treasury_png" />
      <image source="place_halo_png" centerX={0} centerY={10} scaleX={1.4} scaleY={1.4} />
      <image id="danImg" source="universe_furnace_png" centerX={0} top={44} touchable={false} />
    </Panel>
    <button id="rateBtn" skin="HelpButton" right={10} top={10} />
    <column left={0} right={0} top={456} gap={space.near} alignX="center">
      <richLabel id="countLbl" {...text.body} />
      <row id="timeGrp" height={56} paddingX={24} gap={space.near} alignY="center">
        <Ground of="pill" />
        <label {...text.lightBody} text="丹成还需" />
        <label id="timeLbl" {...text.lightValue} />
      </row>
      <list id="costList" layout={{ kind: 'row' }} />
      <button id="actionBtn" skin="GoldButton" minWidth={240} />
    </column>
  </Dialog>
);

// ---- the draw and the shop

export const UniverseTurnSkin = () => (
  <Window title={texts.HEAVEN_WHEEL} height={940}>
    <Panel ground="ink" left={0} right={0} top={0} height={520} clipped>
      <PanelScene source="bg_panel_treasury_png" />
      <image
        id="wheelImg"
        source="place_ring_png"
        x={321}
        y={260}
        pivotX={95}
        pivotY={95}
        scaleX={2.3}
        scaleY={2.3}
      />
      <list
        id="prizeList"
        centerX={0}
        centerY={0}
        width={560}
        layout={{ kind: 'grid', columns: 4, gapX: 24, gapY: 24 }}
      />
      <group id="clipGrp" x={70} width={1} height={1} touchable={false} />
    </Panel>
    <button id="rateBtn" skin="HelpButton" right={10} top={10} />
    <column left={0} right={0} top={536} gap={space.near} alignX="center">
      <richLabel id="countLbl" {...text.body} />
      <row id="ownGrp" gap={space.tight} alignY="center">
        <image id="iconImg" width={44} height={44} />
        <label id="ownLbl" {...text.value} />
      </row>
    </column>
    <row centerX={0} bottom={0} gap={60} alignY="end">
      <column gap={space.tight} alignX="center">
        <label id="oneLbl" {...text.body} />
        <button id="oneBtn" skin="JadeButton" label={texts.DRAW_ONCE} minWidth={220} />
      </column>
      <column gap={space.tight} alignX="center">
        <label id="tenLbl" {...text.body} />
        <button id="tenBtn" skin="GoldButton" label={texts.DRAW_TEN} minWidth={220} />
      </column>
    </row>
  </Window>
);

/**
 * The full list of prizes scrolls, so its length is not bound by the dialog's height, unlike the
 * grid on the wheel, which has to fit its panel. Three columns with gaps of 60 spend 120 of each
 * row on spacing, so a wider cell or a fourth column must be paid for out of those gaps.
 */
export const UniverseTurnRewardSkin = () => (
  <Dialog title="奖池" height={700}>
    <scroller left={0} right={0} top={0} bottom={0}>
      <list id="rewardList" layout={{ kind: 'grid', columns: 3, gapX: 60, gapY: 16 }} />
    </scroller>
  </Dialog>
);

/**
 * The label with what the player owns uses the 44 above the panel and stays in place while the
 * goods scroll. The grid is inset by 37 on the left alone, and the scroller runs on to the panel's
 * right edge. The empty message is a sibling of the scroller, so it is placed against the panel
 * and does not move with the goods. The green is set after the theme's spread and therefore
 * replaces its colour.
 */
export const UniverseShopSkin = () => (
  <Window title={arenaTexts.ARENA_UNIVERSE_SHOP} height={1000}>
    <label id="ownLbl" {...text.value} color={0x148c4c} centerX={0} top={0} />
    <Panel ground="sunken" left={0} right={0} top={44} bottom={0}>
      <scroller left={37} right={0} top={14} bottom={14}>
        <list id="goodsList" layout={{ kind: 'grid', columns: 3, gapX: 18, gapY: 14 }} />
      </scroller>
      <Empty text="今日没有可换的宝贝" />
    </Panel>
  </Window>
);

/**
 * All layout comes from LogSheet, which the devils' log uses too, so a change made there shows in
 * both. This one hands over its own wording for an empty log.
 */
export const UniverseLogSkin = () => <LogSheet title={texts.HEAVEN_LOG} empty="三界风平浪静" />;
