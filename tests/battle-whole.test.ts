/** Whole battles by the game's own tables: between heroes, and as the server begins and decides them. */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { BattleConst } from '#core/const/BattleConst';
import { ServerConst } from '#core/const/ServerConst';
import { Battle } from '#game/model/battle/Battle';
import { type BattleReply, buildBattleRecord } from '#game/model/battle/buildBattleRecord';
import { GameClient } from '#tests/GameClient';
import { heroes } from '../data/tables/heroes.ts';
import type { BattleSide } from '../server/BattleKind.ts';
import { heroSide } from '../server/BattleSides.ts';
import { type GameServer, startServer } from '../server/GameServer.ts';
import { newHero } from '../server/HeroRoster.ts';
import type { Role } from '../server/Role.ts';
import { readRow } from '../server/TableRows.ts';

const { Arena, Campaign } = BattleConst.BATTLE_TYPE;
const ID = ServerConst.MESSAGE_ID;

/** Six heroes of the table, from that place on. */
function team(first: number, level = 60): BattleSide {
  // Instance ids run from 2 to 7, which is why lastId is 7 below. The remainder lets a large first
  // wrap round to the start of the table, and talentLevel stays between 0 and 11.
  const all = [1, 2, 3, 4, 5, 6].map(id =>
    newHero(id + 1, heroes[(first + id) % heroes.length]?.id ?? 0, { level, talentLevel: first % 12 }),
  );
  const places = all.map(({ instanceId }) => instanceId);
  const state = {
    id: first,
    sex: 1,
    camp: 1,
    heroes: { lastId: 7, all, lineup: places, field: [1, 2, 3, 4, 5, 6] },
  };
  // The state above is all of the role that is filled in, so the cast must go through unknown.
  return heroSide({ state } as unknown as Role);
}

/**
 * One seed fixes both teams and the course of the battle. Seed 7, for example, sets the team from
 * place 7 against the one from place 3 * 7 + 5 = 26.
 */
const reply = (seed: number): BattleReply => ({
  ...{ battleType: Arena, targetId: 1, seed, battleKey: 1, bossFlag: 0, timeLimit: 0 },
  ...{ sidesSwapped: false, rogueBuffs: [], attacker: team(seed), defender: team(3 * seed + 5) },
});

function battleOf(data: BattleReply, instantMode = false): Battle {
  // The record is built from a deep copy, so nothing done to it in battle reaches the caller's
  // data, which one test still reads afterwards.
  const record = buildBattleRecord(structuredClone(data));
  if (!record) throw new Error('Nobody attacks');
  return new Battle(record, 0, { getRow: readRow, instantMode });
}

test('the same record gives the same frames, watched or in one go', () => {
  const watch = () => {
    const battle = battleOf(reply(7));
    const frames = [];
    // Each frame is turned into text at once, so a later step cannot alter what was noted for an
    // earlier one.
    while (!battle.isFinished) frames.push(JSON.stringify(battle.step()));
    return frames;
  };
  const frames = watch();
  expect(frames).toEqual(watch());
  // In instant mode a single step runs to the end and returns the last frame. It must match the
  // last watched frame, and the frame counter must have advanced just as far.
  const battle = battleOf(reply(7), true);
  expect(JSON.stringify(battle.step())).toBe(frames.at(-1));
  expect(battle.frameNumber).toBe(frames.length);
  const other = battleOf(reply(8), true);
  other.step();
  // Another seed must take another course; otherwise the equality above would prove little.
  expect(other.frameNumber).not.toBe(frames.length);
});

test('battles between all kinds of teams come to a sound end, each in much less than a second', () => {
  const times: number[] = [];
  for (let seed = 1; seed <= 15; seed++) {
    const battle = battleOf(reply(seed), true);
    // CPU time is measured rather than elapsed time, so waiting for other processes does not
    // count. The values come in microseconds and are divided into milliseconds.
    const start = process.cpuUsage();
    const frame = battle.step();
    const { user, system } = process.cpuUsage(start);
    times.push((user + system) / 1000);
    expect(battle.isFinished).toBe(true);
    for (const side of battle.sideStatistics()) {
      expect([side.totalDamage, side.totalInjured, side.totalCure].every(Number.isFinite)).toBe(true);
    }
    // The frame also holds values that are not fighters; those with events are the two teams of
    // six, fallen ones included.
    const fighters = Object.values(frame ?? {}).filter(value => value?.events);
    expect(fighters).toHaveLength(12);
    for (const { currHp } of fighters) expect(currHp).toSatisfy(Number.isFinite);
  }
  // Index 7 of 15 sorted times is the median, so a few slow battles, such as the first before the
  // code is warmed up, do not fail the test.
  expect(times.sort((a, b) => a - b)[7]).toBeLessThan(500);
});

describe('on the server', () => {
  let server: GameServer;
  let player: GameClient;

  beforeEach(async () => {
    server = await startServer({ root: 'tests', log: () => {} });
    player = new GameClient(server);
    await player.enter('veteran', 8);
  });
  afterEach(() => server.close());

  const challenge = (stage: number, bossFlag: number) =>
    player.send(ID.CS_BATTLE_CAMPAIGN, { type: Campaign, id: stage, bossFlag, autoFlag: 0 });

  test('a battle ends there as the client sees it, and brings its rewards once', async () => {
    await challenge(600, 0);
    const data = await player.next(ID.SC_BATTLE_DATA);
    const battle = battleOf(data, true);
    // The client plays the battle from the server's data. Its own result code is what the server
    // has to arrive at, whatever the report below says.
    battle.step();
    const report = { result: 0, battleKey: data.battleKey, round: 0, time: 0 };
    await player.send(ID.CS_BATTLE_END_RESULT, report);
    // The same report goes out twice on purpose: the second must not be answered with another
    // result.
    await player.send(ID.CS_BATTLE_END_RESULT, report);
    expect(await player.next(ID.SC_BATTLE_RESULT)).toMatchObject({
      result: battle.resultCode(),
      type: Campaign,
    });
    // Waiting for the reply to a further challenge gives a second result time to arrive, so that
    // counting the results afterwards means something.
    await challenge(600, 0);
    await player.next(ID.SC_BATTLE_DATA);
    expect(player.replies.filter(({ id }) => id === ID.SC_BATTLE_RESULT)).toHaveLength(1);
  });

  test.each([
    ['a stage that is not reached yet', 601, 0],
    ['a boss before the fights on the way', 600, 1],
  ])('%s cannot be fought', async (_, stage, bossFlag) => {
    await challenge(stage, bossFlag);
    // The refused challenge may bring no battle data, so there would be nothing to wait for. A
    // permitted one follows, and its battle data must be the only one received.
    await challenge(600, 0);
    await player.next(ID.SC_BATTLE_DATA);
    expect(player.replies.filter(({ id }) => id === ID.SC_BATTLE_DATA)).toHaveLength(1);
  });
});
