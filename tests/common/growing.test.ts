/** What things that grow and things for sale have in common: how far the money goes, and what is paid. */
import { describe, expect, test, vi } from 'vitest';
import { player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { ItemCount } from '#data/tables/Tables';
import { unless } from '#game/model/common/Barrier';
import { buyAttempts } from '#game/view/common/parts/buyAttempts';
import { type Growth, GrowthPanel } from '#game/view/common/parts/GrowthPanel';
import { windows } from '#game/view/common/windows';
import { affordableSteps } from '#rules/growth/affordableSteps';
import { attemptsPrice, goodsPrice } from '#rules/prices/prices';
import { startPlay } from '#tests/bench/play';

const [JADE, GOLD, STONE] = [1001, 1002, 200_801];

/** Level 5 is the last one; each costs as much gold as the level to reach, and every second one a stone. */
const costOf = (from: number): ItemCount[] | undefined => {
  // Undefined, not an empty list, marks the end of the way; with an empty list the next step would
  // be free.
  if (from >= 5) return undefined;
  return from % 2
    ? [
        [GOLD, from + 1],
        [STONE, 1],
      ]
    : [[GOLD, from + 1]];
};

// From level 0 the steps cost 1, 2, 3 and 4 gold, and those from levels 1 and 3 a stone too. Nine
// gold pay 1 + 2 + 3 = 6, but not 10. With a single stone the step from 3 fails, also after three.
// Starting at 3, the two steps left cost 4 + 5 = 9. The costs returned are sums per item over the
// steps counted.
test.each<
  [string, from: number, most: number, owned: Record<number, number>, ...expected: [number, ItemCount[]]]
>([
  [
    'as far as the money goes',
    0,
    10,
    { [GOLD]: 9, [STONE]: 9 },
    3,
    [
      [GOLD, 6],
      [STONE, 1],
    ],
  ],
  [
    'as far as the rarest thing goes',
    0,
    10,
    { [GOLD]: 99, [STONE]: 1 },
    3,
    [
      [GOLD, 6],
      [STONE, 1],
    ],
  ],
  [
    'no further than asked',
    0,
    2,
    { [GOLD]: 99, [STONE]: 9 },
    2,
    [
      [GOLD, 3],
      [STONE, 1],
    ],
  ],
  [
    'to the end of the way',
    3,
    10,
    { [GOLD]: 99, [STONE]: 9 },
    2,
    [
      [GOLD, 9],
      [STONE, 1],
    ],
  ],
  ['nowhere from there', 5, 10, { [GOLD]: 99, [STONE]: 9 }, 0, []],
  ['nowhere without money', 0, 10, {}, 0, []],
])('steps in a row go %s', (_, from, most, owned, count, costs) => {
  expect(affordableSteps(costOf, from, most, item => owned[item] ?? 0)).toEqual({ count, costs });
});

// The result is rounded down: 150 × 0.805 = 120.75 gives 120, and 99 × 0.5 = 49.5 gives 49. A
// discount of 0 means the full price, just like none, and not a gift.
test.each([
  [150, 8050, 120],
  [150, 0, 150],
  [150, undefined, 150],
  [99, 5000, 49],
])('of a price of %i, %s ten-thousandths are %i', (price, discount, expected) => {
  expect(goodsPrice({ cost: [JADE, price], ...(discount !== undefined && { discount }) })).toEqual([
    JADE,
    expected,
  ]);
});

test('attempts cost more with each that was bought', () => {
  // Two were bought, so the next costs 50 + 2 × 10 = 70 and each further one 10 more: 240 for
  // three.
  expect(attemptsPrice({ item: JADE, price: 50, step: 10 }, 2, 3)).toEqual([JADE, 70 + 80 + 90]);
});

describe('a panel on which something grows', () => {
  const BARRIER = '先提升等级';
  // Builds the panel for a hero of level from who has this much gold. Each step costs 10 up to
  // level 5. The default bar of 99 lies beyond that end, so nothing bars the way unless a test
  // asks for it.
  const start = (from: number, gold: number, barredAt = 99) => {
    const game = startPlay();
    // The gold has to be there before the panel is shown, as its labels tell how many steps can be
    // paid.
    Object.assign(player(), { resource1002: gold });
    const part = game.wear('ShowcaseGrowth').growth1;
    const grow = vi.fn();
    const growth: Growth = {
      told: { at: level => ({ name: `${level}级`, attrs: [[1, 100]] }) },
      price: { from, costOf: level => (level < 5 ? [[GOLD, 10]] : undefined) },
      barrier: level => unless(level < barredAt, BARRIER),
    };
    new GrowthPanel(part, grow).show(growth);
    game.frames();
    const { goBtn, manyBtn } = part.buttonsGrp;
    return { game, goBtn, grow, manyBtn, part };
  };

  test('takes one step, or as many as can be paid', () => {
    const { game, goBtn, grow, manyBtn } = start(0, 35);
    // 35 gold pay three steps of 10; the 5 left over buy nothing.
    expect(manyBtn.label).toBe('连升3级');
    game.tap(goBtn);
    game.tap(manyBtn);
    expect(grow.mock.calls.map(([steps]) => steps)).toEqual([1, 3]);
  });

  test('promises no more steps than the way has before something bars it', () => {
    // 99 gold would pay all five steps, but the barrier stands at level 2, so both the label and
    // the steps passed on stop at 2.
    const { game, grow, manyBtn, part } = start(0, 99, 2);
    expect([manyBtn.label, part.noteLbl.text]).toEqual(['连升2级', expect.stringContaining('提升2次')]);
    game.tap(manyBtn);
    expect(grow.mock.calls[0]?.[0]).toBe(2);
  });

  test('asks for nothing that can not be paid', () => {
    // One gold short of a single step: neither button may pass anything on.
    const { game, goBtn, grow, manyBtn } = start(0, 9);
    game.tap(goBtn);
    game.tap(manyBtn);
    expect(grow).not.toHaveBeenCalled();
  });

  test('says what bars the way, and does not look ready', () => {
    const { game, goBtn, grow, manyBtn } = start(0, 35, 0);
    expect([goBtn.state, manyBtn.state]).toEqual(['disabled', 'disabled']);
    game.tap(goBtn);
    // A disabled button still answers a tap, with the reason and not with a step, though the gold
    // would do for three.
    expect([game.tips(), grow.mock.calls]).toEqual([[BARRIER], []]);
  });

  test('says when the highest is reached', () => {
    // Level 5 has no next cost and is barred as well; the end of the way wins over the barrier.
    const { part } = start(5, 99, 5);
    const { buttonsGrp, costList, maxLbl, noteLbl, stepsGrp } = part;
    // Nothing bars what has come to its end.
    expect(noteLbl.text).toBe('');
    expect([maxLbl, buttonsGrp, costList, stepsGrp.nextGrp].map(({ visible }) => visible)).toEqual([
      true,
      false,
      false,
      false,
    ]);
  });
});

describe('further attempts', () => {
  const offer = (bought: number, soldOut?: string) => {
    const game = startPlay({ windows });
    const buy = vi.fn();
    buyAttempts({ item: JADE, price: 50, step: 10, bought, limit: 5, ...(soldOut && { soldOut }) }, buy);
    game.wait(200);
    return { buy, dialog: GameGlobal.viewer.getView('COMMON_BUY_UI'), game };
  };

  test('are sold at the price of the next one', () => {
    const { buy, dialog, game } = offer(2);
    Object.assign(player(), { resource1001: 1000 });
    // Two attempts are gone, so the dialog asks 50 + 2 × 10 = 70, the price of one more.
    expect(dialog?.costList.items).toEqual([[JADE, 70]]);
    game.tap(dialog?.buyBtn as never);
    expect(buy.mock.calls[0]?.[0]).toBe(1);
  });

  test('end with the limit', () => {
    // With 5 bought of 5 no dialog opens at all; the player reads the given words instead.
    const { dialog, game } = offer(5, '今日已用完');
    expect([dialog, game.tips()]).toEqual([undefined, ['今日已用完']]);
  });
});
