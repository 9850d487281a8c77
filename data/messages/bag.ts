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
  /** What the player is told to have gained, the group with the lowest order first. The bag changes by itself. */
  SC_BAG_SHOW_GETTED_ITEMS: {
    reason: 'int32',
    groups: [{ order: 'int32', items: [{ itemId: 'int32', count: 'int64', isExtra: 'bool' }] }],
  },
  /** `pos` is what the player has chosen, from 1, where the item leaves a choice. */
  CS_BAG_USE_BY_SYSID: { sysId: 'int32', count: 'int64', pos: 'int32' },
  /** Equipment and heroes that the player has ever had. */
  SC_BAG_HISTROY_GETTED_ITEMS: { ids: ['int32'] },
} as const satisfies Descriptions;

type Bag = typeof bag;
declare module './Messages.ts' {
  interface Messages extends Bag {}
}
