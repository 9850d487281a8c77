/** One tap, and what it asks the server for, as a row of a table beside the tests of a feature. */
import { expect, test } from 'vitest';
import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import type { OpenArguments } from '#core/GameViewer';
import { ServerConst } from '#data/const/ServerConst';
import { messages } from '#data/messages';
import type { Field, Fields, Replies, Requests } from '#data/messages/Messages';
import { type DisplayNode, type Group, List } from '#engine';
import { type PlayOptions, startPlay } from '../bench/play.ts';

type Partly<Value> = Value extends readonly (infer Item)[]
  ? readonly Partly<Item>[]
  : Value extends object
    ? { readonly [Key in keyof Value]?: Partly<Value[Key]> }
    : Value;

type State = { readonly [Reply in keyof Replies]?: Partly<Replies[Reply]> };

export interface Scene<Id extends ViewId> extends PlayOptions {
  /**
   * What the server has told, in the order of the ids. What a record leaves out is 0, empty or no. A function where it
   * depends on the time, which stands still from the start of the game.
   */
  state?: State | (() => State);
  /** Milliseconds until the window is opened, unless it has come by itself. */
  wait?: number;
  args?: OpenArguments<Id>;
  /**
   * Parts of the window, such as `taskList.2.claimBtn`: numbers count list cells and children. A part of a window that
   * has opened meanwhile begins with its id: `ALERT_UI.yesBtn`.
   */
  tap: string | readonly string[];
}

const ID = ServerConst.MESSAGE_ID;
const layouts: Record<string, Fields> = Object.assign({}, ...Object.values(messages));
const nameOf = (id: number) => Object.entries(ID).find(([, one]) => one === id)?.[0] ?? '';

/**
 *     asks('PRAY_TREE_VIEW', { state, tap: 'boxList.2' }, ID.CS_GET_PRAY_TREE_REWARD, { stepId: 3 });
 *
 * Without a record the last tap must not send that request. It is a double tap: what the player has decided once is asked
 * for once, also when the request goes out some time later.
 */
export function asks<Id extends ViewId, Request extends keyof Requests>(
  window: Id,
  { state = {}, args, tap, wait = 0, ...options }: Scene<Id>,
  request: Request,
  ...records: readonly Requests[Request][]
): void {
  const taps = [tap].flat();
  const asked = records.map(record => JSON.stringify(record)).join(', ');
  const answer = `asks ${asked ? '' : 'no '}${nameOf(request)} ${asked}`.trim();
  test(`${window}: ${taps.join(', ')} ${answer}`, () => {
    const game = startPlay(options);
    for (const [id, told] of Object.entries(typeof state === 'function' ? state() : state))
      game.reply(Number(id) as keyof Replies, whole(layouts[nameOf(Number(id))] ?? {}, told) as never);
    game.wait(wait);
    if (!GameGlobal.viewer.getView(window)) game.open(window, ...((args ?? []) as never));
    for (const path of taps.slice(0, -1)) {
      game.tap(partOf(window, path));
      game.frames();
    }
    const before = game.sent(request).length;
    game.doubleTap(partOf(window, taps.at(-1) ?? ''));
    game.wait(1000);
    expect(game.sent(request).slice(before)).toEqual(records);
  });
}

function partOf(window: ViewId, path: string): DisplayNode {
  const steps = path.split('.');
  const isOther = /^[A-Z_\d]*[A-Z][A-Z_\d]*$/.test(steps[0] ?? '');
  const id = isOther ? (steps.shift() as ViewId) : window;
  let node = GameGlobal.viewer.getView(id) as DisplayNode | undefined;
  for (const step of steps) {
    const place = Number(step);
    if (Number.isNaN(place)) node = (node as unknown as Record<string, DisplayNode> | undefined)?.[step];
    else node = node instanceof List ? node.cellAt(place) : (node as Group | undefined)?.childAt(place);
  }
  if (!node) throw new Error(`${id} has no ${path}`);
  return node;
}

/** Fills up what the test has left out. */
function whole(field: Field, value: unknown): unknown {
  if (Array.isArray(field)) return ((value ?? []) as unknown[]).map(item => whole(field[0], item));
  if (typeof field !== 'object') return value ?? (field === 'string' ? '' : field === 'bool' ? false : 0);
  const record = (value ?? {}) as Record<string, unknown>;
  return Object.fromEntries(Object.entries(field).map(([name, part]) => [name, whole(part, record[name])]));
}
