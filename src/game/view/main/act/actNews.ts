/** Which activity buttons are looked at again after which news. */
import { type EventName, MessageConst as NEWS } from '#core/const/MessageConst';
import type { ActId } from './actButtons.ts';

/** They concern all of them: activities come and go, and the campaign opens most of the buttons. */
export const GENERAL_NEWS = [NEWS.ACT_SHOW_HIDE, NEWS.DUP_INFO_CHANGED] as const;

/**
 * News without an entry here concerns no button in particular. A button stands under each piece of
 * news that can change what its rule reads: `taskBtn` is listed for both the task list and the
 * targets, and `celebrationBtn` for the recharge news besides its own three, since its red dot
 * also asks for recharge rewards. So when a rule in the button tables starts to read other data,
 * the news of that data needs the button's name here, or the button keeps its old look until other
 * news reaches it. The names are checked against `ActId`, so a misspelt one does not compile.
 */
export const actNews: Partial<Record<EventName, readonly ActId[]>> = {
  // recharge, gifts and the activities of the hubs
  [NEWS.DIRETC_RECHARGE_DATA_CHANGE]: ['limitGiftBtn', 'openRankBtn', 'newServerBtn'],
  [NEWS.RECHARGE_DATA_CHANGE]: ['limitGiftBtn', 'newServerBtn', 'vipBtn'],
  [NEWS.SINGLE_RECHARGE_DATA_CHANGE]: ['limitGiftBtn', 'newServerBtn'],
  [NEWS.ACTIVITY_DATA_CHANGE]: ['limitGiftBtn', 'newServerBtn', 'signInBtn'],
  [NEWS.EXCHANGE_DATA_CHANGE]: ['limitGiftBtn'],
  [NEWS.LIMIT_GROUP_CHANGE]: ['limitGiftBtn'],
  [NEWS.DAILY_RECHARGE_DATA_CHANGE]: ['limitGiftBtn'],
  [NEWS.ACTIVITY_ELITE_RECRUIT_UPDATE]: ['limitGiftBtn'],
  [NEWS.LOOP_DIRECT_ACT_UPDATE]: ['limitGiftBtn'],
  [NEWS.CON_RECHARGE_UPDATE]: ['limitGiftBtn'],
  [NEWS.GIFT_DATA_CHNAGE]: ['newServerBtn'],
  [NEWS.NEWDIRETC_RECHARGE_DATA_CHANGE]: ['luckyStarBtn', 'relicSearchBtn', 'prayAltarBtn', 'celebrationBtn'],
  [NEWS.MJ_DIRECT_INFO_UPDATE]: ['holidayBtn'],
  [NEWS.ACT_HOLIDAY_UPDATE]: ['holidayBtn'],
  [NEWS.SPECIAL_GIFT_INFO_CHANGE]: ['heroGiftBtn', 'equipGiftBtn', 'supportGiftBtn'],
  [NEWS.LEVEL_FUNDS_UPDATE]: ['levelFundsBtn'],
  [NEWS.INVEST_PLAN_DATA_CHANGE]: ['investBtn'],
  [NEWS.VIP_RECHARGE_FLAG_CHANGE]: ['vipBtn'],
  [NEWS.NEW_YEAR_BUY_TIP_UPDATE]: ['newYearBtn'],

  // single activities
  [NEWS.LOOKING_CHANGE]: ['lookingBtn'],
  [NEWS.LUCKY_STAR_UPDATE]: ['luckyStarBtn'],
  [NEWS.RELIC_SEARCH_UPDATE]: ['relicSearchBtn'],
  [NEWS.PRAY_ALTAR_DATA_UPDATE]: ['prayAltarBtn'],
  [NEWS.PRAY_TREE_INFO_UPDATE]: ['prayTreeBtn'],
  [NEWS.ELF_INFO_UPDATE]: ['celebrationBtn'],
  [NEWS.ELF_STORE_SHOP_UPDATE]: ['celebrationBtn'],
  [NEWS.ELF_STORE_SMASH_EGGS_UPDATE]: ['celebrationBtn'],
  [NEWS.SERVICE_OPEN_DATA]: ['openRankBtn'],
  [NEWS.RECRUIT_UPDATE]: ['recruitBtn'],
  [NEWS.EXPLOIT_INFO_UPDATE]: ['exploitCoinBtn'],

  // what every day brings
  [NEWS.OPEN_SERVER_DATA_CHANGE]: ['signDay8Btn'],
  [NEWS.ONLINE_UPDATE]: ['onlineRewardBtn'],
  [NEWS.SEVEN_TASK_CHANGE]: ['sevenDayBtn'],
  [NEWS.SHARE_DATA_CHANGE]: ['shareBtn'],
  [NEWS.ACTIVITY_ZHAN_LING_DATA_CHANGE]: ['battlePassBtn', 'dailyTaskBtn'],
  [NEWS.ACT_TASK_LIST_CHANGE]: ['battlePassBtn', 'dailyTaskBtn', 'taskBtn'],
  [NEWS.TARGET_INFO_CHANGE]: ['taskBtn'],

  // friends, mail, horcruxes
  [NEWS.FRIENDS_DATA_CHANGE]: ['friendBtn'],
  [NEWS.FRIEND_CHAT_LIST_CHANGE]: ['friendBtn'],
  [NEWS.FRIENDS_REQUEST_DATA_CHANGE]: ['friendBtn'],
  [NEWS.FRIENDS_RECOMMAND_DATA_CHANGE]: ['friendBtn'],
  [NEWS.MAIL_LIST_CHANGE]: ['mailBtn'],
  [NEWS.HORCRUX_LIST_UPDATE]: ['horcruxBtn'],
  [NEWS.PACKAGE_DATA_CHANGE]: ['horcruxBtn'],

  // events
  [NEWS.IMMORTAL]: ['alienBtn', 'devilComesBtn', 'devilPalaceBtn'],
  [NEWS.CARBON_CHECK_SHINE]: ['bossBtn'],
  [NEWS.LEGION_BATTLE_STATE_CHANGE]: ['guildBattleBtn'],
};
