/** How a catch compares with what the player has caught before. */
import type { CatalogueEntry } from '#game/model/GardenModel';

export interface Catch {
  readonly id: number;
  readonly weight: number;
}

/** `catalogue` is that from before the catch. */
export function compareCatch({ id, weight }: Catch, catalogue: readonly CatalogueEntry[]) {
  const record = catalogue.find(entry => entry.id === id)?.data;
  return { isNew: !record, isHeavier: record ? weight > record.weight : false };
}

/** What the player wants to keep while the fishing goes on by itself; 1 is on. */
export interface AutoSettings {
  qualityFloor?: number;
  useQuality?: 0 | 1;
  useHeavier?: 0 | 1;
  useNew?: 0 | 1;
}

export const QUALITIES = [3, 4, 5, 6] as const;
export const qualityFloorOf = ({ qualityFloor }: AutoSettings): number =>
  QUALITIES.find(quality => quality === qualityFloor) ?? QUALITIES[0];

export function isKept(
  fish: Catch,
  quality: number,
  catalogue: readonly CatalogueEntry[],
  settings: AutoSettings,
): boolean {
  const { isHeavier, isNew } = compareCatch(fish, catalogue);
  return (
    (settings.useQuality === 1 && quality >= qualityFloorOf(settings)) ||
    (settings.useHeavier === 1 && isHeavier) ||
    (settings.useNew === 1 && isNew)
  );
}
