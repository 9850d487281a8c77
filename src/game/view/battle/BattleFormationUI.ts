/** The battle formation: the player drags heroes from place to place. The server moves them. */

import { BaseView } from '#core/base/BaseView';
import { chatCtrl, heroCtrl, heroes } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { codeText } from '#core/getText';
import { TIP_RED } from '#core/tips/meanings';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ChatConst } from '#data/const/ChatConst';
import { warning } from '#game/model/common/Barrier';
import { barrierToRepeat } from '#game/model/common/barrierToRepeat';
import { barrierToSpeak } from '#game/model/common/barrierToSpeak';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { linkMarker } from '#rules/chat/links';
import { Formation } from './Formation.ts';

/** Milliseconds between two shares. */
const SHARE_PAUSE = 4000;
const SHARED_LINE = linkMarker(ChatConst.NOTICE_KIND.BUZHEN_INFO, '我的阵容已排好，欢迎各位道友前来切磋！');
const TOO_SOON = '刚刚分享过，请稍后再试';
/** The number of the text. */
const SHARED = 3054;

export interface BattleFormationUI extends Skin<'BattleFormationSkin'> {}
/**
 * Dragging changes nothing here by itself: Formation reports the hero and the target place, the
 * move is sent to the server, and the places are read again from heroes() on refresh.
 */
export class BattleFormationUI extends BaseView {
  private readonly formation: Formation;
  /**
   * Server time of the last share, 0 before the first. It lives in this view and is not stored.
   */
  private lastShareTime = 0;

  constructor() {
    super();
    this.skinName = 'BattleFormationSkin';
    this.formation = new Formation(
      this.slotLayer,
      position => heroes().getFormationHeroAt(position),
      ({ id }, _, to) => heroCtrl().sendFormationMove(id, to),
    );
    UIUtil.onTap(this.shareBtn, this.onShareTap, this);
    // Being unable to speak in the chat comes first; only then is the pause since the last share
    // looked at, and that counts as a warning.
    keepBarrier(
      this.shareBtn,
      () => barrierToSpeak() ?? warning(barrierToRepeat(this.lastShareTime, SHARE_PAUSE, TOO_SOON)),
    );
    keepFresh(this, () => this.formation.refresh());
  }

  override onEnter(): void {
    // Decided at each entry, so a changed setting shows the next time the view comes up.
    this.shareBtn.visible = !GameGlobal.settings.restricted;
  }

  override onExit(): void {
    this.formation.release();
  }

  private onShareTap(): void {
    const { tips } = GameGlobal;
    // Noted as the line is sent, without waiting for an answer, so the pause of 4000 ms runs from
    // the tap.
    this.lastShareTime = Util.serverNow();
    chatCtrl().sendChatLine(ChatConst.CHANNEL.CHANNEL_WORLD, SHARED_LINE);
    tips.say(codeText(SHARED), TIP_RED);
  }
}
