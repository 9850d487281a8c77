/** What the player owns. Money and counters come as properties of the player. */
import type { Descriptions, Fields } from '../Messages.ts';
import { item } from '../Records.ts';

/** `kind` is one of `PackageConst.BAG_KIND`. */
const contents = { kind: 'uint8', items: [item] } as const satisfies Fields;

export const bag = {
  /** Everything, at every entry into the game. */
  SC_BAG_DATA_LIST: { bags: [contents] },
  /** Takes the place of the whole bag. */
  SC_BAG_DATA: contents,
  /** Items that have come or changed, and the unique ids of those that are gone. */
  SC_BAG_DATA_UPDATE: { kind: 'uint8', reason: 'int32', changed: [item], removed: ['int64'] },
  /** What the player is told to have gained, the group with the lowest order first. The bag changes by itself. */
  SC_BAG_SHOW_GETTED_ITEMS: {
    reason: 'int32',
    groups: [{ order: 'int32', items: [{ itemId: 'int32', count: 'int64', isExtra: 'bool' }] }],
  },
  /** Equipment and heroes that the player has ever had. */
  SC_BAG_HISTROY_GETTED_ITEMS: { ids: ['int32'] },

  /** `pos` is what the player has chosen, from 1, where the item leaves a choice. */
  CS_BAG_USE_BY_SYSID: { sysId: 'int32', count: 'int64', pos: 'int32' },
  /** Makes whole things of pieces. `uid` is the piece's item id, `count` how many pieces it takes; `pos` stays 0. */
  CS_BAG_PROP_USE_BY_ID_LIST: { ids: [{ uid: 'int64', count: 'int64', pos: 'int32' }] },
  /** `type` is the bag. */
  CS_BAG_PROP_SELL_BY_ID: { type: 'uint8', id: 'int64', count: 'int64' },
  CS_EQUIP_OFFLINE_SET: { set_item_list: ['int32'] },

  /** Takes things apart, or begins anew with them, by their unique ids; `type` is one of `PackageConst.RESOLVE_KIND`. */
  CS_FORGE_ACT: { type: 'uint8', ids: ['int64'] },
  SC_FORGE_AWARD_RETURN: { ids: ['int32'] },
  /** The workshop has made something. */
  SC_COMPOUND_SUCCESS: {},
  /** Takes talismans apart that nobody has worked on. */
  CS_HERO_TALISMAN_RESOLVE: { ids: ['int64'] },
} as const satisfies Descriptions;

type Bag = typeof bag;
declare module '../Messages.ts' {
  interface Messages extends Bag {}
}
