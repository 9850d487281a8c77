/** The forbidden land of the holy beasts. */
import { Family } from '#core/base/Family';
import { common } from '#core/features';
import { SystemConst } from '#data/const/SystemConst';
import type { Reply } from '../Reply.ts';
import { HolyData } from './HolyData.ts';

export class HolyState extends Family {
  /** Nothing until the server has told it. */
  holyData: HolyData | null = null;
  /** Nothing until the player has asked for them. */
  holyLogs: Reply<'SC_CARBON_HOLY_LOG_UPDATE'> | null = null;

  onHolyInfo(reply: Reply<'SC_CARBON_HOLY_DATA'>): void {
    this.holyData = new HolyData(reply);
  }

  /** One beast has grown fonder of the player, and the land has risen with it. */
  onHolyTrained({ exp, id, level, progress }: Reply<'SC_CARBON_HOLY_INFO_UPDATE'>): void {
    const { holyData } = this;
    if (!holyData) return;
    holyData.exp = exp;
    holyData.level = level;
    holyData.setUnits(holyData.units.map(unit => (unit.id === id ? { id, progress } : unit)));
  }

  hasHolyRedDot(): boolean {
    const { holyData } = this;
    if (!holyData || !common().isSystemOpen(SystemConst.FEATURE_ID.WEST_TRAIN)) return false;
    const { bossTimesLeft, state, trainTimesLeft, units } = holyData;
    const canTrain = trainTimesLeft > 0 && units.some(unit => !unit.isTamed);
    return canTrain || bossTimesLeft > 0 || state === 1 || holyData.nextBox()?.isReached === true;
  }
}
