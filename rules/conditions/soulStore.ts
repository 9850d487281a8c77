/** What prayers bring waits until the player takes or sells it. There is room for so many souls; jade among them needs none. */
import { SOUL_JADE } from '#data/const/items';

const ROOM = 280;

interface Found {
  readonly itemId: number;
  readonly count: number;
}

export const hasRoomForSouls = (found: readonly Found[]): boolean =>
  found.reduce((souls, { count, itemId }) => souls + (itemId === SOUL_JADE ? 0 : count), 0) < ROOM;
