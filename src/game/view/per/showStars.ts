/** The stars, the breaks and the level that profiles show over heroes, totems and relics. */
import { setShown } from '#core/utils/ui/setShown';
import { type Group, Image, type Label } from '#engine';

type Signs = readonly [plain: string, great: string];
const STARS: Signs = ['star_png', 'star_great_png'];
const BREAKS: Signs = ['break_png', 'break_great_png'];

/** Only so many stand beside each other; those beyond make others great. */
const MAX_STARS = 5;

/** Into a row of `MAX_STARS` pictures. The first `great` ones stand out. */
export function showStars(
  row: Group,
  count: number,
  great = count - MAX_STARS,
  [plain, grand] = STARS,
): void {
  row.visible = count > 0;
  for (const [i, star] of row.children.entries()) {
    setShown(star, i < count);
    if (star instanceof Image) star.source = i < great ? grand : plain;
  }
}

/** A hero's stars stand in his name: what he has broken through has stars of its own. */
export const showBreaks = (row: Group, count: number): void =>
  showStars(row, count, count - MAX_STARS, BREAKS);

/** Of a totem or a relic, whose stars change all at once. */
export function showGrowth(
  cell: { readonly starGrp: Group; readonly levelLbl: Label },
  stars = 0,
  level = 0,
): void {
  showStars(cell.starGrp, stars, stars > MAX_STARS ? MAX_STARS : 0);
  cell.levelLbl.text = level > 0 ? `${level}级` : '';
}
