/** Who stands where in the contest: those of the player's own server, the matches, and the three brackets. */

import { BaseView } from '#core/base/BaseView';
import { arena, arenaCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ArenaConst } from '#data/const/ArenaConst';
import type { CrossMatchData } from '#game/model/arena/records';
import { TopTabBarItemRender3 } from '../../common/cells/TopTabBarItemRender3.ts';
import { CrossRankItemRender } from './CrossRankItemRender.ts';
import { GroupPager } from './GroupPager.ts';
import { ServerRankItemRender } from './ServerRankItemRender.ts';

/**
 * Lists players of the contest under three tabs: the own server, the matches and the final, the
 * last split into brackets by a pager. Opening, a change of tab, a turn of the pager and fresh
 * data all lead to showRanks(), which fetches the players of the tab, places the words above the
 * list and fills it. Ranks that the contest has not reached yet are held back by isKnown(), and
 * the list then shows its empty text.
 */
const { FINAL, MATCHES, SEATS } = ArenaConst.CROSS_STAGE;
/**
 * The numbers serve as the tab's index, as the key into crossRankLists and as the type given to
 * each cell.
 */
const TABS = { SERVER: 0, MATCHES: 1, FINAL: 2 };
/** Of the words above the list, in points. */
const HEAD = 34;
const BRACKETS = [
  'ARENA_CROSS_ALERT_VIEW_DES7',
  'ARENA_CROSS_ALERT_VIEW_DES8',
  'ARENA_CROSS_ALERT_VIEW_DES9',
] as const;

export interface CrossAlertView extends Skin<'CrossAlertSkin'> {}
export class CrossAlertView extends BaseView {
  private readonly pager: GroupPager;

  constructor() {
    super();
    this.skinName = 'CrossAlertSkin';
    setShown(this.stakeGrp, false);
    const text = (tab: 1 | 2 | 3) => ({
      text: getText(`ARENA_CROSS_ALERT_VIEW_DES${tab}`),
    });
    this.tabBar.itemRenderer = TopTabBarItemRender3;
    this.tabBar.items = [text(1), text(2), text(3)];
    this.pager = new GroupPager(this.pagerGrp, { names: BRACKETS }, () => this.showRanks());
    UIUtil.onChange(this.tabBar, this.showRanks, this);
    keepFresh(this, this.showRanks);
  }

  override onOpen(): void {
    arenaCtrl().requestCrossRankAlert();
    this.pager.show(1);
    this.tabBar.selectedIndex = TABS.SERVER;
    this.showRanks();
  }

  private showRanks(): void {
    const tab = this.tabBar.selectedIndex;
    const { itemList } = this.listScroller;
    const players = this.playersOf(tab).filter(({ roleId }) => roleId > 0);
    this.pager.standAbove(this.listScroller, tab === TABS.FINAL);
    // showHead() adds to the top it finds on the list, so it has to follow standAbove(), which is
    // handed that list, and run once for each drawing.
    this.showHead(tab === TABS.SERVER ? '' : getText('ARENA_CROSS_ALERT_VIEW_DES6'));
    // Emptied first, so that the new renderer is not given the items of the tab before.
    itemList.items = [];
    itemList.itemRenderer = tab === TABS.SERVER ? ServerRankItemRender : CrossRankItemRender;
    // Each player is copied, so that type does not end up in the records of the model.
    itemList.items = isKnown(tab, players) ? players.map(player => ({ ...player, type: tab })) : [];
    this.emptyGrp.visible = itemList.items.length === 0;
    this.emptyGrp.emptyLbl.text = getText(
      tab === TABS.SERVER ? 'ARENA_CROSS_ALERT_VIEW_DES4' : 'ARENA_CROSS_ALERT_VIEW_DES5',
    );
  }

  /** Above the list, which begins below it. */
  private showHead(text: string): void {
    const { headLbl, listScroller } = this;
    const top = Number(listScroller.top);
    headLbl.text = text;
    headLbl.top = top;
    // From a top of 100 the words stay at 100 and the list moves to 134. Without words it stays
    // where it is.
    if (text) listScroller.top = top + HEAD;
  }

  private playersOf(tab: number): readonly CrossMatchData[] {
    const { crossRankLists, crossServerRank } = arena();
    if (tab === TABS.SERVER) return crossServerRank?.players ?? [];
    const players = crossRankLists[tab]?.players ?? [];
    // The lists of the final hold several brackets; only the one chosen in the pager is kept.
    return tab === TABS.FINAL ? players.filter(({ group }) => group === this.pager.group) : players;
  }
}

/** Ranks of a stage are there once it has come so far. */
function isKnown(tab: number, players: readonly CrossMatchData[]): boolean {
  // An unknown stage counts as the seats, for which no tab shows ranks.
  const { stageId = SEATS, open = 0 } = arena().crossStage ?? {};
  // One player without a rank holds back the whole bracket, as a half-finished order would
  // mislead.
  if (tab === TABS.FINAL) return stageId === FINAL && players.every(({ rank }) => rank > 0);
  // While open is 1 in the matches their own tab stays empty, though that of the server is already
  // filled.
  if (tab === TABS.MATCHES && stageId === MATCHES && open === 1) return false;
  return stageId !== SEATS;
}
