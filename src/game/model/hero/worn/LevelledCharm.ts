/** A fate star or a talisman that a hero wears: its levels take a material and money. */

import { player } from '#core/features';
import { COIN } from '#data/const/items';
import type { ItemCount } from '#data/tables/Tables';
import { affordableSteps, type StepCost } from '#rules/growth/affordableSteps';
import { WornCharm } from './WornCharm.ts';

/** More than any of them has. */
const ENDLESS = 1000;

export abstract class LevelledCharm extends WornCharm {
  protected abstract readonly material: number;

  /** As for a player of that level. */
  abstract costsFor(playerLevel: number): StepCost;

  /** Neither outgrows the player. */
  get costOf(): StepCost {
    return this.costsFor(player().level);
  }

  /** So many levels in a row can be paid. */
  affordableLevels(): number {
    const ownedOf = (item: number) => player().getResourceAmount(item);
    return affordableSteps(this.costOf, this.item.equipInfo.level, ENDLESS, ownedOf).count;
  }

  /** Material and money, also where nothing is left to pay; the player may still be too young for them. */
  costOfLevels(levels: number): ItemCount[] {
    const { costs } = affordableSteps(this.costsFor(ENDLESS), this.item.equipInfo.level, levels);
    return [this.material, COIN].map(item => [item, costs.find(([one]) => one === item)?.[1] ?? 0]);
  }
}
