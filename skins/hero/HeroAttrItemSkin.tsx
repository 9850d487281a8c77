/** Attributes of heroes, as lists show them: as text, and with a bar for how much of the most they have. */
import { Badge } from '../common/panels.tsx';
import { space, text } from '../common/theme.ts';
import type { Elements } from '../elements/elements.ts';

/**
 * Name and value share one rich label, so markup can set them apart. No width is given: it follows
 * from the row.
 */
export const HeroAttrItemSkin = () => (
  <skin height={44} layout={{ kind: 'row', gap: space.tight, alignY: 'center' }}>
    <image id="iconImg" width={36} height={36} />
    <richLabel id="attrLbl" {...text.value} size={24} />
  </skin>
);

/** By how much one has just grown. */
export const AttrGrowthSkin = () => (
  <skin height={36}>
    <Badge id="growthLbl" colour="jade" text="" />
  </skin>
);

/**
 * The same row with a plain label for the value alone, under another id.
 */
export const HeroAttrItem3Skin = () => (
  <skin height={44} layout={{ kind: 'row', gap: space.tight, alignY: 'center' }}>
    <image id="iconImg" width={36} height={36} />
    <label id="valueLbl" {...text.value} size={24} />
  </skin>
);

/**
 * The track is 2 wider than the group and starts at -1, so the rounded clipping trims its ends.
 * The bar keeps 6 free on each side: a width of 300 gives a full bar of 288. `barImg` is given at
 * full length, and anything less has to be set on it.
 */
const Range = ({ width, ...group }: { width: number } & Elements['group']) => (
  <group id="barGrp" width={width} height={32} clipped clipRadius={16} {...group}>
    <image id="frameImg" source="bar_points_track_png" x={-1} width={width + 2} />
    <image id="barImg" source="bar_jade_png" x={6} y={4} width={width - 12} />
    <label id="valueLbl" {...text.barValue} centerX={0} centerY={0} />
  </group>
);

/**
 * The bar takes the lowest 36 of the 68, which leaves 32 for the name.
 */
export const HeroAttrRangeItemSkin = () => (
  <skin height={68}>
    <label id="nameLbl" {...text.body} size={22} x={4} />
    <Range width={300} bottom={4} />
  </skin>
);

/**
 * As above but narrower: the full bar is 276.
 */
export const HeroAttrRangeItem2Skin = () => (
  <skin height={68}>
    <label id="nameLbl" {...text.body} size={22} x={4} />
    <Range width={288} bottom={4} />
  </skin>
);

/**
 * On one line; the fixed width of the name lines up the bars of successive rows.
 */
export const HeroAttrRangeItem3Skin = () => (
  <skin height={44} layout={{ kind: 'row', gap: space.near, alignY: 'center' }}>
    <label id="nameLbl" {...text.body} size={22} width={110} />
    <Range width={316} />
  </skin>
);
