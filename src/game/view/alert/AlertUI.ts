/** Tells the player something, or asks for a yes or no. The whole game uses it, from the login on. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { darken } from '#core/viewer/darkness';
import type { ItemCount } from '#data/tables/Tables';
import type { TextElement } from '#engine';

type Callback = (() => void) | null;

/** What the window was opened with. */
type Question = Parameters<AlertUI['onOpen']>;

interface Unanswered {
  readonly question: Question;
  readonly asker: ViewId | '';
}

const TITLE = '提示';
const REWARD_LEAD = '可获得：';

export interface AlertUI extends Skin<'AlertSkin'> {}
export class AlertUI extends BaseView {
  override closeOnMask = false;

  private question: Question = [''];
  /** The window that the player was in when the question came; none on the main screen. */
  private asker: ViewId | '' = '';
  /** Questions that a later one has pushed aside. */
  private readonly unanswered: Unanswered[] = [];

  constructor() {
    super();
    this.skinName = 'AlertSkin';
    UIUtil.onTap(this.confirmBtn, this.onConfirmTap, this);
    UIUtil.onTap(this.cancelBtn, this.onCancelTap, this);
  }

  /** It has a dark of its own before that of all windows. */
  override onEnter(): void {
    darken(this.rect);
  }

  override onExit(): void {
    GameGlobal.messager.dispatch(MessageConst.GAME_UI_OPEN, 'ALERT_UI');
  }

  /** The callbacks run on `receiver`, after the window has closed. With `single` there is nothing to refuse. */
  override onOpen(
    content: string | readonly TextElement[],
    onConfirm: Callback = null,
    onCancel: Callback = null,
    receiver: unknown = null,
    single = false,
    rewards: readonly ItemCount[] | null = null,
    title = '',
  ): void {
    const { asker, question } = this;
    const [lastContent, lastConfirm, lastCancel] = question;
    if (content !== lastContent && (lastConfirm || lastCancel)) this.unanswered.push({ question, asker });
    const top = GameGlobal.viewer.topViewId();
    if (top !== 'ALERT_UI') this.asker = top;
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
   * window that asked has closed, or the answer has led to another scene, which has questions of its own.
   */
  private answer(callback: Callback = null): void {
    const { director, viewer } = GameGlobal;
    const { currentScene } = director;
    this.closeThen(() => callback?.call(this.question[3]));
    if (director.currentScene !== currentScene) return;
    for (const { asker, question } of this.unanswered) {
      if (!asker || viewer.getView(asker)) viewer.open('ALERT_UI', ...question);
    }
  }
}

function rewardText([id, count]: ItemCount): TextElement {
  const quality = ConfigUtil.getField('ITEM', id, 'quality', 1);
  return {
    text: ` ${ConfigUtil.getField('ITEM', id, 'name', '')}×${count} `,
    style: { bold: true, ...UIUtil.qualityStyle(quality) },
  };
}
