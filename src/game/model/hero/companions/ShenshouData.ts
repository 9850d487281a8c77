/** A divine beast of another player. */
import { BaseClass } from '#core/base/BaseClass';
import { common, heroes, items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { SystemConst } from '#data/const/SystemConst';
import type { ProfileRecord } from '../../player/OtherPlayerData.ts';

type Record = ProfileRecord['divineBeasts'][number];

/** Levels of a star. */
const STEPS = 10;

export interface ShenshouData extends Record {}
export class ShenshouData extends BaseClass {
  canUpgrade = false;

  override parseRecord(record: Record): void {
    Object.assign(this, record);
  }

  /** A book must have come as far as the next step wants, and the player must have all that the step takes. */
  checkCanUpgrade(): void {
    const step = STEPS * this.star + this.level;
    const next = ConfigUtil.getRow('MYTHICAL_MONSTER_FIG', `${this.id}_${step + 1}`);
    const [book, needed] = next?.needs?.[0] ?? [];
    const { star = 0, level = 0 } = heroes().starGradeBook[book ?? 0] ?? {};
    const isReady = book === undefined || STEPS * star + level >= (needed ?? 0);
    if (!common().isSystemOpen(SystemConst.FEATURE_ID.MYTHICAL) || !next || !isReady) {
      this.canUpgrade = false;
      return;
    }
    const cost = ConfigUtil.getRow('MYTHICAL_MONSTER_LVUP_FIG', `${this.id}_${step}`)?.cost ?? [];
    // A step that takes nothing leaves it as it was.
    if (cost.length > 0) this.canUpgrade = cost.every(([item, count]) => items().getItemCount(item) >= count);
  }
}
