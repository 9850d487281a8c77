/** Some things can be done again only after a short rest, so that nobody does them by the hundred. Times are in milliseconds. */
import { Util } from '#core/utils/Util';
import { SECOND } from '#data/const/time';
import { type Barrier, unless } from './Barrier.ts';

export const barrierToRepeat = (lastTime: number, pause: number, text: string): Barrier | undefined =>
  unless(Util.isPast((lastTime + pause) / SECOND), text);
