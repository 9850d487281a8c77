/** A hero with what each next step of its growth gives and takes. At the end of a way, its last step stays. */
import { BaseClass } from '#core/base/BaseClass';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { RecordOf } from '#data/messages/Messages';
import type { hero } from '#data/messages/Records';
import type { AttrPair, HeroRow, ItemCount } from '#data/tables/Tables';
import { type AttrValues, addAttrs } from '#rules/growth/attrValues';
import {
  awakeningRow,
  awakeningStep,
  breakStep,
  levelCost,
  qualityKeyOf,
  starRow,
  starStep,
} from '#rules/growth/heroGrowth';
import { HeroData } from './HeroData.ts';

const read = ConfigUtil.getRow;

/** In `awakeningBonus`, they stand for the hero's own skills. */
const FIRST_SKILL = 1;
const SECOND_SKILL = 2;

export class GrowingHero extends BaseClass {
  readonly heroData = new HeroData();
  /** Begins the names of the table columns for the hero's quality. */
  qualityKey = '';

  /** Of item 1004. */
  levelUpCost = 0;
  isMaxLevel = false;

  isMaxStar = false;
  starAttrs: AttrValues = [];
  nextStarAttrs: AttrValues = [];
  starCost: ItemCount | undefined;
  starCost2: ItemCount | undefined;
  /** The step also uses up a spare hero, or so many items that stand in for it. */
  starNeedsMaterial = false;
  starMaterialCount = 0;

  isMaxBreak = false;
  breakAttrs: AttrValues = [];
  nextBreakAttrs: AttrValues = [];
  breakCost: ItemCount | undefined;
  breakMaterialCount = 0;

  isMaxAwakening = false;
  awakeningAttrs: AttrValues = [];
  nextAwakeningAttrs: AttrValues = [];
  /** The layer and the step within it that the hero has reached, and the next ones. */
  awakeningLayers: [layer: number, step: number][] = [];
  /** 0 where the step is paid with the hero's own item. */
  awakeningCost: ItemCount | 0 | undefined;
  awakeningHeroCost: ItemCount | undefined;
  /** What the next layer raises: a skill by its id, and by how much in hundredths of a per cent. */
  awakeningBonus: readonly [skill: number, value: number] | undefined;
  awakeningNeedStar = 0;

  get id(): number {
    return this.heroData.instanceId;
  }

  get isMainHero(): boolean {
    return this.heroData.isMainHero;
  }

  /** Of another player's hero only the awakening is asked for. */
  protected fillHero(record: RecordOf<typeof hero>, full: boolean): void {
    this.heroData.parseRecord(record);
    this.qualityKey = qualityKeyOf(this.heroData.quality);
    if (full) {
      this.refreshLevel();
      this.refreshStar();
      this.refreshBreak();
    }
    this.refreshAwakening();
  }

  /** What the server calls each value of a hero that changes by itself. */
  private readonly updates: Readonly<Record<string, (value: number) => void>> = {
    level: level => {
      this.heroData.level = level;
      this.refreshLevel();
    },
    star: star => {
      this.heroData.star = star;
      this.refreshStar();
    },
    breakLevel: breakLevel => {
      this.heroData.breakLevel = breakLevel;
      this.refreshBreak();
    },
    wake: awakeningStage => {
      this.heroData.awakeningStage = awakeningStage;
      this.refreshAwakening();
    },
    talent: talentLevel => {
      this.heroData.talentLevel = talentLevel;
    },
    extraValue: extraValue => {
      this.heroData.extraValue = extraValue;
    },
    /** A bit for each node. */
    nodeMask: mask => {
      const { heroData } = this;
      heroData.nodeFlags = heroData.nodeFlags.map((_, i) => mask & (2 ** i));
    },
  };

  /** Other names change nothing. */
  updateField(name: string, value: number): void {
    if (Object.hasOwn(this.updates, name)) this.updates[name]?.(value);
  }

  private refreshLevel(): void {
    const { config, level } = this.heroData;
    this.isMaxLevel = level >= ConfigUtil.maxHeroLevel;
    this.levelUpCost = config ? levelCost(read, config, level) : 0;
  }

  private refreshStar(): void {
    const { config, star } = this.heroData;
    if (!config) return;
    this.starAttrs = this.starAttrsAt(config, star);
    this.isMaxStar = star >= ConfigUtil.maxHeroStar;
    if (this.isMaxStar) return;
    this.nextStarAttrs = this.starAttrsAt(config, star + 1);
    const { cost, cost2, material } = starStep(read, config, this.heroData, star);
    this.starCost = cost;
    this.starCost2 = cost2;
    this.starNeedsMaterial = material > 0;
    this.starMaterialCount = material;
  }

  private starAttrsAt(config: HeroRow, star: number): AttrValues {
    return summed(starRow(read, config, star)?.[`${qualityKeyOf(config.quality)}Attrs`]);
  }

  private refreshBreak(): void {
    const { config, breakLevel } = this.heroData;
    if (!config) return;
    const attrsAt = (level: number) =>
      summed(read('HERO_STEPUP_FIG', level)?.[`${qualityKeyOf(config.quality)}Attrs`]);
    this.breakAttrs = attrsAt(breakLevel);
    this.isMaxBreak = breakLevel >= ConfigUtil.maxHeroBreak;
    if (this.isMaxBreak) return;
    this.nextBreakAttrs = attrsAt(breakLevel + 1);
    const { cost, material } = breakStep(read, config, this.heroData, breakLevel);
    this.breakCost = cost;
    this.breakMaterialCount = material;
  }

  private refreshAwakening(): void {
    const { config, configId, awakeningStage, skillId, skillId2 } = this.heroData;
    const row = config && awakeningRow(read, config, awakeningStage);
    this.awakeningAttrs = summed(row?.attrs);
    this.isMaxAwakening = awakeningStage >= ConfigUtil.maxHeroAwaken;
    this.awakeningLayers = row ? [[row.layer, row.stage]] : [];
    const next = config && awakeningRow(read, config, awakeningStage + 1);
    if (this.isMaxAwakening || !row || !next) return;

    this.awakeningLayers.push([next.layer, next.stage]);
    this.nextAwakeningAttrs = summed(next.attrs);
    this.awakeningNeedStar = row.star;
    const { cost = 0, cost2 } = awakeningStep(read, config, this.heroData, awakeningStage);
    this.awakeningCost = cost;
    this.awakeningHeroCost = cost2;
    const [skill = 0, value = 0] = read('HERO_WAKE_TWO_FIG', configId)?.[`layerBonus${row.layer + 1}`] ?? [];
    const skills: Partial<Record<number, number>> = { [FIRST_SKILL]: skillId, [SECOND_SKILL]: skillId2 };
    this.awakeningBonus = skill ? [skills[skill] ?? skill, value] : undefined;
  }
}

/** An attribute may be listed more than once. */
function summed(pairs: readonly AttrPair[] = []): AttrValues {
  const attrs: AttrValues = [];
  addAttrs(attrs, pairs);
  return attrs;
}
