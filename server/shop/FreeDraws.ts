/** Draws of which some are free: how many a request means, and what they cost. */
import { drawPrice } from '#rules/prices/drawPrice';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { NOT_FREE, NOT_POSSIBLE, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { DayCount } from '../world/time/DayCount.ts';
import { checkPrice, countOf } from './bag.ts';

/** By the `type` of a request. */
interface Kinds {
  readonly FREE: number;
  readonly ONE: number;
  readonly TEN: number;
}

interface Rule {
  readonly costItemId: number;
  /** Without tickets. */
  readonly singleCost: ItemCount;
  readonly tenCost: ItemCount;
}

/** Whether the next draw is free, and what becomes of it when it is drawn. */
export interface FreeDraw {
  readonly isLeft: boolean;
  take(): void;
  /** Tells the player how things stand: what he has seen is out of date. */
  tell(): void;
}

interface Draws {
  readonly kinds: Kinds;
  readonly rule: Rule;
  readonly free: FreeDraw;
}

/**
 * The free draw goes first. Whoever has asked for it by name saw a button without a price, so he gets it or nothing: it is
 * refused when it is gone or not there yet, and never paid for.
 */
export function takeDraws(role: Role, type: number, { free, kinds, rule }: Draws) {
  const { FREE, ONE, TEN } = kinds;
  if (![FREE, ONE, TEN].includes(type)) throw new Refusal(NOT_POSSIBLE);
  const draws = type === TEN ? 10 : 1;
  if (draws === 1 && free.isLeft) {
    free.take();
    return { draws, price: [] };
  }
  if (type === FREE) throw new Refusal(NOT_FREE).with(free.tell);
  const { costItemId: ticket, singleCost, tenCost } = rule;
  const price = drawPrice(draws, ticket, countOf(role, ticket), draws === 1 ? singleCost : tenCost);
  checkPrice(role, price);
  return { draws, price };
}

/** One draw a day, in each activity that has such a button: what is drawn in one takes nothing from another. */
export class DailyDraws {
  private readonly name: string;
  private readonly counts = new Map<number, DayCount>();

  /** It stands in the save file. */
  constructor(name: string) {
    this.name = name;
  }

  left(role: Role, activity: number): number {
    return this.countOf(activity).left(role);
  }

  of(role: Role, activity: number, tell: () => void): FreeDraw {
    const count = this.countOf(activity);
    return { isLeft: count.left(role) > 0, take: () => count.use(role), tell };
  }

  private countOf(activity: number): DayCount {
    const count = this.counts.get(activity) ?? new DayCount(`${this.name} ${activity}`, 1);
    this.counts.set(activity, count);
    return count;
  }
}
