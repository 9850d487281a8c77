/*
 * Tests the rows in which players claim rewards and buy offers, and the order in which claimable
 * things are listed. Three small row classes pass their records on as they are and write each
 * claim, lead or purchase to the shared `calls`. `rowsOf` empties that log, starts a game and puts
 * the records into a list, so it has to run before a test taps anything. The tests then swap the
 * list's items and check which parts of the row show and what a tap does.
 */
import { expect, test } from 'vitest';
import { GameGlobal } from '#core/GameGlobal';
import { type Component, List } from '#engine';
import { byClaim, claimState, taskClaimState } from '#game/view/common/rows/claims';
import { type OfferRecord, OfferRow } from '#game/view/common/rows/OfferRow';
import { type RewardRecord, RewardRow } from '#game/view/common/rows/RewardRow';
import { startPlay } from '#tests/bench/play';

const calls: string[] = [];

class Target extends RewardRow<RewardRecord> {
  protected describe = (record: RewardRecord) => record;
  protected claim = ({ title }: RewardRecord) => void calls.push(`claim ${title}`);
}
/**
 * Adds what `Target` leaves out, a way to go on from a reward that is still open.
 */
class Task extends Target {
  protected override go = ({ title }: RewardRecord) => void calls.push(`go ${title}`);
}
class Offer extends OfferRow<OfferRecord> {
  protected describe = (record: OfferRecord) => record;
  protected buy = ({ title }: OfferRecord) => void calls.push(`buy ${title}`);
}

function rowsOf(cells: new () => Target | Offer, records: readonly unknown[]) {
  // Emptied in place, because the row classes and the tests hold on to this one array.
  calls.length = 0;
  const game = startPlay();
  const list = game.stage.addChild(new List());
  Object.assign(list, { width: 640, itemRenderer: cells, items: records });
  game.frames();
  return { game, list };
}

/**
 * Names come back in the order in which the parts were passed, so the expected arrays follow that
 * order and not the layout.
 */
const shown = (parts: Record<string, Component | { visible: boolean }>) =>
  Object.keys(parts).filter(name => parts[name]?.visible);

test('lists show first what can be claimed and last what was', () => {
  const states = [4, 1, 3, 2, 3];
  // The records here are the states themselves. 3 can be claimed and comes first, 4 is taken and
  // goes last, and 1 and 2 stay in between in the order they had.
  expect(byClaim(states, taskClaimState)).toEqual([3, 3, 1, 2, 4]);
  expect([claimState(false, false), claimState(true, false), claimState(true, true)]).toEqual([
    'open',
    'ready',
    'taken',
  ]);
});

test('a reward offers what can be done with it now, also in a cell that showed another', () => {
  const record = (title: string, state: RewardRecord['state'], leads = true): RewardRecord => ({
    title,
    state,
    leads,
    rewards: [[1001, 5]],
  });
  const { game, list } = rowsOf(Task, [record('a', 'ready')]);
  const parts = () => {
    // The cell is looked up anew on each call, so the answer holds for whatever the list shows by
    // then.
    const { claimBtn, goBtn, openLbl, takenGrp } = list.cellAt(0) as Task;
    return shown({ claimBtn, goBtn, openLbl, takenGrp });
  };
  expect(parts()).toEqual(['claimBtn']);
  game.tap((list.cellAt(0) as Task).claimBtn);
  list.items = [record('b', 'open')];
  expect(parts()).toEqual(['goBtn']);
  game.tap((list.cellAt(0) as Task).goBtn);
  // Without `leads` the row shows a label instead of the button, even though `Task` has a `go`.
  list.items = [record('c', 'open', false)];
  expect(parts()).toEqual(['openLbl']);
  list.items = [record('d', 'taken')];
  expect(parts()).toEqual(['takenGrp']);
  expect(calls).toEqual(['claim a', 'go b']);
});

test('a tap claims one reward, whatever else waits in the list', () => {
  const records = (['ready', 'open', 'ready', 'ready'] as const).map(
    (state, i): RewardRecord => ({ title: `${i}`, state, rewards: [] }),
  );
  const { game, list } = rowsOf(Target, records);
  game.tap((list.cellAt(2) as Target).claimBtn);
  expect(calls).toEqual(['claim 2']);
});

test('a finger that claims twice does not follow the row that has come up in between', () => {
  const { game, list } = rowsOf(Task, [{ title: 'a', state: 'ready', rewards: [] }]);
  const { claimBtn } = list.cellAt(0) as Task;
  // The place is worked out while the claim button still shows. The finger stays there when the
  // row under it changes.
  const { x, y } = claimBtn.toStage(claimBtn.width / 2, claimBtn.height / 2);
  const touch = () => {
    game.stage.touches.begin(0, x, y);
    game.stage.touches.end(0, x, y);
  };
  game.tap(claimBtn);
  list.items = [{ title: 'b', state: 'open', rewards: [] }];
  // After 200 ms the touch is still swallowed, though a go button now lies under the finger. With
  // the 300 ms further down, 500 in all, a touch counts again.
  game.wait(200);
  touch();
  expect(calls).toEqual(['claim a']);
  game.wait(300);
  touch();
  expect(calls).toEqual(['claim a', 'go b']);
});

test('an offer leads to what the player has too little of, and is not for sale once it is sold out or locked', () => {
  const offer: OfferRecord = { title: 'a', goods: [200102], price: [[1001, 680]], limit: [1, 3] };
  const { game, list } = rowsOf(Offer, [offer]);
  const row = () => list.cellAt(0) as Offer;
  const parts = () => {
    const { buyBtn, soldGrp, takenGrp, lockGrp, limitLbl, priceList } = row();
    return shown({ buyBtn, soldGrp, takenGrp, lockGrp, limitLbl, priceList });
  };
  // The player has too little to pay, so the button looks disabled but still takes taps: the one
  // below opens an alert and buys nothing.
  expect([parts(), row().buyBtn.state]).toEqual([['buyBtn', 'limitLbl', 'priceList'], 'disabled']);
  game.tap(row().buyBtn);
  expect([calls, GameGlobal.viewer.topViewId()]).toEqual([[], 'ALERT_UI']);
  GameGlobal.viewer.close('ALERT_UI', true);
  // A price given as text goes onto the button itself, and the price list disappears. The button
  // is no longer disabled, as there is no amount to compare with what the player owns.
  list.items = [{ ...offer, price: '￥68' }];
  expect([parts(), row().buyBtn.label, row().buyBtn.state]).toEqual([['buyBtn', 'limitLbl'], '￥68', 'up']);
  // Sold out and locked at once: sold out wins, and the lock stays hidden.
  list.items = [{ ...offer, limit: [3, 3], locked: '六十级开启' }];
  expect(parts()).toEqual(['soldGrp', 'limitLbl']);
  // An offer without a price counts as taken, not as sold, once its limit is used up.
  list.items = [{ ...offer, price: [], limit: [1, 1] }];
  expect(parts()).toEqual(['takenGrp', 'limitLbl']);
  // `keepsButton` leaves the button in place after the last sale, and a tap then answers with a
  // tip instead of a purchase.
  list.items = [{ ...offer, limit: [3, 3], keepsButton: true }];
  expect(parts()).toEqual(['buyBtn', 'limitLbl', 'priceList']);
  game.tap(row().buyBtn);
  expect([calls, game.tips()]).toEqual([[], ['已售罄']]);
  // The lock replaces both the button and the limit, while the price stays readable.
  list.items = [{ ...offer, locked: '六十级开启' }];
  expect(parts()).toEqual(['lockGrp', 'priceList']);
});
