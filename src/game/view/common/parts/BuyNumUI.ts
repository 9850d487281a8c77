/** The quantity picker of buy dialogs, on a part of their skin that is made of the shared piece `BuyNum`. */

import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { JADE } from '#data/const/items';
import { type Button, clock, type Group, type Label, type NodeEvent } from '#engine';
import { tipShortage } from '#game/model/common/barrierToSpend';

type BuyNumPart = Group &
  Record<'minusBtn' | 'plusBtn' | 'minBtn' | 'maxBtn', Button> & { readonly countLbl: Label };

/** Milliseconds between two steps while a button is held. Each step is larger by one than the last. */
const STEP_TIME = 80;

const AT_LEAST_ONE = '至少购买一份';

export class BuyNumUI {
  private readonly part: BuyNumPart;
  private chosen = 1;
  private maxCount = 1;
  private limitItem = 0;
  private noTip = false;
  private onChange: (() => void) | null = null;
  private receiver: unknown;

  /** The button under the finger, and how things stood when it was pressed. */
  private pressed: Button | null = null;
  private countBefore = 1;
  private stepSize = 1;
  private hasTipped = false;
  private timer = 0;

  constructor(part: BuyNumPart) {
    this.part = part;
    this.listen('on');
  }

  /** At least 1. */
  get count(): number {
    return this.chosen;
  }
  set count(value: number) {
    this.chosen = value || 1;
    this.part.countLbl.text = String(this.chosen);
    this.tellChange();
  }

  /**
   * Tells how many can be bought; at least one can always be chosen. `limitItem` is the item that the player has too
   * little of for more, 0 when no more are for sale. With `noTip` it is not named.
   */
  setLimits(max: number, limitItem: number, noTip = false): void {
    this.maxCount = max || 1;
    this.limitItem = limitItem;
    this.noTip = noTip;
  }

  /** Is called whenever a count was set or a button has made a step, also one that changed nothing. */
  setChangeHandler(callback: () => void, receiver?: unknown): void {
    this.onChange = callback;
    this.receiver = receiver;
  }

  private tellChange(): void {
    this.onChange?.call(this.receiver);
  }

  private listen(change: 'on' | 'off'): void {
    const { part } = this;
    part[change]('removed', this.onRemoved, this);
    part.minBtn[change]('tap', this.toLeast, this);
    part.maxBtn[change]('tap', this.toMost, this);
    for (const button of [part.minusBtn, part.plusBtn]) {
      button[change]('touchBegin', this.onPress, this);
      button[change]('touchEnd', this.onRelease, this);
      button[change]('touchCancel', this.letGo, this);
      button[change]('releaseOutside', this.letGo, this);
    }
  }

  private onRemoved(): void {
    this.listen('off');
    this.letGo();
    this.onChange = null;
    this.receiver = null;
  }

  private toLeast(): void {
    this.count = 1;
  }

  private toMost(): void {
    this.count = this.maxCount;
  }

  private onPress(event: NodeEvent): void {
    // A scroller around the picker must not take the finger for a drag.
    event.stopPropagation();
    GameGlobal.sound.playEffect();
    this.letGo();
    this.pressed = event.currentTarget as Button;
    this.countBefore = this.chosen;
    this.stepSize = 1;
    this.hasTipped = false;
    this.timer = clock.every(STEP_TIME, () => this.step(true));
  }

  /** A press that was too short for a step, or could not move the count, makes one now. */
  private onRelease(): void {
    if (this.pressed && this.chosen === this.countBefore) {
      this.stepSize = 1;
      this.step(false);
    }
    this.letGo();
  }

  private letGo(): void {
    clock.cancel(this.timer);
    this.pressed = null;
  }

  private step(mayNameItem: boolean): void {
    const { chosen, maxCount, stepSize } = this;
    if (this.pressed === this.part.minusBtn) {
      if (chosen > 1) this.show(Math.max(1, chosen - stepSize));
      else this.tipOnce(AT_LEAST_ONE);
    } else if (chosen < maxCount) this.show(Math.min(maxCount, chosen + stepSize));
    else {
      if (mayNameItem && this.limitItem && !this.noTip) this.tellShortage();
      else this.tipOnce(getText('SHOP_TIP2'));
      clock.cancel(this.timer);
    }
    this.stepSize++;
    this.tellChange();
  }

  private show(count: number): void {
    this.chosen = count;
    this.part.countLbl.text = String(count);
  }

  private tellShortage(): void {
    if (this.limitItem === JADE) GameGlobal.messager.dispatch(MessageConst.NOT_ENOUGH_MOENY);
    else tipShortage(this.limitItem);
  }

  private tipOnce(text: string): void {
    if (!this.hasTipped) GameGlobal.tips.refuse(text);
    this.hasTipped = true;
  }
}
