/** A hero in a line-up, with all that it wears. */
import type { RecordOf } from '#data/messages/Messages';
import type { lineupHero } from '#data/messages/Records';
import { BaseClass } from '../../../core/base/BaseClass.ts';
import { HeroData } from './HeroData.ts';
import type { HeroEquipData } from './HeroEquipData.ts';
import type { HeroFateStarData } from './HeroFateStarData.ts';
import type { HeroXianHunData } from './HeroXianHunData.ts';
import type { TalismanItemData } from './TalismanItemData.ts';

/** Worn things are counted by this many for each place in the line-up. */
const PLACE = 100;

export class FightHeroData extends BaseClass {
  /** From 1; the first is the player's own character. */
  lineupPosition = 0;
  /** 1 to 6 on the field, 0 beside it. */
  formationSlot = 0;
  power = 0;
  /** Attribute id to value. */
  serverAttributes: number[] = [];
  readonly heroData = new HeroData();

  /** By slot, from 1. */
  equipSlots: HeroEquipData[] = [];
  fateStarSlots: HeroFateStarData[] = [];
  talismanSlots: TalismanItemData[] = [];
  /** Those of the whole line-up. */
  souls: readonly HeroXianHunData[] = [];

  /** The look of the player whose hero it is. */
  bkModelId = 0;
  isOtherPlayer = false;

  override parseRecord(record: RecordOf<typeof lineupHero>): void {
    const { lineupPosition, formationSlot, power, attributes, heroData } = record;
    Object.assign(this, { lineupPosition, formationSlot, power });
    this.serverAttributes = [];
    for (const { attrId, value } of attributes) this.serverAttributes[attrId] = value;
    this.heroData.parseRecord(heroData);
  }

  get id(): number {
    return this.heroData.instanceId;
  }

  get isMainHero(): boolean {
    return this.heroData.isMainHero;
  }

  // ---- they take what the whole line-up wears, and keep this hero's part

  fillEquipSlots(worn: readonly HeroEquipData[]): void {
    this.equipSlots = this.slotsOf(worn);
  }

  fillFateStarSlots(worn: readonly HeroFateStarData[]): void {
    this.fateStarSlots = this.slotsOf(worn);
  }

  fillTalismanSlots(worn: readonly TalismanItemData[]): void {
    this.talismanSlots = this.slotsOf(worn);
  }

  setSouls(souls: readonly HeroXianHunData[]): void {
    this.souls = souls;
  }

  setBkModelId(id = 0): void {
    this.bkModelId = id;
  }

  private slotsOf<Worn extends { lineupPosition: number }>(worn: readonly Worn[]): Worn[] {
    const slots: Worn[] = [];
    for (const thing of worn) {
      if (Math.floor(thing.lineupPosition / PLACE) === this.lineupPosition) {
        slots[thing.lineupPosition % PLACE] = thing;
      }
    }
    return slots;
  }
}
