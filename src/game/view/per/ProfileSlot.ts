/** One place of a hero in a profile, as the lists of the hero's window give it to their cells. */

import type { GodsData } from '#game/model/hero/companions/GodsData';
import type { GuardMonsterData } from '#game/model/hero/companions/GuardMonsterData';
import type { ArtifactData } from '#game/model/hero/worn/ArtifactData';
import type { DemonWeaponData } from '#game/model/hero/worn/DemonWeaponData';
import type { HeroEquipData } from '#game/model/hero/worn/HeroEquipData';
import type { MountData } from '#game/model/hero/worn/MountData';
import type { WornCharm } from '#game/model/hero/worn/WornCharm';
import type { ProfileHero } from './ProfileHero.ts';

export const SLOT_TYPE = { SKILL: 1, EQUIPMENT: 2, EXTRA: 3, TALISMAN: 4, FATE_STAR: 5, SOUL: 6 } as const;
type Types = typeof SLOT_TYPE;

interface Place {
  /** Of the skill or of the item; 0 while the place is empty. */
  id: number;
  heroData: ProfileHero;
  /** Another player's place is never locked. */
  is_other: boolean;
}

export interface SkillSlot extends Place {
  type: Types['SKILL'];
  /** The hero's two skills, and its talent. */
  skillType: 0 | 1 | 2;
  /** The shape that the hero has taken; 0 for its own. */
  hs_id?: number;
}

export interface EquipmentSlot extends Place {
  type: Types['EQUIPMENT'];
  data: HeroEquipData | undefined;
}

export interface CharmSlot extends Place {
  type: Types['TALISMAN' | 'FATE_STAR' | 'SOUL'];
  data: WornCharm | undefined;
}

/** Each is marked by its own key. */
export type ExtraSlot = Place & { type: Types['EXTRA'] } & (
    | { sq: 1; data: ArtifactData | undefined }
    | { mount: 1; data: MountData | undefined }
    | { relics: 1; data: DemonWeaponData }
    | { shouhus: 1; data: GuardMonsterData }
    | { god: 1; data: GodsData }
  );

export type ProfileSlot = SkillSlot | EquipmentSlot | ExtraSlot | CharmSlot;
