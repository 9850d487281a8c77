/** The limited offers: a tab with a picture for each, and its panel below. */
import { ActivityTabs } from '../common/activities.tsx';
import { Page } from '../common/windows.tsx';

export const LimitGiftSkin = () => (
  <Page title="限时特惠">
    <ActivityTabs />
    <group id="panelGrp" left={0} right={0} top={124} bottom={0} />
  </Page>
);
