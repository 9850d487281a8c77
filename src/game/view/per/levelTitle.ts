/** How a level is called, of players as of heroes: for the player's own kind of figure, unless another is given. */
import { player } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';

export const levelQuality = (level: number): number =>
  ConfigUtil.getField('LEVEL_EXP_FIG', level, 'quality', 1);

export function levelTitle(level: number, figureKind = player().figureKind): string {
  const row = ConfigUtil.getRow('LEVEL_EXP_FIG', level);
  return (figureKind === 2 ? row?.levelName2 : row?.levelName1) ?? '';
}
