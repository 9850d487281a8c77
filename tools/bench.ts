/** Runs the benchmarks of `tools/bench/`. Each compares two things in one run, so a slow machine changes nothing. */
import { readdirSync } from 'node:fs';

export interface Benchmark {
  readonly what: string;
  readonly against: string;
  /** The ratio of the two times that should not be exceeded. */
  readonly aim: number;
  /** How far the ratio of two things that cost the same strays from 1. */
  readonly spread?: number;
  /** Of what is measured, if not milliseconds. */
  readonly unit?: string;
  /** Of each, taken in turns. */
  measure(): Promise<{ ours: number; theirs: number }>;
}

const folder = new URL('./bench/', import.meta.url);
const files = readdirSync(folder).filter(file => file.endsWith('.ts'));
const wanted = process.argv.slice(2);
const rows: Record<string, string | number>[] = [];

for (const file of files) {
  if (wanted.length > 0 && !wanted.some(name => file.includes(name))) continue;
  const benchmark: Benchmark = (await import(new URL(file, folder).href)).default;
  console.log(`${benchmark.what} …`);
  const { ours, theirs } = await benchmark.measure();
  const ratio = ours / theirs;
  rows.push({
    what: benchmark.what,
    against: benchmark.against,
    both: `${ours.toFixed(3)} / ${theirs.toFixed(3)} ${benchmark.unit ?? 'ms'}`,
    ratio: ratio.toFixed(2),
    aim: benchmark.aim.toFixed(2),
    // By the figure that is shown.
    '': Number(ratio.toFixed(2)) <= benchmark.aim + (benchmark.spread ?? 0) ? 'ok' : 'too much',
  });
}
console.table(rows);
