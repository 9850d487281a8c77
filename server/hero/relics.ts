/** How relics are woken and grow, the books that they take in, and the heroes that they stand by. */
import { CommonConst } from '#data/const/CommonConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { RecordOf } from '#data/messages/Messages';
import type { relic as relicRecord } from '#data/messages/Records';
import { placeForBook, placesAfterBook } from '#rules/conditions/relicBooks';
import {
  RELIC_OP,
  type RelicOp,
  relicGains,
  relicLevelRow,
  relicSkillRow,
  relicStarRow,
  SLOT_STATE,
  STAR_STEP,
} from '#rules/gains/relicGains';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { isOpen } from '../account/openFeatures.ts';
import { pay } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { AT_THE_END, NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter, readRow } from '../world/TableRows.ts';
import { standBy } from './CompanionPlaces.ts';
import { tellStrength } from './HeroRoster.ts';

/**
 * Changes the relic records kept in role.state.companions.relics at the client's request: they are
 * woken and grown, take in books, and get a place to stand by. A growth request either adds a new
 * record or picks its step from GROWTH. Checks come before the price, and the price before the
 * change, so a refusal leaves the record as it was. The handlers end by sending the relics and
 * then the strength, which strengthAt works out from the same records.
 */
const ID = ServerConst.MESSAGE_ID;
const { SOURCE_PROPUSE } = CommonConst.ITEM_SOURCE;
const { GUARDED, OPEN, SEALED } = SLOT_STATE;

type Relic = RecordOf<typeof relicRecord>;

const HAS_FAILED = 4128;
const NO_ROOM = 3056;

const SLOTS = 6;
const RATE_BASE = 10_000;

/**
 * Both slot arrays are built anew on each call; shared ones would let a book in one relic show up
 * in another. `grown` is spread last and so wins over the defaults. lockIndex counts from 1, and 0
 * means that no slot is chosen.
 */
export const newRelic = (id: number, grown: Partial<Relic> = {}): Relic => ({
  id,
  level: 0,
  star: 0,
  starExp: 0,
  skillLevel: 1,
  formationPos: 0,
  slotBookIds: Array<number>(SLOTS).fill(0),
  slotStates: Array<number>(SLOTS).fill(SEALED),
  lockIndex: 0,
  lockValue: 0,
  ...grown,
});

export function tellRelics(role: Role): void {
  role.send(ID.SC_DEMON_WEAPON_DATA_UPDATE, { relics: role.state.companions.relics });
}

/**
 * Returns the stored record itself, which callers change in place. A relic that is not there and a
 * closed feature get the same refusal.
 */
function findRelic(role: Role, id: number): Relic {
  const relic = role.state.companions.relics.find(one => one.id === id);
  if (!relic || !isOpen(role, SystemConst.FEATURE_ID.REMAINS)) throw new Refusal(NOT_NOW);
  return relic;
}

/** At the end of the way there is no price. */
function payStep(role: Role, cost: readonly ItemCount[] | undefined): void {
  // A missing cost and an empty one are refused alike, so a row without a price stops the growth
  // and does not give the step for nothing.
  if (!cost?.length) throw new Refusal(AT_THE_END);
  pay(role, cost, SOURCE_PROPUSE);
}

/**
 * WAKE is left out because it has no record to work on yet. The steps change the relic that they
 * are given and leave sending it to the request handler.
 */
const GROWTH: Record<Exclude<RelicOp, typeof RELIC_OP.WAKE>, (role: Role, relic: Relic) => void> = {
  [RELIC_OP.LEVEL](role, relic) {
    const cost = relicLevelRow(readRow, relic.id, relic.level)?.cost;
    // A level has a single cost where payStep wants a list. The && keeps a missing row undefined,
    // so that it is refused and not wrapped into a list.
    payStep(role, cost && [cost]);
    relic.level++;
  },

  [RELIC_OP.STAR](role, relic) {
    const { cost, needed = 0 } = relicStarRow(readRow, relic.id, relic.star) ?? {};
    payStep(role, cost);
    relic.starExp += STAR_STEP;
    // Short of the need, the gathered exp stays for the next payment. Once it is reached the count
    // starts at 0 again and any surplus is dropped: with 25 needed and 30 gathered, 5 are lost.
    if (relic.starExp < needed) return;
    relic.starExp = 0;
    relic.star++;
  },

  /** May fail, and takes the price all the same. */
  [RELIC_OP.SKILL](role, relic) {
    const { cost, rate = 0 } = relicSkillRow(readRow, relic.id, relic.skillLevel) ?? {};
    payStep(role, cost);
    // The rate counts in ten-thousandths: 2500 succeeds in a quarter of the tries, 10000 in all of
    // them, since Math.random() stays below 1.
    if (RATE_BASE * Math.random() < rate) relic.skillLevel++;
    else {
      const result = { kind: 1, code: HAS_FAILED, request: ID.CS_DEMON_WEAPON_LEVEL_UP, args: [] };
      role.send(ID.SC_SYS_ERROR, result);
    }
  },

  /** Chooses one of the open places that are not guarded, or of all open ones. Others open by themselves with the next books. */
  [RELIC_OP.DRAW](role, relic) {
    // Numbers places from 1, as lockIndex does. With the states OPEN, SEALED, GUARDED, `open`
    // becomes 1 and 3, and `free` only 1.
    const placesIn = (...states: number[]) =>
      relic.slotStates.flatMap((state, i) => (states.includes(state) ? i + 1 : []));
    const open = placesIn(OPEN, GUARDED);
    const free = placesIn(OPEN);
    if (open.length === 0) throw new Refusal(NOT_NOW);
    // The price depends on how many places are open, guarded ones included: with three, slice(2,
    // 3) takes the third entry alone. Past the end of the list the slice is empty and payStep
    // refuses.
    payStep(role, readParameter(PARAMETER.BOOK_DRAWS).slice(open.length - 1, open.length));
    const places = free.length > 0 ? free : open;
    relic.lockIndex = places[Math.floor(Math.random() * places.length)] ?? 0;
  },

  /** Keeps others from taking the place of the chosen book, or gives it free again. */
  [RELIC_OP.USE_SLOT](_role, relic) {
    const slot = relic.lockIndex - 1;
    if (slot < 0) throw new Refusal(NOT_NOW);
    relic.slotStates[slot] = relic.slotStates[slot] === OPEN ? GUARDED : OPEN;
    // The choice is used up, so changing a slot again takes another paid draw.
    relic.lockIndex = 0;
  },
};

function wake(role: Role, id: number): void {
  const row = readRow('DEMON_WEAPON_LIST_FIG', id);
  const { relics } = role.state.companions;
  const isThere = relics.some(relic => relic.id === id);
  if (!row || isThere || !isOpen(role, SystemConst.FEATURE_ID.REMAINS)) throw new Refusal(NOT_NOW);
  pay(role, row.cost, SOURCE_PROPUSE);
  relics.push(newRelic(id));
}

export const relics = {
  strengthAt: ({ state }, { place }) =>
    state.companions.relics
      .filter(({ formationPos }) => formationPos === place)
      .flatMap(relic => relicGains(readRow, relic)),

  requests: {
    [ID.CS_DEMON_WEAPON_LEVEL_UP](role, { id, type }) {
      if (type === RELIC_OP.WAKE) wake(role, id);
      else {
        const relic = findRelic(role, id);
        // The type comes from the client and the cast checks nothing at run time, so an unknown
        // one gives undefined and is refused below.
        const grow = GROWTH[type as keyof typeof GROWTH];
        if (!grow) throw new Refusal(NOT_NOW);
        grow(role, relic);
      }
      tellRelics(role);
      tellStrength(role);
    },

    [ID.CS_DEMON_WEAPON_ENCHANT](role, { id, Enchant: book }) {
      const relic = findRelic(role, id);
      const { item } = readRow('DEMON_WEAPON_SKILL_FIG', book) ?? {};
      if (!item) throw new Refusal(NOT_NOW);
      const openings = readParameter(PARAMETER.BOOK_PLACES);
      const slot = placeForBook(relic, openings);
      if (slot < 0) throw new Refusal(NO_ROOM);
      pay(role, item, SOURCE_PROPUSE);
      // Worked out while the relic still has its old books and lockValue, the same state from
      // which placeForBook chose the slot. Keep it above the next two changes.
      relic.slotStates = placesAfterBook(relic, openings);
      relic.lockValue++;
      relic.slotBookIds[slot] = book;
      // slot counts from 0 and lockIndex from 1, so slot 2 matches lockIndex 3. A choice lapses
      // when a new book lands in its slot.
      if (slot === relic.lockIndex - 1) relic.lockIndex = 0;
      tellRelics(role);
      tellStrength(role);
    },

    [ID.CS_DEMON_WEAPON_JOIN_OUT_TEAM](role, { id, Formation: place }) {
      // Called only for its refusals; the record itself is not needed here.
      findRelic(role, id);
      standBy(role.state.companions.relics, 'formationPos', id, place);
      tellRelics(role);
      tellStrength(role);
    },
  },
} satisfies Feature;
