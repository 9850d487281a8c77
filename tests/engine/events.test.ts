/*
 * Pins down how the messager behaves, above all when its listeners change while an event is being
 * told. A registration consists of an event, a function and a receiver, and `dispatch` calls the
 * functions in order with its values. Single removals and additions act on the running dispatch,
 * whereas `clear` leaves the running one its old list. Code that changes listeners from inside a
 * listener depends on these differences.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { type EventName, MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { host, provideServices } from '#tests/bench/services';

const { GET_PACKET_GOLD, GAME_START, GAME_PAUSE, GAME_RESUME } = MessageConst;

// Gives each test new services, so no listener is carried over from the test before.
beforeEach(() => provideServices());

test('a listener hears the values on its receiver, in the order of registration', () => {
  const heard: unknown[] = [];
  const first = { name: 'first' };
  const second = { name: 'second' };
  // One function serves two receivers. These are two registrations, not a duplicate, and `this`
  // tells them apart.
  function hear(this: { name: string }, ...values: unknown[]) {
    heard.push(this.name, ...values);
  }
  GameGlobal.messager.addListener(GET_PACKET_GOLD, hear, first);
  GameGlobal.messager.addListener(GET_PACKET_GOLD, hear, second);
  GameGlobal.messager.dispatch(GET_PACKET_GOLD, 1, 8);
  expect(heard).toEqual(['first', 1, 8, 'second', 1, 8]);
});

test('a second registration is left out, with a warning on the debug platform', () => {
  const lines = vi.spyOn(console, 'log').mockImplementation(() => {});
  host.debug = true;
  const hear = vi.fn();
  GameGlobal.messager.addListener(GAME_START, hear, null);
  // The same event, function and receiver again: the function is called once, not twice, and the
  // one warning names the event.
  GameGlobal.messager.addListener(GAME_START, hear, null);
  GameGlobal.messager.dispatch(GAME_START);
  expect(hear).toHaveBeenCalledTimes(1);
  expect(lines).toHaveBeenCalledExactlyOnceWith('GameMessager', expect.stringContaining(GAME_START));
  lines.mockRestore();
});

// Listeners a, b and c wait; `a` changes the list while it is being called.
test.each([
  ['removes itself', 'a', [], 'ac'],
  ['removes a later one', 'c', [], 'ab'],
  ['adds one', '', ['d'], 'abcd'],
  ['removes itself and adds one', 'a', ['d'], 'acd'],
])('a listener that %s changes the running dispatch', (_, removed, added, heard) => {
  const { messager } = GameGlobal;
  const calls: string[] = [];
  const listeners: Record<string, () => void> = {
    a() {
      calls.push('a');
      const listener = listeners[removed];
      // The list closes up at once. When `a` removes itself, `b` moves into the place already
      // served and the dispatch goes on with `c`, so 'ac' is heard. Removing `c` leaves the places
      // before it alone, so 'ab' is heard.
      if (listener) messager.removeListener(GAME_START, listener, null);
      // An added listener goes to the end of the list that is being walked, so `d` is still called
      // in this dispatch.
      for (const name of added) messager.addListener(GAME_START, listeners[name] as () => void, null);
    },
    b: () => void calls.push('b'),
    c: () => void calls.push('c'),
    d: () => void calls.push('d'),
  };
  for (const name of 'abc') messager.addListener(GAME_START, listeners[name] as () => void, null);
  messager.dispatch(GAME_START);
  expect(calls.join('')).toBe(heard);
});

test('a dispatch goes on over its list when the bus is cleared, and new listeners wait for the next', () => {
  const { messager } = GameGlobal;
  const late = vi.fn();
  const last = vi.fn();
  const clear = () => {
    // Clearing starts a new list instead of emptying the one in use: `last` is still called, while
    // `late` goes into the new list and has to wait for the second dispatch.
    messager.clear();
    messager.addListener(GAME_START, late, null);
  };
  messager.addListener(GAME_START, clear, null);
  messager.addListener(GAME_START, last, null);
  messager.dispatch(GAME_START);
  expect(last).toHaveBeenCalledTimes(1);
  expect(late).not.toHaveBeenCalled();
  messager.dispatch(GAME_START);
  expect(late).toHaveBeenCalledTimes(1);
});

test('whoever goes away hears nothing any more, also of the event that is being told', () => {
  const { messager } = GameGlobal;
  const heard: string[] = [];
  const [leaving, staying] = [{}, {}];
  const leave = () => {
    heard.push('leave');
    // Removal by receiver covers all its events. The entry of the running dispatch is passed over,
    // yet the one behind it is still called, so 'stays' is heard.
    messager.removeListenersOf(leaving);
  };
  messager.addListener(GAME_START, leave, staying);
  messager.addListener(GAME_START, () => heard.push('gone'), leaving);
  messager.addListener(GAME_PAUSE, () => heard.push('gone'), leaving);
  messager.addListener(GAME_START, () => heard.push('stays'), staying);
  for (const event of [GAME_START, GAME_PAUSE]) messager.dispatch(event);
  expect(heard).toEqual(['leave', 'stays']);
});

test('whoever goes away and comes back meanwhile hears the next news', () => {
  const { messager } = GameGlobal;
  const view = {};
  // Only the first call leaves and comes back; later calls do nothing. Were the new registration
  // heard in the same dispatch, as one added with `addListener` alone is, the count would be 2
  // after the first round.
  const hear = vi.fn().mockImplementationOnce(() => {
    messager.removeListenersOf(view);
    messager.addListener(GAME_START, hear, view);
  });
  messager.addListener(GAME_START, hear, view);
  messager.dispatch(GAME_START);
  expect(hear).toHaveBeenCalledTimes(1);
  messager.dispatch(GAME_START);
  expect(hear).toHaveBeenCalledTimes(2);
});

test('clearing keeps the named events only', () => {
  const { messager } = GameGlobal;
  const heard: string[] = [];
  for (const event of [GAME_START, GAME_PAUSE, GAME_RESUME])
    messager.addListener(event, () => heard.push(event), null);
  // The list names what survives. `GAME_START` is not in it, so its dispatch below reaches nobody.
  messager.clear([GAME_PAUSE, GAME_RESUME]);
  for (const event of [GAME_START, GAME_PAUSE, GAME_RESUME]) messager.dispatch(event);
  expect(heard).toEqual([GAME_PAUSE, GAME_RESUME]);
});

test('a number and its text are one event', () => {
  const hear = vi.fn();
  // Events are told apart by their text, so a listener for the number 7 hears the dispatch of '7'.
  GameGlobal.messager.addListener(7 as unknown as EventName, hear, null);
  GameGlobal.messager.dispatch('7' as typeof GAME_START);
  expect(hear).toHaveBeenCalledTimes(1);
});

test('a failing listener ends the dispatch and its error reaches the caller', () => {
  const after = vi.fn();
  const fail = () => {
    throw new Error('broken');
  };
  GameGlobal.messager.addListener(GAME_START, fail, null);
  GameGlobal.messager.addListener(GAME_START, after, null);
  // The messager does not catch errors: whoever dispatches gets them, and the listeners further
  // down the list are not called.
  expect(() => GameGlobal.messager.dispatch(GAME_START)).toThrow('broken');
  expect(after).not.toHaveBeenCalled();
});
