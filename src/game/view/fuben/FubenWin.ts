/** Holds the panel of a dungeon that is walked through, above everything else. */
import { BaseView } from '#core/base/BaseView';
import { common } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { Component, DisplayNode } from '#engine';
import { standBetweenBars } from '../main/barInsets.ts';
import { CloudPanel } from './cloud/CloudPanel.ts';

const panels: Partial<Record<FeatureId, new () => Component>> = {
  [SystemConst.FEATURE_ID.NORTHERN_EXPEDITION]: CloudPanel,
};

export interface FubenWin extends Skin<'FubenSkin'> {}
export class FubenWin extends BaseView {
  override hasMask = false;

  constructor() {
    super();
    this.skinName = 'FubenSkin';
  }

  override applySafeArea(): void {
    standBetweenBars(this);
  }

  override onOpen(feature: FeatureId = SystemConst.FEATURE_ID.NORTHERN_EXPEDITION): void {
    this.panelGrp.removeChildren();
    if (common().isSystemOpen(feature)) this.createPanel(feature);
    else {
      GameGlobal.tips.tipFeatureLocked(feature);
      this.close();
    }
  }

  override findHandPart(): DisplayNode | undefined {
    const panel = this.panelGrp.childAt(0);
    return panel instanceof CloudPanel ? panel.nextCell : undefined;
  }

  private createPanel(feature: FeatureId): void {
    const Panel = panels[feature];
    if (!Panel) return;
    const panel = this.panelGrp.addChild(new Panel());
    panel.left = 0;
    panel.right = 0;
    panel.top = 0;
    panel.bottom = 0;
  }
}
