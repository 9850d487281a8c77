/** The coming of the devils: how far the player is, and who has withstood each stage best. */
import { Family } from '#core/base/Family';
import { common } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { Invasion } from '#core/utils/config/lists';
import { CarbonConst } from '#data/const/CarbonConst';
import { SystemConst } from '#data/const/SystemConst';
import type { Reply } from '../Reply.ts';

type InvasionInfo = Reply<'SC_CARBON_INVASION_DATA'>;
export type InvasionRecord = Reply<'SC_CARBON_INVASION_RANK_DATA'>['records'][number];
export type InvasionRun = InvasionRecord['runs'][number];

export interface InvasionLevel extends Invasion {
  firstRewardState: number;
}

export class InvasionState extends Family {
  /** Nothing until the server has told them. */
  invasionTimes: Pick<InvasionInfo, 'timesLeft' | 'timesBought'> | null = null;
  private invasionLevels: readonly InvasionLevel[] = [];
  /** By stage. */
  private invasionRecords: Readonly<Record<number, InvasionRecord>> = {};
  private ownInvasionRecords: Readonly<Record<number, InvasionRecord>> = {};

  /**
   * Apart from the levels, the whole reply is kept as the times, and until it arrives
   * hasInvasionRedDot stays false.
   */
  onInvasionInfo({ levels, ...times }: InvasionInfo): void {
    this.invasionTimes = times;
    const states = new Map(levels.map(level => [level.id, level]));
    // The configured list decides which stages exist and in what order; a level the server names
    // without a row here is dropped. Later spreads win: the server's fields override the row's and
    // the 0, while a stage it leaves out spreads undefined, which adds nothing, and so keeps 0.
    this.invasionLevels = ConfigUtil.invasionList().map(row => ({
      ...row,
      firstRewardState: 0,
      ...states.get(row.id),
    }));
  }

  onInvasionRank({ records }: Reply<'SC_CARBON_INVASION_RANK_DATA'>): void {
    // Merged, so stages missing from this reply keep the record they had; a stage that is in it
    // has its record replaced whole.
    this.invasionRecords = { ...this.invasionRecords, ...byStage(records) };
  }

  onOwnInvasionRecords({ records }: Reply<'SC_CARBON_INVASION_RANK_MY'>): void {
    // Replaced, not merged: a stage missing from this reply loses its record.
    this.ownInvasionRecords = byStage(records);
  }

  /** In their order. */
  getInvasionLevels(): readonly InvasionLevel[] {
    return this.invasionLevels;
  }

  getInvasionRecord(id: number): InvasionRecord | undefined {
    return this.invasionRecords[id];
  }

  getOwnInvasionRecord(id: number): InvasionRecord | undefined {
    return this.ownInvasionRecords[id];
  }

  hasInvasionRedDot(): boolean {
    if (!this.invasionTimes || !common().isSystemOpen(SystemConst.FEATURE_ID.INVASION)) return false;
    const isClaimable = this.invasionLevels.some(
      level => level.firstRewardState === CarbonConst.FIRST_REWARD.READY,
    );
    // Needs both a try left and a stage that is not closed. A ready first reward lights the dot
    // even with no tries left.
    const canFight = this.invasionTimes.timesLeft > 0 && this.invasionLevels.some(({ isClose }) => !isClose);
    return canFight || isClaimable;
  }
}

/**
 * If a stage comes twice, the later record wins.
 */
const byStage = (records: readonly InvasionRecord[]): Record<number, InvasionRecord> =>
  Object.fromEntries(records.map(record => [record.id, record]));
