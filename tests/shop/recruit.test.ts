/** Recruiting at the local server: what it costs, whom it brings, and which wishes come true. */

import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { RecruitConst } from '#data/const/RecruitConst';
import { ServerConst } from '#data/const/ServerConst';
import { wishDaysLeft } from '#rules/wishDays';
import { GameClient } from '#tests/server/GameClient';
import { NEWEST_SERVER } from '../../server/account/servers.ts';
import { type GameServer, startServer } from '../../server/GameServer.ts';
import { readRow } from '../../server/world/TableRows.ts';

const { CS_HERO_RECRUIT, CS_HERO_RECRUIT_SET_WISH, SC_HERO_RECRUIT_GET, SC_HERO_RECRUIT_UPDATE } =
  ServerConst.MESSAGE_ID;
const { ONE, TEN } = RecruitConst.DRAW;
const [JADE, TICKET, BOND] = [1001, 200_229, 1012];
const MINUTE = 60_000;

let server: GameServer;
let client: GameClient;

// Each test gets a server of its own, as the tests change the state of the player directly.
beforeEach(async () => {
  server = await startServer({ root: 'dist', log: () => {} });
  client = new GameClient(server);
  await client.enter('veteran', 8);
});
afterEach(() => {
  vi.restoreAllMocks();
  return server.close();
});

/**
 * Both replies are awaited, so the bag and the roster are up to date when this returns.
 */
async function draw(type: number) {
  await client.send(CS_HERO_RECRUIT, { type });
  const progress = await client.next(SC_HERO_RECRUIT_UPDATE);
  const { heroes } = await client.next(SC_HERO_RECRUIT_GET);
  return { progress, heroes };
}

const owned = () => [JADE, TICKET, BOND].map(item => client.state.bag[item] ?? 0);
const qualityOf = (hero: number) => readRow('HERO', hero)?.quality ?? 0;

test('free draws come back by the clock, five a day; others cost tickets first, then jade', async () => {
  Object.assign(client.state.bag, { [JADE]: 10_000, [TICKET]: 4, [BOND]: 0 });
  expect((await draw(ONE)).progress).toMatchObject({ freeDrawsUsed: 1, freeSeconds: 30 * 60 });
  // A free draw takes neither tickets nor jade but still brings 20 bonds. The ten that follow
  // bring 200 more.
  expect(owned()).toEqual([10_000, 4, 20]);
  const { heroes } = await draw(TEN);
  expect(heroes).toHaveLength(10);
  const roster = client.state.heroes.all.map(({ configId }) => configId);
  expect(roster).toEqual(expect.arrayContaining(heroes));
  // Six tenths of the price of ten.
  expect(owned()).toEqual([10_000 - 540, 0, 220]);
  // The tickets are gone and the free draw is not back yet, so one draw costs the full 100 jade.
  // Within ten it was 90: 540 for the six that tickets did not cover.
  await draw(ONE);
  expect(owned()[0]).toBe(10_000 - 640);

  // Moving the time back by half an hour stands in for waiting; the jade then stays the same.
  client.state.recruit.freeAt -= 30 * MINUTE;
  expect((await draw(ONE)).progress.freeDrawsUsed).toBe(2);
  expect(owned()[0]).toBe(10_000 - 640);
  client.state.bag[JADE] = 0;
  await client.refusal(CS_HERO_RECRUIT, { type: ONE });
  await client.refusal(CS_HERO_RECRUIT, { type: 1 });
});

test('while places of the line-up are free, the same luck brings somebody else each time', async () => {
  const { heroes } = client.state;
  // Line-up and roster are cut to the same single hero, so places are free to be filled.
  heroes.lineup.length = 1;
  heroes.all.length = 1;
  // With chance held still, only the heroes that have come already can make the next draw differ.
  vi.spyOn(Math, 'random').mockReturnValue(0.3);
  const drawn = [await draw(ONE), await draw(ONE), await draw(ONE)].flatMap(one => one.heroes);
  expect(new Set(drawn).size).toBe(3);
});

test('the thirtieth hero is a great one', async () => {
  // 20 draws are made, so the tenth of the next ten is the thirtieth. It has quality 6, and the
  // cycle starts again at 0.
  client.state.recruit.cycle = 20;
  const { heroes, progress } = await draw(TEN);
  expect(qualityOf(heroes[9] ?? 0)).toBe(6);
  expect(progress.cycleDraws).toBe(0);
});

test('wishes come true from the first day of their event until its last one begins', () => {
  // For an event from day 2 to day 9 the days left are 9 minus today: 7 on day 2, 1 on day 8, and
  // none on day 9 itself or before the start.
  expect([1, 2, 8, 9, 10].map(today => wishDaysLeft([2, 9], today))).toEqual([0, 7, 1, 0, 0]);
});

test('during the event, whom the player wishes for comes in place of another of the same quality', async () => {
  const [lowList, highHero] = [[54_010, 54_012, 54_002], 55_013];
  const { state } = client;
  // Enough progress is not enough: the wishes are refused as long as the player's server is
  // outside the event.
  state.recruit.wishProgress = 20;
  await client.refusal(CS_HERO_RECRUIT_SET_WISH, { lowList, highHero });
  // The newest server has just opened.
  state.server = NEWEST_SERVER;
  // Not every great hero can be wished for; this one is turned down even during the event.
  await client.refusal(CS_HERO_RECRUIT_SET_WISH, { lowList, highHero: 55_021 });
  await client.send(CS_HERO_RECRUIT_SET_WISH, { lowList, highHero });
  const { wishList } = await client.next(SC_HERO_RECRUIT_UPDATE);
  expect(wishList.map(({ heroId }) => heroId)).toEqual([...lowList, highHero]);

  const heroes: number[] = [];
  // Tens are drawn until no wish is open. Nothing fills the bag in between, so what the veteran
  // owns has to last.
  while (state.recruit.wishes.some(({ status }) => status === 0)) heroes.push(...(await draw(TEN)).heroes);
  // The first three heroes of quality 5 are the wished ones, in the order of the list.
  expect(heroes.filter(hero => qualityOf(hero) === 5).slice(0, 3)).toEqual(lowList);
  // The great wish comes last: from the third of the lower ones on, the next hero of quality 6 has
  // to be the one wished for.
  const after = heroes.slice(heroes.indexOf(54_002) + 1);
  expect(after.find(hero => qualityOf(hero) === 6)).toBe(highHero);
  // What has come true stays.
  await client.refusal(CS_HERO_RECRUIT_SET_WISH, { lowList: lowList.toReversed(), highHero });
});
