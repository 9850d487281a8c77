/** Buttons that begin a fight wait while the player is in another one that he has begun himself. */
import { battles } from '#core/features';
import type { Button } from '#engine';
import type { Barrier } from '#game/model/common/Barrier';
import { keepBarrier } from './showBarrier.ts';

/** Once, in the constructor. `barrier` is what else may be in the way, `type` that of fights which can follow one another. */
export function beginsFight(
  button: Button,
  barrier: () => Barrier | undefined = () => undefined,
  type?: number,
): void {
  keepBarrier(button, () => barrier() ?? battles().barrierToBegin(type));
}
