/** Everything that is fought for: the campaign, dungeons, mines, the rogue-like run. */
import type { Descriptions } from './Messages.ts';

export const dungeon = {
  /** How far the player has come in the dungeon of a battle type; the first entry is the one that is fought for. */
  SC_DUP_INFO_LIST: {
    battleType: 'int32',
    entries: [{ entryId: 'int32', progress: 'int32' }],
    finished: 'bool',
  },

  /** 1 once the player has risen into the universe. */
  SC_CARBON_FEISHENGINFO: { state: 'int32' },

  /** Whether the player may go on an expedition. */
  CS_BATTLE_TO_YUANZHENG: {},

  CS_CARBON_STONE_INFO: {},
  CS_CARBON_MATERIAL: {},
  CS_CARBON_ANCIENTBATTLE_SENDPLAYER: {},

  CS_MEAT_PIGEON_HERO_OP: { opType: 'int32', opParam: 'int32', chapterId: 'int32' },
} as const satisfies Descriptions;

type Dungeon = typeof dungeon;
declare module './Messages.ts' {
  interface Messages extends Dungeon {}
}
