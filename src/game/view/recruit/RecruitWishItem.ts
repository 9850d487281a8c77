/** One of the four wishes, on a part of a skin that is made of the piece `WishSlot`: open, made, or come true. */
import { BaseClass } from '#core/base/BaseClass';
import { UIUtil } from '#core/utils/UIUtil';
import { RecruitConst } from '#data/const/RecruitConst';
import type { Group, Image, List } from '#engine';
import type { Wish } from '#game/model/RecruitModel';
import { ItemIconRenderer } from '../common/cells/ItemIconRenderer.ts';

export type WishPart = Group & {
  readonly heroList: List;
  readonly openImg: Image;
  readonly highImg: Image;
  readonly chosenImg: Image;
  readonly doneGrp: Group;
};

export class RecruitWishItem extends BaseClass {
  readonly part: WishPart;
  readonly index: number;
  private wish: Wish | undefined;

  /** What has come true takes no taps. */
  constructor(part: WishPart, index: number, onTap: (index: number) => void, receiver?: unknown) {
    super();
    this.part = part;
    this.index = index;
    part.heroList.itemRenderer = ItemIconRenderer;
    part.highImg.visible = this.isHigh;
    part.chosenImg.source = this.isHigh ? 'wish_chosen_high_png' : 'wish_chosen_png';
    UIUtil.onTap(part, () => {
      if (!this.wish?.status) onTap.call(receiver, index);
    });
    this.parseRecord(undefined);
    this.setSelected(false);
  }

  /** For a great hero. */
  get isHigh(): boolean {
    return this.index === RecruitConst.WISHES - 1;
  }

  override parseRecord(wish: Wish | undefined): void {
    const { heroList, openImg, doneGrp } = this.part;
    this.wish = wish;
    const hero = wish?.heroId ?? 0;
    heroList.items = hero ? [[hero, 0]] : [];
    openImg.visible = !hero;
    doneGrp.visible = Boolean(hero && wish?.status);
  }

  setSelected(on: boolean): void {
    this.part.chosenImg.visible = on;
  }
}
