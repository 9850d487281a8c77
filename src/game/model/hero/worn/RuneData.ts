/** A rune of a divine weapon, a mount or a fostered pet. */
import { BaseClass } from '#core/base/BaseClass';
import { items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { ItemCount, RowOf } from '#data/tables/Tables';

/** By kind, from 1. */
const TABLES = ['ARTIFACT_EMBLEM_FIG', 'MOUNT_EMBLEM_FIG', 'PET_EMBLEM_FIG'] as const;
type RuneRow = RowOf<(typeof TABLES)[number]>;

export class RuneData extends BaseClass {
  id = 0;
  level = 0;
  /** 1 for divine weapons, 2 for mounts, 3 for pets. */
  kind = 0;
  config: RuneRow | undefined;
  upgradeCost: ItemCount | undefined;

  canUpgrade = false;
  unlocked = false;
  /** The next to grow. */
  isCurrent = false;

  override parseRecord({ id, level }: { id: number; level: number }, kind: number): void {
    this.id = id;
    this.level = level;
    this.kind = kind;
    this.recompute();
  }

  recompute(): void {
    const table = TABLES[this.kind - 1];
    this.config = table && ConfigUtil.getRow(table, `${this.id}_${this.level}`);
    this.upgradeCost = this.config?.cost?.[0];
  }

  checkCanUpgrade(): void {
    const { upgradeCost: cost } = this;
    this.canUpgrade = cost !== undefined && items().getItemCount(cost[0]) >= cost[1];
  }

  /** Runes raise the attributes 2 to 7. */
  attrColumn(attr: number, row = this.config): number | undefined {
    return row?.[`attr${attr}` as 'attr2'];
  }
}
