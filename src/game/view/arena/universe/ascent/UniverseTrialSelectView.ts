/** One of the trials: who waits there, and what it brings. */
import { BaseView } from '#core/base/BaseView';
import { battleCtrl } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { BattleConst } from '#data/const/BattleConst';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';
import { beginsFight } from '#game/view/common/parts/beginsFight';
import { HeroAnim } from '#game/view/hero/HeroAnim';
import { type TrialEntry, trialMonster } from './UniverseTrialView.ts';

/**
 * Shows one trial's name, text, rewards and figure, and starts its battle. The entry handed to
 * onOpen is kept in a field, and challenge later takes the trial id from there, so onOpen has to
 * run first. The figure is one object for the whole life of the view: filled on opening, released
 * on exit.
 */
const { UNIVERSE_TRIAL } = BattleConst.BATTLE_TYPE;
const BACK = ['CARBON_WIN', 'UNIVERSE_MAIN_WIN', 'UNIVERSE_TRIAL_VIEW'] as const;

export interface UniverseTrialSelectView extends Skin<'UniverseTrialSelectSkin'> {}
export class UniverseTrialSelectView extends BaseView {
  private trial: TrialEntry | null = null;
  private readonly figure = new HeroAnim();

  constructor() {
    super();
    this.skinName = 'UniverseTrialSelectSkin';
    this.figureGrp.addChild(this.figure);
    this.rewardList.itemRenderer = ItemIconRenderer;
    UIUtil.onTap(this.challengeBtn, this.challenge, this);
    beginsFight(this.challengeBtn);
  }

  override onExit(): void {
    this.figure.release();
  }

  /**
   * Without an entry the lookup falls back to id 0, and the view closes before touching any label
   * or figure. A trial whose monster is unknown still opens, just without a figure.
   */
  override onOpen(trial: TrialEntry | undefined): void {
    const row = ConfigUtil.getRow('UNIVERSE_TRIAL', trial?.trialId ?? 0);
    if (!trial || !row) {
      this.close();
      return;
    }
    this.trial = trial;
    this.titleLbl.text = row.name;
    this.textLbl.elements = TextUtil.parseRichText(row.text);
    this.rewardList.items = row.rewards;
    const monster = trialMonster(trial.trialId);
    if (monster) this.figure.playFigure(monster.model);
  }

  /**
   * The window closes only when the battle controller accepts the challenge; on a refusal it stays
   * open.
   */
  private challenge(): void {
    const id = this.trial?.trialId ?? 0;
    if (battleCtrl().challenge(UNIVERSE_TRIAL, id, { isBoss: true, back: BACK })) this.close();
  }
}
