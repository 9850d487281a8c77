/** Lets a button go on while it is held, as the plus and minus beside a count do. */
import { GameGlobal } from '#core/GameGlobal';
import { type Button, clock, type NodeEvent } from '#engine';

/** `time` is that between two steps, in ms. Letting go is a tap, and makes a step too. After `false` no more follow. */
export function repeatWhileHeld(button: Button, time: number, step: () => unknown): void {
  let timer = 0;
  const letGo = () => clock.cancel(timer);
  button.on('touchBegin', (event: NodeEvent) => {
    GameGlobal.sound.playEffect();
    // A scroller around the button must not take the finger for a drag.
    event.stopPropagation();
    letGo();
    timer = clock.every(time, () => {
      if (step() === false) letGo();
    });
  });
  for (const type of ['touchEnd', 'touchCancel', 'releaseOutside', 'removed'] as const)
    button.on(type, letGo);
  button.on('tap', () => step());
}
