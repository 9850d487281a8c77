/** A hero in its true form begins anew without making others of itself, and stays what it has become. */
import { expect, test } from 'vitest';
import { serveVeteran } from '#tests/server/serveVeteran';
import { newHero } from '../../server/hero/HeroRoster.ts';
import { forgeHeroes } from '../../server/hero/heroTraining.ts';

const [PLAIN, TRUE_FORM] = [55_013, 55_113];

test('six lit nodes stay, and no copies come back for them', async () => {
  const { player, server } = await serveVeteran();
  const [role] = server.world.rolesOf(player.state.account);
  if (!role) throw new Error('There is no veteran');
  const nodes = [1, 2, 4, 8, 16, 32];
  const hero = { ...newHero(999, TRUE_FORM), level: 5, nodes };
  role.state.heroes.all.push(hero);
  // Counts the plain form and the true form apart, since copies given back could be of either one.
  const copies = () =>
    [PLAIN, TRUE_FORM].map(id => role.state.heroes.all.filter(({ configId }) => configId === id).length);
  const before = copies();
  forgeHeroes(role, [999], false);
  // The hero itself is still counted here, so equal numbers mean that it was neither lost nor
  // doubled. Its level falls from 5 to 1 while its nodes stay.
  expect(copies()).toEqual(before);
  expect(role.state.heroes.all.find(({ instanceId }) => instanceId === 999)).toMatchObject({
    level: 1,
    nodes,
  });
});
