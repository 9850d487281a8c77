/** How players help each other on the way into the universe. */
import { texts } from '#data/texts/shared';
import { Head } from '../common/cells.tsx';
import { Field } from '../common/controls.tsx';
import { Empty, Ground, Panel, RowGround } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';
import { Answers, Dialog, Window } from '../common/windows.tsx';

/**
 * The universe picture is pulled up by 420 and clipped to 330, so a strip from its middle shows
 * behind the islands. noneLbl and requestGrp share one panel and would overlap, so one has to be
 * hidden while the other shows. Both columns at the bottom are aligned to their lower end: the
 * right one is higher by its cost list, and without that alignment the two buttons would not stand
 * on one line.
 */
export const TrialBeHelpSkin = () => (
  <Window title="飞升求助" height={900}>
    <group left={0} right={0} top={0} height={330} clipped clipRadius={16} touchable={false}>
      <image source="bg_universe_png" centerX={0} top={-420} />
      <image id="islandImg1" source="universe_1001_png" x={156} y={20} />
      <image id="islandImg2" source="universe_rock_1_png" x={60} y={130} />
      <image id="islandImg3" source="universe_rock_1_png" x={510} y={90} />
    </group>
    <button id="ruleBtn" skin="HelpButton" right={10} top={10} />
    <Panel ground="sunken" left={0} right={0} top={346} height={220}>
      <label id="noneLbl" {...text.note} text={texts.NO_HELP_ASKED} centerX={0} centerY={0} />
      <column id="requestGrp" left={16} right={16} top={10} gap={4} alignX="center">
        <list id="ownList" />
        <richLabel id="timeLbl" {...text.body} />
      </column>
    </Panel>
    <row centerX={0} bottom={0} gap={40} alignY="end">
      <column alignX="center" gap={space.tight}>
        <label id="findLockLbl" {...text.note} />
        <button id="findBtn" skin="JadeButton" label="找人相助" minWidth={230} />
      </column>
      <column alignX="center" gap={space.tight}>
        <list id="costList" layout={{ kind: 'row' }} />
        <label id="publishLockLbl" {...text.note} />
        <button id="publishBtn" skin="GoldButton" label="公开求助" minWidth={230} />
      </column>
    </row>
  </Window>
);

/**
 * glowImg is placed by its pivot, so 610, 22 is the point it turns and scales around, and its
 * corner lies 95 * 0.4 = 38 further left and up. It comes before the help button and is therefore
 * drawn beneath it. The list starts at 72, which is the 56 high row plus 16, and stops 104 above
 * the bottom to clear the buttons. The empty message lies over the same area in an untouchable
 * group, so the list can still be dragged.
 */
export const TrialHelpSkin = () => (
  <Window title={texts.HELP_ASCEND} height={1000}>
    <image
      id="glowImg"
      source="place_ring_png"
      x={610}
      y={22}
      pivotX={95}
      pivotY={95}
      scaleX={0.4}
      scaleY={0.4}
      touchable={false}
    />
    <row left={0} top={0} height={56} paddingX={16} gap={space.near} alignY="center">
      <Ground of="note" />
      <label {...text.note} text="现有" />
      <list id="ownList" />
    </row>
    <button id="ruleBtn" skin="HelpButton" right={0} top={-8} />
    <scroller left={0} right={0} top={72} bottom={104}>
      <list id="playerList" layout={{ kind: 'column', gap: space.near }} />
    </scroller>
    <group left={0} right={0} top={72} bottom={104} touchable={false}>
      <Empty text="暂时无人求助" />
    </group>
    <row centerX={0} bottom={0} gap={40}>
      <button id="findBtn" skin="QuietButton" label="查找" minWidth={200} />
      <button id="changeBtn" skin="JadeButton" label={texts.OTHERS_PLEASE} minWidth={200} />
    </row>
  </Window>
);

/**
 * The head ends at 130 (14 + 116) and the text starts at 146. A name is held to one line of at
 * most 220, so it ends by 366, well before the button, which begins at 484 (640 - 16 - 140). A
 * longer limit has to respect that edge.
 */
export const TrialHelpRenderSkin = () => (
  <skin width={640} height={164}>
    <Ground />
    <group left={14} centerY={0} width={116} height={122}>
      <Head id="headGrp" level="1" />
    </group>
    <column left={146} centerY={0} gap={space.tight}>
      <label id="nameLbl" {...text.value} maxWidth={220} maxLines={1} />
      <row gap={space.near} alignY="center">
        <label {...text.note} text="谢礼" />
        <list id="rewardList" />
      </row>
    </column>
    <column right={16} centerY={0} gap={4} alignX="center">
      <list id="costList" />
      <button id="helpBtn" skin="SmallGoldButton" label="相助" minWidth={140} />
    </column>
  </skin>
);

/**
 * The input takes at most 12 characters, so a longer name can't be typed. Just the confirming
 * answer is worded here, and the other is left to Answers.
 */
export const FindHelpSkin = () => (
  <Dialog title="查找玩家" height={360}>
    <Field
      id="nameInput"
      placeholder={texts.ENTER_PLAYER_NAME}
      maxLength={12}
      width={480}
      centerX={0}
      top={20}
    />
    <Answers yes="查找" />
  </Dialog>
);

/** As high as its lines need, up to three. */
export const TrialFindInfoSkin = () => (
  <Dialog title="查找结果" height={620}>
    <scroller id="playerScroller" left={0} right={0} top={0} height={318}>
      <list id="playerList" layout={{ kind: 'column', gap: 6 }} />
    </scroller>
    <list id="costList" centerX={0} bottom={98} />
    <Answers />
  </Dialog>
);

/**
 * The row has two states, and the check mark is drawn in the selected one alone, so choosing a
 * player needs no code of its own for the mark. The head is scaled to 0.86, about 84 by 86, to fit
 * a row of 116. The name may reach 456 (126 + 330) before it is cut, which keeps it off the mark
 * at the right.
 */
export const TrialFindInfoRenderSkin = () => (
  <skin width={560} height={116} states={['up', 'selected']}>
    <RowGround />
    <group left={10} centerY={0} width={98} height={100} scaleX={0.86} scaleY={0.86}>
      <Head id="headGrp" level="1" />
    </group>
    <label id="nameLbl" {...text.value} left={126} centerY={0} maxWidth={330} maxLines={1} />
    <image source="check_on_png" right={20} centerY={0} touchable={false} only="selected" />
  </skin>
);

/**
 * Both answers are worded here, as a refusal and a consent, in place of the defaults. The question
 * has a fixed width of 520, so long text wraps and grows downwards, and the cost and the time
 * follow it in the column instead of being overlapped.
 */
export const TrailHelpSureSkin = () => (
  <Dialog title="飞升相助" height={440}>
    <column left={0} right={0} top={0} gap={space.row} alignX="center">
      <label id="textLbl" {...text.body} width={520} alignX="center" />
      <list id="costList" />
      <label id="timeLbl" {...text.enough} />
    </column>
    <Answers no="婉拒" yes="应允" />
  </Dialog>
);
