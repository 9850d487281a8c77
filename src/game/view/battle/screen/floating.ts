/**
 * The numbers and words that rise over fighters. Nothing is more frequent in a battle: they are used again, and stay in their
 * layer meanwhile, since whatever comes or goes there costs a new order of drawing.
 */
import { battles } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { Group, Label, stopTweens, tween } from '#engine';
import { FloatFlag, FloatSign, FloatWord } from '#rules/battle/floatTexts';
import type { BattleHeroUI } from '../BattleHeroUI.ts';
import type { BattleUI } from '../BattleUI.ts';
import { AT_REST } from '../fighter/momentaryImage.ts';

/** Points above the feet, and how far older ones make room. */
const ABOVE = 150;
const ROOM = 30;
const BURST = { y: 0, alpha: 0.2, scaleX: 2, scaleY: 2 };
/** To the side of the screen. */
const EDGE = 8;

const SIGN = { size: 32, bold: true, stroke: 3 };
const NUMBER = { size: 44, bold: true, stroke: 4 };

/** So many rise at once when a whole side is struck and strikes back. */
const USUAL_LINES = 12;

/** All that numbers are made of, with the words that take their place, and the words that stand for signs. */
const NUMBER_LETTERS = lettersOf(['0123456789.-万亿', ...Object.values(FloatWord)]);
const SIGNS = Object.values(FloatSign).flatMap(sign =>
  Object.values(FloatFlag).map(kind => TextUtil.codeText(sign, kind) ?? ''),
);
const SIGN_LETTERS = lettersOf(SIGNS);

const GOLD = { color: 0xffe27a, strokeColor: 0x6b1d10 };
/** By `FloatFlag`. */
const looks: Partial<Record<number, { color: number; strokeColor: number }>> = {
  [FloatFlag.ENEMY_HURT]: GOLD,
  [FloatFlag.OWN_HURT]: { color: 0xff8a6a, strokeColor: 0x4a0e08 },
  [FloatFlag.WORD]: { color: 0xb4f5a0, strokeColor: 0x12401c },
  [FloatFlag.REVIVED]: GOLD,
  [FloatFlag.SHIELD]: { color: 0xf4ecd0, strokeColor: 0x5a4418 },
};
const OTHER = { color: 0x9fd8ff, strokeColor: 0x102a52 };

export class FloatLine extends Group {
  private readonly line = this.addChild(new Group());
  private readonly sign = this.line.addChild(new Label());
  private readonly number = this.line.addChild(new Label());

  constructor() {
    super();
    this.width = this.height = 1;
    this.line.layout = { kind: 'row', gap: 4, alignY: 'center' };
    Object.assign(this.sign, SIGN);
    Object.assign(this.number, NUMBER);
  }

  /** A sign in front of a number becomes a word. Great numbers are short, since they are gone at once. */
  show(told: string, kind: number): void {
    const amountOf = (points: number) =>
      kind === FloatFlag.ENERGY ? points : Math.floor(battles().toldLife(points));
    const text = told.replace(/\d+/, digits => Util.formatBriefly(amountOf(Number(digits))));
    const [first = ''] = text;
    const word = TextUtil.codeText(first, kind);
    this.sign.text = word ?? '';
    this.number.text = word === undefined ? text : text.slice(first.length);
    for (const label of [this.sign, this.number]) Object.assign(label, looks[kind] ?? OTHER);
  }

  /** A text that nobody sees makes the drawings that others will need. */
  rest(): void {
    this.sign.text = this.number.text = '0';
    Object.assign(this.line, AT_REST);
  }

  get length(): number {
    return this.line.width;
  }

  rise(speed: number, onDone: () => void): void {
    const { line } = this;
    stopTweens(line);
    line.pivotX = line.width / 2;
    line.pivotY = line.height / 2;
    Object.assign(line, BURST);
    tween(line)
      .to({ y: -20, alpha: 1 }, 50 / speed)
      .to({ scaleX: 1, scaleY: 1 }, 50 / speed)
      .wait(400 / speed)
      .to({ y: -80, alpha: 0 }, 300 / speed)
      .set(AT_REST)
      .call(onDone);
  }
}

export const floating = {
  /** The middle of something so wide, as near to `x` as the screen allows. */
  keepOnScreen(this: BattleUI, x: number, width: number): number {
    const { floatTextLayer: layer } = this;
    const room = width / 2 + EDGE;
    const [left, right] = [layer.fromStage(0, 0).x + room, layer.fromStage(UIUtil.stageWidth, 0).x - room];
    return Math.min(Math.max(x, left), right);
  },

  /** Digits and words are drawn while both sides come, and not one after another with the first blows. */
  prepareFloatTexts(this: BattleUI): void {
    GameGlobal.stage.prepare(Object.assign(new Label(SIGN_LETTERS), SIGN));
    GameGlobal.stage.prepare(Object.assign(new Label(NUMBER_LETTERS), NUMBER));
  },

  /** One more waits in its layer. Tells whether there are enough. */
  prepareFloatLine(this: BattleUI): boolean {
    const { floatTextLayer: layer, floatTextPool: pool } = this;
    if (layer.numChildren >= USUAL_LINES) return true;
    const line = pool.find(({ parent }) => !parent) ?? new FloatLine();
    if (!pool.includes(line)) pool.push(line);
    layer.addChild(line).rest();
    return false;
  },

  showFloatText(this: BattleUI, view: BattleHeroUI, text: string, kind: number): void {
    const line = this.floatTextPool.shift() ?? new FloatLine();
    line.show(text, kind);
    if (!line.parent) this.floatTextLayer.addChild(line);
    line.x = this.keepOnScreen(view.x, line.length);
    line.y = view.y - ABOVE;
    const key = `${view.isEnemy ? 1 : 0}_${view.pos}`;
    const stack = this.floatTextStacks.get(key) ?? [];
    this.floatTextStacks.set(key, stack);
    if ((stack.at(-1)?.y ?? Number.NEGATIVE_INFINITY) + ROOM > line.y)
      for (const older of stack) older.y -= ROOM;
    stack.push(line);
    line.rise(this.battleModel.playerSpeed, () => {
      stack.shift();
      this.floatTextPool.push(line);
    });
  },
};

function lettersOf(texts: readonly string[]): string {
  return [...new Set(texts.join(''))].join('');
}
