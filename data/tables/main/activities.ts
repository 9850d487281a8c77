/** The hours of the great events, and what the main screen knows of activities and offers. */
import type { TableData } from '../Tables.ts';
import { unionBattleHours } from '../union/unionBattle.ts';

type DayTime = readonly [hour: number, minute: number];

declare module '../Tables.ts' {
  interface Tables {
    ACTIVITY_TIME_FIG: ActivityRow;
    POPUP_GIFT_FIG: SpecialGiftRow;
  }
  interface ActivityRow extends Row {
    /** Of its button: the middle of the picture's name. */
    picture?: string;
    /** 1 to 7 for Monday to Sunday; without them, every day. */
    days?: readonly number[];
    /** When it is open on its days, each time from one hour and minute to another. */
    openTimes?: readonly (readonly [from: DayTime, to: DayTime])[];
  }
  /** Keyed by gift. */
  interface SpecialGiftRow extends Row {
    /** 1 to 3, each with a button of its own. */
    group: number;
    minutes: number;
    picture?: string;
    /** 1: its window opens at once; 2: as soon as another one closes. */
    popupMode?: number;
  }
  interface ScheduleRow extends Row {
    /** 1 to 7 for Monday to Sunday. */
    days: readonly number[];
    moreDays?: readonly number[];
    hours: readonly [start: string, end: string];
  }
}

export type ScheduleTable = 'PUB_ZOM_BASE_FIG' | 'XUKONG_BOSS_FIG' | 'CROSS_INVADE_FIG';

export const tables = {
  ACTIVITY_TIME_FIG: {
    /** The world boss. */
    1: {
      openTimes: [
        [
          [12, 0],
          [12, 30],
        ],
        [
          [18, 30],
          [19, 0],
        ],
      ],
    },
    2011: unionBattleHours,
  },
} satisfies TableData;
