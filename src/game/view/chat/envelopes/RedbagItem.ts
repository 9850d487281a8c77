/** A red envelope: who gives it, and how long it can be grabbed, or why it can't. */
import { getText } from '#core/getText';
import { ToolUtil } from '#core/utils/ToolUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { clock, ItemRenderer } from '#engine';
import type { RedEnvelope } from '#game/model/ChatModel';
import { obstacleTo } from './envelopeStates.ts';

const stamps = () =>
  ({
    taken: getText('CLAIMED'),
    empty: '已领完',
    over: getText('OUT_DATE'),
  }) as const;

export interface RedbagItem extends Skin<'RedbagItemSkin'> {}
export class RedbagItem extends ItemRenderer<RedEnvelope> {
  private timer = 0;

  constructor() {
    super();
    this.skinName = 'RedbagItemSkin';
  }

  protected override onEnter(): void {
    this.timer = clock.every(1000, this.refreshTime, this);
  }

  protected override onExit(): void {
    clock.cancel(this.timer);
  }

  protected override onData(): void {
    this.nameLbl.text = ToolUtil.namePart(this.data.senderName);
    this.refreshTime();
  }

  /** In its last second it looks as if it were over, since a tap might come too late. */
  private refreshTime(): void {
    const left = Util.remainingMs(this.data.expireTime - 1);
    const obstacle = obstacleTo(this.data) ?? (left > 0 ? null : 'over');
    this.timeLbl.text = left > 0 ? Util.formatRemaining(left) : '';
    this.stampGrp.visible = obstacle !== null;
    UIUtil.setGray(this.envelopeImg, obstacle !== null);
    if (obstacle) this.stampGrp.stampLbl.text = stamps()[obstacle];
  }
}
