/**
 * Runs to the prize that the server has drawn: with a light from cell to cell, or with a pointer where the skin has one
 * (`LightWheel` and `PointerWheel`).
 */
import { GameGlobal } from '#core/GameGlobal';
import { ask, type Question } from '#core/network/ask';
import { UIUtil } from '#core/utils/UIUtil';
import type { Replies } from '#data/messages/Messages';
import { type CellClass, clock, ease, type Group, type Image, List, stopTweens, tween } from '#engine';
import { endOnce } from './endOnce.ts';
import type { Odds } from './Odds.ts';

interface WheelPart extends Group {
  /** One list for each place, in the order in which the light runs. */
  readonly cellGrp: Group;
  readonly pointerImg?: Image;
}

interface LightCell {
  showHighlight(): void;
  hideHighlight(): void;
}

interface Ways {
  /** They wait while it turns. */
  controls?: readonly { enabled: boolean }[];
  /** It has stopped, and what was won meanwhile can be shown. */
  onStop?: () => void;
  /** Its light is soon there: for wheels that turn many times. */
  isEven?: boolean;
}

/** Ms from cell to cell; the last ones are slow. */
const FAST = 80;
const SLOW = 500;
const SLOW_STEPS = 4;
/** Of a light that keeps its pace, and how long it then stands on the prize. */
const EVEN = 50;
const STAND = 600;

const TURNS = 5;
const TURN_TIME = 4000;

export class PrizeWheel<Prize> {
  private readonly part: WheelPart;
  private readonly ways: Ways;
  private timer = 0;
  /** From the request for a turn until its prize is told. */
  private turns = false;
  /** On its way to a prize. */
  private runs = false;

  constructor(part: WheelPart, cell: CellClass, odds: Odds, ways: Ways = {}) {
    UIUtil.onTap(odds.button, odds.tell);
    this.part = part;
    this.ways = ways;
    for (const list of this.lists) list.itemRenderer = cell;
    if (part.pointerImg) part.pointerImg.visible = false;
    part.on('removed', this.stop, this);
  }

  /** From the first place on. */
  show(prizes: readonly Prize[]): void {
    this.lists.forEach((list, place) => {
      const prize = prizes[place];
      list.items = prize === undefined ? [] : [prize];
    });
  }

  /** On that place alone; on none with -1. */
  light(place: number): void {
    this.cells.forEach((cell, i) => {
      if (i === place) cell.showHighlight();
      else cell.hideHighlight();
    });
  }

  get isTurning(): boolean {
    return this.turns;
  }

  /** Asks the server for a turn. A refused one sets it free again, and so does one whose prize this wheel never hears of. */
  spin<Id extends keyof Replies>(question: Omit<Question<Id>, 'done' | 'failed'>): void {
    this.setTurning(true);
    ask(this.part, {
      ...question,
      done: () => GameGlobal.socket.whenAnswered(() => this.runs || this.release()),
      failed: () => this.release(),
    });
  }

  private release(): void {
    this.setTurning(false);
    this.ways.onStop?.();
  }

  private setTurning(on: boolean): void {
    this.turns = on;
    for (const control of this.ways.controls ?? []) control.enabled = !on;
  }

  /** `onDone` also runs when the player leaves before the end, or skips the show. */
  run(place: number, onDone: () => void, skips = false): void {
    this.stop();
    this.light(-1);
    this.runs = true;
    const end = endOnce(this.part, () => {
      this.stop();
      this.runs = false;
      onDone();
      this.release();
    });
    if (skips || !this.cells[place]) end();
    else if (this.part.pointerImg) this.turn(this.part.pointerImg, place, end);
    else this.runLight(place, end);
  }

  /** Once around, and on to the place in the second round. */
  private runLight(place: number, end: () => void): void {
    const { cells } = this;
    const steps = cells.length + place + 1;
    const fastSteps = Math.max(0, steps - SLOW_STEPS);
    const { isEven } = this.ways;
    let step = 0;
    // That light waits on the first place.
    if (isEven) this.light(step++);
    const next = (): void => {
      if (step === steps) {
        end();
        return;
      }
      cells[(step + cells.length - 1) % cells.length]?.hideHighlight();
      cells[step % cells.length]?.showHighlight();
      step++;
      wait();
    };
    const wait = (): void => {
      const slowing = step < fastSteps ? FAST : step === fastSteps ? FAST + SLOW : SLOW;
      const even = step < steps ? EVEN : STAND;
      this.timer = clock.after(isEven ? even : slowing, next);
    };
    wait();
  }

  private turn(pointer: Image, place: number, end: () => void): void {
    pointer.visible = true;
    pointer.rotation = 0;
    const angle = 360 * (TURNS + place / this.cells.length);
    tween(pointer)
      .to({ rotation: angle }, TURN_TIME, ease.cubicOut)
      .call(() => {
        this.cells[place]?.showHighlight();
        end();
      });
  }

  private stop(): void {
    clock.cancel(this.timer);
    if (this.part.pointerImg) stopTweens(this.part.pointerImg);
  }

  private get lists(): readonly List[] {
    return this.part.cellGrp.children.filter(child => child instanceof List);
  }

  private get cells(): readonly LightCell[] {
    return this.lists.flatMap(list => (list.cellAt(0) as unknown as LightCell | undefined) ?? []);
  }
}
