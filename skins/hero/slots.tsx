/** Places for what stands or hangs beside a hero's figure. */
import { GrowthStars } from '../common/panels.tsx';
import { text } from '../common/theme.ts';
import type { Elements } from '../elements/elements.ts';

const SIZE = 88;
const NAME_WIDTH = 104;
/** Of an equipment slot. */
export const SLOT = { width: NAME_WIDTH, height: SIZE + 22 } as const;

/** How the name below is written: with a dark rim, unless it stands on paper. */
type Caption = Elements['richLabel'];

/**
 * The item in its frame, over what belongs into the empty place: parts `placeImg`, `frameImg`, `iconImg`, `nameLbl`. One that
 * `floats` over a pedestal shows itself in a light, and no frame.
 */
const Niche = ({
  children,
  place,
  size = SIZE,
  caption = text.caption,
  floats = false,
  ...group
}: Elements['group'] & { place?: string; size?: number; caption?: Caption; floats?: boolean }) => (
  <group width={NAME_WIDTH + size - SIZE} height={size + 22} {...group}>
    <group width={size} height={size} centerX={0} touchable={false} childrenTouchable={false}>
      {floats ? (
        <image source="treasure_light_png" width={size * 1.5} height={size * 1.5} centerX={0} centerY={0} />
      ) : (
        <image source="hero_niche_png" width={size} height={size} />
      )}
      <image
        id="placeImg"
        source={place ?? ''}
        width={size * 0.64}
        height={size * 0.64}
        centerX={0}
        centerY={0}
        alpha={0.35}
      />
      <image id="frameImg" width={size} height={size} alpha={floats ? 0 : 1} />
      <image
        id="iconImg"
        width={size * (floats ? 0.94 : 0.75)}
        height={size * (floats ? 0.94 : 0.75)}
        centerX={0}
        centerY={-1}
      />
    </group>
    {children}
    <richLabel id="nameLbl" {...caption} wrap={false} centerX={0} bottom={0} touchable={false} />
  </group>
);

/** One of the four places, where the player chooses the piece to look at; for `EquipItemRender`. */
export const EquipItemSkin = () => (
  <skin states={['up', 'selected']} {...SLOT}>
    <image source="hero_niche_png" width={SIZE} height={SIZE} centerX={0} />
    <image id="placeImg" width={56} height={56} centerX={0} top={16} alpha={0.35} />
    <image id="frameImg" width={SIZE} height={SIZE} centerX={0} />
    <image id="iconImg" width={66} height={66} centerX={0} top={10} />
    <image source="cell_chosen_png" width={100} height={100} centerX={0} top={-6} only="selected" />
  </skin>
);

const Lock = ({ size }: { size: number }) => (
  <image
    id="lockImg"
    source="lock_png"
    width={38}
    height={42}
    centerX={0}
    top={(size - 42) / 2}
    touchable={false}
  />
);

const Effects = ({ size }: { size: number }) => (
  <group id="effectGrp" width={size} height={size} centerX={0} touchable={false} childrenTouchable={false} />
);

/** For `HeroEquipItem`. The stars are those of golden pieces. */
export const EquipSlot = ({
  size = SIZE,
  ...group
}: Elements['group'] & { size?: number; floats?: boolean }) => (
  <Niche size={size} {...group}>
    <GrowthStars
      size={size * 0.23}
      gap={-3}
      centerX={0}
      top={size * 0.75}
      touchable={false}
      childrenTouchable={false}
    />
    <Effects size={size} />
  </Niche>
);

/** For `HeroEquipExItem` and `HeroSpilcaEquipItem`, whose features may be closed. */
export const GatedSlot = ({
  size = SIZE,
  ...group
}: Elements['group'] & { size?: number; floats?: boolean }) => (
  <Niche size={size} {...group}>
    <Lock size={size} />
  </Niche>
);

/** For `SocketItem`: fate stars, talismans and souls. `fusedImg` is a talisman within another one. */
export const SocketSlot = ({ size = SIZE, ...group }: Elements['group'] & { size?: number }) => (
  <Niche size={size} {...group}>
    <Lock size={size} />
    <image
      id="fusedImg"
      width={size * 0.4}
      height={size * 0.4}
      left={(NAME_WIDTH - SIZE) / 2}
      touchable={false}
    />
    <Effects size={size} />
  </Niche>
);

/** For `HeroRelicsSkillItem`: a place for a book within a relic, which may be sealed or guarded. */
export const BookSlot = (group: Elements['group'] & { caption?: Caption }) => (
  <Niche {...group}>
    <Lock size={SIZE} />
    <image
      id="guardImg"
      source="hero_type_1_png"
      width={34}
      height={34}
      right={4}
      top={-4}
      touchable={false}
      visible={false}
    />
    <image
      id="glowImg"
      source="cell_chosen_png"
      width={100}
      height={100}
      centerX={0}
      top={-6}
      touchable={false}
      visible={false}
    />
  </Niche>
);
