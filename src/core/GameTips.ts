/** Short feedback for the player: lines that rise and fade above everything. */
import type { TextElement } from '#engine';
import { SingletonClass } from './base/SingletonClass.ts';

type Line = readonly TextElement[];

const TIP_COLOR = 0xffed7a;
const ALT_COLOR = 0xb5393f;
/** Of more lines that wait only the newest are shown. */
const LONGEST_QUEUE = 10;

export class GameTips extends SingletonClass {
  private tipQueue: Line[] = [];

  init(): void {
    this.tipQueue = [];
  }

  /** Rich text keeps its own colours. */
  tip(text: string | Line | null | undefined, color = TIP_COLOR): void {
    if (text?.length) this.addTipLine(lineOf(text, color || TIP_COLOR));
  }

  tipAlt(text: string | Line, color = ALT_COLOR): void {
    this.addTipLine(lineOf(text, color || ALT_COLOR));
  }

  addTipLine(line: Line): void {
    this.tipQueue = [...this.tipQueue, line].slice(-LONGEST_QUEUE);
  }
}

function lineOf(text: string | Line, textColor: number): Line {
  return typeof text === 'string' ? [{ text, style: { textColor } }] : text;
}
