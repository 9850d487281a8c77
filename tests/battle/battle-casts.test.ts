/** What fighters choose to do in their turns, and how it reaches others. */
import { describe, expect, test } from 'vitest';
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import type { BuffRow, SkillRow } from '#data/tables/Tables';
import type { BattleFrame } from '#rules/battle/BattleFrame';
import type { BattleHero } from '#rules/battle/BattleHero';
import { CombSkill } from '#rules/battle/CombSkill';
import { ENERGY, type Fight, fight, NORMAL } from '#tests/battles/battles';

const { BUFF, EVENT, SKILL_SUB_TYPE, TARGET } = BattleConst;
const { ENERGY_INIT, SPEED, HP, CUR_HP } = HeroConst.ATTR;
const CERTAIN = 10_000;
const [FIRST_VARIANT, SECOND_VARIANT] = [21, 22];

const lasting = (...param: BuffRow['param'][number]): Partial<BuffRow> => ({
  param: [param],
  time: 60,
  rate: CERTAIN,
});
/**
 * The greatest and the current health are raised together, so that nobody falls during a test and
 * small losses are easy to read off.
 */
const tough = { [HP]: 1e5, [CUR_HP]: 1e5 };
/**
 * Full energy and double speed make this fighter cast its energy skill in the very first step.
 */
const ready = { attrs: { ...tough, [ENERGY_INIT]: 1000, [SPEED]: 200 } };

/**
 * Lists the skills that one fighter showed, in order. A frame without that fighter or without
 * events adds nothing.
 */
const casts = (frames: readonly BattleFrame[], key: 'own1' | 'own2' = 'own1') =>
  frames.flatMap(frame =>
    (frame[key]?.events ?? []).flatMap(event =>
      event.type === EVENT.SHOW_HERO_SKILL ? [event.skillid] : [],
    ),
  );

/** Skills that the energy skill can turn into. */
const withVariants = (targetKind: number): Fight => ({
  own: [ready, { attrs: tough }],
  tables: {
    SKILL_FIG: {
      [NORMAL]: { param: [CERTAIN] },
      [ENERGY]: { param: [CERTAIN], energy: 1000, targetKind, subSkills: [FIRST_VARIANT, SECOND_VARIANT] },
      [FIRST_VARIANT]: { param: [CERTAIN] },
      [SECOND_VARIANT]: { param: [CERTAIN] },
    },
  },
});

test.each<[string, kind: number, wounded: boolean, buff: Partial<BuffRow> | null, skill: number]>([
  ['itself', SKILL_SUB_TYPE.SKILL_SUB_TYPE_0, false, null, ENERGY],
  ['its first form while the side is strong', SKILL_SUB_TYPE.SKILL_SUB_TYPE_1, false, null, FIRST_VARIANT],
  ['its second once half of its health is gone', SKILL_SUB_TYPE.SKILL_SUB_TYPE_1, true, null, SECOND_VARIANT],
  ['its first form without a buff for others', SKILL_SUB_TYPE.SKILL_SUB_TYPE_2, false, null, FIRST_VARIANT],
  [
    'the form that a buff names',
    SKILL_SUB_TYPE.SKILL_SUB_TYPE_2,
    false,
    lasting(BUFF.SPECIAL_SKILL_CHANGE, 1),
    SECOND_VARIANT,
  ],
  ['nothing for the silenced', SKILL_SUB_TYPE.SKILL_SUB_TYPE_0, false, lasting(BUFF.SILENCE), NORMAL],
  [
    'nothing for the confused',
    SKILL_SUB_TYPE.SKILL_SUB_TYPE_0,
    false,
    lasting(BUFF.CONFUSION, CERTAIN),
    NORMAL,
  ],
])('an energy skill becomes %s', (_, kind, wounded, buff, skill) => {
  const fought = fight({ ...withVariants(kind), ...(buff && { buffs: { 5: buff } }) });
  const [hero] = fought.own as [BattleHero];
  // The whole side is brought down to exactly half of its health, since the form depends on the
  // side and not on the caster alone.
  if (wounded) for (const one of fought.own) one.hp = 5e4;
  hero.addBuffById(5, 0, hero);
  // One step is enough for one cast, so the list also proves that nothing else was cast. The
  // buff's 1 picks the second form, as forms are counted from 0.
  expect(casts(fought.run(17))).toEqual([skill]);
  // Energy is used up whichever form the skill takes, but kept when silence or confusion forces a
  // normal attack.
  expect(hero.energySkill?.energy === 0).toBe(skill !== NORMAL);
});

test('a free cast keeps its energy', () => {
  const fought = fight({ own: [ready], buffs: { 5: lasting(BUFF.SKILL_NO_ENERGY, 5000) } });
  fought.own[0]?.addBuffById(5, 0, fought.own[0]);
  // The skill was cast, yet its full 1000 energy is still there.
  expect([casts(fought.run(17)), fought.own[0]?.energySkill?.energy]).toEqual([[ENERGY], 1000]);
});

test('a rally lets all others act at once, with normal attacks', () => {
  const rally = { targetKind: SKILL_SUB_TYPE.SKILL_SUB_TYPE_3 };
  // With a speed of 1 the second fighter would not get a turn of its own within this second, so
  // its attack can only come from the rally. It has full energy as well, which shows that a rally
  // brings normal attacks even then.
  const fought = fight({ energy: rally, own: [ready, { attrs: { ...ready.attrs, [SPEED]: 1 } }] });
  const frames = fought.run(1000);
  expect([casts(frames), casts(frames, 'own2')]).toEqual([[ENERGY], [NORMAL]]);
});

test('the confused hit their own side, and hurt it', () => {
  const fought = fight({ own: [ready, { attrs: tough }], buffs: { 5: lasting(BUFF.CONFUSION, CERTAIN) } });
  fought.own[0]?.addBuffById(5, 0, fought.enemies[0] as BattleHero);
  // The blow needs some time after the cast before it lands, so the run goes beyond the first
  // step.
  fought.run(60);
  // One normal hit costs 99 here. The comrade has lost that much, and the enemy is untouched.
  expect([fought.own[1]?.hp, fought.enemies[0]?.hp]).toEqual([1e5 - 99, 1000]);
});

test('a stunned fighter loses its turn', () => {
  const fought = fight({ own: [ready], buffs: { 5: lasting(BUFF.DIZZINES) } });
  fought.own[0]?.addBuffById(5, 0, fought.enemies[0] as BattleHero);
  // At this speed the fighter would have cast in the first step, so an empty list after 800 ms
  // means the turn was lost.
  expect(casts(fought.run(800))).toEqual([]);
});

test('buffs of a skill come with its hits, or aim for themselves', () => {
  // Buff 5 names no target and goes to whoever the skill hits; buff 6 aims for its caster, whoever
  // is hit.
  const buffs = { 5: lasting(3, 7), 6: { ...lasting(4, 7), target: TARGET.SELF } };
  const fought = fight({ own: [ready], energy: { buffId: [[5, 6]] }, buffs });
  fought.run(100);
  const held = (hero: BattleHero | undefined) => [5, 6].map(id => hero?.countBuffsById(id));
  expect([held(fought.own[0]), held(fought.enemies[0])]).toEqual([
    [0, 1],
    [1, 0],
  ]);
});

describe('what flies', () => {
  const flying = (effect: object, normal: Partial<SkillRow> = {}): Fight => ({
    normal: { effect: 1, target: TARGET.ENEMY_ALL, ...normal },
    own: [{ attrs: { [SPEED]: 200, ...tough } }],
    enemies: [{ attrs: tough }, { attrs: tough }, { attrs: tough }],
    tables: { ATTACK_EFFECTS_FIG: { 1: effect } },
  });
  /** Frames until each enemy is hit. */
  const arrivals = (options: Fight) => {
    const fought = fight(options);
    const times: number[] = [];
    for (let frame = 1; frame <= 49; frame++) {
      // One run of 17 ms is one frame, so the loop's counter is the frame number.
      fought.run(17);
      fought.enemies.forEach((enemy, i) => {
        // Only the first loss is kept, so later attacks do not move an arrival. The enemies start
        // at 1e5, and anything below that is a hit.
        if (enemy.hp < 1e5) times[i] ??= frame;
      });
    }
    return times;
  };

  // A flight of 170 ms takes ten frames of 17 ms, so what is thrown in frame 1 arrives in frame
  // 11. An interval of another 170 ms puts each further target ten frames later: 11, 21, 31.
  test.each<[string, object, number[]]>([
    ['reaches all at once', { flight: '170' }, [11, 11, 11]],
    ['reaches one after the other', { flight: '170', perTarget: 1, interval: 170 }, [11, 21, 31]],
    ['takes as long as the way', { flight: 'distance', speed: 1000 }, [6, 10, 17]],
  ])('%s', (_, effect, frames) => {
    expect(arrivals(flying(effect))).toEqual(frames);
  });

  test('hits all others when the weakest has fallen meanwhile', () => {
    const fought = fight(flying({ flight: '300' }, { target: 40, targetCount: 1 }));
    const [weakest, ...others] = fought.enemies as [BattleHero, ...BattleHero[]];
    weakest.hp = 5;
    // After 100 ms the attack is on its way but has not arrived, as its flight takes 300 ms. The
    // target must fall in this gap.
    fought.run(100);
    weakest.hp = 0;
    weakest.checkDeath();
    fought.run(400);
    // The attack was meant for one target only; with that one gone, each of the others takes a
    // full hit of 99.
    expect(others.map(({ hp }) => hp)).toEqual([1e5 - 99, 1e5 - 99]);
  });
});

test('a skill of several adds up their attacks, and the others stand still meanwhile', () => {
  const fought = fight({
    own: [ready, { id: 8, attrs: tough }],
    tables: {
      HERO: {
        7: { attackKind: 1, skillId: NORMAL, skillId2: ENERGY, category: 0 },
        8: { attackKind: 1, skillId: NORMAL, skillId2: ENERGY, category: 0 },
      },
    },
  });
  const [owner, other] = fought.own as [BattleHero, BattleHero];
  const ended: CombSkill[] = [];
  // The skill is built by hand, so the test controls when it starts and ends. The 7 names its
  // owner by hero id, which is why the other fighter needs a row and an id of its own.
  const skill = new CombSkill(
    9,
    { name: '', param: [CERTAIN], energy: 1500 } as never,
    7,
    fought.own,
    () => {},
    one => ended.push(one),
  );
  expect([skill.energy, skill.isOwner(owner), skill.isOwner(other)]).toEqual([1000, true, false]);
  // Each of the two fighters brings an attack of 100, and the joint skill strikes with the sum.
  expect(owner.attackValues(skill)[1]).toBe(200);
  fought.battle.setActiveCombSkill(skill);
  const [frame] = fought.run(17);
  // While the skill is active only its owner has changes in the frame; the other fighter's turn
  // does not move on.
  expect([frame?.own1?.attrDelt, frame?.own2?.attrDelt].map(Boolean)).toEqual([true, false]);
  skill.release();
  skill.finish();
  // Finishing reports the skill exactly once and unties it from its fighters, so that no one is
  // left bound to a skill that is over.
  expect([ended, skill.owner, other.combSkill]).toEqual([[skill], null, null]);
});
