/** The hub of the dungeons: a tall map with fifteen places, numbered by their kinds. */
import { BOTTOM_BAR, TOP_BAR } from '../common/dungeons.tsx';
import { TopShade } from '../common/main.tsx';
import { Ground } from '../common/panels.tsx';
import { text } from '../common/theme.ts';

/**
 * Counted from the upper left corner of whatever holds it, so the same type serves two systems: a
 * place on the map, and a lantern within its place. The cloud place at [70, 726] with a lantern at
 * [40, 96] has that light at 110, 822 of the map.
 */
type Point = readonly [x: number, y: number];

/**
 * Place draws these with limits that the type does not tell: it has four images for lights, so a
 * fifth point would be ignored, and a thing floating in part A takes the image that the shine
 * would use, so a place with both would lose its shine. The picture's name becomes
 * `place_<picture>_png`.
 */
interface Look {
  at: Point;
  picture: string;
  /** Lanterns that blink, on the place's picture. */
  lights?: readonly Point[];
  /** Shines behind the place, and blinks. */
  shines?: boolean;
  /** Circles that turn around the place. */
  rings?: 1 | 2 | 3;
  /** A small thing that floats above the place: in the first or the second of two parts, as the place's kind says. */
  floats?: { part: 'A' | 'B'; source: string };
}

/**
 * Shared by several places, which works because the points are relative to the place. Without `as
 * const` the type would be number[][], which does not fit the pairs that Look asks for.
 */
const LANTERNS = [
  [40, 96],
  [152, 96],
] as const;

/** In the order of their kinds. From above to below they come as players reach them. */
const PLACES: readonly Look[] = [
  { at: [66, 488], picture: 'daily', shines: true },
  { at: [70, 726], picture: 'cloud', lights: LANTERNS },
  { at: [440, 860], picture: 'boss', shines: true, lights: [[96, 40]] },
  { at: [90, 964], picture: 'monster', lights: LANTERNS },
  { at: [432, 370], picture: 'arena', lights: LANTERNS, floats: { part: 'A', source: 'place_swords_png' } },
  {
    at: [80, 250],
    picture: 'tower',
    lights: [
      [94, 22],
      [60, 84],
      [128, 84],
    ],
  },
  { at: [436, 614], picture: 'relic', rings: 1 },
  { at: [74, 1202], picture: 'invasion', shines: true, lights: [[94, 50]] },
  { at: [430, 1104], picture: 'boat', lights: LANTERNS },
  { at: [446, 1348], picture: 'beast', shines: true },
  { at: [434, 1836], picture: 'heaven' },
  { at: [440, 1592], picture: 'chaos', rings: 3 },
  { at: [70, 1678], picture: 'lineup', lights: LANTERNS },
  { at: [80, 1958], picture: 'vision', rings: 1, floats: { part: 'B', source: 'place_mirror_png' } },
  {
    at: [84, 1440],
    picture: 'garden',
    lights: [
      [50, 60],
      [146, 70],
    ],
  },
];

/**
 * All rings have one centre, 34 above the middle of the place: 250 / 2 - 34 = 91 from its top.
 * They differ in size alone, so they lie within each other.
 */
const Ring = ({ id, source, size }: { id: string; source: string; size: number }) => (
  <image id={id} source={source} width={size} height={size} centerX={0} centerY={-34} touchable={false} />
);

/** Every place has the same parts; those that it does not use have no picture. */
const Place = ({ kind, look }: { kind: number; look: Look }) => {
  // The defaults let a look leave these out. Four light images are made in any case, so code can
  // reach lightImg1 to lightImg4 in each place; the boss has one light, at 96, 40, and its other
  // three wait at 0, 0 without a picture. The inner ids repeat in all places, so look them up
  // within their entryGrp.
  const { floats, lights = [], rings = 0, shines } = look;
  // The number is not an order of size: the second ring, 150, lies inside the first, 190, and the
  // third, 230, outside both. The relic with rings 1 shows only the one of 190; chaos with 3 shows
  // all.
  const ringOf = (number: number) => (number <= rings ? 'place_ring_png' : '');
  return (
    <group id={`entryGrp${kind}`} x={look.at[0]} y={look.at[1]} width={240} height={250} touchable={false}>
      <Ring id="ringImg1" source={ringOf(1)} size={190} />
      <Ring id="ringImg2" source={ringOf(2)} size={150} />
      <Ring id="ringImg3" source={ringOf(3)} size={230} />
      <image
        id="pictureImgA"
        source={floats?.part === 'A' ? floats.source : shines ? 'place_halo_png' : ''}
        centerX={0}
        y={floats ? -26 : -40}
        touchable={false}
      />
      <image id="entryBtn" source={`place_${look.picture}_png`} centerX={0} y={0} />
      <group id="clipGrp" x={120} y={72} touchable={false} childrenTouchable={false} />
      {[0, 1, 2, 3].map(i => (
        <image
          id={`lightImg${i + 1}`}
          source={lights[i] ? 'place_light_png' : ''}
          x={lights[i]?.[0] ?? 0}
          y={lights[i]?.[1] ?? 0}
          touchable={false}
        />
      ))}
      <image
        id="pictureImgB"
        source={floats?.part === 'B' ? floats.source : ''}
        centerX={0}
        y={-26}
        touchable={false}
      />
      <column centerX={0} top={166} gap={0} alignX="center" touchable={false} childrenTouchable={false}>
        <row height={44} minWidth={150} paddingX={24} gap={6} alignX="center" alignY="center">
          <Ground of="pill" />
          <image id="lockImg" source="lock_png" width={28} height={28} />
          <label id="nameLbl" {...text.sceneName} size={26} />
        </row>
        <label id="lockLbl" {...text.caption} bold={false} />
      </column>
      <group id="dotGrp" right={34} top={154} width={20} height={20} touchable={false} />
    </group>
  );
};

/**
 * A place's kind is its index plus one, so the fourth, the monster, becomes entryGrp4; putting a
 * new place anywhere but at the end would renumber those after it. The third mist comes after the
 * places and drifts in front of them, the first two stay behind. The title lies outside the
 * scroller and keeps still while the map moves. The lowest place ends at 1958 + 250 = 2208, which
 * leaves 152 above footGrp.
 */
export const CarbonSkin = () => (
  <skin left={0} right={0} top={0} bottom={0}>
    <scroller id="mapScroller" shaded={false} overlaid={BOTTOM_BAR} left={0} right={0} top={0} bottom={0}>
      <group width={750}>
        <image source="bg_dungeons_png" />
        <image id="sceneryImg1" source="place_mist_png" x={300} y={700} touchable={false} />
        <image id="sceneryImg2" source="place_mist_png" x={230} y={1450} touchable={false} />
        {PLACES.map((look, i) => (
          <Place kind={i + 1} look={look} />
        ))}
        <image id="sceneryImg3" source="place_mist_png" x={-1000} y={1160} alpha={0.8} touchable={false} />
        {/* Lies under the bottom bar, where phones lift it. */}
        <group id="footGrp" width={750} y={2360} height={0} touchable={false} />
      </group>
    </scroller>
    <group id="topGrp" left={0} right={0} top={0} height={TOP_BAR + 64} touchable={false}>
      <TopShade height={TOP_BAR + 180} touchable={false} />
      <row
        id="titleGrp"
        height={48}
        paddingX={40}
        centerX={0}
        top={TOP_BAR + 8}
        touchable={false}
        alignY="center"
      >
        <image source="band_ink_png" inFlow={false} left={-60} right={-60} top={0} bottom={0} />
        <label {...text.sceneName} size={28} text="九霄秘境" />
      </row>
    </group>
  </skin>
);
