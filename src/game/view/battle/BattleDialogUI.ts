/** Writes a text over the darkened screen, letter by letter; a tap ends it, and what has waited for it goes on. */
import { BaseView } from '#core/base/BaseView';
import { player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { clock, stopTweens, tween } from '#engine';

/** Milliseconds. */
const DARKEN = 1000;
const LETTER = 140;
const FADE = 600;
const DARK = 0.85;

export interface BattleDialogUI extends Skin<'BattleDialogSkin'> {}
/**
 * A text passes through darkening, typing and fading out, and only the fade leads to closing. The
 * tap on the backdrop is what starts that fade, even if letters are still to come.
 */
export class BattleDialogUI extends BaseView {
  override hasMask = false;

  /**
   * True from the start of a text until the view exits; while it is set, further texts are dropped
   * and not queued.
   */
  private isBusy = false;
  private onDone: (() => void) | undefined;
  private timer = 0;

  constructor() {
    super();
    this.skinName = 'BattleDialogSkin';
    this.backdrop.on('tap', this.onSkipTap, this);
  }

  override onEnter(): void {
    this.fitStage();
    this.textGrp.visible = false;
    this.hintLbl.visible = false;
  }

  override onExit(): void {
    clock.cancel(this.timer);
    this.isBusy = false;
  }

  /** Ignored while another text is there. */
  playText(text: string, onDone?: () => void): void {
    // With dialogs turned off nothing is written, but the view still closes and onDone is passed
    // along, so whoever waits is not held up.
    if (GameGlobal.settings.skipBattleDialog) this.closeThen(onDone);
    else if (!this.isBusy) {
      this.onDone = onDone;
      this.typeText(text);
    }
  }

  /** The story of a level, the player's own one unless another is named. */
  playLevelStory(level?: number): void {
    const cell = player().figureKind === 2 ? 'levelStory2' : 'levelStory1';
    // A level of 0 counts as not named, and the player's own level is used.
    const story = ConfigUtil.getField('LEVEL_EXP_FIG', level || player().level, cell, '');
    if (story && !this.isBusy) this.typeText(story);
  }

  private typeText(text: string): void {
    const { backdrop, textGrp } = this;
    this.isBusy = true;
    textGrp.visible = true;
    textGrp.textLbl.text = '';
    // No tap is taken until the screen is dark, so the fade cannot begin before the typing has.
    backdrop.touchable = false;
    backdrop.alpha = 0;
    tween(backdrop)
      .to({ alpha: DARK }, DARKEN)
      .call(() => {
        backdrop.touchable = true;
        this.hintLbl.visible = true;
        let shown = 0;
        // One more letter each time: a text of ten letters is complete after 1400 ms, and the
        // timer then cancels itself.
        this.timer = clock.every(LETTER, () => {
          textGrp.textLbl.text = text.slice(0, ++shown);
          if (shown >= text.length) clock.cancel(this.timer);
        });
      });
  }

  private onSkipTap(): void {
    const { backdrop, textGrp } = this;
    // A second tap during the fade would start it again.
    backdrop.touchable = false;
    this.hintLbl.visible = false;
    stopTweens(textGrp);
    tween(textGrp)
      .to({ alpha: 0 }, FADE)
      .call(() => {
        const { onDone } = this;
        // Cleared before closing, so the same callback is not kept for a later text.
        this.onDone = undefined;
        this.closeThen(onDone);
      });
  }
}
