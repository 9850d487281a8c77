/** Shows a part of a row or a column, or hides it and lets its neighbours have its room. */
export function setShown(part: { visible: boolean; inFlow: boolean }, on: unknown): void {
  part.visible = part.inFlow = Boolean(on);
}
