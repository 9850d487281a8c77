/** What things of the bag do when they are used. */
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ItemCount, ItemRow } from '../../data/tables/Tables.ts';
import { mayEarnLook } from '../account/EarnedLooks.ts';
import { unlockLook } from '../account/looks.ts';
import { tellRole } from '../account/player.ts';
import { heroes } from '../hero/heroes.ts';
import type { Feature } from '../world/Feature.ts';
import { isCount } from '../world/isCount.ts';
import { CANNOT_BE_USED, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { BagChange } from './BagChange.ts';
import { checkPrice, showGains, times } from './bag.ts';

const REASON = CommonConst.ITEM_SOURCE.SOURCE_PROPUSE;

/**
 * The first of `useValues` names the row of rewards. Without such a row the list is empty, which
 * the request below refuses.
 */
const rewardsOf = ({ useValues = [] }: ItemRow): readonly ItemCount[] =>
  readRow('DROP_FIG', useValues[0] ?? 0)?.rewards ?? [];

/** Way of use to what one item gives; `choice` counts from 1. */
const OPENINGS: Partial<Record<number, (row: ItemRow, choice: number) => readonly ItemCount[]>> = {
  1: rewardsOf,
  // Choice 2 becomes `slice(1, 2)`, the second reward alone. A choice of 0 or one past the end
  // gives an empty list.
  13: (row, choice) => rewardsOf(row).slice(choice - 1, choice),
};

/** Lets the role belong to another people, 1 to 4. */
const CAMP_CARD = 108;
const CAMPS = 4;

/**
 * The caller must have checked that the role holds the card, as `take` does not check. One card is
 * spent, whatever count was asked for.
 */
function changeCamp(role: Role, item: number, camp: number): void {
  if (!isCount(camp, CAMPS) || camp === role.state.camp) throw new Refusal(CANNOT_BE_USED);
  role.state.camp = camp;
  mayEarnLook(role);
  new BagChange(role, REASON).take([[item, 1]]).tell();
  tellRole(role);
  heroes.enter(role);
}

export const itemUses = {
  requests: {
    [ServerConst.MESSAGE_ID.CS_BAG_USE_BY_SYSID](role, { sysId, count, pos }) {
      // Looks go first: when this returns true the request is over, and none of the checks below
      // apply.
      if (unlockLook(role, sysId, count)) return;
      const row = readRow('ITEM', sysId);
      if (!row?.usable || count < 1 || (count > 1 && !row.batch)) throw new Refusal(CANNOT_BE_USED);
      // Must stand before both ways of spending, since `take` would let a heap fall below 0.
      checkPrice(role, [[sysId, count]]);
      if (row.subType === CAMP_CARD) {
        changeCamp(role, sysId, pos);
        return;
      }
      // Three items that give 200 each yield 600. A way of use without an entry in `OPENINGS`
      // yields nothing and is refused before the item is taken.
      const gains = times(OPENINGS[row.useKind ?? 0]?.(row, pos) ?? [], count);
      if (gains.length === 0) throw new Refusal(CANNOT_BE_USED);
      new BagChange(role, REASON)
        .take([[sysId, count]])
        .add(gains)
        .tell();
      showGains(role, gains, REASON);
    },
  },
} satisfies Feature;
