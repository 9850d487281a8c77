/**
 * Somebody new whom a link has led to a small game plays it by touches up to its third level, on a cheap phone. Midnight passes
 * meanwhile, and in the second level the line is lost once, and the game left once.
 */
import { expect, test } from 'vitest';
import { miniGameCtrl, miniGames } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { Util } from '#core/utils/Util';
import { MiniGameConst } from '#data/const/MiniGameConst';
import type { Button, DisplayNode, Group } from '#engine';
import { windows } from '#tests/bench/gameWindows';
import { startInWorld } from '#tests/bench/inWorld';
import { NEWCOMER } from '#tests/players/newcomer';

const { GAME } = MiniGameConst;
const WANTED = 3;
/** Milliseconds between two frames of a cheap phone. */
const SLOW = 50;
/** Seconds for all levels. */
const PATIENCE = 300;

/**
 * Whatever startInWorld resolves to, so the type follows that function by itself.
 */
type World = Awaited<ReturnType<typeof startInWorld>>;
interface Player {
  /**
   * The level is a function because it is read again and again while the game goes on.
   */
  level: () => number;
  /** What a player does each second. */
  act: (world: World) => void;
}

/**
 * The type parameter keeps the id exact, so the result has the type of that very view. A view that
 * is not open gives undefined, and the players below decide by this what to do.
 */
const view = <Id extends Parameters<typeof GameGlobal.viewer.getView>[0]>(id: Id) =>
  GameGlobal.viewer.getView(id);

/** Reached in the length game, which keeps nothing. */
let cliffs = 0;

/**
 * Each player looks at what is open and does one thing about it, then waits for the next second.
 * Results and rewards are dealt with first, since the game behind them goes on only when they are
 * closed.
 */
const players: Record<string, Player & { game: number }> = {
  tower: {
    game: GAME.TOWER,
    level: () => miniGames().towerLevel,
    act({ game }) {
      const main = view('MINI_GAME_TOWER_MAIN');
      const result = view('MINI_GAME_TOWER_RESULT');
      if (result) game.tap(result.confirmBtn);
      else if (main) {
        // The items of the list carry no type of their own, so the one field that is needed is
        // named here.
        const floors = main.towerList.items as { atk: number }[];
        // Floors without power are left out. Of floors with 3, 2, 1 and 0 the one with 1 is
        // tapped, which is the easiest fight that is left.
        const weakest = Math.min(...floors.flatMap(({ atk }) => (atk > 0 ? atk : [])));
        const cell = main.towerList.cellAt(floors.findIndex(({ atk }) => atk === weakest));
        if (cell) game.tap(cell);
      }
    },
  },
  'idle shooter': {
    game: GAME.GUAJI,
    level: () => miniGames().guajiLevel,
    act({ game }) {
      const main = view('MINI_GAME_GUAJI_MAIN');
      const result = view('MINI_GAME_GUAJI_RESULT');
      if (result) game.tap(result.confirmBtn);
      else if (!main) return;
      else if (main.topGrp.stopBtn.visible && miniGames().canUpgrade()) game.tap(main.topGrp.stopBtn);
      else if (main.menuGrp.visible) {
        // Reached at the start and again whenever a run was stopped because an upgrade could be
        // paid. Everything affordable is bought before the next run begins.
        game.tap(main.menuGrp.attrBtn);
        grow(game, view('MINI_GAME_GUAJI_ATTR')?.attrList);
        view('MINI_GAME_GUAJI_ATTR')?.close();
        game.tap(main.menuGrp.startBtn);
      } else if (main.padGrp.visible) {
        const { x, y } = main.padGrp.toStage(110, 110);
        // The direction follows the clock, so the hero runs in a circle and does not stand still
        // among the enemies. One second turns it by 1000 / 2500 = 0.4 radians, and a full round
        // takes about 16 seconds.
        const angle = Util.serverNow() / 2500;
        game.stage.touches.begin(0, x, y);
        // The finger is not lifted, so the hero keeps running until the next second sets a new
        // direction.
        game.stage.touches.move(0, x + 60 * Math.cos(angle), y + 60 * Math.sin(angle));
      }
    },
  },
  'wave battle': {
    game: GAME.GAME3,
    level: () => miniGames().currentLevel,
    act({ game }) {
      const main = view('MINI_GAME_3_MAIN');
      const reward = view('GET_REWARDS');
      if (reward) reward.close();
      else if (main) {
        // The attributes are on the main view here and fights need no start, so the only other
        // task is to call the boss when its button shows.
        grow(game, main.attrList);
        if (main.bossBtn.visible) game.tap(main.bossBtn);
      }
    },
  },
  'lane runner': {
    game: GAME.GAME4,
    level: () => miniGames().currentLevel,
    act({ game }) {
      const main = view('MINI_GAME_4_MAIN');
      const result = view('MINI_GAME_RESULT');
      // Confirming the result can close the game itself, so a later second finds no main view and
      // opens the game again.
      if (result) game.tap(result.confirmBtn);
      else if (!main) miniGameCtrl().openLaunchGame();
      else if (main.menuGrp.visible) {
        game.tap(main.menuGrp.heroBtn);
        grow(game, view('MINI_GAME_4_HERO')?.attrList);
        view('MINI_GAME_4_HERO')?.close();
        game.tap(main.menuGrp.startBtn);
      }
    },
  },
  'auto battle': {
    game: GAME.AUTOBATTLE,
    level: () => miniGames().currentLevel,
    act({ game }) {
      const main = view('MINI_AUTO_BATTLE_MAIN');
      const result = view('MINI_GAME_RESULT');
      if (result) game.tap(result.confirmBtn);
      else if (main?.mainGrp.benchGrp.countLbl.text.includes('0/')) {
        // Only reached while the field is empty, so a fight that is going on is not disturbed. The
        // first hero is dragged from the bench to 375, 700 on the field, and the fight starts at
        // once.
        const { x, y } = main.mainGrp.benchGrp.unitGrp.toStage(80, 120);
        game.stage.touches.begin(0, x, y);
        game.stage.touches.move(0, x + 200, y - 300);
        game.stage.touches.end(0, 375, 700);
        game.tap(main.menuGrp.startBtn);
      }
    },
  },
  'length game': {
    game: GAME.LENGTH,
    // Counts from 1 like the levels of the other games, so two cliffs make the third level.
    level: () => 1 + cliffs,
    act({ game }) {
      const main = view('MINI_GAME_LENGTH_MAIN');
      const result = view('MINI_GAME_LENGTH_RESULT');
      if (result) {
        // Counted in the same step that confirms the result, so that a cliff is not counted again
        // in the next second.
        if (result.state === 'won') cliffs++;
        game.tap(result.confirmBtn);
      } else if (!main) game.tap(view('MINI_GAME_LENGTH_CHAPTER')?.startBtn as Button);
      else {
        const { poleImg, targetImg } = main.playGrp;
        // Aims at the middle of the other cliff. With a pole at 100 and a cliff of width 40 at 300
        // the pole has to grow to 220.
        const needed = targetImg.x + targetImg.width / 2 - poleImg.x;
        game.stage.touches.begin(0, 375, 900);
        // Lets go as soon as the pole is long enough. The limit of 200 frames ends the loop if the
        // pole does not grow at all.
        for (let i = 0; i < 200 && poleImg.width < needed; i++) game.frames(1);
        game.stage.touches.end(0, 375, 900);
      }
    },
  },
  'boss game': {
    game: GAME.BOSS,
    // The server keeps the best level that was won, and the one being played is the next.
    level: () => miniGames().serverValue(1) + 1,
    // In the list the next level is found by its row: after two victories the tap goes to y = 108
    // + 20 + 360 + 120 = 608. That opens the details, and their button leads on to the choice of
    // heroes.
    act({ game }) {
      const main = view('MINI_GAME_BOSS_MAIN');
      const choice = view('MINI_GAME_BOSS_PREPARE');
      const result = view('MINI_GAME_RESULT');
      if (view('GET_REWARDS')) view('GET_REWARDS')?.close();
      else if (result) game.tap(result.confirmBtn);
      else if (view('MINI_GAME_BOSS_BATTLE')) return;
      else if (choice) {
        // Heroes are tapped only while none is chosen, because a second tap would take them out
        // again.
        if (choice.countLbl.text === '0/5')
          for (const cell of choice.heroList.children.slice(0, 5)) game.tap(cell);
        game.tap(choice.startBtn);
      } else if (!main) miniGameCtrl().openLaunchGame();
      else if (main.detailGrp.visible) game.tap(main.detailGrp.boxGrp.challengeBtn);
      else game.tapAt(375, 108 + 20 + 180 * miniGames().serverValue(1) + 120);
    },
  },
};

/**
 * Taps each upgrade button of a list until it is switched off, greyed by a filter or has been
 * tapped 30 times. The limit keeps a button that never changes from holding up the test. A list
 * that is missing or empty does nothing.
 */
function grow(game: World['game'], list: DisplayNode | undefined): void {
  for (const { upBtn } of ((list as Group | undefined)?.children ?? []) as unknown as { upBtn: Button }[])
    for (
      let i = 0;
      i < 30 && upBtn.enabled && upBtn.touchable && !upBtn.filters?.length && upBtn.state !== 'disabled';
      i++
    )
      game.tap(upBtn);
}

// One test for each player, named by its key.
test.each(Object.entries(players))('%s', async (_, { act, game: launchGameId, level }) => {
  // Each game gets a world and a new role of its own. The clock starts twenty seconds before
  // midnight, so the day changes early in every run.
  const world = await startInWorld({
    windows,
    frameTime: SLOW,
    now: '2024-05-22T23:59:40',
    settings: { launchGameId, launchGameForce: 1 },
    role: world => world.createRole(NEWCOMER),
  });
  const { game, loseLine, settle } = world;
  // Taken from the front one by one: first the lost line, then leaving the game and coming back.
  const disturbances = [
    () => loseLine(2000),
    () => {
      miniGameCtrl().closeMiniGameLayer();
      miniGameCtrl().openLaunchGame();
    },
  ];
  for (let second = 0; second < PATIENCE && level() < WANTED; second++) {
    act(world);
    game.wait(1000);
    // Every fifth second the server and the client are given time to finish what they have under
    // way.
    if (second % 5 === 0) await settle();
    // The level is noted before the disturbance and compared after it, so progress that is lost by
    // it is noticed at once.
    const before = level();
    // One disturbance comes in each second spent on level 2, so that level has to last for two
    // rounds. When none is left, shift gives undefined and nothing is called.
    if (before === 2) await disturbances.shift()?.();
    expect(level()).toBeGreaterThanOrEqual(before);
  }
  // What was asked last is answered in this time.
  await settle();
  // The empty list proves that both disturbances have really happened on the way.
  expect([level(), disturbances.length]).toEqual([WANTED, 0]);
});
