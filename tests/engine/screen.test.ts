/*
 * Feeds ScreenAdapter faked screens and hosts and reads back what adapt leaves in GameGlobal: the
 * scale mode and height of the stage, and the insets. The sizes come from the page, the display or
 * a mini-game host, depending on what a test sets up, and the fakes must be in place before adapt
 * runs. The stage starts at 750 by 1334; in the cases here a slimmer screen makes it higher, while
 * a wider one leaves 1334.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { ScreenAdapter } from '#core/adapter/ScreenAdapter';
import { PlatformConst } from '#core/const/PlatformConst';
import { GameGlobal } from '#core/GameGlobal';
import { type HostSystemInfo, hostPage } from '#core/HostPage';
import { Stage } from '#engine';
import { host, provideServices } from '#tests/bench/services';
import { FakeHost } from '#tests/bench/sockets';

const ANDROID = 'Mozilla/5.0 (Linux; Android 14)';
const IPHONE = 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X)';
const IPAD = 'Mozilla/5.0 (iPad; CPU OS 17_0 like Mac OS X)';

beforeEach(() => {
  provideServices();
  GameGlobal.stage = new Stage(750, 1334);
  // GameGlobal and the static screenHeight outlive a test, so both are put back by hand.
  Object.assign(GameGlobal, { hasTopInset: false, topInset: 60 });
  ScreenAdapter.screenHeight = 0;
});

afterEach(() => {
  vi.unstubAllGlobals();
  // The host objects are plain fields of hostPage, which unstubAllGlobals does not touch. Left in
  // place, they would make later browser tests look like a mini-game.
  hostPage._mini_host_ = undefined;
  hostPage._mini_host_b_ = undefined;
});

/** What came out: scale mode, stage height, and the top inset if windows keep clear of it. */
function outcome(): unknown[] {
  const { stage, hasTopInset, topInset } = GameGlobal;
  // Gives false without an inset and the number with one, so a leftover topInset of 60 does not
  // show up as a result.
  return [stage.scaleMode, stage.height, hasTopInset && topInset];
}

describe('in a browser', () => {
  // The expected height is the page height brought to a width of 750, with 1334 as the lower
  // bound: 2340 * 750 / 1080 = 1625 and 812 * 750 / 375 = 1624, while 553 * 750 / 375 = 1106 gives
  // 1334.
  test.each([
    ['a phone of the design', ANDROID, 1080, 1920, ['fixedWidth', 1334, false]],
    ['a tall phone', ANDROID, 1080, 2340, ['fixedWidth', 1625, false]],
    ['a computer', 'Windows', 1920, 1080, ['fixedWidth', 1334, false]],
    ['an iPad', IPAD, 768, 1024, ['fixedWidth', 1334, false]],
    ['a slim iPad', IPAD, 834, 1194, ['fixedWidth', 1334, false]],
    ['an old iPhone', IPHONE, 375, 667, ['fixedWidth', 1334, false]],
    ['a small iPhone below the bars of its browser', IPHONE, 375, 553, ['fixedWidth', 1334, false]],
    ['an iPhone with a notch', IPHONE, 375, 812, ['fixedWidth', 1624, 60]],
  ])('%s', (_, userAgent, width, height, expected) => {
    vi.stubGlobal('navigator', { userAgent });
    vi.stubGlobal('document', {
      getElementById: () => ({ getBoundingClientRect: () => ({ width, height }) }),
    });
    new ScreenAdapter().adapt();
    expect(outcome()).toEqual(expected);
    // A safe area told by the page counts on every device in the table, also where the first run
    // found no inset.
    vi.stubGlobal('pageSafeArea', { top: 40, bottom: 0 });
    new ScreenAdapter().adapt();
    // The larger ratio wins. For 375 by 553 these are 2 and about 2.41, so 40 becomes 96.5 and is
    // rounded up to 97.
    const scale = Math.max(750 / width, 1334 / height);
    expect(GameGlobal).toMatchObject({
      hasTopInset: true,
      topInset: Math.ceil(40 * scale),
      hasBottomInset: false,
    });
  });

  test('the display counts while the page has no room for the game, and a named tablet is one', () => {
    vi.stubGlobal('navigator', { userAgent: IPHONE });
    vi.stubGlobal('document', { getElementById: () => null });
    vi.stubGlobal('screen', { width: 375, height: 812 });
    new ScreenAdapter().adapt();
    expect(outcome()).toEqual(['fixedWidth', 1624, 60]);
    // The setting outweighs the user agent, which still names a phone.
    GameGlobal.settings.deviceType = 'pad';
    new ScreenAdapter().adapt();
    expect(GameGlobal.stage.scaleMode).toBe('showAll');
  });
});

test('in an app that tells its own inset the stage stays as the page has set it', () => {
  host.name = PlatformConst.IN_APP_PAGE;
  GameGlobal.stage.scaleMode = 'showAll';
  vi.stubGlobal('pageHasTopInset', true);
  vi.stubGlobal('pageTopInset', 44);
  new ScreenAdapter().adapt();
  // The inset of 44 is taken as it is, without scaling.
  expect(outcome()).toEqual(['showAll', 1334, 44]);
});

describe('in a mini-game host', () => {
  const TALL = { screenWidth: 375, screenHeight: 812 };

  /** Starts in a host that answers with this. */
  function start(name: '_mini_host_' | '_mini_host_b_', info: HostSystemInfo, menuTop = 0): void {
    const page = Object.assign(new FakeHost(), {
      // The answer comes synchronously, so the result can be read right after adapt.
      getSystemInfo: ({ success }: { success: (info: HostSystemInfo) => void }) => success(info),
      getMenuButtonRect: () => ({ top: menuTop, height: 32 }),
    });
    hostPage[name] = page;
    vi.stubGlobal('navigator', { userAgent: ANDROID });
    new ScreenAdapter().adapt();
  }

  // The two menu rows differ in the top of the button alone. With its height of 32 it ends at 56
  // or at 42, below or above the safe area of 44. The inset of 88 is that 44 times the scale 750 /
  // 375 = 2.
  test.each([
    ['a high status bar', { ...TALL, statusBarHeight: 25 }, 0, 60],
    ['a low menu button', { ...TALL, statusBarHeight: 20, safeArea: { top: 44 } }, 24, 88],
    ['a menu button higher up', { ...TALL, statusBarHeight: 20, safeArea: { top: 44 } }, 10, false],
    ['nothing at the top', TALL, 0, false],
  ])('%s', (_, info, menuTop, inset) => {
    host.miniGame = true;
    start('_mini_host_', info, menuTop);
    expect(outcome()).toEqual(['fixedWidth', 1624, inset]);
  });

  // Both rows report the same status bar and safe area, so the flags and settings alone decide the
  // outcome.
  test.each([
    ['a listed system has no inset', { listedOs: true }, {}, false],
    [
      'a slim screen of group A has one inside the app',
      { groupA: true, listedOs: true },
      { appMode: true },
      88,
    ],
  ])('%s', (_, flags, settings, inset) => {
    Object.assign(host, { miniGame: true, ...flags });
    Object.assign(GameGlobal.settings, settings);
    start('_mini_host_', { ...TALL, statusBarHeight: 44, safeArea: { top: 44 } });
    expect(outcome()[2]).toBe(inset);
  });

  // The two values sit on either side of the limit. The inset is a fixed 60, not the 50 that
  // scaling 25 would give.
  test.each([
    [24, false],
    [25, 60],
  ])('in the second group a safe area of %i gives the inset %s', (top, inset) => {
    host.groupB = true;
    start('_mini_host_b_', { ...TALL, safeArea: { top } });
    expect(outcome()).toEqual(['fixedWidth', 1624, inset]);
  });

  test('a host that never answers leaves a filled screen without inset', () => {
    host.miniGame = true;
    // Starting from another mode shows that adapt sets fixedWidth without waiting for an answer.
    GameGlobal.stage.scaleMode = 'showAll';
    hostPage._mini_host_ = new FakeHost();
    new ScreenAdapter().adapt();
    expect(outcome()).toEqual(['fixedWidth', 1334, false]);
  });
});
