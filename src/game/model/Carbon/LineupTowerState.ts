/** The towers that ask for certain heroes. */
import { Family } from '#core/base/Family';

export class LineupTowerState extends Family {
  /** Won floors lead to the next one. */
  lineupAutoChallenge = false;
}
