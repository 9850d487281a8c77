/** Covers the screen while a feature loads what it needs, and shows how far that is. */
import { BaseView } from '#core/base/BaseView';
import { Util } from '#core/utils/Util';
import { showBackground } from '../../loading/hostPictures.ts';

/** Percent that the bar moves in a frame, and how much more once all is there. */
const STEP = 2;
const LAST_STEP = 8;
/** Percent that the bar reaches by itself. */
const FIRST_TARGET = 10;

export interface CustomLoadingView extends Skin<'CustomLoadingSkin'> {}
export class CustomLoadingView extends BaseView {
  override hasMask = false;

  private total = 0;
  private onDone: (() => void) | null = null;
  /** On the server's clock; by then the window is done, whatever was loaded. 0 for no end. */
  private deadline = 0;
  /** Percent. */
  private target = 0;
  private shown = 0;
  private readonly barWidth: number;

  constructor() {
    super();
    this.skinName = 'CustomLoadingSkin';
    this.barWidth = this.barGrp.width;
  }

  override onEnter(): void {
    super.onEnter();
    this.fitStage();
    showBackground(this.bgImg);
  }

  /** `total` is what `setProgress` counts up to. */
  override onOpen(total: number, onDone: (() => void) | null = null, timeout = 0): void {
    this.total = total;
    this.onDone = onDone;
    this.shown = 0;
    this.deadline = timeout && Util.serverNow() + timeout;
    if (total <= 0) {
      this.finish();
      return;
    }
    this.setProgress(0);
    this.step();
  }

  setProgress(loaded: number): void {
    this.target = Math.max(FIRST_TARGET, Math.min(100, (100 * loaded) / this.total));
  }

  override update(): void {
    this.step();
  }

  private step(): void {
    if (this.deadline && Util.serverNow() >= this.deadline) this.target = 100;
    if (this.shown >= 100) {
      this.finish();
      return;
    }
    if (this.shown < this.target) this.shown += STEP;
    if (this.target >= 100) this.shown += LAST_STEP;
    this.shown = Math.min(100, this.shown);
    this.barGrp.width = (this.barWidth * this.shown) / 100;
    this.percentLbl.text = `${Math.floor(this.shown)}%`;
  }

  private finish(): void {
    this.closeThen(this.onDone);
  }
}
