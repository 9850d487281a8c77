/** Offers more challenges in the arena for today. */
import { arena, arenaCtrl, player } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { PARAMETER } from '#data/const/parameters';
import { buyAttempts } from '../../common/parts/buyAttempts.ts';

/** `soldOut` is what the player is told when no more can be bought. */
export function buyArenaChallenges(soldOut: string): void {
  const [item = 0, price = 0] = ConfigUtil.getParam(PARAMETER.ARENA_FIGHT_PRICE);
  const limit = player().allowance('arenaBuys');
  buyAttempts({ item, price, bought: arena().arenaBoughtTimes, limit, soldOut }, times =>
    arenaCtrl().requestArenaBuyTimes(times),
  );
}
