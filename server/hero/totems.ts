/** How totems are woken and grow, the bonds between them, and what the one in use does in battles. */
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import {
  bondAttrs,
  bondRow,
  feedTotem,
  type Totem,
  type TotemBond,
  TRAINING_ITEM,
  totemAttrs,
  totemLevelCost,
  totemStageCost,
  totemStageRow,
  trainingAttrs,
} from '#rules/gains/totemGains';
import { isOpen } from '../account/openFeatures.ts';
import { countOf, pay } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { AT_THE_END, NOT_NOW, NOT_YET, Refusal } from '../world/Refusal.ts';
import type { Role, RoleParts } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { tellStrength } from './HeroRoster.ts';

/**
 * Keeps totems, their bonds, the selected one and the training level in role.state.totems.
 * Handlers check, pay where there is a price, change the records in place and then tell the
 * client. Strength counts all totems that the role has, with bonds and training, while company
 * brings only the buffs of the selected one. totemsAt builds the same state from a level, for
 * roles that have not come to it by requests.
 */
const ID = ServerConst.MESSAGE_ID;
const { SOURCE_PROPUSE } = CommonConst.ITEM_SOURCE;

declare module '../world/Role.ts' {
  interface RoleParts {
    /** `selected` is the one in use; 0 for none. */
    totems: { all: Totem[]; bonds: TotemBond[]; selected: number; trainLevel: number };
  }
}

/**
 * totemsAt counts ids up from here, so its last one is 2000004.
 */
const FIRST = 2_000_001;
/** Those who play by themselves wake the first at a level, and the others so many levels later; the last one never. */
const [FIRST_LEVEL, NEXT_LEVEL, MOST] = [90, 20, 4];
/** What their owner gains in so many levels brings a stage, or a lesson. */
const [LEVELS_OF_STAGE, LEVELS_OF_LESSON] = [15, 4];

/**
 * At level 210 the totems are 120, 100, 80 and 60 levels past their start, which gives stages 6,
 * 6, 5 and 4 and levels 100, 100, 81 and 61. The bond is there, the last totem is selected and
 * trainLevel is 30. Below level 90 there are no totems, and selected and trainLevel are 0.
 */
function totemsAt(level: number): Pick<RoleParts, 'totems'> {
  const since = Array.from({ length: MOST }, (_, i) => level - FIRST_LEVEL - NEXT_LEVEL * i);
  // Later totems start later, so the filter only cuts from the end. That is why the index after it
  // still fits the id, and why the second totem alone decides on the bond: the first is never
  // behind it.
  const all = since
    .filter(levels => levels >= 0)
    .map((levels, i): Totem => {
      const stage = Math.min(6, Math.floor(levels / LEVELS_OF_STAGE));
      return { id: FIRST + i, stage, level: Math.min(100, 1 + levels), exp: 0 };
    });
  // It holds between two that have both come so far.
  const bonds = (all[1]?.stage ?? 0) > 0 ? [{ type: 1, level: 1 }] : [];
  // Before the first level the quotient is negative, and Math.max keeps it at 0.
  const trainLevel = Math.max(0, Math.floor((level - FIRST_LEVEL) / LEVELS_OF_LESSON));
  return { totems: { all, bonds, selected: all.at(-1)?.id ?? 0, trainLevel } };
}

function tell(role: Role): void {
  tellTotems(role);
  tellStrength(role);
}

export function tellTotems(role: Role): void {
  const { all: totems, bonds, selected, trainLevel } = role.state.totems;
  role.send(ID.SC_HERO_STAGE_INFO_CHANGE, { totems, bonds, selected, trainLevel });
}

function checkOpen(role: Role): void {
  if (!isOpen(role, SystemConst.FEATURE_ID.JIANGTAI)) throw new Refusal(NOT_NOW);
}

/**
 * Returns the stored record, which the handlers change in place. It checks the feature as well, so
 * callers need no checkOpen of their own.
 */
function findTotem(role: Role, id: number): Totem {
  checkOpen(role);
  const totem = role.state.totems.all.find(one => one.id === id);
  if (!totem) throw new Refusal(NOT_NOW);
  return totem;
}

/** A bond holds between two totems that are there, and is raised while both are ahead of it. */
function checkBond(role: Role, bond: TotemBond): void {
  const row = bondRow(readRow, bond);
  if (!row) throw new Refusal(AT_THE_END);
  // `bond` is the bond as it is to become: for level 2 both totems need stage 2 or more. A totem
  // that is not there is refused within findTotem, with NOT_NOW instead of NOT_YET.
  if (row.totems.some(id => findTotem(role, id).stage < bond.level)) throw new Refusal(NOT_YET);
}

export const totems = {
  beginner: totemsAt(1),
  veteran: totemsAt(210),
  grown: totemsAt,

  enter: tellTotems,

  strength({ state }) {
    const { all, bonds, trainLevel } = state.totems;
    // Without a totem nothing counts, not even training.
    if (all.length === 0) return [];
    const own = all.flatMap(totem => totemAttrs(readRow, totem));
    return [...own, ...bondAttrs(readRow, bonds), ...trainingAttrs(readRow, trainLevel)];
  },

  company({ state }) {
    const { all, selected } = state.totems;
    // A selected id of 0 matches no totem, which leaves the list of buffs empty.
    const totem = all.find(({ id }) => id === selected);
    return { buffs: { 0: totem ? (totemStageRow(readRow, totem)?.buffs ?? []) : [] } };
  },

  requests: {
    [ID.CS_HERO_STAGE_ACTIVE](role, { jtId: id }) {
      checkOpen(role);
      const row = readRow('JT_FIG', id);
      const { all } = role.state.totems;
      if (!row || all.some(totem => totem.id === id)) throw new Refusal(NOT_NOW);
      pay(role, row.cost, SOURCE_PROPUSE);
      all.push({ id, stage: 0, level: 1, exp: 0 });
      tell(role);
    },

    [ID.CS_HERO_STAGE_UPLEVEL](role, { jtId: id }) {
      const totem = findTotem(role, id);
      const cost = totemLevelCost(readRow, totem);
      if (!cost) throw new Refusal(AT_THE_END);
      pay(role, [cost], SOURCE_PROPUSE);
      // The totem is fed with exactly the count that was just paid.
      feedTotem(readRow, totem, cost[1]);
      tell(role);
    },

    [ID.CS_HERO_STAGE_UPSTAR](role, { jtId: id }) {
      const totem = findTotem(role, id);
      // The price is worked out with a look at what the bag holds, so it fits only this moment and
      // is paid at once.
      const cost = totemStageCost(readRow, totem, item => countOf(role, item));
      if (!cost) throw new Refusal(AT_THE_END);
      pay(role, cost, SOURCE_PROPUSE);
      totem.stage++;
      tell(role);
    },

    [ID.CS_HERO_STAGE_DRESS](role, { jtId: id }) {
      // 0 skips the lookup and with it both refusals. Strength does not depend on the selected
      // totem, so only the totems are sent.
      role.state.totems.selected = id === 0 ? 0 : findTotem(role, id).id;
      tellTotems(role);
    },

    [ID.CS_HERO_STAGE_JB_ACTIVE](role, { jibanType: type }) {
      const { bonds } = role.state.totems;
      if (bonds.some(bond => bond.type === type)) throw new Refusal(NOT_NOW);
      // At level 0 any stage is enough, so a new bond asks only that both totems are there.
      const bond = { type, level: 0 };
      checkBond(role, bond);
      bonds.push(bond);
      tell(role);
    },

    [ID.CS_HERO_STAGE_JB_UPSTAR](role, { jibanType: type }) {
      const bond = role.state.totems.bonds.find(one => one.type === type);
      if (!bond) throw new Refusal(NOT_NOW);
      // Checks a copy with the next level, so that the stored bond is untouched if this throws.
      checkBond(role, { type, level: bond.level + 1 });
      bond.level++;
      tell(role);
    },

    [ID.CS_HERO_STAGE_USE_PROP](role, { itemId, itemCount }) {
      checkOpen(role);
      const { totems } = role.state;
      // Training without a totem would add no strength, so it is refused before the items are
      // taken.
      const isFit = itemId === TRAINING_ITEM && itemCount > 0 && totems.all.length > 0;
      if (!isFit) throw new Refusal(NOT_NOW);
      pay(role, [[itemId, itemCount]], SOURCE_PROPUSE);
      totems.trainLevel += itemCount;
      tell(role);
    },
  },
} satisfies Feature;
