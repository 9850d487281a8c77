/** Wheels that turn for what is recharged or spent, or for a ticket. Each of their prizes is won once. */
import { Family } from '#core/base/Family';
import { activities, items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import { WHEEL_TICKET } from '#data/const/items';
import type { RowOf } from '#data/tables/Tables';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import type { Reply } from '../../Reply.ts';

const { TURN_MODE } = ActivityConst;

type WheelState = Reply<'SC_TURNINFO_UPDATE'>['wheel'];

export interface TurnPrize {
  id: number;
  config: RowOf<'REWARD_TURNTABLE_FIG'>;
  geted: boolean;
}

export class TurnRechargeState extends Family {
  /** By activity. */
  turnRechargeStates: Partial<Record<number, WheelState>> = {};

  onTurnRechargeStates({ wheels }: Reply<'SC_TURNINFO'>): void {
    for (const wheel of wheels) this.updateTurnRechargeState({ wheel });
  }

  updateTurnRechargeState({ wheel }: Reply<'SC_TURNINFO_UPDATE'>): void {
    this.turnRechargeStates[wheel.id] = wheel;
    activities().redDots[wheel.id] = wheel.spins > 0;
    activities().rollUpRedDots();
  }

  /** Some wheels turn for tickets, of which the bag tells. */
  turnsLeft(activity: number): number {
    const [prize] = this.getTurnPrizes(activity);
    if (prize?.config.mode === TURN_MODE.TICKET) return items().getItemCount(WHEEL_TICKET);
    return this.turnRechargeStates[activity]?.spins ?? 0;
  }

  hasTurn(activity: number): boolean {
    return this.turnsLeft(activity) > 0 && this.getTurnPrizes(activity).some(({ geted }) => !geted);
  }

  /** What lies at a place of the wheel, from 1. */
  getTurnRechargeReward(activity: number, position: number): TurnPrize | undefined {
    return this.getTurnPrizes(activity).find(({ config }) => config.position === position);
  }

  /** In the order in which they lie on the wheel. */
  getTurnPrizes(activity: number): TurnPrize[] {
    const claimed = this.turnRechargeStates[activity]?.claimed ?? [];
    return rowsOfActivity(ConfigUtil.getTable('REWARD_TURNTABLE_FIG'), activity)
      .map(([id, config]) => ({ id, config, geted: claimed.includes(id) }))
      .sort((a, b) => a.config.position - b.config.position);
  }
}
