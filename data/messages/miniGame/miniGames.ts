/** The mini games are played on the client. The server only keeps how far a player has come in the boss game. */
import type { Descriptions } from '../Messages.ts';

export const miniGames = {
  /** `game_id` is one of `MiniGameConst.MODE`. */
  CS_MINIGAME_GET_INFO: { game_id: 'int32' },
  /** `get_value` is the highest level that was won. */
  SC_MINIGAME_GET_INFO: { game_id: 'int32', get_value: 'int32' },
  /** The level `get_value` was won for the first time. */
  CS_MINIGAME_GET_REWARD: { game_id: 'int32', get_value: 'int32' },
} as const satisfies Descriptions;

type MiniGames = typeof miniGames;
declare module '../Messages.ts' {
  interface Messages extends MiniGames {}
}
