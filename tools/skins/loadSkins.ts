/** Runs the skin files and gives what they describe. */
import { mkdir, readdir, rm, writeFile } from 'node:fs/promises';
import { join, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { build } from 'esbuild';
import type { SkinData } from '../../engine/skin/SkinData.ts';

export interface Skin {
  name: string;
  /** The file that it stands in, for messages: `skins/shop/ShopBuyWin.tsx`. */
  file: string;
  data: SkinData;
}

/**
 * Finds the skins of all `.tsx` files below `home/skins`: every exported function without parameters that gives a
 * `<skin>` is one, called like the function. What else they export are pieces for other skins.
 */
export async function loadSkins(home: string, problems: string[]): Promise<Map<string, Skin>> {
  const files = (await readdir(join(home, 'skins'), { recursive: true }))
    .filter(file => file.endsWith('.tsx'))
    .map(file => `skins/${file.replaceAll('\\', '/')}`)
    .sort();
  const skins = new Map<string, Skin>();
  for (const [index, module] of (await run(home, files)).entries()) {
    const file = files[index] as string;
    for (const [name, value] of Object.entries(module)) {
      if (typeof value !== 'function' || value.length > 0) continue;
      const data = attempt(value, problem => problems.push(`${file}: ${name} fails: ${problem}`));
      if (data?.kind !== 'skin') continue;
      const { kind: _, ...skin } = data;
      const other = skins.get(name);
      if (other) problems.push(`${file}: there is a skin called ${name} in ${other.file} already`);
      else skins.set(name, { name, file, data: skin });
    }
  }
  return skins;
}

function attempt(
  piece: () => ({ kind: string } & SkinData) | null,
  report: (problem: string) => void,
): ReturnType<typeof piece> {
  try {
    return piece();
  } catch (error) {
    report(error instanceof Error ? error.message : String(error));
    return null;
  }
}

/** All files are bundled into one script: starting five hundred modules one by one would take seconds. */
async function run(home: string, files: readonly string[]): Promise<Record<string, () => never>[]> {
  const { outputFiles } = await build({
    absWorkingDir: resolve(home),
    stdin: {
      contents: `${files.map((file, i) => `import * as f${i} from './${file}';`).join('\n')}
export const modules = [${files.map((_, i) => `f${i}`).join()}];`,
      resolveDir: resolve(home),
    },
    bundle: true,
    write: false,
    format: 'esm',
    platform: 'node',
    jsx: 'automatic',
    jsxImportSource: '#skin',
    logLevel: 'silent',
  });
  // Node.js keeps a module for good once it has run; a name of its own makes each build a new one.
  const folder = resolve(home, '.generated/skins');
  const script = join(folder, `${process.pid}-${Date.now()}.mjs`);
  await mkdir(folder, { recursive: true });
  await writeFile(script, outputFiles[0]?.text ?? '');
  try {
    return (await import(pathToFileURL(script).href)).modules;
  } finally {
    await rm(folder, { recursive: true, force: true });
  }
}
