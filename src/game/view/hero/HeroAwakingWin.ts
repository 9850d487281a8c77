/**
 * The six nodes of a great hero. Each is lit once and adds its attributes for good; when all of them are lit, the hero
 * can take its true form.
 */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { common, heroCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { ask } from '#core/network/ask';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { PackageConst } from '#data/const/PackageConst';
import { ServerConst } from '#data/const/ServerConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { AttrPair } from '#data/tables/Tables';
import { tween } from '#engine';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { HeroData } from '#game/model/hero/HeroData';
import type { Gain } from '#game/model/package/gainRoutes';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { askAbout } from '#game/view/hero/askAbout';
import { type AttrValues, addAttrs, pairsOf } from '#rules/growth/attrValues';
import { nodeCost } from '#rules/growth/heroGrowth';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { standBetweenBars } from '../main/barInsets.ts';
import { HeroAnim } from './HeroAnim.ts';
import { HeroAttrItemRenderer } from './info/HeroAttrItemRenderer.ts';

/**
 * Leads a hero through two stages: lighting the nodes, which may be chosen in any order, and then
 * taking the true form. `refresh` derives what it shows from the hero's flags, its quality and the
 * chosen node, so after a change of these it only has to run again. One button serves both stages;
 * each asks the player first and then goes through `send` with the number of the step. News of the
 * true form opens the celebration, and when that closes `showTrueForm` shows the new figure here.
 */
const { SC_BAG_SHOW_GETTED_ITEMS, SC_HERO_UPDATE_ATTR } = ServerConst.MESSAGE_ID;
const { JIE_XIAN_CHANGE, JIE_XIAN_EXCHANGE } = SystemConst.FEATURE_ID;

const NODES = [1, 2, 3, 4, 5, 6] as const;
/** What the server calls the step into the true form. */
const LAST_STEP = 7;
/**
 * A quality, compared with that of the hero. It has nothing to do with `LAST_STEP`, which is a
 * step sent to the server and merely has the same number.
 */
const TRUE_FORM = 7;

const RULE = 197;
const RULE_TITLE = '经脉说明';
const TOTAL = '经脉总属性';
/** Some heroes have their true form from the start. */
const BORN_SO = '天生真身，无需点亮经脉';
/** Milliseconds for a turn of the ring behind the hero. */
const TURN = 3600;

const nodeAttrs = (node: number): readonly AttrPair[] =>
  toldAttrs(ConfigUtil.getRow('HERO_JIE_XIAN_FIG', node)?.attrs);

export interface HeroAwakingWin extends Skin<'HeroAwakingSkin'> {}
export class HeroAwakingWin extends BaseView {
  override hasMask = false;

  private readonly figure = new HeroAnim();
  private hero: HeroData | null = null;
  /** Whom the hero can become, or has become. */
  private trueForm = 0;
  /** From 1. */
  private chosenNode = 1;

  constructor() {
    super();
    this.skinName = 'HeroAwakingSkin';
    this.figureGrp.addChild(this.figure);
    const { attrList, stepGrp } = this.sheetGrp;
    attrList.itemRenderer = HeroAttrItemRenderer;
    stepGrp.costList.itemRenderer = CostItem3Renderer;
    for (const node of NODES) UIUtil.onTap(this.nodeButton(node), () => this.chooseNode(node));
    // The stage is looked up at the tap, so the handler need not be exchanged when the sixth node
    // is lit.
    UIUtil.onTap(stepGrp.actionBtn, () => (this.isComplete ? this.takeTrueForm() : this.lightNode()));
    UIUtil.onTap(this.helpBtn, () => Util.showRuleText(RULE, RULE_TITLE));
    UIUtil.onTap(this.infoBtn, () => GameGlobal.viewer.open('HERO_INFO_VIEW', this.trueForm));
    UIUtil.onTap(this.changeBtn, () => openBonds(JIE_XIAN_CHANGE, 0));
    UIUtil.onTap(this.exchangeBtn, () => openBonds(JIE_XIAN_EXCHANGE, 1));
    keepFresh(this, this.refresh);
    listen(this, { [MessageConst.HERO_AWARK_SECCESS]: this.onTrueForm });
  }

  override applySafeArea(): void {
    standBetweenBars(this);
  }

  override onEnter(): void {
    const { viewer } = GameGlobal;
    viewer.hide('MAIN_BOTTOM_UI');
    tween(this.ringImg, { loop: true }).to({ rotation: 360 }, TURN);
  }

  /** The page from which the player came was only hidden, unless it has closed meanwhile. */
  override onExit(): void {
    const { viewer } = GameGlobal;
    viewer.getView('MAIN_BOTTOM_UI')?.show();
    viewer.getView('HREO_WIN')?.show();
    // This also makes the figure forget its name, so that a later `playFigure` for the same hero
    // loads it again instead of returning early.
    this.figure.release();
  }

  override onOpen(hero?: FightHeroData | null): void {
    this.hero = hero?.heroData ?? null;
    if (!this.hero) {
      this.close();
      return;
    }
    const { config, configId, modelId } = this.hero;
    // An awakened hero already is its true form. Others take the first entry of `awakensTo`, or
    // their own id where the config names none.
    this.trueForm = this.isAwakened ? configId : (config?.awakensTo?.[0] ?? configId);
    this.chosenNode = 1;
    this.figure.playFigure(modelId, null, true);
    this.refresh();
  }

  // ---- how far the hero has come

  private get isAwakened(): boolean {
    // Quality alone decides, whatever the flags say, so a hero of quality 7 without a single lit
    // node counts as awakened too.
    return (this.hero?.quality ?? 0) >= TRUE_FORM;
  }

  /**
   * Nodes count from 1, the flags from 0: node 1 reads flag 0. A missing flag or hero counts as
   * dark.
   */
  private isLit(node: number): boolean {
    return (this.hero?.nodeFlags[node - 1] ?? 0) > 0;
  }

  /** Only the last step is left. */
  private get isComplete(): boolean {
    return !this.isAwakened && NODES.every(node => this.isLit(node));
  }

  private nodeButton(node: (typeof NODES)[number]) {
    return this[`nodeBtn${node}`];
  }

  // ---- what it shows

  private refresh(): void {
    // `keepFresh` gets this method in the constructor, before `onOpen` has set a hero.
    const { hero, isAwakened, isComplete } = this;
    if (!hero) return;
    // The hero is in exactly one of three states: choosing while a node is dark, complete with all
    // six lit, or awakened. Only while choosing do the nodes take taps and show a mark.
    const choosing = !isAwakened && !isComplete;
    this.nameLbl.elements = [{ text: hero.name, style: UIUtil.qualityStyle(hero.quality) }];
    for (const node of NODES) {
      const button = this.nodeButton(node);
      const isLit = this.isLit(node);
      button.state = isLit ? (isAwakened ? 'awakened' : 'lit') : 'dark';
      // A node wears the icon of its first attribute, and that of attribute 0 if it has none.
      button.icon = UIUtil.attrIconPath(nodeAttrs(node)[0]?.[0] ?? 0);
      button.lockImg.visible = !isLit;
      button.markImg.visible = choosing && node === this.chosenNode;
      button.touchable = choosing;
    }

    const { attrList, stepGrp, titleLbl } = this.sheetGrp;
    // A lit node can still be chosen to read its attributes, but then neither cost nor button is
    // offered.
    const canLight = choosing && !this.isLit(this.chosenNode);
    const nodeName = `第${Util.numeralText(this.chosenNode)}脉${canLight ? '' : '·已点亮'}`;
    const lit = NODES.filter(node => this.isLit(node));
    // Outside of choosing, the sheet sums up the lit nodes. A complete hero has six of them, so
    // the text for those born so can only meet an awakened hero without any.
    titleLbl.text = choosing ? nodeName : lit.length > 0 ? TOTAL : BORN_SO;
    attrList.items = choosing ? nodeAttrs(this.chosenNode) : totalAttrs(lit);
    stepGrp.costList.items = canLight ? this.cost : [];
    setShown(stepGrp.costList, canLight);
    // The group stays for a complete hero, with the cost list inside it hidden, because the last
    // step has a button but no price.
    setShown(stepGrp, canLight || isComplete);
    stepGrp.actionBtn.label = isComplete ? '显现真身' : '点亮';
    showBarrier(stepGrp.actionBtn, () => (isComplete ? undefined : barrierToSpend(...this.cost)));
  }

  private chooseNode(node: number): void {
    this.chosenNode = node;
    this.refresh();
  }

  /** Some nodes take copies of the hero. */
  private get cost() {
    return this.hero ? nodeCost(ConfigUtil.getRow, this.hero, this.chosenNode) : [];
  }

  // ---- the next step

  private lightNode(): void {
    // Node and cost are taken together at the tap, so the node that is sent is the one whose price
    // the player was shown, even if the choice changes meanwhile.
    const { chosenNode, cost } = this;
    askAbout({ title: '点亮经脉', text: '点亮这条经脉将消耗：', things: cost }, () => this.send(chosenNode));
  }

  private takeTrueForm(): void {
    const returned = this.hero?.investedMaterials(true);
    const text = '显现真身后，英雄从1级重新修炼，并返还：';
    askAbout({ title: '显现真身', text, things: returned }, () => this.send(LAST_STEP));
  }

  private send(step: number): void {
    // The hero is read when the player has answered, not when the question was put; without one
    // nothing is sent.
    const { instanceId } = this.hero ?? {};
    if (instanceId === undefined) return;
    // The two stages are answered by different messages: the last step by the items that come
    // back, a node by the hero's new attributes. Waiting for the wrong one would miss the answer.
    ask(this, {
      send: () => heroCtrl().sendAwakeningNode(instanceId, step),
      answer: step === LAST_STEP ? SC_BAG_SHOW_GETTED_ITEMS : SC_HERO_UPDATE_ATTR,
      button: this.sheetGrp.stepGrp.actionBtn,
    });
  }

  /** Among what has come back is the hero itself. */
  private onTrueForm(gains: readonly Gain[]): void {
    const isHero = ([item]: Gain) => ConfigUtil.getItem(item)?.bagKind === PackageConst.BAG_KIND.TYPE_HERO;
    // The last hero among the gains is taken as the new form, or 0 if there is none, and no hero
    // stays among the items. Gains of 10, 200 and 201, where the latter two are heroes, open the
    // window with hero 201 and item 10.
    const [hero = 0] = gains.findLast(isHero) ?? [];
    const items = gains.filter(gain => !isHero(gain));
    GameGlobal.viewer.open('HERO_AWARK_SUCCESS', items, hero, () => this.showTrueForm());
  }

  private showTrueForm(): void {
    const { model = 0, name = '', quality } = ConfigUtil.getHero(this.trueForm) ?? {};
    // Has to come first: it writes the name from `this.hero` and may show the step group. The
    // lines after it replace both with what the table says of the true form.
    this.refresh();
    this.nameLbl.elements = [{ text: name, style: UIUtil.qualityStyle(quality) }];
    this.figure.playFigure(model, null, true);
    setShown(this.sheetGrp.stepGrp, false);
  }
}

/** What the nodes give together. */
function totalAttrs(nodes: readonly number[]): AttrPair[] {
  // `addAttrs` gathers into this list, so it must be a new one for each call, or the totals would
  // grow with every refresh.
  const attrs: AttrValues = [];
  for (const node of nodes) addAttrs(attrs, nodeAttrs(node));
  return pairsOf(attrs);
}

function openBonds(feature: FeatureId, tab: number): void {
  // The `true` asks for a tip when the feature is still closed; nothing opens then.
  if (common().isSystemOpen(feature, true)) GameGlobal.viewer.open('HERO_BOUND_UI', tab);
}
