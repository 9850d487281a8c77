/** A battle goes on in steps, as many as real time has room for, and shows each of them. */

import { MessageConst } from '#core/const/MessageConst';
import { arena, battleCtrl, common } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { BattleConst } from '#data/const/BattleConst';
import { SystemConst } from '#data/const/SystemConst';
import { clock } from '#engine';
import type { Battle } from '#rules/battle/Battle';
import type { BattleFrame } from '#rules/battle/BattleFrame';
import { battleTypeRow } from '#rules/battle/battleTypes';
import type { BattleUI } from '../BattleUI.ts';
import { Phase } from './opening.ts';

const { BATTLE_TYPE, SKIP_DELAY, STEP_TIME } = BattleConst;
const { BATTLE_SPEED_2, BATTLE_SKIP } = SystemConst.FEATURE_ID;

/** Milliseconds. Whoever was away for longer sees the end. */
const LONGEST_GAP = 30_000;
/** A battle that is held for so long goes on, and one that tells nothing is brought to its end. */
const STALL = 20_000;
/** Of the battles that count time: what they begin with. */
const HEAD_START = 2500;

/** Milliseconds, as shown and reported by battles that count time. */
export const countedTime = ({ frameNumber }: Battle): number => STEP_TIME * frameNumber + HEAD_START;

export const stepping = {
  /** Time in which the battle stands still is lost to it. */
  onFrame(this: BattleUI): void {
    const { now } = clock;
    const gap = now - this.lastFrameTime;
    this.lastFrameTime = now;
    const { battleData: battle } = this;
    if (!battle || this.holdStart) return;
    if (this.phase === Phase.FIGHT) this.countDown(gap);
    if (!this.goesOn(battle)) {
      this.watchForStall(battle);
      return;
    }
    if (gap > LONGEST_GAP) {
      while (!battle.isFinished) battle.step();
      this.stepBattle();
      return;
    }
    this.stepAccumulator += gap;
    while (this.stepAccumulator >= STEP_TIME) {
      this.stepAccumulator -= STEP_TIME;
      if (this.phase === Phase.FIGHT) this.stepBattle();
      else this.runOpening(now - this.stepAccumulator);
    }
  },

  /** Steps would do nothing while it is held, or while developers have stopped all battles. */
  goesOn(this: BattleUI, battle: Battle): boolean {
    const { paused, skillPause, simulationEnabled } = this.battleModel;
    return !paused && !skillPause && (simulationEnabled || battle.isIdleFight);
  },

  stepBattle(this: BattleUI): void {
    const { battleData: battle } = this;
    if (!battle) return;
    for (let step = 0; step < this.battleModel.debugSpeed; step++) {
      if (!battle.isFinished && !this.goesOn(battle)) return;
      const frame = battle.step();
      if (frame) {
        clock.cancel(this.stallTimer);
        this.stallTimer = 0;
        this.renderFrame(frame);
      } else if (!battle.isFinished) this.watchForStall(battle);
      if (battle.isFinished) {
        this.endBattle(battle);
        return;
      }
      if (battle.waveJustCleared) {
        this.shownWaveIndex++;
        this.phase = Phase.HEROES;
        return;
      }
      if (battle.battleType === 0) this.tellStory(battle);
      this.refreshBossHp();
    }
  },

  /** The battle of the opening story is joined while it runs. */
  tellStory(this: BattleUI, battle: Battle): void {
    const row = ConfigUtil.getRow('OPEN_DUP_FIG', 1);
    const now = STEP_TIME * battle.frameNumber;
    const isDue = (time: number) => now >= time && now - STEP_TIME < time;
    if (row && isDue(row.ownTime)) for (const fighter of row.owns) this.join(battle, fighter, false);
    if (row && isDue(row.enemyTime)) for (const fighter of row.enemies) this.join(battle, fighter, true);
  },

  join(
    this: BattleUI,
    battle: Battle,
    fighter: readonly [place: number, monster: number],
    isEnemy: boolean,
  ): void {
    const record = battleCtrl().buildMonsterRecord(fighter);
    const { type } = isEnemy ? battle.enemySide : battle.ownSide;
    const view = battleCtrl().acquireHeroView(record, type, isEnemy);
    this.combatantLayer.addChild(view);
    (isEnemy ? this.enemyHeroViews : this.ownHeroViews).push(view);
    battle.addCombatant(isEnemy, record);
  },

  renderFrame(this: BattleUI, frame: BattleFrame): void {
    for (const view of this.heroViews) view.update(frame[view.frameKey]);
    const { round } = frame;
    if (round > 1 && round !== this.shownRound) tell(MessageConst.BATTLE_NEXT_ROUND);
    this.shownRound = round;
    // The end, whoever has won, ends the count as well.
    if (!this.battleData?.isFinished) this.showRound(round);
  },

  /** Also while the battle stands still. */
  countDown(this: BattleUI, passed: number): void {
    const { battleData: battle, battleModel, timeLeft } = this;
    if (!battle || battle.isIdleFight || battle.isFinished) return;
    const { seconds } = timeLeft;
    timeLeft.pass(passed, battle, battleModel.playerSpeed);
    if (timeLeft.seconds !== seconds) this.showRound(battle.round);
  },

  showRound(this: BattleUI, round: number): void {
    const { battleData: battle, timeLeft } = this;
    const left = Number.isFinite(timeLeft.seconds) ? `　剩余 ${timeLeft.seconds} 秒` : '';
    this.roundTotalText.text = `回合 ${round} / ${battle?.maxRounds ?? 0}${left}`;
    if (battle?.battleType !== BATTLE_TYPE.Animal) return;
    this.timerText.text = `用时 ${Util.formatSpan(Math.ceil(countedTime(battle) / 1000))}`;
  },

  watchForStall(this: BattleUI, battle: Battle): void {
    const { battleModel: model } = this;
    if (this.stallTimer || battle.isIdleFight || model.stopped || !model.simulationEnabled) return;
    this.stallTimer = clock.after(STALL, () => {
      this.stallTimer = 0;
      if (this.battleData !== battle || battle.isFinished) return;
      if (model.paused) {
        // What it waited for never came, such as the figure of a god.
        model.releaseAll();
        this.onSkillShown();
        return;
      }
      battle.skipToEnd();
      this.stepBattle();
      arena().setBattleFlags(false, battle.battleType);
    });
  },

  // ---- what the player can do about it

  onSkipTap(this: BattleUI): void {
    const { sound, tips } = GameGlobal;
    const { battleData: battle } = this;
    sound.playEffect();
    if (!common().isSystemOpen(BATTLE_SKIP, true) || !battle || battle.isFinished) return;
    const left = SKIP_DELAY - (clock.now - this.battleStartTime);
    if (left > 0) {
      tips.refuse(`${Math.ceil(left / 1000)}秒后可跳过`);
      return;
    }
    this.skipped = true;
    const { report } = battleTypeRow(battle.battleType);
    // Others see such a fight go on as long as it is watched.
    if (report === 'awaited') battleCtrl().leaveBattleByType(battle.battleType);
    // Where the server tells no result, the rest is fought at once.
    if (report === 'never') this.battleModel.instantMode = true;
    else battle.skipToEnd();
    this.stepBattle();
  },

  onSpeedTap(this: BattleUI): void {
    GameGlobal.sound.playEffect();
    if (common().isSystemOpen(BATTLE_SPEED_2, true)) this.battleModel.togglePlayerSpeed();
  },

  applySpeed(this: BattleUI, speed: number): void {
    this.speedButton.label = `倍速 ×${speed}`;
    for (const view of this.heroViews) view.setSpeed(speed);
  },
};
