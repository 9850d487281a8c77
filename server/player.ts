/** The role itself: name, figure, level and money. */
import { ServerConst } from '#core/const/ServerConst';
import { tables } from '../data/tables/levels.ts';
import { moneyOf } from './bag.ts';
import type { Feature } from './Feature.ts';

/**
 * Keeps level, experience and login days of a role, and sends them with its money and figure when
 * it enters. `enter` counts the day first, so the client gets the new number.
 */
const { CS_ENTER_GAME_SUCCESS, SC_PLAYER_BASE_DATA } = ServerConst.MESSAGE_ID;

declare module './Role.ts' {
  interface RoleParts {
    player: {
      level: number;
      exp: number;
      vipLevel: number;
      /** Days on which the role was in the game. */
      loginDays: number;
    };
  }
}

const levels: Record<number, { exp: number }> = tables.LEVEL_EXP_FIG;

/**
 * The veteran's level is the number of rows in the level table, which is the highest level as long
 * as the rows run from 1 without gaps.
 */
export const player = {
  beginner: { player: { level: 1, exp: 0, vipLevel: 0, loginDays: 0 } },
  veteran: { player: { level: Object.keys(levels).length, exp: 0, vipLevel: 12, loginDays: 365 } },

  /** Tells only that the client has come so far. */
  requests: { [CS_ENTER_GAME_SUCCESS]() {} },

  enter(role) {
    const { id, name, sex, camp, enteredAt, player } = role.state;
    // Zero days means the first entry, which counts although no day has passed.
    if (player.loginDays === 0 || role.world.clock.daysSince(enteredAt) > 0) player.loginDays++;
    role.send(SC_PLAYER_BASE_DATA, {
      ...moneyOf(role),
      ...player,
      maxExp: levels[player.level]?.exp ?? 0,
      roleId: id,
      roleName: name,
      sex,
      figureKind: sex,
      figureClass: camp,
      unionId: 0,
      profileValue: 0,
      profileValue2: 0,
      rechargeTotal: 0,
      purchasedChargeIds: [],
    });
  },
} satisfies Feature;
