/** What the contest across the servers opens: ranks, rewards, replays, bets, and the best three with their likes. */
import { texts } from '#data/texts/shared';
import { Head } from '../common/cells.tsx';
import { Empty, Ground, Panel } from '../common/panels.tsx';
import { PanelScene } from '../common/scenery.tsx';
import { Stand } from '../common/stands.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Answers, FlowDialog, Window } from '../common/windows.tsx';
import { Actions, Content, Row } from '../game-common/rows.tsx';
import { GroupPager } from './GroupPager.tsx';

/**
 * Height at which the part below the tabs begins. The pager sits 8 higher, so with its own height
 * of 72 it covers 84 to 156, and the stake row covers 92 to 144. Both lie in the band where the
 * scroller starts, so the list needs a lower top while either of them is up, or its first entry
 * lies beneath them. The group around the empty notice covers the list's area too and is therefore
 * not touchable: otherwise it would take the drags meant for the scroller.
 */
const TABS = 92;

/** The ranks, and the bets; each shows what belongs to it. */
export const CrossAlertSkin = () => (
  <Window title="争霸榜单" height={1120}>
    <PageTabs id="tabBar" />
    <GroupPager id="pagerGrp" light={false} centerX={0} top={TABS - 8} />
    <row id="stakeGrp" left={8} right={8} top={TABS} height={52} gap={space.near} alignY="center">
      <label id="statusLbl" {...text.value} color={colour.heading} />
      <group percentWidth={100} height={10} />
      <image source="icon_ticket_png" width={40} height={40} />
      <label id="stakeLbl" {...text.value} />
      <button id="ruleBtn" skin="HelpButton" />
    </row>
    <label id="headLbl" {...text.note} left={16} />
    <scroller id="listScroller" left={0} right={0} top={TABS} bottom={0}>
      <list id="itemList" layout={{ kind: 'column', gap: space.near }} percentWidth={100} />
    </scroller>
    <group left={0} right={0} top={TABS} bottom={0} touchable={false}>
      <Empty id="emptyLbl" />
    </group>
  </Window>
);

/**
 * Uses the same names for tabs, pager and scroller as the window of ranks, but the list is
 * `rewardList` here, not `itemList`. The pager reaches down to 156 while the scroller starts at
 * 92, so the scroller has to begin lower for a tab that shows the pager.
 */
export const CrossRewardSkin = () => (
  <Window title={texts.CONTEST_REWARDS} height={1060}>
    <PageTabs id="tabBar" />
    <GroupPager id="pagerGrp" light={false} centerX={0} top={TABS - 8} />
    <scroller id="listScroller" left={0} right={0} top={TABS} bottom={0}>
      <list id="rewardList" layout={{ kind: 'column', gap: space.near }} percentWidth={100} />
    </scroller>
  </Window>
);

// ---- replays

export const CrossBattleReShowSkin = () => (
  <FlowDialog title="对决回放" width={690}>
    <list id="gameList" layout={{ kind: 'column', gap: space.near }} percentWidth={100} />
    <label {...text.note} text="点击对局即可观看" />
  </FlowDialog>
);

/**
 * One fighter of a replayed game. The marks for won and lost lie on exactly the same spot and both
 * start visible, so one must be hidden when the item is filled. Both sides of an item use these
 * same inner ids, so a part is only unambiguous together with its group, `leftGrp` or `rightGrp`.
 * A long name is held to one line of 200, the full width of the side, so it can't run into the
 * column in the middle.
 */
const Side = ({ id }: { id: string }) => (
  <group id={id} width={200} height={172}>
    <Head id="headGrp" centerX={0} top={0} />
    <image id="wonImg" source="contest_won_png" right={4} top={-4} width={64} height={64} />
    <image id="lostImg" source="contest_lost_png" right={4} top={-4} width={64} height={64} />
    <label id="nameLbl" {...text.body} size={22} centerX={0} bottom={10} maxWidth={200} maxLines={1} />
  </group>
);

/**
 * The widths add up exactly: 630 less 20 on either side leaves 590, and 200 + 20 + 150 + 20 + 200
 * is 590. Widening a side or the middle column therefore means widening the item as well. In
 * height a side takes 12 to 184 of the 190.
 */
export const CrossBattleItemSkin = () => (
  <skin width={630} height={190}>
    <Ground />
    <row left={20} right={20} top={12} alignX="center" gap={20}>
      <Side id="leftGrp" />
      <column width={150} height={160} alignX="center" alignY="center" gap={space.tight}>
        <label id="numberLbl" {...text.value} color={colour.heading} />
        <image id="replayImg" source="contest_replay_png" width={60} height={60} />
      </column>
      <Side id="rightGrp" />
    </row>
  </skin>
);

// ---- bets

export const CrossGuessItemSkin = () => (
  <Row height={196}>
    <Content gap={space.near}>
      <label id="questionLbl" {...text.value} percentWidth={100} maxLines={2} />
      <list id="optionList" height={54} layout={{ kind: 'row', gap: space.near }} />
      <row id="playerBtn" height={56} paddingLeft={20} paddingRight={20} gap={space.near} alignY="center">
        <Ground of="sunken" />
        <label id="nameLbl" {...text.value} size={24} />
        <group width={24} height={44}>
          <image source="more_below_png" rotation={-90} centerX={0} centerY={0} />
        </group>
      </row>
      <label id="stakeLbl" {...text.note} />
    </Content>
    <Actions>
      <image id="resultImg" width={76} height={76} />
      <button id="actionBtn" skin="SmallGoldButton" width={148} />
    </Actions>
  </Row>
);

/**
 * Size of a name's box and the distance from one box to the next below it, which leaves 22 between
 * them. Eight boxes stand in each column: `i` = 7 gives `slotGrp8` at x 0, y 644, ending at 714 of
 * 760, and `i` = 8 gives `slotGrp9` at x 392, y 0. The columns leave 142 free in the middle for
 * the lines. `lineGrp` sits at the corner of `bracketGrp`, so lines are drawn in the same
 * coordinates as the boxes, and it comes first so that they pass behind them.
 */
const SLOT = { width: 250, height: 70, step: 92 };

/** Sixteen names, from which lines lead to the middle. */
export const CrossGuessPlayerViewSkin = () => (
  <Window title="选择选手" height={1010}>
    <group id="bracketGrp" width={642} height={760} centerX={0} top={6}>
      <group id="lineGrp" width={1} height={1} touchable={false} />
      {Array.from({ length: 16 }, (_, i) => (
        <group
          id={`slotGrp${i + 1}`}
          x={i < 8 ? 0 : 642 - SLOT.width}
          y={SLOT.step * (i % 8)}
          width={SLOT.width}
          height={SLOT.height}
        >
          <Ground id="backImg" />
          <Ground of="chosen" id="chosenImg" visible={false} />
          <label id="nameLbl" {...text.body} centerX={0} centerY={0} maxWidth={236} maxLines={1} />
        </group>
      ))}
    </group>
    <button id="confirmBtn" skin="GoldButton" label="确定" centerX={0} bottom={0} />
  </Window>
);

/**
 * The direct parts carry no top of their own, so their order here is their order from top to
 * bottom. The reward panel is different: it has a fixed height of 172, with its list placed by
 * hand from 48 to 158, so larger prizes need both numbers raised. The answers get a group of fixed
 * height for the same reason, since a group whose children are only anchored needs a size to
 * anchor them to.
 */
export const GuessAlertSkin = () => (
  <FlowDialog title="确认竞猜">
    <row gap={space.near} alignY="center">
      <label {...text.body} text="消耗" />
      <list id="costList" />
    </row>
    <Panel id="rewardGrp" ground="sunken" percentWidth={100} height={172}>
      <label {...text.note} text="猜中奖励" centerX={0} top={12} />
      <list id="rewardList" centerX={0} top={48} height={110} layout={{ kind: 'row', gap: space.near }} />
    </Panel>
    <richLabel id="textLbl" {...text.body} width={540} alignX="center" />
    <group percentWidth={100} height={76}>
      <Answers />
    </group>
  </FlowDialog>
);

// ---- the best three

const Winner = ({ place, x, y }: { place: number; x: number; y: number }) => (
  <group id={`placeGrp${place}`} x={x} y={y} width={210} height={520}>
    <Stand id="standGrp" medal={place} />
    <row id="likesGrp" centerX={0} top={398} height={44} gap={space.tight} alignY="center">
      <group id="thumbGrp" width={44} height={44} pivotX={22} pivotY={22}>
        <image source="like_png" centerX={0} centerY={0} />
      </group>
      <label id="likesLbl" {...text.sceneValue} color={0xffffff} />
    </row>
    <button id="likeBtn" skin="SmallGoldButton" label="点赞" width={130} centerX={0} top={446} />
  </group>
);

/**
 * The number in `placeGrp` is the place won, not the order of the entries: the second stands left,
 * the third right and the first in the middle, 70 higher. The first is written last so that it is
 * drawn over its neighbours wherever a figure reaches out of its box; the boxes themselves keep 11
 * apart (4 to 214, 225 to 435, 446 to 656). The thumb's pivot of 22 is half of its 44, so scaling
 * or turning it happens about its middle. The panel stops 72 above the bottom, which leaves 12
 * over the row of 60.
 */
export const ArenaCrossTopThreeSkin = () => (
  <Window title={texts.CONTEST_BEST} height={880}>
    <Panel ground="ink" left={-10} right={-10} top={0} bottom={72}>
      <PanelScene source="bg_panel_honour_png" width={1096} height={700} />
      <richLabel id="dateLbl" {...text.lightBody} centerX={0} top={16} />
      <group width={660} height={620} centerX={0} top={56}>
        <Winner place={2} x={4} y={70} />
        <Winner place={3} x={446} y={70} />
        <Winner place={1} x={225} y={0} />
      </group>
    </Panel>
    <row left={0} right={0} bottom={0} height={60} alignY="center">
      <richLabel id="timesLbl" {...text.value} percentWidth={100} />
      <checkBox id="hideBox" skin="Tick" label="今日不再显示" />
    </row>
  </Window>
);
