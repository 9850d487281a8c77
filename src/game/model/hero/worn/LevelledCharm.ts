/** A fate star or a talisman that a hero wears: its levels take a material and money. */

import { player } from '#core/features';
import { COIN } from '#data/const/items';
import type { ItemCount } from '#data/tables/Tables';
import { affordableSteps, type StepCost } from '#rules/growth/affordableSteps';
import { stepsInReach } from '../stepsInReach.ts';
import { WornCharm } from './WornCharm.ts';

/** No player comes so far. */
const HIGHEST = 1000;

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
    return stepsInReach(this.costOf, this.item.equipInfo.level);
  }

  /** Material and money, also where nothing is left to pay; the player may still be too young for them. */
  costOfLevels(levels: number): ItemCount[] {
    const { costs } = affordableSteps(this.costsFor(HIGHEST), this.item.equipInfo.level, levels);
    return [this.material, COIN].map(item => [item, costs.find(([one]) => one === item)?.[1] ?? 0]);
  }
}
