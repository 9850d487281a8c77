/** How waves and times of a run are written. */
import { Util } from '#core/utils/Util';

export const roundText = (round: number): string => `${round}波`;

/** Minutes and seconds. */
export const timeText = (seconds: number): string => Util.formatCountdown(1000 * seconds).slice(3);
