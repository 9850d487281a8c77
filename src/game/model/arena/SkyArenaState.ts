/** The sky arena. */
import { Family } from '#core/base/Family';

export class SkyArenaState extends Family {
  /** Today. */
  skyChallengesLeft = 0;
  skyBoughtTimes = 0;
}
