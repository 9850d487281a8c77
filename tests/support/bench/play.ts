/** The game with a player in it: all features have come up, and the main screen is open. */

import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { FeatureId } from '#data/const/SystemConst';
import type { Replies } from '#data/messages/Messages';
import { player } from '#data/messages/main/player';
import { GameCtrl } from '#game/ctrl/GameCtrl';
import { LoginCtrl } from '#game/ctrl/LoginCtrl';
import { MainEntry } from '#game/MainEntry';
import { MainScene } from '#game/scene/MainScene';
import { blank } from '../records/blank.ts';
import { type GameOptions, startGame } from './game.ts';

const { SC_PLAYER_BASE_DATA, SC_PLAYER_BASE_DATA_END, SC_SYSTEM_OPEN_LIST, SC_SERVER_TIME } =
  ServerConst.MESSAGE_ID;

type Role = Replies[typeof SC_PLAYER_BASE_DATA];

export interface PlayOptions extends GameOptions {
  /**
   * Laid over the default player field by field: `{ level: 50 }` changes the level and keeps role
   * id 7 and the name.
   */
  role?: Partial<Role>;
  /** Features that are open. */
  open?: readonly FeatureId[];
}

export const OWN_ROLE = 7;

/**
 * Needs no `await`, unlike `startInWorld`: the test itself plays the server, and each reply is
 * handed over before the next step.
 */
export function startPlay({
  role,
  open = [],
  ...options
}: PlayOptions = {}): ReturnType<typeof startGame<Record<never, never>>> {
  // The caller's `road` is spread last, so a test can still replace either controller; classes
  // named by neither come from the empty road.
  const game = startGame({ ...options, road: { GameCtrl, LoginCtrl, ...options.road } });
  // In whole seconds of the bench's stopped clock, which `startGame` has set up by now.
  game.reply(SC_SERVER_TIME, { time: Math.floor(Date.now() / 1000) });
  new MainEntry();
  MainScene.windows = { ...MainScene.windows, ...options.windows };
  const own = { roleId: OWN_ROLE, roleName: '叶凡', level: 30, figureKind: 1, figureClass: 1 };
  game.reply(SC_PLAYER_BASE_DATA, blank(player.SC_PLAYER_BASE_DATA, { ...own, ...role }));
  game.reply(SC_SYSTEM_OPEN_LIST, { ids: [...open] });
  game.reply(SC_PLAYER_BASE_DATA_END, {});
  game.frames();
  // As `open` does after its frame: the player has seen the screen by now.
  GameGlobal.viewer.guard.settle();
  return game;
}
