/** What the fish in the garden's bowls give to all heroes of the line-up. Client and server count alike. */
import type { AttrPair } from '#data/tables/Tables';
import type { ReadRow } from '../growth/heroGrowth.ts';

export const fishGains = (
  read: ReadRow,
  fish: readonly { readonly id: number; readonly weight: number }[],
): AttrPair[] =>
  fish.flatMap(({ id, weight }) =>
    (read('GARDEN_FISH_FIG', id)?.attrs ?? []).map(([attr, value]): AttrPair => [attr, value * weight]),
  );
