/** The country around the road, painted whole: ground, road and ponds, and what stands there from far to near. */
import { type Canvas, createCanvas, Path2D } from '@napi-rs/canvas';
import { besideRoad, COUNTRY, PONDS, placeOfWaypoint, WAYPOINTS } from '#data/const/road';
import type { Brush } from '../../Picture.ts';
import { darken, fade, lighten, mix } from '../colour.ts';
import { pagoda, pavilion, pine } from '../landscape.ts';
import { apart, blurred, downward, shape } from '../paint.ts';
import { randomFrom, wavesFrom } from '../random.ts';
import { bamboo, crag, leafyTree, puff, shadow, stone } from './trees.ts';

export interface Country {
  /**
   * Each layer draws from its own sequence: seed for the things that stand, +1 ground, +2 pebbles,
   * +3 grass, +4 mist. A change to the draws of one layer therefore leaves the others as they
   * were.
   */
  seed: number;
  /** Where light falls, and where it does not. */
  ground: readonly [light: string, dark: string];
  blade: string;
  flower: string;
  road: string;
  water: string;
  shine: string;
  leaf: string;
  bloom: string;
  trunk: string;
  ink: string;
  mist: string;
  lamp: string;
  /** It lies above the clouds: they stand where trees stand elsewhere. */
  isHeaven?: boolean;
}

/**
 * Size in points, not pixels. What is painted below uses the coordinates of the road, whose upper
 * left corner is LEFT and TOP.
 */
const WIDTH = COUNTRY.side * COUNTRY.tileWidth;
const HEIGHT = COUNTRY.side * COUNTRY.tileHeight;
const { left: LEFT, top: TOP } = COUNTRY;
/** Pixels a point, as all pictures have. */
const SCALE = 1.5;

const road = WAYPOINTS.map((_, index) => placeOfWaypoint(index));
const ponds = PONDS.map(([waypoint, points, size]) => ({ ...besideRoad(waypoint, points), size }));

/** Of the road's middle, measured along the ground, which is seen aslant. */
const distanceToRoad = (x: number, y: number) =>
  Math.min(...road.map(place => Math.hypot(place.x - x, (place.y - y) * 1.4)));

interface Thing {
  /** How often it comes. */
  share: number;
  /**
   * Width and height are the room it claims when a place is sought, in points before it is scaled.
   * Nothing is clipped to them.
   */
  width: number;
  height: number;
  /**
   * The brush already stands at the foot, scaled and perhaps mirrored, so it draws around 0 and
   * upwards into negative y.
   */
  draw(brush: Brush, seed: number): void;
}

/**
 * The shares need not add up to 1, since a lot is drawn from however many there are: the usual
 * list gives 100 lots, heaven's 84.
 */
function thingsOf(look: Country): Thing[] {
  const { bloom, ink, isHeaven, lamp, leaf, mist, trunk } = look;
  const roof = darken(ink, 0.35);
  const shade = '#04100e66';
  const pagodaThing: Thing = {
    share: 0.03,
    width: 150,
    height: 210,
    draw(brush) {
      shadow(brush, 84, shade);
      pagoda(brush, 0, 0, 1.35, roof, lamp, 4);
    },
  };
  const hall: Thing = {
    share: 0.05,
    width: 170,
    height: 100,
    draw(brush) {
      shadow(brush, 100, shade);
      pavilion(brush, 0, 0, 1.2, roof, lamp);
    },
  };
  const rock: Thing = {
    share: 0.12,
    width: 64,
    height: 34,
    draw(brush) {
      shadow(brush, 40, shade);
      stone(brush, mix(look.ground[1], '#c4ccc0', 0.45));
    },
  };
  const rocks: Thing = {
    share: 0.16,
    width: 170,
    height: 190,
    draw: (brush, seed) => crag(brush, ink, mist, seed),
  };
  // Above the clouds nothing grows, and loose stones are left out as well; the cloud casts no
  // shadow.
  if (isHeaven) {
    const cloud: Thing = {
      share: 0.6,
      width: 190,
      height: 80,
      draw: (brush, seed) => puff(brush, mist, look.flower, seed),
    };
    return [pagodaThing, hall, rocks, cloud];
  }
  return [
    pagodaThing,
    hall,
    rocks,
    rock,
    {
      share: 0.22,
      width: 130,
      height: 140,
      draw(brush, seed) {
        shadow(brush, 66, shade);
        leafyTree(brush, trunk, leaf, seed, false);
      },
    },
    {
      share: 0.17,
      width: 130,
      height: 140,
      draw(brush, seed) {
        shadow(brush, 66, shade);
        leafyTree(brush, trunk, bloom, seed, true);
      },
    },
    {
      share: 0.13,
      width: 130,
      height: 190,
      draw(brush, seed) {
        shadow(brush, 70, shade);
        pine(brush, 0, 0, 0.95, darken(trunk, 0.3), darken(leaf, 0.12), seed);
      },
    },
    {
      share: 0.12,
      width: 110,
      height: 150,
      draw(brush, seed) {
        shadow(brush, 60, shade);
        bamboo(brush, lighten(leaf, 0.12), seed);
      },
    },
  ];
}

/** Everything keeps off the road and the ponds, so that nobody has to walk behind it. */
function isFree(x: number, y: number, { width, height }: Thing): boolean {
  // The foot is at y and the body rises above it, so the test reaches further up than down. A tree
  // of 130 by 140 is refused if a waypoint lies within 117 points to either side and between 144
  // above its foot and 46 below it.
  const half = width / 2;
  const isOnRoad = road.some(
    place => Math.abs(place.x - x) < half + 52 && place.y > y - height - 4 && place.y < y + 46,
  );
  // Below a pond, a thing must keep off by 0.85 of its height, or its top would cover the water.
  // Above the pond a short distance is enough, as it rises away from it.
  const isInPond = ponds.some(
    pond =>
      Math.abs(pond.x - x) < half * 0.7 + pond.size &&
      y > pond.y - pond.size * 0.62 &&
      y < pond.y + pond.size * 0.5 + height * 0.85,
  );
  return !isOnRoad && !isInPond;
}

function standThings(brush: Brush, look: Country): void {
  const random = randomFrom(look.seed);
  const things = thingsOf(look);
  // An index stands here as often as its share in hundredths: 0.03 gives 3 entries, 0.22 gives 22.
  // One even draw from the list then picks by share.
  const lots = things.flatMap(({ share }, index) => new Array<number>(Math.round(100 * share)).fill(index));
  const placed: { x: number; y: number; thing: Thing; seed: number }[] = [];
  // Places are tried blindly and most rules are met by refusal, so the number of attempts limits
  // how full the land gets, not how many things stand there.
  for (let attempt = 0; attempt < 5200; attempt++) {
    // Feet may lie up to 100 points below the lower edge, so that tops reach into the picture
    // there too.
    const [x, y] = [LEFT + random() * WIDTH, TOP + random() * (HEIGHT + 100)];
    const thing = things[lots[Math.floor(random() * lots.length)] ?? 0];
    if (!thing || !isFree(x, y, thing)) continue;
    // Two things are too near if both distances are small. Two trees of 130 get along once 93.6
    // points lie between them sideways; otherwise they need 46 to 86 points in depth. That random
    // number is drawn only for neighbours close enough sideways, so a change to one size or share
    // shifts the places of whatever follows.
    const isCrowded = placed.some(
      other =>
        Math.abs(other.x - x) < (other.thing.width + thing.width) * 0.36 &&
        Math.abs(other.y - y) < 46 + random() * 40,
    );
    if (!isCrowded) placed.push({ x, y, thing, seed: attempt + 1 });
  }
  // From far to near, so that what stands lower in the picture covers what is behind it.
  placed.sort((a, b) => a.y - b.y);
  for (const { x, y, thing, seed } of placed)
    apart(brush, () => {
      brush.translate(x, y);
      // Seven sizes from 0.85 to 1.15. Seed 10 leaves a rest of 3 and gives 1.0; being even, it is
      // also mirrored.
      const size = 0.85 + (seed % 7) * 0.05;
      brush.scale(seed % 2 ? size : -size, size);
      thing.draw(brush, seed);
    });
}

/** Light and dark meadows flow into each other. */
function layGround(brush: Brush, { ground: [light, dark], mist, seed }: Country): void {
  // A middle tone goes under the patches, so that no spot stays bare where none of them falls.
  brush.fillStyle = mix(light, dark, 0.5);
  brush.fillRect(LEFT, TOP, WIDTH, HEIGHT);
  const random = randomFrom(seed + 1);
  blurred(brush, 34, soft => {
    for (let patch = 0; patch < 460; patch++) {
      soft.fillStyle = fade(random() < 0.5 ? light : dark, 0.18 + random() * 0.3);
      soft.beginPath();
      const wide = 50 + random() * 170;
      // Flattened to 0.36, as the ground is seen aslant. An end angle of 7 is more than a full
      // turn, which closes the ellipse; the other round shapes here do the same.
      soft.ellipse(
        LEFT + random() * WIDTH,
        TOP + random() * HEIGHT,
        wide,
        wide * 0.36,
        (random() - 0.5) * 0.4,
        0,
        7,
      );
      soft.fill();
    }
  });
  // Rims of low hills, lit from above.
  for (let rim = 0; rim < 150; rim++) {
    const [x, y, half] = [LEFT + random() * WIDTH, TOP + random() * HEIGHT, 90 + random() * 170];
    const rise = 16 + random() * 26;
    const hill = `M${x - half} ${y + 8} Q${x - half * 0.4} ${y - rise} ${x} ${y - rise} Q${x + half * 0.5} ${y - rise} ${x + half} ${y + 10} Q${x} ${y - rise * 0.1} ${x - half} ${y + 8} Z`;
    // The colour fades to nothing just below the foot, so that a hill shows a lit crest but no
    // lower edge.
    shape(brush, hill, downward(brush, y - rise, y + 6, fade(lighten(light, 0.16), 0.5), fade(mist, 0)));
  }
}

function fillPond(brush: Brush, look: Country, { x, y, size }: { x: number; y: number; size: number }): void {
  const wave = wavesFrom(look.seed + Math.round(x));
  // The outline grown by some points. It asks the wave at the same steps for whatever width, so
  // that mud, bank and water follow one shape.
  const bank = (grow: number) => {
    const path = new Path2D();
    for (let step = 0; step < 48; step++) {
      const angle = (step / 48) * Math.PI * 2;
      // Counting away from step 24 lets the outline meet itself without a jump: steps 1 and 47
      // both ask the wave at 4.6. Lower and upper half mirror each other for the same reason.
      const far = size * (0.78 + 0.3 * wave(Math.abs(step - 24) / 5)) + grow;
      path.lineTo(x + Math.cos(angle) * far, y + Math.sin(angle) * far * 0.5);
    }
    path.closePath();
    return path;
  };
  const random = randomFrom(look.seed + Math.round(y));
  // From the widest to the narrowest, as each covers the middle of the one before.
  shape(brush, bank(13), fade(darken(look.ground[1], 0.25), 0.55));
  shape(brush, bank(6), mix(look.road, look.ground[1], 0.35));
  shape(
    brush,
    bank(0),
    downward(
      brush,
      y - size / 2,
      y + size / 2,
      darken(look.water, 0.3),
      look.water,
      lighten(look.water, 0.2),
    ),
  );
  apart(brush, () => {
    // Ripples and leaves are strewn wider than the water reaches; the clip cuts them off at its
    // rim.
    brush.clip(bank(0));
    for (let ripple = 0; ripple < 34; ripple++) {
      const [fromX, fromY] = [x + (random() - 0.5) * size * 2, y + (random() - 0.5) * size];
      shape(
        brush,
        `M${fromX} ${fromY} h${10 + random() * 34}`,
        null,
        fade(look.shine, 0.12 + random() * 0.3),
        1.2 + random(),
      );
    }
    for (let leaf = 0; leaf < 9; leaf++) {
      const [leafX, leafY] = [x + (random() - 0.5) * size * 1.3, y + (random() - 0.3) * size * 0.6];
      const pad = new Path2D();
      pad.moveTo(leafX, leafY);
      // Starting from the middle and leaving out about 0.68 radians at the right cuts the notch of
      // a lily pad.
      pad.ellipse(leafX, leafY, 11 + random() * 5, 5 + random() * 2, 0, 0.4, 6);
      shape(brush, pad, mix(look.leaf, look.water, 0.25), fade(lighten(look.leaf, 0.3), 0.6), 1);
      // Leaves 0, 3 and 6 carry a flower.
      if (leaf % 3 === 0)
        shape(brush, `M${leafX} ${leafY - 1} q-8 -5 -4 -11 q4 3 4 6 q0 -6 5 -8 q3 8 -5 13 Z`, look.flower);
    }
  });
}

function layRoad(brush: Brush, look: Country): void {
  const middle = (a: number, b: number) => {
    const [from, to] = [placeOfWaypoint(a), placeOfWaypoint(b)];
    return [(from.x + to.x) / 2, (from.y + to.y) / 2] as const;
  };
  const way = new Path2D();
  // The curve starts between two waypoints, not on one. Index -2 and those past the end have to be
  // understood by placeOfWaypoint as going on round the ring.
  way.moveTo(...middle(-2, 0));
  // Every second waypoint pulls the curve, which passes through the middles between them and so
  // has no corners there. The ends meet if the number of waypoints is even: with 10, the last
  // middle is that of 8 and 10, the same as that of -2 and 0.
  for (let index = 0; index < WAYPOINTS.length; index += 2) {
    const { x, y } = placeOfWaypoint(index);
    way.quadraticCurveTo(x, y, ...middle(index, index + 2));
  }
  way.closePath();
  const { road: sand } = look;
  const edge = mix(sand, look.ground[1], 0.62);
  // The same way is stroked ever narrower, 92, 78, 68 and 34 points: soft shadow, edge, sand, and
  // a worn light track in the middle.
  blurred(brush, 9, soft => shape(soft, way, null, fade(darken(edge, 0.3), 0.75), 92));
  shape(brush, way, null, edge, 78);
  shape(brush, way, null, mix(sand, edge, 0.35), 68);
  blurred(brush, 8, soft => shape(soft, way, null, fade(lighten(sand, 0.14), 0.8), 34));

  const random = randomFrom(look.seed + 2);
  for (const { x, y } of road) {
    for (let pebble = 0; pebble < 6; pebble++) {
      const angle = random() * Math.PI * 2;
      // At most 34 points from the waypoint, half the width of the sand stripe.
      const far = random() * 34;
      const path = new Path2D();
      path.ellipse(
        x + Math.cos(angle) * far,
        y + Math.sin(angle) * far,
        2 + random() * 5,
        1.4 + random() * 2.6,
        0,
        0,
        7,
      );
      shape(brush, path, fade(random() < 0.5 ? lighten(sand, 0.3) : darken(edge, 0.15), 0.4));
    }
  }
}

function sowGrass(brush: Brush, { blade, flower, ground, seed }: Country): void {
  const random = randomFrom(seed + 3);
  brush.lineCap = 'round';
  for (let tuft = 0; tuft < 5200; tuft++) {
    const [x, y] = [LEFT + random() * WIDTH, TOP + random() * HEIGHT];
    // Half the road's edge is 39 points wide, so a few points stay free beside it. Upwards and
    // downwards count 1.4 times: 33 points above a waypoint are already enough.
    if (distanceToRoad(x, y) < 46) continue;
    if (tuft % 5 === 0) {
      brush.fillStyle = fade(random() < 0.6 ? lighten(flower, 0.2) : lighten(blade, 0.5), 0.85);
      brush.beginPath();
      brush.arc(x, y, 1.3 + random() * 1.8, 0, 7);
      brush.fill();
      continue;
    }
    const size = 7 + random() * 12;
    // Three blades from one root, bent to the left, nearly upright and to the right.
    for (const lean of [-0.55, -0.1, 0.45]) {
      brush.strokeStyle = fade(mix(blade, ground[1], random() * 0.55), 0.75);
      brush.lineWidth = 1.4 + random() * 1.2;
      brush.beginPath();
      brush.moveTo(x, y);
      brush.quadraticCurveTo(x + lean * size * 0.3, y - size * 0.6, x + lean * size, y - size);
      brush.stroke();
    }
  }
}

function paintCountry(look: Country): Canvas {
  const canvas = createCanvas(WIDTH * SCALE, HEIGHT * SCALE);
  const brush = canvas.getContext('2d');
  // Scale comes before translate, so that the shift is in points too; LEFT and TOP then fall on
  // pixel 0.
  brush.scale(SCALE, SCALE);
  brush.translate(-LEFT, -TOP);
  layGround(brush, look);
  // Ponds come before the road and grass, and things after both, so that nothing flat is painted
  // over what stands. Mist goes over the whole at the end.
  if (!look.isHeaven) for (const pond of ponds) fillPond(brush, look, pond);
  layRoad(brush, look);
  sowGrass(brush, look);
  standThings(brush, look);
  const random = randomFrom(look.seed + 4);
  blurred(brush, 26, soft => {
    for (let bank = 0; bank < 46; bank++) {
      const [x, y, half] = [LEFT + random() * WIDTH, TOP + random() * HEIGHT, 90 + random() * 190];
      // The middle of a bank keeps 120 points off the road, though a wide one may still reach over
      // it with its thin ends.
      if (distanceToRoad(x, y) < 120) continue;
      soft.fillStyle = fade(look.mist, 0.12 + random() * 0.16);
      soft.beginPath();
      soft.ellipse(x, y, half, 10 + random() * 18, 0, 0, 7);
      soft.fill();
    }
  });
  return canvas;
}

/** Painted once for all of its tiles. */
export function countryTiles(look: Country): ((brush: Brush) => void)[] {
  let canvas: Canvas | null = null;
  const { side, tileHeight, tileWidth } = COUNTRY;
  // Tiles are counted row by row: with a side of 3, tile 5 is column 2 of row 1.
  return Array.from({ length: side * side }, (_, tile) => (brush: Brush) => {
    // The first tile to be drawn pays for the painting, and the others of this call share it. The
    // canvas lives as long as any of these functions is held.
    canvas ??= paintCountry(look);
    const [x, y] = [(tile % side) * tileWidth, Math.floor(tile / side) * tileHeight];
    // The whole country is drawn, shifted so that this tile's corner lies on 0; what reaches
    // beyond the tile falls outside its picture. Width and height are in points, which undoes
    // SCALE.
    brush.drawImage(canvas, -x, -y, WIDTH, HEIGHT);
  });
}
