/** Rows and panels of the limited offers. */
import { texts } from '#data/texts/shared';
import { ActivityBanner, BelowBanner, LOW_BANNER } from '../common/activities.tsx';
import { TypedCount } from '../common/controls.tsx';
import { Ground, Panel, Seal } from '../common/panels.tsx';
import { BoxBar } from '../common/stands.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { space, text } from '../common/theme.ts';
import { LightWheel } from '../common/wheels.tsx';
import { Answers, FlowDialog } from '../common/windows.tsx';
import type { Children } from '../elements/elements.ts';
import { Costs } from '../game-common/buyDialogs.tsx';
import { RewardParts, Row } from '../game-common/rows.tsx';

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
 * The tabs stand outside the scroller, so they stay in place while the rows move. The scroller's
 * top of 90 is the room kept for them; taller tabs need a larger number there, or the first row
 * slides beneath them.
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
 * The button is handed to RewardParts as a child and not set beside it, so RewardParts decides
 * where it stands among the parts of the reward. DailyRechargeRowSkin uses the same parts without
 * a child.
 */
export const SingleRechargeRowSkin = () => (
  <Row height={166}>
    <RewardParts>
      <button id="changeBtn" skin="SmallQuietButton" label="换一份" width={148} />
    </RewardParts>
  </Row>
);

/**
 * The dialog stacks its children in the order written here: what is chosen, its name and limit,
 * the count, the costs, and the answer. Name and limit share a column of their own to stand closer
 * together than the steps around them. The ids zeroBtn and maxBtn are passed into TypedCount,
 * which makes the two buttons at the ends of the count, so they are renamed here and not there.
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

/** Fourteen prizes, with what turns the wheel in their middle. */
const Wheel = ({ children, scale }: { children: Children; scale: number }) => (
  <LightWheel id="wheelGrp" columns={6} rows={3} scale={scale}>
    <column centerX={0} centerY={0} gap={space.tight} alignX="center">
      {children}
    </column>
  </LightWheel>
);

/** Below the painting; it grows with tall phones, and the wheel stays in its middle. */
const WheelStand = ({ children, gap = 0 }: { children: Children; gap?: number }) => (
  <skin>
    <ActivityBanner height={LOW_BANNER} />
    <Panel ground="sunken" left={0} right={0} top={LOW_BANNER + 8} bottom={0}>
      <column left={18} right={18} top={0} bottom={0} gap={gap} alignX="center" alignY="center">
        {children}
      </column>
    </Panel>
  </skin>
);

/** Each prize is won once. */
export const TurnWheelSkin = () => (
  <WheelStand gap={space.near}>
    <richLabel id="ruleLbl" {...text.note} alignX="center" />
    <Wheel scale={0.84}>
      <button id="spinBtn" skin="GoldButton" label="转动" minWidth={220} />
      <Seal id="allWonGrp" text="已转完" />
    </Wheel>
    <row gap={space.section} alignY="center">
      <column gap={space.tight} alignX="center">
        <richLabel id="spinsLbl" {...text.body} />
        <progress id="turnBar" skin="GoldBar" width={360} />
      </column>
      <checkBox id="skipBox" skin="Tick" label={texts.SKIP_ANIMATION} />
    </row>
  </WheelStand>
);

/**
 * The wheel's fourteen places are the rim of a grid of 6 by 3: two rows of 6, and 2 more at the
 * sides of the middle row. That leaves a space of 4 by 1 inside for the buttons and drawsLbl,
 * which is why they are small and lie flat. The wheel is scaled to 0.8, a little less than in
 * TurnWheelSkin, where no boxes of 126 stand above it. WheelStand gets no gap here, so its three
 * parts follow one another directly. manyBtn has no label of its own in the skin.
 */
export const LuckWheelSkin = () => (
  <WheelStand>
    <BoxBar id="boxGrp" percentWidth={100} height={126} />
    <Wheel scale={0.8}>
      <row gap={space.near}>
        <button id="oneBtn" skin="SmallJadeButton" label={texts.SPIN_ONCE} width={160} />
        <button id="manyBtn" skin="SmallGoldButton" width={160} />
      </row>
      <richLabel id="drawsLbl" {...text.note} />
    </Wheel>
    <row gap={space.section} height={54} alignY="center">
      <checkBox id="hundredBox" skin="Tick" label={texts.SPIN_HUNDRED} />
      <checkBox id="skipBox" skin="Tick" label={texts.SKIP_ANIMATION} />
    </row>
  </WheelStand>
);
