/** Opens what an activity tells of itself. */
import { activities } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';

export function showRules(activity: number): void {
  const { description = '', name = '' } = activities().getActivityConfig(activity) ?? {};
  GameGlobal.viewer.open('RULE_UI', description, name);
}
