/** What can be seen of a player: who it is, and the line-up with all that it wears. */
import { BaseClass } from '#core/base/BaseClass';
import { playerCtrl } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import type { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import type { RowOf } from '#data/tables/Tables';
import type { Totem, TotemBond } from '#rules/gains/totemGains';
import { type AttrValues, addAttrs, attrsOf, pairsOf } from '#rules/growth/attrValues';
import { FormationItemData } from '../build/FormationItemData.ts';
import { stageText } from '../build/stageText.ts';
import { BaguaInfo } from '../hero/companions/BaguaInfo.ts';
import type { GodsData } from '../hero/companions/GodsData.ts';
import type { GuardMonsterData } from '../hero/companions/GuardMonsterData.ts';
import { KunData } from '../hero/companions/KunData.ts';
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
import { rowAt } from '../package/rowAt.ts';

/**
 * Taken from the message's own definition, so a changed reply format shows up here as a type error
 * rather than as a missing field at run time.
 */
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
  relics: DemonWeaponData[];
  gods: GodsData[];
  guardMonsters: GuardMonsterData[];
}

/**
 * The least that `totalsOf` and `entriesOf` need of a thing: its attribute values, already worked
 * out when they are called.
 */
interface Summed {
  readonly attrValues: AttrValues;
}

/** Something that the player has, with its row. */
interface Entry<Table extends 'ARTIFACT_FIG' | 'MOUNT_FIG' | 'SPIRIT_FIG' | 'PET_FIG', Data extends Summed> {
  id: number;
  /**
   * Undefined for an id that the table does not know; the entry stays in the list and is sorted as
   * quality 0 and rank 0.
   */
  cfg: RowOf<Table> | undefined;
  data: Data;
}

/**
 * One line of the formation list, with its texts ready to show.
 */
interface FormationEntry {
  forIcon: string;
  forName: string;
  forLevel: string;
  isCurr: boolean;
}

/** What makes pets stronger for good. */
const PET_BOOST_ITEM = 202_303;
/** Formations in use count without it. */
const UNCOUNTED_ATTR = 7;

/** The player's own profile has the same form, though some of its collections stay empty. */
export interface OtherPlayerData extends Omit<ProfileRecord, keyof Filled>, Filled {}
/**
 * The fields of the merged interface are only declared, not created: apart from those set in the
 * constructor, this class gives them no value before `fillFromReply`. Methods that loop over
 * `heroes`, `mounts` and the like therefore need a filled profile.
 */
export class OtherPlayerData extends BaseClass {
  /** Milliseconds of the server's time. */
  expiresAt = 0;
  /** The titles and looks that the player has; known of the own profile only. */
  activeIds: number[] = [];

  /** The best first, and by attribute id what all of them give together; the divine weapons are summed up at once. */
  artifactEntries: Entry<'ARTIFACT_FIG', ArtifactData>[] = [];
  /**
   * Indexed by attribute id, so the array may have gaps, and its length is not the number of
   * attributes.
   */
  artifactAttrTotals: AttrValues = [];
  mountEntries: Entry<'MOUNT_FIG', MountData>[] = [];
  mountAttrTotals: AttrValues = [];
  spiritEntries: Entry<'SPIRIT_FIG', SpiritAnimalData>[] = [];
  spiritAttrTotals: AttrValues = [];
  petEntries: Entry<'PET_FIG', PetFosterInfoData>[] = [];
  petAttrTotals: AttrValues = [];
  /** All that there are, also those that the player doesn't know. */
  formationEntries: FormationEntry[] = [];
  formationAttrTotals: AttrValues = [];
  /**
   * What the formation in use gives while in use, kept apart from the totals above, which count
   * every formation of the player.
   */
  currentFormationAttrs: AttrValues = [];

  /**
   * With both totem lists empty from the start, the totem methods have lists to search even before
   * a reply has come.
   */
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

  /**
   * Can run again on the same object: each converted collection is replaced, not added to. The
   * order matters, from the raw copy to the records, then to the heroes that wear them, and last
   * to the sums.
   */
  fillFromReply(reply: ProfileRecord): void {
    // Has to come first, as it also copies the raw lists; run later, it would overwrite the
    // converted ones with plain records.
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
    this.relics = fillAll(DemonWeaponData, reply.relics);
    this.gods = reply.gods.map(godOf);
    this.guardMonsters = reply.guardMonsters.map(guardMonsterOf);
    // A new object for each reply, so whoever still holds the former one does not see it change.
    this.baguaInfo = new BaguaInfo();
    this.baguaInfo.parseRecord(reply.baguaInfo, true);
    // Only now are the equipment, fate stars, talismans and souls converted, and the heroes have
    // to receive those, not the raw records.
    this.dressHeroes();
    // Only the divine weapons are summed here. The entries and totals of mounts, spirit animals,
    // pets and formations stay as they were until their own build methods are called.
    this.buildArtifactSummary();

    // Counted from the arrival of the reply: filled at 50,000, the profile is fresh up to and
    // including 60,000.
    this.expiresAt = Util.serverNow() + FRESH_TIME;
    const { roleId, roleName, sex, level } = reply;
    playerCtrl().cacheRoleName(roleId, roleName, sex, level);
  }

  /** In the order of the line-up. The first is called like the player. */
  private heroesOf({ heroes, modelPair, roleName }: ProfileRecord): FightHeroData[] {
    // The position is read from each parsed hero, not from its place in the reply, because the
    // sorting comes afterwards.
    const lineup = heroes.map(record => {
      const hero = new FightHeroData();
      hero.parseRecord(record, false);
      hero.setBkModelId(modelPair[1]);
      if (hero.lineupPosition === 1) hero.heroData.name = roleName;
      return hero;
    });
    // Sorts the new array that `map` has made, so the reply keeps its own order.
    return lineup.sort((a, b) => a.lineupPosition - b.lineupPosition);
  }

  /**
   * Every hero is handed the complete lists of the player; nothing is picked out for it here.
   */
  dressHeroes(): void {
    for (const hero of this.heroes) {
      hero.fillEquipSlots(this.equipment);
      hero.fillFateStarSlots(this.fateStars);
      hero.fillTalismanSlots(this.talismans);
      hero.setSouls(this.souls);
    }
  }

  /**
   * As `expiresAt` starts at 0, a profile that was never filled does not count as fresh.
   */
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

  // ---- what things of a kind give together

  buildArtifactSummary(): void {
    this.artifactAttrTotals = totalsOf(this.artifacts);
    this.artifactEntries = entriesOf('ARTIFACT_FIG', this.artifacts, ({ propInfo }) => propInfo.itemId);
  }

  buildMountSummary(): void {
    this.mountAttrTotals = totalsOf(this.mounts);
    this.mountEntries = entriesOf('MOUNT_FIG', this.mounts, ({ propInfo }) => propInfo.itemId);
  }

  buildSpiritAnimalSummary(): void {
    this.spiritAttrTotals = totalsOf(this.spiritAnimals);
    this.spiritEntries = entriesOf('SPIRIT_FIG', this.spiritAnimals, ({ id }) => id);
  }

  /**
   * Unlike the other summaries, this one first works out the attributes of each pet, from its
   * level, its boost items, its step and its passive skills.
   */
  buildPetFosterSummary(): void {
    for (const pet of this.petFosters) {
      const { boostItemUses, level, passiveSkills, petId, step } = pet;
      // Begins anew from the row of the level, so building the summary twice does not count
      // anything twice.
      pet.attrValues = attrsOf(rowAt('PET_LEVELUP_FIP', petId, level)?.attrs);
      addAttrs(pet.attrValues, ConfigUtil.getItem(PET_BOOST_ITEM)?.attrs, boostItemUses);
      addAttrs(pet.attrValues, rowAt('PET_EVOLUTION_FIG', petId, step)?.attrs);
      for (const { skillId, skillLevel } of passiveSkills)
        addAttrs(pet.attrValues, rowAt('PET_SKILL_FIG', skillId, skillLevel)?.attrs);
    }
    // Has to follow the loop, since it reads the `attrValues` that were just written.
    this.petAttrTotals = totalsOf(this.petFosters);
    this.petEntries = entriesOf('PET_FIG', this.petFosters, ({ petId }) => petId);
  }

  /** Of other players: the own profile has no formations. */
  buildFormationSummary(): void {
    const { currentFormationId, formations } = this;
    const current = formations.find(({ id }) => id === currentFormationId);
    // With a row of [1, 100] and [7, 50], only [1, 100] is counted. Without a formation in use
    // there is nothing to pass on.
    this.currentFormationAttrs = attrsOf(
      current?.row?.inUseAttrs.filter(([attr]) => attr !== UNCOUNTED_ATTR),
    );
    // Covers all formations that the player has, the current one too, and leaves attribute 7 in.
    this.formationAttrTotals = attrsOf(formations.flatMap(({ row }) => row?.attrs ?? []));
    // Goes through the table instead of the player's list, so that unknown formations get a line
    // as well. Its keys are strings, hence the `Number(key)` below.
    this.formationEntries = Object.entries(ConfigUtil.getTable('HERO_TACTICAL_FIG') ?? {}).map(
      ([key, row]) => {
        const known = formations.find(({ id }) => id === Number(key));
        // `isCurr` tests `known` for undefined first: with no formation in use, `current` is
        // undefined too, and each unknown formation would otherwise pass as the current one.
        return {
          forIcon: `formation_${key}_png`,
          forName: row.name,
          forLevel: known ? stageText(known.row?.levelText) : getText('NOT_ACTIVATED'),
          isCurr: known !== undefined && known === current,
        };
      },
    );
  }
}

/**
 * Adds up by attribute id: one thing with 100 of attribute 1 and another with 50 of it and 20 of
 * attribute 3 give 150 and 20. No things give an empty array.
 */
function totalsOf(things: readonly Summed[]): AttrValues {
  const totals: AttrValues = [];
  for (const { attrValues } of things) addAttrs(totals, pairsOf(attrValues));
  return totals;
}

function entriesOf<
  Table extends 'ARTIFACT_FIG' | 'MOUNT_FIG' | 'SPIRIT_FIG' | 'PET_FIG',
  Data extends Summed,
>(table: Table, things: readonly Data[], idOf: (thing: Data) => number): Entry<Table, Data>[] {
  // Sees the rows of all four tables as having an optional quality and rank, so one comparison
  // serves them all.
  const worth = ({ cfg }: Entry<Table, Data>): { quality?: number; rank?: number } => cfg ?? {};
  // `map` makes a new array, so sorting the entries leaves the player's own list in its order.
  return things
    .map(data => ({ id: idOf(data), cfg: ConfigUtil.getRow(table, idOf(data)), data }))
    .sort((a, b) => {
      // Higher quality goes first, and among equals the lower rank: quality 5 rank 2, quality 5
      // rank 1 and quality 6 rank 9 end up as 6/9, 5/1, 5/2. Full ties keep the order of the list.
      const [one, other] = [worth(a), worth(b)];
      return (other.quality ?? 0) - (one.quality ?? 0) || (one.rank ?? 0) - (other.rank ?? 0);
    });
}
