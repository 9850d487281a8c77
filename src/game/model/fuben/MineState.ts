/** The mine whose stations players hold, and what it takes to fight there: items 1023 to 1025. */
import { Family } from '#core/base/Family';
import type { Seconds } from '#data/const/time';
import { whyNotOccupy, whyNotRaid, whyTooWeak } from '#rules/conditions/mine';
import { type Barrier, barredBy } from '../common/Barrier.ts';
import type { Reply } from '../Reply.ts';
import { MineStation } from './MineStation.ts';

export class MineState extends Family {
  /** Items 1023, 1024 and 1025. */
  mineStoneA = 0;
  mineStoneB = 0;
  mineStoneC = 0;
  /** The station that the player holds; 0 for none. */
  mineBusy = 0;
  /** When the stations give something again. */
  mineEndTime: Seconds = 0;
  /** What waits to be claimed. */
  mineCollectList: Reply<'SC_CARBON_STONE_REWARD'>['income'] = [];
  /** All stations. */
  mineUpgradeList: readonly MineStation[] = [];
  /** Those that the player has looked at, with their holders. */
  readonly mineStations = new Map<number, MineStation>();
  mineLog: Reply<'SC_CARBON_STONE_LOG'>['log'] = [];

  onMineInfo(reply: Reply<'SC_CARBON_STONE_INFO'>): void {
    this.mineUpgradeList = reply.stations.map(station => new MineStation(station));
    this.mineEndTime = reply.endTime;
    this.mineBusy = reply.stationKind;
    this.mineStoneA = reply.stoneA;
    this.mineStoneB = reply.stoneB;
    this.mineStoneC = reply.stoneC;
    this.mineCollectList = reply.income;
  }

  barrierToOccupy({ config, isFull }: MineStation): Barrier | undefined {
    const means = {
      vigour: this.mineStoneA,
      forage: this.mineStoneC,
      incomeWaits: this.mineCollectList.length > 0,
    };
    return config && barredBy(whyNotOccupy(means, { row: config, isFull }));
  }

  /** Told before all else that bars so many challenges. */
  barrierByVigour(count: number): Barrier | undefined {
    return barredBy(whyTooWeak(this.mineStoneA, count));
  }

  /** Others who hold the station, so many times one after the other. */
  barrierToRaid(station: number, count: number): Barrier | undefined {
    const { mineBusy, mineStoneA: vigour, mineStoneB: orders } = this;
    return barredBy(whyNotRaid({ isThere: mineBusy === station, orders, vigour }, count));
  }

  onMineList({ endTime, stations }: Reply<'SC_CARBON_STONE_INFO_UPDATE'>): void {
    const changed = new Map(stations.map(station => [station.id, new MineStation(station)]));
    this.mineUpgradeList = this.mineUpgradeList.map(station => changed.get(station.id) ?? station);
    this.mineEndTime = endTime;
  }

  onMineStation({ holders, station }: Reply<'SC_CARBON_STONE_STATION_INFO'>): void {
    this.mineStations.set(station.id, new MineStation(station, holders));
  }
}
