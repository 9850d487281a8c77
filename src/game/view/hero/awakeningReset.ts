/** What it costs to undo the awakening of a hero. */
import { ConfigUtil } from '#core/utils/ConfigUtil';

/** The parameter with the prices, by layer. */
const PRICES = 247;

/** In jade, for a hero who has reached the layer. */
export const awakeningResetPrice = (layer: number | undefined): number | undefined =>
  ConfigUtil.getParam(PRICES).find(([at]) => at === layer)?.[1];
