/** The fountains of moon and sun: a pearl lets one of them flow, and each day it brings something. */

import { BaseView } from '#core/base/BaseView';
import { maid, maidCtrl, shop } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ServerConst } from '#data/const/ServerConst';
import type { ItemCount } from '#data/tables/Tables';
import { unless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { FOUNTAIN_FULL, FOUNTAIN_ITEMS } from '#rules/petRules';
import { CostItem3Renderer } from '../common/cells/CostItem3Renderer.ts';
import { TabBarItemRender } from '../common/cells/TabBarItemRender.ts';
import { markCells } from '../common/parts/choices.ts';
import { breathe } from './motion.ts';
import { PetFountainItemRenderer } from './PetFountainItemRenderer.ts';
import { PetPearlRenderer } from './PetPearlRenderer.ts';
import { VALUE } from './petTexts.ts';

/**
 * Each tab stands for one fountain, and the tab's index decides all else: `kind`, `count` and
 * `cost` are getters that derive from it at every access, so no copy can grow stale. `refresh`
 * fills the lists and labels from the model and the tables. `feed` sends the kind and names the
 * same answer as a claim in the day rows does.
 */
const TABS = [
  { name: '月泉', kind: 1 },
  { name: '日泉', kind: 2 },
];

export interface PetFountainView extends Skin<'PetFountainSkin'> {}
export class PetFountainView extends BaseView {
  constructor() {
    super();
    this.skinName = 'PetFountainSkin';
    this.tabBar.itemRenderer = TabBarItemRender;
    this.tabBar.items = TABS;
    this.dayList.itemRenderer = PetFountainItemRenderer;
    this.sceneGrp.pearlList.itemRenderer = PetPearlRenderer;
    this.costList.itemRenderer = CostItem3Renderer;
    UIUtil.onChange(this.tabBar, this.refresh, this);
    UIUtil.onTap(this.useBtn, this.feed, this);
    // The barrier to spending goes first, and the limit of days is asked only when that finds
    // nothing. A count equal to `FOUNTAIN_FULL` still passes. As a function, the check reads the
    // tab that is open when it runs.
    keepBarrier(
      this.useBtn,
      () => barrierToSpend(...this.cost) ?? unless(this.count <= FOUNTAIN_FULL, getText('MAID_MAX_DAY')),
    );
    UIUtil.onTap(this.detailBtn, this.showGoods, this);
    keepFresh(this, this.refresh);
  }

  override onEnter(): void {
    breathe(this.sceneGrp.glowImg);
  }

  override onOpen(): void {
    this.tabBar.selectedIndex = 0;
    this.refresh();
  }

  private get kind(): number {
    // The kind comes from the index and not from the entry in `TABS`, so the entries must stay in
    // the order 1, 2. The second tab has index 1, hence kind 2.
    return this.tabBar.selectedIndex + 1;
  }
  private get count(): number {
    return this.kind === 1 ? maid().fountainCount1 : maid().fountainCount2;
  }
  private get cost(): readonly ItemCount[] {
    // The price is one pearl of the fountain's own sort: kind 2 takes entry 1 of `FOUNTAIN_ITEMS`.
    return [[FOUNTAIN_ITEMS[this.kind - 1] ?? 0, 1]];
  }

  private refresh(): void {
    const { cost, count, kind } = this;
    // Each tab is judged by its own kind, so the closed one is marked too. A mark means that some
    // day has `isCost` but not yet `isGet`.
    markCells(this.tabBar, tab =>
      maid()
        .getDayRewards((tab as (typeof TABS)[number]).kind)
        .some(({ isCost, isGet }) => isCost && !isGet),
    );
    this.sceneGrp.countLbl.elements = [
      { text: `${getText('MAID_REBATE_TIP1')} ` },
      { text: `${count}天`, style: VALUE },
    ];
    this.sceneGrp.pearlList.items = FOUNTAIN_ITEMS;
    this.dayList.items = maid().getDayRewards(kind);
    this.costList.items = cost;
    // The button offers the first pearl only, so it is hidden at the second fountain. Its picture
    // and text are filled either way.
    setShown(this.detailBtn, kind === 1);
    const { icon, name = '' } = ConfigUtil.getItem(FOUNTAIN_ITEMS[0]) ?? {};
    this.detailBtn.itemImg.source = UIUtil.itemIconPath(icon);
    this.detailBtn.linkLbl.elements = [{ text: `购买${name}`, style: { underline: true } }];
  }

  private feed(): void {
    // Read before asking, so that the message keeps to the fountain that was open at the tap.
    const { kind } = this;
    ask(this, {
      send: () => maidCtrl().sendFountainUse(kind),
      answer: ServerConst.MESSAGE_ID.SC_MAID_REBATEINFO,
      button: this.useBtn,
      done: () => UIUtil.celebrateIn(this.sceneGrp, { x: this.sceneGrp.width / 2, y: 150 }),
    });
  }

  private showGoods(): void {
    const [pearl] = FOUNTAIN_ITEMS;
    const goods = shop().goodsWith(pearl);
    // When the shop has no goods with this pearl, the tap does nothing.
    if (goods) Util.showForSale(pearl, goods);
  }
}
