/** Rows and panels of the limited offers. */
import { ActivityBanner, BelowBanner } from '../common/activities.tsx';
import { TypedCount } from '../common/controls.tsx';
import { Ground } from '../common/panels.tsx';
import { BoxBar } from '../common/stands.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { space, text } from '../common/theme.ts';
import { Answers, FlowDialog } from '../common/windows.tsx';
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

export const SingleRechargeRowSkin = () => (
  <Row height={166}>
    <RewardParts>
      <button id="changeBtn" skin="SmallQuietButton" label="换一份" width={148} />
    </RewardParts>
  </Row>
);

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
