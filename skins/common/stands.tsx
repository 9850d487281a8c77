/** Players' figures on their stands, and boxes along a bar of points. */
import { texts } from '#data/texts/shared';
import type { Elements } from '../elements/elements.ts';
import { Panel } from './panels.tsx';
import { PanelScene } from './scenery.tsx';
import { colour, space, text } from './theme.ts';

type Part = { id?: string } & Elements['group'];

/** Where the figure stands, in points from the top. Its title hangs on the pedestal, clear of all crowns. */
const FOOT = 264;
const WIDTH = 210;
/** Beside the first of a board the others are smaller, so that wings and tails stay inside of the frame. */
const BESIDE = 0.82;
/** So many points from its edges. */
const EDGE = 5;

/**
 * A place for a player's figure, which the class `RoleStand` fills. `medal` is the rank's, 1 to 3. At the right edge of
 * a frame the figure `looksLeft`, so that its weapon stays inside.
 */
export const Stand = ({ medal, looksLeft, ...group }: { medal?: number; looksLeft?: boolean } & Part) => {
  const size = medal === 2 || medal === 3 ? BESIDE : 1;
  return (
    <group width={WIDTH} height={398} {...group}>
      <image source="hero_pedestal_png" width={WIDTH} height={70} y={FOOT - 28} />
      <group width={1} height={1} centerX={0} y={FOOT - 100} touchable={false}>
        <image id="haloImg" centerX={0} centerY={0} visible={false} />
      </group>
      <label id="emptyLbl" {...text.caption} text={texts.VACANT} centerX={0} y={FOOT + 54} />
      <image id="flagImg" width={111} height={135} centerX={0} y={FOOT - 150} touchable={false} />
      <group
        id="figureGrp"
        width={1}
        height={1}
        centerX={0}
        y={FOOT}
        touchable={false}
        scaleX={looksLeft ? -size : size}
        scaleY={size}
      />
      <group width={1} height={1} centerX={0} top={FOOT + 28} scaleX={0.72} scaleY={0.72} touchable={false}>
        <image id="titleImg" centerX={0} centerY={0} visible={false} />
      </group>
      {medal !== undefined && (
        <image source={`img_medal_${medal}_png`} width={54} height={64} y={FOOT - 56} />
      )}
      <column left={0} right={0} top={FOOT + 54} alignX="center">
        <label id="nameLbl" {...text.caption} width={WIDTH} maxLines={2} alignX="center" />
        <label id="valueLbl" {...text.sceneValue} size={24} />
      </column>
    </group>
  );
};

/** Under a hero of a line-up, whose feet stand at its middle. */
export const HeroStand = ({ feet, ...image }: { feet: number } & Elements['image']) => (
  <image
    source="hero_pedestal_png"
    width={176}
    height={58}
    centerX={0}
    top={feet - 27}
    touchable={false}
    {...image}
  />
);

/** On the stand of a place that is free. */
export const FreePlace = (label: Elements['label']) => (
  <label
    {...text.caption}
    color={colour.sand}
    text="空位"
    centerX={0}
    only="empty"
    touchable={false}
    {...label}
  />
);

/** The first three of a board, the first one in the middle, over a dark ground or a scene: the class `Podium`. */
export const Podium = (group: Part) => (
  <group height={428} left={0} right={0} {...group}>
    <Stand id="secondGrp" medal={2} left={EDGE} bottom={0} />
    <Stand id="thirdGrp" medal={3} looksLeft right={EDGE} bottom={0} />
    <Stand id="firstGrp" medal={1} centerX={0} top={0} />
  </group>
);

const HALL = 386;
/** The three are smaller above a list, so that more of its rows are seen. */
const ABOVE_LIST = 0.86;
/** Where a window names the columns of its board, in points below the board's top. */
export const COLUMN_NAMES = HALL + 8;

/**
 * A board with podium, list and the player's own place, which the class `RankBoard` fills. It fills its window. Names of
 * columns have `head` points above the list.
 */
export const RankBoard = ({
  top = 0,
  head = 0,
  ...group
}: { id: string; top?: number; head?: number } & Elements['group']) => (
  <column left={0} right={0} top={top} bottom={0} gap={space.near} {...group}>
    <Panel ground="ink" percentWidth={100} height={HALL}>
      <PanelScene source="bg_panel_honour_png" />
      <group width={0} height={0} centerX={0} top={6} scaleX={ABOVE_LIST} scaleY={ABOVE_LIST}>
        <Podium id="podiumGrp" left={-330} right={-330} top={0} />
      </group>
    </Panel>
    <group percentWidth={100} percentHeight={100}>
      <scroller left={0} right={0} top={head} bottom={0}>
        <list id="rankList" layout={{ kind: 'column', gap: space.near }} virtual />
      </scroller>
      <group left={0} right={0} top={0} bottom={0} touchable={false}>
        <column id="emptyGrp" centerX={0} centerY={0}>
          <label {...text.note} text="后面的名次还没有人" />
        </column>
      </group>
    </group>
    <list id="ownList" percentWidth={100} />
  </column>
);

/** The class `PointBar` fills it: parts `pointsLbl`, `pointsBar`, `boxList`. `icon` and `caption` are those of the points. */
export const BoxBar = ({ icon = '', caption = '', ...group }: { icon?: string; caption?: string } & Part) => (
  <group height={136} left={0} right={0} {...group}>
    <column left={0} width={92} centerY={0} gap={space.tight} alignX="center">
      {icon !== '' && <image id="iconImg" source={icon} width={56} height={56} />}
      {caption !== '' && <label {...text.note} size={19} text={caption} />}
      <label id="pointsLbl" {...text.value} size={25} />
    </column>
    <progress id="pointsBar" skin="PointsBar" left={96} right={0} top={44} />
    <list id="boxList" layout={{ kind: 'free' }} left={96} right={0} top={0} bottom={0} />
  </group>
);
