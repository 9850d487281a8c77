/** Lets a button go on while it is held, as the plus and minus beside a count do, and what makes a hero stronger. */
import { GameGlobal } from '#core/GameGlobal';
import { type Button, clock, type NodeEvent, type Touch } from '#engine';

/** Milliseconds from one level to the next; a tap is shorter. */
const GROWTH_TIME = 300;

/** `time` is that between two steps, in ms. Letting go is a tap, and makes a step too. After `false` no more follow. */
export function repeatWhileHeld(button: Button, time: number, step: () => unknown): void {
  button.on('touchBegin', () => GameGlobal.sound.playEffect());
  whileHeld(button, time, step);
  button.on('tap', () => step());
}

/** For a button that also listens to taps: a finger that has made something grow is none any more. */
export function growWhileHeld(button: Button, grow: () => boolean): void {
  whileHeld(button, GROWTH_TIME, ({ id }) => {
    button.stage?.touches.claim(id, button);
    return grow();
  });
}

function whileHeld(button: Button, time: number, step: (touch: Touch) => unknown): void {
  let timer = 0;
  const letGo = () => clock.cancel(timer);
  button.on('touchBegin', (event: NodeEvent<Touch>) => {
    // A scroller around the button must not take the finger for a drag.
    event.stopPropagation();
    letGo();
    timer = clock.every(time, () => {
      if (step(event.data) === false) letGo();
    });
  });
  for (const type of ['touchEnd', 'touchCancel', 'releaseOutside', 'removed'] as const)
    button.on(type, letGo);
}
