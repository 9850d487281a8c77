/** One hero: an owned one, one of another player's, or one that a window previews. */
import { BaseClass } from '#core/base/BaseClass';
import { player } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ArtConst } from '#data/const/ArtConst';
import type { RecordOf } from '#data/messages/Messages';
import type { hero } from '#data/messages/Records';
import type { HeroRow, ItemCount, RowOf } from '#data/tables/Tables';
import { invested, isDeveloped, OWN_CHARACTER } from '#rules/growth/heroGrowth';
import { rowAt } from '../package/rowAt.ts';

type HeroRecord = RecordOf<typeof hero>;

/** Empty for a hero without a talent. */
export interface TalentInfo {
  skill_name?: string;
  skill_icon?: string;
  skill_des?: string;
}

const ASLEEP: RowOf<'HERO_WAKE_FIG'> = { layer: 0, stage: 0, star: 0 };

/** What each step of a hero's own growth raises. */
export type GrowthField = keyof Pick<HeroData, 'awakeningStage' | 'breakLevel' | 'level' | 'star'>;

export class HeroData extends BaseClass implements Omit<HeroRecord, 'nodes'> {
  /** 0 for a hero that nobody owns. */
  instanceId = 0;
  /** The hero's row; also the item that stands for the hero in costs and refunds. */
  configId = 0;
  level = 0;
  star = 0;
  breakLevel = 0;
  awakeningStage = 0;
  talentLevel = 0;
  /** Enlightenment. */
  trackLevel = 0;
  /** One for each awakening node; above 0 it is taken. */
  nodeFlags: number[] = [];
  /** What failures have added to the chance of the next level, in per cent. */
  levelRateBonus = 0;
  /** The shape of another hero that it has taken, and that shape's star. */
  transformId = 0;
  transformStar = 0;
  appearanceId = 0;
  appearanceOn = 0;
  /** Above 0 it is never proposed as material. */
  reserveFlag = 0;
  /** Whoever has anything in it is no plain copy any more. */
  growthList: number[] = [];
  extraValue = 0;
  extraValue2 = 0;
  /** Heroes stand beside items in the bag, and never on a heap. */
  count = 1;
  private givenName = '';

  protected override get identity(): unknown {
    return this.instanceId || this;
  }

  /** The same hero may be filled again; who has become another one takes that one's name. */
  override parseRecord({ nodes, ...record }: HeroRecord): void {
    if (record.configId !== this.configId) this.givenName = '';
    Object.assign(this, record);
    this.nodeFlags = nodes;
  }

  get isMainHero(): boolean {
    return this.instanceId === OWN_CHARACTER;
  }

  // ---- what the tables say

  /** Nothing for a hero that the table does not know. */
  get config(): HeroRow | undefined {
    return ConfigUtil.getHero(this.configId);
  }

  get quality(): number {
    return this.config?.quality ?? 0;
  }

  /** The own character is called like the player. */
  get name(): string {
    if (this.givenName) return this.givenName;
    if (!this.isMainHero) return this.config?.name ?? '';
    return player().roleName;
  }
  set name(name: string) {
    this.givenName = name;
  }

  /** For `UIUtil.itemIconPath`. */
  get iconPath(): string {
    const icon = this.config?.icon;
    return icon ? icon + ArtConst.IMAGE : '';
  }

  get qualityColor(): number {
    return UIUtil.qualityColor(this.quality);
  }

  get qualityFrame(): string {
    return UIUtil.qualityFrame(this.quality);
  }

  /** The figure. */
  get modelId(): number {
    return this.config?.model ?? 0;
  }

  /** The figure that is seen: in another one's shape, that one's. */
  get shownModelId(): number {
    return ConfigUtil.getField('HERO_HUASHEN', this.transformId, 'model', 0) || this.modelId;
  }

  get awakeningRow(): RowOf<'HERO_WAKE_FIG'> {
    return rowAt('HERO_WAKE_FIG', this.config?.category ?? 0, this.awakeningStage) ?? ASLEEP;
  }

  // ---- skills and talent

  get skillId(): number {
    return this.skills?.skillId ?? 0;
  }

  get skillId2(): number {
    return this.skills?.skillId2 ?? 0;
  }

  /** A hero in another one's shape has its skills. */
  private get skills(): { skillId: number; skillId2: number } | undefined {
    const { transformId, transformStar } = this;
    return (transformId > 0 && rowAt('HERO_HUASHEN_STAR', transformId, transformStar)) || this.config;
  }

  get hasTalent(): boolean {
    return Boolean(this.config?.talent);
  }

  /** A talent that was not raised yet is described as on its first level. */
  get talentRow(): RowOf<'HERO_SHENGE_FIG'> | undefined {
    return this.talentRowAt(Math.max(0, this.talentLevel - 1));
  }

  /** None without a talent, and at its end. */
  get nextTalentCost(): readonly ItemCount[] | undefined {
    return this.talentRowAt(this.talentLevel)?.cost;
  }

  private talentRowAt(step: number): RowOf<'HERO_SHENGE_FIG'> | undefined {
    const { talent } = this.config ?? {};
    return talent ? rowAt('HERO_SHENGE_FIG', talent, step) : undefined;
  }

  get talentSkillInfo(): TalentInfo {
    const { talentRow } = this;
    if (!talentRow) return {};
    const { description, icon } = talentRow;
    const [, name = '', text = description] = /^.*?【(.*?)】(.*)$/s.exec(description) ?? [];
    return { skill_name: name, skill_icon: UIUtil.skillIconPath(icon), skill_des: text };
  }

  // ---- what has been put into the hero

  /** Whether it is more than a plain copy. */
  get isDeveloped(): boolean {
    return isDeveloped(this, this.nodeFlags);
  }

  /** What comes back when the hero begins anew; with `keepsNodes` neither for its nodes nor for itself. */
  investedMaterials(keepsNodes = false): ItemCount[] {
    return invested(ConfigUtil.getRow, this, keepsNodes ? undefined : this.nodeFlags);
  }
}
