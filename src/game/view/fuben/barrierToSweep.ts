/** Dungeons that the player knows are swept from a level on. */
import { player } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { PARAMETER } from '#data/const/parameters';
import { type Barrier, unless } from '#game/model/common/Barrier';

/**
 * Looks up the level from which a kind of dungeon may be swept, and makes a barrier that names it.
 */
const LEVELS = { daily: PARAMETER.MATERIAL_SWEEP_LEVEL, clouds: PARAMETER.CLOUD_SWEEP_LEVEL } as const;

export function barrierToSweep(dungeons: keyof typeof LEVELS): Barrier | undefined {
  const level = ConfigUtil.getParam(LEVELS[dungeons], 0);
  // Whoever is exactly at the level may sweep already.
  return unless(player().level >= level, getText('ROLE_LEVEL', level) + getText('CARBON_CLOUND_SWEEP'));
}
