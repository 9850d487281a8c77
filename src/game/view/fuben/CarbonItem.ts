/** One place on the map of the dungeon hub: its lock, its red dot, what moves on it, and the way in. */
import { BaseClass } from '#core/base/BaseClass';
import { MessageConst } from '#core/const/MessageConst';
import { common } from '#core/features';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ArtConst } from '#data/const/ArtConst';
import { CarbonConst } from '#data/const/CarbonConst';
import { FrameClip, type Group, type Image, tween } from '#engine';
import { type DungeonKind, places } from './places.ts';

/**
 * Brings one entry of the hub to life on a group that the skin already holds. The constructor
 * binds the tap, writes the name, then sets lock, red dot and animations. Which feature unlocks
 * the place, whether something waits there and how it is entered come from the `places` table by
 * `kind`, so the rules stay there. Afterwards the owner can refresh the dot, open the entry by
 * code as a tap would, and call destroy to let go of the gate clip.
 */
const { BOSS, CHAOTIC, FLY, MEAT_PIGEON, PVP } = CarbonConst.DUNGEON_KIND;

export type PlaceGroup = Skins['CarbonSkin']['mapScroller']['entryGrp1'];

/** Points that floating pictures rise. */
const RISE = 20;

export class CarbonItem extends BaseClass {
  readonly kind: DungeonKind;
  readonly entryGroup: PlaceGroup;
  private gate: FrameClip | null = null;

  constructor(group: PlaceGroup, kind: DungeonKind) {
    super();
    this.kind = kind;
    this.entryGroup = group;
    UIUtil.onTapScale(group.entryBtn, this.openEntry, this);
    group.nameLbl.text = ConfigUtil.getField('SYSTEM_OPEN_FIG', places[kind].feature, 'name', '');
    this.showLock();
    this.refreshRedDot();
    this.startAnimations();
  }

  get entryButton(): Image {
    return this.entryGroup.entryBtn;
  }

  set visible(visible: boolean) {
    this.entryGroup.visible = visible;
  }

  /** Tells the player on demand what a closed place waits for. */
  isUnlocked(tip = false): boolean {
    return common().isSystemOpen(places[this.kind].feature, tip);
  }

  refreshRedDot(): void {
    // A locked place shows no dot, and its `waits` is not even asked.
    UIUtil.setRedDot(this.entryGroup.dotGrp, this.isUnlocked() && places[this.kind].waits());
  }

  openEntry(): void {
    // Passing true lets a closed place explain itself; nothing else happens then.
    if (!this.isUnlocked(true)) return;
    const { enter, seen } = places[this.kind];
    // Not every place has `seen`. Where it exists, it runs and the message goes out before the
    // place is entered.
    if (seen) {
      seen();
      tell(MessageConst.CARBON_CHECK_SHINE);
    }
    enter();
  }

  destroy(): void {
    Util.removeMovieClip(this.gate);
    this.gate = null;
  }

  private showLock(): void {
    const { lockImg, lockLbl } = this.entryGroup;
    const barrier = common().barrierTo(places[this.kind].feature);
    setShown(lockImg, barrier);
    setShown(lockLbl, barrier);
    lockLbl.text = barrier?.text ?? '';
    this.entryButton.alpha = barrier ? 0.72 : 1;
  }

  // ---- what moves

  private startAnimations(): void {
    const { kind } = this;
    const { clipGrp, lightImg1, lightImg2, lightImg3, lightImg4 } = this.entryGroup;
    const { pictureImgA, pictureImgB, ringImg1, ringImg2, ringImg3 } = this.entryGroup;
    if (kind === PVP) float(pictureImgA);
    else if (kind === MEAT_PIGEON) float(pictureImgB);
    else blink(pictureImgA, kind === BOSS ? 1000 : 0);
    spin(ringImg1, kind === CHAOTIC ? 2000 : 1000);
    for (const ring of [ringImg2, ringImg3]) spin(ring, 1000);
    for (const light of [lightImg1, lightImg2, lightImg3, lightImg4]) blink(light);
    if (kind === FLY) this.openGate(clipGrp);
  }

  /**
   * The clip joins the holder at once, but plays only from the callback, when it has been loaded.
   */
  private openGate(holder: Group): void {
    const gate = new FrameClip();
    this.gate = gate;
    holder.addChild(gate);
    Util.loadMovieClip(this, gate, ArtConst.HEAVEN_GATE_CLIP, () => gate.play(ArtConst.ACTION.PLAY, -1));
  }
}

function blink(picture: Image, pause = 0): void {
  // Pictures without a source get no tween, so a place may leave some of its lights empty.
  if (picture.source)
    tween(picture, { loop: true }).to({ alpha: 0.3 }, 500).to({ alpha: 1 }, 1000).wait(pause);
}

/** `period` is the time of one turn. */
function spin(picture: Image, period: number): void {
  // A full turn looks the same at its end as at its start, so the loop shows no jump.
  if (picture.source) tween(picture, { loop: true }).to({ rotation: -360 }, period);
}

function float(picture: Image): void {
  // The resting height is kept for the way back: a picture at 300 rises to 280 and returns to 300,
  // in rounds of 2200 ms.
  const { y } = picture;
  tween(picture, { loop: true })
    .to({ y: y - RISE }, 1000)
    .wait(100)
    .to({ y }, 1000)
    .wait(100);
}
