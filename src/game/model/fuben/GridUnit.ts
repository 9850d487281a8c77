/** A cell of the cloud dungeon: what stands or happens there. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { AttrPair, ItemCount, RowOf } from '#data/tables/Tables';
import type { Reply } from '../Reply.ts';

type Cell = Reply<'SC_CARBON_CLOUD_GRID'>['cells'][number];

/** Of `hp`, which counts in ten-thousandths. */
const FULL = 10_000;

/** What players see of a monster before they fight it. */
export type CloudFoe = Pick<GridUnit, 'x' | 'y' | 'health' | 'name' | 'quality' | 'dropRewards' | 'figureId'>;

export class GridUnit {
  readonly x: number;
  readonly y: number;
  readonly eventId: number;
  readonly monsterId: number;
  readonly hp: number;
  /** The monster is beaten, the event over, or the guard's reward taken. */
  readonly finished: boolean;
  /** It can be entered. */
  readonly opened: boolean;

  constructor(cell: Cell) {
    this.x = cell.x;
    this.y = cell.y;
    this.eventId = cell.eventId;
    this.monsterId = cell.monsterId;
    this.hp = cell.hp;
    this.finished = cell.finished === 1;
    this.opened = cell.opened === 1;
  }

  get health(): number {
    return this.hp / FULL;
  }

  get event(): RowOf<'NORTHING_EVENT_FIG'> | undefined {
    return this.eventId ? ConfigUtil.getRow('NORTHING_EVENT_FIG', this.eventId) : undefined;
  }

  // ---- the monster; nothing of it without one

  get config(): RowOf<'NORTHING_RANDOM_FIG'> | undefined {
    return this.monsterId ? ConfigUtil.getRow('NORTHING_RANDOM_FIG', this.monsterId) : undefined;
  }

  get name(): string {
    return this.config?.name ?? '';
  }

  get dropRewards(): readonly ItemCount[] {
    return this.config?.dropList ?? [];
  }

  get battleRow(): RowOf<'MONSTER_GROUP_FIG'> | undefined {
    return ConfigUtil.getRow('MONSTER_GROUP_FIG', this.config?.battleId ?? 0);
  }

  /** Whoever leads the others. */
  get leadMonster(): RowOf<'MONSTER_FIG'> | undefined {
    return ConfigUtil.getRow('MONSTER_FIG', this.battleRow?.boss ?? 0);
  }

  /** In whose colour the name is written. */
  get quality(): number {
    return this.leadMonster?.quality ?? 1;
  }

  get figureId(): number {
    return this.leadMonster?.model ?? 0;
  }

  get monsterIds(): number[] {
    return this.battleRow?.members.map(([, monster]) => monster) ?? [];
  }

  /** Of all of them together. */
  get monsterAttrs(): AttrPair[] {
    const sums = new Map<number, number>();
    for (const id of this.monsterIds)
      for (const [attr, value] of ConfigUtil.getField('MONSTER_FIG', id, 'attrs', []))
        sums.set(attr, (sums.get(attr) ?? 0) + value);
    return [...sums];
  }
}
