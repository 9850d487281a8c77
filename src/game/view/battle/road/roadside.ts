/** What moves beside the road, by country. Weak phones show only the first of it. */
import { besideRoad, PONDS, type RoadPlace } from '#data/const/road';

/** By the kind of the player's figure; the third lies beyond the stage cap. */
export type CountryName = 1 | 2 | 3;

export interface RoadsideThing {
  readonly clip: 'ripples' | 'mist' | 'butterflies' | 'fireflies' | 'petals' | 'lantern' | 'banner';
  readonly place: RoadPlace;
  readonly scale?: number;
}

type Spot = readonly [waypoint: number, points: number];

const things = (clip: RoadsideThing['clip'], spots: readonly Spot[], scale = 1): RoadsideThing[] =>
  spots.map(spot => ({ clip, place: besideRoad(...spot), scale }));

const pond = (index: number): Spot => {
  const [waypoint = 0, points = 0] = PONDS[index] ?? [];
  return [waypoint, points];
};

/** On the side of the road from which they hide nobody. */
const LANTERNS: readonly Spot[] = [
  [14, 58],
  [40, 58],
  [66, 62],
  [92, 66],
  [126, -60],
  [186, 74],
];

interface Roadside {
  /** The colour of the land, for where its picture has not come. */
  readonly ground: number;
  readonly plain: readonly RoadsideThing[];
  readonly lush: readonly RoadsideThing[];
}

export const roadside: Readonly<Record<CountryName, Roadside>> = {
  1: {
    ground: 0x647d5d,
    plain: [
      ...things('ripples', [pond(0)]),
      ...things('mist', [[58, -150]]),
      ...things('butterflies', [[112, 90]]),
      ...things('banner', [[146, -62]]),
      ...things('fireflies', [[170, 130]], 2),
    ],
    lush: [
      ...things('lantern', LANTERNS),
      ...things('fireflies', [
        [4, 120],
        [24, -90],
        [48, 110],
        [74, 120],
        [98, 110],
        [120, -120],
        [160, -110],
        [196, -100],
      ]),
    ],
  },
  2: {
    ground: 0x6f838b,
    plain: things('mist', [[58, -150]], 2),
    lush: [
      ...things('lantern', LANTERNS.slice(0, 4)),
      ...things('petals', [
        [6, 110],
        [30, -90],
        [50, 110],
        [78, 130],
        [110, 120],
        [140, -110],
        [180, -110],
      ]),
    ],
  },
  /** All is still up there. */
  3: { ground: 0xa0abb1, plain: [], lush: [] },
};
