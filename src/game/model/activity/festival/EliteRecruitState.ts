/** Draws that favour a hero whom the player has chosen. */
import { Family } from '#core/base/Family';
import { activities, items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { Reply } from '../../Reply.ts';

type RecruitState = Reply<'SC_ELITE_RECRUIT_DATA'>;

export class EliteRecruitState extends Family {
  /** By activity. */
  eliteRecruitStates: Partial<Record<number, RecruitState>> = {};

  onEliteRecruitState(state: RecruitState): void {
    this.eliteRecruitStates[state.actId] = state;
  }

  /** The heroes of whom the player chooses one. */
  getRecruitChoices(activity: number): number[] {
    const rows = Object.values(ConfigUtil.getTable('UP_DRAW_FIG') ?? {});
    return rows.flatMap(({ actId, hero }) => (actId === activity ? hero : []));
  }

  /** Of the boxes for so many draws, those that are reached and not taken. */
  getClaimableRecruitRewards(activity: number): number[] {
    const state = this.eliteRecruitStates[activity];
    if (!state) return [];
    return activities()
      .getRecruitRewardRows(activity)
      .filter(({ id, item }) => item.count <= state.drawCount && !state.claimedIds.includes(id))
      .map(({ id }) => id);
  }

  /** 0 for none. */
  getFirstClaimableRecruitReward(activity: number): number {
    return this.getClaimableRecruitRewards(activity)[0] ?? 0;
  }

  /** A free draw, a ticket or a box waits. */
  hasEliteRecruitRedDot(activity: number): boolean {
    const state = this.eliteRecruitStates[activity];
    if (!state) return false;
    const ticket = activities().getTreasureTicket(activity);
    return (
      state.freeDraws > 0 ||
      items().getItemCount(ticket) > 0 ||
      this.getFirstClaimableRecruitReward(activity) > 0
    );
  }
}
