/**
 * Runs to the prize that the server has drawn: with a light from cell to cell, or with a pointer where the skin has one
 * (`LightWheel` and `PointerWheel`).
 */
import { GameGlobal } from '#core/GameGlobal';
import { type CellClass, clock, ease, type Group, type Image, List, stopTweens, tween } from '#engine';
import { endOnce } from './endOnce.ts';

interface WheelPart extends Group {
  /** One list for each place, in the order in which the light runs. */
  readonly cellGrp: Group;
  readonly pointerImg?: Image;
}

interface LightCell {
  showHighlight(): void;
  hideHighlight(): void;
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
  private readonly isEven: boolean;
  private timer = 0;
  /** On its way to a prize. */
  private runs = false;

  /** An even light is soon there: for wheels that turn many times. */
  constructor(part: WheelPart, cell: CellClass, isEven = false) {
    this.part = part;
    this.isEven = isEven;
    for (const list of this.lists) list.itemRenderer = cell;
    part.on('removed', this.stop, this);
  }

  /** From the first place on. */
  show(prizes: readonly Prize[]): void {
    this.lists.forEach((list, place) => {
      const prize = prizes[place];
      list.items = prize === undefined ? [] : [prize];
    });
  }

  /** `onDone` also runs when the player leaves before the end, or skips the show. */
  run(place: number, onDone: () => void, skips = false): void {
    this.stop();
    for (const cell of this.cells) cell.hideHighlight();
    this.runs = true;
    const end = endOnce(this.part, () => {
      this.stop();
      this.runs = false;
      onDone();
    });
    if (skips || !this.cells[place]) end();
    else if (this.part.pointerImg) this.turn(this.part.pointerImg, place, end);
    else this.runLight(place, end);
  }

  /**
   * For wheels that run while they are looked at only: calls when the server has told all, but nothing to this wheel,
   * since the player had left its tab.
   */
  whenMissed(release: () => void): void {
    GameGlobal.socket.whenAnswered(() => {
      if (!this.runs) release();
    });
  }

  /** Once around, and on to the place in the second round. */
  private runLight(place: number, end: () => void): void {
    const { cells } = this;
    const steps = cells.length + place + 1;
    const fastSteps = Math.max(0, steps - SLOW_STEPS);
    let step = 0;
    const next = (): void => {
      if (step === steps) {
        if (this.isEven) this.timer = clock.after(STAND, end);
        else end();
        return;
      }
      cells[(step + cells.length - 1) % cells.length]?.hideHighlight();
      cells[step % cells.length]?.showHighlight();
      step++;
      wait();
    };
    const wait = (): void => {
      const slowing = step < fastSteps ? FAST : step === fastSteps ? FAST + SLOW : SLOW;
      this.timer = clock.after(this.isEven ? EVEN : slowing, next);
    };
    wait();
  }

  private turn(pointer: Image, place: number, end: () => void): void {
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
