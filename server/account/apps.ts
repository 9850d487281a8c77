/** What the publisher tells its apps about themselves: the newest client, and which packages are under review. */
import { readFileSync } from 'node:fs';
import { STAGES_OF_AN_HOUR } from '../../data/tables/main/features.ts';
import type { Feature } from '../world/Feature.ts';

/** Pages with `package=review` in their address see the game as reviewers do. */
const UNDER_REVIEW = ['review'];
const HOUSE = new URL('../../package.json', import.meta.url);

export const apps = {
  questions: {
    review: () => ({ list: UNDER_REVIEW.join(',') }),
    version: () => ({
      version: JSON.parse(readFileSync(HOUSE, 'utf8')).version,
      resRoot: 'res/',
      // Pages hide what is sold before that stage.
      threshold: STAGES_OF_AN_HOUR + 1,
    }),
  },
} satisfies Feature;
