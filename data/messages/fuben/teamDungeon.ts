/** The dungeon for teams. */
import type { Descriptions, Fields } from '../Messages.ts';

/** A member, as heads show it; an empty place has the id 0. */
const member = {
  roleId: 'int64',
  serverId: 'int32',
  name: 'string',
  level: 'int32',
  headId: 'int32',
  figureKind: 'int32',
  figureClass: 'int32',
  /** 1 for the leader. */
  kind: 'int32',
  /** 1 for whoever reads it. */
  mark: 'int32',
} as const satisfies Fields;

export const teamDungeon = {
  /** `kind` 1 opens a room, 2 joins that one, 3 joins any of the level, 4 asks for the teams of the level. */
  CS_ASK_TEAM_FUBEN_INFO: { chapter: 'int32', chapterLevel: 'int32', kind: 'int32', room: 'int32' },
  SC_TEAM_FUBEN_LIST_INFO: {
    chapter: 'int32',
    chapterLevel: 'int32',
    teams: [{ room: 'int32', title: 'string', members: [member] }],
  },

  /**
   * `kind` 1 puts the hero `arg1` on the slot `arg2`, 3 sends the member on place `arg3` away, 4 begins the battle, 5
   * leaves the room.
   */
  CS_TEAM_FUBEN_OPERATION: { room: 'int32', kind: 'int32', arg1: 'int32', arg2: 'int32', arg3: 'int32' },
  SC_TEAM_FUBEN_ROOM_INFO: {
    /** By slot. `kind` is 1 for those that the player fills; an empty one has the hero 0. */
    heroes: [
      { slot: 'int32', heroId: 'int32', level: 'int32', name: 'string', power: 'int64', kind: 'int32' },
    ],
    members: [member],
  },
  /** State 1 for a room, 0 when the player is in none any more. The first member leads. */
  SC_TEAM_FUBEN_STATE_INFO: {
    state: 'int32',
    chapter: 'int32',
    chapterLevel: 'int32',
    room: 'int32',
    /** `tier` is 2 for those who may go beyond the tenth chapter. */
    members: [{ roleId: 'int64', name: 'string', tier: 'int32' }],
  },

  SC_TEAM_FUBEN_BASE_INFO: {
    /** The chapter that the player has come to, and how many of its levels are behind it. */
    chapter: 'int32',
    level: 'int32',
    /** 1 when there is nothing left to sweep today. */
    action: 'int32',
    /** Victories that still bring something today. */
    counter: 'int32',
  },
  /** Sweeps the last level for all victories that are left today. */
  CS_ONE_KEY_PASS_TEAM_INFO: {},

  /** `kind` 1 asks for the first teams of the chapter, 2 for those who have passed the level. */
  CS_GET_TEAM_FUBEN_RANK_INFO: { kind: 'int32', chapter: 'int32', chapterLevel: 'int32' },
  SC_TEAM_FUBEN_POWER_CP_PASS_INFO: { chapter: 'int32', teams: [{ members: [member] }] },
  /** The least power first. */
  SC_TEAM_FUBEN_POWER_PG_RANK_INFO: { list: [{ name: 'string', level: 'int32', power: 'int64' }] },
} as const satisfies Descriptions;

type TeamDungeon = typeof teamDungeon;
declare module '../Messages.ts' {
  interface Messages extends TeamDungeon {}
}
