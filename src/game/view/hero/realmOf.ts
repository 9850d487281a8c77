/** The realm that a level belongs to, as the player's own kind calls it. */
import { SystemConst } from '#core/const/SystemConst';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';

export function realmOf(level: number): string {
  const row = ConfigUtil.getRow('LEVEL_EXP_FIG', level);
  const { figureKind } = GameGlobal.system.getModel(SystemConst.SYSTEM_ID.PLAYER);
  return (figureKind === 2 ? row?.levelName2 : row?.levelName1) ?? '';
}
