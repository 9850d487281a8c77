/** Random attributes that wait beside those in use are gone with the next draw: whoever has drawn better ones is asked first. */
import { GameGlobal } from '#core/GameGlobal';
import type { AttrPair } from '#data/tables/Tables';
import { strengthOf } from '#rules/growth/strength';

const QUESTION = '这次的结果胜过现有属性，还没有保留。确定放弃它，继续吗？';

export function drawAgain(used: readonly AttrPair[], waiting: readonly AttrPair[], draw: () => void): void {
  if (strengthOf(waiting) > strengthOf(used)) GameGlobal.viewer.open('ALERT_UI', QUESTION, draw);
  else draw();
}
