/** What keeps the player from speaking where all can hear it. */

import { common, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { SystemConst } from '#data/const/SystemConst';
import { SPEAKING_LEVEL, whyNotSpeak } from '#rules/conditions/speech';
import { type Barrier, barredBy } from './Barrier.ts';

/** Developers speak before the feature opens. */
export const barrierToChat = (): Barrier | undefined =>
  GameGlobal.platform.isDebug() ? undefined : common().barrierTo(SystemConst.FEATURE_ID.CHAT);

export function barrierToSpeak(): Barrier | undefined {
  const [level = 0] = ConfigUtil.getParam(SPEAKING_LEVEL);
  return barrierToChat() ?? barredBy(whyNotSpeak(player().level, level));
}
