/** The drawing of a picture of which the round part in the middle is shown. A mask would cost three drawing calls for each. */
import type { Texture } from 'pixi.js';
import { Patches } from '../display/Patches.ts';

/** More show no difference on a phone: heads are some 90 points wide. */
const CORNERS = 48;

/** Around the first corner. */
const INDICES = new Uint16Array(CORNERS * 3).map((_, i) => {
  const [corner, side] = [Math.floor(i / 3), i % 3];
  return side === 0 ? corner : side === 1 ? (corner + 1) % CORNERS : 0;
});

const DIRECTIONS = Array.from({ length: CORNERS }, (_, corner) => {
  const angle = (corner / CORNERS) * 2 * Math.PI;
  return [(1 + Math.cos(angle)) / 2, (1 + Math.sin(angle)) / 2] as const;
});

export class Medallion extends Patches {
  constructor() {
    super();
    this.reserve(CORNERS, INDICES);
  }

  fit(texture: Texture, width: number, height: number): void {
    const { x0, y0, x2, y2 } = texture.uvs;
    const { positions, uvs } = this.mesh;
    DIRECTIONS.forEach(([x, y], corner) => {
      positions[corner * 2] = x * width;
      positions[corner * 2 + 1] = y * height;
      uvs[corner * 2] = x0 + x * (x2 - x0);
      uvs[corner * 2 + 1] = y0 + y * (y2 - y0);
    });
    this.changed(texture);
  }
}
