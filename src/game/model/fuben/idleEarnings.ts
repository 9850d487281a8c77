/** What the heroes earn on their way: of which items, how much in a minute, and what comes on top. */

import { activities, battles, carbon, common, horcrux, house, items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import { BuildConst } from '#data/const/BuildConst';
import { BOUND_JADE, COIN, HERO_EXP, JADE } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { SystemConst } from '#data/const/SystemConst';
import { MINUTE } from '#data/const/time';
import type { ItemCount } from '#data/tables/Tables';
import type { IdleInfo } from '#game/model/BattleModel';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { FESTIVAL_BONUS } from '#rules/festivals';
import { idleGains } from '#rules/gains/idleGains';
import { CARD_BONUS } from '#rules/prices/monthCards';

const stageRow = () => ConfigUtil.getRow('CAMPAIGN_FIG', carbon().getCurrentStageId());

/** Percent that the month cards add. */
export const cardBonus = (): number =>
  activities()
    .monthCard.getCards()
    .reduce((sum, { cardData }, i) => sum + (cardData ? (CARD_BONUS[i] ?? 0) : 0), 0);

export const festivalBonus = (): number =>
  activities().isKindRunning(ActivityConst.KIND.DOUBLE_REWARD_TYPE) ? FESTIVAL_BONUS : 0;

const bonus = (): number => cardBonus() + festivalBonus();

/** What the stage brings in a minute, in its own order. One of the items is earned only beyond the cap of the stages. */
function idleRates(): ItemCount[] {
  const isCapLifted = carbon().isStageCapLifted();
  return stageRow()?.idleItems.filter(([item]) => item !== BOUND_JADE || isCapLifted) ?? [];
}

export const idleItems = (): number[] => idleRates().map(([item]) => item);

/** What the formation building adds to the heroes' experience in a minute. */
function formationBonus(): number {
  const { ARCHAEOLOGY } = BuildConst.BUILD_KIND;
  if (!house().isBuildingUnlocked(ARCHAEOLOGY)) return 0;
  const level = house().findBuildingByType(ARCHAEOLOGY)?.level ?? 0;
  return ConfigUtil.getField('DONGFU_LIANGONGFANG_FIG', level, 'effects', [])[0]?.[1] ?? 0;
}

/** The server's rates hold what the building brings, but not yet by how much a horcrux raises it. */
const horcruxBonus = () => (formationBonus() * horcrux().getPercentBonus()) / 100;

/** As the battle screen shows them: with all that raises them. */
export const raisedRates = (): ItemCount[] =>
  idleRates().map(([item, rate]) => [
    item,
    idleGains(rate + (item === HERO_EXP ? formationBonus() : 0), 1, bonus()),
  ]);

/** What the garden brings in a minute. */
export function gardenEarnings(): ItemCount | undefined {
  const isOpen = common().isSystemOpen(SystemConst.FEATURE_ID.GARDEN);
  return isOpen ? stageRow()?.idleExtra : undefined;
}

/** In so many minutes; the garden's items are not among them. */
export function earnedIn(minutes: number, item: number, info: IdleInfo): number {
  const rates: Record<number, number> = {
    [COIN]: info.rate1002,
    [BOUND_JADE]: info.rate1003,
    [HERO_EXP]: info.rate1004 + horcruxBonus(),
  };
  return idleGains(rates[item] ?? 0, minutes, bonus());
}

export interface QuickJourney {
  /** Those that were made today. */
  readonly used: number;
  readonly times: number;
  /** The first ones of a day. */
  readonly freeTimes: number;
  /** Of the next one; `null` when none is left. */
  readonly price: number | null;
  readonly hours: number;
}

export function nextQuickJourney({ quickIdleUsed: used }: IdleInfo): QuickJourney {
  const prices = ConfigUtil.getParam(PARAMETER.QUICK_JOURNEY_PRICES);
  const times = ConfigUtil.getParam(PARAMETER.QUICK_JOURNEYS, 0);
  return {
    used,
    times,
    freeTimes: prices.filter(price => price === 0).length,
    price: used < times ? (prices[used] ?? 0) : null,
    hours: ConfigUtil.getParam(PARAMETER.QUICK_JOURNEY_HOURS)[used] ?? 0,
  };
}

export const costOf = ({ price }: QuickJourney): ItemCount[] => (price ? [[JADE, price]] : []);

/** Whether there is another quick journey today, and the player can pay for it. */
export function canTravelOn(info: IdleInfo): boolean {
  const journey = nextQuickJourney(info);
  return journey.price !== null && items().hasAllCosts(costOf(journey));
}

/** They have to be on their way for a minute. */
export function barrierToEarnings(): Barrier | undefined {
  const start = battles().idleInfo?.idleStart;
  return unless(Boolean(start) && Util.serverNow() - Number(start) > MINUTE, '游历满一分钟后才能领取');
}

/** The next one costs nothing. */
export function isJourneyFree(): boolean {
  const { idleInfo } = battles();
  return idleInfo !== null && nextQuickJourney(idleInfo).price === 0;
}
