/**
 * The battle screen. While nothing is fought, the heroes walk along the road and the player looks on; any battle of
 * the game is fought here. What it does stands in `screen/`, by topic.
 */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, battleCtrl, battles, carbon, horcruxCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { listen, whenConnectionEnds } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { AudioConst } from '#data/const/AudioConst';
import { BattleConst } from '#data/const/BattleConst';
import { type Button, clock, type FrameClip, type Group } from '#engine';
import type { MainTask } from '#game/model/activity/newcomer/MainTaskState';
import { MainScene } from '#game/scene/MainScene';
import type { Battle } from '#rules/battle/Battle';
import type { CombatantRecord } from '#rules/battle/BattleRecord';
import { Presentation, type PresentationKind } from '#rules/battle/battleTypes';
import { joinTopics } from '#rules/battle/joinTopics';
import { moveBetweenBars, standBetweenBars } from '../main/barInsets.ts';
import { MainActButtonClass } from '../main/MainActButtonClass.ts';
import type { BattleHeroUI } from './BattleHeroUI.ts';
import type { BattleRankUI } from './BattleRankUI.ts';
import { BattleGuaJiRewardItemRender } from './earnings/BattleGuaJiRewardItemRender.ts';
import { Path } from './road/Path.ts';
import { RoadCountry } from './road/RoadCountry.ts';
import type { BuffEntry } from './screen/buffOverview.ts';
import type { HeldResult } from './screen/ending.ts';
import type { FloatLine } from './screen/floating.ts';
import { type Methods, topics } from './screen/methods.ts';
import type { ScreenMode } from './screen/starting.ts';
import { TimeLeft } from './screen/TimeLeft.ts';

const { Campaign } = BattleConst.BATTLE_TYPE;

export interface BattleUI extends Skin<'BattleSkin'>, Methods {}
export class BattleUI extends BaseView {
  override hasMask = false;

  readonly battleModel = battles();
  readonly idleMap = new Path();
  readonly country = new RoadCountry();
  /** It shows the country beyond the stage cap. */
  idleMapExtended = false;
  private activityButtons: MainActButtonClass | null = null;
  /** The frame in which the road comes back has enough to do. */
  isBackOnRoad = false;

  // ---- the battle on the screen; times are those of the clock, in milliseconds

  battleData: Battle | null = null;
  /** It waits for its beginning. */
  holdStart = false;
  /** It keeps the player on its screen. */
  isHolding = false;
  /** Of `Phase`. */
  phase = 0;
  shownWaveIndex = 0;
  screenKind: PresentationKind = Presentation.PLAIN;
  skipped = false;
  /** Of the day, from which the lock of the skip button counts. */
  battleStartTime = 0;
  lastFrameTime = 0;
  readonly timeLeft = new TimeLeft();
  /** What real time has left over for the next step. */
  stepAccumulator = 0;

  ownHeroViews: BattleHeroUI[] = [];
  enemyHeroViews: BattleHeroUI[] = [];
  /** They stand on the field already, and wait unseen for their moment. */
  readonly placed = new Map<CombatantRecord, BattleHeroUI>();
  ownEnteredCount = 0;
  lastEntryTime = 0;
  enemyWaveTime = 0;
  /** Somebody changes shape, or a god comes. */
  openingWait = false;

  /** By battle type: what the server has said while the battle was still shown. */
  readonly heldResults = new Map<number, HeldResult>();
  /** Of the frame that was shown last. */
  shownRound = 0;
  lastBossFrame: { frameId: number; hp: number } | null = null;
  invadeLogOpener: (() => void) | null = null;
  /** It waits for its ground. */
  fieldTimer = 0;
  /** The sign that the fight is on its way goes. */
  endFieldWait: (() => void) | null = null;
  resultTimer = 0;
  reportTimer = 0;
  leftoverTimer = 0;
  stallTimer = 0;
  maskTimer = 0;
  /** Somebody is still leaving. */
  leavingTimer = 0;
  /** What fights are shown with is still being made. */
  piecesTimer = 0;

  /** While the player fights a boss that all players share. */
  rankPanel: BattleRankUI | null = null;
  shownBossHp = Number.NaN;
  buffEntries: BuffEntry[] = [];
  /** Give back the pictures of the fighters' blows. */
  heldBlows: (() => void)[] = [];
  readonly floatTextPool: FloatLine[] = [];
  /** By side and place, the oldest first. */
  readonly floatTextStacks = new Map<string, FloatLine[]>();

  // ---- between battles

  challengeHighlight = false;
  autoChallengeTickTime = 0;
  stageCapIntroPending = false;
  /** What the task button shows, and the tasks to which it has led already. */
  currentMainTask: MainTask | null = null;
  readonly jumpedTasks = new Set<number>();
  readonly popupQueue: (() => void)[] = [];
  /** Of the idle earnings, with the action that it plays. */
  idleChest: FrameClip | null = null;
  idleChestAction = '';

  constructor() {
    super();
    this.skinName = 'BattleSkin';
    this.buildIdleMap();
    this.idleRateList.itemRenderer = BattleGuaJiRewardItemRender;
    this.challengeButton.on('tap', this.onChallengeTap, this);
    this.autoChallengeCheck.on('tap', this.onAutoChallengeTap, this);
    UIUtil.onTap(this.stopSeriesButton, () => this.battleModel.stopAutoBattles());
    this.speedButton.on('tap', this.onSpeedTap, this);
    this.skipButton.on('tap', this.onSkipTap, this);
    UIUtil.onTap(this.idleBox, this.onIdleBoxTap, this);
    UIUtil.onTap(this.stageCapButton, this.onStageCapTap, this);
    UIUtil.onTap(this.buffButton, () => GameGlobal.viewer.open('BATTLE_BUFF_VIEW', this.buffEntries));
    this.mainTaskButton.on('tap', this.onMainTaskTap, this);
    UIUtil.onTap(this.stageTaskButton, () => GameGlobal.viewer.open('TASK_AWARD_WIN'));
    UIUtil.onTap(this.featurePreviewButton, () => GameGlobal.viewer.open('FEATURE_LIST'));
    keepFresh(this, this.refreshFeaturePreview, this.refreshGuildBattlePanel, this.showStageCapNotice);
    // In a battle they are hidden, and none of its frames has time for them.
    keepFresh(this.activityButtonLayer, this.refreshActivities.bind(this));
    listen(this, {
      [MessageConst.BATTLE_GET_DATA]: this.onBattleStarted,
      [MessageConst.BATTLE_CHECK_SUCCESS]: this.onBattleResult,
      [MessageConst.BATTLE_END]: this.onPlaybackFinished,
      [MessageConst.BATTLE_ACTION_UPDATE]: event => this.battleData?.pushExternalEvent(event),
      [MessageConst.BATTLE_CHANGE_DEF_NAME]: this.onStateSync,
      [MessageConst.BATTLE_CHANGE_SPEED]: this.applySpeed,

      ...whenConnectionEnds(this.returnToIdleBattle),
      [MessageConst.BOSS_DIE_OR_TIME_END]: this.onWorldBossEnd,
      [MessageConst.DEVIL_COMES_BATTLE_END]: this.onDevilBossKilled,
      [MessageConst.ALIEN_PLANES_OVER]: this.onWatchedBattleOver,
      [MessageConst.INVASION_BATTLE_END]: this.onArenaBattleClosed,
      [MessageConst.LEGION_BATTLE_STATE_CHANGE]: this.onGuildBattleEnd,
      [MessageConst.NORTH_ROB_END]: this.onForceEndBattle,
      [MessageConst.ALIEN_INVASION_RESULT]: this.keepInvadeReport,

      [MessageConst.SHOW_DAMAGE_TEXT]: this.showFloatText,
      [MessageConst.BATTLE_HERO_USE_SKILL]: this.spotlightHero,
      [MessageConst.BATTLE_SITE_BUFFS]: this.showSiteBanner,
      [MessageConst.BATTLE_SHAKE_SCREEN]: this.shakeScreen,
      [MessageConst.BATTLE_PLAY_GOD_SKILL]: this.playSkillAnimation,
      [MessageConst.BATTLE_GOD_INIT_BUFF_END]: this.onSkillShown,
      [MessageConst.BATTLE_SHOW_GOD_SKILL_TIPS]: this.showDeitySkillBanner,
      [MessageConst.RESET_HERO_LAYER]: this.sortByDepth,
      [MessageConst.BATTLE_ADD_HERO_BUFF]: this.onBuffAdded,
      [MessageConst.BATTLE_REMOVE_HERO_BUFF]: this.onBuffRemoved,
      [MessageConst.BATTLE_HERO_DATA]: this.onCombatantDied,

      [MessageConst.DUP_INFO_CHANGED]: this.refreshStageInfo,
      [MessageConst.FIGHT_AUTO_CHANGE]: this.refreshAutoChallenge,
      [MessageConst.GUAJI_INFO_CHANGE]: this.onIdleInfo,
      [MessageConst.GUAJI_MON_DEAD]: this.onIdleMonsterDied,
      [MessageConst.OUT_FIGHT_HERO_LIST_CHANGE]: () => this.idleMap.reloadParty(),
      [MessageConst.IOS_RECHARGE_LEVEL_CHANGE]: this.refresh,
      [MessageConst.AUTO_POPUP_FUNC]: this.queuePopup,
      [MessageConst.GAME_UI_CLOSE]: this.onPopupClosed,
      [MessageConst.TARGET_INFO_CHANGE]: this.refreshTaskButton,
    });
  }

  /** Panels that have no id, so that what they hold are members of the window. */
  private get panels(): { above: Group[]; below: Group[] } {
    const rowOf = (part: { parent: unknown }) => part.parent as Group;
    return {
      above: [rowOf(this.titleText)],
      below: [rowOf(this.stageLabelText), rowOf(this.buffButton), this.featurePreviewButton],
    };
  }

  /** It shakes, with all that stands on it. */
  get shakeGroup(): Group {
    return this.backdropImage.parent as Group;
  }

  /**
   * Where the boss is challenged once he is there, unless the heroes would only lose once more, and at the end of the known world
   * the expedition begins.
   */
  override findHandPart(): Button | null {
    if (this.stageCapButton.visible) return this.stageCapButton;
    const canWin = carbon().canChallengeStage() && !battles().barrierToWin('STAGES');
    return canWin ? this.challengeButton : null;
  }

  get heroViews(): readonly BattleHeroUI[] {
    return [...this.ownHeroViews, ...this.enemyHeroViews];
  }

  get screenMode(): ScreenMode {
    return this.state as ScreenMode;
  }

  override applySafeArea(): void {
    standBetweenBars(this.activityButtonLayer);
    moveBetweenBars([this.guildPanel, ...this.panels.above], this.panels.below);
  }

  override onEnter(): void {
    const { isPlain, platform, sound } = GameGlobal;
    this.fitStage();
    this.activityButtons = new MainActButtonClass(this.activityButtonLayer);
    this.activityButtons.init();
    this.buildIdleBackground();
    this.prepareRoad();
    this.idleMap.reloadParty();
    this.refreshStageInfo(Campaign);
    this.enterIdleBox();
    this.refreshTaskButton();
    if (sound.enabled) sound.playMusic(AudioConst.MUSIC_ID.BATTLE);
    if (isPlain) this.challengeButton.skinName = 'JadeButton';
    if (isPlain || platform.isRestrictedLevel)
      this.autoChallengeCheck.visible = this.buffButton.visible = false;
  }

  /** Also after a reconnect, which has taken the last battle along. */
  override onOpen(): void {
    if (!this.battleData) {
      battleCtrl().requestNextIdleBattle();
      battleCtrl().requestIdleInfo();
    }
    horcruxCtrl().requestHorcruxInfo();
    activities().showLoginPopups();
  }

  override onExit(): void {
    this.off('frame', this.onFrame, this);
    this.endFieldWait?.();
    for (const timer of [
      'fieldTimer',
      'resultTimer',
      'reportTimer',
      'leftoverTimer',
      'stallTimer',
      'maskTimer',
      'leavingTimer',
      'piecesTimer',
    ] as const) {
      clock.cancel(this[timer]);
      this[timer] = 0;
    }
    this.leaveIdleBox();
    GameGlobal.stage.calmRate = null;
    this.activityButtons?.destroy();
    this.activityButtons = null;
  }

  override hide(): void {
    super.hide();
    MainScene.backgroundImage.visible = true;
  }

  override update(): void {
    this.calmDown();
    this.followCamera();
    this.countAutoChallenge();
  }

  override tick(): void {
    this.pulseChallenge();
    if (this.screenMode === 'idle') this.showWhetherBossWaits();
    this.refreshIdleBox();
    // What has waited for the end of a battle, or for another window to close.
    this.runNextPopup();
  }

  private onIdleInfo(): void {
    this.refreshIdleBox();
    activities().showLoginPopups();
  }

  private refreshActivities(): void {
    // A battle is about to hide them.
    if (this.fieldTimer) return;
    const refresh = () => this.activityButtons?.refresh();
    if (this.isBackOnRoad) clock.after(0, refresh);
    else refresh();
    this.isBackOnRoad = false;
  }

  refresh(): void {
    this.showStageCapNotice();
    this.refreshModeExtras();
    this.activityButtons?.restoreFoldState();
  }
}
joinTopics(BattleUI, topics);
