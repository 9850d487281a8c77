/** Takes things apart, lets the role begin anew with them, and passes on what the workshop shall make. */
import { CommonConst, type ItemSource } from '#data/const/CommonConst';
import { PackageConst } from '#data/const/PackageConst';
import { ServerConst } from '#data/const/ServerConst';
import { sumCosts } from '#rules/growth/growthCosts';
import { paidFor } from '#rules/growth/paidWork';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { takeBackDeed } from '../activity/deeds.ts';
import { makeGear } from '../build/workshops.ts';
import { BagChange, isPlain, itemRecord, newPiece, type Piece } from '../shop/BagChange.ts';
import { checkPrice, findPieces, showGains } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { HAS_BEEN_WORKED_ON, NOT_POSSIBLE, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { forgeHeroes } from './heroTraining.ts';

/**
 * Undoes the work on things in exchange for what was put into them, either breaking them up or
 * handing them back unworked. A request is first sorted by its kind: heroes go to `forgeHeroes`,
 * products to `makeGear`, and the rest is looked up in `ACTS` and done by `work`. Talismans can
 * also be broken up by a request of their own, which adds a check and then uses `work` too. `work`
 * finishes its checks and sums before it starts the `BagChange`.
 */
const { CS_FORGE_ACT, CS_HERO_TALISMAN_RESOLVE, SC_FORGE_AWARD_RETURN } = ServerConst.MESSAGE_ID;
const { EQUIP_REBORN, EQUIP_RESOLVE, FATE_STAR_REBORN, TALISMAN_REBORN } = PackageConst.RESOLVE_KIND;
const { HERO_REBORN, HERO_RESOLVE, TRANS_MAKE1, TRANS_MAKE2, TRANS_MAKE3 } = PackageConst.RESOLVE_KIND;
/** These name a product of the second workshop in the place of things. */
const MAKING: readonly number[] = [TRANS_MAKE1, TRANS_MAKE2, TRANS_MAKE3];
const { TYPE_EQUIP, TYPE_FATE_STAR, TYPE_TALISMAN } = PackageConst.ITEM_TYPE;
const { SOURCE_FORGE_EQUIP, SOURCE_LIFE_RESOLVE, SOURCE_RESOLVE_TALISMAN } = CommonConst.ITEM_SOURCE;

/**
 * What `work` has to know of a kind: the item type all chosen pieces must have, the source noted
 * for the bag change, and whether the pieces go.
 */
interface Act {
  type: number;
  reason: ItemSource;
  /** Nothing but materials is left. */
  destroys?: true;
}

const ACTS: Partial<Record<number, Act>> = {
  [EQUIP_RESOLVE]: { type: TYPE_EQUIP, reason: SOURCE_FORGE_EQUIP, destroys: true },
  [EQUIP_REBORN]: { type: TYPE_EQUIP, reason: SOURCE_FORGE_EQUIP },
  [FATE_STAR_REBORN]: { type: TYPE_FATE_STAR, reason: SOURCE_LIFE_RESOLVE },
  [TALISMAN_REBORN]: { type: TYPE_TALISMAN, reason: SOURCE_RESOLVE_TALISMAN },
};

/** Nothing of the levels and what hangs on them; what a piece is identified and imprinted for, it keeps. */
const UNWORKED = { refine: 0, train: 0, gems: [], extraValues: [] };

/**
 * Without `destroys` the role pays each item's `resetCost` and keeps the piece; with it there is
 * no price, and the item's `remains` join the returns. One piece of another type refuses the whole
 * request.
 */
function work(role: Role, { type, reason, destroys }: Act, uids: readonly number[]): void {
  const pieces = findPieces(role, uids);
  const rows = pieces.map(({ itemId }) => readRow('ITEM', itemId));
  if (rows.some(row => row?.type !== type)) throw new Refusal(NOT_POSSIBLE);
  const price = destroys ? [] : rows.flatMap(row => (row?.resetCost ? [row.resetCost] : []));
  // Must come before the deed is taken back below, or a role short of means would be refused with
  // its count already lowered.
  checkPrice(role, price);

  const remains = destroys ? rows.flatMap(row => (row?.remains ? [row.remains] : [])) : [];
  // Worked out while the pieces still have their old `info`, since `paidFor` reads from it what
  // was put in. `sumCosts` joins remains and returns into one list.
  const gains = sumCosts([
    ...remains,
    ...pieces.flatMap(({ info, itemId }) => paidFor(readRow, itemId, itemRecord(itemId, 1, info).equipInfo)),
  ]);
  // The counterpart of `countDeed` in equipmentGrowth.ts, which counts levels of equipment as they
  // are gained. Pieces at level 10, 25 and without a level take back 35.
  if (type === TYPE_EQUIP)
    takeBackDeed(
      role,
      DEED.EQUIPMENT,
      pieces.reduce((sum, { info }) => sum + (info.level ?? 0), 0),
    );
  const change = new BagChange(role, reason).take(price);
  // For a reworked piece the later spreads win: old values first, then those of a new piece with
  // the same uid, then the zeros of `UNWORKED`. Fields that neither of the last two names stay as
  // they were.
  for (const piece of pieces) {
    if (destroys) change.drop(piece);
    else change.rework(piece, { ...piece.info, ...newPiece(piece.itemId, piece.uid).info, ...UNWORKED });
  }
  change.add(gains).tell();
  // The answer names the item ids without their counts.
  role.send(SC_FORGE_AWARD_RETURN, { ids: gains.map(([item]) => item) });
  showGains(role, gains, reason);
}

export const forge = {
  requests: {
    // The meaning of `ids` depends on `type`: heroes, a product in the first entry, or uids of
    // pieces. The first two kinds must therefore be sorted out before `work` looks for pieces. An
    // empty list for `work` ends without change or answer.
    [CS_FORGE_ACT](role, { type, ids }) {
      if (type === HERO_RESOLVE || type === HERO_REBORN) {
        forgeHeroes(role, ids, type === HERO_RESOLVE);
        return;
      }
      const [entry = 0] = ids;
      if (MAKING.includes(type)) {
        makeGear(role, type, entry);
        return;
      }
      const act = ACTS[type];
      if (!act) throw new Refusal(NOT_POSSIBLE);
      if (ids.length > 0) work(role, act, ids);
    },

    // Refuses if even one talisman has been worked on. `extraValues` are blanked in a copy before
    // `isPlain` looks, so a talisman with nothing but those still passes.
    [CS_HERO_TALISMAN_RESOLVE](role, { ids }) {
      // What was fused into one comes back with the remains.
      const isWorked = (piece: Piece) => !isPlain({ ...piece, info: { ...piece.info, extraValues: [] } });
      if (findPieces(role, ids).some(isWorked)) throw new Refusal(HAS_BEEN_WORKED_ON);
      // `as const` keeps `destroys` the literal true that `Act` asks for; without it the type
      // would widen to boolean and not fit.
      const act = { type: TYPE_TALISMAN, reason: SOURCE_RESOLVE_TALISMAN, destroys: true } as const;
      if (ids.length > 0) work(role, act, ids);
    },
  },
} satisfies Feature;
