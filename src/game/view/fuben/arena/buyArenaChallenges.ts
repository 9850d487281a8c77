/** Offers more challenges in the arena for today. */
import { arena, arenaCtrl, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { buyAttempts } from '../../common/parts/buyAttempts.ts';

/** Row of the parameters: the item, and the price of one. */
const PRICE = 174;

export function buyArenaChallenges(): void {
  const [item = 0, price = 0] = ConfigUtil.getParam(PRICE);
  const limit = ConfigUtil.getField('PRIVILEGE_FIG', player().vipLevel, 'arenaBuys', 0);
  const soldOut = GameGlobal.language.getText('CARBON_ARENA_NO_TIME');
  buyAttempts({ item, price, bought: arena().arenaBoughtTimes, limit, soldOut }, times =>
    arenaCtrl().requestArenaBuyTimes(times),
  );
}
