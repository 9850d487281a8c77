/** Refuses what a field can't hold, and names the field: cut off, it would arrive as something else. */
import type { Codec, ScalarName } from './scalars.ts';

const signed = (bits: number) => [-(2 ** (bits - 1)), 2 ** (bits - 1) - 1] as const;
const unsigned = (bits: number) => [0, 2 ** bits - 1] as const;

const RANGES: Partial<Record<ScalarName, readonly [least: number, most: number]>> = {
  int8: signed(8),
  uint8: unsigned(8),
  int16: signed(16),
  short: signed(16),
  uint16: unsigned(16),
  ushort: unsigned(16),
  int32: signed(32),
  uint32: unsigned(32),
  int64: [-Number.MAX_SAFE_INTEGER, Number.MAX_SAFE_INTEGER],
  uint64: [0, Number.MAX_SAFE_INTEGER],
};

/** Texts are always looked at, numbers only by the careful: on a player's phone a message is better than none. */
export function fitting(field: string, type: ScalarName, codec: Codec, isCareful: boolean): Codec {
  const range = isCareful ? RANGES[type] : undefined;
  if (type !== 'string' && !range) return codec;
  const [least, most] = range ?? [0, 0];
  const check = (value: unknown): void => {
    const fits = range ? Number(value) >= least && Number(value) <= most : typeof value === 'string';
    if (!fits) throw new RangeError(`The field ${field} is of the type ${type} and cannot hold ${value}`);
  };
  const write: Codec['write'] = (buffer, value) => {
    check(value);
    codec.write(buffer, value);
  };
  if (!('set' in codec)) return { ...codec, write };
  const { set } = codec as unknown as { set(view: DataView, at: number, value: unknown): void };
  const checked = (view: DataView, at: number, value: unknown) => {
    check(value);
    set(view, at, value);
  };
  return Object.assign({}, codec, { write, set: checked });
}
