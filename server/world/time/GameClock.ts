/** The time in the game, which may run ahead of the real one, and the days since each server's opening. */
import { addDays, DAY, dayStart, HOUR, MINUTE, timeOn, weekdayOf, weekStart } from '#data/const/time';

export interface ClockSetting {
  /** 1 to 7 for Monday to Sunday. */
  weekday?: number;
  /** Such as 20:00. */
  time?: string;
  /** How many days the newest server has been open; 1 is its first. */
  day?: number;
}

/** What is saved of it. */
export interface ClockState {
  /** Milliseconds before the real time. */
  ahead: number;
  /** When the newest server opened. */
  openedAt: number;
  /** By how much the game is ahead of a machine that was set back since. */
  held?: number;
}

/** Servers open one after the other, a week apart. */
const BETWEEN_OPENINGS = 7 * DAY;

/** Milliseconds. The server looks at the clock every second, so it was set when more have passed at once. */
const LEAP = MINUTE;

/** Hours between which people play. */
const [MORNING, EVENING] = [8, 20];

export class GameClock {
  private readonly world: { clock: ClockState };
  /** What happens now, happens as if it were that time. */
  private moment: number | null = null;

  /** The latest time that players have seen. */
  private latest: number;

  constructor(world: { clock: ClockState }, latest = 0) {
    this.world = world;
    this.latest = latest;
  }

  private get state(): ClockState {
    return this.world.clock;
  }

  get now(): number {
    return this.moment ?? this.present;
  }

  /**
   * Also while something from before happens. It never goes back, whoever sets the machine's clock, or days would come twice;
   * it goes on from where it was, and a machine that is set right again finds it there. One that has only slept skips less than
   * that.
   */
  get present(): number {
    const { state } = this;
    const { held = 0 } = state;
    const time = Date.now() + state.ahead;
    const passed = time + held - this.latest;
    const isSetRight = held > 0 && passed > LEAP && passed > held - LEAP;
    if (passed < 0 || isSetRight) state.held = Math.max(0, this.latest - time);
    this.latest = time + (state.held ?? 0);
    return this.latest;
  }

  at(moment: number, happen: () => void): void {
    const before = this.moment;
    this.moment = moment;
    try {
      happen();
    } finally {
      this.moment = before;
    }
  }

  /** The midnight before it; `age` counts the servers that have opened since. */
  openedAt(age: number): number {
    return dayStart(this.state.openedAt) - age * BETWEEN_OPENINGS;
  }

  /** Days since the newest server opened; 1 for its first. */
  get daysOpen(): number {
    return this.daysSince(this.state.openedAt) + 1;
  }

  /** How many of them have been played: a day goes from the morning to the evening, and the night brings nothing. */
  get daysPlayed(): number {
    const hour = (this.now - dayStart(this.now)) / HOUR;
    return this.daysOpen - 1 + Math.min(1, Math.max(0, (hour - MORNING) / (EVENING - MORNING)));
  }

  /** Days of the calendar that a moment lies back; 0 for today. */
  daysSince(moment: number): number {
    return Math.round((dayStart(this.now) - dayStart(moment)) / DAY);
  }

  /** Likewise weeks, which begin on Monday. */
  weeksSince(moment: number): number {
    return Math.round((weekStart(this.now) - weekStart(moment)) / (7 * DAY));
  }

  /** Moves on to the next such moment; the time never goes back. */
  set({ weekday, time, day }: ClockSetting): void {
    const { present } = this;
    let moment = time === undefined ? present : timeOn(present, time);
    if (moment < present) moment = addDays(moment, 1);
    if (weekday !== undefined) moment = addDays(moment, (weekday - weekdayOf(moment) + 7) % 7);
    if (Number.isNaN(moment)) throw new Error(`There is no time ${time} on weekday ${weekday}`);
    this.state.ahead += (this.state.held ?? 0) + moment - present;
    this.state.held = 0;
    if (day !== undefined) this.state.openedAt = dayStart(this.present) - (day - 1) * DAY;
  }
}
