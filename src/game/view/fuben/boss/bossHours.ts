/** The hours of the day at which the world's boss comes, as players read them. */
import { ConfigUtil } from '#core/utils/ConfigUtil';

/** The row of the activity whose hours are the boss's. */
const ACTIVITY = 1;

const two = (value: number) => `${value}`.padStart(2, '0');

/** From when until when, each as hour and minute. */
export const bossTimes = () => ConfigUtil.getField('ACTIVITY_TIME_FIG', ACTIVITY, 'openTimes', []);

export const bossHours = (): string =>
  bossTimes()
    .map(window => window.map(([hour, minute]) => `${two(hour)}:${two(minute)}`).join('-'))
    .join('  ');
