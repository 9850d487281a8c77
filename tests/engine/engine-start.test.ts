/*
 * Checks how the game starts, restarts, loads its resources and reports its errors. `startGame`
 * takes replacements for classes, screen, settings and host functions, and fills `GameGlobal`,
 * through which the tests then reach the services. Errors arrive in two ways, by calling the
 * global handler directly or by throwing inside clock callbacks, and both lead to the host's
 * `reportError`.
 */
import { expect, test, vi } from 'vitest';
import { BaseCtrl } from '#core/base/BaseCtrl';
import { BaseScene } from '#core/base/BaseScene';
import { MessageConst } from '#core/const/MessageConst';
import { SceneConst } from '#core/const/SceneConst';
import { gameCtrl, loginCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { XXTEA } from '#core/utils/crypt/XXTEA';
import { ResConst } from '#data/const/ResConst';
import { assets, clock } from '#engine';
import { files } from '#tests/bench/files';
import { startGame } from '#tests/bench/game';

test('the login scene finds the services, its controllers and the size of the screen', () => {
  const steps: unknown[] = [];
  class LoginCtrl extends BaseCtrl {
    override init(): void {
      // The steps show the order of a start: controllers are initialised first, then `GAME_START`
      // is sent, then the scene is initialised. A controller that registers in `init` therefore
      // doesn't miss the event.
      GameGlobal.messager.addListener(MessageConst.GAME_START, () => steps.push('start'), this);
    }
  }
  class LoginScene extends BaseScene {
    override init(): void {
      steps.push(loginCtrl() instanceof LoginCtrl, GameGlobal.stage.height);
    }
  }
  startGame({ road: { LoginCtrl, LoginScene }, screen: { width: 360, height: 800 } });
  // The stage is 750 points wide, so a screen of 360 by 800 gives 800 * 750 / 360 = 1666.67, cut
  // to 1666.
  expect(steps).toEqual(['start', true, 1666]);
  expect(GameGlobal.director.currentScene).toBeInstanceOf(LoginScene);
});

test('a restart brings new controllers and a new login scene, and keeps the other scenes', () => {
  startGame();
  const { director, platform } = GameGlobal;
  const before = [loginCtrl(), gameCtrl(), director.currentScene];
  platform.restart();
  const after = [loginCtrl(), gameCtrl(), director.currentScene];
  for (const [i, part] of after.entries()) expect(part).not.toBe(before[i]);
  // The loading scene can still be run after the restart, so its registration was kept.
  expect(director.run(SceneConst.SCENE_ID.LOADING)).not.toBeNull();
});

test('the game hears when the player leaves and comes back', () => {
  const game = startGame();
  const told: unknown[] = [];
  for (const event of [MessageConst.GAME_PAUSE, MessageConst.GAME_RESUME]) {
    GameGlobal.messager.addListener(event, (...values) => told.push([event, ...values]), null);
  }
  game.setHidden(true);
  game.wait(10_000);
  game.setHidden(false);
  // Each event comes once and without values, however long the game was hidden.
  expect(told).toEqual([['GAME_PAUSE'], ['GAME_RESUME']]);
});

test('resources get their version, and are deciphered by type', async () => {
  const game = startGame({ settings: { version: '1.2.3' } });
  assets.add({ name: 'secret', type: ResConst.ENCRYPTED_JSON, url: 'secret' });
  // The version is part of the address under which the file is looked up. The type given above,
  // not the name, decides that the content is deciphered before it is parsed.
  files.set('secret?v=1.2.3', XXTEA.encrypt('{"answer":42}', ResConst.RESOURCE_KEY));
  void assets.load('secret');
  await game.loaded();
  expect(assets.get('secret')).toEqual({ answer: 42 });
});

const broken = new Error('gone wrong');
const unreadable = {
  // Reading the stack throws, so the handler has to guard even this access or it would fail while
  // reporting.
  get stack() {
    throw broken;
  },
};

test.each<[string, unknown, string]>([
  ['with its stack', broken, `\n${broken.stack}`],
  ['without a stack', 'a text', '\na text'],
  ['without an error object', undefined, '\n'],
  ['that cannot be read', unreadable, '\nThe error cannot be read'],
])('the publisher hears of an uncaught error %s', (_, error, ending) => {
  const reportError = vi.fn();
  startGame({ sdk: { reportError } });
  globalThis.onerror?.('Oh', 'Main.js', 1, 1, error as Error);
  expect(reportError).toHaveBeenCalledExactlyOnceWith(`Client error: Oh${ending}`);
});

// The columns are debug mode, calls to the host and the final count. The third error is still
// counted but no longer reported, hence 2 and 3; in debug mode neither happens.
test.each([
  [false, 2, 3],
  [true, 0, 0],
])('only two errors of a run are reported, and none while debugging (%s)', (debug, reports, counted) => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const reportError = vi.fn();
  const game = startGame({ settings: { debug }, sdk: { reportError } });
  for (const delay of [1, 2, 3]) {
    // Each error gets its own timer, so one that throws must not keep the later ones from running.
    clock.after(delay, () => {
      throw broken;
    });
  }
  game.frames();
  expect(game.errors()).toEqual([broken, broken, broken]);
  expect(reportError).toHaveBeenCalledTimes(reports);
  expect(GameGlobal.errorReportCount).toBe(counted);
});
