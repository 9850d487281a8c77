/** Levels: what the hero has, how likely the next one is, and what raises the chance. */

import { heroCtrl, heroes, items, shop, shopCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ON_PAPER } from '#data/const/colours';
import { HERO_EXP } from '#data/const/items';
import { SHOP } from '#data/const/shops';
import type { TextElement } from '#engine';
import { type Barrier, saying } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { HeroData } from '#game/model/hero/HeroData';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { pressThen } from '#game/view/common/parts/pressThen';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { showGrowth } from '#game/view/common/parts/showGrowth';
import { heroAttrs } from '#rules/growth/heroGrowth';
import { goodsPrice } from '#rules/prices/prices';
import { HeroAttrItemRenderer } from '../info/HeroAttrItemRenderer.ts';
import { shapeMark } from '../shapeMark.ts';
import type { GrowthHost } from './GrowthHost.ts';
import { GrowthPage, mainAttrs } from './GrowthPage.ts';

const CERTAIN = 100;
/** What one item adds to the chance, in per cent; wanted chances are chosen in steps of it. */
const ITEM_RATE = 5;
/** From this level on, players are asked before anything is bought. */
const ASKED_FROM = 71;
/** Tells the shop what the items are for. */
const FOR_LEVEL_UP = 1;
/** The parameter with the levels that give a bonus. */
const BONUS_LEVELS = 1213;

const RATE = { textColor: 0x43680d, bold: true };
const GAIN = { textColor: 0xd41501, bold: true };

const NEXT = { textColor: ON_PAPER.enough, size: 19 };

const NO_EXP = '修为不足，游历可得';

/**
 * The row of the current level describes the step to the next one. It can be undefined, and each
 * caller has its own answer to that.
 */
const rowOf = ({ level }: HeroData) => ConfigUtil.getRow('LEVEL_EXP_FIG', level);
const baseRate = (hero: HeroData) => rowOf(hero)?.baseRate ?? CERTAIN;
/**
 * The bonus is added before the limits apply: 80 with a bonus of 30 gives 100, not 110. Without a
 * row the base is already CERTAIN.
 */
const rateOf = (hero: HeroData) => Math.min(CERTAIN, Math.max(0, baseRate(hero) + hero.levelRateBonus));
/**
 * A negative setting means that no chance was chosen, and the base rate stands in for it. 0 is a
 * valid choice. rateItems() reads the raw setting instead, where a negative one simply leads to no
 * items.
 */
const wantedRate = (hero: HeroData) => {
  const { heroSetting } = heroes();
  return heroSetting >= 0 ? heroSetting : baseRate(hero);
};
/** What the hero itself will have more of; all that boosts the line-up comes on top. */
function gainsOfLevel(hero: HeroData): number[] {
  // Both sides come from the same tables, so their difference is the level alone. The next level
  // is tried on a copy, and the hero stays as it is. The result is indexed by attribute: 500 now
  // and 530 next gives 30 at that index, and an attribute missing now counts as 0.
  const now = heroAttrs(ConfigUtil.getRow, hero);
  const next = heroAttrs(ConfigUtil.getRow, { ...hero, level: hero.level + 1 });
  return next.map((value, attr) => value - (now[attr] ?? 0));
}

/** Items that lift the chance as far as the player wants. */
const rateItems = (hero: HeroData) =>
  heroes().heroFlag ? Math.max(0, Math.floor((heroes().heroSetting - rateOf(hero)) / ITEM_RATE)) : 0;

/** Material that is missing for the wanted chance, and the goods of the shop that has it; 0 where none does. */
interface Offer {
  readonly item: number;
  readonly count: number;
  readonly id: number;
  readonly money: number;
  readonly price: number;
}

/**
 * Gives undefined when the bag already holds enough, or when no items are to be used. With a
 * chance of 70 and a wanted 90, four items are needed; one in the bag leaves a count of 3, and at
 * 10 each the price is 30.
 */
function materialFor(hero: HeroData): Offer | undefined {
  const { rateItem: item = 0 } = rowOf(hero) ?? {};
  const count = rateItems(hero) - items().getItemCount(item);
  if (count <= 0) return undefined;
  // What other shops sell costs other money.
  const goods = shop().goodsWith(item, SHOP.COIN);
  // Without goods the offer still exists, with id 0 and price 0, so that barrierTo() can tell that
  // the material is missing.
  const [money, each] = goods ? goodsPrice(goods.cfg) : [0, 0];
  return { item, count, id: goods?.id ?? 0, money, price: each * count };
}

/** Until then, and once the player has said so. */
const buysUnasked = ({ level }: HeroData) => level < ASKED_FROM && heroes().autoBuyLevelMaterial;

/**
 * The order decides which reason the player sees: first what the hero itself lacks, then
 * experience, then material. Missing material that the shop sells is no barrier as long as the
 * player will be asked, since the purchase window follows. When it is bought unasked, nothing else
 * would show the price, so the money is checked here.
 */
function barrierTo(hero: FightHeroData): Barrier | undefined {
  const { heroData, levelUpCost } = hero;
  const barrier = hero.barrierToLevel() ?? saying(barrierToSpend([HERO_EXP, levelUpCost]), NO_EXP);
  const offer = materialFor(heroData);
  if (barrier || !offer) return barrier;
  // Takes the full number needed, not offer.count, which already has the stock taken off.
  if (!offer.id) return barrierToSpend([offer.item, rateItems(heroData)]);
  return buysUnasked(heroData) ? barrierToSpend([offer.money, offer.price]) : undefined;
}

export class LevelPage extends GrowthPage {
  readonly part: GrowthHost['levelPage'];
  readonly button: GrowthHost['levelPage']['growthGrp']['levelBtn'];

  constructor(host: GrowthHost) {
    super(host);
    this.part = host.levelPage;
    const { attrList, growthGrp, skill1, skill2 } = this.part;
    this.button = growthGrp.levelBtn;
    attrList.itemRenderer = HeroAttrItemRenderer;
    growthGrp.costList.itemRenderer = CostItem3Renderer;
    growthGrp.materialList.itemRenderer = CostItem3Renderer;
    UIUtil.onTap(this.button, this.press, this);
    UIUtil.onTap(growthGrp.rateBtn, this.chooseRate, this);
    UIUtil.onChange(growthGrp.materialBox, this.switchMaterial, this);
    UIUtil.onTap(skill1, () => this.showSkill('skillId'));
    UIUtil.onTap(skill2, () => this.showSkill('skillId2'));
  }

  canGrow(hero: FightHeroData): boolean {
    return hero.canLevelUp();
  }

  /**
   * Many cheap levels make a line-up stronger than a dear one. Prices up to twice as high are alike, so that one hero takes several
   * levels in a row.
   */
  urgency(hero: FightHeroData): number {
    // The cheaper the level, the larger the result. Rounding the logarithm puts costs into groups
    // that double in size: 725 to 1448 all give -10, and 1449 gives -11. A cost of 0 gives
    // Infinity.
    return -Math.round(Math.log2(hero.levelUpCost));
  }

  show(hero: FightHeroData): void {
    const { attrList, growthGrp, maxLbl, skill1, skill2 } = this.part;
    const { heroData, serverAttributes } = hero;
    const row = rowOf(heroData);
    // A missing row counts as the end of the levels too, because the chance and its material are
    // read from it.
    const hasNext = !hero.isMaxLevel && row !== undefined;
    // The values shown are those of the server, while the gains are worked out from the tables, so
    // the two need not add up to the exact value after the level-up.
    const attrs = mainAttrs(hero).map(attr => [attr, serverAttributes[attr] ?? 0] as const);
    // Without a next level the list is empty, every lookup in it is undefined, and no attribute
    // gets a gain beside it. A gain of 0 is left out in the same way.
    const gains = hasNext ? gainsOfLevel(heroData) : [];
    attrList.items = attrs.map(([key, value]) => ({
      key,
      value,
      hide_name: true,
      ...(gains[key] && { ext_text: { text: ` +${Util.formatUnits(gains[key])}`, style: NEXT } }),
    }));
    showGrowth(attrList, heroData.instanceId, attrs);
    const shape = shapeMark(heroData.transformId);
    for (const [skill, id] of [
      [skill1, heroData.skillId],
      [skill2, heroData.skillId2],
    ] as const) {
      skill.iconImg.source = UIUtil.skillIconPath(ConfigUtil.getRow('SKILL_FIG', id)?.icon);
      skill.shapeImg.source = shape;
    }
    growthGrp.visible = hasNext;
    maxLbl.visible = !hasNext;
    // Everything below needs the row. The group is hidden by now, so its old contents don't show.
    if (!hasNext) return;
    // The label has the chance as it is now, the button the one that is aimed for. They differ
    // until enough material is used.
    growthGrp.rateLbl.elements = rateText(rateOf(heroData), row.rateGain);
    growthGrp.rateBtn.label = `目标 ${wantedRate(heroData)}%`;
    growthGrp.materialBox.selected = heroes().heroFlag;
    growthGrp.materialList.items = [[row.rateItem, rateItems(heroData)]];
    growthGrp.costList.items = [[HERO_EXP, hero.levelUpCost]];
    // The barrier is worked out anew whenever it is asked for, so changed stock or settings count
    // without another show().
    showBarrier(this.button, () => barrierTo(hero), {
      barrierLbl: growthGrp.barrierLbl,
      prices: growthGrp.costList,
    });
  }

  private redraw(): void {
    const { selectedHero } = this.host;
    if (selectedHero) this.show(selectedHero);
  }

  private showSkill(skill: 'skillId' | 'skillId2'): void {
    const hero = this.host.selectedHero?.heroData;
    if (hero) GameGlobal.viewer.open('SKILL_DETAIL_VIEW', hero[skill], hero);
  }

  // ---- the chance of the next level

  private chooseRate(): void {
    // Read again at the tap, as another hero may have been chosen since the page was drawn.
    const hero = this.host.selectedHero?.heroData;
    if (!hero) return;
    GameGlobal.viewer.open('SET_RATE', wantedRate(hero), baseRate(hero), ITEM_RATE, (rate: number) => {
      // Setting 2 carries the wanted chance, setting 1 the switch for the material. The model is
      // changed at once without waiting for an answer, so redraw() already shows the new number of
      // items.
      heroCtrl().sendHeroSetting(2, rate);
      heroes().heroSetting = rate;
      this.redraw();
    });
  }

  private switchMaterial(): void {
    const model = heroes();
    // The model is what gets switched; the box only follows it, when redraw() sets its selection
    // from heroFlag.
    model.heroFlag = !model.heroFlag;
    heroCtrl().sendHeroSetting(1, model.heroFlag ? 1 : 0);
    this.redraw();
  }

  // ---- the next level

  private press(): void {
    const { button } = this;
    if (!this.host.selectedHero) return;
    button.filters = null;
    pressThen(button, () => this.levelUp());
  }

  private levelUp(): void {
    const hero = this.host.selectedHero;
    if (!hero) return;
    // Worked out at the press, not taken from the last drawing, so items that came in meanwhile
    // are counted.
    const offer = materialFor(hero.heroData);
    if (offer) this.buyMaterial(hero.heroData, offer);
    else this.sendLevelUp(hero);
  }

  private sendLevelUp(hero: FightHeroData): void {
    this.host.grow(hero, 'level', this.button);
  }

  /** The level-up goes on when the material has come. */
  private buyMaterial(hero: HeroData, { count, id, item, money, price }: Offer): void {
    if (buysUnasked(hero)) {
      // Only the purchase is sent here. The level-up has to wait for the material, and follows
      // through onMaterialBought().
      shopCtrl().buy(id, count, FOR_LEVEL_UP);
      return;
    }
    // The raw setting can be shown here: an offer exists only when the setting lies at least one
    // ITEM_RATE above the present chance, so it is never negative.
    const text = `成功率达到${heroes().heroSetting}%还需${count}个${ConfigUtil.getItem(item)?.name}，是否购买？`;
    // From ASKED_FROM on, buysUnasked() is false whatever the player has chosen, so only lower
    // levels can do without the question later.
    const mayBeLast = hero.level < ASKED_FROM;
    // The window gets a way to continue only from a host that just buys; for others it is null,
    // and the window itself doesn't lead on to the level-up.
    const goOn = this.host.buysOnly ? () => this.onMaterialBought() : null;
    GameGlobal.viewer.open('COMMON_BUY_NEED', id, count, money, price, text, goOn, mayBeLast);
  }

  /**
   * Sends the level-up without asking materialFor() again, so a purchase can't lead to another
   * purchase.
   */
  onMaterialBought(): void {
    const { selectedHero } = this.host;
    if (selectedHero) this.sendLevelUp(selectedHero);
  }

  showBonuses({ heroData }: FightHeroData): void {
    // Levels without a row or bonus drop out of the list, and of several bonuses only the first is
    // shown. The level itself counts as reached: at level 50 the lines for 40 and 50 are marked as
    // reached, the one for 60 is not.
    const lines = ConfigUtil.getParam(BONUS_LEVELS).flatMap(level => {
      const [bonus] = ConfigUtil.getRow('LEVEL_EXP_FIG', level)?.levelBonus ?? [];
      if (!bonus) return [];
      const [attr, value] = bonus;
      const text = `${Util.attrLine(attr, value, true)}　${level}级`;
      return [UIUtil.colorMarkup(text, heroData.level >= level)];
    });
    GameGlobal.viewer.open('RULE_UI', lines.join('\n'), getText('LEVEL_BONUS'));
  }
}

/**
 * Stands below the class that uses it, which works because show() first runs after the whole
 * module is loaded.
 */
const rateText = (rate: number, gain: number): TextElement[] => [
  { text: '成功率 ' },
  { text: `${rate}%`, style: RATE },
  { text: '　失败后提升 ' },
  { text: `${gain}%`, style: GAIN },
];
