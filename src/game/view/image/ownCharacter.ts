/** The player's own character is the first hero of the line-up, and goes by one name in lists of heroes. */
import { SystemConst } from '#core/const/SystemConst';
import { GameGlobal } from '#core/GameGlobal';

export const OWN_CHARACTER = '主角';

export const ownCharacterId = (): number | undefined =>
  GameGlobal.system.getModel(SystemConst.SYSTEM_ID.HERO).getLineupHeroes()[0]?.heroData.configId;
