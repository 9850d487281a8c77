/** Texts that rise over the cells of the cloud dungeon and are gone. */
import { getText } from '#core/getText';
import { filled } from '#core/utils/filled';
import { type Group, Label, tween } from '#engine';

const [GAINED, LOST, SPENT, CLEARED] = [0x00ff00, 0xff0000, 0xf42534, 0xff0000];
const OUTLINE = { stroke: 2, strokeColor: 0x1d120b, bold: true } as const;

interface Spot {
  readonly x: number;
  readonly y: number;
}

/** Beside the stamina: so much more or less than before; nothing for nothing. */
export function floatDelta(holder: Group, delta: number, { x, y }: Spot): void {
  if (!delta) return;
  const text = delta > 0 ? `+${delta}` : String(delta);
  const look = { text, color: delta > 0 ? GAINED : LOST, size: 20, x: x + 40, y: y - 10, ...OUTLINE };
  const label = holder.addChild(filled(new Label(), look));
  tween(label)
    .to({ scaleX: 1.2, scaleY: 1.2, y: y - 25 }, 300)
    .to({ scaleX: 1, scaleY: 1 }, 200)
    .call(() => label.removeFromParent());
}

/** Beside the player's figure: what the step has taken. */
export function floatSpent(holder: Group, stamina: number, { x, y }: Spot): void {
  const text = getText('CARBON_CLOUND_FORGE') + stamina;
  const look = { text, color: SPENT, size: 18, x: x - 20, y: y - 50, ...OUTLINE };
  const label = holder.addChild(filled(new Label(), look));
  tween(label)
    .to({ x: x - 15, y: y - 60 }, 700)
    .call(() => label.removeFromParent());
}

/** Stays for a while in the upper middle, and rises so far from the top. */
export function floatBanner(holder: Group, text: string, top = 0): void {
  const look = { text, color: CLEARED, size: 40, scaleX: 1.2, scaleY: 1.2, ...OUTLINE };
  const label = holder.addChild(filled(new Label(), look));
  label.centerX = 0;
  label.y = top + 20;
  tween(label)
    .wait(1500)
    .to({ y: top }, 1000)
    .call(() => label.removeFromParent());
}
