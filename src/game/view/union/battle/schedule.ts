/** When the guild battle runs: as text, and its times on the day of a moment. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { timeOn } from '#data/const/time';
import type { TextElement } from '#engine';

const ACTIVITY = 2011;
const WEEK = 7;
const SUNDAY = 7;
const END = { textColor: 0xff7e00 };
const WHOLE_DAY = [
  [
    [0, 0],
    [24, 0],
  ],
] as const;

const hours = () => ConfigUtil.getField('ACTIVITY_TIME_FIG', ACTIVITY, 'openTimes', []);

function daysText(): string {
  const days: readonly number[] = ConfigUtil.getField('ACTIVITY_TIME_FIG', ACTIVITY, 'days', []);
  if (days.length === WEEK) return '每日';
  return `每周${days.map(day => (day === SUNDAY ? '日' : Util.numeralText(day))).join('、')}`;
}

export const scheduleText = (): TextElement[] => [
  { text: `${daysText()} ` },
  ...hours().flatMap(([from, to], i): TextElement[] => [
    { text: `${i > 0 ? '、' : ''}${Util.formatHours([from])}～` },
    { text: Util.formatHours([to]), style: END },
  ]),
  { text: '止' },
];

/** The end of the battle that runs at that moment of the server's clock, if one does. */
export function endOfBattle(now: number): number | undefined {
  const windows = hours().length > 0 ? hours() : WHOLE_DAY;
  return windows
    .map(([from, to]) => [timeOn(now, from), timeOn(now, to)] as const)
    .findLast(([start, end]) => start <= now && now <= end)?.[1];
}
