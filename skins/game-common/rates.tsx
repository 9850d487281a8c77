/** How likely the prizes of a draw are. */
import { texts as activityTexts } from '#data/texts/activity';
import { PageTabs } from '../common/tabs.tsx';
import { text } from '../common/theme.ts';
import { Dialog } from '../common/windows.tsx';

/**
 * Four cells of 136, the width of `NamedItemSkin`, and three gaps of 4 fill the 556 exactly; wider
 * cells need fewer columns.
 */
export const RateInfoItemSkin = () => (
  <skin width={556} layout={{ kind: 'column', gap: 8, paddingBottom: 14 }}>
    <row paddingX={12}>
      <richLabel id="rateLbl" {...text.value} />
    </row>
    <list id="rewardList" width={556} layout={{ kind: 'grid', columns: 4, gapX: 4, gapY: 8 }} />
  </skin>
);

/**
 * The tabs stand outside the scroller, so they stay while the rates move. They end at 80 and the
 * scroller begins at 92, which leaves a gap of 12.
 */
export const RateInfoSkin = () => (
  <Dialog title={activityTexts.WELFARE_SHOW_PROBABILITY} height={860}>
    <group id="tabGrp" left={0} right={0} height={80}>
      <PageTabs id="tabBar" />
    </group>
    <scroller id="rateScroller" left={0} right={0} top={92} bottom={0}>
      <list id="rateList" layout={{ kind: 'column', gap: 12 }} />
    </scroller>
  </Dialog>
);
