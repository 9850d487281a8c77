/** The talents for all runs, as their windows need them. */
import { carbon } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { RowOf } from '#data/tables/Tables';
import { levelOf } from '#rules/run/runTalents';

export type TalentRow = RowOf<'ROUGE_TALENT_FIG'>;
/** A talent as it is learned, or its first level. */
export interface Talent {
  readonly id: number;
  readonly data: TalentRow;
}

export const talentRow = (id: number): TalentRow | undefined => ConfigUtil.getRow('ROUGE_TALENT_FIG', id);

export const learnedLevel = (kind: number): number => levelOf(carbon().rogueTalents, kind);

/** Of one kind, as it stands now. */
export function talentOf(kind: number): Talent | undefined {
  const id = 100 * kind + Math.max(1, learnedLevel(kind));
  const data = talentRow(id);
  return data && { id, data };
}

export const allTalents = (): Talent[] => {
  const rows = Object.values(ConfigUtil.getTable('ROUGE_TALENT_FIG') ?? {});
  const kinds = [...new Set(rows.map(({ kind }) => kind))].sort((a, b) => a - b);
  return kinds.flatMap(kind => talentOf(kind) ?? []);
};
