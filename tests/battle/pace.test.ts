/** Battles of equals last about as long for whoever has come far as for newcomers, wherever they meet. */
import { expect, test } from 'vitest';
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import { serveVeteran } from '#tests/server/serveVeteran';
import { fight } from '../../server/battle/Battlefield.ts';
import { heroSide, inWaves, monsterSide, strengthened } from '../../server/battle/BattleSides.ts';
import { median } from '../../tools/median.ts';

const { server } = await serveVeteran();
const { AncientBattle, Arena_HuiFang, Campaign, DuoQuan, MoShenJianLin, Universe } = BattleConst.BATTLE_TYPE;

const people = server.world.roles.filter(({ isResident }) => isResident);
/**
 * Up to six residents less than five levels away, for example 86 to 94 for level 90.
 */
const sidesAt = (level: number) =>
  people
    .filter(({ state }) => Math.abs(state.player.level - level) < 5)
    .slice(0, 6)
    .map(role => heroSide(role));

test.for([
  ['players', DuoQuan],
  ['players of the universe', Universe],
  ['players of the old war', AncientBattle],
  ['players of a contest', Arena_HuiFang],
] as const)('%s fight for less than half a minute', ([, type]) => {
  for (const level of [40, 90, 145]) {
    const [attacker, ...others] = sidesAt(level);
    if (!attacker) throw new Error(`Nobody has reached level ${level}`);
    // The first side attacks each of the others in turn. Reports count in milliseconds, the limits
    // below in seconds.
    const times = others.map(defender => fight({ type, attacker, defender }).report.time / 1000);
    // The median keeps one very short or very long fight from deciding. The lower limit matters
    // too, as equals should not fall at once.
    expect(median(times), `level ${level}`).toBeGreaterThan(10);
    expect(median(times), `level ${level}`).toBeLessThan(30);
  }
});

test('six waves, one after the other, take no longer than others', () => {
  const [attacker] = sidesAt(90);
  if (!attacker) throw new Error('Nobody has reached that level');
  // Five strengths give five times for the median. In each fight all six waves are equally strong,
  // so none of them is a mere formality.
  const times = [140, 150, 160, 170, 180].map(strength => {
    const [first, ...next] = Array.from({ length: 6 }, () => monsterSide(15, strength));
    if (!first) throw new Error('There is no such group');
    return fight({ type: MoShenJianLin, attacker, defender: inWaves(first, ...next) }).report.time / 1000;
  });
  expect(median(times)).toBeLessThan(40);
});

test('what is left of somebody counts in points of the health that he has outside', () => {
  const [attacker] = sidesAt(90);
  if (!attacker) throw new Error('Nobody has reached that level');
  const defender = monsterSide(40, 30);
  // Health by position in the first wave, which is how survivors can be matched with their full
  // health later.
  const healthOf = ({ waves }: typeof attacker) =>
    new Map(
      waves[0]?.heros.map(({ attrs, pos }) => [
        pos,
        attrs.find(({ type }) => type === HeroConst.ATTR.HP)?.value ?? 0,
      ]),
    );
  const { report } = fight({ type: Campaign, bossFlag: 1, attacker, defender });
  expect(report.won).toBe(true);
  const whole = healthOf(attacker);
  // A hero with 1000 health outside who ends with 600 has a share of 0.6. If the battle counted in
  // scaled points, the shares would leave the range checked below, where 1.001 only allows for
  // rounding.
  const shares = report.attacker.survivors.map(({ health, pos }) => health / (whole.get(pos) ?? 0));
  expect(Math.max(...shares)).toBeGreaterThan(0.5);
  expect(Math.max(...shares)).toBeLessThanOrEqual(1.001);
  const sum = [...healthOf(defender).values()].reduce((all, one) => all + one, 0);
  // Healers give some of it back, and blows may be greater than what is left.
  expect(report.attacker.damage / sum).toBeGreaterThan(0.95);
});

test('whoever is quicker wins against his like', () => {
  const quick = (side: ReturnType<typeof heroSide>) => strengthened(side, 1.04, [HeroConst.ATTR.SPEED]);
  const sides = [40, 90, 145].flatMap(sidesAt);
  // Each side meets its own double twice, once as the quicker attacker and once as the quicker
  // defender, so an advantage of attacking cancels out. The second result is negated because there
  // the attacker has to lose. Both fights share a seed.
  const won = sides.flatMap((side, seed) => [
    fight({ type: DuoQuan, attacker: quick(side), defender: side, seed }).report.won,
    !fight({ type: DuoQuan, attacker: side, defender: quick(side), seed }).report.won,
  ]);
  // Chance alone would give about half, so 4% more speed has to show clearly without deciding
  // every fight.
  expect(won.filter(Boolean).length / won.length).toBeGreaterThan(0.75);
});
