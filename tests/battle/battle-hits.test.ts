/*
 * Checks single hits and what follows from them: damage, buffs, further turns, death and the
 * choice of targets. `duel` resolves a hit directly between two fighters, with no cast, flight or
 * frame in between, while the tests about turns and death run frames of a whole battle. Draws of
 * luck are fixed where chance matters, so each expected number can be worked out by hand. A
 * fighter without settings has 1000 health, and its plain hit takes 99 from another such fighter.
 */
import { describe, expect, test } from 'vitest';
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import type { BuffRow } from '#data/tables/Tables';
import type { BattleHero } from '#rules/battle/BattleHero';
import { FloatSign, FloatWord } from '#rules/battle/floatTexts';
import { type Fight, type Fighter, fight } from '#tests/battles/battles';

const { BUFF, EVENT, STAT_KIND, TARGET } = BattleConst;
const { ATTR } = HeroConst;
/**
 * Rates and most shares in buff rows are counted in ten-thousandths, so 5000 is a half.
 */
const CERTAIN = 10_000;

type Row = Partial<BuffRow>;
const lasting = (...param: BuffRow['param'][number]): Row => ({ param: [param], time: 60, rate: CERTAIN });

/** What a hit of the first of the own side takes from the first of the enemies. */
function duel(options: Fight = {}) {
  const { battle, own, enemies } = fight(options);
  const [attacker, target] = [own[0] as BattleHero, enemies[0] as BattleHero];
  // Gives the health lost, which is 0 after a miss or a hit that was fully absorbed. Hits of one
  // duel add up on the same target.
  const hit = (skill = attacker.normalSkill) => {
    const before = target.hp;
    target.resolveHit(attacker.attackValues(skill), attacker, skill, { skillBuffs: [], buffs: [] });
    return before - target.hp;
  };
  return { battle, attacker, target, hit };
}

/**
 * Not all events carry a text, so those without one are passed over.
 */
const texts = ({ events }: BattleHero) => events.flatMap(event => ('text' in event ? [event.text] : []));

// ---- damage

test.each<[string, own: Fighter['attrs'], enemy: Fighter['attrs'], damage: number]>([
  ['a strong attack loses what defence takes', { [ATTR.ATT_P]: 1000 }, { [ATTR.DEF_P]: 400 }, 600],
  ['a weak one still does something', { [ATTR.ATT_P]: 600 }, { [ATTR.DEF_P]: 400 }, 225],
  ['no attack at all still does a little', { [ATTR.ATT_P]: 0 }, { [ATTR.DEF_P]: -5 }, 7],
  ['bonuses and resistances count', { [ATTR.ATT_P]: 201, [ATTR.DAM]: 0.5 }, { [ATTR.RES]: 0.25 }, 250],
  ['plain skills have a bonus of their own', { [ATTR.ATT_P]: 201, [ATTR.SKILL_NORAL_ADD]: 0.5 }, {}, 300],
  ['that of great ones is not theirs', { [ATTR.ATT_P]: 201, [ATTR.SKILL_SP_ADD]: 0.5 }, {}, 200],
  ['skills can be resisted', { [ATTR.ATT_P]: 201, [ATTR.SKILL_ADD]: 0.2 }, { [ATTR.SKILL_RESIST]: 0.7 }, 100],
])('%s', (_, own = {}, enemy = {}, damage) => {
  // Where the defence is not set it takes 1, so an attack of 201 leaves 200. Bonus and resistance
  // are added up before they count: 200 × (1 + 0.5 - 0.25) = 250, and 200 × (1 + 0.2 - 0.7) = 100.
  // The weak attack gets 225, more than the bare difference of 200.
  const { hit } = duel({ own: [{ attrs: own }], enemies: [{ attrs: enemy }] });
  expect(hit()).toBeCloseTo(damage, 0);
});

test('hits miss at most three times in ten, and never with skills that cannot', () => {
  const dodger = [{ attrs: { [ATTR.DODGE_RATE]: 5 } }];
  // A dodge rate of 5 would be far beyond certainty, but it is capped at 0.3: a draw of 0.7 still
  // hits, and 0.71 misses.
  const hits = [0.7, 0.71].map(luck => duel({ enemies: dodger, luck: () => luck }).hit() > 0);
  expect(hits).toEqual([true, false]);
  const { hit, target } = duel({ enemies: dodger, luck: () => 0.99 });
  expect([hit(), texts(target)]).toEqual([0, [FloatWord.DODGE]]);
  expect(duel({ enemies: dodger, luck: () => 0.99, normal: { neverMiss: 1 } }).hit()).toBeGreaterThan(0);
});

test('a critical hit takes twice as much, and more with the attribute for that', () => {
  const critical = { luck: () => 0.05 };
  const { hit, target } = duel(critical);
  // 99 × 2 = 198, and the text shows the sign of a critical hit before that of damage.
  expect([hit(), texts(target).at(-1)]).toEqual([198, `${FloatSign.CRITICAL}${FloatSign.DAMAGE}198`]);
  // Attribute 41 raises the factor from 2 to 2.5, and 247.5 is cut to 247.
  expect(duel({ ...critical, own: [{ attrs: { 41: 0.5 } }] }).hit()).toBe(247);
});

test('some skills hit harder the fewer opponents are left', () => {
  const { hit } = duel({ normal: { param: [10_000, 1000] }, enemies: [{}, {}] });
  // 1000 is 10%, and with two opponents left it counts four times: 99 × 1.4 = 138.6, cut to 138.
  expect(hit()).toBe(138);
});

test('awakening strengthens skills by their kind', () => {
  const tables = {
    HERO_WAKE_FIG: { '0_12': { layer: 2 } },
    HERO_WAKE_TWO_FIG: {
      7: { layerBonus1: [1, 1000], layerBonus2: [1, 2000], layerBonus3: [1, 5000] } as never,
    },
  };
  const { hit, attacker } = duel({ own: [{ wakeLev: 12 }], tables });
  // Level 12 leads to layer 2, so the first two bonuses add up to 30% and the third is left out:
  // 99 × 1.3 = 128.7, cut to 128. The energy skill below gives twice 99, with nothing of these 30%
  // in it.
  expect(hit()).toBe(128);
  expect(hit(attacker.energySkill ?? undefined)).toBe(198);
});

// ---- what stands between a hit and health

test.each<[string, who: 'own' | 'enemy', Row, damage: number]>([
  ['more damage', 'own', lasting(BUFF.ADD_DAMAGE, 5000), 148],
  ['less damage', 'enemy', lasting(BUFF.REDUCE_HURT, 5000), 50],
  ['all of it', 'enemy', lasting(BUFF.REDUCE_HURT, CERTAIN), 0],
  ['a fixed amount more', 'own', lasting(BUFF.ADD_HURT_FIXED_VALUE, 11), 110],
  ['a fixed amount less', 'enemy', lasting(BUFF.SUB_HURT_FIXED_VALUE, 500), 1],
  ['a parry', 'enemy', lasting(BUFF.DIDANG, 2000), 79],
  ['a cap', 'enemy', lasting(BUFF.MAX_HURT_HP, 300), 30],
  ['a shield that holds', 'enemy', lasting(BUFF.DUN_MAXHP, 2000), 0],
  ['a shield that breaks', 'enemy', lasting(BUFF.HUDUN, 4000), 59],
  ['healing by what was taken', 'enemy', lasting(59, 5000), 50],
])('a buff for %s', (_, who, row, damage) => {
  const { attacker, target, hit, battle } = duel({ buffs: { 1: row } });
  const holder = who === 'own' ? attacker : target;
  // The second argument is the value a shield is measured by: 20% of 1000 makes 200, which holds
  // against 99, while 40% of 100 makes 40, which breaks and lets 59 through.
  holder.addBuffById(1, row.param?.[0]?.[0] === BUFF.DUN_MAXHP ? 1000 : 100, holder);
  // No frame runs in this test, so the buffs are ticked by hand before the hit.
  holder.tickBuffs(0);
  // Half of 99 is cut to 49 before it is used, hence 99 + 49 = 148 for more damage and 99 - 49 =
  // 50 for less. A fixed deduction of 500 still leaves 1, whereas a full reduction leaves 0. The
  // cap is 3% of 1000 health, which is 30.
  expect([Math.round(hit()), battle.isFinished]).toEqual([damage, false]);
});

test('damage falls back on the attacker, and life is stolen', () => {
  const rows = { 1: lasting(60, 5000), 2: lasting(58, 2000) };
  const { attacker, target, hit } = duel({ buffs: rows });
  target.addBuffById(1, 0, target);
  attacker.addBuffById(2, 0, attacker);
  for (const one of [attacker, target]) one.tickBuffs(0);
  hit();
  // Half of the 99 comes back as 49, and a fifth is healed as 19, both cut to whole numbers.
  expect(attacker.hp).toBe(1000 - 49 + 19);
  // The damage thrown back is credited to the one who was hit, the stolen life to the attacker.
  expect([target.getStat(STAT_KIND.DAMAGE), attacker.getStat(STAT_KIND.CURE)]).toEqual([49, 19]);
});

test('a linked friend takes a part, up to a share of its own health', () => {
  const { battle, target, hit } = duel({
    enemies: [{}, {}],
    buffs: { 1: lasting(BUFF.SHARE_HURT, 5000, 200) },
  });
  const friend = battle.herosOf(true)[1] as BattleHero;
  // The friend is passed as the giver of the buff, and that is what links the two.
  target.addBuffById(1, 0, friend);
  // Half of the hit would be 49, but the friend gives at most 2% of its 1000 health. It takes 20,
  // and 79 remain for the target.
  expect([hit(), friend.hp]).toEqual([79, 980]);
});

// ---- further turns

test.each<[string, who: 'own' | 'enemy', Row, luck: number, next: string]>([
  ['after a hit', 'own', lasting(BUFF.DOUBLE_HIT_2, 5000), 0.5, 'own1'],
  ['not without luck', 'own', lasting(BUFF.DOUBLE_HIT_2, 4000), 0.5, 'enemy1'],
  ['for a second hit', 'own', lasting(BUFF.DOUBLE_HIT, 5000), 0.5, 'own1'],
  ['after a critical hit', 'own', lasting(BUFF.FOLLOW_ATK, 5000), 0.05, 'own1'],
  ['to strike back', 'enemy', lasting(BUFF.STRIKE, 5000), 0.5, 'enemy1'],
])('a fighter gets another turn %s', (_, who, row, luck, next) => {
  const fought = fight({
    buffs: { 1: { ...row, cond: [] as never } },
    // A fixed draw of 0.5 is just enough for a rate of 5000 and fails against 4000. The critical
    // row needs the low draw of 0.05.
    luck: () => luck,
    enemies: [{ pos: 1 }, { pos: 2 }],
  });
  const [hero, enemy] = [fought.own[0] as BattleHero, fought.enemies[0] as BattleHero];
  const holder = who === 'own' ? hero : enemy;
  holder.addBuffById(1, 0, holder);
  const before = fought.battle.actionOrder.length;
  fought.run(34);
  const { actionOrder, actionIndex } = fought.battle;
  const entry = actionOrder[actionIndex];
  expect(`${entry?.isEnemy ? 'enemy' : 'own'}${entry?.pos}`).toBe(next);
  // The next fighter alone does not prove the counterattack, since `enemy1` follows `own1` anyway,
  // as the row without luck shows. Only the additional entry in the order does.
  expect(actionOrder.length - before).toBe(next === 'own1' || who === 'enemy' ? 1 : 0);
});

test('the energy skill is used once there is enough energy, and takes it', () => {
  // One point short of 100 at the start, so the first turn has to be a plain attack; the high
  // health lets the fighter live through the turns that follow.
  const battle = fight({
    energy: { energy: 100 },
    own: [{ attrs: { [ATTR.ENERGY_INIT]: 99, [ATTR.HP]: 1e5, [ATTR.CUR_HP]: 1e5 } }],
  });
  const used = battle
    .run(5000)
    .flatMap(({ own1 }) =>
      (own1?.events ?? []).flatMap(event => (event.type === EVENT.SHOW_HERO_SKILL ? [event.skillid] : [])),
    );
  // The plain skill follows the energy skill again, which shows that the energy has been spent.
  expect(used.slice(0, 3)).toEqual([1, 2, 1]);
});

// ---- death

describe('whoever has lost all health', () => {
  const fallen = (row: Row, luck = 0.5) => {
    // The second fighter keeps the own side standing, so the battle goes on after the first has
    // fallen.
    const fought = fight({ buffs: { 1: row }, luck: () => luck, own: [{}, {}] });
    const hero = fought.own[0] as BattleHero;
    hero.addBuffById(1, 0, hero);
    hero.hp = -50;
    hero.checkDeath();
    return { hero, fought };
  };

  test('can be saved once, and is safe for a moment', () => {
    const { hero, fought } = fallen(lasting(BUFF.NO_DEAD));
    expect([hero.dead, hero.hp]).toEqual([false, 1]);
    // Falls below zero again right after the rescue. This check comes within the protected moment;
    // the one after 600 ms no longer does, and the buff does not save a second time.
    hero.hp = -1;
    hero.checkDeath();
    expect(hero.dead).toBe(false);
    fought.run(600);
    hero.checkDeath();
    expect(hero.dead).toBe(true);
  });

  test.each([
    [0.3, false, 500],
    [0.4, true, -50],
  ])('can come back at once by chance: %s', (luck, dead, hp) => {
    // The row means a chance of 30% to return with 50% of 1000 health. A draw of 0.3 still
    // succeeds and gives 500; 0.4 fails and leaves the health at -50.
    const { hero } = fallen(lasting(91, [3000, 5000]), luck);
    expect([hero.dead, hero.hp]).toEqual([dead, hp]);
  });

  test('does nothing any more, but what it has sent out still arrives', () => {
    const fought = fight({
      normal: { effect: 1 },
      own: [{}, { attrs: { [ATTR.SPEED]: 10 } }],
      tables: { ATTACK_EFFECTS_FIG: { 1: { flight: '500' } } },
    });
    // The attack has been sent out by now but needs 500 ms to arrive, so the attacker falls while
    // it is in flight.
    fought.run(100);
    const [hero, enemy] = [fought.own[0] as BattleHero, fought.enemies[0] as BattleHero];
    hero.hp = 0;
    hero.checkDeath();
    fought.run(500);
    // 1000 - 99: exactly one hit has landed. The slow second fighter keeps the battle alive and
    // has not struck yet.
    expect(enemy.hp).toBe(901);
    const frames = fought.run(10_000);
    expect(frames.some(({ own1 }) => own1?.events.some(({ type }) => type === EVENT.START_ATTACK))).toBe(
      false,
    );
  });
});

// ---- targets

describe('targets', () => {
  const own = [{ pos: 1 }, { pos: 2, hp: 400 }, { pos: 4, attrs: { [ATTR.ATT_P]: 900, [ATTR.DEF_M]: 7 } }];
  const enemies = [
    { pos: 1, hp: 900 },
    { pos: 2, hp: 0 },
    { pos: 3, hp: 200 },
    { pos: 5, attrs: { [ATTR.ATT_M]: 500 } },
  ];
  // Built once for all tests of this group and never run, so no test here may change health or
  // attributes.
  const { battle } = fight({ own, enemies });
  const [self] = battle.herosOf(false) as [BattleHero];
  const reference = battle.herosOf(true)[0] as BattleHero;
  // Puts the wanted kind, count and range over the normal skill of `own1`, with `enemy1` as the
  // reference, and names the chosen by their keys.
  const choose = (target: number, targetCount: number, range = 0) =>
    self
      .selectTargets(
        { ...self.normalSkill, target, targetCount, range, hasEnergy: false } as never,
        reference,
      )
      .map(({ frameKey }) => frameKey);

  test.each<[kind: number, count: number, string[]]>([
    [TARGET.ENEMY_NUM, 2, ['enemy3', 'enemy5']],
    [TARGET.ENEMY_NUM, 0, []],
    [TARGET.ENEMY_NUM_2, 6, ['enemy1', 'enemy3', 'enemy5', 'enemy1', 'enemy3', 'enemy5']],
    [TARGET.ENEMY_ALL, 0, ['enemy1', 'enemy3', 'enemy5']],
    [TARGET.ENEMY_HP_LEAST, 0, ['enemy3']],
    [TARGET.ENEMY_MAX_RANGE, 0, ['enemy3']],
    [TARGET.SELF, 0, ['own1']],
    [TARGET.SELF_HP_LEAST, 0, ['own2']],
    [TARGET.SELF_ALL, 0, ['own1', 'own2', 'own4']],
    [TARGET.SELF_ATK_HIGHEST, 0, ['own4']],
    [TARGET.SELF_DEF_HIGHEST, 0, ['own4']],
    [TARGET.ENEMY_ATK_HIGHEST, 0, ['enemy5']],
    [TARGET.ENEMY_DIST_2, 1, ['enemy3']],
    [TARGET.ENEMY_HP_SORT_ASC, 2, ['enemy3', 'enemy1']],
    [TARGET.ENEMY_FRONT, 0, ['enemy1', 'enemy3']],
    [TARGET.ENEMY_BACK, 0, ['enemy5']],
    [TARGET.SELF_FRONT, 0, ['own1', 'own2']],
    [TARGET.SELF_BACK, 0, ['own4']],
    [TARGET.SEFL_ALL_NO_ME, 0, ['own2', 'own4']],
    [TARGET.USE_BUFF, 1, ['own4']],
    [40, 3, ['enemy3', 'enemy3', 'enemy3']],
    [41, 0, ['enemy1']],
    [42, 0, ['own2', 'own4', 'enemy1', 'enemy3', 'enemy5']],
    [45, 0, ['enemy1']],
    [46, 1, ['own4']],
    [47, 0, ['enemy5']],
    [0, 0, ['enemy1']],
  ])('of kind %s, %s of them', (kind, count, chosen) => {
    // The second enemy has no health and is never chosen. Six picks among three living enemies go
    // round twice, while kind 40 stays with one enemy for all its picks. Positions 1 to 3 count as
    // the front, 4 and 5 as the back.
    expect(choose(kind, count)).toEqual(chosen);
  });

  test('within reach', () => {
    expect(choose(TARGET.ENEMY_RANGE, 0, 100)).toEqual(['enemy1']);
    // The greater range takes in `enemy5` but not `enemy3`, so it is distance on the field that
    // decides, not the order of positions.
    expect(choose(TARGET.TARGET_ENEMY_RANGE, 0, 130)).toEqual(['enemy1', 'enemy5']);
  });
});
