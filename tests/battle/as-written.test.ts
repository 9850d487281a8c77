/** What skills and talents tell of chances is what happens in battles of usual length. */
import { expect, test } from 'vitest';
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import { HERO } from '#data/const/heroes';
import { Battle } from '#rules/battle/Battle';
import type { BattleHero } from '#rules/battle/BattleHero';
import { buildBattleRecord } from '#rules/battle/buildBattleRecord';
import { STUNS } from '#rules/battle/effectCodes';
import { someSeeds } from '#tests/battles/someSeeds';
import { playTogether } from '#tests/server/together';
import { talentChance } from '../../data/tables/hero/passives.ts';
import { fight } from '../../server/battle/Battlefield.ts';
import type { BattleSide } from '../../server/battle/BattleKind.ts';
import { heroSide, monsterSide, strengthened, withAttribute } from '../../server/battle/BattleSides.ts';
import { grownRoster } from '../../server/hero/heroes.ts';
import { readRow } from '../../server/world/TableRows.ts';

const { DuoQuan, Union_Mijing } = BattleConst.BATTLE_TYPE;
const { HIT_RATE, HP } = HeroConst.ATTR;
const SEEDS = someSeeds(60);

/** They strike with earth, ice and thunder, which stuns others, and two of them have a talent that grants further turns. */
const COMPANIONS = [HERO.SHIGAN, HERO.XUANMING, HERO.CANGWU, HERO.LINGXIAOZI, HERO.HONGLING];

const { world } = playTogether(0, { weekday: 3, time: '10:00' });
/**
 * For each of three levels, the first resident less than 5 levels away is taken. All get the same
 * companions, grown to their own level, so the sides differ mainly in strength.
 */
const sides = [40, 60, 90].flatMap(level =>
  world.roles
    .filter(({ isResident, state }) => isResident && Math.abs(state.player.level - level) < 5)
    .slice(0, 1)
    .map(role => {
      role.state.heroes = grownRoster(role.state.player.level, COMPANIONS);
      return heroSide(role);
    }),
);

/** Fights against its likes; `turn` hears of everybody's turn as it begins, and `step` runs after each step. */
function watch(
  side: BattleSide,
  turn: (hero: BattleHero) => void,
  step: (all: BattleHero[]) => void = () => {},
) {
  for (const seed of SEEDS) {
    // The server fights first, and its data is then replayed step by step, because the replay lets
    // the test look into the heroes between steps.
    const { data } = fight({ type: DuoQuan, attacker: side, defender: side, seed });
    const record = buildBattleRecord(data);
    if (!record) throw new Error('Nobody fights');
    const battle = new Battle(record, 0, { getRow: readRow, isUnwatched: true });
    const groups = [battle.ownGroup, battle.enemyGroup];
    for (const group of groups) {
      const act = group.act.bind(group);
      // The wrapper reports the living hero at that place before the real act runs, so the
      // callback sees the hero as the turn begins. The original is bound first, or it would lose
      // its group.
      group.act = (frame, pos, kind) => {
        const hero = group.heros.find(one => one.pos === pos && !one.dead);
        if (hero) turn(hero);
        return act(frame, pos, kind);
      };
    }
    while (!battle.isFinished) {
      battle.step();
      step(groups.flatMap(({ heros }) => heros));
    }
  }
}

test('whoever is stunned and lives on loses a turn', () => {
  /** Whether it has cost them one yet. */
  const stunned = new Map<BattleHero, boolean>();
  // A stun is useful once its holder reaches a turn, and useless if it ends before that while the
  // holder lives.
  let [useful, useless] = [0, 0];
  const turn = (hero: BattleHero) => {
    // This passes over both those who are not stunned, with no entry, and those whose stun has
    // been counted already, so one stun counts once however many turns it costs.
    if (stunned.get(hero) !== false) return;
    stunned.set(hero, true);
    useful++;
  };
  const step = (all: BattleHero[]) => {
    for (const hero of all) {
      const isStunned = !hero.dead && hero.buffs.some(({ type }) => STUNS.includes(type));
      // A stun that goes on keeps its mark; a new one starts as not yet having cost a turn.
      if (isStunned) stunned.set(hero, stunned.get(hero) ?? false);
      else {
        // The dead are left out, since their stun had no chance to cost a turn. Deleting the entry
        // then lets the next stun count anew.
        if (stunned.get(hero) === false && !hero.dead) useless++;
        stunned.delete(hero);
      }
    }
  };
  for (const side of sides) watch(side, turn, step);
  expect(useful).toBeGreaterThan(30);
  // Less than one wasted stun for every ten useful ones is tolerated.
  expect(useless / useful).toBeLessThan(0.1);
});

test('a further turn comes as often as the talent says, however many a blow hits', () => {
  const STEP = 10;
  let [turns, further] = [0, 0];
  let last: BattleHero | undefined;
  for (const side of sides) {
    // Everybody gets the same talent level, and the extra buffs of the record are emptied so that
    // they cannot influence the turns.
    const talented = {
      ...side,
      waves: side.waves.map(wave => ({
        ...wave,
        heros: wave.heros.map(hero => ({ ...hero, talentLevel: STEP + 1, buffListB: [] })),
      })),
    };
    watch(talented, hero => {
      // A turn of anyone without the talent breaks the row, so the next talented turn is not taken
      // for a further one.
      if (readRow('HERO', hero.configId)?.talent !== 4) {
        last = undefined;
        return;
      }
      // The same hero acting twice with nobody in between counts as a further turn. It is also
      // counted among all turns, so the quotient is a share per turn taken.
      if (last === hero) further++;
      turns++;
      last = hero;
    });
  }
  // The chance is given in ten-thousandths. A precision of 0.7 allows a deviation of 10 ** -0.7 /
  // 2, so the measured share must lie within about a tenth of the stated one.
  expect((10_000 * further) / turns / talentChance(STEP)).toBeCloseTo(1, 0.7);
});

test('what makes blows hit more surely counts against monsters, too', () => {
  const [side] = sides as [BattleSide];
  // They stand as long as the heroes strike.
  const defender = strengthened(monsterSide(30, 1), 1e6, [HP]);
  // Both sums use the same seeds, so the hit rate is the only difference between them.
  const damageWith = (hits: number) =>
    SEEDS.reduce((sum, seed) => {
      const attacker = withAttribute(side, HIT_RATE, 10_000 + hits);
      const { report } = fight({ type: Union_Mijing, attacker, defender, timeLimit: 20, seed });
      return sum + report.attacker.damage;
    }, 0);
  // 500 points more on a base of 10,000 must raise the total damage by over 3 percent.
  expect(damageWith(500) / damageWith(0)).toBeGreaterThan(1.03);
});
