/** A task that brings something to chase the robber with. */
import { PrayAltarTaskItemRenderer } from './PrayAltarTaskItemRenderer.ts';

export class PrayAltarGetRobbersItemRenderer extends PrayAltarTaskItemRenderer {
  protected override readonly windows = [
    'PRAY_ALTAR_GET_ROBBERS_VIEW',
    'PRAY_ALTAR_ROBBERS_VIEW',
    'PRAY_ALTAR_MAIN_VIEW',
  ] as const;
}
