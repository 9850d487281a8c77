/** The moments in which the tutorial takes the player by the hand. */
import type { TableData } from '../Tables.ts';

const END = 999_999;

export const tables = {
  GUIDE: {
    /** A reward has brought a new hero. */
    100000: {
      view: 'MAIN_BOTTOM_UI',
      path: 'tabBtn1',
      text: '{0}，又有一位英雄愿意与你同行，快去看看吧！',
      speaker: 55006,
      next: END,
    },
    /** The first reward was taken: the tasks go on. */
    200000: {
      text: '{0}，每完成一项历练都有奖励。继续前进吧！',
      speaker: 55006,
      next: END,
    },
    /** The first chest waits. */
    300000: {
      view: 'BOX_REWARD_UI',
      path: 'claimButton',
      text: '章节圆满，点这里领取奖励！',
      speaker: 55006,
      mirrored: 1,
      next: END,
    },
  },
} satisfies TableData;
