/**
 * Checks what players read. Each wording has one home: what several places say stands in `data/texts/`; there, two features that
 * merely sound alike keep a key each. And no wording holds what `data/texts/README.md` forbids.
 */
import { readFileSync } from 'node:fs';
import { transform } from 'esbuild';
import { codeFiles } from '../codeFiles.ts';

const CODE = ['src', 'skins'];
const TEXTS = 'data/texts';
const OTHERS = ['art', 'data', 'rules', 'sdk', 'server'];
/** Examples say what the game says, and constants name their values. */
const ASIDE = /^skins\/showcase\/|\.sample\.ts$|^data\/const\//;
/** What players must not write. */
const FILTERS = /\/words\.ts$/;

const CHINESE = /\p{Script=Han}/gu;
const SHORTEST_WORDING = 3;

/** What is wrong with it, and a sign of it. */
const FORBIDDEN: readonly (readonly [fault: string, sign: RegExp])[] = [
  ['stores take it for gambling', /下注|投注|押注|开奖|摇号|手气|彩票|博彩|赌/],
  ['stores take it for a financial product', /投资|回报|稳赚|理财|收益率/],
  ['nobody buys luck', /好运|财运|转运|保平安|得偿所愿/],
  ['it mocks a faith, or sells love', /魔佛|妖佛|妖僧|魔僧|淫|妓|青楼|花楼/],
  ['it belongs to offices of today', /审批|书记|党员|公安|城管|武警|疫苗|处方/],
  ['it blames the player: say when to try again', /太快|频繁/],
  ['it says no way on', /^(操作|提交|领取|购买|升级|申请)失败$|^(无法操作|条件不足|操作有误)$/],
  ['it is no word of this game', /宝子|亲们|几率|离线收益|仙玉币|进行[^，。]{0,4}操作|此类/],
  ['say 这, not 该', /该(?=[仙职成账槽英服时阵化头形活位道层功玩角])/],
  ['between Chinese stand full-width signs', /\p{Script=Han}[;:!?()]\p{Script=Han}/u],
  ['players reach whoever answers there: contacts are the publisher’s', /(群|客服|微信|QQ)\D{0,6}\d{5}/i],
];

/** With one mark for each place that is filled in: `还剩${days}天` and `还剩{1}天` are the same wording. */
async function wordingsIn(file: string): Promise<string[]> {
  const source = readFileSync(file, 'utf8');
  if (source.search(CHINESE) < 0) return [];
  // Without comments and types, and with each string on a line.
  const { code } = await transform(source, {
    loader: file.endsWith('x') ? 'tsx' : 'ts',
    jsx: 'automatic',
    charset: 'utf8',
    minifyWhitespace: true,
    legalComments: 'none',
  });
  const found = [...code.matchAll(/(["'`])((?:\\.|(?!\1)[^\\])*)\1/g)]
    .map(([, , text = '']) => text.replace(/\$\{(?:[^{}]|\{[^{}]*\})*\}|\{\d\}/g, '…'))
    .filter(text => text.search(CHINESE) >= 0);
  return [...new Set(found)];
}

const read = (files: readonly string[]) =>
  Promise.all(files.map(async file => [file, await wordingsIn(file)] as const));
const tell = (heading: string, lines: readonly string[]) => {
  if (lines.length === 0) return;
  console.error(`${heading}\n  ${lines.join('\n  ')}`);
  process.exitCode = 1;
};

const files = [...CODE.flatMap(codeFiles).filter(file => !ASIDE.test(file)), ...codeFiles(TEXTS)];
const homes = new Map<string, string[]>();
const found = await read(files);
for (const [file, wordings] of found) {
  for (const wording of wordings) {
    if ((wording.match(CHINESE)?.length ?? 0) < SHORTEST_WORDING) continue;
    homes.set(wording, [...(homes.get(wording) ?? []), file]);
  }
}
tell(
  `These wordings stand in several places. Give each one key in ${TEXTS}/ and read it from there ("Where a wording lives" in data/README.md):`,
  [...homes]
    .filter(([, places]) => places.length > 1 && places.some(file => !file.startsWith(TEXTS)))
    .map(([wording, places]) => `${wording}: ${places.join(', ')}`),
);

const others = OTHERS.flatMap(codeFiles).filter(file => !files.includes(file) && !FILTERS.test(file));
tell(
  'Players must not read these (data/texts/README.md):',
  [...found, ...(await read(others))].flatMap(([file, wordings]) =>
    wordings.flatMap(wording =>
      FORBIDDEN.filter(([, sign]) => sign.test(wording)).map(([fault]) => `${file}: ${wording}: ${fault}`),
    ),
  ),
);
