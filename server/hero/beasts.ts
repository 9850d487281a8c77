/** How guardian beasts are woken and grow, and the heroes whom they guard. */
import { CommonConst } from '#data/const/CommonConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { RecordOf } from '#data/messages/Messages';
import type { guardMonster } from '#data/messages/Records';
import {
  beastEquipRow,
  beastFateRow,
  beastGains,
  beastLevelRow,
  EQUIP_SLOTS,
  FATE_SLOTS,
} from '#rules/gains/beastGains';
import { affordableSteps, type StepCost } from '#rules/growth/affordableSteps';
import { before, sumCosts } from '#rules/growth/growthCosts';
import { isOpen } from '../account/openFeatures.ts';
import { pay, trade } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { AT_THE_END, NOT_NOW, NOT_YET, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter, readRow } from '../world/TableRows.ts';
import { standBy } from './CompanionPlaces.ts';
import { tellStrength } from './HeroRoster.ts';

/**
 * Handles the requests that wake, raise, reset and place guardian beasts, and turns the owned ones
 * into strength for the line-up. All of it works on the one list in role.state.companions.beasts.
 * A request is checked first, then paid for, and only then is the beast changed, so that a refusal
 * leaves it as it was. After the change the client gets the beasts and the strength anew. A
 * beast's position ties it to a place in the line-up, and 0 means that it guards nobody.
 */
const ID = ServerConst.MESSAGE_ID;
const { SOURCE_PROPUSE } = CommonConst.ITEM_SOURCE;

type Beast = RecordOf<typeof guardMonster>;

/** At once. */
const MOST_STEPS = 10;

/**
 * What is in `grown` replaces the defaults, arrays as a whole, so those passed in need an entry
 * for every slot.
 */
export const newBeast = (id: number, grown: Partial<Beast> = {}): Beast => ({
  id,
  level: 1,
  position: 0,
  equipLevels: Array<number>(EQUIP_SLOTS).fill(0),
  fateLevels: Array<number>(FATE_SLOTS).fill(0),
  ...grown,
});

/**
 * Sends the whole list, not just the beast that changed.
 */
function tellBeasts(role: Role): void {
  role.send(ID.SC_PROTECTOR_BEAST_INFO, { guardMonsters: role.state.companions.beasts });
}

/**
 * The strength has to follow each change: tellStrength also drops the remembered power, which
 * recentPower would otherwise go on returning.
 */
function tell(role: Role): void {
  tellBeasts(role);
  tellStrength(role);
}

/**
 * Refuses a beast that the role does not own as well as a closed feature, so callers need no check
 * of their own for either.
 */
function findBeast(role: Role, id: number): Beast {
  const beast = role.state.companions.beasts.find(one => one.id === id);
  if (!beast || !isOpen(role, SystemConst.FEATURE_ID.MODEL_SHOUHU)) throw new Refusal(NOT_NOW);
  return beast;
}

/**
 * A beast without a row counts as quality 0.
 */
const qualityOf = ({ id }: Beast): number => readRow('GUARD_MONSTER_FIG', id)?.quality ?? 0;

/**
 * `levels` is the beast's own array, and grow writes the new level into it. Without `most` it is a
 * single step.
 */
interface Growing {
  readonly levels: number[];
  readonly slot: number;
  readonly costOf: StepCost;
  readonly most?: number;
}

/** Takes that many steps, or as many as there are; it pays for all of them, or for none. */
function grow(role: Role, { costOf, levels, most = 1, slot }: Growing): void {
  // The slot comes from the request; one outside the array reads as undefined and is refused
  // before anything is paid.
  const from = levels[slot];
  if (from === undefined || most < 1 || most > MOST_STEPS) throw new Refusal(NOT_NOW);
  // The count may be smaller than asked for. From level 4 with 10 wanted and a count of 3, three
  // steps are paid and the level becomes 7.
  const { costs, count } = affordableSteps(costOf, from, most);
  if (count === 0) throw new Refusal(AT_THE_END);
  pay(role, costs, SOURCE_PROPUSE);
  levels[slot] = from + count;
}

export const beasts = {
  strengthAt: ({ state }, { place }) =>
    state.companions.beasts
      .filter(({ position }) => position === place)
      .flatMap(beast => beastGains(readRow, beast)),

  /** Of those who guard somebody, the one that has come farthest blesses the whole side. */
  company({ state }) {
    // The filter makes a new array, so sorting does not reorder the role's own list. Equal levels
    // are decided by the higher quality, and a full tie by the order in the list.
    const [first] = state.companions.beasts
      .filter(({ position }) => position > 0)
      .sort((a, b) => b.level - a.level || qualityOf(b) - qualityOf(a));
    return first ? { beast: { id: first.id, grade: first.level } } : {};
  },

  enter: tellBeasts,

  requests: {
    [ID.CS_PROTECTOR_BEAST_ACTIVATE](role, { id }) {
      const row = readRow('GUARD_MONSTER_FIG', id);
      const { beasts: owned } = role.state.companions;
      const isThere = owned.some(beast => beast.id === id);
      // findBeast cannot serve here, as the beast is not owned yet, so the feature is checked
      // directly. Owning it already is refused too, which keeps ids unique in the list.
      if (!row || isThere || !isOpen(role, SystemConst.FEATURE_ID.MODEL_SHOUHU)) throw new Refusal(NOT_NOW);
      pay(role, row.cost, SOURCE_PROPUSE);
      owned.push(newBeast(id));
      tell(role);
    },

    [ID.CS_PROTECTOR_BEAST_UPGRADE](role, { id, pos: slot, count }) {
      const beast = findBeast(role, id);
      // The price of a step stands in the row of the level it leads to: from level 0 it is row 1.
      // Where no row follows, the cost is undefined.
      const costOf: StepCost = from => beastEquipRow(readRow, qualityOf(beast), slot, from + 1)?.cost;
      grow(role, { levels: beast.equipLevels, slot, costOf, most: count });
      tell(role);
    },

    [ID.CS_PROTECTOR_BEAST_STAR](role, { id, pos: slot }) {
      const beast = findBeast(role, id);
      // Unlike equipment, these rows go by the beast's id and not by its quality.
      const costOf: StepCost = from => beastFateRow(readRow, id, slot, from + 1)?.cost;
      grow(role, { levels: beast.fateLevels, slot, costOf });
      tell(role);
    },

    [ID.CS_PROTECTOR_BEAST_SKILL](role, { id }) {
      const beast = findBeast(role, id);
      const next = beastLevelRow(readRow, id, beast.level + 1);
      if (!next) throw new Refusal(AT_THE_END);
      // One slot that lags behind is enough to refuse: if 5 is needed, levels 5, 5, 5, 4 do not
      // do.
      if (beast.fateLevels.some(level => level < next.fateLevel)) throw new Refusal(NOT_YET);
      pay(role, next.cost, SOURCE_PROPUSE);
      beast.level++;
      tell(role);
    },

    /** All that the piece has cost comes back. */
    [ID.CS_BEAST_EQUIP_REBORN](role, { id, pos: slot }) {
      const beast = findBeast(role, id);
      const level = beast.equipLevels[slot];
      // Covers both a slot that does not exist and one still at 0, where there is nothing to give
      // back.
      if (!level) throw new Refusal(NOT_NOW);
      // The sum is worked out from the table as it is now, not from a record of what was paid.
      const spent = sumCosts(
        before(level + 1).flatMap(at => beastEquipRow(readRow, qualityOf(beast), slot, at)?.cost ?? []),
      );
      const price = readParameter(PARAMETER.BEAST_RESET_PRICE);
      trade(role, [price], spent, SOURCE_PROPUSE);
      beast.equipLevels[slot] = 0;
      tell(role);
    },

    [ID.CS_PROTECTOR_BEAST_GOINTO](role, { id, formation: place }) {
      // Called only for its refusals; the beast it returns is not needed.
      findBeast(role, id);
      standBy(role.state.companions.beasts, 'position', id, place);
      tell(role);
    },
  },
} satisfies Feature;
