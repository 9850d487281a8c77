/** The player's heroes: who is there, who stands in the line-up, and how they grow. */
import type { Descriptions, Fields } from '../Messages.ts';
import { attribute, hero as heroRecord, lineupHero } from '../Records.ts';

const heroId = { id: 'int64' } as const satisfies Fields;

export const hero = {
  /** The heroes beside the line-up, at every entry into the game. */
  SC_HERO_DATA_LIST: { heroes: [heroRecord] },
  /** Heroes that have come to them or changed, and the instance ids of those that have gone. */
  SC_HERO_DATA_UPDATE: { heroes: [heroRecord], removed: ['int64'], reason: 'int32' },
  /** The whole line-up, at every entry into the game. */
  SC_HERO_FIGHT_LIST: { heroes: [lineupHero] },
  /** Those whose place was filled anew, or who have changed as a whole. */
  SC_HERO_FIGHT_UPDATE: { heroes: [lineupHero] },
  /** What a hero of the line-up has gained. Fields are named as in `FightHeroData.updateField`. */
  SC_HERO_UPDATE_ATTR: {
    ...heroId,
    changes: [{ field: 'string', value: 'int64' }],
    power: 'int64',
    attributes: [attribute],
  },

  /** Puts a hero into a place of the line-up; whoever stood there steps aside. */
  CS_HERO_OUTFIGHT: { ...heroId, position: 'uint8' },
  /** Changes places on the battlefield. */
  CS_HERO_SET_FORMATION: { ...heroId, fmPosition: 'uint8' },

  /** `type` is 1. */
  CS_HERO_LEVELUP: { ...heroId, type: 'uint8' },
  /** Raises the chance of the next level with so many of the item for it. */
  CS_HERO_USE_DUJIEDAN: { ...heroId, number: 'int32' },
  /** `type` is 1 when spare heroes are to be used up, 0 for the items that stand in for them. */
  CS_HERO_STEPUP: { ...heroId, type: 'uint8' },
  /** `destroyId` is the spare hero that is used up; 0 for the items that stand in for it. */
  CS_HERO_STARUP: { ...heroId, destroyId: 'int64' },
  CS_HERO_WAKE: heroId,
  /** `index` is a node, 1 to 6, or 7 for the hero's true form. */
  CS_HERO_AWARK_FINISH: { ...heroId, index: 'uint8' },
  CS_SHENGE_UPGRADE: heroId,
  /** Asks what a hero gives back when its awakening is undone. */
  CS_HERO_WAKE_RESTORE_PREVIEW: heroId,
  SC_HERO_WAKE_RESTORE_PREVIEW_INFO: { items: [{ id: 'int32', count: 'int64' }] },
  CS_HERO_WAKE_RESTORE: heroId,
  /** 1: whether items are to raise the chance of levels; 2: up to which chance in per cent. */
  CS_SET_HERO_UPGRADE_RATE: { type: 'uint8', value: 'int32' },

  /** The best pieces for a hero; `pos` is 100 × its place in the line-up + slot. */
  CS_AUTO_DRESS_BEST_EQUIP: { items: [{ id: 'int64', pos: 'int32' }] },
  CS_TAKEOFF_ALL_EQUIP: { ids: ['int64'] },

  /** Type 2 asks for changes of a hero into another one. */
  CS_HERO_BOUND_INFO: { type: 'uint8' },
  /** The hero that waits to be changed, and into whom; 0 for none. Both are hero ids. */
  SC_HERO_BOUND_INFO: { type: 'uint8', heroId: 'int32', resultId: 'int32' },
  /** 4 finds out what a hero can become, 5 accepts it, 7 does not; 6 makes the `id`th exchange, `count` times. */
  CS_HERO_BOUND_OPERATE: { type: 'uint8', id: 'int64', count: 'int32' },
  /** 2 for a change, 3 for an exchange. */
  SC_HERO_BOUND_SUCCESS: { type: 'uint8' },

  /** For developers: the server writes what the hero's attributes are made of into its log. */
  CS_PRINT_HERO_ATTR_LOG: heroId,
} as const satisfies Descriptions;

type Hero = typeof hero;
declare module '../Messages.ts' {
  interface Messages extends Hero {}
}
