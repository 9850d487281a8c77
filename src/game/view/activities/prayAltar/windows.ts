/** The pray altar. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { PrayAltarGetRobbersView } from './PrayAltarGetRobbersView.ts';
import { PrayAltarGetView } from './PrayAltarGetView.ts';
import { PrayAltarLogView } from './PrayAltarLogView.ts';
import { PrayAltarMainView } from './PrayAltarMainView.ts';
import { PrayAltarRankView } from './PrayAltarRankView.ts';
import { PrayAltarRechargeView } from './PrayAltarRechargeView.ts';
import { PrayAltarRecordView } from './PrayAltarRecordView.ts';
import { PrayAltarRewardView } from './PrayAltarRewardView.ts';
import { PrayAltarRobbersView } from './PrayAltarRobbersView.ts';
import { PrayAltarSelectedView } from './PrayAltarSelectedView.ts';
import { PrayAltarShopView } from './PrayAltarShopView.ts';
import { PrayAltarTaskView } from './PrayAltarTaskView.ts';

/**
 * Ties each view id of the pray altar to the class that is opened for it, and makes the same ids
 * known to the type checker. The map is checked with satisfies rather than given a type, so each
 * key keeps its exact class, and the declaration below can derive the view types from it.
 */
export const windows = {
  PRAY_ALTAR_MAIN_VIEW: PrayAltarMainView,
  PRAY_ALTAR_REWARD_VIEW: PrayAltarRewardView,
  PRAY_ALTAR_SELECTED_VIEW: PrayAltarSelectedView,
  PRAY_ALTAR_GET_VIEW: PrayAltarGetView,
  PRAY_ALTAR_ROBBERS_VIEW: PrayAltarRobbersView,
  PRAY_ALTAR_GET_ROBBERS_VIEW: PrayAltarGetRobbersView,
  PRAY_ALTAR_LOG_VIEW: PrayAltarLogView,
  PRAY_ALTAR_RANK_VIEW: PrayAltarRankView,
  PRAY_ALTAR_RECORD_VIEW: PrayAltarRecordView,
  PRAY_ALTAR_TASK_VIEW: PrayAltarTaskView,
  PRAY_ALTAR_SHOP_VIEW: PrayAltarShopView,
  PRAY_ALTAR_RECHARGE_VIEW: PrayAltarRechargeView,
} satisfies WindowClasses;

/**
 * Merges into the Views interface of the viewer and leaves nothing behind at run time. An entry
 * added to the map gets its type here without another edit.
 */
declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
