/** Whether something waits for the player behind a tab of the bottom bar. */
import { arena, carbon, player } from '#core/features';

/** Before, players have enough to do. */
const DUNGEON_LEVEL = 21;

export function dungeonsWait(): boolean {
  return (
    player().level >= DUNGEON_LEVEL &&
    (player().hasCloudNotice() ||
      arena().hasAnyArenaRedDot() ||
      carbon().dungeonNoticeA() ||
      carbon().dungeonNoticeB() ||
      carbon().dungeonNoticeC())
  );
}
