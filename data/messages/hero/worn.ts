/**
 * What the player's own line-up wears: all of it at every entry into the game, then what changes. Places are told as
 * 100 × the hero's place in the line-up + slot; `emptied` are those where nothing is worn any more.
 */
import type { Descriptions, Fields } from '../Messages.ts';
import { wornCharm, wornGear } from '../Records.ts';

const piece = { id: 'int64' } as const satisfies Fields;
const pieceAt = { ...piece, position: 'int32' } as const satisfies Fields;
const exchange = { srcPosition: 'int32', dstPosition: 'int32' } as const satisfies Fields;
const emptied = { emptied: ['int32'] } as const satisfies Fields;
const fodder = [{ id: 'int64', count: 'int32' }] as const;

/** 1 wears a piece, 2 to 5 take so many steps of level, refinement, training or star, 6 takes it off. */
const training = { id: 'int64', pos: 'int32', type: 'uint8' } as const satisfies Fields;

export const worn = {
  // equipment
  SC_HERO_EQUIPLIST: { equipment: [wornGear] },
  SC_HERO_EQUIP_UPDATE: { equipment: [wornGear], ...emptied },
  CS_HERO_EQUIP_MOUNT: pieceAt,
  CS_HERO_EQUIP_DEMOUNT: pieceAt,
  CS_HERO_EQUIP_SWAP: exchange,
  /** `type` is 2 for one step, 3 for all that can be paid, 4 for several pieces. */
  CS_HERO_EQUIP_STRENGTH: { ids: ['int64'], type: 'uint8' },
  /** `type` is 1 for one step, 2 for all that can be paid, 4 for several pieces. */
  CS_HERO_EQUIP_REFINE: { ids: ['int64'], type: 'uint8' },
  /** `type` is 2 for the socket `position`, 4 for all of them. */
  CS_HERO_EQUIP_GEM: { type: 'uint8', position: 'int32', ids: ['int64'] },
  CS_HERO_EQUIP_CAST: { type: 'uint8', useEquip: 'int64', equip: ['int64'] },
  /** `opType` is one of `HeroConst.EQUIP_EX_OP`. */
  CS_EQUIP_IDENTIFY: { equipId: 'int64', opType: 'uint8', itemId: 'int32', lockId: 'int32' },
  CS_EQUIP_CAST_GOLD: { equip_id: 'int64' },
  CS_EQUIP_FORGE: { equip_id: 'int64', ids: fodder },

  // divine weapons and mounts
  SC_ARTIFACT_INFO: { artifacts: [wornGear] },
  SC_ARTIFACT_UPDATE: { artifacts: [wornGear], ...emptied },
  CS_ARTIFACT_SENT: training,
  CS_ARTIFACT_REBORN: piece,
  SC_MOUNT_INFO: { mounts: [wornGear] },
  SC_MOUNT_UPDATE: { mounts: [wornGear], ...emptied },
  CS_MOUNT_SEND: training,
  CS_MOUNT_REBORN: piece,

  // fate stars
  SC_HERO_FATESTAR_LIST: { fateStars: [wornCharm] },
  SC_HERO_FATE_STAR_UPDATE: { fateStars: [wornCharm], ...emptied },
  CS_HERO_FATE_STAR_MOUNT: pieceAt,
  CS_HERO_FATE_STAR_DEMOUNT: pieceAt,
  CS_HERO_FATE_STAR_SWAP: exchange,
  /** `type` is 1: so many levels for each. Likewise for talismans. */
  CS_HERO_FATE_STAR_STRENGTH: { ids: ['int64'], type: 'uint8', count: 'int32' },

  // talismans
  SC_HERO_TALISMAN_lIST: { talismans: [wornCharm] },
  SC_HERO_TALISMAN_UPDATE: { talismans: [wornCharm], ...emptied },
  CS_HERO_TALISMAN_MOUNT: { ...piece, pos: 'int32' },
  CS_HERO_TALISMAN_DEMOUNT: { ...piece, pos: 'int32' },
  CS_HERO_TALISMAN_SWAP: { src: 'int32', dst: 'int32' },
  CS_HERO_TALISMAN_STRENGTH: { ids: ['int64'], type: 'uint8', count: 'int32' },
  /** `peer_id` is the talisman to take in; 0 lets the one go that is in. */
  CS_TALISMAN_INLAY: { ...piece, peer_id: 'int64' },

  // souls
  SC_HERO_XIAN_HUN_EQUIP_LIST: { souls: [wornCharm] },
  SC_HERO_XIAN_HUN_EQUIP_UPDATE: { souls: [wornCharm], ...emptied },
  CS_HERO_XIAN_HUN_EQUIP_MOUNT: pieceAt,
  CS_HERO_XIAN_HUN_EQUIP_DEMOUNT: pieceAt,
  CS_HERO_XIAN_HUN_SWALLOW: { ...piece, costIds: fodder },
  CS_HERO_XIAN_HUN_REFINE: { ...piece, lockAttrs: ['int32'] },
  /** Takes over what the last refinement has found. */
  CS_HERO_XIAN_HUN_REFINESAVE: piece,
} as const satisfies Descriptions;

type Worn = typeof worn;
declare module '../Messages.ts' {
  interface Messages extends Worn {}
}
