/** Shows how much health a monster in the clouds has left. */
import type { Group, Image, Label } from '#engine';

type Bar = Group & { readonly fillImg: Image; readonly healthLbl: Label };

/** `share` is 0 to 1; the filling keeps `edge` points away from both ends. */
export function showHealth(bar: Bar, share: number, edge: number): void {
  bar.healthLbl.text = `${Math.floor(100 * share)}%`;
  bar.fillImg.visible = share > 0;
  bar.fillImg.width = Math.max(2 * edge, share * (bar.width - 2 * edge));
}
