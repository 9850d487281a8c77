/** All that is worked into equipment while heroes wear it. */

import { CommonConst } from '#data/const/CommonConst';
import { HeroConst } from '#data/const/HeroConst';
import { PackageConst } from '#data/const/PackageConst';
import { PARAMETER } from '#data/const/parameters';
import { RED } from '#data/const/qualities';
import { ServerConst } from '#data/const/ServerConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { Requests } from '#data/messages/Messages';
import {
  capOf,
  type EvenSteps,
  evenSteps,
  type Growing,
  type Growth,
  gemCost,
  type Leader,
  stepCost,
} from '#rules/growth/equipmentSteps';
import { forge, maxForgeLevel } from '#rules/growth/forging';
import { OWN_CHARACTER } from '#rules/growth/heroGrowth';
import { IDENTIFYING, IMPRINTING } from '#rules/growth/wornAttrs';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { tables } from '../../data/tables/hero/equipment.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { findWorn, improve } from '../account/Wardrobe.ts';
import { countDeed } from '../activity/deeds.ts';
import type { Info, Piece } from '../shop/BagChange.ts';
import { checkPrice, countOf } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { AT_THE_END, NOT_OPEN, NOT_POSSIBLE, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter, readRow } from '../world/TableRows.ts';
import { findHero } from './HeroRoster.ts';

/**
 * Raises what heroes' worn equipment holds, from levels, refinement, stars and gems to golden
 * casting, forging and identification. A request handler finds the worn piece, works out what it
 * gains and what that costs, and hands both to `improve` in one call. Levels, refinement, stars
 * and gems share `take`, which spreads the role's means over several tracks. Golden casting and
 * forging keep their progress as typed entries in `extraValues`. Identifying, imprinting and
 * enchanting are picked from `WORKS` by the request's `opType`. Refusals are thrown before
 * `improve` is reached, so the checks here leave the piece as it was.
 */
const ID = ServerConst.MESSAGE_ID;
const { EQUIP_EX_OP, EQUIP_STEPS, FORGE_OP, HERO_ITEM } = HeroConst;
const { EQUIP_FUMO, EQUIP_IDENTIFY } = SystemConst.FEATURE_ID;
const REASON = CommonConst.ITEM_SOURCE.SOURCE_FORGE_EQUIP;

/**
 * The refusal `take` gives when no track lies below its cap, as opposed to a lack of money or the
 * end of the cost rows.
 */
const LEVELS_OF_HEROES = 98;

/**
 * The two levels `capOf` needs, that of the role's own character and that of the player. They are
 * read anew for each request, so a cap follows the leader without being stored on the piece.
 */
const leaderOf = (role: Role): Leader => ({
  hero: findHero(role, OWN_CHARACTER).level,
  player: role.state.player.level,
});

/**
 * Refuses an empty list and one with repeats: [7, 7] makes a set of one against a length of two. A
 * piece listed twice would enter `take` as two tracks with the same start, and its steps would be
 * counted twice.
 */
const findAll = (role: Role, ids: readonly number[]): Piece[] => {
  if (ids.length === 0 || new Set(ids).size < ids.length) throw new Refusal(NOT_POSSIBLE);
  return ids.map(id => findWorn(role, 'equipment', id));
};

/**
 * Throws instead of returning an answer, so it has to stand before the work it guards.
 */
const needsFeature = ({ state }: Role, feature: FeatureId): void => {
  if (!state.features.open.includes(feature)) throw new Refusal(NOT_OPEN);
};

/** As far as the money goes; whoever cannot take a single step hears why. */
function take(role: Role, growing: readonly Growing[], isOne: boolean): EvenSteps {
  // For a single step the cap drops to one above the start, so a track at 12 with a cap of 40 may
  // reach 13. Taking the minimum keeps a track already at its cap from getting past it.
  const steps = evenSteps(
    growing.map(one => ({ ...one, cap: isOne ? Math.min(one.cap, one.from + 1) : one.cap })),
    item => countOf(role, item),
  );
  // One track that moved is enough for success; the others may stay where they are. `reached` has
  // the order of `growing`, which the callers rely on when they match results to pieces by index.
  if (steps.reached.some((value, i) => value > (growing[i]?.from ?? 0))) return steps;
  // From here on nothing moved, and the rest finds the reason. Tracks at their cap are left out;
  // if none remains, the cap is what holds them. Otherwise the next cost of each goes to
  // `checkPrice`, which can refuse for want of means. A missing cost counts as an empty price, so
  // a track without further rows ends at AT_THE_END.
  const costs = growing.flatMap(({ cap, costOf, from }) => (from < cap ? [costOf(from)] : []));
  if (costs.length === 0) throw new Refusal(LEVELS_OF_HEROES);
  for (const cost of costs) checkPrice(role, cost ?? []);
  throw new Refusal(AT_THE_END);
}

/**
 * Levels, refines or stars several pieces in one go. 'gold' is excluded by type because its
 * progress lies in `extraValues`, not in a field of `info` with the name of the growth; `castGold`
 * handles it.
 */
function grow(role: Role, growth: Exclude<Growth, 'gold'>, ids: readonly number[], isOne: boolean): void {
  const pieces = findAll(role, ids);
  // An absent field counts as 0. The cap depends on the growth and the leader and is the same for
  // all pieces, while the costs are looked up by each piece's own item.
  const growing = pieces.map(({ info, itemId }) => ({
    from: info[growth] ?? 0,
    cap: capOf(growth, leaderOf(role)),
    costOf: stepCost(readRow, growth, itemId),
  }));
  const { costs, reached } = take(role, growing, isOne);
  const works = pieces.map((piece, i) => ({ piece, gained: { [growth]: reached[i] } }));
  improve(role, { kind: 'equipment', works, price: costs, reason: REASON });
  // Adds up the steps really taken: pieces going from 3 to 6 and from 5 to 6 give 3 + 1 = 4. Only
  // levels count towards the deed, and `work` in forge.ts takes the same number of levels back
  // when a piece is undone.
  const steps = growing.reduce((sum, { from }, i) => sum + (reached[i] ?? from) - from, 0);
  if (growth === 'level') countDeed(role, DEED.EQUIPMENT, steps);
}

/**
 * The positions a gem may have, and the order in which the list of gems is written.
 */
const SOCKETS = [1, 2, 3, 4];

/**
 * Treats the sockets of one piece as the tracks of `take`, so gems follow the same rules as
 * levels. `position` matters only for a single step; otherwise all four sockets grow together.
 */
function raiseGems(role: Role, { ids, position, type }: Requests[typeof ID.CS_HERO_EQUIP_GEM]): void {
  const [piece] = findAll(role, ids);
  const isOne = type === EQUIP_STEPS.GEM.ONE;
  // More than one piece is refused, since the gems of one piece are written as a whole list. The
  // socket is checked only when one is named.
  if (!piece || ids.length > 1 || (isOne && !SOCKETS.includes(position))) throw new Refusal(NOT_POSSIBLE);
  const { gems = [] } = piece.info;
  const levelAt = (pos: number) => gems.find(gem => gem.pos === pos)?.value ?? 0;
  const sockets = isOne ? [position] : SOCKETS;
  const cap = capOf('gem', leaderOf(role));
  const growing = sockets.map(pos => ({ from: levelAt(pos), cap, costOf: gemCost(readRow, pos) }));
  const { costs, reached } = take(role, growing, isOne);
  // Builds the full list again, because `gained` holds all gems and not just the changed one. With
  // `sockets` as [2], position 2 finds index 0 and takes the reached level; position 1 gives index
  // -1, reads undefined and keeps its old level.
  const levels = SOCKETS.map(pos => ({ pos, value: reached[sockets.indexOf(pos)] ?? levelAt(pos) }));
  // Sockets at level 0 get no entry, which `levelAt` reads back as 0.
  const gained = { gems: levels.filter(({ value }) => value > 0) };
  improve(role, { kind: 'equipment', works: [{ piece, gained }], price: costs, reason: REASON });
}

// ---- golden pieces

const extraOf = ({ info }: Piece, type: number): number =>
  info.extraValues?.find(extra => extra.type === type)?.value ?? 0;

/** With other values of some types. */
const extras = ({ info }: Piece, values: ReadonlyMap<number, number>): Pick<Info, 'extraValues'> => ({
  extraValues: [
    ...(info.extraValues ?? []).filter(({ type }) => !values.has(type)),
    ...[...values].map(([type, value]) => ({ type, value })),
  ],
});

/**
 * One step for one piece. The level is the `CAST_GOLD` entry of `extraValues`, 0 when there is
 * none, and the cost row of the present level pays for the next. No cost row means the end has
 * been reached; the leader's level plays no part.
 */
function castGold(role: Role, id: number): void {
  const piece = findWorn(role, 'equipment', id);
  const level = extraOf(piece, FORGE_OP.CAST_GOLD);
  const cost = stepCost(readRow, 'gold', piece.itemId)(level);
  if (!cost) throw new Refusal(AT_THE_END);
  const gained = extras(piece, new Map([[FORGE_OP.CAST_GOLD, level + 1]]));
  improve(role, { kind: 'equipment', works: [{ piece, gained }], price: cost, reason: REASON });
}

/** What a thing adds in forging; 0 for what cannot be melted. */
function forgeExp(itemId: number): number {
  // An unknown item has no type and no values, so it comes out as 0 and `melt` refuses it.
  const { quality = 0, type, useValues } = readRow('ITEM', itemId) ?? {};
  // RED itself still melts; anything of a higher quality does not. `HERO_ITEM` is let through
  // below whatever its type.
  const melts = type === PackageConst.ITEM_TYPE.TYPE_EQUIP && quality <= RED;
  return itemId === HERO_ITEM || melts ? (useValues?.[0] ?? 0) : 0;
}

/**
 * Turns things from the bag into forging experience for one worn piece. The fodder is the price,
 * so `improve` is handed the very items the experience was counted from.
 */
function melt(role: Role, id: number, fodder: Requests[typeof ID.CS_EQUIP_FORGE]['ids']): void {
  const piece = findWorn(role, 'equipment', id);
  const price = fodder.map((feed): ItemCount => [feed.id, feed.count]);
  // Counts must be whole and above zero, as they come from the request and go into both the price
  // and the experience. A negative one would lower the sum, a fraction would add part of an item.
  const isFood = ([item, count]: ItemCount) => Number.isSafeInteger(count) && count > 0 && forgeExp(item) > 0;
  if (price.length === 0 || !price.every(isFood)) throw new Refusal(NOT_POSSIBLE);
  const state = { lv: extraOf(piece, FORGE_OP.FORGE_LV), exp: extraOf(piece, FORGE_OP.FORGE_EXP) };
  if (state.lv >= maxForgeLevel(readRow, piece.itemId)) throw new Refusal(AT_THE_END);
  // Three items worth 10 each and one worth 50 add 3 * 10 + 50 = 80. `forge` then turns the old
  // level and experience plus this sum into the new pair, and both are written together so that
  // they fit each other.
  const added = price.reduce((sum, [item, count]) => sum + forgeExp(item) * count, 0);
  const { exp, lv } = forge(readRow, piece.itemId, state, added);
  const gained = extras(
    piece,
    new Map([
      [FORGE_OP.FORGE_LV, lv],
      [FORGE_OP.FORGE_EXP, exp],
    ]),
  );
  improve(role, { kind: 'equipment', works: [{ piece, gained }], price, reason: REASON });
}

// ---- identified pieces

const CAMPS = 5;
/**
 * Lines in one roll. Their positions run from 1 to this number.
 */
const LINES = 3;
/** No line is worth less than this part of the most. */
const LEAST = 0.2;
/**
 * The `useKind` an item must have to be spent on an enchantment.
 */
const ENCHANTING = 30;

/** The values after the price say what it is for. */
const priceIn = ([item, count]: readonly [number, number, ...unknown[]]): ItemCount[] => [[item, count]];

type Lines = Info['enchantAttrs'];

/** Different attributes, as good as luck has it. */
function rollLines(enchantId: number): Lines {
  // A fresh list for each roll. `splice` takes the drawn attribute out of it, so no attribute
  // comes twice; should the list run out, the line becomes type 0 with value 0.
  const left = Object.entries(tables.EQUIP_FUMO);
  return Array.from({ length: LINES }, (_, i) => {
    const [[attr, { most }] = ['0', { most: 0 }]] = left.splice(Math.floor(Math.random() * left.length), 1);
    // With `most` at 100, a draw of 0 gives 20 and a draw of 0.25 gives 40. The draw stays below
    // 1, so a whole `most` is not exceeded.
    const value = Math.ceil(most * (LEAST + (1 - LEAST) * Math.random()));
    return { position: i + 1, attr: { type: Number(attr), value }, flag: false, enchantId, randomAttrId: 0 };
  });
}

type Identify = Requests[typeof ID.CS_EQUIP_IDENTIFY];

/** What a piece gains, and for which price. */
type Work = (role: Role, piece: Piece, request: Identify) => [gained: Partial<Info>, price: ItemCount[]];

/**
 * Imprinting and enchanting call this first; identifying is what sets `ascended`.
 */
const needsIdentified = ({ info }: Piece): void => {
  if (!info.ascended) throw new Refusal(NOT_POSSIBLE);
};

/**
 * Each work checks its own conditions and returns the gain with its price, without charging or
 * writing anything. The handler of `CS_EQUIP_IDENTIFY` does that for all of them through
 * `improve`.
 */
const WORKS: Record<Identify['opType'], Work | undefined> = {
  [EQUIP_EX_OP.IDENTIFY](role, { info, itemId }) {
    needsFeature(role, EQUIP_IDENTIFY);
    // A piece is identified once, and from RED upwards. An item without a row counts as quality 0
    // and is refused.
    if (info.ascended || (readRow('ITEM', itemId)?.quality ?? 0) < RED) throw new Refusal(NOT_POSSIBLE);
    return [{ ascended: true }, priceIn(readParameter(IDENTIFYING))];
  },
  [EQUIP_EX_OP.TUOYIN](_, piece) {
    needsIdentified(piece);
    // The group runs from 1 to 5: a draw of 0.5 gives 1 + floor(2.5) = 3.
    return [{ boundGroup: 1 + Math.floor(CAMPS * Math.random()) }, priceIn(readParameter(IMPRINTING))];
  },
  // Rolls candidates and leaves `enchantAttrs` alone; the piece takes the new lines over with
  // `SAVE_FUMO`. The price is one of the very item named in the request.
  [EQUIP_EX_OP.FUMO](role, piece, { itemId }) {
    needsFeature(role, EQUIP_FUMO);
    needsIdentified(piece);
    const { useKind, useValues } = readRow('ITEM', itemId) ?? {};
    if (useKind !== ENCHANTING) throw new Refusal(NOT_POSSIBLE);
    return [{ enchantCandidates: rollLines(useValues?.[0] ?? 1) }, [[itemId, 1]]];
  },
  /**
   * The line at the place of the lock stays; all belong to the new enchantment. A new one of its kind makes way for the one
   * that would have stood there.
   */
  [EQUIP_EX_OP.SAVE_FUMO](_, { info }, { lockId }) {
    const { enchantAttrs = [], enchantCandidates = [] } = info;
    // `lockId` counts from 1, and 0 means no lock. A negative number or one beyond the list finds
    // no line and is refused below, so a wrong lock is not taken for none.
    const locked = lockId > 0 ? enchantAttrs[lockId - 1] : undefined;
    if (enchantCandidates.length === 0 || (lockId !== 0 && !locked)) throw new Refusal(NOT_POSSIBLE);
    const displaced = enchantCandidates.find(({ position }) => position === locked?.position);
    // Say the locked line is at position 2 with type 5, and the candidates have types 5, 8 and 9.
    // Position 2 gets the locked type 5, position 1 gets the displaced 8, position 3 keeps 9.
    // Without the exchange type 5 would stand there twice.
    const lines = enchantCandidates.map(line => {
      if (!locked || !displaced) return line;
      if (line === displaced) return { ...line, attr: locked.attr };
      return line.attr.type === locked.attr.type ? { ...line, attr: displaced.attr } : line;
    });
    // Emptying the candidates makes a second save of the same roll run into the refusal above. The
    // extra price is due only with a lock.
    return [
      { enchantAttrs: lines, enchantCandidates: [] },
      locked ? [readParameter(PARAMETER.ENCHANTMENT_LOCK)] : [],
    ];
  },
};

/**
 * Of the step types only ONE is compared; any other value means as many steps as caps and means
 * allow.
 */
export const equipmentGrowth = {
  requests: {
    [ID.CS_HERO_EQUIP_STRENGTH]: (role, { ids, type }) =>
      grow(role, 'level', ids, type === EQUIP_STEPS.LEVEL.ONE),
    [ID.CS_HERO_EQUIP_REFINE]: (role, { ids, type }) =>
      grow(role, 'refine', ids, type === EQUIP_STEPS.REFINE.ONE),
    // This request names its pieces `equip`, where the two above say `ids`.
    [ID.CS_HERO_EQUIP_CAST]: (role, { equip, type }) =>
      grow(role, 'star', equip, type === EQUIP_STEPS.STAR.ONE),
    [ID.CS_HERO_EQUIP_GEM]: raiseGems,
    [ID.CS_EQUIP_CAST_GOLD]: (role, { equip_id }) => castGold(role, equip_id),
    [ID.CS_EQUIP_FORGE]: (role, { equip_id, ids }) => melt(role, equip_id, ids),
    [ID.CS_EQUIP_IDENTIFY](role, request) {
      const piece = findWorn(role, 'equipment', request.equipId);
      // An `opType` without a work gives undefined and is refused before anything is worked out.
      const work = WORKS[request.opType];
      if (!work) throw new Refusal(NOT_POSSIBLE);
      const [gained, price] = work(role, piece, request);
      improve(role, { kind: 'equipment', works: [{ piece, gained }], price, reason: REASON });
    },
  },
} satisfies Feature;
