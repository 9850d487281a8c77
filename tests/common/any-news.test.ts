/** What holds for whatever the server tells. */
import { expect, test } from 'vitest';
import type { ViewId } from '#core/const/ViewConst';
import { activities } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { messages } from '#data/messages';
import type { Field, Fields } from '#data/messages/Messages';
import { List } from '#engine';
import { GameCtrl } from '#game/ctrl/GameCtrl';
import { LoginCtrl } from '#game/ctrl/LoginCtrl';
import { MainEntry } from '#game/MainEntry';
import { startGame } from '#tests/bench/game';
import { windows } from '#tests/bench/gameWindows';
import { below } from '#tests/players/below';
import { watchClocks } from '#tests/players/clocks';
import { sampleOf } from '#tests/records/sampleOf';

const ID: Readonly<Record<string, number>> = ServerConst.MESSAGE_ID;
/**
 * A flat list of [name, layout] pairs out of every message group. SC_SERVER_TIME is kept out
 * because start() has set the clock to NOON, and a made-up time would move it.
 */
const replies = Object.values(messages)
  .flatMap(all => Object.entries<Fields>(all))
  // What time it is stays as it is.
  .filter(([name]) => name.startsWith('SC_') && name !== 'SC_SERVER_TIME');

/**
 * Opens every feature of FEATURE_ID before the clock is set, so that news about a feature is not
 * held up by its being shut. NOON is declared further down, which works because start() is called
 * only from within tests, after the whole module has run.
 */
function start() {
  const game = startGame({ windows, road: { LoginCtrl, GameCtrl }, frameTime: 250, now: '2024-05-20T12:00' });
  new MainEntry();
  game.reply(ServerConst.MESSAGE_ID.SC_SYSTEM_OPEN_LIST, { ids: Object.values(SystemConst.FEATURE_ID) });
  game.reply(ServerConst.MESSAGE_ID.SC_SERVER_TIME, { time: NOON });
  // The name is known only at run time, so the types of id and record can't be matched here; hence
  // the two casts.
  return { game, tell: (name: string, record: unknown) => game.reply(ID[name] as never, record as never) };
}

/**
 * In Unix seconds: 04:00 UTC, which is 12:00 at UTC+8, the hour that start() gives the game.
 */
const NOON = 1_716_177_600;
const SOON = NOON + 3600;
/**
 * Case matters: endTime matches, while a plain time and anything that begins with last do not.
 */
const MOMENT = /^(?!last).*(Time|End|Until|At)$/;

/** All that can be counted is so many, everything is called 1, and whatever has an end ends then. */
function recordOf(field: Field, count: number, end = count, name = ''): unknown {
  // With a count of 0, lists of plain values are empty, but a list of records keeps one record
  // full of zeros. Its id is still 1, so it can take back what the record with count 1 had told.
  if (Array.isArray(field)) {
    const isEmpty = count === 0 && typeof field[0] !== 'object';
    return isEmpty ? [] : [recordOf(field[0] as Field, count, end, name)];
  }
  // The key goes along as the name, since the leaves below are judged by it.
  if (typeof field === 'object')
    return Object.fromEntries(
      Object.entries(field).map(([key, part]) => [key, recordOf(part as Field, count, end, key)]),
    );
  // Reads as text and also parses as JSON without keys.
  if (field === 'string') return '{}';
  if (field === 'bool') return count > 0;
  // This comes before the count, so that the records for 0 and 1 speak of the same thing.
  if (/id$/i.test(name)) return 1;
  // With count 1 and end SOON, an int32 endTime becomes SOON and an int32 num becomes 1.
  return MOMENT.test(name) && /32|64/.test(field) ? end : count;
}

test('a dot that news have lit goes when the next ones say that nothing is left', () => {
  const { tell } = start();
  // Forgets all dots, tells the message once for each count in turn, and returns the keys of the
  // dots that are on after the last one.
  const lit = (name: string, layout: Fields, ...counts: number[]) => {
    activities().redDots = {};
    for (const count of counts) tell(name, recordOf(layout, count));
    return Object.keys(activities().redDots).filter(key => activities().redDots[Number(key)]);
  };
  const lighting = replies.filter(([name, layout]) => lit(name, layout, 1).length > 0);
  // Without this, the test would pass even if no message lit anything.
  expect(lighting.length).toBeGreaterThan(10);
  // The state after 1 and then 0 is compared with that after 0 alone, so a dot that the zeros
  // light by themselves is not held against the message.
  const staying = lighting.filter(
    ([name, layout]) => `${lit(name, layout, 1, 0)}` !== `${lit(name, layout, 0)}`,
  );
  expect(staying.map(([name]) => name)).toEqual([]);
});

/** Whatever is told with its time has happened three times, last at noon. */
function threeTimes(told: unknown): unknown {
  if (typeof told !== 'object' || told === null) return told;
  if (!Array.isArray(told))
    return Object.fromEntries(Object.entries(told).map(([key, part]) => [key, threeTimes(part)]));
  // An empty list has no first entry, fails the check for an object, and is mapped to an empty
  // list.
  const [first] = told;
  const hasTime = typeof first === 'object' && 'time' in first;
  return hasTime ? [0, 60, 120].map(ago => ({ ...first, time: NOON - ago })) : told.map(threeTimes);
}

test('what has happened last is on top of every log', () => {
  const { game, tell } = start();
  for (const [name, layout] of replies) {
    const record = recordOf(layout, 1);
    const events = threeTimes(record);
    // Only messages that hold a list with times are changed by threeTimes, and only those are
    // told.
    if (JSON.stringify(events) !== JSON.stringify(record)) tell(name, events);
  }
  const logs = (Object.keys(windows) as ViewId[]).filter(id => /LOG|MAIL_VIEW/.test(id));
  const times = logs.flatMap(id => {
    const view = GameGlobal.viewer.open(id, ...sampleOf(id));
    game.frames(3);
    const lists = view ? below(view).filter(node => node instanceof List) : [];
    GameGlobal.viewer.closeAll();
    // An item without a time adds nothing, as flatMap drops the empty list.
    const told = lists.map(({ items }) => [...items].flatMap(item => (item as { time?: number }).time ?? []));
    return told.filter(({ length }) => length > 1).map(list => [id, list] as const);
  });
  expect(times.length).toBeGreaterThan(4);
  // The id stands on both sides so that a failure names the window. toSorted leaves the list
  // itself in its order.
  for (const [id, list] of times) expect([id, list]).toEqual([id, list.toSorted((a, b) => b - a)]);
});

// What is taken, shut or over in one of these cases isn't in the other.
test.each([0, 1])('whatever tells how much time is left goes on: %i', count => {
  const { game, tell } = start();
  const records = replies.map(([name, layout]) => [name, recordOf(layout, count, SOON)] as const);
  for (const [name, record] of records) tell(name, record);
  // Found by the digits of SOON in the record, however deep they lie.
  const timed = records.filter(([, record]) => JSON.stringify(record).includes(`${SOON}`));
  const standing = (Object.keys(windows) as ViewId[]).flatMap(id => {
    // The window before may have forgotten it as it closed.
    for (const [name, record] of timed) tell(name, record);
    const view = GameGlobal.viewer.open(id, ...sampleOf(id));
    game.frames(3);
    // A heartbeat shows windows anew: that may hide it once, and not twice.
    const lines = [1500, 1500].flatMap(wait => {
      // Each round begins its own watch, and the function it returns is asked after 1.5 seconds
      // which lines have stood still.
      const standingIn = view && watchClocks(view);
      game.wait(wait);
      return standingIn?.() ?? [];
    });
    GameGlobal.viewer.closeAll();
    return lines.map(line => `${id} ${line}`);
  });
  expect(standing).toEqual([]);
});
