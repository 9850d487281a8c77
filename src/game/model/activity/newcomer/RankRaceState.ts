/** The race for ranks on a new server. */
import { Family } from '#core/base/Family';
import { activities, game } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { ItemCount } from '#data/tables/Tables';
import type { Reply } from '../../Reply.ts';
import type { RechargeGiftRow } from '../offers/RechargeGiftState.ts';

export class RankRaceState extends Family {
  /** What was told last. */
  serviceOpenRank: Reply<'SC_SERVICEOPEN_RANK'> | null = null;

  setServiceOpenRank(reply: Reply<'SC_SERVICEOPEN_RANK'>): void {
    this.serviceOpenRank = GameGlobal.settings.restricted ? null : reply;
  }

  /** From the first day of its first board to the last one of the last. */
  isRankRaceOn(): boolean {
    const lastDay = (kind: number) => ConfigUtil.getRow('ACTIVITY_RANK', kind)?.days[1] ?? 0;
    return this.serviceOpenRank?.kinds.some(kind => lastDay(kind) >= game().daysSinceOpen) ?? false;
  }

  /** Of one of its boards. */
  getServiceOpenRankReward(rank: number, kind: number): readonly ItemCount[] {
    const rows = Object.values(ConfigUtil.getTable('ACTIVITY_RANK_REWARD') ?? {});
    const row = rows.find(one => one.kind === kind && one.rank[0] <= rank && rank <= one.rank[1]);
    return row?.rewards ?? [];
  }

  /** What helps on one of its boards. */
  getServiceOpenRankGifts(activity: number, kind: number): RechargeGiftRow[] {
    return activities()
      .getRechargeGiftRows(activity)
      .filter(({ climbing }) => climbing === kind);
  }

  /** A gift that was paid for waits; without a kind, for any board. */
  hasServiceOpenRankReward(kind?: number): boolean {
    if (!this.serviceOpenRank) return false;
    return activities()
      .getRechargeGiftRows(this.serviceOpenRank.actId)
      .some(({ canGet, climbing, getted }) => canGet && !getted && (!kind || climbing === kind));
  }
}
