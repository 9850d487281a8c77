/** The hours of the great events, and what the main screen knows of activities and offers. */
import type { TableData } from '../Tables.ts';
import { unionBattleHours } from '../union/unionBattle.ts';
import type { Deed } from './Deeds.ts';

type DayTime = readonly [hour: number, minute: number];
type CalendarDay = readonly [year: number, month: number, day: number];

declare module '../Tables.ts' {
  interface Tables {
    ACTIVITY_TIME_FIG: ActivityRow;
    POPUP_GIFT_FIG: SpecialGiftRow;
    /** Activities that make themselves known by a window of their own. */
    ACTIVITY_TIPS: ActivityTipRow;
    /** What is given for recharging so much, or on so many days. */
    RECH_REWARD_FIG: RechargeRewardRow;
  }
  interface ActivityTipRow extends Row {
    activity: number;
    /** Of `ActivityConst.UNLOCK_RULE`: each day when it is left out. */
    mode?: number;
    /** The stage or level that it waits for. */
    level?: number;
    /** After the login, those with greater numbers come first. */
    type?: number;
    /** Of the window that tells of it: the middle of its banner's name, how many gifts there are, and some of them. */
    picture?: string;
    amount?: number;
    description?: string;
    items?: readonly number[];
  }
  interface RechargeRewardRow extends Row {
    activity: number;
    /** Of the activity; without one it stands on all its days. */
    day?: number;
    price: number;
    altPrice?: number;
    /** On how many days something must have been recharged. */
    daysNeeded?: number;
    description: string;
    altDescription?: string;
    rewards: readonly ItemCount[];
  }
  interface ActivityRow extends Row {
    name?: string;
    description?: string;
    /** Of `ActivityConst`: the hub that shows it (`GROUP`), what it is (`KIND`), and the panel that shows it (`TAB`). */
    group?: number;
    kind?: number;
    /** Of `ActivityConst.TREASURE_KIND`, where activities of a kind come in several forms. */
    subKind?: number;
    showType?: number;
    /** 1 gives it a tab in the hub of limited offers. */
    listed?: 0 | 1;
    /** With a banner of its own it has no tab among those of its group. */
    banner?: string;
    /** The middle of the names of its banner, background, title and icon. */
    theme?: string;
    tabPicture?: string;
    /** Tabs of greater weight come first; without one its id counts. */
    weight?: number;
    /**
     * How `time` is meant: 1 from one day of each week to another, Monday being 1; 2 dates; 3 days of the server, its
     * first being 1; 4 days since servers were merged. Last days are included.
     */
    timeType?: 1 | 2 | 3 | 4;
    time?: readonly [from: number, to: number] | readonly [from: CalendarDay, to: CalendarDay];
    /** Of its last days, so many are for looking: nothing is done or sold any more. */
    rest?: number;
    /** With days of the server: it comes again after so many days. */
    every?: number;
    /** With days of the week: only in one of so many weeks, 0 being the week in which the server opened. */
    turn?: readonly [week: number, of: number];
    /**
     * Of an activity between dates: only while the server is between so many days old. Of one that comes again and
     * again: only when it begins in that time, so that nobody meets the last days of a festival whose first ones he has missed.
     */
    openDays?: readonly [first: number, last: number];
    /** Of its button: the middle of the picture's name. */
    picture?: string;
    /** 1 to 7 for Monday to Sunday; without them, every day. */
    days?: readonly number[];
    /** When it is open on its days, each time from one hour and minute to another. */
    openTimes?: readonly (readonly [from: DayTime, to: DayTime])[];
  }
  /** Keyed by gift. */
  interface SpecialGiftRow extends Row {
    name: string;
    description?: string;
    /** 1 to 3, each with a button of its own. */
    group: number;
    /** In per cent of its price. */
    worth: number;
    rewards: readonly ItemCount[];
    minutes: number;
    /** How often it can be bought meanwhile. */
    count: number;
    /**
     * It is offered when the player has done something so many times more, from a stage of the campaign on, and so many days
     * after the last time at the earliest.
     */
    days: number;
    deed: Deed;
    times: number;
    stage: number;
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
