/** A fostered pet of another player, with its skills and runes. The runes grow in turn, twenty levels at a time. */
import { BaseClass } from '#core/base/BaseClass';
import type { AttrValues } from '#rules/growth/attrValues';
import type { ProfileRecord } from '../../player/OtherPlayerData.ts';
import { fillAll } from '../fromServer.ts';
import { RuneData } from '../worn/RuneData.ts';
import { PassSkillInfoData } from './PassSkillInfoData.ts';

type Record = ProfileRecord['petFosters'][number];

const PET_RUNES = 3;
const ROUND = 20;
/** The third rune ends a round, like the last one. */
const THIRD = 2;

export class PetFosterInfoData extends BaseClass implements Omit<Record, 'passiveSkills' | 'runes'> {
  petId = 0;
  level = 0;
  /** How far it has grown besides its level. */
  step = 0;
  boostItemUses = 0;
  passiveSkills: PassSkillInfoData[] = [];
  runes: RuneData[] = [];
  /** All that it gives; known once the profile has summed up its pets. */
  attrValues: AttrValues = [];
  currentRune: RuneData | undefined;
  /** The one after it; nothing where a round ends. */
  nextRune: RuneData | undefined;

  override parseRecord({ passiveSkills, runes, ...numbers }: Record): void {
    Object.assign(this, numbers);
    this.passiveSkills = fillAll(PassSkillInfoData, passiveSkills);
    this.runes = runes.map(rune => {
      const data = new RuneData();
      data.parseRecord(rune, PET_RUNES);
      return data;
    });
    this.recompute();
  }

  recompute(): void {
    const { runes } = this;
    this.currentRune = this.nextRune = undefined;
    for (const [place, rune] of runes.entries()) {
      rune.unlocked = place === 0 || rune.level > 0;
      rune.isCurrent = false;
      const after = runes[(place + 1) % runes.length] as RuneData;
      if (rune.level <= after.level) continue;
      const isUnderWay = rune.level % ROUND !== 0;
      const endsRound = place === runes.length - 1 || place === THIRD;
      this.currentRune = isUnderWay ? rune : after;
      this.nextRune = isUnderWay || !endsRound ? after : undefined;
    }
    if (!this.currentRune) [this.currentRune, this.nextRune] = runes;
    if (this.currentRune) this.currentRune.isCurrent = true;
  }
}
