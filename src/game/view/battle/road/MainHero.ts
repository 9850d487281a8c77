/** A hero of the line-up on its way. It stands on the point where it is placed. */

import { heroes } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { filled } from '#core/utils/filled';
import { ArtConst } from '#data/const/ArtConst';
import type { ValueOf } from '#data/const/ValueOf';
import { Group, Image, stopTweens, tween } from '#engine';
import { HeroAnim } from '../../hero/HeroAnim.ts';
import { HeroGHcompItem } from '../../hero/HeroGHcompItem.ts';

const { ACTION, IMAGE } = ArtConst;

/** Of all figures on the road. */
export const ROAD_SCALE = 0.5;
export const Facing = { LEFT: 3, RIGHT: 4 } as const;
export type Facing = ValueOf<typeof Facing>;

type Action = (typeof ACTION)['WALK' | 'IDLE' | 'ATTACK'];

export class MainHero extends Group {
  private readonly halo = filled(new HeroGHcompItem(), { scaleX: 0.5, scaleY: 0.25 });
  private readonly shadow: Image;
  private readonly figure: HeroAnim;
  private readonly alert: Image;
  /**
   * What the hero should be doing now, remembered here because the figure may still be loading
   * when `act` is called.
   */
  private action: Action = ACTION.WALK;

  constructor(figure: number) {
    super();
    this.width = this.height = 1;
    // Children are drawn in the order they are added: halo and shadow under the figure, the alert
    // over it.
    this.addChild(this.halo);
    this.shadow = this.addChild(
      filled(new Image(`img_shadow${IMAGE}`), { x: -30, y: -8, scaleX: ROAD_SCALE, scaleY: ROAD_SCALE }),
    );
    this.figure = this.addChild(filled(new HeroAnim(), { scaleX: ROAD_SCALE, scaleY: ROAD_SCALE }));
    this.alert = this.addChild(filled(new Image(`img_alert${IMAGE}`), { x: -11, y: -150, alpha: 0 }));
    this.halo.start();
    this.showHalo();
    keepFresh(this, this.showHalo);
    this.on('removed', this.dismiss, this);
    this.setFigure(figure);
  }

  setFigure(figure: number, action: Action = ACTION.WALK): void {
    this.action = action;
    // Reads the field, not the parameter: if `act` asks for IDLE while a walking figure loads, it
    // stands idle once it is there.
    this.figure.playFigure(figure, () => this.figure.playAction(this.action));
  }

  /** Without end, also if the figure is still to come. */
  act(action: Action): void {
    this.action = action;
    this.figure.playAction(action);
  }

  setFacing(facing: Facing): void {
    // Mirrors the figure alone; shadow and alert stay as they are.
    this.figure.scaleX = facing === Facing.LEFT ? -ROAD_SCALE : ROAD_SCALE;
  }

  showAlert(): void {
    const { alert } = this;
    // Encounter may call this again after 650 ms while the tween takes 700, so the earlier one
    // must not go on changing the same values. Left to finish, the alert stays visible until
    // `hideAlert`.
    stopTweens(alert);
    alert.alpha = 0;
    alert.scaleX = alert.scaleY = ROAD_SCALE;
    tween(alert)
      .to({ alpha: 1 }, 500)
      .to({ alpha: 0.1, scaleX: 0.25, scaleY: 0.25 }, 200)
      .set({ alpha: 1, scaleX: ROAD_SCALE, scaleY: ROAD_SCALE });
  }

  hideAlert(): void {
    stopTweens(this.alert);
    this.alert.alpha = 0;
  }

  /** Only whoever wears one has a halo; the others throw a shadow. */
  private showHalo(): void {
    // The id is not asked for by figure, so the whole party shows the same halo, or shadows.
    const { bkModelId } = heroes();
    this.halo.visible = bkModelId > 0;
    this.shadow.visible = !this.halo.visible;
    this.halo.setImage(ConfigUtil.getField('DECORATE_FIG', bkModelId, 'image', ''));
  }

  /**
   * Ends what the constructor started. A removed hero is not put back: Path builds new ones.
   */
  private dismiss(): void {
    this.halo.stop();
    stopTweens(this.alert);
    this.figure.release();
  }
}
