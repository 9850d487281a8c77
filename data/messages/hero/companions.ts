/** Who stands by the heroes: relics, gods and guardian beasts. Places are those of the line-up; 0 takes them away. */
import type { Descriptions, Fields } from '../Messages.ts';
import { god, guardMonster, relic } from '../Records.ts';

const one = { id: 'int32' } as const satisfies Fields;

export const companions = {
  /** All that the player has, at every entry into the game and after each change; likewise for gods and beasts. */
  SC_DEMON_WEAPON_DATA_UPDATE: { relics: [relic] },
  /** `type`: 0 wakes the relic, 1 raises its level, 2 its star, 3 its skill; 4 and 5 draw and fill its slots. */
  CS_DEMON_WEAPON_LEVEL_UP: { ...one, type: 'uint8' },
  CS_DEMON_WEAPON_ENCHANT: { ...one, Enchant: 'int32' },
  CS_DEMON_WEAPON_JOIN_OUT_TEAM: { ...one, Formation: 'uint8' },

  SC_GODS_INFO: { gods: [god] },
  CS_GODS_ACT: one,
  CS_GODS_LV_UP: one,
  CS_GODS_STAR_UP: one,
  CS_GODS_WARE: { ...one, pos: 'uint8' },
  CS_GODS_REBIRTH: { ids: ['int32'] },

  SC_PROTECTOR_BEAST_INFO: { guardMonsters: [guardMonster] },
  CS_PROTECTOR_BEAST_ACTIVATE: one,
  CS_PROTECTOR_BEAST_SKILL: one,
  /** `pos` is a piece of the beast's equipment, from 0. */
  CS_PROTECTOR_BEAST_UPGRADE: { ...one, pos: 'uint8', count: 'int32' },
  CS_BEAST_EQUIP_REBORN: { ...one, pos: 'uint8' },
  /** `pos` is one of the beast's stars, from 0. */
  CS_PROTECTOR_BEAST_STAR: { ...one, pos: 'uint8' },
  CS_PROTECTOR_BEAST_GOINTO: { ...one, formation: 'uint8' },
} as const satisfies Descriptions;

type Companions = typeof companions;
declare module '../Messages.ts' {
  interface Messages extends Companions {}
}
