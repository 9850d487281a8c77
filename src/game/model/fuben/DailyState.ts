/** The dungeons that give materials every day. */
import { Family } from '#core/base/Family';
import { carbon, common } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { SystemConst } from '#data/const/SystemConst';
import type { Reply } from '../Reply.ts';

type Daily = Reply<'SC_CARBON_MATERIAL'>;

export class DailyState extends Family {
  /** By kind: what is fought for, and how often still today. */
  dailyInfoA: Partial<Record<number, Daily['current'][number]>> = {};
  /** By kind: what was won last. */
  dailyInfoB: Partial<Record<number, Daily['cleared'][number]>> = {};

  onDailyReply({ cleared, current }: Daily): void {
    this.dailyInfoA = Object.fromEntries(current.map(info => [info.kind, info]));
    this.dailyInfoB = Object.fromEntries(cleared.map(info => [info.kind, info]));
  }

  /** It may be fought for: its stage is won, or it was won itself. */
  isDailyOpen(kind: number): boolean {
    const dungeon = this.dailyInfoA[kind]?.currentDungeonId;
    if (!dungeon) return false;
    const [, stage] = ConfigUtil.getField('DAILY_FIGHT_FIG', dungeon, 'requirement', [0, 0]);
    return stage < carbon().getCurrentStageId() || this.isDailyCleared(kind);
  }

  /** It can be swept. */
  isDailyCleared(kind: number): boolean {
    const dungeon = this.dailyInfoA[kind]?.currentDungeonId;
    return dungeon !== undefined && this.dailyInfoB[kind]?.clearedId === dungeon;
  }

  hasDailyRedDot(): boolean {
    const isOpen = common().isSystemOpen(SystemConst.FEATURE_ID.PVE_DUP);
    const kinds = Object.values(this.dailyInfoA);
    return isOpen && kinds.some(info => info && info.timesLeft > 0 && this.isDailyOpen(info.kind));
  }
}
