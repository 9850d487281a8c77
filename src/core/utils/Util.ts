/** Time, numbers, attributes and small facts of the game, for every feature. */
import { attributes } from './util/attributes.ts';
import { details } from './util/details.ts';
import { artifactMaxima, gameData } from './util/gameData.ts';
import { numbers } from './util/numbers.ts';
import { skillDescText } from './util/skillText.ts';
import { time } from './util/time.ts';
import { withGetters } from './withGetters.ts';

export const Util = withGetters(
  { ...time, ...numbers, ...attributes, ...gameData, ...details, skillDescText },
  artifactMaxima,
);
