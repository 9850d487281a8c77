/** The chaotic battle, for which two teams fight. */
import { Family } from '#core/base/Family';
import { battles, common } from '#core/features';
import { CommonConst } from '#data/const/CommonConst';
import { SystemConst } from '#data/const/SystemConst';
import type { Reply } from '../Reply.ts';
import { ChaoticData } from './ChaoticData.ts';

export class ChaoticState extends Family {
  /** Nothing before the server has told of it; then always the same one, filled anew. */
  chaoticData: ChaoticData | null = null;
  /** The chapter that the player looks at: its windows come back to it after the battles. */
  chaoticChapter = 1;

  updateChaoticData(record: Reply<'SC_CHAOTIC_INFO'>): void {
    this.chaoticData ??= new ChaoticData();
    this.chaoticData.parseRecord(record);
    battles().chaoticSecondPhase = record.phase === 1;
  }

  /** Something was earned there and not collected. */
  dungeonNoticeA(): boolean {
    const data = this.chaoticData;
    if (!data || !common().isSystemOpen(SystemConst.FEATURE_ID.CHAOTIC_BATTLE)) return false;
    const challenges = data.chapterRecords.flatMap(({ rewState }) => rewState);
    return [data.boxState, ...data.starRewardStates, ...challenges].includes(CommonConst.REWARD_STATE.READY);
  }
}
