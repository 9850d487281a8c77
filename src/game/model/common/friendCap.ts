/** Most friends that a player can have. */
import { chat } from '#core/features';
import { codeText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { type Barrier, unless } from './Barrier.ts';

const MOST_FRIENDS = 1870;
const LIST_IS_FULL = 4162;

export function friendCap(): number {
  const [most = 50] = ConfigUtil.getParam(MOST_FRIENDS);
  return most;
}

/** Whoever asks, or says yes. */
export const barrierToBefriend = (): Barrier | undefined =>
  unless(chat().friends.length < friendCap(), codeText(LIST_IS_FULL));
