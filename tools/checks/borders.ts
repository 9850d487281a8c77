/** Checks that the packages of the house import at run time only what they may; types cross every border. */
import { build } from 'esbuild';
import { codeFiles } from '../codeFiles.ts';

const LIBRARIES = 'libraries';

/** Package to its files and to the packages that it may import; the first package that matches a file owns it. */
const PACKAGES = {
  codec: { files: /^engine\/net\/(codec\/|ByteBuffer)/, may: [] },
  /** The page needs it before there is an engine. */
  download: { files: /^engine\/net\/download/, may: [] },
  engine: { files: /^engine\//, may: ['codec', 'download'] },
  constants: { files: /^data\/const\//, may: [] },
  data: { files: /^data\//, may: ['constants', 'codec'] },
  /** Those that client and server share. */
  rules: { files: /^rules\//, may: ['constants', 'data'] },
  core: { files: /^src\/core\//, may: ['engine', 'constants', 'codec'] },
  main: {
    files:
      /^src\/(Main\.ts|game\/(ctrl\/((Login|Game)Ctrl|login\/)|model\/(Login|Game)Model|model\/login\/|scene\/(Login|Loading)Scene|view\/(login|loading|alert)\/))/,
    may: ['engine', 'constants', 'core'],
  },
  /** The page below all windows, and its tabs. */
  scene: { files: /^src\/game\/scene\//, may: ['engine', 'constants', 'core'] },
  /** They hold, and answer what the player may do. */
  models: { files: /^src\/game\/(model|events)\//, may: ['engine', 'constants', 'core', 'rules', 'scene'] },
  /** They send, hear and lead; windows call them, and ask the same models. */
  controllers: {
    files: /^src\/game\/ctrl\//,
    may: ['engine', 'constants', 'core', 'main', 'rules', 'scene', 'models'],
  },
  game: {
    files: /^src\//,
    may: ['engine', 'constants', 'core', 'main', 'rules', 'scene', 'models', 'controllers'],
  },
  sdk: { files: /^sdk\//, may: ['download'] },
  skins: { files: /^skins\//, may: ['constants', 'data'] },
  art: { files: /^art\//, may: ['constants', 'data'] },
  server: { files: /^server\//, may: ['constants', 'data', 'codec', 'rules'] },
} satisfies Record<string, { files: RegExp; may: string[] }>;

/** Files that import others across a border, each with its reason. */
const EXCEPTIONS: Readonly<Record<string, RegExp>> = {
  // It keeps the figures of past battles, so that the next one needs no new ones.
  'src/game/ctrl/BattleCtrl.ts': /^src\/game\/view\/battle\/(BattleHeroUI|buffs\/HeadBuffItem)\.ts$/,
};

type Package = keyof typeof PACKAGES;

const owner = (file: string) =>
  (Object.keys(PACKAGES) as Package[]).find(name => PACKAGES[name].files.test(file));

const files = ['engine', 'rules', 'src', 'sdk', 'skins', 'data', 'art', 'server'].flatMap(folder =>
  // Samples are what tests open windows with.
  codeFiles(folder).filter(file => !/\.(d|sample)\.ts$/.test(file)),
);
const { metafile } = await build({
  // One bundle of all: of each file by itself, the same code would be written thousands of times.
  stdin: { contents: files.map(file => `import './${file}';`).join('\n'), resolveDir: '.' },
  bundle: true,
  write: false,
  metafile: true,
  outdir: 'unused',
  format: 'esm',
  platform: 'node',
  packages: 'external',
  jsx: 'automatic',
  jsxImportSource: '#skin',
  logLevel: 'error',
});

const crossings: string[] = [];
for (const [file, { imports }] of Object.entries(metafile.inputs)) {
  const from = owner(file);
  if (!from) continue;
  for (const { path, external } of imports) {
    if (EXCEPTIONS[file]?.test(path)) continue;
    const to = external ? LIBRARIES : owner(path);
    if (external && /^(pixi\.js|@pixi\/)/.test(path) && from !== 'engine') {
      crossings.push(`${file} imports ${path}; only the engine may`);
    } else if (to && to !== LIBRARIES && to !== from && !(PACKAGES[from].may as string[]).includes(to)) {
      crossings.push(`${file} (${from}) imports ${path} (${to})`);
    }
  }
}
if (crossings.length > 0) {
  console.error(
    `These imports cross a border of the house (what several packages need lies in rules/ or data/):\n  ${crossings.join('\n  ')}`,
  );
  process.exit(1);
}
