/** The player's own role, and what can be seen of others. */
import type { Descriptions, Fields } from '../Messages.ts';
import {
  attribute,
  formation,
  god,
  guardMonster,
  lineupHero,
  relic,
  totem,
  totemBond,
  wornCharm,
  wornGear,
} from '../Records.ts';

/** All that others see of a player. */
const profile = {
  roleId: 'int64',
  sex: 'uint8',
  roleName: 'string',
  level: 'int32',
  power: 'int64',
  vipLevel: 'int32',
  /** Empty without a guild. */
  unionName: 'string',
  unionPosition: 'uint8',
  towerRecord: 'string',
  /** 0 for unranked. */
  arenaRank: 'int32',
  modelPair: ['int32'],
  figureKind: 'uint8',
  figureClass: 'uint8',
  faceModelId: 'int32',
  lookPartId: 'int32',
  universeState: 'int32',
  /** The formation slot of each hero; 0 for none. */
  lineupData: ['uint8'],
  currentFormationId: 'int32',
  currentTotemId: 'int32',
  totemDan: 'int32',

  heroes: [lineupHero],
  artifacts: [wornGear],
  formations: [formation],
  equipment: [wornGear],
  souls: [wornCharm],
  fateStars: [wornCharm],
  talismans: [wornCharm],
  mounts: [wornGear],
  warbooks: [{ lineupPosition: 'int32', level: 'int32', refine: 'int32', star: 'int32' }],
  baguaInfo: {
    tag: 'int32',
    state: 'uint8',
    pieces: [
      {
        pos: 'uint8',
        grade: 'int32',
        level: 'int32',
        tag: 'int32',
        ascended: 'bool',
        randomAttrs: [{ id: 'int32', attrs: [attribute] }],
      },
    ],
    suits: [{ id: 'int32', count: 'uint8' }],
  },
  divineBeasts: [{ id: 'int32', star: 'int32', level: 'int32' }],
  kunList: [{ id: 'int32', exp: 'int32' }],
  spiritAnimals: [
    { id: 'int32', level: 'int32', star: 'int32', boostItemUses: 'int32', wornPosition: 'uint8' },
  ],
  petFosters: [
    {
      petId: 'int32',
      level: 'int32',
      step: 'int32',
      boostItemUses: 'int32',
      passiveSkills: [{ skillId: 'int32', skillLevel: 'int32', unlocked: 'uint8' }],
      runes: [{ id: 'int32', level: 'int32' }],
    },
  ],
  maids: [
    {
      level: 'int32',
      star: 'int32',
      equipment: [{ pos: 'uint8', level: 'int32', quality: 'uint8', star: 'int32' }],
    },
  ],
  relics: [relic],
  gods: [god],
  guardMonsters: [guardMonster],
  totemList: [totem],
  secondTotemList: [totemBond],
} as const satisfies Fields;

export const player = {
  SC_PLAYER_BASE_DATA: {
    roleId: 'int64',
    sex: 'uint8',
    roleName: 'string',
    /** 0 without a guild. */
    unionId: 'int64',
    level: 'int32',
    exp: 'int64',
    maxExp: 'int64',
    vipLevel: 'int32',
    figureKind: 'uint8',
    figureClass: 'uint8',
    profileValue: 'int64',
    profileValue2: 'int64',
    resource1001: 'int64',
    resource1002: 'int64',
    resource1003: 'int64',
    resource1004: 'int64',
    resource1005: 'int64',
    resource1008: 'int64',
    resource1009: 'int64',
    resource1010: 'int64',
    resource1011: 'int64',
    resource1012: 'int64',
    resource1013: 'int64',
    resource1017: 'int64',
    resource1018: 'int64',
    resource1020: 'int64',
    resource1021: 'int64',
    resource1022: 'int64',
    resource210235: 'int64',
    resource210236: 'int64',
    resource210238: 'int64',
    rechargeTotal: 'int64',
    purchasedChargeIds: ['int32'],
    loginDays: 'int32',
  },
  /** Closes the data that the server sends at every entry into the game. */
  SC_PLAYER_BASE_DATA_END: {},
  CS_ENTER_GAME_SUCCESS: {},
  SC_PLAYER_LEVEL_UP: { level: 'int32', maxExp: 'int64' },

  /** `id` is one of `PlayerConst`, `reason` one of `CommonConst.ITEM_SOURCE`. */
  SC_PLAYER_ATTR: { reason: 'int32', changes: [{ id: 'int32', value: 'int64' }] },
  SC_STR_PLAYER_ATTR: { reason: 'int32', changes: [{ id: 'int32', value: 'string' }] },

  /** The level from which the recharge features show. */
  SC_IOS_RECHARGE_LEVEL: { level: 'int32' },
  /** Which offers open by themselves. */
  SC_AUTO_WINDOW: { showExtraEntries: 'int32', firstChargeNotice: 'int32' },
  /** A new special gift is offered. */
  SC_UPWINDOWGIFT_AUTO: { giftId: 'int32' },
  CS_GET_SHARE_REWARD: { reward_id: 'int32' },

  CS_LOOK_OTHER_PLAYER: {
    playerId: 'int64',
    serverId: 'int32',
  },
  SC_OTHER_PLAYER: { profile },

  /** The card shows the likes and the looks of a role; `sid` is its server. */
  CS_PLAYER_SPECIAL_INFO: { rid: 'int64', sid: 'int32' },
  SC_PLAYER_SPECIA_BACK: {
    rid: 'int64',
    like_count: 'int32',
    ch_model_id: 'int32',
    bk_model_id: 'int32',
    face_model_id: 'int32',
  },
  CS_SEND_UPVOTE: { rid: 'int64', sid: 'int32' },
  SC_UPVOTE_BACK: { rid: 'int64', like_count: 'int32' },
  /** `likeTimes` tells how often the player may still like others today. */
  SC_UPVOTE_SELF: { likeCount: 'int32', likeTimes: 'int32' },
} as const satisfies Descriptions;

type Player = typeof player;
declare module '../Messages.ts' {
  interface Messages extends Player {}
}
