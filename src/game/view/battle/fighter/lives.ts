/** How a fighter falls and comes back, and the shields that keep it from that. */

import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ArtConst } from '#data/const/ArtConst';
import { BattleConst } from '#data/const/BattleConst';
import { ease, stopTweens, tween } from '#engine';
import type { BattleHeroUI } from '../BattleHeroUI.ts';
import { playClip } from './playClip.ts';

/** Milliseconds. */
const DEATH = 1000;
const RISE = 150;
/** A shield is shown up to this share of the life. */
const WIDEST_SHIELD = 0.5;

export const lives = {
  /** A ghost stays, and may come back. */
  die(this: BattleHeroUI, asGhost: boolean): void {
    const { figure, figureGroup } = this;
    this.deadFlag = true;
    this.hp = 0;
    this.clearBuffs();
    stopTweens(this);
    stopTweens(figure);
    this.resetHome();
    this.infoGroup.visible = this.shadow.visible = false;
    // The last blow is still to be seen.
    this.aura.removeFromParent();
    figure.x = 0;
    figure.act(ArtConst.ACTION.DIE);
    tween(figure)
      .to({ y: -RISE, alpha: 0 }, DEATH / this.playerSpeed, ease.cubicIn)
      .call(() => {
        this.ghostMark.visible = asGhost;
        figure.vanish(() => {
          figureGroup.removeChildren();
          this.visible = asGhost;
        });
      });
    GameGlobal.messager.dispatch(MessageConst.BATTLE_HERO_DATA, this.pos, this.isEnemy);
  },

  revive(this: BattleHeroUI): void {
    const { figure, figureGroup } = this;
    this.deadFlag = false;
    playClip(ArtConst.REVIVE_CLIP, this, {
      scaleX: 1.2,
      scaleY: 1.2,
      speed: this.playerSpeed,
      onEnd: () => {
        stopTweens(figure);
        figure.y = 0;
        figure.alpha = 1;
        figureGroup.addChild(figure);
        this.infoGroup.visible = this.shadow.visible = true;
        this.ghostMark.visible = false;
        this.playIdle();
      },
    });
  },

  shareOfLife(this: BattleHeroUI, points: number): number {
    const { maxLife } = this.lifeBar;
    return maxLife > 0 ? this.battleModel.toldLife(points) / maxLife : 0;
  },

  /** Made of the fighter's own health. */
  showBloodShield(this: BattleHeroUI, value: number): void {
    this.shieldBar.visible = value > 0;
    this.shieldBar.value = 100 * this.shareOfLife(value);
  },

  /** All others together. */
  showShields(this: BattleHeroUI, value: number): void {
    this.shieldTotalStrip.width = this.barGroup.width * Math.min(this.shareOfLife(value), WIDEST_SHIELD);
    if (value > 0) this.showEffect(BattleConst.BUFF.HUDUN);
    else this.removeEffect(BattleConst.BUFF.HUDUN);
  },
};
