/** What the mini games share: how they begin and end, how a fight is reckoned, and what jade is exchanged for. */
import { describe, expect, test } from 'vitest';
import { LocalDataConst } from '#core/const/LocalDataConst';
import { MessageConst } from '#core/const/MessageConst';
import { miniGameCtrl, miniGames } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { MiniGameConst } from '#data/const/MiniGameConst';
import { ServerConst } from '#data/const/ServerConst';
import { player } from '#data/messages/main/player';
import { MiniGameHeroItem } from '#game/view/miniGame/MiniGameHeroItem';
import { OWN_ROLE, startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';

/**
 * Each GAME value names one mini game; saved states and purses are kept apart by it.
 */
const { GAME } = MiniGameConst;
const { SC_PLAYER_BASE_DATA } = ServerConst.MESSAGE_ID;
const [JADE, COINS] = [1001, 1002];

describe('the first game', () => {
  test.each([
    [{ launchGameFirst: 1 }, 1, true, 1],
    [{ launchGameFirst: 2 }, 1, false, 2],
    [{ launchGameFirst: 1 }, 2, false, 0],
    [{ launchGameFirst: 1, restricted: true }, 1, false, 0],
  ])('with %o at level %i it opens: %s', (settings, level, opens, mark) => {
    // The main scene has tried already.
    startPlay({ settings, role: { level } });
    GameGlobal.viewer.close('MINI_GAME_BOSS_MAIN');
    // The attempt made while the scene started may have left its mark. Without this reset the call
    // below would find that mark and open nothing, whatever the settings say.
    LocalDataUtil.setRoleValue('FIRST_MINI_GAME', 0);
    expect(miniGameCtrl().openFirstLoginGame()).toBe(opens);
    // The mark tells that the question is settled, not that a game opened: setting 2 leaves mark 2
    // although nothing opens. A higher level or a restricted game leaves 0, so nothing was settled
    // there.
    expect(LocalDataUtil.getRoleValue('FIRST_MINI_GAME', 0)).toBe(mark);
    GameGlobal.settings.launchGameFirst = 1;
    // The setting is put back to 1 first, so that after the case with mark 2 it is the mark, not
    // the setting, that holds the game back.
    if (mark > 0) expect(miniGameCtrl().openFirstLoginGame()).toBe(false);
  });
});

test('whoever has played on in another page finds that here as he comes back', () => {
  const game = startPlay();
  const { STORE_KEY } = LocalDataConst;
  miniGames().saveGameState(GAME.BOSS, { level: 3 });
  // The other page is played by changing the stored text behind the client's back: this page still
  // remembers level 3 while the store says 8. It needs the level to be written exactly as
  // "level":3, otherwise nothing is replaced.
  const elsewhere = (localStorage.getItem(STORE_KEY) ?? '').replace('"level":3', '"level":8');
  localStorage.setItem(STORE_KEY, elsewhere);
  game.reply(SC_PLAYER_BASE_DATA, blank(player.SC_PLAYER_BASE_DATA, { roleId: OWN_ROLE }));
  // Saving another game is the real trial. If the reply above had not made the client read the
  // store again, this save could write the remembered 3 over the 8.
  miniGames().saveGameState(GAME.TOWER, { level: 2 });
  expect([GAME.BOSS, GAME.TOWER].map(one => miniGames().loadGameState(one).level)).toEqual([8, 2]);
});

test.each([
  [false, undefined],
  [true, 'open'],
])('a game ends with its result, unless it is all there is (%s)', (restricted, left) => {
  const game = startPlay({ settings: { restricted } });
  game.open('MINI_GAME_BOSS_MAIN');
  GameGlobal.messager.dispatch(MessageConst.MINI_GAME_RESULT_CLOSE);
  // An open view becomes the word 'open' and a closed one stays undefined, so a failure prints one
  // word instead of a whole view.
  expect(GameGlobal.viewer.getView('MINI_GAME_BOSS_MAIN') && 'open').toBe(left);
});

test('a lost game goes on by itself after its countdown, and tells so once', () => {
  const game = startPlay();
  const answers: boolean[] = [];
  // Every answer is collected, so a second call would show as [false, false] and not pass unseen.
  game.open('MINI_GAME_RESULT', false, [], 5, goesOn => answers.push(goesOn));
  game.wait(6100);
  expect([GameGlobal.viewer.getView('MINI_GAME_RESULT'), answers]).toEqual([undefined, [false]]);
});

test('after every game the way on stands in one place, won or lost, and a tap beside it leaves all as it is', () => {
  const game = startPlay();
  const { viewer } = GameGlobal;
  // Each result view takes the outcome first and then something of its own: goods, a text or a
  // number. The functions hide this difference from the loop below.
  const endings = {
    MINI_GAME_RESULT: (won: boolean) => game.open('MINI_GAME_RESULT', won, won ? [[COINS, 500]] : []),
    MINI_GAME_GUAJI_RESULT: (won: boolean) =>
      game.open('MINI_GAME_GUAJI_RESULT', won, won ? [[COINS, 5]] : []),
    MINI_GAME_LENGTH_RESULT: (won: boolean) => game.open('MINI_GAME_LENGTH_RESULT', won, '竹竿短了'),
    MINI_GAME_TOWER_RESULT: (won: boolean) => game.open('MINI_GAME_TOWER_RESULT', won, 24),
  };
  // Positions are kept as text, because a Set would count two equal point objects as two.
  const places = new Set<string>();
  for (const [id, end] of Object.entries(endings)) {
    for (const won of [true, false]) {
      const result = end(won);
      game.wait(300);
      const { confirmBtn } = result;
      // The button's upper left corner, reckoned on the stage, so that views with differently
      // nested buttons can be compared.
      const { x, y } = confirmBtn.toStage(0, 0);
      places.add(`${x} ${y}`);
      // Both taps miss the button narrowly: one lies 30 to the right of its edge, the other 20 to
      // the left of its corner and 60 above it.
      game.tapAt(x + confirmBtn.width + 30, y + 20);
      game.tapAt(x - 20, y - 60);
      // The id and the outcome stand on both sides merely to name the case when the last value
      // fails.
      expect([id, won, viewer.getView(id as 'MINI_GAME_RESULT') === result]).toEqual([id, won, true]);
      viewer.close(id as 'MINI_GAME_RESULT');
    }
  }
  // Four views, each won and lost, make eight measurements that must fall on one point.
  expect([...places]).toHaveLength(1);
});

test('a tap far from the result of a game that ends with it does not end it', () => {
  const game = startPlay();
  game.open('MINI_GAME_GUAJI_MAIN');
  game.open('MINI_GAME_GUAJI_RESULT', false);
  game.wait(300);
  game.tapAt(375, 60);
  expect(GameGlobal.viewer.getView('MINI_GAME_GUAJI_MAIN')).toBeDefined();
});

test('jade becomes coins as long as there is enough of it', () => {
  // One exchange takes 10 jade and gives 1000 coins. From 15 jade the first leaves 5, and the
  // second is refused with an alert, so the purse ends at 5 and 1000.
  const game = startPlay({ role: { resource1001: 15 }, settings: { launchGameId: GAME.GAME3 } });
  const { exchangeList } = game.open('MINI_GAME_EXCHANGE');
  const exchange = () => {
    // The cell is looked up at each call, so an exchange may rebuild the list in between. The cast
    // names the one field of the cell that is needed here.
    const [cell] = exchangeList.children as unknown as {
      exchangeBtn: (typeof exchangeList.children)[number];
    }[];
    if (cell) game.tap(cell.exchangeBtn);
  };
  exchange();
  exchange();
  expect([JADE, COINS].map(item => miniGames().currencyAmount(GAME.GAME3, item))).toEqual([5, 1000]);
  expect(GameGlobal.viewer.getView('ALERT_UI')).toBeDefined();
});

describe('a fight', () => {
  const { DIRECTION } = MiniGameConst;
  // Each row gives what is added to the hero's unit, where the enemy stands, and the life left to
  // it out of 100. The place (30, 40) is 50 away and within reach, while exactly 60 is already too
  // far. With HORIZONTAL the 900 in height does not count, just the 59 across. A sure critical hit
  // doubles the attack of 10, which leaves 80.
  test.each([
    ['from near by', {}, { x: 30, y: 40 }, 90],
    ['not from 60 points on', {}, { x: 60, y: 0 }, 100],
    ['across the lanes', { distance_type: DIRECTION.HORIZONTAL }, { x: 59, y: 900 }, 90],
    ['with double force', { crit_rate: 100 }, { x: 10, y: 0 }, 80],
  ])('a blow lands %s', (_, how, place, left) => {
    const game = startPlay();
    const [hero, enemy] = [new MiniGameHeroItem(), new MiniGameHeroItem()].map(unit =>
      game.stage.addChild(unit),
    );
    // Satisfies the type checker, for which elements of a mapped array may be undefined; two units
    // are always made above.
    if (!hero || !enemy) return;
    hero.setUnit({ hp: 10, attack: 10, ...how });
    enemy.setUnit({ hp: 100, attack: 1 });
    Object.assign(enemy, place);
    const struck = hero.fight(enemy);
    // The second blow follows in the same moment and must be refused even within reach. It must
    // also take no life, or the bar checked below would be shorter.
    expect([struck, hero.fight(enemy)]).toEqual([left < 100, false]);
    const { barImg } = enemy.lifeGrp;
    // 96 is the width of a full bar. At 90 life it is 86.4 wide, and 100 * 86.4 / 96 gives 90
    // again; rounding takes away what the division leaves.
    expect(Math.round((100 * barImg.width) / 96)).toBe(left);
  });

  test('whoever has fallen falls once', () => {
    const game = startPlay();
    const unit = game.stage.addChild(new MiniGameHeroItem());
    let deaths = 0;
    unit.setUnit({ hp: 5, attack: 1 }, () => deaths++);
    unit.changeHp(-8);
    // The first blow already takes 5 life below nothing; this one strikes a unit that has fallen.
    unit.changeHp(-8);
    // The count is read after a pause, so that a death told late, or told twice, is counted too.
    game.wait(700);
    expect(deaths).toBe(1);
  });
});
