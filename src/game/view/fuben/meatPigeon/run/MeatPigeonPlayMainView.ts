/** A run that is under way: the map of its chapter, and the shop that brings heroes. */
import { BaseView } from '#core/base/BaseView';
import { carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { standBetweenBars } from '#game/view/main/barInsets';
import { isShopOpen } from '#rules/run/runCourse';
import { MeatPigeonBattleMapView } from './MeatPigeonBattleMapView.ts';
import { MeatPigeonShopView } from './MeatPigeonShopView.ts';

const TABS = ['地图', '集市'];
const [MAP, SHOP] = [0, 1];
const CLOSED = '打完第一场战斗，集市才会开张';

type Panel = MeatPigeonBattleMapView | MeatPigeonShopView;

export interface MeatPigeonPlayMainView extends Skin<'RogueRunSkin'> {}
export class MeatPigeonPlayMainView extends BaseView {
  override hasMask = false;
  /** By tab, once they have been looked at. */
  private panels: Panel[] = [];

  constructor() {
    super();
    this.skinName = 'RogueRunSkin';
    this.tabBar.items = TABS.map(name => ({ name }));
    UIUtil.onChange(this.tabBar, this.showTab, this);
  }

  /** The shop reaches under the chat button, which leaves them alone. */
  override get isFramed(): boolean {
    return true;
  }

  override applySafeArea(): void {
    standBetweenBars(this);
  }

  override onOpen(): void {
    this.tabBar.selectedIndex = MAP;
    this.showTab();
  }

  /** Also when it comes back after a battle. */
  override onShow(): void {
    carbon().pendingRogueCallback?.();
    if (!carbon().isRogueShopNext) return;
    carbon().isRogueShopNext = false;
    this.tabBar.selectedIndex = SHOP;
    this.showTab();
  }

  override onExit(): void {
    for (const panel of this.panels) {
      panel?.dispose();
      panel?.removeFromParent();
    }
    this.panels = [];
  }

  private showTab(): void {
    const { gauge = 0, passedLevels = 0 } = carbon().rogueRun ?? {};
    if (this.tabBar.selectedIndex === SHOP && !isShopOpen({ gauge, passed: passedLevels })) {
      GameGlobal.tips.refuse(CLOSED);
      this.tabBar.selectedIndex = MAP;
    }
    const tab = this.tabBar.selectedIndex;
    this.panels[tab] ??= this.contentGrp.addChild(
      tab === SHOP ? new MeatPigeonShopView() : new MeatPigeonBattleMapView(),
    );
    for (const [i, panel] of this.panels.entries()) if (panel) panel.visible = i === tab;
    this.panels[tab]?.onOpen();
  }
}
