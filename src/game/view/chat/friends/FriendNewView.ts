/** The player's friends, with the ways to more of them, and those who are blocked. */
import { BaseView } from '#core/base/BaseView';
import { chat } from '#core/features';
import { keepFresh } from '#core/fresh';
import { friendCap } from '#game/model/common/friendCap';
import { PanelTabs } from '../../common/parts/PanelTabs.ts';
import { FriendAddView } from './FriendAddView.ts';
import { FriendInfoView } from './FriendInfoView.ts';

/**
 * Puts four panels behind tabs and shows how many friends there are out of how many allowed. Each
 * entry gives PanelTabs a function that makes its panel, and the one for applications also a test
 * for its red dot. Opening passes the entries on and then calls updateCount, the same method that
 * keepFresh is given.
 */
const TABS = [
  { key: 'friends', name: '好友', makePanel: () => new FriendInfoView('friends') },
  { key: 'add', name: '添加', makePanel: () => new FriendAddView() },
  {
    key: 'applications',
    name: '申请',
    makePanel: () => new FriendInfoView('applications'),
    hasRedDot: () => chat().friendApplications.length > 0,
  },
  { key: 'blacklist', name: '黑名单', makePanel: () => new FriendInfoView('blacklist') },
] as const;

export interface FriendNewView extends Skin<'FriendNewSkin'> {}
export class FriendNewView extends BaseView {
  private readonly tabs: PanelTabs;

  constructor() {
    super();
    this.skinName = 'FriendNewSkin';
    this.tabs = new PanelTabs(this.tabBar, this.panelGrp);
    keepFresh(this, this.updateCount);
  }

  override onOpen(): void {
    this.tabs.show(TABS);
    this.updateCount();
  }

  updateCount(): void {
    this.countLbl.text = `好友数量：${chat().friends.length}/${friendCap()}`;
    // The dot of the applications depends on the same model as the count, so both are brought up
    // to date together.
    this.tabs.refreshRedDots();
  }
}
