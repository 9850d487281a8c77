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
