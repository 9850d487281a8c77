/** One of the six places for books that a relic has, on a part of a skin. A tap tells what its book does. */
import { BaseClass } from '#core/base/BaseClass';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import type { Group, Image, Label } from '#engine';
import type { RelicSlot } from '#game/model/hero/DemonWeaponData';

/**
 * Shows one `RelicSlot` on a part of a skin that is handed in, and opens a window about its book
 * on a tap. `parseRecord` keeps the entry as well as drawing it, because the tap handler, bound
 * once in the constructor, builds the window's data from whatever entry was parsed last.
 */
type SlotPart = Group & { readonly frameImg: Image; readonly iconImg: Image; readonly nameLbl: Label };

const EMPTY_FRAME = 'cell_empty_png';

export class HeroRelicsSkillItem extends BaseClass {
  private readonly part: SlotPart;
  private entry: RelicSlot | null = null;

  constructor(part: SlotPart) {
    super();
    this.part = part;
    UIUtil.onTap(part.frameImg, this.onIconTap, this);
  }

  override parseRecord(entry: RelicSlot): void {
    const { frameImg, iconImg, nameLbl } = this.part;
    this.entry = entry;
    // A quality of 0 counts as an empty place and gets the plain frame.
    frameImg.source = entry.quality ? UIUtil.qualityFrame(entry.quality) : EMPTY_FRAME;
    iconImg.source = UIUtil.itemIconPath(entry.icon);
    nameLbl.text = entry.name;
  }

  private onIconTap(): void {
    const { des = '', icon = '', id = 0, name = '' } = this.entry ?? {};
    const skill = { skill_name: name, skill_icon: UIUtil.itemIconPath(icon), skill_des: des };
    // An `id` of 0 opens nothing; that also covers a tap before the first `parseRecord`.
    if (id) GameGlobal.viewer.open('SKILL_DETAIL_VIEW', skill);
  }
}
