/** A box with a prize of the pray altar. It stands on its place, and opens when it is told to. */

import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { PrayAltarConst } from '#data/const/PrayAltarConst';
import type { ItemCount } from '#data/tables/Tables';
import { type Armature, clock, ItemRenderer, stopTweens, tween } from '#engine';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';

/**
 * A cell that shows one prize, either at once or after the figure of a box has played its opening.
 * onData resets the cell and loads the figure of the pool; play starts the animation, whose frame
 * events bring the prize and the flash, and end reports to the caller. Figures arrive later than
 * the data, so play tries again until one is there or patience runs out.
 */
const { PLAY } = ArtConst.ACTION;
const { BOX, MOMENT } = PrayAltarConst;
/** Milliseconds after which a box whose figure has not come shows its prize without it. */
const PATIENCE = 1000;
/**
 * Milliseconds between two looks for the figure: 1000 / 50 makes 20 retries before the prize is
 * shown alone.
 */
const RETRY = 50;

export interface AltarBox {
  /** Of the pool. */
  readonly type: number;
  readonly reward: readonly ItemCount[];
  readonly skip_anim: boolean;
}

export interface PrayAltarBoxItemRenderer extends Skin<'PrayAltarBoxSkin'> {}
export class PrayAltarBoxItemRenderer extends ItemRenderer<AltarBox> {
  private figure: Armature | null = null;
  private figureName = '';
  private timer = 0;
  private onOpened: (() => void) | null = null;

  constructor() {
    super();
    this.skinName = 'PrayAltarBoxSkin';
    this.rewardList.itemRenderer = SmallItemRenderer;
  }

  protected override onData(): void {
    const { reward, skip_anim, type } = this.data;
    // The cell is used again for other prizes, so neither a pending retry nor the callback of the
    // last one may reach the new one. A box that gets new data while opening therefore never
    // reports its end.
    clock.cancel(this.timer);
    this.onOpened = null;
    for (const part of [this.flashImg, this.rewardList]) stopTweens(part);
    this.flashImg.visible = false;
    this.rewardList.items = reward;
    this.rewardList.visible = skip_anim;
    this.rewardList.alpha = 1;
    if (this.figure) this.figure.visible = !skip_anim;
    if (!skip_anim) this.load(BOX + type);
  }

  protected override onExit(): void {
    clock.cancel(this.timer);
    this.figure = Util.removeSkeleton(this.figure);
    this.figureName = '';
  }

  play(done: () => void, waited = 0): void {
    this.onOpened = done;
    if (this.figure) this.figure.play(PLAY, 1);
    else if (waited >= PATIENCE) this.end();
    else this.timer = clock.after(RETRY, () => this.play(done, waited + RETRY));
  }

  private load(name: string): void {
    // The figure is there and is put back, or it is still loading; then nothing happens here, and
    // the running load finishes the work.
    if (name === this.figureName) {
      this.figure?.stop(PLAY);
      return;
    }
    this.figure = Util.removeSkeleton(this.figure);
    this.figureName = name;
    Util.loadSkeleton(name, figure => {
      // The box has left or become another one meanwhile.
      if (!this.stage || this.figure || this.figureName !== name) {
        Util.removeSkeleton(figure);
        return;
      }
      this.figure = this.figureGrp.addChild(figure);
      // Read again here, because the data may have changed while the figure was loading.
      figure.visible = !this.data.skip_anim;
      figure.stop(PLAY);
      figure.on('frameEvent', ({ data }) => this.onMoment(data));
      figure.on('complete', this.end, this);
    });
  }

  private onMoment(moment: string): void {
    if (moment === MOMENT.REWARD) this.showReward();
    else if (moment === MOMENT.FLASH) this.flash();
  }

  private showReward(): void {
    const { rewardList } = this;
    // Both the frame event and end come here. Whichever is second finds the list visible and
    // doesn't start the fade again.
    if (rewardList.visible) return;
    rewardList.visible = true;
    rewardList.alpha = 0;
    tween(rewardList).to({ alpha: 1 }, 100);
  }

  private flash(): void {
    const { flashImg } = this;
    flashImg.visible = true;
    flashImg.scaleX = flashImg.scaleY = 0;
    tween(flashImg).to({ scaleX: 3, scaleY: 3 }, 200).set({ visible: false });
  }

  private end(): void {
    const { onOpened } = this;
    // Cleared before the call, so that a second end reports nothing, and a callback that starts
    // the box again keeps its new one.
    this.onOpened = null;
    if (this.figure) this.figure.visible = false;
    this.showReward();
    onOpened?.();
  }
}
