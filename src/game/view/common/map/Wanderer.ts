/** Lets a figure stroll about a part of a map, from one chance point to the next. */
import { clock } from '#engine';
import { type Area, type Point, randomPoint, stepTowards, type Walker } from './steps.ts';

/** Points a ms. */
const SPEED = 0.1;

export class Wanderer {
  area: Area = { x: 0, y: 0, width: 4000, height: 4000 };

  private readonly unit: Walker;
  private target: Point = { x: 0, y: 0 };
  private lastStep = 0;

  constructor(unit: Walker) {
    this.unit = unit;
  }

  /** It stays there until it strolls on. */
  placeAt(x: number, y: number): void {
    this.unit.x = x;
    this.unit.y = y;
    this.target = { x, y };
    this.lastStep = clock.now;
  }

  /** From a point, or from anywhere. */
  scatter(start: Point = randomPoint(this.area)): void {
    this.placeAt(start.x, start.y);
    this.chooseWay();
  }

  /** Every frame; while the figure is kept `waiting` no time passes for it. */
  update(waiting = false): void {
    const way = SPEED * (clock.now - this.lastStep);
    this.lastStep = clock.now;
    if (waiting) return;
    const { unit, target } = this;
    stepTowards(unit, target, way);
    if (unit.x === target.x && unit.y === target.y) this.chooseWay();
  }

  private chooseWay(): void {
    this.target = randomPoint(this.area);
    this.unit.setFacing(this.target.x >= this.unit.x ? 1 : -1);
  }
}
