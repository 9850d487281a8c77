/** Lets a button go on while it is held, as the plus and minus beside a count do. */
import { type Button, clock, type NodeEvent } from '#engine';
import { GameGlobal } from '../../../core/GameGlobal.ts';

/** `time` is that between two steps, in ms. A press that was too short for one makes one when it ends. */
export function repeatWhileHeld(button: Button, time: number, step: () => void): void {
  let timer = 0;
  let hasStepped = true;
  const letGo = () => {
    clock.cancel(timer);
    hasStepped = true;
  };
  button.on('touchBegin', (event: NodeEvent) => {
    // A scroller around the button must not take the finger for a drag.
    event.stopPropagation();
    GameGlobal.sound.playEffect();
    letGo();
    hasStepped = false;
    timer = clock.every(time, () => {
      hasStepped = true;
      step();
    });
  });
  button.on('touchEnd', () => {
    if (!hasStepped) step();
    letGo();
  });
  for (const type of ['touchCancel', 'releaseOutside', 'removed'] as const) button.on(type, letGo);
}
