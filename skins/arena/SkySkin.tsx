/** The sky arena: six opponents, and the military rank that the player has. */
import { texts as arenaTexts } from '#data/texts/arena';
import { texts } from '#data/texts/shared';
import { Head } from '../common/cells.tsx';
import { Attempts, DungeonPage } from '../common/dungeons.tsx';
import { Ground, Seal } from '../common/panels.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { colour, space, text } from '../common/theme.ts';
import { FlowDialog, SceneSheet, Window } from '../common/windows.tsx';
import { OWN_SHARE, OwnShare, Row } from '../game-common/rows.tsx';

/**
 * Height of the sheet at the foot, from which the rest is measured. The sheet ends 16 + 224 = 240
 * above the bottom and the row of buttons starts at 250, so 10 remain between them. The list of
 * opponents stops at 364, which leaves 114 for that row. A change here moves all three together.
 */
const FOOT = 224;

/**
 * The foot is handed over apart from the children, which are only the opponents. In the grid two
 * items of 352 and a gap of 14 make 718 across, and six opponents fill three rows, 3 × 236 + 2 ×
 * 12 = 732 high; `alignY` keeps them in the middle when the page is taller. The empty group with
 * full percent width takes up what is left of the button row and so pushes the cost and the
 * refresh button to the right edge. The halo is written before the sign to lie behind it, and at
 * 210 it reaches 30 beyond the box of 150 on every side.
 */
export const ArenaSkySkin = () => (
  <DungeonPage
    title="天梯"
    ground="bg_contest_heaven_png"
    foot={
      <>
        <row left={10} right={10} bottom={FOOT + 26} gap={space.tight} alignY="center">
          <button id="ranksBtn" skin="FeatureButton" icon="act_honours_png" label="军衔" />
          <button id="rewardBtn" skin="FeatureButton" icon="act_online_reward_png" label="奖励" />
          <button id="boardBtn" skin="FeatureButton" icon="act_rank_png" label={texts.RANK_BOARD} />
          <group percentWidth={100} height={10} />
          <list id="costList" />
          <button id="refreshBtn" skin="SmallJadeButton" label={texts.OTHERS_PLEASE} />
        </row>
        <SceneSheet left={8} right={8} bottom={16} height={FOOT}>
          <group left={0} top={10} width={150} height={150} touchable={false}>
            <image id="lightImg" source="place_halo_png" centerX={0} centerY={0} width={210} height={210} />
            <image id="signImg" width={150} height={150} />
          </group>
          <column left={172} top={0} gap={space.tight}>
            <label id="nameLbl" {...text.heading} />
            <richLabel id="pointsLbl" {...text.body} />
          </column>
          <Attempts id="timesGrp" caption={texts.CHALLENGES} left={172} bottom={0} />
          <column right={0} top={-8} gap={2} alignX="center">
            <label {...text.note} text={arenaTexts.ARENA_REWARD2} />
            <list id="rewardList" height={96} layout={{ kind: 'row', gap: 10 }} />
          </column>
        </SceneSheet>
      </>
    }
  >
    <list
      id="opponentList"
      left={16}
      right={16}
      top={0}
      bottom={FOOT + 140}
      layout={{ kind: 'grid', columns: 2, gapX: 14, gapY: 12, alignY: 'center' }}
    />
  </DungeonPage>
);

/** The opponent stands before the plate that tells of him, and looks away from it: so no weapon crosses its words. */
export const ArenaSkyItemSkin = () => (
  <skin width={352} height={236}>
    <image source="panel_ink_png" left={56} right={0} top={10} bottom={6} />
    <image source="hero_pedestal_png" left={-4} bottom={0} width={176} height={58} />
    <group
      id="figureGrp"
      width={1}
      height={1}
      x={84}
      y={206}
      scaleX={-0.68}
      scaleY={0.68}
      touchable={false}
    />
    <Head id="headGrp" x={166} y={16} scaleX={0.62} scaleY={0.62} />
    <image id="signImg" x={256} y={16} width={64} height={64} touchable={false} />
    <column left={166} right={10} top={86} gap={0}>
      <label id="nameLbl" {...text.lightValue} size={24} color={colour.cream} maxWidth={176} maxLines={1} />
      <row gap={8} alignY="center">
        <label id="levelLbl" {...text.lightNote} />
        <label id="rankLbl" {...text.lightValue} size={22} maxWidth={118} maxLines={1} />
      </row>
      <label id="strengthLbl" {...text.lightNote} size={20} />
    </column>
    <button id="fightBtn" skin="SmallGoldButton" label="挑战" width={150} right={22} bottom={-4} />
    <Seal id="beatenGrp" text={texts.BEATEN} right={30} bottom={2} />
    <row id="lostGrp" right={18} bottom={12} height={44} paddingX={20} alignY="center">
      <Ground of="sunken" />
      <label {...text.body} color={colour.faint} text="来日再战" />
    </row>
  </skin>
);

/** A new military rank. */
export const ArenaRankUpSkin = () => (
  <FlowDialog title="军衔晋升" width={560}>
    <group width={300} height={270} touchable={false}>
      <image id="lightImg" source="img_reward_rays_png" centerX={0} centerY={0} />
      <image id="signImg" width={220} height={220} centerX={0} centerY={0} />
    </group>
    <label id="nameLbl" {...text.heading} size={40} />
    <label {...text.note} text={texts.TAP_BESIDE_TO_GO_ON} />
  </FlowDialog>
);

/** What ranks and places of a season are worth. */
export const ArenaRewardSkin = () => (
  <Window title="天梯奖励" height={1120}>
    <PageTabs id="tabBar" />
    <scroller id="rewardScroller" left={0} right={0} top={94} bottom={OWN_SHARE}>
      <list id="rewardList" layout={{ kind: 'column', gap: space.near }} percentWidth={100} />
    </scroller>
    <label
      id="hintLbl"
      {...text.note}
      text="军衔达到天将五阶方可入榜，赛季结算时按名次发放"
      centerX={0}
      bottom={4}
    />
    <OwnShare
      id="ownGrp"
      prizes="ownList"
      told={
        <>
          <label {...text.note} text="我的军衔" />
          <label id="nameLbl" {...text.value} />
        </>
      }
    />
  </Window>
);

/**
 * Reward for a military rank. The name takes the width that the sign and the prizes leave over, so
 * the prizes stay at the right edge however many there are; a long list narrows the name. The
 * picture of the sign has no source here and must be given one for each item.
 */
export const ArenaRuleItemSkin = () => (
  <Row height={152}>
    <image id="signImg" width={110} height={110} />
    <label id="nameLbl" {...text.value} percentWidth={100} />
    <list id="rewardList" height={96} layout={{ kind: 'row', gap: space.near }} />
  </Row>
);

/**
 * Reward for a place in the season's list. Two pairs of parts share a spot and need switching
 * whenever an item is filled: the medal and the number of the place share one centre, and
 * `playerGrp` and `emptyLbl` lie in the same group, one for a place that is taken and the other
 * for a vacant one. The hidden state has to be set both ways, or an item that is filled again
 * keeps what it showed before. The name starts at 122 to stay clear of the head and may break into
 * two lines of 130.
 */
export const ArenaRuleItem2Skin = () => (
  <Row height={152}>
    <group width={70} height={104}>
      <image id="medalImg" centerX={0} centerY={0} />
      <label id="rankLbl" {...text.name} centerX={0} centerY={0} />
    </group>
    <group percentWidth={100} height={122}>
      <group id="playerGrp" left={0} right={0} top={0} bottom={0}>
        <Head id="headGrp" />
        <label id="nameLbl" {...text.value} size={24} left={122} centerY={-6} maxWidth={130} maxLines={2} />
      </group>
      <label id="emptyLbl" {...text.body} color={colour.faint} text={texts.VACANT} left={20} centerY={0} />
    </group>
    <list id="rewardList" height={96} layout={{ kind: 'row', gap: space.near }} />
  </Row>
);

/** Where the names of both begin. */
const [MEN, WOMEN] = [150, 410];

/** All military ranks, as men and as women hold them. */
export const MilitaryRankSkin = () => (
  <Window title="军衔一览" height={1060}>
    <label {...text.note} text="男" left={MEN} top={2} />
    <label {...text.note} text="女" left={WOMEN} top={2} />
    <scroller left={0} right={0} top={44} bottom={0}>
      <list id="rankList" layout={{ kind: 'column', gap: 0 }} percentWidth={100} />
    </scroller>
  </Window>
);

/**
 * The names use the same `MEN` and `WOMEN` offsets as the captions above the list. They line up
 * because scroller and captions are measured from the same left edge; an inset on the scroller or
 * the list would shift the names away from their captions. The sign covers 24 to 116, which leaves
 * 34 before the first name. The stripe is written first to lie behind everything, and as the list
 * has no gap, the stripes of neighbouring ranks touch.
 */
export const MilitaryRankItemSkin = () => (
  <skin percentWidth={100} minWidth={600} height={104}>
    <image id="stripeImg" left={0} right={0} top={0} bottom={0} />
    <image id="signImg" left={24} centerY={0} width={92} height={92} />
    <label id="nameLbl" {...text.value} left={MEN} centerY={0} />
    <label id="name2Lbl" {...text.value} left={WOMEN} centerY={0} />
  </skin>
);
