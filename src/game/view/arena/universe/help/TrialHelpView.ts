/** Those who ask for help on their way into the universe, page by page. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { barrierToRepeat } from '#game/model/common/barrierToRepeat';
import { ownedOf } from '#game/view/common/cells/amounts';
import { ItemIconRenderer4 } from '#game/view/common/cells/ItemIconRenderer4';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { glow } from '../ascent/floatImages.ts';
import { helpCost } from './helpers.ts';
import { TrialHelpRender } from './TrialHelpRender.ts';

/**
 * Shows the players who ask for help, one page at a time, next to what the player owns of the item
 * that helping costs. The window asks for a page when it opens and when the player taps for a
 * change; the server's reply lands in trialHelpState, and a message then makes refresh draw it.
 * The page and page count from that reply are kept for later requests.
 */
const RULES = 234;
/** Milliseconds between two pages. */
const PAUSE = 4000;
const TIPS = { tooSoon: '其他道友正在赶来，稍后再换', changed: '已换上另一批道友' };

export interface TrialHelpView extends Skin<'TrialHelpSkin'> {}
export class TrialHelpView extends BaseView {
  private page = 1;
  private pageCount = 1;
  /** Goes on through the pages; what is left of it after whole rounds is the next one. */
  private counter = 1;
  /**
   * Set only by the player's own tap, so the request made on opening does not delay the first
   * change.
   */
  private askedAt = 0;
  /** The player has asked for another page, and not the window itself. */
  private isWanted = false;

  constructor() {
    super();
    this.skinName = 'TrialHelpSkin';
    this.playerList.itemRenderer = TrialHelpRender;
    this.ownList.itemRenderer = ItemIconRenderer4;
    UIUtil.onTap(this.changeBtn, this.changePage, this);
    keepBarrier(this.changeBtn, () => barrierToRepeat(this.askedAt, PAUSE, TIPS.tooSoon));
    UIUtil.onTap(this.findBtn, () => GameGlobal.viewer.show('FIND_HELP_VIEW', true));
    UIUtil.onTap(this.ruleBtn, () => Util.showRuleText(RULES));
    keepFresh(this, this.showOwned);
    listen(this, {
      [MessageConst.DEVIL_SEEKER_UPDATE]: this.refresh,
      // After a successful help the page on display is fetched again, without moving the counter
      // on.
      [MessageConst.DEVIL_HELP_SUCCESS]: () => arenaCtrl().requestTrialHelpSlot(this.page),
    });
  }

  override onEnter(): void {
    super.onEnter();
    glow(this.glowImg);
  }

  override onOpen(): void {
    this.showOwned();
    this.askForPage();
  }

  private showOwned(): void {
    // Only the item id is taken from the price; the amount beside it is what the player owns.
    const [item] = helpCost();
    this.ownList.items = [[item, ownedOf(item)]];
  }

  private changePage(): void {
    this.askedAt = Util.serverNow();
    this.isWanted = true;
    this.askForPage();
  }

  /** There is no page 0. */
  private askForPage(): void {
    const round = this.pageCount + 1;
    arenaCtrl().requestTrialHelpSlot(this.counter % round);
    this.counter++;
    if (this.counter % round === 0) this.counter++;
  }

  private refresh(): void {
    const state = arena().trialHelpState;
    const players = state?.players ?? [];
    this.page = state?.page ?? 1;
    // At least 1, even without a reply: a count of 0 would make the round 1, and every remainder
    // of 1 is 0.
    this.pageCount = Math.max(1, state?.pageCount ?? 1);
    this.playerList.items = players;
    setShown(this.emptyGrp, players.length === 0);
    // The reply to opening the window or to a successful help comes through here too, and it
    // should not announce a change. Clearing the flag below limits the tip to one reply for each
    // tap.
    if (this.isWanted) GameGlobal.tips.say(TIPS.changed);
    this.isWanted = false;
  }
}
