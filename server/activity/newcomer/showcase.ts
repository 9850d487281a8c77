/** Sells treasure boxes below their price, each only so often. */
import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { trade } from '../../shop/bag.ts';
import type { Feature } from '../../world/Feature.ts';
import { NOT_POSSIBLE, Refusal, SOLD_OUT, VIP_IS_LOW } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow } from '../../world/TableRows.ts';
import { ActivityNotes } from '../ActivityNotes.ts';
import { nothing } from '../EndingNotes.ts';

/**
 * Keeps a count of purchases per row within the notes of each activity and checks it against the
 * row's limit. A request passes the checks for the row, the VIP level and the limit, then trades,
 * and then raises the count. The counts of all activities go to the client as one flat list, on
 * entering, on a new day and after a purchase.
 */
const { CS_BUY_LURUXYGIFTBAG, SC_LURUXYGIFTBAG_INFO } = ServerConst.MESSAGE_ID;
const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;

/** How often each row was bought. */
const boxes = new ActivityNotes<Record<number, number>>([ActivityConst.KIND.LIMIT_BUY_TYPE], () => ({}), {
  left: nothing,
  name: ' boxes',
});

function tell(role: Role): void {
  const buys = boxes
    .all(role)
    .flatMap(([, bought]) => Object.entries(bought).map(([id, times]) => ({ id: Number(id), times })));
  role.send(SC_LURUXYGIFTBAG_INFO, { buys });
}

export const showcase = {
  enter: tell,
  newDay: tell,
  requests: {
    [CS_BUY_LURUXYGIFTBAG](role, { id }) {
      const row = readRow('FAVORABLE_GIFT_FIG', id);
      if (!row) throw new Refusal(NOT_POSSIBLE);
      if (role.state.player.vipLevel < row.vip) throw new Refusal(VIP_IS_LOW);
      const bought = boxes.of(role, row.activity);
      const times = bought[id] ?? 0;
      if (times >= row.limit) throw new Refusal(SOLD_OUT);
      // The count is raised once trade has returned, so a trade that throws uses up no purchase.
      // With a limit of 3 and 2 bought, this one passes and the next is refused.
      trade(role, [row.cost], row.rewards, SOURCE_ALL_ACTIVITY);
      bought[id] = times + 1;
      tell(role);
    },
  },
} satisfies Feature;
