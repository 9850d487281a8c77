/** What is done to identified pieces of equipment: enchanting them, and drawing a camp for them. */
import { texts } from '#data/texts/shared';
import { ItemIcon } from '../common/cells.tsx';
import { Panel } from '../common/panels.tsx';
import { PickWindow } from '../common/picks.tsx';
import { colour, space, text } from '../common/theme.ts';
import { FlowDialog, Window } from '../common/windows.tsx';

/**
 * Both enchantment panels take this width, which keeps the old and the new lines directly
 * comparable.
 */
const COLUMN = 315;
/**
 * Height of the two panels, and the base for what lies under them: the lock row starts at 438 and
 * the hint at 460. Raise it and both move down, but the cost panel stays, since it hangs from the
 * bottom.
 */
const LINES = 430;

/**
 * The side is chosen by comparing `right` with `undefined`, because the only value it can have is
 * 0. A plain truth test would take 0 for absent and lay the new enchantment over the current one.
 * Both panels have the same inner ids, so reach them through `currentGrp` or `newGrp`.
 */
const Enchantment = ({ id, title, right }: { id: string; title: string; right?: 0 }) => (
  <Panel id={id} width={COLUMN} height={LINES} top={0} {...(right === undefined ? { left: 0 } : { right })}>
    <column left={0} right={0} top={14} gap={space.tight} alignX="center">
      <label {...text.note} text={title} />
      <label id="nameLbl" {...text.heading} />
      <image id="noneImg" source="nothing_here_png" />
      <list id="rangeList" layout={{ kind: 'column', gap: 2 }} />
      <richLabel id="suitLbl" {...text.note} lineSpacing={8} width={280} alignX="center" />
    </column>
  </Panel>
);

/**
 * The lock row fills 438 to 510 and the hint begins at 460, so they share one strip and would
 * cover each other if shown together.
 */
export const EquipFuMoSkin = () => (
  <Window title="附魔" height={842}>
    <Enchantment id="currentGrp" title="当前附魔" />
    <Enchantment id="newGrp" title="新的附魔" right={0} />
    <row left={0} top={LINES + 8} height={72} gap={space.section} alignY="center">
      <checkBox id="lockBox1" skin="Tick" label="保留第一条" />
      <checkBox id="lockBox2" skin="Tick" label="保留第二条" />
      <list id="lockCostList" layout={{ kind: 'row' }} />
    </row>
    <label
      id="hintLbl"
      {...text.note}
      text="附魔后获得三条随机属性，保存时可以保留一条已有属性"
      centerX={0}
      top={LINES + 30}
    />
    <Panel ground="sunken" left={0} right={0} bottom={98} height={104}>
      <list id="costList" layout={{ kind: 'row' }} left={20} centerY={0} />
      <button id="materialBtn" skin="SmallQuietButton" label="更换符箓" right={20} centerY={0} />
    </Panel>
    <row centerX={0} bottom={0} gap={space.edge}>
      <button id="enchantBtn" skin="JadeButton" label="附魔" minWidth={220} />
      <button id="saveBtn" skin="GoldButton" label="保存" minWidth={220} />
    </row>
  </Window>
);

export const EquipFuMoItemSelectSkin = () => <PickWindow title="选择符箓" empty="背包中没有附魔用的符箓" />;

/**
 * The board is a square, and its half, 300, is the origin for the camps. The name and hint below
 * start from it too, at 608.
 */
const BOARD = 600;
/** From the middle of the board to its camps, as it is drawn. */
const REACH = 206;
/**
 * Side of a camp's seal, on the board and again in the result dialog.
 */
const SEAL = 140;

/** One of the places around the board, 1 to 5. */
const Camp = ({ number }: { number: number }) => {
  // A fifth of a turn, 72 degrees, for each camp, less a quarter turn so that camp 1 is at the
  // top. As y grows downwards, the numbers go clockwise: camp 2 is at -18 degrees, to the upper
  // right.
  const angle = ((number - 1) * 2 * Math.PI) / 5 - Math.PI / 2;
  // `x` and `y` place the pivot near the seal's middle, not its corner. Camp 1 gets x 300 and y
  // 296 - 206 = 90. The 4 taken from y matches the item icon, which is also raised by 4, so the
  // ring stays centred on it.
  return (
    <group
      id={`camp${number}`}
      width={SEAL}
      height={SEAL}
      pivotX={SEAL / 2}
      pivotY={SEAL / 2 - 2}
      x={BOARD / 2 + REACH * Math.cos(angle)}
      y={BOARD / 2 - 4 + REACH * Math.sin(angle)}
    >
      <image source={`img_camp_seal_${number}_png`} />
      <image id="lightImg" source="img_formation_light_png" x={-15} y={-15} visible={false} />
      <label id="campLbl" {...text.count} size={24} centerX={0} bottom={-2} />
    </group>
  );
};

/**
 * Every camp's `lightImg` starts hidden, so a camp glows only once code turns its light on.
 */
export const EquipTuoYinSkin = () => (
  <Window title="阵营拓印" height={950}>
    <group width={BOARD} height={BOARD} centerX={0} top={0}>
      <image source="img_formation_png" />
      <ItemIcon centerX={0} centerY={-4} />
      {[1, 2, 3, 4, 5].map(number => (
        <Camp number={number} />
      ))}
    </group>
    <column centerX={0} top={BOARD + 8} gap={space.tight} alignX="center">
      <label id="nameLbl" {...text.name} />
      <label id="hintLbl" {...text.note} />
    </column>
    <list id="costList" layout={{ kind: 'row' }} centerX={0} bottom={96} />
    <button id="imprintBtn" skin="GoldButton" label="拓印" minWidth={220} centerX={0} bottom={0} />
  </Window>
);

export const EquipTuoYinResultSkin = () => (
  <FlowDialog title="拓印成功">
    <image id="campImg" width={SEAL} height={SEAL} />
    <label id="campLbl" {...text.name} color={colour.heading} />
    <checkBox id="hideBox" skin="Tick" label={texts.NOT_AGAIN_TODAY} />
    <button id="yesBtn" skin="GoldButton" label="确定" minWidth={220} />
  </FlowDialog>
);
