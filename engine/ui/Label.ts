/** A text in one style. */
import type { ColorMatrix } from '../display/colorFilter.ts';
import type { Place, Size } from '../display/DisplayNode.ts';
import { DisplayNode } from '../display/DisplayNode.ts';
import { type Align, SHARE } from '../display/layout.ts';
import { FontFace } from './text/FontFace.ts';
import { breakText, type Letter, type TextBlock, type TextLook, type TextRun } from './text/TextBlock.ts';
import { drawLetters, TextDrawing } from './text/TextDrawing.ts';

const LOOK: TextLook = {
  face: FontFace.of('', false),
  size: 24,
  color: 0xffffff,
  stroke: 0,
  strokeColor: 0,
  underline: false,
  studs: 0,
};

/**
 * As wide as its text, unless a width is written or given by constraints; then the lines are broken to that width
 * and the height follows. `maxWidth` breaks only longer ones.
 */
export class Label extends DisplayNode {
  declare readonly display: TextDrawing;

  private content = '';
  private fontFamily = '';
  private isBold = false;
  private style: TextLook = LOOK;
  private spacing = 0;
  private leading = 0;
  private breaksLines = true;
  private lineLimit = 0;
  private shareX: Align = 'start';
  private shareY: Align = 'start';

  /** The lines as they were last broken, and the width that they were broken to. */
  private block: TextBlock | null = null;
  private blockWidth = 0;
  /** The edition of the letters that they were measured with. */
  private edition = 0;

  constructor(text = '') {
    super(new TextDrawing());
    this.text = text;
  }

  get text(): string {
    return this.content;
  }
  set text(value: string) {
    // Numbers and missing texts reach this from tables and records.
    const text = value == null ? '' : String(value);
    if (text === this.content) return;
    this.content = text;
    this.textChanged();
  }

  /** A family of fonts to try before the game's own. */
  get font(): string {
    return this.fontFamily;
  }
  set font(value: string) {
    this.fontFamily = value;
    this.restyle('face', FontFace.of(value, this.isBold));
  }

  get bold(): boolean {
    return this.isBold;
  }
  set bold(value: boolean) {
    this.isBold = value;
    this.restyle('face', FontFace.of(this.fontFamily, value));
  }

  /** Of the letters, in points. */
  get size(): number {
    return this.style.size;
  }
  set size(value: number) {
    this.restyle('size', value);
  }

  get color(): number {
    return this.style.color;
  }
  set color(value: number) {
    this.restyle('color', value);
  }

  /** How far the outline reaches beyond the letters; it takes no room. */
  get stroke(): number {
    return this.style.stroke;
  }
  set stroke(value: number) {
    this.restyle('stroke', value);
  }

  get strokeColor(): number {
    return this.style.strokeColor;
  }
  set strokeColor(value: number) {
    this.restyle('strokeColor', value);
  }

  get underline(): boolean {
    return this.style.underline;
  }
  set underline(value: boolean) {
    this.restyle('underline', value);
  }

  /** So many small diamonds stand below the text; they take no room. */
  get studs(): number {
    return this.style.studs;
  }
  set studs(value: number) {
    this.restyle('studs', value);
  }

  get letterSpacing(): number {
    return this.spacing;
  }
  set letterSpacing(value: number) {
    this.spacing = value;
    this.textChanged();
  }

  /** Between lines, beyond the height of the letters. */
  get lineSpacing(): number {
    return this.leading;
  }
  set lineSpacing(value: number) {
    this.leading = value;
    this.textChanged();
  }

  /** Off: only line breaks in the text begin a new line. */
  get wrap(): boolean {
    return this.breaksLines;
  }
  set wrap(value: boolean) {
    this.breaksLines = value;
    this.textChanged();
  }

  /** What does not fit into so many lines ends in an ellipsis; 0 for any number. */
  get maxLines(): number {
    return this.lineLimit;
  }
  set maxLines(value: number) {
    this.lineLimit = value;
    this.textChanged();
  }

  /** Where the lines stand in a label wider than they are. */
  get alignX(): Align {
    return this.shareX;
  }
  set alignX(value: Align) {
    this.shareX = value;
    this.repaint();
  }

  get alignY(): Align {
    return this.shareY;
  }
  set alignY(value: Align) {
    this.shareY = value;
    this.repaint();
  }

  /** In a moment it will show other texts, whose letters are drawn until then. */
  expect(...texts: readonly string[]): void {
    const letters = new Label([...new Set(texts.join(''))].join(''));
    letters.style = this.style;
    this.stage?.prepare(letters);
  }

  // ---- for kinds of labels

  protected get look(): TextLook {
    return this.style;
  }

  protected get runs(): readonly TextRun[] {
    return [{ text: this.content, look: this.style }];
  }

  /** The text, or its size, is another. */
  protected textChanged(): void {
    this.block = null;
    this.sizeChanged();
    this.repaint();
  }

  /** All letters, each with its distance from a point of the label. */
  protected lettersAround({ x, y }: Place): { letter: Letter; distance: number }[] {
    const block = this.blockAt(this.settled.width);
    return block.lines.flatMap(line => {
      const above = this.offsetY(block) + line.top - y;
      let before = this.offsetX(line.width) - x;
      return line.letters.map(letter => {
        const distance = Math.hypot(
          Math.max(0, before, -before - letter.width),
          Math.max(0, above, -above - line.height),
        );
        before += letter.width + this.spacing;
        return { letter, distance };
      });
    });
  }

  /** Cells and clocks write the same look again and again, which must not break the lines anew. */
  private restyle<Key extends keyof TextLook>(key: Key, value: TextLook[Key]): void {
    if (value === this.style[key]) return;
    this.style = { ...this.style, [key]: value };
    this.textChanged();
  }

  // ---- size and drawing

  protected override measure(width: number): Size {
    const limit = Number.isNaN(width) ? Number.POSITIVE_INFINITY : width;
    const block = this.blockAt(limit);
    return { width: block.width, height: block.height };
  }

  private blockAt(width: number): TextBlock {
    const fits =
      this.block !== null &&
      (width === this.blockWidth || (width < this.blockWidth && width >= this.block.width));
    if (!this.block || !fits || this.isOutdated) {
      this.block = breakText(this.runs, this.style, {
        width: this.breaksLines || this.lineLimit > 0 ? width : Number.POSITIVE_INFINITY,
        letterSpacing: this.spacing,
        lineSpacing: this.leading,
        maxLines: this.lineLimit,
      });
      this.blockWidth = width;
      this.edition = FontFace.edition;
    }
    return this.block;
  }

  protected override resized(): void {
    this.repaint();
  }

  protected override entering(): void {
    if (this.isOutdated) this.sizeChanged();
    this.stage?.writeLater(this);
  }

  override get isOutdated(): boolean {
    return this.block?.isMakeshift === true && this.edition < FontFace.edition;
  }

  override renew(): void {
    const before = this.block;
    const { width, height } = this.blockAt(this.blockWidth);
    if (width !== before?.width || height !== before.height) this.sizeChanged();
  }

  protected repaint(): void {
    this.stage?.writeLater(this);
    this.redraw();
  }

  override paint(pixelsPerPoint: number): void {
    const { width } = this.settled;
    const block = this.blockAt(width);
    const offsetOf = (line: number) => this.offsetX(block.lines[line]?.width ?? 0);
    this.display.paint(block, pixelsPerPoint, {
      offsetOf,
      top: this.offsetY(block),
      letterSpacing: this.spacing,
    });
  }

  override drawLetters(pixelsPerPoint: number, end: number): boolean {
    return drawLetters(this.blockAt(this.settled.width), pixelsPerPoint, end);
  }

  protected override recolor(matrices: readonly ColorMatrix[]): void {
    this.display.recolor(matrices);
  }

  private offsetX(lineWidth: number): number {
    return (this.settled.width - lineWidth) * SHARE[this.shareX];
  }

  private offsetY(block: TextBlock): number {
    return (this.settled.height - block.height) * SHARE[this.shareY];
  }
}
