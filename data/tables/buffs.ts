/** What skills do to those who fight. */
import { talismanSkills } from './charms.ts';
import type { TableData } from './Tables.ts';

export const tables = { BUFF_FIG: talismanSkills } satisfies TableData;
