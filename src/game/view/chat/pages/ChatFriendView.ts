/** The talks with friends: a tab for each, and the lines of the chosen one. */
import { MessageConst } from '#core/const/MessageConst';
import { chat, chatCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Component, clock } from '#engine';
import { centreChosen } from '../../common/parts/choices.ts';
import { FollowNewest } from '../../common/parts/FollowNewest.ts';
import { ChatFriendRender, type FriendLine } from '../lines/ChatFriendRender.ts';
import { ChatFriendHeadTab } from './ChatFriendHeadTab.ts';

const isFriend = (id: number): boolean => chat().getFriend(id) !== null;

export interface ChatFriendView extends Skin<'ChatFriendSkin'> {}
export class ChatFriendView extends Component {
  /** Who reads what the player says; 0 for nobody. */
  friend = 0;
  /** He may be gone when it is needed. */
  private friendName = '';
  /** Who was chosen is no friend any more. Nobody takes his place by himself: the player may be about to say something. */
  private hasLeft = false;
  private readonly follower: FollowNewest;
  private readonly onChosen: (friend: number) => void;

  constructor(onChosen: (friend: number) => void) {
    super();
    this.skinName = 'ChatFriendSkin';
    this.onChosen = onChosen;
    this.friendsGrp.friendBar.itemRenderer = ChatFriendHeadTab;
    this.linesScr.lineList.itemRenderer = ChatFriendRender;
    this.follower = new FollowNewest(this.linesScr);
    UIUtil.onChange(this.friendsGrp.friendBar, () =>
      this.choose(this.friendsGrp.friendBar.selectedItem as number),
    );
    for (const button of [this.friendsGrp.friendsBtn, this.emptyGrp.chooseBtn])
      UIUtil.onTap(button, this.showFriends, this);
    listen(this, {
      [MessageConst.FRIEND_CHAT_LIST_CHANGE]: friend => this.openConversation(friend, false),
      [MessageConst.CLOSE_FRIEND_ONE]: this.closeTab,
      [MessageConst.FRIENDS_DATA_CHANGE]: this.refreshTabs,
      [MessageConst.FRIENDS_APPLY_CHANGE]: () => chatCtrl().requestFriendInfo(),
    });
  }

  /** Whenever its tab is chosen; without a friend the talk goes on that was last on the screen. */
  open(friend = 0): void {
    const model = chat();
    const known = LocalDataUtil.getRoleValue<number[]>('CHAT_FRIENDS_LIST', []);
    if (known.length > 0) model.privateChatTabs = known;
    this.keepTabs([...model.privateChatTabs, ...model.getNewPrivateIds()]);
    if (friend) this.openConversation(friend, true);
    else {
      this.hasLeft = false;
      this.refreshTabs();
    }
  }

  openConversation(friend: number, select: boolean): void {
    this.keepTabs([...chat().privateChatTabs, friend]);
    if (select) this.choose(friend);
    else this.refreshTabs();
  }

  /** Whichever goes, the place before the chosen one is chosen; the first place stays. */
  closeTab(friend: number): void {
    const place = Math.max(0, this.friendsGrp.friendBar.selectedIndex - 1);
    this.keepTabs(chat().privateChatTabs.filter(id => id !== friend));
    this.choose(chat().privateChatTabs[place] ?? 0);
  }

  /** Who is no friend any more has no tab. */
  private keepTabs(ids: readonly number[]): void {
    const tabs = [...new Set(ids)].filter(isFriend);
    chat().privateChatTabs = tabs;
    LocalDataUtil.setRoleValue('CHAT_FRIENDS_LIST', tabs);
  }

  private choose(friend: number): void {
    if (friend !== this.friend) this.follower.showNewest();
    this.friend = friend;
    this.hasLeft = false;
    this.refreshTabs();
    // A new tab has its place then.
    clock.later(() => centreChosen(this.friendsGrp.friendBar));
  }

  private refreshTabs(): void {
    this.keepTabs(chat().privateChatTabs);
    const tabs = chat().privateChatTabs;
    if (this.friend && !tabs.includes(this.friend)) {
      GameGlobal.tips.say(`${this.friendName}已不在你的好友之列`);
      this.friend = 0;
      this.hasLeft = true;
    }
    if (!this.friend && !this.hasLeft) this.friend = tabs[0] ?? 0;
    this.friendName = chat().getFriendName(this.friend) ?? '';
    this.onChosen(this.friend);
    this.showLines();
    this.friendsGrp.friendBar.items = tabs;
    this.friendsGrp.friendBar.selectedIndex = tabs.indexOf(this.friend);
    this.friendsGrp.visible = tabs.length > 0;
    this.emptyGrp.visible = tabs.length === 0;
  }

  private showLines(): void {
    const { friend } = this;
    this.linesScr.lineList.items = chat()
      .getPrivateLines(friend)
      .map((line): FriendLine => ({ ...line, friend }));
    chat().markPrivateRead(friend);
  }

  private showFriends(): void {
    GameGlobal.viewer.close('CHAT_WIN', true);
    GameGlobal.viewer.show('FRIENDS_VIEW');
  }
}
