/** Wheels, draws and rewards that fly into the bag. */
import { expect, test, vi } from 'vitest';
import { ViewConst } from '#core/const/ViewConst';
import { player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { TipsItem } from '#core/tips/TipsItem';
import { PlayerConst } from '#data/const/PlayerConst';
import { ServerConst } from '#data/const/ServerConst';
import { Button, Group, type Image, List, Scroller } from '#engine';
import { DrawButtons } from '#game/view/common/prizes/DrawButtons';
import { flyRewards } from '#game/view/common/prizes/flyRewards';
import { oddsOf } from '#game/view/common/prizes/Odds';
import { PrizeCell } from '#game/view/common/prizes/PrizeCell';
import { PrizeWheel } from '#game/view/common/prizes/PrizeWheel';
import { type RewardRecord, RewardRow } from '#game/view/common/rows/RewardRow';
import { drawPrice } from '#rules/prices/drawPrice';
import { startPlay } from '#tests/bench/play';
import { below } from '#tests/players/below';

/**
 * Place i holds i + 1 jade, so no two prizes are alike.
 */
const PRIZES = Array.from({ length: 14 }, (_, i) => [1001, i + 1]);

/**
 * Puts one of the two wheels on the stage with its prizes shown. The returned lit gives the places
 * whose light is visible now, so a test sees both where the light is and that no second one is
 * left on.
 */
function openWheel(kind: 'lightWheel' | 'pointerWheel') {
  const game = startPlay();
  const part = game.wear('ShowcaseWheels')[kind];
  const wheel = new PrizeWheel(part, PrizeCell, oddsOf(new Button(), 0));
  wheel.show(PRIZES);
  game.frames();
  const lit = () =>
    part.cellGrp.children.flatMap((list, place) =>
      ((list as List).cellAt(0) as unknown as PrizeCell).lightImg.visible ? [place] : [],
    );
  return { game, part, wheel, lit };
}

// The time is about when the prize is told. The test looks 100 ms before it, when the light
// already stands on its place but done has not been called, and again 300 ms after it.
test.each([
  [0, 3460],
  [13, 4500],
])('the light goes once around and stops on place %i', (place, time) => {
  const { game, wheel, lit } = openWheel('lightWheel');
  const done = vi.fn();
  wheel.run(place, done);
  game.wait(100);
  expect(lit()).toEqual([0]);
  game.wait(time - 200);
  expect([lit(), done.mock.calls.length]).toEqual([[place], 0]);
  game.wait(400);
  expect([lit(), done.mock.calls.length]).toEqual([[place], 1]);
});

test('the pointer turns to the prize', () => {
  const { game, part, wheel, lit } = openWheel('pointerWheel');
  const done = vi.fn();
  wheel.run(3, done);
  game.wait(3900);
  expect(done).not.toHaveBeenCalled();
  game.wait(200);
  // Whole turns are taken off by the remainder, as the pointer goes around several times or none;
  // place 3 stands at 108 degrees, 36 for each place.
  expect([
    Math.round((part as typeof part & { pointerImg: Image }).pointerImg.rotation) % 360,
    lit(),
  ]).toEqual([108, [3]]);
  expect(done).toHaveBeenCalledOnce();
});

test('money is told when the wheel stands, not while it turns', () => {
  const { game, wheel } = openWheel('pointerWheel');
  const layer = () => GameGlobal.viewer.getLayer(ViewConst.ROLE.TIP) as Group;
  const told = () => below(layer()).filter(node => node instanceof TipsItem).length;
  // The new amount arrives before the wheel starts, as an answer that already holds the prize
  // would. Its line must wait: none at 3900 ms, one at 4200 ms.
  game.reply(ServerConst.MESSAGE_ID.SC_PLAYER_ATTR, {
    reason: 0,
    changes: [{ id: PlayerConst.PROPERTY.PRO_PLAYER_GOLD, value: player().resource1001 + 300 }],
  });
  wheel.run(3, () => {});
  game.wait(3900);
  expect(told()).toBe(0);
  game.wait(300);
  expect(told()).toBe(1);
});

test('the prize is told once and at once when the player skips the show or leaves', () => {
  const { game, part, wheel } = openWheel('lightWheel');
  const done = vi.fn();
  // The third argument skips the show: done is called before run returns.
  wheel.run(5, done, true);
  expect(done).toHaveBeenCalledTimes(1);
  wheel.run(5, done);
  game.wait(500);
  // Leaving the stage half a second into the run tells the prize at once. The 6 seconds that
  // follow are longer than a full run, so a timer left behind would show up as a third call.
  part.removeFromParent();
  expect(done).toHaveBeenCalledTimes(2);
  game.wait(6000);
  expect(done).toHaveBeenCalledTimes(2);
});

const [TICKET, JADE] = [200229, 1001];

// Tickets are used first and jade pays for the rest in proportion: ten draws for 1000 with 3
// tickets leave seven, so 700. Tickets beyond the number of draws stay unused, and a part that
// comes to nothing is left out of the price.
test.each([
  [10, 12, [[TICKET, 10]]],
  [
    10,
    3,
    [
      [TICKET, 3],
      [JADE, 700],
    ],
  ],
  [10, 0, [[JADE, 1000]]],
  [1, 1, [[TICKET, 1]]],
])('%i draws with %i tickets', (draws, owned, price) => {
  expect(drawPrice(draws, TICKET, owned, [JADE, 1000])).toEqual(price);
});

test('a free draw asks for no price; others only go on when they can be paid', () => {
  const game = startPlay();
  const drawRow = game.stage.addChild(game.wear('ShowcaseWheels').drawRow);
  game.frames();
  const draws: unknown[] = [];
  const buttons = new DrawButtons(drawRow, oddsOf(new Button(), 0), draw => draws.push(draw));
  const prices = { ticket: TICKET, one: [JADE, 100], ten: [JADE, 1000] } as const;
  // The player has been given neither tickets nor jade. Only the free single draw goes through;
  // the tenfold one is not covered by isFree, and once the offer is over the single one does
  // nothing either.
  buttons.show({ ...prices, isFree: true });
  game.tap(drawRow.oneGrp.drawBtn);
  game.tap(drawRow.tenGrp.drawBtn);
  buttons.show(prices);
  game.tap(drawRow.oneGrp.drawBtn);
  expect([draws, drawRow.oneGrp.freeLbl.visible]).toEqual([['FREE'], false]);
});

class Row extends RewardRow<RewardRecord> {
  /**
   * The records already have the form that the row shows, so they are passed on unchanged.
   */
  protected describe = (record: RewardRecord) => record;
  protected claim = () => {};
}

test('rewards fly row after row up to the first that was not claimed', () => {
  const game = startPlay();
  const scroller = game.stage.addChild(new Scroller());
  scroller.width = 640;
  scroller.height = 300;
  const list = scroller.addChild(new List());
  const rows = (['ready', 'ready', 'open'] as const).map(
    (state): RewardRecord => ({ title: state, state, rewards: [JADE, TICKET] }),
  );
  list.itemRenderer = Row;
  list.items = rows;
  const layer = game.stage.addChild(new Group());
  game.frames();
  const done = vi.fn();
  const fly = () =>
    flyRewards(
      rows,
      { list, scroller, layer, rewardsOf: ({ state, rewards }) => (state === 'ready' ? rewards : null) },
      done,
    );
  const lit = () => rows.map((_, index) => (list.cellAt(index) as Row).glowImg.visible);
  fly();
  game.wait(100);
  // Two children are the jade and the ticket of one row, and its glow is the only one. At 900 ms
  // the second row has taken over; at 1700 ms the layer is empty and done has been called.
  expect([layer.numChildren, lit()]).toEqual([2, [true, false, false]]);
  game.wait(800);
  expect([layer.numChildren, lit(), done.mock.calls.length]).toEqual([2, [false, true, false], 0]);
  game.wait(800);
  expect([layer.numChildren, lit(), done.mock.calls.length]).toEqual([0, [false, false, false], 1]);
  fly();
  // Taking the layer away in mid-flight ends it at once, and done is still called, so whoever
  // waits for it is not left hanging.
  layer.removeFromParent();
  expect(done).toHaveBeenCalledTimes(2);
});
