/** Leaves the guild after a question; with its captain, who is the last one then, it is gone. */
import { union, unionCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UnionConst } from '#data/const/UnionConst';

const DISSOLVE = '你是仙盟唯一的成员，退出后仙盟将解散。确定退出吗？';
const LEAVE = '确定退出仙盟吗？盟贡会为你保留，但一小时内不能加入其他仙盟。';
const LEAVE_BY_ROW = '退出后一小时内不能加入其他仙盟，盟贡会为你保留。确定退出吗？';

/** `byRow` from the player's own row among the members. */
export function quitGuild(byRow = false): void {
  const isCaptain = union().ownPosition === UnionConst.POSITION.LEGION_CAPTAIN;
  const question = byRow ? LEAVE_BY_ROW : LEAVE;
  GameGlobal.viewer.open('ALERT_UI', isCaptain ? DISSOLVE : question, () => {
    unionCtrl().quitUnion();
    if (isCaptain && byRow) unionCtrl().requestUnionList();
  });
}
