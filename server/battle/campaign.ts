/** How far the role has come in the campaign, and the battles on its way. */
import { BattleConst } from '#data/const/BattleConst';
import { CommonConst } from '#data/const/CommonConst';
import { BOUND_JADE, JADE, RECRUIT_TICKET } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { LAST_STAGE, monsterStrengthAt, placeOf, STAGE_CAP } from '../../data/tables/fuben/campaign.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { mayEarnLook } from '../account/EarnedLooks.ts';
import { openMore } from '../account/openFeatures.ts';
import { gainExp } from '../account/player.ts';
import { award } from '../shop/bag.ts';
import { reachTasks, VETERAN_STAGE } from '../shop/stageTasks.ts';
import type { Feature } from '../world/Feature.ts';
import { CANNOT_BE_FOUGHT, NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { SEEDS } from './Battlefield.ts';
import type { BattleKind } from './BattleKind.ts';
import { monsterSide } from './BattleSides.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    /** The stage that the role fights for, and the fights that it has won there. */
    campaign: { stage: number; progress: number };
  }
}

const { SOURCE_TO_YUANZHENG } = CommonConst.ITEM_SOURCE;

/** Those whom the heroes meet on their way are weaker than those who wait with the boss. */
const ON_THE_WAY = 0.7;

/** Screens choose one of two grounds by it: each place along the way keeps its own, and the next one has the other. */
const seedAt = (stage: number): number => 2 * Math.floor((Math.random() * SEEDS) / 2) + (placeOf(stage) % 2);

function tellStage(role: Role): void {
  const { stage, progress } = role.state.campaign;
  role.send(ServerConst.MESSAGE_ID.SC_DUP_INFO_LIST, {
    battleType: BattleConst.BATTLE_TYPE.Campaign,
    entries: [{ entryId: stage, progress }],
    finished: false,
  });
}

/** All stages before it are won. */
export function reachStage(role: Role, stage: number): void {
  const { campaign } = role.state;
  const before = campaign.stage;
  if (stage > before) {
    campaign.stage = Math.min(LAST_STAGE, stage);
    campaign.progress = 0;
    mayEarnLook(role);
  }
  tellStage(role);
  reachTasks(role, before);
  openMore(role);
}

/** What players take along, besides whatever the stage itself brings. */
const FOR_THE_WAY: readonly ItemCount[] = [
  [JADE, 500],
  [BOUND_JADE, 300],
  [RECRUIT_TICKET, 10],
];

/** The boss of the stage, or with the flag 0 others on the way. */
const stageBattles: BattleKind = {
  challenge(role, { id, bossFlag }) {
    const { stage, progress } = role.state.campaign;
    const row = readRow('CAMPAIGN_FIG', id);
    const isReady = row && progress >= row.needed && stage !== STAGE_CAP && stage < LAST_STAGE;
    if (!row || id !== stage || (bossFlag && !isReady)) throw new Refusal(CANNOT_BE_FOUGHT);
    const strength = monsterStrengthAt(stage) * (bossFlag ? 1 : ON_THE_WAY);
    return {
      defender: monsterSide(row.bossGroups[0] ?? 0, strength, Boolean(bossFlag)),
      seed: seedAt(id),
    };
  },

  end(role, { id, bossFlag, won }) {
    const { campaign } = role.state;
    const row = readRow('CAMPAIGN_FIG', id);
    if (!won || !row || id !== campaign.stage) return;
    if (!bossFlag) {
      campaign.progress = Math.min(row.needed, campaign.progress + 1);
      tellStage(role);
      return;
    }
    reachStage(role, id + 1);
    gainExp(role, row.exp);
    return { gains: row.rewards };
  },
};

export const campaign = {
  beginner: { campaign: { stage: 1, progress: 0 } },
  /** Far on the expedition, the boss waits, and there are more to come. */
  veteran: { campaign: { stage: VETERAN_STAGE, progress: 3 } },
  /** Three stages make a level. */
  grown: level => ({ campaign: { stage: Math.min(LAST_STAGE, 3 * level), progress: 0 } }),

  enter: tellStage,
  battles: { [BattleConst.BATTLE_TYPE.Campaign]: stageBattles },

  requests: {
    /** The stage at the cap counts as won. */
    [ServerConst.MESSAGE_ID.CS_BATTLE_TO_YUANZHENG](role) {
      const row = readRow('CAMPAIGN_FIG', STAGE_CAP);
      if (!row || role.state.campaign.stage !== STAGE_CAP) throw new Refusal(NOT_NOW);
      const gains = [...FOR_THE_WAY, ...row.rewards];
      award(role, gains, SOURCE_TO_YUANZHENG);
      reachStage(role, STAGE_CAP + 1);
      gainExp(role, row.exp);
    },
  },
} satisfies Feature;
