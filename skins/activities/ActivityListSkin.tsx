/** The panel of most activities: rows of offers or rewards below the painting. */
import { texts as activityTexts } from '#data/texts/activity';
import { texts } from '#data/texts/shared';
import { ActivityBanner, BelowBanner } from '../common/activities.tsx';
import { Empty } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';

/**
 * In the footed state footGrp joins in and the scroller ends 96 above the bottom, so the last row
 * can scroll clear of it; in plain the rows have the whole height. flightGrp covers the same area
 * as the rows and is untouchable itself, or it would take their touches.
 */
export const ActivityListSkin = () => (
  <skin states={['plain', 'footed']}>
    <ActivityBanner />
    <BelowBanner>
      <scroller id="rowScroller" left={0} right={0} top={0} bottom={0} states={{ footed: { bottom: 96 } }}>
        <list id="rowList" layout={{ kind: 'column', gap: 10 }} />
      </scroller>
      <Empty text={activityTexts.ACTIVITY_END_TIP} />
      <row id="footGrp" centerX={0} bottom={0} gap={space.section} alignY="center" only="footed">
        <richLabel id="summaryLbl" {...text.value} />
        <button id="claimAllBtn" skin="GoldButton" label={texts.CLAIM_ALL} />
      </row>
      <group id="flightGrp" left={0} right={0} top={0} bottom={0} touchable={false} />
    </BelowBanner>
  </skin>
);
