/** The power of the offices that the player holds: a badge on the windows around the universe, and a tap tells what it is worth. */
import type { BaseView } from '#core/base/BaseView';
import { arena } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import type { Group, Label } from '#engine';

export type OfficialBadge = Group & { readonly numberLbl: Label };

export function tellOfficialPower(): void {
  GameGlobal.viewer.open('ARENA_OFFCIAL_ITEM_INFO_VIEW', arena().officialNumber);
}

/** Once, in the window's constructor. Without any power there is no badge, nor where it counts for nothing. */
export function keepOfficialBadge(window: BaseView, badge: OfficialBadge, counts = () => true): void {
  const show = () => {
    const { officialNumber } = arena();
    badge.visible = officialNumber > 0 && counts();
    badge.numberLbl.text = String(officialNumber);
  };
  UIUtil.onTap(badge, tellOfficialPower);
  window.on('added', show);
  keepFresh(window, show);
}
