/** Awakening: great heroes go through layers of several stages each, and every layer strengthens one of their skills. */

import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { JADE } from '#data/const/items';
import type { ItemCount } from '#data/tables/Tables';
import type { TextElement } from '#engine';
import { unless, warnUnless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { CostItem2Renderer } from '#game/view/common/cells/CostItem2Renderer';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { showSteps } from '#game/view/common/parts/showSteps';
import { awakeningResetPrice } from '../awakeningReset.ts';
import { showBonusLines } from './bonuses.ts';
import type { GrowthHost } from './GrowthHost.ts';
import { GrowthPage, mainAttrs, pairsFor } from './GrowthPage.ts';

/**
 * Shows the chosen hero's awakening step beside the next one, with its price, its need and the
 * coming bonus, and passes the step or a reset on to the host. Everything hangs on one running
 * count, awakeningStage, which awakeningLayers gives as pairs of layer and stage: first the
 * present step, then the next. show draws the hero that it is given, while awaken and reset take
 * the host's selected hero at the moment of the tap.
 */
const LAYERS = 10;
/** In the table of bonuses, 1 stands for the hero's first skill. */
const FIRST_SKILL = 1;

const NEED = { textColor: 0x1b7a2c, bold: true };
const VALUE = { textColor: 0xd41501 };
const NOTHING_TO_RESET = '这名英雄尚未觉醒';
const FIRST_TIME = '觉醒后若要重置，需要花费仙玉。确定开始觉醒吗？';

/** The last stage of a layer is paid with the hero's own item. */
const costOf = ({ awakeningCost, awakeningHeroCost }: FightHeroData): ItemCount | undefined =>
  awakeningCost || awakeningHeroCost;

/**
 * The value is in hundredths of a percent: 1500 reads as +15%. A skill without a row is looked up
 * as type 0.
 */
const skillBonus = (skill: number, value: number): string =>
  `${Util.kindTextB(ConfigUtil.getRow('SKILL_FIG', skill)?.type ?? 0) ?? ''}+${value / 100}%`;

export class AwakeningPage extends GrowthPage {
  readonly part: GrowthHost['awakeningPage'];
  readonly button: GrowthHost['awakeningPage']['priceGrp']['goBtn'];

  constructor(host: GrowthHost) {
    super(host);
    this.part = host.awakeningPage;
    const { priceGrp, resetBtn, resetList } = this.part;
    this.button = priceGrp.goBtn;
    priceGrp.costList.itemRenderer = CostItem3Renderer;
    resetList.itemRenderer = CostItem2Renderer;
    UIUtil.onTap(this.button, this.awaken, this);
    UIUtil.onTap(resetBtn, this.reset, this);
  }

  canGrow(hero: FightHeroData): boolean {
    return hero.canAwaken();
  }

  urgency({ heroData }: FightHeroData): number {
    return heroData.awakeningStage;
  }

  show(hero: FightHeroData): void {
    const { awakeningAttrs, awakeningBonus, isMaxAwakening, nextAwakeningAttrs } = hero;
    const { bonusLbl, needLbl, priceGrp, resetList } = this.part;
    // A missing first pair counts as layer 0, stage 0. Of the second pair only its presence
    // matters, since nextName works out the name from the present step.
    const [[layer, stage] = [0, 0], nextStep] = hero.awakeningLayers;
    const attrs = mainAttrs(hero);
    const next =
      isMaxAwakening || !nextStep
        ? null
        : { name: nextName(hero, layer, stage), attrs: pairsFor(attrs, nextAwakeningAttrs) };
    showSteps(
      this.part,
      { name: stepName(layer, stage), attrs: pairsFor(attrs, awakeningAttrs), of: hero.heroData.instanceId },
      next,
    );
    priceGrp.visible = next !== null;
    const cost = costOf(hero);
    // At the maximum the list keeps its old items, which nobody sees because priceGrp is hidden.
    if (next) priceGrp.costList.items = cost ? [cost] : [];
    const { awakeningNeedStar, heroData } = hero;
    // The stars are checked first; the cost is looked at only when they suffice, so one reason
    // shows at a time.
    showBarrier(
      this.button,
      () =>
        unless(awakeningNeedStar <= heroData.star, `英雄需要达到${awakeningNeedStar}星`) ??
        barrierToSpend(cost),
    );
    showBarrier(this.part.resetBtn, () => warnUnless(heroData.awakeningStage > 0, NOTHING_TO_RESET));
    needLbl.elements = next ? this.needText(hero, layer, stage) : [];
    // The bonus belongs to the layer ahead: a hero in layer 2 reads about layer 3.
    bonusLbl.elements =
      next && awakeningBonus
        ? [{ text: `${layer + 1}重　` }, { text: skillBonus(...awakeningBonus), style: VALUE }]
        : [];
    // No price for this layer means an empty list, not a price of 0.
    const price = awakeningResetPrice(layer);
    resetList.items = price === undefined ? [] : [[JADE, price]];
  }

  private needText(
    { awakeningNeedStar, heroData }: FightHeroData,
    layer: number,
    stage: number,
  ): TextElement[] {
    // Missing stars block any step, so they are told before the count of stages.
    if (awakeningNeedStar > heroData.star) {
      return [{ text: '需要达到 ' }, { text: `${awakeningNeedStar}星`, style: NEED }];
    }
    // The extra 1 is the step into the next layer itself. With a tierMax of 5 and stage 3, three
    // are left: to stage 4, to stage 5, and into the new layer.
    const left = Util.tierMax(heroData.config?.category ?? 0, heroData.awakeningStage) + 1 - stage;
    return [
      { text: '再觉醒 ' },
      { text: `${left}阶`, style: NEED },
      { text: ' 达到 ' },
      { text: `${layer + 1}重`, style: NEED },
    ];
  }

  private awaken(): void {
    const hero = this.host.selectedHero;
    if (!hero) return;
    const isFirst = hero.heroData.awakeningStage === 0;
    // The callback keeps the hero of the tap, so choosing another one while the question is open
    // does not change who awakens.
    if (isFirst) GameGlobal.viewer.open('ALERT_UI', FIRST_TIME, () => this.send(hero));
    else this.send(hero);
  }

  private send(hero: FightHeroData): void {
    this.host.grow(hero, 'awakeningStage', this.button);
  }

  private reset(): void {
    const hero = this.host.selectedHero;
    if (hero) this.host.resetAwakening(hero);
  }

  showBonuses({ awakeningLayers, heroData }: FightHeroData): void {
    const bonuses = ConfigUtil.getRow('HERO_WAKE_TWO_FIG', heroData.configId);
    const reached = awakeningLayers[0]?.[0] ?? 0;
    // Layers count from 1 to 10. One without a selector or value gives an empty array, which
    // flatMap drops, so it leaves no gap in the list.
    const lines = Array.from({ length: LAYERS }, (_, i) => i + 1).flatMap(layer => {
      const [selector, value] = bonuses?.[`layerBonus${layer}`] ?? [];
      if (!selector || !value) return [];
      // Any selector other than 1 leads to the second skill.
      const skill = selector === FIRST_SKILL ? heroData.skillId : heroData.skillId2;
      return [UIUtil.colorMarkup(`${layer}重：${skillBonus(skill, value)}`, layer <= reached)];
    });
    if (lines.length > 0) showBonusLines(lines, '觉醒加成');
  }
}

const stepName = (layer: number, stage: number): string => `${layer}重${stage}阶`;

/** The step into another layer goes by the layer's name. */
function nextName({ heroData }: FightHeroData, layer: number, stage: number): string {
  // With a last stage of 5, layer 2 stage 3 leads to stage 4, and stage 5 leads to layer 3. Stage
  // 0 is checked on its own so that it leads to stage 1 even where the last stage is 0.
  const last = Util.tierMax(heroData.config?.category ?? 0, heroData.awakeningStage);
  return stage < last || stage === 0 ? stepName(layer, stage + 1) : `${layer + 1}重`;
}
