/** Leaves the guild after a question; with its last member it is gone. */
import { union, unionCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';

const DISSOLVE = '你是仙盟唯一的成员，退出后仙盟将解散。确定退出吗？';
const LEAVE = '确定退出仙盟吗？盟贡会为你保留，但一小时内不能加入其他仙盟。';

export function quitGuild(): void {
  const isLast = union().ownUnion.memberCount <= 1;
  GameGlobal.viewer.open('ALERT_UI', isLast ? DISSOLVE : LEAVE, () => {
    unionCtrl().quitUnion();
    if (isLast) unionCtrl().requestUnionList();
  });
}
