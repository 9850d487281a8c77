/** What is seen and heard of a blow belongs to what strikes it. */
import { readdirSync } from 'node:fs';
import { expect, test, vi } from 'vitest';
import type { Looks } from '../../art/figures/doll/Look.ts';
import { monsters } from '../../data/tables/fuben/monsters.ts';
import { type Arm, armOf } from '../../data/tables/hero/Arms.ts';
import { attackKindOf, heroes, ownFigures } from '../../data/tables/hero/heroes.ts';

/**
 * Vitest lifts vi.mock above this line. That works because the replacement touches looks only when
 * figuresOf is called, not when the mock is set up.
 */
const looks: Looks = {};
vi.mock('../../art/figures/doll/figure.ts', async load => ({
  ...(await load<object>()),
  // It gathers the described people and returns empty results, so no pictures are drawn.
  figuresOf(people: Looks) {
    Object.assign(looks, people);
    return { pictures: {}, skeletons: [] };
  },
}));

const EDGES = ['sword', 'blade', 'glaive', 'axe', 'spear', 'trident'];

test('whoever strikes hand to hand is seen and heard to do it with what he holds', async () => {
  const folder = 'art/figures';
  // The modules are imported for their side effect alone: loading them is what passes their people
  // to figuresOf.
  for (const file of readdirSync(folder).filter(name => name.endsWith('.ts')))
    await import(`../../${folder}/${file}`);
  const armInHand = (id: number): Arm | undefined => {
    const weapon = looks[id]?.weapon;
    if (!weapon) return undefined;
    if (weapon === 'bow') return 'bow';
    // Claws strike like fists, the listed edges slash, and any other weapon counts as a staff.
    return weapon === 'claws' ? 'fist' : EDGES.includes(weapon) ? 'slash' : 'staff';
  };
  const fighters = [...heroes, ...ownFigures, ...monsters].filter(({ role }) => attackKindOf(role) === 1);
  // An empty or shrunken list would let the comparison below pass without checking much.
  expect(fighters.length).toBeGreaterThan(60);
  const wrong = fighters.filter(({ id }) => armOf(id) !== armInHand(id));
  expect(wrong.map(({ id, name }) => [id, name, armOf(id), looks[id]?.weapon])).toEqual([]);
});
