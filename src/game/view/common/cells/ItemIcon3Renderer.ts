/** A reward on a line of rewards: locked, waiting to be taken, or taken. The list that holds it lets it be taken. */

import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import type { ItemCount } from '#data/tables/Tables';
import { FrameClip } from '#engine';
import { countText } from './amounts.ts';
import { ItemCell, pairOf } from './ItemCell.ts';

/**
 * Paints one reward from its record and runs a looping clip over it while `get` is true. `onData`
 * sets the item, the count and the marks for locked and taken, then hands over to `showEffect` if
 * the cell is on stage. `onEnter` calls `showEffect` as well, so whichever comes last, the record
 * or the stage, starts the clip. `onExit` takes the clip away again.
 */
export interface RewardState {
  readonly reward: ItemCount;
  /** The line is open to the player. */
  readonly lock: boolean;
  readonly get: boolean;
  readonly getted: boolean;
}

/**
 * Used for a null record: the count of 0 gives an empty amount, and `lock: true` keeps both the
 * lock and the dimming hidden.
 */
const NOTHING: RewardState = { reward: [0, 0], lock: true, get: false, getted: false };

export interface ItemIcon3Renderer extends Skin<'RewardStateSkin'> {}
export class ItemIcon3Renderer extends ItemCell<RewardState | null> {
  private clip: FrameClip | null = null;

  constructor() {
    super();
    this.skinName = 'RewardStateSkin';
    this.frameImg.on('tap', this.onTap, this);
  }

  protected override onData(): void {
    const { reward, lock, getted } = this.data ?? NOTHING;
    const [id, count] = pairOf(reward);
    this.drawItem(id, { amount: countText(count) });
    // `lock` is true for an open line, so the picture of the lock shows when it is false.
    this.lockImg.visible = !lock;
    this.dimRect.visible = !lock || getted;
    this.gettedGrp.visible = getted;
    if (this.stage) this.showEffect();
  }

  protected override onEnter(): void {
    this.showEffect();
  }

  protected override onExit(): void {
    this.clip = Util.removeMovieClip(this.clip);
  }

  private showEffect(): void {
    this.effectGrp.visible = this.data?.get ?? false;
    // One clip serves for the whole stay on stage. When `get` turns false only the group is
    // hidden, and the clip is there to be shown again.
    if (!this.effectGrp.visible || this.clip) return;
    const clip = new FrameClip();
    this.clip = this.effectGrp.addChild(clip);
    clip.x = this.width / 2;
    clip.y = this.height / 2;
    Util.loadMovieClip(this, clip, ArtConst.READY_CLIP, () => clip.play(ArtConst.ACTION.PLAY, -1));
  }

  private onTap(): void {
    // A tap does nothing here while the reward waits or once it is taken.
    if (this.data && !this.data.get && !this.data.getted) this.showInfo();
  }
}
