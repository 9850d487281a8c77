/** The guild's members, what its officers do with them, and what the guild shows to others. */
import { texts } from '#data/texts/shared';
import { Head } from '../common/cells.tsx';
import { Empty, Panel } from '../common/panels.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Dialog, FlowDialog, Window } from '../common/windows.tsx';
import { Flag, FlagBar, JoinLimits, NoticeField } from './parts.tsx';

/**
 * Height of the head panel. The notice is fixed to its bottom and starts at 236 - 14 - 82 = 140,
 * under the experience bar at 94, so a smaller value pushes the two into each other. The list
 * begins one gap below.
 */
const HEAD = 236;
/**
 * Room for one row of buttons: 72 for the buttons and 6 between rows. The list ends 78 + 8 = 86
 * above the bottom for members and 2 * 78 + 8 = 164 for captains, which leaves 14 above the
 * topmost row in both states.
 */
const BUTTONS = 78;

/**
 * Keeps members and applicants in the same column layout. The id is an argument because the two
 * windows look for their list under different names; neither the rows nor their skin are set here.
 */
const People = ({ id }: { id: string }) => (
  <list id={id} layout={{ kind: 'column', gap: space.near, paddingBottom: space.near }} />
);

/** Captains have a second row of buttons, for which the list makes room. */
export const UnionBaseInfoSkin = () => (
  <Window title={texts.COUNCIL_HALL} height={1130} states={['member', 'captain']}>
    <Panel left={0} right={0} top={0} height={HEAD}>
      <Flag left={20} top={16} />
      <row left={132} top={14} height={40} gap={space.near} alignY="center">
        <label id="nameLbl" {...text.name} />
        <label id="levelLbl" {...text.value} color={colour.heading} />
      </row>
      <label id="captainLbl" {...text.note} left={132} top={60} />
      <label id="countLbl" {...text.note} right={24} top={60} />
      <progress id="expBar" skin="GoldBarOnPaper" left={132} right={24} top={94} />
      <Panel ground="note" left={16} right={16} bottom={14} height={82}>
        <label
          id="noticeLbl"
          {...text.note}
          left={18}
          right={18}
          top={10}
          bottom={10}
          maxLines={2}
          alignY="center"
        />
      </Panel>
    </Panel>
    <scroller
      left={0}
      right={0}
      top={HEAD + space.near}
      bottom={BUTTONS + 8}
      states={{ captain: { bottom: 2 * BUTTONS + 8 } }}
    >
      <People id="memberList" />
    </scroller>
    <row left={0} right={0} bottom={BUTTONS} height={72} gap={space.near} alignX="center" only="captain">
      <button id="applicantsBtn" skin="SmallJadeButton" label="入盟申请" />
      <button id="limitBtn" skin="SmallJadeButton" label={texts.JOIN_CONDITION} />
      <button id="noticeSetBtn" skin="SmallJadeButton" label={texts.CHANGE_NOTICE} />
      <button id="flagBtn" skin="SmallJadeButton" label={texts.CHANGE_FLAG} />
    </row>
    <row left={0} right={0} bottom={0} height={72} gap={space.near} alignX="center">
      <button id="listBtn" skin="SmallQuietButton" label={texts.GUILD_LIST} />
      <button id="noticeBtn" skin="SmallQuietButton" label="仙盟公告" />
      <button id="quitBtn" skin="SmallRedButton" label="退出仙盟" />
    </row>
  </Window>
);

/**
 * The notice comes after the scroller and covers the same area, so it is meant to show just while
 * `applicantList` has no rows.
 */
export const UnionApplyListSkin = () => (
  <Window title="入盟申请" height={960}>
    <scroller left={0} right={0} top={0} bottom={0}>
      <People id="applicantList" />
    </scroller>
    <Empty text="还没有人申请加入" />
  </Window>
);

/**
 * The four action buttons have no labels here: the code that opens the dialog must give each its
 * text and meaning for the member at hand. The grid fills row by row, so 1 and 2 stand above 3 and
 * 4. It starts at 180, clear of the panel, which ends at 4 + 150 = 154.
 */
export const ManageMemSkin = () => (
  <Dialog title="成员管理" height={480}>
    <Panel ground="ink" left={0} right={0} top={4} height={150}>
      <Head id="headGrp" level="1" left={16} centerY={0} />
      <label id="nameLbl" {...text.lightName} left={144} top={16} />
      <label id="positionLbl" {...text.lightValue} right={24} top={18} />
      <label id="powerLbl" {...text.lightNote} left={144} top={62} />
      <richLabel id="presenceLbl" {...text.lightNote} left={144} top={98} />
    </Panel>
    <grid id="actionGrp" columns={2} gapX={space.row} gapY={space.row} centerX={0} top={180}>
      <button id="actionBtn1" skin="QuietButton" width={240} />
      <button id="actionBtn2" skin="QuietButton" width={240} />
      <button id="actionBtn3" skin="QuietButton" width={240} />
      <button id="actionBtn4" skin="QuietButton" width={240} />
    </grid>
  </Dialog>
);

/**
 * Reading and editing share this dialog, and the row holds the button that begins an edit beside
 * the two that end it. The skin has no states to switch between them, so the code behind it must
 * show the fitting ones; the centred row suits any number of them. The text field is the
 * `noticeInput` of `NoticeField`, at its default height of 190.
 */
export const UnionNoticeSkin = () => (
  <Dialog title="仙盟公告" height={430}>
    <NoticeField left={0} right={0} top={4} />
    <row gap={40} centerX={0} bottom={0}>
      <button id="editBtn" skin="JadeButton" label="编辑" minWidth={190} />
      <button id="cancelBtn" skin="QuietButton" label="取消" minWidth={190} />
      <button id="saveBtn" skin="GoldButton" label="保存" minWidth={190} />
    </row>
  </Dialog>
);

/** What is set stands in the group of that name; the others are away. */
export const UpdateUnionLimitSkin = () => (
  <FlowDialog title="仙盟设置">
    <group id="flagGrp">
      <FlagBar />
    </group>
    <group id="noticeGrp" percentWidth={100}>
      <NoticeField left={0} right={0} />
    </group>
    <group id="limitGrp">
      <JoinLimits />
    </group>
    <button id="saveBtn" skin="GoldButton" label="保存" minWidth={220} />
  </FlowDialog>
);
