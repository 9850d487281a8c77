/** The arenas, and the battles with other players that nothing may disturb. */
import { BaseModel } from '#core/base/BaseModel';
import { battleTypeRow } from './battle/battleTypes.ts';
import type { Gain } from './package/gainRoutes.ts';

export class ArenaModel extends BaseModel {
  inMapBattle = false;
  inInvasionBattle = false;

  /** The world map that the player is on. */
  mapInfo: { mapId: number } | null = null;
  /** The player stands on the map of an invasion. */
  isInInvasion = false;
  /** 0 for unranked. */
  arenaRank = 0;
  /** Of the last rise, until the player has seen it: the rank before, and what it brought. */
  rankBeforeUp = 0;
  rankUpRewards: readonly Gain[] | null = null;
  /** Challenges in the sky arena, today. */
  skyChallengesLeft = 0;
  skyBoughtTimes = 0;

  /** Without a battle type, for both kinds. */
  setBattleFlags(on: boolean, battleType = 0): void {
    const { locks } = battleTypeRow(battleType);
    if (!battleType || locks === 'map') this.inMapBattle = on;
    if (!battleType || locks === 'invasion') this.inInvasionBattle = on;
  }

  /** Servers of players in the devils' palace and on the universe map, who are still to come. */
  palaceUnitValue(_roleId: number): number {
    return 0;
  }
  mapUnitValue(_unitId: number): number {
    return 0;
  }

  hasAnyArenaRedDot(): boolean {
    return false;
  }

  /** Once a day, the best three of the arena across the servers are shown. There is no contest yet. */
  checkCrossTopThreeShow(): void {}
}
