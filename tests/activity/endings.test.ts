/** Whatever a role has earned in an activity and not taken, it gets after the end, whether or not it is there then. */
import { afterAll, expect, test, vi } from 'vitest';
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import { NEWCOMER } from '#tests/players/newcomer';
import { AnyPlayer } from '#tests/server/AnyPlayer';
import { buyEverything } from '#tests/server/buyEverything';
import { GameClient } from '#tests/server/GameClient';
import { runningActivities } from '../../server/activity/ActivityRuns.ts';
import { startServer } from '../../server/GameServer.ts';
import { boards } from '../../server/world/Board.ts';
import type { Role } from '../../server/world/Role.ts';
import { readRow, readTable } from '../../server/world/TableRows.ts';
import { TestSwitches } from '../../server/world/TestSwitches.ts';
import { World } from '../../server/world/World.ts';

/**
 * Takes roles through days and weeks on a clock that the tests move, and reads the letters they
 * get. The first three tests play through clients on one shared server, so the days that one of
 * them lets pass are gone for the next. The last two build worlds of their own from that server's
 * features and need no client. Letters are mostly matched by title, which for an activity is its
 * name followed by 奖励.
 */
const ID = ServerConst.MESSAGE_ID;
const { KIND } = ActivityConst;
const JADE = 1001;
const HOME = 24;
const DAYS = 16;

/**
 * Whatever the server logs fails the running test, yet softly, so that the rest of it is still
 * checked.
 */
const server = await startServer({ root: 'tests', log: text => expect.soft(text).toBe('') });
afterAll(() => server.close());

async function begin(account: string, name: string): Promise<GameClient> {
  const client = new GameClient(server);
  await client.begin(account, HOME, name);
  server.switches.progress({ account, level: 100, stage: 300 });
  return client;
}

/** Draws for jade, and what costs nothing. */
async function play(client: GameClient): Promise<void> {
  const role = server.world.findRole(client.state.id);
  client.state.bag[JADE] = 1_000_000;
  // Asked afresh at each call, as other activities run on other days; if none of this kind does,
  // nothing is drawn.
  for (const actId of runningActivities(role, [KIND.ELITE_RECRUIT_TYPE]))
    for (let tens = 0; tens < 3; tens++) await client.send(ID.CS_ELITE_RECRUIT_DRAW, { actId, drawType: 2 });
  if (runningActivities(role, [KIND.PRAY_TREE]).length > 0)
    for (let prayers = 0; prayers < 5; prayers++) await client.send(ID.CS_PRAY_TREE_SEND, {});
  // By then, all has been answered.
  await client.send(ID.CS_ELITE_RECRUIT_DRAW, { actId: 0, drawType: 0 });
  await client.next(ID.SC_SYS_ERROR);
}

/** Whatever it brings is had at once. */
const LEAVES_NOTHING = ['招贤宝匣', '神兵宝匣', '奇珍宝匣', '双倍收益'];
const nameOf = (activity: number) => readRow('ACTIVITY_TIME_FIG', activity)?.name ?? '';

test('whoever is away as activities end gets the same letters as whoever is there', async () => {
  // Prizes of wheels are the same for both, too.
  vi.spyOn(Math, 'random').mockReturnValue(0.4);
  const here = await begin('here', '叶凡');
  let away = await begin('away', '叶平');
  // Both roles are looked up once and kept, though the client of the second is replaced day after
  // day.
  const [role, twin] = [here, away].map(({ state }) => server.world.findRole(state.id)) as [Role, Role];
  // Filled before each midnight, so that what has stopped running by the end can be told from what
  // never ran.
  const seen = new Set<number>();
  for (let day = 0; day < DAYS; day++) {
    // Both buy and play alike; being there or not as the day turns is what sets them apart.
    for (const one of [role, twin]) buyEverything(one);
    for (const client of [here, away]) await play(client);
    for (const activity of runningActivities(role)) seen.add(activity);
    // On the first day of a server, time in the game is rewarded.
    if (day === 0) server.switches.clock({ time: '23:59' });
    away.close();
    // The clock has to wait until the connection is really gone, or the role might still count as
    // there at midnight.
    await away.closed();
    server.switches.clock({ time: '00:00' });
    away = new GameClient(server);
    await away.enter('away', HOME);
  }
  vi.restoreAllMocks();

  /** Without those for places on boards, where only one can stand. */
  const letters = ({ state }: Role) =>
    state.mail.all
      .filter(({ text }) => !/第\d+名|排名/.test(text))
      .map(({ goods, title }) => `${title} ${JSON.stringify(goods)}`)
      .sort();
  // Sorted, and reduced to title and goods, so the order in which letters came does not matter.
  expect(letters(twin)).toEqual(letters(role));

  const running = runningActivities(role);
  const ended = [...seen].filter(activity => !running.includes(activity)).map(nameOf);
  const titles = role.state.mail.all.map(({ title }) => title);
  expect(titles).toContain('在线奖励');
  // The names come in the order in which the activities were first seen, and LEAVES_NOTHING has to
  // keep to it. An ended activity with neither a letter nor a place in that list fails here.
  expect(ended.filter(name => !titles.includes(`${name}奖励`))).toEqual(LEAVES_NOTHING);
});

test('what began under an earlier version, which noted less, goes on', async () => {
  const client = await begin('earlier', '叶辰');
  // Held across the new login: the check at the end reads the notes through this same object.
  const { activityNotes } = client.state;
  for (const entry of Object.values(activityNotes)) entry.notes = {};
  client.close();
  await client.closed();
  const again = new GameClient(server);
  await again.enter('earlier', HOME);
  await play(again);
  // Entries whose notes are still empty do not count, so this measures what entering and playing
  // wrote anew.
  const filled = Object.values(activityNotes).filter(({ notes }) => Object.keys(notes).length > 0);
  expect(filled.length).toBeGreaterThan(5);
});

test('the way to a sure hero goes on when the fair comes again', async () => {
  const client = await begin('patient', '叶安');
  const role = server.world.findRole(client.state.id);
  const running = () => runningActivities(role, [KIND.ELITE_RECRUIT_TYPE]);
  const tomorrow = () => server.switches.clock({ time: '00:00' });
  // Each call goes on to the next midnight, so the loop passes whole days and ends once such an
  // activity comes round.
  while (running().length === 0) tomorrow();
  const [fair = 0] = running();
  // Searches the replies from the end for the latest one about this fair, as others of the same
  // kind may lie among them.
  const toSure = () => {
    const told = client.replies
      .filter(({ id }) => id === ID.SC_ELITE_RECRUIT_DATA)
      .map(({ record }) => record as Replies[typeof ID.SC_ELITE_RECRUIT_DATA]);
    return told.findLast(({ actId }) => actId === fair)?.headlineCount;
  };
  client.state.bag[JADE] = 10_000;
  // So that no draw brings him before.
  vi.spyOn(Math, 'random').mockReturnValue(0.999);
  await client.gains(ID.CS_ELITE_RECRUIT_DRAW, { actId: fair, drawType: 2 });
  vi.restoreAllMocks();
  // Ten draws out of sixty leave 50 until the hero is sure.
  expect(toSure()).toBe(50);
  // First past the end of the fair, then on to its return under the same number.
  while (running().includes(fair)) tomorrow();
  while (!running().includes(fair)) tomorrow();
  // Activity 0 is refused, and once the refusal is here, what the server told before it can be
  // read.
  await client.send(ID.CS_ELITE_RECRUIT_DRAW, { actId: 0, drawType: 0 });
  await client.next(ID.SC_SYS_ERROR);
  expect(toSure()).toBe(50);
});

/** On which there is something to win in any week. */
const PLACES = [
  ...['竞技场每日', '讨伐首领', '年兽来袭', '天梯赛季', '天梯排名', '上古战场个人', '上古战场阵营'],
  ...['星运榜', '积分榜', '花榜', '祈愿榜', '寻宝个人榜', '充值排行'],
];

test('whoever stands on a place as a day, a week or an event ends is paid for it, also while nobody is there', () => {
  const world = new World({
    features: server.world.features,
    secret: '',
    log: text => expect.soft(text).toBe(''),
  });
  const switches = new TestSwitches(world);
  // Nobody enters this world: the role is taken from it directly and never logs in.
  const [role] = world.rolesOf('veteran') as [Role];
  // Seven midnights in a row include the end of a week, whatever day the first one falls on.
  for (let day = 0; day < 7; day++) {
    switches.clock({ time: '23:59' });
    // Set anew each evening, so that the role stands on the boards at each of the seven midnights.
    for (const board of boards.values()) board.set(role, 10_000_000);
    role.state.skyArena.rank = Object.keys(readTable('ARENA_FIG')).length;
    switches.clock({ time: '00:00' });
  }
  const titles = role.state.mail.all.map(({ title }) => title);
  // Filtered as a whole, so that a failure names the places that brought no letter.
  expect(PLACES.filter(what => !titles.includes(`${what}奖励`))).toEqual([]);
});

test('whoever comes back after weeks finds what he has earned in a letter for each thing, and the rest told in one', () => {
  // What residents do all day takes its time, and matters to nobody here.
  const features = Object.create(server.world.features, { habits: { value: [] } });
  // The features inherit from those of the shared server and hide just the habits, which leaves
  // the server's own as they were.
  const world = new World({ features, secret: '', log: text => expect.soft(text).toBe('') });
  const switches = new TestSwitches(world);
  const player = new AnyPlayer(world, world.createRole({ ...NEWCOMER, account: 'away' }));
  const { role } = player;
  switches.progress({ level: 100, stage: 300 });
  player.enter();
  // Taken while the player is there, as these are the ones he can have earned something in before
  // he left.
  const seen = runningActivities(role).map(nameOf);
  player.leave();
  for (let day = 0; day < 28; day++) switches.clock({ time: '00:00' });
  player.enter();

  const titles = role.state.mail.all.map(({ title }) => title);
  // A Set drops repeats, so the two lists are equal only if no title came twice.
  expect(titles).toEqual([...new Set(titles)]);
  // The pattern is greedy and reaches from the first 「 to the last 」. From 「甲」「乙」 it takes 甲」「乙,
  // which the split below turns into 甲 and 乙. Without such a letter the list stays empty, and the
  // check of its length fails.
  const missed = /「(.*)」/.exec(role.state.mail.all.find(({ title }) => title === '别来无恙')?.text ?? '');
  const names = missed?.[1]?.split('」「') ?? [];
  expect(names.length).toBeGreaterThan(3);
  // What is told as missed must not have been paid as well, except where it already ran before he
  // left.
  expect(names.filter(name => titles.includes(`${name}奖励`) && !seen.includes(name))).toEqual([]);
});
