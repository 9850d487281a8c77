/** What a battle needs of the place where it is fought: the client's battle model, the local server, or a test. */
import type { ReadRow } from '../growth/heroGrowth.ts';
import type { BuffTimer } from './BattleFrame.ts';
import type { Trace } from './createSeededRandom.ts';

export interface BattleHost {
  /** Of the configuration tables. */
  readonly getRow: ReadRow;

  /** Steps do nothing. */
  paused?: boolean;
  /** Below 1, only some steps do something. */
  debugSpeed?: number;
  /** One step fights the whole battle. */
  instantMode?: boolean;
  /** `false` stops all battles but idle fights. */
  simulationEnabled?: boolean;

  /** Nobody looks at the frames, so they leave out what fighters show. */
  isUnwatched?: boolean;

  trace?: Trace | undefined;
  onSiteBuffs?(): void;
  /** Each frame, of each fighter whose buffs show a clock. */
  onBuffTimers?(timers: BuffTimer[]): void;
}
