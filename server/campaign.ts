/** How far the role has come in the campaign. */
import { BattleConst } from '#core/const/BattleConst';
import { ServerConst } from '#core/const/ServerConst';
import { tables } from '../data/tables/campaign.ts';
import type { Feature } from './Feature.ts';

declare module './Role.ts' {
  interface RoleParts {
    /** The stage that the role fights for. */
    campaign: { stage: number };
  }
}

export const campaign = {
  beginner: { campaign: { stage: 1 } },
  veteran: { campaign: { stage: Object.keys(tables.CAMPAIGN_FIG).length } },

  enter(role) {
    role.send(ServerConst.MESSAGE_ID.SC_DUP_INFO_LIST, {
      battleType: BattleConst.BATTLE_TYPE.Campaign,
      entries: [{ entryId: role.state.campaign.stage, progress: 0 }],
      finished: false,
    });
  },
} satisfies Feature;
