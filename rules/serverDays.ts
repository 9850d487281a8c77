/** What is there on some days of a server, of which the first is 1. Moments are milliseconds. */
import { addDays } from '#data/const/time';

/** Both are included. */
export type Days = readonly [first: number, last: number];
export type Range = readonly [start: number, end: number];

export const isOnDay = ([first, last]: Days, day: number): boolean => first <= day && day <= last;

/** From when until when, on a server that opened then. */
export const rangeOfDays = (openTime: number, [first, last]: Days): Range => [
  addDays(openTime, first - 1),
  addDays(openTime, last),
];
