/** All letters of a text that have one colour and stand on one page of the glyph atlas. */
import { Patches } from '../../display/Patches.ts';

/** Room grows in steps of so many letters: a number that gains a digit is replaced in place. */
const STEP = 6;

/** Two triangles for each letter, for the longest text so far. */
let indices = indicesFor(64);

export class Letters extends Patches {
  constructor() {
    super();
    // Whole pixels keep small Chinese letters sharp.
    this.roundPixels = true;
  }

  /** Gives back most of the room when a long text has become a short one. */
  hold(letters: number): void {
    const held = this.mesh.attributeSize / 4;
    if (letters <= held && held <= 4 * Math.max(letters, STEP)) return;
    const room = Math.ceil(letters / STEP) * STEP;
    if (room * 6 > indices.length) indices = indicesFor(room * 2);
    this.reserve(room * 4, indices, room * 6);
  }
}

function indicesFor(letters: number): Uint16Array {
  const indices = new Uint16Array(letters * 6);
  for (let letter = 0; letter < letters; letter++) {
    const corner = letter * 4;
    indices.set([corner, corner + 1, corner + 2, corner, corner + 2, corner + 3], letter * 6);
  }
  return indices;
}
