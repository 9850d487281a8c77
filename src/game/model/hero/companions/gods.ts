/** The order of gods in lists. */
import { byKeys } from '../../package/byKeys.ts';
import type { GodsData } from './GodsData.ts';

/** A list's entry: a god, or a record that holds one. */
export type GodEntry = GodsData | { godData: GodsData };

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
