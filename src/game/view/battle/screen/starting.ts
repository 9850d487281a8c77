/** A battle comes on the screen, and leaves it. */

import { MessageConst } from '#core/const/MessageConst';
import { carbon, union } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { AudioConst } from '#data/const/AudioConst';
import { BattleConst } from '#data/const/BattleConst';
import { clock, type Group, stopTweens, stopTweensDeep } from '#engine';
import { battlePlan } from '#game/ctrl/battle/battlePlans';
import { Battle } from '#rules/battle/Battle';
import type { BattleRecord } from '#rules/battle/BattleRecord';
import { battleTypeRow } from '#rules/battle/battleTypes';
import type { BattleUI } from '../BattleUI.ts';
import { presentationOf } from './battleKinds.ts';

const { Campaign, Boss, MoShenJianLin } = BattleConst.BATTLE_TYPE;

/** Milliseconds in which both sides look at each other. */
const HOLD = 800;
/** And until their blows are fetched. */
const BEFORE_BLOWS = 100;
/** The first stages show new players where to begin. */
const FIRST_STAGES = 4;

/** Of the skin. */
export type ScreenMode = 'idle' | 'boss' | 'guild' | 'special' | 'battle';

/** Of a battle that is no idle fight. Whoever has chosen a field of the guild battle sees how that goes. */
function modeOf(type: number): ScreenMode {
  const { boss, panel } = battleTypeRow(type);
  if (union().challengeFieldId !== null) return 'guild';
  return panel ?? (boss === 'shared' ? 'boss' : 'battle');
}

export const starting = {
  onBattleStarted(this: BattleUI, record: BattleRecord): void {
    const { battleModel: model } = this;
    const { messager, sound } = GameGlobal;
    const battle = new Battle(record, carbon().bossInspireCount, model);
    const isHeld = battle.battleType !== 0 && battle.battleType !== Campaign;
    if (isHeld) clock.after(HOLD, () => messager.dispatch(MessageConst.BATTLE_RESUME));
    model.inBattle = !battle.isIdleFight;
    if (model.inBattle) sound.playMusic(AudioConst.MUSIC_ID.FIGHTING);
    this.playBattle(battle, isHeld);
  },

  /** A battle on hold begins with `BATTLE_RESUME`. */
  playBattle(this: BattleUI, battle: Battle, hold: boolean): void {
    this.clearBattle();
    const result = GameGlobal.viewer.getView('CAMP_RESULT_UI');
    if (!battle.isIdleFight) result?.closeWithoutCallback();
    else if (!result?.isLate) result?.close();
    const { battleModel: model } = this;
    model.releaseAll();
    model.stopped = model.instantMode = false;
    this.battleData = battle;
    this.shownWaveIndex = 0;
    this.holdStart = hold;
    this.skipped = battlePlan(battle.battleType).isShort?.(battle) ?? false;
    if (this.skipped) battle.skipToEnd();
    this.listenToBattle(battle.battleType);

    this.screenKind = presentationOf(battle);
    if (battle.battleType === Boss) this.watchBoss(battle);
    this.refreshAutoChallenge();
    this.holdPlayer(battle);
    if (battle.isIdleFight) this.enterField(battle);
    else this.prepareField(battle, () => this.enterField(battle));
  },

  /** The road gives way to the place where it is fought. */
  enterField(this: BattleUI, battle: Battle): void {
    const { battleType: type, bossChallenge } = battle;
    this.setScreenMode(type, bossChallenge);
    if (type === Boss) this.showRankPanel(battle.targetId);
    this.refreshBattleTitle();
    this.timeLeft.begin();
    this.countDown(0);
    this.showRound(1);
    this.beginOpening();
    this.on('frame', this.onFrame, this);
    if (battle.isIdleFight) this.offerFirstChallenge(battle.targetId);
    else {
      // Whoever still taps for the fight must not meet its buttons.
      GameGlobal.viewer.guard.onChange(this);
      this.offerControls(battle);
      this.preparePieces();
      // The frames in which both sides come have enough to do.
      clock.after(BEFORE_BLOWS, () => this.prepareSkills(battle));
    }
  },

  /** Whoever tries to leave hears why that must wait. The mask of an earlier battle goes. */
  holdPlayer(this: BattleUI, { battleType }: Battle): void {
    const { tips, viewer } = GameGlobal;
    clock.cancel(this.maskTimer);
    const { holds } = battleTypeRow(battleType);
    if (holds) viewer.setTouchMask(true, () => tips.refuse(holds));
    else if (this.isHolding) viewer.setTouchMask(false);
    this.isHolding = holds !== undefined;
  },

  listenToBattle(this: BattleUI, type: number): void {
    const { messager } = GameGlobal;
    messager.addListener(MessageConst.BATTLE_RESUME, this.releaseHold, this);
    if (type === 0 || type === MoShenJianLin)
      messager.addListener(MessageConst.FIRST_ENTER_GAME_BATTLE_COMPLETE, this.clearBattle, this);
    if (type !== Boss) return;
    messager.addListener(MessageConst.BOSS_BATTLE_SYNC_CURR_HP, this.onBossFrameHp, this);
    messager.addListener(MessageConst.BOSS_BATTLE_GU_WU_RESULT, this.onBossFrameCommand, this);
  },

  releaseHold(this: BattleUI): void {
    this.holdStart = false;
  },

  offerFirstChallenge(this: BattleUI, stage: number): void {
    if (stage <= FIRST_STAGES && carbon().canChallengeStage()) this.challengeHighlight = true;
  },

  /** Speed and skipping are there from the beginning, but grey until the player has come far enough; then a tap tells how far that is. */
  offerControls(this: BattleUI, battle: Battle): void {
    const { battleType: type } = battle;
    const { battleModel: model, speedButton, skipButton } = this;
    this.battleStartTime = clock.now;
    speedButton.visible = model.speedAllowedForType(type);
    skipButton.visible = model.skipAllowedForType(type) && (battlePlan(type).canSkip?.(battle) ?? true);
    speedButton.state = model.isSpeedFeatureOpen() ? null : 'disabled';
    skipButton.state = model.isSkipFeatureOpen() ? null : 'disabled';
    this.applySpeed(model.playerSpeed);
  },

  setScreenMode(this: BattleUI, type: number, bossChallenge: boolean): void {
    const isIdle = type === Campaign && !bossChallenge;
    this.state = isIdle ? 'idle' : modeOf(type);
    if (isIdle) {
      this.battleBanner.visible = false;
      this.buffEntries = [];
      this.refreshTaskButton();
    } else {
      this.refreshBossHp();
      this.refreshGuildBattlePanel();
      this.showBattleBanner();
    }
    this.refreshModeExtras();
    this.refreshFeaturePreview();
  },

  /** Whoever is left when the player has seen its end stands still, and may leave later. */
  clearBattle(this: BattleUI, isSeen = false): void {
    const { messager, platform } = GameGlobal;
    this.off('frame', this.onFrame, this);
    for (const timer of [
      this.fieldTimer,
      this.resultTimer,
      this.reportTimer,
      this.stallTimer,
      this.leavingTimer,
    ])
      clock.cancel(timer);
    this.fieldTimer = this.stallTimer = 0;
    this.endFieldWait?.();
    this.stepAccumulator = 0;
    messager.removeListener(MessageConst.BATTLE_RESUME, this.releaseHold, this);
    messager.removeListener(MessageConst.FIRST_ENTER_GAME_BATTLE_COMPLETE, this.clearBattle, this);
    messager.removeListener(MessageConst.BOSS_BATTLE_SYNC_CURR_HP, this.onBossFrameHp, this);
    messager.removeListener(MessageConst.BOSS_BATTLE_GU_WU_RESULT, this.onBossFrameCommand, this);

    const layers = [this.combatantLayer, this.skillLayer, this.floatTextLayer];
    for (const layer of layers) {
      stopTweensDeep(layer);
      if (!isSeen) layer.removeChildren();
    }
    if (isSeen) this.dismiss(layers);
    stopTweens(this);
    if (this.battleData?.battleType === Boss) carbon().watchBossFight(null);
    this.rankPanel?.removeFromParent();
    this.rankPanel = null;
    this.ownHeroViews = [];
    this.enemyHeroViews = [];
    this.placed.clear();
    this.floatTextStacks.clear();
    this.heldResults.clear();
    this.lastBossFrame = null;
    this.shownBossHp = Number.NaN;
    this.letGoOfBlows();
    this.battleData?.destroy();
    this.battleData = null;
    this.speedButton.visible = this.skipButton.visible = this.skillShowOverlay.visible = false;
    platform.notifyGameReady();
  },

  /** One in each frame, behind the road: all at once would hold up the frame in which that comes back. */
  dismiss(this: BattleUI, layers: readonly Group[]): void {
    const next = layers.find(({ numChildren }) => numChildren > 0)?.childAt(0);
    if (!next) return;
    this.leavingTimer = clock.after(0, () => {
      next.removeFromParent();
      this.dismiss(layers);
    });
  },
};
