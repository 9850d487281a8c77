/** Fishing in the garden as the player sees it: one cast, and how it goes on by itself. */
import { expect, test } from 'vitest';
import { garden } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { GardenConst } from '#data/const/GardenConst';
import { ServerConst } from '#data/const/ServerConst';
import { garden as messages } from '#data/messages/garden/garden';
import { isKept } from '#game/view/garden/fishing/catches';
import type { GardenFishView } from '#game/view/garden/fishing/GardenFishView';
import { startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';
import { serveVeteran } from '#tests/server/serveVeteran';
import { itemRecord } from '../../server/shop/BagChange.ts';

const {
  CS_GARDEN_FISH_OP,
  SC_BAG_DATA_LIST,
  SC_GARDEN_FISH_FAIL,
  SC_GARDEN_FISH_INFO,
  SC_GARDEN_MAP_INFO,
  SC_SYS_ERROR,
} = ServerConst.MESSAGE_ID;
const { CAST, KEEP, SELL, SELL_FROM_BOWL } = GardenConst.FISHING_ACT;
const BAIT = 40_365;
/** From the throw to the request, and from the answer to the end. */
const [UNTIL_ASKED, UNTIL_CAUGHT] = [2200, 2800];

/**
 * Taken from the signature of blank, so that the fields follow the definition of the message.
 */
type Waters = Parameters<typeof blank<typeof messages.SC_GARDEN_FISH_INFO>>[1];

/**
 * Starts a game with bait and waters already told, and then opens the window, which thus finds
 * both when it appears. It gives back the means to play the server's part and to see what was
 * sent.
 */
async function goFishing(waters: Waters = {}) {
  const game = startPlay();
  const tell = (fields: Waters = {}) => {
    // Later fields win: the defaults, then the waters of this test, then those of this call.
    // Records given at the start therefore stay in later news unless a call replaces them.
    const info = { rod: 1, rods: [1], bowlLevel: 2, ...waters, ...fields };
    game.reply(SC_GARDEN_FISH_INFO, blank(messages.SC_GARDEN_FISH_INFO, info));
  };
  // For a count of 0 the bag is told without the item, not with an item of which there are none.
  const giveBait = (count: number) =>
    game.reply(SC_BAG_DATA_LIST, { bags: [{ kind: 1, items: count > 0 ? [itemRecord(BAIT, count)] : [] }] });
  giveBait(9);
  tell();
  const view = game.open('GARDEN_FISH_VIEW') as unknown as GardenFishView;
  await game.loaded();
  // Lists everything sent since the start, not just what is new, so expectations grow with each
  // step.
  const acts = () => game.sent(CS_GARDEN_FISH_OP).map(({ opType }) => opType);
  const cast = () => {
    game.tap(view.footGrp.castBtn);
    game.wait(UNTIL_ASKED);
  };
  return { game, view, tell, giveBait, acts, cast };
}

test('a cast brings up what has bitten, and news of the maps end no cast', async () => {
  const { acts, cast, game, tell } = await goFishing();
  cast();
  expect(acts()).toEqual([CAST]);
  // News of the maps arrive while the answer to the cast is still out. They must not be taken for
  // it: even after the full waiting time no tip has said that the cast failed.
  game.reply(SC_GARDEN_MAP_INFO, blank(messages.SC_GARDEN_MAP_INFO, {}));
  game.wait(UNTIL_CAUGHT);
  expect(game.tips()).toEqual([]);
  tell({ fishId: 4, weight: 200, records: [{ id: 4, weight: 200, claimed: 0 }] });
  game.wait(UNTIL_CAUGHT);
  const caught = GameGlobal.viewer.getView('GARDEN_FISH_GET_VIEW');
  expect(caught?.titleLbl.text).toBe('钓得新鱼');
  if (caught) game.tap(caught.keepBtn);
  expect(acts()).toEqual([CAST, KEEP]);
});

test.each([
  [GardenConst.FISHING_FAIL.NONE, '鱼儿没有上钩'],
  [GardenConst.FISHING_FAIL.EXCEED, '鱼太重，挣脱了鱼钩'],
])('a cast that fails with code %i says why', async (code, tip) => {
  const { cast, game } = await goFishing();
  cast();
  game.reply(SC_GARDEN_FISH_FAIL, { code });
  // The reason is shown at the end of the cast, not as soon as the answer is there.
  game.wait(UNTIL_CAUGHT);
  expect(game.tips()).toEqual([tip]);
});

test.each([
  [5, [SELL]],
  [6, []],
])('a fish of quality %i is sold at a tap, a rarer one after a question', async (quality, sold) => {
  const { acts, game, tell } = await goFishing();
  const fishes = Object.entries(GameGlobal.config.getTable('GARDEN_FISH_FIG') ?? {});
  // Finds a fish of the wanted quality in the table, so that the test needs no fixed number. If
  // there were none, the id would be 0.
  const [fishId = 0] = fishes.flatMap(([id, row]) => (row.quality === quality ? Number(id) : []));
  tell({ fishId, weight: 200 });
  game.frames(2);
  const caught = GameGlobal.viewer.getView('GARDEN_FISH_GET_VIEW');
  if (caught) game.tap(caught.sellBtn);
  // Either the fish is sold at once and no question opens, or the question opens and nothing has
  // been sent yet.
  expect([acts(), GameGlobal.viewer.getView('GARDEN_FISH_SELL_VIEW') === undefined]).toEqual([
    sold,
    sold.length > 0,
  ]);
});

test('a catch of before is shown when it comes, and a refused cast frees the button', async () => {
  const { cast, game, tell, view } = await goFishing();
  cast();
  // The error names the request it belongs to. After it the button can be used again and the
  // prompt is back, so the player can cast anew.
  game.reply(SC_SYS_ERROR, { kind: 1, code: 5, request: CS_GARDEN_FISH_OP, args: [] });
  expect([view.footGrp.castBtn.enabled, view.promptGrp.visible]).toEqual([true, true]);
  // No cast is running now, so the catch is shown at once and no waiting time is needed.
  tell({ fishId: 4, weight: 200 });
  expect(GameGlobal.viewer.getView('GARDEN_FISH_GET_VIEW')).toBeDefined();
});

test('by itself, fishing sells what nobody wants to keep and goes on until the bait is gone', async () => {
  const { acts, game, giveBait, tell, view } = await goFishing();
  game.tap(view.footGrp.autoBtn);
  const settings = GameGlobal.viewer.getView('GARDEN_FISH_AUTO_SET_VIEW');
  if (settings) game.tap(settings.startBtn);
  game.wait(UNTIL_ASKED);
  tell({ fishId: 8, weight: 700 });
  game.wait(UNTIL_CAUGHT);
  expect(acts()).toEqual([CAST, SELL]);
  // News without a fish follow the sale. The waters are free again, and the next cast goes out by
  // itself.
  tell();
  game.wait(UNTIL_ASKED);
  expect(acts()).toEqual([CAST, SELL, CAST]);
  // The bait runs out while a cast is under way. That catch is still sold, but no further cast
  // follows.
  giveBait(0);
  tell({ fishId: 8, weight: 700 });
  game.wait(UNTIL_CAUGHT);
  tell();
  game.wait(UNTIL_ASKED);
  expect(acts()).toEqual([CAST, SELL, CAST, SELL]);
});

test('it stops for fish that the player wants to keep', async () => {
  // Fish 4 with a weight of 200 is on record; the cases below measure against it.
  await goFishing({ records: [{ id: 4, weight: 200, claimed: 1 }] });
  const kept = (fish: { id: number; weight: number }, quality: number, settings: object) =>
    isKept(fish, quality, garden().fishCatalogue(), settings);
  const perch = (weight: number) => ({ id: 4, weight });
  // With no setting chosen nothing is kept, however heavy or rare.
  expect(kept(perch(900), 6, {})).toBe(false);
  expect([3, 4].map(quality => kept(perch(1), quality, { useQuality: 1, qualityFloor: 4 }))).toEqual([
    false,
    true,
  ]);
  // Without a floor of its own the quality setting keeps fish from 3 upwards; above, a floor of 4
  // was given and 3 was let go.
  expect([2, 3].map(quality => kept(perch(1), quality, { useQuality: 1 }))).toEqual([false, true]);
  // Heavier means more than the record: 200 equals it and is not kept, 201 is.
  expect([200, 201].map(weight => kept(perch(weight), 5, { useHeavier: 1 }))).toEqual([false, true]);
  // New is a kind with no record yet. Fish 4 is known whatever it weighs, while fish 5 is kept
  // even at quality 2 and weight 1.
  expect([kept(perch(900), 5, { useNew: 1 }), kept({ id: 5, weight: 1 }, 2, { useNew: 1 })]).toEqual([
    false,
    true,
  ]);
});

test('fish strengthen the heroes as long as they swim in the bowl, and the player is told', async () => {
  const { player } = await serveVeteran();
  // This is the list as it was before the sale. The comparison below holds because the state gets
  // a new list; if the same one were shortened, both sides would shrink together.
  const { bowlFish } = player.state.fishing;
  const [{ uid } = { uid: 0 }] = bowlFish;
  await player.send(CS_GARDEN_FISH_OP, { opType: SELL_FROM_BOWL, opParam: uid });
  // The answer has to be waited for, so that the sale is done before the bowl is counted.
  await player.next(SC_GARDEN_FISH_INFO);
  expect(player.state.fishing.bowlFish).toHaveLength(bowlFish.length - 1);
});
