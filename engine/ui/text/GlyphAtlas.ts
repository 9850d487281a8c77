/** Pages full of letters: every letter is drawn once in each size, for all labels. */
import { DOMAdapter, Texture } from 'pixi.js';
import { assets } from '../../assets/Assets.ts';
import { idle } from '../../time/idle.ts';
import type { FontFace } from './FontFace.ts';
import { LetterSource } from './LetterSource.ts';

/** A letter's place on its page and, from the pen on the baseline, on the screen; all in pixels. */
export interface Glyph {
  readonly page: AtlasPage;
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  readonly left: number;
  readonly top: number;
}

/** In pixels, each way. */
const PAGE_SIZE = 1024;
const PAGE_BYTES = PAGE_SIZE * PAGE_SIZE * 4;
/** Beyond so many pages the atlas starts anew with the letters that are shown then. */
const MAX_PAGES = 8;
/** Milliseconds for which the next page may wait for a moment without frames. */
const PATIENCE = 1000;
/** Letters share a shelf with others of about their height. */
const SHELF_STEP = 8;
/** Free pixels around each letter, so that neighbours never show when it is scaled. */
const GAP = 1;
/** A white patch in the corner of each page, for lines under text. */
export const PATCH = 4;

export class AtlasPage {
  readonly context: CanvasRenderingContext2D;
  readonly texture: Texture;
  /** Height of a shelf to the place where its next letter goes. */
  private readonly shelves = new Map<number, { x: number; y: number }>();
  private top = 0;
  private readonly source: LetterSource;

  constructor() {
    const canvas = DOMAdapter.get().createCanvas(PAGE_SIZE, PAGE_SIZE) as HTMLCanvasElement;
    // In plain memory: what a graphics card keeps is gone when the phone takes the card away.
    this.context = canvas.getContext('2d', { willReadFrequently: true }) as CanvasRenderingContext2D;
    this.context.fillStyle = '#fff';
    this.context.strokeStyle = '#fff';
    this.context.lineJoin = 'round';
    this.source = new LetterSource(canvas);
    this.texture = new Texture({ source: this.source });
    this.begin(PATCH);
    assets.holdRoom(PAGE_BYTES);
  }

  clear(): void {
    this.context.clearRect(0, 0, PAGE_SIZE, PAGE_SIZE);
    this.begin(PAGE_SIZE);
  }

  /** `changed` is how much of it, each way, is other than the graphics card has it. */
  private begin(changed: number): void {
    this.context.fillRect(0, 0, PATCH, PATCH);
    this.shelves.clear();
    this.top = PATCH + GAP;
    this.source.changed({ x: 0, y: 0, width: changed, height: changed });
  }

  /** Finds room; `null` when the page is full. */
  reserve(width: number, height: number): { x: number; y: number } | null {
    const step = Math.ceil((height + GAP) / SHELF_STEP) * SHELF_STEP;
    let shelf = this.shelves.get(step);
    if (!shelf || shelf.x + width + GAP > PAGE_SIZE) {
      if (this.top + step > PAGE_SIZE) return null;
      shelf = { x: 0, y: this.top };
      this.shelves.set(step, shelf);
      this.top += step;
    }
    const place = { x: shelf.x, y: shelf.y };
    shelf.x += width + GAP;
    this.source.changed({ ...place, width: width + GAP, height });
    return place;
  }

  upload(): boolean {
    return this.source.send();
  }
}

/** Rims broader than so many pixels are soft. Each stroke has a share of the rim's width, and how dense it is. */
const SOFT_FROM = 2.5;
const HARD_RIM = [[1, 1]] as const;
const SOFT_RIM = [
  [1, 0.3],
  [0.8, 0.4],
  [0.52, 1],
] as const;

interface DrawnGlyph {
  /** `null` when there is nothing to see, as of a space. */
  readonly glyph: Glyph | null;
  /** The file that the letter was drawn from; of a letter that comes later, none. */
  readonly file: string | undefined;
}

/** The letters of one font, size and outline. */
export class GlyphSet {
  private readonly face: FontFace;
  private readonly size: number;
  private readonly outline: number;
  private readonly drawn = new Map<string, DrawnGlyph>();

  constructor(face: FontFace, size: number, outline: number) {
    this.face = face;
    this.size = size;
    this.outline = outline;
  }

  get(char: string): Glyph | null {
    const file = this.face.fileOf(char);
    const known = this.drawn.get(char);
    if (known && known.file === file) return known.glyph;
    const glyph = this.draw(char);
    this.drawn.set(char, { glyph, file });
    return glyph;
  }

  private draw(char: string): Glyph | null {
    const { outline } = this;
    const font = this.face.css(this.size, char);
    const box = glyphAtlas.measure(char, font);
    if (box.actualBoundingBoxRight <= -box.actualBoundingBoxLeft) return null;
    const left = Math.floor(-box.actualBoundingBoxLeft - outline) - 1;
    const top = Math.floor(-box.actualBoundingBoxAscent - outline) - 1;
    const width = Math.ceil(box.actualBoundingBoxRight + outline) + 1 - left;
    const height = Math.ceil(box.actualBoundingBoxDescent + outline) + 1 - top;
    const place = glyphAtlas.reserve(width, height);
    if (!place) return null;
    const { page, x, y } = place;
    const { context } = page;
    context.font = font;
    if (outline > 0) {
      // Broad rims fade outwards: hard ones swallow the strokes of small letters.
      for (const [share, alpha] of outline > SOFT_FROM ? SOFT_RIM : HARD_RIM) {
        context.globalAlpha = alpha;
        context.lineWidth = outline * 2 * share;
        context.strokeText(char, x - left, y - top);
      }
      context.globalAlpha = 1;
    } else context.fillText(char, x - left, y - top);
    return { page, x, y, width, height, left, top };
  }
}

class GlyphAtlas {
  private readonly pages: AtlasPage[] = [];
  /** The page that is being filled. */
  private current = 0;
  private isPreparing = false;
  private readonly sets = new Map<string, GlyphSet>();

  /** `size` and `outline` are in pixels; an outline comes without the letters themselves. */
  letters(face: FontFace, size: number, outline: number): GlyphSet {
    const key = `${face.key}|${size}|${outline}`;
    let set = this.sets.get(key);
    if (!set) {
      set = new GlyphSet(face, size, outline);
      this.sets.set(key, set);
    }
    return set;
  }

  /** Sends what has been drawn to the graphics card, and tells whether that was anything. */
  upload(): boolean {
    const sent = this.pages.filter(page => page.upload());
    void this.prepareNext();
    return sent.length > 0;
  }

  /** A canvas that is touched for the first time would hold up its frame: the next page is made while nothing is drawn. */
  private async prepareNext(): Promise<void> {
    const next = this.current + 1;
    if (this.isPreparing || this.pages.length !== next || next >= MAX_PAGES) return;
    this.isPreparing = true;
    await idle(PATIENCE);
    this.page(next);
    this.isPreparing = false;
  }

  get full(): boolean {
    return this.current >= MAX_PAGES;
  }

  /** What is left of it is for texts that are shown. */
  get isCrowded(): boolean {
    return this.current >= MAX_PAGES / 2;
  }

  /** Texts must be painted again. Pages are used again, because hidden labels may still hold them. */
  clear(): void {
    this.sets.clear();
    for (const page of this.pages) page.clear();
    this.current = 0;
  }

  measure(char: string, font: string): TextMetrics {
    const { context } = this.page(0);
    context.font = font;
    return context.measureText(char);
  }

  reserve(width: number, height: number): { page: AtlasPage; x: number; y: number } | null {
    if (Math.max(width, height) > PAGE_SIZE / 2) return null;
    for (;;) {
      const page = this.page(this.current);
      const place = page.reserve(width, height);
      if (place) return { page, ...place };
      this.current++;
    }
  }

  private page(index: number): AtlasPage {
    this.pages[index] ??= new AtlasPage();
    return this.pages[index];
  }
}

export const glyphAtlas = new GlyphAtlas();
