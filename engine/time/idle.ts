/** Moments in which the page has nothing to draw. */

/** Ends in such a moment, or after so many milliseconds; on a hidden page at once, as nobody waits for its frames. */
export function idle(patience: number): Promise<void> {
  if (document.hidden) return Promise.resolve();
  return new Promise(resolve => {
    // Not every browser tells.
    if ('requestIdleCallback' in globalThis) requestIdleCallback(() => resolve(), { timeout: patience });
    else setTimeout(resolve);
  });
}
