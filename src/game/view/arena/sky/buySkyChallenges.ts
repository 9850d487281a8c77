/** Offers further fights in the sky arena. */
import { arena, arenaCtrl } from '#core/features';
import { SKY_CHALLENGES } from '#rules/prices/arenaPrices';
import { buyAttempts } from '../../common/parts/buyAttempts.ts';

/**
 * Joins the fixed prices with the number bought so far, and sends the amount the player settles on
 * as a request.
 */
export function buySkyChallenges(): void {
  buyAttempts({ ...SKY_CHALLENGES, bought: arena().skyBoughtTimes }, times =>
    arenaCtrl().requestSkyArenaBuyTimes(times),
  );
}
