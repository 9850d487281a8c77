/** Parts the configuration tables into files of like size. */

/** The loading bar moves on with every part. */
const FEWEST_PARTS = 3;
/** Characters of JSON: a phone opens a part of this size without a hitch. */
const PART_SIZE = 500_000;

/** Gives the JSON text of each part. */
export function tableParts(tables: Readonly<Record<string, object>>): string[] {
  const entries = Object.entries(tables).map(
    ([name, table]) => `${JSON.stringify(name)}:${JSON.stringify(table)}`,
  );
  const total = entries.reduce((sum, entry) => sum + entry.length, 0);
  const count = Math.max(FEWEST_PARTS, Math.ceil(total / PART_SIZE));
  const parts = Array.from({ length: count }, (): string[] => []);
  let before = 0;
  for (const entry of entries) {
    // A table belongs to the part in which its middle lies.
    parts[Math.floor(((before + entry.length / 2) / total) * count)]?.push(entry);
    before += entry.length;
  }
  return parts.map(part => `{${part.join()}}`);
}
