/** The stage that the player fights for: how it is called, what it brings, and the challenge of its boss. */

import { battleCtrl, carbon, carbonCtrl, common } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { codeText, getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { BattleConst } from '#data/const/BattleConst';
import { SystemConst } from '#data/const/SystemConst';
import { SECOND } from '#data/const/time';
import { clock, tween } from '#engine';
import { CHALLENGE_PAUSE } from '#game/model/BattleModel';
import { runningSeries } from '#game/model/common/Series';
import { raisedRates } from '#game/model/fuben/idleEarnings';
import { showNextFeature } from '#game/view/feature/showNextFeature';
import type { BattleUI } from '../BattleUI.ts';
import { tellEndOfRoad } from '../waysOn/roadsLeft.ts';
import { stageLabel } from './headings.ts';

const { Campaign } = BattleConst.BATTLE_TYPE;
const { AUTO_FIGHT } = SystemConst.FEATURE_ID;

/** Milliseconds. */
const BEFORE_STORY = 500;
/** Of the size in which the button rests. */
const PRESSED = 1 / 1.2;

/** The number of the text. */
const NOT_READY = 4151;
const NOBODY_THERE = '首领未现身';
const wayInPercent = (done: number | string) => `退敌 ${done}%`;
/** All letters that tell how far the boss is. */
export const ANY_WAY_TO_BOSS = wayInPercent('0123456789') + NOBODY_THERE;
const DAYLIGHT = [0xffffff, 0xffffff, 0] as const;
const END_OF_ROAD = '远征圆满';
const ANOTHER_BATTLE = '战斗结束后才能更改';

export const campaign = {
  /** `kind` is the battle type whose progress has changed. */
  refreshStageInfo(this: BattleUI, kind: number): void {
    if (kind !== Campaign) return;
    const dungeons = carbon();
    const stage = dungeons.getCurrentStageId();
    const isWon = dungeons.isCampaignWon();
    this.stageLabelText.text = isWon ? END_OF_ROAD : stageLabel(stage);
    this.idleRateList.items = raisedRates().map(
      ([item, rate]) => [item, `${Util.formatDecimalUnits(rate)}/分`] as const,
    );
    this.refreshFeaturePreview();
    this.showStageCapNotice();
    if (dungeons.isStageCapLifted() && !this.idleMapExtended) this.buildIdleBackground();
    this.country.light = ConfigUtil.getRow('CAMPAIGN_FIG', stage)?.light ?? DAYLIGHT;

    const isHeld = !dungeons.isStageCapLifted() && stage >= dungeons.getStageCap();
    this.stageCapButton.visible = isHeld;
    this.challengeButton.visible = !isHeld;
    this.autoChallengeCheck.visible = !isHeld && !isWon;
    this.showWhetherBossWaits();
    if (isHeld || isWon) this.battleModel.autoChallenge = false;
    this.refreshAutoChallenge();
    if (isHeld || !this.stageCapIntroPending) return;
    this.stageCapIntroPending = false;
    this.stageLabelText.text = stageLabel(dungeons.getStageCap());
    GameGlobal.viewer.open('BATTLE_TO_YUANZHENG_VIEW', () => this.refreshStageInfo(Campaign));
  },

  /** A tap on the grey button tells what the boss waits for. The hand comes and goes with the boss. */
  showWhetherBossWaits(this: BattleUI): void {
    const { challengeButton: button } = this;
    const isThere = carbon().canChallengeStage();
    const wasThere = button.state !== 'disabled';
    button.state = isThere ? null : 'disabled';
    button.label = isThere ? getText('CHALLENGE_BOSS') : this.wayToBoss();
    if (isThere === wasThere) return;
    if (!isThere && UIUtil.isGuideIn(button)) this.pointAt(button, false);
    if (isThere) this.refreshTaskButton();
  },

  /** Out of sight, the heroes beat those who stand before him: how far they are. Nobody waits behind the last stage. */
  wayToBoss(this: BattleUI): string {
    if (carbon().isCampaignWon()) return getText('CLEARED');
    const { battleData: battle } = this;
    if (!battle?.isIdleFight) return NOBODY_THERE;
    const foes = battle.herosOf(true);
    const all = foes.reduce((sum, { maxHp }) => sum + maxHp, 0);
    const left = foes.reduce((sum, { hp }) => sum + Math.max(0, hp), 0);
    return all > 0 ? wayInPercent(Math.floor(100 * (1 - left / all))) : NOBODY_THERE;
  },

  refreshFeaturePreview(this: BattleUI): void {
    showNextFeature(this.featurePreviewButton);
  },

  onStageCapTap(this: BattleUI): void {
    if (carbon().isStageCapLifted()) return;
    this.stageCapIntroPending = true;
    carbonCtrl().requestStageCapInfo();
  },

  // ---- the boss

  onChallengeTap(this: BattleUI): void {
    const { sound, tips, viewer } = GameGlobal;
    const { battleData: battle, battleModel: model, challengeButton } = this;
    const dungeons = carbon();
    sound.playEffect();
    this.hideTaskHint();
    if (this.challengeHighlight) {
      this.challengeHighlight = false;
      Util.stopEffect(challengeButton.childAt(0));
    } else {
      challengeButton.scaleX = challengeButton.scaleY = PRESSED;
      tween(challengeButton).wait(100).to({ scaleX: 1, scaleY: 1 }, 50);
    }

    if (battle?.bossChallenge && battle.battleType === Campaign)
      tips.refuse(getText('BATTLE_FIGHTING_CAMP', battle.targetId));
    else if (!model.isIdleBattle) tips.refuse(model.whyBusy());
    else if (dungeons.isCampaignWon()) tips.refuse(tellEndOfRoad());
    else if (!dungeons.canChallengeStage()) tips.refuse(codeText(NOT_READY));
    else {
      const challenge = () => carbonCtrl().challengeCurrentStage();
      const story = ConfigUtil.getRow('CAMPAIGN_FIG', dungeons.getCurrentStageId())?.story;
      if (!story) {
        challenge();
        return;
      }
      model.autoChallenge = false;
      this.refreshAutoChallenge();
      clock.after(BEFORE_STORY, () => viewer.open('DIALOG', story, challenge));
    }
  },

  /** New players see the button move and glow. */
  pulseChallenge(this: BattleUI): void {
    if (!this.challengeHighlight) return;
    const ground = this.challengeButton.childAt(0);
    Util.stopEffect(ground);
    Util.glowEffect(ground);
    tween(this.challengeButton).to({ scaleX: 1.08, scaleY: 1.08 }, 250).to({ scaleX: 1, scaleY: 1 }, 250);
  },

  // ---- bosses that are challenged by themselves

  /** The box has changed its state already. */
  onAutoChallengeTap(this: BattleUI): void {
    const { sound, tips } = GameGlobal;
    const { battleModel: model, autoChallengeCheck: box } = this;
    sound.playEffect();
    if (carbon().isCampaignWon()) tips.refuse(tellEndOfRoad());
    else if (!model.isIdleBattle) tips.refuse(ANOTHER_BATTLE);
    else if (carbon().lineupAutoChallenge || model.towerAutoContinue) tips.refuse(model.whyBusy());
    else if (!common().isSystemOpen(AUTO_FIGHT)) {
      model.autoChallenge = false;
      const [condition] = ConfigUtil.getField('SYSTEM_OPEN_FIG', AUTO_FIGHT, 'conditions', []);
      tips.refuse(getText('BATTLE_AUTO_TIP', condition?.[1]));
    } else {
      model.autoChallenge = box.selected;
      model.isAutoSuspended = false;
      model.autoChallengeCounter = model.autoContinueCount = 0;
    }
    this.refreshAutoChallenge();
  },

  refreshAutoChallenge(this: BattleUI): void {
    this.autoChallengeCheck.selected = this.battleModel.autoChallenge;
    this.stopSeriesButton.visible = runningSeries() !== undefined;
    this.refreshAutoChallengeLights();
  },

  refreshAutoChallengeLights(this: BattleUI): void {
    const { autoChallenge, autoChallengeCounter } = this.battleModel;
    const { light1, light2, light3 } = this.autoChallengeLights;
    this.autoChallengeLights.alpha = autoChallenge && !GameGlobal.platform.isRestrictedLevel ? 1 : 0;
    [light1, light2, light3].forEach((light, i) => {
      light.source = autoChallengeCounter > i ? 'img_lamp_on_png' : 'img_lamp_png';
    });
  },

  /**
   * Every second brings the next challenge nearer, unless the player still reads the last result, or the heroes still
   * fight for the boss to show itself.
   */
  countAutoChallenge(this: BattleUI): void {
    const { battleModel: model } = this;
    if (clock.now - this.autoChallengeTickTime < SECOND) return;
    this.autoChallengeTickTime = clock.now;
    if (!model.autoChallenge || !model.isIdleBattle || GameGlobal.viewer.getView('CAMP_RESULT_UI')) return;
    const { battleData: battle } = this;
    const isOnTheWay = battle?.isFinished === false;
    // Whoever loses on the way meets the next ones when the road brings them.
    const hasLostWay = battle?.isIdleFight && battle.isFinished && battle.resultCode() !== 0;
    if ((isOnTheWay || hasLostWay) && !carbon().canChallengeStage()) return;
    model.autoChallengeCounter++;
    if (model.autoChallengeCounter > CHALLENGE_PAUSE) {
      battleCtrl().requestNextIdleBattle();
      model.autoChallengeCounter = 0;
    }
    this.refreshAutoChallengeLights();
  },

  // ---- guided tasks

  /** The hand shows where the next stage begins, unless the player would only lose there. */
  showTaskHint(this: BattleUI): void {
    if (!this.battleModel.barrierToWin('STAGES')) this.pointAt(this.challengeButton, true);
  },

  hideTaskHint(this: BattleUI): void {
    this.pointAt(this.challengeButton, false);
  },
};
