/**
 * Bundles the client's scripts: the main package, and the game package that is loaded by its own script later.
 * Both share their common modules as chunks, so there is one engine and one core however many scripts run, and
 * a script that is asked for again does not run again.
 */
import { basename, dirname, relative } from 'node:path';
import { type BuildOptions, build, type Plugin } from 'esbuild';

export interface Scripts {
  /** What the main package imports, the engine first; then the main package itself. Paths below the output folder. */
  initial: string[];
  main: string;
  /** The game package. */
  game: string;
  /** What it imports, itself included. */
  package: string[];
}

const MAIN = 'src/Main.ts';
const GAME = 'src/game/MainEntry.ts';

/** How scripts are written for players: whatever is measured or looked at elsewhere is built alike. */
export const SCRIPT = {
  bundle: true,
  // Web views since spring 2022: older ones lack `findLast` and its like.
  target: ['chrome97', 'safari15.4'],
  // No `keepNames`: for this target it makes every private field a map, and frames take half as long again.
} as const satisfies BuildOptions;

/**
 * PixiJS would fetch parts of itself for other kinds of browsers and texts, which this game never asks for. Left in, each of them cuts
 * what both packages share into more files, and a player waits for every one.
 */
const oneSharedFile: Plugin = {
  name: 'one shared file',
  setup({ onResolve }) {
    onResolve({ filter: /^\./ }, ({ kind, path }) =>
      kind === 'dynamic-import' ? { path, external: true } : undefined,
    );
  },
};

export async function bundle(outDir: string, options: { minify: boolean }): Promise<Scripts> {
  const { metafile } = await build({
    ...SCRIPT,
    entryPoints: { main: MAIN, subCode: GAME },
    outdir: `${outDir}/js`,
    entryNames: '[name]-[hash]',
    chunkNames: 'shared-[hash]',
    splitting: true,
    format: 'esm',
    minify: options.minify,
    sourcemap: !options.minify,
    metafile: true,
    plugins: [oneSharedFile],
    logLevel: 'warning',
  });
  const outputs = Object.entries(metafile.outputs).map(([file, output]) => ({
    file: relative(outDir, file),
    ...output,
  }));
  const made = (entry: string) => {
    const output = outputs.find(o => o.entryPoint === entry);
    if (!output) throw new Error(`The bundle holds no ${entry}`);
    return output;
  };
  const importsOf = ({ file, imports }: (typeof outputs)[number]) =>
    imports.filter(i => i.kind === 'import-statement').map(i => `${dirname(file)}/${basename(i.path)}`);
  const [main, game] = [made(MAIN), made(GAME)];
  return {
    initial: importsOf(main),
    main: main.file,
    game: game.file,
    package: [...importsOf(game), game.file],
  };
}
