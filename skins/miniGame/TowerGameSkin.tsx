/** The tower game: the player's own house beside the tower whose floors are fought for, and the wheel of prizes. */
import { ItemIcon } from '../common/cells.tsx';
import { Scenery } from '../common/scenery.tsx';
import { space, text } from '../common/theme.ts';
import { Window } from '../common/windows.tsx';
import { GameHead } from './MiniGameSkin.tsx';

/**
 * Size of one floor in points. The floor skin and both lists are built from it, so house and tower
 * stay in step when it changes.
 */
const [WIDTH, HEIGHT] = [360, 210];
/**
 * Height of the roof. It is placed at -90 + 8 = -82, so it overlaps its floor by 8 points and
 * rises 82 above it; the lists keep 90 free at their top for it.
 */
const ROOF = 90;
/** From the upper edge of a floor to the feet of whoever stands there. */
const FEET = 184;
/**
 * Scale of a fighter on a floor, the same in both directions so that figures keep their
 * proportions.
 */
const FIGURE = 0.52;

/**
 * A single point in the middle of the floor, at 180, 184, on which a figure is set. enemyGrp and
 * heroGrp use the same point, so two figures shown together cover each other unless one is moved.
 */
const Place = ({ id }: { id: string }) => (
  <group
    id={id}
    x={WIDTH / 2}
    y={FEET}
    width={1}
    height={1}
    scaleX={FIGURE}
    scaleY={FIGURE}
    touchable={false}
  />
);

/** A floor of the house or of the tower; a roof lies on the highest. */
export const TowerGameFloorSkin = () => (
  <skin width={WIDTH} height={HEIGHT}>
    <image
      id="roofImg"
      source="mini_roof_png"
      width={WIDTH}
      height={ROOF}
      centerX={0}
      top={-ROOF + 8}
      touchable={false}
    />
    <image id="groundImg" source="mini_room_own_png" touchable={false} />
    <image id="towerImg" source="mini_room_png" touchable={false} />
    <Place id="enemyGrp" />
    <Place id="heroGrp" />
    <label id="heroPowerLbl" {...text.sceneValue} size={28} left={70} top={14} touchable={false} />
    <label id="powerLbl" {...text.sceneValue} size={32} centerX={0} top={10} touchable={false} />
    <group x={WIDTH / 2 + 20} y={50} width={1} height={1} touchable={false}>
      <label id="gainLbl" {...text.blow} size={36} />
    </group>
  </skin>
);

/**
 * House and tower both end this far above the foot of the screen, which keeps their lowest floors
 * level and leaves room for the caption.
 */
const FOOT = 60;

/**
 * The house list is 3 * 210 + 90 = 720 high, enough for three floors and a roof. It ends at 8 +
 * 360 = 368 and the tower begins at 382, so 14 points lie between them. A gap of 0 makes the
 * floors join.
 */
export const TowerGameMainSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <Scenery source="bg_mini_tower_png" />
    <list
      id="groundList"
      left={8}
      bottom={FOOT}
      width={WIDTH}
      height={3 * HEIGHT + ROOF}
      layout={{ kind: 'column', gap: 0, paddingTop: ROOF }}
    />
    <scroller shaded={false} left={382} width={WIDTH} top={150} bottom={FOOT}>
      <list id="towerList" layout={{ kind: 'column', gap: 0, alignY: 'end', paddingTop: ROOF }} />
    </scroller>
    <group id="guideGrp" left={390} bottom={FOOT + 40} width={340} height={150} touchable={false}>
      <image id="handImg" source="img_guide_hand_png" right={30} top={60} />
    </group>
    <label {...text.caption} text="战力高于守卫即可取胜，胜后吸取其战力" centerX={0} bottom={18} />
    <GameHead hasPurses={false}>
      <button id="wheelBtn" skin="FeatureButton" icon="act_wheel_png" label="转盘" right={10} top={10} />
    </GameHead>
  </skin>
);

// ---- the wheel

const BOARD = 620;
const RADIUS = 186;
/**
 * Six sectors of 60 degrees fill the circle; another number needs a new angle in Slot and another
 * board picture.
 */
const SECTORS = [0, 1, 2, 3, 4, 5];

const Slot = ({ sector }: { sector: number }) => {
  // The middle of the sector, clockwise from the top: sector 0 lies at 30 degrees, sector 5 at
  // 330.
  const degrees = 60 * sector + 30;
  const angle = (degrees * Math.PI) / 180;
  // Sine goes to x and minus cosine to y because y grows downwards. The 66 is half a slot and
  // turns its centre into its corner: sector 1 at 90 degrees gives x 310 + 186 - 66 = 430 and y
  // 310 - 66 = 244.
  return (
    <group
      id={`slotGrp${sector + 1}`}
      width={132}
      height={132}
      x={BOARD / 2 + RADIUS * Math.sin(angle) - 66}
      y={BOARD / 2 - RADIUS * Math.cos(angle) - 66}
    >
      <image id="lightImg" source="cell_chosen_png" visible={false} />
      <ItemIcon centerX={0} centerY={0} />
    </group>
  );
};

/**
 * The slots are inside wheelGrp and turn with it, while the marker is outside and stays at the
 * top.
 */
export const TowerGameWheelSkin = () => (
  <Window title="塔主转盘" height={880} grows={false}>
    <group id="wheelGrp" width={BOARD} height={BOARD} centerX={0} centerY={-71}>
      <image source="img_wheel_board_6_png" />
      {SECTORS.map(sector => (
        <Slot sector={sector} />
      ))}
    </group>
    <image source="img_wheel_marker_png" centerX={0} top={-16} touchable={false} />
    <column centerX={0} bottom={0} gap={space.near} alignX="center">
      <row gap={space.tight} alignY="center" height={40}>
        <label {...text.note} text="塔内仙玉" />
        <label id="ownedLbl" {...text.value} />
        <label id="costLbl" {...text.note} />
      </row>
      <button id="spinBtn" skin="GoldButton" minWidth={240} />
    </column>
  </Window>
);
