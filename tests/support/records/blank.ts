/** Records of the wire format with nothing in them, for tests that care about a few fields only. */
import type { Field, Fields, RecordOf } from '#data/messages/Messages';

/** Numbers are 0, texts and lists empty. */
export function blank<const Described extends Fields>(
  described: Described,
  filled: Partial<RecordOf<Described>> = {},
): RecordOf<Described> {
  const fields = Object.entries(described).map(([name, field]) => [name, nothingOf(field)]);
  return Object.assign(Object.fromEntries(fields), filled) as RecordOf<Described>;
}

function nothingOf(field: Field): unknown {
  if (Array.isArray(field)) return [];
  if (typeof field === 'object') return blank(field as Fields);
  if (field === 'string') return '';
  return field === 'bool' ? false : 0;
}
