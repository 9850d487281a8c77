/** The devils' coming: the ground on which they are fought, and the windows around it. */
import { texts } from '#data/texts/shared';
import { BOTTOM_BAR, TOP_BAR } from '../common/dungeons.tsx';
import { SideShades, TopShade } from '../common/main.tsx';
import { MapLayer } from '../common/map.tsx';
import { Empty, Ground, Panel } from '../common/panels.tsx';
import { RankBoard, Stand } from '../common/stands.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { Answers, Dialog, Window } from '../common/windows.tsx';
import { LogSheet, TabbedRows } from '../game-common/rows.tsx';
import { EventOpeners, EventPrizes } from './pieces.tsx';

/** Room for the chat's button. */
const CHAT = 100;
/**
 * Height kept free for the page tabs at the top of the ranking window. What lies under them is
 * measured from it: the side tabs start at 92 and end at 220 (92 + 128), and the player board
 * starts at 230 (92 + 138), which leaves 10 between them.
 */
const TABS = 92;
/**
 * Each number becomes part of an id and of a picture's name: 3 gives side3 and devil_side_3_png. A
 * further side would need its picture, and room in rows that are laid out for five.
 */
const SIDES = [1, 2, 3, 4, 5];
/**
 * The const assertion keeps kind as the literal 'column'; without it the type would widen to
 * string and no longer tell one kind of layout from another.
 */
const COLUMN = { kind: 'column', gap: space.near } as const;

/** Where the devil stands on its ground, and where the player comes in. */
const PIT = { x: 562, y: 760 };
/**
 * Top left corner of a group 200 wide, so its middle lies at 462 + 100 = 562, straight below the
 * devil at PIT.x. Its top edge is 40 below PIT.y. If the pit moves, this has to move with it,
 * since it is not derived from PIT.
 */
const ANCHOR = { x: 462, y: 800 };

/**
 * The devil is placed in the map's coordinates and moves with it, while the shades, labels and
 * buttons are pinned to the screen's edges. bossGrp starts at 332, 330 (562 - 230, 760 - 430), and
 * its figure at 230, 420 therefore stands at 562, 750. The ids hpBar, attacksLbl and buyBtn occur
 * twice, so they must be looked up through bossGrp, bottomGrp or bossPanel. bossPanel comes last
 * and lies over the bottom strip, but starts at CHAT to leave the chat's button free. Groups that
 * hold buttons are themselves untouchable, so their gaps let taps through to the map.
 */
export const DevilComesMainSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <MapLayer id="mapGrp" width={1125} height={1734}>
      <image source="bg_devil_ground_png" />
      <group id="anchorGrp" {...ANCHOR} width={200} height={200} touchable={false} />
      <group id="bossGrp" x={PIT.x - 230} y={PIT.y - 430} width={460} height={470}>
        <group id="figureGrp" x={230} y={420} width={1} height={1} touchable={false} />
        <column left={60} right={60} top={0} gap={4} alignX="center" touchable={false}>
          <richLabel id="levelLbl" {...text.caption} size={26} />
          <progress id="hpBar" skin="RedBar" width={320} />
          <label id="hintLbl" {...text.caption} size={22} text="点击天魔，即可讨伐" />
        </column>
      </group>
    </MapLayer>

    <SideShades />
    <TopShade height={TOP_BAR + 220} touchable={false} />
    <column id="topGrp" left={16} top={TOP_BAR + 8} gap={4} touchable={false} childrenTouchable={false}>
      <row gap={space.tight} alignY="center">
        <image id="sideImg" source="devil_side_1_png" width={50} height={60} />
        <richLabel id="sideLbl" {...text.caption} size={26} />
      </row>
      <richLabel id="valueLbl" {...text.caption} />
      <richLabel id="countLbl" {...text.caption} />
      <label id="phaseLbl" {...text.caption} color={0xb6f48e} />
      <label id="startLbl" {...text.caption} color={0xb6f48e} />
    </column>
    <button id="ruleBtn" skin="HelpButton" right={16} top={TOP_BAR + 12} />
    <column id="sideGrp" right={8} top={TOP_BAR + 90} gap={4} touchable={false}>
      <EventOpeners shop="天魔商店" />
    </column>

    <group id="bottomGrp" left={0} right={0} bottom={BOTTOM_BAR} height={200} touchable={false}>
      <column id="damageGrp" left={110} bottom={86} gap={2} touchable={false} childrenTouchable={false}>
        {[1, 2, 3].map(number => (
          <richLabel
            id={`damageLbl${number}`}
            {...text.caption}
            size={21}
            stroke={3}
            strokeColor={0x34160b}
          />
        ))}
      </column>
      <row left={110} bottom={16} height={60} gap={space.near} paddingX={20} alignY="center">
        <Ground of="pill" />
        <richLabel id="attacksLbl" {...text.lightBody} />
        <button id="buyBtn" skin="AddButton" />
        <richLabel id="restoreLbl" {...text.lightNote} />
      </row>
      <button id="returnBtn" skin="FeatureButton" icon="act_leave_png" label="返回" right={8} bottom={10} />
    </group>

    <Panel id="bossPanel" left={CHAT} right={8} bottom={BOTTOM_BAR + 8} height={232}>
      <label id="nameLbl" {...text.heading} left={28} top={22} />
      <progress id="hpBar" skin="RedBar" left={28} top={76} width={380} />
      <row left={28} bottom={26} height={60} gap={space.near} alignY="center">
        <label {...text.body} text="讨伐次数" />
        <label id="attacksLbl" {...text.value} color={colour.heading} />
        <button id="buyBtn" skin="AddButton" />
      </row>
      <button id="attackBtn" skin="GoldButton" label="讨伐" minWidth={200} right={28} bottom={24} />
      <button id="closeBtn" skin="CloseButton" right={10} top={8} />
    </Panel>
  </skin>
);

// ---- before it, and after

/** Figures are smaller here: five have to stand side by side. */
const SMALL = 0.7;
/**
 * The space a stand takes once it is scaled: 210 * 0.7 = 147 wide and 398 * 0.7 = 278.6 high. The
 * rows are laid out with these, so a new value of SMALL moves everything along.
 */
const [STAND_WIDTH, STAND_HEIGHT] = [210 * SMALL, 398 * SMALL];

/**
 * The group is 197 wide (147 + 50). The stand starts at 30, so it covers the last 20 of the 50
 * wide badge, which is drawn first. Each champion has a standGrp, told apart by the id of the
 * group around it.
 */
const Champion = ({ side }: { side: number }) => (
  <group id={`side${side}`} width={STAND_WIDTH + 50} height={STAND_HEIGHT} touchable={false}>
    <image source={`devil_side_${side}_png`} width={50} height={60} top={6} touchable={false} />
    <Stand id="standGrp" x={30} scaleX={SMALL} scaleY={SMALL} />
  </group>
);

/** The place where it stands, in a panel; `y` is its middle. */
const Pit = ({ y }: { y: number }) => (
  <group left={6} right={6} top={6} bottom={6} clipped clipRadius={14} touchable={false}>
    <image source="bg_devil_ground_png" centerX={0} top={y - PIT.y} />
  </group>
);

/**
 * championGrp and bossGrp fill the same panel, and bossGrp is drawn later, so it lies on top
 * whenever both are visible. The champions stand in rows of three and two: the second row starts
 * at 52 + 278.6 - 10 = 320.6 and ends at 599.2, just inside the panel's 610. Pit with y 480 shifts
 * the ground picture to -280, which brings its spot at 760 to 480. The prizes start 12 below the
 * panel (668 against 46 + 610).
 */
export const DevilComesActSkin = () => (
  <Window title={texts.DEVIL_COMES} height={1110} grows={false}>
    <label id="timeLbl" {...text.value} color={colour.heading} centerX={0} top={0} />
    <Panel ground="ink" left={0} right={0} top={46} height={610}>
      <group id="championGrp" left={0} right={0} top={0} bottom={0} touchable={false}>
        <label {...text.lightName} text="上次抵御天魔的五方翘楚" centerX={0} top={14} />
        <row top={52} centerX={0} gap={10} touchable={false}>
          {SIDES.slice(0, 3).map(side => (
            <Champion side={side} />
          ))}
        </row>
        <row top={52 + STAND_HEIGHT - 10} centerX={0} gap={40} touchable={false}>
          {SIDES.slice(3).map(side => (
            <Champion side={side} />
          ))}
        </row>
      </group>
      <group id="bossGrp" left={0} right={0} top={0} bottom={0} touchable={false} childrenTouchable={false}>
        <Pit y={480} />
        <image source="hero_pedestal_png" width={360} height={110} centerX={0} bottom={92} />
        <group id="figureGrp" centerX={0} bottom={150} width={1} height={1} scaleX={1.8} scaleY={1.8} />
        <label id="nameLbl" {...text.sceneName} centerX={0} bottom={24} />
      </group>
    </Panel>
    <button id="ruleBtn" skin="HelpButton" right={12} top={58} />
    <EventPrizes top={668} />
    <row id="buttonGrp" left={0} right={0} bottom={0} gap={14} alignX="center" touchable={false}>
      <EventOpeners shop="天魔商店" onPaper />
    </row>
  </Window>
);

/**
 * Panel, picture and name are all untouchable, so a tap anywhere lands on the group, whose id
 * carries the side. Five of them with gaps of 8 take 5 * 122 + 4 * 8 = 642, so there is no room to
 * widen them. The name has a fixed width of 118 and wraps within it.
 */
const SideButton = ({ side }: { side: number }) => (
  <group id={`side${side}`} width={122} height={232}>
    <Panel ground="ink" left={0} right={0} top={0} bottom={0} touchable={false} />
    <image
      source={`devil_side_${side}_png`}
      width={100}
      height={120}
      centerX={0}
      top={14}
      touchable={false}
    />
    <richLabel
      id="nameLbl"
      {...text.lightBody}
      width={118}
      alignX="center"
      centerX={0}
      top={144}
      touchable={false}
    />
  </group>
);

/**
 * The ground is the same picture as on the map, shifted by 410 - 760 = -350 so that the pit lies
 * under the pedestal. The band with the devil's name runs from 466 to 510, over the foot of the
 * 520 high panel, and must stay after the panel to be seen. The sides start at 544, clear of both.
 * The row around them is untouchable, but its buttons are not.
 */
export const DevilComesFirstSkin = () => (
  <Window title={texts.DEVIL_COMES} height={910}>
    <Panel ground="ink" left={0} right={0} top={0} height={520}>
      <Pit y={410} />
      <image source="hero_pedestal_png" width={360} height={110} centerX={0} bottom={66} />
      <group id="figureGrp" centerX={0} bottom={124} width={1} height={1} scaleX={1.45} scaleY={1.45} />
    </Panel>
    <group id="titleGrp" left={0} right={0} top={466} height={44} touchable={false}>
      <image source="band_ink_png" left={20} right={20} centerY={0} />
      <richLabel id="bossLbl" {...text.lightBody} centerX={0} centerY={0} />
    </group>
    <button id="ruleBtn" skin="HelpButton" right={12} top={12} />
    <label id="startLbl" {...text.caption} size={24} color={0xb6f48e} left={20} top={18} />
    <row id="sideGrp" left={0} right={0} top={544} gap={8} alignX="center" touchable={false}>
      {SIDES.map(side => (
        <SideButton side={side} />
      ))}
    </row>
  </Window>
);

/**
 * One dialog serves every side: the first side's badge is just the picture it opens with, and
 * sideImg and textLbl are there to be filled for the side in question. The text is held 10 from
 * both edges, so it wraps instead of running out of the dialog.
 */
export const DevilComesChooseSkin = () => (
  <Dialog title="选择阵营" height={480}>
    <image id="sideImg" source="devil_side_1_png" centerX={0} top={0} />
    <label id="textLbl" {...text.body} left={10} right={10} top={166} alignX="center" />
    <Answers yes="加入" no={texts.LET_ME_THINK} />
  </Dialog>
);

// ---- ranks, tasks, rewards, log

export const DevilSideTabSkin = () => (
  <skin width={121} height={128} states={['up', 'selected', 'disabled']}>
    <Panel ground="sunken" left={0} right={0} top={0} bottom={0} />
    <Ground of="chosen" only="selected" />
    <image id="sideImg" source="devil_side_1_png" width={62} height={75} centerX={0} top={10} />
    <label id="nameLbl" {...text.note} centerX={0} bottom={10} />
  </skin>
);

/**
 * Two views share the space under the page tabs: side tabs with the player board, or guildGrp.
 * guildGrp starts at the same height as sideBar and is drawn last, so the two views overlap unless
 * one is hidden. The guild scroller stops 146 above the bottom, which is the 132 of ownList plus
 * 14 of distance, so the player's own line stays in view while the ranks scroll. Its list is
 * virtual, the own line is not.
 */
export const DevilComesRankSkin = () => (
  <Window title={`${texts.DEVIL_COMES}排行`} height={1150} fits={false}>
    <PageTabs id="tabBar" />
    <tabBar
      id="sideBar"
      left={0}
      right={0}
      top={TABS}
      height={128}
      layout={{ kind: 'row', gap: 8, alignX: 'center' }}
    />
    <RankBoard id="playerBoard" top={TABS + 138} />
    <group id="guildGrp" left={0} right={0} top={TABS} bottom={0}>
      <scroller left={0} right={0} top={0} bottom={146}>
        <list id="rankList" layout={COLUMN} virtual />
      </scroller>
      <Empty text="还没有仙盟上榜" />
      <list id="ownList" left={0} right={0} bottom={0} height={132} />
    </group>
  </Window>
);

/**
 * The title is put together from the event's shared name, so renaming the event there renames this
 * window too. No note is passed here.
 */
export const DevilComesTaskSkin = () => <TabbedRows title={`${texts.DEVIL_COMES}任务`} />;
/**
 * Same rows as the tasks, with a note that tells players the rewards come by mail once the devil
 * has left.
 */
export const DevilComesRewardSkin = () => (
  <TabbedRows title={`${texts.DEVIL_COMES}奖励`} note="天魔离去之后，奖励通过邮件发放" />
);

/**
 * No wording for an empty log is passed, so that case is left to LogSheet.
 */
export const DevilComesLogSkin = () => <LogSheet title={`${texts.DEVIL_COMES}战报`} />;
