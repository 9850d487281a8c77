/** For names and numbers that must stay on one line. */
import type { Label } from '#engine';

/** Makes a label smaller whose text needs more than `width`. */
export function fitWidth(label: Label, width: number): void {
  const scale = Math.min(1, width / label.width);
  label.scaleX = scale;
  label.scaleY = scale;
}
