/** A hero as windows of profiles show it: with the companions that it has there. */

import type { GodsData } from '#game/model/hero/companions/GodsData';
import type { GuardMonsterData } from '#game/model/hero/companions/GuardMonsterData';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { ArtifactData } from '#game/model/hero/worn/ArtifactData';
import type { DemonWeaponData } from '#game/model/hero/worn/DemonWeaponData';
import type { MountData } from '#game/model/hero/worn/MountData';
import type { OtherPlayerData } from '#game/model/player/OtherPlayerData';

type Hero = Pick<
  FightHeroData,
  | 'lineupPosition'
  | 'heroData'
  | 'serverAttributes'
  | 'equipSlots'
  | 'talismanSlots'
  | 'fateStarSlots'
  | 'souls'
>;

/** Other windows show heroes without companions. */
export interface ProfileHero extends Hero {
  /** 1 or 2, that of the player. */
  figureKind?: number;
  /** Of another player, who may have what is still closed to the own one. */
  is_other?: boolean;
  artifact?: ArtifactData | undefined;
  mount?: MountData | undefined;
  relic?: DemonWeaponData | undefined;
  guardMonster?: GuardMonsterData | undefined;
  god?: GodsData | undefined;
}

/** Mounts and divine weapons are counted by this many for each place in the line-up, and have one slot each. */
const PLACE = 100;
const ONLY_SLOT = 1;

export function heroesOf(profile: OtherPlayerData, isOwn: boolean): ProfileHero[] {
  const { artifacts, figureKind, gods, guardMonsters, mounts, relics } = profile;
  return profile.heroes.map(hero => {
    const place = hero.lineupPosition;
    const isWorn = (gear: { lineupPosition: number }) => gear.lineupPosition === PLACE * place + ONLY_SLOT;
    return {
      ...hero,
      figureKind,
      is_other: !isOwn,
      artifact: artifacts.find(isWorn),
      mount: mounts.find(isWorn),
      relic: relics.find(({ formationPos }) => formationPos === place),
      guardMonster: guardMonsters.find(({ position }) => position === place),
      god: gods.find(({ templeSlot }) => templeSlot === place),
    };
  });
}
