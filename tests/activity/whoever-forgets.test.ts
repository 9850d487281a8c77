/**
 * Whoever forgets to take what he has earned loses nothing: what could be had last night, and can't be had this morning, lies
 * in a letter. Rules that promise so are held to it.
 */
import { expect, test, vi } from 'vitest';
import { ActivityConst } from '#data/const/ActivityConst';
import { JADE } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { dayStart, HOUR } from '#data/const/time';
import type { Replies } from '#data/messages/Messages';
import { sumCosts } from '#rules/growth/growthCosts';
import { PASS_POINTS } from '#rules/prices/passLevels';
import { NEWCOMER } from '#tests/players/newcomer';
import { AnyPlayer } from '#tests/server/AnyPlayer';
import { buyEverything } from '#tests/server/buyEverything';
import { type Claim, claimsOf } from '#tests/server/claims';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { EXPERIENCE } from '../../data/tables/activity/welfare/battlePass.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { runningActivities, runOf } from '../../server/activity/ActivityRuns.ts';
import { countDeed } from '../../server/activity/deeds.ts';
import { withoutTokens } from '../../server/activity/Tokens.ts';
import { receivedBy } from '../../server/shop/BagChange.ts';
import { Features } from '../../server/world/Features.ts';
import { Refusal } from '../../server/world/Refusal.ts';
import type { Role } from '../../server/world/Role.ts';
import { readRow } from '../../server/world/TableRows.ts';
import { TestSwitches } from '../../server/world/TestSwitches.ts';
import { wholeOrNot } from '../../server/world/WholeOrNot.ts';
import { World } from '../../server/world/World.ts';

/**
 * Lets one player live through DAYS days and compares two sides of each midnight. At 23:59 every
 * claim he has is tried and undone to learn what it would bring, then the day changes and the same
 * claims are tried again. Those that now bring nothing are owed, and the new letters must hold at
 * least as much of each item. Beside the amounts, the test gathers the names of activities that
 * promise a letter and looks for their titles at the end. The world, its features and its switches
 * are shared, so state runs on from day to day.
 */
const { SC_BAG_SHOW_GETTED_ITEMS, ...ID } = ServerConst.MESSAGE_ID;
const { DRAW, SEARCH_COST_ITEM } = ActivityConst;
/** By then, every kind of activity has ended once. */
const DAYS = 28;
/** They count by themselves, without being claimed. */
const COUNTED: readonly number[] = [EXPERIENCE, ...Object.values(PASS_POINTS)];
const BY_LETTER = '随信奉上';
/** They promise it in their windows. */
const OTHERS = ['七日目标', '遗迹寻宝', '祈愿坛'];

const features = await Features.load();
const midnight = dayStart(Date.now());
/**
 * The features are changed in place, and gainsOf uses the same object. Of the regular work only
 * what falls due exactly at midnight stays, since that is the moment under test. A log line fails
 * the test softly: the run goes on, and all such lines are reported.
 */
const world = new World({
  // What residents do all day takes its time, and matters to nobody here.
  features: Object.assign(features, {
    habits: [],
    regularly: features.regularly.filter(({ when }) => when(midnight - HOUR, midnight) === midnight),
  }),
  secret: '',
  log: text => expect.soft(text).toBe(''),
});
const switches = new TestSwitches(world);

/** Does much of everything, pays for all that is sold, and takes nothing. */
function live(player: AnyPlayer): void {
  const { role } = player;
  for (const deed of Object.values(DEED)) if (deed !== DEED.LOGIN) countDeed(role, deed, 100);
  buyEverything(role);
  for (const beast of Object.values(world.state.festivalBeasts ?? {})) beast.health = 0;
  // Refilled after the shopping, so that the draws below do not fail for want of jade or search
  // items.
  role.state.bag[JADE] = 1_000_000;
  role.state.bag[SEARCH_COST_ITEM.SEARCH_COST] = 100;
  player.ask(ID.CS_YJTB_RECRUIT, { recruitNum: 100 });
  player.ask(ID.CS_PRAY_TREE_SEND, {});
  // Each kind of draw is asked of each running activity, without looking up which of them it fits.
  for (const actId of runningActivities(role))
    for (let tens = 1; tens <= 3; tens++) {
      player.ask(ID.CS_ELITE_RECRUIT_DRAW, { actId, drawType: DRAW.TEN });
      player.ask(ID.CS_TREASURE_MJ_LOTTERY, { act_id: actId, type: DRAW.TEN });
      player.ask(ID.CS_WHEEL_DRAW_AWARD, { actId, times: 10 });
      // Each round covers five new cells: 4 to 0, then 9 to 5, then 14 to 10.
      for (let box = 1; box <= 5; box++)
        player.ask(ID.CS_BLIND_BOX_CHOOSE_INFO, { act_id: actId, cell: 5 * tens - box });
    }
}

/** What the claim would bring; nothing of it stays. */
function gainsOf(role: Role, { ask: [request, record] }: Claim): ItemCount[] {
  // The spy lets messages through and records them; the gains are read from what the player would
  // be shown, not from his bag.
  const told = vi.spyOn(role, 'send');
  const gains: ItemCount[] = [];
  try {
    wholeOrNot(() => {
      features.requests[request]?.(role, record as never);
      for (const [id, message] of told.mock.calls)
        if (id === SC_BAG_SHOW_GETTED_ITEMS)
          for (const { items } of (message as Replies[typeof SC_BAG_SHOW_GETTED_ITEMS]).groups)
            gains.push(...items.map(({ count, itemId }) => [itemId, count] as const));
      // Thrown even on success, because leaving wholeOrNot by an error is what takes the claim
      // back. Without it the trial would use up the claim, and the evening would leave nothing to
      // compare.
      throw new Refusal(0);
    });
  } catch (error) {
    // A claim that the server refuses ends here too, with no gains. Any other error is a real
    // failure and passes on.
    if (!(error instanceof Refusal)) throw error;
  } finally {
    // The next claim puts a fresh spy on the same role, so this one has to go even after an error.
    told.mockRestore();
  }
  return gains;
}

const sumOf = (goods: readonly ItemCount[]): Map<number, number> => new Map(sumCosts(goods));

test('what could be had last night, and this morning no more, has come by letter', () => {
  const role = world.createRole({ ...NEWCOMER, account: 'forgetful' });
  const player = new AnyPlayer(world, role);
  switches.progress({ level: 100, stage: 300 });
  // Losses are gathered over all days and compared once, so a failure lists them together.
  const lost: string[] = [];
  const promises = new Set(OTHERS);
  const titles = new Set<string>();
  for (let day = 1; day <= DAYS; day++) {
    live(player);
    switches.clock({ time: '23:59' });
    // Keeps what marks the current run of each activity. After midnight a different mark, or none,
    // means that this run has ended, even if the activity has started anew.
    const runs = new Map(runningActivities(role).map(activity => [activity, runOf(role, activity)?.[0]]));
    // Reads the run at the time of the call, so it is meaningful only once the clock has passed
    // midnight.
    const isOver = (activity: number) => runOf(role, activity)?.[0] !== runs.get(activity);
    const evening = claimsOf(role).flatMap(claim => {
      const gains = gainsOf(role, claim);
      return gains.length > 0 ? [{ claim, gains }] : [];
    });
    // Letters are told apart by id, so that those of earlier days do not count for this one.
    const known = new Set(role.state.mail.all.map(({ id }) => id));
    switches.clock({ time: '00:00' });
    const letters = role.state.mail.all.filter(({ id }) => !known.has(id));
    for (const { title } of letters) titles.add(title);
    for (const activity of runs.keys()) {
      const { description, name = '' } = readRow('ACTIVITY_TIME_FIG', activity) ?? {};
      if (description?.includes(BY_LETTER) && isOver(activity)) promises.add(name);
    }

    // A claim that still brings something in the morning is not lost, so no letter is due for it.
    const gone = evening.filter(({ claim }) => gainsOf(role, claim).length === 0);
    const owed = gone.flatMap(({ claim: { activity }, gains }) =>
      // What counts in one activity only goes with it.
      (isOver(activity) ? withoutTokens(gains) : gains).filter(([item]) => !COUNTED.includes(item)),
    );
    // Letters that name a rank hold prizes of a contest. Counting them could hide that something
    // else is missing.
    const unranked = letters.filter(({ text }) => !/第\d+名/.test(text));
    // Goods in letters are converted to what this role would receive, the same form in which the
    // gains were shown.
    const come = sumOf(
      receivedBy(
        role,
        unranked.flatMap(({ goods }) => goods),
      ),
    );
    // More than is owed is fine, less is not: 300 owed and 200 come is reported as 200 of 300.
    for (const [item, count] of sumOf(owed))
      if ((come.get(item) ?? 0) < count)
        lost.push(`day ${day}: ${come.get(item) ?? 0} of ${count} ${readRow('ITEM', item)?.name}`);
  }
  expect(lost).toEqual([]);
  // A promise is kept if a letter titled with the name and 奖励 came on some day, so 祈愿坛 needs
  // 祈愿坛奖励.
  expect([...promises].filter(name => !titles.has(`${name}奖励`))).toEqual([]);
});
