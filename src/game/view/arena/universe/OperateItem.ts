/** One of the things that can be done with another player. */
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import type { MapUnit } from '#game/model/arena/WorldMapState';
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
    UIUtil.onTap(this.actionBtn, this.operate, this);
  }

  protected override onData(): void {
    this.actionBtn.label = operations[this.data.id].label;
  }

  private operate(): void {
    const { id, ob, removeBtn } = this.data;
    const { refusal, run } = operations[id];
    const { tips, viewer } = GameGlobal;
    const reason = refusal();
    if (reason) tips.tip(reason);
    else if (run(ob, removeBtn)) viewer.close('UNIVERSE_OPERATE_VIEW');
  }
}
