/** By how much an attribute has just grown: stands in its line for a moment. */
import { Component, ease, tween } from '#engine';

/** In ms. */
const COMING = 160;
const READING = 900;
const GOING = 200;

export interface AttrGrowth extends Skin<'AttrGrowthSkin'> {}
export class AttrGrowth extends Component {
  constructor(text: string) {
    super();
    this.skinName = 'AttrGrowthSkin';
    this.inFlow = false;
    this.touchable = false;
    this.centerY = 0;
    this.growthLbl.text = text;
  }

  pass(): void {
    this.alpha = 0;
    tween(this)
      .to({ alpha: 1 }, COMING, ease.quadOut)
      .wait(READING)
      .to({ alpha: 0 }, GOING)
      .call(() => this.removeFromParent());
  }
}
