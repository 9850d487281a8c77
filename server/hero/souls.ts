/** Souls of the line-up: what they devour, what refining finds for them, and what several of them give together. */
import { CommonConst } from '#data/const/CommonConst';
import { PackageConst } from '#data/const/PackageConst';
import { ServerConst } from '#data/const/ServerConst';
import { feedExp, raiseSoul, refineCosts, soulLevelRow, soulSetGains } from '#rules/growth/soulGrowth';
import { tables } from '../../data/tables/hero/souls.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { findWorn, improve, wornAt } from '../account/Wardrobe.ts';
import { BagChange, itemOfHeap, itemRecord, type Piece, pieceRecord } from '../shop/BagChange.ts';
import { checkPrice } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { AT_THE_END, NOT_POSSIBLE, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { rollLines } from './SoulLines.ts';

/**
 * Feeds worn souls with others from the bag, rolls new lines for them and puts rolled lines to
 * use. The handlers find the worn piece, read its present values through pieceRecord, and hand
 * only the changed fields, as `gained`, to improve together with the price. Between rolling and
 * keeping, the new lines wait in enchantCandidates. The strength at a place comes from the levels
 * of the souls worn there, taken together.
 */
const ID = ServerConst.MESSAGE_ID;
const { SOURCE_LIFE_REFINE, SOURCE_LIFE_STRENGTH } = CommonConst.ITEM_SOURCE;

interface Food {
  /** Other souls. */
  pieces: Piece[];
  /**
   * Item ids with counts. They are paid as a price through improve, while pieces are dropped one
   * by one.
   */
  heaps: ItemCount[];
  exp: number;
}

/** What lies in the bag under those ids, if souls eat it. */
function foodOf({ state }: Role, chosen: readonly { id: number; count: number }[]): Food {
  const food: Food = { pieces: [], heaps: [], exp: 0 };
  for (const { id, count } of chosen) {
    const piece = state.pieces.all.find(({ uid }) => uid === id);
    // An id names either a single piece or a heap. Pieces are looked up first, and what is not
    // found there is read as a heap.
    const itemId = piece?.itemId ?? itemOfHeap(id);
    const isFood = readRow('ITEM', itemId)?.type === PackageConst.ITEM_TYPE.TYPE_XIANHUN;
    // The count comes from the client. A fraction or a negative number would spoil the exp, and a
    // piece is one thing, so its count can only be 1.
    const isCount = Number.isSafeInteger(count) && count > 0 && (!piece || count === 1);
    // A piece named twice would give its exp twice though it is there only once.
    if (!isFood || !isCount || (piece && food.pieces.includes(piece))) throw new Refusal(NOT_POSSIBLE);
    if (piece) food.pieces.push(piece);
    else food.heaps.push([itemId, count]);
    // A piece is valued with its own info, a heap as a plain item. Three from a heap worth 20 each
    // add 60.
    food.exp += count * feedExp(readRow, itemId, itemRecord(itemId, 1, piece?.info).equipInfo);
  }
  return food;
}

export const souls = {
  strengthAt: (role, { place }) =>
    soulSetGains(
      Object.values(tables.XIANHUN_SUIT_FIG),
      wornAt(role.state.gear.soul, place).map(piece => pieceRecord(piece).equipInfo.level),
    ),

  requests: {
    [ID.CS_HERO_XIAN_HUN_SWALLOW](role, { id, costIds }) {
      const soul = findWorn(role, 'soul', id);
      const { exp, heaps, pieces } = foodOf(role, costIds);
      const state = pieceRecord(soul).equipInfo;
      // Also catches an empty choice, which adds up to 0.
      if (exp <= 0) throw new Refusal(NOT_POSSIBLE);
      if (!soulLevelRow(readRow, soul.itemId, state.level + 1)) throw new Refusal(AT_THE_END);

      // The pieces are dropped before improve takes the heaps. Checked any later, a shortage would
      // come when the pieces are already gone.
      checkPrice(role, heaps);
      const change = new BagChange(role, SOURCE_LIFE_STRENGTH);
      for (const piece of pieces) change.drop(piece);
      change.tell();
      const gained = raiseSoul(readRow, soul.itemId, state, exp);
      improve(role, {
        kind: 'soul',
        works: [{ piece: soul, gained }],
        price: heaps,
        reason: SOURCE_LIFE_STRENGTH,
      });
    },

    /** The result waits beside what the soul has, until the player keeps it or rolls again. */
    [ID.CS_HERO_XIAN_HUN_REFINE](role, { id, lockAttrs }) {
      const piece = findWorn(role, 'soul', id);
      const { enchantAttrs, train } = pieceRecord(piece).equipInfo;
      const locked = enchantAttrs.filter(({ randomAttrId }) => lockAttrs.includes(randomAttrId));
      // With every line locked nothing would change.
      const isFit = locked.length === new Set(lockAttrs).size && locked.length < enchantAttrs.length;
      if (!isFit) throw new Refusal(NOT_POSSIBLE);
      // enchantAttrs is left out, so the lines in use stay as they are. train goes up with every
      // roll, kept or not.
      const gained = { enchantCandidates: rollLines(piece.itemId, locked), train: train + 1 };
      const price = refineCosts(readRow, piece.itemId, locked.length);
      improve(role, { kind: 'soul', works: [{ piece, gained }], price, reason: SOURCE_LIFE_REFINE });
    },

    [ID.CS_HERO_XIAN_HUN_REFINESAVE](role, { id }) {
      const piece = findWorn(role, 'soul', id);
      const { enchantCandidates } = pieceRecord(piece).equipInfo;
      if (enchantCandidates.length === 0) throw new Refusal(NOT_POSSIBLE);
      // Emptying the candidates makes a second save fail the check above. There is no price,
      // because the roll was already paid for.
      const gained = { enchantAttrs: enchantCandidates, enchantCandidates: [] };
      improve(role, { kind: 'soul', works: [{ piece, gained }], price: [], reason: SOURCE_LIFE_REFINE });
    },
  },
} satisfies Feature;
