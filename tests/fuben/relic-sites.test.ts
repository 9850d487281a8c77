/** Relic sites that players search, hold for some time, and rob. */
import { beforeEach, describe, expect, test } from 'vitest';
import type { ViewId } from '#core/const/ViewConst';
import { carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { Util } from '#core/utils/Util';
import { BattleConst } from '#data/const/BattleConst';
import { JOURNEY_COINS } from '#data/const/items';
import { PlayerConst } from '#data/const/PlayerConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';
import { coinsIn } from '#tests/records/coinsIn';
import { serveVeteran } from '#tests/server/serveVeteran';
import { relicSites as messages, relicSite } from '../../data/messages/fuben/relicSites.ts';

const ID = ServerConst.MESSAGE_ID;
const { YuanGu_gong } = BattleConst.BATTLE_TYPE;
const { PRO_LODE_FOUND_ID, PRO_LODE_STEAL_TIMES } = PlayerConst.PROPERTY;
const [JADE, COIN, MERIT] = [1001, 1002, 1005];
/** One hour, robbed up to three times; four hours, never robbed. */
const [GRAVE, TOMB] = [1, 4];
/**
 * Milliseconds, as the server clock counts them. The messages to the windows carry seconds, hence
 * the divisions by 1000 further down.
 */
const HOUR = 3_600_000;

// One server and one player serve the whole block, so state passes from test to test and their
// order matters: the second test begins without a site because the first has collected its own.
describe('on the server', async () => {
  const { server, player } = await serveVeteran();

  // The tests below move the clock on by 1 and by 2.5 hours. From 10:00 that leads to about 13:30,
  // still within the same day.
  server.switches.clock({ time: '10:00' });

  const own = () => player.state.relicSites;
  const item = (id: number) => player.state.bag[id] ?? 0;
  // Some tests call this without using the list: they read the state once the server has answered.
  const sites = async () => {
    await player.send(ID.CS_CARBON_RELIC_REFRESH, {});
    return (await player.next(ID.SC_CARBON_RELIC_DATA)).sites;
  };

  test('the first search is free; the site that was found is held, and brings what robbers have left', async () => {
    const jade = item(JADE);
    expect(await player.refusal(ID.CS_CARBON_RELIC_OPEN, {})).toBeGreaterThan(0);
    // Two searches in a row: the first costs nothing and the second 60 jade, so exactly 60 are
    // missing afterwards.
    await player.send(ID.CS_CARBON_RELIC_REFRESH_CHOOSE, {});
    await player.send(ID.CS_CARBON_RELIC_REFRESH_CHOOSE, {});
    await sites();
    expect(item(JADE)).toBe(jade - 60);
    expect(own().found).toBeGreaterThan(0);

    // What a search finds is up to luck. A fixed kind makes the duration and the rewards below
    // predictable.
    own().found = GRAVE;
    await player.send(ID.CS_CARBON_RELIC_OPEN, {});
    expect((await player.next(ID.SC_CARBON_RELIC_DATA)).sites[0]).toMatchObject({
      index: 0,
      relicType: GRAVE,
    });
    expect(own().found).toBe(0);
    // While the site is held and its hour still runs, neither a new search nor the collection is
    // accepted.
    for (const id of [ID.CS_CARBON_RELIC_REFRESH_CHOOSE, ID.CS_CARBON_RELIC_GET_REWARD] as const)
      expect(await player.refusal(id, {})).toBeGreaterThan(0);

    server.world.state.clock.ahead += HOUR;
    await sites();
    const resident = server.world.residentsOn(8)[0]?.state.id ?? 0;
    const attack = { at: server.world.clock.now, by: resident };
    // Three attacks are written straight into the state, won, lost and won. The log further down
    // shows them as kinds 3, 4 and 3, so 3 stands for a robbery that succeeded and 4 for one that
    // failed.
    if (own().site)
      Object.assign(own().site as object, { attacks: [true, false, true].map(won => ({ ...attack, won })) });
    await player.send(ID.CS_CARBON_RELIC_REWARD_PREVIEW, {});
    const { extraRewards, log, rewards } = await player.next(ID.SC_CARBON_RELIC_REWARD);
    expect(rewards).toContainEqual({ itemId: JOURNEY_COINS, count: 32 });
    expect(extraRewards).toEqual([{ itemId: MERIT, count: 30 }]);
    expect(log.map(({ kind }) => kind)).toEqual([3, 4, 3]);

    // Counted after the preview, so that the difference comes from the collection alone.
    const coins = item(COIN);
    await player.send(ID.CS_CARBON_RELIC_GET_REWARD, {});
    // A relicType of 0 at index 0 tells the client that its own place is now empty.
    expect((await player.next(ID.SC_CARBON_RELIC_DELETE)).site).toMatchObject({ index: 0, relicType: 0 });
    await sites();
    expect(item(COIN)).toBe(coins + coinsIn(player, 32));
    expect(await player.refusal(ID.CS_CARBON_RELIC_GET_REWARD, {})).toBeGreaterThan(0);
  });

  test('a kind can be chosen for its price, and its time ended early on', async () => {
    const jade = item(JADE);
    await player.send(ID.CS_CARBON_RELIC_OPEN_LINE, { id: TOMB });
    await player.next(ID.SC_CARBON_RELIC_DATA);
    expect(item(JADE)).toBe(jade - 227);
    // A tomb lasts four hours, so 1.5 are left after 2.5. That is less than half, and ending it
    // early is refused.
    server.world.state.clock.ahead += 2.5 * HOUR;
    await sites();
    expect(await player.refusal(ID.CS_CARBON_RELIC_SPEED, {})).toBeGreaterThan(0);
    // With 3 of 4 hours left, more than half, the same request is accepted and answered with the
    // rewards.
    if (own().site) Object.assign(own().site as object, { endsAt: server.world.clock.now + 3 * HOUR });
    await player.send(ID.CS_CARBON_RELIC_SPEED, {});
    await player.next(ID.SC_CARBON_RELIC_REWARD);
    await player.send(ID.CS_CARBON_RELIC_GET_REWARD, {});
    await sites();
    expect(own().site).toBeNull();
  });

  test('where a site in sight ends, the player sees another', async () => {
    const [, ended] = await sites();
    const holder = server.world.findRole(ended?.playerId ?? 0);
    const { now } = server.world.clock;
    if (holder.state.relicSites.site) holder.state.relicSites.site.endsAt = now;
    // The end was moved in the state by hand, so the agenda needs an entry for it as well. The
    // player then gets the message without having asked.
    server.world.agenda.add('relicSiteEnds', now, { role: holder.state.id });
    const { site } = await player.next(ID.SC_CARBON_RELIC_DELETE);
    // The message for an ended site also carries its successor: same index, but a relicType above
    // 0, unlike the emptied place in the first test.
    expect(site.index).toBe(ended?.index);
    expect(site.relicType).toBeGreaterThan(0);
    // A set drops duplicates, so equal sizes mean that no holder is listed twice.
    expect(own().seen).toHaveLength(new Set(own().seen).size);
    expect(own().seen).not.toContain(holder.state.id);
  });

  test('others are robbed in battle, five times a day, unless nobody can', async () => {
    const [other] = (await sites()).filter(({ index }) => index > 0);
    const holder = server.world.findRole(other?.playerId ?? 0);
    // Replaces whatever the holder has with a fresh site: an hour to go and no attacks yet, so
    // that the kind alone decides between refusal and battle.
    const settle = (kind: number) => {
      holder.state.relicSites.site = { kind, endsAt: server.world.clock.now + HOUR, attacks: [] };
    };
    // The target is the role that holds the site, not the index of the site in the list.
    const request = { type: YuanGu_gong, id: holder.state.id, bossFlag: 0, autoFlag: 0 };
    settle(TOMB);
    expect(await player.refusal(ID.CS_BATTLE_CAMPAIGN, request)).toBeGreaterThan(0);
    settle(GRAVE);
    const coins = item(COIN);
    await player.send(ID.CS_BATTLE_CAMPAIGN, request);
    const { battleKey } = await player.next(ID.SC_BATTLE_DATA);
    await player.send(ID.CS_BATTLE_END_RESULT, { result: 1, battleKey, round: 0, time: 0 });
    const { result } = await player.next(ID.SC_BATTLE_RESULT);
    // The outcome of this battle is not fixed, so the coins gained tell who won. The result, 0 for
    // a victory and 1 for a defeat, and the entry in the holder's list must then agree with it.
    const won = item(COIN) > coins;
    expect(item(COIN) - coins).toBe(won ? coinsIn(player, 4) : 0);
    expect(result).toBe(won ? 0 : 1);
    expect(holder.state.relicSites.site?.attacks).toMatchObject([{ by: player.state.id, won }]);
    // With five robberies noted for now, the request that was accepted above is refused.
    player.state.dayCounts.relicAttacks = { used: 5, bought: 0, at: server.world.clock.now };
    expect(await player.refusal(ID.CS_BATTLE_CAMPAIGN, request)).toBeGreaterThan(0);
  });
});

describe('in the windows', () => {
  let game: ReturnType<typeof startPlay>;
  const isOpen = (id: ViewId) => GameGlobal.viewer.getView(id) !== undefined;
  const inHours = (hours: number) => Math.floor((Util.serverNow() + hours * HOUR) / 1000);
  // The record is sent before the window opens. Fields given by a test come last in the spread and
  // so replace the defaults.
  const show = (...sites: Parameters<typeof blank<typeof relicSite>>[1][]) => {
    const records = sites.map(site => blank(relicSite, { playerId: 7, relicType: GRAVE, ...site }));
    game.reply(ID.SC_CARBON_RELIC_DATA, { sites: records });
    return game.open('RELIC_VIEW');
  };
  const find = (kind: number) =>
    game.reply(ID.SC_PLAYER_ATTR, { reason: 0, changes: [{ id: PRO_LODE_FOUND_ID, value: kind }] });

  beforeEach(() => {
    game = startPlay({ role: { vipLevel: 4, resource1001: 1000 }, open: [SystemConst.FEATURE_ID.ORE] });
  });

  // The numbers are hours left of a grave, which lasts one: 0.6 is more than half of it, 0.4 is
  // less. Where no window opens, exactly one tip appears instead.
  test.each([
    ['nothing is held', [], 0, 'CARBON_RELIC_TYPE', true],
    ['nothing is held, nor can be today', [], 2, 'CARBON_RELIC_TYPE', false],
    ['more than half of the time is left', [0.6], 0, 'COMMON_ALERT', true],
    ['less than half of the time is left', [0.4], 0, 'COMMON_ALERT', false],
  ] as const)('the main button while %s', (_, ends, relicOccupyUsed, window, opens) => {
    carbon().relicOccupyUsed = relicOccupyUsed;
    const view = show(...ends.map(hours => ({ index: 0, endTime: inHours(hours) })));
    game.tap(view.mainBtn);
    expect(isOpen(window)).toBe(opens);
    expect(game.tips()).toHaveLength(opens ? 0 : 1);
  });

  test('a site of somebody else can be robbed until its last moments, unless nobody can', () => {
    // An hour ahead, less 3600 seconds, plus 20: this site ends 20 seconds from now.
    const view = show(
      { index: 1, endTime: inHours(1) - HOUR / 1000 + 20 },
      { index: 2, endTime: inHours(1), siteState: 1 },
    );
    // Lists the looks in the order of the children, which need not be that of the indices. Hidden
    // places are left out.
    const looks = () =>
      view.sitesGrp.children.flatMap(site => (site.visible ? [(site as never as typeof view).state] : []));
    expect(looks()).toEqual(['closed', 'open']);
    // After 13 of its 20 seconds the first site has 7 left, and the one look that was open turns
    // to closed.
    game.wait(13_000);
    expect(looks()).toEqual(['closed', 'closed']);
    // The attribute counts robberies made, the label those left: 5 - 2 = 3.
    game.reply(ID.SC_PLAYER_ATTR, { reason: 0, changes: [{ id: PRO_LODE_STEAL_TIMES, value: 2 }] });
    expect(view.attackLbl.text).toContain('3/5');
  });

  test('sites are asked for once, and the end of the own one is told once', () => {
    game.open('RELIC_VIEW');
    GameGlobal.viewer.close('RELIC_VIEW', true);
    game.open('RELIC_VIEW');
    expect(game.sent(ID.CS_CARBON_RELIC_REFRESH)).toHaveLength(1);
    GameGlobal.viewer.close('RELIC_VIEW', true);
    show({ index: 0, endTime: inHours(0) });
    // The server is not asked too early.
    game.wait(2000);
    expect(game.sent(ID.CS_CARBON_RELIC_REWARD_PREVIEW)).toEqual([]);
    // Eight seconds after the end in all, the preview has been asked for, and just once.
    game.wait(6000);
    expect(game.sent(ID.CS_CARBON_RELIC_REWARD_PREVIEW)).toHaveLength(1);
    game.reply(ID.SC_CARBON_RELIC_REWARD, blank(messages.SC_CARBON_RELIC_REWARD, {}));
    game.tap(GameGlobal.viewer.getView('CARBON_RELIC_REWARD')?.confirmBtn as never);
    expect(game.sent(ID.CS_CARBON_RELIC_GET_REWARD)).toHaveLength(1);
    // The site is gone from the client's data without any answer from the server to the
    // collection.
    expect(carbon().getRelicSite(0)).toBeUndefined();
  });

  test('only one search runs at a time, and the best find is not given up unasked', () => {
    const view = game.open('RELIC_RANDOM_VIEW');
    game.tap(view.confirmBtn);
    expect(game.tips()).toHaveLength(1);
    // The second tap comes while the first search is unanswered, so it sends nothing.
    game.tap(view.searchBtn);
    game.tap(view.searchBtn);
    expect(game.sent(ID.CS_CARBON_RELIC_REFRESH_CHOOSE)).toHaveLength(1);
    // The find ends the running search. A further tap would now give up a tomb, so it opens a
    // question and the count of requests stays at one.
    find(TOMB);
    game.tap(view.searchBtn);
    expect(isOpen('ALERT_UI')).toBe(true);
    expect(game.sent(ID.CS_CARBON_RELIC_REFRESH_CHOOSE)).toHaveLength(1);
    GameGlobal.viewer.close('ALERT_UI', true);
    game.tap(view.confirmBtn);
    expect(game.sent(ID.CS_CARBON_RELIC_OPEN)).toHaveLength(1);
  });
});
