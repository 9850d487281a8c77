/** Whether the bars and shops lead to where players pay: apps under review, and publishers, may not want that yet. */
import { carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { Util } from '#core/utils/Util';

export function offersRecharge(): boolean {
  const { restricted, showExtraEntries, simpleMode } = GameGlobal.settings;
  const isTooEarly = simpleMode ? restricted : Util.beforeStageLimit(carbon().getCurrentStageId());
  return Boolean(showExtraEntries) && !isTooEarly;
}
