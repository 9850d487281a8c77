/** The hub of the universe: islands among the stars, from which the maps and the great events are reached. */
import { texts as dungeonTexts } from '#data/texts/dungeon';
import { texts } from '#data/texts/shared';
import { BOTTOM_BAR, TOP_BAR } from '../common/dungeons.tsx';
import { TopShade } from '../common/main.tsx';
import { Ground } from '../common/panels.tsx';
import { Scenery } from '../common/scenery.tsx';
import { colour, space, text } from '../common/theme.ts';
import type { Children, Elements } from '../elements/elements.ts';
import { OfficialBadge } from './pieces.tsx';

/**
 * The prop text is renamed to name because text already stands for the imported styles, which the
 * label spreads. An id, when given, goes to the label and not to the row, so that the wording can
 * be changed later; without one the spread adds nothing. A missing text becomes an empty string.
 * The caller's props are spread after the defaults, so height, padding or touch can be overridden,
 * while size 26 follows the style's spread and wins over it. With a minWidth of 130, short names
 * still get a pill of decent length.
 */
const Name = ({ id, text: name, ...row }: { id?: string; text?: string } & Elements['row']) => (
  <row
    height={44}
    minWidth={130}
    paddingX={24}
    alignX="center"
    alignY="center"
    touchable={false}
    childrenTouchable={false}
    {...row}
  >
    <Ground of="pill" />
    <label {...(id && { id })} {...text.sceneName} size={26} text={name ?? ''} />
  </row>
);

/**
 * What an island needs to be drawn. x and y are its top left corner in the hub's frame of 750 by
 * 1334, while foot is counted from the island's own top. For the island at y 344 with foot 206,
 * the name stands at 550 in the frame, and a line under it at foot + 46 = 252, or 596 in the
 * frame. The width and height size the group, not the picture, which is given no size of its own.
 * The variants below leave out children because they supply them themselves.
 */
interface Place {
  id: string;
  x: number;
  y: number;
  width: number;
  height: number;
  picture: string;
  name: string;
  /** Where the name stands. */
  foot: number;
  children?: Children;
}

/** An island to tap, with its name on the rock. */
const Island = ({ id, x, y, width, height, picture, name, foot, children }: Place) => (
  <group id={id} x={x} y={y} width={width} height={height} touchable={false}>
    <image id="enterBtn" source={picture} />
    <Name text={name} centerX={0} top={foot} />
    {children}
  </group>
);

/** What must be owned to enter it, and the way out while the player is there. */
const MapIsland = (p: Omit<Place, 'children'>) => (
  <Island {...p}>
    <label id="needLbl" {...text.caption} centerX={0} top={p.foot + 46} touchable={false} />
    <button id="leaveBtn" skin="SmallRedButton" label="离开" right={0} top={0} visible={false} />
  </Island>
);

/**
 * Like MapIsland, but with a status line in place of the requirement, and no button to leave. The
 * line stands at foot + 46: the name's pill is 44 high, which leaves 2 between them, so a higher
 * pill needs a larger offset in both variants. The colour follows the spread so that it replaces
 * the caption's own. alienGrp in the main skin repeats this arrangement by hand, with its name at
 * 168 and its status at 214, because its tappable picture is centred in the group; keep the two
 * alike when changing either.
 */
const EventIsland = (p: Omit<Place, 'children'>) => (
  <Island {...p}>
    <label
      id="statusLbl"
      {...text.caption}
      color={colour.enoughLight}
      centerX={0}
      top={p.foot + 46}
      touchable={false}
    />
  </Island>
);

/**
 * The islands live in a frame of 750 by 1334 that is centred on the screen, so they keep their
 * places relative to each other, while the top and bottom groups cling to the screen's edges.
 * topGrp is 760 high and lies over several islands; it is untouchable itself, so taps between its
 * buttons still reach them. enterBtn, needLbl and statusLbl repeat from island to island and must
 * be reached through the group's id. glowImg turns around its pivot at x 196, the middle of the
 * palace's group (96 + 200 / 2), and ignores taps, so it does not block the palace beneath.
 */
export const UniverseMainSkin = () => (
  <skin left={0} right={0} top={0} bottom={0}>
    <Scenery source="bg_universe_png" />
    <group width={750} height={1334} centerX={0} centerY={0} touchable={false}>
      <group id="clipGrp1" x={390} y={250} width={1} height={1} touchable={false} />
      <group id="clipGrp2" x={160} y={330} width={1} height={1} touchable={false} />
      <group id="clipGrp3" x={400} y={900} width={1} height={1} touchable={false} />
      <image id="pieceImg1" source="universe_rock_3_png" x={560} y={132} touchable={false} />
      <image id="pieceImg4" source="universe_rock_1_png" x={86} y={1139} touchable={false} />
      <image id="pieceImg5" source="universe_rock_2_png" x={58} y={342} touchable={false} />
      <image id="pieceImg6" source="universe_rock_1_png" x={602} y={470} touchable={false} />
      <image id="pieceImg8" source="place_mist_png" x={260} y={1050} alpha={0.7} touchable={false} />
      <MapIsland
        id="pieceGrp3"
        x={210}
        y={344}
        width={330}
        height={290}
        picture="universe_1001_png"
        name="神界"
        foot={206}
      />
      <MapIsland
        id="pieceGrp2"
        x={20}
        y={661}
        width={290}
        height={250}
        picture="universe_1002_png"
        name="妖界"
        foot={176}
      />
      <MapIsland
        id="pieceGrp10"
        x={440}
        y={584}
        width={290}
        height={260}
        picture="universe_1003_png"
        name="魔界"
        foot={184}
      />
      <image id="pieceImg7" source="universe_lamp_png" x={580} y={610} touchable={false} />
      <EventIsland
        id="pieceGrp9"
        x={96}
        y={918}
        width={200}
        height={190}
        picture="universe_palace_png"
        name={dungeonTexts.DEVIL_PALACE_TABBAR}
        foot={128}
      />
      <image
        id="glowImg"
        source="place_ring_png"
        x={196}
        y={1002}
        pivotX={95}
        pivotY={95}
        touchable={false}
      />
      <EventIsland
        id="teamGrp"
        x={296}
        y={880}
        width={190}
        height={180}
        picture="universe_team_png"
        name={texts.TEAM_DUNGEON}
        foot={120}
      />
      <group id="clipGrp4" x={606} y={950} width={1} height={1} touchable={false} />
      <group id="alienGrp" x={506} y={850} width={200} height={200} touchable={false}>
        <image id="enterBtn" source="place_halo_png" centerX={0} centerY={0} />
        <Name text={texts.ALIEN_INVASION} centerX={0} top={168} />
        <label
          id="statusLbl"
          {...text.caption}
          color={colour.enoughLight}
          centerX={0}
          top={214}
          touchable={false}
        />
      </group>
      <row
        id="blinkImg"
        height={48}
        paddingX={28}
        centerX={0}
        y={930}
        alignY="center"
        touchable={false}
        childrenTouchable={false}
      >
        <Ground of="pill" />
        <label {...text.lightValue} color={colour.shortLight} text={texts.ABROAD} />
      </row>
    </group>

    <group id="topGrp" left={0} right={0} top={0} height={760} touchable={false}>
      <TopShade height={TOP_BAR + 230} touchable={false} />
      <label
        id="titleLbl"
        {...text.sceneName}
        size={36}
        text="天界"
        centerX={0}
        top={TOP_BAR + 18}
        touchable={false}
      />
      <row
        id="centreGrp"
        height={44}
        paddingX={20}
        gap={space.tight}
        centerX={0}
        top={TOP_BAR + 70}
        alignY="center"
      >
        <Ground of="pill" />
        <image id="iconImg" width={34} height={34} />
        <label id="nameLbl" {...text.lightBody} />
      </row>
      <button id="ruleBtn" skin="HelpButton" right={14} top={TOP_BAR + 10} />
      <OfficialBadge left={14} top={TOP_BAR + 18} />
      <column left={10} top={TOP_BAR + 90} gap={4} touchable={false}>
        <button id="logBtn" skin="FeatureButton" icon="act_log_png" label={texts.HEAVEN_LOG} />
        <button id="trialBtn" skin="FeatureButton" icon="act_trial_png" label={texts.ASCENT_TRIAL} />
        <button id="replayBtn" skin="FeatureButton" icon="act_reset_png" label={texts.ASCENT_AGAIN} />
        <button id="resetBtn" skin="FeatureButton" icon="act_reset_png" label={texts.ASCENT_RESET} />
      </column>
      <list
        id="attrList"
        right={20}
        top={TOP_BAR + 100}
        width={84}
        layout={{ kind: 'column', gap: space.near }}
      />
    </group>

    <group id="bottomGrp" left={0} right={0} bottom={BOTTOM_BAR + 30} height={100} touchable={false}>
      <label id="reentryLbl" {...text.caption} centerX={0} bottom={-4} touchable={false} />
      <button id="backBtn" skin="BackButton" right={14} bottom={-20} />
    </group>
  </skin>
);

/** A buff of the invasion. */
export const PlanesAttrSkin = () => (
  <skin width={84} height={84}>
    <image source="panel_pill_png" width={84} height={84} />
    <image id="iconImg" width={60} height={60} centerX={0} centerY={0} touchable={false} />
  </skin>
);
