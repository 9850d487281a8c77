/** What a role looks like: figures, head frames, titles and backdrops that it has, and those that it wears. */
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { heroes } from '../../data/tables/hero/heroes.ts';
import { type LookRow, type LookType, tables } from '../../data/tables/main/looks.ts';
import { outfits, peopleOf } from '../../data/tables/main/Outfits.ts';
import { tellStrength } from '../hero/HeroRoster.ts';
import { pay } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { isLookDue } from './EarnedLooks.ts';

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

const attrsOf = (look: number) => readRow('DECORATE_FIG', look)?.attrs ?? [];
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

/** Also of those that have come since the last time. */
function tellNew(role: Role, looks: readonly number[]): void {
  tellLooks(role);
  if (looks.some(look => attrsOf(look).length > 0)) tellStrength(role);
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
  tellNew(role, [found[0]]);
  return true;
}

/**
 * What brings a look to the role, as its row tells; whatever changes what they ask for calls `mayEarnLook`. Those that are
 * missing here come with items, or from the contest.
 */
const DEEDS: Readonly<Record<number, (role: Role) => boolean>> = {
  10001: ({ state }) => state.campaign.stage > 10,
  10002: ({ state }) => state.campaign.stage > 300,
  10003: ({ state }) => state.arena.best === 1,
  10005: ({ state }) => state.tower.floor >= 100,
  20001: ({ state }) => state.player.loginDays >= 7,
  20002: ({ state }) => state.player.loginDays >= 30,
  70001: ({ state }) => state.player.level >= 20,
  70002: ({ state }) => state.player.level >= 60,
  70003: ({ state }) => state.tower.floor >= 50,
  70004: ({ state }) => state.arena.best === 1,
  70005: ({ state }) => state.friends.friends.length >= 10,
  70006: ({ state }) => state.cloud.topLayer > 5,
  // Whoever has had a hero keeps its figure.
  70008: ({ state }) => heroes.every(({ id }) => state.looks.owned.includes(id)),
};
const deeds = Object.entries(DEEDS).map(([look, isDone]) => ({ look: Number(look), isDone }));

/** Heroes lend their figures, and the role's own people dress it by its level. */
function* figuresOf({ state }: Role): Generator<number> {
  for (const { configId } of state.heroes.all) if (typeOf(configId) === FIGURE) yield configId;
  const people = peopleOf(state);
  for (const { id, level, people: wearers, sex } of outfits)
    if (wearers === people && sex === state.sex && level <= state.player.level) yield id;
}

/** The looks for which the role has done something since. */
function earnLooks(role: Role): number[] {
  const owned = new Set(role.state.looks.owned);
  const figures = [...figuresOf(role)].filter(figure => !owned.has(figure));
  role.state.looks.owned.push(...figures);
  const earned = deeds.filter(({ isDone, look }) => !owned.has(look) && isDone(role)).map(({ look }) => look);
  role.state.looks.owned.push(...earned);
  return [...figures, ...earned];
}

/** For those who have won it in a contest. */
export function giveLook(role: Role, look: number): void {
  const { owned } = role.state.looks;
  if (owned.includes(look)) return;
  owned.push(look);
  tellNew(role, [look]);
}

export const looks = {
  beginner: { looks: { owned: [], worn: {} } },
  /** All but those that can still be unlocked. */
  veteran: { looks: { owned: rows.filter(([, { need }]) => !need).map(([id]) => id), worn: {} } },

  enter(role) {
    tellNew(role, earnLooks(role));
  },
  answered(role) {
    const earned = isLookDue(role) ? earnLooks(role) : [];
    if (earned.length > 0) tellNew(role, earned);
  },
  strength: ({ state }) => state.looks.owned.flatMap(attrsOf),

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
