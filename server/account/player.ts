/** The role itself: name, figure, level and money. */
import { CommonConst } from '#data/const/CommonConst';
import { LoginConst } from '#data/const/LoginConst';
import { PlayerConst } from '#data/const/PlayerConst';
import { ServerConst } from '#data/const/ServerConst';
import { tables } from '../../data/tables/main/levels.ts';
import { powerOf } from '../hero/HeroRoster.ts';
import { moneyOf, pay } from '../shop/bag.ts';
import { guildOf } from '../union/Unions.ts';
import type { Feature } from '../world/Feature.ts';
import { nameResult, tidyName } from '../world/people/PlayerNames.ts';
import { Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { mayEarnLook } from './EarnedLooks.ts';
import { openMore } from './openFeatures.ts';

const { CS_REQUEST_RENAME } = ServerConst.MESSAGE_ID;
const { SC_PLAYER_ATTR, SC_PLAYER_BASE_DATA, SC_PLAYER_LEVEL_UP, SC_STR_PLAYER_ATTR } =
  ServerConst.MESSAGE_ID;
const { CREATE_RESULT } = LoginConst;

declare module '../world/Role.ts' {
  interface RoleParts {
    player: {
      level: number;
      /**
       * Counted from the start of the present level, not over the whole life of the role.
       */
      exp: number;
      vipLevel: number;
      /** Days on which the role was in the game. */
      loginDays: number;
    };
  }
}

/**
 * The number of rows serves as the highest level, so the table must number its levels from 1
 * without gaps.
 */
const HIGHEST_LEVEL = Object.keys(tables.LEVEL_EXP_FIG).length;

const NAME_CARD = 209_901;
/** What is wrong with a name, as codes of the error-code table. */
const NAME_FAULTS: Partial<Record<number, number>> = {
  [CREATE_RESULT.ERR_LENLIMIT]: 4108,
  [CREATE_RESULT.ERR_WORDS]: 4109,
  [CREATE_RESULT.ERR_WORDS2]: 4109,
  [CREATE_RESULT.ERR_EXSITNAME]: 4110,
};

/**
 * What it takes to get from this level to the next. A level without a row gives 0.
 */
const expOf = (level: number): number => readRow('LEVEL_EXP_FIG', level)?.exp ?? 0;

/**
 * Experience beyond a level is carried into the next, and one gain may pass several levels. With
 * 30 gathered at level 1, which takes 100, a gain of 100 makes 130: level 2 begins with 30. If
 * level 2 took only 20, the loop would go on to level 3 with 10.
 */
export function gainExp(role: Role, amount: number): void {
  const { player } = role.state;
  const before = player.level;
  player.exp += amount;
  while (player.level < HIGHEST_LEVEL && player.exp >= expOf(player.level)) {
    player.exp -= expOf(player.level);
    player.level++;
  }
  // Nothing is gathered at the highest level; what the loop has left over is dropped.
  if (player.level === HIGHEST_LEVEL) player.exp = 0;
  // This runs once after the loop, however many levels were passed, so the message carries the
  // final level. It must follow the loop because openMore compares the conditions of features with
  // the level in the state.
  if (player.level > before) {
    mayEarnLook(role);
    role.send(SC_PLAYER_LEVEL_UP, { level: player.level, maxExp: expOf(player.level) });
    openMore(role);
  }
  const changes = [{ id: PlayerConst.PROPERTY.PRO_PLAYER_EXP, value: player.exp }];
  role.send(SC_PLAYER_ATTR, { reason: 0, changes });
}

/** So many hundredths of what the present level takes. */
export const gainPercent = (role: Role, percent: number): void =>
  gainExp(role, Math.ceil((percent * expOf(role.state.player.level)) / 100));

/**
 * Gives just enough to arrive at the level with nothing over. From level 3 with 40 gathered, where
 * levels 3 and 4 take 100 and 150, level 5 needs -40 + 100 + 150 = 210. A role already there gets
 * a sum of 0 or less, so nothing happens, and a target above the highest level is cut down to it.
 */
export function reachLevel(role: Role, level: number): void {
  const { player } = role.state;
  let missing = -player.exp;
  for (let next = player.level; next < Math.min(level, HIGHEST_LEVEL); next++) missing += expOf(next);
  if (missing > 0) gainExp(role, missing);
}

/**
 * Sends the whole record rather than changes. Fields written later win over those of the same name
 * spread in before them, and a role without a guild has unionId 0.
 */
export function tellRole(role: Role): void {
  const { id, name, sex, camp, player } = role.state;
  role.send(SC_PLAYER_BASE_DATA, {
    ...moneyOf(role),
    ...player,
    maxExp: expOf(player.level),
    roleId: id,
    roleName: name,
    sex,
    figureKind: sex,
    figureClass: camp,
    unionId: guildOf(role)?.id ?? 0,
    profileValue: powerOf(role),
    profileValue2: 0,
    rechargeTotal: role.state.payments.total,
    purchasedChargeIds: role.state.payments.products,
  });
}

export const player = {
  beginner: { player: { level: 1, exp: 0, vipLevel: 0, loginDays: 0 } },
  veteran: { player: { level: HIGHEST_LEVEL, exp: 0, vipLevel: 12, loginDays: 365 } },

  enter(role) {
    const { enteredAt, player } = role.state;
    // The first entry counts at once, later ones only when enteredAt lies on an earlier day. It
    // must therefore still hold the previous entry here. Coming back on the same day adds nothing.
    if (player.loginDays === 0 || role.world.clock.daysSince(enteredAt) > 0) player.loginDays++;
    tellRole(role);
  },
  newDay(role) {
    // Days without the role do not count.
    if (!role.client) return;
    // Covers roles that stay in the game as the day changes; for the others the next entry counts
    // the day.
    const { player } = role.state;
    player.loginDays++;
    const changes = [{ id: PlayerConst.PROPERTY.PRO_LOGIN_DAY, value: player.loginDays }];
    role.send(SC_PLAYER_ATTR, { reason: 0, changes });
  },
  requests: {
    [CS_REQUEST_RENAME](role, { name: typed }) {
      const name = tidyName(typed);
      const fault = NAME_FAULTS[nameResult(role.world, name, role.state.server)];
      if (fault) throw new Refusal(fault);
      const reason = CommonConst.ITEM_SOURCE.SOURCE_USE_ITEM;
      // Payment comes after the check of the name and before the change, so a bad name costs
      // nothing, and an error thrown while paying leaves the old name.
      pay(role, [[NAME_CARD, 1]], reason);
      role.state.name = name;
      const changes = [{ id: PlayerConst.PROPERTY.PRO_PLAYER_NAME, value: name }];
      role.send(SC_STR_PLAYER_ATTR, { reason, changes });
    },
  },
} satisfies Feature;
