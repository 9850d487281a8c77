/** A hero as windows of profiles show it: with the companions that it has there. */
import type { ArtifactData } from '../../model/hero/ArtifactData.ts';
import type { DemonWeaponData } from '../../model/hero/DemonWeaponData.ts';
import type { FightHeroData } from '../../model/hero/FightHeroData.ts';
import type { GodsData } from '../../model/hero/GodsData.ts';
import type { GuardMonsterData } from '../../model/hero/GuardMonsterData.ts';
import type { MountData } from '../../model/hero/MountData.ts';
import type { OtherPlayerData } from '../../model/player/OtherPlayerData.ts';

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
