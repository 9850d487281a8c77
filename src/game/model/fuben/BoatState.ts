/** The boats that players send on their way and rob. */
import { Family } from '#core/base/Family';
import { common } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ToolUtil } from '#core/utils/ToolUtil';
import { Util } from '#core/utils/Util';
import { SystemConst } from '#data/const/SystemConst';
import { SECOND } from '#data/const/time';
import type { ItemCount } from '#data/tables/Tables';
import type { Reply } from '../Reply.ts';

type Escort = Reply<'SC_BOAT_DATA'>;

export type BoatRecord = Escort['ownBoat'] & {
  /** Milliseconds on the way. */
  needTime: number;
  /** Seconds that a fire burns. */
  fireTotalTime: number;
  prizes: readonly ItemCount[];
};

export type EscortState = Omit<Escort, 'ownBoat' | 'otherBoats'> & {
  ownBoat: BoatRecord;
  otherBoats: BoatRecord[];
};

/** Milliseconds until it arrives. */
export function remainingTime({ needTime, speedTime, startTime }: BoatRecord): number {
  return SECOND * startTime + needTime / (speedTime ? 2 : 1) - Util.serverNow();
}

/** It has arrived, and waits for its owner. */
export const isHome = ({ boatId, startTime }: BoatRecord): boolean => boatId !== 0 && startTime === 0;

export class BoatState extends Family {
  /** Nothing until the server has told it. */
  boatData: EscortState | null = null;
  boatLog: Reply<'SC_BOAT_LOG'> | null = null;
  /** The player has not looked at the boats yet. */
  hubFlagB = true;

  onBoatInfo(reply: Escort): void {
    const { otherBoats, ownBoat } = reply;
    this.boatData = {
      ...reply,
      ownBoat: this.parseBoatRecord(ownBoat),
      otherBoats: otherBoats.map(boat => this.parseBoatRecord(boat)),
    };
  }

  parseBoatRecord(record: Escort['ownBoat']): BoatRecord {
    const row = ConfigUtil.getRow('BOAT_FIG', record.boatId);
    return {
      ...record,
      playerName: ToolUtil.namePart(record.playerName),
      needTime: SECOND * (row?.escortSeconds ?? 0),
      fireTotalTime: row?.fireSeconds ?? 0,
      prizes: row?.rewards ?? [],
    };
  }

  hasBoatRedDot(): boolean {
    const { boatData } = this;
    if (!boatData || !common().isSystemOpen(SystemConst.FEATURE_ID.BOAT)) return false;
    const { escortsLeft, ownBoat } = boatData;
    return this.hubFlagB || isHome(ownBoat) || (ownBoat.boatId === 0 && escortsLeft > 0);
  }
}
