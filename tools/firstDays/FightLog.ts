/** How the player's battles went: how long they took, and how many of the lost ones nobody had decided. */
import { BattleConst, type BattleType } from '#data/const/BattleConst';
import type { Fought } from '../../server/battle/BattleKind.ts';
import { median } from '../median.ts';

const { Arena, Campaign, CaiLiao, DuoQuan, North, Tower, Union_Mijing } = BattleConst.BATTLE_TYPE;
const NAMES: Partial<Record<BattleType, string>> = {
  [Campaign]: 'stages',
  [Tower]: 'tower',
  [CaiLiao]: 'dungeons',
  [DuoQuan]: 'arena',
  [Arena]: 'sky arena',
  [North]: 'clouds',
  [Union_Mijing]: 'rebels',
};

/**
 * Seconds from the tap to the result beside the battle's own time; and what the light on whoever casts and the pause of
 * his blow add to each second of it. Both were measured on the bench; only the latter is shorter at double speed.
 */
const [AROUND, A_SECOND] = [5, 0.29];
export const onScreen = (time: number, speed: number): number =>
  AROUND + (time / 1000) * (1 + A_SECOND / speed);

interface Told extends Pick<Fought, 'type' | 'time' | 'won' | 'attacker'> {
  /** Seconds. */
  shown: number;
}

const span = (times: readonly number[]) =>
  `median ${median(times).toFixed(0)} s, longest ${Math.max(...times).toFixed(0)} s`;

function summary(fights: readonly Told[]): string {
  const lost = fights.filter(({ won }) => !won);
  const undecided = lost.filter(({ attacker }) => attacker.survivors.length > 0).length;
  return [
    `${span(fights.map(({ time }) => time / 1000))} (on the screen ${span(fights.map(({ shown }) => shown))})`,
    `lost ${lost.length} of ${fights.length}${undecided > 0 ? `, ${undecided} by the limit` : ''}`,
  ].join(' ');
}

export class FightLog {
  private readonly kinds = new Map<string, Told[]>();

  add(fight: Told): void {
    const name = NAMES[fight.type] ?? 'others';
    this.kinds.set(name, [...(this.kinds.get(name) ?? []), fight]);
  }

  /** Of each kind since the last call: the usual and the longest time, and how they ended. */
  take(): string[] {
    const lines = [...this.kinds].map(([name, fights]) => `${name} ${summary(fights)}`);
    this.kinds.clear();
    return lines;
  }
}
