/** Seeds of battles, the same ones each time. They lie without order: the dice of evenly spaced ones fall alike. */
import { randomFrom } from '../../../art/draw/random.ts';
import { SEEDS } from '../../../server/battle/Battlefield.ts';

export function someSeeds(count: number): number[] {
  const random = randomFrom(count);
  return Array.from({ length: count }, () => Math.floor(SEEDS * random()));
}
