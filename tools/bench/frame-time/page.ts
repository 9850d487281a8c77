/** What scenes need of the page in which they are measured. */
export function host(width: number, height: number): HTMLElement {
  const element = document.createElement('div');
  Object.assign(element.style, { width: `${width}px`, height: `${height}px` });
  document.body.append(element);
  return element;
}

export function nextFrame(): Promise<number> {
  return new Promise(requestAnimationFrame);
}

/** Waits until all that was drawn is there: on a machine without a graphics card, what is measured next would wait for it. */
export function finishDrawing(): void {
  for (const canvas of document.querySelectorAll('canvas')) {
    const gl = canvas.getContext('webgl2');
    gl?.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, new Uint8Array(4));
  }
}
