/** Holds the panel of one dungeon, above everything else. */
import { BaseView } from '#core/base/BaseView';
import { common } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { Component, DisplayNode } from '#engine';
import { standBetweenBars } from '../main/barInsets.ts';
import { BoatPanel } from './boat/BoatPanel.ts';
import { BossPanel } from './boss/BossPanel.ts';
import { MonsterPanel } from './boss/MonsterPanel.ts';
import { CloudPanel } from './cloud/CloudPanel.ts';
import { DailyPanel } from './DailyPanel.ts';
import { HolyPanel } from './holy/HolyPanel.ts';
import { InvasionPanel } from './invasion/InvasionPanel.ts';
import { TowerPanel } from './TowerPanel.ts';

const { FEATURE_ID: FEATURE } = SystemConst;

const panels: Partial<Record<FeatureId, new () => Component>> = {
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

  constructor() {
    super();
    this.skinName = 'FubenSkin';
  }

  override applySafeArea(): void {
    standBetweenBars(this);
  }

  override onOpen(feature: FeatureId = FEATURE.KILL_HERO): void {
    this.panelGrp.removeChildren();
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
    const panel = this.panel as (Component & { secondTick?(): void }) | undefined;
    panel?.secondTick?.();
  }

  override findHandPart(): DisplayNode | null | undefined {
    const { panel } = this;
    return panel instanceof CloudPanel
      ? panel.nextCell
      : panel instanceof BaseView
        ? panel.findHandPart()
        : undefined;
  }

  private get panel(): DisplayNode | null | undefined {
    return this.panelGrp.childAt(0);
  }

  private createPanel(feature: FeatureId): void {
    const Panel = panels[feature];
    if (!Panel) return;
    const panel = this.panelGrp.addChild(new Panel());
    panel.left = 0;
    panel.right = 0;
    panel.top = 0;
    panel.bottom = 0;
    // Some are windows of their own elsewhere.
    if (!(panel instanceof BaseView)) return;
    panel.setCloseHandler(() => this.close());
    panel.onOpen();
  }
}
