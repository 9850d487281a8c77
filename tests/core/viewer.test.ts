/*
 * Checks how the viewer opens, stacks, hides and closes windows, mostly with one small window
 * class registered under several ids. The windows and message listeners write into the shared
 * steps list, which start empties, so tests can compare the order of window methods and messages.
 * Tests go through the viewer, or through game.open where they need the window itself, and then
 * read the steps, the layers or the history. Registering an id again replaces the window or rules
 * that the next opening uses.
 */
import { expect, test, vi } from 'vitest';
import { BaseCtrl } from '#core/base/BaseCtrl';
import { BaseModel } from '#core/base/BaseModel';
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { ViewConst, type ViewId, type ViewRules } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import type { GameViewer } from '#core/GameViewer';
import type { GameSettings } from '#core/HostPage';
import { listen, tell } from '#core/news';
import { SystemConst } from '#data/const/SystemConst';
import { startGame } from '#tests/bench/game';

const { LAYER, ROLE } = ViewConst;
/**
 * Kept as literal ids by as const, while satisfies makes the compiler reject any that the viewer
 * does not know.
 */
const IDS = [
  'SHOP_WIN',
  'RANK_UI',
  'SETTING_WIN',
  'MAIN_UI',
  'SERVER_LIST_WIN',
  'GET_REWARDS',
  'MINI_GAME_RESULT',
  'LIMIT_GIFT',
] as const satisfies ViewId[];

/** What happened to the windows, in order. */
let steps: string[];

/** A window that writes down what it hears. */
class Win extends BaseView {
  override onEnter(): void {
    super.onEnter();
    steps.push(`${this.viewId} enters`);
  }
  /**
   * The arguments are joined by commas, so open('SHOP_WIN', 1, 'tea') is written as "SHOP_WIN
   * opens 1,tea".
   */
  override onOpen(...args: unknown[]): void {
    steps.push(`${this.viewId} opens ${args}`);
  }
  override onShow(): void {
    steps.push(`${this.viewId} shows`);
  }
  override onExit(): void {
    steps.push(`${this.viewId} exits`);
  }
}

/** Starts with windows of all kinds. */
function start(settings: GameSettings = {}) {
  steps = [];
  // fromEntries forgets which keys it was given; the cast restores them for startGame.
  const windows = Object.fromEntries(IDS.map(id => [id, Win])) as Record<(typeof IDS)[number], typeof Win>;
  const game = startGame({ windows, settings });
  // Writes the messages into the same list as the windows' own methods, which is what makes their
  // mutual order visible.
  for (const event of [MessageConst.GAME_UI_OPEN, MessageConst.JUMP_GUIDE, MessageConst.GAME_UI_CLOSE]) {
    GameGlobal.messager.addListener(event, (...[id]) => void steps.push(`${event} ${id}`), null);
  }
  return { game, viewer: GameGlobal.viewer as Viewer };
}

/** The game's own windows would take other arguments. */
interface Viewer extends Omit<GameViewer, 'open' | 'show' | 'toggle'> {
  open(id: ViewId, ...args: unknown[]): BaseView | null;
  show(id: ViewId, ...args: unknown[]): void;
  toggle(id: ViewId, ...args: unknown[]): void;
}

/**
 * The ids of the open windows, from the lowest layer to the highest; hidden windows are included.
 */
const open = () => GameGlobal.viewer.listViews().map(view => view.viewId);

test('a window that fails to open is closed again, and the next try is a new one', () => {
  class Broken extends BaseView {
    override onOpen(isSound?: boolean): void {
      // Fails on the first opening, which passes no argument, and succeeds on the second, which
      // passes true.
      if (!isSound) throw new Error('no goods');
    }
  }
  const game = startGame({ windows: { SHOP_WIN: Broken } });
  const viewer = GameGlobal.viewer as Viewer;
  expect([viewer.open('SHOP_WIN'), viewer.getView('SHOP_WIN')]).toEqual([null, undefined]);
  // The error is reported to the game and not thrown at the caller, who sees only null.
  expect(game.errors()).toEqual([new Error('no goods')]);
  expect([viewer.open('SHOP_WIN', true) !== null, viewer.topViewId()]).toEqual([true, 'SHOP_WIN']);
});

test('a window hears news while it is on the stage', () => {
  const heard: number[] = [];
  class Shop extends BaseView {
    constructor() {
      super();
      // Registered once, in the constructor. Leaving the stage silences the listener and coming
      // back revives it, so 1 and 3 are missed while 2 and 4 are heard.
      listen(this, { [MessageConst.SELECT_SERVER]: server => heard.push(server) });
    }
  }
  const game = startGame({ windows: { SHOP_WIN: Shop } });
  const shop = new Shop();
  const tellAll = (server: number) => tell(MessageConst.SELECT_SERVER, server);
  tellAll(1);
  game.stage.addChild(shop);
  tellAll(2);
  shop.removeFromParent();
  tellAll(3);
  game.stage.addChild(shop);
  tellAll(4);
  expect(heard).toEqual([2, 4]);
});

test('a window comes, gets its arguments and shows; opened again it is raised and gets the new ones', () => {
  const { game, viewer } = start();
  const shop = game.open('SHOP_WIN', 1, 'tea');
  // splice(0) hands over the steps so far and empties the list. The window has its arguments
  // before the messages go out, and it shows last.
  expect(steps.splice(0)).toEqual([
    'SHOP_WIN enters',
    'SHOP_WIN opens 1,tea',
    'JUMP_GUIDE SHOP_WIN',
    'GAME_UI_OPEN SHOP_WIN',
    'SHOP_WIN shows',
  ]);
  game.open('RANK_UI');
  shop.x = 50;
  expect(viewer.open('SHOP_WIN', 2)).toBe(shop);
  // Raised to the end of its layer, but x is still 50: opening an open window does not place it
  // anew.
  expect([shop.parent?.children.at(-1), shop.x, viewer.topViewId()]).toEqual([shop, 50, 'SHOP_WIN']);
  // The history keeps both openings of the shop. Closing it removes both, which leaves RANK_UI
  // alone below.
  expect(viewer.history()).toEqual(['SHOP_WIN', 'RANK_UI', 'SHOP_WIN']);

  steps = [];
  shop.close();
  // A second close must do nothing, or the message and onExit would appear twice in the steps.
  shop.close();
  expect(steps).toEqual(['GAME_UI_CLOSE SHOP_WIN', 'SHOP_WIN exits']);
  expect([viewer.topViewId(), viewer.history(), viewer.getView('SHOP_WIN')]).toEqual([
    'RANK_UI',
    ['RANK_UI'],
    undefined,
  ]);
});

test('windows lie on their layers, whatever the order in which they open', () => {
  const { game, viewer } = start();
  viewer.register('RANK_UI', Win, LAYER.BOTTOM);
  for (const id of ['SETTING_WIN', 'SERVER_LIST_WIN', 'RANK_UI'] as const) game.open(id);
  // RANK_UI was opened last but lies lowest, because it was registered for the bottom layer.
  expect(open()).toEqual(['RANK_UI', 'SERVER_LIST_WIN', 'SETTING_WIN']);
  expect(viewer.listViews(LAYER.BOTTOM)).toHaveLength(1);
  // A layer's number is also its position among the root's children, so layers must be added in
  // the order of their numbers.
  expect(viewer.root.children.indexOf(viewer.getLayer(LAYER.ERROR) as never)).toBe(LAYER.ERROR);
});

test('a window that cannot open, or closes itself at once, leaves no trace', () => {
  const { viewer } = start();
  class Shut extends Win {
    /**
     * Static, so the viewer can ask before there is a window.
     */
    static override canOpen = () => false;
  }
  class Brief extends Win {
    override onOpen(): void {
      // Closes while open is still running. The caller must then get null, and the message that a
      // window has opened must not go out.
      this.close();
    }
  }
  viewer.register('SHOP_WIN', Shut);
  viewer.register('RANK_UI', Brief);
  viewer.unregister('SETTING_WIN');
  for (const id of ['SHOP_WIN', 'RANK_UI', 'SETTING_WIN'] as const) expect(viewer.open(id)).toBeNull();
  expect([viewer.topViewId(), viewer.hasFullScreenView(), steps.includes('GAME_UI_OPEN RANK_UI')]).toEqual([
    '',
    false,
    false,
  ]);
});

test('a window that its own rules close does not even begin', () => {
  const { viewer } = start();
  viewer.register('SHOP_WIN', Win, null, { OPEN: 'CLOSE_ALL' });
  expect(viewer.open('SHOP_WIN')).toBeNull();
  // CLOSE_ALL includes the window being opened. It exits without ever having entered or received
  // its arguments.
  expect(steps).toEqual(['SHOP_WIN exits']);
});

test('a new scene has no windows, and nothing remembers the old ones', () => {
  const { game, viewer } = start();
  game.open('SHOP_WIN');
  expect(viewer.hasFullScreenView()).toBe(true);
  // Renewing the layers has to clear the history and the full-screen state too, not just take the
  // nodes away.
  viewer.initLayers();
  expect([open(), viewer.topViewId(), viewer.history(), viewer.hasFullScreenView()]).toEqual([
    [],
    '',
    [],
    false,
  ]);
});

// Each row gives the rules of SETTING_WIN, the windows left after it opens and those of them that
// are hidden. A list of rules runs in order: HIDE_ALL hides every window, SHOW_OTHER brings back
// the others, and only SETTING_WIN stays hidden.
test.each<[ViewRules, ViewId[], ViewId[]]>([
  [{ OPEN: 'CLOSE_OTHER' }, ['MAIN_UI', 'SETTING_WIN'], []],
  [{ OPEN: 'CLOSE_ALL' }, ['MAIN_UI'], []],
  [
    { SHOW: 'HIDE_OTHER' },
    ['MAIN_UI', 'SHOP_WIN', 'RANK_UI', 'SETTING_WIN'],
    ['MAIN_UI', 'SHOP_WIN', 'RANK_UI'],
  ],
  [{ SHOW: ['HIDE_ALL', 'SHOW_OTHER'] }, ['MAIN_UI', 'SHOP_WIN', 'RANK_UI', 'SETTING_WIN'], ['SETTING_WIN']],
  [{ OPEN: 'MOVE_BOTTOM' }, ['MAIN_UI', 'SHOP_WIN', 'RANK_UI', 'SETTING_WIN'], []],
])('rules: %j', (rules, left, hidden) => {
  const { game, viewer } = start();
  viewer.register('SETTING_WIN', Win, ROLE.FEATURE, rules);
  for (const id of ['MAIN_UI', 'SHOP_WIN', 'RANK_UI'] as const) game.open(id);
  viewer.open('SETTING_WIN');
  game.frames(2);
  expect(open()).toEqual(left);
  expect(left.filter(id => viewer.isHidden(id))).toEqual(hidden);
  // MOVE_BOTTOM changes the place among the layer's children only; listViews still names the
  // window last.
  const atBottom = viewer.getLayer(ROLE.FEATURE)?.childAt(0) === viewer.getView('SETTING_WIN');
  expect(atBottom).toBe(rules.OPEN === 'MOVE_BOTTOM');
});

test('closing all spares the main screen, hiding all does not', () => {
  const { game, viewer } = start();
  for (const id of ['MAIN_UI', 'SHOP_WIN', 'SERVER_LIST_WIN', 'RANK_UI'] as const) game.open(id);
  // Limited to one layer and sparing one id: the shop goes, while the server list stays because it
  // lies on another layer.
  viewer.closeAll(ROLE.FEATURE, ['RANK_UI']);
  expect(open()).toEqual(['SERVER_LIST_WIN', 'MAIN_UI', 'RANK_UI']);
  viewer.closeAll();
  viewer.hideAll();
  // With the main screen hidden there is no top window, though it is still open.
  expect([open(), viewer.isHidden('MAIN_UI'), viewer.topViewId()]).toEqual([['MAIN_UI'], true, '']);
});

test('a hidden window comes back as it was, and a switch opens and closes', () => {
  const { game, viewer } = start();
  const shop = game.open('SHOP_WIN');
  viewer.hide('SHOP_WIN');
  game.frames();
  steps = [];
  viewer.show('SHOP_WIN', 7);
  game.frames();
  // Showing a hidden window does not run onOpen again, so the 7 is not delivered. Only after a
  // real close does toggle open the window anew, with its 8.
  expect(steps).toEqual(['JUMP_GUIDE SHOP_WIN', 'SHOP_WIN shows']);
  expect(viewer.getView('SHOP_WIN')).toBe(shop);
  viewer.toggle('SHOP_WIN');
  expect(open()).toEqual([]);
  viewer.toggle('SHOP_WIN', 8);
  expect(steps).toContain('SHOP_WIN opens 8');
});

test('a window that is sent back goes on unseen, and the one before it is the top window', () => {
  const { game, viewer } = start();
  for (const id of ['SHOP_WIN', 'RANK_UI'] as const) game.open(id);
  viewer.sendBack('RANK_UI');
  // Still listed as open, but hidden, and passed over when the top window is sought.
  expect([open(), viewer.isHidden('RANK_UI'), viewer.topViewId()]).toEqual([
    ['SHOP_WIN', 'RANK_UI'],
    true,
    'SHOP_WIN',
  ]);
});

test('rewards of a mini game lie above it', () => {
  const { game, viewer } = start();
  const layerOf = (id: ViewId) => viewer.getView(id)?.parent;
  game.open('GET_REWARDS');
  expect(layerOf('GET_REWARDS')).toBe(viewer.getLayer(ROLE.FEATURE));
  // The layer is chosen when the window opens, so the rewards are closed before they are tried
  // again with the mini game there.
  viewer.close('GET_REWARDS', true);
  game.open('MINI_GAME_RESULT');
  game.open('GET_REWARDS');
  expect(layerOf('GET_REWARDS')).toBe(viewer.getLayer(ROLE.MINIGAME));
  expect(viewer.listViews(ROLE.MINIGAME)).toHaveLength(1);
});

test('in restricted mode offers do not open, and rewards lie where mini games do', () => {
  const { game, viewer } = start({ restricted: true });
  expect(viewer.open('LIMIT_GIFT')).toBeNull();
  // No mini game is open here: restricted mode alone is enough to put the rewards on that layer.
  expect(game.open('GET_REWARDS').parent).toBe(viewer.getLayer(ROLE.MINIGAME));
});

test('the touch masks cover their parts of the screen and run the latest handler', () => {
  const setBattleFlags = vi.fn();
  const { game, viewer } = start();
  // A model that holds just the spy, so the test can see what the mask tells the arena about its
  // battle.
  class ArenaModel extends BaseModel {
    setBattleFlags = setBattleFlags;
  }
  class ArenaCtrl extends BaseCtrl {
    override init(): void {
      this.initModel(ArenaModel);
    }
  }
  GameGlobal.system.register(SystemConst.SYSTEM_ID.ARENA, ArenaCtrl);
  const taps: string[] = [];
  viewer.setTouchMask(true, () => taps.push('old'));
  viewer.setTouchMask(false);
  // Only taking the mask away has reached the arena so far; setting it called nothing.
  expect(setBattleFlags).toHaveBeenCalledExactlyOnceWith(false);
  viewer.setTouchMask(true, () => taps.push('strip'));
  // Taps just outside and just inside the strip's two edges. Those at 101 and 1153 are caught,
  // those at 99 and 1155 are not, and the handler given first stays silent.
  for (const y of [99, 101, 1153, 1155]) game.tapAt(375, y);
  expect(taps.splice(0)).toEqual(['strip', 'strip']);

  // Clears the strip first, since a tap at 500 would fall on it as well.
  viewer.initLayers();
  viewer.setTouchMask2(true, () => taps.push('all'));
  game.tapAt(375, 500);
  viewer.setTouchMask2(false);
  game.tapAt(375, 500);
  expect(taps).toEqual(['all']);
});
