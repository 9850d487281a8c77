/** One hero: an owned one, or one of another player's. */
import type { RecordOf } from '#data/messages/Messages';
import type { hero } from '#data/messages/Records';
import type { HeroRow, RowOf } from '#data/tables/Tables';
import { BaseClass } from '../../../core/base/BaseClass.ts';
import { SystemConst } from '../../../core/const/SystemConst.ts';
import { GameGlobal } from '../../../core/GameGlobal.ts';
import { ConfigUtil } from '../../../core/utils/ConfigUtil.ts';
import { UIUtil } from '../../../core/utils/UIUtil.ts';

type HeroRecord = RecordOf<typeof hero>;

/** Empty for a hero without a talent. */
export interface TalentInfo {
  skill_name?: string;
  skill_icon?: string;
  skill_des?: string;
}

/** The instance id of every player's own character. */
const OWN_CHARACTER = 1;

export interface HeroData extends Omit<HeroRecord, 'nodes'> {}
export class HeroData extends BaseClass {
  /** One for each awakening node; above 0 it is taken. */
  nodeFlags: number[] = [];
  private givenName = '';

  override parseRecord({ nodes, ...record }: HeroRecord): void {
    Object.assign(this, record);
    this.nodeFlags = nodes;
  }

  get isMainHero(): boolean {
    return this.instanceId === OWN_CHARACTER;
  }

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
    return GameGlobal.system.getModel(SystemConst.SYSTEM_ID.PLAYER).roleName;
  }
  set name(name: string) {
    this.givenName = name;
  }

  get modelId(): number {
    return this.config?.model ?? 0;
  }

  get hasTalent(): boolean {
    return Boolean(this.config?.talent);
  }

  /** A talent that was not raised yet is described as on its first level. */
  get talentRow(): RowOf<'HERO_SHENGE_FIG'> | undefined {
    const level = Math.max(0, this.talentLevel - 1);
    return this.hasTalent
      ? ConfigUtil.getRow('HERO_SHENGE_FIG', `${this.config?.talent}_${level}`)
      : undefined;
  }

  get talentSkillInfo(): TalentInfo {
    const { description, icon } = this.talentRow ?? {};
    if (!description) return {};
    const [, name = '', text = description] = /^.*?【(.*?)】(.*)$/s.exec(description) ?? [];
    return { skill_name: name, skill_icon: UIUtil.skillIconPath(icon), skill_des: text };
  }

  get skillId(): number {
    return this.config?.skillId ?? 0;
  }
  get skillId2(): number {
    return this.config?.skillId2 ?? 0;
  }
}
