/** What the skills of the guild give to all heroes of the line-up, as client and server count it. */
import type { AttrPair } from '#data/tables/Tables';
import type { ReadRow } from '../growth/heroGrowth.ts';

/** `ids` are rows of the skill table, one for each skill. */
export const guildSkillGains = (read: ReadRow, ids: readonly number[]): AttrPair[] =>
  ids.flatMap(id => read('CORPS_SKILL_FIG', id)?.effect ?? []);
