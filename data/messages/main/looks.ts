/** What the player can look like: figures, head frames, titles and backdrops. */
import type { Descriptions, Fields } from '../Messages.ts';

const look = {
  id: 'int32',
  /** 1 for the one that is worn. */
  isuse: 'uint8',
  /** The end of a look that was lent, in seconds; 0 for ever. */
  ts: 'int32',
} as const satisfies Fields;

export const looks = {
  CS_HERO_DECORATE_MOUNT: { id: 'int32' },
  /** All looks that the player has, at every entry into the game and after each change. */
  SC_HERO_DECORATE_UPDATE: { figures: [look], frames: [look], titles: [look], backdrops: [look] },
} as const satisfies Descriptions;

type Looks = typeof looks;
declare module '../Messages.ts' {
  interface Messages extends Looks {}
}
