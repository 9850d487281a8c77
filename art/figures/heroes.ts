/**
 * The heroes that players collect: 53001 and up are wanderers, 54001 and up masters, 55001 and up legends. Each looks as
 * chance has it until it is described here by its id.
 */
import { heroByChance } from './doll/chance.ts';
import { figuresOf, type Looks } from './doll/figure.ts';

const row = (first: number, count: number, rank: number): Looks =>
  Object.fromEntries(
    Array.from({ length: count }, (_, index) => [first + index, heroByChance(first + index, rank)]),
  );

const looks: Looks = {
  ...row(53001, 12, 1),
  ...row(54001, 20, 2),
  ...row(55001, 24, 3),
};

export const { pictures, skeletons } = figuresOf(looks);
