/** Most friends that a player can have. */
import { ConfigUtil } from '#core/utils/ConfigUtil';

const MOST_FRIENDS = 1870;

export function friendCap(): number {
  const [most = 50] = ConfigUtil.getField('SYSTEM_PARAM_FIG', MOST_FRIENDS, 'value', []) as number[];
  return most;
}
