/** Paintings behind whole screens, and what moves in them: mist, birds, lanterns (`art/effects/air.ts`). */
import type { Elements } from '../elements/elements.ts';

/** In the middle of the screen; as large as it was painted unless told otherwise. `airId` names what moves in it. */
export const Scenery = ({
  source,
  airId,
  ...image
}: Elements['image'] & { source: string; airId?: string }) => (
  <>
    <image source={source} centerX={0} centerY={0} {...image} />
    <custom is="Air" {...(airId && { id: airId })} of={source} centerX={0} centerY={0} />
  </>
);
