/** Paintings behind whole screens, and what moves in them: mist, birds, lanterns (`art/effects/air.ts`). */
import { DUSK } from '#data/const/colours';
import type { Elements } from '../elements/elements.ts';

/**
 * In the middle of the screen; as large as it was painted unless told otherwise. Until the painting has come, `ground`
 * hides what lies below; `null` lets it be seen. `airId` names what moves in the painting.
 */
export const Scenery = ({
  source,
  airId,
  ground = DUSK,
  ...image
}: Elements['image'] & { source: string; airId?: string; ground?: number | null }) => (
  <>
    {ground !== null && (
      <rect color={ground} left={0} right={0} top={0} bottom={0} touchable={image.touchable ?? true} />
    )}
    <image source={source} centerX={0} centerY={0} {...image} />
    <custom is="Air" {...(airId && { id: airId })} of={source} centerX={0} centerY={0} />
  </>
);

/**
 * A painting inside of a panel, whose rim stays seen. The ground lies at the panel's foot, however tall that is, or
 * `below` it by so many points: low panels then show the sky. Low paintings can be shown larger in tall panels. Until the
 * painting has come, `ground` hides the paper, on which light letters could not be read; `null` for what is painted on paper.
 */
export const PanelScene = ({
  source,
  below = 0,
  ground = DUSK,
  ...image
}: { source: string; below?: number; ground?: number | null } & Elements['image']) => (
  <group
    left={4}
    right={4}
    top={4}
    bottom={4}
    clipped
    clipRadius={12}
    touchable={false}
    childrenTouchable={false}
  >
    {ground !== null && <rect color={ground} left={0} right={0} top={0} bottom={0} />}
    <image source={source} centerX={0} bottom={-below} {...image} />
    <custom is="Air" of={source} centerX={0} centerY={0} />
  </group>
);
