/** A gate in the hall of the gods, on a part of a skin that is made of the piece `Gate`. Only two of them are open. */
import { BaseClass } from '#core/base/BaseClass';
import { heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { HeroConst } from '#data/const/HeroConst';
import { ease, stopTweens, tween } from '#engine';

const { GUIDE_GODS, TEMPLE } = HeroConst.GODS_TAB;

/** Milliseconds, for each way, and points. */
const FLOATING = 1800;
const HEIGHT = 10;

const WAYS: Readonly<Partial<Record<number, () => void>>> = {
  [TEMPLE]: () => GameGlobal.viewer.show('HERO_GODS_TEMPLE_VIEW'),
  [GUIDE_GODS]: () => GameGlobal.viewer.show('HERO_GODS_LOST_IMAGE_VIEW'),
};

export class HeroGodsMainItem extends BaseClass {
  private readonly part: Skin<'GodsHallSkin'>['gatesGrp']['gate1'];
  private readonly kind: number;

  /** `kind` is one of `HeroConst.GODS_TAB`. */
  constructor(part: HeroGodsMainItem['part'], kind: number) {
    super();
    this.part = part;
    this.kind = kind;
    UIUtil.onTapScale(part, this.onTap, this);
  }

  playEffect(): void {
    const { gateImg } = this.part;
    if (!(this.kind in WAYS)) return;
    tween(gateImg, { loop: true })
      .to({ y: -HEIGHT }, FLOATING, ease.sineInOut)
      .to({ y: 0 }, FLOATING, ease.sineInOut);
  }

  refreshRedDot(): void {
    UIUtil.setRedDot(this.part, this.kind === TEMPLE && heroes().hasGodNotice(), 52, 50);
  }

  destroy(): void {
    stopTweens(this.part.gateImg);
    this.part.gateImg.y = 0;
  }

  private onTap(): void {
    const go = WAYS[this.kind];
    if (go) go();
    else GameGlobal.tips.refuse(getText('TO_COME'));
  }
}
