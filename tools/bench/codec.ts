/** What it costs to write and read a full bag, against a well-known binary format with the same fields. */
import protobuf from 'protobufjs';
import { FrameBuffer } from '#codec/FrameBuffer';
import { MessageSchema } from '#codec/MessageSchema';
import { makeFrame } from '#codec/makeFrame';
import { ServerConst } from '#data/const/ServerConst';
import { schemaOf } from '#data/messages/schemaOf';
import type { Field, Fields, RecordOf } from '../../data/messages/Messages.ts';
import { item } from '../../data/messages/Records.ts';
import type { Benchmark } from '../bench.ts';

const { SC_BAG_DATA_LIST } = ServerConst.MESSAGE_ID;
/**
 * An array around a field means that it repeats. Both formats take their fields from this one
 * description, so they carry the same data.
 */
const bagList = { bags: [{ kind: 'int32', items: [item] }] } as const satisfies Fields;

const ROUNDS = 40;
const RUNS_PER_ROUND = 20;

export default {
  what: 'writing and reading a bag list with 1,000 items',
  against: 'the same with protobufjs',
  aim: 0.4,
  async measure() {
    const bags = { bags: [{ kind: 1, items: Array.from({ length: 1000 }, (_, i) => makeItem(i)) }] };
    const ours = ownFormat(bags);
    const theirs = protobufFormat(bags);
    // Both take turns in each round, so a slow spell hits both. The lowest of 40 rounds counts,
    // each a mean of 20 runs, which drops rounds that something else held up.
    const best = { ours: Number.POSITIVE_INFINITY, theirs: Number.POSITIVE_INFINITY };
    for (let round = 0; round < ROUNDS; round++) {
      best.ours = Math.min(best.ours, time(ours));
      best.theirs = Math.min(best.theirs, time(theirs));
    }
    return best;
  },
} satisfies Benchmark;

/** Milliseconds of one run. */
function time(run: () => void): number {
  const start = performance.now();
  for (let i = 0; i < RUNS_PER_ROUND; i++) run();
  return (performance.now() - start) / RUNS_PER_ROUND;
}

/** Most items are plain ones; some are equipment with gems and enchantments. */
function makeItem(i: number): RecordOf<typeof item> {
  const line = { position: 1, attr: { type: 5, value: 1200 }, flag: false, enchantId: 3, randomAttrId: 0 };
  // Item 7 is plain, with a count of 259 (7 × 37). Item 10 has a count of 1, four gems and an
  // extra value; item 20 has two enchantments as well, and item 100 is also ascended. Each `uid`
  // needs more than 32 bits.
  return {
    uid: 7_000_000_000_000 + i,
    itemId: 10_000 + i,
    count: i % 10 === 0 ? 1 : i * 37,
    serverExtra: 0,
    equipInfo: {
      level: i % 120,
      refine: i % 7,
      star: i % 5,
      train: 0,
      exp: 0,
      gems: i % 10 === 0 ? [1, 2, 3, 4].map(pos => ({ pos, value: 6 })) : [],
      enchantAttrs: i % 20 === 0 ? [line, line] : [],
      enchantCandidates: [],
      ascended: i % 50 === 0,
      boundGroup: 0,
      randomAttrs: [],
      extraValues: i % 10 === 0 ? [{ type: 1, value: 12 }] : [],
    },
  };
}

function ownFormat(record: RecordOf<typeof bagList>): () => void {
  const schema = new MessageSchema(field => {
    throw new Error(`The record lacks ${field}`);
  });
  schema.load(schemaOf({ SC_BAG_DATA_LIST: bagList }));
  const codec = schema.reply(SC_BAG_DATA_LIST);
  if (!codec) throw new Error('The schema lacks the bag list');
  // Made once, outside the returned function, so that its setup isn't timed. Each run appends one
  // frame and takes it out again.
  const frames = new FrameBuffer(6, 2 ** 24);
  return () => {
    frames.append(makeFrame(SC_BAG_DATA_LIST, codec, record));
    const frame = frames.next();
    // Moves past the first two bytes, so that the codec reads on from behind them.
    frame?.readUint16();
    if (frame) codec.read(frame);
  };
}

function protobufFormat(record: RecordOf<typeof bagList>): () => void {
  // Large numbers as plain numbers, as in the game; its own number objects would cost it more time.
  protobuf.util.Long = undefined as never;
  // The library chose its way of reading large numbers when it loaded; without this call it would
  // not notice that `Long` is gone.
  protobuf.configure();
  const bags = protobuf.Root.fromJSON({ nested: { Bags: messageType(bagList) } }).lookupType('Bags');
  return () => {
    bags.decode(bags.encode(record).finish());
  };
}

function messageType(described: Fields): protobuf.IType {
  const fields: Record<string, protobuf.IField> = {};
  const nested: Record<string, protobuf.IType> = {};
  // Field numbers in protobuf start at 1, hence `index + 1` below. From `bagList`, `bags` becomes
  // repeated field 1 of type `T0`; inside `T0`, `kind` is field 1 and `items` repeated field 2 of
  // type `T1`.
  for (const [index, [name, field]] of Object.entries(described).entries()) {
    const repeated = Array.isArray(field);
    const single: Exclude<Field, readonly unknown[]> = repeated ? field[0] : field;
    if (typeof single === 'object') nested[`T${index}`] = messageType(single);
    // Protobuf has no one-byte integer. Other names go through unchanged, so they have to be types
    // that it knows.
    const type = typeof single === 'object' ? `T${index}` : single.replace(/^uint8$/, 'uint32');
    fields[name] = { type, id: index + 1, ...(repeated && { rule: 'repeated' }) } as protobuf.IField;
  }
  return { fields, nested };
}
