/** What the windows of the shops ask the server for, where a wrong request would cost the player something. */
import { describe } from 'vitest';
import { ServerConst } from '#data/const/ServerConst';
import { asks } from '#tests/players/asks';

const ID = ServerConst.MESSAGE_ID;

describe('goods of the shop', () => {
  const TICKETS = 1001;
  const state = { [ID.SC_SHOP_DATA]: {} };
  const card = 'goodsScroller.goodsList.0.goodsList.0';
  // Starts with that much jade and taps the first card of the shop, then the named buttons of the
  // purchase window which the card opens.
  const buy = (jade: number, ...taps: string[]) => ({
    role: { level: 50, resource1001: jade },
    state,
    tap: [card, ...taps.map(tap => `ITEM_FROM.buyGrp.${tap}`)],
  });
  const purchase = (num: number) => ({ id: TICKETS, num, extra: 0 });
  asks('SHOP_WIN', buy(1e4, 'confirmBtn'), ID.CS_SHOP_BUY, purchase(1));
  // The window begins with one piece, so two taps on plus ask for three.
  asks('SHOP_WIN', buy(1e4, 'plusBtn', 'plusBtn', 'confirmBtn'), ID.CS_SHOP_BUY, purchase(3));
  // Without jade the same taps name no purchase to expect.
  asks('SHOP_WIN', buy(0, 'confirmBtn'), ID.CS_SHOP_BUY);
});

describe('heroes for bonds', () => {
  const [HERO, PRICE] = [8001, 6000];
  const state = { [ID.SC_SHOP_DATA]: {} };
  const tap = 'heroScroller.heroList.0.exchangeBtn';
  // The exchange has to be confirmed in a second window before anything is asked for.
  const sure = [tap, 'ALERT_UI.confirmBtn'];
  const purchase = { id: HERO, num: 1, extra: 0 };
  asks('EXCHANGE_HERO_UI', { role: { resource1012: PRICE }, state, tap: sure }, ID.CS_SHOP_BUY, purchase);
  // With 5,999 of the 6,000 needed there is nothing to confirm, so only the first button is
  // tapped.
  asks('EXCHANGE_HERO_UI', { role: { resource1012: PRICE - 1 }, state, tap }, ID.CS_SHOP_BUY);
});
