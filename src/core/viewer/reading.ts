/**
 * Until the server has answered what a window asks, the window says nothing that may turn out untrue: neither that there is nothing,
 * nor what only the answer tells. If that takes long, it says that it reads.
 */

import { Component, clock, type DisplayNode, Group, List, Scroller } from '#engine';
import type { BaseView } from '../base/BaseView.ts';
import { GameGlobal } from '../GameGlobal.ts';
import { Awaited } from './Awaited.ts';

/** What skins call the signs for a list or a place that holds nothing. */
const EMPTY: readonly string[] = ['emptyGrp', 'emptyLbl'];
/** Most answers come sooner, in ms. */
const UNNOTICED = 300;

const answers = new WeakSet<DisplayNode>();
/** How many questions each waits for, and how it looked before. */
const hidden = new WeakMap<DisplayNode, { waits: number; readonly alpha: number }>();

/** Once, in the constructor: these parts show what the window asks the server for. Signs of emptiness need not be named. */
export function comesWithAnswer(...parts: readonly DisplayNode[]): void {
  for (const part of parts) answers.add(part);
}

/** The window has just asked something. */
export function awaitAnswer(view: BaseView): void {
  const parts = partsOf(view);
  if (parts.length === 0) return;
  for (const part of parts) hide(part);
  let sign: Component | null = null;
  const timer = clock.after(UNNOTICED, () => {
    sign = showSign(view, parts);
  });
  GameGlobal.socket.whenAnswered(() => {
    clock.cancel(timer);
    sign?.removeFromParent();
    for (const part of parts) show(part);
  });
}

const partsOf = (node: DisplayNode): DisplayNode[] =>
  answers.has(node) || EMPTY.includes(node.name) || isEmptyList(node) ? [node] : node.nodes.flatMap(partsOf);

/** One that scrolls; others may have nothing to show. */
const isEmptyList = (node: DisplayNode): boolean =>
  node instanceof Scroller && node.nodes.some(list => list instanceof List && list.items.length === 0);

function hide(part: DisplayNode): void {
  const before = hidden.get(part);
  hidden.set(part, { waits: (before?.waits ?? 0) + 1, alpha: before?.alpha ?? part.alpha });
  part.alpha = 0;
  GameGlobal.viewer.guard.unseen.add(part);
}

function show(part: DisplayNode): void {
  const before = hidden.get(part);
  if (!before) return;
  if (before.waits > 1) {
    hidden.set(part, { ...before, waits: before.waits - 1 });
    return;
  }
  hidden.delete(part);
  part.alpha = before.alpha;
  const { guard } = GameGlobal.viewer;
  guard.unseen.delete(part);
  guard.onChange(part);
}

const saysSo = (node: DisplayNode): boolean =>
  node instanceof Awaited ? node.isWaiting : node.visible && node.nodes.some(saysSo);

/** In the middle of the largest part, unless a list says itself that it is on its way. */
function showSign(view: BaseView, parts: readonly DisplayNode[]): Component | null {
  if (saysSo(view)) return null;
  const [largest] = parts
    .filter(part => part instanceof Group && part.isShown)
    .sort((a, b) => b.width * b.height - a.width * a.height);
  if (!largest) return null;
  const place = largest.toStage(largest.width / 2, largest.height / 2);
  const { x, y } = view.fromStage(place.x, place.y);
  const sign = view.addChild(new Component());
  sign.skinName = 'ReadingSkin';
  sign.inFlow = false;
  sign.x = x - sign.width / 2;
  sign.y = y - sign.height / 2;
  return sign;
}
