/** Paintings behind whole screens, and what moves in them: mist, birds, lanterns (`art/effects/air.ts`). */
import type { Elements } from '../elements/elements.ts';

/** In the middle of the screen; as large as it was painted unless told otherwise. */
export const Scenery = ({ source, ...image }: Elements['image'] & { source: string }) => (
  <>
    <image source={source} centerX={0} centerY={0} {...image} />
    <custom is="Air" of={source} centerX={0} centerY={0} />
  </>
);
