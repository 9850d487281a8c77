/** What the tabs of a festival show, by the kind of activity. */
import { ActivityConst } from '#data/const/ActivityConst';
import type { ActivityConfig } from '#game/model/activity/OpenActivityState';
import type { MakePanel } from '../ActivityTabsPanel.ts';
import { HolidayBoss } from './boss/HolidayBoss.ts';
import { HolidayBoxBoard } from './boxes/HolidayBoxBoard.ts';
import { TreasureMJItem } from './dig/TreasureMJItem.ts';
import { HolidayCustomGift } from './gifts/HolidayCustomGift.ts';
import { HolidayEliteRecruit } from './recruit/HolidayEliteRecruit.ts';
import { HolidayHeroBack } from './recruit/HolidayHeroBack.ts';
import { HolidayConsumption } from './rewards/HolidayConsumption.ts';
import { HolidayDoubleReward } from './rewards/HolidayDoubleReward.ts';
import { HolidayRecharge } from './rewards/HolidayRecharge.ts';
import { HolidayRechargeRank } from './rewards/HolidayRechargeRank.ts';
import { HolidayRechargeRebate } from './rewards/HolidayRechargeRebate.ts';
import { HolidayRechargeSevenDay } from './rewards/HolidayRechargeSevenDay.ts';
import { HolidaySevenLogin } from './rewards/HolidaySevenLogin.ts';
import { HolidayTurnRecharge } from './wheels/HolidayTurnRecharge.ts';
import { HolidayTurnSelfChoose } from './wheels/HolidayTurnSelfChoose.ts';
import { HolidayTurnSelfChoose2 } from './wheels/HolidayTurnSelfChoose2.ts';

/**
 * Picks the panel for an activity's tab from its config. `panels` maps a kind to a function that
 * makes the panel, so no panel is built when the module loads: `panelFor` returns the function,
 * and the panel comes into being when that is called with the activity. The kind alone decides,
 * except for elite recruiting, where `subKind` can lead to `heroBack` instead. A kind without an
 * entry gives undefined, as does a config without a kind if 0 has no entry.
 */
const { KIND, TREASURE_KIND } = ActivityConst;

/**
 * The record is partial, so a lookup may give undefined and callers of `panelFor` must allow for
 * it. A new kind that needs no `subKind` takes just one entry here.
 */
const panels: Partial<Record<number, MakePanel>> = {
  [KIND.RECHARGE_TYPE]: activity => new HolidayRecharge(activity),
  [KIND.CONSUMPTION_TYPE]: activity => new HolidayConsumption(activity),
  [KIND.RECHARGE_REBATE_TYPE]: activity => new HolidayRechargeRebate(activity),
  [KIND.DOUBLE_REWARD_TYPE]: activity => new HolidayDoubleReward(activity),
  [KIND.CUSTOM_GIFT_TYPE]: activity => new HolidayCustomGift(activity),
  [KIND.DAILY_TOAL_RECHARGE_TYPE]: activity => new HolidayRechargeSevenDay(activity),
  [KIND.RECHARGE_RANK_TYPE]: activity => new HolidayRechargeRank(activity),
  [KIND.COMBINED_BOSS_TYPE]: activity => new HolidayBoss(activity),
  [KIND.TREASURE_MJ]: activity => new TreasureMJItem(activity),
  // Reached for recruit activities whose `subKind` is not `HERO_RECRUIT`; the others are caught
  // before the table is read.
  [KIND.ELITE_RECRUIT_TYPE]: activity => new HolidayEliteRecruit(activity),
  [KIND.TURN_RECHARGE]: activity => new HolidayTurnRecharge(activity),
  [KIND.SELF_CHOOSE_TURN_TYPE]: activity => new HolidayTurnSelfChoose(activity),
  [KIND.SELF_CHOOSE_TURN2_TYPE]: activity => new HolidayTurnSelfChoose2(activity),
  [KIND.SKY_LIGHT_TYPE]: activity => new HolidayBoxBoard(activity),
  [KIND.SEVEN_LOGIN_TYPE]: activity => new HolidaySevenLogin(activity),
};

/**
 * Stands outside the table because its kind already has an entry there, and a key holds one
 * function.
 */
const heroBack: MakePanel = activity => new HolidayHeroBack(activity);

/** Kinds without a panel have no tab. */
export const panelFor = ({ kind = 0, subKind }: ActivityConfig): MakePanel | undefined =>
  kind === KIND.ELITE_RECRUIT_TYPE && subKind === TREASURE_KIND.HERO_RECRUIT ? heroBack : panels[kind];
