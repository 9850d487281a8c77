/** The wheel of luck: draws for what is recharged, and boxes for the number of draws. */
import { Family } from '#core/base/Family';
import { activities } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { RowOf } from '#data/tables/Tables';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import type { Reply } from '../../Reply.ts';

type LuckState = Reply<'SC_WHEEL_REWARD'>;

interface DrawBox {
  id: number;
  item: RowOf<'ACT_BOX_FIG'>;
}

export class LuckTurnState extends Family {
  /** By activity. */
  luckTurnStates: Partial<Record<number, LuckState>> = {};

  storeLuckTurnState(state: LuckState): void {
    this.luckTurnStates[state.actId] = state;
    activities().redDots[state.actId] = state.draws > 0;
    activities().rollUpRedDots();
  }

  /** What so many draws of an activity bring, the smallest number first. */
  getRecruitRewardRows(activity: number, most = Number.POSITIVE_INFINITY): DrawBox[] {
    return rowsOfActivity(ConfigUtil.getTable('ACT_BOX_FIG'), activity)
      .map(([id, item]) => ({ id, item }))
      .filter(({ item }) => item.count <= most)
      .sort((a, b) => a.item.count - b.item.count);
  }

  /** Boxes that are reached and not taken. */
  readyLuckTurnBoxes(activity: number): number[] {
    const { claimed = [], drawn = 0 } = this.luckTurnStates[activity] ?? {};
    return this.getRecruitRewardRows(activity)
      .filter(({ id, item }) => item.count <= drawn && !claimed.includes(id))
      .map(({ id }) => id);
  }

  hasLuckTurnBox(activity: number): boolean {
    return this.readyLuckTurnBoxes(activity).length > 0;
  }

  hasLuckTurnRedDot(activity: number): boolean {
    return (this.luckTurnStates[activity]?.draws ?? 0) > 0 || this.hasLuckTurnBox(activity);
  }

  /** In the order in which they lie on the wheel. */
  getLuckTurnPrizes(activity: number): { id: number; config: RowOf<'WHELLAWARD_FIG'> }[] {
    return rowsOfActivity(ConfigUtil.getTable('WHELLAWARD_FIG'), activity)
      .map(([id, config]) => ({ id, config }))
      .sort((a, b) => a.config.position - b.config.position);
  }
}
