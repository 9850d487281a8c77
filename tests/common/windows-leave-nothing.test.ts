import { expect, test } from 'vitest';
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import { ArtConst } from '#data/const/ArtConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { assets, clock, Group, Image, tween } from '#engine';
import { GameCtrl } from '#game/ctrl/GameCtrl';
import { LoginCtrl } from '#game/ctrl/LoginCtrl';
import { MainEntry } from '#game/MainEntry';
import { startGame } from '#tests/bench/game';
import { windows } from '#tests/bench/gameWindows';
import { leftSince, living } from '#tests/bench/leftovers';
import { prayAltarOf } from '#tests/records/prayAltarOf';
import { relicSearchRecord } from '#tests/records/relicSearchOf';
import { sampleOf } from '#tests/records/sampleOf';

const { SC_PRAY_ALTAR_GET_INFO, SC_SERVER_TIME, SC_SYSTEM_OPEN_LIST, SC_YJTB_ROLE_INFO } =
  ServerConst.MESSAGE_ID;

/** What stays by design: a part of its line. */
const KEPT = [
  // Made once; it lies on its layer until the next scene.
  '"touch mask"',
  // The ripples below the hand are made once, too.
  `animation:${ArtConst.GUIDE_CLIP}`,
  // The whole game waits with the same sign, which is never given back.
  `animation:${ArtConst.LOADING_CLIP}`,
];

/** What only another window can open, with what it shows itself; the tests of those windows open them. */
const NEEDS_ANOTHER: readonly ViewId[] = [
  'PERSONAL_HEROINFO_VIEW',
  // They tell of what is on for the player.
  'HOLIDAY_TIPS_VIEW',
  ...(['SHANG_ZHEN_HERO_ATTRS_VIEW', 'BUILD_UP_SPEED_UI'] as const),
  ...(['BUILD_WORKSHOP_UPGRADE_VIEW', 'BUILD_WORKSHOP_MAKE_VIEW'] as const),
  ...(['HERO_AWAKING', 'HERO_INFO_DETAIL_VIEW', 'HERO_SPECIAL_RESET', 'SHENGE_INFO_VIEW'] as const),
];

/** After so many ms the pictures of closed windows are out of memory. */
const FORGOTTEN = 30_000;

/** Begins everything that windows can begin, some of it as it leaves, and ends nothing. */
class Untidy extends BaseView {
  override onEnter(): void {
    super.onEnter();
    clock.every(1000, this.refresh, this);
    tween(this.addChild(new Image('bg_home_png')), { loop: true }).to({ alpha: 0 }, 500);
  }
  override onExit(): void {
    GameGlobal.messager.addListener(MessageConst.PLAYER_DATA_CHANGE, this.refresh, this);
    GameGlobal.socket.addListener(SC_SERVER_TIME, this.refresh, this);
    const spark = Object.assign(new Image('logo_png'), { name: 'spark' });
    tween(GameGlobal.stage.addChild(spark), { loop: true }).to({ rotation: 360 }, 500);
    GameGlobal.stage.on('touchBegin', this.onMaskTap, this);
    setInterval(() => {}, 1000);
  }
  private refresh(): void {}
}

test('whatever a window leaves behind is found', async () => {
  const game = startGame({ windows: { RANK_UI: Untidy } });
  const before = living();
  const rank = game.open('RANK_UI');
  await game.loaded();
  rank.close();
  await game.loaded();
  game.wait(FORGOTTEN);
  expect(leftSince(before)).toEqual([
    'timer refresh of Untidy',
    'tween of Image "spark"',
    'event PLAYER_DATA_CHANGE for refresh of Untidy',
    `reply ${SC_SERVER_TIME} for refresh of Untidy`,
    'touchBegin of Stage for Untidy',
    'node Image "spark"',
    'picture logo_png',
    // One is that of the game's clock.
    'timeout of the browser',
    'timeout of the browser',
  ]);
});

const ids = Object.keys(windows) as ViewId[];

/** The game with all its windows, of which none is open. */
function startWithWindows(frameTime: number): ReturnType<typeof startGame> {
  const game = startGame({ windows, road: { LoginCtrl, GameCtrl }, frameTime });
  new MainEntry();
  game.reply(SC_SYSTEM_OPEN_LIST, { ids: Object.values(SystemConst.FEATURE_ID) });
  // Windows of activities stay open only while these run.
  game.reply(SC_PRAY_ALTAR_GET_INFO, { altars: [prayAltarOf()] });
  game.reply(SC_YJTB_ROLE_INFO, { searches: [relicSearchRecord()] });
  // Any window may show a tip, and the first one stays ready for others.
  GameGlobal.tips.tip('…');
  game.wait(FORGOTTEN);
  return game;
}

const openSample = (id: ViewId) => GameGlobal.viewer.open(id, ...sampleOf(id));

function closeEverything(): void {
  GameGlobal.viewer.closeAll();
  for (const id of ids) GameGlobal.viewer.close(id, true);
}

/** What a close button cannot close here. */
const HELD: readonly ViewId[] = [
  // Pages of the main screen, whose bar changes them.
  ...(['TEAM_FUBEN_MAIN_WIN', 'UNION_WIN'] as const),
  // It lies below the login screen.
  'GARDEN_MAIN_VIEW',
];

/** As a player does it, where the window shows a close button and has opened no other above itself. */
function closeByButton(game: ReturnType<typeof startGame>, id: ViewId): void {
  const { viewer } = GameGlobal;
  const view = viewer.getView(id);
  const button = view?.find('closeBtn');
  if (HELD.includes(id) || viewer.topViewId() !== id) return;
  if (!button?.lineage().every(({ visible }) => visible)) return;
  game.tap(button);
  game.wait(1000);
  expect(viewer.getView(id) === view, 'its close button leaves it open').toBe(false);
}

const unplanned = (before: readonly string[]) =>
  leftSince(before).filter(line => !KEPT.some(part => line.includes(part)));

test.each(ids)('%s closes, and leaves nothing behind', async id => {
  const game = startWithWindows(100);
  const before = living();
  const opened = openSample(id) !== null;
  expect(opened, 'without a sample beside its skin it does not open').toBe(!NEEDS_ANOTHER.includes(id));
  game.wait(2000);
  await game.loaded();
  closeByButton(game, id);
  closeEverything();
  // Pictures that came into sight last may still be on their way.
  for (let turn = 0; turn < 2; turn++) await game.loaded();
  // Half a minute later the last of them may have ended by itself.
  const timers = unplanned(before).filter(line => line.startsWith('timer '));
  game.wait(FORGOTTEN);
  expect([timers, unplanned(before)]).toEqual([[], []]);
});

// An hour in all, in parts that each end in a few seconds, however many windows there are.
test.each([1, 2, 3, 4, 5, 6])(
  'ten minutes with windows opening and closing leave nothing behind: %i',
  async () => {
    const game = startWithWindows(250);
    const before = living();
    for (let second = 0; second < 600; second += 6) {
      for (let i = 0; i < 3; i++) {
        const id = ids[Math.floor(Math.random() * ids.length)] as ViewId;
        const view = GameGlobal.viewer.getView(id);
        if (view) view.close();
        else openSample(id);
      }
      await game.loaded();
      game.wait(6000);
    }
    // What the screens on the road into the game load ahead is for these.
    openSample('CREATE_ROLE_6_UI');
    openSample('LOADING_UI');
    await game.loaded();
    closeEverything();
    game.wait(FORGOTTEN);
    expect([unplanned(before), assets.loadedSheets]).toEqual([[], []]);
  },
);

test('a picture that is put elsewhere while it is being removed stays in sight', async () => {
  const game = startGame();
  const [first, second] = [new Group(), new Group()].map(group => game.stage.addChild(group)) as [
    Group,
    Group,
  ];
  const logo = first.addChild(new Image('logo_png'));
  await game.loaded();
  logo.once('removed', () => second.addChild(logo));
  first.removeChild(logo);
  await game.loaded();
  expect([logo.parent, assets.loadedSheets.map(({ used }) => used)]).toEqual([second, [true]]);
  second.removeChild(logo);
  expect(assets.loadedSheets.map(({ used }) => used)).toEqual([false]);
});
