/** Looks for a player by name, to help or to be helped. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { arenaCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { ArenaConst } from '#data/const/ArenaConst';
import type { Reply } from '#game/model/Reply';

/**
 * Asks for a name, has the server search for it and passes the result on to the window that lists
 * the players found. The opener's flag says which side the player is on, and the search asks for
 * the opposite side. The answer comes back as a message, not as a result of the request, so search
 * and onFound meet only through listen.
 */
const { HELPED, HELPER } = ArenaConst.FIND_HELP;
const NOBODY = '没有找到这位道友';

export interface FindHelpView extends Skin<'FindHelpSkin'> {}
export class FindHelpView extends BaseView {
  private isHelper = false;

  constructor() {
    super();
    this.skinName = 'FindHelpSkin';
    UIUtil.onTap(this.noBtn, this.close, this);
    UIUtil.onTap(this.yesBtn, this.search, this);
    listen(this, { [MessageConst.DEVIL_PALACE_FIND_DATA]: this.onFound });
  }

  override onOpen(isHelper: boolean): void {
    this.isHelper = isHelper;
  }

  private search(): void {
    const name = this.nameInput.text;
    // Spaces alone count as no name, and nothing is sent.
    if (!name.trim()) GameGlobal.tips.refuseEntry(getText('ENTER_PLAYER_NAME'));
    else arenaCtrl().requestFindPlayerByName(this.isHelper ? HELPED : HELPER, name);
  }

  private onFound(found: Reply<'SC_UNIVERSE_FINDINFO'>): void {
    // With nobody found the window stays open for another name; otherwise the whole reply goes on,
    // since the next window needs its type as well as its players.
    if (found.players.length === 0) GameGlobal.tips.refuse(NOBODY);
    else this.closeThen(() => GameGlobal.viewer.show('TRIAL_FINDINFO_VIEW', found));
  }
}
