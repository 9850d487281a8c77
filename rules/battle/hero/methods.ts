/**
 * All that fighters can do, by topic. The class takes its type from here, so a parameter of a method can neither take a
 * fighter apart nor read its default from one.
 */
import type { MethodsOf } from '../joinTopics.ts';
import { acting } from './acting.ts';
import { attributes } from './attributes.ts';
import { buffList } from './buffList.ts';
import { casting } from './casting.ts';
import { choosing } from './choosing.ts';
import { delivering } from './delivering.ts';
import { dying } from './dying.ts';
import { gods } from './gods.ts';
import { guarding } from './guarding.ts';
import { hitBuffs } from './hitBuffs.ts';
import { hitting } from './hitting.ts';
import { hurting } from './hurting.ts';
import { passives } from './passives.ts';
import { receiving } from './receiving.ts';
import { statistics } from './statistics.ts';
import { targeting } from './targeting.ts';
import { ticking } from './ticking.ts';
import { updating } from './updating.ts';

export const topics = [
  attributes,
  buffList,
  casting,
  passives,
  receiving,
  hitBuffs,
  updating,
  ticking,
  acting,
  choosing,
  delivering,
  targeting,
  hitting,
  hurting,
  guarding,
  dying,
  gods,
  statistics,
] as const;
export type Methods = MethodsOf<typeof topics>;
