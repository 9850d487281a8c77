/** What further trainings and further fights with the poachers cost. */

import { codeText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { JADE } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import type { HolyData } from '#game/model/fuben/HolyData';

/**
 * Gathers price, step, number already bought, limit and sold-out text for one kind of attempt. The
 * counts come from the `HolyData` handed in, the rest from the parameters, and nothing is bought
 * here.
 */
const SOLD_OUT = 251;

/** For `buyAttempts`: 1 for trainings, 2 for fights. */
export function attemptsOf({ bossTimesBought, trainTimesBought }: HolyData, type: 1 | 2) {
  if (type === 1) {
    const [price, step] = ConfigUtil.getParam(PARAMETER.TRAINING_PRICE);
    return {
      item: JADE,
      price,
      step,
      bought: trainTimesBought,
      limit: ConfigUtil.getParam(394, 0),
      soldOut: codeText(SOLD_OUT),
    };
  }
  // Each fight parameter is a pair whose second entry is the amount, whereas the training
  // parameter holds price and step together.
  const [[, price], [, step]] = [
    ConfigUtil.getParam(PARAMETER.POACHER_FIGHT_PRICE),
    ConfigUtil.getParam(PARAMETER.POACHER_FIGHT_STEP),
  ];
  return {
    item: JADE,
    price,
    step,
    bought: bossTimesBought,
    limit: ConfigUtil.getParam(442, 0),
    soldOut: codeText(SOLD_OUT),
  };
}
