/** Ends in a moment in which the page has nothing to draw, or after `patience` milliseconds. */
export function idle(patience: number): Promise<void> {
  return new Promise(resolve => {
    // Not every browser tells.
    if ('requestIdleCallback' in globalThis) requestIdleCallback(() => resolve(), { timeout: patience });
    else setTimeout(resolve);
  });
}
