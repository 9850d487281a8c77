/** Rewards for recharging so much within a day, and on several days of an activity. */
import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import type { ItemCount } from '../../../data/tables/Tables.ts';
import { award } from '../../shop/bag.ts';
import type { Feature } from '../../world/Feature.ts';
import { CANNOT_BE_CLAIMED, checkClaim, Refusal } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow, readTable } from '../../world/TableRows.ts';
import { ActivityNotes } from '../ActivityNotes.ts';
import { mailLeftovers } from '../Leftovers.ts';

const ID = ServerConst.MESSAGE_ID;
const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;
const { CANGET, GETTED, UN_RECHARGE } = ActivityConst.RECHARGE_REWARD_STATE;

/** `status` is that of the last day on which the amount was reached; it is open again as the next day begins. */
interface Track {
  day: number;
  level: number;
  status: number;
}

interface Recharges {
  /** Of today. */
  sum: number;
  claimed: number[];
  /** By amount. */
  tracks: Record<number, Track>;
}

const steps = Object.values(readTable('CONTINUE_DAILY_RECHARGE'));
const blankTracks = () =>
  Object.fromEntries(steps.map(({ price }) => [price, { day: 0, level: 1, status: UN_RECHARGE }]));

const recharges = new ActivityNotes<Recharges>(
  [ActivityConst.KIND.DAILY_RECHARGE_TYPE],
  () => ({
    sum: 0,
    claimed: [],
    tracks: blankTracks(),
  }),
  { left: leftIn },
);

const rowsOf = (activity: number): number[] =>
  rowsOfActivity(readTable('DAILYRECH_FIG'), activity).map(([id]) => id);

function stateOf({ claimed, sum }: Recharges, row: number): number {
  if (claimed.includes(row)) return GETTED;
  const { price = 0 } = readRow('DAILYRECH_FIG', row) ?? {};
  return sum > 0 && sum >= price ? CANGET : UN_RECHARGE;
}

const stepOf = (price: number, { day, level }: Track) =>
  steps.find(step => step.price === price && step.level === level && step.day === day);

function tell(role: Role, actId: number, notes: Recharges): void {
  const rows = rowsOf(actId).map(id => ({ id, state: stateOf(notes, id) }));
  role.send(ID.SC_DAILYRECH_PANEL, { actId, rows, recharge: notes.sum });
  const milestones = Object.entries(notes.tracks).map(([money, track]) => ({
    money: Number(money),
    ...track,
  }));
  role.send(ID.SC_CON_RECARGE_INFO, { milestones });
}

function tellAll(role: Role): void {
  for (const [activity, notes] of recharges.all(role)) tell(role, activity, notes);
}

/** Of a day that is over. */
function leftIn(notes: Recharges, activity: number): readonly ItemCount[] {
  const rows = rowsOf(activity).filter(row => stateOf(notes, row) === CANGET);
  const days = Object.entries(notes.tracks).filter(([, { status }]) => status === CANGET);
  return [
    ...rows.flatMap(row => readRow('DAILYRECH_FIG', row)?.rewards ?? []),
    ...days.flatMap(([price, track]) => stepOf(Number(price), track)?.rewards ?? []),
  ];
}

/** After the last day of a level comes the next one; after all of them, the track stays as it is. */
function nextDay(price: number, track: Track): Track {
  const { day, level, status } = track;
  if (status === UN_RECHARGE) return track;
  const open = { ...track, status: UN_RECHARGE };
  if (stepOf(price, { ...track, day: day + 1 })) return open;
  if (stepOf(price, { ...track, day: 1, level: level + 1 })) return { ...open, day: 0, level: level + 1 };
  return { ...track, status: GETTED };
}

function reward(role: Role, rewards: readonly ItemCount[]): void {
  award(role, rewards, SOURCE_ALL_ACTIVITY);
  tellAll(role);
}

export const dailyRecharge = {
  enter: tellAll,
  newDay(role) {
    for (const [activity, notes] of recharges.all(role)) {
      mailLeftovers(role, activity, leftIn(notes, activity));
      notes.sum = 0;
      notes.claimed = [];
      for (const price of Object.keys(notes.tracks).map(Number)) {
        const track = notes.tracks[price];
        if (track) notes.tracks[price] = nextDay(price, track);
      }
    }
    tellAll(role);
  },
  paid(role, { price }) {
    for (const [, notes] of recharges.all(role)) {
      notes.sum += price;
      for (const [amount, track] of Object.entries(notes.tracks)) {
        if (track.status !== UN_RECHARGE || notes.sum < Number(amount)) continue;
        track.day++;
        track.status = CANGET;
      }
    }
    tellAll(role);
  },
  requests: {
    [ID.CS_GET_DAILYRECH_AWARD](role, { id }) {
      const row = readRow('DAILYRECH_FIG', id);
      const notes = row && recharges.of(role, row.activity);
      checkClaim(notes && stateOf(notes, id) === CANGET, notes?.claimed.includes(id));
      notes.claimed.push(id);
      reward(role, row.rewards);
    },
    [ID.CS_GET_CON_RECHARGE_REWARD](role, { pay_money }) {
      const track = recharges
        .all(role)
        .map(([, notes]) => notes.tracks[pay_money])
        .find(one => one?.status === CANGET);
      const step = track && stepOf(pay_money, track);
      if (!step) throw new Refusal(CANNOT_BE_CLAIMED);
      track.status = GETTED;
      reward(role, step.rewards);
    },
  },
} satisfies Feature;
