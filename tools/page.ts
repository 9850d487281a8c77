/** Writes the page around the game: the document, its host scripts, the manifest and the files for apps and players. */
import { copyFileSync, cpSync, mkdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { build, type OutputFile } from 'esbuild';
import { ResConst } from '#data/const/ResConst';
import { texts } from '#data/texts/login';
import { write as writeFile } from '../art/write.ts';
import type { Manifest } from '../sdk/boot.ts';
import { checksum } from '../sdk/checksum.ts';
import type { Build } from '../sdk/sdk_init.ts';
import type { Scripts } from './bundle.ts';

export const PAGE = 'index_br_qm_full.html';

/** Below the page, as its settings say. */
export const RESOURCE_ROOT = 'res/';

const HOST_SCRIPTS = ['http_client', 'sdk_init', 'sdk_br_qm_full', 'boot'];
const STAND_IN = 'app-stand-in';

export interface PageOptions {
  /** For browsers without the publisher's app: the page brings a stand-in for it. */
  standIn?: boolean;
}

export async function writePage(
  outDir: string,
  scripts: Scripts,
  { standIn = true }: PageOptions = {},
): Promise<void> {
  const write = (file: string, content: string) => writeFile(join(outDir, file), content);
  const { version } = JSON.parse(readFileSync('package.json', 'utf8'));

  const name = texts.GAME_NAME;
  const hostScripts = await bundleHostScripts([...HOST_SCRIPTS, ...(standIn ? [STAND_IN] : [])], {
    name,
    version,
    versionMapFile: RESOURCE_ROOT + ResConst.VERSION_MAP,
    gameScripts: ResConst.GAME_SCRIPTS,
  });
  for (const { path, text } of hostScripts) write(`sdk${path}`, text);

  const page = readFileSync(`sdk/${PAGE}`, 'utf8').replaceAll('%name%', name);
  write(PAGE, standIn ? page : page.replace(`<script src="sdk/${STAND_IN}.js"></script>\n`, ''));

  // The loading scene has both run, one after the other: the game package, then what hands over its entry.
  const game = JSON.stringify(`../../${scripts.game}`);
  const [subCode = '', entry = ''] = ResConst.GAME_SCRIPTS.map(path => path.replace('{version}', version));
  write(subCode, `import ${game};\n`);
  write(entry, `import { MainEntry } from ${game};\nObject.assign(globalThis, { MainEntry });\n`);

  const parts = new Set([...scripts.initial, scripts.main, ...scripts.package, subCode, entry]);
  const manifest: Manifest = {
    initial: scripts.initial,
    game: [scripts.main],
    package: scripts.package,
    sums: Object.fromEntries([...parts].map(file => [file, checksum(readFileSync(join(outDir, file)))])),
  };
  write('manifest.json', JSON.stringify(manifest));

  cpSync('sdk/public', outDir, { recursive: true });
  const { data } = JSON.parse(readFileSync('sdk/public/static/text/privacy_quick.json', 'utf8'));
  write('static/text/privacy_qm.txt', data.map((part: { content: string }) => part.content).join('\n\n'));
  if (standIn) copyPictures(join(outDir, 'app'));
}

/** Each for a plain script element. */
async function bundleHostScripts(names: readonly string[], values: Build): Promise<OutputFile[]> {
  const { outputFiles } = await build({
    entryPoints: names.map(name => `sdk/${name}.ts`),
    outdir: '/',
    bundle: true,
    write: false,
    format: 'iife',
    target: 'es2020',
    charset: 'utf8',
    minify: true,
    define: { BUILD: JSON.stringify(values) },
  });
  return outputFiles;
}

/** Real apps bring pictures of their own; this one shows those of the game. */
function copyPictures(folder: string): void {
  mkdirSync(folder, { recursive: true });
  copyFileSync('.generated/art/bg_login_png.webp', join(folder, 'background.webp'));
  copyFileSync('.generated/art/logo_png.webp', join(folder, 'logo.webp'));
}
