/** The dungeon of the holy beast. */
import { Family } from '#core/base/Family';
import type { HolyData } from './HolyData.ts';

export class HolyState extends Family {
  holyData: HolyData | null = null;

  hasHolyRedDot(): boolean {
    return false;
  }
}
