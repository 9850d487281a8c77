/** The realm that a level belongs to, as the player's own kind calls it. */
import { player } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';

export function realmOf(level: number): string {
  const row = ConfigUtil.getRow('LEVEL_EXP_FIG', level);
  const { figureKind } = player();
  return (figureKind === 2 ? row?.levelName2 : row?.levelName1) ?? '';
}
