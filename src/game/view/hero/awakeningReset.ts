/** What it costs to undo the awakening of a hero. */
import type { ItemCount } from '#data/tables/Tables';
import { ConfigUtil } from '../../../core/utils/ConfigUtil.ts';

/** The parameter with the prices, by layer. */
const PRICES = 247;

/** In jade, for a hero who has reached the layer. */
export const awakeningResetPrice = (layer: number | undefined): number | undefined =>
  ConfigUtil.getParam<readonly ItemCount[]>(PRICES).find(([at]) => at === layer)?.[1];
