/** Rows and panels of the limited offers. */
import { texts } from '#data/texts/shared';
import { ActivityBanner, BelowBanner, LOW_BANNER } from '../../common/activities.tsx';
import { TypedCount } from '../../common/controls.tsx';
import { Ground, Panel, Seal } from '../../common/panels.tsx';
import { PanelScene } from '../../common/scenery.tsx';
import { BoxBar } from '../../common/stands.tsx';
import { PageTabs } from '../../common/tabs.tsx';
import { space, text } from '../../common/theme.ts';
import { LightWheel } from '../../common/wheels.tsx';
import { Answers, FlowDialog } from '../../common/windows.tsx';
import type { Children } from '../../elements/elements.ts';
import { Costs } from '../../game-common/buyDialogs.tsx';
import { RewardParts, Row } from '../../game-common/rows.tsx';

/** A reward of the day, and boxes for the days on which it was reached. */
export const DailyRechargeRowSkin = () => (
  <skin
    percentWidth={100}
    minWidth={600}
    layout={{
      kind: 'column',
      gap: space.tight,
      paddingLeft: 18,
      paddingRight: 18,
      paddingTop: 14,
      paddingBottom: 14,
    }}
  >
    <Ground />
    <row percentWidth={100} minHeight={138} gap={space.near} alignY="center">
      <RewardParts />
    </row>
    <BoxBar id="daysGrp" percentWidth={100} />
  </skin>
);

/**
 * rowScroller reaches the bottom of the area below the banner, so taller screens show more rows
 * and the tabs keep their 90 units above.
 */
export const LoopGiftSkin = () => (
  <skin>
    <ActivityBanner />
    <BelowBanner>
      <PageTabs id="tabBar" />
      <scroller id="rowScroller" left={0} right={0} top={90} bottom={0}>
        <list id="rowList" layout={{ kind: 'column', gap: 10 }} />
      </scroller>
    </BelowBanner>
  </skin>
);

/** A second row of tabs, and a panel for each. */
export const ActivityTabsSkin = () => (
  <skin>
    <PageTabs id="tabBar" top={0} />
    <group id="panelGrp" left={0} right={0} top={88} bottom={0} />
  </skin>
);

/**
 * The row's height is fixed at 166, so whatever RewardParts holds, changeBtn included, has to fit
 * into it.
 */
export const SingleRechargeRowSkin = () => (
  <Row height={166}>
    <RewardParts>
      <button id="changeBtn" skin="SmallQuietButton" label="换一份" width={148} />
    </RewardParts>
  </Row>
);

/**
 * iconList and the two labels stand above the count, since what is chosen settles what is counted
 * and paid below. The labels of both end buttons are given here together with their ids, while
 * Costs and Answers bring their own parts; Answers takes just the word for yes.
 */
export const ExchangeChooseSkin = () => (
  <FlowDialog title="兑换">
    <list id="iconList" />
    <column gap={space.tight} alignX="center">
      <label id="nameLbl" {...text.name} />
      <label id="mostLbl" {...text.note} />
    </column>
    <TypedCount least={{ id: 'zeroBtn', label: '清零' }} most={{ id: 'maxBtn', label: '最大' }} />
    <Costs />
    <Answers yes="兑换" />
  </FlowDialog>
);

/** Below the wheel's scene stands what belongs to it. */
const CONTROLS = 96;

/**
 * Fourteen prizes in a treasury that grows with tall phones, with what turns the wheel in their middle. `above` is the
 * room that the panel needs between its painting and the scene.
 */
const WheelScene = ({
  children,
  note,
  above = 0,
}: {
  /**
   * Set in a centred column inside the rim of prizes. With 6 columns and 3 rows the rim takes 2 ×
   * 6 + 2 = 14 places and leaves 4 by 1 free, so wide and low content fits best.
   */
  children: Children;
  /**
   * Drawn over the painting and before the wheel, straight in the panel and not in a column, so it
   * must bring its own place: TurnWheelSkin gives it centerX 0 and top 16. The wheel sits 24 below
   * the panel's middle, which leaves more room above it. LuckWheelSkin passes none.
   */
  note?: Children;
  /**
   * Added to the panel's top, so the scene shrinks from above while its bottom stays. With 136 the
   * panel starts at LOW_BANNER + 146; without it, at LOW_BANNER + 10.
   */
  above?: number;
}) => (
  <Panel ground="ink" left={0} right={0} top={LOW_BANNER + 10 + above} bottom={CONTROLS}>
    <PanelScene source="bg_panel_treasury_png" />
    {note}
    <LightWheel id="wheelGrp" columns={6} rows={3} scale={0.84} centerX={0} centerY={24}>
      <column centerX={0} centerY={0} gap={space.tight} alignX="center">
        {children}
      </column>
    </LightWheel>
  </Panel>
);

/**
 * The row is CONTROLS - 10 = 86 high and the panel of WheelScene ends 96 above the bottom, so 10
 * units part them, as many as part the panel from the banner when nothing stands between. Both
 * sizes come from CONTROLS and follow it together.
 */
const Controls = ({ children }: { children: Children }) => (
  <row
    left={0}
    right={0}
    bottom={0}
    height={CONTROLS - 10}
    gap={space.section}
    alignX="center"
    alignY="center"
  >
    {children}
  </row>
);

/** Each prize is won once. */
export const TurnWheelSkin = () => (
  <skin>
    <ActivityBanner height={LOW_BANNER} />
    <WheelScene note={<richLabel id="ruleLbl" {...text.caption} alignX="center" centerX={0} top={16} />}>
      <button id="spinBtn" skin="GoldButton" label="转动" minWidth={220} />
      <Seal id="allWonGrp" text="已转完" />
    </WheelScene>
    <Controls>
      <column gap={space.tight} alignX="center">
        <richLabel id="spinsLbl" {...text.body} />
        <progress id="turnBar" skin="GoldBarOnPaper" width={300} />
      </column>
      <button id="rateBtn" skin="SmallQuietButton" label="概率" width={110} />
      <checkBox id="skipBox" skin="Tick" label={texts.SKIP_ANIMATION} />
    </Controls>
  </skin>
);

/**
 * BoxBar and WheelScene are placed apart, and nothing but the numbers keeps them from overlapping:
 * the boxes start at LOW_BANNER + 6 and the scene at LOW_BANNER + 10 + 136, which leaves 140 for
 * the boxes. If they grow, raise `above` by as much. The two buttons take 160 each, side by side
 * in the free middle of the wheel. manyBtn has no label here, unlike oneBtn, so its text has to be
 * set before it is shown.
 */
export const LuckWheelSkin = () => (
  <skin>
    <ActivityBanner height={LOW_BANNER} />
    <BoxBar id="boxGrp" left={8} right={8} top={LOW_BANNER + 6} />
    <WheelScene above={136}>
      <row gap={space.near}>
        <button id="oneBtn" skin="SmallJadeButton" label={texts.SPIN_ONCE} width={160} />
        <button id="manyBtn" skin="SmallGoldButton" width={160} />
      </row>
      <richLabel id="drawsLbl" {...text.caption} />
    </WheelScene>
    <Controls>
      <checkBox id="hundredBox" skin="Tick" label={texts.SPIN_HUNDRED} />
      <button id="rateBtn" skin="SmallQuietButton" label="概率" width={110} />
      <checkBox id="skipBox" skin="Tick" label={texts.SKIP_ANIMATION} />
    </Controls>
  </skin>
);
