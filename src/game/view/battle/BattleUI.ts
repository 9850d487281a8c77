/** The battle screen. While nothing is fought, the heroes wander about in front of the stage that comes next. */
import type { Group } from '#engine';
import { BaseView } from '../../../core/base/BaseView.ts';
import { ArtConst } from '../../../core/const/ArtConst.ts';
import { BattleConst } from '../../../core/const/BattleConst.ts';
import { MessageConst } from '../../../core/const/MessageConst.ts';
import { SystemConst } from '../../../core/const/SystemConst.ts';
import type { ViewId } from '../../../core/const/ViewConst.ts';
import { GameGlobal } from '../../../core/GameGlobal.ts';
import { ConfigUtil } from '../../../core/utils/ConfigUtil.ts';
import { UIUtil } from '../../../core/utils/UIUtil.ts';
import { tellStillToCome } from '../ComingView.ts';
import { showNextFeature } from '../feature/showNextFeature.ts';
import { barInsets } from '../main/barInsets.ts';
import { MainActButtonClass } from '../main/MainActButtonClass.ts';
import { Path } from './Path.ts';

const { CARBON, PLAYER } = SystemConst.SYSTEM_ID;
const { Campaign } = BattleConst.BATTLE_TYPE;
const { DUP_INFO_CHANGED, FEATURE_STATUS_CHANGE, OUT_FIGHT_HERO_LIST_CHANGE, IOS_RECHARGE_LEVEL_CHANGE } =
  MessageConst;

export interface BattleUI extends Skin<'BattleSkin'> {}
export class BattleUI extends BaseView {
  override hasMask = false;

  private readonly idleMap = new Path();
  private activityButtons: MainActButtonClass | null = null;

  constructor() {
    super();
    this.skinName = 'BattleSkin';
    this.mapLayer.addChild(this.idleMap);
    UIUtil.onTap(this.challengeButton, this.onChallengeTap, this);
    UIUtil.onTap(this.featurePreviewButton, () => GameGlobal.viewer.open('FEATURE_LIST'));
    this.applySafeArea();
  }

  override applySafeArea(): void {
    const insets = barInsets();
    Object.assign(this.activityButtonLayer, insets);
    this.featurePreviewButton.top = (this.featurePreviewButton.top ?? 0) + insets.top;
    // The panel has no id, so that what it holds are members of the window.
    const panel = this.challengeButton.parent as Group;
    panel.bottom = (panel.bottom ?? 0) + insets.bottom;
  }

  override onEnter(): void {
    const { messager, system } = GameGlobal;
    messager.addListener(DUP_INFO_CHANGED, this.refreshStageInfo, this);
    messager.addListener(OUT_FIGHT_HERO_LIST_CHANGE, () => this.idleMap.reloadParty(), this);
    messager.addListener(IOS_RECHARGE_LEVEL_CHANGE, this.refresh, this);
    messager.addListener(FEATURE_STATUS_CHANGE, this.refreshFeaturePreview, this);
    this.activityButtons = new MainActButtonClass(this.activityButtonLayer);
    this.activityButtons.init();
    this.sceneImg.source = `bg_battle_${system.getModel(PLAYER).figureKind}_1${ArtConst.IMAGE}`;
    this.idleMap.reloadParty();
    this.refreshStageInfo(Campaign);
    this.refresh();
  }

  override onExit(): void {
    this.activityButtons?.destroy();
    this.activityButtons = null;
  }

  refresh(): void {
    this.activityButtons?.restoreFoldState();
  }

  /** `kind` is the battle type whose progress has changed. */
  refreshStageInfo(kind: number): void {
    if (kind !== Campaign) return;
    const stage = GameGlobal.system.getModel(CARBON).getCurrentStageId();
    this.stageLabelText.text = `第 ${stage} 关 · ${ConfigUtil.getField('CAMPAIGN_FIG', stage, 'place', '')}`;
    this.refreshFeaturePreview();
  }

  refreshFeaturePreview(): void {
    showNextFeature(this.featurePreviewButton);
  }

  onChallengeTap(): void {
    this.hideTaskHint();
    tellStillToCome();
  }

  // ---- guided tasks

  /** The hand shows where the next stage begins. */
  showTaskHint(): void {
    this.pointAtChallenge(true);
  }

  hideTaskHint(): void {
    this.pointAtChallenge(false);
  }

  private pointAtChallenge(show: boolean): void {
    UIUtil.guideA(this, this.challengeButton, show);
    UIUtil.guideB(this, this.challengeButton, show);
  }

  /** Leads the player on from `from` with the main task. There are no tasks yet, so both have nothing to lead to. */
  guideMainTask(_from: ViewId = 'BATTLE_UI'): void {}
  pointAtTaskButton(): void {}
}
