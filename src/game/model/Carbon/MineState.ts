/** The mines, and the stones that they give: items 1023 to 1025. */
import { Family } from '#core/base/Family';

export class MineState extends Family {
  mineStoneA = 0;
  mineStoneB = 0;
  mineStoneC = 0;
}
