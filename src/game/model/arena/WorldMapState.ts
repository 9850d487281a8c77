/** The world maps, on which players of many servers meet. */
import { Family } from '#core/base/Family';
import { battleTypeRow } from '../battle/battleTypes.ts';

export class WorldMapState extends Family {
  inMapBattle = false;
  inInvasionBattle = false;
  /** The world map that the player is on. */
  mapInfo: { mapId: number } | null = null;
  /** On the map of an invasion; 0 for none. */
  invasionPosition: { centreId: number } | null = null;

  /** The player stands on the map of an invasion. */
  get isInInvasion(): boolean {
    return Boolean(this.invasionPosition?.centreId);
  }

  /** Without a battle type, for both kinds. */
  setBattleFlags(on: boolean, battleType = 0): void {
    const { locks } = battleTypeRow(battleType);
    if (!battleType || locks === 'map') this.inMapBattle = on;
    if (!battleType || locks === 'invasion') this.inInvasionBattle = on;
  }

  /** The server tells anew where the player stands. */
  clearMapState(): void {
    this.mapInfo = null;
    this.invasionPosition = null;
  }

  /** The server of another player on the map. Nobody else is there yet. */
  mapUnitValue(_unitId: number): number {
    return 0;
  }
}
