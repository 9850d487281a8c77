/** Ends in a moment in which the page has nothing to draw for `room` milliseconds, or after `patience` milliseconds. */
export function idle(patience: number, room = 0): Promise<void> {
  return new Promise(resolve => {
    // Not every browser tells.
    if (!('requestIdleCallback' in globalThis)) {
      setTimeout(resolve);
      return;
    }
    const end = performance.now() + patience;
    const look = (moment: IdleDeadline) => {
      const left = end - performance.now();
      if (moment.didTimeout || left <= 0 || moment.timeRemaining() >= room) resolve();
      else requestIdleCallback(look, { timeout: left });
    };
    requestIdleCallback(look, { timeout: patience });
  });
}
