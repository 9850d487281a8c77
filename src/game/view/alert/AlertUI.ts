/** Tells the player something, or asks for a yes or no. The whole game uses it, from the login on. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import type { ItemCount } from '#data/tables/Tables';
import type { TextElement } from '#engine';

type Callback = (() => void) | null;

const TITLE = '提示';
const REWARD_LEAD = '可获得：';

export interface AlertUI extends Skin<'AlertSkin'> {}
export class AlertUI extends BaseView {
  override closeOnMask = false;

  private onConfirm: Callback = null;
  private onCancel: Callback = null;
  private receiver: unknown;

  constructor() {
    super();
    this.skinName = 'AlertSkin';
    UIUtil.onTap(this.confirmBtn, this.onConfirmTap, this);
    UIUtil.onTap(this.cancelBtn, this.onCancelTap, this);
  }

  override onExit(): void {
    GameGlobal.messager.dispatch(MessageConst.GAME_UI_OPEN, 'ALERT_UI');
  }

  /** The callbacks run on `receiver`, after the window has closed. With `single` there is nothing to refuse. */
  override onOpen(
    content: string | readonly TextElement[],
    onConfirm: Callback = null,
    onCancel: Callback = null,
    receiver?: unknown,
    single = false,
    rewards: readonly ItemCount[] | null = null,
    title = '',
  ): void {
    this.onConfirm = onConfirm;
    this.onCancel = onCancel;
    this.receiver = receiver;
    if (typeof content === 'string') this.contentLab.text = content;
    else this.contentLab.elements = content;
    this.titleLab.text = title || TITLE;
    setShown(this.cancelBtn, !single);
    this.showRewards(rewards ?? []);
  }

  showRewards(rewards: readonly ItemCount[]): void {
    setShown(this.preview, rewards.length > 0);
    this.preview.elements = [{ text: REWARD_LEAD }, ...rewards.map(rewardText)];
  }

  onConfirmTap(): void {
    this.answer(this.onConfirm);
  }

  onCancelTap(): void {
    this.answer(this.onCancel);
  }

  /** The callback may open the next alert, so this one has to be gone. */
  private answer(callback: Callback): void {
    const { receiver } = this;
    this.close();
    callback?.call(receiver);
  }
}

function rewardText([id, count]: ItemCount): TextElement {
  const quality = ConfigUtil.getField('ITEM', id, 'quality', 1);
  return {
    text: ` ${ConfigUtil.getField('ITEM', id, 'name', '')}×${count} `,
    style: { bold: true, ...UIUtil.qualityStyle(quality) },
  };
}
