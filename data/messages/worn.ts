/** What the player's own line-up wears, and who stands by it: all of it, at every entry into the game. */
import type { Descriptions } from './Messages.ts';
import { god, guardMonster, relic, wornCharm, wornGear } from './Records.ts';

export const worn = {
  SC_HERO_EQUIPLIST: { equipment: [wornGear] },
  SC_ARTIFACT_INFO: { artifacts: [wornGear] },
  SC_MOUNT_INFO: { mounts: [wornGear] },
  SC_HERO_FATESTAR_LIST: { fateStars: [wornCharm] },
  SC_HERO_TALISMAN_lIST: { talismans: [wornCharm] },
  SC_HERO_XIAN_HUN_EQUIP_LIST: { souls: [wornCharm] },
  SC_DEMON_WEAPON_DATA_UPDATE: { relics: [relic] },
  SC_GODS_INFO: { gods: [god] },
  SC_PROTECTOR_BEAST_INFO: { guardMonsters: [guardMonster] },
} as const satisfies Descriptions;

type Worn = typeof worn;
declare module './Messages.ts' {
  interface Messages extends Worn {}
}
