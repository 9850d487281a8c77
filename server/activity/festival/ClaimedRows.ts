/** Rewards of an activity that are rows of a table, each of which is claimed once. */
import { CommonConst } from '#data/const/CommonConst';
import type { ItemCount } from '../../../data/tables/Tables.ts';
import { award } from '../../shop/bag.ts';
import { checkClaim } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';

const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;

export interface ClaimableRow {
  readonly id: number;
  readonly rewards: readonly ItemCount[];
}

export const unclaimed = <Row extends ClaimableRow>(
  reached: readonly Row[],
  claimed: readonly number[],
): Row[] => reached.filter(({ id }) => !claimed.includes(id));

export const unclaimedRewards = (reached: readonly ClaimableRow[], claimed: readonly number[]): ItemCount[] =>
  unclaimed(reached, claimed).flatMap(({ rewards }) => rewards);

/** All of them, or none: `claimed` then holds them too. */
export function claimRows(
  role: Role,
  ids: readonly number[],
  reached: readonly ClaimableRow[],
  claimed: number[],
): void {
  const wanted = new Set(ids);
  const rows = unclaimed(reached, claimed).filter(({ id }) => wanted.has(id));
  checkClaim(
    rows.length > 0 && rows.length === wanted.size,
    ids.some(id => claimed.includes(id)),
  );
  claimed.push(...wanted);
  const rewards = rows.flatMap(row => row.rewards);
  award(role, rewards, SOURCE_ALL_ACTIVITY);
}
