/** Looks for a relic site by chance: the first search costs nothing, and each finds another kind. */
import { BaseView } from '#core/base/BaseView';
import { carbon, carbonCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { JADE } from '#data/const/items';
import { PlayerConst } from '#data/const/PlayerConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import type { DisplayNode } from '#engine';
import { type Barrier, isFree, unless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { CostItem2Renderer } from '../../common/cells/CostItem2Renderer.ts';
import { showBarrier } from '../../common/parts/showBarrier.ts';
import { RelicGoldItem } from './RelicGoldItem.ts';
import { occupationsLine } from './relicTexts.ts';

/**
 * Lets the player search for a relic kind by chance and then confirm what was found. The model's
 * relicSearchResult steers it all: at 0 the search is free and nothing can be confirmed; otherwise
 * a search costs jade and the found kind is marked in the list. A search waits for the changed
 * player attribute, and fresh data redraws the result, the price and both buttons. Finding the
 * best kind puts a question before the next search.
 */
const { PRO_LODE_FOUND_ID } = PlayerConst.PROPERTY;
/** Whoever has found it is asked before looking for another. */
const BEST_KIND = 4;
const GIVE_UP = '已经搜寻到最好的遗迹，确定放弃它重新搜寻吗？';

export interface RelicRandomView extends Skin<'RelicRandomSkin'> {}
export class RelicRandomView extends BaseView {
  constructor() {
    super();
    this.skinName = 'RelicRandomSkin';
    this.kindList.itemRenderer = RelicGoldItem;
    this.costList.itemRenderer = CostItem2Renderer;
    UIUtil.onTap(this.searchBtn, this.onSearch, this);
    UIUtil.onTap(this.confirmBtn, this.confirm, this);
    keepFresh(this, this.showResult);
  }

  override onOpen(): void {
    // The rows must be set before showResult, which walks through them to mark the found one.
    this.kindList.items = ConfigUtil.relicTypeList();
    this.occupyLbl.elements = occupationsLine();
    this.showResult();
  }

  /** The first search is free; what it has found is taken. */
  override findHandPart(): DisplayNode {
    return carbon().relicSearchResult ? this.confirmBtn : this.searchBtn;
  }

  private get price(): number {
    // Read anew each time, so the price rises from 0 as soon as a result is there.
    return carbon().relicSearchResult ? ConfigUtil.getParam(PARAMETER.RELIC_SEARCH_PRICES, 1) : 0;
  }

  private get barrierToConfirm(): Barrier | undefined {
    return unless(carbon().relicSearchResult > 0, getText('CARBON_RELIC_REFRESH'));
  }

  /** Whoever has found the best is asked first. */
  private get barrierToSearch(): Barrier | undefined {
    // For the best kind the price is left out here, so the button can still lead to the question.
    // The check is made up for in search once the player agrees.
    return carbon().relicSearchResult === BEST_KIND ? undefined : barrierToSpend([JADE, this.price]);
  }

  private showResult(): void {
    // barrierToRelic comes first on both buttons; the price or the missing result counts only
    // after it.
    showBarrier(this.searchBtn, () => carbon().barrierToRelic() ?? this.barrierToSearch);
    showBarrier(this.confirmBtn, () => carbon().barrierToRelic() ?? this.barrierToConfirm);
    this.costList.items = [[JADE, this.price]];
    this.searchBtn.label = this.price > 0 ? '搜寻' : '免费搜寻';
    // A row may have no cell at the moment, and the optional call passes over it.
    for (const i of this.kindList.items.keys())
      (this.kindList.cellAt(i) as RelicGoldItem | undefined)?.setResult(carbon().relicSearchResult);
  }

  private onSearch(): void {
    if (carbon().relicSearchResult !== BEST_KIND) this.search();
    else GameGlobal.viewer.open('ALERT_UI', GIVE_UP, () => this.search());
  }

  private search(): void {
    // Checked again right before sending, because the way through the question skips the price
    // until now.
    if (!isFree(barrierToSpend([JADE, this.price]))) return;
    ask(this, {
      send: () => carbonCtrl().requestRelicSearch(),
      answer: ServerConst.MESSAGE_ID.SC_PLAYER_ATTR,
      // Attribute messages can concern other things too, so only one that changes
      // PRO_LODE_FOUND_ID counts as the answer. Without this, an unrelated change could report
      // success too early.
      fits: ({ changes }) => changes.some(({ id }) => id === PRO_LODE_FOUND_ID),
      button: this.searchBtn,
      done: () => GameGlobal.tips.say(getText('CARBON_RELIC_REFRESH_SUCCESS')),
    });
  }

  private confirm(): void {
    this.sendAndClose(() => carbonCtrl().confirmRelicSearch());
  }
}
