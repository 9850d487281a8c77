/** What the persons of the story say. */
import { petPieceNames } from '../hero/pet.ts';
import type { Row, TableData } from '../Tables.ts';

interface DialogueRow extends Row {
  /** May hold markup. `{1}` stands for the player's name, `{2}` for that of the game. */
  text: string;
  /** 1: the speaker stands on the left; else on the right. */
  side: 1 | 2;
  /** A figure; 0 is the player's own, and an empty text a voice without one. */
  speaker: number | '';
  /** 1: the reward of the task can be taken here. */
  reward?: 1;
  task?: number;
  /** What the player can answer, with bars between. */
  options?: string;
  /** For each answer the line, or the lines, that follow. */
  next?: readonly (number | readonly number[])[];
}

declare module '../Tables.ts' {
  interface Tables {
    DIALOG: DialogueRow;
  }
}

const name = (text: string) => `<font color="#8a2419" size="30"><b>${text}</b></font>\n`;
const me = name('{1}');
const redSilk = name('红绫');

/** What qualities of treasures are called, from purple on. */
const QUALITIES = ['灵品', '仙品', '神品', '圣品'];
const FIRST_QUALITY = 4022;

export const tables = {
  DIALOG: {
    ...Object.fromEntries(
      QUALITIES.map((text, i) => [FIRST_QUALITY + i, { text, side: 1, speaker: '' } as const]),
    ),
    ...petPieceNames,

    /** After the first stage of the campaign. */
    1002: {
      text: `${redSilk}好身手！镇口的妖物都被你赶回了山里，看来那叶孤舟没有接错人。`,
      side: 1,
      speaker: 55006,
    },
    1003: {
      text: `${me}它们为何忽然下山伤人？`,
      side: 2,
      speaker: 0,
      options: '向红绫打听封印的事|不多问，继续前行',
      next: [[1004, 1005], 1005],
    },
    1004: {
      text: `${redSilk}九霄之门的封印正在松动，山中灵气一日乱过一日。要想查明缘由，只能往高处走。`,
      side: 1,
      speaker: 55006,
    },
    1005: {
      text: `${redSilk}过了青石镇便是落霞坡。山高路远，多寻几位同伴再上路，我在前面等你！`,
      side: 1,
      speaker: 55006,
    },

    /** The three world maps, as their gates describe them. */
    4011: {
      text: '云阙万重，仙乐不绝。修士在此论道请教，不伤和气，最宜初登天界之人。',
      side: 1,
      speaker: '',
    },
    4012: {
      text: '群妖聚居之地，强者为尊。掠夺他人可得重利，红名之后，人人得而逐之。',
      side: 1,
      speaker: '',
    },
    4013: {
      text: '血月长悬，魔气蚀骨。请教、掠夺、驱逐，在此全无禁忌。敢来的，都不是等闲之辈。',
      side: 1,
      speaker: '',
    },

    /** Before the way into the universe: whoever wants to prepare goes back. */
    21037: {
      text: `${name('守门人')}登天之路只有一条，踏上去，便要一路打到九霄之门。{1}，你准备好了吗？`,
      side: 1,
      speaker: 53004,
      options: '就在今日|容我再准备准备',
      next: [21_039, 21_038],
    },
    21038: {
      text: `${name('守门人')}不急。路一直在这里，若觉得吃力，也可以请已飞升的道友助你一程。`,
      side: 1,
      speaker: 53004,
    },
    21039: {
      text: `${name('守门人')}好！那便请吧。记住，台阶上遇见的每一个对手，都曾是登天的人。`,
      side: 1,
      speaker: 53004,
    },

    /** A friend thanks the player for the first task. */
    1101: {
      text: `${name('燕赤霞')}多谢{1}道友出手相助。一点心意，还请收下。`,
      side: 1,
      speaker: 54002,
      reward: 1,
      task: 1001,
    },

    /** The merchant names what is rare among the new goods; their names follow. */
    4101: { text: '道友来得正巧，今日小店新到了几件难得的宝贝：', side: 1, speaker: '' },

    /** Before the expedition: the story, its title, and that of what the player gets. They are plain texts. */
    4028: {
      text: '九霄之门缓缓洞开，门后星河万里，再无前人的足迹。收拾行装吧，真正的远征，此刻才刚刚开始。',
      side: 1,
      speaker: '',
    },
    4029: { text: '踏上远征', side: 1, speaker: '' },
    4031: { text: '远征之礼', side: 1, speaker: '' },
  },
} satisfies TableData;
