/** The talent of a hero in the line-up, and what it takes to raise it. */

import { BaseView } from '#core/base/BaseView';
import { heroCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { ask } from '#core/network/ask';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { HeroConst } from '#data/const/HeroConst';
import { ServerConst } from '#data/const/ServerConst';
import { barrierToStep } from '#game/model/common/barrierToSpend';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { HeroPortrait, TOLD_ATTR } from '../HeroPortrait.ts';
import { ShenGeTalentItemRenderer } from './ShenGeTalentItemRenderer.ts';
import { talentEffects, talentLadder } from './talentTexts.ts';

/**
 * Shows one hero's talent and sends the request that raises it. `onOpen` keeps the hero and draws
 * the portrait once, while `showTalent` redraws all that depends on the talent and is also handed
 * to `keepFresh`. Both buttons lead to `upgrade`, which asks the server and celebrates when that
 * is done. Everything is read from the kept hero at the time of use, so no copy of the level can
 * go stale.
 */
const { SC_HERO_UPDATE_ATTR } = ServerConst.MESSAGE_ID;
const NO_TALENT = '这名英雄没有神格';
const EFFECT_SCALE = 1.5;
/** From the hero's feet to its middle. */
const EFFECT_HEIGHT = 110;

export interface ShenGeInfoView extends Skin<'ShenGeInfoSkin'> {}
export class ShenGeInfoView extends BaseView {
  private readonly portrait: HeroPortrait;
  private hero: FightHeroData | null = null;

  constructor() {
    super();
    this.skinName = 'ShenGeInfoSkin';
    this.portrait = new HeroPortrait(this.sceneGrp);
    this.effectList.itemRenderer = ShenGeTalentItemRenderer;
    this.costList.itemRenderer = CostItem3Renderer;
    UIUtil.onTap(this.sceneGrp.skillBtn, this.openSkill, this);
    UIUtil.onTap(this.ladderBtn, this.openTalentTable, this);
    for (const button of [this.activateBtn, this.upgradeBtn]) UIUtil.onTap(button, this.upgrade, this);
    // Because the redraw is registered here, before any hero is set, `showTalent` has to cope with
    // having none.
    keepFresh(this, this.showTalent);
  }

  override onExit(): void {
    this.portrait.leave();
  }

  override onOpen(hero?: FightHeroData | null): void {
    // Stored before the check, so an opening without a hero also lets go of the former one.
    this.hero = hero ?? null;
    // A hero without a talent row is refused with a message; no hero at all closes the window
    // silently.
    if (!hero?.heroData.talentRow) {
      if (hero) GameGlobal.tips.refuse(NO_TALENT);
      this.close();
      return;
    }
    const { heroData, serverAttributes } = hero;
    const sign = `hero_type_${heroData.config?.category ?? 0}_png`;
    this.portrait.show(heroData, sign, serverAttributes[TOLD_ATTR]);
    this.showTalent();
  }

  private showTalent(): void {
    // The empty object turns every field into undefined when there is no hero, and the check on
    // `talentRow` then ends the redraw.
    const { config, nextTalentCost, talentLevel, talentRow, talentSkillInfo } = this.hero?.heroData ?? {};
    if (!talentRow) return;
    const { skillBtn, skillLbl } = this.sceneGrp;
    skillBtn.icon = UIUtil.skillIconPath(talentRow.icon);
    skillLbl.text = talentSkillInfo?.skill_name ?? '';
    this.effectList.items = talentEffects(talentRow);
    this.ladderLbl.elements = talentLadder(config?.talent ?? 0, talentLevel ?? 0);

    const level = talentLevel ?? 0;
    // Steps count from 0 up to and including the maximum, while the level counts the steps taken.
    // If the maximum were 10, there would be 11 steps, and only level 11 would have them all.
    const isComplete = level > HeroConst.TALENT_MAX_LEVEL;
    this.costList.items = nextTalentCost ?? [];
    setShown(this.costList, !isComplete);
    setShown(this.maxLbl, isComplete);
    // The level picks exactly one of three: the activate button at 0, the upgrade button from 1 to
    // the maximum, and the label above that.
    setShown(this.activateBtn, level <= 0);
    setShown(this.upgradeBtn, level > 0 && !isComplete);
    // Both buttons get the same barrier, since either may be the visible one. It is passed as a
    // function, so the cost is weighed when that is called.
    for (const button of [this.activateBtn, this.upgradeBtn])
      showBarrier(button, () => barrierToStep(nextTalentCost));
  }

  private upgrade(): void {
    const { hero } = this;
    if (!hero) return;
    ask(this, {
      send: () => heroCtrl().sendShenGeUpgrade(hero.id),
      answer: SC_HERO_UPDATE_ATTR,
      // A function and not a number, so the level can be read again after the answer has changed
      // it.
      grows: () => hero.heroData.talentLevel,
      button: hero.heroData.talentLevel > 0 ? this.upgradeBtn : this.activateBtn,
      done: () => this.celebrate(),
    });
  }

  private celebrate(): void {
    const { figureGrp } = this.sceneGrp;
    // The effect is placed relative to the figure; y grows downwards, so subtracting the height
    // lifts it from the feet.
    UIUtil.celebrateIn(this.sceneGrp, {
      scale: EFFECT_SCALE,
      x: figureGrp.x,
      y: figureGrp.y - EFFECT_HEIGHT,
    });
  }

  private openTalentTable(): void {
    const { config, talentLevel } = this.hero?.heroData ?? {};
    // A talent of 0 or none opens nothing. The level goes along so that the table can tell reached
    // steps from later ones.
    if (config?.talent) GameGlobal.viewer.open('SHENGE_TALENT_VIEW', config.talent, talentLevel);
  }

  private openSkill(): void {
    const { heroData } = this.hero ?? {};
    if (heroData?.talentRow) {
      GameGlobal.viewer.open('SKILL_DETAIL_VIEW', heroData.talentSkillInfo, this.hero, true);
    }
  }
}
