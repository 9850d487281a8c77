/** Several may fight for one thing at the same time, and all may win. Whoever sees the end first has it. */
import { tipCode } from '../chat/tidings.ts';
import { IS_TOO_LATE } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import type { DayCount } from '../world/time/DayCount.ts';
import type { Outcome } from './BattleKind.ts';

/** The others read that it has gone, and their attempt doesn't count. */
export function comeTooLate(role: Role, attempts?: DayCount, code: number = IS_TOO_LATE): Outcome {
  // One of yesterday is no more today.
  if (attempts?.used(role)) attempts.use(role, -1);
  tipCode(role, code);
  return {};
}
