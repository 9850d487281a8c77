/** A line or a field that the player types into. */
import { Label } from './Label.ts';
import { PageField } from './PageField.ts';
import type { TextRun } from './text/TextBlock.ts';

/**
 * While it has the focus, a real input of the page lies over it, so that Chinese input methods and phone keyboards
 * work; otherwise its text is drawn like any other, and windows above it cover it.
 *
 * `change` and `typed` tell what the player types; writing `text` tells nothing.
 */
export class TextInput extends Label {
  /** In characters; 0 for no limit. Limits the player, not the code. */
  maxLength = 0;

  private hint = '';
  private hintColor = 0x9a8f80;
  private hidden = false;
  private severalLines = false;
  private hasFocus = false;
  private field: PageField | null = null;

  constructor() {
    super();
    this.maxLines = 1;
    this.alignY = 'center';
    this.kit.add('tap', this.focus, this);
    this.kit.add('removed', this.blur, this);
  }

  /** Shown while there is no text. */
  get placeholder(): string {
    return this.hint;
  }
  set placeholder(value: string) {
    this.hint = value;
    this.textChanged();
  }

  get placeholderColor(): number {
    return this.hintColor;
  }
  set placeholderColor(value: number) {
    this.hintColor = value;
    this.textChanged();
  }

  /** Shows a dot for each character. */
  get password(): boolean {
    return this.hidden;
  }
  set password(value: boolean) {
    this.hidden = value;
    this.textChanged();
  }

  /** The player may begin new lines; the text stands at the top. */
  get multiline(): boolean {
    return this.severalLines;
  }
  set multiline(value: boolean) {
    this.severalLines = value;
    this.alignY = value ? 'start' : 'center';
    this.maxLines = value ? 0 : 1;
  }

  override get text(): string {
    return super.text;
  }
  override set text(value: string) {
    super.text = value;
    this.field?.write(this.text);
  }

  get focused(): boolean {
    return this.hasFocus;
  }

  /** Phones open their keyboard only when this is called by a touch. */
  focus(): void {
    if (this.hasFocus || !this.stage) return;
    this.hasFocus = true;
    if (this.stage.onPage) this.field = new PageField(this, this.stage);
    this.display.renderable = this.field === null;
    this.redraw();
    this.emit('focus');
  }

  /** What the player types next replaces the text. */
  selectAll(): void {
    this.field?.selectAll();
  }

  blur(): void {
    if (!this.hasFocus) return;
    this.hasFocus = false;
    this.field?.close();
    this.field = null;
    this.display.renderable = true;
    this.redraw();
    this.emit('blur');
  }

  /** The player has typed, and this is the whole text now. Tests type with it. */
  type(text: string): void {
    const typed = this.maxLength > 0 ? [...text].slice(0, this.maxLength).join('') : text;
    const changed = typed !== this.text;
    this.text = typed;
    if (!changed) return;
    this.emit('change');
    this.bubble('typed', undefined);
  }

  protected override get runs(): readonly TextRun[] {
    const { text, look } = this;
    if (text === '') return [{ text: this.hint, look: { ...look, color: this.hintColor, stroke: 0 } }];
    return [{ text: this.hidden ? '●'.repeat(text.length) : text, look }];
  }
}
