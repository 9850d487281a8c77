/** Explains one skill: of a hero, or of whoever else has skills. */
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import type { TextElement } from '#engine';
import { HeroData, type TalentInfo } from '#game/model/hero/HeroData';
import { shapeMark } from '../shapeMark.ts';
import type { HeroSource } from './heroInfo.ts';

const PASSIVE = '被动技能';

export interface SkillDetailView extends Skin<'SkillDetailSkin'> {}
export class SkillDetailView extends BaseView {
  private hero: HeroSource | HeroData | null = null;

  constructor() {
    super();
    this.skinName = 'SkillDetailSkin';
    UIUtil.onTap(this.heroBtn, this.openHero, this);
  }

  /**
   * A skill is told by its id, with the hero whose awakening strengthens it, and `extra` is the shape that the hero has
   * taken. A talent comes with ready texts; there `extra` offers to show the hero.
   */
  override onOpen(
    skill: TalentInfo | number,
    hero?: HeroSource | HeroData | null,
    extra?: number | boolean,
  ): void {
    this.hero = hero ?? null;
    const isTalent = typeof skill === 'object';
    setShown(this.heroBtn, isTalent && extra);
    this.shapeImg.source = '';
    if (isTalent) {
      const { skill_des, skill_icon = '', skill_name = '' } = skill;
      this.fill(skill_name, skill_icon, PASSIVE, TextUtil.parseRichText(skill_des));
    } else this.showSkill(skill, hero instanceof HeroData ? hero : null, Number(extra ?? 0));
  }

  private showSkill(id: number, hero: HeroData | null, shape: number): void {
    const { energy = 0, icon, name = '' } = ConfigUtil.getRow('SKILL_FIG', id) ?? {};
    const { awakeningStage = 0, config, configId = 0, transformId = 0 } = hero ?? {};
    const text = Util.skillDescText(id, configId, config?.category ?? 0, awakeningStage);
    this.fill(name, UIUtil.skillIconPath(icon), `所需怒气 ${energy}`, text);
    this.shapeImg.source = shapeMark(shape || transformId);
  }

  private fill(name: string, icon: string, energy: string, text: TextElement[]): void {
    this.nameLbl.text = name;
    this.iconImg.source = icon;
    this.energyLbl.text = energy;
    this.descLbl.elements = text;
  }

  private openHero(): void {
    const { viewer } = GameGlobal;
    if (this.hero && !(this.hero instanceof HeroData))
      viewer.open('HERO_INFO_VIEW', this.hero)?.showTalentTab();
  }
}
