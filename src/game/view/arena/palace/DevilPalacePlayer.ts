/** A player in the palace of silence. On the upper floor a tap on him leads to a fight. */

import { MessageConst } from '#core/const/MessageConst';
import { battleCtrl, battles, heroes, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { ArenaConst } from '#data/const/ArenaConst';
import { BattleConst } from '#data/const/BattleConst';
import { farName } from '#data/const/farName';
import { Component, stopTweens, tween } from '#engine';
import type { PalaceUnit } from '#game/model/arena/DevilPalaceState';
import { unless } from '#game/model/common/Barrier';
import type { RoleCard } from '#game/model/PlayerModel';
import type { MapPopup } from '#game/view/common/map/MapPopup';
import type { Walker } from '#game/view/common/map/steps';
import { FOOT } from '#game/view/common/map/WalkingMap';
import { HeroAnim } from '#game/view/hero/HeroAnim';
import { PACE } from './PalaceWalk.ts';

/**
 * Draws one player on the palace map, either the user's own figure or somebody else's, and turns a
 * touch on another player into a popup that offers a battle. `setUnit` fills in the name, place
 * and figure and ends in `setStatus`, which stores the unit. The touch handler and the card
 * listener work from that stored unit later, so they see the newest status. Walking is a tween
 * that `walkTo` starts and that ends in the idle animation.
 */
const { PALACE_PVP } = BattleConst.BATTLE_TYPE;

const { BEATEN, FIGHTING } = ArenaConst.PALACE_STATE;

const OWN_COLOUR = 0xf4d58a;
/** Somebody of whom nothing is known yet. */
const STRANGER = 53_306;

/** Another player, wherever he is tapped. */
export function challenge(role: number, server: number, name: string): void {
  // The challenge below carries only the role and the name, so the server is handed over
  // separately and beforehand.
  battles().rememberOpponentServer(role, server);
  battleCtrl().challenge(PALACE_PVP, role, { back: 'DEVIL_PALACE_UI', opponent: name });
}

/**
 * Merges with the class below, so that parts of the skin such as `nameLbl` are typed members
 * without being declared as fields.
 */
export interface DevilPalacePlayer extends Skin<'PalacePlayerSkin'> {}
export class DevilPalacePlayer extends Component implements Walker {
  private unit: PalaceUnit | null = null;
  private isAttackable = false;
  private readonly figure = new HeroAnim();
  private readonly popup: MapPopup | null;

  /** The player's own figure has no popup. */
  constructor(popup: MapPopup | null = null) {
    super();
    this.popup = popup;
    this.skinName = 'PalacePlayerSkin';
    this.figureGrp.addChild(this.figure);
    this.ownImg.visible = this.stateImg.visible = false;
    this.touchable = false;
    this.on('touchBegin', this.onTouch, this);
    // The map below would take it for a place to walk to.
    this.on('tap', event => {
      if (this.isTarget) event.stopPropagation();
    });
    this.on('removed', () => this.figure.release());
    listen(this, { [MessageConst.PLAYER_SPECIA_UPDATE]: this.onCard });
  }

  /** Whoever `stays` is not moved, as he may be on his way. */
  setUnit(unit: PalaceUnit, attackable: boolean, stays = false): void {
    this.isAttackable = attackable;
    this.nameLbl.text = farName(unit);
    this.ownImg.visible = this.isOwn(unit);
    if (this.isOwn(unit)) this.nameLbl.color = OWN_COLOUR;
    if (!stays) {
      // A tween still running would go on writing x and y over the place set here.
      stopTweens(this);
      this.x = unit.x - FOOT.x;
      this.y = unit.y - FOOT.y;
      // Comes before `showCard`, which may put the look from the role's card in place of the plain
      // figure.
      this.figure.playFigure(this.isOwn(unit) ? heroes().shownFigure : STRANGER);
      this.showCard(unit.roleId);
    }
    this.setStatus(unit);
  }

  setStatus(unit: PalaceUnit): void {
    this.unit = unit;
    this.stateImg.visible = unit.status === FIGHTING;
    this.setAlive(unit.status !== BEATEN);
  }

  setAlive(alive: boolean): void {
    UIUtil.setGray(this.figureGrp, !alive);
  }

  setTouchable(flag: boolean): void {
    this.childrenTouchable = flag;
  }

  /** As fast as the player himself. */
  walkTo(x: number, y: number): void {
    const [toX, toY] = [x - FOOT.x, y - FOOT.y];
    stopTweens(this);
    // Compared after the old tween has stopped, with the place he has really reached. A goal
    // straight above or below counts as -1.
    this.setFacing(toX > this.x ? 1 : -1);
    // The time grows with the distance, which keeps the speed even: 30 across and 40 down are 50
    // points and take 50 times `PACE`.
    tween(this)
      .to({ x: toX, y: toY }, PACE * Math.hypot(toX - this.x, toY - this.y))
      .call(this.stopAnimation, this);
  }

  setFacing(side: number): void {
    // A side of 0 would scale the figure to no width at all, so it becomes 1.
    this.figure.scaleX = side || 1;
    this.figure.playMove();
  }

  stopAnimation(): void {
    this.figure.playIdle();
  }

  private isOwn = ({ roleId }: PalaceUnit): boolean => roleId === player().roleId;

  private onCard({ rid }: Partial<RoleCard>): void {
    // The news may concern any role, and before the first `setUnit` there is no unit to compare it
    // with.
    if (this.unit && rid === this.unit.roleId) this.showCard(rid);
  }

  /** The plain figure stays until the card is there, and for those whose card names none. */
  private showCard(role: number): void {
    if (!player().roleCards[role]?.face_model_id || role === player().roleId) return;
    player().showRole(role, { figure: this.figure });
  }

  private get isTarget(): boolean {
    // Somebody who is fighting still counts as a target, so that `onTouch` can tell why he is
    // refused.
    return this.isAttackable && this.popup !== null && this.unit?.status !== BEATEN;
  }

  private onTouch(): void {
    const { popup, unit } = this;
    if (!(unit && popup && this.isTarget)) return;
    GameGlobal.sound.playEffect();
    if (unit.status === FIGHTING) {
      GameGlobal.tips.refuse(getText('DEVIL_PALACE_BATTLE'));
      return;
    }
    // Bound to the unit that was touched, while the barrier below reads `this.unit`, which
    // `setStatus` may have replaced since.
    const attack = () => challenge(unit.roleId, unit.serverId, unit.name);
    // Somebody else may have begun meanwhile.
    const barrier = () => unless(this.unit?.status !== FIGHTING, getText('DEVIL_PALACE_BATTLE'));
    popup.open(this, unit.name, [
      { label: '攻击', barrier, run: attack },
      { label: '取消', run() {} },
    ]);
  }
}
