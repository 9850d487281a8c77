/** What a role looks like: figures, head frames, titles and backdrops that it has, and those that it wears. */
import { CommonConst } from '#core/const/CommonConst';
import { ServerConst } from '#core/const/ServerConst';
import { type LookRow, type LookType, tables } from '../../data/tables/main/looks.ts';
import { pay } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';

const { CS_HERO_DECORATE_MOUNT, SC_HERO_DECORATE_UPDATE } = ServerConst.MESSAGE_ID;

declare module '../world/Role.ts' {
  interface RoleParts {
    /** Type of look to the one that is worn. */
    looks: { owned: number[]; worn: Partial<Record<LookType, number>> };
  }
}

const NOT_OWNED = 4107;

const FIGURE = 6;
/** Chosen to look again as in the beginning. */
const OWN_FIGURE = 0;

const typeOf = (look: number): LookType | undefined => readRow('DECORATE_FIG', look)?.type;

function tellLooks(role: Role): void {
  const { owned, worn } = role.state.looks;
  const ofType = (type: LookType) =>
    owned.filter(id => typeOf(id) === type).map(id => ({ id, isuse: worn[type] === id ? 1 : 0, ts: 0 }));
  role.send(SC_HERO_DECORATE_UPDATE, {
    titles: ofType(1),
    backdrops: ofType(2),
    figures: ofType(6),
    frames: ofType(7),
  });
}

const rows: readonly (readonly [id: number, row: LookRow])[] = Object.entries<LookRow>(
  tables.DECORATE_FIG,
).map(([id, row]) => [Number(id), row]);

/** Pays with so many of the item for a look; false when there is none that they unlock. */
export function unlockLook(role: Role, item: number, count: number): boolean {
  const { owned } = role.state.looks;
  const found = rows.find(([id, { need }]) => need?.[0] === item && need[1] === count && !owned.includes(id));
  if (!found) return false;
  pay(role, [[item, count]], CommonConst.ITEM_SOURCE.SOURCE_USE_ITEM);
  owned.push(found[0]);
  tellLooks(role);
  return true;
}

export const looks = {
  beginner: { looks: { owned: [], worn: {} } },
  /** All but those that can still be unlocked. */
  veteran: { looks: { owned: rows.filter(([, { need }]) => !need).map(([id]) => id), worn: {} } },

  enter: tellLooks,
  requests: {
    [CS_HERO_DECORATE_MOUNT](role, { id }) {
      const { owned, worn } = role.state.looks;
      const type = typeOf(id);
      if (id === OWN_FIGURE) delete worn[FIGURE];
      else if (type && owned.includes(id)) worn[type] = id;
      else throw new Refusal(NOT_OWNED);
      tellLooks(role);
    },
  },
} satisfies Feature;
