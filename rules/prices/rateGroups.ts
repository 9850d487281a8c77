/** What a draw may bring: tables write it, the window of odds shows it, and the server draws by it. */
import type { ItemCount } from '#data/tables/Tables';

export interface RateGroup {
  /** How likely it is that the draw brings something of this group, in hundredths or as the table says. */
  rate: number;
  reward: readonly ItemCount[];
}

const RATE = -1;

/** An entry is [-1, the group's rate], or [kind, item, count]. */
export type RateList = readonly (readonly (readonly number[])[])[];

export const rateGroupsOf = (list: RateList): RateGroup[] =>
  list.map(entries => ({
    rate: entries.find(([kind]) => kind === RATE)?.[1] ?? 0,
    reward: entries
      .filter(([kind]) => kind !== RATE)
      .map(([, item = 0, count = 0]): ItemCount => [item, count]),
  }));

/** In percent, of groups that are as likely as their weight among those of all. */
export function oddsByWeight(
  groups: readonly { readonly weight: number; readonly reward: readonly ItemCount[] }[],
): RateGroup[] {
  const whole = groups.reduce((sum, { weight }) => sum + weight, 0);
  return groups.map(({ reward, weight }) => ({ rate: Math.round((10_000 * weight) / whole) / 100, reward }));
}
