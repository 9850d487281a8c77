/** The dungeon for teams. */
import { Family } from '#core/base/Family';

export class TeamState extends Family {
  /** The chapter that the player has reached, and how many of its levels are behind it; nothing before the first. */
  progressRecord: { chapter: number; level: number } | null = null;
}
