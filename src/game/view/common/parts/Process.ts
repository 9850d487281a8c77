/**
 * Drives a progress bar that is made of the shared piece `ProcessBar`. Values may be numbers or, as skins and tables
 * write them, texts.
 */
import type { Group, Image, Label } from '#engine';

type Bar = Group & { readonly fillImg: Image; readonly textLbl: Label };
type Value = number | string;
type Switch = Value | boolean;

const FULL = '已满';

/**
 * Cuts fractions off toward zero and turns what is no number into 0: '12.7' gives 12, 'abc' gives
 * 0.
 */
const toInteger = (value: Value): number => Math.trunc(Number(value)) || 0;
const isOn = (value: Switch): boolean => value === 1 || String(value) === 'true';

export class Process {
  private readonly bar: Bar;
  /**
   * Measured once, at construction; the fill is reckoned from this width even if the bar is
   * resized later.
   */
  private readonly barWidth: number;
  private most = 0;
  private current = 0;
  private inPercent = false;
  private readonly margins = { left: 2, right: 2, top: 2, bottom: 2 };

  constructor(bar: Bar) {
    this.bar = bar;
    this.barWidth = bar.width;
  }

  /** Write it before the value, which cannot be higher. */
  get max(): number {
    return this.most;
  }
  set max(max: Value) {
    this.most = toInteger(max);
    // A lower maximum takes the value down with it: 80 of 100 becomes 50 of 50, and raising it
    // again doesn't bring the 80 back.
    this.current = Math.min(this.current, this.most);
    this.tell();
  }

  /** Only writing it moves the bar. */
  get value(): number {
    return this.current;
  }
  set value(value: Value) {
    this.current = Math.min(toInteger(value), this.most);
    this.tell();
    const { left, right } = this.margins;
    const way = this.barWidth - left - right;
    // With a width of 204 and margins of 2 the way is 200, so half full gives 100 + 2 = 102.
    this.bar.fillImg.width = this.share * way + Math.floor((left + right) / 2);
    // At 0 the width still holds the share of the margins, so the picture is hidden.
    this.bar.fillImg.visible = this.current > 0;
  }

  /**
   * The maximum goes first because it caps the value, the text last because both setters overwrite
   * it.
   */
  showFull(): void {
    this.max = 100;
    this.value = 100;
    this.text = FULL;
  }

  set percentMode(on: Switch) {
    this.inPercent = isOn(on);
    this.tell();
  }

  /**
   * Lasts until the maximum, the value or the percent mode is written next.
   */
  set text(text: string) {
    this.bar.textLbl.text = text;
  }
  set labelVisible(visible: Switch) {
    this.bar.textLbl.visible = isOn(visible);
  }
  set textColor(color: Value) {
    this.bar.textLbl.color = toInteger(color);
  }
  set textSize(size: Value) {
    this.bar.textLbl.size = toInteger(size);
  }
  set strokeColor(color: Value) {
    this.bar.textLbl.strokeColor = toInteger(color);
  }
  set stroke(width: Value) {
    this.bar.textLbl.stroke = toInteger(width);
  }
  set fillSource(source: string) {
    this.bar.fillImg.source = source;
  }

  set marginLeft(margin: Value) {
    this.setMargin('left', margin);
  }
  set marginRight(margin: Value) {
    this.setMargin('right', margin);
  }
  set marginTop(margin: Value) {
    this.setMargin('top', margin);
  }
  set marginBottom(margin: Value) {
    this.setMargin('bottom', margin);
  }

  /**
   * The picture's side moves at once, but its width follows only when the value is next written.
   */
  private setMargin(side: keyof Process['margins'], margin: Value): void {
    this.margins[side] = toInteger(margin);
    this.bar.fillImg[side] = this.margins[side];
  }

  /**
   * Without a maximum it is 0, which avoids dividing by zero.
   */
  private get share(): number {
    return this.most > 0 ? this.current / this.most : 0;
  }

  private tell(): void {
    // Percents are rounded up, so 1 of 300 reads 1%.
    this.text = this.inPercent ? `${Math.ceil(this.share * 100)}%` : `${this.current}/${this.most}`;
  }
}
