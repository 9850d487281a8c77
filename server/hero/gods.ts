/** How gods are called and grow, by whom they stand, and how they begin anew. */
import { CommonConst } from '#data/const/CommonConst';
import { JADE } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { RecordOf } from '#data/messages/Messages';
import type { god as godRecord } from '#data/messages/Records';
import {
  godCosts,
  godFighter,
  godGains,
  godLevelRow,
  godPlaces,
  godStarRow,
  imageGains,
  withoutPlace,
} from '#rules/gains/godGains';
import { sumCosts } from '#rules/growth/growthCosts';
import { isOpen } from '../account/openFeatures.ts';
import { pay, trade } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { AT_THE_END, NOT_NOW, NOT_YET, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter, readRow } from '../world/TableRows.ts';
import { standBy } from './CompanionPlaces.ts';
import { tellStrength } from './HeroRoster.ts';

/**
 * Keeps the gods a role has called: it calls them, raises their level and stars, gives them a
 * place beside a hero and sets them back. The records in `role.state.companions.gods` are the
 * shared state; handlers change them in place and the same records are sent as messages. A handler
 * checks first, then pays, then changes, and ends with `tell`. The number of places follows from
 * the levels of all gods, so setting some back can cost others their place.
 */
const ID = ServerConst.MESSAGE_ID;
const REASON = CommonConst.ITEM_SOURCE.SOURCE_SHENLING;

type God = RecordOf<typeof godRecord>;

/**
 * The refusal when all places are taken by other gods.
 */
const NO_PLACE = 4130;

/**
 * Sends the list alone; `tell` below adds the strength, which has to follow when a level, a star
 * or a place changes.
 */
export function tellGods(role: Role): void {
  role.send(ID.SC_GODS_INFO, { gods: role.state.companions.gods });
}

/**
 * Returns the record itself and not a copy, so what a handler changes on it is changed in the
 * role's state. A closed feature is refused in the same way as a god the role does not have.
 */
function findGod(role: Role, id: number): God {
  const god = role.state.companions.gods.find(one => one.id === id);
  if (!god || !isOpen(role, SystemConst.FEATURE_ID.MODEL_SHENLING)) throw new Refusal(NOT_NOW);
  return god;
}

function tell(role: Role): void {
  tellGods(role);
  tellStrength(role);
}

/**
 * Levels of all gods count here, whether they have a place or not.
 */
const placesOf = (role: Role): number =>
  godPlaces(
    readRow,
    role.state.companions.gods.map(({ level }) => level),
  );

export const gods = {
  // Counts for each god that was called, with or without a place; `strengthAt` adds what a god
  // gives at its own place.
  strength: ({ state }) =>
    imageGains(
      readRow,
      state.companions.gods.map(({ id }) => id),
    ),
  strengthAt: ({ state }, { place }) =>
    state.companions.gods
      .filter(({ templeSlot }) => templeSlot === place)
      .flatMap(god => godGains(readRow, god)),

  // Keyed by place. A god fights beside its hero only with a star of its own, so one that was just
  // called gives strength at its place but no fighter.
  company: ({ state }) => ({
    gods: Object.fromEntries(
      state.companions.gods
        .filter(({ star, templeSlot }) => templeSlot > 0 && star > 0)
        .map(god => [god.templeSlot, godFighter(readRow, god)]),
    ),
  }),

  requests: {
    [ID.CS_GODS_ACT](role, { id }) {
      const { gods } = role.state.companions;
      const row = readRow('INCARNATION_FIG', id);
      const isThere = gods.some(god => god.id === id);
      if (!row || isThere || !isOpen(role, SystemConst.FEATURE_ID.MODEL_SHENLING)) throw new Refusal(NOT_NOW);
      // Paid before the god is added, so a refused payment leaves the list as it was. `templeSlot`
      // 0 stands for no place.
      pay(role, [row.cost], REASON);
      gods.push({ id, level: 0, star: 0, templeSlot: 0 });
      tell(role);
    },

    [ID.CS_GODS_LV_UP](role, { id }) {
      const god = findGod(role, id);
      const next = godLevelRow(readRow, id, god.level + 1);
      if (!next) throw new Refusal(AT_THE_END);
      // The star needed is that of the level to be reached: if the row of level 10 asks for star
      // 2, a god at level 9 with star 1 is told to wait.
      if (god.star < next.star) throw new Refusal(NOT_YET);
      pay(role, [next.cost], REASON);
      god.level++;
      tell(role);
    },

    [ID.CS_GODS_STAR_UP](role, { id }) {
      const god = findGod(role, id);
      const next = godStarRow(readRow, id, god.star + 1);
      if (!next) throw new Refusal(AT_THE_END);
      // The cost of a star is already a list, while that of a level is a single entry and gets
      // wrapped.
      pay(role, next.cost, REASON);
      god.star++;
      tell(role);
    },

    [ID.CS_GODS_WARE](role, { id, pos }) {
      const god = findGod(role, id);
      const { gods } = role.state.companions;
      // Counts the other gods that keep a place. The one at `pos` is left out, since its place is
      // the one asked for. With two places, both taken, a third god may go to either, but not to a
      // place 3. With `pos` 0 the god leaves its place and no count is needed.
      const others = gods.filter(one => one !== god && one.templeSlot > 0 && one.templeSlot !== pos);
      if (pos > 0 && others.length >= placesOf(role)) throw new Refusal(NO_PLACE);
      standBy(gods, 'templeSlot', id, pos);
      tell(role);
    },

    /** All that was put into them comes back. Fewer of the others may have a place then. */
    [ID.CS_GODS_REBIRTH](role, { ids }) {
      // Repeated ids are dropped, or the same god's costs would be returned twice.
      const chosen = [...new Set(ids)].map(id => findGod(role, id));
      // A god must be out of its place and have a level or a star to lose. `every` is true for an
      // empty list, which is why the length is checked as well.
      const areFit = chosen.every(({ level, star, templeSlot }) => !templeSlot && level + star > 0);
      if (chosen.length === 0 || !areFit) throw new Refusal(NOT_NOW);
      const price = readParameter(PARAMETER.GOD_RESET_PRICE)[0];
      // Has to be summed before the loop sets level and star to 0, as `godCosts` works from the
      // god's record. The price in jade is one sum for the request, however many gods are chosen.
      const returns = sumCosts(chosen.flatMap(god => godCosts(readRow, god)));
      trade(role, [[JADE, price]], returns, REASON);
      for (const god of chosen) {
        god.level = 0;
        god.star = 0;
      }
      // Runs after the levels are set to 0, because `placesOf` reads them; earlier it would still
      // allow the old number of places.
      for (const god of withoutPlace(readRow, role.state.companions.gods, placesOf(role))) god.templeSlot = 0;
      tell(role);
    },
  },
} satisfies Feature;
