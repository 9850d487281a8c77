/** Windows in which buildings grow: the main building with what its levels bring, the question before others, and haste. */
import { texts } from '#data/texts/shared';
import { AtTheEnd, Condition, Steps } from '../common/growth.tsx';
import { Ground, Panel } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';
import { Dialog, FlowDialog, Window } from '../common/windows.tsx';
import { Site } from './site.tsx';

/** The player at home, and the spring of its spirit. */
export const BuildMainSkin = () => (
  <Window title="主殿" height={880}>
    <group left={0} right={0} top={0} height={470}>
      <group left={0} right={0} top={0} bottom={0} clipped clipRadius={16}>
        <image source="bg_home_png" centerX={0} y={-560} />
        <image source="hero_pedestal_png" x={14} y={350} width={310} height={104} />
      </group>
      <group id="figureHolder" width={0} height={0} x={170} y={396} scaleX={0.7} scaleY={0.7} />
      <row left={30} top={16} height={48} paddingX={16} alignY="center">
        <Ground of="pill" />
        <label id="nameLabel" {...text.lightValue} />
      </row>
      <Site id="spiritGroup" right={16} top={120} />
    </group>
    <Panel left={0} right={0} top={486} height={112}>
      <row left={22} centerY={0} gap={space.near} alignY="center">
        <image id="gradeImage" width={60} height={60} />
        <label id="titleLabel" {...text.name} size={34} />
      </row>
      <group id="timerGroup" right={18} width={360} height={76} centerY={0}>
        <image id="busyIcon" source="build_hammer_png" pivotX={22} pivotY={22} x={24} y={38} />
        <label id="timeLabel" {...text.value} left={56} top={4} />
        <progress id="progressBar" skin="PaperGoldBar" left={56} width={160} bottom={12} />
        <button id="speedButton" skin="SmallJadeButton" label="加速" right={0} centerY={0} />
      </group>
    </Panel>
    <richLabel id="descLabel" {...text.body} left={10} right={10} top={618} lineSpacing={8} />
    <button id="upgradeButton" skin="GoldButton" label="升级主殿" minWidth={240} centerX={0} bottom={0} />
  </Window>
);

/**
 * The cost list, the condition and the end mark share the band between the panel, which stops 190
 * above the bottom, and the buttons. They would lie over each other if shown together, and nothing
 * in the skin picks one, so whatever fills the window has to. The panel begins at 140, which
 * clears the 120 high portrait by 20. The portrait is 100 wide and centred in its 120 frame, so 10
 * of the frame shows on each side; it comes after the frame in order to lie on top.
 */
export const BuildMainAlertSkin = () => (
  <Window title="主殿升级" height={860}>
    <row id="heroGroup" left={0} top={0} gap={space.row} alignY="center">
      <group width={120} height={120}>
        <image id="heroFrame" width={120} height={120} />
        <image id="heroPortrait" width={100} height={100} centerX={0} centerY={0} />
      </group>
      <label id="captionLabel" {...text.heading} />
    </row>
    <row right={0} top={20} gap={space.near}>
      <button id="previewButton" skin="SmallQuietButton" label="等级一览" />
      <button id="helpBtn" skin="HelpButton" />
    </row>
    <Panel left={0} right={0} top={140} bottom={190}>
      <Steps centerY={0} />
    </Panel>
    <AtTheEnd text={texts.AT_HIGHEST_LEVEL} bottom={70} />
    <list id="costList" layout={{ kind: 'row', gap: space.near }} centerX={0} bottom={106} />
    <Condition centerX={0} bottom={112} />
    <row centerX={0} bottom={0} gap={space.edge}>
      <button id="speedButton" skin="JadeButton" label="加速" minWidth={200} />
      <button id="upgradeButton" skin="GoldButton" label="升级" minWidth={200} />
    </row>
  </Window>
);

/**
 * The scroller is pinned to all four sides while the list in it has no height of its own, so a
 * long list moves inside the window instead of stretching it.
 */
export const BuildMainPreviewSkin = () => (
  <Window title="等级一览" height={1010}>
    <scroller left={0} right={0} top={0} bottom={0}>
      <list id="list" layout={{ kind: 'column', gap: space.near }} />
    </scroller>
  </Window>
);

/**
 * The texts start at 90, which is 16 after the picture ends (18 + 56 = 74). The description may be
 * 530 wide and so stops at 620, 22 short of the right edge; it keeps to one line because below 58
 * only 46 of the height are left. The title has no such limit, so a long one can run out of the
 * row.
 */
export const MainPreviewItemSkin = () => (
  <skin width={642} height={104}>
    <Ground />
    <image id="gradeImage" width={56} height={56} left={18} centerY={0} />
    <label id="titleLabel" {...text.name} left={90} top={14} />
    <label id="descLabel" {...text.note} left={90} top={58} maxWidth={530} maxLines={1} />
  </skin>
);

/**
 * The site keeps its default height of 260, so the column at 270 leaves 10 below the picture; a
 * change of that height has to move the column too. The ground comes first in the column to lie
 * behind the texts. The four lines are stacked rather than placed, so one that wraps pushes down
 * those after it. The button hangs on the bottom of a dialog of fixed height, and nothing stops
 * long texts from reaching it.
 */
export const BuildUpgradeInfoSkin = () => (
  <Dialog title="升级" height={690}>
    <Site id="pictureGroup" centerX={0} top={0} />
    <column left={0} right={0} top={270} gap={space.near} padding={18} alignX="center">
      <Ground />
      <richLabel id="currentLabel" {...text.body} />
      <richLabel id="nextLabel" {...text.body} />
      <richLabel id="timeLabel" {...text.body} />
      <richLabel id="costLabel" {...text.body} />
    </column>
    <button id="upgradeButton" skin="GoldButton" label="升级" minWidth={220} centerX={0} bottom={0} />
  </Dialog>
);

/**
 * The parts carry no positions of their own: they follow one another with the dialog's gap, so
 * their order here is their order on the screen. No scroller holds the list, so its rows take
 * their full height.
 */
export const BuildUpSpeedSkin = () => (
  <FlowDialog title="加速" gap={space.row}>
    <label id="timeLabel" {...text.value} />
    <list id="list" layout={{ kind: 'column', gap: space.near }} />
    <richLabel id="totalLabel" {...text.body} />
    <button id="confirmButton" skin="GoldButton" label="使用" minWidth={220} />
  </FlowDialog>
);

/**
 * The count has a fixed width of 56, so the minus and plus buttons stay in place under the finger
 * when the number gains a digit. The name starts at 142 and may be 180 wide, ending at 322, to
 * keep clear of that row; the effect below it has no limit. The icon comes through a list, whose
 * entries are set from outside the skin.
 */
export const BuildUpSpeedItemSkin = () => (
  <skin width={560} height={132}>
    <Ground />
    <list id="iconList" left={10} centerY={0} />
    <label id="nameLabel" {...text.name} size={26} left={142} top={22} maxWidth={180} />
    <label id="effectLabel" {...text.note} left={142} top={70} />
    <row right={12} centerY={0} gap={4} alignY="center">
      <button id="minusButton" skin="MinusButton" />
      <label id="countLabel" {...text.value} width={56} alignX="center" />
      <button id="plusButton" skin="PlusButton" />
    </row>
  </skin>
);
