/** What players may say, and how fast. Their client has told them before; here it counts. */
import { isBlankText } from '#rules/chat/isBlankText';
import { isPlayersText } from '#rules/chat/links';
import { isForbidden } from '../account/words.ts';
import { Memory } from '../world/Memory.ts';
import { Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';

const NOT_SAYABLE = 4160;
const TOO_FAST = 4161;

/** Sixty letters, with what escaping may add to them. */
const LONGEST = 400;
/** Milliseconds between two lines: less than the client's four seconds, since lines may be held up on their way. */
const PACE = 2500;

const lastSaid = new Memory<Role, number>();

/** Signs that nobody types: they tear a line apart, turn what follows round, or pile up over the lines above. */
const UNTYPED = /[\p{Cc}\p{Zl}\p{Zp}\u061c\u200e\u200f\u202a-\u202e\u2066-\u2069]|\p{M}{4}/u;

export function checkText(content: string): void {
  const isSayable = !isBlankText(content) && content.length <= LONGEST && isPlayersText(content);
  if (!isSayable || UNTYPED.test(content) || isForbidden(content)) throw new Refusal(NOT_SAYABLE);
}

/** The last of all checks: it counts. */
export function checkPace(role: Role): void {
  const { now } = role.world.clock;
  if (now - (lastSaid.get(role) ?? 0) < PACE) throw new Refusal(TOO_FAST);
  lastSaid.set(role, now);
}

/** Friends talk faster than that, but nobody types so many lines in so many milliseconds. */
const [MOST_LINES, WITHIN] = [10, 10_000];
const lately = new Memory<Role, readonly number[]>();

/** Likewise for what is said to friends, who keep the latest lines only. */
export function checkFlood(role: Role): void {
  const { now } = role.world.clock;
  const lines = (lately.get(role) ?? []).filter(at => now - at < WITHIN);
  if (lines.length >= MOST_LINES) throw new Refusal(TOO_FAST);
  lately.set(role, [...lines, now]);
}
