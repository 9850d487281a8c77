/** What can be seen of a player: who it is, and the line-up with all that it wears. */
import { BaseClass } from '#core/base/BaseClass';
import { playerCtrl } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import type { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import type { RowOf } from '#data/tables/Tables';
import type { Totem, TotemBond } from '#rules/gains/totemGains';
import { type AttrValues, addAttrs, pairsOf } from '#rules/growth/attrValues';
import { FormationItemData } from '../build/FormationItemData.ts';
import { BaguaInfo } from '../hero/companions/BaguaInfo.ts';
import type { GodsData } from '../hero/companions/GodsData.ts';
import type { GuardMonsterData } from '../hero/companions/GuardMonsterData.ts';
import { KunData } from '../hero/companions/KunData.ts';
import { MaidData } from '../hero/companions/MaidData.ts';
import { PetFosterInfoData } from '../hero/companions/PetFosterInfoData.ts';
import { ShenshouData } from '../hero/companions/ShenshouData.ts';
import { SpiritAnimalData } from '../hero/companions/SpiritAnimalData.ts';
import { findTotem, totemState } from '../hero/companions/totems.ts';
import { FightHeroData } from '../hero/FightHeroData.ts';
import { fillAll, godOf, guardMonsterOf } from '../hero/fromServer.ts';
import { ArtifactData } from '../hero/worn/ArtifactData.ts';
import { DemonWeaponData } from '../hero/worn/DemonWeaponData.ts';
import { HeroEquipData } from '../hero/worn/HeroEquipData.ts';
import { HeroFateStarData } from '../hero/worn/HeroFateStarData.ts';
import { HeroWarbookData } from '../hero/worn/HeroWarbookData.ts';
import { HeroXianHunData } from '../hero/worn/HeroXianHunData.ts';
import { MountData } from '../hero/worn/MountData.ts';
import { TalismanItemData } from '../hero/worn/TalismanItemData.ts';

export type ProfileRecord = Replies[typeof ServerConst.MESSAGE_ID.SC_OTHER_PLAYER]['profile'];

/** Milliseconds for which a profile counts as fresh. */
const FRESH_TIME = 10_000;

/** Fields that come as records of their own classes; all others stay as the server sends them. */
interface Filled {
  heroes: FightHeroData[];
  artifacts: ArtifactData[];
  formations: FormationItemData[];
  equipment: HeroEquipData[];
  souls: HeroXianHunData[];
  fateStars: HeroFateStarData[];
  talismans: TalismanItemData[];
  mounts: MountData[];
  warbooks: HeroWarbookData[];
  baguaInfo: BaguaInfo;
  divineBeasts: ShenshouData[];
  kunList: KunData[];
  spiritAnimals: SpiritAnimalData[];
  petFosters: PetFosterInfoData[];
  maids: MaidData[];
  relics: DemonWeaponData[];
  gods: GodsData[];
  guardMonsters: GuardMonsterData[];
}

export interface ArtifactEntry {
  id: number;
  cfg: RowOf<'ARTIFACT_FIG'> | undefined;
  data: ArtifactData;
}

/** The player's own profile has the same form, though some of its collections stay empty. */
export interface OtherPlayerData extends Omit<ProfileRecord, keyof Filled>, Filled {}
export class OtherPlayerData extends BaseClass {
  /** Milliseconds of the server's time. */
  expiresAt = 0;
  /** The titles and looks that the player has; known of the own profile only. */
  activeIds: number[] = [];

  /** The best first. */
  artifactEntries: ArtifactEntry[] = [];
  /** Attribute id to what all divine weapons give together. */
  artifactAttrTotals: AttrValues = [];

  constructor() {
    super();
    this.figureKind = 1;
    this.figureClass = 1;
    this.faceModelId = 0;
    this.lookPartId = 0;
    this.totemDan = 0;
    this.totemList = [];
    this.secondTotemList = [];
  }

  fillFromReply(reply: ProfileRecord): void {
    Object.assign(this, reply);
    this.heroes = this.heroesOf(reply);
    this.artifacts = fillAll(ArtifactData, reply.artifacts);
    this.formations = fillAll(FormationItemData, reply.formations);
    this.equipment = fillAll(HeroEquipData, reply.equipment);
    this.souls = fillAll(HeroXianHunData, reply.souls);
    this.fateStars = fillAll(HeroFateStarData, reply.fateStars);
    this.talismans = fillAll(TalismanItemData, reply.talismans);
    this.mounts = fillAll(MountData, reply.mounts);
    this.warbooks = fillAll(HeroWarbookData, reply.warbooks);
    this.divineBeasts = fillAll(ShenshouData, reply.divineBeasts);
    this.kunList = fillAll(KunData, reply.kunList);
    this.spiritAnimals = fillAll(SpiritAnimalData, reply.spiritAnimals);
    this.petFosters = fillAll(PetFosterInfoData, reply.petFosters);
    this.maids = fillAll(MaidData, reply.maids);
    this.relics = fillAll(DemonWeaponData, reply.relics);
    this.gods = reply.gods.map(godOf);
    this.guardMonsters = reply.guardMonsters.map(guardMonsterOf);
    this.baguaInfo = new BaguaInfo();
    this.baguaInfo.parseRecord(reply.baguaInfo, true);
    this.dressHeroes();
    this.buildArtifactSummary();

    this.expiresAt = Util.serverNow() + FRESH_TIME;
    const { roleId, roleName, sex, level } = reply;
    playerCtrl().cacheRoleName(roleId, roleName, sex, level);
  }

  /** In the order of the line-up. The first is called like the player. */
  private heroesOf({ heroes, modelPair, roleName }: ProfileRecord): FightHeroData[] {
    const lineup = heroes.map(record => {
      const hero = new FightHeroData();
      hero.parseRecord(record, false);
      hero.setBkModelId(modelPair[1]);
      if (hero.lineupPosition === 1) hero.heroData.name = roleName;
      return hero;
    });
    return lineup.sort((a, b) => a.lineupPosition - b.lineupPosition);
  }

  dressHeroes(): void {
    for (const hero of this.heroes) {
      hero.fillEquipSlots(this.equipment);
      hero.fillFateStarSlots(this.fateStars);
      hero.fillTalismanSlots(this.talismans);
      hero.setSouls(this.souls);
    }
  }

  isFresh(): boolean {
    return Util.serverNow() <= this.expiresAt;
  }

  // ---- totems, kind 1, and the bonds between them, kind 2

  getTotemEntry(id: number, kind: number): Totem | TotemBond | 0 {
    return findTotem([this.totemList, this.secondTotemList], id, kind);
  }

  getTotemState(id: number, kind: number): 0 | 1 | 2 {
    return totemState([this.totemList, this.secondTotemList], this.currentTotemId, id, kind);
  }

  buildArtifactSummary(): void {
    this.artifactAttrTotals = [];
    for (const { attrValues } of this.artifacts) addAttrs(this.artifactAttrTotals, pairsOf(attrValues));
    const quality = ({ cfg }: ArtifactEntry) => cfg?.quality ?? 0;
    const rank = ({ cfg }: ArtifactEntry) => cfg?.rank ?? 0;
    this.artifactEntries = this.artifacts
      .map(data => {
        const id = data.propInfo.itemId;
        return { id, cfg: ConfigUtil.getRow('ARTIFACT_FIG', id), data };
      })
      .sort((a, b) => quality(b) - quality(a) || rank(a) - rank(b));
  }
}
