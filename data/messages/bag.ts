/** What the player owns. Money and counters come as properties of the player. */
import type { Descriptions, Fields } from './Messages.ts';
import { item } from './Records.ts';

/** `kind` is one of `PackageConst.BAG_KIND`. */
const contents = { kind: 'uint8', items: [item] } as const satisfies Fields;

export const bag = {
  /** Everything, at every entry into the game. */
  SC_BAG_DATA_LIST: { bags: [contents] },
  /** Items that have come or changed, and the unique ids of those that are gone. */
  SC_BAG_DATA_UPDATE: { kind: 'uint8', reason: 'int32', changed: [item], removed: ['int64'] },
} as const satisfies Descriptions;

type Bag = typeof bag;
declare module './Messages.ts' {
  interface Messages extends Bag {}
}
