/** Battles as texts to compare, by whatever rows the caller has: also in a page, which can't read the server's. */
import { Battle } from '#rules/battle/Battle';
import { type BattleReply, buildBattleRecord } from '#rules/battle/buildBattleRecord';
import type { ReadRow } from '#rules/growth/heroGrowth';

export function battleBy(getRow: ReadRow, data: BattleReply, instantMode = false): Battle {
  const record = buildBattleRecord(structuredClone(data));
  if (!record) throw new Error('Nobody attacks');
  return new Battle(record, 0, { getRow, instantMode });
}

/** Each frame as a text. */
export function framesBy(getRow: ReadRow, data: BattleReply): string[] {
  const battle = battleBy(getRow, data);
  const frames: string[] = [];
  while (!battle.isFinished) frames.push(JSON.stringify(battle.step()));
  return frames;
}
