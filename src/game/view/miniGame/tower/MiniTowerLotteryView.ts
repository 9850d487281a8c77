/** The wheel of the tower game. One turn a day is free; a hero may be among its prizes. */
import { BaseView } from '#core/base/BaseView';
import { miniGames } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { JADE } from '#data/const/items';
import type { ItemCount } from '#data/tables/Tables';
import { ease, tween } from '#engine';
import { createSeededRandom } from '#rules/battle/createSeededRandom';
import { tellShortage } from '../purses.ts';

/**
 * Lays six prizes out on a wheel, turns it to a sector drawn beforehand and hands the prize over
 * when the turn has ended. Prizes and slots share one order, so the same index serves the draw,
 * the angle and the light. spin checks that the turn can be paid, spinWheel animates it, and win
 * gives the prize, pays and shows the next price.
 */
const SECTOR = 60;
const TURNS = 5 * 360;
const TURN_TIME = 5000;

const PRIZES: readonly ItemCount[] = [20, 30, 50, 20, 30].map(count => [JADE, count]);
/** For whoever has all heroes. */
const LAST: ItemCount = [JADE, 100];

export interface MiniTowerLotteryView extends Skin<'TowerGameWheelSkin'> {}
export class MiniTowerLotteryView extends BaseView {
  private prizes: readonly ItemCount[] = PRIZES;
  private cost: readonly ItemCount[] = [];
  private isTurning = false;

  constructor() {
    super();
    this.skinName = 'TowerGameWheelSkin';
    UIUtil.onTap(this.spinBtn, this.spin, this);
  }

  private get slots() {
    const { slotGrp1, slotGrp2, slotGrp3, slotGrp4, slotGrp5, slotGrp6 } = this.wheelGrp;
    return [slotGrp1, slotGrp2, slotGrp3, slotGrp4, slotGrp5, slotGrp6];
  }

  override onOpen(): void {
    this.isTurning = false;
    // Five amounts of jade and one last prize fill the six slots; SECTOR, at 60 degrees, relies on
    // that number.
    this.prizes = [...PRIZES, heroOfTheDay() ?? LAST];
    for (const [i, slot] of this.slots.entries()) {
      const [id, count] = this.prizes[i] ?? LAST;
      const item = ConfigUtil.getItem(id);
      slot.frameImg.source = UIUtil.qualityFrame(item?.quality);
      slot.iconImg.source = UIUtil.itemIconPath(item?.icon);
      slot.countLbl.text = count > 1 ? String(count) : '';
      slot.lightImg.visible = false;
    }
    this.refreshCost();
  }

  private refreshCost(): void {
    this.cost = miniGames().wheelCost();
    const [price] = this.cost;
    this.costLbl.text = price ? `　每次 ${price[1]}` : '';
    this.spinBtn.label = price ? getText('SPIN_ONCE') : '免费转一次';
    this.ownedLbl.text = Util.formatDecimalUnits(miniGames().towerCurrency);
  }

  protected override tellNext(): boolean {
    return this.isTurning;
  }

  private spin(): void {
    if (this.isTurning) return;
    if (miniGames().canSpinWheel()) this.spinWheel(Math.floor(Math.random() * this.prizes.length));
    else tellShortage(JADE);
  }

  private spinWheel(sector: number): void {
    this.isTurning = true;
    this.closeBtn.enabled = false;
    for (const slot of this.slots) slot.lightImg.visible = false;
    // Drops the full turns, which nobody sees: -1950 becomes -150. Without this, sector 0 at -1830
    // would be only 120 degrees away, and backwards.
    this.wheelGrp.rotation %= 360;
    // Half a sector more stops the wheel in the middle of one: sector 2 gives -(120 + 30 + 1800) =
    // -1950.
    const rotation = -(SECTOR * sector + SECTOR / 2 + TURNS);
    tween(this.wheelGrp)
      .to({ rotation }, TURN_TIME, ease.cubicInOut)
      .call(() => this.win(sector));
  }

  private win(sector: number): void {
    this.isTurning = false;
    this.closeBtn.enabled = true;
    const slot = this.slots[sector];
    const prize = this.prizes[sector];
    if (!slot || !prize) return;
    slot.lightImg.visible = true;
    miniGames().towerGain(...prize);
    // Must come before refreshCost, which puts the price of the next turn into this.cost.
    miniGames().payWheelCost(this.cost);
    this.refreshCost();
    GameGlobal.viewer.open('GET_REWARDS', [prize]);
  }
}

/** One whom the player does not have, the same all day. */
function heroOfTheDay(): ItemCount | undefined {
  // The seed is the start of the day, so opening the window again draws the same hero as long as
  // the list of missing ones has not changed.
  const draw = createSeededRandom(Util.todayStart())('hero');
  const owned = miniGames().towerHeroes();
  const rows = Object.values(ConfigUtil.getTable('MINIGAME_1_HERO_FIG') ?? {});
  const missing = rows.map(({ hero }) => hero).filter(hero => !owned.includes(hero));
  // A draw of 0.5 among seven gives index 3. With nobody missing, index 0 of the empty list is
  // undefined, and onOpen takes LAST.
  const hero = missing[Math.floor(draw * missing.length)];
  return hero === undefined ? undefined : [hero, 1];
}
