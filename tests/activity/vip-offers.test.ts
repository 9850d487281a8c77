/** Who pays much is a super VIP, and gets horcruxes. */
import { expect, test } from 'vitest';
import { activities, login, player as own } from '#core/features';
import { getText } from '#core/getText';
import type { GameSettings } from '#core/HostPage';
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { windows } from '#game/view/activities/vip/windows';
import { startPlay } from '#tests/bench/play';
import { seenBelow } from '#tests/players/below';
import { payFor } from '#tests/server/payFor';
import { serveVeteran } from '#tests/server/serveVeteran';

const ID = ServerConst.MESSAGE_ID;
const { HORCRUX, RECHARGE, VIP } = ActivityConst.VIP_TAB;
const WELFARE = 24_001;
/** ￥328 and ￥198. */
const [DEAR, CHEAPER] = [6, 5];

test('who pays ￥500 in one day is a super VIP for good, and gets the reward once', async () => {
  const { server, player } = await serveVeteran();
  // The veteran may have paid before and be a super VIP already, so both are wiped to begin from
  // nothing.
  player.state.payments.total = 0;
  player.state.superVip.isOpen = false;
  const claim = () => player.send(ID.CS_GET_VIP_REWARD, {});
  const refused = async () => (await player.next(ID.SC_SYS_ERROR)).request;
  // Gives the state of the super VIP as the server tells it after the payment.
  const pay = async (product: number) => {
    await payFor(server, player, product);
    return player.next(ID.SC_GET_VIP_INFO);
  };
  expect(await pay(DEAR)).toEqual({ recharge: 328, opened: 0, claimed: 0 });
  // The reward is refused as long as the status isn't open.
  await claim();
  expect(await refused()).toBe(ID.CS_GET_VIP_REWARD);
  // A new day begins the sum again at 0.
  server.switches.clock({ time: '00:00' });
  expect((await player.next(ID.SC_GET_VIP_INFO)).recharge).toBe(0);
  // Opened would be 1 here if yesterday's 328 still counted, as both products together are enough
  // within one day.
  expect((await pay(CHEAPER)).opened).toBe(0);
  expect(await pay(DEAR)).toEqual({ recharge: 544, opened: 1, claimed: 0 });
  // Granted once; the claim after it is refused although the status stays open.
  await claim();
  expect((await player.next(ID.SC_GET_VIP_INFO)).claimed).toBe(1);
  await claim();
  expect(await refused()).toBe(ID.CS_GET_VIP_REWARD);
});

// The total is what was paid in all. It decides on the tab of the super VIP, the feature on that
// of the horcruxes, and the host's settings can take tabs away whatever was paid.
test.each<[string, GameSettings, total: number, hasHorcruxes: boolean, tabs: number[]]>([
  ['who has never paid sees jade', {}, 0, false, [RECHARGE]],
  ['who has paid hears of the super VIP', {}, 1, false, [RECHARGE, VIP]],
  ['horcruxes wait for their feature', {}, 1, true, [RECHARGE, VIP, HORCRUX]],
  ['apps under review show no super VIP', { restricted: true }, 5000, true, [RECHARGE, HORCRUX]],
  ['some hosts want none', { hideActEntry: true }, 5000, false, [RECHARGE]],
])('%s', (_rule, settings, total, hasHorcruxes, tabs) => {
  const game = startPlay({ settings, open: hasHorcruxes ? [SystemConst.FEATURE_ID.HORCRUX] : [] });
  own().rechargeTotal = total;
  // A reward that is reached and not claimed: it waits in each of the cases, even where its tab
  // isn't shown.
  const state = { actId: WELFARE, recharge: 100, days: 1, isToday: true, reached: [2_400_101], claimed: [] };
  game.reply(ID.SC_RECHARGE_ACTIVITY_PANEL_DATA, { states: [state] });
  // Here too a reward waits, as the status is open and nothing is claimed.
  game.reply(ID.SC_GET_VIP_INFO, { recharge: 0, opened: 1, claimed: 0 });
  expect(
    activities()
      .getRechargeVipTabs()
      .map(({ type }) => type),
  ).toEqual(tabs);
  // With the jade tab alone there is no red dot, although both rewards wait: a dot must not call
  // the player to something he can't see.
  expect(activities().hasRechargeVipRedDot()).toBe(tabs.length > 1);
});

// The reward is reached both times, so only the claim makes the difference to the dot.
test.each([
  ['waits', [], true],
  ['was taken', [2_400_101], false],
])('a reward for recharging that %s', (_, claimed, calls) => {
  const game = startPlay();
  const state = { actId: WELFARE, recharge: 100, days: 1, isToday: true, reached: [2_400_101], claimed };
  game.reply(ID.SC_RECHARGE_ACTIVITY_PANEL_DATA, { states: [state] });
  expect(activities().redDots[WELFARE]).toBe(calls);
});

test.each([
  [
    'the publisher’s service and group',
    { VipNum: 'yun', VipNumWx: '群号' },
    ['专属客服', 'yun', '贵宾群', '群号'],
  ],
  ['one of them', { VipNum: '', VipNumWx: '群号' }, ['贵宾群', '群号']],
  ['nobody, before the publisher has named somebody', { VipNum: '', VipNumWx: '' }, []],
])('a super VIP can turn to %s', (_, contacts, lines) => {
  const game = startPlay({ windows });
  // Paid enough for the tab of the super VIP to be there.
  own().rechargeTotal = 5000;
  login().setNotices({ title: '公告', notice: '…', ...contacts });
  game.reply(ID.SC_GET_VIP_INFO, { recharge: 0, opened: 1, claimed: 1 });
  // Nodes without a text become empty strings, which the filter below drops.
  const shown = seenBelow(game.open('RECHARGE_VIP_VIEW', VIP)).map(node => ('text' in node ? node.text : ''));
  // Both labels are looked for in each case, not just the expected ones. A label that is shown
  // without its contact would therefore be found, and fail the test.
  const told = ['专属客服', '贵宾群', ...lines, getText('VIP_GET_WX_WAY1')];
  // The heading comes first and then each label with its contact. Without any contact the heading
  // has to be gone as well.
  expect(shown.filter(text => told.includes(`${text}`))).toEqual(
    lines.length > 0 ? [getText('VIP_GET_WX_WAY1'), ...lines] : [],
  );
});
