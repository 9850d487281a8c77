/** The lamps of a series of battles: one more is lit with every second until the next battle begins by itself. */

import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { SECOND } from '#data/const/time';
import type { Group, Image } from '#engine';

type Lamps = Group & Readonly<Record<'lampImg1' | 'lampImg2' | 'lampImg3', Image>>;

/** `since` is the server's time at which the pause has begun. */
export function showLamps(lamps: Lamps, isOn: boolean, since: number): void {
  setShown(lamps, isOn);
  const lit = Math.floor((Util.serverNow() - since) / SECOND);
  [lamps.lampImg1, lamps.lampImg2, lamps.lampImg3].forEach((lamp, i) => {
    lamp.source = i < lit ? 'img_lamp_on_png' : 'img_lamp_png';
  });
}
