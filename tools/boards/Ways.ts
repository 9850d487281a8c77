/** How far the people of a server have come in the tower and in the dungeon for teams, week by week. */
import { LEVELS, mayFight, progressOf } from '../../server/fuben/TeamProgress.ts';
import type { Role } from '../../server/world/Role.ts';
import type { World } from '../../server/world/World.ts';

const WEEK = 7;
/** Beside the player, a team needs two. */
const COMPANY = 2;

/**
 * Numbers the levels in one row through all chapters, so that roles can be compared: chapter 3,
 * level 2 gives 2 * LEVELS + 2.
 */
const stepsOf = (role: Role): number => {
  const { chapter, level } = progressOf(role);
  return LEVELS * (chapter - 1) + level;
};

export class Ways {
  private readonly lines: string[] = [];
  private readonly world: World;
  private readonly server: number;

  constructor(world: World, server: number) {
    this.world = world;
    this.server = server;
  }

  note(day: number): void {
    // Only days 7, 14, 21 and so on leave a line; a run shorter than a week reports nothing.
    if (day % WEEK !== 0) return;
    const people = this.world.residentsOn(this.server);
    // Highest first, since the line below reads the first and the tenth by their index.
    const floors = people.map(({ state }) => state.tower.floor).sort((a, b) => b - a);
    const held = Object.values(this.world.state.towerHolders?.[this.server] ?? {}).length;
    const furthest = Math.max(...people.map(stepsOf));
    // Turns each step back into chapter and level, counting from 0: step 0 is chapter 1, level 1,
    // and step LEVELS is chapter 2, level 1. What remains are the levels that fewer than COMPANY
    // residents may fight.
    const lonely = Array.from({ length: furthest }, (_, step) => ({
      chapter: 1 + Math.floor(step / LEVELS),
      level: 1 + (step % LEVELS),
    })).filter(level => people.filter(role => mayFight(role, level)).length < COMPANY);
    this.lines.push(
      `day ${day}, tower: the first on floor ${floors[0]}, the tenth on ${floors[9]}, ${held} records held; ` +
        `team dungeon: the first has passed ${furthest} levels, ${lonely.length} of them without company`,
    );
  }

  report(): void {
    for (const line of this.lines) console.log(line);
  }
}
