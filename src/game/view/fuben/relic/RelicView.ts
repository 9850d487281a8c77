/** The relic sites in sight: the player's own, if there is one, and three that others hold. */

import { PlayRuleConst } from '#core/const/PlayRuleConst';
import { carbon, carbonCtrl, jumpCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { codeText, getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { countDown } from '#core/utils/ui/countDown';
import { JumpConst } from '#data/const/JumpConst';
import { PARAMETER } from '#data/const/parameters';
import { SECOND } from '#data/const/time';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { isPastHalf } from '#rules/conditions/hurry';
import { DungeonView } from '../../common/bases/DungeonView.ts';
import { showBarrier } from '../../common/parts/showBarrier.ts';
import { RelicItem } from './RelicItem.ts';
import { attacksLine, occupationsLine } from './relicTexts.ts';

/** Row of the parameters. */
const REFRESH_REST = 83;
/** Number of the text. */
const TOO_LATE = 590;

/** Points from the middle of the scene: the player's own in front, those of others around it. */
const PLACES = [
  { right: 6, centerY: 138 },
  { left: 6, centerY: -258 },
  { right: 6, centerY: -200 },
  { left: 6, centerY: 84 },
] as const;

/** Whoever can't pay reads the price in the question. */
function barrierToFinish(): Barrier | undefined {
  const site = carbon().getRelicSite(0);
  // Both times must be in milliseconds, so the configured seconds are multiplied. Without a site
  // isLate is undefined and there is no barrier; without a config the full time counts as 0.
  const isLate = site && isPastHalf(site.remainingMs(), SECOND * (site.config?.occupySeconds ?? 0));
  return unless(!isLate, codeText(TOO_LATE));
}

export interface RelicView extends Skin<'RelicPanelSkin'> {}
/**
 * Joins four RelicItems with the buttons and counters around them. The tick passes on to the items
 * and also runs the pause between refreshes, while showCounts handles what depends on the model's
 * data.
 */
export class RelicView extends DungeonView {
  /**
   * The index in PLACES becomes the slot, so the first place must stay that of the player's own
   * site. The layout values are put straight onto the item.
   */
  private readonly sites = PLACES.map((place, slot) => Object.assign(new RelicItem(slot), place));
  /** Milliseconds of the server's time. */
  private restUntil = 0;

  constructor() {
    super('RelicPanelSkin', PlayRuleConst.TYPE.RELIC);
    // Added from the last to the first, so the player's own site lies on top. toReversed makes a
    // copy, and this.sites keeps the order of the slots.
    for (const site of this.sites.toReversed()) this.sitesGrp.addChild(site);
    UIUtil.onTap(this.mainBtn, this.onMainButton, this);
    UIUtil.onTap(this.searchBtn, () => GameGlobal.viewer.show('RELIC_RANDOM_VIEW'));
    UIUtil.onTap(this.refreshBtn, this.onRefresh, this);
    this.shopBtn.on('tap', () => jumpCtrl().jumpToSystem(JumpConst.TYPE.SHOP_DECORATION));
    keepFresh(this, this.showCounts);
  }

  override onEnter(): void {
    const model = carbon();
    // A time of 0 lies in the past, so refreshing is possible at once after entering.
    this.restUntil = 0;
    this.tick();
    this.showCounts();
    // The sites are requested only if nobody has asked before and the list is empty. The flag is
    // set before sending, so entering again doesn't ask twice.
    if (model.relicInfoRequested || model.relicList.length > 0) return;
    model.relicInfoRequested = true;
    carbonCtrl().requestRelicInfo();
  }

  override tick(): void {
    // Rounded down: with 4,500 ms left the button reads 4 seconds, and with 900 ms left it is
    // already enabled.
    const rest = Math.floor((this.restUntil - Util.serverNow()) / SECOND);
    this.refreshBtn.enabled = rest <= 0;
    this.refreshBtn.label = rest > 0 ? `${rest}秒` : getText('OTHERS_PLEASE');
    for (const site of this.sites) site.tick();
  }

  private showCounts(): void {
    const { relicTimeStamp } = carbon();
    const hasSite = carbon().getRelicSite(0) !== undefined;
    this.attackLbl.elements = attacksLine();
    this.occupyLbl.elements = occupationsLine();
    countDown(this.resetLbl, relicTimeStamp, {
      // Once the time has run out the label becomes empty.
      text: left => (left > 0 ? `${Util.formatCountdown(left)}后恢复抢夺次数` : ''),
    });
    const caption = hasSite ? 'CARBON_RELIC_SPEED' : 'CARBON_RELIC_OPEN_LINE';
    this.mainBtn.label = getText(caption);
    // The button has two meanings: with a site it finishes the occupation early, without one it
    // leads to the kinds that can be taken.
    showBarrier(this.mainBtn, () => (hasSite ? barrierToFinish() : carbon().barrierToRelic()));
    // The first search costs nothing.
    UIUtil.setRedDot(this.searchBtn, !carbon().barrierToRelic());
  }

  private onRefresh(): void {
    carbonCtrl().requestRelicInfo();
    // The pause is set after the request and lasts until a point of server time. The tick that
    // follows disables the button now and not a moment later.
    this.restUntil = Util.serverNow() + SECOND * ConfigUtil.getParam(REFRESH_REST, 0);
    this.tick();
  }

  private onMainButton(): void {
    // The site is looked up at the tap, so the action fits the model even if the label was drawn
    // earlier.
    const site = carbon().getRelicSite(0);
    const { viewer } = GameGlobal;
    if (!site) viewer.open('CARBON_RELIC_TYPE');
    else {
      const question = getText('CARBON_RELIC_REDUCE_TIME');
      // The request to finish is sent only from the question's callback, so opening the question
      // alone changes nothing.
      viewer.open('COMMON_ALERT', ConfigUtil.getParam(PARAMETER.RELIC_FINISH_PRICE, 0), question, () =>
        carbonCtrl().finishRelicNow(),
      );
    }
  }
}
