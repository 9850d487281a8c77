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

/** What the window was opened with. */
type Question = Parameters<AlertUI['onOpen']>;

const TITLE = '提示';
const REWARD_LEAD = '可获得：';

export interface AlertUI extends Skin<'AlertSkin'> {}
export class AlertUI extends BaseView {
  override closeOnMask = false;

  private question: Question = [''];
  /** Questions that a later one has pushed aside. */
  private readonly unanswered: Question[] = [];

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
    const [lastContent, ...callbacks] = this.question;
    if (content !== lastContent && (callbacks[0] || callbacks[1])) this.unanswered.push(this.question);
    this.question = [content, onConfirm, onCancel, receiver, single, rewards, title];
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
    this.answer(this.question[1]);
  }

  onCancelTap(): void {
    this.answer(this.question[2]);
  }

  /**
   * The callback may open the next alert, so this one has to be gone. Whoever was pushed aside asks again, unless the
   * answer has led to another scene, which has questions of its own.
   */
  private answer(callback: Callback = null): void {
    const { director, viewer } = GameGlobal;
    const { currentScene } = director;
    this.closeThen(() => callback?.call(this.question[3]));
    if (director.currentScene !== currentScene) return;
    for (const question of this.unanswered) viewer.open('ALERT_UI', ...question);
  }
}

function rewardText([id, count]: ItemCount): TextElement {
  const quality = ConfigUtil.getField('ITEM', id, 'quality', 1);
  return {
    text: ` ${ConfigUtil.getField('ITEM', id, 'name', '')}×${count} `,
    style: { bold: true, ...UIUtil.qualityStyle(quality) },
  };
}
