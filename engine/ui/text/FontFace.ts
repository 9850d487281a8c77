/** A font family in one weight: which file each letter is in, and how wide it is. */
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

/** All ideographs are equally wide, and measured by this one. */
const IDEOGRAPH = '一';
const sampleOf = (letter: string) => (letter >= IDEOGRAPH && letter <= '鿿' ? IDEOGRAPH : letter);

export class FontFace {
  /** Grows when letters come: texts that lacked some are written anew. */
  static edition = 0;

  private static readonly shared = new Map<string, FontFace>();
  /** The game's own letters of each weight, and the family that each is in. */
  private static readonly own = { bold: new Map<string, string>(), normal: new Map<string, string>() };

  /** Its name among all faces. */
  readonly key: string;
  private readonly family: string;
  private readonly weight: keyof typeof FontFace.own;
  private readonly widths = new Map<string, number>();

  private constructor(key: string, family: string, bold: boolean) {
    this.key = key;
    this.family = family;
    this.weight = bold ? 'bold' : 'normal';
  }

  /** The same face for the same values; an empty family means the game's own font. */
  static of(family: string, bold: boolean): FontFace {
    const key = `${bold}${family}`;
    const known = FontFace.shared.get(key);
    if (known) return known;
    const face = new FontFace(key, family, bold);
    FontFace.shared.set(key, face);
    return face;
  }

  /** The browser knows these letters of the game from now on. */
  static add(family: string, bold: boolean, letters: string): void {
    const own = FontFace.own[bold ? 'bold' : 'normal'];
    for (const letter of letters) {
      own.set(letter, family);
      for (const face of FontFace.shared.values()) face.widths.delete(letter);
    }
    FontFace.edition++;
  }

  /** The file that holds the letter; nothing where the phone's own letter stands in for it. */
  fileOf(letter: string): string | undefined {
    return FontFace.own[this.weight].get(letter);
  }

  /**
   * The face that writes a text. Until all its letters have come in this weight, the other one stands in if it has more of them, so that
   * no word is written in two.
   */
  writerOf(text: string): FontFace {
    const missing = this.missingIn(text);
    if (missing === 0) return this;
    const other = FontFace.of(this.family, this.weight === 'normal');
    return other.missingIn(text) < missing ? other : this;
  }

  /** How many letters of the text haven't come in this weight. */
  missingIn(text: string): number {
    let missing = 0;
    for (const letter of text) if (letter !== '\n' && this.fileOf(letter) === undefined) missing++;
    return missing;
  }

  /** As the `font` of a canvas for this letter, or of an element for all. */
  css(size: number, letter?: string): string {
    const own = FontFace.own[this.weight];
    const files = letter === undefined ? new Set(own.values()) : [own.get(letter)];
    const families = [this.family, ...files].filter(Boolean).map(family => `"${family}"`);
    return `${this.weight} ${size / enlarged()}px ${[...families, PHONE_FAMILIES].join(', ')}`;
  }

  /** How far the next letter stands from this one, in sizes of the font. */
  widthOf(letter: string): number {
    const sample = sampleOf(letter);
    let width = this.widths.get(sample);
    if (width === undefined) {
      width = measure(sample, this.css(MEASURED_AT, sample)) / MEASURED_AT;
      this.widths.set(sample, width);
    }
    return width;
  }
}
