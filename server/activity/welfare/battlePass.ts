/** Battle passes: tasks of a day, a week and the whole pass bring points, these bring levels, and levels rewards. */
import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { JADE } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { seconds } from '#data/const/time';
import { levelPoints, MOST_PACKAGES, PASS_POINTS } from '#rules/prices/passLevels';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import { DEED, type Deed } from '../../../data/tables/activity/Deeds.ts';
import { CHARGE_TYPE } from '../../../data/tables/activity/recharge.ts';
import { EXPERIENCE } from '../../../data/tables/activity/welfare/battlePass.ts';
import { jadeFor, worthOf } from '../../../data/tables/shop/Worth.ts';
import type { ItemCount } from '../../../data/tables/Tables.ts';
import { gainPercent } from '../../account/player.ts';
import { earn, showGains } from '../../shop/bag.ts';
import { taskRewards } from '../../shop/TaskProgress.ts';
import type { Feature } from '../../world/Feature.ts';
import { LastTold } from '../../world/LastTold.ts';
import { AT_THE_END, CANNOT_BE_CLAIMED, NOT_POSSIBLE, Refusal, SOLD_OUT } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow, readTable } from '../../world/TableRows.ts';
import { ActivityNotes } from '../ActivityNotes.ts';
import { runOf } from '../ActivityRuns.ts';
import { type Deeds, deedsSince, deedsSoFar } from '../deeds.ts';
import { mailLeftovers, mailWorth } from '../Leftovers.ts';

const ID = ServerConst.MESSAGE_ID;
const { SOURCE_ZHAN_LING } = CommonConst.ITEM_SOURCE;
const { TASK_COMPLETE, TASK_GETTED, TASK_REWARD_GETTED } = ActivityConst.TASK_STATE;
const { DAILY, MONTH, WEEK } = ActivityConst.PERIOD;
const { GOD_SEVEN_TYPE } = ActivityConst.KIND;
const { FREE, PAID } = ActivityConst.PASS_REWARD;

interface Period {
  /** When it began, what the role had done by then, the points since, and the tasks whose reward it has. */
  at: number;
  before: Deeds;
  points: number;
  claimed: number[];
}
interface Pass {
  exp: number;
  isPaid: boolean;
  /** Packages of each kind; one that has reached the highest level counts for the part that it has brought. */
  bought: [number, number, number];
  /** Levels. */
  free: number[];
  paid: number[];
  periods: Record<number, Period>;
}

const passes = new ActivityNotes<Pass>(
  [GOD_SEVEN_TYPE],
  () => ({
    exp: 0,
    isPaid: false,
    bought: [0, 0, 0],
    free: [],
    paid: [],
    periods: {},
  }),
  { left: leftOf },
);

// ---- levels

const levelsOf = (activity: number) =>
  Object.values(readTable('TASK_ACT_AWARD_FIG')).filter(row => row.activity === activity);
const reachedLevels = (activity: number, { exp }: Pass) => levelsOf(activity).filter(row => row.exp <= exp);

/** The levels whose rewards of that kind wait. */
function waitingLevels(activity: number, pass: Pass, kind: number) {
  const taken = kind === PAID ? pass.paid : pass.free;
  if (kind === PAID && !pass.isPaid) return [];
  return reachedLevels(activity, pass).filter(({ level }) => !taken.includes(level));
}

function tellPass(role: Role, actId: number): void {
  const { bought, exp, free, isPaid, paid } = passes.of(role, actId);
  const [, end = 0] = runOf(role, actId) ?? [];
  const levels = levelsOf(actId).map(({ level }) => level);
  role.send(ID.SC_ZHAN_LING_INFO, {
    actId,
    state: 1,
    endTime: seconds(end),
    exp,
    paidPass: Number(isPaid),
    boughtCounts: bought.map(count => Math.min(Math.ceil(count), MOST_PACKAGES)),
    freeTaken: levels.map(level => Number(free.includes(level))),
    paidTaken: levels.map(level => Number(paid.includes(level))),
  });
}

// ---- tasks

const isOver = ({ world: { clock } }: Role, kind: number, { at }: Period): boolean =>
  (kind === DAILY && clock.daysSince(at) > 0) || (kind === WEEK && clock.weeksSince(at) > 0);

function periodOf(role: Role, pass: Pass, kind: number): Period {
  const { clock } = role.world;
  const current = pass.periods[kind];
  if (current && !isOver(role, kind, current)) return current;
  // Who comes on the first day has been there on one already.
  const before = { ...deedsSoFar(role), 1: role.state.player.loginDays - 1 };
  const next = { at: clock.now, before, points: 0, claimed: [] };
  pass.periods[kind] = next;
  return next;
}

const tasksOf = (activity: number) => rowsOfActivity(readTable('TASK_FIG'), activity);

function taskRecords(role: Role, actId: number, pass = passes.of(role, actId)) {
  return tasksOf(actId).map(([id, { deed, period: kind = DAILY, target }]) => {
    const period = periodOf(role, pass, kind);
    const progress = deed ? deedsSince(role, period.before, deed) : period.points;
    const isClaimed = period.claimed.includes(id);
    return {
      taskId: id,
      taskState: isClaimed ? TASK_REWARD_GETTED : progress >= target ? TASK_COMPLETE : TASK_GETTED,
      taskProgress: Math.min(progress, target),
      startTime: seconds(period.at),
    };
  });
}

/** What points have opened and nobody has taken. */
function openBoxes(activity: number, kind: number, { claimed, points }: Period): readonly ItemCount[] {
  const open = tasksOf(activity).filter(
    ([id, { deed, period, target }]) => period === kind && !deed && target <= points && !claimed.includes(id),
  );
  return taskRewards(open.map(([id]) => id));
}

/** What was done in it. For who is there, the day that ends it has begun with a login, which is none of its own. */
const doneIn = (role: Role, { before }: Period, deed: Deed): number =>
  deedsSince(role, before, deed) - Number(deed === DEED.LOGIN && Boolean(role.client));

/** Tasks of a day or a week end with it. Those that were done count without being claimed: their points open levels and boxes. */
function settlePeriod(role: Role, pass: Pass, activity: number, kind: number): ItemCount[] {
  const period = pass.periods[kind];
  if (!period) return [];
  const done = tasksOf(activity).flatMap(([id, { deed, period: own = DAILY, target }]) => {
    const isDone =
      own === kind && deed && !period.claimed.includes(id) && doneIn(role, period, deed) >= target;
    return isDone ? [id] : [];
  });
  delete pass.periods[kind];
  const goods = countPoints(role, pass, taskRewards(done), () => period);
  return [...goods, ...openBoxes(activity, kind, period)];
}

function endPeriods(role: Role): void {
  for (const [activity, pass] of passes.all(role))
    for (const kind of [DAILY, WEEK]) {
      const period = pass.periods[kind];
      if (period && isOver(role, kind, period))
        mailLeftovers(role, activity, settlePeriod(role, pass, activity, kind));
    }
}

/** As the role's client knows them. */
const told = new LastTold();

function tellTasks(role: Role, onlyNews = false): void {
  const all = passes.all(role).map(([actId]) => ({ actId, tasks: taskRecords(role, actId) }));
  if (!told.isNews(role, all) && onlyNews) return;
  for (const record of all) role.send(ID.SC_ACT_TASK_DATA, record);
}

function tell(role: Role): void {
  endPeriods(role);
  for (const [activity] of passes.all(role)) tellPass(role, activity);
  tellTasks(role);
}

/** Points become levels of the pass, and experience those of the player. All else is left for the bag. */
function countPoints(
  role: Role,
  pass: Pass,
  rewards: readonly ItemCount[],
  periodFor = (kind: number) => periodOf(role, pass, kind),
): ItemCount[] {
  const goods: ItemCount[] = [];
  for (const [item, count] of rewards) {
    const kind = [DAILY, WEEK, MONTH].find(period => PASS_POINTS[period] === item);
    if (item === EXPERIENCE) gainPercent(role, count);
    else if (!kind) goods.push([item, count]);
    else {
      periodFor(kind).points += count;
      pass.exp += count;
    }
  }
  return goods;
}

function give(role: Role, pass: Pass, rewards: readonly ItemCount[]): void {
  earn(role, countPoints(role, pass, rewards), SOURCE_ZHAN_LING);
  showGains(role, rewards, SOURCE_ZHAN_LING);
}

function claimTasks(role: Role, pass: Pass, ids: readonly number[]): readonly ItemCount[] {
  for (const id of ids) periodOf(role, pass, readRow('TASK_FIG', id)?.period ?? DAILY).claimed.push(id);
  return taskRewards(ids);
}

/**
 * What money has brought is worth its price, also for whoever has paid late or hardly played: it opens further paid levels
 * until it is, and only what all of them can't make up comes in jade. So it brings the same in whatever order payments come.
 */
function openForPrice(activity: number, pass: Pass): ItemCount[] {
  const { packages = [], paidPass = 0 } = readRow('TASK_ACT_FIG', activity) ?? {};
  const levels = levelsOf(activity);
  const reached = reachedLevels(activity, pass).length;
  const sold = [
    [paidPass, Number(pass.isPaid)] as const,
    ...packages.map((id, i) => [id, pass.bought[i] ?? 0] as const),
  ];
  const sum = (column: 'amount' | 'price') =>
    sold.reduce((total, [id, count]) => total + count * (readRow('RECHARGE_FIG', id)?.[column] ?? 0), 0);
  const bought = levels.slice(Math.max(0, reached - Math.round(sum('amount'))), reached);
  let missing = jadeFor(sum('price'))[1] - worthOf(bought.flatMap(({ free }) => free));
  const goods: ItemCount[] = [];
  for (const [place, { level, paid }] of levels.entries()) {
    if (missing <= 0 && !(pass.isPaid && place < reached)) break;
    missing -= worthOf(paid);
    if (pass.paid.includes(level)) continue;
    pass.paid.push(level);
    goods.push(...paid);
  }
  return missing > 0 ? [...goods, [JADE, Math.ceil(missing)]] : goods;
}

function takeFree(activity: number, pass: Pass): ItemCount[] {
  const waiting = waitingLevels(activity, pass, FREE);
  pass.free.push(...waiting.map(({ level }) => level));
  return waiting.flatMap(({ free }) => free);
}

/** The pass's own tasks bring points, which open boxes and levels. What is done afterwards counts no more. */
function leftOf(pass: Pass, activity: number, role: Role): ItemCount[] {
  const goods = [DAILY, WEEK].flatMap(kind => settlePeriod(role, pass, activity, kind));
  for (;;) {
    const ready = taskRecords(role, activity, pass).flatMap(({ taskId, taskState }) =>
      taskState === TASK_COMPLETE && readRow('TASK_FIG', taskId)?.period === MONTH ? [taskId] : [],
    );
    if (ready.length === 0) break;
    goods.push(...countPoints(role, pass, claimTasks(role, pass, ready)));
  }
  pass.periods = {};
  return [...goods, ...takeFree(activity, pass), ...openForPrice(activity, pass)];
}

// ---- what is bought

/** The pass in which it brings levels, and its place among the packages there. */
function packageOf(product: number): { activity: number; place: number } {
  const pass = Object.entries(readTable('TASK_ACT_FIG')).find(([, { packages }]) =>
    packages.includes(product),
  );
  if (!pass) throw new Refusal(NOT_POSSIBLE);
  return { activity: Number(pass[0]), place: pass[1].packages.indexOf(product) };
}
const passOf = (product: number): number =>
  Number(Object.entries(readTable('TASK_ACT_FIG')).find(([, { paidPass }]) => paidPass === product)?.[0]);

const amountOf = (product: number): number => readRow('RECHARGE_FIG', product)?.amount ?? 0;

/** Nobody pays for levels that there are not. */
const roomFor = (activity: number, pass: Pass, levels: number): number =>
  Math.floor((levelsOf(activity).length - reachedLevels(activity, pass).length) / levels);

export const battlePass = {
  enter: tell,
  newDay: tell,
  answered: role => tellTasks(role, true),
  requests: {
    [ID.CS_ZHAN_LING_GET_REWARD](role, { actId, lv, oneKey, type }) {
      const pass = passes.of(role, actId);
      const isWanted = ({ level }: { level: number }) => oneKey === 1 || level === lv;
      const free = type === PAID ? [] : waitingLevels(actId, pass, FREE).filter(isWanted);
      const paid = type === FREE ? [] : waitingLevels(actId, pass, PAID).filter(isWanted);
      if (free.length + paid.length === 0) throw new Refusal(CANNOT_BE_CLAIMED);
      pass.free.push(...free.map(({ level }) => level));
      pass.paid.push(...paid.map(({ level }) => level));
      give(role, pass, [...paid.flatMap(row => row.paid), ...free.flatMap(row => row.free)]);
      tellPass(role, actId);
    },
    [ID.CS_GET_ACT_TASK_REWARD](role, { act_id, task_ids }) {
      const pass = passes.of(role, act_id);
      const ready = taskRecords(role, act_id).filter(({ taskState }) => taskState === TASK_COMPLETE);
      const ids = [...new Set(task_ids)];
      if (ids.length === 0 || !ids.every(id => ready.some(({ taskId }) => taskId === id)))
        throw new Refusal(CANNOT_BE_CLAIMED);
      give(role, pass, claimTasks(role, pass, ids));
      tellPass(role, act_id);
    },
  },
  sales: {
    [CHARGE_TYPE.PASS_LEVELS]: {
      left(role, { id }) {
        const { activity, place } = packageOf(id);
        const pass = passes.of(role, activity);
        return Math.min(
          MOST_PACKAGES - Math.ceil(pass.bought[place] ?? 0),
          roomFor(activity, pass, amountOf(id)),
        );
      },
      check(role, { id }) {
        const { activity } = packageOf(id);
        if (roomFor(activity, passes.of(role, activity), amountOf(id)) < 1) throw new Refusal(AT_THE_END);
      },
      /** Several that were ordered at once may bring more than there are: they share the same levels. */
      deliver(role, { id, name, price }, at) {
        const { activity, place } = packageOf(id);
        const amount = amountOf(id);
        let brought = amount;
        passes.count(role, activity, at, pass => {
          brought = Math.min(amount, roomFor(activity, pass, 1));
          pass.exp += levelPoints(levelsOf(activity), brought);
          pass.bought[place] = (pass.bought[place] ?? 0) + brought / amount;
        });
        const rest = amount - brought;
        const text = `您的战令已经满级，「${name}」余下的${rest}级以等值仙玉相赠，请查收。`;
        if (rest > 0) mailWorth(role, text, (price * rest) / amount);
        tellPass(role, activity);
      },
    },
    [CHARGE_TYPE.PAID_PASS]: {
      left: (role, { id }) => Number(!passes.of(role, passOf(id)).isPaid),
      deliver(role, { id }, at) {
        passes.count(role, passOf(id), at, pass => {
          if (pass.isPaid) throw new Refusal(SOLD_OUT);
          pass.isPaid = true;
        });
        tellPass(role, passOf(id));
      },
    },
  },
} satisfies Feature;
