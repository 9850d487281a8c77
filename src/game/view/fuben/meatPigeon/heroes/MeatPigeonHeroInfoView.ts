/** A hero of the run: attributes, skills and bonds. Heroes who are there already show what the run adds. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { carbon, carbonCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { CarbonConst } from '#data/const/CarbonConst';
import { HeroConst } from '#data/const/HeroConst';
import { HeroAttrItemRenderer } from '#game/view/hero/info/HeroAttrItemRenderer';
import { showStars } from '#game/view/per/showStars';
import { bondBonus, runAttrs, talentAttrs } from '#rules/run/runHeroes';
import { MeatPigeonHeroTramItemRender } from './MeatPigeonHeroTramItemRender.ts';
import { keptLineup, type RunHero, runHeroName, runHeroRow, standing, topBonds } from './runHero.ts';

/**
 * Shows one hero of the run, in one of two ways: as the gallery has it, with plain attributes, or
 * as a member of the run, with talents and bonds added. onOpen fills all but the attributes. Those
 * come from computeAttrs, which runs at once for the gallery, but for a member only when the
 * talents have been asked for and MEAT_PIGEON_TIANFU_UPDATE arrives. Its result is kept for the
 * window with all attributes.
 */
export interface MeatPigeonHeroInfoView extends Skin<'RogueHeroInfoSkin'> {}
export class MeatPigeonHeroInfoView extends BaseView {
  heroId = 0;
  /** It belongs to the run. */
  runHero = false;
  private row: RunHero | undefined;
  /**
   * Empty until computeAttrs has run; so long the attribute button does nothing.
   */
  private allAttrs: readonly (readonly [attr: number, value: number])[] = [];

  constructor() {
    super();
    this.skinName = 'RogueHeroInfoSkin';
    this.attrList.itemRenderer = HeroAttrItemRenderer;
    this.bondList.itemRenderer = MeatPigeonHeroTramItemRender;
    for (const [i, group] of [this.skillGrp1, this.skillGrp2].entries())
      UIUtil.onTap(group, () => {
        // Looked up at the tap, since the same window is opened for one hero after another.
        const skill = this.skills[i];
        if (skill) GameGlobal.viewer.open('SKILL_DETAIL_VIEW', skill);
      });
    UIUtil.onTap(this.attrBtn, () => {
      if (this.row && this.allAttrs.length > 0)
        GameGlobal.viewer.show('MEAT_PIGEON_HERO_ATTR_INFO_VIEW', this.row, this.allAttrs);
    });
    listen(this, { [MessageConst.MEAT_PIGEON_TIANFU_UPDATE]: this.computeAttrs });
  }

  override onOpen(heroId: number, runHero = false): void {
    this.heroId = heroId;
    this.runHero = runHero;
    this.row = runHeroRow(heroId);
    // Emptied first, or the values of the hero shown before would stand here while the talents are
    // on their way.
    this.allAttrs = [];
    this.attrList.items = [];
    const { row } = this;
    if (!row) return;
    this.frameImg.source = UIUtil.qualityFrame(row.quality);
    this.iconImg.source = UIUtil.iconById(row.hero);
    this.nameLbl.text = runHeroName(heroId);
    UIUtil.showQuality(this.nameLbl, row.quality);
    showStars(this.starGrp, row.star);
    for (const [i, group] of [this.skillGrp1, this.skillGrp2].entries()) {
      const skill = ConfigUtil.getRow('SKILL_FIG', this.skills[i] ?? 0);
      group.iconImg.source = UIUtil.skillIconPath(skill?.icon ?? '');
      group.nameLbl.text = skill?.name ?? '';
    }
    // A hero has up to two bonds, by tagA and tagB; each is shown as topBonds gives it.
    this.bondList.items = topBonds().filter(({ bondId }) => bondId === row.tagA || bondId === row.tagB);
    if (runHero) carbonCtrl().sendRogueHeroOp(CarbonConst.TALENT_ACT.ASK, 0);
    else this.computeAttrs();
  }

  private get skills(): readonly number[] {
    return this.row ? [this.row.skill1, this.row.skill2] : [];
  }

  private computeAttrs(): void {
    const { row, runHero } = this;
    // The message can arrive while no known hero is shown.
    if (!row) return;
    // Handed on without its ConfigUtil, so getRow must not depend on this.
    const read = ConfigUtil.getRow;
    const lineup = standing(keptLineup());
    const talents = runHero ? talentAttrs(read, carbon().rogueTalents) : [];
    // Bonds count only for a member who stands in the kept line-up; one who is left out still gets
    // the talents.
    const isStanding = runHero && lineup.includes(this.heroId);
    const bonus = isStanding ? bondBonus(read, row, carbon().rogueBondCounts(lineup)) : [];
    this.allAttrs = runAttrs(row, talents, bonus);
    // The short list takes attributes up to HP and rounds down, 120.7 to 120. allAttrs keeps every
    // attribute with its fraction.
    this.attrList.items = this.allAttrs
      .filter(([attr]) => attr <= HeroConst.ATTR.HP)
      .map(([attr, value]) => [attr, Math.floor(value)]);
  }
}
