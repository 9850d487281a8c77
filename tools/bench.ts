/**
 * Runs the benchmarks of `tools/bench/`, each in a process of its own, so that none changes another's figure. Each compares two things
 * in one run, so a slow machine changes nothing.
 */
import { fork } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { builtFolder } from './builtGame.ts';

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

interface Figures {
  readonly ours: number;
  readonly theirs: number;
}

const folder = new URL('./bench/', import.meta.url);
const load = async (file: string): Promise<Benchmark> => (await import(new URL(file, folder).href)).default;

/** Before the name of the one benchmark that a process is there for. */
const ALONE = '--alone';

function measureAlone(file: string): Promise<Figures> {
  return new Promise((resolve, reject) => {
    const child = fork(import.meta.filename, [ALONE, file]);
    child.once('message', figures => resolve(figures as Figures));
    child.once('exit', () => reject(new Error(`${file} has ended without its figures`)));
  });
}

async function row(file: string, { aim, against, spread = 0, unit = 'ms', what }: Benchmark) {
  const start = performance.now();
  const { ours, theirs } = await measureAlone(file);
  const ratio = (ours / theirs).toFixed(2);
  // The table comes when all is measured, which takes a while.
  console.log(
    `${what}: ${ratio} of ${aim.toFixed(2)}, after ${Math.round((performance.now() - start) / 1000)} s`,
  );
  return {
    what,
    against,
    both: `${ours.toFixed(3)} / ${theirs.toFixed(3)} ${unit}`,
    ratio,
    aim: aim.toFixed(2),
    // By the figure that is shown.
    '': Number(ratio) <= aim + spread ? 'ok' : 'too much',
  };
}

async function runAll(wanted: readonly string[]): Promise<void> {
  const files = readdirSync(folder)
    .filter(file => file.endsWith('.ts'))
    .filter(file => wanted.length === 0 || wanted.some(name => file.includes(name)));
  const benchmarks = await Promise.all(files.map(async file => [file, await load(file)] as const));
  await builtFolder();
  // Counts come out the same on a busy machine; times want it for themselves.
  const rows = await Promise.all(benchmarks.filter(([, { unit }]) => unit).map(one => row(...one)));
  for (const one of benchmarks) if (!one[1].unit) rows.push(await row(...one));
  console.table(rows);
}

const [first, file, ...rest] = process.argv.slice(2);
if (first === ALONE && file) process.send?.(await (await load(file)).measure(), () => process.exit());
else await runAll([first, file, ...rest].filter(name => name !== undefined));
