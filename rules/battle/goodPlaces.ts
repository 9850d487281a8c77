/**
 * Where heroes stand well. Those in front are struck first, so whoever bears more than he deals stands there: guards, then
 * healers, helpers and at last fighters, as their categories are numbered.
 */
import type { ReadRow } from '../growth/heroGrowth.ts';

/** In the order of their places, the three in front first. */
export const inGoodPlaces = <Hero>(
  read: ReadRow,
  heroes: readonly Hero[],
  idOf: (hero: Hero) => number,
): Hero[] => {
  const categoryOf = (hero: Hero) => read('HERO', idOf(hero))?.category ?? 0;
  return [...heroes].sort((a, b) => categoryOf(a) - categoryOf(b));
};
