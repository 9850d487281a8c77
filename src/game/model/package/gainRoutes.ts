/** Where the player learns of gains: in the reward window, unless their reason has a window or a show of its own. */

import { LocalDataConst } from '#core/const/LocalDataConst';
import { type EventName, MessageConst } from '#core/const/MessageConst';
import { arena, carbon, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { EventTelling } from '#core/GameMessager';
import { tell } from '#core/news';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { CommonConst, type ItemSource } from '#data/const/CommonConst';
import type { ItemCount } from '#data/tables/Tables';
import type { ShowGettedItemsData } from './ShowGettedItemsData.ts';

const S = CommonConst.ITEM_SOURCE;
const M = MessageConst;

/** `kind` is `EXTRA` for what came on top of the others, else 0. */
export type Gain = readonly [item: number, count: number, kind: number];
export const EXTRA = S.SOURCE_DAILY_EXTRA_DUP;

type Route = (gains: ShowGettedItemsData) => void;

const showRewards = (rewards: readonly (Gain | ItemCount)[]): void => tell(M.SHOW_GET_REWARDS, rewards);

const inWindow: Route = ({ first }) => showRewards(first);

/** What several battles have brought. */
const together: Route = ({ merged }) => showRewards(merged);

/** The player may have closed the window that would show the gains: then they are shown like others. */
const ifHeard =
  (event: EventName, route: Route): Route =>
  gains =>
    GameGlobal.messager.hears(event) ? route(gains) : inWindow(gains);

/** A window shows what each run of a sweep has brought. */
const byRun = (event: EventTelling<[gains: ShowGettedItemsData['byGroup']]>): Route =>
  ifHeard(event, ({ byGroup }) => tell(event, byGroup));

const toWindow = (event: EventTelling<[gains: readonly Gain[]]>): Route =>
  ifHeard(event, ({ first }) => tell(event, first));

/** A window plays something, and then opens the rewards. */
const afterShow = (event: EventTelling<[showRewards: () => void]>): Route =>
  ifHeard(event, ({ first }) => tell(event, () => showRewards(first)));

/** Only while a window sweeps does it list the gains itself. */
const toSweeper =
  (event: EventTelling<[gains: readonly Gain[]]>, sweeps: 'listsBossSweep' | 'listsIsleSweep'): Route =>
  gains =>
    carbon()[sweeps] ? tell(event, gains.merged) : inWindow(gains);

type Held = `heldGainedList${'' | 'B' | 'C' | 'D' | 'E'}`;

/** For a window that shows them later. */
const held =
  (list: Held): Route =>
  ({ first }) => {
    items()[list] = first;
  };

/** What came on top was told before, and has waited. */
const withExtras: Route = ({ merged }) => {
  const extras = items().pendingExtraGains.map(([item, count]): Gain => [item, count, EXTRA]);
  items().pendingExtraGains = [];
  showRewards([...merged, ...extras]);
};

/** Stands among the gains for the rank before the rise. */
const OLD_RANK = -1;

const rankUp: Route = ({ items, first }) => {
  if (items.length === 0) return;

  arena().rankBeforeUp = items.find(({ itemId }) => itemId === OLD_RANK)?.count ?? arena().rankBeforeUp;
  arena().rankUpRewards = first.filter(([item]) => item !== OLD_RANK);
};

const smashEgg: Route = gains => {
  const { SMASH_EGGS_REWARD } = LocalDataConst.ROLE;
  const sums = new Map(LocalDataUtil.getRoleValue<ItemCount[]>(SMASH_EGGS_REWARD, []));
  for (const { itemId, count } of gains.items) sums.set(itemId, (sums.get(itemId) ?? 0) + count);
  LocalDataUtil.setRoleValue(SMASH_EGGS_REWARD, [...sums]);
  afterShow(M.ELF_STORE_SMASH_EGGS_REWARD)(gains);
};

/** Those who sell every catch at once want no window for each. */
const sellFish: Route = ({ items: [fish] }) => {
  if (!fish) return;
  const { itemId, count } = fish;
  tell(M.GARDEN_FISH_SELL_REWARD, (isBrief: boolean) =>
    isBrief ? tell(M.SHOW_GET_TIPS, itemId, count) : showRewards([[itemId, count, 0]]),
  );
};

const drawStar: Route = gains => {
  const window = GameGlobal.viewer.getView('LUCKY_STAR');
  if (window) window.onRewardsArrived(() => inWindow(gains));
  else inWindow(gains);
};

/** A wheel that turns in one of the hubs runs to the prize first. */
const turnWheel: Route = gains => {
  const { viewer } = GameGlobal;
  const hub = viewer.getView('LIMIT_GIFT') ?? viewer.getView('HOLIDAY_MAIN_VIEW');
  const wheel = hub?.getCurrentPanel()?.getTurnPanel?.();
  const [prize] = gains.first;
  if (wheel && prize && !wheel.isSkipAnimation()) wheel.showRewards(prize, () => inWindow(gains));
  else inWindow(gains);
};

const LIKED = '点赞奖励';

const ROUTES: Partial<Record<ItemSource, Route>> = {
  // the guild and the campaign
  [S.SOURCE_SWEEP_DUP_AWARD]: byRun(M.GET_KILL_DUP_AWARD),
  [S.SOURCE_RUNE_DUP_SWEEP]: byRun(M.GET_KILL_DUP_AWARD),
  [S.SOURCE_SWEEP_FRONT_DUP]: byRun(M.GET_FRONT_DUP_AWARD),
  [S.SOURCE_SWEEP_MYTHICAL_REWARD]: byRun(M.MYTHICAL_SWEEP_CHANGE),
  [S.SOURCE_SWEEP_PRIVATE_BOSS]: toSweeper(M.PERSON_BOSS_SWEEP_CHANGE, 'listsBossSweep'),
  [S.SOURCE_SWEEP_SAI]: toSweeper(M.SPIRIT_ANIMAL_ISLE_SWEEP, 'listsIsleSweep'),
  [S.SOURCE_LEGION_DONATE_AEARD]: toWindow(M.LEGION_RAISE_BOX),
  [S.SOURCE_LEGION_REBEL_AWARD]: gains => {
    tell(M.LEGION_REBEL_INFO);
    inWindow(gains);
  },

  // what several battles have brought
  [S.SOURCE_KILL_PASS_BOX]: together,
  [S.SOURCE_KILL_DUP_BOX]: together,
  [S.SOURCE_CROSS_ARENA_BOX]: together,
  [S.SOURCE_ARENA_SWEEP]: together,
  [S.SOURCE_WEST_SWEEP]: together,
  [S.SOURCE_LEGION_TREASURE_REWARD]: together,
  [S.SOURCE_BOOK_DUP_REWARD]: together,
  [S.SOURCE_WEST_TRAIN_LAYER_BOX]: together,
  [S.SOURCE_DAILY_DUP]: withExtras,
  [S.SOURCE_BATTLE_RESULT_DROP]: withExtras,
  [S.SOURCE_DAILY_EXTRA_DUP]: ({ merged }) => {
    items().pendingExtraGains = merged;
  },
  [S.SOURCE_NORTH_REWARD]: ifHeard(M.NORTH_EVENT_REWARD, ({ merged }) => tell(M.NORTH_EVENT_REWARD, merged)),
  [S.SOURCE_TO_YUANZHENG]: ({ items }) => {
    if (items.length > 0) carbon().gotItemsNotice = items;
  },
  [S.SOURCE_WEST_TEAST_REWARD]: toWindow(M.WEST_TRAIN_MAX_FAVOR),
  [S.SOURCE_HUNDUN_END]: afterShow(M.CHAOTIC_REWARD_END_GET),
  [S.SOURCE_LADDER_RANK]: rankUp,
  [S.SOURCE_CITY_INCOME]: ({ reason, first }) => {
    tell(M.CAMPAIGN_CITY_INCOME_GETTED, reason);
    showRewards(first.map(([item, count]): ItemCount => [item, count]));
  },

  // heroes
  [S.SOURCE_JUEXING_REBORN]: ifHeard(M.HERO_AWARK_SECCESS, ({ first }) =>
    tell(
      M.HERO_AWARK_SECCESS,
      first.filter(([, count]) => count > 0),
    ),
  ),
  [S.SOURCE_JIN_SHENG_LING]: () => tell(M.AUTO_BUY_JIN_SHENG_LING),

  // activities
  [S.SOURCE_LUCK_WHEEL]: ifHeard(M.LUCKY_TURN_DRAW_RETURN, held('heldGainedList')),
  [S.SOURCE_MONEY_BOY_DRAW]: held('heldGainedListB'),
  [S.SOURCE_HAPPY_TURN_DRAW]: held('heldGainedListC'),
  [S.SOURCE_DIVINE_TREE_REWARD]: held('heldGainedListD'),
  [S.SOURCE_MAID_TEASE_REWARD]: held('heldGainedListE'),
  [S.SOURCE_TURN_RECHARGE]: turnWheel,
  [S.SOURCE_TURNTABLE]: toWindow(M.ACT_TURN_RESULT),
  [S.SOURCE_OPTIONAL]: toWindow(M.ACT_TURN_RESULT_2),
  [S.SOURCE_NZQK]: drawStar,
  [S.SOURCE_RELIC_SEARCH_REWARD]: afterShow(M.RELIC_SEARCH_ANIEXIT),
  [S.SOURCE_MIJING_DIRECT]: gains => {
    inWindow(gains);
    tell(M.MJ_RECHARGE_REWARD);
  },
  [S.SOURCE_YI_JIAN]: afterShow(M.RECHARGE_ONE_KEY_GET),
  [S.SOURCE_YI_JIAN5]: afterShow(M.RECHARGE_ONE_KEY_GET),
  [S.SMASH_EGGS]: smashEgg,
  [S.SOURCE_ZHAN_LING_HIGH]: ({ first }) =>
    tell(M.SHOW_GET_REWARDS, first, CommonConst.REWARD_SOURCE.SIGN_EXTRA_GIFT),
  [S.SOURCE_LIKE_REWARD]: ({ items }) => {
    for (const { itemId, count } of items) tell(M.SHOW_PROP_GET_TIPS, LIKED, itemId, count);
  },

  // the garden
  [S.SOURCE_GARDEN_GET_ITEM]: ifHeard(M.GARDEN_DROP_ITEMS, ({ items }) => {
    if (items.length > 0) tell(M.GARDEN_DROP_ITEMS, items);
  }),
  [S.SOURCE_FISH_GET_ITEM]: sellFish,
};

export const routeOf = (reason: number): Route => ROUTES[reason as ItemSource] ?? inWindow;
