/** The box of the chaotic battle, on two pictures of a skin: closed, shaking because it is ready, opening, open. */
import { CommonConst } from '#data/const/CommonConst';
import { type Image, stopTweens, tween } from '#engine';

const { OPEN, READY, TAKEN } = CommonConst.REWARD_STATE;
const SWING = 6;
const TURN = 2000;

export class ChaoticBox {
  private readonly box: Image;
  private readonly glow: Image;

  constructor({ boxImg, glowImg }: Readonly<Record<'boxImg' | 'glowImg', Image>>) {
    this.box = boxImg;
    this.glow = glowImg;
  }

  /** `state` is one of `CommonConst.REWARD_STATE`. */
  show(state: number): void {
    this.stop();
    this.box.source = state === TAKEN ? 'chaotic_box_open_png' : 'chaotic_box_png';
    this.glow.visible = state === READY;
    if (state !== READY) return;
    tween(this.glow, { loop: true }).to({ rotation: 360 }, TURN);
    tween(this.box, { loop: true })
      .to({ rotation: -SWING }, 90)
      .to({ rotation: SWING }, 180)
      .to({ rotation: 0 }, 90)
      .wait(1200);
  }

  /** It shakes ever harder until it bursts open, and stays so. */
  open(done: () => void = () => {}): void {
    this.show(OPEN);
    const { box, glow } = this;
    const { scaleX: size } = box;
    const opening = tween(box);
    for (let swing = 4; swing <= 14; swing += 2)
      opening.to({ rotation: -swing }, 60).to({ rotation: swing }, 60);
    opening
      .to({ rotation: 0, scaleX: size * 0.86, scaleY: size * 0.86 }, 160)
      .call(() => {
        box.source = 'chaotic_box_open_png';
        glow.visible = true;
        tween(glow, { loop: true }).to({ rotation: 360 }, TURN);
      })
      .to({ scaleX: size * 1.12, scaleY: size * 1.12 }, 120)
      .to({ scaleX: size, scaleY: size }, 160)
      .wait(300)
      .call(() => {
        this.show(TAKEN);
        done();
      });
  }

  private stop(): void {
    stopTweens(this.box);
    stopTweens(this.glow);
    this.box.rotation = 0;
    this.glow.rotation = 0;
  }
}
