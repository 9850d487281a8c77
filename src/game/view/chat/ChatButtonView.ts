/** The way to the chat, over the pages of the main screen. The player can put it wherever it is not in the way. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { ViewConst } from '#core/const/ViewConst';
import { arena, chat, chatCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { ChatConst } from '#data/const/ChatConst';
import { clock, type NodeEvent, type Touch, tween } from '#engine';
import { standBetweenBars } from '../main/barInsets.ts';

const { CHANNEL, PALACE_CHANNEL, TAB } = ChatConst;
const CHANNELS = [
  CHANNEL.CHANNEL_WORLD,
  CHANNEL.CHANNEL_UNION,
  CHANNEL.CHANNEL_CROSS,
  CHANNEL.CHANNEL_UNIVERSE,
];

/** A finger that moves less, in points, is tapping. */
const SLOP = 10;
/** Points that it keeps from the edges. */
const EDGES = { left: 23, right: 13 };
/** Milliseconds: into its place, and until it takes taps again. */
const SETTLING = 50;
const REST = 100;

const isInPalace = () => GameGlobal.viewer.getView('DEVIL_PALACE_UI') !== undefined;

export interface ChatButtonView extends Skin<'ChatButtonSkin'> {}
export class ChatButtonView extends BaseView {
  override hasMask = false;

  /** Where the finger came down, and how far from the button's corner. */
  private grip: { x: number; y: number; offsetX: number; offsetY: number } | null = null;
  private isDragging = false;
  private restTimer = 0;

  constructor() {
    super();
    this.skinName = 'ChatButtonSkin';
    // Only the button takes touches.
    this.touchable = false;
    UIUtil.onTap(this.chatBtn, this.openChat, this, null);
    this.chatBtn.on('touchBegin', this.onTouchBegin, this);
    this.chatBtn.on('touchMove', this.onTouchMove, this);
    this.chatBtn.on('touchEnd', this.comeBack, this);
    for (const type of ['releaseOutside', 'touchCancel'] as const) this.chatBtn.on(type, this.rest, this);
    keepFresh(this, this.refreshDot, this.refreshPalaceChatDot);
    listen(this, { [MessageConst.FRIEND_CHAT_LIST_CHANGE]: () => chatCtrl().requestFriendInfo() });
  }

  override applySafeArea(): void {
    standBetweenBars(this);
  }

  override onOpen(): void {
    this.refreshDot();
  }

  /** Windows with a frame would have it on their corner. They come, hide and go in many ways. */
  override update(): void {
    const { platform, viewer } = GameGlobal;
    const isCovered = viewer.listViews(ViewConst.ROLE.PAGE).some(view => view.visible && view.isFramed);
    this.chatBtn.visible = !platform.isRestrictedLevel && !isCovered;
  }

  override onExit(): void {
    clock.cancel(this.restTimer);
  }

  private openChat(): void {
    const { viewer } = GameGlobal;
    if (this.isDragging) return;
    GameGlobal.sound.playEffect();
    if (isInPalace()) viewer.show('CHAT_ACTIVITY_WIN', PALACE_CHANNEL);
    else if (viewer.getView('UNIVERSE_WIN')) viewer.show('CHAT_WIN', TAB.UNIVERSE);
    else viewer.show('CHAT_WIN');
  }

  // ---- dragging

  private onTouchBegin({ data }: NodeEvent<Touch>): void {
    const { stageX, stageY } = data;
    const { x, y } = this.chatBtn;
    this.grip = { x: stageX, y: stageY, offsetX: stageX - x, offsetY: stageY - y };
  }

  private onTouchMove({ data }: NodeEvent<Touch>): void {
    const { chatBtn, grip } = this;
    if (!grip) return;
    // From now on code says where it stands.
    chatBtn.left = chatBtn.bottom = null;
    chatBtn.x = data.stageX - grip.offsetX;
    chatBtn.y = data.stageY - grip.offsetY;
    clock.cancel(this.restTimer);
    this.isDragging = Math.max(Math.abs(data.stageX - grip.x), Math.abs(data.stageY - grip.y)) >= SLOP;
  }

  /** Into the screen again. */
  private comeBack(): void {
    const { chatBtn } = this;
    if (this.isDragging) {
      const x = Math.min(Math.max(chatBtn.x, EDGES.left), this.width - chatBtn.width - EDGES.right);
      const y = Math.min(Math.max(chatBtn.y, 0), this.height - chatBtn.height);
      tween(chatBtn).to({ x, y }, SETTLING);
    }
    this.rest();
  }

  /** The tap that ends a drag comes before this is over. */
  private rest(): void {
    this.grip = null;
    clock.cancel(this.restTimer);
    this.restTimer = clock.after(REST, () => {
      this.isDragging = false;
    });
  }

  // ---- the red dot

  private refreshDot(): void {
    if (isInPalace()) return;
    const hasNew = CHANNELS.some(channel => chat().channelHasNew(channel)) || chat().hasNewPrivateLines();
    UIUtil.setRedDot(this.chatBtn, hasNew);
  }

  refreshPalaceChatDot(): void {
    if (isInPalace()) UIUtil.setRedDot(this.chatBtn, arena().hasNewCrossChat());
  }
}
