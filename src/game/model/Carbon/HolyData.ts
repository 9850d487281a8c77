/** The player's place in the dungeon of the holy beast. */
interface HolyUnit {
  id: number;
  progress: number;
  type: number;
}

/** The boss stands behind the units that can be trained. */
const BOSS_INDEX = 4;
const BOSS = 2;

export class HolyData {
  trainTimesLeft = 0;
  trainTimesBought = 0;
  /** Row of the training-area table. */
  trainAreaId = 0;
  bossTimesLeft = 0;
  bossTimesBought = 0;
  bossId = 0;
  /** Seconds. */
  endTime = 0;
  readonly units: HolyUnit[] = [];

  addBossUnit(): void {
    this.units[BOSS_INDEX] = { id: this.bossId, progress: 0, type: BOSS };
  }
}
