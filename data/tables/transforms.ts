/** Other heroes' shapes, which a hero can take together with their skills. */
import { energySkill, normalSkill, trueFormOf } from './heroes.ts';
import type { Row, TableData } from './Tables.ts';

interface TransformRow extends Row {
  /** Whose shape it is. */
  hero: number;
  /** The figure that is seen: the true form, so that nobody meets a twin in the own party. */
  model: number;
}

/** Keyed by transformation and star. */
interface TransformStarRow extends Row {
  /** They take the place of the hero's own. */
  skillId: number;
  skillId2: number;
  /** A row of the passive skills, in the place of the hero's own. */
  passive?: number;
}

declare module './Tables.ts' {
  interface Tables {
    HERO_HUASHEN: TransformRow;
    HERO_HUASHEN_STAR: TransformStarRow;
  }
}

const SHAPES = [55005, 55021];
const MOST_STARS = 5;

export const tables = {
  HERO_HUASHEN: Object.fromEntries(SHAPES.map((hero, i) => [i + 1, { hero, model: trueFormOf(hero) }])),
  HERO_HUASHEN_STAR: Object.fromEntries(
    SHAPES.flatMap((hero, i) =>
      Array.from({ length: MOST_STARS + 1 }, (_, star) => [
        `${i + 1}_${star}`,
        { skillId: normalSkill(hero), skillId2: energySkill(hero) },
      ]),
    ),
  ),
} satisfies TableData;
