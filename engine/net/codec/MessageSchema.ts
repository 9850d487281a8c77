/** The layout of every message: field lists from the schema files, and the codecs made from them. */
import type { ByteBuffer } from '../ByteBuffer.ts';
import { fitting } from './fitting.ts';
import { type Codec, type FixedCodec, SCALARS, type ScalarName } from './scalars.ts';

/** Pairs of a field's name and its type, in wire order. */
export type FieldList = readonly (readonly [name: string, type: string])[];

/**
 * A schema file. Two keys are reserved for the messages that the server sends and for those that the client
 * sends, by id; every other key names a record type.
 */
export interface SchemaFile {
  receive?: Record<string, FieldList>;
  send?: Record<string, FieldList>;
  [recordType: string]: FieldList | Record<string, FieldList> | undefined;
}

/** Before the name of a type: a list of it. */
export const LIST_MARK = '*';
const LONGEST_LIST = 0x7fff;

/** A decoded message, or a part of one. */
export type MessageRecord = Record<string, unknown>;

/** Of names that no type has; lists of lists are among them. */
const NOTHING: Codec = { read: () => ({}), write: () => {} };

export class MessageSchema {
  private readonly recordTypes: Record<string, FieldList> = {};
  private readonly receiveTable: Record<string, FieldList> = {};
  private readonly sendTable: Record<string, FieldList> = {};
  private readonly onMissing: (field: string) => void;
  private readonly isCareful: boolean;
  /** Made on first use, by type name or field list. */
  private readonly codecs = new Map<string | FieldList, Codec>();

  /**
   * `onMissing` hears of fields that a record to be written lacks; nothing is written for them. Whoever `isCareful` sends no
   * number that its field can't hold.
   */
  constructor(onMissing: (field: string) => void, isCareful = false) {
    this.onMissing = onMissing;
    this.isCareful = isCareful;
  }

  /** Adds a schema file; what it names again replaces what an earlier one said. */
  load(schema: string | SchemaFile): void {
    const file: SchemaFile = typeof schema === 'string' ? JSON.parse(schema) : schema;
    const { receive, send, ...recordTypes } = file;
    Object.assign(this.recordTypes, recordTypes);
    Object.assign(this.receiveTable, receive);
    Object.assign(this.sendTable, send);
    this.codecs.clear();
  }

  /** The codec of a message that the client sends, if the schema has one. */
  request(id: number): Codec<MessageRecord> | undefined {
    return this.message(this.sendTable[id]);
  }

  /** The codec of a message that the server sends, if the schema has one. */
  reply(id: number): Codec<MessageRecord> | undefined {
    return this.message(this.receiveTable[id]);
  }

  private message(fields: FieldList | undefined): Codec<MessageRecord> | undefined {
    return fields && (this.codecOf(fields) as Codec<MessageRecord>);
  }

  private codecOf(type: string | FieldList): Codec {
    const known = this.codecs.get(type);
    if (known) return known;
    // Stands in while a type that contains itself is being made.
    this.codecs.set(type, { read: b => codec.read(b), write: (b, value) => codec.write(b, value) });
    const codec = typeof type === 'string' ? this.typeCodec(type) : this.recordCodec(type);
    this.codecs.set(type, codec);
    return codec;
  }

  private typeCodec(type: string): Codec {
    if (Object.hasOwn(SCALARS, type)) return SCALARS[type as ScalarName] as Codec;
    const fields = this.recordTypes[type];
    if (fields) return this.recordCodec(fields);
    if (!type.startsWith(LIST_MARK)) return NOTHING;
    const item = type.slice(LIST_MARK.length);
    return listCodec(item.startsWith(LIST_MARK) ? NOTHING : this.codecOf(item));
  }

  private recordCodec(fields: FieldList): Codec {
    const names = fields.map(([name]) => name);
    return makeRecordCodec(
      names,
      fields.map(([name, type]) => this.fieldCodec(name, type)),
      this.onMissing,
    );
  }

  private fieldCodec(name: string, type: string): Codec {
    const item = type.startsWith(LIST_MARK) ? type.slice(LIST_MARK.length) : type;
    if (!Object.hasOwn(SCALARS, item)) return this.codecOf(type);
    const scalar = item as ScalarName;
    const codec = fitting(name, scalar, SCALARS[scalar] as Codec, this.isCareful);
    return item === type ? codec : listCodec(codec);
  }
}

function listCodec({ read, write }: Codec): Codec {
  return {
    read(buffer) {
      const count = buffer.readInt16();
      const list: unknown[] = [];
      for (let i = 0; i < count; i++) list.push(read(buffer));
      return list;
    },
    write(buffer, value) {
      const list = value as readonly unknown[];
      if (list.length > LONGEST_LIST) throw new RangeError(`A message cannot hold a list of ${list.length}`);
      buffer.writeUint16(list.length);
      for (const item of list) write(buffer, item);
    },
  };
}

/**
 * Functions that spell out the fields of a record are several times faster than a loop over its names, so each record
 * type gets its own. Hosts that forbid generated code take the loop.
 */
function makeRecordCodec(
  names: readonly string[],
  codecs: readonly Codec[],
  onMissing: (field: string) => void,
): Codec {
  const loop = loopCodec(names, codecs, onMissing);
  try {
    const runs = runsOf(codecs);
    const make = new Function(
      'codecs',
      'loop',
      `${codecs.map((_, i) => `const { read: read${i}, write: write${i}, get: get${i}, set: set${i} } = codecs[${i}];`).join('\n')}
      return {
        read(buffer) {
          const view = buffer.view;
          let at = 0;
          return { ${runs.map(run => readRun(run, names)).join(', ')} };
        },
        write(buffer, given) {
          const record = given ?? {};
          let at = 0;
          ${runs.map(run => writeRun(run, names)).join('\n')}
        }
      };`,
    );
    return make(codecs, loop);
  } catch {
    return { read: loop.read, write: (buffer, value) => loop.write(buffer, value, 0, names.length) };
  }
}

/** Fields next to each other that can be read and written in one go: from, up to, and where in the bytes each lies. */
interface Run {
  readonly from: number;
  readonly offsets: readonly number[];
  /** Of all together; 0 for a single field whose size isn't known before. */
  readonly size: number;
}

function runsOf(codecs: readonly Codec[]): Run[] {
  const runs: Run[] = [];
  for (const [i, codec] of codecs.entries()) {
    const last = runs.at(-1);
    const size = 'size' in codec ? (codec as FixedCodec).size : 0;
    if (size > 0 && last && last.size > 0) {
      runs[runs.length - 1] = { ...last, offsets: [...last.offsets, last.size], size: last.size + size };
    } else runs.push({ from: i, offsets: [0], size });
  }
  return runs;
}

function readRun({ from, offsets, size }: Run, names: readonly string[]): string {
  return offsets
    .map((offset, n) => {
      const i = from + n;
      const start = n === 0 ? `at = buffer.pass(${size}), ` : '';
      return `${JSON.stringify(names[i])}: ${size > 0 ? `(${start}get${i}(view, at + ${offset}))` : `read${i}(buffer)`}`;
    })
    .join(', ');
}

/** What lacks a value is left to the loop, which tells of it. */
function writeRun({ from, offsets, size }: Run, names: readonly string[]): string {
  const fields = offsets.map((_, n) => from + n);
  return `{
    const ${fields.map(i => `value${i} = record[${JSON.stringify(names[i])}]`).join(', ')};
    if (${fields.map(i => `value${i} == null`).join(' || ')}) loop.write(buffer, record, ${from}, ${from + fields.length});
    else {
      ${
        size > 0
          ? `at = buffer.extend(${size});
      const view = buffer.view;
      ${fields.map((i, n) => `set${i}(view, at + ${offsets[n]}, value${i});`).join('\n')}`
          : `write${from}(buffer, value${from});`
      }
    }
  }`;
}

function loopCodec(names: readonly string[], codecs: readonly Codec[], onMissing: (field: string) => void) {
  return {
    read(buffer: ByteBuffer): MessageRecord {
      const record: MessageRecord = {};
      for (const [i, name] of names.entries()) record[name] = codecs[i]?.read(buffer);
      return record;
    },
    /** The fields from one on, up to another. */
    write(buffer: ByteBuffer, value: unknown, from: number, to: number): void {
      const record = (value ?? {}) as MessageRecord;
      for (let i = from; i < to; i++) {
        const name = names[i] as string;
        if ((record[name] ?? null) === null) onMissing(name);
        else codecs[i]?.write(buffer, record[name]);
      }
    },
  };
}
