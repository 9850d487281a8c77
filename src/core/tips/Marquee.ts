/** News of the whole server, which pass over the screen one after another. */
import { filled } from '#core/utils/filled';
import { Component, type Group, stopTweens, tween } from '#engine';
import { UIUtil } from '../utils/UIUtil.ts';
import type { Line } from './RisingLines.ts';
import { withEdges } from './withEdges.ts';

type Bar = Component & Skin<'MarqueeSkin'>;

/** Points from the upper edge of the screen. */
const TOP = 220;
/** Milliseconds for each point of a text's own width. */
const PACE = 10;

export class Marquee {
  private queue: Line[] = [];
  private bar: Bar | null = null;

  /** Of the texts that wait only the newest `limit` are kept. */
  add(text: Line, limit: number, layer: Group): void {
    this.queue.push(text);
    this.queue.splice(0, this.queue.length - limit);
    this.bar ??= layer.addChild(makeBar());
    if (!this.bar.visible) this.playNext(this.bar);
  }

  clear(): void {
    if (this.bar) stopTweens(this.bar.textLbl);
    this.bar?.removeFromParent();
    this.bar = null;
    this.queue = [];
  }

  private playNext(bar: Bar): void {
    const text = this.queue.shift();
    bar.visible = text !== undefined;
    if (!text) return;
    const { textLbl } = bar;
    textLbl.elements = withEdges(text);
    textLbl.x = UIUtil.stageWidth;
    const { width } = textLbl;
    tween(textLbl)
      .to({ x: -width }, PACE * width)
      .call(() => this.playNext(bar));
  }
}

function makeBar(): Bar {
  const bar = new Component() as Bar;
  bar.skinName = 'MarqueeSkin';
  return filled(bar, {
    left: 0,
    right: 0,
    top: TOP,
    touchable: false,
    childrenTouchable: false,
    visible: false,
  });
}
