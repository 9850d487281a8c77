/** The race for ranks on a new server. */
import { Family } from '#core/base/Family';
import type { RunningActivity } from './RunningActivity.ts';

export class RankRaceState extends Family {
  serviceOpenRank: RunningActivity | null = null;

  hasServiceOpenRankReward(): boolean {
    return false;
  }
}
