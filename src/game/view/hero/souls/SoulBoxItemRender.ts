/** Something that a soul can devour. A tap picks it, or lets it go; a soul that is held tells about itself. */
import { MessageConst } from '#core/const/MessageConst';
import { heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { clock } from '#engine';
import type { Feed } from '#game/model/package/ChoiceState';
import { ItemCell } from '#game/view/common/cells/ItemCell';

/** Subtype of the items that are only there as food; each unit of their heap is a cell of its own. */
export const FOOD = 3;

/** Milliseconds. */
const HOLD = 450;

export interface SoulBoxItemRender extends Skin<'SoulFoodSkin'> {}
export class SoulBoxItemRender extends ItemCell<Feed> {
  private timer = 0;

  constructor() {
    super();
    this.skinName = 'SoulFoodSkin';
    UIUtil.onTap(this, this.toggle, this);
    this.on('touchBegin', () => {
      clock.cancel(this.timer);
      this.timer = clock.after(HOLD, this.showSoul, this);
    });
    for (const end of ['touchEnd', 'touchCancel', 'releaseOutside', 'removed'] as const) {
      this.on(end, () => clock.cancel(this.timer));
    }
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
    const { data, sysId } = this.data;
    const level = data?.equipInfo.level ?? 0;
    this.drawItem(sysId, { amount: level > 1 ? `${level}级` : '' });
    this.pickedImg.visible = this.isPicked;
  }

  private toggle(): void {
    const news = this.isPicked ? MessageConst.SOUL_BOXITEM_NOT_SELECT : MessageConst.SOUL_BOXITEM_SELECT;
    tell(news, this.key, this.data.subtype);
    this.pickedImg.visible = this.isPicked;
  }

  private showSoul(): void {
    if (this.data.data) GameGlobal.viewer.open('WEN_INFO', this.data.data);
  }
}
