/** The companies of monsters along the campaign: whoever leads and follows, all of them are equally hard to beat. */
import { expect, test } from 'vitest';
import { BattleConst } from '#data/const/BattleConst';
import { someSeeds } from '#tests/battles/someSeeds';
import { serveVeteran } from '#tests/server/serveVeteran';
import { fight } from '../../server/battle/Battlefield.ts';
import type { BattleSide } from '../../server/battle/BattleKind.ts';
import { heroSide, monsterSide } from '../../server/battle/BattleSides.ts';
import { grownRoster } from '../../server/hero/heroes.ts';
import { readTable } from '../../server/world/TableRows.ts';

const { server } = await serveVeteran();
/** Players as they come along the campaign. */
const attackers = [35, 50, 60, 70, 90].flatMap(level =>
  server.world.roles
    .filter(({ isResident, state }) => isResident && Math.abs(state.player.level - level) < 6)
    .slice(0, 1)
    .map(role => {
      const { heroes, player } = role.state;
      // Nobody of them is ahead, so that it matters little whom each monster strikes.
      const companions = heroes.all.slice(1).map(({ configId }) => configId);
      role.state.heroes = grownRoster(player.level, companions);
      return heroSide(role);
    }),
);

const SEEDS = someSeeds(5);

/** How many of a few fights are won against monsters who are so strong. */
const winsOf = (attacker: BattleSide, group: number, strength: number): number =>
  SEEDS.filter(seed => {
    const defender = monsterSide(group, strength);
    return fight({ type: BattleConst.BATTLE_TYPE.Campaign, bossFlag: 1, seed, attacker, defender }).report
      .won;
  }).length;

/** What the attacker just beats. */
function reachOf(attacker: BattleSide, group: number): number {
  let [beaten, tooStrong] = [1, 10_000];
  while (tooStrong / beaten > 1.01) {
    const middle = Math.sqrt(beaten * tooStrong);
    if (winsOf(attacker, group, middle) > SEEDS.length / 2) beaten = middle;
    else tooStrong = middle;
  }
  return beaten;
}

test('no stage is a wall by who stands there', () => {
  const groups = [...new Set(Object.values(readTable('CAMPAIGN_FIG')).flatMap(row => row.bossGroups))];
  expect(groups.length).toBeGreaterThan(30);
  const some = groups[groups.length / 4] ?? 0;
  const reaches = attackers.map(attacker => reachOf(attacker, some));
  /** By most of them, in most fights. */
  const isBeaten = (group: number, share: number): boolean => {
    const won = attackers.map((attacker, i) => winsOf(attacker, group, share * (reaches[i] ?? 0)));
    return won.reduce((sum, wins) => sum + wins, 0) > (attackers.length * SEEDS.length) / 2;
  };
  expect(groups.filter(group => !isBeaten(group, 0.88))).toEqual([]);
  expect(groups.filter(group => isBeaten(group, 1.15))).toEqual([]);
});
