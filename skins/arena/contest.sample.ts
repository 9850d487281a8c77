/*
 * Builds sample arguments for opening the replay, player choice and bet confirmation windows.
 */
import type { WindowArguments } from '#core/GameViewer';

/**
 * `times` also serves as the replay's id, so it must differ between the games of one list.
 */
const game = (times: number, isWin: boolean) => ({
  vadioId: String(times),
  isWin,
  round: 1,
  times,
  leftId: 208_001,
  left: '8服 素衣问剑',
  rightId: 208_002,
  right: '8服 苍狼逐月',
});

/**
 * Each entry is the list of arguments for one window, hence the double brackets around the games.
 * The last argument of the bet is a callback that does nothing.
 */
export const args = {
  CROSS_BATTLE_RESHOW: [[game(1, true), game(2, false), game(3, true)]],
  CROSS_GUESS_PLAYER: [201],
  GUESS_ALERT_VIEW: [
    1,
    [
      [1037, 60],
      [1001, 40],
    ],
    '30%',
    () => {},
  ],
} satisfies WindowArguments;
