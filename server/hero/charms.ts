/** How the fate stars and talismans of the line-up grow, and what a talisman takes in. */

import { CommonConst, type ItemSource } from '#data/const/CommonConst';
import { HeroConst } from '#data/const/HeroConst';
import { GOLDEN } from '#data/const/qualities';
import { ServerConst } from '#data/const/ServerConst';
import type { Requests } from '#data/messages/Messages';
import { affordableSteps, type StepCost } from '#rules/growth/affordableSteps';
import { fateStarStepCost, talismanSkillAt, talismanStepCost } from '#rules/growth/charmSteps';
import { sumCosts } from '#rules/growth/growthCosts';
import type { ReadRow } from '#rules/growth/heroGrowth';
import { extraOf } from '#rules/growth/itemGrowth';
import { findWorn, improve } from '../account/Wardrobe.ts';
import { pieceRecord } from '../shop/BagChange.ts';
import { earn } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { isCount } from '../world/isCount.ts';
import { AT_THE_END, NOT_POSSIBLE, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { PLACE } from './HeroRoster.ts';

/**
 * Raises worn fate stars and talismans by levels, puts one talisman into another or takes it out,
 * and names the skills that talismans bring to a fight. Both kinds of raising share one path that
 * differs only in the step prices and the reason given. Requests gather their works and price
 * first and hand them to improve in a single call, so a refusal found on the way changes nothing.
 * What is inside a talisman is kept as an extra value of the outer piece.
 */
const ID = ServerConst.MESSAGE_ID;
const { SOURCE_LIFE_STRENGTH, SOURCE_MERGE_TALISMAN, SOURCE_UPDATE_TALISMAN } = CommonConst.ITEM_SOURCE;
const { TALISMAN_INLAY } = HeroConst.FORGE_OP;

interface Way {
  stepCost: (read: ReadRow, itemId: number, playerLevel: number) => StepCost;
  reason: ItemSource;
}
/**
 * The keys are also the kinds under which findWorn and improve look for the pieces.
 */
const WAYS: Record<'fateStar' | 'talisman', Way> = {
  fateStar: { stepCost: fateStarStepCost, reason: SOURCE_LIFE_STRENGTH },
  talisman: { stepCost: talismanStepCost, reason: SOURCE_UPDATE_TALISMAN },
};

/** So many levels for each of them, or none for any. */
function raise(
  role: Role,
  kind: keyof typeof WAYS,
  { ids, count }: Requests[typeof ID.CS_HERO_TALISMAN_STRENGTH],
): void {
  if (ids.length === 0 || !isCount(count)) throw new Refusal(NOT_POSSIBLE);
  const { reason, stepCost } = WAYS[kind];
  // An id sent twice would be priced twice from the same level yet end at the same new level, so
  // duplicates go first.
  const works = [...new Set(ids)].map(uid => {
    const piece = findWorn(role, kind, uid);
    const { level } = pieceRecord(piece).equipInfo;
    const steps = affordableSteps(stepCost(readRow, piece.itemId, role.state.player.level), level, count);
    // All or nothing: if one piece has 3 steps left and 5 are asked for, the request is refused
    // for the others as well.
    if (steps.count < count) throw new Refusal(AT_THE_END);
    return { piece, gained: { level: level + count }, costs: steps.costs };
  });
  improve(role, { kind, works, price: sumCosts(works.flatMap(({ costs }) => costs)), reason });
}

export const charms = {
  /** Heroes fight with the skills of their talismans and of those within them. */
  company: ({ state }) => {
    const buffs: Record<number, number[]> = {};
    for (const [key, piece] of Object.entries(state.gear.talisman)) {
      const { equipInfo } = pieceRecord(piece);
      // Keys are 100 × place + slot, so 203 belongs to place 2.
      const place = Math.floor(Number(key) / PLACE);
      // The talisman inside has no level of its own here; its skill is looked up at the level of
      // the outer one.
      const skills = [piece.itemId, extraOf(equipInfo, TALISMAN_INLAY)].flatMap(
        id => talismanSkillAt(readRow, id, equipInfo.level) ?? [],
      );
      // Several talismans can share a place, so their skills are added to those already found
      // there.
      buffs[place] = [...(buffs[place] ?? []), ...skills];
    }
    return { buffs };
  },

  requests: {
    [ID.CS_HERO_FATE_STAR_STRENGTH]: (role, request) => raise(role, 'fateStar', request),
    [ID.CS_HERO_TALISMAN_STRENGTH]: (role, request) => raise(role, 'talisman', request),

    [ID.CS_TALISMAN_INLAY](role, { id, peer_id: peer }) {
      const piece = findWorn(role, 'talisman', id);
      // Read before improve changes the piece, because the old content is still needed at the end.
      const inside = extraOf(pieceRecord(piece).equipInfo, TALISMAN_INLAY);
      const isGolden = (readRow('CIMELIA_FIG', piece.itemId)?.quality ?? 0) >= GOLDEN;
      // A peer of 0 asks to take out what is inside, which needs something to be there; any other
      // must be a known talisman.
      const isFit = peer === 0 ? inside > 0 : readRow('CIMELIA_FIG', peer) !== undefined;
      if (!isGolden || !isFit) throw new Refusal(NOT_POSSIBLE);

      const extraValues = peer === 0 ? [] : [{ type: TALISMAN_INLAY, value: peer }];
      // Putting one in costs one item of it, and taking out costs nothing.
      const price = peer === 0 ? [] : [[peer, 1] as const];
      improve(role, {
        kind: 'talisman',
        works: [{ piece, gained: { extraValues } }],
        price,
        reason: SOURCE_MERGE_TALISMAN,
      });
      // Runs for taking out and for replacing alike: with A inside and B put in, B is paid and A
      // comes back. It stands after improve, so that a refusal there gives nothing away.
      if (inside > 0) earn(role, [[inside, 1]], SOURCE_MERGE_TALISMAN);
    },
  },
} satisfies Feature;
