/** Somebody in the forbidden land: a beast that the player tames, or the poachers who are after it. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { ItemCount, RowOf } from '#data/tables/Tables';

export class HolyInfo {
  readonly id: number;
  readonly progress: number;

  constructor(id: number, progress: number) {
    this.id = id;
    this.progress = progress;
  }

  get config(): RowOf<'WEST_TOTAL_FIG'> | undefined {
    return ConfigUtil.getRow('WEST_TOTAL_FIG', this.id);
  }

  get name(): string {
    return this.config?.name ?? '';
  }

  get level(): number {
    return this.config?.level ?? 0;
  }

  /** Favour that tames it. */
  get maxProgress(): number {
    return this.config?.target ?? 1;
  }

  get isTamed(): boolean {
    return this.progress >= this.maxProgress;
  }

  /** Of poachers, whoever leads them. */
  private get leadMonster(): RowOf<'MONSTER_FIG'> | undefined {
    return ConfigUtil.getGroupBossRow(this.config?.battleId ?? 0);
  }

  get figureId(): number {
    return this.config?.figure ?? this.leadMonster?.model ?? 0;
  }

  get quality(): number {
    return this.config?.quality ?? this.leadMonster?.quality ?? 0;
  }

  get rewards(): readonly ItemCount[] {
    return this.config?.rewards ?? [];
  }
}
