/** Draws of festivals: heroes whom the player chooses, and the wheel that the player fills. */
import { texts as activityTexts } from '#data/texts/activity';
import { texts } from '#data/texts/shared';
import { ActivityBanner, LOW_BANNER } from '../../common/activities.tsx';
import { ItemIcon, ReadyRays } from '../../common/cells.tsx';
import { Ground, Heading, Panel } from '../../common/panels.tsx';
import { PanelScene } from '../../common/scenery.tsx';
import { BoxBar } from '../../common/stands.tsx';
import { colour, space, text } from '../../common/theme.ts';
import { DrawRow, LightWheel, PointerWheel } from '../../common/wheels.tsx';
import { Dialog, FlowDialog, Window } from '../../common/windows.tsx';
import type { Elements } from '../../elements/elements.ts';
import { RowList } from '../../game-common/rows.tsx';

/** Below the draws there is nothing. */
const DRAWS = 176;
/**
 * Where the panels below the low banner begin, 10 under its edge. It is derived from the banner's
 * height, so the layouts here move along when that changes.
 */
const BELOW = LOW_BANNER + 10;

/** A hero's figure with its name. */
const Candidate = ({
  scale,
  width = 200,
  ...group
}: { scale: number; width?: number } & Elements['group']) => (
  <group width={width} height={270} {...group}>
    <image source="hero_pedestal_png" width={width} height={width / 3} bottom={22} />
    <group
      id="figureGrp"
      width={1}
      height={1}
      centerX={0}
      bottom={56}
      scaleX={scale}
      scaleY={scale}
      touchable={false}
    />
    <label id="nameLbl" {...text.sceneValue} centerX={0} bottom={0} />
  </group>
);

/**
 * The caller's properties are spread last, so they add a position and can also replace any
 * default, the id and label included. Inside a column no position is needed, since the column
 * places the button.
 */
const ToOdds = (button: Elements['button']) => (
  <button
    id="rateBtn"
    skin="FeatureButton"
    icon="act_help_png"
    label={activityTexts.WELFARE_SHOW_PROBABILITY}
    {...button}
  />
);

/**
 * `threeGrp` and `fiveGrp` are two arrangements over the same area, and neither is hidden here, so
 * code has to leave just one visible. Both contain `firstGrp`, `secondGrp` and `thirdGrp`, and
 * every candidate has its own `figureGrp` and `nameLbl`; look them up inside the arrangement in
 * use, not across the whole skin. The first hero has the largest scale and comes last, so it is
 * drawn in front of its neighbours. Both groups end 46 above the panel's bottom, which keeps the
 * progress bar free. The panel itself ends 10 above the 176 reserved for the draws.
 */
export const HolidayEliteRecruitSkin = () => (
  <skin>
    <ActivityBanner height={LOW_BANNER} />
    <Panel ground="ink" left={0} right={0} top={BELOW} bottom={DRAWS + 10}>
      <PanelScene source="bg_panel_fair_png" />
      <group id="threeGrp" left={14} right={14} top={0} bottom={46}>
        <Candidate id="secondGrp" scale={0.4} left={0} bottom={0} />
        <Candidate id="thirdGrp" scale={0.4} right={0} bottom={0} />
        <Candidate id="firstGrp" scale={0.54} centerX={0} bottom={0} />
      </group>
      <group id="fiveGrp" left={6} right={6} top={0} bottom={46}>
        <Candidate id="fourthGrp" scale={0.26} width={120} left={0} bottom={0} />
        <Candidate id="fifthGrp" scale={0.26} width={120} right={0} bottom={0} />
        <Candidate id="secondGrp" scale={0.3} width={130} left={118} bottom={0} />
        <Candidate id="thirdGrp" scale={0.3} width={130} right={118} bottom={0} />
        <Candidate id="firstGrp" scale={0.46} width={170} centerX={0} bottom={0} />
      </group>
      <richLabel id="headlineLbl" {...text.lightBody} centerX={0} top={14} />
      <ToOdds right={8} top={6} />
      <progress id="progressBar" skin="GoldBar" left={24} right={24} bottom={10} />
    </Panel>
    <DrawRow id="drawGrp" one={texts.RECRUIT_ONCE} ten={texts.RECRUIT_TEN} centerX={0} bottom={0} />
    <button
      id="chooseBtn"
      skin="PaperFeatureButton"
      icon="act_recruit_png"
      label={texts.CHOOSE_HERO}
      left={-4}
      bottom={4}
    />
    <button
      id="rewardBtn"
      skin="PaperFeatureButton"
      icon="act_first_charge_png"
      label="招募宝箱"
      right={-4}
      bottom={4}
    />
  </skin>
);

/**
 * The panel ends 140 higher than the top of the draws, and that gap holds the bar of boxes.
 * `emptyLbl` stands where the hero's figure would be, so it is meant for the time before a hero is
 * chosen and has to be hidden afterwards. The headline is held to a width of 250, which keeps it
 * to the left of the figure.
 */
export const HolidayHeroBackSkin = () => (
  <skin>
    <ActivityBanner height={LOW_BANNER} />
    <Panel ground="ink" left={0} right={0} top={BELOW} bottom={DRAWS + 140}>
      <PanelScene source="bg_panel_fair_png" />
      <Candidate id="heroGrp" scale={0.56} centerX={0} bottom={6} />
      <label id="emptyLbl" {...text.sceneValue} text="请先选择想要迎回的英雄" centerX={0} bottom={130} />
      <richLabel id="headlineLbl" {...text.caption} width={250} left={18} top={14} />
      <button
        id="chooseBtn"
        skin="FeatureButton"
        icon="act_recruit_png"
        label={texts.CHOOSE_HERO}
        left={10}
        bottom={8}
      />
      <column right={10} bottom={8} gap={space.near}>
        <button
          id="previewBtn"
          skin="FeatureButton"
          icon="act_first_charge_png"
          label={texts.REWARD_PREVIEW}
        />
        <ToOdds />
      </column>
    </Panel>
    <BoxBar id="boxGrp" left={0} right={0} bottom={DRAWS} icon="act_recruit_png" caption={texts.RECRUITED} />
    <DrawRow id="drawGrp" one={texts.RECRUIT_ONCE} ten={texts.RECRUIT_TEN} centerX={0} bottom={0} />
  </skin>
);

/**
 * The children have no positions and the dialog no height: `FlowDialog` arranges them one after
 * another, so their order here is their order on the screen. The hero grid has no scroller around
 * it.
 */
export const EliteRecruitChooseSkin = () => (
  <FlowDialog title={texts.CHOOSE_HERO}>
    <label {...text.note} text={texts.TAP_CHOOSES_HOLD_SHOWS} />
    <list id="heroList" layout={{ kind: 'grid', columns: 4, gapX: 16, gapY: 16, alignX: 'center' }} />
    <button id="confirmBtn" skin="GoldButton" label="确定" minWidth={220} />
  </FlowDialog>
);

/**
 * The rates stand outside the scroller and have the first 60 units to themselves. Text that needs
 * more lines than fit there would run into the items, so the scroller's top has to grow with it.
 */
export const HeroBackPreviewSkin = () => (
  <Window title={texts.REWARD_PREVIEW} height={1000}>
    <richLabel id="rateLbl" {...text.body} left={0} right={0} top={0} alignX="center" lineSpacing={6} />
    <scroller id="itemScroller" left={0} right={0} top={60} bottom={0}>
      <list
        id="itemList"
        percentWidth={100}
        layout={{ kind: 'grid', columns: 5, gapX: 8, gapY: 10, alignX: 'center' }}
      />
    </scroller>
  </Window>
);

/**
 * The count and the hint form a centred column at the top, and the boxes start at a fixed 92. A
 * longer text above does not push the boxes down.
 */
export const EliteRecruitRewardSkin = () => (
  <Dialog title="招募宝箱" height={380}>
    <column left={0} right={0} top={0} gap={space.row} alignX="center">
      <label id="countLbl" {...text.value} color={colour.enough} />
      <label {...text.note} text="累计招募达到次数即可开启，轻触查看奖励" />
    </column>
    <BoxBar id="boxGrp" left={0} right={0} top={92} />
  </Dialog>
);

/**
 * The rays come first, so they shine from behind the icon. The icon is centred with 4 at each side
 * and ends at 4 + 96 = 100, which leaves 32 of the height for the number needed.
 */
export const EliteRewardSkin = () => (
  <skin width={104} height={132}>
    <ReadyRays />
    <ItemIcon size={96} centerX={0} top={4} />
    <label id="needLbl" {...text.note} bold centerX={0} bottom={0} />
  </skin>
);

/**
 * The scale of the pointer wheel. It is applied twice: to the wheel itself, and to the group
 * around it, which gets the reduced size of 620 * 0.74 = 458.8. That way the centring works with
 * the size that is seen and not with the full 620. Both uses have to stay in step.
 */
const WHEEL = 0.74;

/** The wheel stands in the street of the fair, which grows with tall phones. */
export const HolidayTurnSelfChooseSkin = () => (
  <skin>
    <ActivityBanner height={LOW_BANNER} />
    <Panel ground="ink" left={0} right={0} top={BELOW} bottom={DRAWS + 44}>
      <PanelScene source="bg_panel_fair_png" />
      <group width={620 * WHEEL} height={620 * WHEEL} centerX={0} centerY={14}>
        <PointerWheel id="wheelGrp" scaleX={WHEEL} scaleY={WHEEL} />
      </group>
      <richLabel id="hintLbl" {...text.caption} left={16} top={14} />
      <column right={16} top={14} gap={space.tight} alignX="center">
        <label id="progressLbl" {...text.caption} />
        <progress id="progressBar" skin="PaperJadeBar" width={130} />
      </column>
      <button
        id="chooseBtn"
        skin="SmallJadeButton"
        label={texts.CHOOSE_REWARD}
        width={150}
        left={10}
        bottom={8}
      />
      <button id="rateBtn" skin="SmallQuietButton" label="概率" width={130} right={10} bottom={8} />
    </Panel>
    <DrawRow id="drawGrp" one={texts.SPIN_ONCE} ten="转十次" centerX={0} bottom={0} />
  </skin>
);

/**
 * The controls sit in the middle of the wheel and not in a row of draws, so the panel may reach
 * down to 126, which is 10 above the column of 116 at the bottom. The four buttons share one
 * centred row. Their minimum widths alone add up to 220 + 200 + 200 + 220 = 840, so the row counts
 * on code showing only those that suit the moment: choosing, spinning or starting again.
 */
export const HolidayTurnSelfChoose2Skin = () => (
  <skin>
    <ActivityBanner height={LOW_BANNER} />
    <Panel ground="ink" left={0} right={0} top={BELOW} bottom={126}>
      <PanelScene source="bg_panel_fair_png" />
      <LightWheel id="wheelGrp" columns={6} rows={3} scale={0.84} centerX={0} centerY={24}>
        <row centerX={0} centerY={0} gap={space.near}>
          <button id="chooseBtn" skin="GoldButton" label={texts.CHOOSE_REWARD} minWidth={220} />
          <button id="spinBtn" skin="GoldButton" label="转动" minWidth={200} />
          <button id="quickBtn" skin="JadeButton" label="极速转动" minWidth={200} />
          <button id="resetBtn" skin="GoldButton" label="再来一轮" minWidth={220} />
        </row>
      </LightWheel>
    </Panel>
    <column left={0} right={0} bottom={0} height={116} gap={space.near} alignX="center" alignY="center">
      <richLabel id="hintLbl" {...text.note} alignX="center" />
      <row gap={space.section} alignY="center">
        <richLabel id="spinsLbl" {...text.body} />
        <button id="finishBtn" skin="SmallJadeButton" label="累计奖励" width={160} />
        <button id="rateBtn" skin="SmallQuietButton" label="概率" width={110} />
        <checkBox id="skipBox" skin="Tick" label={texts.SKIP_ANIMATION} />
      </row>
    </column>
  </skin>
);

/**
 * Each entry of `tierList` is one tier with a count of its own, while the `countLbl` at the top
 * belongs to the window as a whole. That label and the confirm button stay outside the scroller,
 * so both remain visible while the tiers scroll.
 */
export const WealSelfChoosePopSkin = () => (
  <Window title={texts.CHOOSE_REWARD} height={1060}>
    <label id="countLbl" {...text.value} centerX={0} top={0} />
    <scroller id="tierScroller" left={0} right={0} top={44} bottom={104}>
      <list id="tierList" percentWidth={100} layout={{ kind: 'column', gap: space.near }} />
    </scroller>
    <button id="confirmBtn" skin="GoldButton" label="确定" centerX={0} bottom={0} minWidth={220} />
  </Window>
);

/** What can be chosen of one tier, and how many of it. */
export const WealTierSkin = () => (
  <skin
    percentWidth={100}
    minWidth={600}
    layout={{ kind: 'column', gap: space.near, alignX: 'center', paddingTop: 12, paddingBottom: 16 }}
  >
    <Ground />
    <row gap={space.near} alignY="center">
      <Heading id="titleLbl" />
      <label id="countLbl" {...text.value} />
    </row>
    <list id="itemList" layout={{ kind: 'grid', columns: 4, gapX: 18, gapY: 12, alignX: 'center' }} />
  </skin>
);

/**
 * Has no layout of its own: the shared `RowList` supplies everything but the title, so a change to
 * that component shows here too.
 */
export const WealSelfFinishSkin = () => <RowList title="累计奖励" />;

/**
 * Uses the same ids for the scroller, list and button as `WealSelfChoosePopSkin`, but has no
 * `countLbl`, which is why the scroller starts at 0 and not at 44. Code shared by the two windows
 * must not count on that label.
 */
export const TurnSelfChoosePopSkin = () => (
  <Window title={texts.CHOOSE_REWARD} height={1060}>
    <scroller id="tierScroller" left={0} right={0} top={0} bottom={104}>
      <list id="tierList" percentWidth={100} layout={{ kind: 'column', gap: space.near }} />
    </scroller>
    <button id="confirmBtn" skin="GoldButton" label="确定" centerX={0} bottom={0} minWidth={220} />
  </Window>
);
