/** A font family in one weight: how it is named to the browser and how wide its letters are. */
import { DOMAdapter } from 'pixi.js';

/** The phone's own letters, for those that the game doesn't bring. */
const PHONE_FAMILIES = '"Noto Serif CJK SC", "Noto Serif SC", "Songti SC", STSong, serif';

/** Letters are measured once, at this size (pixels), for all sizes. */
const MEASURED_AT = 100;

let context: CanvasRenderingContext2D | null = null;

/** In pixels, at the size at which letters are measured. */
function measure(letter: string, font: string): number {
  context ??= DOMAdapter.get().createCanvas(1, 1).getContext('2d') as CanvasRenderingContext2D;
  context.font = font;
  return context.measureText(letter).width;
}

/** Phones that are set to larger letters enlarge those of canvases as well, which have no room for them. */
let enlargement = 0;
function enlarged(): number {
  // Ideographs are as wide as their size; the sign of a missing letter is narrower.
  enlargement ||= Math.max(1, measure('一', `${MEASURED_AT}px ${PHONE_FAMILIES}`) / MEASURED_AT);
  return enlargement;
}

export class FontFace {
  /** Grows with every font file: letters that were drawn without it are drawn anew. */
  static edition = 0;
  /** The edition that has made letters wider or narrower: texts that were measured before are measured anew. */
  static resizedAt = 0;

  private static readonly shared = new Map<string, FontFace>();
  /** Families of the game's own letters. What one file lacks, the next may have. */
  private static readonly own: { readonly family: string; readonly bold: boolean; readonly bytes: number }[] =
    [];

  private readonly family: string;
  private readonly bold: boolean;
  private readonly widths = new Map<string, number>();

  private constructor(family: string, bold: boolean) {
    this.family = family;
    this.bold = bold;
  }

  /** The same face for the same values; an empty family means the game's own font. */
  static of(family: string, bold: boolean): FontFace {
    const key = `${bold}${family}`;
    const known = FontFace.shared.get(key);
    if (known) return known;
    const face = new FontFace(family, bold);
    FontFace.shared.set(key, face);
    return face;
  }

  /** The browser knows letters of the game from now on. */
  static add(family: string, bold: boolean, bytes = 0): void {
    if (FontFace.own.some(known => known.family === family)) return;
    FontFace.own.push({ family, bold, bytes });
    FontFace.edition++;
    for (const face of FontFace.shared.values()) {
      if (face.measureAnew()) FontFace.resizedAt = FontFace.edition;
    }
  }

  /** As the `font` of a canvas or of an element. */
  css(size: number): string {
    return `${this.bold ? 'bold' : 'normal'} ${size / enlarged()}px ${this.families}`;
  }

  /** How far the next letter stands from this one, in sizes of the font. */
  widthOf(letter: string): number {
    // All ideographs are equally wide.
    const sample = letter >= '一' && letter <= '鿿' ? '一' : letter;
    let width = this.widths.get(sample);
    if (width === undefined) {
      width = this.measure(sample);
      this.widths.set(sample, width);
    }
    return width;
  }

  /** Until letters have come in this weight, those of the other stand in for them. */
  private get families(): string {
    const own = (bold: boolean) => FontFace.own.filter(file => file.bold === bold);
    const size = (files: readonly { readonly bytes: number }[]) =>
      files.reduce((sum, { bytes }) => sum + bytes, 0);
    const [right, other] = [own(this.bold), own(!this.bold)];
    // While most letters of a weight are still on their way, the other one writes whole words: none has two weights.
    const files = size(other) > 2 * size(right) ? [...other, ...right] : [...right, ...other];
    const wanted = this.family ? [`"${this.family}"`] : [];
    return [...wanted, ...files.map(({ family }) => `"${family}"`), PHONE_FAMILIES].join(', ');
  }

  private measure(letter: string): number {
    return measure(letter, this.css(MEASURED_AT)) / MEASURED_AT;
  }

  /** Tells whether a letter has another width than before. */
  private measureAnew(): boolean {
    const before = [...this.widths];
    for (const [letter] of before) this.widths.set(letter, this.measure(letter));
    return before.some(([letter, width]) => width !== this.widths.get(letter));
  }
}
