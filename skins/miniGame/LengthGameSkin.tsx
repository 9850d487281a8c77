/** The length game: a bamboo pole that grows while the player holds the screen, and must reach the cliff on the other side. */
import { RowGround } from '../common/panels.tsx';
import { Scenery } from '../common/scenery.tsx';
import { colour, space, text } from '../common/theme.ts';
import { GameHead } from './MiniGameSkin.tsx';

/**
 * The chapters are drawn with LengthChapterRowSkin, named as a string, so renaming that skin means
 * changing the name here as well. Without purses the head has no jadeGrp or coinGrp, and code for
 * this screen must not count on them.
 */
export const LengthChapterSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <Scenery source="bg_guild_grounds_png" />
    <column centerX={0} centerY={-20} gap={space.section} alignX="center">
      <label {...text.title} size={64} text="凌空飞渡" />
      <list id="chapterList" itemSkin="LengthChapterRowSkin" layout={{ kind: 'column', gap: space.row }} />
      <button id="startBtn" skin="GoldButton" label="出发" minWidth={260} />
    </column>
    <GameHead hasPurses={false} />
  </skin>
);

/**
 * Neither label takes touches, so a tap on the words counts for the row itself. Of the row's own
 * labels, noteLbl alone changes with a state: it takes another colour when selected.
 */
export const LengthChapterRowSkin = () => (
  <skin width={560} height={110} states={['up', 'selected', 'disabled']}>
    <RowGround />
    <label id="nameLbl" {...text.name} left={34} centerY={0} touchable={false} />
    <label
      id="noteLbl"
      {...text.note}
      right={34}
      centerY={0}
      touchable={false}
      states={{ selected: { color: colour.enough } }}
    />
  </skin>
);

/** Of the cliffs, above the foot of the screen. */
const TOP = 540;
/**
 * Distance from the left side of the screen to the foot of the pole. The near cliff is placed from
 * it as well, at 200 - 214 = -14, so both move together when it changes.
 */
const EDGE = 200;

/**
 * The cliffs hang at 540 - 544 = -4, slightly below the foot of the screen, while the pole stands
 * at 540. Since the pole is held by its bottom edge, a greater height extends it upwards from the
 * cliff. The pictures in playGrp take no touches but the group does, which leaves the whole screen
 * free for holding.
 */
export const LengthGameMainSkin = () => (
  <skin percentWidth={100} percentHeight={100}>
    <Scenery source="bg_sky_river_png" />
    <group id="cloudGrp" left={0} right={0} top={0} bottom={0} touchable={false} childrenTouchable={false}>
      <image source="base_cloud_1_png" x={40} y={260} alpha={0.7} />
      <image source="base_cloud_2_png" x={460} y={400} alpha={0.8} />
      <image source="base_cloud_1_png" x={-420} y={520} alpha={0.6} />
      <image source="base_cloud_2_png" x={-200} y={160} alpha={0.5} />
    </group>
    <group id="playGrp" left={0} right={0} top={0} bottom={0}>
      <image id="startImg" source="mini_cliff_png" x={EDGE - 214} bottom={TOP - 544} touchable={false} />
      <image id="targetImg" source="mini_cliff_far_png" x={800} bottom={TOP - 544} touchable={false} />
      <image id="poleImg" source="mini_pole_png" left={EDGE} bottom={TOP} width={80} touchable={false} />
    </group>
    <group id="hintGrp" centerX={0} bottom={300} width={520} height={56} touchable={false}>
      <image source="band_ink_png" left={0} right={0} top={0} bottom={0} />
      <label {...text.lightBody} text="按住屏幕，竹竿变长；松手落下" centerX={0} centerY={0} />
    </group>
    <GameHead hasPurses={false}>
      <label id="timeLbl" {...text.sceneValue} size={36} centerX={0} top={100} />
    </GameHead>
  </skin>
);
