/** Rewards for the stages of the campaign that a role has won. */
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { tables } from '../../data/tables/shop/stageRewards.ts';
import type { Feature } from '../world/Feature.ts';
import { checkClaim } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { earn, showGains } from './bag.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    stageTasks: { claimed: number[] };
  }
}

const { CS_REQUEST_TASK_AWARD, SC_TASK_INFO } = ServerConst.MESSAGE_ID;
const { SC_TASK_CAN_GET_LIST_UPDATE, SC_TASK_GETTED_LIST_UPDATE } = ServerConst.MESSAGE_ID;
const { SOURCE_TARGET_REWARD } = CommonConst.ITEM_SOURCE;

/**
 * Integer keys are listed in ascending order, so the pairs stand by id; claimedBefore depends on
 * that when it cuts off the end.
 */
const stages = Object.entries(tables.SHOW_TARGET_FIG).map(([id, { need }]) => [Number(id), need] as const);

/**
 * The stage a role stands at is not won yet: at stage 12, a need of 11 is reached and one of 12 is
 * not.
 */
const isReached = ({ state }: Role, stage: number): boolean => stage < state.campaign.stage;

/** To be called when a role fights for another stage than before. */
export function reachTasks(role: Role, before: number): void {
  // Going from stage 10 to 12 reports the needs 10 and 11; those below 10 were already reached at
  // `before`.
  const ids = stages.filter(([, stage]) => isReached(role, stage) && stage >= before).map(([id]) => id);
  if (ids.length > 0) role.send(SC_TASK_CAN_GET_LIST_UPDATE, { ids });
}

/** Where the veteran fights. */
export const VETERAN_STAGE = 580;
/**
 * Cut from the end of the list by id, so these two stay out of `claimed` and enter can offer them
 * as claimable.
 */
const LEFT = 2;

/** Whoever fights there has taken all rewards before it but the last ones. */
export const claimedBefore = (stage: number): number[] =>
  stages
    .filter(([, need]) => need < stage)
    .map(([id]) => id)
    .slice(0, -LEFT);

export const stageTasks = {
  beginner: { stageTasks: { claimed: [] } },
  veteran: { stageTasks: { claimed: claimedBefore(VETERAN_STAGE) } },

  enter(role) {
    const { claimed } = role.state.stageTasks;
    const reached = stages.filter(([id, stage]) => isReached(role, stage) && !claimed.includes(id));
    role.send(SC_TASK_INFO, { claimable: reached.map(([id]) => id), claimed });
  },
  requests: {
    [CS_REQUEST_TASK_AWARD](role, { id }) {
      const { claimed } = role.state.stageTasks;
      const row = readRow('SHOW_TARGET_FIG', id);
      // The lines below read `row` without a check of their own, so they rely on checkClaim not to
      // return for an unknown id.
      checkClaim(row && isReached(role, row.need), claimed.includes(id));
      // `claimed` is the array in the role's state itself, so this push is what makes a second
      // request for the same reward fail.
      claimed.push(id);
      earn(role, row.rewards, SOURCE_TARGET_REWARD);
      role.send(SC_TASK_GETTED_LIST_UPDATE, { id });
      showGains(role, row.rewards, SOURCE_TARGET_REWARD);
    },
  },
} satisfies Feature;
