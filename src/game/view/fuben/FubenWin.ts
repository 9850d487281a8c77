/** Holds the panel of one dungeon, above everything else. */
import { BaseView } from '#core/base/BaseView';
import { common } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { setShown } from '#core/utils/ui/setShown';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { DisplayNode } from '#engine';
import { standBetweenBars } from '../main/barInsets.ts';
import { BoatPanel } from './boat/BoatPanel.ts';
import { BossPanel } from './boss/BossPanel.ts';
import { MonsterPanel } from './boss/MonsterPanel.ts';
import { CloudPanel } from './cloud/CloudPanel.ts';
import { DailyPanel } from './DailyPanel.ts';
import { HolyPanel } from './holy/HolyPanel.ts';
import { InvasionPanel } from './invasion/InvasionPanel.ts';
import { TowerPanel } from './TowerPanel.ts';

/**
 * Shows the panel of whichever feature the window is opened with, creating a new one at every
 * opening. A feature that is not open yet gets a warning and the window closes again. Panels that
 * are windows themselves bring their own close button and are opened by hand here, with their
 * closing passed on to this window; the cloud panel is a plain part and uses the button of this
 * window. Ticks and the search for the part to point at are handed on to the current panel.
 */
const { FEATURE_ID: FEATURE } = SystemConst;

/** All but the clouds are windows of their own elsewhere. Some count down the seconds. */
type Panel = (BaseView | CloudPanel) & { secondTick?(): void };

/**
 * A feature missing here gets no panel, even if it is open for the player.
 */
const panels: Partial<Record<FeatureId, new () => Panel>> = {
  [FEATURE.KILL_HERO]: MonsterPanel,
  [FEATURE.TOWER]: TowerPanel,
  [FEATURE.WORLD_BOSS]: BossPanel,
  [FEATURE.NORTHERN_EXPEDITION]: CloudPanel,
  [FEATURE.PVE_DUP]: DailyPanel,
  [FEATURE.WEST_TRAIN]: HolyPanel,
  [FEATURE.INVASION]: InvasionPanel,
  [FEATURE.BOAT]: BoatPanel,
};

export interface FubenWin extends Skin<'FubenSkin'> {}
export class FubenWin extends BaseView {
  override hasMask = false;
  /** It comes back with the panel that it had. */
  override outlastsBattles = true;

  private currentPanel: Panel | null = null;

  constructor() {
    super();
    this.skinName = 'FubenSkin';
  }

  override applySafeArea(): void {
    standBetweenBars(this);
  }

  /**
   * Clears the old panel first, so opening again with another feature replaces it. The close
   * button is shown again each time, because `createPanel` may have hidden it for the panel
   * before.
   */
  override onOpen(feature: FeatureId = FEATURE.KILL_HERO): void {
    this.panelGrp.removeChildren();
    this.currentPanel = null;
    setShown(this.closeBtn, true);
    if (common().isSystemOpen(feature)) this.createPanel(feature);
    else {
      GameGlobal.tips.warn(ConfigUtil.getField('SYSTEM_OPEN_FIG', feature, 'unlockText', ''));
      this.close();
    }
  }

  override onExit(): void {
    this.panelGrp.removeChildren();
  }

  override tick(): void {
    // Does nothing without a panel, or with one that has no `secondTick`.
    this.currentPanel?.secondTick?.();
  }

  override findHandPart(): DisplayNode | null | undefined {
    const { currentPanel: panel } = this;
    // The cloud panel is no BaseView and names its next cell instead.
    return panel instanceof CloudPanel ? panel.nextCell : panel?.findHandPart();
  }

  private createPanel(feature: FeatureId): void {
    const Panel = panels[feature];
    if (!Panel) return;
    const panel = this.panelGrp.addChild(new Panel());
    this.currentPanel = panel;
    // Pins the panel to all four edges, so it fills the group.
    Object.assign(panel, { left: 0, right: 0, top: 0, bottom: 0 });
    // The cloud panel is done here: it isn't opened by a call, and the close button stays visible
    // for it.
    if (!(panel instanceof BaseView)) return;
    // Windows have their own way back.
    setShown(this.closeBtn, false);
    // Set before `onOpen`, so the way to close this window is in place by the time the panel
    // starts up.
    panel.setCloseHandler(() => this.close());
    panel.onOpen();
  }
}
