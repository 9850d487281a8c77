/** Whole battles by the game's own tables: between heroes, and as the server begins and decides them. */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { BattleConst } from '#data/const/BattleConst';
import { ServerConst } from '#data/const/ServerConst';
import { battleOf, framesOf, teamBattle } from '#tests/battles/teams';
import { GameClient } from '#tests/server/GameClient';
import { type GameServer, startServer } from '../../server/GameServer.ts';

const { Campaign } = BattleConst.BATTLE_TYPE;
const ID = ServerConst.MESSAGE_ID;

test('the same record gives the same frames, watched or in one go', () => {
  const frames = framesOf(teamBattle(7));
  expect(framesOf(teamBattle(7))).toEqual(frames);
  // With true as the second argument, one step runs the battle to its end and returns the last
  // frame. framesOf gives the frames as JSON text, so the comparison is text against text.
  const battle = battleOf(teamBattle(7), true);
  expect(JSON.stringify(battle.step())).toBe(frames.at(-1));
  expect(battle.frameNumber).toBe(frames.length);
  // Another seed has to give another length, or equal frames would say nothing about the record.
  const other = battleOf(teamBattle(8), true);
  other.step();
  expect(other.frameNumber).not.toBe(frames.length);
});

test('battles between all kinds of teams come to a sound end, each in much less than a second', () => {
  const times: number[] = [];
  for (let seed = 1; seed <= 15; seed++) {
    const battle = battleOf(teamBattle(seed), true);
    // Processor time, so that waiting for other processes on a busy machine does not count. It
    // comes in microseconds, and the division by 1000 makes milliseconds of it.
    const start = process.cpuUsage();
    const frame = battle.step();
    const { user, system } = process.cpuUsage(start);
    times.push((user + system) / 1000);
    expect(battle.isFinished).toBe(true);
    for (const side of battle.sideStatistics()) {
      expect([side.totalDamage, side.totalInjured, side.totalCure].every(Number.isFinite)).toBe(true);
    }
    // The frame also holds values that are no fighters; those with events are, and twelve are
    // expected however the battle went.
    const fighters = Object.values(frame ?? {}).filter(value => value?.events);
    expect(fighters).toHaveLength(12);
    for (const { currHp } of fighters) expect(currHp).toSatisfy(Number.isFinite);
  }
  // Index 7 of 15 sorted times is the median, so a few slow runs, such as the first ones before
  // the code is warm, do not fail the test.
  expect(times.sort((a, b) => a - b)[7]).toBeLessThan(500);
});

describe('on the server', () => {
  let server: GameServer;
  let player: GameClient;

  beforeEach(async () => {
    server = await startServer({ root: 'tests', log: () => {} });
    player = new GameClient(server);
    await player.enter('veteran', 8);
    // The tests below build on this state: stage 600 can be fought, 601 is still out of reach, and
    // with no progress the boss of 600 is refused.
    player.state.campaign = { stage: 600, progress: 0 };
  });
  afterEach(() => server.close());

  const challenge = (stage: number, bossFlag: number) =>
    player.send(ID.CS_BATTLE_CAMPAIGN, { type: Campaign, id: stage, bossFlag, autoFlag: 0 });

  test('a battle ends there as the client sees it, and brings its rewards once', async () => {
    await challenge(600, 0);
    const data = await player.next(ID.SC_BATTLE_DATA);
    const battle = battleOf(data, true);
    battle.step();
    // The report gives 0 for the result and the time however the battle went. The reply is
    // compared with the result code of the battle computed here.
    const report = { result: 0, battleKey: data.battleKey, round: 0, time: 0 };
    await player.send(ID.CS_BATTLE_END_RESULT, report);
    await player.send(ID.CS_BATTLE_END_RESULT, report);
    expect(await player.next(ID.SC_BATTLE_RESULT)).toMatchObject({
      result: battle.resultCode(),
      type: Campaign,
    });
    // A second battle gives the test a later message to wait for. Once its data is there, a second
    // result for the first battle would be among the replies.
    await challenge(600, 0);
    await player.next(ID.SC_BATTLE_DATA);
    expect(player.replies.filter(({ id }) => id === ID.SC_BATTLE_RESULT)).toHaveLength(1);
  });

  test.each([
    ['a stage that is not reached yet', 601, 0],
    ['a boss before the fights on the way', 600, 1],
  ])('%s cannot be fought', async (_, stage, bossFlag) => {
    await challenge(stage, bossFlag);
    // A refused challenge brings no battle data, so an allowed one follows to have something to
    // wait for. Just one set of data may have come by then.
    await challenge(600, 0);
    await player.next(ID.SC_BATTLE_DATA);
    expect(player.replies.filter(({ id }) => id === ID.SC_BATTLE_DATA)).toHaveLength(1);
  });
});
