/**
 * What residents wear: titles, halos, frames and clothes that fit their level. Nobody wears another's clothes on his own
 * server, nor among the strongest of all servers or of a contest.
 */
import type { LookType } from '../../../data/tables/main/looks.ts';
import { type Outfit, outfits, peopleOf } from '../../../data/tables/main/Outfits.ts';
import { zoneOf } from '../../account/servers.ts';

export interface Model {
  id: number;
  server: number;
  sex: number;
  camp: number;
  level: number;
}

/** From which level on, and what. */
type Ladder = readonly (readonly [level: number, looks: readonly number[]])[];

/** Not everybody shows what he owns. */
const BARE = 0;

const LADDERS: Partial<Record<LookType, Ladder>> = {
  1: [
    [20, [10001, BARE, BARE]],
    [60, [10002]],
    [95, [10002, 10004, 10008]],
    [120, [10004, 10005, 10008]],
    [140, [10005, 10006, 10008]],
  ],
  2: [
    [60, [20001]],
    [100, [20001, 20002]],
    [135, [20002, 20003]],
  ],
  7: [
    [20, [70001]],
    [60, [70001, 70002, 70005]],
    [90, [70002, 70003, 70005, 70006]],
    [120, [70003, 70004, 70006, 70007, 70008]],
  ],
};
export const FIGURE = 6;

/** Nobody wears what somebody of less than this share of his level could wear. */
const HUMBLE = 0.1;
/** What counts against clothes: that a neighbour wears them, that others do, or that they belong to another people. */
const [WORN_NEARBY, WORN, FOREIGN] = [100, 10, 5];

const fits = (outfit: Outfit, { level }: Model) => outfit.level <= level && outfit.level >= HUMBLE * level;

/** Gives clothes to all, the strongest first. Others wear theirs already. */
export function dress(
  models: readonly Model[],
  others: readonly { readonly server: number; readonly figure: number | undefined }[] = [],
): Map<number, number> {
  const wearers = new Map<number, number[]>(outfits.map(({ id }) => [id, []]));
  for (const { figure = 0, server } of others) wearers.get(figure)?.push(server);
  const chosen = new Map<number, number>();
  for (const model of [...models].sort((a, b) => b.level - a.level)) {
    const own = peopleOf(model);
    const isFree = ({ id }: Outfit) => !wearers.get(id)?.includes(model.server);
    const free = outfits.filter(outfit => outfit.sex === model.sex && isFree(outfit));
    const fitting = free.filter(outfit => fits(outfit, model));
    const against = ({ id, people }: Outfit) => {
      const others = wearers.get(id) ?? [];
      const nearby = others.filter(server => zoneOf(server) === zoneOf(model.server));
      return WORN_NEARBY * nearby.length + WORN * others.length + (people === own ? 0 : FOREIGN);
    };
    const [best] =
      fitting.length > 0
        ? fitting.sort((a, b) => against(a) - against(b) || b.level - a.level)
        : // Beginners are many, and have to borrow from those above them.
          free.sort((a, b) => a.level - b.level || against(a) - against(b));
    if (!best) continue;
    wearers.get(best.id)?.push(model.server);
    chosen.set(model.id, best.id);
  }
  return chosen;
}

/** `figure` is what `dress` has chosen. */
export function looksFor({ id, level }: Model, figure: number | undefined) {
  const worn: Partial<Record<LookType, number>> = {};
  for (const [type, ladder] of Object.entries(LADDERS)) {
    const looks = ladder.findLast(([from]) => level >= from)?.[1];
    const look = looks?.[id % looks.length];
    if (look) worn[Number(type) as LookType] = look;
  }
  if (figure) worn[FIGURE] = figure;
  return { owned: Object.values(worn), worn };
}
