/** Runs in a browser: a whole battle, by the table rows that came along. */
import type { BattleReply } from '#rules/battle/buildBattleRecord';
import { framesBy } from '../support/battles/battleFrames.ts';

export const fight = (data: BattleReply, rows: Record<string, unknown>): string =>
  framesBy((name, key) => rows[`${name} ${key}`] as never, data).join('\n');
