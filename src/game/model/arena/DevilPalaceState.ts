/** The devils' palace, a map of 2048 × 2048 points with several floors. */
import { Family } from '#core/base/Family';
import type { Reply } from '../Reply.ts';

type Told = Reply<'SC_MAP_OTHERS_INFO'>;
export type PalaceUnit = Told['units'][number];

/** By their roles. */
export type PalaceUnits = Omit<Told, 'units'> & { readonly units: Partial<Record<number, PalaceUnit>> };

export class DevilPalaceState extends Family {
  palaceUnits: PalaceUnits | null = null;
  palaceFloor: Reply<'SC_PALACE_BARRIER_INFO'> | null = null;
  palaceSelf: Reply<'SC_PALACE_SELF_INFO'> | null = null;
  palaceBoxes: Reply<'SC_PALACE_BARRIER_BOX_INFO'> | null = null;
  palaceAttackList: Reply<'SC_PALACE_BOX_RANK_INFO'> | null = null;
  palaceBoss: Reply<'SC_PALACE_BOSS_INFO'> | null = null;
  /** Now, the last time, and of the player's group. */
  palaceRank1: Reply<'SC_PALACE_RANK_INFO'> | null = null;
  palaceRank2: Reply<'SC_PALACE_LAST_RANK_INFO'> | null = null;
  palaceRank3: Reply<'SC_PALACE_GROUP_RANK_INFO'> | null = null;

  get isInPalace(): boolean {
    return this.palaceUnits !== null;
  }

  /** The units of that map, if the player is on it. */
  palaceUnitsOn(mapId: number): PalaceUnits['units'] | undefined {
    return this.palaceUnits?.mapId === mapId ? this.palaceUnits.units : undefined;
  }

  /** The server of another player in the palace; 0 for who is not there. */
  palaceUnitValue(roleId: number): number {
    return this.palaceUnits?.units[roleId]?.serverId ?? 0;
  }
}
