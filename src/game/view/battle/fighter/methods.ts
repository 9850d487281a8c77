/** All that the view of a fighter can show, by topic. */
import type { MethodsOf } from '#rules/battle/joinTopics';
import { attacking } from './attacking.ts';
import { buffs } from './buffs.ts';
import { effects } from './effects.ts';
import { gods } from './gods.ts';
import { lives } from './lives.ts';
import { suffering } from './suffering.ts';
import { updating } from './updating.ts';

export const topics = [updating, attacking, suffering, lives, buffs, effects, gods] as const;
export type Methods = MethodsOf<typeof topics>;
