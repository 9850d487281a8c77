/** Which guest level the player has, what the next one takes, and what it brings; its `?` tells of all. */
import { player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';

/**
 * Fills the guest level part of a skin from the player's level and recharge total and from the
 * privilege table. The table is read anew at each drawing and each tap on the rule button, whose
 * lines leave out level 0. `show` runs once at the start and is then left to `keepFresh`.
 */
type Part = Skin<'ChargeSkin'>['guestGrp'];

const levels = () =>
  Object.entries(ConfigUtil.getTable('PRIVILEGE_FIG') ?? {}).map(([level, row]) => ({
    ...row,
    level: Number(level),
  }));
const yuan = (sum: number | string): string => `${sum}${GameGlobal.settings.altPriceFields ? '' : '元'}`;

export function showGuestLevel(part: Part): void {
  UIUtil.onTap(part.ruleBtn, () => {
    const lines = levels()
      .filter(({ level }) => level > 0)
      .map(({ brings, level, recharged }) => `${level}级　累计充值${yuan(recharged)}　${brings}`);
    GameGlobal.viewer.open('RULE_UI', lines.join('|'), '贵宾特权');
  });
  const show = (): void => {
    const { rechargeTotal, vipLevel } = player();
    // `Object.entries` gives whole-number keys in ascending order, so the first match is the
    // nearest level: a player at 3 gets 4.
    const next = levels().find(({ level }) => level > vipLevel);
    part.levelLbl.text = `贵宾${vipLevel}级`;
    setShown(part.nextBar, next);
    // Beyond the last level there is no next row; the bar is hidden then, and 1 merely stands in
    // as its maximum.
    part.nextBar.max = next?.recharged ?? 1;
    part.nextBar.value = rechargeTotal;
    part.nextBar.textLbl.text = `${rechargeTotal}/${yuan(next?.recharged ?? 0)}`;
    part.bringsLbl.text = next ? `${next.level}级　${next.brings}` : '已享全部贵宾特权';
  };
  show();
  keepFresh(part, show);
}
