/** A station of the mine, and who holds it as far as the server has told. */
import { BaseClass } from '#core/base/BaseClass';
import { carbon } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { ItemCount, RowOf } from '#data/tables/Tables';
import { asReceived } from '#rules/gains/journeyGains';
import type { Reply } from '../Reply.ts';

type StationRecord = Reply<'SC_CARBON_STONE_INFO'>['stations'][number];
export type MineHolder = Reply<'SC_CARBON_STONE_STATION_INFO'>['holders'][number];

/**
 * A snapshot: the fields are set once, so news from the server means a new instance, as MineState
 * makes when it swaps changed stations into its list.
 */
export class MineStation extends BaseClass {
  readonly id: number;
  readonly guildId: number;
  readonly guildName: string;
  readonly occupantCount: number;
  /** Percent that its holders get more, or less. */
  readonly outputNote: number;
  readonly holders: readonly MineHolder[];
  readonly config: RowOf<'LODE_FIG'> | undefined;
  readonly name: string;
  readonly tier: number;
  readonly order: number;
  /** An hour. */
  readonly outputs: readonly ItemCount[];
  readonly occupyPrice: number;

  /**
   * Without the second argument the holders are empty, which says nothing about whether the
   * station is held; occupantCount tells that.
   */
  constructor(station: StationRecord, holders: readonly MineHolder[] = []) {
    super();
    this.id = station.id;
    this.guildId = station.guildId;
    this.guildName = station.guildName;
    this.occupantCount = station.occupantCount;
    this.outputNote = station.outputNote;
    this.holders = holders;
    // An id without a row leaves this undefined, and the fields below fall back to tier 1, zeros
    // and empty values.
    this.config = ConfigUtil.getRow('LODE_FIG', station.id);
    this.name = this.config?.name ?? '';
    this.tier = this.config?.tier ?? 1;
    this.order = this.config?.order ?? 0;
    this.outputs = this.config?.outputs ?? [];
    this.occupyPrice = this.config?.occupyPrice ?? 0;
  }

  /** Of what it gives most of, an hour. */
  get outputValue(): number {
    // Only the first output counts, and 0 stands for none. Worked out at each read, since it
    // depends on the player's current stage.
    const [first] = this.outputs;
    return first ? asReceived(ConfigUtil.getRow, carbon().getCurrentStageId(), first)[1] : 0;
  }

  get isFull(): boolean {
    // With a capacity of 5, four occupants leave room and five fill it. Without a row the limit is
    // infinite, so the station does not count as full.
    return this.occupantCount >= (this.config?.capacity ?? Number.POSITIVE_INFINITY);
  }
}
