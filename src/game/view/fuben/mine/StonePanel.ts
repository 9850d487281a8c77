/** The mine: its stations on the mountain, and what it takes to hold them. */

import { MessageConst } from '#core/const/MessageConst';
import { carbon, carbonCtrl, items } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { comesWithAnswer } from '#core/viewer/reading';
import { ON_DARK } from '#data/const/colours';
import { JADE, MINE_STONE, MINE_TOKEN, MINE_VIGOUR } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { type DisplayNode, ease, tween } from '#engine';
import type { MineStation } from '#game/model/fuben/MineStation';
import { DungeonView } from '../../common/bases/DungeonView.ts';
import { StoneItem } from './StoneItem.ts';
import { isPeaceful } from './stationPicture.ts';

/**
 * Shows the nine station slots of the mine, the time left and the three currencies the mine runs
 * on. Entering draws what is already known and then requests the current state; later redraws go
 * through showStations and showPurses. Stations are sorted and dealt out to a fixed set of cells,
 * which pass taps back to openStation. Each purse is tied to a description of its currency, from
 * which both its display and its purchase are worked out.
 */
const RULES = 75;

const { FORAGE_PRICE, MINE_ORDER_PRICE, MOST_FORAGE, MOST_MINE_ORDERS, MOST_VIGOUR, VIGOUR_PRICE } =
  PARAMETER;

/** What the mine runs on. `type` is what a purchase is called. */
const VIGOUR = { item: MINE_VIGOUR, field: 'mineStoneA', cap: MOST_VIGOUR, type: 1 } as const;
/**
 * The type is the key into PRICES and is sent with the purchase; it does not follow the order of
 * the purses on screen.
 */
const ORDERS = { item: MINE_TOKEN, field: 'mineStoneB', cap: MOST_MINE_ORDERS, type: 3 } as const;
const FORAGE = { item: MINE_STONE, field: 'mineStoneC', cap: MOST_FORAGE, type: 2 } as const;
type Currency = typeof VIGOUR | typeof ORDERS | typeof FORAGE;
/** By type: what one of them costs. */
const PRICES = {
  [VIGOUR.type]: [MINE_STONE, VIGOUR_PRICE],
  [ORDERS.type]: [JADE, MINE_ORDER_PRICE],
  [FORAGE.type]: [JADE, FORAGE_PRICE],
} as const;

const NO_FORAGE = '灵石不足，是否前往购买灵石？';

export interface StonePanel extends Skin<'StonePanelSkin'> {}
export class StonePanel extends DungeonView {
  /**
   * Field values are set right after super returns, so the slots must exist by then, and the cells
   * are ready for the rest of the constructor.
   */
  private readonly cells = this.slots.map(slot => {
    const cell = new StoneItem(station => this.openStation(station));
    slot.addChild(cell);
    return cell;
  });

  constructor() {
    super('StonePanelSkin', RULES);
    UIUtil.onTap(this.logBtn, () => carbonCtrl().requestMineAction());
    comesWithAnswer(this.stationsGrp);
    for (const [group, currency] of this.purses) UIUtil.onTap(group, () => this.buy(currency));
    keepFresh(this, this.showStations, this.showPurses);
    listen(this, { [MessageConst.CARBON_STONE_DATA]: this.onMine });
  }

  private get slots() {
    const { slotGrp1, slotGrp2, slotGrp3, slotGrp4, slotGrp5, slotGrp6, slotGrp7, slotGrp8, slotGrp9 } =
      this.stationsGrp;
    // The order matters: the sorted stations are dealt out by index, so the first slot gets the
    // highest tier.
    return [slotGrp1, slotGrp2, slotGrp3, slotGrp4, slotGrp5, slotGrp6, slotGrp7, slotGrp8, slotGrp9];
  }

  private get purses() {
    return [
      [this.purseGrp0, VIGOUR],
      [this.purseGrp1, ORDERS],
      [this.purseGrp2, FORAGE],
    ] as const;
  }

  override onEnter(): void {
    this.showStations();
    this.showPurses();
    carbonCtrl().requestMineInfo();
  }

  /** Where nobody is attacked, whoever is new is safe. */
  override findHandPart(): DisplayNode | undefined {
    // Falls back to the first cell when no station is peaceful or none has arrived yet.
    return this.cells.find(({ station }) => station && isPeaceful(station)) ?? this.cells[0];
  }

  /** The stations come up one after the other. */
  private onMine(): void {
    for (const [i, cell] of this.cells.entries()) {
      cell.alpha = 0;
      cell.scaleX = 0.5;
      cell.scaleY = 0.5;
      // All cells start together but take longer one by one, from 60 for the first to 300 for the
      // ninth, which makes them arrive in turn.
      tween(cell).to({ alpha: 1, scaleX: 1, scaleY: 1 }, 60 + 30 * i, ease.quadOut);
    }
  }

  /** From the peak down; the model keeps its own order. */
  private showStations(): void {
    // Sorting works in place, hence the copy. Higher tiers come first, and within a tier the lower
    // order.
    const sorted = [...carbon().mineUpgradeList].sort((a, b) => b.tier - a.tier || a.order - b.order);
    // With fewer stations than cells, the rest get undefined and hide themselves.
    for (const [i, cell] of this.cells.entries()) cell.setStation(sorted[i]);
    // Brings the countdown up to date at once, since the end time may have changed too.
    this.tick();
  }

  override tick(): void {
    const left = Util.remainingMs(carbon().mineEndTime);
    const time = { text: Util.formatCountdown(left), style: { textColor: ON_DARK.value } };
    // Once the time has run out the label is emptied instead of showing zero.
    this.timeLbl.elements = left > 0 ? [{ text: getText('CARBON_STONE_REFRESH') }, time] : [];
  }

  private showPurses(): void {
    // The field names the amount in the shared state and cap the parameter with its upper limit,
    // which counts as 0 if it is not set.
    for (const [{ leftLbl }, { cap, field }] of this.purses)
      leftLbl.text = `${Util.formatDecimalUnits(carbon()[field])}/${ConfigUtil.getParam(cap, 0)}`;
  }

  private buy({ cap, field, item, type }: Currency): void {
    // Vigour is paid for with MINE_STONE, the other two with jade.
    const [payer, price] = PRICES[type];
    Util.showForSale(item, {
      id: item,
      num: carbon()[field],
      cfg: { cost: [payer, ConfigUtil.getParam(price, 0)], limit_num: ConfigUtil.getParam(cap, 0) },
      callback: count => carbonCtrl().buyMineStone(type, count),
      lacks: () => {
        // Too little jade leads to where jade can be had. Too little MINE_STONE leads to an offer
        // to buy it; that purchase costs jade, so this calls buy again only once.
        if (payer === JADE) items().showItemSource(JADE);
        else GameGlobal.viewer.open('ALERT_UI', NO_FORAGE, () => this.buy(FORAGE));
      },
    });
  }

  private openStation({ id }: MineStation): void {
    // Only the id is handed over, not the station object.
    GameGlobal.viewer.open('CARBON_STONE_STATION', id);
  }
}
