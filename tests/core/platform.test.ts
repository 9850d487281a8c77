/*
 * Checks the platform service against a made-up host: tests put settings and SDK functions on the
 * host page through start, then question the running platform or the spies it was given. The real
 * platform and config services run here, while the engine, socket, director and tips are
 * recorders. These append to the shared steps list, so calls to different services can be compared
 * as one ordered array. start relies on the services that beforeEach has provided.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { SingletonClass } from '#core/base/SingletonClass';
import { MessageConst } from '#core/const/MessageConst';
import { GameConfig } from '#core/GameConfig';
import { GameGlobal, type ServiceClasses } from '#core/GameGlobal';
import { GamePlatform } from '#core/GamePlatform';
import { type GameSettings, hostPage, type SdkFunctions } from '#core/HostPage';
import { session } from '#core/session';
import { ResUtil } from '#core/utils/ResUtil';
import { clock, Stage } from '#engine';
import { provideServices } from '#tests/bench/services';

/** What the services around the platform were asked, in order. */
let steps: string[];

const recorder = (name: string, operations: string[]) => {
  class Recorder extends SingletonClass {}
  for (const operation of operations) {
    Object.assign(Recorder.prototype, {
      [operation]: (...args: unknown[]) => steps.push([`${name}.${operation}`, ...args].join(' ')),
    });
  }
  return Recorder as never;
};

/**
 * Settings and functions are laid on the page before init runs, because init is where the platform
 * takes up what it keeps, such as its name.
 */
function start(settings: GameSettings = {}, sdk: SdkFunctions = {}): GamePlatform {
  hostPage._game_const_ = settings;
  hostPage._base_func_ = sdk;
  GameGlobal.platform.init();
  return GameGlobal.platform;
}

beforeEach(() => {
  steps = [];
  GameGlobal.stage = new Stage(750, 1334);
  provideServices({
    platform: GamePlatform,
    config: GameConfig,
    engine: recorder('engine', ['initSystem']),
    socket: recorder('socket', ['close', 'clear']),
    director: recorder('director', ['init', 'run']),
    tips: recorder('tips', ['refuse']),
  } satisfies Partial<ServiceClasses>);
  // Emptied a second time, so that anything the recorders wrote while the services were being
  // provided does not count as a step of the test.
  steps = [];
  // hostPage is one object for the whole file, so a mini host or page left by one test would
  // otherwise still be there in the next.
  hostPage._mini_host_ = undefined;
  hostPage._page_ = undefined;
});

// ---- what the host is

test.each([
  { platform: '', is: {}, pfId: 1 },
  { platform: 'br_qm', is: {}, pfId: '11' },
  { platform: 'wx_dorn', is: { mini: true }, pfId: '15' },
  { platform: 'ks_br', is: { mini: true, a: true }, pfId: '24' },
  { platform: 'dy_br_ios', is: { b: true }, pfId: '22' },
  { platform: 'elsewhere', is: {}, pfId: 'own' },
])('a page on platform "$platform" counts as $is', ({ platform: name, is, pfId }) => {
  const sdk = { getHostLogo: () => 'host', getGameLogo: () => 'game' };
  const platform = start({ platform: name, pfId: 'own' }, sdk);
  // The table names only the flags that are true; those it leaves out count as false.
  const { mini = false, a = false, b = false } = is as Record<string, boolean>;
  expect([platform.isMiniGameHost(), platform.isHostGroupA(), platform.isHostGroupB()]).toEqual([mini, a, b]);
  expect(platform.pfId).toBe(pfId);
  // Mini hosts and group B show the host's logo. Group A alone does not decide it: "ks_br" gets
  // the host's logo because it is also a mini host.
  expect(platform.logoUrl()).toBe(mini || b ? 'host' : 'game');
});

test('the platform stays what it was at the start', () => {
  const platform = start({ platform: 'br' });
  // Changed after init on purpose: the name must have been kept by then, not read from the
  // settings at each call.
  GameGlobal.settings.platform = 'wx';
  expect(platform.platformName).toBe('br');
});

test.each<[GameSettings, boolean]>([
  [{ debug: true }, true],
  [{ debug: true, platform: 'debug' }, true],
  [{ debug: true, platform: 'br' }, false],
  [{}, false],
])('with %o the debug platform is %s', (settings, debug) => {
  expect(start(settings).isDebug()).toBe(debug);
});

test.each([
  { platform: 'wx', system: 'windows', listed: true },
  { platform: 'wx', system: 'ios', listed: false },
  { platform: 'br', system: 'windows', listed: false },
])('$system below $platform: unused resources are freed unless $listed', ({ platform, system, listed }) => {
  hostPage._mini_host_ = {
    getSystemInfoSync: () => ({ platform: system, screenWidth: 1, screenHeight: 1 }),
  } as never;
  // autoRelease is on in all three rows, so a listed system is what turns it off: "wx" on windows
  // ends with false, "wx" on ios keeps true.
  expect(start({ platform, autoRelease: true }).isHostOnListedOs()).toBe(listed);
  expect(ResUtil.autoRelease).toBe(!listed);
});

test('the once-flag counts once each time it is set', () => {
  const platform = start({ onceFlag: true });
  // The array is evaluated from left to right, so the first call uses the flag up and the second
  // finds it gone.
  expect([platform.takeOnceFlag(), platform.takeOnceFlag()]).toEqual([true, false]);
  GameGlobal.settings.onceFlag = true;
  expect(platform.takeOnceFlag()).toBe(true);
});

test.each([
  [1, true],
  ['1', true],
  [true, true],
  [2, false],
  [0, false],
  [undefined, false],
])('the launch game is forced by %o: %s', (launchGameForce, forced) => {
  expect(start({ launchGameForce }).forceLaunchGame).toBe(forced);
});

test.each<[GameSettings, boolean]>([
  [{ restricted: true, restrictLevel: 2 }, true],
  [{ restricted: true }, false],
  [{ restrictLevel: 2 }, false],
])('%o is a restricted level: %s', (settings, restricted) => {
  expect(start(settings).isRestrictedLevel).toBe(restricted);
});

// ---- requests

test('answers reach the callback on its receiver, with all that the host gives', () => {
  const platform = start(
    {},
    { login: done => (done as (...values: unknown[]) => void)({ userId: 'li' }, 2) },
  );
  const receiver = { heard: [] as unknown[] };
  // A plain function, since an arrow function would ignore the receiver that the platform binds as
  // this.
  platform.login(function (this: typeof receiver, ...values: unknown[]) {
    this.heard.push(...values);
  }, receiver);
  expect(receiver.heard).toEqual([{ userId: 'li' }, 2]);
  // The host still answers when no callback was given, and that answer must not throw.
  expect(() => platform.login()).not.toThrow();
});

test('nobody is asked for the servers of no account', () => {
  const getServerList = vi.fn();
  const platform = start({}, { getServerList });
  platform.getServerList('', () => {});
  expect(getServerList).not.toHaveBeenCalled();
  // Without a callback of the caller's, the host still gets a function to answer to.
  platform.getServerList('li');
  expect(getServerList).toHaveBeenCalledWith('li', expect.any(Function));
});

test.each<[GameSettings, boolean]>([
  [{ appMode: true, payOff: true }, false],
  [{ appMode: true }, true],
  [{ payOff: true }, true],
])('with %o players can pay: %s', (settings, paid) => {
  const pay = vi.fn();
  start(settings, { pay }).pay({ itemId: 1 }, () => {});
  // Paying stops only when appMode and payOff are both set; either one alone lets the request
  // through.
  expect(pay).toHaveBeenCalledTimes(paid ? 1 : 0);
});

test.each<[GameSettings, SdkFunctions, boolean]>([
  [{}, { share() {} }, true],
  [{}, {}, false],
  [{ restricted: true }, { share() {} }, false],
  [{ shareOff: true }, { share() {} }, false],
])('with %o and %o players can share: %s', (settings, sdk, can) => {
  expect(start(settings, sdk).canShare()).toBe(can);
});

test('the client checks texts itself when the host does not', () => {
  const platform = start();
  GameGlobal.config.setSensitiveWords({ words: ['坏话'] });
  const done = vi.fn();
  // The listed word is split by a dot here and must be found all the same. A refused text leads to
  // a tip and no callback, so callers hear only of texts that pass.
  platform.checkText('说 坏.话', done);
  expect(done).not.toHaveBeenCalled();
  expect(steps).toEqual([expect.stringContaining('tips.refuse')]);
  platform.checkText('好话', done);
  expect(done.mock.calls).toEqual([[]]);

  const checkText = vi.fn();
  // Put in place after init, so the platform has to look the function up when it is called. From
  // here on the host decides, even about a word that the client's own list would refuse.
  hostPage._base_func_ = { checkText };
  platform.checkText('坏话', done);
  expect(done).toHaveBeenCalledTimes(1);
  // Answers in the host's place by running the callback it was handed. Until then done stays at
  // one call, which shows that the client waits.
  checkText.mock.calls[0]?.[1]();
  expect(done).toHaveBeenCalledTimes(2);
});

test('a report of a battle names the version', () => {
  const reportBattleError = vi.fn();
  start({ version: '1.2.3' }, { reportBattleError }).reportBattleError(1, 2, 3, 'text');
  expect(reportBattleError).toHaveBeenCalledWith(1, 2, 3, 'text', '1.2.3');
});

// ---- restart

test('a restart ends the connection, then begins anew with the login', () => {
  const { messager } = GameGlobal;
  start({ roleKey: 7 }, { notifyRestart: flag => steps.push(`notifyRestart ${flag}`) });
  hostPage._page_ = { reload: () => steps.push('reload') } as never;
  const old = vi.fn();
  // Registered before the restart and expected to stay silent: old listeners must be gone before
  // the new start is announced.
  messager.addListener(MessageConst.GAME_START, old, null);
  // Adds its listener during the restart, as systems do when they are set up. It hears the game
  // start only if the listeners are cleared before this call and the message is sent after it.
  GameGlobal.engine.initSystem = () => {
    steps.push('engine.initSystem');
    messager.addListener(MessageConst.GAME_START, () => steps.push('game start'), null);
  };
  GameGlobal.director.run = scene => {
    // Windows that leave may still write for their role, and begin something.
    steps.push(`scene ${scene} for role ${GameGlobal.settings.roleKey}`);
    // With a delay of 0 this would be due at the next frame. The frame run after the restart gives
    // it that chance, so its absence from the steps shows that the session's timers were dropped
    // after the scene change.
    session.after(0, () => steps.push('it happens to the next player'));
    return null;
  };

  hostPage.restart?.();
  clock.frame();
  expect(steps).toEqual([
    'socket.close',
    'socket.clear',
    'engine.initSystem',
    'game start',
    'scene 0 for role 7',
    'notifyRestart false',
    'reload',
  ]);
  expect(old).not.toHaveBeenCalled();
  // The role key is still 7 while the director changes the scene, as the steps show, and is
  // cleared only afterwards.
  expect(GameGlobal.settings.roleKey).toBeUndefined();
});
