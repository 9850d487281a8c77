/** Runs the benchmarks of `tools/bench/`. Each compares two things in one run, so a slow machine changes nothing. */
import { readdirSync } from 'node:fs';

export interface Benchmark {
  readonly what: string;
  readonly against: string;
  /** The ratio of the two times that should not be exceeded. */
  readonly aim: number;
  /** How far the ratio of two things that cost the same strays from 1. */
  readonly spread?: number;
  /** Of what is counted, if it isn't milliseconds. */
  readonly unit?: string;
  /** Of each, taken in turns. */
  measure(): Promise<{ ours: number; theirs: number }>;
}

const folder = new URL('./bench/', import.meta.url);
const wanted = process.argv.slice(2);
const files = readdirSync(folder)
  .filter(file => file.endsWith('.ts'))
  .filter(file => wanted.length === 0 || wanted.some(name => file.includes(name)));
const benchmarks: Benchmark[] = await Promise.all(
  files.map(async file => (await import(new URL(file, folder).href)).default),
);

async function row(benchmark: Benchmark): Promise<Record<string, string>> {
  const start = performance.now();
  const { ours, theirs } = await benchmark.measure();
  console.log(`${benchmark.what}: ${Math.round((performance.now() - start) / 1000)} s`);
  const ratio = (ours / theirs).toFixed(2);
  return {
    what: benchmark.what,
    against: benchmark.against,
    both: `${ours.toFixed(3)} / ${theirs.toFixed(3)} ${benchmark.unit ?? 'ms'}`,
    ratio,
    aim: benchmark.aim.toFixed(2),
    // By the figure that is shown.
    '': Number(ratio) <= benchmark.aim + (benchmark.spread ?? 0) ? 'ok' : 'too much',
  };
}

// Counts come out the same on a busy machine; times want it for themselves.
const rows = await Promise.all(benchmarks.filter(({ unit }) => unit).map(row));
for (const benchmark of benchmarks) if (!benchmark.unit) rows.push(await row(benchmark));
console.table(rows);
