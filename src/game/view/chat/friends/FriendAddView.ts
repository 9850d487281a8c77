/** Finds players by their names, and recommends some. */
import { BaseActView } from '#core/base/BaseActView';
import { MessageConst } from '#core/const/MessageConst';
import { chat, chatCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { clock } from '#engine';
import type { PlayerRecord } from '#game/model/ChatModel';
import { SEPARATOR } from '#rules/chat/links';
import { type FriendEntry, FriendInfoRender } from './FriendInfoRender.ts';

/**
 * Shows one list of players at a time, either recommendations or what a search has found, and
 * showsFound tells which. Requests go out through chatCtrl, and the answers are read from the chat
 * model when its news arrives. Entering the tab or searching for an empty name leads back to
 * recommendations. Search results switch the list over, and recommendations that come after them
 * are not drawn.
 */
const FOUND = '搜索结果';
const BAD_NAME = '名字中含有敏感词';
/** Milliseconds between two searches. */
const PAUSE = 1000;

export interface FriendAddView extends Skin<'FriendAddSkin'> {}
export class FriendAddView extends BaseActView {
  private showsFound = false;

  constructor() {
    super();
    this.skinName = 'FriendAddSkin';
    this.personList.itemRenderer = FriendInfoRender;
    UIUtil.onTap(this.searchBtn, this.onSearchTap, this);
    listen(this, {
      [MessageConst.FRIENDS_FIND_DATA_CHANGE]: this.showSearchResults,
      [MessageConst.FRIENDS_RECOMMAND_DATA_CHANGE]: this.showRecommendations,
      [MessageConst.FRIENDS_DATA_CHANGE]: this.onSnapshot,
    });
  }

  /** Whenever its tab is chosen. */
  override enter(): void {
    this.nameInput.text = '';
    this.recommend();
  }

  private recommend(): void {
    // Cleared first, because showRecommendations draws nothing while it is true.
    this.showsFound = false;
    this.titleLbl.text = getText('RECOMMENDED_FRIENDS');
    // The people already in the model fill the list until the request is answered.
    this.showRecommendations();
    chatCtrl().requestRecommendations();
  }

  private onSnapshot(): void {
    // A hidden panel asks for nothing; enter requests recommendations when the tab is chosen.
    if (!this.visible) return;
    if (this.showsFound) this.showSearchResults();
    else chatCtrl().requestRecommendations();
  }

  private onSearchTap(): void {
    const { platform, tips } = GameGlobal;
    const name = this.nameInput.text;
    // Locked before the name is looked at, so a refused name waits out the second as well.
    this.searchBtn.enabled = false;
    clock.after(PAUSE, () => {
      this.searchBtn.enabled = true;
    });
    // A name with the separator of links in it gets the same answer as an empty one.
    if (name === '' || name.includes(SEPARATOR)) {
      tips.refuseEntry(getText('ENTER_PLAYER_NAME'));
      this.recommend();
    } else if (TextUtil.hasSensitive(name)) tips.refuseEntry(BAD_NAME);
    else platform.checkText(name, () => chatCtrl().searchPlayer(name));
  }

  private showSearchResults(): void {
    // Set when results are shown and not at the tap, so recommendations stay in place while a
    // search is under way.
    this.showsFound = true;
    this.titleLbl.text = FOUND;
    this.showPeople(chat().searchResults);
  }

  /** They may come after the player has begun to search. */
  private showRecommendations(): void {
    if (!this.showsFound) this.showPeople(chat().recommendedPlayers);
  }

  private showPeople(people: readonly PlayerRecord[]): void {
    this.personList.items = people.map((person): FriendEntry => ({ kind: 'stranger', person }));
    this.emptyGrp.visible = people.length === 0;
  }
}
