/** The line-up tower: how far the player has come on each map, and the series of battles that climbs on by itself. */
import { Family } from '#core/base/Family';
import { battleCtrl, battles, carbonCtrl, common } from '#core/features';
import { session } from '#core/session';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { highestLevelOf } from '#core/utils/config/maxima';
import { Util } from '#core/utils/Util';
import { CarbonConst } from '#data/const/CarbonConst';
import { SystemConst } from '#data/const/SystemConst';
import type { ItemCount } from '#data/tables/Tables';
import { clock } from '#engine';
import type { Reply } from '../Reply.ts';

export type LineupMap = Reply<'SC_LINEUP_TOWER_INFO'>;

/** For coming to a level. */
export interface LineupGoal {
  readonly map: number;
  readonly level: number;
  readonly rewards: readonly ItemCount[];
  readonly isReached: boolean;
  readonly isTaken: boolean;
}

/** What a level brings: kind 1 once, kind 2 whenever it is swept. */
export type LineupPassKind = 1 | 2;

export interface LineupPassReward {
  readonly type: LineupPassKind;
  readonly level: number;
  readonly rewards: readonly ItemCount[];
  readonly isPassed: boolean;
}

/** Milliseconds in which the player can look at the level that was won. */
const PAUSE = 4000;

export const lineupMaps: readonly number[] = Object.values(CarbonConst.LINEUP_MAP);

export const lineupRow = (map: number, level: number) =>
  ConfigUtil.getRow('SECRET_REALM_FIG', `${map}_${level}`);

export class LineupTowerState extends Family {
  /** By map; those that the server has told of. */
  readonly lineupTowerMaps: Partial<Record<number, LineupMap>> = {};
  /** Won levels lead to the next one. */
  lineupAutoChallenge = false;
  /** Where that happens; 0 for nowhere. */
  lineupMapType = 0;
  /** Time of the server at which the pause before the next level has begun. */
  lineupAutoStartTime = 0;
  lineupAutoTimer: number | null = null;

  onLineupTowerInfo(map: LineupMap): void {
    this.lineupTowerMaps[map.mapType] = map;
    if (map.mapType === this.lineupMapType && !map.isOpen) this.stopLineupAutoChallenge();
  }

  /** Rewards for coming far, by level. */
  getLineupRewards(map: number): LineupGoal[] {
    const { passed = 0, claimed = [] } = this.lineupTowerMaps[map] ?? {};
    return lineupLevels(map).flatMap(level => {
      const rewards = lineupRow(map, level)?.goalRewards;
      return rewards
        ? { map, level, rewards, isReached: level <= passed, isTaken: claimed.includes(level) }
        : [];
    });
  }

  getLineupPassRewards(map: number, type: LineupPassKind): LineupPassReward[] {
    const { passed = 0 } = this.lineupTowerMaps[map] ?? {};
    const rewards = type === 1 ? 'clearRewards' : 'sweepRewards';
    return lineupLevels(map).map(level => ({
      type,
      level,
      rewards: lineupRow(map, level)?.[rewards] ?? [],
      isPassed: level <= passed,
    }));
  }

  hasLineupNotice(map: number): boolean {
    return this.getLineupRewards(map).some(({ isReached, isTaken }) => isReached && !isTaken);
  }

  canSweepLineup(map: number): boolean {
    const { isOpen = 0, passed = 0, sweepsLeft = 0 } = this.lineupTowerMaps[map] ?? {};
    return isOpen > 0 && passed > 0 && sweepsLeft > 0;
  }

  /** Something waits on one of the maps. */
  dungeonNoticeB(): boolean {
    return (
      common().isSystemOpen(SystemConst.FEATURE_ID.LINEUP_TOWER) &&
      lineupMaps.some(map => this.canSweepLineup(map) || this.hasLineupNotice(map))
    );
  }

  // ---- levels that follow by themselves

  /** Waits a moment, and then goes on; where there is nothing to go on to, the series is over. */
  startLineupAutoChallenge(): void {
    if (!this.lineupAutoChallenge || this.lineupAutoTimer !== null) return;
    this.lineupAutoStartTime = Util.serverNow();
    const { isOpen = 0, passed = 0 } = this.lineupTowerMaps[this.lineupMapType] ?? {};
    if (isOpen > 0 && lineupRow(this.lineupMapType, passed + 1))
      this.lineupAutoTimer = session.after(PAUSE, this.goOnInLineupTower, this);
    else this.stopLineupAutoChallenge();
  }

  goOnInLineupTower(): void {
    this.clearLineupAutoTimer();
    if (battles().isIdleBattle && !battleCtrl().awaitsBattle)
      carbonCtrl().lineupChallenge(CarbonConst.LINEUP_TOWER_ACT.FIGHT, this.lineupMapType);
    else this.stopLineupAutoChallenge();
  }

  clearLineupAutoTimer(): void {
    clock.cancel(this.lineupAutoTimer);
    this.lineupAutoTimer = null;
  }

  stopLineupAutoChallenge(): void {
    this.clearLineupAutoTimer();
    this.lineupAutoChallenge = false;
    this.lineupMapType = 0;
  }
}

export const lineupLevels = (map: number): number[] =>
  Array.from({ length: highestLevelOf('SECRET_REALM_FIG', map) }, (_, i) => i + 1);
