/** What the cards do that change the player's name and class. */
import { Field } from '../common/controls.tsx';
import { Badge, Ground, Panel, RowGround } from '../common/panels.tsx';
import { PanelScene } from '../common/scenery.tsx';
import { space, text } from '../common/theme.ts';
import { FlowDialog, Page } from '../common/windows.tsx';
import { field } from '../elements/jsx-runtime.ts';

/**
 * Both labels that change are reached by id: countLbl has no text here and stays blank until it is
 * set. The field is 440 wide and the button at least 220, so a longer caption widens the button
 * and leaves the field alone.
 */
export const ChangeNameSkin = () => (
  <FlowDialog title="改名">
    <label id="countLbl" {...text.body} />
    <Field id="nameInput" placeholder="请输入新名字" width={440} />
    <button id="changeBtn" skin="GoldButton" label="改名" minWidth={220} />
  </FlowDialog>
);

/** Covers the bag, from which it is opened. */
export const ChangeCampSkin = () => (
  <Page title="转职">
    <Panel ground="ink" left={0} right={0} top={0} bottom={318}>
      <PanelScene source="bg_panel_pass_png" />
      <image id="figureImg" width={400} height={416} left={4} bottom={4} />
      <row height={44} paddingX={18} left={16} top={18} alignY="center">
        <Ground of="pill" />
        <label id="currentLbl" {...text.lightValue} size={24} />
      </row>
      <column left={314} right={16} top={84} paddingX={16} paddingY={14} gap={space.near}>
        <Ground of="ink" />
        <label id="nameLbl" {...text.sceneName} size={38} />
        <image source="line_paper_png" left={0} right={0} />
        <label id="descLbl1" {...text.caption} size={24} lineSpacing={6} left={0} right={0} maxLines={3} />
        <label id="descLbl2" {...text.caption} size={24} lineSpacing={6} left={0} right={0} maxLines={3} />
      </column>
    </Panel>
    <list
      id="classList"
      itemSkin="ClassCell"
      layout={{ kind: 'row', gap: 10 }}
      left={0}
      right={0}
      bottom={104}
    />
    <button id="changeBtn" skin="GoldButton" minWidth={240} centerX={0} bottom={0} />
  </Page>
);

/**
 * ChangeCampSkin names this skin by the string "ClassCell", so a new name has to be changed there
 * too. The parts have no ids; field() ties them to jobImg, jobTxt and ifNow of the item shown. The
 * badge rises 14 above the cell: 196 of cell on a foot of 104 ends at 300, the badge at 314, just
 * under the panel that ends at 318.
 */
export const ClassCell = () => (
  <skin states={['up', 'selected']} percentWidth={100} height={196}>
    <RowGround />
    <image source={field('jobImg')} width={116} height={116} centerX={0} top={14} />
    <label {...text.value} text={field('jobTxt')} centerX={0} bottom={14} />
    <group centerX={0} top={-14} visible={field('ifNow')}>
      <Badge colour="jade" text="当前" />
    </group>
  </skin>
);
