/** Lies over a thing on the garden's map: what can be done there, what it takes, and who or what stands in its place. */

import { MessageConst } from '#core/const/MessageConst';
import { garden, items } from '#core/features';
import { tell } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ArtConst } from '#data/const/ArtConst';
import { ColorConst } from '#data/const/ColorConst';
import { GardenConst } from '#data/const/GardenConst';
import type { RowOf } from '#data/tables/Tables';
import {
  Component,
  clock,
  type DisplayNode,
  FrameClip,
  Image,
  type MapObject,
  type NodeEvent,
  tween,
} from '#engine';
import type { GardenEvent } from '#game/model/GardenModel';
import { HeroAnim } from '../../hero/HeroAnim.ts';

/**
 * GardenThings.lookAround builds a new one on each call, so update replaces the stored thing each
 * time; a kept one would show an old record.
 */
export interface GardenThing {
  readonly id: number;
  readonly cfg: RowOf<'GARDEN_EVENT_FIG'>;
  /** Nothing has happened there yet without one. */
  readonly data: GardenEvent | null;
}

const { BOX, ENTER_MAP, FISHING, ITEM, OPEN_FOG, SHOP } = GardenConst.CELL_KIND;
const WORDS: Readonly<Record<number, string>> = {
  [BOX]: '开启',
  [ITEM]: '采撷',
  [FISHING]: '垂钓',
  [SHOP]: '换物',
  [OPEN_FOG]: '拨开迷雾',
  [ENTER_MAP]: '前往',
};
const ENOUGH = 0xb8fab4;
const SHORT = 0xff7670;
/** Points from its lower edge. */
const FIGURE_DROP = 15;

/**
 * Merges with the class of the same name, which gives the skin's parts, such as infoGrp and
 * figureGrp, their types.
 */
export interface GardenObjInfoItem extends Skin<'GardenThingSkin'> {}
export class GardenObjInfoItem extends Component {
  private thing: GardenThing | null = null;
  private object: MapObject | null = null;
  private isActive = false;
  private figure: HeroAnim | null = null;
  private clip: FrameClip | null = null;

  /**
   * Both groups get the same two handlers, and these check isActive themselves, so nothing is
   * detached when the figure walks away.
   */
  constructor() {
    super();
    this.skinName = 'GardenThingSkin';
    for (const part of [this.hitGrp, this.infoGrp]) {
      UIUtil.onTap(part, this.onTap, this);
      part.on('touchBegin', this.keepTouch, this);
    }
  }

  /**
   * The size, pivot and place are taken over from the object before the figure or clip is made.
   * The sign then joins the object's own parent, so both share one set of coordinates.
   */
  init(object: MapObject, thing: GardenThing): void {
    this.thing = thing;
    this.object = object;
    this.width = object.width;
    this.height = object.height;
    // The pivot is the middle of the lower edge, which is why x gets half the width added. An
    // object at x 200 with width 100 gives pivot 50 and x 250, so the left edge is at 200 again.
    this.pivotX = object.width / 2;
    this.pivotY = object.height;
    this.x = object.x + object.width / 2;
    this.y = object.y;
    object.parent?.addChild(this);
    this.refreshDisplay();
  }

  /** Shows anew who or what stands there. */
  refreshDisplay(): void {
    const { object, thing } = this;
    if (!thing || !object || !garden().isEventShown(thing.id)) return;
    const { box, effect, kind, model } = thing.cfg;
    // A model comes before a chest, and a chest before an effect; at most one of them is shown.
    if (model) this.showFigure(model, object);
    else if (kind === BOX && box) this.showClip(ArtConst.GARDEN_CHEST + box, ArtConst.ACTION.IDLE, 1);
    else if (effect) this.showClip(ArtConst.PET_FIND_CLIP, ArtConst.ACTION.PLAY, effect);
    // The map's own picture would show behind the figure or chest; an effect leaves it visible.
    object.picture.visible = !model && kind !== BOX;
  }

  /**
   * Decides whether the sign reacts at all: isActive also governs onTap and keepTouch. When it is
   * false the labels are left as they are, since their group is hidden.
   */
  update(thing: GardenThing, isNear: boolean): void {
    this.thing = thing;
    const { cfg, data, id } = thing;
    this.isActive = isNear && garden().isEventShown(id) && !garden().isEventDone(id);
    this.infoGrp.visible = this.isActive;
    if (!this.isActive) return;
    this.infoGrp.nameLbl.text = WORDS[cfg.kind] ?? '';
    this.showCost(cfg);
    // What is left to gather: a count of 3 with 1 in the record gives 2 marks. Without a record
    // nothing has been used yet, and other kinds get 0.
    const uses = cfg.kind === ITEM ? (cfg.count ?? 0) - (data?.count ?? 0) : 0;
    const { marksGrp } = this.infoGrp;
    // The images are made anew only when their number changes, as this runs on each look around.
    if (marksGrp.children.length !== uses) {
      marksGrp.removeChildren();
      for (let use = 0; use < uses; use++) marksGrp.addChild(new Image('garden_use_png'));
    }
    setShown(marksGrp, uses > 0);
  }

  /** Chests show their price in the window that opens them. */
  private showCost({ cost, kind, power = 0 }: GardenThing['cfg']): void {
    const { costImg, costLbl, freeLbl } = this.infoGrp;
    // Power goes before cost, so a thing with both shows only its power. Item 0 stands for no
    // price and brings up the free label instead.
    const [item, count] = power > 0 ? [GardenConst.POWER_ITEM, power] : kind !== BOX && cost ? cost : [0, 0];
    setShown(costImg, item > 0);
    setShown(costLbl, item > 0);
    setShown(freeLbl, item === 0);
    if (item === 0) return;
    costImg.source = UIUtil.iconById(item);
    costLbl.text = String(count);
    costLbl.color = items().hasEnough(item, count, false) ? ENOUGH : SHORT;
  }

  /** It was struck: whoever stands there flinches, and things shake. */
  shake(): void {
    const { figure, object, thing } = this;
    if (!object) return;
    if (thing?.cfg.model && figure) figure.playHurt();
    // With a model the picture is hidden, so the figure has to move; otherwise the map object
    // itself does.
    const target: DisplayNode = thing?.cfg.model && figure ? figure : object;
    // Read before the first move, so that the last leg can end exactly where the target stood.
    const home = target.x;
    tween(target)
      .wait(150)
      .call(() => {
        // The light lasts 300 ms, just as long as the four moves together: 50 + 100 + 100 + 50.
        target.filters = [ColorConst.LIGHTEN];
        clock.after(300, () => {
          target.filters = null;
        });
      })
      .to({ x: home + 10 }, 50)
      .to({ x: home - 10 }, 100)
      .to({ x: home + 10 }, 100)
      .to({ x: home }, 50);
  }

  /** Gives its figure back and leaves the map; it can serve for another thing. */
  release(): void {
    this.figure = HeroAnim.disposeOf(this.figure);
    this.figureGrp.removeChildren();
    this.clip = Util.removeMovieClip(this.clip);
    // Without thing and object, refreshDisplay, shake, onTap and onChestOpened return early until
    // init is called again.
    this.thing = null;
    this.object = null;
    this.isActive = false;
    this.removeFromParent();
  }

  /**
   * Scale and mirroring are set only when the figure is made; later calls just change the model it
   * plays.
   */
  private showFigure(model: number, { mirrored }: MapObject): void {
    if (!this.figure) {
      this.figure = this.figureGrp.addChild(new HeroAnim());
      this.figure.y = -FIGURE_DROP;
      this.figure.scaleY = GardenConst.FIGURE_SCALE;
      this.figure.scaleX = GardenConst.FIGURE_SCALE * (mirrored ? -1 : 1);
    }
    this.figure.playFigure(model);
  }

  private showClip(name: string, action: string, scale: number): void {
    if (this.clip) {
      // While the data is still loading, the callback given to loadMovieClip starts the clip, so
      // there is nothing to play here yet.
      if (this.clip.data) this.clip.play(action, -1);
      return;
    }
    const clip = this.figureGrp.addChild(new FrameClip());
    clip.scaleX = clip.scaleY = scale;
    this.clip = clip;
    clip.on('complete', this.onChestOpened, this);
    Util.loadMovieClip(this, clip, name, () => clip.play(action, -1));
  }

  /** Else the map would take the finger for one that leads the figure. */
  private keepTouch(event: NodeEvent): void {
    if (this.isActive) event.stopPropagation();
  }

  /**
   * Most things report the tap at once, after a check that the player can pay. A chest with a
   * loaded clip first plays its opening, and onChestOpened reports it at the end; one whose clip
   * has no data yet reports at once.
   */
  private onTap(): void {
    const { clip, isActive, thing } = this;
    if (!thing || !isActive || garden().isEventDone(thing.id)) return;
    const { cost, kind } = thing.cfg;
    if (kind !== BOX && cost && !items().hasAllCosts([cost], true)) return;
    if (kind !== BOX || !clip?.data) {
      tell(MessageConst.GARDEN_EVENT_OP, thing.id);
      return;
    }
    clip.play(ArtConst.ACTION.PLAY, 1);
  }

  /** The lid stays up for as long as the window is open. */
  private onChestOpened(): void {
    // The sign may have been released while the lid was going up.
    if (!this.thing) return;
    // The clip is looked up when the callback runs, not now, because release can take it away in
    // the meantime.
    tell(MessageConst.GARDEN_EVENT_OP, this.thing.id, () => this.clip?.play(ArtConst.ACTION.IDLE, -1));
  }
}
