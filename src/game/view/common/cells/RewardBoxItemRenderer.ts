/** A box that opens once so many points are reached. It shakes while it waits, and tells before what lies in it. */
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ItemRenderer, stopTweens, tween } from '#engine';
import type { ItemLike } from './ItemCell.ts';

export interface RewardBox {
  readonly name?: string;
  /** Stands in the place of a missing name. */
  readonly title?: string;
  readonly canget: boolean;
  readonly hadget: boolean;
  readonly reward: readonly ItemLike[];
  readonly callback?: () => void;
  /** How far it shakes, in degrees. */
  readonly swing?: number;
}

const SWING = 10;

export interface RewardBoxItemRenderer extends Skin<'RewardBoxSkin'> {}
export class RewardBoxItemRenderer extends ItemRenderer<RewardBox> {
  private onTake: (() => void) | null = null;

  constructor() {
    super();
    this.skinName = 'RewardBoxSkin';
    UIUtil.onTap(this.boxGrp.boxImg, this.onTapped, this);
  }

  /** Takes the place of what the record says. */
  setOnTap(callback: () => void): void {
    this.onTake = callback;
  }

  protected override onData(): void {
    const { name, title = '', hadget } = this.data;
    this.nameLbl.text = name ?? title;
    this.boxGrp.boxImg.source = this.isReady ? 'img_box_open_png' : 'img_box_png';
    UIUtil.setGray(this.boxGrp.boxImg, !this.isReady);
    setShown(this.glowImg, this.isReady);
    setShown(this.boxGrp.takenImg, hadget);
    UIUtil.setRedDot(this.boxGrp, this.isReady);
    this.shake();
  }

  protected override onEnter(): void {
    this.shake();
  }

  protected override onExit(): void {
    stopTweens(this.boxGrp.boxImg);
  }

  private get isReady(): boolean {
    return this.data.canget && !this.data.hadget;
  }

  private shake(): void {
    const { boxImg } = this.boxGrp;
    const { swing = SWING } = this.data;
    stopTweens(boxImg);
    boxImg.rotation = 0;
    if (!(this.stage && this.isReady)) return;
    tween(boxImg, { loop: true })
      .to({ rotation: -swing }, 100)
      .wait(50)
      .to({ rotation: swing }, 200)
      .wait(50)
      .to({ rotation: 0 }, 100)
      .wait(1000);
  }

  private onTapped(): void {
    if (this.isReady) {
      (this.onTake ?? this.data.callback)?.();
      return;
    }
    const { x, y } = this.toStage();
    GameGlobal.viewer.open('REWARD_TIPS', this.data.reward, x, y);
  }
}
