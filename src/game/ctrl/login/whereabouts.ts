/**
 * Where several players are at once, the screen shows what the server says: whoever comes into the game, or back from a lost line,
 * sees the place where others see him, and no other.
 */
import { MessageConst } from '#core/const/MessageConst';
import type { ViewId } from '#core/const/ViewConst';
import { arena, carbon, union } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';

interface Place {
  readonly window: ViewId;
  /** As the server has told with this entry. */
  isThere(): boolean;
  open(): void;
}

const PLACES: readonly Place[] = [
  {
    window: 'TEAM_FUBEN_ROOM_UI',
    isThere: () => Boolean(carbon().teamState?.room),
    open: () => carbon().returnToTeam(),
  },
  {
    window: 'UNION_BATTLE_CHALLENGE_WIN',
    isThere: () => union().battleData.ownField > 0,
    open() {
      const { viewer } = GameGlobal;
      viewer.open('UNION_NEW_VIEW');
      viewer.open('UNION_BATTLE_VIEW');
      viewer.open('UNION_BATTLE_CHALLENGE_WIN', union().battleData.ownField);
    },
  },
  {
    window: 'DEVIL_PALACE_UI',
    isThere: () => arena().palaceUnits !== null,
    open: () => tell(MessageConst.CHANGE_MODULE, 'DEVIL_PALACE_UI'),
  },
];
const LED_OUT = '你离开太久，已退回原处';

export function standWhereOthersSeeYou(): void {
  const { tips, viewer } = GameGlobal;
  for (const { isThere, open, window } of PLACES) {
    const isShown = viewer.getView(window) !== undefined;
    if (isThere() && !isShown) open();
    if (isThere() || !isShown) continue;
    viewer.close(window, true);
    tips.tip(LED_OUT);
  }
}
