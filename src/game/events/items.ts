/** What the bag tells, and the gains that windows show in their own way. */
import type { BagPropItemData } from '../model/package/BagPropItemData.ts';
import type { Gain } from '../model/package/gainRoutes.ts';
import type { GainedItem, ShowGettedItemsData } from '../model/package/ShowGettedItemsData.ts';
import type { PropOption } from '../view/package/PropSelectItemRenderer.ts';

type ByRun = ShowGettedItemsData['byGroup'];
/** The window plays its show, and then has the rewards shown. */
type AfterShow = [showRewards: () => void];

declare module '#core/GameMessager' {
  interface Events {
    /** A bag has changed, by its kind; without one, any of them. */
    PACKAGE_DATA_CHANGE: [kind?: number];
    /** Equipment has come or gone. */
    PACKAGE_EQUIP_DATA_CHANGE: [];
    /** Things are new in the bag. */
    PACKAGE_MC_GO: [news: readonly BagPropItemData[]];
    /** Something was composed. */
    COMPOUND_SUCCESS: [];
    /** The forge has brought something. */
    FORGE_AWARD_RETURN: [];

    // ticks in the bag, by unique id
    PACKAGE_EQUIP_SELECT: [uid: number];
    PACKAGE_EQUIP_NOT_SELECT: [uid: number];
    PACKAGE_HERO_SELECT: [uid: number];
    PACKAGE_HERO_NOT_SELECT: [uid: number];
    /** One of the things that a chest offers was chosen. */
    PROP_USE_SELECTED: [option: PropOption];

    /** A new piece is better than what a hero wears. */
    HERO_OR_EQUIP_QUICK_TIP: [item: BagPropItemData, isNew: boolean];
    /** A gain that deserves to be told, and the feature that it belongs to. */
    SHOW_GETTED_ITEM_RECIEVE: [item: number, feature: number];
    GET_FATE_STAR: [stars: readonly BagPropItemData[]];
    TALISMAN_EXCHANGE_TALISMAN: [talisman: BagPropItemData];
    /** The player has more or fewer tickets for draws. */
    RECRUIT_RED_POINT_CHANGE: [];

    // sweeps: what each run has brought
    GET_KILL_DUP_AWARD: [gains: ByRun];
    GET_FRONT_DUP_AWARD: [gains: ByRun];
    MYTHICAL_SWEEP_CHANGE: [gains: ByRun];
    // sweeps: all together
    PERSON_BOSS_SWEEP_CHANGE: [gains: readonly Gain[]];
    SPIRIT_ANIMAL_ISLE_SWEEP: [gains: readonly Gain[]];
    /** Events of an expedition have brought something. */
    NORTH_EVENT_REWARD: [gains: readonly Gain[]];

    LEGION_RAISE_BOX: [gains: readonly Gain[]];
    LEGION_REBEL_INFO: [];
    CAMPAIGN_CITY_INCOME_GETTED: [reason: number];

    // wheels and draws
    ACT_TURN_RESULT: [gains: readonly Gain[]];
    ACT_TURN_RESULT_2: [gains: readonly Gain[]];
    CHAOTIC_REWARD_END_GET: AfterShow;
    RELIC_SEARCH_ANIEXIT: AfterShow;
    RECHARGE_ONE_KEY_GET: AfterShow;
    ELF_STORE_SMASH_EGGS_REWARD: AfterShow;

    /** Things lie in the garden. */
    GARDEN_DROP_ITEMS: [items: readonly GainedItem[]];
  }
}
