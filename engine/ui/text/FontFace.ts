/** A font family in one weight: how it is named to the browser and how wide its letters are. */
import { DOMAdapter } from 'pixi.js';

/** Brush-written Chinese where the phone has it, else a font with serifs. */
const DEFAULT_FAMILIES =
  'KaiTi, STKaiti, "Kaiti SC", "Noto Serif CJK SC", "Noto Serif SC", "Songti SC", serif';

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
  enlargement ||= Math.max(1, measure('一', `${MEASURED_AT}px ${DEFAULT_FAMILIES}`) / MEASURED_AT);
  return enlargement;
}

export class FontFace {
  private static readonly shared = new Map<string, FontFace>();

  private readonly families: string;
  private readonly weight: string;
  private readonly widths = new Map<string, number>();

  private constructor(family: string, bold: boolean) {
    this.families = family ? `"${family}", ${DEFAULT_FAMILIES}` : DEFAULT_FAMILIES;
    this.weight = bold ? 'bold' : 'normal';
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

  /** As the `font` of a canvas or of an element. */
  css(size: number): string {
    return `${this.weight} ${size / enlarged()}px ${this.families}`;
  }

  /** How far the next letter stands from this one, in sizes of the font. */
  widthOf(letter: string): number {
    // All ideographs are equally wide.
    const sample = letter >= '一' && letter <= '鿿' ? '一' : letter;
    let width = this.widths.get(sample);
    if (width === undefined) {
      width = measure(sample, this.css(MEASURED_AT)) / MEASURED_AT;
      this.widths.set(sample, width);
    }
    return width;
  }
}
