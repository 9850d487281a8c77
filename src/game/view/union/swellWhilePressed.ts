/** How places on the guild's maps answer a finger. */
import { GameGlobal } from '#core/GameGlobal';
import type { DisplayNode } from '#engine';

/**
 * Plays a sound and swells the entry to 1.3 on touch, then sets it to 1 when the touch ends, is
 * cancelled or is released outside. The return is to exactly 1, so an entry with another resting
 * scale would lose it.
 */
const PRESSED = 1.3;

export function swellWhilePressed(entry: DisplayNode): void {
  const scale = (size: number) => () => Object.assign(entry, { scaleX: size, scaleY: size });
  entry.on('touchBegin', () => {
    GameGlobal.sound.playEffect();
    scale(PRESSED)();
  });
  for (const end of ['touchEnd', 'touchCancel', 'releaseOutside'] as const) entry.on(end, scale(1));
}
