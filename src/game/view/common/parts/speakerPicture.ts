/** The portraits of those who speak to the player, in the story and in the tutorial. */

import { GameGlobal } from '#core/GameGlobal';
import { ArtConst } from '#data/const/ArtConst';

const SHY_FIGURE = 55_015;

/** Versions under review do not show every figure. */
export function isHiddenFigure(figure: number | string): boolean {
  const { hideActivities, restricted } = GameGlobal.settings;
  return figure === SHY_FIGURE && Boolean(hideActivities || restricted);
}

/** Empty for nobody, and for those who are not shown. */
export const speakerPicture = (figure: number | string): string =>
  figure && !isHiddenFigure(figure) ? ArtConst.SPEAKER + figure + ArtConst.IMAGE : '';
