/** Something that has happened: when, and what. */
import { ON_PAPER } from '#core/const/colours';
import { ItemRenderer, type TextElement } from '#engine';

export interface LogRecord {
  /** Seconds. */
  readonly time: number;
  readonly text: TextElement[];
}

/** What things and persons are written in, on parchment. */
export const THING = ON_PAPER.short;
export const PERSON = 0x0f6a63;

const two = (value: number) => `${value}`.padStart(2, '0');

export interface LogRow<Data> extends Skin<'LogRowSkin'>, ItemRenderer<Data> {}
export abstract class LogRow<Data> extends ItemRenderer<Data> {
  constructor() {
    super();
    this.skinName = 'LogRowSkin';
  }

  protected abstract describe(line: Data): LogRecord;

  protected override onData(): void {
    const { text, time } = this.describe(this.data);
    const at = new Date(1000 * time);
    this.timeLbl.text = `${two(at.getMonth() + 1)}月${two(at.getDate())}日 ${two(at.getHours())}:${two(at.getMinutes())}`;
    this.textLbl.elements = text;
  }
}
