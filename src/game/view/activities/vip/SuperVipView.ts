/** How far the player is from being a super VIP, who gets a reward and somebody to turn to. */
import { BaseActView } from '#core/base/BaseActView';
import { activities, activityCtrl, login, player } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { PARAMETER } from '#data/const/parameters';
import type { TextElement } from '#engine';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { SuperVipItemRenderer } from './SuperVipItemRenderer.ts';

/**
 * Paints the super VIP page from the recharge state, the SUPER_VIP parameter and the first login
 * notice. It all happens in `refresh`, which decides once whether the status is reached and hands
 * that on to `showContacts`. Until it is reached, the contact values are replaced before the list
 * gets them.
 */
const SECRET = '成为至尊贵宾后可见';

const plain = (line: readonly TextElement[] = []): string => line.map(({ text }) => text).join('');

export interface SuperVipView extends Skin<'SuperVipSkin'> {}
export class SuperVipView extends BaseActView {
  constructor() {
    super();
    this.skinName = 'SuperVipSkin';
    this.rewardList.itemRenderer = SmallItemRenderer;
    this.contactList.itemRenderer = SuperVipItemRenderer;
    UIUtil.onTap(this.claimBtn, () => activityCtrl().claimSuperVip());
  }

  override refresh(): void {
    const { superVip } = activities();
    // One flat list, read by position: the one-day threshold, the total threshold, the benefit,
    // and whatever follows is rewards.
    const [inOneDay, inAll, benefit, ...rewards] = ConfigUtil.getParam(PARAMETER.SUPER_VIP);
    const isOpen = superVip !== null && superVip.opened > 0;
    const { rechargeTotal } = player();
    this.dayLbl.text = `单日充值满${inOneDay}元`;
    // The one-day progress goes once the status is reached, while the total stays. Without
    // recharge data both are blank.
    this.dayNumLbl.text = superVip && !isOpen ? `${superVip.recharge}/${inOneDay}` : '';
    this.totalLbl.text = `或累计充值满${inAll}元`;
    this.totalNumLbl.text = superVip ? `${rechargeTotal}/${inAll}` : '';
    this.benefitLbl.text = benefit;
    setShown(this.reachedGrp, isOpen);
    this.rewardList.items = rewards;
    setShown(this.takenGrp, superVip && superVip.claimed > 0);
    setShown(this.claimBtn, activities().isSuperVipClaimable());
    UIUtil.setRedDot(this.claimBtn, activities().isSuperVipClaimable());
    this.showContacts(isOpen);
  }

  private showContacts(isOpen: boolean): void {
    const [notice] = login().notices;
    // A missing notice and an empty line both join to an empty text, and such a contact is
    // dropped.
    const contacts = [
      { name: '专属客服', value: plain(notice?.VipNum), isOpen },
      { name: '贵宾群', value: plain(notice?.VipNumWx), isOpen },
    ].filter(({ value }) => value !== '');
    // This has to follow the filter: with the placeholder in place no value is empty, and contacts
    // that do not exist would be listed.
    this.contactList.items = contacts.map(contact => (isOpen ? contact : { ...contact, value: SECRET }));
    this.state = contacts.length > 0 ? 'contacts' : 'reward';
    const way = contacts.length > 0 ? TextUtil.parseRichText(getText('VIP_GET_WX_WAY1')) : [];
    // The description in the notice goes first; the general text stands in only where there are
    // contacts.
    this.wayLbl.elements = notice?.VipDsc.length ? notice.VipDsc : way;
  }
}
