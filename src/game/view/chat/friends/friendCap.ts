/** Most friends that a player can have. */
import { ConfigUtil } from '#core/utils/ConfigUtil';

const MOST_FRIENDS = 1870;

export function friendCap(): number {
  const [most = 50] = ConfigUtil.getParam(MOST_FRIENDS);
  return most;
}
