/** Counts down the work on a building, as the server does: the second that has begun counts as passed. */
import { Util } from '#core/utils/Util';
import { countDown } from '#core/utils/ui/countDown';
import { momentOf } from '#rules/baseBuildings';

interface Work {
  readonly endTime: number;
  readonly secondsLeft: number;
}

interface Options {
  /** What stands before the time. */
  text?: string;
  /** Is told every second how many are left. */
  tick?: (left: number) => void;
  done?: () => void;
}

export function countWork(
  label: Parameters<typeof countDown>[0],
  work: Work,
  { text = '', tick, done }: Options = {},
): void {
  countDown(label, momentOf(work.endTime) / 1000, {
    text() {
      const left = work.secondsLeft;
      tick?.(left);
      return text + Util.formatSeconds(left);
    },
    ...(done && { done }),
  });
}
