/** What the dungeons share, and the campaign. */
import type { Descriptions } from '../Messages.ts';

export const dungeon = {
  /** How far the player has come in the dungeon of a battle type; the first entry is the one that is fought for. */
  SC_DUP_INFO_LIST: {
    battleType: 'int32',
    entries: [{ entryId: 'int32', progress: 'int32' }],
    finished: 'bool',
  },

  /** 1 once the player has risen into the universe. */
  SC_CARBON_FEISHENGINFO: { state: 'int32' },
  /** Fights for a level of the way up there. */
  CS_CARBON_FEISHENGBATTLE: { id: 'int32' },
  /** The last level that was won, and whether the next one follows by itself. */
  SC_CARBON_FEISHENGRESULT: { level: 'int32', autoNext: 'bool' },
  /** Answers one of the questions that follow, which are steps of a table; tells the next step; has answered all. */
  CS_CARBON_FEISHENGATTRS: { id: 'int32', attr: 'int32' },
  SC_CARBON_FEISHENGATTRSRESULT: { step: 'int32' },
  CS_CARBON_FEISHENGIMMORTAL: {},

  /** Whether the player may go on an expedition. */
  CS_BATTLE_TO_YUANZHENG: {},

  CS_CARBON_STONE_INFO: {},
  CS_CARBON_MATERIAL: {},
  /** By kind of daily dungeon: what is fought for now, and what may be swept; id 0 for nothing yet. */
  SC_CARBON_MATERIAL: {
    current: [{ kind: 'uint8', currentDungeonId: 'int32', timesLeft: 'int32', timesBought: 'int32' }],
    cleared: [{ kind: 'uint8', clearedId: 'int32' }],
  },
  /** `dupType` is a battle type; what the others stand for is up to its dungeon. */
  CS_CARBON_BUY_DUP_TIMES: { dupType: 'int32', childType: 'int32', times: 'int32' },
  CS_CARBON_SWEEP_DUP: { dupType: 'int32', id: 'int32', time: 'int32', param: 'int32' },
} as const satisfies Descriptions;

type Dungeon = typeof dungeon;
declare module '../Messages.ts' {
  interface Messages extends Dungeon {}
}
