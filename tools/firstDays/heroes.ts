/** How the player gathers heroes, and raises those of the line-up evenly. */
import { HeroConst } from '#data/const/HeroConst';
import { BOND, COIN, JADE, RECRUIT_TICKET } from '#data/const/items';
import { PackageConst } from '#data/const/PackageConst';
import { SHOP, type ShopId } from '#data/const/shops';
import { breakStep, OWN_CHARACTER, starStep } from '#rules/growth/heroGrowth';
import { findHero, type HeroRecord, isFree, lineupOf } from '../../server/hero/HeroRoster.ts';
import { readRow, rowsOf } from '../../server/world/TableRows.ts';
import { ID, type Player } from './Player.ts';

/**
 * Spends jade, tickets and bonds on new heroes, places the best, raises those placed and dismisses
 * the surplus. Every change is a request sent through the player, and decisions read the heroes
 * held at that moment, so the requests are awaited one by one. Stars and breaks share one loop
 * with levels: each supplies a measure of progress and a step that answers whether it succeeded.
 * Recruiting comes before placing, so that newcomers can be chosen at once.
 */
const { HERO_RESOLVE } = PackageConst.RESOLVE_KIND;
const { TYPE_XIANHUN } = PackageConst.ITEM_TYPE;
const DRAW = { ONE: 3, TEN: 4 };
const TICKET_PRICE = 80;
/** For journeys. */
const JADE_KEPT = 300;
const GREAT = 6;
/**
 * Positions count from 1 while the line-up array counts from 0, so position 2 is index 1. Index 0
 * is not filled from here, though its hero still blocks another of the same `configId`.
 */
const PLACES = [2, 3, 4, 5, 6];

export const qualityOf = (hero: HeroRecord): number => readRow('HERO', hero.configId)?.quality ?? 0;

export async function buy(
  player: Player,
  item: number,
  count: number,
  from: ShopId = SHOP.COIN,
): Promise<boolean> {
  // The first row of that shop with this item decides. If the shop does not sell it, `id` stays
  // undefined and the answer is false without a request.
  const [id] = rowsOf('SHOP_FIG').find(([, row]) => row.shop === from && row.item[0] === item) ?? [];
  // Counts of zero or less must stop here, since callers pass on what they have worked out: with
  // 250 jade, `recruit` arrives at -1 tickets.
  return id !== undefined && count > 0 && player.ask(ID.CS_SHOP_BUY, { id, num: count, extra: 0 });
}

async function recruit(player: Player): Promise<void> {
  if (!player.isOpen('RECRUIT')) return;
  // With 1000 jade, 700 may go, and 700 / 80 rounds down to 8 tickets.
  const tickets = Math.floor((player.owns(JADE) - JADE_KEPT) / TICKET_PRICE);
  await buy(player, RECRUIT_TICKET, Math.min(10, tickets), SHOP.TREASURE);
  await player.askOften(ID.CS_HERO_RECRUIT, { type: DRAW.TEN });
  // Who has nobody yet does not save for ten.
  const isAlone = player.state.heroes.lineup.length < PLACES.length;
  await player.askOften(ID.CS_HERO_RECRUIT, { type: DRAW.ONE }, isAlone ? 10 : 1);
  for (const [id, { cost, item, shop }] of rowsOf('SHOP_FIG')) {
    // `cost[1]` is the price in bonds. They are counted again at each row, because a purchase
    // further up may have used them.
    if (shop !== SHOP.HERO || readRow('HERO', item[0])?.quality !== GREAT || player.owns(BOND) < cost[1])
      continue;
    const isKnown = player.state.heroes.all.some(({ configId }) => configId === item[0]);
    if (!isKnown) await player.ask(ID.CS_SHOP_BUY, { id, num: 1, extra: 0 });
  }
}

/** The best of the colours, one of each; whoever stands there stays unless somebody is better. */
export async function lineUp(player: Player): Promise<void> {
  for (const position of PLACES) {
    const heroes = lineupOf(player.role);
    // Read anew for each place, as the request for the place before may have changed the line-up.
    const there = heroes[position - 1];
    const names = heroes.filter(hero => hero !== there).map(({ configId }) => configId);
    const [best] = player.state.heroes.all
      .filter(hero => isFree(player.role, hero) && !names.includes(hero.configId))
      .sort((a, b) => qualityOf(b) - qualityOf(a) || b.level - a.level);
    // Only a higher quality displaces somebody: a 6 at level 1 replaces a 5 at level 40, but
    // another 5 does not, whatever its level. Level merely decides between candidates of equal
    // quality. An empty place takes the best there is.
    if (!best || (there && qualityOf(best) <= qualityOf(there))) continue;
    // A refusal ends the whole round, not just this place.
    if (!(await player.ask(ID.CS_HERO_OUTFIGHT, { id: best.instanceId, position }))) return;
    // What was put into the other one comes back.
    if (there && there.level > 1) await player.ask(ID.CS_FORGE_ACT, { type: 2, ids: [there.instanceId] });
  }
}

/** Whoever is the least far takes the next step, until nobody can. */
async function raise(
  player: Player,
  reached: (hero: HeroRecord) => number,
  step: (hero: HeroRecord) => Promise<boolean>,
): Promise<void> {
  const heroes = new Set(player.state.heroes.lineup);
  while (heroes.size > 0) {
    // Records are looked up again in each round, so that `reached` sees the last step. At levels
    // 5, 3 and 3 the first of the two threes is next, since sorting keeps equals in line-up order.
    const [next] = [...heroes].map(id => findHero(player.role, id)).sort((a, b) => reached(a) - reached(b));
    // A refused step takes this hero out for good while the others go on. The loop ends only once
    // steps fail, so a `step` must not answer true when nothing was raised.
    if (next && !(await step(next))) heroes.delete(next.instanceId);
  }
}

export const raiseLevels = (player: Player) =>
  raise(
    player,
    ({ level }) => level,
    ({ instanceId: id }) => player.ask(ID.CS_HERO_LEVELUP, { id, type: 0 }),
  );

/** Pills that are missing are bought, as long as most of the purse stays. */
async function buyPills(player: Player, [item, needed]: readonly [number, number]): Promise<void> {
  const missing = needed - player.owns(item);
  // Three missing pills need more than 6000 coins in the purse. With fewer none are bought, and
  // the caller still sends its request.
  if (missing > 0 && player.owns(COIN) > 2000 * missing) await buy(player, item, missing);
}

const spareFor = ({ role, state }: Player, hero: HeroRecord): HeroRecord | undefined =>
  state.heroes.all.find(
    other => isFree(role, other) && other.level === 1 && qualityOf(other) === qualityOf(hero),
  );

export async function raiseStars(player: Player): Promise<void> {
  if (!player.isOpen('HERO_UP_STAR')) return;
  const step = async (hero: HeroRecord) => {
    const config = readRow('HERO', hero.configId);
    const { cost, material } = config
      ? starStep(readRow, config, hero, hero.star)
      : { cost: undefined, material: 0 };
    // False tells `raise` to drop this hero: there is no further star to pay for, or no row for
    // the hero.
    if (!cost) return false;
    await buyPills(player, cost);
    // A stone stands for a comrade, whose souls are worth something.
    const hasStones = player.owns(HeroConst.QUALITY_ITEMS[qualityOf(hero)] ?? 0) >= material;
    // 0 names no comrade. That is also sent if neither stones nor a spare are at hand, and if
    // `material` is 0, which even an empty bag satisfies.
    const destroyId = hasStones ? 0 : (spareFor(player, hero)?.instanceId ?? 0);
    return player.ask(ID.CS_HERO_STARUP, { id: hero.instanceId, destroyId });
  };
  await raise(player, ({ star }) => star, step);
}

async function breakOut(player: Player): Promise<void> {
  if (!player.isOpen('HERO_STEP_UP')) return;
  const step = async (hero: HeroRecord) => {
    const config = readRow('HERO', hero.configId);
    const { cost, material } = config
      ? breakStep(readRow, config, hero, hero.breakLevel)
      : { cost: undefined, material: 0 };
    if (!cost) return false;
    await buyPills(player, cost);
    const stone = HeroConst.QUALITY_ITEMS_2[qualityOf(hero)] ?? 0;
    // Unlike with stars, a step that needs no material counts as one without stones, and so does
    // each step of the player's own character; both go out as type 1.
    const hasStones = hero.instanceId !== OWN_CHARACTER && material > 0 && player.owns(stone) >= material;
    return player.ask(ID.CS_HERO_STEPUP, { id: hero.instanceId, type: hasStones ? 0 : 1 });
  };
  await raise(player, ({ breakLevel }) => breakLevel, step);
}

export async function gather(player: Player): Promise<void> {
  await recruit(player);
  await lineUp(player);
}

export async function raiseHeroes(player: Player): Promise<void> {
  const { ledger } = player;
  await ledger.note('levels', () => raiseLevels(player));
  await ledger.note('stars', () => raiseStars(player));
  await ledger.note('breaks', () => breakOut(player));
}

/** Of each colour, so many are kept for whoever needs them. */
const SPARE = 5;

/** Whoever is not needed goes, and the souls that are left buy what heroes wear. */
export async function dismiss(player: Player): Promise<void> {
  const { role, state } = player;
  // Further copies of whoever is in the line-up are kept by name, beyond the number spared for
  // each quality.
  const names = new Set(lineupOf(role).map(({ configId }) => configId));
  const free = state.heroes.all.filter(
    hero => isFree(role, hero) && hero.level === 1 && !names.has(hero.configId),
  );
  const kept = new Map<number, number>();
  const ids = free.flatMap(hero => {
    // Counted per quality in the order of the roster: of seven free heroes of one quality, the
    // first five stay and the last two go.
    const count = (kept.get(qualityOf(hero)) ?? 0) + 1;
    kept.set(qualityOf(hero), count);
    return count > SPARE ? hero.instanceId : [];
  });
  if (ids.length > 0) await player.ask(ID.CS_FORGE_ACT, { type: HERO_RESOLVE, ids });
  if (!player.isOpen('SOUL')) return;
  const goods = rowsOf('SHOP_FIG').filter(
    ([, { shop, item }]) => shop === SHOP.SOUL && readRow('ITEM', item[0])?.type === TYPE_XIANHUN,
  );
  // The rows furthest down the table get the souls first. Filtering has made a new array, so
  // reversing it leaves the table's order alone.
  for (const [id] of goods.reverse()) await player.askOften(ID.CS_SHOP_BUY, { id, num: 1, extra: 0 }, SPARE);
}
