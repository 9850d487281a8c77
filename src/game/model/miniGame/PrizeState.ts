/** What is won and bought in the mini games: the tower's wheel, draws, cards of the day, and the cards of the auto battle. */
import { Family } from '#core/base/Family';
import { items, miniGames } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { Util } from '#core/utils/Util';
import { COIN, JADE } from '#data/const/items';
import { MiniGameConst } from '#data/const/MiniGameConst';
import { HOUR } from '#data/const/time';
import type { ItemCount } from '#data/tables/Tables';
import { createSeededRandom } from '#rules/battle/createSeededRandom';
import type { Goods, MiniGameState } from './RecordState.ts';

/**
 * Works out prices and prizes and keeps them as small changes to a game's stored state, which each
 * action reads and merges back through miniGames(). The tower, the idle shooter and the auto
 * battle name their game, while the cards of the day belong to whichever game is current. What is
 * free once a day hangs on a stored time that is compared with today. Asking a price, paying it
 * and taking the prize are mostly separate calls, so a price must be read before the action that
 * stamps the time.
 */
const { AUTOBATTLE, GUAJI, TOWER } = MiniGameConst.GAME;

const WHEEL_PRICE = 200;
const DRAW_PRICE = 100;
/** Every so many draws bring the rarest prize. */
const SURE_DRAW = 20;
/** One more card can be turned over after so long. */
const CARD_TIME = 4 * HOUR;

const CARDS: readonly ItemCount[] = [
  ...[1000, 2000, 3000, 4000, 5000, 6000].map(count => [COIN, count] as const),
  ...[20, 50, 100].map(count => [JADE, count] as const),
];

const GOODS: readonly (readonly [hero: number, ...cost: ItemCount])[] = [
  [53_001, COIN, 1000],
  [53_002, COIN, 1000],
  [53_003, COIN, 1000],
  [53_004, COIN, 1000],
  [54_002, JADE, 100],
  [54_003, JADE, 100],
  [55_005, JADE, 300],
];

export interface RecruitCard {
  /**
   * The index in CARDS, not the place on the table. It is what openedCards stores, so reordering
   * CARDS changes which cards count as open.
   */
  readonly id: number;
  readonly reward: readonly ItemCount[];
  readonly isOpen: boolean;
}

type Prize = readonly [item: number, count: number, weight: number];

/** The rarest first. */
function lottery(): Prize[] {
  const jade = Array.from({ length: 5 }, (_, i): Prize => [JADE, 500 - 10 * i, 1500 + 10 * i]);
  // Weights run from 500 for 5000 coins to 95,500 for 4620 coins, so the largest heap of coins is
  // the rarest prize of all.
  const coins = Array.from({ length: 20 }, (_, i): Prize => [COIN, 5000 - 20 * i, 500 + 5000 * i]);
  const extra: Prize[] = GameGlobal.settings.restricted ? [[JADE, 500, 1000]] : [];
  // The order matters: a guaranteed draw takes whatever stands first.
  return [...extra, ...jade, ...coins].sort((a, b) => a[2] - b[2]);
}

/**
 * A time that was never stored counts as 0, which makes the first use free.
 */
const wasToday = (time = 0) => Util.isToday(time);

export class PrizeState extends Family {
  // ---- tower

  get towerState(): MiniGameState {
    return miniGames().loadGameState(TOWER);
  }

  /** The tower has an account of its own. */
  get towerCurrency(): number {
    // Winnings lower spent, which may fall below 0. With 500 jade owned, 200 spent and 10 won,
    // spent is 190 and 310 remain.
    return items().getItemCount(JADE) - (this.towerState.spent ?? 0);
  }

  get towerBestPower(): number {
    return this.towerState.power ?? 0;
  }

  get towerClearReward(): ItemCount {
    return [JADE, 10];
  }

  /**
   * Whatever is not jade is taken for a hero and joins the list once; its count plays no part.
   */
  towerGain(item: number, count: number): void {
    const { spent = 0 } = this.towerState;
    if (item === JADE) miniGames().change(TOWER, { spent: spent - count });
    else miniGames().change(TOWER, { heroes: [...new Set([...miniGames().towerHeroes(), item])] });
  }

  /** The first turn of a day is free. */
  wheelCost(): ItemCount[] {
    return wasToday(this.towerState.wheelTime) ? [[JADE, WHEEL_PRICE]] : [];
  }

  /**
   * Expects what wheelCost gave before the turn. An empty cost adds nothing but still stamps the
   * time, which ends the free turn; later turns of the day keep that first time.
   */
  payWheelCost(cost: readonly ItemCount[]): void {
    const { spent = 0, wheelTime = 0 } = this.towerState;
    miniGames().change(TOWER, {
      wheelTime: wasToday(wheelTime) ? wheelTime : Util.serverNow(),
      spent: spent + (cost[0]?.[1] ?? 0),
    });
  }

  canSpinWheel(): boolean {
    const [cost] = this.wheelCost();
    return !cost || this.towerCurrency >= cost[1];
  }

  towerCleared(level: number, power: number): void {
    // The best power never falls. towerGain reads the state afresh afterwards, so its change of
    // spent does not undo this one.
    miniGames().change(TOWER, { power: Math.max(power, this.towerBestPower), level: level + 1 });
    this.towerGain(...this.towerClearReward);
  }

  // ---- draws of the idle shooter

  get guajiState(): MiniGameState {
    return miniGames().loadGameState(GUAJI);
  }

  lotteryCost(): number {
    return wasToday(this.guajiState.drawTime) ? DRAW_PRICE : 0;
  }

  /**
   * Takes no payment itself. It stamps the time, so lotteryCost has to be asked beforehand, or a
   * free draw would seem to cost DRAW_PRICE.
   */
  drawLottery(): ItemCount {
    const draws = (this.guajiState.draws ?? 0) + 1;
    miniGames().change(GUAJI, { draws, drawTime: Util.serverNow() });
    const prizes = lottery();
    const all = prizes.reduce((sum, [, , weight]) => sum + weight, 0);
    // Each weight is taken off until nothing is left. A rest of 600 passes the first prize (500)
    // and ends at the second, 500 jade. Every 20th draw starts from 0 and so stops at the first
    // prize.
    let rest = draws % SURE_DRAW === 0 ? 0 : Math.random() * all;
    const [item, count] = prizes.find(([, , weight]) => {
      rest -= weight;
      return rest <= 0;
    }) ?? [COIN, 0];
    miniGames().addCurrency(GUAJI, item, count);
    return [item, count];
  }

  // ---- cards of the day

  resetRecruitDay(): void {
    // Stamping the day makes this work once a day for each game. Whoever reads the opened cards or
    // the count calls it first, or yesterday's would still hold.
    if (!wasToday(miniGames().loadGameState().cardDay))
      miniGames().change(miniGames().currentGameId, { openedCards: [], cardDay: Util.serverNow(), count: 0 });
  }

  /** They lie in the same order all day. */
  recruitCards(): RecruitCard[] {
    this.resetRecruitDay();
    const { openedCards = [] } = miniGames().loadGameState();
    // The seed is the start of the day, so each call draws the same places again. That holds only
    // while every card draws exactly once, in the order of CARDS.
    const draw = createSeededRandom(Util.todayStart());
    return CARDS.map((reward, id) => ({
      card: { id, reward: [reward], isOpen: openedCards.includes(id) },
      place: draw('card'),
    }))
      .sort((a, b) => a.place - b.place)
      .map(({ card }) => card);
  }

  openRecruitCard(id: number): void {
    const card = this.recruitCards().find(one => one.id === id);
    if (!card) return;
    const { count = 0, openedCards = [] } = miniGames().loadGameState();
    // The count is what freeRecruitsLeft takes off. An unknown id never gets this far.
    miniGames().change(miniGames().currentGameId, { count: count + 1, openedCards: [...openedCards, id] });
    miniGames().addRewards(card.reward);
  }

  freeRecruitsLeft(): number {
    this.resetRecruitDay();
    const sinceMidnight = Util.serverNow() - Util.todayStart();
    // One turn at midnight and one more every four hours, and unused ones add up within the day.
    // At 9:30 that is 2 + 1 = 3, less the cards opened.
    return Math.floor(sinceMidnight / CARD_TIME) + 1 - (miniGames().loadGameState().count ?? 0);
  }

  // ---- hero cards of the auto battle

  shopGoods(restock = false): readonly Goods[] {
    const { shop = [] } = miniGames().loadGameState(AUTOBATTLE);
    // Stored goods keep their status. Only an empty shop or a restock writes a fresh list, in
    // which everything is for sale again.
    if (shop.length > 0 && !restock) return shop;
    const goods = GOODS.map(([id, item, count]): Goods => ({ id, cost: [item, count], status: 0 }));
    miniGames().change(AUTOBATTLE, { shop: goods });
    return goods;
  }

  /** A card of a hero whom the player has makes that hero stronger. */
  buyGoods(id: number): void {
    const goods = this.shopGoods().find(one => one.id === id);
    // Stops for an unknown id as well as for a card already bought.
    if (goods?.status !== 0) return;
    const [item, count] = goods.cost;
    if (miniGames().currencyAmount(AUTOBATTLE, item) < count) return;
    miniGames().addCurrency(AUTOBATTLE, item, -count);
    const shop = this.shopGoods().map((one): Goods => (one.id === id ? { ...one, status: 1 } : one));
    const hero = miniGames().roster();
    // The roster is written whole, since a change replaces the field. A hero at 1 rises to 2, and
    // a new one begins at 1.
    miniGames().change(AUTOBATTLE, { shop, hero: { ...hero, [id]: (hero[id] ?? 0) + 1 } });
  }
}
