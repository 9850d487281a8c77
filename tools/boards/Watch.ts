/** How many stand on each board, from hour to hour. */
import { boards } from '../../server/world/Board.ts';
import type { World } from '../../server/world/World.ts';

interface Seen {
  fewest: number;
  when: string;
  most: number;
  /** What the first had, at least and at most. */
  first: [least: number, most: number];
}

/**
 * `look` widens the ranges kept for each board, and `report` prints them in the order in which the
 * boards were first seen.
 */
export class Watch {
  private readonly seen = new Map<string, Seen>();
  private readonly world: World;
  private readonly server: number;

  constructor(world: World, server: number) {
    this.world = world;
    this.server = server;
  }

  look(day: number, time: string): void {
    for (const [name, board] of boards) {
      const entries = board.entries(this.world, this.server);
      // A board on which nobody stands counts as a first score of 0, which pulls the least down to
      // 0 as well.
      const [{ score } = { score: 0 }] = entries;
      const known = this.seen.get(name) ?? { fewest: 999, when: '', most: 0, first: [score, score] };
      // Only a strictly lower count replaces the time: after 12, 9 and 9 entries, `when` still
      // names the second look.
      if (entries.length < known.fewest)
        Object.assign(known, { fewest: entries.length, when: `day ${day}, ${time}` });
      known.most = Math.max(known.most, entries.length);
      known.first = [Math.min(known.first[0], score), Math.max(known.first[1], score)];
      this.seen.set(name, known);
    }
  }

  report(): void {
    for (const [name, { fewest, first, most, when }] of this.seen)
      console.log(`${name}: ${fewest} (${when}) to ${most} stand there, the first has ${first.join(' to ')}`);
  }
}
