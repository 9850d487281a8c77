/** The chat: a tab for each channel, one for friends and one for the server's news, and a line to speak with. */
import { BaseView } from '#core/base/BaseView';
import type { TextKey } from '#core/const/LanguageConst';
import { MessageConst } from '#core/const/MessageConst';
import { chat, chatCtrl, common, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen, tell } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { ChatConst } from '#data/const/ChatConst';
import { ServerConst } from '#data/const/ServerConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { ValueOf } from '#data/const/ValueOf';
import { clock, type DisplayNode } from '#engine';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { barrierToChat, barrierToSpeak } from '#game/model/common/barrierToSpeak';
import { isBlankText } from '#rules/chat/isBlankText';
import { showBarrier } from '../common/parts/showBarrier.ts';
import { ChatFriendView } from './pages/ChatFriendView.ts';
import { ChatSystemView } from './pages/ChatSystemView.ts';
import { ChatWorldView, NO_GUILD } from './pages/ChatWorldView.ts';
import { SpeechBar, tooSoon } from './SpeechBar.ts';

/**
 * One window with a bar of tabs, a single page at a time and one speech bar that they share.
 * `showTab` is where a change of tab takes effect: it sets `currentTab`, puts the page in place,
 * tells the speech bar who is written to, and redraws dots and obstacles. `currentTab` and
 * `privateTarget` together decide where a line goes, so they are set before anything is refreshed.
 * What is typed comes to `sendText`, passes `obstacleTo`, and leaves for a channel or a friend.
 */
const { CHANNEL, TAB } = ChatConst;
const { FEATURE_ID } = SystemConst;
const { SC_CHAT_ITEM_DATA, SC_RECEIVE_FRIEND_MESSAGE } = ServerConst.MESSAGE_ID;

export type ChatTab = ValueOf<typeof TAB>;

interface TabRow {
  /** The key of its text, or the text. */
  readonly label?: TextKey;
  readonly name?: string;
  /**
   * Missing for friends and for the server's news, which is how `makePage` and `sendText` tell
   * them from channels.
   */
  readonly channel?: number;
  readonly feature?: FeatureId;
}

/** In the order of the bar. */
const TABS: Readonly<Record<ChatTab, TabRow>> = {
  [TAB.WORLD]: { label: 'CHAT_TYPE_WORLD', channel: CHANNEL.CHANNEL_WORLD },
  [TAB.FRIEND]: { name: '私聊' },
  [TAB.FAIRY_AU]: { label: 'CHAT_TYPE_UNION', channel: CHANNEL.CHANNEL_UNION },
  [TAB.CROSS]: { label: 'CHAT_TYPE_CROSS', channel: CHANNEL.CHANNEL_CROSS, feature: FEATURE_ID.CHAT_CROSS },
  [TAB.UNIVERSE]: {
    label: 'CHAT_TYPE_UNIVERSE',
    channel: CHANNEL.CHANNEL_UNIVERSE,
    feature: FEATURE_ID.CHAT_UNIVERSE,
  },
  [TAB.SYSTEM]: { name: '系统' },
};
/**
 * These values are also positions in the bar: `selectedIndex` and `cellAt` take them as they are.
 * They have to run 0, 1, 2 in this order, or dots and locks land on the wrong tab.
 */
const ALL_TABS = Object.values(TAB);

const NO_PARTNER = '请先选择一位好友';
const NOTHING_SAID = '请输入内容';

type Page = DisplayNode & { open(friend?: number): void; scrollToNewest?(): void };

export interface ChatView extends Skin<'ChatSkin'> {}
export class ChatView extends BaseView {
  currentTab: ChatTab = TAB.WORLD;
  /** Who reads what the player says among friends; 0 for nobody. */
  privateTarget = 0;
  /**
   * Shared by all channels, so a line in one holds back the next in another. Lines to friends
   * neither set it nor wait for it.
   */
  lastSendTime = Number.NEGATIVE_INFINITY;

  private readonly speech: SpeechBar;
  /**
   * A page is made on the first visit to its tab and used again after that.
   */
  private readonly pages = new Map<ChatTab, Page>();

  constructor() {
    super();
    this.skinName = 'ChatSkin';
    this.speech = new SpeechBar(this.speechGrp, this.pageGrp, this.sendText.bind(this));
    UIUtil.onChange(this.tabBar, this.onTabChosen, this);
    // The hand goes on from the line to what sends it.
    this.speechGrp.textInput.on('change', () => tell(MessageConst.JUMP_GUIDE, 'CHAT_WIN'));
    keepFresh(this, this.refreshRedDots, this.refreshSpeech);
    listen(this, { [MessageConst.FRIEND_CHAT_LIST_CHANGE]: () => chatCtrl().requestFriendInfo() });
  }

  override onEnter(): void {
    GameGlobal.viewer.hide('CHAT_BUTTON_VIEW');
  }

  override onExit(): void {
    GameGlobal.viewer.getView('CHAT_BUTTON_VIEW')?.show();
    tell(MessageConst.CHAT_CHECK_TIP);
  }

  override onOpen(tab: ChatTab = TAB.WORLD, friend = 0): void {
    // 0 means that no friend was named, and an earlier choice stays.
    if (friend) this.privateTarget = friend;
    this.showTab(tab);
  }

  override findHandPart(): DisplayNode {
    return this.speech.nextPart;
  }

  // ---- tabs

  private onTabChosen(): void {
    const tab = this.tabBar.selectedIndex as ChatTab;
    // The bar has already moved its selection when this runs, so a closed tab is undone by setting
    // the index back to the tab that still shows.
    if (isOpen(tab, true)) {
      // `currentTab` is still the tab being left. Going from friends to a channel keeps the
      // friend, but the next choice in the bar clears him, so the friends' tab opens with nobody
      // chosen. `onOpen` doesn't pass through here, and so can open that tab with a friend.
      if (this.currentTab !== TAB.FRIEND) this.privateTarget = 0;
      this.showTab(tab);
    } else this.tabBar.selectedIndex = this.currentTab;
  }

  /** Channels may open while the player is here. */
  private showTabs(): void {
    this.tabBar.items = ALL_TABS.map(kind => {
      const { label, name = '' } = TABS[kind];
      return { name: label ? getText(label) : name, isLocked: !isOpen(kind) };
    });
    for (const kind of ALL_TABS) UIUtil.setGray(this.tabBar.cellAt(kind), !isOpen(kind));
  }

  private showTab(tab: ChatTab): void {
    this.currentTab = tab;
    this.tabBar.selectedIndex = tab;
    this.showTabs();
    this.speech.hideStickers();
    this.speechGrp.visible = tab !== TAB.SYSTEM;
    const page = this.pages.get(tab) ?? this.makePage(tab);
    this.pages.set(tab, page);
    this.pageGrp.removeChildren();
    this.pageGrp.addChild(page);
    // Opened on each visit, not just when it is made, so a page that was kept also learns the
    // friend of this moment.
    page.open(this.privateTarget);
    this.chooseReader();
    this.refreshRedDots();
    this.refreshSpeech();
  }

  private makePage(tab: ChatTab): Page {
    const { channel } = TABS[tab];
    if (channel !== undefined) return new ChatWorldView(channel);
    if (tab === TAB.SYSTEM) return new ChatSystemView();
    // The page reports the friend that was picked, and the reader changes without the tab being
    // shown anew.
    return new ChatFriendView(friend => {
      this.privateTarget = friend;
      this.chooseReader();
    });
  }

  private chooseReader(): void {
    const { currentTab, privateTarget } = this;
    const isPrivate = currentTab === TAB.FRIEND;
    // The words in front keep friend 3 and tab 3 apart, as `friend 3` and `tab 3`.
    this.speech.writeTo(isPrivate ? (privateTarget ? `friend ${privateTarget}` : '') : `tab ${currentTab}`);
  }

  /** Never on the tab that shows. */
  private refreshRedDots(): void {
    for (const tab of ALL_TABS) {
      const { channel } = TABS[tab];
      // A tab without a channel falls to the second test, which only the friends' tab can pass, so
      // the server's news gets no dot.
      const hasNew = channel
        ? chat().channelHasNew(channel)
        : tab === TAB.FRIEND && chat().hasNewPrivateLines();
      UIUtil.setRedDot(this.tabBar.cellAt(tab), hasNew && tab !== this.currentTab);
    }
  }

  // ---- speaking

  private refreshSpeech(): void {
    showBarrier(this.speechGrp.sendBtn, () => {
      // The button is marked only while `barrier` stands; a blank line or a pause alone leaves it
      // unmarked and is told on sending. The words come from `obstacleTo`, though, so a player
      // held back by `barrierToSpeak` who has typed nothing is asked for text first.
      const text = this.barrier && this.obstacleTo(this.speechGrp.textInput.text);
      return text ? { text } : undefined;
    });
    this.speech.tellObstacle(this.barrier?.text);
  }

  /** Nobody would hear it. */
  private get barrierToBeHeard(): Barrier | undefined {
    const isGuild = this.currentTab === TAB.FAIRY_AU;
    // The first that applies is told. On the guild's tab a player whose `unionId` is 0 gets
    // NO_GUILD, and `barrierToChat` isn't asked.
    return (
      unless(!this.isPrivate || this.privateTarget > 0, NO_PARTNER) ??
      unless(!isGuild || player().unionId > 0, NO_GUILD) ??
      barrierToChat()
    );
  }

  /** Whatever the player has to say. */
  private get barrier(): Barrier | undefined {
    // Lines to friends are spared `barrierToSpeak`; a channel has to pass both.
    return this.barrierToBeHeard ?? (this.isPrivate ? undefined : barrierToSpeak());
  }

  private get isPrivate(): boolean {
    return this.currentTab === TAB.FRIEND;
  }

  /** Channel and friend are those of this moment, whenever the host answers. */
  sendText(text: string, isSticker: boolean): void {
    this.speech.hideStickers();
    const { currentTab, privateTarget } = this;
    const obstacle = this.obstacleTo(text);
    if (obstacle !== null) {
      GameGlobal.tips.refuse(obstacle);
      return;
    }
    const { channel } = TABS[currentTab];
    // Set only once nothing stands in the way, so a refused line doesn't start the pause again.
    if (channel !== undefined) this.lastSendTime = clock.now;
    if (channel === undefined)
      this.speech.speak(text, isSticker, {
        send: content => chatCtrl().sendPrivateLine(privateTarget, content),
        answer: SC_RECEIVE_FRIEND_MESSAGE,
        fits: ({ id }) => id === privateTarget,
      });
    else
      this.speech.speak(text, isSticker, {
        send: content => {
          chatCtrl().sendChatLine(channel, content);
          // Looked up by the tab the line was sent from, which need not be the one that shows; a
          // page that can't scroll is passed over.
          this.pages.get(currentTab)?.scrollToNewest?.();
        },
        answer: SC_CHAT_ITEM_DATA,
        // The channel's message brings everybody's lines, so only one from the player himself
        // counts as the answer.
        fits: ({ line }) => line.senderId === player().roleId,
      });
  }

  /** Why the player can't say it now. His level comes last. */
  private obstacleTo(text: string): string | null {
    // The order decides what the player hears: a line that would reach nobody, then a blank one,
    // then the pause, then `barrierToSpeak`. Someone who is both too quick and held back by the
    // last is told of the pause.
    const { barrierToBeHeard } = this;
    if (barrierToBeHeard) return barrierToBeHeard.text;
    if (isBlankText(text)) return NOTHING_SAID;
    // Friends and debug mode skip the pause but not the barrier after it: null lets `??` go on to
    // `barrier`.
    const mayHurry = this.isPrivate || GameGlobal.platform.isDebug();
    return (mayHurry ? null : tooSoon(this.lastSendTime)) ?? this.barrier?.text ?? null;
  }
}

/** Whether the player may look at the tab. */
function isOpen(tab: ChatTab, tip = false): boolean {
  // A tab without a feature is open to everyone. `tip` is true just for a tab the player has
  // chosen, and stays false while the bar is drawn, which asks about each tab.
  const { feature } = TABS[tab];
  return feature === undefined || common().isSystemOpen(feature, tip);
}
