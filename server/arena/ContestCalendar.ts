/** The hours of the contest across the servers: when its stages are open, and when its games are played. */
import { ArenaConst } from '#data/const/ArenaConst';
import { addDays, timeOn, weekStart } from '#data/const/time';
import { type Recurrence, weekly } from '../world/time/Recurrence.ts';

const { CROSS_STAGE } = ArenaConst;

export type Moment = readonly [weekday: number, time: string];

/**
 * One after the other; the next contest begins on the Monday after. Bets on the final are taken before it, so that it leaves
 * players a day for them.
 */
export const STAGES = [
  { id: CROSS_STAGE.SEATS, from: [1, '10:00'], to: [2, '22:00'] },
  { id: CROSS_STAGE.MATCHES, from: [3, '10:00'], to: [4, '22:00'] },
  { id: CROSS_STAGE.FINAL, from: [5, '18:00'], to: [7, '13:00'] },
] as const satisfies readonly { id: number; from: Moment; to: Moment }[];

export const MATCHES: readonly Moment[] = [
  [3, '14:00'],
  [3, '20:00'],
  [4, '14:00'],
];
export const FINALS: readonly Moment[] = [
  [5, '20:00'],
  [6, '12:00'],
  [6, '20:00'],
  [7, '12:00'],
];

/** When games come due. */
export const GAME_TIMES = [...MATCHES, ...FINALS];

/** The moment of that weekday in the week of another one. */
export const momentAfter = (startedAt: number, [weekday, time]: Moment): number =>
  timeOn(addDays(weekStart(startedAt), weekday - 1), time);

/** The contest that is held now began then; it lasts until the next one. */
export function startBefore(now: number): number {
  const start = momentAfter(now, STAGES[0].from);
  return start > now ? addDays(start, -7) : start;
}

/** Those of the same hour are one thing to wait for. */
export function recurrencesOf(moments: readonly Moment[]): Recurrence[] {
  const times = new Set(moments.map(([, time]) => time));
  return [...times].map(time =>
    weekly(
      moments.flatMap(([day, at]) => (at === time ? day : [])),
      time,
    ),
  );
}
