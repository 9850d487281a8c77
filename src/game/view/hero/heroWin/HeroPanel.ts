/** The upper half of the hero page: the chosen hero's figure, and the ways to all that heroes have beyond their levels. */

import { common, heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { TALISMANS } from '#game/model/hero/FightHeroData';
import { showBreaks } from '#game/view/per/showStars';
import { HeroFateWin } from '../charms/HeroFateWin.ts';
import { HeroAnim } from '../HeroAnim.ts';
import type { HeroWin } from '../HeroWin.ts';

const FEATURE = SystemConst.FEATURE_ID;

const { Tab } = HeroFateWin;

/** Each has a button of its name. */
const WAYS = {
  talisman: [TALISMANS, hero => GameGlobal.viewer.open('HERO_FATE', hero, Tab.MAGIC)],
  fateStar: [FEATURE.FATE_STAR, hero => GameGlobal.viewer.open('HERO_FATE', hero, Tab.FATE)],
  soul: [FEATURE.SOUL, hero => GameGlobal.viewer.open('HERO_WEN', hero)],
  talent: [FEATURE.SHEN_GE, hero => GameGlobal.viewer.open('SHENGE_INFO_VIEW', hero)],
  relic: [FEATURE.REMAINS, () => GameGlobal.viewer.open('HERO_RELICS')],
  totem: [FEATURE.JIANGTAI, () => GameGlobal.viewer.open('HERO_TOTEM')],
  beast: [
    FEATURE.MODEL_SHOUHU,
    () => GameGlobal.viewer.show('HERO_BEAST_VIEW', heroes().beastWindowStartId()),
  ],
  transform: [FEATURE.HUASHEN, () => GameGlobal.viewer.open('HUASHEN_LIST_VIEW')],
  awakening: [FEATURE.JIE_XIAN, hero => GameGlobal.viewer.open('HERO_AWAKING', hero)],
} as const satisfies Record<string, readonly [FeatureId, (hero: FightHeroData) => unknown]>;
type Way = keyof typeof WAYS;

/** Their buttons have a lock while the feature is closed. */
const LOCKED = ['talisman', 'fateStar', 'soul', 'talent', 'relic', 'totem', 'beast', 'transform'] as const;

/** Of a red dot, from the corner of its button: top and right. */
const DOT = [0, 6] as const;
/** Longer names get smaller. */
const NAME_WIDTH = 250;

/** The rule that explains what heroes do in a team. */
const TYPE_RULE = 184;
const TYPE_TITLE = '英雄定位';
const CANNOT_REPLACE = '主角不能替换';

export class HeroPanel {
  private readonly win: HeroWin;
  private readonly figure = new HeroAnim();

  constructor(win: HeroWin) {
    this.win = win;
    win.figureGrp.addChild(this.figure);
    for (const way of Object.keys(WAYS) as Way[]) UIUtil.onTap(win[`${way}Btn`], () => this.go(way));
    UIUtil.onTap(win.typeBtn, () => Util.showRuleText(TYPE_RULE, TYPE_TITLE));
    UIUtil.onTap(win.sheetBtn, () => GameGlobal.viewer.open('HERO_INFO_DETAIL_VIEW', win.selectedHero));
    UIUtil.onTap(win.lineupBtn, () => GameGlobal.viewer.open('BATTLE_FORMATION_UI'));
    UIUtil.onTap(win.talentSkillBtn, this.showTalentSkill, this);
    UIUtil.onTap(win.replaceBtn, this.replaceHero, this);
  }

  leave(): void {
    this.figure.release();
  }

  /** A closed feature tells what it waits for. */
  go(way: Way): void {
    const hero = this.win.selectedHero;
    const [feature, open] = WAYS[way];
    if (!hero || !common().isSystemOpen(feature, true)) return;
    // That window fills the screen, and brings the page back when it closes.
    if (open(hero) && way === 'awakening') this.win.hide();
  }

  private showTalentSkill(): void {
    const hero = this.win.selectedHero;
    if (hero) GameGlobal.viewer.open('SKILL_DETAIL_VIEW', hero.heroData.talentSkillInfo, hero, true);
  }

  /** Another hero takes the place; that one is chosen then. */
  replaceHero(): void {
    const hero = this.win.selectedHero;
    if (!hero) return;
    const { tips } = GameGlobal;
    const candidates = heroes().getLineupCandidates(hero.heroData.configId);
    if (hero.isMainHero) tips.warn(CANNOT_REPLACE);
    else this.win.offerHeroes(candidates, hero.lineupPosition);
  }

  // ---- what it shows

  refresh(): void {
    this.refreshLockMarks();
    this.refreshSharedRedDots();
    if (this.win.selectedHero) this.showHero(this.win.selectedHero);
  }

  private showHero(hero: FightHeroData): void {
    const { awakeningBtn, replaceBtn, starGrp, transformBtn, typeBtn } = this.win;
    const { breakLevel, config, modelId } = hero.heroData;
    this.figure.playFigure(modelId, null, true);
    this.refreshName(hero);
    this.refreshTalentSkill(hero);
    typeBtn.icon = config ? `hero_type_${config.category}_png` : '';
    showBreaks(starGrp, breakLevel);
    replaceBtn.visible = !hero.isMainHero;
    UIUtil.setRedDot(replaceBtn, hero.hasBetterHero(), ...DOT);
    // They share a place.
    transformBtn.visible = hero.lineupPosition === 1;
    awakeningBtn.visible = hero.hasTrueForm;
    this.refreshRedDots(hero);
  }

  private refreshName({ heroData }: FightHeroData): void {
    const { nameLbl } = this.win;
    const { level, name, quality } = heroData;
    nameLbl.elements = [{ text: name, style: UIUtil.qualityStyle(quality) }, { text: ` ${level}级` }];
    fitWidth(nameLbl, NAME_WIDTH);
  }

  /** A talent that was not raised yet lies asleep. */
  private refreshTalentSkill({ heroData }: FightHeroData): void {
    const { iconImg, lockImg } = this.win.talentSkillBtn;
    const { hasTalent, talentLevel, talentSkillInfo } = heroData;
    this.win.talentSkillBtn.visible = hasTalent;
    iconImg.source = talentSkillInfo.skill_icon ?? '';
    UIUtil.setGray(iconImg, talentLevel === 0);
    lockImg.visible = talentLevel === 0;
  }

  private refreshRedDots(hero: FightHeroData): void {
    const { fateStarBtn, soulBtn, talentBtn, talismanBtn } = this.win;
    UIUtil.setRedDot(talentBtn, hero.canTalentUp(), ...DOT);
    UIUtil.setRedDot(talismanBtn, hero.talismanRedDot(), ...DOT);
    UIUtil.setRedDot(fateStarBtn, hero.fateStarRedDot(), ...DOT);
    UIUtil.setRedDot(soulBtn, hero.soulSlotRedDot() || hero.soulRedDot(), ...DOT);
  }

  /** Of what belongs to all heroes, where it is open. */
  private refreshSharedRedDots(): void {
    const model = heroes();
    const waits = {
      beast: model.hasBeastNoticeA() || model.hasBeastNoticeB(),
      relic: model.hasRelicRedDot() || model.getRelicList().some(relic => relic.hasRedDot()),
      totem: model.hasTotemRedDot() || model.totemWinNotice(),
      transform: model.hasTransformEntryRedDot(),
    };
    for (const way of Object.keys(waits) as (keyof typeof waits)[]) {
      const isOpen = common().isSystemOpen(WAYS[way][0]);
      UIUtil.setRedDot(this.win[`${way}Btn`], isOpen && waits[way], ...DOT);
    }
  }

  private refreshLockMarks(): void {
    for (const way of LOCKED) {
      const button = this.win[`${way}Btn`];
      button.lockImg.visible = !common().isSystemOpen(WAYS[way][0]);
      UIUtil.setGray(button, button.lockImg.visible);
    }
  }
}
