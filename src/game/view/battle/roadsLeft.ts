/** The end of the campaign, and where those who have come to it still find somebody to beat. */
import { BattleConst } from '#core/const/BattleConst';
import { type FeatureId, SystemConst } from '#core/const/SystemConst';
import { carbon, common } from '#core/features';

const { ARENA, ARENA_TIANTI, LINEUP_TOWER, TEAM_FUBEN, TOWER, UNIVERSE } = SystemConst.FEATURE_ID;
/**
 * The order is the order of mention: when more roads are open than the sentence may name, the last
 * ones here drop out first.
 */
const ROADS: readonly (readonly [feature: FeatureId, name: string])[] = [
  [TOWER, '镇妖塔'],
  [ARENA_TIANTI, '天梯'],
  [TEAM_FUBEN, '组队副本'],
  [LINEUP_TOWER, '列阵塔'],
  [UNIVERSE, '天界'],
  [ARENA, '竞技场'],
];
const SOME = 3;

/**
 * Only the tower can be used up. Without a record of it, `finished` is undefined and the tower
 * still counts as left.
 */
const isLeft = (feature: FeatureId): boolean =>
  feature !== TOWER || !carbon().getDupRecord(BattleConst.BATTLE_TYPE.Tower)?.finished;

export function tellEndOfRoad(): string {
  // Filtering comes before the cut, so a closed road takes no place: with all six open but the
  // tower finished, the second to fourth are named.
  const roads = ROADS.filter(([feature]) => common().isSystemOpen(feature) && isLeft(feature));
  const names = roads.slice(0, SOME).map(([, name]) => name);
  return `远征之路已全部走完${names.length > 0 ? `，${names.join('、')}仍待你登顶` : ''}`;
}
