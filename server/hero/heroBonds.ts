/** Turns heroes into others, and into things that their companions need. */
import { CommonConst } from '#data/const/CommonConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { heroes } from '../../data/tables/hero/heroes.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { mayEarnLook } from '../account/EarnedLooks.ts';
import { pay, times, trade } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { NOT_POSSIBLE, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter, readRow } from '../world/TableRows.ts';
import { type HeroRecord, plainHeroes, tellHeroes } from './HeroRoster.ts';

const ID = ServerConst.MESSAGE_ID;
const { SOURCE_JIEXIAN_CONVERT } = CommonConst.ITEM_SOURCE;

/**
 * Adds the bonds field to what each role keeps, so the state below is typed wherever a Role is
 * used.
 */
declare module '../world/Role.ts' {
  interface RoleParts {
    /**
     * A hero that could become another one, as soon as the player agrees; 0 for none. What was found out of those who have taken
     * another place since waits in `later`, by hero, until they are free again.
     */
    bonds: { hero: number; becomes: number; later?: Record<number, number> };
  }
}

const CHANGE = 2;
const EXCHANGE = 3;

const DECIDE_FIRST = 4125;

/** Only heroes of these qualities can become others. */
const CHANGEABLE = [5, 6];

/** The hero that waits for a decision. What was paid for is forgotten only with the hero himself. */
function waiting(role: Role): HeroRecord | undefined {
  const { becomes, hero: id, later } = role.state.bonds;
  // The current offer is merged over those set aside. An id of 0 spreads nothing, so no entry for
  // 0 comes from it.
  const offers = { ...later, ...(id && { [id]: becomes }) };
  // Heroes who have left the roster fall out here, and their offers with them.
  const known = role.state.heroes.all.filter(({ instanceId }) => offers[instanceId]);
  const free = plainHeroes(role, one => known.includes(one));
  // The hero already asked about keeps his turn while he is free; otherwise the first free one
  // with an offer moves up.
  const hero = free.find(({ instanceId }) => instanceId === id) ?? free[0];
  const others = known.filter(one => one !== hero).map(({ instanceId }) => [instanceId, offers[instanceId]]);
  // Every call writes the state anew, even when it is only asked who waits. With { hero: 101,
  // becomes: 7, later: { 103: 9 } } and only 103 free, it turns into { hero: 103, becomes: 9,
  // later: { 101: 7 } }.
  role.state.bonds = {
    hero: hero?.instanceId ?? 0,
    becomes: offers[hero?.instanceId ?? 0] ?? 0,
    ...(others.length > 0 && { later: Object.fromEntries(others) }),
  };
  return hero;
}

function tellBonds(role: Role, type = CHANGE): void {
  // This must come before the send, since waiting() may change the `becomes` that is read there.
  const heroId = waiting(role)?.configId ?? 0;
  role.send(ID.SC_HERO_BOUND_INFO, { type, heroId, resultId: role.state.bonds.becomes });
}

function findOut(role: Role, id: number): void {
  // Only an offer to a free hero blocks a new one; those set aside in `later` do not.
  if (waiting(role)) throw new Refusal(DECIDE_FIRST);
  const [hero] = plainHeroes(role, ({ instanceId }) => instanceId === id);
  const quality = readRow('HERO', hero?.configId ?? 0)?.quality ?? 0;
  if (!hero || !CHANGEABLE.includes(quality)) throw new Refusal(NOT_POSSIBLE);
  const [item = 0, count = 0] = readParameter(PARAMETER.HERO_CHANGE_PRICE);
  pay(role, [[item, count]], SOURCE_JIEXIAN_CONVERT);
  // The new hero has the same quality and is never the one he already is. If there is no such
  // hero, the draw below falls back to his own configId.
  const others = heroes.filter(other => other.quality === quality && other.id !== hero.configId);
  const becomes = others[Math.floor(Math.random() * others.length)]?.id ?? hero.configId;
  // Assigning into the record leaves `later` untouched.
  Object.assign(role.state.bonds, { hero: id, becomes });
  tellBonds(role);
}

function decide(role: Role, agrees: boolean): void {
  const hero = waiting(role);
  // Read after waiting(), which may have moved another hero's offer to the front.
  const { becomes } = role.state.bonds;
  if (!hero) throw new Refusal(NOT_POSSIBLE);
  if (agrees) {
    // Only the configId changes. The instanceId stays, so whatever refers to the hero by it still
    // finds him.
    hero.configId = becomes;
    mayEarnLook(role);
    // Makes sure that the bag has an entry for the new hero, without touching a count that is
    // already there.
    role.state.bag[becomes] ??= 0;
    tellHeroes(role, [hero], [], SOURCE_JIEXIAN_CONVERT);
  }
  // Yes and no both end the offer, and a no gives nothing back. Offers in `later` remain and come
  // up at the next waiting().
  Object.assign(role.state.bonds, { hero: 0, becomes: 0 });
  role.send(ID.SC_HERO_BOUND_SUCCESS, { type: CHANGE });
}

function exchange(role: Role, number: number, count: number): void {
  const row = readRow('HERO_TRADE_FIG', number);
  if (!row || count < 1) throw new Refusal(NOT_POSSIBLE);
  // Cost and gain are scaled by the same count, and a count below 1 has been refused before.
  const price: ItemCount[] = times(row.cost, count);
  const gains = times(row.gain, count);
  trade(role, price, gains, SOURCE_JIEXIAN_CONVERT);
  role.send(ID.SC_HERO_BOUND_SUCCESS, { type: EXCHANGE });
}

export const heroBonds = {
  beginner: { bonds: { hero: 0, becomes: 0 } },

  requests: {
    [ID.CS_HERO_BOUND_INFO](role, { type }) {
      tellBonds(role, type);
    },
    [ID.CS_HERO_BOUND_OPERATE](role, { type, id, count }) {
      // 4 looks for an offer, 5 accepts it, 7 declines it, and 6 exchanges, where `id` is a row of
      // the trade table and not a hero.
      if (type === 4) findOut(role, id);
      else if (type === 5 || type === 7) decide(role, type === 5);
      else if (type === 6) exchange(role, id, count);
      else throw new Refusal(NOT_POSSIBLE);
    },
  },
} satisfies Feature;
