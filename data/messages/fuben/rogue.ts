/** The rogue-like run. */
import type { Descriptions, Fields } from '../Messages.ts';

const good = { hero: 'int32', bought: 'uint8' } as const satisfies Fields;

/** `status`: 1 is under way, 3 can be claimed, 4 was claimed. */
const task = { id: 'int32', status: 'uint8', progress: 'double' } as const satisfies Fields;

const ranked = {
  roleId: 'int64',
  name: 'string',
  score: 'int32',
  head: 'int32',
  figureKind: 'int32',
  figureClass: 'int32',
} as const satisfies Fields;

export const rogue = {
  /** Chapters are counted through all difficulties, from 1. */
  CS_MEAT_PIGEON_INFO: {},
  SC_MEAT_PIGEON_INFO: {
    /** 0 while no run is under way. */
    currentChapterId: 'int32',
    /** Nodes of it that were passed. */
    passedLevels: 'int32',
    /** Of 100; the run ends with nothing left. */
    gauge: 'int32',
    /** By level from 1; 3 is the best. */
    levelGrades: ['uint8'],
    maxPassedChapterId: 'int32',
    chapterGrades: ['uint8'],
    /** 1 while a blessing waits. */
    blessingState: 'uint8',
    tasks: [task],
    passClaimedChapterId: 'int32',
    passReachedChapterId: 'int32',
    coins: 'int32',
  },

  /** `opType` and `op` are of `CarbonConst.RUN_ACT`. */
  CS_MEAT_PIGEON_HERO_OP: { opType: 'uint8', opParam: 'int32', chapterId: 'int32' },
  SC_MEAT_PIGEON_HERO_OP: {
    op: 'uint8',
    chapterId: 'int32',
    /** Of the blessing currency. */
    coin: 'int32',
    /** To begin with. */
    options: [{ heroId: 'int32' }],
    heroes: [{ heroId: 'int32', num: 'int32' }],
    choices: ['int32'],
    artifacts: ['int32'],
    newArtifact: 'int32',
  },
  CS_MEAT_PIGEON_GIVEUP: {},
  CS_MEAT_PIGEON_CHALLENGE: {
    curChapter: 'int32',
    curLevel: 'int32',
    heros: [{ id: 'int32', pos: 'uint8' }],
  },

  /** Of `CarbonConst.BLESSING_ACT`. */
  CS_MEAT_PIGEON_ZHUFU: { opType: 'uint8', opParam: 'int32' },
  SC_MEAT_PIGEON_ZHUFU: { op: 'uint8', coin: 'int32', artifact: 'int32', artifacts: ['int32'] },

  /** Of `CarbonConst.TALENT_ACT`. */
  CS_MEAT_PIGEON_TIANFU: { opType: 'uint8', opParam: 'int32' },
  SC_MEAT_PIGEON_TIANFU: { points: 'int32', talents: ['int32'] },

  /** Of `CarbonConst.RUN_SHOP_ACT`. */
  CS_MEAT_PIGEON_SHOP_OP: {
    opType: 'uint8',
    opParam: 'int32',
    heroList: [{ heroId: 'int32', heroNum: 'int32' }],
  },
  SC_MEAT_PIGEON_SHOP_OP: { op: 'uint8', locked: 'uint8', shopCoin: 'int32', goods: [good] },

  CS_MEAT_PIGEON_GET_REAWRD: { taskId: 'int32' },
  CS_MEAT_PIGEON_PASS_REWARD: {},
  CS_MEAT_PIGEON_RANK: {},
  SC_MEAT_PIGEON_RANK: { list: [ranked], myRank: 'int32', myScore: 'int32' },
} as const satisfies Descriptions;

type Rogue = typeof rogue;
declare module '../Messages.ts' {
  interface Messages extends Rogue {}
}
