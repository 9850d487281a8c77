/** The order of gods, and how many of them can stand by the heroes. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { byKeys } from '../package/byKeys.ts';
import type { GodsData } from './GodsData.ts';

/** A list's entry: a god, or a record that holds one. */
export type GodEntry = GodsData | { godData: GodsData };

/** The parameter with a tier for each place: so many gods must have reached a level. */
const TIERS = 1926;

const godOf = (entry: GodEntry): GodsData => ('godData' in entry ? entry.godData : entry);
const qualityOf = ({ config }: GodsData): number => config?.quality ?? 0;

const strongestFirst = byKeys<GodsData>(
  god => -qualityOf(god),
  god => -god.star,
  god => -god.level,
);
const unowned = byKeys<GodsData>(
  god => -qualityOf(god),
  god => -god.id,
);

/** First those who stand by a hero, then the others, and those that the player lacks at the end. */
export function sortGods<Entry extends GodEntry>(entries: readonly Entry[]): Entry[] {
  const part = (belongs: (god: GodsData) => boolean, order: typeof unowned) =>
    entries.filter(entry => belongs(godOf(entry))).sort((a, b) => order(godOf(a), godOf(b)));
  return [
    ...part(god => god.templeSlot > 0, strongestFirst),
    ...part(god => god.owned && god.templeSlot === 0, strongestFirst),
    ...part(god => !god.owned && god.templeSlot === 0, unowned),
  ];
}

/** The gods in `reset` begin anew and count as such. */
export function openGodPlaces(gods: readonly GodsData[], reset: readonly number[] = []): number {
  const levels = gods.map(({ id, level }) => (reset.includes(id) ? 0 : level));
  const tiers = ConfigUtil.getField('SYSTEM_PARAM_FIG', TIERS, 'value', []) as (readonly [number, number])[];
  return 1 + tiers.findLastIndex(([count, need]) => levels.filter(level => level >= need).length >= count);
}

/** Those who lose their place when there is no room for so many; undefined while there is. */
export function surplusGods(gods: readonly GodsData[], places: number): GodsData[] | undefined {
  const placed = gods.filter(({ templeSlot }) => templeSlot > 0);
  if (placed.length <= places) return undefined;
  const weakestFirst = byKeys<GodsData>(
    qualityOf,
    god => god.star,
    god => god.level,
    god => -god.id,
  );
  return placed.sort(weakestFirst).slice(0, placed.length - places);
}
