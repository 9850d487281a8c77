/** What can be done with a figure on a map, above its head. There is one for the whole map, so one opens at a time. */
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { Component, type DisplayNode, type Group, stopTweens, tween } from '#engine';
import type { Barrier } from '#game/model/common/Barrier';
import { showBarrier } from '../parts/showBarrier.ts';
import { within } from './steps.ts';

export interface MapAction {
  readonly label: string;
  readonly run: () => void;
  /** What speaks against it right now: the button looks so, and says it. */
  readonly barrier?: () => Barrier | undefined;
}

/** The buttons spring open: to this scale, and back to their own. */
const SPRING = 3;
const SPRING_TIME = 100;
/** Points of the screen: higher up lie the bar, and what maps tell of themselves. */
const FREE_FROM = 330;
/** The buttons of a map stand in a column on either side. */
const SIDE_BUTTONS = 105;
/** So long it fades after a choice, and catches the second tap of a hasty finger, which would lead the player away. */
const FADE_TIME = 300;
/** The tail never gets to the corners. */
const TAIL_ROOM = 30;

export interface MapPopup extends Skin<'MapPopupSkin'> {}
export class MapPopup extends Component {
  /** Points of the screen: further left lies what the map tells of itself. */
  freeFrom = SIDE_BUTTONS;

  private target: DisplayNode | null = null;
  private actions: readonly MapAction[] = [];

  /** On the map's own layer, above the units. */
  constructor(layer: Group) {
    super();
    this.skinName = 'MapPopupSkin';
    this.visible = false;
    this.buttons.forEach((button, index) => {
      UIUtil.onTap(button, () => this.choose(index));
    });
    // The map below would take it for a place to walk to.
    this.on('tap', event => event.stopPropagation());
    this.on('removed', this.close, this);
    this.on('frame', this.follow, this);
    layer.addChild(this);
    layer.on('tap', this.close, this);
  }

  /** Up to two actions. */
  open(target: DisplayNode, title: string, actions: readonly MapAction[]): void {
    this.target = target;
    this.actions = actions;
    this.titleLbl.text = title;
    stopTweens(this);
    this.alpha = 1;
    this.visible = true;
    this.buttons.forEach((button, index) => {
      const action = actions[index];
      setShown(button, action);
      button.label = action?.label ?? '';
      showBarrier(button, () => action?.barrier?.());
      stopTweens(button);
      button.scaleX = button.scaleY = 0;
      tween(button)
        .to({ scaleX: SPRING, scaleY: SPRING }, SPRING_TIME)
        .to({ scaleX: 1, scaleY: 1 }, SPRING_TIME);
    });
    this.follow();
  }

  close(): void {
    stopTweens(this);
    this.visible = false;
    this.target = null;
  }

  isOpenFor(target: DisplayNode): boolean {
    return this.target === target;
  }

  private get buttons() {
    return [this.firstBtn, this.secondBtn];
  }

  private choose(index: number): void {
    const action = this.actions[index];
    if (!action) return;
    this.target = null;
    this.actions = [];
    tween(this).to({ alpha: 0 }, FADE_TIME).call(this.close, this);
    action.run();
  }

  /** The figure may walk on, or leave. */
  private follow(): void {
    const { target } = this;
    if (!target) return;
    if (!(target.stage && target.visible)) {
      this.close();
      return;
    }
    const corner = this.parent?.toStage() ?? { x: 0, y: 0 };
    const middle = target.x - target.pivotX + target.width / 2;
    const most = Math.min(this.parent?.width ?? 0, UIUtil.stageWidth - SIDE_BUTTONS - corner.x) - this.width;
    this.x = within(middle - this.width / 2, Math.max(0, this.freeFrom - corner.x), most);
    const room = this.width / 2 - TAIL_ROOM;
    this.tailImg.centerX = within(middle - this.x - this.width / 2, -room, room);
    const top = FREE_FROM - corner.y;
    this.y = Math.max(0, top, target.y - target.pivotY - this.height);
  }
}
