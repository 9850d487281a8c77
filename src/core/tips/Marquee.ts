/**
 * News of the whole server, which pass through the top bar of the main screen one after another. There they cover
 * nothing; while a window or a battle covers the bar, they wait.
 */
import { filled } from '#core/utils/filled';
import { Component, clock, type Group } from '#engine';
import { ViewConst } from '../const/ViewConst.ts';
import { GameGlobal } from '../GameGlobal.ts';
import type { Line } from './RisingLines.ts';
import { withEdges } from './withEdges.ts';

type Bar = Component & Skin<'MarqueeSkin'>;

/** Below the player's name and between head and purses, from the top of the bar. */
const PLACE = { left: 130, width: 375, top: 101 } as const;
/** Milliseconds for each point of the way. */
const PACE = 10;

export class Marquee {
  private queue: Line[] = [];
  private bar: Bar | null = null;
  private lastFrame = 0;
  private isRunning = false;

  /** They stand on the screen now. */
  get isShown(): boolean {
    return this.bar?.visible ?? false;
  }

  /** Of the texts that wait only the newest `limit` are kept. */
  add(text: Line, limit: number, layer: Group): void {
    this.queue.push(text);
    this.queue.splice(0, this.queue.length - limit);
    if (this.bar) return;
    this.bar = layer.addChild(makeBar());
    this.lastFrame = clock.now;
    this.update();
  }

  clear(): void {
    this.bar?.removeFromParent();
    this.bar = null;
    this.queue = [];
    this.isRunning = false;
  }

  /** Every frame. */
  update(): void {
    const { bar } = this;
    if (!bar) return;
    const passed = clock.now - this.lastFrame;
    this.lastFrame = clock.now;
    const isFree = isTopBarFree();
    if (isFree) this.move(bar, passed);
    bar.visible = isFree && this.isRunning;
  }

  private move({ textLbl, width }: Bar, passed: number): void {
    textLbl.x -= passed / PACE;
    if (this.isRunning && textLbl.x > -textLbl.width) return;
    const text = this.queue.shift();
    this.isRunning = text !== undefined;
    if (!text) return;
    textLbl.elements = withEdges(text);
    textLbl.x = width;
  }
}

function isTopBarFree(): boolean {
  const { viewer } = GameGlobal;
  const isCovered = viewer.hasFullScreenView() || viewer.listViews(ViewConst.ROLE.MINIGAME).length > 0;
  return !isCovered && Boolean(viewer.getView('MAIN_UI')?.isShown);
}

function makeBar(): Bar {
  const bar = new Component() as Bar;
  bar.skinName = 'MarqueeSkin';
  const { hasTopInset, topInset } = GameGlobal;
  return filled(bar, {
    ...PLACE,
    top: PLACE.top + (hasTopInset ? topInset : 0),
    clipped: true,
    touchable: false,
    childrenTouchable: false,
    visible: false,
  });
}
