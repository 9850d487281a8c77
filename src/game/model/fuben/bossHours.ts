/** The hours of the day at which the world's boss comes, as players read them. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';

/** The row of the activity whose hours are the boss's. */
const ACTIVITY = 1;

/** From when until when, each as hour and minute. */
export const bossTimes = () => ConfigUtil.getField('ACTIVITY_TIME_FIG', ACTIVITY, 'openTimes', []);

export const bossHours = (): string => bossTimes().map(Util.formatHours).join('、');
