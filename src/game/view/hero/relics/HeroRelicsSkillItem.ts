/** One of the six places for books that a relic has, on a part of a skin that is made of the piece `BookSlot`. */
import { BaseClass } from '#core/base/BaseClass';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { ON_DARK } from '#data/const/colours';
import type { RelicSlot } from '#game/model/hero/worn/DemonWeaponData';
import { SLOT_STATE } from '#rules/gains/relicGains';

const COUNT = { textColor: ON_DARK.value };

export class HeroRelicsSkillItem extends BaseClass {
  readonly part: Skin<'RelicsInfoSkin'>['slotGrp']['slot1'];
  private entry: RelicSlot | null = null;

  constructor(part: HeroRelicsSkillItem['part']) {
    super();
    this.part = part;
    part.placeImg.source = UIUtil.itemIconPath('manual');
    UIUtil.onTap(part, this.onIconTap, this);
  }

  override parseRecord(entry: RelicSlot): void {
    const { frameImg, glowImg, guardImg, iconImg, lockImg, placeImg } = this.part;
    this.entry = entry;
    frameImg.source = entry.quality ? UIUtil.qualityFrame(entry.quality) : '';
    UIUtil.setGray(frameImg, entry.statu === SLOT_STATE.SEALED);
    iconImg.source = UIUtil.itemIconPath(entry.icon);
    lockImg.visible = entry.statu === SLOT_STATE.SEALED;
    guardImg.visible = entry.statu === SLOT_STATE.GUARDED;
    placeImg.visible = !entry.id && !lockImg.visible;
    glowImg.visible = false;
    this.write([{ text: entry.name }]);
  }

  /** Marks the place that was drawn; `slot` is this one, from 1. */
  showSelection(slot: number): void {
    this.part.glowImg.visible = slot === this.entry?.lockIndex;
  }

  /** Tells how many more books open it, unless it was drawn. */
  showUnlockHint(books: number, slot: number): void {
    const { lockIndex = 0, lockValue = 0 } = this.entry ?? {};
    if (slot === lockIndex) return;
    const left = books - lockValue;
    this.write([{ text: '再放' }, { text: `${left}`, style: COUNT }, { text: '本' }]);
  }

  private write(elements: (typeof this.part.nameLbl)['elements']): void {
    this.part.nameLbl.elements = elements;
    fitWidth(this.part.nameLbl, this.part.width);
  }

  /** Tells what its book does. */
  private onIconTap(): void {
    const { des = '', icon = '', id = 0, name = '' } = this.entry ?? {};
    const skill = { skill_name: name, skill_icon: UIUtil.itemIconPath(icon), skill_des: des };
    if (id) GameGlobal.viewer.open('SKILL_DETAIL_VIEW', skill);
  }
}
