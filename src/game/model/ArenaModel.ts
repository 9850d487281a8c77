/** The arenas, and the battles with other players that nothing may disturb. */
import { BaseModel } from '#core/base/BaseModel';
import { BattleConst } from '#core/const/BattleConst';
import type { Gain } from './package/gainRoutes.ts';

const { DEVIL_COMES, ALIEN_PLANES, ALIEN_INVASION } = BattleConst.BATTLE_TYPE;

export class ArenaModel extends BaseModel {
  inMapBattle = false;
  inInvasionBattle = false;

  /** The world map that the player is on. */
  mapInfo: { mapId: number } | null = null;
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
    if (!battleType || battleType === DEVIL_COMES) this.inMapBattle = on;
    if (!battleType || battleType === ALIEN_PLANES || battleType === ALIEN_INVASION) {
      this.inInvasionBattle = on;
    }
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
