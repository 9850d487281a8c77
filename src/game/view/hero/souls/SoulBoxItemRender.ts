/** Something that a soul can devour. Its tick picks it, or lets it go; a tap on a soul tells about it. */
import { MessageConst } from '#core/const/MessageConst';
import { heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import type { Feed } from '#game/model/package/ChoiceState';
import { ItemCell } from '#game/view/common/cells/ItemCell';

/** Subtype of the items that are only there as food; each unit of their heap is a cell of its own. */
export const FOOD = 3;

/** Of the tick, in points: food has nothing to tell, so a tap anywhere picks it. */
const [ON_FOOD, ON_SOULS] = [96, 56];

export interface SoulBoxItemRender extends Skin<'SoulFoodSkin'> {}
export class SoulBoxItemRender extends ItemCell<Feed> {
  constructor() {
    super();
    this.skinName = 'SoulFoodSkin';
    UIUtil.onChange(this.pickBox, this.toggle, this);
    UIUtil.onTap(this.frameImg, this.showSoul, this);
  }

  /** Its place in the list, or the unique id of a soul. */
  private get key(): number {
    return this.data.subtype === FOOD ? this.itemIndex : this.data.id;
  }

  private get isPicked(): boolean {
    const { soulPickListA, soulPickListB } = heroes();
    return (this.data.subtype === FOOD ? soulPickListA : soulPickListB).includes(this.key);
  }

  protected override onData(): void {
    const { data, subtype, sysId } = this.data;
    const level = data?.equipInfo.level ?? 0;
    this.drawItem(sysId, { amount: level > 1 ? `${level}级` : '' });
    const side = subtype === FOOD ? ON_FOOD : ON_SOULS;
    Object.assign(this.pickBox, { width: side, height: side, selected: this.isPicked });
  }

  private toggle(): void {
    const { SOUL_BOXITEM_NOT_SELECT, SOUL_BOXITEM_SELECT } = MessageConst;
    tell(this.pickBox.selected ? SOUL_BOXITEM_SELECT : SOUL_BOXITEM_NOT_SELECT, this.key, this.data.subtype);
  }

  private showSoul(): void {
    if (this.data.data) GameGlobal.viewer.open('WEN_INFO', this.data.data);
  }
}
