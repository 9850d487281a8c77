/**
 * All that fighters can do, by topic. The class takes its type from here, so a parameter of a method can neither take a
 * fighter apart nor read its default from one.
 */
import { type Acting, acting } from './acting.ts';
import { type Attributes, attributes } from './attributes.ts';
import { type BuffList, buffList } from './buffList.ts';
import { type Casting, casting } from './casting.ts';
import { type Choosing, choosing } from './choosing.ts';
import { type Delivering, delivering } from './delivering.ts';
import { type Dying, dying } from './dying.ts';
import { type Gods, gods } from './gods.ts';
import { type Guarding, guarding } from './guarding.ts';
import { type HitBuffs, hitBuffs } from './hitBuffs.ts';
import { type Hitting, hitting } from './hitting.ts';
import { type Hurting, hurting } from './hurting.ts';
import { type Passives, passives } from './passives.ts';
import { type Receiving, receiving } from './receiving.ts';
import { type Statistics, statistics } from './statistics.ts';
import { type Targeting, targeting } from './targeting.ts';
import { type Ticking, ticking } from './ticking.ts';
import { type Updating, updating } from './updating.ts';

export interface Methods
  extends Attributes,
    BuffList,
    Casting,
    Passives,
    Receiving,
    HitBuffs,
    Updating,
    Ticking,
    Acting,
    Choosing,
    Delivering,
    Targeting,
    Hitting,
    Hurting,
    Guarding,
    Dying,
    Gods,
    Statistics {}

export const methods = [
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
];
