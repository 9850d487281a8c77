/** The mine, whose stations players hold together and fight for. */
import { beforeEach, describe, expect, test } from 'vitest';
import type { ViewId } from '#core/const/ViewConst';
import { carbon, house, union } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { OWN_ROLE, startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';
import { coinsIn } from '#tests/records/coinsIn';
import { GameClient } from '#tests/server/GameClient';
import { serveVeteran } from '#tests/server/serveVeteran';
import { mine as messages, mineHolder, mineStation } from '../../data/messages/fuben/mine.ts';
import { tables } from '../../data/tables/fuben/mine.ts';
import { mine } from '../../server/fuben/mine.ts';
import { leaveGuild } from '../../server/union/UnionMembers.ts';

const ID = ServerConst.MESSAGE_ID;
const [JADE, COIN] = [1001, 1002];
const [PEAK, RIDGE, PEACEFUL] = [1, 2, 3];
const HOUR = 3_600_000;

describe('on the server', async () => {
  const { server, player } = await serveVeteran();

  server.switches.clock({ time: '10:00' });

  // Asking for the state also brings the income up to the present time, and its answer shows that
  // the messages sent before have been dealt with.
  const look = async () => {
    await player.send(ID.CS_CARBON_STONE_INFO, {});
    return player.next(ID.SC_CARBON_STONE_INFO);
  };
  /** Leaves the player alone with one other, of another guild and as weak as can be. */
  const meet = (station: number) => {
    // Emptied first, so that the guild that holds the station and the number of holders depend on
    // these two alone.
    for (const { state } of server.world.roles) if (state.mine.station === station) state.mine.station = 0;
    const [weakest] = server.world
      .residentsOn(8)
      .filter(({ state }) => state.fame.guild !== player.state.fame.guild)
      .sort((a, b) => a.state.player.level - b.state.player.level);
    // The rival comes from another guild, as mates cannot be challenged, and has the lowest level,
    // so that the player wins.
    const rival = server.world.findRole(weakest?.state.id ?? 0);
    rival.state.mine.station = station;
    // Without an entry, strength and challenges count as full. The rival therefore starts at 100,
    // whatever earlier tests took from him.
    rival.state.refills = {};
    player.state.mine.station = station;
    return rival;
  };
  // The names mislead a little: stationId carries the role id of the rival, and stationKind the
  // station.
  const fight = (rival: number, station: number, count: number) => ({
    stationId: rival,
    stationKind: station,
    count,
  });

  test('whoever is sent away from the guild that holds a station keeps what he has gained as its member', async () => {
    // The rival is sent off again, so the player holds the ridge alone and his guild rules it.
    meet(RIDGE).state.mine.station = 0;
    // An hour is already due but not yet written down, so the next look has to work it out.
    Object.assign(player.state.mine, { since: server.world.clock.now - HOUR, income: [] });
    const { income } = await look();
    const { guild, position } = player.state.fame;
    const role = server.world.findRole(player.state.id);
    // The income is compared before and after leaving. What was gained as a member must not be
    // reckoned again without the bonus for the guild.
    leaveGuild(role);
    expect([income.length > 0, (await look()).income]).toEqual([true, income]);
    // Guild and place in the mine are put back, since the following tests use the same player.
    Object.assign(role.state, {
      fame: { guild, position },
      mine: { station: 0, since: 0, income: [], log: [] },
    });
  });

  test('the guild that most holders belong to rules a station', async () => {
    const { world } = server;
    for (const { state } of world.roles) if (state.mine.station === RIDGE) state.mine.station = 0;
    const members = world.residentsOn(8).filter(({ state }) => state.fame.guild !== '');
    const ofGuild = (guild = '') => members.filter(({ state }) => state.fame.guild === guild);
    const names = [...new Set(members.map(({ state }) => state.fame.guild))];
    // The first two guilds with at least two members here. Weak and strong refer to how many are
    // placed below: one against two.
    const [weak, strong] = names.filter(name => ofGuild(name).length > 1);
    for (const { state } of [...ofGuild(weak).slice(0, 1), ...ofGuild(strong).slice(0, 2)])
      world.findRole(state.id).state.mine.station = RIDGE;
    const { stations } = await look();
    // Three holders in all, of whom two belong to the same guild, so that guild's name is shown.
    expect(stations.find(({ id }) => id === RIDGE)).toMatchObject({ guildName: strong, occupantCount: 3 });
    for (const { state } of world.roles) if (state.mine.station === RIDGE) state.mine.station = 0;
  });

  test('a station is paid for and gives something every ten minutes, which is claimed before the next one', async () => {
    expect((await look()).stations).toHaveLength(9);
    await player.send(ID.CS_CARBON_STONE_STATION_ENTER, { cityId: PEACEFUL });
    await player.next(ID.SC_CARBON_STONE_OWNER_CHANGE);
    // Entering has taken 10, which leaves 190, and no ten minutes have passed, so the claim that
    // follows is refused.
    expect(await look()).toMatchObject({ stationKind: PEACEFUL, stoneC: 190, income: [] });
    expect(await player.refusal(ID.CS_CARBON_STONE_GET, {})).toBeGreaterThan(0);

    // Moves the server's clock on by an hour, which makes six payments due without any waiting.
    server.world.state.clock.ahead += HOUR;
    const [coins] = (await look()).income;
    expect(coins?.itemId).toBe(COIN);
    // A lower bound, because the bonus for the guild that holds the station may come on top.
    expect(coins?.count).toBeGreaterThanOrEqual(coinsIn(player, 5));
    // Moving on is refused while income waits, so nothing earned at the old station is lost or
    // mixed with the new.
    expect(await player.refusal(ID.CS_CARBON_STONE_STATION_ENTER, { cityId: RIDGE })).toBeGreaterThan(0);
    const before = player.state.bag[COIN] ?? 0;
    await player.send(ID.CS_CARBON_STONE_GET, {});
    expect((await look()).income).toEqual([]);
    // The claim pays exactly what was shown before, and the look above has made sure that it is
    // finished.
    expect((player.state.bag[COIN] ?? 0) - before).toBe(coins?.count);
  });

  test('who loses all strength in fights must leave, and challenges that have not come to it cost nothing', async () => {
    const rival = meet(RIDGE);
    // One request asks for five challenges, and each is logged as its own fight. At 10 strength
    // for a defeat, the rival falls from 100 to 50.
    await player.send(ID.CS_CARBON_STONE_FIGHT, fight(rival.state.id, RIDGE, 5));
    const { log } = await player.next(ID.SC_CARBON_STONE_LOG);
    expect(log.map(({ result }) => result)).toEqual([1, 1, 1, 1, 1]);
    expect(log[0]?.right.stoneA).toBe(50);
    // With 25 left the third defeat drives him out: 15, 5, then nothing. The two challenges left
    // over are not charged, so of the player's ten, five and three are gone and 2 remain. His own
    // strength stays at 100, as winning takes none.
    rival.state.refills.mineVigour = { left: 25, since: server.world.clock.now };
    await player.send(ID.CS_CARBON_STONE_FIGHT, fight(rival.state.id, RIDGE, 5));
    await player.next(ID.SC_CARBON_STONE_LOG);
    expect(rival.state.mine.station).toBe(0);
    expect(await look()).toMatchObject({ stoneA: 100, stoneB: 2 });
  });

  test('what a station had given comes by mail to those who are driven out, who may then hold another', async () => {
    // A second, much weaker player is needed, because this time the one who challenges has to
    // lose. A new account must create its role before it can select it.
    const novice = new GameClient(server);
    const { userId } = await novice.login('novice', 8);
    await novice.send(ID.CS_CREATE_ROLE, { name: '叶凡', sex: 1, camp: 1, zhenying: 1 });
    await novice.next(ID.SC_ROLE_LIST);
    await novice.select(userId);
    server.switches.progress({ account: 'novice', level: 40 });
    player.state.mine.station = RIDGE;
    const { now } = server.world.clock;
    // An hour's income is due and has not been written down, so it has to be reckoned at the
    // moment he is driven out.
    novice.state.mine = { station: RIDGE, since: now - HOUR, income: [], log: [] };
    // Exactly the 10 that one defeat takes, so a single challenge is enough.
    novice.state.refills.mineVigour = { left: 10, since: now };
    await novice.send(ID.CS_CARBON_STONE_FIGHT, fight(player.state.id, RIDGE, 1));
    const { mail } = await novice.next(ID.SC_MIAL_RECEIVE);
    // The bonus is for members of the guild that holds the station.
    expect(mail.attachments[0]).toEqual({ itemId: COIN, count: coinsIn(novice, 24) });
    // Station and income are both cleared, since what was earned has gone into the mail and must
    // not be claimable as well.
    expect(novice.state.mine).toMatchObject({ station: 0, income: [] });

    // Restores his strength, without which no station would take him.
    novice.state.refills = {};
    await novice.send(ID.CS_CARBON_STONE_STATION_ENTER, { cityId: PEACEFUL });
    expect((await novice.next(ID.SC_CARBON_STONE_OWNER_CHANGE)).stationKind).toBe(PEACEFUL);
    novice.close();
  });

  test('residents leave the last place of each station to players', async () => {
    const { world } = server;
    for (const { state } of world.rolesOn(8)) state.mine.station = 0;
    // The cast to a list with one entry lets act be taken out without a check for undefined.
    const [{ act }] = mine.habits as [(typeof mine.habits)[number]];
    const residents = world.residentsOn(8);
    const places = Object.entries(tables.LODE_FIG).map(([id, { capacity }]) => ({
      id: Number(id),
      capacity,
    }));
    for (const { capacity, id } of places)
      for (const { state } of residents.splice(0, capacity - 1)) state.mine.station = id;
    for (const resident of residents.slice(0, 3)) act(resident);
    expect(residents.slice(0, 3).map(({ state }) => state.mine.station)).toEqual([0, 0, 0]);
    for (const { state } of world.rolesOn(8)) state.mine.station = 0;
  });

  test('nobody fights in the peaceful station, elsewhere, or too often', async () => {
    const peaceful = meet(PEACEFUL).state.id;
    expect(await player.refusal(ID.CS_CARBON_STONE_FIGHT, fight(peaceful, PEACEFUL, 1))).toBeGreaterThan(0);
    const rival = meet(PEAK).state.id;
    player.state.refills.mineOrders = { left: 0, since: server.world.clock.now };
    // Refused in turn because no challenges are left, because the rival is not at that station,
    // and because 100 are too many.
    for (const refused of [fight(rival, PEAK, 1), fight(rival, RIDGE, 1), fight(rival, PEAK, 100)])
      expect(await player.refusal(ID.CS_CARBON_STONE_FIGHT, refused)).toBeGreaterThan(0);
    const jade = player.state.bag[JADE] ?? 0;
    await player.send(ID.CS_CARBON_STONE_BUY_SOLDIER, { type: 3, number: 2 });
    // Starting from none, the two bought are all there are. They cost 40 jade together.
    expect((await look()).stoneB).toBe(2);
    expect(player.state.bag[JADE]).toBe(jade - 40);
    for (const number of [9, 0, -1])
      expect(await player.refusal(ID.CS_CARBON_STONE_BUY_SOLDIER, { type: 3, number })).toBeGreaterThan(0);
  });
});

describe('in the windows', () => {
  let game: ReturnType<typeof startPlay>;
  const isOpen = (id: ViewId) => GameGlobal.viewer.getView(id) !== undefined;
  const stations = Array.from({ length: 9 }, (_, i) => blank(mineStation, { id: i + 1 }));
  const tell = (more: Parameters<typeof blank<typeof messages.SC_CARBON_STONE_INFO>>[1] = {}) =>
    game.reply(ID.SC_CARBON_STONE_INFO, blank(messages.SC_CARBON_STONE_INFO, { stations, ...more }));

  beforeEach(() => {
    game = startPlay({ role: { resource1001: 1000 }, open: [SystemConst.FEATURE_ID.BATTLE_FIELD] });
  });

  test('the peak stands on top; a tap on the own station claims what waits there', () => {
    // The window is opened before the state arrives, so it has to fill itself from the message.
    const view = game.open('STONE_VIEW');
    tell({ stationKind: PEAK, income: [{ itemId: COIN, count: 9 }] });
    game.wait(1000);
    // The slots are numbered like the stations, so the first is the peak, which the player holds.
    // Another station opens its own window, while his own leads to the income.
    const { slotGrp1, slotGrp2 } = view.stationsGrp;
    game.tap(slotGrp2);
    expect(isOpen('CARBON_STONE_STATION')).toBe(true);
    GameGlobal.viewer.close('CARBON_STONE_STATION', true);
    game.tap(slotGrp1);
    const { claimBtn } = GameGlobal.viewer.getView('CARBON_STONE_REWARD') ?? {};
    for (let tap = 0; tap < 2; tap++) game.tap(claimBtn as never);
    expect(game.sent(ID.CS_CARBON_STONE_GET)).toHaveLength(1);
    // Each of these messages changes one value and must leave the other two as they are.
    game.reply(ID.SC_CARBON_STONE_SOLDIER_UPDATE, { stoneA: 31 });
    game.reply(ID.SC_CARBON_STONE_ATTACK_UPDATE, { stoneB: 7 });
    game.reply(ID.SC_CARBON_STONE_FORAGE_UPDATE, { stoneC: 150 });
    const purses = [view.purseGrp0, view.purseGrp1, view.purseGrp2].map(({ leftLbl }) => leftLbl.text);
    expect(purses).toEqual(['31/100', '7/10', '150/200']);
  });

  test.each([
    ['what was earned is claimed first', { income: [{ itemId: COIN, count: 9 }], stoneA: 99, stoneC: 99 }, 0],
    ['the price is missing', { stoneA: 99, stoneC: 39 }, 0],
    ['strength is missing', { stoneA: 19, stoneC: 99 }, 0],
    ['nothing is missing', { stoneA: 20, stoneC: 40 }, 1],
  ])('a station is taken unless %s', (_, state, sent) => {
    // The ridge asks for 20 strength and a price of 40. The refused rows are one short of one of
    // them or have income waiting, and the last row has exactly enough.
    tell(state);
    const view = game.open('CARBON_STONE_STATION', RIDGE);
    game.reply(ID.SC_CARBON_STONE_STATION_INFO, { station: blank(mineStation, { id: RIDGE }), holders: [] });
    game.tap(view.occupyBtn);
    expect(game.sent(ID.CS_CARBON_STONE_STATION_ENTER)).toHaveLength(sent);
    // Either a request goes out or a tip says why not, never both.
    expect(game.tips()).toHaveLength(1 - sent);
  });

  test.each([
    ['a stranger', RIDGE, {}, true],
    ['a stranger at the peaceful station', PEACEFUL, {}, false],
    ['a mate of the guild', RIDGE, { guildId: 5 }, false],
    ['the player', RIDGE, { roleId: OWN_ROLE }, false],
  ])('whether %s can be challenged', (_, id, holder, canFight) => {
    // The same id as that of the mate in the table, which is how the window knows him as one.
    union().ownUnion.id = 5;
    // Strength is one short of the 50 that five challenges need at 10 each, while the challenges
    // themselves suffice.
    tell({ stationKind: id, stoneA: 49, stoneB: 5 });
    const view = game.open('CARBON_STONE_STATION', id);
    const holders = [blank(mineHolder, { roleId: 70, ...holder })];
    game.reply(ID.SC_CARBON_STONE_STATION_INFO, { station: blank(mineStation, { id }), holders });
    game.wait(1000);
    const { fightGrp } = view.holderScroller.holderList.cellAt(0) as unknown as {
      fightGrp: typeof view & Record<'onceBtn' | 'fiveBtn', never>;
    };
    expect(fightGrp.visible).toBe(canFight);
    if (!canFight) return;
    // Before it matters whether a battle is still shown.
    GameGlobal.campaignResultOpen = true;
    game.tap(fightGrp.fiveBtn);
    expect(game.tips()).toEqual([expect.stringContaining('精力')]);
    GameGlobal.campaignResultOpen = false;
    // Now the strength suffices and one challenge is missing. Tips add up, so the second makes
    // two, and still nothing has been sent.
    tell({ stationKind: id, stoneA: 50, stoneB: 4 });
    game.tap(fightGrp.fiveBtn);
    expect([game.tips().length, game.sent(ID.CS_CARBON_STONE_FIGHT)]).toEqual([2, []]);
    // Exactly enough of both, with no battle on show, lets the request through. It names the
    // holder by his role id, 70.
    tell({ stationKind: id, stoneA: 50, stoneB: 5 });
    game.tap(fightGrp.fiveBtn);
    expect(game.sent(ID.CS_CARBON_STONE_FIGHT)).toEqual([{ stationId: 70, stationKind: id, count: 5 }]);
  });

  test('the home base tells of a station that the player can pay, until one is held', () => {
    // Cleared so that the notice depends on the state told below and not on one that is already
    // pending.
    house().mineNoticePending = false;
    const notice = (state: Parameters<typeof tell>[0]) => {
      tell(state);
      return house().hasMineNotice();
    };
    // The cheapest station costs 10, so 9 brings no notice and 10 does. Once a station is held the
    // notice goes, even though the price could still be paid.
    expect(notice({ stoneA: 10, stoneC: 9 })).toBe(false);
    expect(notice({ stoneA: 10, stoneC: 10 })).toBe(true);
    expect(notice({ stoneA: 10, stoneC: 10, stationKind: PEAK })).toBe(false);
    expect(carbon().mineBusy).toBe(PEAK);
  });
});
