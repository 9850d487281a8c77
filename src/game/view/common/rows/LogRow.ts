/** Something that has happened: when, and what. */

import { ON_PAPER } from '#data/const/colours';
import { ItemRenderer, type TextElement } from '#engine';

export interface LogRecord {
  /** As it is written: logs differ in how exactly they tell it. */
  readonly time: string;
  readonly text: TextElement[];
}

/** What things and persons are written in, on parchment. */
export const THING = ON_PAPER.short;
export const PERSON = 0x0f6a63;

export interface LogRow<Data> extends Skin<'LogRowSkin'>, ItemRenderer<Data> {}
export abstract class LogRow<Data> extends ItemRenderer<Data> {
  constructor() {
    super();
    this.skinName = 'LogRowSkin';
  }

  protected abstract describe(line: Data): LogRecord;

  protected override onData(): void {
    const { text, time } = this.describe(this.data);
    this.timeLbl.text = time;
    this.textLbl.elements = text;
  }
}
