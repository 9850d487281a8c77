/** The arena of the player's own server: a ladder of stages in the sky, and what a place on it is worth. */
import { texts as arenaTexts } from '#data/texts/arena';
import { texts } from '#data/texts/shared';
import { texts as shopTexts } from '#data/texts/shop';
import { Attempts, DungeonPage } from '../common/dungeons.tsx';
import { Ground } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';
import { FlowDialog, SceneSheet, Window } from '../common/windows.tsx';
import { OWN_SHARE, OwnShare } from '../game-common/rows.tsx';

/**
 * Height of the sheet at the foot. The sheet floats 16 above the lower edge, so the ladder ends at
 * FOOT + 16 = 242 to stay clear of it.
 */
const FOOT = 226;

/**
 * The ladder scrolls in the page while rank, time and rewards stay put in the foot. In the last
 * row of the sheet the empty group of full width takes up what the others leave, which pushes the
 * two buttons to the right edge; without it they would stand next to the attempts. ladderList is
 * itself untouchable but its children are not barred, so the stages can still be tapped while the
 * space between them takes no touch.
 */
export const ArenaSkin = () => (
  <DungeonPage
    title={arenaTexts.ARENA_TABBAR1}
    ground="bg_contest_ladder_png"
    foot={
      <SceneSheet left={8} right={8} bottom={16} height={FOOT}>
        <column left={0} top={0} gap={2}>
          <label id="rankLbl" {...text.heading} />
          <label id="timeLbl" {...text.note} />
          <richLabel id="goodsLbl" {...text.note} />
        </column>
        <list id="rewardList" right={0} top={0} height={96} layout={{ kind: 'row', gap: 10 }} />
        <row left={0} right={0} bottom={0} gap={space.near} alignY="center">
          <Attempts id="timesGrp" caption={texts.CHALLENGES} />
          <group percentWidth={100} height={10} />
          <button id="rewardBtn" skin="SmallJadeButton" label={texts.RANK_REWARDS} />
          <button id="shopBtn" skin="SmallGoldButton" label={shopTexts.SHOP_STORE_NAME4} />
        </row>
      </SceneSheet>
    }
  >
    <scroller shaded={false} left={0} right={0} top={0} bottom={FOOT + 16}>
      <list id="ladderList" left={0} right={0} touchable={false} />
    </scroller>
  </DungeonPage>
);

/** Stages go down in a zigzag; only the first row has the one above the others. */
const Stage = ({ slot, x, y }: { slot: number; x: number; y: number }) => (
  <group id={`slotGrp${slot}`} x={x} y={y} width={300} height={372} touchable={false}>
    <image id="groundImg" source="arena_stage_png" y={186} />
    <group id="profileGrp" left={50} right={50} top={0} height={230} />
    <group id="figureGrp" width={1} height={1} x={150} y={234} touchable={false} />
    <group x={150} y={302} width={1} height={1} touchable={false}>
      <richLabel id="nameLbl" size={24} bold centerX={0} centerY={0} />
      <row height={32} paddingX={14} centerX={0} centerY={42} alignY="center">
        <Ground of="pill" />
        <label id="strengthLbl" {...text.lightValue} size={22} />
      </row>
    </group>
    <image id="medalImg" x={0} y={176} touchable={false} />
    <row id="rankGrp" x={-4} y={196} height={44} minWidth={64} paddingX={14} alignX="center" alignY="center">
      <Ground of="pill" />
      <label id="rankLbl" {...text.lightValue} size={24} />
    </row>
    <button id="fightBtn" skin="SmallGoldButton" label="挑战" width={148} centerX={0} bottom={-56} />
  </group>
);

/**
 * Slot 0 spans 54 to 354 and slot 1 spans 396 to 696, so both keep 54 from their side of the 750.
 * Slot 2 has its middle at 225 + 150 = 375, the centre. Going down, the steps are even: -245, -20,
 * 205. Slot 2 thus rises 245 above its row, into the one before if there is one, and the first row
 * needs free space above it. The fight button hangs 56 below its stage, so that of slot 1 ends at
 * 205 + 372 + 56 = 633, just past the row's 630. Parts share ids across slots and have to be
 * sought within their slotGrp.
 */
export const CarbonArenaPlayerSkin = () => (
  <skin width={750} height={630} touchable={false}>
    <Stage slot={0} x={54} y={-20} />
    <Stage slot={1} x={396} y={205} />
    <Stage slot={2} x={225} y={-245} />
  </skin>
);

/** What the places are worth every day. */
export const NewArenaRewardSkin = () => (
  <Window title={arenaTexts.ARENA_REWARD1} height={1060}>
    <scroller left={0} right={0} top={0} bottom={OWN_SHARE}>
      <list id="rankList" layout={{ kind: 'column', gap: space.near }} percentWidth={100} />
    </scroller>
    <OwnShare
      prizes="rewardList"
      told={
        <>
          <label id="rankLbl" {...text.value} />
          <label id="paidLbl" {...text.note} />
        </>
      }
    />
  </Window>
);

/** The player stands higher than ever before. */
export const ArenaUpSkin = () => (
  <FlowDialog title={arenaTexts.ARENA_RANKUP} width={560}>
    <group id="summitGrp" width={300} height={250} touchable={false}>
      <image id="lightImg" source="img_reward_rays_png" centerX={0} centerY={0} />
      <image source="img_medal_1_png" centerX={0} centerY={0} scaleX={1.8} scaleY={1.8} />
      <label {...text.blow} size={44} text="独占鳌头" centerX={0} bottom={0} />
    </group>
    <row gap={space.section} alignY="center">
      <label id="beforeLbl" {...text.name} size={34} />
      <group width={28} height={44}>
        <image source="more_below_png" rotation={-90} centerX={0} centerY={0} />
      </group>
      <label id="nowLbl" {...text.heading} size={44} />
    </row>
    <richLabel id="rewardLbl" {...text.value} width={480} alignX="center" />
  </FlowDialog>
);
