/** Most friends that a player can have. */
import { chat } from '#core/features';
import { codeText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { PARAMETER } from '#data/const/parameters';
import { type Barrier, unless } from './Barrier.ts';

const LIST_IS_FULL = 4162;
const IS_BLOCKED = 4163;

export function friendCap(): number {
  // 50 stands in only when the parameter has no first value; a configured 0 stays 0.
  const [most = 50] = ConfigUtil.getParam(PARAMETER.MOST_FRIENDS);
  return most;
}

/** Whoever asks, or says yes. */
export function barrierToBefriend(id: number): Barrier | undefined {
  // A block is told before a full list. The count must stay below the cap: with 50, the 49th
  // friend leaves room, the 50th none.
  return (
    unless(!chat().isBlocked(id), codeText(IS_BLOCKED)) ??
    unless(chat().friends.length < friendCap(), codeText(LIST_IS_FULL))
  );
}
