/** One hero of a profile: its main attributes, its skills and all that it wears. */
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { HeroConst } from '#data/const/HeroConst';
import type { AttrLine } from '../hero/info/attrLines.ts';
import { HeroAttrItemRenderer } from '../hero/info/HeroAttrItemRenderer.ts';
import { figureOf } from './figureOf.ts';
import { PersonalHeroInfoItemRenderer } from './PersonalHeroInfoItemRenderer.ts';
import type { ProfileHero } from './ProfileHero.ts';
import { slotsOf } from './slotsOf.ts';

/**
 * Fills a window from one ProfileHero: four attributes, name, level, picture, and the slot groups
 * that slotsOf makes, each drawn by its own PersonalHeroInfoItemRenderer. The hero is kept in a
 * field, which both a reopening without arguments and the detail button read.
 */
const { ATT_M, ATT_P, DEF_M, DEF_P, HP } = HeroConst.ATTR;

export interface PersonalHeroInfoView extends Skin<'PersonalHeroInfoSkin'> {}
export class PersonalHeroInfoView extends BaseView {
  private hero: ProfileHero | null = null;

  constructor() {
    super();
    this.skinName = 'PersonalHeroInfoSkin';
    this.attrList.itemRenderer = HeroAttrItemRenderer;
    this.groupList.itemRenderer = PersonalHeroInfoItemRenderer;
    UIUtil.onTap(this.detailBtn, () => GameGlobal.viewer.open('HERO_INFO_DETAIL_VIEW', this.hero));
  }

  override onOpen(hero?: ProfileHero | null): void {
    // Opened without a hero, the window shows the last one again; if there has been none, it
    // closes.
    if (hero) this.hero = hero;
    if (this.hero) this.build(this.hero);
    else this.close();
  }

  private build(hero: ProfileHero): void {
    const { heroData, serverAttributes } = hero;
    // Kind 1 shows ATT_P; any other kind, or a hero without config, shows ATT_M. An attribute
    // missing from serverAttributes counts as 0.
    const attack = heroData.config?.attackKind === 1 ? ATT_P : ATT_M;
    this.attrList.items = [attack, HP, DEF_P, DEF_M].map(
      (attr): AttrLine => [attr, serverAttributes[attr] ?? 0, 0, 1],
    );
    this.nameLbl.elements = [{ text: heroData.name, style: UIUtil.qualityStyle(heroData.quality) }];
    this.levelLbl.text = `${heroData.level}级`;
    // The kind matters just for the leading characters: 52011 with kind 2 gives 52111, and a
    // missing kind counts as 1.
    this.headImg.source = UIUtil.itemIconPath(figureOf(heroData, hero.figureKind));
    this.frameImg.source = UIUtil.qualityFrame(heroData.quality);
    this.groupList.items = slotsOf(hero);
  }
}
