/** Boats that players send on their way, and rob on the way. */
import { beforeEach, describe, expect, test } from 'vitest';
import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import { Util } from '#core/utils/Util';
import { JOURNEY_COINS } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';
import { coinsIn } from '#tests/records/coinsIn';
import { serveVeteran } from '#tests/server/serveVeteran';
import { boat, boats as messages } from '../../data/messages/fuben/boats.ts';
import type { Replies } from '../../data/messages/Messages.ts';

const ID = ServerConst.MESSAGE_ID;
const JADE = 1001;
/** Two hours on the way; a fire burns a quarter of an hour. */
const [SKIFF, DRAGON] = [2, 5];
/**
 * In seconds, like the start times sent to the client. The server's own times are in milliseconds,
 * hence the factor 1000 below.
 */
const HOUR = 3600;

describe('on the server', async () => {
  // One server and one player serve all three tests, which run in this order and build on what the
  // one before left: each of the first two collects its cargo at the end.
  const { server, player } = await serveVeteran();

  server.switches.clock({ time: '10:00' });

  /** What the window shows when all that was asked before is done. */
  const look = async () => {
    await player.send(ID.CS_REQUEST_BOAT_INFO, {});
    await player.send(ID.CS_REQUEST_BOAT_LOG, {});
    // The log is asked for last, so its reply shows that the boat data asked for before it has
    // been answered too. `findLast` then skips older boat data.
    await player.next(ID.SC_BOAT_LOG);
    const last = player.replies.findLast(({ id }) => id === ID.SC_BOAT_DATA);
    return last?.record as Replies[typeof ID.SC_BOAT_DATA];
  };
  // Hands out the live state, so a test can write fires straight into it. It is looked up anew at
  // each call, because another journey brings another boat.
  const own = () => {
    const { boat } = player.state.boats;
    if (!boat) throw new Error('The player has no boat');
    return boat;
  };

  test('a boat is paid for, travels its time, and brings what fires have left of its cargo', async () => {
    const jade = player.state.bag[JADE] ?? 0;
    await player.send(ID.CS_REQUEST_CHARTING, { boatId: SKIFF });
    expect((await look()).ownBoat.boatId).toBe(SKIFF);
    expect(player.state.bag[JADE]).toBe(jade - 42);
    // One boat at a time, and no cargo before it arrives. A refusal comes as a number above 0.
    expect(await player.refusal(ID.CS_REQUEST_CHARTING, { boatId: SKIFF })).toBeGreaterThan(0);
    expect(await player.refusal(ID.CS_REQUEST_BOAT_REWARD, {})).toBeGreaterThan(0);

    const resident = server.world.residentsOn(8)[0]?.state.id ?? 0;
    const { startedAt } = own();
    // A quarter of an hour of fire, laid from the very start of the journey.
    own().fires = [{ role: resident, startedAt, endsAt: startedAt + (HOUR / 4) * 1000 }];
    // Nobody else is to meddle.
    server.world.state.clock.ahead += 2 * HOUR * 1000;
    const { extraRewards, ownBoat, rewards } = await look();
    // A start time of 0 tells that the boat is home again.
    expect([ownBoat.startTime, ownBoat.fireList.length]).toEqual([0, own().fires.length]);
    // Residents may have set further ones, and put them out.
    const burnt = own().fires.reduce((sum, fire) => sum + fire.endsAt - fire.startedAt, 0);
    expect(rewards[0]?.itemId).toBe(JOURNEY_COINS);
    // Unburnt, the skiff brings 60, and fire takes its share of the journey. The quarter of an
    // hour alone is 1/8 of two hours and leaves 52.5, so rounding has to be allowed for.
    const minutes = 60 * (1 - burnt / (2 * HOUR * 1000));
    expect(Math.abs((rewards[0]?.count ?? 0) - minutes)).toBeLessThanOrEqual(1);
    // The extra cargo is for a boat that nobody has robbed, and this one has had a fire.
    expect(extraRewards).toEqual([]);

    const coins = player.state.bag[1002] ?? 0;
    await player.send(ID.CS_REQUEST_BOAT_REWARD, {});
    await look();
    // The reward is listed as JOURNEY_COINS, but what grows in the bag is item 1002, by the amount
    // `coinsIn` works out for this player.
    expect(player.state.bag[1002]).toBe(coins + coinsIn(player, rewards[0]?.count));
    expect(await player.refusal(ID.CS_REQUEST_BOAT_REWARD, {})).toBeGreaterThan(0);
  });

  test('at twice the speed it takes half the time, and only early on', async () => {
    await player.send(ID.CS_REQUEST_CHARTING, { boatId: DRAGON });
    await look();
    const { startedAt } = own();
    // Longer than the fast journey will be, so that speeding up has something to cut: two hours of
    // fire become 1.5.
    own().fires = [{ role: player.state.id, startedAt, endsAt: startedAt + 2 * HOUR * 1000 }];
    await player.send(ID.CS_BOAT_SPEED_UP, {});
    expect((await look()).ownBoat.speedTime).toBe(1);
    // It burns no longer than it is on its way.
    expect(own().fires).toMatchObject([{ endsAt: startedAt + 1.5 * HOUR * 1000 }]);
    // Whoever is there puts out the fires on it.
    const { now } = server.world.clock;
    // A fresh fire is needed here, with an hour still to burn; putting it out moves its end to the
    // present or earlier.
    own().fires = [{ role: player.state.id, startedAt: now, endsAt: now + HOUR * 1000 }];
    await player.send(ID.CS_REQUEST_FIRE, {});
    expect((await look()).ownBoat.fireInfo.endTime).toBeLessThanOrEqual(server.world.clock.now / 1000);
    expect(await player.refusal(ID.CS_BOAT_SPEED_UP, {})).toBeGreaterThan(0);
    server.world.state.clock.ahead += 1.5 * HOUR * 1000;
    // Has to happen before the next look, since any fire left would count as a robbery and cost
    // the extra cargo, 20 * 5 = 100.
    own().fires = [];
    const { extraRewards, ownBoat } = await look();
    expect(ownBoat.startTime).toBe(0);
    // The greater the boat, the more it brings when nobody has robbed it.
    expect(extraRewards.map(({ count }) => count)).toEqual([20 * DRAGON]);
    await player.send(ID.CS_REQUEST_BOAT_REWARD, {});
    await look();
  });

  test('others can be robbed while they do not burn, and so often; the dragon ship never', async () => {
    const { otherBoats, robsLeft } = await look();
    const [first, second] = otherBoats.map(({ playerId }) => server.world.findRole(playerId));
    if (!first || !second) throw new Error('Nobody is on the way');
    const startedAt = server.world.clock.now;
    // What there is to get does not become less shortly before it arrives.
    const nearlyThere = startedAt - 2 * HOUR * 1000 + 60_000;
    // Both boats are overwritten, so kind, start and fires are known whatever the residents had
    // sent out.
    first.state.boats.boat = { kind: SKIFF, startedAt: nearlyThere, isFast: false, fires: [] };
    second.state.boats.boat = { kind: DRAGON, startedAt, isFast: false, fires: [] };

    const coins = player.state.bag[1002] ?? 0;
    const prey = { playerId: first.state.id, boatId: SKIFF };
    await player.send(ID.CS_REQUEST_FIRE_BOAT, prey);
    const after = await look();
    expect(player.state.bag[1002]).toBe(coins + coinsIn(player, 7));
    expect(after.robsLeft).toBe(robsLeft - 1);
    // One robbery is left for this boat, so a skiff can be robbed twice in all.
    expect(after.otherBoats.find(({ playerId }) => playerId === first.state.id)?.remainTimes).toBe(1);
    // In turn: a boat that still burns from the robbery just made, a boat id that is not the one
    // on the way, the dragon ship, and the player himself.
    for (const refused of [
      prey,
      { ...prey, boatId: 1 },
      { playerId: second.state.id, boatId: DRAGON },
      { playerId: player.state.id, boatId: SKIFF },
    ])
      expect(await player.refusal(ID.CS_REQUEST_FIRE_BOAT, refused)).toBeGreaterThan(0);
  });
});

describe('in the windows', () => {
  let game: ReturnType<typeof startPlay>;
  const now = () => Math.floor(Util.serverNow() / 1000);
  const isOpen = (id: ViewId) => GameGlobal.viewer.getView(id) !== undefined;

  beforeEach(() => {
    game = startPlay({ role: { vipLevel: 4, resource1001: 1000 }, open: [SystemConst.FEATURE_ID.BOAT] });
  });
  // `blank` fills in what a test does not name. The reply goes first, so the window already has
  // its data when it opens.
  const show = (record: Parameters<typeof blank<typeof messages.SC_BOAT_DATA>>[1]) => {
    game.reply(ID.SC_BOAT_DATA, blank(messages.SC_BOAT_DATA, record));
    return game.open('BOAT_VIEW');
  };

  // A null for the hours means that there is no boat. The two journeys lie on either side of one
  // hour, half the skiff's time: before it the speed-up is offered, after it there is only a tip.
  test.each([
    ['no boat can be sent any more', 0, null, 'BOAT_CHARTER', false],
    ['one can be sent', 1, null, 'BOAT_CHARTER', true],
    ['one has just left', 0, 0.9, 'COMMON_ALERT', true],
    ['one is about to arrive', 0, 1.1, 'COMMON_ALERT', false],
  ] as const)('the main button while %s', (_, escortsLeft, hoursAgo, window, opens) => {
    const startTime = now() - (hoursAgo ?? 0) * HOUR;
    const ownBoat = blank(boat, hoursAgo === null ? {} : { boatId: SKIFF, startTime });
    const panel = show({ escortsLeft, ownBoat });
    game.tap(panel.mainBtn);
    // A tap has one of two outcomes, the window or exactly one tip, never both.
    expect(isOpen(window)).toBe(opens);
    expect(game.tips()).toHaveLength(opens ? 0 : 1);
  });

  test.each([
    ['can be robbed', { boatId: SKIFF, remainTimes: 1 }, 4, []],
    ['burns', { boatId: SKIFF, remainTimes: 1 }, 4, [], 60],
    ['was robbed too often', { boatId: SKIFF, remainTimes: 0 }, 4, ['这艘云舟已被劫空']],
    ['is never robbed', { boatId: DRAGON, remainTimes: 0 }, 4, ['这种云舟不会被劫']],
    ['meets a player who is tired', { boatId: SKIFF, remainTimes: 1 }, 0, ['劫舟次数已用完，稍后便会恢复']],
  ])('a boat that %s', (_, other, robsLeft, tips, burns = 0) => {
    // With `burns` at 0 the fire ends this very second and no longer protects the boat; 60 leaves
    // it burning for another minute.
    const fireInfo = { name: '', startTime: now() - 60, endTime: now() + burns };
    const record = blank(boat, { playerId: 7, startTime: now(), fireInfo, ...other });
    const panel = show({ robsLeft, otherBoats: [record] });
    game.tap(panel.othersGrp.childAt(0) as never);
    expect(game.tips()).toEqual(tips);
    // A burning boat gives neither window nor tip, so the empty list of tips does not suffice to
    // expect the window.
    expect(isOpen('BOAT_FIRE')).toBe(tips.length === 0 && burns === 0);
  });

  test('two seconds after a robbery has come back, the server is asked once how things stand', () => {
    const panel = show({ robsLeft: 3, robRecoverTime: Util.serverNow() + 5000 });
    // Opening the window may have asked already, so only requests beyond this number count.
    const asked = game.sent(ID.CS_REQUEST_BOAT_INFO).length;
    expect(panel.recoverLbl.text).toBe('00:00:05后恢复');
    // The robbery is back after 5 seconds and the question is due at 7. At 6 the label is empty
    // and nothing has been asked; by 10 it has been asked once and not repeated.
    game.wait(6000);
    expect(panel.recoverLbl.text).toBe('');
    expect(game.sent(ID.CS_REQUEST_BOAT_INFO)).toHaveLength(asked);
    game.wait(4000);
    expect(game.sent(ID.CS_REQUEST_BOAT_INFO)).toHaveLength(asked + 1);
  });

  test('a boat that arrives before the player has made up his mind can no longer be robbed', () => {
    // Set out two hours less five seconds ago, so it arrives during the wait of seven seconds
    // while the dialog is open.
    const startTime = now() - 2 * HOUR + 5;
    const other = blank(boat, { playerId: 7, boatId: SKIFF, remainTimes: 1, startTime });
    const panel = show({ robsLeft: 4, otherBoats: [other] });
    game.tap(panel.othersGrp.childAt(0) as never);
    game.wait(7000);
    const dialog = GameGlobal.viewer.getView('BOAT_FIRE');
    game.tap(dialog?.robBtn as never);
    // The button looks at the time again when it is tapped: nothing is sent, one tip explains, and
    // the dialog closes.
    expect(game.sent(ID.CS_REQUEST_FIRE_BOAT)).toEqual([]);
    expect([game.tips().length, isOpen('BOAT_FIRE')]).toEqual([1, false]);
  });

  test('a boat that has come home is unloaded once, whichever way the window closes', () => {
    // A boat id with a start time of 0 is a boat that has come home with its cargo still aboard.
    show({ ownBoat: blank(boat, { boatId: SKIFF, startTime: 0 }), rewards: [{ itemId: 1002, count: 9 }] });
    game.tap(game.open('BOAT_SUCCESS').closeBtn);
    // Closing by the cross has to collect the cargo too, and with a single request, since the
    // server refuses a second one.
    expect(game.sent(ID.CS_REQUEST_BOAT_REWARD)).toHaveLength(1);
  });
});
