/** What is exchanged for the tokens of activities. */
import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { times, trade } from '../../shop/bag.ts';
import type { Feature } from '../../world/Feature.ts';
import { isCount } from '../../world/isCount.ts';
import { NOT_POSSIBLE, Refusal, SOLD_OUT } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow } from '../../world/TableRows.ts';
import { ActivityNotes } from '../ActivityNotes.ts';
import { nothing } from '../EndingNotes.ts';

/**
 * Trades a chosen number of units of a row at once and keeps the total per row in the notes of its
 * activity. The request checks the count, then the limit, then trades, and stores the new total
 * last. The client gets the totals of the one activity afterwards, and those of all on entering
 * and on a new day.
 */
const { CS_EXCHANGE_GOODSCOM, SC_LIMITEXCHANGE_INFOCOM } = ServerConst.MESSAGE_ID;
const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;
const { EXCHANGE_TYPE, TREASURE_MJ } = ActivityConst.KIND;
/**
 * Has to be tested before the comparison, since any total would be above -1 and the row would
 * count as sold out.
 */
const NO_LIMIT = -1;
/** At once. */
const MOST = 9999;

/** How often each row was exchanged. */
type Counts = Record<number, number>;

const exchanges = new ActivityNotes<Counts>([EXCHANGE_TYPE, TREASURE_MJ], () => ({}), { left: nothing });

function tell(role: Role, actId: number, notes: Counts): void {
  const counts = Object.entries(notes).map(([id, count]) => ({ id: Number(id), count }));
  role.send(SC_LIMITEXCHANGE_INFOCOM, { actId, counts });
}

function tellAll(role: Role): void {
  for (const [activity, notes] of exchanges.all(role)) tell(role, activity, notes);
}

export const exchange = {
  enter: tellAll,
  newDay: tellAll,
  requests: {
    [CS_EXCHANGE_GOODSCOM](role, { count, id }) {
      const row = readRow('EXCHANGEACT_FIG', id);
      if (!row || !isCount(count, MOST)) throw new Refusal(NOT_POSSIBLE);
      const notes = exchanges.of(role, row.activity);
      // The total includes this request: with a limit of 10 and 8 exchanged, 2 more pass and 3
      // more are refused as a whole, not cut down to 2.
      const exchanged = (notes[id] ?? 0) + count;
      if (row.limit !== NO_LIMIT && exchanged > row.limit) throw new Refusal(SOLD_OUT);
      trade(role, times(row.cost, count), times(row.prizes, count), SOURCE_ALL_ACTIVITY);
      notes[id] = exchanged;
      tell(role, row.activity, notes);
    },
  },
} satisfies Feature;
