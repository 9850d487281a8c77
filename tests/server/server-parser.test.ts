/*
 * The client's own parser and the server's are set against each other: what one writes, the other
 * has to read back unchanged. Frames put together by hand then show what the server refuses. Both
 * parsers are made anew for each test, because they remember the sequence of frames and, on the
 * server's side, bytes of an unfinished one. What the client understands ends up in `received`.
 */
import { beforeEach, expect, test } from 'vitest';
import { MessageSchema } from '#codec/MessageSchema';
import { CustomProtoParser } from '#core/network/CustomProtoParser';
import { ServerConst } from '#data/const/ServerConst';
import { messages } from '#data/messages';
import { schemaOf } from '#data/messages/schemaOf';
import { provideServices } from '#tests/bench/services';
import { ServerParser } from '../../server/world/ServerParser.ts';

const { CS_HEART_BEAT, CS_CREATE_ROLE, SC_ROLE_LIST } = ServerConst.MESSAGE_ID;
const ROLE = { name: '叶凡', sex: 1, camp: 2, zhenying: 3 };

/**
 * Called for a field that a record lacks when it is written; its message carries the name that the
 * last test looks for.
 */
const schema = new MessageSchema(field => {
  throw new Error(`The reply lacks ${field}`);
});
schema.load(schemaOf(Object.assign({}, ...Object.values(messages))));

let client: CustomProtoParser;
let server: ServerParser;
let received: unknown[];

beforeEach(() => {
  received = [];
  class Socket {
    /**
     * Each call is kept as a list of its arguments, here the id and the record.
     */
    dispatchMessage = (...reply: unknown[]) => received.push(reply);
  }
  provideServices({ socket: Socket as never });
  client = new CustomProtoParser();
  for (const described of Object.values(messages)) client.loadSchema(schemaOf(described));
  server = new ServerParser(schema);
});

test('client and server understand each other, however the bytes are cut', () => {
  const sent = [client.write(CS_HEART_BEAT, {}), client.write(CS_CREATE_ROLE, ROLE)];
  const stream = new Uint8Array(sent.flatMap(frame => [...(frame ?? [])]));
  // A frame without payload has 7 bytes: four of length, one of sequence, two of id. The cut at 9
  // thus falls inside the length of the second frame, and the parser must keep those two bytes for
  // the next call.
  const requests = [...server.read(stream.slice(0, 9)), ...server.read(stream.slice(9))];
  expect(requests).toEqual([
    { id: CS_HEART_BEAT, record: {} },
    { id: CS_CREATE_ROLE, record: ROLE },
  ]);

  // The role id is 2 ** 32 + 4, so it would not survive being cut to 32 bits.
  const roles = [{ roleId: 4_294_967_300, name: '叶凡', level: 30, sex: 1 }];
  client.read(server.write(SC_ROLE_LIST, { roles }), false);
  expect(received).toEqual([[SC_ROLE_LIST, { roles }]]);
});

test('the sequence goes on from any start and over its end', () => {
  // The server never gets these frames, so the first one it reads has a number far from the
  // beginning.
  for (let i = 0; i < 126; i++) client.write(CS_HEART_BEAT, {});
  for (let i = 0; i < 4; i++) {
    expect([...server.read(client.write(CS_HEART_BEAT, {}) as Uint8Array)]).toHaveLength(1);
  }
});

// Length, sequence byte, id and payload of a frame that no client sends.
test.each([
  ['an unknown id', [0, 0, 0, 0, 0, 0, 1], 'request 1'],
  ['a short payload', [0, 0, 0, 1, 0, 0x2b, 0x04, 9], 'too short'],
  ['a payload left over', [0, 0, 0, 1, 0, 0x27, 0x10, 9], 'too long'],
  ['an absurd length', [0, 1, 0, 1, 0, 0x27, 0x10], '65537 bytes'],
  ['a repeated frame', [0, 0, 0, 0, 5, 0x27, 0x10, 0, 0, 0, 0, 5, 0x27, 0x10], 'out of sequence'],
])('%s is an error', (_, frame, message) => {
  // The frames are read lazily, so they must be spread for the error to come. The absurd length is
  // refused although none of its bytes have arrived.
  expect(() => [...server.read(new Uint8Array(frame))]).toThrow(message);
});

test('a reply without one of its fields is never sent', () => {
  expect(() => server.write(SC_ROLE_LIST, {} as never)).toThrow('roles');
});
