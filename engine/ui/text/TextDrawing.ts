/** The drawing of a text: one mesh for all letters of a colour on a page of the glyph atlas. */
import { Container } from 'pixi.js';
import { type ColorMatrix, recolor } from '../../display/colorFilter.ts';
import type { Size } from '../../display/DisplayNode.ts';
import { type AtlasPage, type Glyph, type GlyphSet, glyphAtlas, PATCH } from './GlyphAtlas.ts';
import { Letters } from './Letters.ts';
import type { Letter, TextBlock, TextLook } from './TextBlock.ts';

/** The corners of rectangles, in pixels on the screen and on their page. */
interface Quads {
  readonly page: AtlasPage;
  readonly color: number;
  readonly positions: number[];
  readonly uvs: number[];
}

/** A rectangle of a page, or on the screen. */
interface Piece extends Size {
  readonly x: number;
  readonly y: number;
}

/** The middle of the white patch, so that no edge shows. */
const WHITE: Piece = { x: PATCH / 2, y: PATCH / 2, width: 0, height: 0 };

/** Letters that bring their own colours. */
const COLORED = /\p{Emoji_Presentation}|\ufe0f/u;

/** How the letters of a text stand. */
interface Setting {
  /** Where a line begins. */
  readonly offsetOf: (line: number) => number;
  readonly top: number;
  readonly letterSpacing: number;
}

export class TextDrawing extends Container {
  /** Of the meshes, before the matrices change them. */
  private colors: readonly number[] = [];
  private matrices: readonly ColorMatrix[] = [];

  recolor(matrices: readonly ColorMatrix[]): void {
    this.matrices = matrices;
    this.colors.forEach((color, i) => {
      const letters = this.children[i] as Letters;
      const shown = recolor(color, matrices);
      letters.tint = shown.color;
      letters.alpha = shown.alpha;
    });
  }

  /** `scale` is the number of pixels for a point. */
  paint(block: TextBlock, scale: number, { letterSpacing, offsetOf, top }: Setting): void {
    const outlines: Quads[] = [];
    const fills: Quads[] = [];
    block.lines.forEach((line, index) => {
      let x = offsetOf(index) * scale;
      const y = Math.round((top + line.top + line.baseline) * scale);
      let look: TextLook | null = null;
      let outline: GlyphSet | null = null;
      let fill: GlyphSet | null = null;
      let start = x;
      for (const letter of line.letters) {
        if (letter.look !== look) {
          if (look?.studs)
            addStuds({ outlines, fills }, look, { middle: (start + x) / 2, baseline: y }, scale);
          start = x;
          look = letter.look;
          fill = glyphAtlas.letters(look.face, look.size * scale, 0);
          outline =
            look.stroke > 0 ? glyphAtlas.letters(look.face, look.size * scale, look.stroke * scale) : null;
        }
        const pen = Math.round(x);
        const under = outline?.get(letter.char);
        if (under) addGlyph(quadsOf(outlines, under.page, look.strokeColor), under, pen, y);
        const glyph = fill?.get(letter.char);
        const color = COLORED.test(letter.char) ? 0xffffff : look.color;
        if (glyph) addGlyph(quadsOf(fills, glyph.page, color), glyph, pen, y);
        x += (letter.width + letterSpacing) * scale;
        if (look.underline) underline(fills, letter, { left: pen, right: Math.round(x), baseline: y }, scale);
      }
      if (look?.studs) addStuds({ outlines, fills }, look, { middle: (start + x) / 2, baseline: y }, scale);
    });
    this.show([...outlines, ...fills], scale);
  }

  private show(groups: readonly Quads[], scale: number): void {
    // Without a text they stay, shrunk to nothing: one less would cost a new order of drawing.
    for (const letters of this.children.slice(groups.length) as Letters[]) {
      letters.mesh.positions.fill(0);
      letters.changed(letters.mesh.texture);
    }
    groups.forEach(({ page, positions, uvs }, i) => {
      const letters = (this.children[i] as Letters | undefined) ?? this.addChild(new Letters());
      letters.hold(positions.length / 8);
      const { mesh } = letters;
      // What is left of the old text shrinks to nothing.
      mesh.positions.fill(0);
      for (let n = 0; n < positions.length; n++) mesh.positions[n] = (positions[n] as number) / scale;
      mesh.uvs.set(uvs);
      letters.changed(page.texture);
    });
    this.colors = groups.map(({ color }) => color);
    this.recolor(this.matrices);
  }
}

/** One by one, each with its outline, until `end` by the page's clock. Tells whether all of the text are there. */
export function drawLetters({ lines }: TextBlock, scale: number, end: number): boolean {
  for (const { char, look } of lines.flatMap(({ letters }) => letters)) {
    const { face, size, stroke } = look;
    for (const rim of new Set([stroke, 0])) glyphAtlas.letters(face, size * scale, rim * scale).get(char);
    // The browser draws them only as they are sent, which takes longer than all before.
    if (glyphAtlas.upload() && performance.now() >= end) return false;
  }
  return true;
}

function quadsOf(groups: Quads[], page: AtlasPage, color: number): Quads {
  const known = groups.find(group => group.page === page && group.color === color);
  if (known) return known;
  const quads = { page, color, positions: [], uvs: [] };
  groups.push(quads);
  return quads;
}

function addGlyph(quads: Quads, glyph: Glyph, pen: number, baseline: number): void {
  const { height, left, top, width } = glyph;
  addQuad(quads, { x: pen + left, y: baseline + top, width, height }, glyph);
}

/** Shows a piece of the page, in whatever size. */
function addQuad({ page, positions, uvs }: Quads, shown: Piece, piece: Piece): void {
  const { x: left, y: top } = shown;
  const right = left + shown.width;
  const bottom = top + shown.height;
  positions.push(left, top, right, top, right, bottom, left, bottom);
  const size = page.texture.width;
  const u0 = piece.x / size;
  const v0 = piece.y / size;
  const u1 = (piece.x + piece.width) / size;
  const v1 = (piece.y + piece.height) / size;
  uvs.push(u0, v0, u1, v0, u1, v1, u0, v1);
}

function underline(
  fills: Quads[],
  letter: Letter,
  { baseline, left, right }: Record<'left' | 'right' | 'baseline', number>,
  scale: number,
): void {
  const { size, color } = letter.look;
  const page = fills.find(group => group.color === color)?.page;
  if (!page) return;
  const thickness = Math.max(1, Math.round((size * scale) / 16));
  const top = baseline + Math.round(size * scale * 0.14);
  addQuad(quadsOf(fills, page, color), { x: left, y: top, width: right - left, height: thickness }, WHITE);
}

/** Below the middle of what they belong to, and below its line. */
function addStuds(
  { fills, outlines }: Record<'outlines' | 'fills', Quads[]>,
  { size, color, studs, stroke, strokeColor, underline }: TextLook,
  { baseline, middle }: Record<'middle' | 'baseline', number>,
  scale: number,
): void {
  const page = fills.find(group => group.color === color)?.page;
  if (!page) return;
  const radius = size * scale * 0.12;
  const y = baseline + size * scale * (underline ? 0.35 : 0.27);
  for (let i = 0; i < studs; i++) {
    const x = middle + (i - (studs - 1) / 2) * radius * 2.8;
    if (stroke > 0) addDiamond(quadsOf(outlines, page, strokeColor), x, y, radius + stroke * scale);
    addDiamond(quadsOf(fills, page, color), x, y, radius);
  }
}

function addDiamond({ page, positions, uvs }: Quads, x: number, y: number, radius: number): void {
  positions.push(x, y - radius, x + radius, y, x, y + radius, x - radius, y);
  const middle = WHITE.x / page.texture.width;
  for (let i = 0; i < 8; i++) uvs.push(middle);
}
