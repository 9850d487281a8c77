/** Pieces of the main screen. */
import type { Children, Elements } from '../elements/elements.ts';
import { space, text } from './theme.ts';

/** Points of ground that the foot of the main screen has below its edge, for phones that lift it. */
const CELLAR = 100;

/** The board at the foot of the main screen. */
export const MainBoard = () => (
  <image source="tab_main_board_png" left={0} right={0} bottom={-CELLAR} height={146 + CELLAR} />
);

/** One tab of the board; `sign` is that of its pictures, such as `nav_bag`. The chosen one rises above the others. */
export const MainTab = () => (
  <skin states={['up', 'down', 'selected', 'disabled']} width={125} height={146}>
    <image source="tab_main_groove_png" right={-2} top={18} only={['up', 'down']} />
    <image source="tab_main_on_png" top={-14} height={160 + CELLAR} only="selected" />
    <column
      gap={space.tight}
      centerX={0}
      top={22}
      alignX="center"
      states={{ down: { scaleX: 0.93, scaleY: 0.93 }, selected: { top: 12 } }}
    >
      <image id="iconImg" width={62} height={62} states={{ selected: { width: 70, height: 70 } }} />
      <label id="textLbl" size={26} color={0xd9bb82} states={{ selected: text.chosenTab }} />
    </column>
  </skin>
);

/**
 * Darkens the top of a scene, so that light texts can be read there. It begins above the scene, which phones with a notch
 * move down.
 */
export const TopShade = (image: Elements['image']) => (
  <image source="shade_ink_png" left={0} right={0} top={-100} height={270} {...image} />
);

/** Darkens both sides of a scene, so that names below the buttons there can be read. */
export const SideShades = () => (
  <>
    <image source="shade_side_png" left={0} top={-100} bottom={0} touchable={false} />
    {/* Mirrored about the edge of the screen. */}
    <group right={0} top={0} bottom={0} width={0} touchable={false}>
      <image source="shade_side_png" left={0} top={-100} bottom={0} scaleX={-1} touchable={false} />
    </group>
  </>
);

/** Round buttons stand at the edges of the main screen, so small that its places lie free between them. */
export const atEdge = { scaleX: 0.84, scaleY: 0.84 } as const;

/** Above the chosen tab of the board; on taller phones higher. */
const FOOT = 152;
/** For what stands on the same line and can be dragged away from it. */
export const ABOVE_FOOT = 100 - (FOOT / 1334) * 100;
export const AtFoot = ({ children }: { children: Children }) => (
  <group left={0} right={0} bottom={0} percentHeight={(FOOT / 1334) * 100} touchable={false}>
    <group left={0} right={0} top={0} height={0} touchable={false}>
      {children}
    </group>
  </group>
);
