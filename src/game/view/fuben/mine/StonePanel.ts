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
import { type DisplayNode, ease, tween } from '#engine';
import type { MineStation } from '#game/model/fuben/MineStation';
import { DungeonView } from '../../common/bases/DungeonView.ts';
import { StoneItem } from './StoneItem.ts';
import { isPeaceful } from './stationPicture.ts';

const RULES = 75;

/** What the mine runs on. `cap` and `price` are rows of the parameters, `type` is what a purchase is called. */
const CURRENCIES = [
  { item: MINE_VIGOUR, field: 'mineStoneA', cap: 1612, price: 1613, payer: MINE_STONE, type: 1 },
  { item: MINE_TOKEN, field: 'mineStoneB', cap: 1609, price: 1619, payer: JADE, type: 3 },
  { item: MINE_STONE, field: 'mineStoneC', cap: 1608, price: 1614, payer: JADE, type: 2 },
] as const;
const FORAGE_AT = 2;

const NO_FORAGE = '灵石不足，是否前往购买灵石？';

export interface StonePanel extends Skin<'StonePanelSkin'> {}
export class StonePanel extends DungeonView {
  private readonly cells = this.slots.map(slot => {
    const cell = new StoneItem(station => this.openStation(station));
    slot.addChild(cell);
    return cell;
  });

  constructor() {
    super('StonePanelSkin', RULES);
    UIUtil.onTap(this.logBtn, () => carbonCtrl().requestMineAction());
    comesWithAnswer(this.stationsGrp);
    for (const [i, group] of this.purses.entries()) UIUtil.onTap(group, () => this.buy(i));
    const showPurse = (i: number) => () => this.showPurse(i);
    keepFresh(this, this.showStations);
    listen(this, {
      [MessageConst.CARBON_STONE_DATA]: this.onMine,
      [MessageConst.CARBON_STONE_SOLDIER_UPDATE]: showPurse(0),
      [MessageConst.CARBON_STONE_ATTACK_UPDATE]: showPurse(1),
      [MessageConst.CARBON_STONE_FORAGE_UPDATE]: showPurse(FORAGE_AT),
    });
  }

  private get slots() {
    const { slotGrp1, slotGrp2, slotGrp3, slotGrp4, slotGrp5, slotGrp6, slotGrp7, slotGrp8, slotGrp9 } =
      this.stationsGrp;
    return [slotGrp1, slotGrp2, slotGrp3, slotGrp4, slotGrp5, slotGrp6, slotGrp7, slotGrp8, slotGrp9];
  }

  private get purses() {
    return [this.purseGrp0, this.purseGrp1, this.purseGrp2];
  }

  override onEnter(): void {
    this.showStations();
    for (const i of CURRENCIES.keys()) this.showPurse(i);
    carbonCtrl().requestMineInfo();
  }

  /** Where nobody is attacked, whoever is new is safe. */
  override findHandPart(): DisplayNode | undefined {
    return this.cells.find(({ station }) => station && isPeaceful(station)) ?? this.cells[0];
  }

  private onMine(): void {
    this.showStations();
    for (const i of CURRENCIES.keys()) this.showPurse(i);
    for (const [i, cell] of this.cells.entries()) {
      cell.alpha = 0;
      cell.scaleX = 0.5;
      cell.scaleY = 0.5;
      tween(cell).to({ alpha: 1, scaleX: 1, scaleY: 1 }, 60 + 30 * i, ease.quadOut);
    }
  }

  /** From the peak down; the model keeps its own order. */
  private showStations(): void {
    const sorted = [...carbon().mineUpgradeList].sort((a, b) => b.tier - a.tier || a.order - b.order);
    for (const [i, cell] of this.cells.entries()) cell.setStation(sorted[i]);
    this.tick();
  }

  override tick(): void {
    const left = Util.remainingMs(carbon().mineEndTime);
    const time = { text: Util.formatCountdown(left), style: { textColor: ON_DARK.value } };
    this.timeLbl.elements = left > 0 ? [{ text: getText('CARBON_STONE_REFRESH') }, time] : [];
  }

  private showPurse(i: number): void {
    const currency = CURRENCIES[i];
    const group = this.purses[i];
    if (!currency || !group) return;
    const amount = Util.formatDecimalUnits(carbon()[currency.field]);
    group.leftLbl.text = `${amount}/${ConfigUtil.getParam(currency.cap, 0)}`;
  }

  private buy(i: number): void {
    const currency = CURRENCIES[i];
    if (!currency) return;
    const { cap, field, item, payer, price, type } = currency;
    const unit = ConfigUtil.getParam(price, 0);
    Util.showForSale(item, {
      id: item,
      num: carbon()[field],
      cfg: { cost: [payer, unit], limit_num: ConfigUtil.getParam(cap, 0) },
      callback: count => carbonCtrl().buyMineStone(type, count),
      lacks: () => {
        if (payer === JADE) items().showItemSource(JADE);
        else GameGlobal.viewer.open('ALERT_UI', NO_FORAGE, () => this.buy(FORAGE_AT));
      },
    });
  }

  private openStation({ id }: MineStation): void {
    GameGlobal.viewer.open('CARBON_STONE_STATION', id);
  }
}
