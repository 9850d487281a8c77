/** What is sold for money waits until the player can use it. */
import { common } from '#core/features';
import { awaitedFor } from '#rules/conditions/sales';
import type { Barrier } from './Barrier.ts';

export function barrierToUse(items: readonly number[]): Barrier | undefined {
  const feature = awaitedFor(items, id => common().isSystemOpen(id));
  return feature === undefined ? undefined : common().barrierTo(feature);
}
