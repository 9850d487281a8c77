/** The drawing of a picture that is stretched but keeps its edges. */
import type { Texture } from 'pixi.js';
import type { PictureInfo } from '../assets/ResourceConfig.ts';
import { Patches } from '../display/Patches.ts';

type Slice = NonNullable<PictureInfo['slice']>;

/** Lines of corners, each way. */
const LINES = 4;

/** Two triangles for each of the nine parts. */
const INDICES = new Uint16Array(
  [0, 1, 2, 4, 5, 6, 8, 9, 10].flatMap(corner => {
    const below = corner + LINES;
    return [corner, corner + 1, below + 1, corner, below + 1, below];
  }),
);

export class Panel extends Patches {
  constructor() {
    super();
    this.reserve(LINES * LINES, INDICES);
  }

  fit(texture: Texture, [left, top, right, bottom]: Slice, width: number, height: number): void {
    // Edges that have no room shrink together.
    const scale = Math.min(1, width / (left + right), height / (top + bottom));
    const { x0, y0, x2: x1, y2: y1 } = texture.uvs;
    const across = (x1 - x0) / texture.width;
    const down = (y1 - y0) / texture.height;
    const { positions, uvs } = this.mesh;
    write(positions, 0, [0, left * scale, width - right * scale, width]);
    write(positions, 1, [0, top * scale, height - bottom * scale, height]);
    write(uvs, 0, [x0, x0 + left * across, x1 - right * across, x1]);
    write(uvs, 1, [y0, y0 + top * down, y1 - bottom * down, y1]);
    this.changed(texture);
  }
}

/** Lines across stand in the first number of each corner, lines down in the second. */
function write(corners: Float32Array, axis: 0 | 1, lines: readonly number[]): void {
  for (let corner = 0; corner < LINES * LINES; corner++)
    corners[corner * 2 + axis] = lines[axis === 0 ? corner % LINES : Math.floor(corner / LINES)] as number;
}
