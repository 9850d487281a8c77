/** How the player learns of what is new in the bags. */
import { beforeEach, expect, test, vi } from 'vitest';
import { type EventName, MessageConst } from '#core/const/MessageConst';
import { arena, carbon, heroes, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { CommonConst, type ItemSource } from '#data/const/CommonConst';
import { type BagKind, PackageConst } from '#data/const/PackageConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { FightHeroData } from '#game/model/hero/FightHeroData';
import { BagPropItemData } from '#game/model/package/BagPropItemData';
import { startPlay } from '#tests/bench/play';
import { type ItemRecord, itemRecord } from '../../server/shop/BagChange.ts';

const ID = ServerConst.MESSAGE_ID;
const S = CommonConst.ITEM_SOURCE;
const M = MessageConst;
const { TYPE_EQUIP, TYPE_FATE_STAR, TYPE_PROP } = PackageConst.BAG_KIND;

const [GRAIN, HERB, TICKET, SWORD, STAR] = [200101, 200102, 200229, 300061, 330004];

/**
 * Both are made anew before each test, so no bag, spy record or held gain is carried from one test
 * into the next.
 */
let game: ReturnType<typeof startPlay>;
/**
 * Each entry is the event followed by its values, already cut down by brief, in the order in which
 * they were dispatched.
 */
let told: [event: EventName, ...values: unknown[]][];

// The bag list arrives before the spies are set, so whatever its loading dispatches does not end
// up in told. Every test thus starts from three heaps of grain, no herbs, no equipment and no
// stars; gains below are counted from there.
beforeEach(() => {
  game = startPlay();
  game.reply(ID.SC_BAG_DATA_LIST, {
    bags: [
      { kind: TYPE_PROP, items: [itemRecord(GRAIN, 3)] },
      { kind: TYPE_EQUIP, items: [] },
      { kind: TYPE_FATE_STAR, items: [] },
    ],
  });
  told = [];
  // With a listener pretended for each event, gains go to the window meant for them. The test of
  // closed windows turns this to false and gets the plain reward window instead.
  vi.spyOn(GameGlobal.messager, 'hears').mockReturnValue(true);
  // Nobody else hears it, so no window opens.
  vi.spyOn(GameGlobal.messager, 'dispatch').mockImplementation((event, ...values) => {
    // The values are cut down at the moment of the dispatch. A bag record stays the same object
    // when its count changes, so keeping the object itself would show a later count, not the one
    // that was told.
    told.push([event, ...values.map(brief)]);
  });
});

/** Items as pairs, wherever they stand. */
const brief = (value: unknown): unknown => {
  // Bag items become [itemId, count] at any depth of nested arrays. Numbers, functions and plain
  // objects pass through as they are, which is why a told callback can still be called by a test.
  if (value instanceof BagPropItemData) return [value.itemId, value.count];
  return Array.isArray(value) ? value.map(brief) : value;
};

// ---- news of a bag

function change(
  reason: ItemSource,
  changed: ItemRecord[],
  kind: BagKind = TYPE_PROP,
  removed: number[] = [],
): void {
  // The records carry the new totals, not increments: grain sent as 5 over a heap of 3 is a gain
  // of 2. Removed holds uids, not item ids.
  game.reply(ID.SC_BAG_DATA_UPDATE, { kind, reason, changed, removed });
}

const CHANGED = [M.PACKAGE_DATA_CHANGE, TYPE_PROP] as const;
/** The controller tells it once more when all is done. */
const DONE = [CHANGED, [M.HERO_CHECK_SHINE]];

// Each row gives the events expected before DONE. The change is the same for all: grain goes from
// 3 to 5 and herbs from nothing to 2, so only the reason decides whether totals (5 and 2), gains
// (2 and 2), the grain alone or nothing is told.
test.each<[string, ItemSource, unknown[]]>([
  [
    'opens the reward window',
    S.SOURCE_USE_FRAGEMENT,
    [
      [
        M.SHOW_GET_REWARDS,
        [
          [GRAIN, 2],
          [HERB, 2],
        ],
      ],
      CHANGED,
      [
        M.PACKAGE_MC_GO,
        [
          [GRAIN, 2],
          [HERB, 2],
        ],
      ],
    ],
  ],
  [
    'tells of heaps as they are now',
    S.SOURCE_SHOP_BUY,
    [
      CHANGED,
      [
        M.PACKAGE_MC_GO,
        [
          [GRAIN, 5],
          [HERB, 2],
        ],
      ],
    ],
  ],
  ['tells what a heap has gained', S.SOURCE_WEST_BOX_REWARD, [CHANGED, [M.PACKAGE_MC_GO, [[GRAIN, 2]]]]],
  [
    'shows the one thing that came',
    S.SOURCE_EXCHANGE_TALISMAN,
    [[M.TALISMAN_EXCHANGE_TALISMAN, [GRAIN, 2]], CHANGED, [M.PACKAGE_MC_GO, [[GRAIN, 2]]]],
  ],
  ['leaves it to a window', S.SOURCE_LUCK_WHEEL, [CHANGED]],
  ['says nothing of what heroes take off', S.SOURCE_DEMOUNT_HERO_EQUIP, [CHANGED]],
])('by its reason, a change %s', (_, reason, expected) => {
  change(reason, [itemRecord(GRAIN, 5), itemRecord(HERB, 2)]);
  expect(told).toEqual([...expected, ...DONE]);
  expect([GRAIN, HERB].map(id => items().getItemCount(id))).toEqual([5, 2]);
  // Only the lucky wheel leaves its gains waiting for a window to fetch; after the other reasons
  // the list has to be empty, or a later window would show them again.
  expect(brief(items().pendingGainedItems)).toEqual(
    reason === S.SOURCE_LUCK_WHEEL
      ? [
          [GRAIN, 2],
          [HERB, 2],
        ]
      : [],
  );
});

test('what pieces have been used up for is a gain, and they are none', () => {
  // Grain falls from 3 to 1, so it is what was spent and must not appear; herbs rise from 0 to 1
  // and are the only reward.
  change(S.SOURCE_USE_FRAGEMENT, [itemRecord(GRAIN, 1), itemRecord(HERB, 1)]);
  expect(told[0]).toEqual([M.SHOW_GET_REWARDS, [[HERB, 1]]]);
});

test('things leave the bag before others come, and a record stays the same object', () => {
  // The uid does not depend on the count given here: a record made with 1 finds the heap that the
  // bag list brought with 3.
  const { uid } = itemRecord(GRAIN, 1);
  const grain = items().findByUid(uid);
  change(S.SOURCE_SHOP_BUY, [itemRecord(GRAIN, 9)]);
  expect([items().findByUid(uid) === grain, grain?.count]).toEqual([true, 9]);
  // The same uid is both removed and sent anew. Removal has to go first: the old object is dropped
  // and a new one with a count of 1 takes its place. In the other order the grain would be gone
  // altogether. The unknown uid 999 does no harm.
  change(S.SOURCE_SHOP_BUY, [itemRecord(GRAIN, 1)], TYPE_PROP, [uid, 999]);
  expect([items().findByUid(uid) === grain, items().getItemCount(GRAIN)]).toEqual([false, 1]);
});

test('new fate stars are revealed, and new tickets put a red dot on the recruiting', () => {
  change(
    S.SOURCE_RECRUIT_LIEE_GOLD,
    [itemRecord(STAR, 1, {}, 1), itemRecord(330001, 1, {}, 2)],
    TYPE_FATE_STAR,
  );
  // The stars are told with 330001 before 330004, though the record sent them the other way round.
  expect(told[0]).toEqual([
    M.GET_FATE_STAR,
    [
      [330001, 1],
      [STAR, 1],
    ],
  ]);
  told = [];
  // This reason tells nothing by itself, as the table above shows, so the event about recruiting
  // can only come from the ticket.
  change(S.SOURCE_DEMOUNT_HERO_EQUIP, [itemRecord(TICKET, 1)]);
  expect(told).toEqual([[M.RECRUIT_RED_POINT_CHANGE], CHANGED, ...DONE]);
});

test('better equipment offers itself, the best first, and the gallery learns of it', () => {
  // The sword counts as owned already. After the change it is still listed once, and 300041 is
  // added once although two of them came.
  game.reply(ID.SC_BAG_HISTROY_GETTED_ITEMS, { ids: [SWORD] });
  heroes().lineupHeroMap = [Object.assign(new FightHeroData(), { lineupPosition: 1 })];
  change(
    S.SOURCE_CAMPAIN_DROP,
    [itemRecord(300041, 1, {}, 1), itemRecord(SWORD, 1, {}, 2), itemRecord(300041, 1, {}, 3)],
    TYPE_EQUIP,
  );
  // Three pieces make three tips, after the bag events and before the closing pair. The sword was
  // sent second but has the first tip, at index 3.
  expect(told.map(([event]) => event)).toEqual([
    M.PACKAGE_DATA_CHANGE,
    M.PACKAGE_EQUIP_DATA_CHANGE,
    M.PACKAGE_MC_GO,
    ...Array(3).fill(M.HERO_OR_EQUIP_QUICK_TIP),
    M.PACKAGE_DATA_CHANGE,
    M.HERO_CHECK_SHINE,
  ]);
  expect(told[3]).toEqual([M.HERO_OR_EQUIP_QUICK_TIP, [SWORD, 1], true]);
  expect(items().ownedEquipIds).toEqual([SWORD, 300041]);
});

test('one of several notable things is mentioned', () => {
  change(S.SOURCE_SHOP_BUY, [itemRecord(360002), itemRecord(360003), itemRecord(HERB)]);
  const { REMAINS } = SystemConst.FEATURE_ID;
  // Two of the three items are notable, yet a single event is left after filtering, and it names
  // 360003, the later of the two.
  expect(told.filter(([event]) => event === M.SHOW_GETTED_ITEM_RECIEVE)).toEqual([
    [M.SHOW_GETTED_ITEM_RECIEVE, 360003, REMAINS],
  ]);
});

// ---- what the player has gained

type Item = [itemId: number, count: number, isExtra?: boolean];
/**
 * Sends each argument as one group, numbered by its place. The groups travel in reverse, so a
 * receiver that trusted their position instead of order would take the wrong one as first. Without
 * groups it sends news that hold no gains.
 */
function gain(reason: ItemSource, ...groups: Item[][]): void {
  game.reply(ID.SC_BAG_SHOW_GETTED_ITEMS, {
    reason,
    // The first comes last.
    groups: groups
      .map((items, order) => ({
        order,
        items: items.map(([itemId, count, isExtra = false]) => ({ itemId, count, isExtra })),
      }))
      .reverse(),
  });
}

/**
 * Told gains have a third value: this source for an extra item, 0 for an ordinary one.
 */
const EXTRA = S.SOURCE_DAILY_EXTRA_DUP;
const GAINS: Item[][] = [
  [
    [GRAIN, 1],
    [HERB, 2, true],
  ],
  [
    [GRAIN, 4],
    [HERB, 3],
  ],
];
const FIRST = [
  [GRAIN, 1, 0],
  [HERB, 2, EXTRA],
];
/**
 * Equal items add up over the groups only when their marks agree: grain makes 1 + 4 = 5, while the
 * 2 extra herbs stay apart from the 3 ordinary ones.
 */
const MERGED = [
  [GRAIN, 5, 0],
  [HERB, 2, EXTRA],
  [HERB, 3, 0],
];
const BY_GROUP = [
  FIRST,
  [
    [GRAIN, 4, 0],
    [HERB, 3, 0],
  ],
];
const PAIRS = [
  [GRAIN, 1],
  [HERB, 2],
];

// All rows get the same two groups. The reason decides whether only the first is told, both are
// merged, or each is listed by itself, and which event carries them.
test.each<[string, ItemSource, unknown[]]>([
  ['most open the reward window', S.SOURCE_SHOP_BUY, [[M.SHOW_GET_REWARDS, FIRST]]],
  ['several battles count together', S.SOURCE_ARENA_SWEEP, [[M.SHOW_GET_REWARDS, MERGED]]],
  ['a window lists each run of a sweep', S.SOURCE_SWEEP_DUP_AWARD, [[M.GET_KILL_DUP_AWARD, BY_GROUP]]],
  ['nobody sweeps', S.SOURCE_SWEEP_PRIVATE_BOSS, [[M.SHOW_GET_REWARDS, FIRST]]],
  ['the clouds show them', S.SOURCE_NORTH_REWARD, [[M.NORTH_EVENT_REWARD, MERGED]]],
  [
    'the mine closes its window',
    S.SOURCE_CITY_INCOME,
    [
      [M.CAMPAIGN_CITY_INCOME_GETTED, S.SOURCE_CITY_INCOME],
      [M.SHOW_GET_REWARDS, PAIRS],
    ],
  ],
  ['a purchase goes on at once', S.SOURCE_JIN_SHENG_LING, [[M.AUTO_BUY_JIN_SHENG_LING]]],
  [
    'likes are told in lines',
    S.SOURCE_LIKE_REWARD,
    PAIRS.map(pair => [M.SHOW_PROP_GET_TIPS, '点赞奖励', ...pair]),
  ],
  ['a show comes first', S.SOURCE_RELIC_SEARCH_REWARD, [[M.RELIC_SEARCH_ANIEXIT, expect.any(Function)]]],
])('of gains, %s', (_, reason, expected) => {
  gain(reason, ...GAINS);
  expect(told).toEqual(expected);
});

test('after its show, a window opens the rewards; one that sells many fish tells them in a line', () => {
  gain(S.SOURCE_HUNDUN_END, ...GAINS);
  // The event carries a callback instead of items. The rewards are told only when the window calls
  // it, so the test plays the window's part here.
  const [[, endShow] = []] = told;
  (endShow as () => void)();
  expect(told[1]).toEqual([M.SHOW_GET_REWARDS, FIRST]);
  told = [];
  // The callback deals with the first item alone: the grain and the second herbs of this group are
  // never told, and the extra mark becomes 0. True gives a line, false the reward window.
  gain(S.SOURCE_FISH_GET_ITEM, [[HERB, 2, true], ...(GAINS[0] ?? [])]);
  const [[, tellFish] = []] = told;
  for (const isBrief of [true, false]) (tellFish as (isBrief: boolean) => void)(isBrief);
  expect(told.slice(1)).toEqual([
    [M.SHOW_GET_TIPS, HERB, 2],
    [M.SHOW_GET_REWARDS, [[HERB, 2, 0]]],
  ]);
});

test('gains for a window that the player has closed are shown at once', () => {
  vi.spyOn(GameGlobal.messager, 'hears').mockReturnValue(false);
  const reasons = [
    S.SOURCE_RELIC_SEARCH_REWARD,
    S.SOURCE_TURNTABLE,
    S.SOURCE_SWEEP_DUP_AWARD,
    S.SOURCE_JUEXING_REBORN,
  ];
  for (const reason of reasons) gain(reason, ...GAINS);
  // Even the sweep, which lists each run when its window listens, falls back to the first group in
  // the common window.
  expect(told).toEqual(reasons.map(() => [M.SHOW_GET_REWARDS, FIRST]));
});

test('extra gains wait for those that they belong to, once', () => {
  gain(S.SOURCE_DAILY_EXTRA_DUP, [[HERB, 9]]);
  expect(told).toEqual([]);
  // The herbs were sent without the extra flag; their mark comes from the reason they arrived
  // with. The first daily gain takes them along and empties the store, so the second has grain
  // only.
  gain(S.SOURCE_DAILY_DUP, [[GRAIN, 1]]);
  gain(S.SOURCE_DAILY_DUP, [[GRAIN, 1]]);
  expect(told).toEqual([
    [
      M.SHOW_GET_REWARDS,
      [
        [GRAIN, 1, 0],
        [HERB, 9, EXTRA],
      ],
    ],
    [M.SHOW_GET_REWARDS, [[GRAIN, 1, 0]]],
  ]);
});

test('some gains are kept for a window; news without gains change nothing there', () => {
  // The entry with id -1 is no item: its count, 120, is kept as rankBeforeUp and left out of the
  // rewards.
  gain(S.SOURCE_LADDER_RANK, [
    [-1, 120],
    [GRAIN, 1],
  ]);
  gain(S.SOURCE_TO_YUANZHENG, [[HERB, 2]]);
  gain(S.SOURCE_LUCK_WHEEL, [[HERB, 3]]);
  gain(S.SOURCE_LADDER_RANK);
  gain(S.SOURCE_TO_YUANZHENG);
  expect([arena().rankBeforeUp, arena().rankUpRewards]).toEqual([120, [[GRAIN, 1, 0]]]);
  expect(carbon().gotItemsNotice).toEqual([{ itemId: HERB, count: 2, isExtra: false }]);
  expect([items().heldGainedList, told]).toEqual([[[HERB, 3, 0]], []]);
});

test('what eggs have held is summed up on the device', () => {
  gain(S.SMASH_EGGS, [
    [GRAIN, 1],
    [HERB, 2],
  ]);
  // The sums are kept by item: herbs make 2 + 5 = 7, and grain stays at 1 though the second news
  // does not name it.
  gain(S.SMASH_EGGS, [[HERB, 5]]);
  expect(LocalDataUtil.getRoleValue('SMASH_EGGS_REWARD')).toEqual([
    [GRAIN, 1],
    [HERB, 7],
  ]);
});

test.each([
  ['that turns runs to the prize first', true],
  ['that stands still does not run', false],
])('a prize wheel on the screen %s', (_, turns) => {
  const wheel = { showRewards: vi.fn(), isSkipAnimation: () => false };
  const panel = { getTurnPanel: () => (turns ? wheel : null) };
  // Only this one view exists for the code under test; any other id gives undefined, as if closed.
  vi.spyOn(GameGlobal.viewer, 'getView').mockImplementation(id =>
    id === 'LIMIT_GIFT' ? ({ getCurrentPanel: () => panel } as never) : undefined,
  );
  gain(S.SOURCE_TURN_RECHARGE, ...GAINS);
  expect(told).toEqual(turns ? [] : [[M.SHOW_GET_REWARDS, FIRST]]);
  // With a wheel that turns, nothing is told yet: it receives the first gain as its prize. Only
  // the first argument of the call is compared.
  expect(wheel.showRewards.mock.calls.map(([prize]) => prize)).toEqual(turns ? [FIRST[0]] : []);
});
