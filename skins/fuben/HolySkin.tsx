/** The forbidden land: its beasts and poachers, the training, what its levels bring, and its mounts. */
import { texts as dungeonTexts } from '#data/texts/dungeon';
import { texts } from '#data/texts/shared';
import { Attempts, DungeonPage, Spoils } from '../common/dungeons.tsx';
import { Ground, Panel, Seal } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';
import { FlowDialog, SceneSheet, Window } from '../common/windows.tsx';
import { LogWindow } from '../game-common/rows.tsx';

/**
 * Shared by the sheets of both pages, so they stay in one place when the tab changes. The tab bar
 * reaches 14 + 76 = 90 from the bottom and the sheet starts at 104. The beasts' list ends at 104 +
 * 194 + 10 = 308 and follows a change here; the spoils of the poachers' page have their own
 * literal 288 and do not.
 */
const FOOT = { left: 8, right: 8, bottom: 104, height: 194 } as const;

/**
 * Both pages, `beastsGrp` and `poachersGrp`, are in the tree at once and fill the same area, so
 * one has to be hidden while the other is in use. Their contents start at 158, which is 12 below
 * the head panel of 146. `challengeBtn` and `sweepBtn` also share one spot, and the sweep button
 * comes later, so it would cover the other if both were visible.
 */
export const HolyPanelSkin = () => (
  <DungeonPage
    title={dungeonTexts.FUBEN_SSJD}
    ground="bg_holy_png"
    head={
      <Panel ground="ink" left={12} right={12} top={0} height={146}>
        <column left={22} top={14} width={440} gap={space.tight}>
          <row gap={space.row} alignY="center">
            <label id="levelLbl" {...text.lightName} />
            <richLabel id="endLbl" {...text.lightNote} />
          </row>
          <progress id="levelBar" skin="GoldBar" width={440} />
          <richLabel id="leaderLbl" {...text.lightNote} />
        </column>
        <row right={12} top={14} gap={4}>
          <button id="stateBtn" skin="FeatureButton" icon="act_holy_gift_png" />
          <button id="boxBtn" skin="FeatureButton" icon="act_holy_box_png" />
        </row>
      </Panel>
    }
    foot={
      <tabBar
        id="tabBar"
        itemSkin="TopTab"
        layout={{ kind: 'row', gap: space.near }}
        left={8}
        right={8}
        bottom={14}
        height={76}
      />
    }
  >
    <group id="beastsGrp" left={0} right={0} top={0} bottom={0} touchable={false}>
      <list
        id="unitList"
        left={12}
        right={12}
        top={158}
        bottom={FOOT.bottom + FOOT.height + 10}
        layout={{ kind: 'grid', columns: 2, gapX: 10, gapY: 10, alignY: 'center' }}
      />
      <SceneSheet {...FOOT}>
        <column left={0} top={0} gap={space.row}>
          <Attempts id="trainGrp" caption="驯养次数" />
          <row gap={space.near}>
            <button id="logBtn" skin="SmallQuietButton" label="日志" width={130} />
            <button id="iconBtn" skin="SmallQuietButton" label="坐骑图鉴" width={150} />
          </row>
        </column>
        <column right={0} top={0} gap={space.near} alignX="center">
          <list id="costList" minHeight={44} />
          <button id="resetBtn" skin="JadeButton" label="重置" width={200} />
        </column>
      </SceneSheet>
    </group>
    <group id="poachersGrp" left={0} right={0} top={0} bottom={0} touchable={false}>
      <group id="figureGrp" width={1} height={1} centerX={0} centerY={84} touchable={false} />
      <row height={54} paddingX={26} centerX={0} top={158} alignY="center" touchable={false}>
        <Ground of="pill" />
        <label id="nameLbl" {...text.lightName} size={30} />
      </row>
      <Spoils centerX={0} bottom={288} caption="击退奖励" />
      <SceneSheet {...FOOT}>
        <Attempts id="fightGrp" caption={texts.TIMES_LEFT} centerX={0} top={0} />
        <button id="challengeBtn" skin="GoldButton" label="挑战" width={260} centerX={0} bottom={0} />
        <button id="sweepBtn" skin="JadeButton" label="扫荡" width={260} centerX={0} bottom={0} />
      </SceneSheet>
    </group>
  </DungeonPage>
);

/** A head in the frame of its quality; `levelGrp` is there where a level counts. */
export const HolyHeadSkin = () => (
  <skin width={104} height={104}>
    <image id="frameImg" source="cell_empty_png" width={104} height={104} />
    <group x={9} y={9} width={86} height={86} clipped clipRadius={10}>
      <image id="headImg" width={86} height={86} />
    </group>
    <row id="levelGrp" height={30} paddingX={8} right={4} bottom={4} alignY="center">
      <label id="levelLbl" {...text.count} size={20} />
    </row>
  </skin>
);

/**
 * The head takes 14 to 118 across, and the name and favour start at 130. That leaves 358 − 130 −
 * 16 = 212 for the bar of 210, so a wider bar would pass the margin. The training button and the
 * tamed seal both belong at the foot, one in place of the other. Two such cards with a gap of 10
 * need 726 in width.
 */
export const HolyItemSkin = () => (
  <skin width={358} height={304}>
    <Ground />
    <list id="headList" left={14} top={14} width={104} height={104} />
    <column left={130} right={16} top={18} gap={space.near}>
      <label id="nameLbl" {...text.value} />
      <progress id="favourBar" skin="JadeBarOnPaper" width={210} />
    </column>
    <list id="rewardList" centerX={0} top={126} height={96} layout={{ kind: 'row', gap: 10 }} />
    <button id="trainBtn" skin="SmallGoldButton" label="驯养" width={170} centerX={0} bottom={10} />
    <Seal id="tamedGrp" text="已驯服" centerX={0} bottom={-2} />
  </skin>
);

/**
 * The bands from left to right, mirrored around the red one in the middle: yellow, orange, red,
 * orange, yellow. They answer to the three labels for red, orange and yellow under the bar, so a
 * new shade needs a label too. Only colours are kept here; the rectangles get a height of 48 but
 * no width.
 */
const AREAS = [
  { shade: 0xe8c04a },
  { shade: 0xe88a3a },
  { shade: 0xc8402a },
  { shade: 0xe88a3a },
  { shade: 0xe8c04a },
] as const;

/**
 * The bands fill 8 to 544 of the 552 wide bar, 8 being left free at each end. The pointer starts
 * at x 8 with its pivot at 15, so the point 15 into its picture marks the left end of the bands;
 * the middle of the red band would be at 8 + 268 = 276 if the five are equally wide. Start and
 * stop lie on the same spot and must not be shown together. `gainLbl` comes last so that it is
 * drawn over the favour bar.
 */
export const HolyTrainSkin = () => (
  <Window title="驯养" height={860}>
    <group left={0} right={0} top={0} height={330}>
      <image source="holy_meadow_png" centerX={0} />
      <group id="figureGrp" width={1} height={1} centerX={0} y={278} touchable={false} />
      <list id="headList" centerX={0} top={18} height={104} layout={{ kind: 'row', gap: 330 }} />
    </group>
    <column left={0} right={0} top={344} gap={space.near} alignX="center">
      <richLabel id="nameLbl" {...text.name} />
      <progress id="favourBar" skin="JadeBarOnPaper" width={480} />
    </column>
    <group id="barGrp" width={552} height={84} centerX={0} top={452} touchable={false}>
      <image source="panel_ink_png" left={0} right={0} top={8} bottom={8} />
      <row id="areaGrp" x={8} y={18} width={536} height={48} gap={0}>
        {AREAS.map(({ shade }) => (
          <rect color={shade} height={48} />
        ))}
      </row>
      <image id="pointerImg" source="holy_pointer_png" x={8} y={4} pivotX={15} />
    </group>
    <row centerX={0} top={552} gap={space.section}>
      <label id="redLbl" {...text.note} />
      <label id="orangeLbl" {...text.note} />
      <label id="yellowLbl" {...text.note} />
    </row>
    <label id="timesLbl" {...text.note} centerX={0} bottom={92} />
    <button id="startBtn" skin="GoldButton" label="开始" width={260} centerX={0} bottom={0} />
    <button id="stopBtn" skin="RedButton" label="停" width={260} centerX={0} bottom={0} />
    <label id="gainLbl" size={30} bold color={0x3aa148} centerX={0} y={380} touchable={false} />
  </Window>
);

/**
 * Only the title is set here; the rest of the window is taken from `LogWindow`, so a change there
 * reaches this log as well.
 */
export const HolyLogSkin = () => <LogWindow title="禁地日志" />;

/**
 * The dialog is given no height, unlike the training window with its fixed 860. The mounts fill
 * rows of three: seven of them take three rows, the last holding one.
 */
export const HolyIconSkin = () => (
  <FlowDialog title="坐骑图鉴">
    <list id="mountList" layout={{ kind: 'grid', columns: 3, gapX: 14, gapY: 14 }} />
  </FlowDialog>
);
