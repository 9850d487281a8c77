/** Time, numbers, attributes, small facts of the game, animations and effects, for every feature. */
import { animation } from './util/animation.ts';
import { attributes } from './util/attributes.ts';
import { curves } from './util/curves.ts';
import { details } from './util/details.ts';
import { effects } from './util/effects.ts';
import { artifactMaxima, gameData } from './util/gameData.ts';
import { numbers } from './util/numbers.ts';
import { page } from './util/page.ts';
import { skillDescText } from './util/skillText.ts';
import { time } from './util/time.ts';
import { withGetters } from './withGetters.ts';

export const Util = withGetters(
  {
    ...time,
    ...numbers,
    ...animation,
    ...effects,
    ...curves,
    ...page,
    ...attributes,
    ...gameData,
    ...details,
    skillDescText,
  },
  artifactMaxima,
);
