/** All maps of the garden; a tap leads to one that is open. */
import { BaseView } from '#core/base/BaseView';
import { garden, gardenCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { FrameClip } from '#engine';

/**
 * Draws three map slots, locks those not yet reached and moves the marker for the player's place
 * into the current one. Slots count from 0 and maps from 1, so slot i belongs to map i + 1
 * throughout. onOpen() draws the state once, while playUnlockEffect() is called from outside and
 * changes a single slot. The running effect is held in one field, so that the next effect or the
 * exit can remove it.
 */
const BURST = 2;
/** Nobody gets there from here yet. */
const CLOSED = 3;

export interface GardenMapView extends Skin<'GardenMapSkin'> {}
export class GardenMapView extends BaseView {
  private clip: FrameClip | null = null;

  constructor() {
    super();
    this.skinName = 'GardenMapSkin';
    // The skin is named first because slots reads parts that come with it.
    for (const [i, slot] of this.slots.entries()) UIUtil.onTap(slot, () => this.goTo(i + 1));
  }

  override onOpen(): void {
    const current = this.slots[garden().currentMap() - 1];
    current?.addChild(this.hereGrp);
    for (const [i, slot] of this.slots.entries()) {
      const map = garden()
        .mapList()
        .find(({ id }) => id === i + 1);
      slot.nameLbl.text = map?.name ?? getText('TO_COME');
      // At garden level 2 the slots 0 and 1 are free and slot 2 stays locked; a slot without a map
      // is locked at each level.
      slot.lockGrp.visible = !map || garden().gardenLevel() <= i;
    }
  }

  override onExit(): void {
    this.clip = Util.removeMovieClip(this.clip);
  }

  /** A map has just opened. */
  playUnlockEffect(map: number): void {
    const slot = this.slots[map - 1];
    if (!slot) return;
    slot.lockGrp.visible = false;
    // The earlier clip goes first, since the field can hold just one and would lose track of it.
    Util.removeMovieClip(this.clip);
    const clip = slot.effectGrp.addChild(new FrameClip());
    clip.scaleX = clip.scaleY = BURST;
    this.clip = clip;
    Util.loadMovieClip(this, clip, ArtConst.EFFECT_CLIP, () => {
      // Listening starts before play(), and the finished clip is merely hidden; it stays in its
      // slot until the next effect or the exit.
      clip.on('complete', () => {
        clip.visible = false;
      });
      clip.play(ArtConst.ACTION.PLAY, 1);
    });
  }

  private get slots() {
    return [this.slot1, this.slot2, this.slot3];
  }

  private goTo(map: number): void {
    if (map === garden().currentMap()) return;
    // This is the lock's rule in terms of maps: level 1 is below map 2, so it is refused. Map 3 is
    // refused whatever the level.
    if (map === CLOSED || garden().gardenLevel() < map) GameGlobal.tips.refuse('此园尚未开启');
    else this.closeThen(() => gardenCtrl().switchMap(map));
  }
}
