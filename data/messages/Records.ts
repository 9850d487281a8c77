/** Records that several messages share. */
import type { Fields } from './Messages.ts';

/** An attribute and its amount; `attrId` is one of `HeroConst`. */
export const attribute = { attrId: 'int32', value: 'int64' } as const satisfies Fields;

const typedValue = { type: 'int32', value: 'int64' } as const satisfies Fields;

/** A random attribute of an equipment piece or of a soul. */
const refineLine = {
  position: 'int32',
  /** Type 0 for an empty line. Of a soul, the value is the place in the attribute's range, 0 to 10,000. */
  attr: typedValue,
  flag: 'bool',
  enchantId: 'int32',
  randomAttrId: 'int32',
} as const satisfies Fields;

const randomAttributes = { id: 'int32', attrs: [attribute] } as const satisfies Fields;

/** An owned item, in whatever bag it lies. */
export const item = {
  uid: 'int64',
  itemId: 'int32',
  count: 'int64',
  serverExtra: 'int32',
  equipInfo: {
    level: 'int32',
    refine: 'int32',
    /** Of a soul, its type. */
    star: 'int32',
    train: 'int32',
    exp: 'int32',
    gems: [{ pos: 'uint8', value: 'int32' }],
    enchantAttrs: [refineLine],
    enchantCandidates: [refineLine],
    ascended: 'bool',
    boundGroup: 'int32',
    randomAttrs: [randomAttributes],
    extraValues: [typedValue],
  },
} as const satisfies Fields;

/** Equipment, a mount or a divine weapon that a hero wears. `lineupPosition` is 100 × the hero's position + slot. */
export const wornGear = { lineupPosition: 'int32', propInfo: item } as const satisfies Fields;

/** A fate star, a talisman or a soul that a hero wears. `lineupPosition` is 100 × the hero's position + slot. */
export const wornCharm = { lineupPosition: 'int32', item } as const satisfies Fields;

export const hero = {
  /** 1 is the player's own character. */
  instanceId: 'int64',
  level: 'int32',
  configId: 'int32',
  breakLevel: 'int32',
  star: 'int32',
  extraValue: 'int32',
  awakeningStage: 'int32',
  trackLevel: 'int32',
  reserveFlag: 'int32',
  growthList: ['int32'],
  appearanceId: 'int32',
  appearanceOn: 'uint8',
  extraValue2: 'int32',
  levelRateBonus: 'int32',
  talentLevel: 'int32',
  transformId: 'int32',
  transformStar: 'int32',
  /** One for each awakening node; above 0 it is taken. */
  nodes: ['uint8'],
} as const satisfies Fields;

export const lineupHero = {
  lineupPosition: 'uint8',
  formationSlot: 'uint8',
  power: 'int64',
  attributes: [attribute],
  heroData: hero,
} as const satisfies Fields;

export const god = {
  id: 'int32',
  level: 'int32',
  star: 'int32',
  /** Line-up position of the hero that the god stands by; 0 for none. Likewise in the next two. */
  templeSlot: 'uint8',
} as const satisfies Fields;

export const relic = {
  id: 'int32',
  level: 'int32',
  star: 'int32',
  starExp: 'int32',
  skillLevel: 'int32',
  formationPos: 'uint8',
  /** Of its six places for books: the books' rows, 0 for none, and whether the places are sealed (0), open or guarded. */
  slotBookIds: ['int32'],
  slotStates: ['uint8'],
  /** The place that the last draw has chosen, from 1; 0 for none. Others are not told of it, nor of the next. */
  lockIndex: 'uint8',
  /** Books that it has taken in. */
  lockValue: 'int32',
} as const satisfies Fields;

export const guardMonster = {
  id: 'int32',
  level: 'int32',
  equipLevels: ['int32'],
  fateLevels: ['int32'],
  position: 'uint8',
} as const satisfies Fields;

export const totem = { id: 'int32', stage: 'int32', level: 'int32', exp: 'int32' } as const satisfies Fields;

/** A bond between two totems. */
export const totemBond = { type: 'int32', level: 'int32' } as const satisfies Fields;

/** A formation of the home base. */
export const formation = { id: 'int32', level: 'int32' } as const satisfies Fields;

export const mail = {
  id: 'int32',
  /** 0 unread, 1 read, 2 when the attachments were taken. */
  state: 'uint8',
  time: 'int32',
  title: 'string',
  content: 'string',
  /** With the tag of its server, or empty for letters of the game itself. */
  sender: 'string',
  attachments: [{ itemId: 'int32', count: 'int64' }],
} as const satisfies Fields;
