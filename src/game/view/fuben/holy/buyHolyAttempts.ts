/** Offers more of what the player can do in the forbidden land today: 1 for trainings, 2 for fights with the poachers. */

import { carbon, carbonCtrl } from '#core/features';
import { codeText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { JADE } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { buyAttempts } from '../../common/parts/buyAttempts.ts';

const SOLD_OUT = 251;

function priceOf(type: 1 | 2): { price: number; step: number } {
  const { POACHER_FIGHT_PRICE, POACHER_FIGHT_STEP, TRAINING_PRICE } = PARAMETER;
  const [price, step] =
    type === 1
      ? ConfigUtil.getParam(TRAINING_PRICE)
      : [ConfigUtil.getParam(POACHER_FIGHT_PRICE)[1], ConfigUtil.getParam(POACHER_FIGHT_STEP)[1]];
  return { price, step };
}

/** `noneLeft` is the code of the text for who can't go on without, when no more can be bought. */
export function buyHolyAttempts(type: 1 | 2, noneLeft?: number): void {
  const { holyData } = carbon();
  if (!holyData) return;
  const { TRAININGS_FOR_SALE, POACHER_FIGHTS_FOR_SALE } = PARAMETER;
  buyAttempts(
    {
      item: JADE,
      ...priceOf(type),
      bought: type === 1 ? holyData.trainTimesBought : holyData.bossTimesBought,
      limit: ConfigUtil.getParam(type === 1 ? TRAININGS_FOR_SALE : POACHER_FIGHTS_FOR_SALE, 0),
      soldOut: codeText(noneLeft ?? SOLD_OUT),
      leads: noneLeft === undefined,
    },
    times => carbonCtrl().buyHolyTimes(type, times),
  );
}
