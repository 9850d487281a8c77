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
  /** The player may look at other pages while he stands there. */
  readonly isWide?: true;
  /** As the server has told with this entry. */
  isThere(): boolean;
  open(): void;
}

const openPage = (window: ViewId) => () => tell(MessageConst.CHANGE_MODULE, window);

/** At home, or in a centre that the player invades. */
const MAPS: readonly ViewId[] = ['UNIVERSE_WIN', 'PLANES_INVASION_MAP_VIEW', 'ALIEN_INVASION_MAIN_VIEW'];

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
    open: openPage('DEVIL_PALACE_UI'),
  },
  ...MAPS.map(
    (window): Place => ({
      window,
      isWide: true,
      isThere: () => arena().mapWindow === window,
      open: openPage(window),
    }),
  ),
];
const LED_OUT = '离线期间，你已离开原来的地方';

/** Where others see the player now, by windows. */
export const ownPlaces = (): readonly ViewId[] =>
  PLACES.filter(({ isThere }) => isThere()).map(({ window }) => window);

/**
 * After a lost line the windows have stayed, and `before` are his places as it was lost; a game that was opened anew begins with the
 * main screen. Another device may have led him elsewhere meanwhile.
 */
export function standWhereOthersSeeYou(before: readonly ViewId[] = []): void {
  const { tips, viewer } = GameGlobal;
  for (const { isThere, isWide, open, window } of PLACES) {
    const isShown = viewer.getView(window) !== undefined;
    const wasThere = before.includes(window);
    if (isThere()) {
      if (!isShown && !(isWide && wasThere)) open();
      continue;
    }
    if (isShown) viewer.close(window, true);
    // Maps say so themselves.
    if (isShown || (wasThere && !isWide)) tips.say(LED_OUT);
  }
  arena().lastPosition = null;
}
