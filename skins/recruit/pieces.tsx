/** What the windows of recruiting share. */
import { texts } from '#data/texts/shared';
import { Seal } from '../common/panels.tsx';
import { text } from '../common/theme.ts';
import type { Elements } from '../elements/elements.ts';

/** A place for a wish, which the class `RecruitWishItem` fills. */
export const WishSlot = (group: { id: string } & Elements['group']) => (
  <group width={120} height={120} {...group}>
    <image source="cell_empty_png" width={120} height={120} />
    <image id="openImg" source="btn_plus_png" centerX={0} centerY={0} />
    <list id="heroList" width={120} height={120} touchable={false} childrenTouchable={false} />
    <image id="highImg" source="wish_high_png" centerX={0} centerY={0} touchable={false} />
    <image id="chosenImg" centerX={0} centerY={0} touchable={false} />
    <group id="doneGrp" width={132} height={84} centerX={0} centerY={0} scaleX={0.8} scaleY={0.8}>
      <Seal text={texts.REACHED} />
    </group>
  </group>
);

/** Letters that come in one after the other. Each grows from its middle. */
export const Words = ({ count, name, ...group }: { count: number; name: string } & Elements['group']) => (
  <group width={count * 104} height={116} touchable={false} childrenTouchable={false} {...group}>
    {Array.from({ length: count }, (_, i) => (
      <image source={`${name}_${i + 1}_png`} x={52 + 104 * i} y={58} pivotX={55} pivotY={58} />
    ))}
  </group>
);

/** Of the cards that give the scenery; their frames stay outside. */
const CARD = { width: 260, height: 336, frame: 18 };

/** A hero before the scenery of its quality: parts `groundImg` and `figureGrp`. */
export const HeroNiche = ({
  width,
  height,
  figure = 0.8,
  ...group
}: { width: number; height: number; figure?: number } & Elements['group']) => {
  const scale = width / (CARD.width - 2 * CARD.frame);
  return (
    <group id="heroGrp" width={width} height={height} clipped clipRadius={14} {...group}>
      <image
        id="groundImg"
        source="recruit_card_5_png"
        width={CARD.width * scale}
        height={CARD.height * scale}
        centerX={0}
        bottom={-CARD.frame * scale}
      />
      <group
        id="figureGrp"
        width={1}
        height={1}
        x={width / 2}
        y={height - 14}
        scaleX={figure}
        scaleY={figure}
        touchable={false}
        childrenTouchable={false}
      />
    </group>
  );
};

export const nameOnCard = { ...text.caption, size: 26 } as const;
