/** The two workshops: their terms of study, and what they make. */
import { texts as houseTexts } from '#data/texts/house';
import { BuyNum } from '../common/controls.tsx';
import { Empty, Ground, Panel } from '../common/panels.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { space, text } from '../common/theme.ts';
import { FlowDialog, Window } from '../common/windows.tsx';
import type { Children } from '../elements/elements.ts';

/** `air` stands over the cauldron or the anvil. */
const Workshop = ({ id, top, scene, air }: { id: string; top: number; scene: string; air: Children }) => (
  <Panel id={id} left={0} right={0} top={top} height={436}>
    <group left={8} right={8} top={8} height={220} clipped clipRadius={12}>
      <image source={scene} width={626} height={220} />
      {air}
    </group>
    <row left={24} top={20} height={48} paddingX={18} alignY="center">
      <Ground of="pill" />
      <richLabel id="levelLbl" {...text.lightName} size={26} />
    </row>
    <richLabel id="expLbl" {...text.value} size={24} left={24} top={246} />
    <progress id="expBar" skin="PaperGoldBar" left={22} right={310} top={290} />
    <group id="termGrp" left={20} right={20} bottom={14} height={84}>
      <richLabel id="timeLbl" {...text.body} left={4} top={12} />
      <list id="costList" left={0} bottom={0} />
      <button id="finishBtn" skin="SmallJadeButton" label={houseTexts.SHUGE_DES8} right={0} centerY={0} />
    </group>
    <row id="idleGrp" left={20} right={20} bottom={14} height={84} alignX="center" alignY="center">
      <Ground of="sunken" />
      <label id="noteLbl" {...text.note} text="潜修可获得经验，提升工坊等级" />
    </row>
    <row right={20} top={246} gap={space.near}>
      <button id="upgradeBtn" skin="SmallGoldButton" label="潜修" />
      <button id="makeBtn" skin="SmallJadeButton" label="制作" />
    </row>
  </Panel>
);

/**
 * The panels are 436 high, so the first ends at 450 and the second starts 16 below it and ends at
 * 902. Their inner parts have the same ids, which makes `workshop1` and `workshop2` the only way
 * to tell them apart. The scene is clipped at 220, and the first loop has its origin at 236, below
 * that edge, so whatever it draws under the scene is cut off. The help button's negative offsets
 * put it above the content.
 */
export const BuildWorkshopSkin = () => (
  <Window title="工坊" height={1020} grows={false}>
    <button id="helpBtn" skin="HelpButton" left={-10} top={-62} />
    <Workshop
      id="workshop1"
      top={14}
      scene="workshop_1_png"
      air={<custom is="Loop" of="build_clip_14" x={366} y={236} scaleX={1.4} scaleY={1.4} />}
    />
    <Workshop
      id="workshop2"
      top={466}
      scene="workshop_2_png"
      air={<custom is="Loop" of="build_clip_18" x={444} y={128} />}
    />
  </Window>
);

/**
 * Used twice in one dialog with the same inner ids, so a part has to be reached through the
 * group's own `id`. Cost and button are centred as a pair in a column as high as the group, and
 * stay in the middle whatever height the cost has. The info text has no width limit and can run
 * into that column if it is long.
 */
const Term = ({ id, name }: { id: string; name: string }) => (
  <group id={id} left={0} right={0} height={140}>
    <Ground />
    <label {...text.name} size={28} text={name} left={20} top={30} />
    <label id="infoLbl" {...text.note} left={20} bottom={32} />
    <column right={14} width={290} top={0} bottom={0} gap={space.tight} alignX="center" alignY="center">
      <list id="costList" />
      <button id="buyBtn" skin="SmallGoldButton" label="开始" />
    </column>
  </group>
);

/**
 * The list of coming items is at least 550 wide and centres its entries, so a few stand in the
 * middle, while more widen it and scroll sideways: three of 120 with gaps of 8 take 376 and leave
 * 87 on each side. Its frame has a fixed height of 128, which the note for an empty list shares,
 * so the parts below don't move. `buyGrp` offers the two terms and `termGrp` shows a time with a
 * finish button. `costList` occurs in both terms and in `termGrp`, so look it up through its
 * group.
 */
export const BuildWorkshopUpgradeSkin = () => (
  <FlowDialog title="潜修" gap={space.row}>
    <richLabel id="infoLbl" {...text.value} />
    <label {...text.heading} size={26} text="下一级可制作" />
    <group left={0} right={0} height={128}>
      <scroller direction="horizontal" left={0} right={0} top={0} bottom={0}>
        <list id="nextList" minWidth={550} layout={{ kind: 'row', gap: 8, alignX: 'center' }} />
      </scroller>
      <label id="emptyLbl" {...text.note} text="没有新的物品" centerX={0} centerY={0} />
    </group>
    <column id="buyGrp" left={0} right={0} gap={space.near}>
      <Term id="shortGrp" name={houseTexts.SHUGE_DES9} />
      <Term id="longGrp" name={houseTexts.SHUGE_DES10} />
    </column>
    <column id="termGrp" left={0} right={0} gap={space.near} paddingY={18} alignX="center">
      <Ground />
      <richLabel id="timeLbl" {...text.body} />
      <list id="costList" />
      <button id="finishBtn" skin="JadeButton" label={houseTexts.SHUGE_DES8} />
    </column>
  </FlowDialog>
);

/**
 * The making group has the same bounds as the product panel and comes after it, so once shown it
 * dims the products and lays the scene over them; it starts hidden. `workGrp` is an empty point in
 * the scene for what is added at run time. The 392 at the bottom is the lower panel's 376 and a
 * gap of 16, and it stands in two places that must change together. Five columns of 120 with gaps
 * of 2 need 608. In the lower panel the cost list lies over the right end of the first row, so a
 * long cost can cover the name.
 */
export const BuildWorkshopMakeSkin = () => (
  <Window title="制作" height={1020}>
    <PageTabs id="groupBar" items={[]} />
    <Panel ground="sunken" left={0} right={0} top={92} bottom={392}>
      <scroller left={16} right={10} top={14} bottom={10}>
        <list id="productList" virtual layout={{ kind: 'grid', columns: 5, gapX: 2, gapY: 6 }} />
      </scroller>
      <Empty text="还没有可制作的物品" />
    </Panel>
    <group id="makingGrp" left={0} right={0} top={92} bottom={392} clipped clipRadius={12} visible={false}>
      <rect fillAlpha={0.7} left={0} right={0} top={0} bottom={0} />
      <group width={626} height={220} centerX={0} centerY={0}>
        <image id="sceneImg" width={626} height={220} />
        <group id="workGrp" x={440} y={118} />
      </group>
    </group>
    <Panel left={0} right={0} bottom={0} height={376}>
      <row left={20} right={20} top={16} gap={space.row} alignY="center">
        <list id="itemList" />
        <column gap={space.tight} percentWidth={100}>
          <label id="nameLbl" {...text.name} size={28} />
          <button id="sourceBtn" skin="SmallQuietButton" label="材料来源" />
        </column>
      </row>
      <list id="costList" layout={{ kind: 'row', gap: space.near }} right={14} top={16} />
      <BuyNum id="countNum" centerX={0} bottom={116} />
      <button id="makeBtn" skin="GoldButton" label="制作" minWidth={220} centerX={0} bottom={14} />
    </Panel>
  </Window>
);

/**
 * The ground is hidden in the state `up`, so it marks the selected item alone. The icon list and
 * the lock take no touches, and neither do the icons inside the list, so a tap on them counts for
 * the item and selects it. The name keeps to one line of at most 118, because a second line would
 * grow upwards into the icon.
 */
export const BuildWorkshopItemSkin = () => (
  <skin states={['up', 'selected']} width={120} height={176}>
    <Ground of="chosen" states={{ up: { visible: false } }} />
    <list id="iconList" centerX={0} top={2} touchable={false} childrenTouchable={false} />
    <image id="lockImg" source="lock_png" width={42} height={46} centerX={0} top={38} touchable={false} />
    <label id="nameLbl" {...text.body} size={19} maxWidth={118} maxLines={1} centerX={0} bottom={30} />
    <label id="levelLbl" {...text.note} size={20} centerX={0} bottom={4} />
  </skin>
);
