/** The chaotic battle: chapters that two teams of the line-up fight one after the other. */
import type { Descriptions, Fields } from '../Messages.ts';

/** `id` is the hero's place in the line-up, from 1; `pos` its place on the field, 1 to 6. */
const placed = { id: 'int32', pos: 'int32' } as const satisfies Fields;

export const chaotic = {
  /** Begins a chapter with its first team. Without a chapter, the second team follows. */
  CS_CHAOTIC_SEND_BATTLE: { chapter_id: 'int32', heros1: [placed], heros2: [placed] },
  /** `index` counts from 1: a challenge of the chapter, or for chapter 0 one of the rewards for all stars. */
  CS_CHAOTIC_GET_STAR_REW: { chapter_id: 'int32', index: 'int32' },
  /** Opens the box. */
  CS_CHAOTIC_GET_REWARD: {},
  SC_CHAOTIC_INFO: {
    passedChapter: 'int32',
    /** 0 closed, 1 ready, 2 opened. */
    boxState: 'int32',
    totalStars: 'int32',
    /** 0 to be earned, 1 earned, 2 collected; likewise `rewState`. */
    starRewards: ['int32'],
    chapters: [
      {
        chapter: 'int32',
        /** By team: the tasks that are done, counted from 1. */
        task1: ['int32'],
        task2: ['int32'],
        star: 'int32',
        rewState: ['int32'],
        /** 1 for a team that has won here before. */
        cleared1: 'int32',
        cleared2: 'int32',
      },
    ],
    groupId: 'int32',
    /** 1 while the second team is to fight. */
    phase: 'int32',
  },
} as const satisfies Descriptions;

type Chaotic = typeof chaotic;
declare module '../Messages.ts' {
  interface Messages extends Chaotic {}
}
