/** Compares each offer with those that cost the same. */
import { yuanFor } from '../../data/tables/shop/Worth.ts';
import type { Purchase } from './purchases.ts';

/** Things can't be divided, and what players choose themselves least of all. */
const ROUNDED = { 'at once': 0.85, 'for a while': 0.95 } as const;

/** Where a buyer is on his first day, whoever plays much for nothing, and both of them after weeks and months. */
export const STAGES = [21, 68, 150, 300];

const shareOf = ({ goods, yuan }: Purchase): number => yuanFor(goods) / yuan;

/** Ordinary gifts that bring less than another for the same price, and praised ones that bring less than any of them. */
export function poorOffers(offers: readonly Purchase[]): string[] {
  const ordinary = offers.filter(({ comes }) => comes === 'at once');
  return offers.flatMap(offer => {
    if (offer.comes !== 'at once' && offer.comes !== 'for a while') return [];
    const [share, rounded] = [shareOf(offer), ROUNDED[offer.comes]];
    const better = ordinary.filter(other => other.yuan === offer.yuan && share < rounded * shareOf(other));
    const told = better.map(other => `${other.what} brings ${shareOf(other).toFixed(2)}`);
    return told.length > 0
      ? [
          `${offer.what} for ${offer.yuan} yuan brings ${share.toFixed(2)} times its price, ${told.join(', ')}`,
        ]
      : [];
  });
}
