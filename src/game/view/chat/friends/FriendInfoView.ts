/** A list of the friends window: friends, those who want to be, or those who are blocked. */
import { BaseActView } from '#core/base/BaseActView';
import { MessageConst } from '#core/const/MessageConst';
import { chat, chatCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { listen } from '#core/news';
import type { PlayerRecord } from '#game/model/ChatModel';
import { BlackListRender } from './BlackListRender.ts';
import { type FriendEntry, FriendInfoRender } from './FriendInfoRender.ts';

/**
 * One panel class serves three lists: the key given to the constructor picks the row renderer, the
 * text for an empty list and the function that reads the people. read runs again at each showList,
 * so what is drawn comes from the chat model as it stands then. Friends and applicants are wrapped
 * with a kind, while blocked players are passed on as bare records.
 */
const LISTS = {
  friends: { empty: '还没有好友，去添加几位吧', read: () => entries('friend', chat().friends) },
  applications: {
    empty: '没有人申请成为你的好友',
    read: () => entries('applicant', chat().friendApplications),
  },
  blacklist: { empty: '黑名单是空的', read: () => chat().blacklist },
} as const;

function entries(kind: FriendEntry['kind'], people: readonly PlayerRecord[]): FriendEntry[] {
  return people.map(person => ({ kind, person }));
}

export interface FriendInfoView extends Skin<'FriendInfoSkin'> {}
export class FriendInfoView extends BaseActView {
  private readonly list: keyof typeof LISTS;

  constructor(list: keyof typeof LISTS) {
    super();
    this.skinName = 'FriendInfoSkin';
    this.list = list;
    // Has to agree with what read returns: BlackListRender takes a PlayerRecord, FriendInfoRender
    // a FriendEntry.
    this.personList.itemRenderer = list === 'blacklist' ? BlackListRender : FriendInfoRender;
    this.emptyGrp.emptyLbl.text = LISTS[list].empty;
    keepFresh(this, this.showList);
    // This news only leads to a request for the data; it draws nothing itself.
    listen(this, { [MessageConst.FRIENDS_APPLY_CHANGE]: () => chatCtrl().requestFriendInfo() });
  }

  override refresh(): void {
    this.showList();
  }

  showList(): void {
    const people = LISTS[this.list].read();
    this.personList.items = people;
    this.emptyGrp.visible = people.length === 0;
  }
}
