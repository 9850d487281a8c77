/** Who stands by the heroes: relics, gods, guardian beasts and totems. */
import { ServerConst } from '#core/const/ServerConst';
import type { RecordOf } from '#data/messages/Messages';
import type { god, guardMonster, relic, totem, totemBond } from '#data/messages/Records';
import { newBeast } from './beasts.ts';
import type { Feature } from './Feature.ts';
import { tellGods } from './gods.ts';
import type { Role, RoleParts } from './Role.ts';
import { newRelic, tellRelics } from './relics.ts';

const ID = ServerConst.MESSAGE_ID;

declare module './Role.ts' {
  interface RoleParts {
    companions: {
      relics: RecordOf<typeof relic>[];
      gods: RecordOf<typeof god>[];
      beasts: RecordOf<typeof guardMonster>[];
    };
    /** `selected` is the one in use; 0 for none. */
    totems: {
      all: RecordOf<typeof totem>[];
      bonds: RecordOf<typeof totemBond>[];
      selected: number;
      trainLevel: number;
    };
  }
}

const FIRST_TOTEM = 2_000_001;

/** The first come to those who have reached a level, and one more every twenty levels. */
const numbers = (level: number, from: number, most: number): number[] =>
  Array.from({ length: Math.max(0, Math.min(most, Math.floor((level - from) / 20))) }, (_, i) => i + 1);

/** Those who have come so far by themselves have these. */
function companionsAt(level: number): Pick<RoleParts, 'companions' | 'totems'> {
  const totems = numbers(level, 60, 5).map(number => ({
    id: FIRST_TOTEM + number - 1,
    stage: Math.min(6, number + 1),
    level: Math.min(100, level),
    exp: 0,
  }));
  return {
    companions: {
      // One of those who have four waits for a hero.
      relics: numbers(level, 90, 4).map(id =>
        newRelic(id, {
          ...{ level: 10, star: 1 + id, formationPos: id < 4 ? id : 0 },
          ...{ slotBookIds: [1, 3, 5, 6, 0, 0], slotStates: [1, 1, 1, 1, 0, 0], lockValue: 8 },
        }),
      ),
      gods: numbers(level, 110, 4).map(id => {
        const grown = Math.min(40, Math.floor(level / 5));
        return { id, level: grown, star: 5 + id, templeSlot: id < 4 ? id : 0 };
      }),
      // The second one waits for a hero.
      beasts: numbers(level, 80, 2).map(id =>
        newBeast(id, {
          ...{ level: 5, position: id === 1 ? 1 : 0 },
          ...{ equipLevels: [12, 12, 11, 10, 10, 9], fateLevels: [5, 4, 4, 4] },
        }),
      ),
    },
    totems: { all: totems, bonds: [], selected: totems.at(-1)?.id ?? 0, trainLevel: 5 * totems.length },
  };
}

export function tellTotems(role: Role): void {
  const { all: totems, bonds, selected, trainLevel } = role.state.totems;
  role.send(ID.SC_HERO_STAGE_INFO_CHANGE, { totems, bonds, selected, trainLevel });
}

export const companions = {
  beginner: companionsAt(1),
  veteran: companionsAt(210),
  grown: companionsAt,

  enter(role) {
    tellRelics(role);
    tellGods(role);
    tellTotems(role);
  },
} satisfies Feature;
