/** Parts that many windows drive: tabs with panels, a bar of points, players on a podium. */
import { expect, test, vi } from 'vitest';
import { BaseActView } from '#core/base/BaseActView';
import { player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { Group, TabBar } from '#engine';
import type { RewardBoxItemRenderer } from '#game/view/common/cells/RewardBoxItemRenderer';
import { type PanelTab, PanelTabs } from '#game/view/common/parts/PanelTabs';
import { Podium } from '#game/view/common/parts/Podium';
import { PointBar } from '#game/view/common/parts/PointBar';
import { RankBoard } from '#game/view/common/parts/RankBoard';
import { type RankRecord, RankRow } from '#game/view/common/rows/RankRow';
import { windows } from '#game/view/common/windows';
import { startPlay } from '#tests/bench/play';

test('a panel is made when its tab is first looked at, and read anew each time', () => {
  const game = startPlay();
  const tabBar = game.stage.addChild(Object.assign(new TabBar(), { itemSkin: 'PageTab', width: 600 }));
  const holder = game.stage.addChild(Object.assign(new Group(), { y: 200, width: 600, height: 300 }));
  const log: string[] = [];
  // Both hooks only write to the log, so the log shows when `PanelTabs` starts and refreshes a
  // panel. Each call of `makePanel` builds a new view, so a panel made twice would show up as a
  // second `start`.
  const tab = (key: string, dot = false): PanelTab => ({
    key,
    name: key,
    hasRedDot: () => dot,
    makePanel: () =>
      Object.assign(new BaseActView(), {
        start: () => log.push(`start ${key}`),
        refresh: () => log.push(`refresh ${key}`),
      }),
  });
  const tabs = new PanelTabs(tabBar, holder);
  tabs.show([tab('a'), tab('b', true)], 'b');
  game.frames();
  // `splice(0)` empties the log while reading it, so each check sees only the calls since the one
  // before. A single child means that the panel of 'a' has not been made yet.
  expect([log.splice(0), holder.children.map(({ visible }) => visible)]).toEqual([
    ['start b', 'refresh b'],
    [true],
  ]);
  const dots = [0, 1].map(i => tabBar.cellAt(i)?.find('redDot') !== undefined);
  expect(dots).toEqual([false, true]);

  game.tap(tabBar.cellAt(0) as Group);
  game.tap(tabBar.cellAt(1) as Group);
  // Children stand in the order in which they were made, b before a, so `[true, false]` means that
  // b is showing. Coming back to b logs a refresh but no second start.
  expect([log.splice(0), holder.children.map(({ visible }) => visible)]).toEqual([
    ['start a', 'refresh a', 'refresh b'],
    [true, false],
  ]);

  // The event behind the open panel has ended.
  tabs.show([tab('a')]);
  // The open tab 'b' is missing from the new list and no key is given, so 'a' takes over. Its
  // panel is kept, hence no `start a`, while the panel of b leaves the holder.
  expect([log.splice(0), tabs.current?.key, holder.numChildren]).toEqual([['refresh a'], 'a', 1]);
});

test('the bar is full up to a box just when its points are reached', () => {
  const game = startPlay({ windows });
  const { boxBar } = game.wear('ShowcasePrizes');
  const claimed: number[] = [];
  const bar = new PointBar(boxBar, ({ points }) => claimed.push(points));
  const boxes = [20, 100].map(points => ({ points, rewards: [1001], taken: false }));
  // The share is not points divided by the maximum: 20 gives 0.25, and 60, halfway between the
  // boxes at 20 and 100, gives 0.5. Points beyond the last box, such as 900, stay at 1.
  const shares = [0, 20, 60, 100, 900].map(points => {
    bar.show(points, boxes);
    return boxBar.pointsBar.value;
  });
  expect(shares).toEqual([0, 0.25, 0.5, 1, 1]);
  // The loop above left the bar at 900 points. At 20 the first box is reached and the second is
  // not, which the two taps below rely on.
  bar.show(20, boxes);
  game.frames();
  const box = (index: number) => (boxBar.boxList.cellAt(index) as RewardBoxItemRenderer).boxGrp.boxImg;
  game.tap(box(0));
  // A reached box calls the handler and opens no tips; one still out of reach does the opposite.
  expect([claimed, GameGlobal.viewer.getView('REWARD_TIPS')]).toEqual([[20], undefined]);
  game.tap(box(1));
  expect([claimed, GameGlobal.viewer.getView('REWARD_TIPS') !== undefined]).toEqual([[20], true]);
  bar.show(100, boxes);
  game.frames();
  game.tap(box(1));
  expect(claimed).toEqual([20, 100]);
});

const figures = (stand: { figureGrp: Group }) => (stand.figureGrp.childAt(0) as Group).numChildren;

test('a podium shows whose cards arrive and leads to their profiles, and nobody in an empty place', async () => {
  const game = startPlay();
  const { podium } = game.wear('ShowcasePrizes');
  const open = vi.spyOn(GameGlobal.viewer, 'open');
  new Podium(podium).show([{ role: 9, name: '云中君', value: '68级' }, null]);
  const card = { rid: 9, like_count: 0, ch_model_id: 0, bk_model_id: 20001, face_model_id: 55006 };
  // The podium was shown before the card was there. The card is stored first and announced second,
  // so that a listener reading the store finds it.
  player().storeRoleCard(card);
  GameGlobal.messager.dispatch('PLAYER_SPECIA_UPDATE', card);
  expect([podium.firstGrp.nameLbl.text, podium.firstGrp.emptyLbl.visible]).toEqual(['云中君', false]);
  for (let files = 0; files < 3; files++) await game.loaded();
  expect([figures(podium.firstGrp), figures(podium.secondGrp)]).toEqual([1, 0]);
  // The empty place has to be tapped before the first one, because the spy keeps every call and
  // could not show afterwards that this tap opened nothing.
  game.tap(podium.secondGrp);
  expect(open).not.toHaveBeenCalled();
  game.tap(podium.firstGrp);
  expect(open).toHaveBeenCalledWith('PERSONAL_NEW_VIEW', 9, false, undefined, 0.1);
  // Taking the podium off the stage must also remove the figure it put there.
  podium.removeFromParent();
  expect(figures(podium.firstGrp)).toBe(0);
});

class Place extends RankRow<RankRecord> {
  protected describe = (record: RankRecord) => record;
}

test('a board shows three on the podium, the others below and the player in any case', () => {
  const { boardGrp } = startPlay().wear('ShowcaseBoard');
  const board = new RankBoard<RankRecord>(boardGrp, Place, ({ rank, name }) => ({ role: rank, name }));
  const places = [1, 2, 3, 4, 5].map((rank): RankRecord => ({ rank, name: `no. ${rank}`, value: 0 }));
  const own: RankRecord = { rank: 0, name: 'me', value: 0 };
  const { podiumGrp, rankList, ownList, emptyGrp } = boardGrp;
  board.show(places, own);
  expect([podiumGrp.thirdGrp.nameLbl.text, rankList.items, emptyGrp.visible]).toEqual([
    'no. 3',
    places.slice(3),
    false,
  ]);
  // Rank 0 stands for a player without a place, who still gets a row of their own.
  expect((ownList.cellAt(0) as Place).rankLbl.text).toBe('未上榜');
  // Two records leave the third place and the list below empty. `emptyGrp` then shows although two
  // players stand on the podium, so it speaks for the list and not for the whole board.
  board.show(places.slice(0, 2), own);
  expect([podiumGrp.thirdGrp.emptyLbl.visible, rankList.items, emptyGrp.visible]).toEqual([true, [], true]);
});
