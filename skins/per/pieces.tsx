/** Pieces that the windows around a profile share. */
import type { Elements } from '../elements/elements.ts';

/** Up to five small stars: part `starGrp`, which `showStars` fills. */
export const ProfileStars = (row: Elements['row']) => (
  <row id="starGrp" gap={-2} touchable={false} {...row}>
    {Array.from({ length: 5 }, () => (
      <image source="star_png" width={24} height={24} />
    ))}
  </row>
);
