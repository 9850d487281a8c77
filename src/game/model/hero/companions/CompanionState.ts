/** Who stands by the heroes: relics, gods and guardian beasts; and the player's totems. */
import { Family } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { common } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { filled } from '#core/utils/filled';
import { SystemConst } from '#data/const/SystemConst';
import { godPlaces, withoutPlace } from '#rules/gains/godGains';
import type { Totem, TotemBond } from '#rules/gains/totemGains';
import type { Reply } from '../../Reply.ts';
import { LINEUP_PLACES } from '../RosterState.ts';
import { DemonWeaponData } from '../worn/DemonWeaponData.ts';
import { GodsData } from './GodsData.ts';
import { GuardMonsterData } from './GuardMonsterData.ts';
import { type GodEntry, sortGods } from './gods.ts';
import {
  type DemonBookEntry,
  inDisplayOrder,
  ownedBooks,
  type RelicEntry,
  type RelicSlotEntry,
  relicEntry,
  relicPlace,
} from './relics.ts';
import {
  bondRows,
  canRaiseLevel,
  canRaiseStage,
  canTie,
  findTotem,
  totemNotices,
  totemState,
} from './totems.ts';

const { MODEL_SHOUHU } = SystemConst.FEATURE_ID;
/** Subtype of the items that unlock totems. */
const TOTEM = 1;

const places = Array.from({ length: LINEUP_PLACES }, (_, i) => i + 1);

export class CompanionState extends Family {
  /** All that there are, owned or not. Windows keep them, so they stay the same objects. */
  readonly relicById: Record<number, DemonWeaponData> = {};
  readonly gods: GodsData[] = [];
  readonly guardMonsters: GuardMonsterData[] = [];
  /** The book that the player has chosen for a relic. */
  selectedDemonBook: DemonBookEntry | null = null;

  totemData: Reply<'SC_HERO_STAGE_INFO_CHANGE'> = { totems: [], bonds: [], selected: 0, trainLevel: 0 };

  /** By book: what divine beasts need of it. Nothing fills it yet. */
  readonly starGradeBook: Partial<Record<number, { star: number; level: number }>> = {};

  // ---- relics

  setRelics({ relics }: Reply<'SC_DEMON_WEAPON_DATA_UPDATE'>): void {
    for (const id of Object.keys(ConfigUtil.getTable('DEMON_WEAPON_LIST_FIG') ?? {}).map(Number)) {
      this.relicById[id] ??= new DemonWeaponData();
      this.relicById[id].setId(id);
    }
    for (const record of relics) this.relicById[record.id]?.applyServerRecord(record);
  }

  /** All that there are, as lists show them. */
  getRelicList(): DemonWeaponData[] {
    return Object.values(this.relicById).sort(inDisplayOrder);
  }

  getRelics(): RelicEntry[] {
    return this.getRelicList()
      .filter(({ owned }) => owned)
      .map(relicEntry);
  }

  /** One for each place of the line-up. */
  getRelicFormationSlots(): RelicSlotEntry[] {
    const relics = this.getRelics();
    return places.map(position => relicPlace(position, relics));
  }

  getFreeDemonWeapons(): DemonBookEntry[] {
    return ownedBooks();
  }

  /** Whether a relic could stand by a hero who has none. */
  hasRelicRedDot(): boolean {
    return (
      this.getRelics().some(({ pos }) => pos === 0) &&
      this.getRelicFormationSlots().some(({ hero, id }) => hero && !id)
    );
  }

  // ---- gods

  setGods({ gods }: Reply<'SC_GODS_INFO'>): void {
    if (this.gods.length === 0) {
      for (const row of Object.values(ConfigUtil.getTable('INCARNATION_FIG') ?? {})) {
        this.gods.push(filled(new GodsData(row.god), { config: row }));
      }
    }
    for (const record of gods) this.gods.find(({ id }) => id === record.id)?.applyServerRecord(record);
    GameGlobal.messager.dispatch(MessageConst.HERO_GODS_UPDATE);
  }

  /** Those that can be chosen to stand by a hero. */
  getGodEntries(): GodsData[] {
    return sortGods(this.gods.filter(({ owned }) => owned));
  }

  sortGodEntries<Entry extends GodEntry>(entries: readonly Entry[] | null | undefined): Entry[] {
    return sortGods(entries ?? []);
  }

  /** Those who would lose their place if these gods began anew. */
  getGodsByIds(ids: readonly number[]): GodsData[] | undefined {
    const levels = this.gods.map(({ id, level }) => (ids.includes(id) ? 0 : level));
    const surplus = withoutPlace(ConfigUtil.getRow, this.gods, godPlaces(ConfigUtil.getRow, levels));
    return surplus.length > 0 ? surplus : undefined;
  }

  /** Those whom a skill calls together; nothing for one that calls its own god. */
  getGodsOfSkill(skill: number): readonly number[] | undefined {
    return ConfigUtil.getRow('SKILL_FIG', skill)?.gods;
  }

  hasGodImage(id: number): boolean {
    return this.gods.some(god => god.id === id && god.owned);
  }

  /** Whether a god waits while there is a place for it. */
  hasFreeGod(): boolean {
    const owned = this.getGodEntries();
    const placed = owned.filter(({ templeSlot }) => templeSlot > 0);
    const places = godPlaces(
      ConfigUtil.getRow,
      this.gods.map(({ level }) => level),
    );
    return owned.length > placed.length && placed.length < places;
  }

  /** Whether something can be done for any of them. */
  hasGodNotice(): boolean {
    return this.hasFreeGod() || this.gods.some(god => god.canGrow());
  }

  // ---- guardian beasts

  setGuardMonsters({ guardMonsters }: Reply<'SC_PROTECTOR_BEAST_INFO'>): void {
    if (this.guardMonsters.length === 0) {
      for (const [id, row] of Object.entries(ConfigUtil.getTable('GUARD_MONSTER_FIG') ?? {})) {
        const beast = new GuardMonsterData();
        beast.initFromConfig(Number(id), row);
        this.guardMonsters.push(beast);
      }
    }
    for (const record of guardMonsters) {
      this.guardMonsters.find(({ id }) => id === record.id)?.applyServerRecord(record);
    }
    GameGlobal.messager.dispatch(MessageConst.BEAST_INFO_UPDATE);
  }

  /** Whom the window of the beasts shows first. */
  beastWindowStartId(): number {
    return (this.guardMonsters.find(({ owned }) => owned) ?? this.guardMonsters[0])?.id ?? 0;
  }

  /** Whether a beast could guard a hero who has none. */
  hasBeastSlotNotice(): boolean {
    return this.guardMonsters.some(({ owned, position }) => owned && position === 0);
  }

  /** A beast could be woken. */
  hasBeastNoticeA(): boolean {
    return common().isSystemOpen(MODEL_SHOUHU) && this.guardMonsters.some(beast => beast.canActivate());
  }
  /** One of the player's could grow. */
  hasBeastNoticeB(): boolean {
    return (
      common().isSystemOpen(MODEL_SHOUHU) &&
      this.guardMonsters.some(beast => beast.owned && beast.hasRedDot())
    );
  }

  // ---- totems, kind 1, and the bonds between them, kind 2

  setTotems(state: Reply<'SC_HERO_STAGE_INFO_CHANGE'>): void {
    this.totemData = state;
  }

  getTotemEntry(id: number, kind: number): Totem | TotemBond | 0 {
    const { totems, bonds } = this.totemData;
    return findTotem([totems, bonds], id, kind);
  }

  /** A totem has the id of the item that unlocks it; 0 for an item of another subtype. */
  getTotemOfItem(item: number, subType: number): number {
    return subType === TOTEM ? item : 0;
  }

  getTotemState(id: number, kind: number): 0 | 1 | 2 {
    const { totems, bonds, selected } = this.totemData;
    return totemState([totems, bonds], selected, id, kind);
  }

  /** Here, kind 1 asks for the totem's next stage and kind 2 for its next level. */
  canRaiseTotem(id: number, kind: number): 0 | 1 {
    const totem = this.totemData.totems.find(entry => entry.id === id);
    return totem && (kind === 1 ? canRaiseStage(totem) : canRaiseLevel(totem)) ? 1 : 0;
  }

  /** Whether something can be done for a totem. */
  hasTotemRedDot(): boolean {
    const { totems } = this.totemData;
    return Object.keys(ConfigUtil.getTable('JT_FIG') ?? {}).some(key => {
      const totem = totems.find(({ id }) => id === Number(key));
      return Object.values(totemNotices(Number(key), totem)).includes(true);
    });
  }

  /** Whether a bond can be made or raised. */
  totemWinNotice(): boolean {
    const { bonds, totems } = this.totemData;
    return bondRows(bonds).some(row => canTie([totems, bonds], row));
  }
}
