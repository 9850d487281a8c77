/** Random attributes that wait beside those in use are gone with the next draw: whoever has drawn better ones is asked first. */
import { GameGlobal } from '#core/GameGlobal';
import type { AttrPair } from '#data/tables/Tables';
import { strengthOf } from '#rules/growth/strength';

const QUESTION = '尚未保留的结果强于现有属性，继续将会失去它。确定继续吗？';

export function drawAgain(used: readonly AttrPair[], waiting: readonly AttrPair[], draw: () => void): void {
  if (strengthOf(waiting) > strengthOf(used)) GameGlobal.viewer.open('ALERT_UI', QUESTION, draw);
  else draw();
}
