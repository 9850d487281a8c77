/** The leaderboards as they were told last. */
import { BaseModel } from '#core/base/BaseModel';
import { player } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ToolUtil } from '#core/utils/ToolUtil';
import { RankConst } from '#data/const/RankConst';
import type { Reply } from './Reply.ts';

type ToldList = Reply<'SC_RANK_DATA'>['lists'][number];

export interface RankEntry extends Readonly<ToldList['entries'][number]> {
  readonly kind: number;
  /** The player's own name, and the number of the server. */
  readonly displayName: string;
  readonly serverTag: string;
  /** Of boards whose value is the number of something that has a name. */
  readonly valueLabel?: string;
}

export interface RankList {
  readonly kind: number;
  /** The first place first. */
  readonly entries: readonly RankEntry[];
  /** The player's own; missing when the player is not on the board. */
  readonly ownRank?: number;
}

const { AREAN } = RankConst.RANK_KIND;

export class RankModel extends BaseModel {
  listsByKind: Partial<Record<number, RankList>> = {};
  replyValue = 0;

  onRanks({ value, lists }: Reply<'SC_RANK_DATA'>): void {
    this.replyValue = value;
    for (const list of lists) this.listsByKind[list.kind] = rankList(list);
  }
}

function rankList({ kind, entries }: ToldList): RankList {
  const own = entries.find(({ roleId }) => roleId === player().roleId);
  return {
    kind,
    entries: entries.map(entry => rankEntry(kind, entry)).sort((a, b) => a.rank - b.rank),
    ...(own && { ownRank: own.rank }),
  };
}

function rankEntry(kind: number, entry: ToldList['entries'][number]): RankEntry {
  const title = kind === AREAN && entry.value ? ConfigUtil.getRow('ARENA_FIG', entry.value)?.name : undefined;
  return {
    ...entry,
    kind,
    displayName: ToolUtil.namePart(entry.name),
    serverTag: ToolUtil.serverPart(entry.name),
    ...(title && { valueLabel: title }),
  };
}
