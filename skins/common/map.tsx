/** Maps larger than the screen, and the figures on them. */
import type { Children, Elements } from '../elements/elements.ts';
import { text } from './theme.ts';

/**
 * The ground, as large as the map, and the units on it: part `unitGrp`. The class `WalkingMap` moves it. Until its picture
 * has come, nothing of the screen behind shines through.
 */
export const MapLayer = ({
  children,
  ...group
}: { id: string; width: number; height: number; children: Children } & Elements['group']) => (
  <group {...group}>
    <rect left={0} right={0} top={0} bottom={0} color={0x2b3a45} touchable={false} />
    {children}
    <group id="unitGrp" left={0} right={0} top={0} bottom={0} touchable={false} />
  </group>
);

/**
 * A figure on a map, 200 points wide, that stands 160 below its upper edge: parts `figureGrp` and `nameLbl`. Great ones
 * take so many times the room.
 */
export const MapUnit = ({ size = 1, children }: { size?: number; children?: Children }) => (
  <group width={200 * size} height={200 * size} touchable={false}>
    <group id="figureGrp" x={100 * size} y={160 * size} width={1} height={1} scaleX={0.7} scaleY={0.7} />
    <label id="nameLbl" {...text.caption} centerX={0} top={160 * size + 10} touchable={false} />
    {children}
  </group>
);
