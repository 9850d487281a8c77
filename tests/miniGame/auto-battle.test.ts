/** The auto battle: heroes are dragged onto the field, and what they win comes at once. */
import { expect, test } from 'vitest';
import { miniGames } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { MiniGameConst } from '#data/const/MiniGameConst';
import type { MiniGameState } from '#game/model/miniGame/RecordState';
import { OWN_ROLE, startPlay } from '#tests/bench/play';

const { AUTOBATTLE } = MiniGameConst.GAME;
const COINS = 1002;

/**
 * The state goes into the storage as JSON under the own role and the id of the game, before the
 * play starts, so that the model finds it there. The returned drag keeps hold of this main view
 * and its touches, so each test works on its own battle.
 */
function start(state: MiniGameState) {
  const game = startPlay({
    storage: {
      gameData: JSON.stringify({ r: { [OWN_ROLE]: { MINI_GAME: { [AUTOBATTLE]: state } } } }),
    },
    settings: { launchGameId: AUTOBATTLE },
  });
  const main = game.open('MINI_AUTO_BATTLE_MAIN');
  const { touches } = game.stage;
  /** The first on the bench. */
  const drag = (x: number, y: number) => {
    // The first unit is looked up anew for each drag, as one that has taken the field is no longer
    // among the children of the bench. With an empty bench the touch begins at 0, 0.
    const [unit] = main.mainGrp.benchGrp.unitGrp.children;
    const place = unit?.toStage(50, 80) ?? { x: 0, y: 0 };
    touches.begin(0, place.x, place.y);
    touches.move(0, x, y);
    touches.end(0, x, y);
    game.frames();
    // The label is read after a frame has passed, so it tells how the drop has ended.
    return main.mainGrp.benchGrp.countLbl.text;
  };
  return { game, main, drag };
}

test('as many fight as the level allows, and nobody who is dropped on the bench', () => {
  const { drag } = start({ level: 9, hero: { 53001: 1, 53004: 1 } });
  // A drop at 600, 1100 lands on the bench and counts for nothing. At 375, 700 lies the field,
  // which takes the first hero and turns the second away, since level 9 has one place.
  expect(drag(600, 1100)).toBe('上阵 0/1');
  expect(drag(375, 700)).toBe('上阵 1/1');
  expect(drag(375, 700)).toBe('上阵 1/1');
});

/** Whoever is on the bench fights as far as the level lets them; gives how it has ended. */
async function play({ game, main, drag }: ReturnType<typeof start>): Promise<string | undefined> {
  while (main.mainGrp.benchGrp.unitGrp.numChildren > 0) {
    const before = main.mainGrp.benchGrp.countLbl.text;
    // An unchanged label means that the field takes nobody else. Without the break the loop would
    // go on forever, as those left over stay on the bench.
    if (drag(375, 700) === before) break;
  }
  await game.loaded();
  game.tap(main.menuGrp.startBtn);
  // This is a function because the view appears only in the course of the fight.
  const result = () => GameGlobal.viewer.getView('MINI_GAME_RESULT')?.state;
  for (let second = 0; second < 120 && !result(); second++) {
    game.wait(1000);
    await game.loaded();
  }
  return result();
}

test('a victory is paid at once, and the next level follows by itself', async () => {
  const battle = start({ hero: { 55005: 20 } });
  const { game, main } = battle;
  // Nobody has taken the field yet.
  game.tap(main.menuGrp.startBtn);
  game.wait(1000);
  expect(await play(battle)).toBe('won');
  // Both values are read while the result is still open, so the pay does not depend on a tap.
  expect([miniGames().currentLevel, miniGames().currencyAmount(AUTOBATTLE, COINS)]).toEqual([2, 500]);
  // Nobody taps here: the result has to close and the second level has to appear within these six
  // seconds.
  game.wait(6000);
  expect([GameGlobal.viewer.getView('MINI_GAME_RESULT'), main.topGrp.levelLbl.text]).toEqual([
    undefined,
    '第2关',
  ]);
});

test.for([
  [1, { 52011: 1 }, 'won'],
  [40, { 53005: 2, 53001: 2 }, 'won'],
  [100, { 53005: 5, 53001: 5 }, 'won'],
] as const)(
  'level %i asks for no more than the cards that the way there has paid for: %o have %s',
  async ([level, hero, outcome]) => {
    expect(await play(start({ level, hero }))).toBe(outcome);
  },
);

test('a bought hero waits on the bench as soon as the shop closes', () => {
  const { game, main } = start({ hero: { 53001: 1 }, currencies: { [COINS]: 1500 } });
  // The shop is given a way to open the main view anew, since the bench has to be filled again
  // once a hero has been bought.
  const shop = game.open('MINI_AUTO_BATTLE_SHOP', () => main.onOpen());
  const [, card] = shop.goodsList.children;
  // The first tap buys the card, the second one brings the message that it has been bought
  // already.
  if (card) game.tap(card);
  if (card) game.tap(card);
  expect(GameGlobal.viewer.getView('ALERT_UI')?.contentLab.text).toBe('已经购买过了');
  shop.close();
  // One hero was stored and one has been bought, which makes two.
  expect(main.mainGrp.benchGrp.unitGrp.numChildren).toBe(2);
});
