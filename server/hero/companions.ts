/** Who stands by the heroes: relics, gods and guardian beasts. */
import type { RecordOf } from '#data/messages/Messages';
import type { god, guardMonster, relic } from '#data/messages/Records';
import type { Feature } from '../world/Feature.ts';
import type { RoleParts } from '../world/Role.ts';
import { newBeast } from './beasts.ts';
import { tellGods } from './gods.ts';
import { newRelic, tellRelics } from './relics.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    companions: {
      relics: RecordOf<typeof relic>[];
      gods: RecordOf<typeof god>[];
      beasts: RecordOf<typeof guardMonster>[];
    };
  }
}

/** The first come to those who have reached a level, and one more every twenty levels. */
const numbers = (level: number, from: number, most: number): number[] =>
  Array.from({ length: Math.max(0, Math.min(most, Math.floor((level - from) / 20))) }, (_, i) => i + 1);

/** Those who have come so far by themselves have these. */
function companionsAt(level: number): Pick<RoleParts, 'companions'> {
  return {
    companions: {
      // One of those who have four waits for a hero.
      relics: numbers(level, 86, 4).map(id =>
        newRelic(id, {
          level: 10,
          star: 1 + id,
          formationPos: id < 4 ? id : 0,
          slotBookIds: [1, 3, 5, 6, 0, 0],
          slotStates: [1, 1, 1, 1, 0, 0],
          lockValue: 4,
        }),
      ),
      gods: numbers(level, 114, 4).map(id => {
        const grown = Math.min(40, Math.floor(level / 5));
        return { id, level: grown, star: 5 + id, templeSlot: id < 4 ? id : 0 };
      }),
      // The second one waits for a hero.
      beasts: numbers(level, 80, 2).map(id =>
        newBeast(id, {
          level: 5,
          position: id === 1 ? 1 : 0,
          equipLevels: [12, 12, 11, 10, 10, 9],
          fateLevels: [5, 4, 4, 4],
        }),
      ),
    },
  };
}

export const companions = {
  beginner: companionsAt(1),
  veteran: companionsAt(210),
  grown: companionsAt,

  enter(role) {
    tellRelics(role);
    tellGods(role);
  },
} satisfies Feature;
