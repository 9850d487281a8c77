/*
 * Tries out buffs in small fights whose fighters do not hit each other, so that a change of
 * health, attributes or events can be traced to the buff under test. All tests but the one on
 * passive skills go through stage, which builds the fight from the given buff rows, runs its
 * beginning and hands out one hero of each side. A test then adds buffs by id, lets simulated time
 * pass where an effect needs it, and reads the hero's state. Chance is steered by a fixed luck
 * function where a case depends on it.
 */
import { describe, expect, test } from 'vitest';
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import type { BuffRow } from '#data/tables/Tables';
import type { BattleHero } from '#rules/battle/BattleHero';
import type { BuffCfg } from '#rules/battle/BuffCfg';
import { FloatWord } from '#rules/battle/floatTexts';
import { type Fight, fight } from '#tests/battles/battles';

const { BUFF, EVENT, STAT_KIND } = BattleConst;
const { ATTR } = HeroConst;

/**
 * Rates and shares are counted in ten-thousandths: 10,000 is the whole, 2,000 a fifth.
 */
const CERTAIN = 10_000;
const [FIRST, SECOND, THIRD] = [5, 6, 7];

type Row = Partial<BuffRow>;
/** A skill for nobody but its caster. */
const IDLE = { target: BattleConst.TARGET.SELF };
/**
 * The row lasts 60 seconds, longer than any run here, unless a test overrides its time.
 */
const lasting = (...param: BuffRow['param'][number]): Row => ({ param: [param], time: 60, rate: CERTAIN });
/**
 * Without a time the buff works once when it is added and does not stay.
 */
const instant = (...param: BuffRow['param'][number]): Row => ({ param: [param], rate: CERTAIN });

/** Two fighters who leave each other alone, so that only buffs change anything. */
function stage(buffs: Record<number, Row>, options: Fight = {}) {
  const fought = fight({ buffs, own: [{}], enemies: [{}], normal: IDLE, ...options });
  const [hero, enemy] = [fought.own[0] as BattleHero, fought.enemies[0] as BattleHero];
  // The beginning of the battle has to be over before a test adds anything, and the events it
  // raised are dropped next.
  fought.run();
  hero.events = [];
  return { ...fought, run: (time?: number) => fought.run(time), battle: fought.battle, hero, enemy };
}

// ---- attributes

test.each<[string, Row, attr: number, value: number]>([
  ['adds an amount', lasting(ATTR.ATT_P, 50), ATTR.ATT_P, 150],
  ['adds a share', lasting(ATTR.ATT_P_PER, 2000), ATTR.ATT_P, 120],
  ['changes the speed by a share', lasting(ATTR.SPEED_PER, -5000), ATTR.SPEED, 50],
  ['gives a rate', lasting(ATTR.CRIT_RATE, 2500), ATTR.CRIT_RATE, 0.25],
  ['takes what the caster brings when it names nothing', lasting(ATTR.ATT_P, 0), ATTR.ATT_P, 400],
  ['cannot change the greatest health', lasting(ATTR.HP_PER, 5000), ATTR.HP, 1000],
])('a buff %s, at once and in later steps', (_, row, attr, value) => {
  const { hero, enemy, run } = stage({ [FIRST]: row });
  // The 300 is what the caster brings. It counts only where the row names 0, giving 100 + 300 =
  // 400; a named 50 gives 150, and a share of 2000 makes 120 of 100.
  hero.addBuffById(FIRST, 300, enemy);
  expect(hero.attr(attr)).toBeCloseTo(value);
  // The value is read again after more steps, since a buff must be neither applied twice nor lost
  // when time goes on.
  run(34);
  expect(hero.attr(attr)).toBeCloseTo(value);
});

test('amounts and shares add up: 1000 with 100 and a fifth more is 1320', () => {
  const { hero, run } = stage(
    { [FIRST]: lasting(ATTR.ATT_P, 100), [SECOND]: lasting(ATTR.ATT_P_PER, 2000) },
    { own: [{ attrs: { [ATTR.ATT_P]: 1000 } }] },
  );
  for (const id of [FIRST, SECOND]) hero.addBuffById(id, 0, hero);
  run();
  // The share works on the raised amount: (1000 + 100) * 1.2 = 1320, whereas adding the 100 last
  // would give 1300.
  expect(hero.attr(ATTR.ATT_P)).toBeCloseTo(1320);
});

// ---- coming

test.each<[string, Row, Row, count: number]>([
  ['one of a kind makes the other last on', lasting(BUFF.FIRING, 100), {}, 1],
  ['stacks only up to its limit', lasting(ATTR.ATT_P, 10), { maxStack: 3 }, 3],
])('a buff: %s', (_, row, more, count) => {
  const { hero, enemy } = stage({ [FIRST]: { ...row, ...more } });
  // Five additions leave one buff of the kind that merely lasts on, and three of the one with a
  // limit of 3.
  for (let i = 0; i < 5; i++) hero.addBuffById(FIRST, 100, enemy);
  expect(hero.countBuffsById(FIRST)).toBe(count);
});

test('shields of one kind do not add up; the new one counts', () => {
  const { hero, enemy } = stage({
    [FIRST]: lasting(BUFF.HUDUN, CERTAIN),
    [SECOND]: lasting(BUFF.HUDUN, 5000),
  });
  // The three shields are worth 300, then half of 300, then 80. The newest replaces the one before
  // even when it is weaker, so 80 remains, and the last event tells the new value.
  hero.addBuffById(FIRST, 300, enemy);
  hero.addBuffById(SECOND, 300, enemy);
  hero.addBuffById(FIRST, 80, enemy);
  expect(hero.buffsOfType(BUFF.HUDUN).map(({ value }) => value)).toEqual([80]);
  expect(hero.events.at(-1)).toEqual({ type: EVENT.DUN_UPDATE, value: 80 });
});

test('control takes hold more often with more control, and less on those who resist', () => {
  const cast = (luck: number) => {
    const { hero, enemy } = stage(
      { [FIRST]: { ...lasting(BUFF.DIZZINES), rate: 5000 } },
      {
        own: [{ attrs: { [ATTR.CONTROL]: 0.3 } }],
        enemies: [{ attrs: { [ATTR.IMMUNE_CTRL]: 0.1 } }],
        luck: () => luck,
      },
    );
    hero.castBuffs([FIRST], enemy, '');
    // A stunned enemy cannot act, so false means that the buff took hold.
    return enemy.canAct();
  };
  // The chance is 0.5 from the row, plus 0.3 control of the caster, less 0.1 resistance of the
  // target, which makes 0.7.
  expect([cast(0.7), cast(0.71)]).toEqual([false, true]);
});

// With buffs that come with a hit, the control of the one who is hit is added and the resistance
// of the hitter is taken off: 0.5 + 0.3 = 0.8 and 0.5 - 0.3 = 0.2. This differs from castBuffs
// above, where the caster's control and the target's resistance count.
test.each<[string, own: Record<number, number>, enemy: Record<number, number>, chance: number]>([
  ['whoever is hit raises the chance by its control', {}, { [ATTR.CONTROL]: 0.3 }, 0.8],
  ['the hitter lowers it by its resistance', { [ATTR.IMMUNE_CTRL]: 0.3 }, {}, 0.2],
  ['nothing else counts', { [ATTR.CONTROL]: 0.3 }, { [ATTR.IMMUNE_CTRL]: 0.1 }, 0.5],
])('control that comes with a hit: %s', (_, own, enemy, chance) => {
  const isStunned = (luck: number) => {
    const options = { own: [{ attrs: own }], enemies: [{ attrs: enemy }], luck: () => luck };
    const hit = stage({ [FIRST]: { ...lasting(BUFF.DIZZINES), rate: 5000 } }, options);
    hit.enemy.receiveHitBuffs(100, 100, hit.hero, [{ cfg: hit.battle.buffCfg(FIRST) as BuffCfg, extra: 0 }]);
    return !hit.enemy.canAct();
  };
  // Rolls a hundredth below and above the expected chance pin it down from both sides.
  expect([isStunned(chance - 0.01), isStunned(chance + 0.01)]).toEqual([true, false]);
});

// Longer and shorter are summed before they are applied: 10 * (1 + 0.5 - 0.2) = 13 seconds, not 10
// * 1.5 * 0.8 = 12. A caster with the talent ignores the shortening and gets the full 15.
test.each<[string, code: number, longer: number, shorter: number, talent: number, seconds: number]>([
  ['as it is', BUFF.DIZZINES, 0, 0, 0, 10],
  ['longer by its caster', BUFF.DIZZINES, 5000, 0, 0, 15],
  ['shorter by its holder', BUFF.DIZZINES, 0, 2000, 0, 8],
  ['both', BUFF.DIZZINES, 5000, 2000, 0, 13],
  ['not shorter for a caster with a talent', BUFF.DIZZINES, 5000, 2000, 1, 15],
  ['not for silence', BUFF.SILENCE, 5000, 2000, 0, 10],
])('control lasts: %s', (_, code, longer, shorter, talentLevel, seconds) => {
  const { hero, enemy, run } = stage(
    {
      [FIRST]: { ...lasting(code), time: 10 },
      [SECOND]: lasting(BUFF.DEBUFF_ADD_TIME, longer),
      [THIRD]: lasting(BUFF.SHENGE_DEF, shorter),
    },
    { enemies: [{ talentLevel }] },
  );
  if (longer) enemy.addBuffById(SECOND, 0, enemy);
  if (shorter) hero.addBuffById(THIRD, 0, hero);
  // Both changes must be in force before the control arrives, because its duration is read right
  // after it is added.
  run();
  hero.addBuffById(FIRST, 0, enemy);
  // Rows give their time in seconds, while a buff holds its duration in milliseconds.
  expect(hero.findBuff(code)?.duration).toBeCloseTo(1000 * seconds);
});

describe('immunity', () => {
  // The list may name attributes as well as kinds of control. For an attribute only a lowering is
  // refused, so -10 is kept away and 10 gets through.
  const immune = lasting(66, [ATTR.DEF_P, BUFF.DIZZINES]);

  test.each([
    ['control', lasting(BUFF.DIZZINES), true],
    ['what weakens', lasting(ATTR.DEF_P, -10), true],
    ['not what strengthens', lasting(ATTR.DEF_P, 10), false],
    ['not what it does not name', lasting(BUFF.SILENCE), false],
  ])('keeps away %s', (_, row, isRefused) => {
    const { hero, enemy } = stage({ [FIRST]: immune, [SECOND]: row });
    hero.addBuffById(FIRST, 0, hero);
    hero.addBuffById(SECOND, 0, enemy);
    expect(hero.countBuffsById(SECOND)).toBe(isRefused ? 0 : 1);
    // A refusal is also shown to the player as a floating word, and an accepted buff must not show
    // it.
    expect(hero.events.some(event => 'text' in event && event.text === FloatWord.IMMUNE)).toBe(isRefused);
  });

  test('of the battle record works by chance', () => {
    // The immunity has a rate of 3000, so a roll of 0.2 brings it into force and 0.4 does not. The
    // stun itself is certain and comes through in the second case.
    const refusals = [0.2, 0.4].map(luck => {
      const rows = { [FIRST]: { ...immune, rate: 3000 }, [SECOND]: lasting(BUFF.DIZZINES) };
      const { hero, enemy } = stage(rows, { own: [{ buffIds: [FIRST] }], luck: () => luck });
      hero.addBuffById(SECOND, 0, enemy);
      return hero.canAct();
    });
    expect(refusals).toEqual([true, false]);
  });
});

test('control that is thrown back is not thrown to and fro for ever', () => {
  const { hero, enemy, run } = stage({
    [FIRST]: lasting(BUFF.REBOUND_CONTROL, CERTAIN),
    [SECOND]: lasting(BUFF.SILENCE),
  });
  // Both sides throw control back with certainty. Without a stop, each return would cause the next
  // until the call stack overflowed, which is the throw ruled out below.
  for (const one of [hero, enemy]) one.addBuffById(FIRST, 0, one);
  run();
  expect(() => hero.addBuffById(SECOND, 0, enemy)).not.toThrow();
});

test('a taunt binds its holder to the last who taunted it, and to nobody once it is gone', () => {
  const { battle, hero, enemy } = stage(
    { [FIRST]: lasting(BUFF.TAUNT), [SECOND]: instant(BUFF.DISPERSE, [BUFF.TAUNT]) },
    { enemies: [{}, {}] },
  );
  const other = battle.herosOf(true)[1] as BattleHero;
  hero.addBuffById(FIRST, 0, enemy);
  // The second taunt comes from another enemy and takes the place of the first.
  hero.addBuffById(FIRST, 0, other);
  expect(hero.findTarget()).toBe(other);
  // The dispel lists the kinds it removes. Taking the taunt away has to clear the taunter too, or
  // the hero would stay bound to it.
  hero.addBuffById(SECOND, 0, hero);
  expect(hero.taunter).toBeNull();
});

test('a dispel frees its own side of what weakens, and takes from others what strengthens', () => {
  const rows = {
    [FIRST]: lasting(ATTR.ATT_P, -40),
    [SECOND]: lasting(ATTR.ATT_P, 30),
    [THIRD]: instant(BUFF.DISPERSE, [ATTR.ATT_P]),
  };
  const attackAfter = (byOwnSide: boolean) => {
    const { hero, enemy, run } = stage(rows);
    // Both buffs together leave 100 - 40 + 30 = 90, so either removal can be told from no removal
    // at all.
    for (const id of [FIRST, SECOND]) hero.addBuffById(id, 0, enemy);
    hero.addBuffById(THIRD, 0, byOwnSide ? hero : enemy);
    run();
    return hero.attr(ATTR.ATT_P);
  };
  // Cast by its own side the dispel removes the -40 and leaves 130; cast by the enemy it removes
  // the 30 and leaves 60.
  expect([attackAfter(true), attackAfter(false)]).toEqual([130, 60]);
});

// ---- what works at once

test.each<[string, Row, base: number, hp: number, health: number]>([
  ['heals by what the caster brings', instant(BUFF.ADD_HP_NOW, 5000), 400, 500, 700],
  ['heals no further than the greatest health', instant(BUFF.ADD_HP_NOW, CERTAIN), 900, 500, 1000],
  ['takes a share of the health left', instant(BUFF.DAMAGE_NOW, 2, 1000), 0, 500, 450],
  ['takes a share of the greatest health', instant(BUFF.DAMAGE_NOW, 1, 1000), 0, 500, 400],
  [
    'takes more with the health that the caster has lost',
    instant(BUFF.ZHENSHANG_SRC, 5000, 1000),
    0,
    500,
    410,
  ],
])('a buff without a duration %s', (_, row, base, hp, health) => {
  const { hero, enemy } = stage({ [FIRST]: row });
  hero.hp = hp;
  // The caster has lost 400 of its 1000 health. This matters for the last case alone, where the
  // loss adds to the damage.
  enemy.hp = 600;
  hero.addBuffById(FIRST, base, enemy);
  // Half of the 400 brought heals 200, up to 700, while 900 more stops at 1000. A tenth of the 500
  // left costs 50, and a tenth of the greatest health costs 100.
  expect(hero.hp).toBe(health);
});

test('nobody hurts its own side with such a buff, and the fallen are not healed', () => {
  const { hero } = stage({
    [FIRST]: instant(BUFF.DAMAGE_NOW, 1, 1000),
    [SECOND]: instant(BUFF.ADD_HP_NOW, CERTAIN),
  });
  hero.addBuffById(FIRST, 0, hero);
  expect(hero.hp).toBe(1000);
  hero.hp = 0;
  // Setting the health to 0 does not make a hero dead by itself; this check does.
  hero.checkDeath();
  hero.addBuffById(SECOND, 500, hero);
  expect([hero.dead, hero.hp]).toEqual([true, 0]);
});

test('health becomes a shield, and none is taken for a shield that there is already', () => {
  const { hero, enemy, run } = stage({ [FIRST]: lasting(BUFF.BLOOD_SHIELD, 3000) });
  hero.addBuffById(FIRST, 0, hero);
  hero.addBuffById(FIRST, 0, hero);
  // 3000 turns 30 percent of 1000 health into a shield of 300. The second addition finds a shield
  // and takes nothing more.
  expect(hero.hp).toBe(700);
  run();
  hero.sufferDirectly(500, enemy, '');
  // Of the 500 damage the shield takes 300, and the remaining 200 bring the health from 700 to
  // 500.
  expect(hero.hp).toBe(500);
});

// ---- time

test.each<[string, Row, seconds: number, health: number]>([
  ['heals at once, then every second', { ...lasting(BUFF.ADD_HP_NOW, 1000), time: 5 }, 3, 540],
  ['wounds every second', { ...lasting(BUFF.POISONING, 1000), time: 5 }, 3, 470],
  ['ends after its time', { ...lasting(BUFF.POISONING, 1000), time: 2 }, 6, 490],
  ['takes a share of health every second', { ...lasting(BUFF.BLEED_2, 1, 100), time: 5 }, 3, 470],
])('a buff that lasts %s', (_, row, seconds, health) => {
  const { hero, enemy, run } = stage({ [FIRST]: row });
  hero.hp = 500;
  hero.addBuffById(FIRST, 100, enemy);
  // The 17 ms beyond the full seconds let the step run in which the last of them takes effect.
  run(seconds * 1000 + 17);
  // Each effect is worth 10. Healing works at once and three times after, giving 540, while wounds
  // wait for the first full second, giving 470. The poison of 2 seconds costs 10 in all, however
  // long the fight goes on.
  expect(hero.hp).toBe(health);
});

test('wounds count for whoever gave them, also when a shield takes them', () => {
  const { hero, enemy, run } = stage({
    [FIRST]: lasting(BUFF.BLEED, 1000),
    [SECOND]: lasting(BUFF.BLOOD_SHIELD, 5000),
  });
  hero.addBuffById(SECOND, 0, hero);
  hero.addBuffById(FIRST, 100, enemy);
  run(1020);
  // Half of the health became a shield, which takes the wound of 10. The health stays at 500, but
  // the enemy is still credited with the damage.
  expect([hero.hp, enemy.getStat(STAT_KIND.DAMAGE)]).toEqual([500, 10]);
});

test('what is left of a shield can heal', () => {
  const { hero, run } = stage({ [FIRST]: { ...lasting(BUFF.HUDUN, CERTAIN, 5000), time: 1 } });
  hero.hp = 500;
  hero.addBuffById(FIRST, 300, hero);
  run(1100);
  // Nothing has hit the shield of 300, so half of it, 150, is healed when its second is over.
  expect(hero.hp).toBe(650);
});

test('a ghost comes back for certain after its rounds', () => {
  // A roll of 1 is the least favourable for the return, so the ghost may not depend on that roll.
  // The second hero keeps the side standing while the first is dead.
  const options = { own: [{}, {}], luck: (label: string) => (label === 'return of a ghost' ? 1 : 0.5) };
  const { hero, run } = stage({ [FIRST]: lasting(BUFF.GHOST, [2, 0, 5000] as never) }, options);
  hero.addBuffById(FIRST, 0, hero);
  hero.hp = 0;
  hero.checkDeath();
  expect([hero.dead, hero.events.find(({ type }) => type === EVENT.DIE)]).toEqual([
    true,
    { type: EVENT.DIE, flag: 1 },
  ]);
  const frames = run(12_000);
  const back = frames.find(frame => frame.own1?.events.some(({ type }) => type === EVENT.ALIVE));
  // The ghost falls in the first round, waits for two, and returns in the third with 5000
  // ten-thousandths of its health, which is 500.
  expect([back?.round, hero.dead, hero.hp]).toEqual([3, false, 500]);
});

// ---- buffs that answer

test.each<[string, Record<number, Row>, answered: boolean]>([
  ['to a named buff', { [FIRST]: lasting(BUFF.GETBUFF_ADD, [BUFF.SILENCE, THIRD]) }, true],
  ['to control', { [FIRST]: lasting(BUFF.CONTROL_ADD, 5000, 0, THIRD) }, true],
  ['to control by chance', { [FIRST]: lasting(BUFF.CONTROL_ADD, 4999, 0, THIRD) }, false],
  ['to wounds only', { [FIRST]: lasting(BUFF.DAMAGE_BUFF_ALL, [THIRD]) }, false],
])('a buff answers %s', (_, rows, answered) => {
  const { hero, enemy } = stage({
    ...rows,
    [SECOND]: lasting(BUFF.SILENCE),
    [THIRD]: lasting(ATTR.ATT_P, 5),
  });
  hero.addBuffById(FIRST, 0, hero);
  hero.addBuffById(SECOND, 0, enemy);
  // Silence is control but no wound, so the buff that answers wounds stays quiet. The chances 5000
  // and 4999 differ by one step, on either side of the fight's usual roll.
  expect(hero.countBuffsById(THIRD)).toBe(answered ? 1 : 0);
});

test('a full stack gives its buff and is spent', () => {
  const { hero } = stage({
    [FIRST]: { ...lasting(BUFF.STACK_BUFF_ADD, THIRD), maxStack: 2 },
    [THIRD]: lasting(ATTR.ATT_P, 5),
  });
  hero.addBuffById(FIRST, 0, hero);
  expect(hero.countBuffsById(THIRD)).toBe(0);
  hero.addBuffById(FIRST, 0, hero);
  // The second addition reaches the limit of 2: the named buff is given once, and the stack is
  // removed as a whole.
  expect([hero.countBuffsById(FIRST), hero.countBuffsById(THIRD)]).toEqual([0, 1]);
});

test.each<[string, trigger: number | readonly [number, number], hp: number, time: number, fires: boolean]>([
  ['at the beginning', 1, 1000, 0, true],
  ['once it has lost enough health', [3, 5000], 500, 0, true],
  ['not before that', [3, 5000], 510, 0, false],
  ['after a time', [4, 2000], 1000, 2000, true],
  ['at its death only', 2, 1000, 2000, false],
])('a passive skill works %s', (_, trigger, hp, time, fires) => {
  // The hero's row points to its passive skill by number, and that row joins the trigger with the
  // buff it gives.
  const tables = {
    HERO: { 7: { attackKind: 1, skillId: 1, skillId2: 2, category: 0, passive: 3 } as const },
    AI_FIG: { 3: { trigger, effect: [[1, FIRST]] as const } },
  };
  const buffs = { [FIRST]: { ...lasting(ATTR.ATT_P, 5), target: BattleConst.TARGET.SELF } };
  const fought = fight({ tables, buffs, normal: IDLE });
  const hero = fought.own[0] as BattleHero;
  // The health must be set before the first step, which is why this test does not use stage: that
  // would already have run the beginning.
  hero.hp = hp;
  fought.run(time + 17);
  // Losing 5000 ten-thousandths means that 500 of 1000 health fires and 510 does not. The trigger
  // after a time counts in milliseconds.
  expect(hero.countBuffsById(FIRST)).toBe(fires ? 1 : 0);
});
