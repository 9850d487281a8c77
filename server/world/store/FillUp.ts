/** Gives records of earlier versions the fields that have come since. */

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** A list, or records by their numbers. */
const isList = (value: unknown): boolean =>
  Array.isArray(value) || (isRecord(value) && Object.keys(value).every(key => /^\d+$/.test(key)));

/** What a new field holds that stands for nothing. */
function blank(model: unknown): unknown {
  if (Array.isArray(model)) return [];
  if (isRecord(model)) {
    return isList(model)
      ? {}
      : Object.fromEntries(Object.entries(model).map(([key, value]) => [key, blank(value)]));
  }
  return { number: 0, string: '', boolean: false }[typeof model as string] ?? null;
}

/**
 * Fills up the records in the lists of a part, at any depth; what the lists hold stays as it is. `model` is the part of a
 * role that has everything: a field that all its records of a list have belongs to each of them.
 */
export function fillUpLists(part: unknown, model: unknown): void {
  if (typeof part !== 'object' || part === null || typeof model !== 'object' || model === null) return;
  if (!isList(part) || !isList(model)) {
    const models = model as Record<string, unknown>;
    for (const [key, value] of Object.entries(part)) fillUpLists(value, models[key]);
    return;
  }
  const [first, ...others] = Object.values(model).filter(isRecord);
  if (!first || isList(first)) return;
  const fields = Object.entries(first).filter(([key]) => others.every(other => key in other));
  for (const entry of Object.values(part).filter(isRecord)) {
    for (const [key, value] of fields) entry[key] ??= blank(value);
    fillUpLists(entry, first);
  }
}
