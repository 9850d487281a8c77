/** What it costs to undo the awakening of a hero. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { PARAMETER } from '#data/const/parameters';

/** In jade, for a hero who has reached the layer. */
export const awakeningResetPrice = (layer: number | undefined): number | undefined =>
  ConfigUtil.getParam(PARAMETER.AWAKENING_RESET_PRICES).findLast(([at]) => at === layer)?.[1];
