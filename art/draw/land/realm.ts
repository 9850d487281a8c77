/** Wide land seen from above, large enough to wander about for hours: ground, streams, and what stands on it. */
import { type Canvas, createCanvas, Path2D } from '@napi-rs/canvas';
import type { Brush } from '../../Picture.ts';
import { darken, fade, lighten, mix } from '../colour.ts';
import { apart, blurred, downward, shape } from '../paint.ts';
import { randomFrom, wavesFrom } from '../random.ts';

/** Points of the map on each side. */
export const REALM_SIDE = 4000;
/** Pixels a point: the ground may be a little soft, the people on it are not. */
const SCALE = 0.75;

export interface Landmark {
  /** How many of them stand there, and how much room each takes. */
  count: number;
  width: number;
  height: number;
  /** With its foot on 0. */
  draw(brush: Brush, seed: number): void;
}

export interface Realm {
  /** Light and dark ground. */
  ground: readonly [string, string];
  mist: string;
  /** What flows through it, with its light. */
  stream: string;
  shine: string;
  /** Paved ways between the places. */
  road: string;
  /** Small things that are sown everywhere. */
  blade: string;
  flower: string;
  seed: number;
  landmarks: readonly Landmark[];
}

function layGround(brush: Brush, { ground: [light, dark], mist, seed }: Realm): void {
  brush.fillStyle = mix(light, dark, 0.45);
  brush.fillRect(0, 0, REALM_SIDE, REALM_SIDE);
  const random = randomFrom(seed);
  blurred(brush, 46, soft => {
    for (let patch = 0; patch < 900; patch++) {
      soft.fillStyle = fade(random() < 0.5 ? light : dark, 0.2 + random() * 0.3);
      soft.beginPath();
      const wide = 70 + random() * 260;
      const [x, y] = [random() * REALM_SIDE, random() * REALM_SIDE];
      soft.ellipse(x, y, wide, wide * 0.42, (random() - 0.5) * 0.6, 0, 7);
      soft.fill();
    }
  });
  for (let rim = 0; rim < 420; rim++) {
    const [x, y, half] = [random() * REALM_SIDE, random() * REALM_SIDE, 90 + random() * 210];
    const rise = 18 + random() * 34;
    const hill = `M${x - half} ${y + 8} Q${x - half * 0.4} ${y - rise} ${x} ${y - rise} Q${x + half * 0.5} ${y - rise} ${x + half} ${y + 10} Q${x} ${y - rise * 0.1} ${x - half} ${y + 8} Z`;
    shape(brush, hill, downward(brush, y - rise, y + 6, fade(lighten(light, 0.2), 0.5), fade(mist, 0)));
  }
}

/** From one edge of the land to the other; `across` lets it run from left to right. */
function courseOf(seed: number, from: number, across: boolean): Path2D {
  const wave = wavesFrom(seed);
  const path = new Path2D();
  for (let at = -80; at <= REALM_SIDE + 80; at += 40) {
    const side = from + 900 * (wave((at + 80) / 700) - 0.5) + 160 * (wave((at + 80) / 190) - 0.5);
    if (across) path.lineTo(at, side);
    else path.lineTo(side, at);
  }
  return path;
}

function layStreams(brush: Brush, { ground, seed, shine, stream }: Realm): void {
  brush.lineJoin = brush.lineCap = 'round';
  for (const [i, from] of [900, 2700].entries()) {
    const course = courseOf(seed + 31 * i, from, i === 0);
    blurred(brush, 14, soft => shape(soft, course, null, fade(darken(ground[1], 0.45), 0.7), 178));
    shape(brush, course, null, mix(stream, ground[1], 0.5), 152);
    shape(brush, course, null, darken(stream, 0.16), 134);
    blurred(brush, 12, soft => shape(soft, course, null, stream, 86));
    blurred(brush, 8, soft => shape(soft, course, null, fade(shine, 0.34), 30));
  }
}

function layRoads(brush: Brush, { ground, road, seed }: Realm): void {
  const edge = mix(road, ground[1], 0.6);
  for (const [i, from] of [1900, 1300, 3200].entries()) {
    const course = courseOf(seed + 101 + 17 * i, from, i !== 1);
    blurred(brush, 9, soft => shape(soft, course, null, fade(darken(edge, 0.35), 0.6), 104));
    shape(brush, course, null, edge, 88);
    shape(brush, course, null, mix(road, edge, 0.3), 76);
    blurred(brush, 8, soft => shape(soft, course, null, fade(lighten(road, 0.16), 0.75), 36));
  }
}

function sow(brush: Brush, { blade, flower, ground, seed }: Realm): void {
  const random = randomFrom(seed + 3);
  brush.lineCap = 'round';
  for (let tuft = 0; tuft < 15_000; tuft++) {
    const [x, y] = [random() * REALM_SIDE, random() * REALM_SIDE];
    if (tuft % 5 === 0) {
      brush.fillStyle = fade(lighten(flower, random() * 0.4), 0.85);
      brush.beginPath();
      brush.arc(x, y, 1.6 + random() * 2.4, 0, 7);
      brush.fill();
      continue;
    }
    const size = 9 + random() * 15;
    brush.strokeStyle = fade(mix(blade, ground[1], random() * 0.55), 0.7);
    brush.lineWidth = 1.8 + random() * 1.6;
    brush.beginPath();
    for (const lean of [-0.55, -0.1, 0.45]) {
      brush.moveTo(x, y);
      brush.quadraticCurveTo(x + lean * size * 0.3, y - size * 0.6, x + lean * size, y - size);
    }
    brush.stroke();
  }
}

/** The large ones find their room first; nearer ones stand before those behind. */
function stand(brush: Brush, { landmarks, seed }: Realm): void {
  const random = randomFrom(seed + 5);
  const placed: { x: number; y: number; thing: Landmark; seed: number }[] = [];
  for (const thing of landmarks) {
    for (let count = 0, attempt = 0; count < thing.count && attempt < 40 * thing.count; attempt++) {
      const [x, y] = [random() * REALM_SIDE, 150 + random() * (REALM_SIDE - 150)];
      const isCrowded = placed.some(
        other =>
          Math.abs(other.x - x) < (other.thing.width + thing.width) * 0.5 &&
          Math.abs(other.y - y) < (other.thing.height + thing.height) * 0.36,
      );
      if (isCrowded) continue;
      count++;
      placed.push({ x, y, thing, seed: seed + 13 * attempt });
    }
  }
  placed.sort((a, b) => a.y - b.y);
  for (const { x, y, thing, seed: own } of placed)
    apart(brush, () => {
      brush.translate(x, y);
      const size = 0.9 + (own % 7) * 0.06;
      brush.scale(own % 2 ? size : -size, size);
      thing.draw(brush, own);
    });
}

function paint(look: Realm): Canvas {
  const canvas = createCanvas(REALM_SIDE * SCALE, REALM_SIDE * SCALE);
  const brush = canvas.getContext('2d');
  brush.scale(SCALE, SCALE);
  layGround(brush, look);
  layStreams(brush, look);
  layRoads(brush, look);
  sow(brush, look);
  stand(brush, look);
  const random = randomFrom(look.seed + 7);
  blurred(brush, 34, soft => {
    for (let bank = 0; bank < 110; bank++) {
      soft.fillStyle = fade(look.mist, 0.12 + random() * 0.2);
      soft.beginPath();
      const half = 120 + random() * 300;
      soft.ellipse(random() * REALM_SIDE, random() * REALM_SIDE, half, 14 + random() * 30, 0, 0, 7);
      soft.fill();
    }
  });
  return canvas;
}

/** Painted once for whoever shows a part of it: `part` draws what lies there, as large as told. */
export function realmPainter(look: Realm) {
  let canvas: Canvas | null = null;
  return (x: number, y: number, side: number, size: number) => (brush: Brush) => {
    canvas ??= paint(look);
    brush.drawImage(canvas, x * SCALE, y * SCALE, side * SCALE, side * SCALE, 0, 0, size, size);
  };
}
