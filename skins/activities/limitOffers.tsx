/** Rows and panels of the limited offers. */
import { ActivityBanner, BelowBanner } from '../common/activities.tsx';
import { Ground } from '../common/panels.tsx';
import { BoxBar } from '../common/stands.tsx';
import { PageTabs } from '../common/tabs.tsx';
import { space } from '../common/theme.ts';
import { RewardParts } from '../game-common/rows.tsx';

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
