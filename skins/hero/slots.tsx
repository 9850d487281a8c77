/** Places for what stands or hangs beside a hero's figure. */
import { GrowthStars } from '../common/panels.tsx';
import { text } from '../common/theme.ts';
import type { Elements } from '../elements/elements.ts';

const SIZE = 88;
const NAME_WIDTH = 104;

/** The item in its frame, over what belongs into the empty place: parts `placeImg`, `frameImg`, `iconImg`, `nameLbl`. */
const Niche = ({ children, place, ...group }: Elements['group'] & { place?: string }) => (
  <group width={NAME_WIDTH} height={110} {...group}>
    <group width={SIZE} height={SIZE} centerX={0} touchable={false} childrenTouchable={false}>
      <image source="hero_niche_png" width={SIZE} height={SIZE} />
      <image id="placeImg" source={place ?? ''} width={56} height={56} centerX={0} centerY={0} alpha={0.35} />
      <image id="frameImg" width={SIZE} height={SIZE} />
      <image id="iconImg" width={66} height={66} centerX={0} centerY={-1} />
    </group>
    {children}
    <richLabel id="nameLbl" {...text.caption} wrap={false} centerX={0} bottom={0} touchable={false} />
  </group>
);

const Lock = () => (
  <image id="lockImg" source="lock_png" width={38} height={42} centerX={0} top={22} touchable={false} />
);

/** For `HeroEquipItem`. The stars are those of golden pieces. */
export const EquipSlot = (group: Elements['group']) => (
  <Niche {...group}>
    <GrowthStars size={20} gap={-3} centerX={0} top={66} touchable={false} childrenTouchable={false} />
    <group
      id="effectGrp"
      width={SIZE}
      height={SIZE}
      centerX={0}
      touchable={false}
      childrenTouchable={false}
    />
  </Niche>
);

/** For `HeroEquipExItem` and `HeroSpilcaEquipItem`, whose features may be closed. */
export const GatedSlot = (group: Elements['group']) => (
  <Niche {...group}>
    <Lock />
  </Niche>
);
