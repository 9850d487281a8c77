/** The companies of monsters along the campaign: whoever leads and follows, all of them are equally hard to beat. */
import { expect, test } from 'vitest';
import { BattleConst } from '#data/const/BattleConst';
import { serveVeteran } from '#tests/server/serveVeteran';
import { fight } from '../../server/battle/Battlefield.ts';
import { heroSide, monsterSide } from '../../server/battle/BattleSides.ts';
import { grownRoster } from '../../server/hero/heroes.ts';
import { readTable } from '../../server/world/TableRows.ts';

const { server } = await serveVeteran();
const [LOW, HIGH] = [35, 60];
const attacker = server.world.roles
  .filter(({ state }) => state.account === '' && state.player.level > LOW && state.player.level < HIGH)
  .map(role => {
    const { heroes, player } = role.state;
    // Nobody of them is ahead, so that it matters little whom each monster strikes.
    const companions = heroes.all.slice(1).map(({ configId }) => configId);
    role.state.heroes = grownRoster(player.level, companions);
    return heroSide(role);
  })
  .find(({ waves }) => waves[0]?.heros.length === 6);

const SEEDS = [11, 2222, 33_333];

/** Of a few fights, most are won. */
function wins(group: number, strength: number): boolean {
  if (!attacker) throw new Error('Nobody is at that level');
  const defender = monsterSide(group, strength);
  const won = SEEDS.filter(
    seed =>
      fight({ type: BattleConst.BATTLE_TYPE.Campaign, bossFlag: 1, seed, attacker, defender }).report.won,
  );
  return won.length > SEEDS.length / 2;
}

test('no stage is a wall by who stands there', () => {
  const groups = [...new Set(Object.values(readTable('CAMPAIGN_FIG')).flatMap(row => row.bossGroups))];
  expect(groups.length).toBeGreaterThan(30);
  const some = groups[groups.length / 4] ?? 0;
  let [beaten, tooStrong] = [1, 10_000];
  while (tooStrong / beaten > 1.01) {
    const middle = Math.sqrt(beaten * tooStrong);
    if (wins(some, middle)) beaten = middle;
    else tooStrong = middle;
  }
  expect(groups.filter(group => !wins(group, 0.88 * beaten))).toEqual([]);
  expect(groups.filter(group => wins(group, 1.15 * beaten))).toEqual([]);
});
