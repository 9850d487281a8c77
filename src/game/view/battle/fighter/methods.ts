/** All that the view of a fighter can show, by topic. */
import { type Attacking, attacking } from './attacking.ts';
import { type Buffs, buffs } from './buffs.ts';
import { type Effects, effects } from './effects.ts';
import { type Gods, gods } from './gods.ts';
import { type Lives, lives } from './lives.ts';
import { type Suffering, suffering } from './suffering.ts';
import { type Updating, updating } from './updating.ts';

export interface Methods extends Updating, Attacking, Suffering, Lives, Buffs, Effects, Gods {}

export const methods = [updating, attacking, suffering, lives, buffs, effects, gods];
