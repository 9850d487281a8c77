/** Those whom the heroes meet in battle, 61001 to 61024. */
import { monsterByChance } from './doll/chance.ts';
import { figuresOf } from './doll/figure.ts';

const ids = Array.from({ length: 24 }, (_, index) => 61001 + index);

export const { pictures, skeletons } = figuresOf(
  Object.fromEntries(ids.map(id => [id, monsterByChance(id)])),
);
