/** Lists everything that lives while a game runs, so that a test finds what a window has left behind. */
import { vi } from 'vitest';
import type { ListenerTable } from '#core/base/ListenerTable';
import { GameGlobal } from '#core/GameGlobal';
import { ResUtil } from '#core/utils/ResUtil';
import { assets, clock, type DisplayNode, tweenTargets } from '#engine';

/** One line for each timer, tween, node, listener and picture in use. */
export function living(): string[] {
  return [
    ...clock.running.map(({ callback, receiver }) => `timer ${callback.name} of ${nameOf(receiver)}`),
    ...tweenTargets().map(target => `tween of ${nameOf(target)}`),
    ...listenersOf('event', GameGlobal.messager),
    ...listenersOf('reply', GameGlobal.socket),
    ...nodesBelow(GameGlobal.stage),
    ...assets.loadedSheets.filter(({ used }) => used).map(({ source }) => `picture ${source.label}`),
    ...[...ResUtil.counts].filter(([, count]) => count > 0).map(([name]) => `animation ${name}`),
    // Some code may have gone past the game's clock.
    ...Array(vi.getTimerCount()).fill('timeout of the browser'),
  ];
}

/** What lives now and did not then. */
export function leftSince(then: readonly string[]): string[] {
  const known = [...then];
  return living().filter(line => {
    const at = known.indexOf(line);
    if (at >= 0) known.splice(at, 1);
    return at < 0;
  });
}

function listenersOf(kind: string, service: object): string[] {
  const { lists } = (service as { listeners: ListenerTable }).listeners as unknown as {
    lists: Map<string, { handler: () => void; receiver: unknown }[]>;
  };
  return [...lists].flatMap(([key, entries]) =>
    entries.map(({ handler, receiver }) => `${kind} ${key} for ${handler.name} of ${nameOf(receiver)}`),
  );
}

function nodesBelow(node: DisplayNode): string[] {
  return [
    `node ${nameOf(node)}`,
    ...node.gameListeners().map(({ type, receiver }) => `${type} of ${nameOf(node)} for ${nameOf(receiver)}`),
    ...node.nodes.flatMap(nodesBelow),
  ];
}

function nameOf(thing: unknown): string {
  if (!thing) return 'nobody';
  const { name } = thing as { name?: unknown };
  return thing.constructor.name + (name ? ` "${name}"` : '');
}
