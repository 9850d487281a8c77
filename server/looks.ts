/** What a role looks like: figures, head frames, titles and backdrops that it has, and those that it wears. */
import { ServerConst } from '#core/const/ServerConst';
import { type LookType, tables } from '../data/tables/looks.ts';
import type { Feature } from './Feature.ts';
import { Refusal } from './Refusal.ts';
import type { Role } from './Role.ts';

/**
 * Keeps which looks a role owns and which one it wears of each type. The type comes from the
 * table, not from the role, and is the key under which a worn look is stored. Putting one on
 * therefore replaces the former of that type, and the full lists are sent again, as on entry.
 */
const { CS_HERO_DECORATE_MOUNT, SC_HERO_DECORATE_UPDATE } = ServerConst.MESSAGE_ID;

declare module './Role.ts' {
  interface RoleParts {
    /** Type of look to the one that is worn. */
    looks: { owned: number[]; worn: Partial<Record<LookType, number>> };
  }
}

const NOT_OWNED = 4107;

const typeOf = (look: number): LookType | undefined => {
  const rows: Readonly<Record<number, { type: LookType } | undefined>> = tables.DECORATE_FIG;
  return rows[look]?.type;
};

function tellLooks(role: Role): void {
  const { owned, worn } = role.state.looks;
  // An owned id without a row in the table has no type, so it appears in none of the lists.
  const ofType = (type: LookType) =>
    owned.filter(id => typeOf(id) === type).map(id => ({ id, isuse: worn[type] === id ? 1 : 0, ts: 0 }));
  role.send(SC_HERO_DECORATE_UPDATE, {
    titles: ofType(1),
    backdrops: ofType(2),
    figures: ofType(6),
    frames: ofType(7),
  });
}

export const looks = {
  beginner: { looks: { owned: [], worn: {} } },
  veteran: { looks: { owned: Object.keys(tables.DECORATE_FIG).map(Number), worn: {} } },

  enter: tellLooks,
  requests: {
    [CS_HERO_DECORATE_MOUNT](role, { id }) {
      const { owned, worn } = role.state.looks;
      const type = typeOf(id);
      // An id that the table does not know is refused like one that is not owned, so nothing is
      // stored under an undefined type.
      if (!type || !owned.includes(id)) throw new Refusal(NOT_OWNED);
      worn[type] = id;
      tellLooks(role);
    },
  },
} satisfies Feature;
