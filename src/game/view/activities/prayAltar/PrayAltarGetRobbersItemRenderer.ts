/** A task that brings something to chase the robber with. */
import { setShown } from '#core/utils/ui/setShown';
import { PrayAltarTaskItemRenderer } from './PrayAltarTaskItemRenderer.ts';

export class PrayAltarGetRobbersItemRenderer extends PrayAltarTaskItemRenderer {
  protected override readonly windows = [
    'PRAY_ALTAR_GET_ROBBERS_VIEW',
    'PRAY_ALTAR_ROBBERS_VIEW',
    'PRAY_ALTAR_MAIN_VIEW',
  ] as const;

  protected override onData(): void {
    super.onData();
    if (this.data.expired) setShown(this.goBtn, false);
  }
}
