/** The hub of another centre, in which an invader stands: from here he goes on to its maps, or home. */

import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen, tell } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ArenaConst } from '#data/const/ArenaConst';
import { GameConst } from '#data/const/GameConst';
import { stopTweens, tween } from '#engine';
import { realms } from '../universe/realms.ts';
import { UniverseBaseMain } from '../universe/UniverseBaseMain.ts';
import { RULES, WAR_LOG } from './centres.ts';

/**
 * Adapts the inherited hub for a player who stands in another centre. The constructor hides what
 * belongs at home and wires the buttons; opening draws the centre and starts a blinking marker,
 * and the exit stops it. The position is read from the arena state at each refresh. A map message
 * either refreshes the centre or, once the invasion is over for him, changes to the main hub.
 */
const { PLANES } = GameConst.REALM;
const BLINK_TIME = 1000;

export class AlienInvasionMain extends UniverseBaseMain {
  constructor() {
    super();
    const { bottomGrp, topGrp } = this;
    // These belong to the hub at home.
    const atHome = [
      topGrp.trialBtn,
      topGrp.replayBtn,
      topGrp.resetBtn,
      topGrp.attrList,
      topGrp.officialGrp,
      this.alienGrp,
      this.clipGrp4,
      this.teamGrp,
      this.pieceGrp9,
      this.glowImg,
    ];
    for (const part of atHome) setShown(part, false);
    setShown(topGrp.centreGrp, false);
    topGrp.titleLbl.text = getText('ALIEN_INVASION');
    // Copies the fields of WAR_LOG onto the button, replacing its own values of the same names.
    Object.assign(topGrp.logBtn, WAR_LOG);
    bottomGrp.reentryLbl.text = '任选一界进入，穿过异界之门便是灵核所在';
    // Island i opens the map of realm i, so the two lists must keep the same order.
    realms.forEach(({ mapId }, i) => {
      UIUtil.onTapScale(this.islands[i]?.enterBtn, () =>
        GameGlobal.viewer.open('UNIVERSE_ENTER_VIEW', mapId),
      );
    });
    UIUtil.onTap(topGrp.logBtn, () => GameGlobal.viewer.show('ALIEN_INVASION_LOG_VIEW'));
    UIUtil.onTap(topGrp.ruleBtn, () => Util.showRuleText(RULES, getText('ALIEN_INVASION')));
    UIUtil.onTap(bottomGrp.backBtn, this.onLeaveTap, this);
    listen(this, { [MessageConst.ALIEN_INVASION_MAPINFO]: this.checkCentre });
  }

  override onOpen(): void {
    this.showNeeds();
    this.refreshCentre();
    const { blinkMarker } = this;
    // Ends a loop left from an earlier opening, so that two never drive the same alpha.
    stopTweens(blinkMarker);
    blinkMarker.visible = true;
    tween(blinkMarker, { loop: true }).to({ alpha: 0.3 }, BLINK_TIME).to({ alpha: 1 }, BLINK_TIME);
  }

  override onExit(): void {
    // The loop has no end of its own and would go on after the window is left.
    stopTweens(this.blinkMarker);
    super.onExit();
  }

  refreshCentre(): void {
    // Centre 0 stands in while no position is known.
    this.showCentre(arena().invasionPosition?.centreId ?? 0);
  }

  /** The stay is over, or the invasion is. */
  private checkCentre(): void {
    if (arena().isInInvasion) this.refreshCentre();
    else tell(MessageConst.CHANGE_MODULE, 'UNIVERSE_MAIN_WIN');
  }

  private onLeaveTap(): void {
    // The request goes out first, and the module changes at once without waiting for an answer.
    arenaCtrl().requestInvasionMapSwitch(PLANES, ArenaConst.MAP_SWITCH.LEAVE);
    tell(MessageConst.CHANGE_MODULE, 'UNIVERSE_MAIN_WIN');
  }
}
