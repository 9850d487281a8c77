/** The realm that a level belongs to, as a kind of figure calls it: the player's own, unless another is given. */
import { player } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';

export function realmOf(level: number, figureKind = player().figureKind): string {
  const row = ConfigUtil.getRow('LEVEL_EXP_FIG', level);
  return (figureKind === 2 ? row?.levelName2 : row?.levelName1) ?? '';
}
