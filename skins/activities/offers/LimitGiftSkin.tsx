/** Hubs of activities: a tab with a picture for each, and its panel below. */
import { texts } from '#data/texts/shared';
import { ActivityTabs } from '../../common/activities.tsx';
import { WholePage } from '../../common/windows.tsx';

const Hub = ({ title }: { title: string }) => (
  <WholePage title={title} scene="bg_home_png" hangs>
    <ActivityTabs />
    <group id="panelGrp" left={0} right={0} top={124} bottom={0} />
  </WholePage>
);

export const LimitGiftSkin = () => <Hub title={texts.LIMITED_OFFERS} />;
export const HolidaySkin = () => <Hub title="灯会" />;
export const NewServerActSkin = () => <Hub title="新服盛典" />;
export const RechargeVipSkin = () => <Hub title="充值福利" />;
