/** How far the role has come in the campaign. */
import { BattleConst } from '#core/const/BattleConst';
import { ServerConst } from '#core/const/ServerConst';
import { tables } from '../data/tables/campaign.ts';
import type { Feature } from './Feature.ts';
import { openMore } from './openFeatures.ts';
import type { Role } from './Role.ts';

declare module './Role.ts' {
  interface RoleParts {
    /** The stage that the role fights for. */
    campaign: { stage: number };
  }
}

function tellStage(role: Role): void {
  role.send(ServerConst.MESSAGE_ID.SC_DUP_INFO_LIST, {
    battleType: BattleConst.BATTLE_TYPE.Campaign,
    entries: [{ entryId: role.state.campaign.stage, progress: 0 }],
    finished: false,
  });
}

/** All stages before it are won. */
export function reachStage(role: Role, stage: number): void {
  role.state.campaign.stage = Math.max(stage, role.state.campaign.stage);
  tellStage(role);
  openMore(role);
}

export const campaign = {
  beginner: { campaign: { stage: 1 } },
  veteran: { campaign: { stage: Object.keys(tables.CAMPAIGN_FIG).length } },

  enter: tellStage,
} satisfies Feature;
