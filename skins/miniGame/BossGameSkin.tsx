/** The boss game: its levels, the choice of heroes, and the fight. */
import { texts } from '#data/texts/shared';
import { ItemIcon } from '../common/cells.tsx';
import { DungeonPage } from '../common/dungeons.tsx';
import { Ground, Panel, Seal } from '../common/panels.tsx';
import { Scenery } from '../common/scenery.tsx';
import { colour, space, text } from '../common/theme.ts';
import { FlowDialog } from '../common/windows.tsx';

/** So many points of a cell belong to the head that rises above its board. */
const HEAD = 50;
/**
 * Height of a level, with the head included: the board itself keeps 230 - 50 - 6 = 174.
 */
const CELL = 230;

/**
 * The golden frame exists in `selected` alone and has no fill, so the board stays visible through
 * it. The texts are centred between `HEAD` and the lower edge of the board, not in the whole cell,
 * or they would sit too high beside the portrait. Seal and lock share the right side and would
 * overlap, so code should show one of them at most.
 */
export const BossLevelSkin = () => (
  <skin width={700} height={CELL} states={['up', 'selected']}>
    <Panel ground="ink" left={0} right={0} top={HEAD} bottom={6} touchable={false}>
      <rect
        left={3}
        right={3}
        top={3}
        bottom={3}
        radius={14}
        fillAlpha={0}
        stroke={4}
        strokeColor={0xffe08a}
        only="selected"
      />
    </Panel>
    <image id="portraitImg" left={6} bottom={10} touchable={false} />
    <column left={284} top={HEAD} bottom={6} alignY="center" gap={space.tight} touchable={false}>
      <label id="numberLbl" {...text.lightNote} />
      <label id="titleLbl" {...text.lightName} size={34} />
    </column>
    <Seal id="passedGrp" text="已斩" right={26} bottom={50} />
    <image id="lockImg" source="lock_png" right={50} bottom={60} touchable={false} />
  </skin>
);

/**
 * The details are in the foot and lie over a dark sheet that reaches 100 beyond it above and
 * below. `boxGrp` has no height: it follows from the texts and rewards, with `Ground` filling
 * whatever results. The close button and the seal are out of the flow, so they neither push the
 * texts down nor leave a gap when hidden. Inside the padding 700 - 2 × 28 = 644 remain, so a
 * button of 240 at left 200 stands about in the middle. `listGrp` has no layout, so code has to
 * place each level itself.
 */
export const BossGameMainSkin = () => (
  <DungeonPage
    title="斩妖"
    ground="bg_boss_png"
    hasRules={false}
    hasBar={false}
    foot={
      <group id="detailGrp" left={0} right={0} top={0} bottom={0}>
        <rect left={0} right={0} top={-100} bottom={-100} fillAlpha={0.72} touchable={false} />
        <group id="holderGrp" left={25} width={700} touchable={false} />
        <column
          id="boxGrp"
          width={700}
          x={25}
          paddingX={28}
          paddingTop={24}
          paddingBottom={24}
          gap={space.near}
        >
          <Ground />
          <row left={0} right={0} height={48} alignY="center">
            <label id="nameLbl" {...text.heading} size={34} percentWidth={100} />
          </row>
          <label id="storyLbl" {...text.body} width={640} />
          <richLabel id="hintLbl" {...text.body} color={colour.heading} width={640} />
          <list id="rewardList" layout={{ kind: 'row', gap: space.row }} />
          <button id="challengeBtn" skin="GoldButton" label="挑战" minWidth={240} left={200} />
          <button id="foldBtn" skin="CloseButton" inFlow={false} right={-14} top={-28} />
          <Seal id="passedGrp" text="已斩" inFlow={false} right={30} bottom={130} />
        </column>
      </group>
    }
  >
    <scroller id="levelScroller" left={25} right={25} top={0} bottom={0}>
      <group id="listGrp" />
    </scroller>
  </DungeonPage>
);

// ---- choosing heroes

export const BossHeroSkin = () => (
  <skin width={150} height={166}>
    <ItemIcon centerX={0} top={0} touchable={false} />
    <label id="nameLbl" {...text.caption} centerX={0} bottom={8} maxWidth={148} touchable={false} />
    <image id="chosenImg" source="check_on_png" right={6} top={-4} touchable={false} />
  </skin>
);

/** From the lower left corner of the ground to where each hero stands. */
const PLACES = [
  [250, 250],
  [110, 200],
  [290, 130],
  [140, 60],
  [350, 20],
] as const;

/**
 * Shared by preparation and fight, so heroes keep their places towards each other and the boss.
 * `PLACES` counts upwards from the ground, the screen downwards, hence `510 - y`: the first hero,
 * [250, 250], gets y 260, and the last, [350, 20], gets 490, lower on the screen. The place of the
 * boss is already given downwards and must not be turned round.
 */
const FieldPlaces = ({ bottom }: { bottom: number }) => (
  <group id="fieldGrp" left={0} right={0} bottom={bottom} height={520} touchable={false}>
    <group id="bossGrp" x={570} y={330} width={1} height={1} scaleX={1.7} scaleY={1.7} touchable={false} />
    {PLACES.map(([x, y], i) => (
      <group id={`heroGrp${i + 1}`} x={x} y={510 - y} width={1} height={1} touchable={false} />
    ))}
  </group>
);

/**
 * Height of the panel with the heroes. The field's distance from the bottom is derived from it,
 * 492 + 40 = 532, so a higher panel lifts the field as well.
 */
const CHOICE = 492;

/**
 * The list has no scroller, so its rows must fit the panel. With cells of 150 by 166, four columns
 * take 4 × 150 + 3 × 16 = 648. Two rows take 336 and end at 396, above the button; a third would
 * make the list 506 high, more than the panel's 492. More than eight heroes therefore need another
 * layout.
 */
export const BossPrepareSkin = () => (
  <DungeonPage
    title={texts.CHOOSE_HERO}
    ground="bg_arena_chaos_png"
    hasRules={false}
    hasBar={false}
    foot={
      <Panel ground="ink" left={8} right={8} bottom={12} height={CHOICE}>
        <label id="hintLbl" {...text.lightNote} left={24} top={18} maxWidth={600} />
        <label id="countLbl" {...text.lightValue} right={24} top={16} />
        <list id="heroList" centerX={0} top={60} layout={{ kind: 'grid', columns: 4, gapX: 16, gapY: 4 }} />
        <button id="startBtn" skin="GoldButton" label="开战" minWidth={240} centerX={0} bottom={-2} />
      </Panel>
    }
  >
    <FieldPlaces bottom={CHOICE + 40} />
  </DungeonPage>
);

/**
 * The fixed width keeps the values of a column from shifting the next one. `nameLbl` also names
 * the hero's own label in the dialog, so a fact has to be looked up through its `factGrp`.
 */
const Fact = ({ number }: { number: number }) => (
  <row id={`factGrp${number}`} width={250} gap={space.near}>
    <label id="nameLbl" {...text.note} />
    <label id="valueLbl" {...text.value} />
  </row>
);

/**
 * No height is passed, since the length of the skill's text decides it. That text has a fixed
 * width of 440 so that it wraps beside the picture.
 */
export const BossHeroInfoSkin = () => (
  <FlowDialog title="英雄">
    <row left={0} right={0} gap={space.row} alignY="center">
      <ItemIcon />
      <label id="nameLbl" {...text.name} size={34} />
    </row>
    <grid columns={2} gapX={space.row} gapY={space.tight} left={0} right={0}>
      <Fact number={1} />
      <Fact number={2} />
      <Fact number={3} />
      <Fact number={4} />
    </grid>
    <row left={0} right={0} gap={space.row} alignY="center">
      <image id="skillImg" width={84} height={84} />
      <richLabel id="skillLbl" {...text.body} width={440} lineSpacing={6} />
    </row>
  </FlowDialog>
);

// ---- the fight

const STATUS = 230;

/**
 * `wonGrp` comes last so that it covers the fight, and starts hidden. Its rays and title sit in
 * groups of size zero with the picture centred on that point, so code can turn or scale either
 * group and the picture stays in place. In the top panel the bars end 130 from the right: the time
 * takes 18 + 96 = 114 of that, which leaves a gap of 16. The field stands 230 + 180 = 410 above
 * the lower edge, clear of the status panel, which ends at 242.
 */
export const BossBattleSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <Scenery source="bg_arena_chaos_png" />
    <group id="topGrp" left={0} right={0} top={0} height={180} touchable={false}>
      <Panel ground="ink" left={12} right={12} top={16} height={150}>
        <image id="portraitImg" left={14} top={14} width={122} height={122} round />
        <label id="nameLbl" {...text.lightName} left={154} top={16} />
        <group left={154} right={130} top={62} height={32}>
          <progress id="lifeBar" skin="RedBar" left={0} right={0} />
        </group>
        <progress id="energyBar" skin="ThinGoldBar" left={154} right={130} top={106} />
        <column right={18} top={0} bottom={0} width={96} alignX="center" alignY="center">
          <label {...text.lightNote} text="剩余" />
          <label id="timeLbl" {...text.lightValue} size={44} />
        </column>
      </Panel>
    </group>
    <FieldPlaces bottom={STATUS + 180} />
    <Panel id="statusGrp" ground="ink" left={8} right={8} bottom={12} height={STATUS}>
      <list id="statusList" centerX={0} top={14} layout={{ kind: 'row', gap: 8 }} />
    </Panel>
    <group id="wonGrp" left={0} right={0} top={0} bottom={0} touchable={false} visible={false}>
      <rect left={0} right={0} top={0} bottom={0} fillAlpha={0.45} />
      <group id="lightGrp" width={0} height={0} centerX={0} centerY={-120}>
        <image source="img_reward_rays_png" centerX={0} centerY={0} scaleX={2} scaleY={2} />
      </group>
      <group id="titleGrp" width={0} height={0} centerX={0} centerY={-120}>
        <image source="img_victory_png" centerX={0} centerY={0} />
        <Seal text="已斩" left={170} top={30} />
      </group>
    </group>
  </skin>
);

/**
 * The figure stands at x 64, the middle of a window 128 wide, with its feet at 126 of 132; what
 * rises above the window is clipped. Five of these with gaps of 8 take 5 × 136 + 4 × 8 = 712,
 * which just fits the status panel on a screen 750 wide. A wider cell would break that.
 */
export const BossStatusSkin = () => (
  <skin width={136} height={200} touchable={false}>
    <group left={4} right={4} top={0} height={132} clipped clipRadius={12}>
      <Ground of="sunken" alpha={0.35} />
      <group id="figureGrp" x={64} y={126} width={1} height={1} scaleX={0.6} scaleY={0.6} />
    </group>
    <progress id="lifeBar" skin="ThinJadeBar" left={4} right={4} top={138} />
    <progress id="energyBar" skin="ThinGoldBar" left={4} right={4} top={154} />
    <label id="lifeLbl" {...text.caption} size={20} centerX={0} top={170} />
  </skin>
);

/** What a blow takes; that of a skill is marked. */
export const BossBlowSkin = () => (
  <skin layout={{ kind: 'row', gap: 6, alignY: 'center' }} touchable={false}>
    <label id="skillLbl" {...text.blow} size={30} color={0xff9a4d} text="绝技" />
    <label id="amountLbl" {...text.blow} />
  </skin>
);
