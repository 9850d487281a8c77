/** The guild's grounds: islands with all that members come for. */
import { texts } from '#data/texts/shared';
import { texts as shopTexts } from '#data/texts/shop';
import { TOP_BAR } from '../common/dungeons.tsx';
import { Ground } from '../common/panels.tsx';
import { Scenery } from '../common/scenery.tsx';
import { text } from '../common/theme.ts';
import type { Elements } from '../elements/elements.ts';

/**
 * Size of one island. `Place` puts its pivot at half of it, 125 and 135, so positions name the
 * middle of an island: the hall at 375, 160 spans 250 to 500 across and 25 to 295 down. Changing
 * the size keeps the middles but shifts the edges.
 */
const [WIDTH, HEIGHT] = [250, 270];
/** All islands on the lowest stage, and the room below them. */
const [GROUNDS, BELOW] = [1040, 148];

/** Shrinks and grows around its middle. Its red dot hangs on `dotGrp`. */
const Place = ({
  id,
  picture,
  name,
  x,
  y,
  children,
}: { id: string; picture: string; name: string; x: number; y: number } & Pick<
  Elements['group'],
  'children'
>) => (
  <group
    id={id}
    width={WIDTH}
    height={HEIGHT}
    pivotX={WIDTH / 2}
    pivotY={HEIGHT / 2}
    x={x}
    y={y}
    childrenTouchable={false}
  >
    {children}
    <image source={`guild_${picture}_png`} />
    <row height={46} minWidth={150} paddingX={22} centerX={0} bottom={14} alignX="center" alignY="center">
      <Ground of="pill" />
      <label {...text.sceneName} size={26} text={name} />
    </row>
    <group id="dotGrp" right={40} bottom={44} width={20} height={20} />
  </group>
);

/**
 * Lies over an island and lets touches through, so the tap still reaches the island. The arguments
 * are spread last and can replace either default. There is no pivot, so `x` and `y` are its top
 * left corner, unlike those of a `Place`.
 */
const Light = (image: Elements['image']) => <image source="place_light_png" touchable={false} {...image} />;

/** On tall phones the islands drift apart: these stay above, in the middle or below. */
const Grounds = (group: Elements['group']) => (
  <group width={750} height={GROUNDS} touchable={false} {...group} />
);

/**
 * All three layers use the coordinates of one stage of 1040 and differ in where they are anchored.
 * With exactly 1040 of room they coincide; with 1200 the middle one moves down by 80 and the
 * lowest by 160, so the battle island at 560 lands at 640 and the ranks at 920 land at 1080. A
 * light therefore belongs in the same layer as its island, or the two drift apart. Order matters
 * too: the halo comes before the hall to lie behind it, the lights come last to lie in front.
 */
export const UnionNewSkin = () => (
  <skin left={0} right={0} top={0} bottom={0}>
    <Scenery source="bg_guild_grounds_png" touchable={false} />
    <group id="placeGrp" width={750} centerX={0} top={TOP_BAR} bottom={BELOW} touchable={false}>
      <Grounds top={0}>
        <image
          id="haloImg"
          source="place_halo_png"
          width={300}
          height={300}
          pivotX={150}
          pivotY={150}
          x={375}
          y={130}
          touchable={false}
        />
        <Place id="infoGrp" picture="hall" name={texts.COUNCIL_HALL} x={375} y={160} />
        <Place id="skillGrp" picture="skill" name={texts.GUILD_SKILLS} x={140} y={380} />
        <Place id="buildGrp" picture="build" name={texts.GUILD_BUILDING} x={610} y={380} />
        <Light id="lightImg1" x={277} y={121} />
        <Light id="lightImg2" x={421} y={121} />
      </Grounds>
      <Grounds centerY={0}>
        <Place id="battleGrp" picture="battle" name={texts.GUILD_CONTEST} x={375} y={560} />
        <Place id="rebelGrp" picture="rebel" name={texts.REBELS} x={610} y={730} />
        <Place id="shopGrp" picture="shop" name={shopTexts.SHOP_STORE_NAME3} x={140} y={690} />
        <Light id="lightImg3" x={584} y={690} />
      </Grounds>
      <Grounds bottom={0}>
        <Place id="rankGrp" picture="rank" name={texts.GUILD_RANKS} x={375} y={920} />
        <Light id="lightImg4" x={283} y={886} />
        <Light id="lightImg5" x={415} y={886} />
      </Grounds>
    </group>
  </skin>
);
