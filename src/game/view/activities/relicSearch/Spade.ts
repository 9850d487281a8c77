/** What the player's figure digs with, in the hand that else holds the weapon. */
import { UIUtil } from '#core/utils/UIUtil';
import { Image } from '#engine';
import type { HeroAnim } from '../../hero/HeroAnim.ts';

const ICON = 'spade';
const SIZE = 140;
/** In its icon it leans to the right by so many degrees, and is held near the end of its shaft. */
const SLANT = 45;
const GRIP = { x: 0.34 * SIZE, y: 0.66 * SIZE };

export class Spade extends Image {
  private readonly figure: HeroAnim;

  constructor(figure: HeroAnim) {
    super();
    this.figure = figure;
    this.source = UIUtil.itemIconPath(ICON);
    this.width = this.height = SIZE;
    this.pivotX = GRIP.x;
    this.pivotY = GRIP.y;
    figure.addChild(this);
    figure.on('frame', this.follow, this);
  }

  private follow(): void {
    const hand = this.figure.emptyHand();
    this.visible = hand !== undefined;
    if (!hand) return;
    this.x = hand.x;
    this.y = hand.y;
    this.rotation = hand.rotation - SLANT;
  }
}
