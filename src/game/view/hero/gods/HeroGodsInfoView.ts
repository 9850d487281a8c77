/** Tells all about a god: the player's, another's, or as it would be at the end of all ways. */
import { BaseView } from '#core/base/BaseView';
import { heroCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import type { GodsData } from '#game/model/hero/companions/GodsData';
import { HeroAttrItemRenderer } from '../info/HeroAttrItemRenderer.ts';
import { GodFigure } from './GodFigure.ts';
import { nameOf, percent, showGodStars } from './godTexts.ts';
import { HeroGodsSkillItemRender } from './HeroGodsSkillItemRender.ts';

/**
 * Shows a god's figure, name, stars, attributes and skills, either as they are now or, with
 * `atMax`, at the highest level and star. `onOpen` keeps the god, and the buttons read it only
 * when they are tapped. Each of them hands `closeThen` what is to follow: another window, or the
 * request that takes the god off.
 */
const VALUE = { textColor: 0xfff100 };

export interface HeroGodsInfoView extends Skin<'GodInfoSkin'> {}
export class HeroGodsInfoView extends BaseView {
  private god: GodsData | undefined;
  private readonly figure: GodFigure;

  constructor() {
    super();
    this.skinName = 'GodInfoSkin';
    this.figure = new GodFigure(this.figureGrp);
    for (const list of [this.attrList, this.levelList]) list.itemRenderer = HeroAttrItemRenderer;
    this.skillList.itemRenderer = HeroGodsSkillItemRender;
    const { growBtn, replaceBtn, takeOffBtn } = this.actionsGrp;
    const { viewer } = GameGlobal;
    UIUtil.onTap(replaceBtn, () =>
      this.closeThen(() => viewer.show('HERO_GODS_REPLACE_VIEW', this.god?.templeSlot)),
    );
    UIUtil.onTap(growBtn, () => this.closeThen(() => viewer.show('HERO_GODS_CULTIVATE_VIEW', this.god?.id)));
    // A place of 0 means that the god stands by no hero.
    UIUtil.onTap(takeOffBtn, () =>
      this.closeThen(() => this.god && heroCtrl().sendGodTempleSet(this.god.id, 0)),
    );
  }

  /** `isWorn`: it was opened from the place beside an own hero. */
  override onOpen(god?: GodsData | null, atMax = false, isWorn = false): void {
    // The rate below is read straight from the config, so a god without one is not drawn at all.
    if (!god?.config) return;
    this.god = god;
    // One choice serves the whole window. A god at level 20 and star 1, with limits of 100 and 5,
    // is told about as if it had 100 and 5 when `atMax` is set, but is not changed itself.
    const [level, star] = atMax ? [god.maxLevel, god.maxStar] : [god.level, god.star];
    this.figure.show(god.id);
    this.nameLbl.elements = [nameOf(god)];
    showGodStars(this.starGrp, god, star);
    this.rateLbl.elements = [
      { text: '守护加成 ' },
      { text: percent(god.config.rate), style: VALUE },
      { text: atMax ? '　满级预览' : '' },
    ];
    this.boostLbl.elements = [
      { text: '星级加成 ' },
      { text: percent(god.starAttrs(star)[0]?.[1] ?? 0), style: VALUE },
    ];
    this.attrList.items = god.totalAttrs(atMax);
    this.levelList.items = god.levelAttrs(level);
    // Every skill carries the god and `atMax` with it, because its cell needs both to open the
    // preview of all steps.
    this.skillList.items = god.starSkills(star, false, true).map(skill => ({ ...skill, god, atMax }));
    setShown(this.actionsGrp, isWorn);
    UIUtil.setRedDot(this.actionsGrp.growBtn, god.canStarUp() || god.canLevelUp());
  }
}
