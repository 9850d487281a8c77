/** Tells stories over the darkened screen, letter by letter and one after the other. What follows each begins with the tap that ends it. */
import { BaseView } from '#core/base/BaseView';
import { player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { clock, stopTweens, tween } from '#engine';

const DARK = 0.85;
/** Milliseconds. */
const FADE_IN = 1000;
const FADE_OUT = 600;
const LETTER = 140;

interface Story {
  readonly text: string;
  readonly onDone: (() => void) | null;
}

export interface BattleDialogUI extends Skin<'BattleDialogSkin'> {}
export class BattleDialogUI extends BaseView {
  override hasMask = false;
  private readonly waiting: Story[] = [];
  private story: Story | null = null;
  private isLeaving = false;
  private timer = 0;

  constructor() {
    super();
    this.skinName = 'BattleDialogSkin';
    this.touchable = false;
    UIUtil.onTap(this.tapArea, this.onSkipTap, this);
  }

  override onEnter(): void {
    super.onEnter();
    this.fitStage();
  }

  /** Whoever has more to say than a text opens the window without one. */
  override onOpen(text?: string, onDone: (() => void) | null = null): void {
    if (text) this.playText(text, onDone);
  }

  override onExit(): void {
    clock.cancel(this.timer);
    stopTweens(this.backdrop);
    stopTweens(this.frameGrp.textLbl);
  }

  /** Behind a story that is told already. `onDone` runs in any case, and once. */
  playText(text: string, onDone: (() => void) | null = null): void {
    if (GameGlobal.settings.skipBattleDialog) {
      onDone?.();
      this.closeWhenIdle();
      return;
    }
    this.waiting.push({ text, onDone });
    if (!this.story) this.tellLine();
  }

  /** What a new level brings to mind; by default that of the player. Not every level has a story. */
  playLevelStory(level = 0): void {
    const text = levelStory(level || player().level);
    if (text) this.playText(text);
    else this.closeWhenIdle();
  }

  private closeWhenIdle(): void {
    if (!this.story) this.close();
  }

  private tellLine(): void {
    this.story = this.waiting.shift() ?? null;
    if (!this.story) {
      this.close();
      return;
    }
    const { backdrop, frameGrp, tapArea } = this;
    const letters = [...this.story.text];
    frameGrp.visible = true;
    tapArea.visible = frameGrp.hintLbl.visible = false;
    frameGrp.textLbl.text = '';
    stopTweens(backdrop);
    tween(backdrop)
      .to({ alpha: DARK }, FADE_IN)
      .call(() => {
        tapArea.visible = true;
        this.type(letters, 1);
      });
  }

  private type(letters: readonly string[], count: number): void {
    this.timer = clock.after(LETTER, () => {
      this.frameGrp.textLbl.text = letters.slice(0, count).join('');
      if (count < letters.length) this.type(letters, count + 1);
      else this.frameGrp.hintLbl.visible = true;
    });
  }

  /** Also before the last letter. */
  private onSkipTap(): void {
    if (this.isLeaving) return;
    this.isLeaving = true;
    const { frameGrp } = this;
    const { textLbl } = frameGrp;
    tween(textLbl)
      .to({ alpha: 0 }, FADE_OUT)
      .call(() => {
        clock.cancel(this.timer);
        this.isLeaving = false;
        frameGrp.visible = false;
        textLbl.alpha = 1;
        this.story?.onDone?.();
        this.tellLine();
      });
  }
}

/** Empty where there is none. */
export function levelStory(level: number): string {
  return ConfigUtil.getField(
    'LEVEL_EXP_FIG',
    level,
    player().figureKind === 2 ? 'levelStory2' : 'levelStory1',
    '',
  );
}
