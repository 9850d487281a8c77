/**
 * How far players have come in the boss game. It is fought on the client, so all that can be checked of a victory is
 * that its level comes next; each is paid once.
 */
import { CommonConst } from '#data/const/CommonConst';
import { MiniGameConst } from '#data/const/MiniGameConst';
import { ServerConst } from '#data/const/ServerConst';
import { award } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { CANNOT_BE_CLAIMED, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    /** The highest level that was won. */
    miniGames: { boss: number };
  }
}

const ID = ServerConst.MESSAGE_ID;
const { BOSS } = MiniGameConst.MODE;
const { SOURCE_TARGET_REWARD } = CommonConst.ITEM_SOURCE;

function tellProgress(role: Role): void {
  role.send(ID.SC_MINIGAME_GET_INFO, { game_id: BOSS, get_value: role.state.miniGames.boss });
}

export const miniGames = {
  beginner: { miniGames: { boss: 0 } },
  veteran: { miniGames: { boss: 3 } },

  requests: {
    [ID.CS_MINIGAME_GET_INFO](role, { game_id }) {
      if (game_id === BOSS) tellProgress(role);
    },
    [ID.CS_MINIGAME_GET_REWARD](role, { game_id, get_value: level }) {
      const progress = role.state.miniGames;
      const row = readRow('MINIGAME_1_MAP_FIG', level);
      if (game_id !== BOSS || row?.game !== BOSS || level !== progress.boss + 1)
        throw new Refusal(CANNOT_BE_CLAIMED);
      progress.boss = level;
      award(role, row.rewards, SOURCE_TARGET_REWARD);
      tellProgress(role);
    },
  },
} satisfies Feature;
