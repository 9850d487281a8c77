/** What the player has in the mini games, how it grows, and what waits on their levels. */
import { describe, expect, test } from 'vitest';
import { miniGames } from '#core/features';
import type { GameSettings } from '#core/HostPage';
import { MiniGameConst } from '#data/const/MiniGameConst';
import { ServerConst } from '#data/const/ServerConst';
import type { MiniGameState } from '#game/model/miniGame/RecordState';
import { OWN_ROLE, startPlay } from '#tests/bench/play';
import { lineupEntry, newHero } from '../../server/hero/HeroRoster.ts';

const { ATTR, GAME } = MiniGameConst;
const [JADE, COINS] = [1001, 1002];
const HOUR = 3_600_000;

/** The player has 20 jade, and has come for the game. */
function play(
  launchGameId: number,
  {
    states = {},
    settings = {},
    ...page
  }: {
    /**
     * The keys are the ids of the games, as in the storage.
     */
    states?: Record<number, MiniGameState>;
    settings?: GameSettings;
    now?: string;
    random?: readonly number[];
  } = {},
) {
  // Written in the form in which the game stores it, so that the model reads it as if from an
  // earlier visit.
  const stored = JSON.stringify({ r: { [OWN_ROLE]: { MINI_GAME: states } } });
  const game = startPlay({
    ...page,
    role: { resource1001: 20 },
    storage: { gameData: stored },
    settings: { launchGameId, ...settings },
  });
  // The server tells a lineup with one hero, 52011. The rules for the lane runner and the idle
  // shooter below count on this hero being there.
  game.reply(ServerConst.MESSAGE_ID.SC_HERO_FIGHT_LIST, { heroes: [lineupEntry(newHero(1, 52_011), 1)] });
  return game;
}

describe('purses', () => {
  test('jade that is spent in a game is only missing there', () => {
    play(GAME.GAME3);
    const model = miniGames();
    // A game keeps only its own difference: 20 - 30 gives -10 here, while the idle shooter still
    // sees all 20.
    model.addCurrency(GAME.GAME3, JADE, -30);
    // Rewards go to the game that was launched, so the other purse stays at 0.
    model.addRewards([[COINS, 500]]);
    expect([GAME.GAME3, GAME.GUAJI].map(kind => model.currencyAmount(kind, JADE))).toEqual([-10, 20]);
    expect([GAME.GAME3, GAME.GUAJI].map(kind => model.currencyAmount(kind, COINS))).toEqual([500, 0]);
  });

  test('coins raise attributes, at a price that rises with them', () => {
    // Attributes that were stored as a list are not taken over: place 1 holds a 2, yet attribute 1
    // starts at level 1.
    play(GAME.GAME3, { states: { 3: { attrs: [1, 2], currencies: { [COINS]: 250 } } } });
    const model = miniGames();
    expect(model.attributeLevels()).toEqual({ 1: 1, 5: 1, 13: 1 });
    // The first upgrade takes 100 of the 250 coins. The 150 that are left are too few for the
    // second, so both further tries fail and change nothing.
    expect([1, 2, 3].map(() => model.upgradeAttribute(ATTR.ATTACK))).toEqual([true, false, false]);
    expect([model.attributeLevel(ATTR.ATTACK), model.currencyAmount(0, COINS)]).toEqual([2, 150]);
    // Below level 100 the price is the level times 100, so 99 costs 9900. At 100 it jumps to
    // 20,000, and 150 costs 25,000.
    expect([99, 100, 150].map(level => model.upgradeCost(ATTR.HP, level))).toEqual([9900, 20_000, 25_000]);
    expect([1, 100].map(level => model.attributeValue(ATTR.HP, level))).toEqual([20, 1210]);
  });

  test('heroes of the lane runner come once, and each grows by itself', () => {
    // A hero of this game is kept like a currency: an amount of 1 under its id means that the
    // player owns it. The 100 coins pay for one upgrade.
    play(GAME.GAME4, { states: { 4: { currencies: { 54012: 1, [COINS]: 100 } } } });
    const model = miniGames();
    expect(model.ownedHeroIds()).toEqual([52_011, 54_012]);
    // Of the ten rows on offer only the one already owned is marked.
    expect(model.exchangeTable().map(({ getted }) => getted)).toEqual([true, ...Array(9).fill(false)]);
    const [health] = model.heroAttributeRows(54_012);
    expect(health?.up_func?.()).toBe(true);
    // Only the hero whose row was used has risen, the other stays at level 1.
    expect([54_012, 52_011].map(hero => model.heroAttributeLevel(hero, ATTR.HP))).toEqual([2, 1]);
  });
});

describe('levels', () => {
  test('the tower has two floors more than its level, easy ones first', () => {
    play(GAME.TOWER);
    const powers = (level: number) =>
      miniGames()
        .buildTowerFloors(level)
        .map(({ atk }) => atk);
    // The list runs from the strongest to the weakest, so the easy floor comes last: level 4 gives
    // six floors from 6 down to 1.
    expect([powers(0), powers(1), powers(4)]).toEqual([
      [2, 1],
      [3, 2, 1],
      [6, 5, 4, 3, 2, 1],
    ]);
    // Past the last level there is nothing to build, and the list is empty instead of an error.
    expect(miniGames().buildTowerFloors(1300)).toEqual([]);
  });

  test('nobody stands right in front of the runner', () => {
    // With every draw at 0 each place would get an enemy, so any other type must come from a rule
    // and not from chance.
    play(GAME.GAME4, { random: Array(60).fill(0) });
    const { boss, hero, items } = miniGames().buildRunnerLevel();
    expect([items.length, items.at(-1)?.posY, hero.posY, boss?.posY]).toEqual([13, 4600, 5200, 600]);
    // The runner starts at 5200 and goes towards the boss at 600. The two places nearest to the
    // start are kept free of enemies.
    expect(items.filter(({ type }) => type !== 0).map(({ posY }) => posY)).toEqual([4300, 4600]);
  });

  test('waves are won before the boss comes alone', () => {
    play(GAME.GAME3, { states: { 3: { level: 12 } } });
    const { enemys, reward } = miniGames().buildWaveLevel();
    expect(enemys).toHaveLength(3);
    // The third wave is the boss alone, with 1300 health against the 130 of an enemy in the first
    // wave.
    expect(enemys[2]).toMatchObject([{ is_boss: true, hp: 1300, attack: 12 }]);
    expect(enemys[0]?.[0]).toMatchObject({ hp: 130, atk_distance: 100, reward: [[COINS, 13]] });
    expect(reward).toEqual([
      [JADE, 21],
      [COINS, 2100],
    ]);
  });

  test('the idle shooter ends with the campaign', () => {
    play(GAME.GUAJI);
    // 1180 is accepted and 1181 is ignored, so the level stays where the campaign ends.
    miniGames().setGuajiLevel(1180);
    miniGames().setGuajiLevel(1181);
    expect(miniGames().guajiLevel).toBe(1180);
    // The bonus of a hero of the fifth quality.
    expect(miniGames().buildGuajiLevel(1).hero).toMatchObject({ model: 52_011, attack: 12, hp: 21 });
  });
});

describe('prizes', () => {
  test('the wheel is free once a day, and the tower keeps its own account', () => {
    // A negative amount spent is a gain: the tower has 20 + 200 = 220 jade. The clock stands one
    // hour before midnight.
    const game = play(GAME.TOWER, { states: { 1: { spent: -200, power: 55 } }, now: '2024-05-20T23:00:00' });
    const model = miniGames();
    expect(model.wheelCost()).toEqual([]);
    // Paying the empty price uses up the free turn of the day, and the next one costs 200.
    model.payWheelCost([]);
    expect([model.wheelCost(), model.canSpinWheel()]).toEqual([[[JADE, 200]], true]);
    model.payWheelCost(model.wheelCost());
    expect([model.towerCurrency, model.canSpinWheel()]).toEqual([20, false]);
    // Clearing level 3 opens level 4 and adds 10 jade. The power of 40 is below the best of 55, so
    // the best stays.
    model.towerCleared(3, 40);
    expect([model.towerBestPower, model.towerLevel, model.towerCurrency]).toEqual([55, 4, 30]);
    // One millisecond past midnight the first turn is free again.
    game.wait(HOUR + 1);
    expect(model.wheelCost()).toEqual([]);
  });

  test('every twentieth draw brings the rarest prize', () => {
    // With 18 draws behind the player, the next is the nineteenth and free. The one after it is
    // the twentieth and has to bring the 5000 coins, whatever chance says.
    play(GAME.GUAJI, { states: { 2: { draws: 18 } } });
    expect(miniGames().lotteryCost()).toBe(0);
    miniGames().drawLottery();
    expect(miniGames().drawLottery()).toEqual([COINS, 5000]);
    expect(miniGames().lotteryCost()).toBe(100);
  });

  test('cards lie in one order all day, and every four hours one more can be turned over', () => {
    // One minute before four o'clock, when the next free card is due.
    const game = play(GAME.GAME3, { now: '2024-05-20T03:59:00' });
    const model = miniGames();
    const order = model.recruitCards().map(({ id }) => id);
    model.openRecruitCard(3);
    expect([model.freeRecruitsLeft(), model.currencyAmount(0, COINS)]).toEqual([0, 4000]);
    // An hour divided by 60 is the minute that is missing. The new turn must neither shuffle the
    // cards nor close the one that is open.
    game.wait(HOUR / 60);
    expect(model.freeRecruitsLeft()).toBe(1);
    expect(model.recruitCards().map(({ id }) => id)).toEqual(order);
    expect(model.recruitCards().filter(({ isOpen }) => isOpen)).toMatchObject([{ id: 3 }]);
  });

  test('a hero card is bought once until the shop has new ones', () => {
    play(GAME.AUTOBATTLE, { states: { 7: { currencies: { [COINS]: 2500 }, hero: { 53001: 2 } } } });
    const model = miniGames();
    // The second purchase of the same card is refused: the hero rises from 2 to 3 only, and 1000
    // of the 2500 coins are gone once.
    for (let i = 0; i < 2; i++) model.buyGoods(53_001);
    model.buyGoods(55_005);
    expect(model.autoBattleHeroes()).toEqual([{ id: 53_001, level: 3 }]);
    expect(model.currencyAmount(GAME.AUTOBATTLE, COINS)).toBe(1500);
    // Asking with true renews the shop, after which every card can be bought again.
    expect(model.shopGoods(true).every(({ status }) => status === 0)).toBe(true);
  });
});
