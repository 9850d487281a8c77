/** Whoever has just begun says nothing yet to the whole server. */
import { SystemConst } from '#core/const/SystemConst';
import { common, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { codeText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { type Barrier, unless } from '#game/model/common/Barrier';

/** The parameter with the level that it takes, and the number of the text that tells it. */
const SPEAKING_LEVEL = 146;
const LEVEL_IS_LOW = 290;

/** Developers speak before the feature opens. */
export const barrierToChat = (): Barrier | undefined =>
  GameGlobal.platform.isDebug() ? undefined : common().barrierTo(SystemConst.FEATURE_ID.CHAT);

export function barrierToSpeak(): Barrier | undefined {
  const [level = 0] = ConfigUtil.getParam(SPEAKING_LEVEL);
  return barrierToChat() ?? unless(player().level >= level, TextUtil.format(codeText(LEVEL_IS_LOW), level));
}
