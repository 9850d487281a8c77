/** One of the things that can be done with another player. */

import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import type { MapUnit } from '#game/model/arena/WorldMapState';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { type OperationId, operations } from './operations.ts';

export interface OperationEntry {
  readonly id: OperationId;
  readonly ob: MapUnit;
  /** The profile offers neither friendship nor talk. */
  readonly removeBtn: boolean;
}

export interface OperateItem extends Skin<'OperateItemSkin'> {}
export class OperateItem extends ItemRenderer<OperationEntry> {
  constructor() {
    super();
    this.skinName = 'OperateItemSkin';
    // The row may be given other data later, so the handler reads `this.data` when the tap comes
    // instead of holding on to an entry.
    UIUtil.onTap(this.actionBtn, this.operate, this);
    keepFresh(this, this.showState);
  }

  protected override onData(): void {
    this.actionBtn.label = operations[this.data.id].label;
    // The label depends on the entry alone and is set here once; whether the button may be used
    // can change later, so that part has its own method, which keepFresh gets as well.
    this.showState();
  }

  private showState(): void {
    showBarrier(this.actionBtn, operations[this.data.id].barrier);
  }

  private operate(): void {
    const { id, ob, removeBtn } = this.data;
    // Each operation tells by its result whether the view is done with: a falsy one leaves it
    // open, so that another operation can still be chosen.
    if (operations[id].run(ob, removeBtn)) GameGlobal.viewer.close('UNIVERSE_OPERATE_VIEW');
  }
}
