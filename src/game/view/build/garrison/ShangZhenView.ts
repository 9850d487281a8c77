/** The garrison: heroes on its posts lend the line-up a share of their strength. Each level opens another post. */
import { BaseView } from '#core/base/BaseView';
import { house, houseCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { BuildConst } from '#data/const/BuildConst';
import { HeroConst } from '#data/const/HeroConst';
import type { AttrPair } from '#data/tables/Tables';
import { clock, type DisplayNode } from '#engine';
import { LENT, lentShare } from '#rules/gains/garrisonGains';
import { type AttrValues, addAttrs, pairsOf } from '#rules/growth/attrValues';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { HeroAttrItemRenderer } from '../../hero/info/HeroAttrItemRenderer.ts';
import { moveBetweenBars } from '../../main/barInsets.ts';
import { BuildingHead } from '../BuildingHead.ts';
import { ShangZhenItem } from './ShangZhenItem.ts';

/**
 * Shows who is stationed at the HIRE building on sixteen posts of a scrolling ground, and which
 * attributes they lend the line-up. Opening asks for the house data but draws at once from what is
 * already held; refreshSlots is also handed to keepFresh for later redraws. It reads the building
 * level once and passes it to the cells, the count and the share, so that these agree.
 * refreshTotals then sums the heroes' attributes, scales them and fills the labels.
 */
const { HIRE } = BuildConst.BUILD_KIND;

const { ENERGY_RECOVER } = HeroConst.ATTR;

const RULES = 183;

export interface ShangZhenView extends Skin<'ShangZhenSkin'> {}
export class ShangZhenView extends BaseView {
  private readonly head: BuildingHead;
  private readonly cells: readonly ShangZhenItem[];

  constructor() {
    super();
    this.skinName = 'ShangZhenSkin';
    this.head = new BuildingHead(this, this.headGrp, HIRE);
    this.totalList.itemRenderer = HeroAttrItemRenderer;
    const { postGrp } = this.groundScroller;
    const places = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16] as const;
    this.cells = places.map(place => new ShangZhenItem(postGrp[`post${place}`], place));
    UIUtil.onTap(this.helpBtn, () => Util.showRuleText(RULES, getText('ZHANZHEN_INFO')));
    keepFresh(this, this.refreshSlots);
  }

  /** The top bar stays in sight above the frame, which fills tall phones. */
  override applySafeArea(): void {
    moveBetweenBars([this.frame], []);
  }

  override onOpen(): void {
    houseCtrl().requestHouseInfo();
    this.head.refresh();
    this.refreshSlots();
    clock.later(() => this.centreGround());
  }

  /** The first free post, once there is somebody to send. */
  override findHandPart(): DisplayNode | null {
    const free = this.cells.find(cell => cell.isFree);
    return (house().garrisonCandidates().length > 0 && free?.part) || null;
  }

  private centreGround(): void {
    const { height, postGrp, width } = this.groundScroller;
    // Half of the overhang, so the middle is in sight: content 1000 wide in a view of 600 scrolls
    // to 200. Content smaller than the view would give a negative offset, which becomes 0.
    postGrp.scrollX = Math.max(0, (postGrp.contentWidth - width) / 2);
    postGrp.scrollY = Math.max(0, (postGrp.contentHeight - height) / 2);
  }

  private refreshSlots(): void {
    const level = house().levelOf(HIRE);
    for (const cell of this.cells) cell.refresh(level);
    this.countLbl.text = `驻守 ${house().heroes.length}/${level}`;
    this.refreshTotals(lentShare(ConfigUtil.getRow, level));
  }

  private refreshTotals(share: number): void {
    const sums: AttrValues = [];
    for (const { hero } of house().heroes) addAttrs(sums, pairsOf(hero?.serverAttributes ?? []));
    // Rounds down once, after all heroes are summed: at a share of 0.25, two heroes with 6 each
    // lend floor(12 × 0.25) = 3, while rounding hero by hero would give 2. An attribute that
    // nobody has counts as 0.
    const lentOf = (attr: number) => Math.floor((sums[attr] ?? 0) * share);
    const lent = LENT.map((attr): AttrPair => [attr, lentOf(attr)]);
    // Attributes that come to 0 are dropped, so emptyLbl shows when this list has nothing left.
    // Energy recovery has its own label below and is written there even at 0.
    this.totalList.items = toldAttrs(lent).flatMap(([attr, value]) => (value > 0 ? [[attr, value, 1]] : []));
    this.energyLbl.text = Util.attrLine(ENERGY_RECOVER, lentOf(ENERGY_RECOVER), true);
    this.emptyLbl.visible = this.totalList.items.length === 0;
  }
}
