/** Time, numbers, attributes, small facts of the game, animations and effects, for every feature. */
import { animation } from './general/animation.ts';
import { attributes } from './general/attributes.ts';
import { curves } from './general/curves.ts';
import { details } from './general/details.ts';
import { effects } from './general/effects.ts';
import { artifactMaxima, gameData } from './general/gameData.ts';
import { numbers } from './general/numbers.ts';
import { page } from './general/page.ts';
import { skillDescText } from './general/skillText.ts';
import { time } from './general/time.ts';
import { withGetters } from './withGetters.ts';

/**
 * Where two parts share a name, the one spread later wins. A spread reads a getter once and copies
 * its value, so whatever must be worked out at each access belongs in the second argument, not
 * among these parts.
 */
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
