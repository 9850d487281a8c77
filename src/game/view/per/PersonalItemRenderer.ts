/** A hero's place in a profile: a skill, or something that the hero wears. */
import { clock, FrameClip, ItemRenderer } from '#engine';
import { ArtConst } from '../../../core/const/ArtConst.ts';
import { UIUtil } from '../../../core/utils/UIUtil.ts';
import { Util } from '../../../core/utils/Util.ts';
import { fitWidth } from '../hero/fitWidth.ts';
import { type ProfileSlot, SLOT_TYPE } from './ProfileSlot.ts';
import { showSlotDetails } from './showSlotDetails.ts';
import { lookOf } from './slotLooks.ts';

const EMPTY_FRAME = 'cell_empty_png';
const NAME_WIDTH = 102;
/** Milliseconds from one shine to the next. */
const SHINE_INTERVAL = 5000;

export interface PersonalItemRenderer extends Skin<'PersonalItemSkin'> {}
export class PersonalItemRenderer extends ItemRenderer<ProfileSlot> {
  private shines = false;
  private clip: FrameClip | null = null;
  private shineTimer = 0;

  constructor() {
    super();
    this.skinName = 'PersonalItemSkin';
    UIUtil.onTap(this, this.showDetails, this);
  }

  protected override onData(): void {
    const look = lookOf(this.data, this.itemIndex);
    const { badge = '', icon = '', level = 0, name, place = '', refine = 0, star = 0 } = look;
    const isSkill = this.data.type === SLOT_TYPE.SKILL;
    this.state = isSkill ? 'skill' : null;
    this.frameImg.source = look.frame ?? (isSkill ? '' : EMPTY_FRAME);
    this.iconImg.source = icon;
    this.placeImg.source = place;
    this.badgeImg.source = badge;
    this.lockImg.visible = look.locked ?? false;
    this.starGrp.visible = star > 0;
    this.starGrp.starLbl.text = String(star);
    this.refineLbl.text = refine > 0 ? `+${refine}` : '';
    this.levelLbl.text = level > 0 ? String(level) : '';
    this.nameLbl.elements = name;
    fitWidth(this.nameLbl, NAME_WIDTH);

    this.shines = look.shines ?? false;
    if (this.stage) this.refreshShine();
  }

  protected override onEnter(): void {
    this.refreshShine();
  }

  protected override onExit(): void {
    this.endShine();
  }

  private showDetails(): void {
    if (this.data.id) showSlotDetails(this.data);
  }

  // ---- the rarest things shine now and then

  private refreshShine(): void {
    this.endShine();
    if (!this.shines) return;
    const clip = new FrameClip();
    this.clip = this.effectGrp.addChild(clip);
    Object.assign(clip, {
      x: this.effectGrp.width / 2,
      y: this.effectGrp.height / 2,
      scaleX: 0.8,
      scaleY: 0.8,
    });
    clip.on('complete', () => {
      this.effectGrp.visible = false;
    });
    Util.loadMovieClip(this, clip, ArtConst.READY_CLIP, this.shine);
    this.shineTimer = clock.every(SHINE_INTERVAL, this.shine, this);
  }

  private shine(): void {
    this.effectGrp.visible = true;
    this.clip?.play(ArtConst.ACTION.PLAY);
  }

  private endShine(): void {
    clock.cancel(this.shineTimer);
    this.clip = Util.removeMovieClip(this.clip);
  }
}
