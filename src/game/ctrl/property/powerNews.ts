/** Says how much stronger the player has become: one rising line for all that grows within a moment. */

import { player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { Util } from '#core/utils/Util';
import { clock } from '#engine';

/** Milliseconds. Whoever raises something taps again and again. */
const MOMENT = 600;
const COLOUR = 0x9be36b;

let timer = 0;
let before = 0;

export function changePower(value: number | string): void {
  const model = player();
  const known = model.profileValue;
  model.profileValue = Number(value);
  // The first that comes is what the player has.
  if (!known) return;
  if (!timer) before = known;
  clock.cancel(timer);
  // biome-ignore lint/plugin: it says itself that it is over
  timer = clock.after(MOMENT, () => {
    timer = 0;
    const power = player().profileValue;
    if (power > before)
      GameGlobal.tips.addStrengthLine([
        { text: `战力 ${Util.formatDecimalUnits(power)}　` },
        { text: `+${Util.formatUnits(power - before)}`, style: { textColor: COLOUR } },
      ]);
  });
}
