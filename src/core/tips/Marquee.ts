/** News of the whole server, which pass through a bar near the top of the screen one after another. */
import { filled } from '#core/utils/filled';
import { Component, type Group, stopTweens, tween } from '#engine';
import type { Line } from './RisingLines.ts';
import { withEdges } from './withEdges.ts';

type Bar = Component & Skin<'MarqueeSkin'>;

const TOP = 220;
/** Milliseconds for each point of a text's width. */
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
    textLbl.x = bar.width;
    tween(textLbl)
      .to({ x: -textLbl.width }, textLbl.width * PACE)
      .call(() => this.playNext(bar));
  }
}

function makeBar(): Bar {
  const bar = new Component() as Bar;
  bar.skinName = 'MarqueeSkin';
  return filled(bar, {
    top: TOP,
    left: 0,
    right: 0,
    touchable: false,
    childrenTouchable: false,
    visible: false,
  });
}
