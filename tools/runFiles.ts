/** Runs source files below `home`, skins among them, and gives what they export. */
import { resolve } from 'node:path';
import { build } from 'esbuild';

/**
 * They run as one script of their own, so that a long-lived process meets every change; starting five hundred modules
 * one by one would also take seconds.
 */
export async function runFiles<Exported = unknown>(
  home: string,
  files: readonly string[],
): Promise<readonly Record<string, Exported>[]> {
  const imports = files.map((file, i) => `import * as f${i} from ${JSON.stringify(`./${file}`)};`);
  const { outputFiles } = await build({
    absWorkingDir: resolve(home),
    stdin: {
      contents: `${imports.join('\n')}\nexport const modules = [${files.map((_, i) => `f${i}`)}];`,
      resolveDir: resolve(home),
    },
    bundle: true,
    write: false,
    format: 'esm',
    platform: 'node',
    jsx: 'automatic',
    jsxImportSource: '#skin',
  });
  const script = Buffer.from(outputFiles[0]?.contents ?? '').toString('base64');
  return (await import(`data:text/javascript;base64,${script}`)).modules;
}
