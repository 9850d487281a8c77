/** The panel of most activities: rows of offers or rewards below the painting. */
import { ActivityBanner, BelowBanner } from '../common/activities.tsx';
import { Empty } from '../common/panels.tsx';

export const ActivityListSkin = () => (
  <skin states={['plain', 'claiming']}>
    <ActivityBanner />
    <BelowBanner>
      <scroller id="rowScroller" left={0} right={0} top={0} bottom={0} states={{ claiming: { bottom: 96 } }}>
        <list id="rowList" layout={{ kind: 'column', gap: 10 }} />
      </scroller>
      <Empty text="活动已经结束" />
      <button id="claimAllBtn" skin="GoldButton" label="一键领取" centerX={0} bottom={0} only="claiming" />
      <group id="flightGrp" left={0} right={0} top={0} bottom={0} touchable={false} />
    </BelowBanner>
  </skin>
);
