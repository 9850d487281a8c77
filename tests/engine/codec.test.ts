import { beforeEach, describe, expect, test, vi } from 'vitest';
import { MessageSchema } from '#codec/MessageSchema';
import type { ScalarName } from '#codec/scalars';
import { GameGlobal } from '#core/GameGlobal';
import { hostPage } from '#core/HostPage';
import { CustomProtoParser } from '#core/network/CustomProtoParser';
import { ServerConst } from '#data/const/ServerConst';
import { ByteBuffer, onHandlerError } from '#engine';
import { host, provideServices } from '#tests/bench/services';

const { CS_HEART_BEAT, SC_SERVER_TIME } = ServerConst.MESSAGE_ID;

/** What the parser dispatches, as [id, record]. */
let received: [number, unknown][];
let parser: CustomProtoParser;

beforeEach(() => {
  received = [];
  class Socket {
    dispatchMessage = (id: number, record: unknown) => received.push([id, record]);
  }
  provideServices({ socket: Socket as never });
  // A new parser for each test, so that layouts, a half-read frame and the sequence number do not
  // carry over.
  parser = new CustomProtoParser();
});

const bytes = (...values: number[]) => new Uint8Array(values);
const text = (value: string) => [...new TextEncoder().encode(value)];

/** The frame of a reply, with a payload of these bytes. */
const reply = (id: number, ...payload: number[]) =>
  bytes(0, 0, payload.length >> 8, payload.length & 255, id >> 8, id & 255, ...payload);

// Each value in the bytes that stand for it.
const SCALARS: [ScalarName, unknown, number[]][] = [
  ['int8', -2, [0xfe]],
  ['uint8', 254, [0xfe]],
  ['int16', -2, [0xff, 0xfe]],
  ['short', -2, [0xff, 0xfe]],
  ['uint16', 65534, [0xff, 0xfe]],
  ['ushort', 65534, [0xff, 0xfe]],
  ['int32', -2, [0xff, 0xff, 0xff, 0xfe]],
  ['uint32', 4294967294, [0xff, 0xff, 0xff, 0xfe]],
  ['int64', 4294967296, [0, 0, 0, 1, 0, 0, 0, 0]],
  ['int64', 1767225600123, [0, 0, 1, 0x9b, 0x76, 0xda, 0xa8, 0x7b]],
  ['int64', -1, [0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff]],
  ['uint64', 3000000000, [0, 0, 0, 0, 0xb2, 0xd0, 0x5e, 0]],
  ['float', 1.5, [0x3f, 0xc0, 0, 0]],
  ['double', -0.5, [0xbf, 0xe0, 0, 0, 0, 0, 0, 0]],
  ['bool', true, [1]],
  ['string', '破a', [0, 4, ...text('破a')]],
  ['string', '', [0, 0]],
];

test.each(SCALARS)('%s %s travels alone, in lists and in records', (type, value, wire) => {
  const layout = [
    ['one', type],
    ['many', `*${type}`],
    ['pair', 'Pair'],
    ['last', 'uint8'],
  ];
  parser.loadSchema({ receive: { 300: layout }, send: { 300: layout }, Pair: [['half', type]] } as never);
  const record = { one: value, many: [value, value], pair: { half: value }, last: 7 };
  // A list begins with a two-byte count, and a nested record adds nothing of its own. The closing
  // 7 would come out wrong if an earlier field took a byte too many or too few.
  const payload = [...wire, 0, 2, ...wire, ...wire, ...wire, 7];

  const frame = parser.write(300, record);
  // The length counts the payload only, not the head. The id 300 is 1 × 256 + 44.
  expect([...(frame ?? [])]).toEqual([0, 0, 0, payload.length, 0, 1, 44, ...payload]);
  parser.read(reply(300, ...payload), false);
  expect(received).toEqual([[300, record]]);
});

test('a host that forbids generated code gets the same frames', () => {
  const layout = {
    receive: {
      5: [
        ['a', 'int8'],
        ['b', '*string'],
      ],
    },
    send: {
      5: [
        ['a', 'int8'],
        ['b', '*string'],
      ],
    },
  };
  const forbid = () => {
    throw new EvalError('forbidden');
  };
  // Has to be in place before the schema is loaded and stay until both directions have run, as
  // code could be generated at any of these steps.
  vi.stubGlobal('Function', forbid);
  parser.loadSchema(layout as never);
  const frame = parser.write(5, { b: ['x'] });
  parser.read(reply(5, 9, 0, 1, 0, 1, 120), false);
  vi.unstubAllGlobals();
  // Field `a` was not given and is left out, so the payload is 5 bytes: a count of 1, a text
  // length of 1 and the letter x.
  expect([...(frame ?? [])]).toEqual([0, 0, 0, 5, 0, 0, 5, 0, 1, 0, 1, 120]);
  expect(received).toEqual([[5, { a: 9, b: ['x'] }]]);
});

test('high words are held down so that numbers stay exact', () => {
  parser.loadSchema({ receive: { 1: [['n', 'uint64']] } } as never);
  // The high word is cut to 2097150, just under 2 ** 21. The result then stays below 2 ** 53, up
  // to which a number holds integers exactly.
  parser.read(reply(1, 0xff, 0xff, 0xff, 0xff, 0, 0, 0, 3), false);
  expect(received).toEqual([[1, { n: 2 ** 32 * 2097150 + 3 }]]);
});

test('a later schema replaces what it names again and keeps the rest', () => {
  parser.loadSchema({
    receive: { 1: [['old', 'Point']], 2: [['at', 'Point']] },
    Point: [['x', 'int8']],
  } as never);
  // A schema may also come as JSON text. Message 2 was loaded with the old `Point` and is not
  // named again, yet it has to read with the new one.
  parser.loadSchema('{"receive":{"1":[["new","int8"]]},"Point":[["x","int8"],["y","int8"]]}');
  parser.read(reply(1, 5), false);
  parser.read(reply(2, 5, 6), false);
  expect(received).toEqual([
    [1, { new: 5 }],
    [2, { at: { x: 5, y: 6 } }],
  ]);
});

test('a type may hold lists of itself, and an unknown one reads as an empty record', () => {
  const tree = [
    ['id', 'int8'],
    ['below', '*Tree'],
    ['odd', 'Nothing'],
    ['lists', '**int8'],
  ];
  parser.loadSchema({
    receive: { 1: tree },
    Tree: [
      ['id', 'int8'],
      ['below', '*Tree'],
    ],
  } as never);
  // Traced: id 1, a count of 1, then the inner tree with id 2 and a count of 0. `odd` takes no
  // bytes because its type is unknown. The last two bytes count one item in `lists`, and that item
  // is empty because lists of lists are not a known type either.
  parser.read(reply(1, 1, 0, 1, 2, 0, 0, 0, 1), false);
  expect(received).toEqual([[1, { id: 1, below: [{ id: 2, below: [] }], odd: {}, lists: [{}] }]]);
});

describe('the stream of replies', () => {
  const errors: unknown[] = [];
  beforeEach(() => {
    errors.length = 0;
    onHandlerError(error => errors.push(error));
    parser.loadSchema({ receive: { 1: [['n', 'int8']], 2: [] } } as never);
  });

  test('frames are found wherever the data is cut', () => {
    const stream = [...reply(1, 5), ...reply(2), ...reply(1, 6)];
    // From single bytes up to all 20 at once, so cuts fall within lengths, ids and payloads.
    for (let size = 1; size <= stream.length; size++) {
      received = [];
      for (let at = 0; at < stream.length; at += size)
        parser.read(bytes(...stream.slice(at, at + size)), false);
      expect(received).toEqual([
        [1, { n: 5 }],
        [2, {}],
        [1, { n: 6 }],
      ]);
    }
  });

  // Only the short reply is an error. One without a layout is passed over by its length, and
  // surplus bytes are ignored.
  test.each([
    ['without a layout', reply(3, 1, 2), 0],
    ['too short for its layout', reply(1), 1],
    ['longer than its layout', reply(1, 5, 6), 0],
  ])('a reply %s does not harm the next one', (_, frame, failures) => {
    parser.read(bytes(...frame, ...reply(1, 7)), false);
    expect(received.at(-1)).toEqual([1, { n: 7 }]);
    expect(errors).toHaveLength(failures);
  });

  test('a failing handler is reported and the next reply goes on', () => {
    const { socket } = GameGlobal;
    const dispatch = socket.dispatchMessage;
    // Records the reply before it throws, so the list shows that the first one did arrive.
    socket.dispatchMessage = (id, record) => {
      dispatch(id, record);
      if (received.length === 1) throw new Error('broken handler');
    };
    // The data ends three bytes into the second reply. The error must not lose this rest, which
    // the next call completes.
    parser.read(bytes(...reply(1, 5), ...reply(1, 6).slice(0, 3)), false);
    parser.read(reply(1, 6).slice(3), false);
    socket.dispatchMessage = dispatch;
    expect(received).toEqual([
      [1, { n: 5 }],
      [1, { n: 6 }],
    ]);
    expect(errors).toEqual([new Error('broken handler')]);
  });

  test('an absurd length is an error at once, not an endless wait', () => {
    // Waiting for so many bytes would hold up all later replies, so the length is checked before
    // the payload has come.
    expect(() => parser.read(bytes(0x7f, 255, 255, 255, 0, 1), false)).toThrow('2147483647 bytes');
  });

  test('where messages hold whole frames, a broken one is dropped with the next', () => {
    // One byte short. If the rest were kept, as it is with `false`, the first byte of the next
    // message would complete it as a reply with `n` 0.
    parser.read(reply(1, 5).slice(0, 6), true);
    parser.read(reply(1, 6), true);
    expect(received).toEqual([[1, { n: 6 }]]);
  });
});

describe('requests', () => {
  beforeEach(() =>
    parser.loadSchema({
      send: {
        9: [
          ['a', 'int8'],
          ['b', 'int8'],
        ],
        10000: [],
      },
    } as never),
  );

  test('the sequence byte runs from 0 to 127, over requests that are really sent', () => {
    const sent = Array.from({ length: 130 }, () => {
      // Message 8 has no layout, so nothing is sent, and it must not use up a number.
      expect(parser.write(8, {})).toBeNull();
      // Byte 4 of a request is its sequence number.
      return parser.write(10000, {})?.[4];
    });
    expect(sent).toEqual([...Array(128).keys(), 0, 1]);
  });

  test('a missing field is left out with a warning', () => {
    const lines = vi.spyOn(console, 'log').mockImplementation(() => {});
    // The warning is given in debug mode.
    host.debug = true;
    // The payload is the single byte for `b`. Nothing stands in for `a`, and `c` is passed over
    // without a word, as the layout does not know it.
    expect([...(parser.write(9, { b: 2, c: 3 }) ?? [])]).toEqual([0, 0, 0, 1, 0, 0, 9, 2]);
    expect(lines).toHaveBeenCalledExactlyOnceWith('CustomProtoParser', expect.stringMatching(/field a$/));
    lines.mockRestore();
  });

  test('a list that its count cannot tell is refused', () => {
    parser.loadSchema({ send: { 9: [['list', '*int8']] } } as never);
    // 32,768 is one more than a signed 16-bit count can hold.
    expect(() => parser.write(9, { list: Array(32768).fill(0) })).toThrow('32768');
    // Still 0: the refused request took no sequence number. Message 10000 is known from the hook
    // above, since a later schema adds to the earlier one.
    expect(parser.write(10000, {})?.[4]).toBe(0);
  });
});

test('messages are logged when the page asks for it, but never the heartbeat and the server time', () => {
  const lines = vi.spyOn(console, 'log').mockImplementation(() => {});
  host.debug = true;
  parser.loadSchema({
    send: { 1: [], [CS_HEART_BEAT]: [] },
    receive: { 2: [], [SC_SERVER_TIME]: [] },
  } as never);
  const talk = () => {
    for (const id of [1, CS_HEART_BEAT]) parser.write(id, {});
    for (const id of [2, SC_SERVER_TIME]) parser.read(reply(id), false);
    // Keeps the second and third argument of each line, which are the kind of event and the id.
    return lines.mock.calls.map(line => line.slice(1, 3));
  };
  // Debug mode alone does not log messages.
  expect(talk()).toEqual([]);
  // Set after the parser was made, so the switch has to be read when a message passes. A reply
  // gives two lines, one as it arrives and one when it is decoded.
  hostPage._game_const_ = { logMessages: true };
  expect(talk()).toEqual([
    ['Sent', 1],
    ['Received', 2],
    ['Decoded', 2],
  ]);
  lines.mockRestore();
});

test('what a field cannot hold is refused by its name, and an absent record lets the rest go', () => {
  const missing: string[] = [];
  const schema = new MessageSchema(field => missing.push(field), true);
  schema.load({
    Inner: [['level', 'int32']],
    receive: {
      1: [
        ['inner', 'Inner'],
        ['rank', 'int16'],
        ['name', 'string'],
      ],
    },
  });
  const write = (record: Record<string, unknown>) => {
    const buffer = new ByteBuffer();
    // Writes with the layout of a reply, which gives the bare payload without a head.
    schema.reply(1)?.write(buffer, record);
    return [...buffer.bytes];
  };
  // An `int16` ends at 32,767. Without the check the value would wrap and arrive as another
  // number.
  expect(() => write({ inner: { level: 1 }, rank: 40_000, name: '' })).toThrow('rank');
  // The error names the inner field itself, not the record that holds it.
  expect(() => write({ inner: { level: Number.NaN }, rank: 4, name: '' })).toThrow('level');
  expect(() => write({ inner: { level: 1 }, rank: 4, name: 5 })).toThrow('name');
  // A null record writes no bytes and is reported by its name. What is left is the rank in two
  // bytes and the name with its length. The refused writes above have added nothing to `missing`.
  expect([write({ inner: null, rank: 4, name: 'a' }), missing]).toEqual([[0, 4, 0, 1, 97], ['inner']]);
});
