/** The way into the universe: what is told before each of its levels, and what the one who rises chooses to be. */
import { COIN, JADE } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { attack, defence, health, numbered } from '../Rows.ts';
import type { AttrPair, ParamRow, Row, TableData } from '../Tables.ts';

interface AscensionLevelRow extends Row {
  name: string;
  /** May hold markup. */
  text: string;
}

/** A question and up to four answers, each with what it gives. */
interface AscensionChoiceRow extends Row {
  title: string;
  /** What it says when the levels were fought again, and when the choice is made anew for a price. */
  title2?: string;
  title3?: string;
  caption: string;
  /** The answers that can be given; none before the first question and after the last. */
  choices: readonly number[];
  /** The one that is recommended. */
  marked?: number;
  text1?: string;
  text2?: string;
  text3?: string;
  text4?: string;
  attrs1?: readonly AttrPair[];
  attrs2?: readonly AttrPair[];
  attrs3?: readonly AttrPair[];
  attrs4?: readonly AttrPair[];
}

declare module '../Tables.ts' {
  interface Tables {
    /** Keyed by level. */
    IMMORTAL_FIG: AscensionLevelRow;
    /** Keyed by step. */
    IMMORTAREWARDL_FIG: AscensionChoiceRow;
  }
}

const LEVELS: readonly (readonly [name: string, text: string])[] = [
  ['登天之阶', '云层裂开一线，石阶自天外垂落。每踏一级，身后的山河便远去一分。'],
  ['问心之镜', '阶上立着一面古镜。镜中人与你一般模样，却先一步向你出了手。'],
  ['罡风之隘', '罡风如刀，吹散来路。唯有同行者的呼唤，还在风里为你指路。'],
  ['忘川之雨', '雨落无声，淋湿的往事一件件浮上心头。有人在雨中替你守着一盏灯。'],
  ['雷池之畔', '九重雷光落入池中，池水不起一丝波纹。守池的神将缓缓睁开了眼。'],
  ['焚心之焰', '火中没有热意，只有你从前许下的每一个愿。走过去，便是放下。'],
  ['星河之渡', '星河无舟，渡者以心为桨。对岸灯火明灭，似有故人在等。'],
  ['无影之林', '林中无影，脚步却总比你多出一人。回头的，都留在了这里。'],
  ['天鼓之台', '天鼓三响，台下万军列阵。他们不问来意，只问你还能不能再进一步。'],
  ['九霄之门', '门后的钟声近在耳畔。最后一位守门人放下酒盏，向你行了一礼。'],
];

/** In the order of the four answers: each nature gives what it is good at. */
const natures = (attacks: number) => ({
  attrs1: attack(attacks),
  attrs2: defence(0.8 * attacks),
  attrs3: health(12 * attacks),
  attrs4: [...attack(0.4 * attacks), ...defence(0.3 * attacks), ...health(4 * attacks)],
});

const AGAIN = '\n重走登天之路，此问可以重新作答。';
const ANEW = '\n前尘已散，请重新作答。';

const question = (
  title: string,
  [text1, text2, text3, text4]: readonly [string, string, string, string],
  attacks: number,
  marked: number,
): Omit<AscensionChoiceRow, 'id'> => ({
  title,
  title2: title + AGAIN,
  title3: title + ANEW,
  caption: '',
  choices: [1, 2, 3, 4],
  marked,
  text1,
  text2,
  text3,
  text4: `${text4}（攻防生命兼得）`,
  ...natures(attacks),
});

const CHOICES = [
  {
    title: '九霄之门前，守门人问你五句话。\n每个回答，都会化作你仙骨的一部分。',
    title2: '守门人认出了你：“又见面了。”\n这一次，五个回答都可以重新来过。',
    title3: '你散去一身仙骨，回到门前。\n守门人仍以那五句话相问。',
    caption: '请问吧',
    choices: [],
  },
  question(
    '登天路上，你一直握在手里的是什么？',
    ['一柄不曾入鞘的剑', '故乡的一捧土', '还温着的半壶酒', '什么也没有'],
    400,
    1,
  ),
  question(
    '同行的人跌落云阶，你会怎么做？',
    ['斩断云阶，一同跃下', '以身为盾，护他周全', '分他一半修为', '记住他的名字，继续走'],
    500,
    2,
  ),
  question('若能留住一个时辰，你想留下哪一刻？', ['破晓', '正午', '黄昏', '子夜'], 600, 3),
  question(
    '镜中的你先出了手，你如何应对？',
    ['比他更快', '等他出完这一招', '收手，问他为何', '打碎镜子'],
    700,
    4,
  ),
  question('成仙之后，你最想守护什么？', ['心中的道', '人间的灯火', '身边的人', '尚未走完的路'], 800, 1),
  {
    title: '守门人点了点头，侧身让开。\n门后星河万里，皆为你而亮。',
    title2: '守门人笑道：“果然，还是你。”\n新的仙骨已成，星河依旧。',
    title3: '仙骨重铸已毕。\n门后星河万里，仍为你而亮。',
    caption: '踏入天界',
    choices: [],
  },
] satisfies Omit<AscensionChoiceRow, 'id'>[];

export const ascensionParameters = {
  /** The lines before the first challenge, and what rising brings. */
  1864: { value: [21_037] },
  1865: { value: [210_238, 210_239, 1004] },
  /** The price of another choice. */
  [PARAMETER.ASCENT_RESET_PRICE]: { value: [[JADE, 300]] as const },
  /** Of help on the way: what a helper gives, what asking everybody costs, what helping brings. */
  [PARAMETER.HELP_PRICE]: { value: [[COIN, 20_000]] as const },
  [PARAMETER.ASKING_PRICE]: { value: [[COIN, 50_000]] as const },
  [PARAMETER.HELP_REWARD]: { value: [[210_238, 30]] as const },
} as const satisfies Record<number, ParamRow>;

export const tables = {
  IMMORTAL_FIG: numbered(LEVELS.map(([name, text]) => ({ name, text }))),
  IMMORTAREWARDL_FIG: numbered<Omit<AscensionChoiceRow, 'id'>>(CHOICES),
} satisfies TableData;
