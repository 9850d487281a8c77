/** What kind of battle the battle screen shows, and which ones follow by themselves. */
import { BaseModel } from '../../core/base/BaseModel.ts';

export class BattleModel extends BaseModel {
  /** The battle tab is chosen. */
  inBattle = false;
  /** The heroes wander about, or fight what they meet on the way. */
  isIdleBattle = true;
  /** Won floors of the tower lead to the next one. */
  towerAutoContinue = false;
  /** The second team of a chaotic battle fights. */
  chaoticSecondPhase = false;
}
