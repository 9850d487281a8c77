/** A building on the map of the home base, for the class `BuildItem`. */
import { Ground } from '../common/panels.tsx';
import { text } from '../common/theme.ts';
import type { Elements } from '../elements/elements.ts';

const WIDTH = 270;
const HEIGHT = 260;

/** What a building is worked on with, and for how long; the button makes it shorter. All else of it takes a tap like the building. */
const Work = (group: Elements['group']) => (
  <group id="timerGroup" width={250} height={72} centerX={0} visible={false} touchable={false} {...group}>
    <image source="panel_pill_png" left={0} right={0} top={12} bottom={12} touchable={false} />
    <image id="busyIcon" source="build_hammer_png" pivotX={22} pivotY={22} x={30} y={36} touchable={false} />
    <label id="countdownLabel" {...text.lightValue} size={22} left={58} top={16} touchable={false} />
    <progress
      id="progressBar"
      skin="ThinGoldBar"
      left={58}
      width={112}
      bottom={16}
      touchable={false}
      childrenTouchable={false}
    />
    <button id="speedUpButton" skin="HasteButton" right={0} top={0} />
  </group>
);

/** Shortens some work. */
export const HasteButton = () => (
  <skin states={['up', 'down']} width={72} height={72}>
    <image
      source="build_haste_png"
      centerX={0}
      centerY={0}
      states={{ down: { scaleX: 0.93, scaleY: 0.93 } }}
    />
  </skin>
);

/**
 * Parts `buildingImage`, `lockImage`, `timerGroup`, and `titleGroup` for what the main building is called. `work` is where the time
 * stands, from the top. The picture shrinks towards its middle when it is pressed.
 */
export const Site = ({
  width = WIDTH,
  height = HEIGHT,
  work = 116,
  ...group
}: { work?: number } & Elements['group']) => (
  <group width={width} height={height} {...group}>
    <group
      id="tapArea"
      width={width}
      height={height}
      pivotX={width / 2}
      pivotY={height / 2}
      x={width / 2}
      y={height / 2}
      childrenTouchable={false}
    >
      <image id="buildingImage" width={width} height={height} />
      <group id="effectLayer" width={0} height={0} x={width / 2} y={0.72 * height} />
      <image id="lockImage" source="lock_png" centerX={0} centerY={-16} visible={false} />
    </group>
    <row
      id="titleGroup"
      gap={6}
      alignY="center"
      height={52}
      paddingX={14}
      centerX={0}
      top={height - 94}
      visible={false}
      touchable={false}
      childrenTouchable={false}
    >
      <Ground />
      <image id="gradeImage" width={40} height={40} />
      <label id="nameLabel" {...text.name} size={28} />
    </row>
    <Work top={work} />
  </group>
);
