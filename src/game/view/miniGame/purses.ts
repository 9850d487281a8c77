/** What the player has in a game's purse, and what to do when it is too little. */

import { miniGames } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { Util } from '#core/utils/Util';
import { COIN, JADE, LOOSE_SILVER } from '#data/const/items';
import type { ItemCount } from '#data/tables/Tables';
import type { Group, Label } from '#engine';
import { showNotice } from '../alert/showNotice.ts';

type Purse = Group & { readonly countLbl: Label };

/** The player's own coins are another money: those of a game look and sound different. */
export const purseItem = (item: number): number => (item === COIN ? LOOSE_SILVER : item);
export const purseItems = (rewards: readonly ItemCount[]): ItemCount[] =>
  rewards.map(([item, count]) => [purseItem(item), count]);

export function showPurses(head: { readonly jadeGrp: Purse; readonly coinGrp: Purse }, game: number): void {
  head.jadeGrp.countLbl.text = Util.formatDecimalUnits(miniGames().currencyAmount(game, JADE));
  head.coinGrp.countLbl.text = Util.formatDecimalUnits(miniGames().currencyAmount(game, COIN));
}

/** Tells whether it was paid; whoever has too little is told so. */
export function pay(game: number, [item, count]: ItemCount): boolean {
  if (count > 0 && miniGames().currencyAmount(game, item) < count) {
    tellShortage(item);
    return false;
  }
  miniGames().addCurrency(game, item, -count);
  return true;
}

/** Jade can be bought, where the player may buy at all. */
export function tellShortage(item: number): void {
  const { settings, viewer } = GameGlobal;
  if (item === COIN) showNotice('碎银不足，战斗可得');
  else if (settings.simpleMode) showNotice(getText('OFFLINE_REVENUE_MONEY_NOT_ENOUGH'));
  else viewer.open('ALERT_UI', getText('NO_JADE_RECHARGE'), () => viewer.open('CHARGE_WIN'));
}
