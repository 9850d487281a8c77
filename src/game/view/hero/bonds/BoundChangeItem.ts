/** A hero that could become another one. */
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import type { HeroData } from '#game/model/hero/HeroData';
import { listenToName, showCard } from './bondCard.ts';

/**
 * Draws one hero as a card with a check box, and reports ticks through the messager instead of
 * keeping the selection itself. The entry brings the state of the box, which onData copies in, and
 * onTicked sends the new state back with the hero's instance id. While another change is pending,
 * the tick is undone and a tip appears.
 */
export interface ChangeEntry {
  readonly hero: HeroData;
  readonly isSelect: boolean;
  /** Another change waits for the player's decision. */
  readonly isPending: boolean;
}

/** What the cell tells when it is ticked or let go. */
export interface HeroPicked {
  isSelect: boolean;
  /** The instance id. */
  id: number;
}

export interface BoundChangeItem extends Skin<'BoundChangeItemSkin'> {}
export class BoundChangeItem extends ItemRenderer<ChangeEntry> {
  constructor() {
    super();
    this.skinName = 'BoundChangeItemSkin';
    listenToName(this);
    UIUtil.onChange(this.checkBox, this.onTicked, this);
  }

  protected override onData(): void {
    const { hero, isSelect } = this.data;
    showCard(this, { sysId: hero.configId, level: hero.level });
    this.checkBox.selected = isSelect;
  }

  private onTicked(): void {
    const { hero, isPending, isSelect } = this.data;
    if (isPending) {
      // The box has already flipped when this runs, so it goes back to what the entry says.
      // Nothing is dispatched, and the panel's choice stays as it was.
      this.checkBox.selected = isSelect;
      GameGlobal.tips.refuse('请先决定是否保留上一次的结果');
      return;
    }
    const picked: HeroPicked = { isSelect: this.checkBox.selected, id: hero.instanceId };
    GameGlobal.messager.dispatch(MessageConst.JIEXIAN_CHANGE_HERO_SELECT, picked);
  }
}
