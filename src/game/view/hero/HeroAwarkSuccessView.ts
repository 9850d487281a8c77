/** Celebrates a hero who has taken its true form, and shows what has come back. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { setShown } from '#core/utils/ui/setShown';
import { AudioConst } from '#data/const/AudioConst';
import { ease, stopTweens, tween } from '#engine';
import type { ItemLike } from '#game/view/common/cells/ItemCell';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';
import { PosingHero } from './PosingHero.ts';
import { turnUpCard } from './turnUpCard.ts';

/** Milliseconds: a turn of the light, the banner's way in, and from star to star. */
const TURN = 3000;
const SLIDE = 300;
const STAR = 120;
/** Stars fall onto their places from above the screen. */
const STAR_SCALE = 8;
/**
 * Where the banner starts, as a distance from the middle; it slides to 0.
 */
const OUTSIDE = -1000;

export interface HeroAwarkSuccessView extends Skin<'HeroAwarkSuccessSkin'> {}
export class HeroAwarkSuccessView extends BaseView {
  private readonly figure = new PosingHero();
  private onClose: (() => void) | null = null;

  constructor() {
    super();
    this.skinName = 'HeroAwarkSuccessSkin';
    this.cardGrp.figureGrp.addChild(this.figure);
    this.itemsGrp.itemList.itemRenderer = ItemIconRenderer;
  }

  /** `hero` is the id of the true form. */
  override onOpen(
    items: readonly ItemLike[] | null | undefined,
    hero: number,
    onClose: (() => void) | null = null,
  ): void {
    this.onClose = onClose;
    this.itemsGrp.itemList.items = items ?? [];
    // An empty list and a missing one both hide the whole group, not only the cells.
    setShown(this.itemsGrp, items?.length);
    this.playIntro(hero);
  }

  override onExit(): void {
    // The callback is taken out and the field cleared before it runs, and it runs last. If it
    // opens this window again, the new callback is not wiped out and the figure has already been
    // released.
    const { onClose } = this;
    this.figure.release();
    this.onClose = null;
    GameGlobal.messager.dispatch(MessageConst.JUMP_GUIDE, 'RECRUIT_VIEW');
    onClose?.();
  }

  /** The hero is still to come. */
  protected override tellNext(): boolean {
    // `playIntro` hides the card and only `showHero` brings it back, so this is true exactly while
    // the intro has not reached the hero.
    return !this.cardGrp.visible;
  }

  private playIntro(hero: number): void {
    const { bannerGrp, cardGrp, lightImg, starGrp } = this;
    lightImg.visible = starGrp.visible = cardGrp.visible = false;
    // The light turns without end, and the banner may have been stopped halfway. Old tweens have
    // to go before new ones start, or both would pull at the same properties.
    for (const part of [lightImg, bannerGrp]) stopTweens(part);
    lightImg.rotation = 0;
    tween(lightImg, { loop: true }).to({ rotation: 360 }, TURN);
    bannerGrp.centerX = OUTSIDE;
    // The stars set out at 300 ms, when the banner has arrived. The hero and the sound follow at
    // 400 ms without waiting for the stars, the first of which land at 420 ms.
    tween(bannerGrp)
      .to({ centerX: 0 }, SLIDE, ease.quadOut)
      .call(this.showStars, this)
      .wait(100)
      .call(() => {
        this.showHero(hero);
        GameGlobal.sound.playEffect(AudioConst.EFFECT_ID.GET_HERO_BEST);
      });
  }

  private showStars(): void {
    const { lightImg, starGrp } = this;
    lightImg.visible = starGrp.visible = true;
    lightImg.alpha = 0;
    tween(lightImg).to({ alpha: 1 }, 200);
    for (const [i, star] of starGrp.children.entries()) {
      // Hidden until its turn, as it would otherwise hang there at eight times its size while it
      // waits.
      star.visible = false;
      star.scaleX = STAR_SCALE;
      star.scaleY = STAR_SCALE;
      // Children 0 and 1 fall at once, child 2 after 120 ms, child 3 after 240 ms. From child 1
      // on, each sets out as the one before it lands.
      tween(star)
        .wait(STAR * Math.max(0, i - 1))
        .set({ visible: true })
        .to({ scaleX: 1, scaleY: 1 }, STAR, ease.quadIn);
    }
  }

  private showHero(id: number): void {
    this.cardGrp.visible = true;
    turnUpCard(this.cardGrp, this.figure, ConfigUtil.getHero(id));
  }
}
