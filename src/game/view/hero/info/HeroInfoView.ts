/** The card of one hero: the player's own, another player's, or one that nobody has. It may offer a reset or a purchase. */

import { BaseView } from '#core/base/BaseView';
import { house, itemCtrl, shopCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ArtConst } from '#data/const/ArtConst';
import { HeroConst } from '#data/const/HeroConst';
import { JADE } from '#data/const/items';
import { PackageConst } from '#data/const/PackageConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ItemCount } from '#data/tables/Tables';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import type { HeroData } from '#game/model/hero/HeroData';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { TabBarItemRender } from '#game/view/common/cells/TabBarItemRender';
import { type Goods, thenLeaving } from '#game/view/common/parts/ShopBuyNewView';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { askAbout } from '#game/view/hero/askAbout';
import { isSoldOut } from '#rules/prices/goods';
import { goodsPrice } from '#rules/prices/prices';
import { awakeningResetPrice } from '../awakeningReset.ts';
import { HeroPortrait, TOLD_ATTR } from '../HeroPortrait.ts';
import { ShenGeTalentItemRenderer } from '../shenge/ShenGeTalentItemRenderer.ts';
import { talentEffects, talentLadder } from '../shenge/talentTexts.ts';
import { HeroAttrItem3Renderer } from './HeroAttrItem3Renderer.ts';
import { type HeroInfo, type HeroSource, heroInfoOf, previewOf } from './heroInfo.ts';

/**
 * Opening the view settles `info` and `goods`, and everything else reads these two: the pages, the
 * barriers of the buttons, and the taps that open further windows. A hero id is turned into a
 * preview, other sources go through `heroInfoOf`, and a source without a hero closes the view. The
 * offers depend on the flags that the opener passes. The talent has a page of its own, filled only
 * for heroes that have one. Reset and purchase each go through a barrier, and the reset also
 * through a question.
 */
const { ATTR } = HeroConst;

const ATTRIBUTES = { name: '属性' };
const TALENT = { name: '神格' };
/**
 * Must match the place of `TALENT` in the tab bar's items and that of the talent page in the
 * stack, since one index drives both.
 */
const TALENT_TAB = 1;

const NO_DESCRIPTION = '来历成谜，无人知晓。';
const EXTRA = { textColor: 0xf48e8e };

/**
 * Turns the running count of awakening steps into a layer: step 12 lies in layer 2.
 */
const STEPS_OF_LAYER = 5;

export interface HeroInfoView extends Skin<'HeroInfoSkin'> {}
export class HeroInfoView extends BaseView {
  private readonly portrait: HeroPortrait;
  private info: HeroInfo | null = null;
  /**
   * Replaced at each opening, so the goods of an earlier offer don't linger when the next opener
   * brings none.
   */
  private goods: Goods | null = null;

  constructor() {
    super();
    this.skinName = 'HeroInfoSkin';
    this.portrait = new HeroPortrait(this.sceneGrp);
    const { attrPage, talentPage } = this.pageStack;
    const { skillBtn, skillBtn2, talentSkillBtn } = this.sceneGrp;
    this.tabBar.itemRenderer = TabBarItemRender;
    attrPage.attrList.itemRenderer = HeroAttrItem3Renderer;
    talentPage.effectList.itemRenderer = ShenGeTalentItemRenderer;
    this.offerGrp.costList.itemRenderer = CostItem3Renderer;

    UIUtil.onChange(this.tabBar, this.showTab, this);
    UIUtil.onTap(skillBtn, () => this.showSkill('skillId'));
    UIUtil.onTap(skillBtn2, () => this.showSkill('skillId2'));
    for (const button of [talentSkillBtn, talentPage.skillBtn])
      UIUtil.onTap(button, this.showTalentSkill, this);
    UIUtil.onTap(talentPage.talentBtn, this.showTalent, this);
    // `info` is read at the tap, not when the handler is made: the constructor runs before any
    // hero is known.
    UIUtil.onTap(attrPage.detailBtn, () => GameGlobal.viewer.open('HERO_INFO_DETAIL_VIEW', this.info));
    UIUtil.onTap(this.offerGrp.resetBtn, this.reset, this);
    UIUtil.onTap(this.offerGrp.buyBtn, this.buy, this);
    UIUtil.onTap(this.offerGrp.garrisonBtn, this.backToGarrison, this);
  }

  override onExit(): void {
    this.portrait.leave();
  }

  /** A number is the id of a hero as everybody gets it. `forSale` comes with the goods. */
  override onOpen(
    hero: HeroSource | number | null | undefined,
    canReset = false,
    inGarrison = false,
    forSale = false,
    goods: Goods | null = null,
  ): void {
    // After this line both kinds of input look alike. The preview is a fresh hero of level 1 with
    // nothing but its base attributes.
    this.info = typeof hero === 'number' ? previewOf(hero) : heroInfoOf(hero);
    this.goods = goods;
    if (!this.info) {
      this.close();
      return;
    }
    const { costList, buyBtn, garrisonBtn, resetBtn } = this.offerGrp;
    // The group has to show as soon as one offer stands; the buttons inside then follow their own
    // flags, so several can show together.
    setShown(this.offerGrp, canReset || inGarrison || forSale);
    setShown(resetBtn, canReset);
    setShown(buyBtn, forSale);
    setShown(garrisonBtn, inGarrison);
    costList.items = goods?.cfg ? [goodsPrice(goods.cfg)] : [];
    // The barriers are passed as functions, so each call works them out from `info` and `goods` as
    // they are at that moment.
    showBarrier(resetBtn, () => this.barrierToReset);
    showBarrier(buyBtn, () => this.barrierToBuy);

    const { heroData } = this.info;
    this.tabBar.items = heroData.hasTalent ? [ATTRIBUTES, TALENT] : [ATTRIBUTES];
    // Has to come before `showTab`, which reads the index. A view opened again thus starts on the
    // attributes, not on the tab last looked at.
    this.tabBar.selectedIndex = 0;
    this.showHero(this.info);
    if (heroData.hasTalent) this.fillTalent(heroData);
    this.showTab();
  }

  // ---- what it tells

  private showHero({ attrs, heroData }: HeroInfo): void {
    const { camp = 0, description = '', skillId = 0, skillId2 = 0, startEnergy = 0 } = heroData.config ?? {};
    const { attrList, descLbl } = this.pageStack.attrPage;
    const { energyLbl, skillBtn, skillBtn2, talentSkillBtn } = this.sceneGrp;
    // Taken from a level 1 hero with the same config, so the figure given to the portrait does not
    // change with this hero's growth.
    const baseAttrs = previewOf(heroData.configId).attrs;
    this.portrait.show(heroData, ArtConst.CAMP_ICON + camp + ArtConst.IMAGE, baseAttrs[TOLD_ATTR]);
    // A hero that starts with 0 gets no label at all, not a label with a zero.
    energyLbl.elements = startEnergy
      ? [{ text: '初始怒气　' }, { text: String(startEnergy), style: EXTRA }]
      : [];
    skillBtn.icon = skillIcon(skillId);
    skillBtn2.icon = skillIcon(skillId2);
    talentSkillBtn.icon = heroData.talentSkillInfo.skill_icon ?? '';

    // Attacks of both kinds are the same.
    const told = attrs.flatMap((value, attr) =>
      attr <= ATTR.HP && attr !== ATTR.ATT_M ? [[attr, value]] : [],
    );
    // The index in `attrs` is the attribute's id, so each entry is a pair of id and value, the
    // list form that `readLine` takes.
    attrList.items = told;
    descLbl.elements = TextUtil.parseRichText(description || NO_DESCRIPTION);
  }

  private fillTalent({ config, talentLevel, talentRow, talentSkillInfo }: HeroData): void {
    if (!talentRow) return;
    const { effectList, ladderLbl, nameLbl, skillBtn } = this.pageStack.talentPage;
    nameLbl.text = talentSkillInfo.skill_name ?? '';
    skillBtn.icon = UIUtil.skillIconPath(talentRow.icon);
    effectList.items = talentEffects(talentRow, talentLevel > 0);
    ladderLbl.elements = talentLadder(config?.talent ?? 0, talentLevel);
  }

  private showTab(): void {
    const { selectedIndex } = this.tabBar;
    this.pageStack.selectedIndex = selectedIndex;
    // The button belongs to the scene, not to the talent page, so switching the stack alone would
    // not hide it.
    this.sceneGrp.talentSkillBtn.visible = selectedIndex === TALENT_TAB;
  }

  /** For those who come from the talent's skill. */
  showTalentTab(): void {
    // `SkillDetailView` calls this right after opening the card. `info` may be null then, as the
    // opening may have found no hero.
    if (!this.info?.heroData.hasTalent) return;
    this.tabBar.selectedIndex = TALENT_TAB;
    this.showTab();
  }

  // ---- where it leads

  private showSkill(skill: 'skillId' | 'skillId2'): void {
    const hero = this.info?.heroData;
    const id = hero?.config?.[skill];
    // An id of 0 means no skill and opens nothing. The `HeroData` itself goes along, because the
    // skill window takes the awakening from it.
    if (id) GameGlobal.viewer.open('SKILL_DETAIL_VIEW', id, hero);
  }

  private showTalentSkill(): void {
    const hero = this.info?.heroData;
    // Handing over the texts instead of an id is how the skill window recognises a talent. No
    // third argument is given, so its button to the hero stays hidden.
    if (hero?.talentRow) GameGlobal.viewer.open('SKILL_DETAIL_VIEW', hero.talentSkillInfo);
  }

  private showTalent(): void {
    const { config, talentLevel } = this.info?.heroData ?? {};
    if (config?.talent) GameGlobal.viewer.open('SHENGE_TALENT_VIEW', config.talent, talentLevel);
  }

  private backToGarrison(): void {
    const { instanceId = 0 } = this.info?.heroData ?? {};
    if (house().garrisonHeroById(instanceId)) this.close();
  }

  // ---- the reset

  private get barrierToReset(): Barrier | undefined {
    const { isDeveloped, isMainHero } = this.info?.heroData ?? {};
    // The main hero is checked first, so that reason wins when both apply. `isDeveloped` must be
    // exactly true: undefined, as without a hero, counts as undeveloped.
    return unless(!isMainHero, '主角不能重置') ?? unless(isDeveloped === true, '这名英雄尚未培养');
  }

  private reset(): void {
    // Held in a constant, so that the answer to the question acts on the hero it was asked about,
    // even if `info` has changed by then.
    const hero = this.info?.heroData;
    if (!hero) return;
    const text = '重置后英雄回到初始状态，并返还以下材料：';
    const returned = hero.investedMaterials();
    askAbout({ text, things: returned, price: resetPrice(hero) }, () => {
      itemCtrl().batchOperate(PackageConst.RESOLVE_KIND.HERO_REBORN, [hero.instanceId]);
      this.close();
    });
  }

  // ---- the purchase

  /** Who lacks the money, or can't have any more, leaves the card. */
  private get barrierToBuy(): Barrier | undefined {
    const { num = 0, cfg } = this.goods ?? {};
    // Without goods there is no price to check, hence no barrier. Below, money comes before stock:
    // who lacks both is told of the money.
    if (!cfg) return undefined;
    const barrier = barrierToSpend(goodsPrice(cfg)) ?? unless(!isSoldOut(cfg, num), getText('SHOP_TIP2'));
    return thenLeaving(barrier, () => this.close());
  }

  /** Buys one. */
  private buy(): void {
    const { id = 0 } = this.goods ?? {};
    ask(this, {
      send: () => shopCtrl().buy(id, 1),
      answer: ServerConst.MESSAGE_ID.SC_BAG_SHOW_GETTED_ITEMS,
      button: this.offerGrp.buyBtn,
    });
  }
}

const skillIcon = (skill: number) => UIUtil.skillIconPath(ConfigUtil.getRow('SKILL_FIG', skill)?.icon);

/** Awakened heroes cost more. */
function resetPrice({ awakeningStage, config }: HeroData): ItemCount[] {
  const [item, count] = config?.resetCost ?? [JADE, 0];
  // At stage 7 the layer is floor(7 / 5) = 1. Stages 1 to 4 give layer 0 and still ask for a
  // surcharge; only stage 0 skips it.
  const layer = Math.floor(awakeningStage / STEPS_OF_LAYER);
  const more = awakeningStage > 0 ? awakeningResetPrice(layer) : 0;
  // The surcharge is counted in the same item as the base price: a base of 100 and a surcharge of
  // 50 make one entry of 150. A layer without a price adds nothing.
  return [[item, count + (more ?? 0)]];
}
