/** The fund that pays for stages of the campaign. */
import { Family } from '#core/base/Family';
import { carbon } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import type { Milliseconds } from '#data/const/time';
import type { ItemCount } from '#data/tables/Tables';
import type { Reply } from '../Reply.ts';

export interface LevelFundRow {
  stage: number;
  /** The stage is still to be won. */
  locked: boolean;
  free: readonly ItemCount[];
  freeTaken: boolean;
  paid: readonly ItemCount[];
  paidTaken: boolean;
}

export class LevelFundState extends Family {
  /** Null before it is on offer. */
  levelFunds: Reply<'SC_GET_LEVEL_FUNDS_INFO'> | null = null;

  onLevelFunds(reply: Reply<'SC_GET_LEVEL_FUNDS_INFO'>): void {
    this.levelFunds = reply;
  }

  isLevelFundsBought(): boolean {
    return this.levelFunds?.isBought ?? false;
  }

  getLevelFundsRows(): LevelFundRow[] {
    const { freeTaken = [], paidTaken = [] } = this.levelFunds ?? {};
    const stage = carbon().getCurrentStageId();
    return Object.entries(ConfigUtil.getTable('LEVEL_FUNDS_FIG') ?? {}).map(([id, row]) => ({
      stage: row.stage,
      locked: row.stage >= stage,
      free: row.free,
      freeTaken: freeTaken.includes(Number(id)),
      paid: row.paid,
      paidTaken: paidTaken.includes(Number(id)),
    }));
  }

  /** Who has bought it keeps it until the last reward is taken. */
  isLevelFundsOpen(): boolean {
    if (!this.levelFunds) return false;
    if (!this.levelFunds.isBought) return this.levelFundsTimeLeft() > Util.serverNow();
    return this.getLevelFundsRows().some(({ freeTaken, paidTaken }) => !(freeTaken && paidTaken));
  }

  hasLevelFundsRedDot(): boolean {
    const isBought = this.isLevelFundsBought();
    return this.getLevelFundsRows().some(
      ({ freeTaken, locked, paidTaken }) => !locked && !(freeTaken && (paidTaken || !isBought)),
    );
  }

  /** When the offer ends; 0 for what does not end. */
  levelFundsTimeLeft(): Milliseconds {
    return this.levelFunds && !this.levelFunds.isBought ? this.levelFunds.endTime * 1000 : 0;
  }
}
