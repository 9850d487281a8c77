/*
 * Plays whole simulated battles and checks how they run from the first turn to the end. Most tests
 * build a battle with `fight`, let it run for some milliseconds and read the frames that `run`
 * returns or the state of the inner `battle`. One frame stands for 17 ms, so an expected time is a
 * frame index times 17. A frame holds snapshots of the fighters under keys such as `own1`, next to
 * values like `round` and `timeLeft`.
 */
import { describe, expect, test, vi } from 'vitest';
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import { createSeededRandom } from '#rules/battle/createSeededRandom';
import { type Fight, fight } from '#tests/battles/battles';

const { EVENT, BUFF, BATTLE_TYPE } = BattleConst;
const { SPEED, HP, CUR_HP } = HeroConst.ATTR;

const quick = (speed: number) => ({ attrs: { [SPEED]: speed } });
/**
 * Attribute 1 is 100 for a fighter without settings, as the later calls of `attr(1)` show, so this
 * one has a thousand times as much.
 */
const strong = { attrs: { 1: 100_000 } };
/**
 * Gives keys of the same form as those of the fighters in a frame.
 */
const order = ({ battle }: ReturnType<typeof fight>) =>
  battle.actionOrder.map(({ isEnemy, pos }) => `${isEnemy ? 'enemy' : 'own'}${pos}`);

// ---- luck

test('a seed always gives the same draws, from 0 up to 1', () => {
  const first = (seed: number) => createSeededRandom(seed)('');
  expect([first(0), first(1)]).toEqual([49_297 / 233_280, 58_598 / 233_280]);
  // A negative seed is the delicate case, since a remainder in JavaScript keeps the sign of its
  // left side and could push a draw below 0.
  const draw = createSeededRandom(-77);
  for (let i = 0; i < 1000; i++) expect(draw('')).toSatisfy(value => value >= 0 && value < 1);
});

// ---- turns

test('the quickest begin; of equals, those in front, and the own side first', () => {
  const battle = fight({ own: [quick(100), quick(90), quick(120)], enemies: [quick(100), quick(90)] });
  // 120 comes first, then the two with 100, then the two with 90; in both ties the own fighter
  // goes before the enemy.
  expect(order(battle)).toEqual(['own3', 'own1', 'enemy1', 'own2', 'enemy2']);
});

test('who gets quicker acts sooner from the next round on', () => {
  const battle = fight({
    own: [quick(100)],
    enemies: [quick(110)],
    buffs: { 5: { param: [[SPEED, 50]], time: 99 } },
  });
  const [hero] = battle.own;
  battle.run();
  // With the buff the speed is 100 + 50 = 150, more than the enemy's 110, but the order of the
  // running round is already laid down and stays.
  battle.own[0]?.addBuffById(5, 0, hero as never);
  battle.run(850);
  expect(order(battle)).toEqual(['enemy1', 'own1']);
  battle.run(1000);
  expect(battle.battle.round).toBe(2);
  expect(order(battle)).toEqual(['own1', 'enemy1']);
});

test('turns are at least one interval apart, and the fallen cost one frame', () => {
  // The second of the own side has fallen before the start, and the enemy has health enough to
  // outlast the turns that are counted.
  const battle = fight({ own: [{}, { hp: 0 }, {}], enemies: [{ attrs: { [HP]: 1e6, [CUR_HP]: 1e6 } }] });
  const turns = battle
    .run(2500)
    .flatMap((frame, i) =>
      Object.entries(frame).flatMap(([key, snapshot]) =>
        snapshot?.events?.some(({ type }: { type: string }) => type === EVENT.START_ATTACK)
          ? [[key, i * 17]]
          : [],
      ),
    );
  // Turns are 50 frames or 850 ms apart. After `enemy1` the next would be `own2` at 1700; skipping
  // it costs one frame, so `own3` begins at 1717.
  expect(turns).toEqual([
    ['own1', 0],
    ['enemy1', 850],
    ['own3', 1717],
  ]);
});

// ---- the end

test.each<[string, Fight, result: number, round: number]>([
  ['the enemies have fallen', { own: [strong] }, 0, 1],
  ['the own side has fallen', { enemies: [strong] }, 1, 0],
  ['the last round is over', { tables: { BATTLE_FIG: { 4: { maxRounds: 3 } } } }, 1, 0],
  ['the time is up', { timeLimit: 2 }, 1, 2],
  [
    'a run for coins ends',
    { battleType: BATTLE_TYPE.ROUGE, enemies: [strong], tables: { ROUGE_FIG: { 1: { kind: 4 } } } },
    0,
    0,
  ],
])('the battle ends when %s', (_, options, result, round) => {
  const fought = fight(options);
  const { battle } = fought;
  const frame = fought.finish();
  // Result 0 is a victory and 1 a defeat, so running out of rounds or time is lost, while the run
  // for coins is won even against a strong enemy. The round of the last frame is not always the
  // one reached: the row with three rounds expects 0.
  expect([battle.isFinished, battle.resultCode(), frame?.round]).toEqual([true, result, round]);
  expect(battle.step()).toBeUndefined();
});

test('the next wave begins with the first round, and the order of turns goes on where it was', () => {
  // The strong fighter clears the first wave early, and the slow one still has its turn to come
  // when the second wave enters.
  const battle = fight({ own: [strong, quick(50)], waves: [[{}, {}]] });
  const frames = battle.run(1000);
  expect(frames.at(-1)?.round).toBe(1);
  expect(battle.battle.waveIndex).toBe(1);
  // Two enemies on the field show that the second wave is in place.
  expect(battle.battle.herosOf(true)).toHaveLength(2);
  const { actionIndex } = battle.battle;
  expect(actionIndex).toBeGreaterThan(0);
  battle.run(17);
  expect(battle.battle.isFinished).toBe(false);
  // An index set back to 0 would let those who have already acted go first again.
  expect(battle.battle.actionIndex).toBeGreaterThanOrEqual(actionIndex);
  expect(battle.finish()?.round).toBe(1);
  expect(battle.battle.resultCode()).toBe(0);
});

test('waves that are counted have their time each', () => {
  const options = {
    battleType: BATTLE_TYPE.MoShenJianLin,
    own: [strong],
    enemies: [{}],
    waves: [[{}], [{}]],
  };
  const battle = fight({
    ...options,
    tables: { SYSTEM_PARAM_FIG: { 20: { value: [3] }, 16: { value: [5000] } } },
  });
  battle.run(500);
  expect(battle.battle.waveClearTime).toBeGreaterThan(0);
  const frame = battle.run(17)[0];
  // The limit of 3 seconds counts from the moment the previous wave was cleared, not from the
  // start of the battle.
  expect(frame?.timeLeft).toBe(3000 - (battle.battle.time - battle.battle.waveClearTime));
});

test('a standby takes the place of the first who falls, and is shown there', () => {
  const battle = fight({
    enemies: [strong],
    ownStandbys: [{ pos: 4, id: 7, attrs: { [HP]: 5000, [CUR_HP]: 5000 } }],
  });
  const frames = battle.run(3000);
  // The events of the place are gathered from both keys, since the one who falls is `own1` and the
  // standby comes from position 4.
  const events = frames.flatMap(frame => [...(frame.own1?.events ?? []), ...(frame.own4?.events ?? [])]);
  const story = events.map(({ type }) => type).filter(type => type === EVENT.DIE || type === EVENT.RESET);
  expect(story.slice(0, 2)).toEqual([EVENT.DIE, EVENT.RESET]);
  // The standby keeps its own `pos` of 4 but stands at `position` 1, where the fallen one was.
  expect(battle.own[0]).toMatchObject({ pos: 4, position: 1 });
});

test('battles whose fighters grant themselves turn after turn come to their end', () => {
  const again = { param: [[BUFF.ADD_ATTACK_NOW]], rate: 10_000, target: 10 };
  // A billion health keeps the battle from ending by the enemy's fall, while the normal attack
  // carries a buff that grants a further turn with certainty.
  const battle = fight({
    own: [quick(200)],
    enemies: [{ attrs: { [HP]: 1e9, [CUR_HP]: 1e9 } }],
    normal: { buffId: [[5]], effect: 1 },
    buffs: { 5: again },
    tables: { ATTACK_EFFECTS_FIG: { 1: { flight: '100' } }, BATTLE_FIG: { 4: { maxRounds: 2 } } },
  });
  battle.finish();
  expect(battle.battle.isFinished).toBe(true);
});

test('a round does not wait for somebody who is held until the round ends', () => {
  const battle = fight({
    normal: { castTime: 2000 },
    buffs: { 5: { param: [[BUFF.DIZZINES]], time: 99_999, rounds: 1 } },
  });
  // The first fighter is by now in the middle of its cast of 2000 ms, so the buff interrupts a
  // turn that has begun. If the round waited for that turn, and the buff for the end of the round,
  // neither would end.
  battle.run(100);
  battle.own[0]?.addBuffById(5, 0, battle.enemies[0] as never);
  battle.run(5000);
  expect(battle.battle.round).toBeGreaterThan(1);
});

// ---- the host

test('a battle stands still, crawls and stops as the host says', () => {
  const { battle } = fight({ host: { paused: true } });
  expect(battle.step()).toBeUndefined();
  Object.assign(battle.host, { paused: false, debugSpeed: 0.5 });
  // At half speed two steps make one frame: the first gives nothing, the second gives the frame.
  expect([battle.step(), battle.step()].map(Boolean)).toEqual([false, true]);
  Object.assign(battle.host, { simulationEnabled: false, debugSpeed: 1 });
  expect(battle.step()).toBeUndefined();
  // The same host, still with its simulation switched off, does not hold up a campaign battle.
  expect(fight({ host: battle.host, battleType: BATTLE_TYPE.Campaign }).battle.step()).toBeDefined();
});

test('a skipped battle counts as lost here, since the server knows better', () => {
  const { battle } = fight({ own: [strong] });
  battle.skipToEnd();
  // The strong fighter would have won with result 0 if the battle had been played out.
  expect([battle.isFinished, battle.resultCode(), battle.host.instantMode]).toEqual([true, 1, true]);
});

// ---- bosses of the server

describe('a boss whose health the server keeps', () => {
  const boss = { battleType: BATTLE_TYPE.Boss, enemies: [{}, {}], enemySide: { type: 2 } };

  test('stands alone and falls when the server says so', () => {
    const fought = fight(boss);
    const { battle, enemies } = fought;
    // Two enemies are asked for, but only one takes the field.
    expect(enemies).toHaveLength(1);
    // The command is meant for frame 40. After 40 frames the boss still stands, and the next step
    // carries the command out.
    battle.pushBossHp(40, 0);
    fought.run(40 * 17);
    expect(battle.isFinished).toBe(false);
    battle.step();
    expect([battle.isFinished, battle.resultCode()]).toEqual([true, 0]);
  });

  test('is past commands for frames that are over', () => {
    const fought = fight(boss);
    fought.run(35 * 17);
    // 35 frames have gone by, so an end set for frame 30 comes too late and is dropped.
    fought.battle.pushEnd(30, true);
    fought.run(17);
    expect(fought.battle.isFinished).toBe(false);
  });

  test('is hit harder by those who are heartened', () => {
    const fought = fight({ ...boss, tables: { SYSTEM_PARAM_FIG: { 15: { value: [[6, 500]] } } } });
    expect(fought.battle.pushInspire(0, 2)).toBe(true);
    fought.run(34);
    // 500 in ten-thousandths is 5%, and two steps of it make 10%, which lifts 100 to 110.
    expect(fought.own[0]?.attr(1)).toBeCloseTo(110);
    expect(fight().battle.pushInspire(0)).toBe(false);
  });
});

// ---- what comes from outside

test('pets help once, their own side or the enemies', () => {
  const pets = [{ pos: 1, id: 501, buffIds: [5, 6, 99] }];
  // Target 100 reaches the own side and target 0 the enemies; the second row gets its own `param`
  // of -50 further down. Buff 99 has no row here and must not disturb the others.
  const [forOwn, forEnemies] = [100, 0].map(target => ({ param: [[1, 50]], time: 60, rate: 10_000, target }));
  const battle = fight({
    side: { pets },
    buffs: { 5: forOwn ?? {}, 6: { ...forEnemies, param: [[1, -50]] } },
    tables: { SYSTEM_PARAM_FIG: { 19: { value: [3] } } },
  });
  const frames = battle.run(5000);
  const casts = frames.flatMap(({ petEvents }, i) => petEvents.map(({ petId }) => [petId, i + 1]));
  // 176 frames last 2992 ms and 177 last 3009, so the 177th is the first to reach the 3 seconds of
  // the table. A single entry in 5 seconds shows that the pet helps only once.
  expect(casts).toEqual([[501, 177]]);
  expect([battle.own[0]?.attr(1), battle.enemies[0]?.attr(1)]).toEqual([150, 50]);
  const idle = fight({ battleType: BATTLE_TYPE.Campaign, side: { pets } });
  expect(idle.run(5000).flatMap(({ petEvents }) => petEvents)).toEqual([]);
});

test('the battlefield gives its buffs as the round begins', () => {
  const onSiteBuffs = vi.fn();
  const battle = fight({
    host: { onSiteBuffs },
    buffs: { 5: { param: [[1, 50]], time: 99_999, rate: 10_000, target: 36 } },
    tables: { BATTLE_FIG: { 4: { roundBuffs: [[1, 5]] } } },
  });
  battle.run();
  // Target 36 picks the enemies here, so the own side stays at 100.
  expect([battle.own[0]?.attr(1), battle.enemies[0]?.attr(1)]).toEqual([100, 150]);
  expect(onSiteBuffs).toHaveBeenCalledTimes(1);
});

test('beasts strengthen their side and weaken the other; against monsters the own one stays away', () => {
  // The key joins `beastId` and `beastGrade`, so it has to match the beast below.
  const tables = { MYTHICAL_MONSTER_LVUP_FIG: { '3_12': { buffs: [[5, 6]] } } };
  const buffs = {
    5: { param: [[1, 50]], time: -1, rate: 10_000, target: 100 },
    6: { param: [[1, -20]], time: -1, rate: 10_000, target: 4 },
  };
  const beast = { beastId: 3, beastGrade: 12 };
  const attacks = (options: Fight) => {
    // No frame is run: the buffs of beasts count as soon as the battle is built.
    const { own, enemies } = fight({ tables, buffs, ...options });
    return [own[0]?.attr(1), enemies[0]?.attr(1)];
  };
  expect(attacks({ side: beast })).toEqual([150, 80]);
  expect(attacks({ enemySide: beast })).toEqual([80, 150]);
  expect(attacks({ side: beast, enemySide: { type: 2 } })).toEqual([100, 100]);
});

test('one god of a side casts in each round', () => {
  const god = { id: 3, attack: 100, defence: 0, support: 0, startSkillId: 0, actionSkillId: 4 };
  const battle = fight({
    own: [{ god }, { god }],
    enemies: [{ attrs: { [HP]: 1e6, [CUR_HP]: 1e6 } }],
    tables: { SKILL_FIG: { 1: { param: [1] }, 4: { param: [20_000], target: 4 } } },
  });
  const casts = battle
    .run(6000)
    .flatMap(frame =>
      [frame.own1, frame.own2].flatMap(snapshot =>
        (snapshot?.events ?? []).flatMap(event =>
          event.type === EVENT.USE_GOD_SKILL ? [[snapshot, frame.round]] : [],
        ),
      ),
    );
  // The casts of both fighters are pooled, so a cast by each of them would give [1, 1, 2, 2].
  expect(casts.map(([, round]) => round)).toEqual([1, 2]);
});
