/** The chat of the devils' palace. It always shows the newest line. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { ifNew, listen, tell } from '#core/news';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { ChatConst } from '#data/const/ChatConst';
import { ServerConst } from '#data/const/ServerConst';
import { clock } from '#engine';
import { FollowNewest } from '../common/parts/FollowNewest.ts';
import { ChatActRender } from './lines/ChatActRender.ts';
import { SpeechBar, tooSoon } from './SpeechBar.ts';

/**
 * Shows the lines of one channel and lets the player speak there, with the floating chat button
 * hidden from entering to leaving. `refresh` takes the lines from the model and stores the time of
 * the last one, while news of a line only scrolls. `SpeechBar` hands what was typed to `sendText`,
 * which checks the pause and gives the sending back to the bar.
 */
export interface ChatActivityWin extends Skin<'ChatActivitySkin'> {}
export class ChatActivityWin extends BaseView {
  channel = 0;
  /**
   * Earlier than any moment, so the first line has no pause to wait for.
   */
  private lastSendTime = Number.NEGATIVE_INFINITY;
  private readonly speech: SpeechBar;
  private readonly follower: FollowNewest;

  constructor() {
    super();
    this.skinName = 'ChatActivitySkin';
    this.linesScr.lineList.itemRenderer = ChatActRender;
    this.follower = new FollowNewest(this.linesScr);
    this.speech = new SpeechBar(this.speechGrp, this.linesScr, this.sendText.bind(this));
    keepFresh(this, this.refresh);
    listen(this, { [MessageConst.DEVIL_PALACE_CHAT_UPDATA]: ifNew(this.showNewest) });
  }

  override onEnter(): void {
    GameGlobal.viewer.hide('CHAT_BUTTON_VIEW');
  }

  override onExit(): void {
    GameGlobal.viewer.getView('CHAT_BUTTON_VIEW')?.show();
    tell(MessageConst.DEVIL_PALACE_CHAT_UPDATA);
  }

  override onOpen(channel: number = ChatConst.PALACE_CHANNEL): void {
    this.channel = channel;
    // The channel has to be set before this, since it picks the lines, and the lines have to be in
    // the list before it scrolls to the newest.
    this.refresh();
    this.showNewest();
  }

  refresh(): void {
    const lines = arena().chatLinesByChannel[this.channel] ?? [];
    this.linesScr.lineList.items = lines;
    this.emptyGrp.visible = lines.length === 0;
    const last = lines.at(-1);
    if (last) LocalDataUtil.setRoleValue('CHAT_ACT_TIME', last.time);
  }

  private showNewest(): void {
    this.follower.showNewest();
  }

  sendText(text: string, isSticker: boolean): void {
    this.speech.hideStickers();
    const pause = tooSoon(this.lastSendTime);
    if (pause) {
      GameGlobal.tips.warn(pause);
      return;
    }
    // Counted from the sending, not from the answer. A line refused above never gets here, so
    // trying too early doesn't make the pause longer.
    this.lastSendTime = clock.now;
    this.showNewest();
    this.speech.speak(text, isSticker, {
      send: content => arenaCtrl().requestSendCrossChat(this.channel, content),
      answer: ServerConst.MESSAGE_ID.SC_PALACE_MESSAGE_NEW,
      // Other players' lines come under the same message, so the sender tells which one answers
      // this request.
      fits: ({ line }) => line.senderId === player().roleId,
    });
  }
}
