/** What a veteran's heroes do not wear: each thing once as it is found, and once with much work in it. */

import { HeroConst } from '#data/const/HeroConst';
import { PackageConst } from '#data/const/PackageConst';
import { GOLDEN, RED } from '#data/const/qualities';
import { tables } from '../../data/tables/shop/items.ts';
import type { ItemRow } from '../../data/tables/Tables.ts';
import { type Info, isPiece, newPiece, type Piece } from '../shop/BagChange.ts';

/**
 * Makes a stock of pieces, two for each item row that isPiece accepts: one just as newPiece
 * returns it, and one with progress written over its info. That progress is looked up by item
 * type, and high equipment gets more on top according to its quality. Nothing here touches a role;
 * the caller gets a flat list, plain before worked.
 */
const { TYPE_EQUIP, TYPE_FATE_STAR, TYPE_RIDE, TYPE_SHENBING, TYPE_TALISMAN, TYPE_XIANHUN } =
  PackageConst.ITEM_TYPE;
const { CAST_GOLD, FORGE_LV, FORGE_EXP } = HeroConst.FORGE_OP;

const GEAR = { level: 35, refine: 6, star: 3, train: 12 };

/**
 * The gems of equipment fill positions 1 to 4 with values 6 to 9, since each value is 5 + pos.
 */
const WORKED: Partial<Record<number, Partial<Info>>> = {
  [TYPE_EQUIP]: { level: 80, refine: 30, star: 4, gems: [1, 2, 3, 4].map(pos => ({ pos, value: 5 + pos })) },
  [TYPE_FATE_STAR]: { level: 34 },
  [TYPE_TALISMAN]: { level: 42, refine: 2 },
  [TYPE_XIANHUN]: { level: 12, exp: 300 },
  [TYPE_RIDE]: GEAR,
  [TYPE_SHENBING]: GEAR,
};

/** Equipment of these qualities can be identified, and forged. */
const highWork = ({ type, quality }: ItemRow): Partial<Info> => ({
  ...(type === TYPE_EQUIP && quality >= RED && { ascended: true }),
  ...(type === TYPE_EQUIP &&
    quality >= GOLDEN && {
      extraValues: [
        { type: CAST_GOLD, value: 3 },
        { type: FORGE_LV, value: 2 },
        { type: FORGE_EXP, value: 250 },
      ],
    }),
});

/**
 * Takes two uids per row, so the caller has to leave that whole range free: from 100, the third
 * row gets 104 and 105.
 */
export function veteranPieces(firstUid: number): Piece[] {
  const rows = Object.entries<ItemRow>(tables.ITEM).filter(([id]) => isPiece(Number(id)));
  return rows.flatMap(([id, row], i) => {
    const [plain, worked] = [0, 1].map(n => newPiece(Number(id), firstUid + 2 * i + n)) as [Piece, Piece];
    // A type without an entry yields undefined, which Object.assign skips.
    Object.assign(worked.info, WORKED[row.type], highWork(row));
    return [plain, worked];
  });
}
