/** The player's guild. Guilds are still to come, so this is the state of a player without one. */
import { BaseModel } from '#core/base/BaseModel';
import { UnionConst, type UnionPosition } from '#core/const/UnionConst';

import type { UnionBaseData } from './union/UnionBaseData.ts';

interface OwnUnion {
  id: number;
  name: string;
  level: number;
  exp: number;
  /** Not 0 while the members vote about their captain. */
  electionFlag: number;
}

interface UnionMember {
  id: number;
  position: UnionPosition;
  /** Seconds; 0 while the member is in the game. */
  lastOnlineTime: number;
}

export class UnionModel extends BaseModel {
  ownUnion: OwnUnion | null = null;
  /** Of `UnionConst.POSITION`. */
  ownPosition: UnionPosition = UnionConst.POSITION.LEGION_NORMAL;
  members: UnionMember[] = [];
  /** Seconds. */
  lastQuitTime = 0;
  /** Item 1006. */
  personalUnionCurrency = 0;
  /** Of the running guild battle. Rank 0 is none; the change of power is counted in hundredths of a per cent. */
  readonly battleData = { battleActive: false, rank: 0, power: 0, score: 0, streak: 0, change: 0 };
  /** The field of the guild battle that the player fights for. */
  challengeFieldId: number | null = null;

  /** The guilds of the server, the strongest first; none are known yet. */
  sortedUnionList(): UnionBaseData[] {
    return [];
  }

  /** Name of a fighter in the guild battle, with its server. */
  battleMemberLabel(_memberId: number): string {
    return '';
  }

  hasRedDot(): boolean {
    return false;
  }
}
