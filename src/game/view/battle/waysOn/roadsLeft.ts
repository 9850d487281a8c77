/** The end of the campaign, and where those who have come to it still find somebody to beat. */

import { carbon, common } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { BattleConst } from '#data/const/BattleConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';

const { ARENA, ARENA_TIANTI, LINEUP_TOWER, TEAM_FUBEN, TOWER, UNIVERSE } = SystemConst.FEATURE_ID;
/**
 * Order decides who is named: with all six open and the tower unfinished, only TOWER, ARENA_TIANTI
 * and TEAM_FUBEN make the cut.
 */
const ROADS = [TOWER, ARENA_TIANTI, TEAM_FUBEN, LINEUP_TOWER, UNIVERSE, ARENA] as const;
const SOME = 3;

/**
 * Only the tower can drop out as finished; without a record of it, it still counts as left.
 */
const isLeft = (feature: FeatureId): boolean =>
  feature !== TOWER || !carbon().getDupRecord(BattleConst.BATTLE_TYPE.Tower)?.finished;

export function tellEndOfRoad(): string {
  const roads = ROADS.filter(feature => common().isSystemOpen(feature) && isLeft(feature));
  const names = roads
    .slice(0, SOME)
    .map(feature => ConfigUtil.getField('SYSTEM_OPEN_FIG', feature, 'name', ''));
  // With no road left, the sentence ends after its first half.
  return `远征之路已全部走完${names.length > 0 ? `，${names.join('、')}仍待你登顶` : ''}`;
}
