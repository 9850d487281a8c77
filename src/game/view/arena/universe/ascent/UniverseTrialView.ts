/** The four trials of the day. Whoever helps others on their way gets more for them. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { clock, tween } from '#engine';
import type { TrialHelpInfo } from '#game/model/arena/TrialHelpState';
import { HeroAnim } from '#game/view/hero/HeroAnim';
import { glow } from './floatImages.ts';

/**
 * Draws up to four trials and opens the tapped one. Slot, figure and entry of
 * arena().trialHelpers() belong together by index alone, and openTrial reads the model again with
 * that same index. Opening draws what the model already holds, while entering asks for new data;
 * the help update message then draws once more. The bonus decides between glow and cover, and also
 * whether the help button opens a window or shows a refusal.
 */
export type TrialEntry = TrialHelpInfo['trials'][number];

const RULES = 233;
const NO_BONUS = '今日的试炼不需要助人，安心历练吧';

/** Whoever guards the trial. */
export function trialMonster(trial: number) {
  // Goes by two steps: the trial's row gives a battle id, 0 if there is none, and that id finds
  // the boss row. Callers have to reckon with undefined.
  return ConfigUtil.getGroupBossRow(ConfigUtil.getField('UNIVERSE_TRIAL', trial, 'battleId', 0));
}

export interface UniverseTrialView extends Skin<'UniverseTrialSkin'> {}
export class UniverseTrialView extends BaseView {
  /**
   * This runs before the constructor sets the skin name, so only the length of the array counts
   * here: four places give four figures, whatever the groups hold by then.
   */
  private readonly figures = this.slots.map(() => new HeroAnim());

  constructor() {
    super();
    this.skinName = 'UniverseTrialSkin';
    for (const [i, slot] of this.slots.entries()) {
      slot.figureGrp.addChild(this.figures[i] as HeroAnim);
      UIUtil.onTapScale(slot, () => this.openTrial(i));
    }
    UIUtil.onTap(this.ruleBtn, () => Util.showRuleText(RULES));
    UIUtil.onTap(this.helpBtn, this.help, this);
    listen(this, { [MessageConst.UNIVERSE_HELP_UPDATE]: this.refresh });
  }

  private get slots() {
    return [this.trialGrp1, this.trialGrp2, this.trialGrp3, this.trialGrp4];
  }

  override onEnter(): void {
    super.onEnter();
    glow(this.glowImg);
    // The random wait is drawn once, when the tween is built, and lies between 8000 and 13000 ms.
    // A draw of 0.5 gives 10500 ms, and the loop keeps that value until the view is entered again.
    tween(this.flashImg, { loop: true })
      .wait(8000 + 5000 * Math.random())
      .to({ alpha: 1 }, 100)
      .wait(200)
      .to({ alpha: 0 }, 200);
    arenaCtrl().requestTrialHelpInfo();
  }

  override onOpen(): void {
    this.refresh();
  }

  override onExit(): void {
    for (const figure of this.figures) figure.release();
  }

  private refresh(): void {
    const hasBonus = arena().hasTrialHelpBonus();
    this.glowImg.visible = hasBonus;
    this.coverImg.visible = !hasBonus;
    this.bonusLbl.text = hasBonus ? `当日助人飞升，试炼奖励×${arena().trialHelpMultiplier()}` : '';
    const trials = arena().trialHelpers();
    for (const [i, slot] of this.slots.entries()) {
      const trial = trials[i];
      // With fewer than four entries the remaining slots are left as they were, neither hidden nor
      // cleared.
      if (!trial) continue;
      const monster = trialMonster(trial.trialId);
      slot.visible = monster !== undefined;
      if (!monster) continue;
      const isDone = trial.state > 0;
      slot.nameGrp.nameLbl.text = ConfigUtil.getField('UNIVERSE_TRIAL', trial.trialId, 'name', '');
      slot.doneGrp.visible = isDone;
      const figure = this.figures[i];
      UIUtil.setGray(figure, isDone);
      // Not all at once.
      clock.after(200 * Math.random(), () => {
        // Up to 200 ms pass before this runs, and the view may have gone by then. Without the test
        // a figure would start to play after onExit has released it.
        if (this.stage) figure?.playFigure(monster.model);
      });
    }
  }

  private openTrial(index: number): void {
    const trial = arena().trialHelpers()[index];
    // Only a state of exactly 0 opens the trial. A finished one, shown grey, ignores the tap, and
    // so does a slot without an entry.
    if (trial?.state === 0) GameGlobal.viewer.open('UNIVERSE_TRIAL_SELECT_VIEW', trial);
  }

  private help(): void {
    if (arena().hasTrialHelpBonus()) GameGlobal.viewer.show('TRIAL_HELP_VIEW');
    else GameGlobal.tips.refuse(NO_BONUS);
  }
}
