/** Horcruxes: they are woken once, help all heroes, and let the earnings of the road grow. */
import { beforeEach, expect, test } from 'vitest';
import { horcrux } from '#core/features';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { startPlay } from '#tests/bench/play';
import { serveVeteran } from '#tests/server/serveVeteran';
import { powerOf } from '../../server/hero/HeroRoster.ts';
import { itemRecord } from '../../server/shop/BagChange.ts';
import type { Role } from '../../server/world/Role.ts';

const ID = ServerConst.MESSAGE_ID;
const [HERO_EXP, HOUR] = [1004, 3_600_000];
const [LACKING, NOT_NOW] = [28, 4155];
/** Those that raise the earnings, let them pile up longer, and raise health. */
const [YIELD, TIME, HEALTH, LAST] = [365_001, 365_004, 365_002, 365_009];

/**
 * All tests of the file share this one server and player, so whatever a test changes in the role
 * has to be undone after it.
 */
const { server, player } = await serveVeteran();
let role: Role;

role = server.world.rolesOf('veteran')[0] as Role;

// The function that is returned runs after each test. It lays a deep copy of the earlier state
// over the same role.state object, so whoever holds that object sees the restored values.
beforeEach(() => {
  const before = structuredClone(role.state);
  return () => Object.assign(role.state, before);
});

const wake = async (...ids: number[]) => {
  for (const id of ids) await player.send(ID.CS_ACTIVATE_HORCRUX, { hunqiId: id });
  for (const _ of ids) await player.next(ID.SC_GET_HORCRUX_INFO);
};

test('what is awake strengthens all heroes, a whole suit once more, and is paid for once', async () => {
  role.state.horcruxes.awake = [];
  const steps = [powerOf(role)];
  for (const id of [HEALTH, 365_003, YIELD]) {
    await wake(id);
    steps.push(powerOf(role));
  }
  // A set drops equal values and the sort puts the rest in rising order, so this holds only if the
  // power rose with each step: 5, 7, 7 would become 5, 7 and fail.
  expect(steps).toEqual([...new Set(steps)].sort((a, b) => a - b));
  expect(await player.refusal(ID.CS_ACTIVATE_HORCRUX, { hunqiId: YIELD })).toBe(NOT_NOW);
  role.state.bag[LAST] = 0;
  expect(await player.refusal(ID.CS_ACTIVATE_HORCRUX, { hunqiId: LAST })).toBe(LACKING);
});

test('the heroes earn more on their way, and for longer', async () => {
  role.state.horcruxes.awake = [];
  // A hundred hours lie far beyond 12 and 16, so the limit on the hours decides what is earned,
  // not the time that has passed.
  role.state.idle.takenAt = role.world.clock.now - 100 * HOUR;
  const earned = async () => {
    await player.send(ID.CS_GET_GUAJI_INFO, {});
    const { rewards } = await player.next(ID.SC_GET_GUAJI_INFO);
    return rewards.find(({ itemId }) => itemId === HERO_EXP)?.count ?? 0;
  };
  const usual = await earned();
  await wake(TIME);
  const longer = await earned();
  // Two digits allow a difference of less than 0.005 from 1.333, which leaves room for whole
  // counts.
  expect(longer / usual).toBeCloseTo(16 / 12, 2);
  await wake(YIELD);
  expect(await earned()).toBeGreaterThan(longer);
});

test('the game knows what is awake, and calls while another one could wake', () => {
  const game = startPlay({ open: [SystemConst.FEATURE_ID.HORCRUX] });
  expect([horcrux().getDurationBonusMs(), horcrux().hasActivatable()]).toEqual([0, false]);
  game.reply(ID.SC_BAG_DATA_LIST, { bags: [{ kind: 1, items: [itemRecord(LAST, 1)] }] });
  game.reply(ID.SC_GET_HORCRUX_INFO, { ids: [HEALTH, TIME, YIELD] });
  expect([horcrux().getDurationBonusMs(), horcrux().getPercentBonus()]).toEqual([4 * HOUR, 50]);
  expect(horcrux().hasActivatable()).toBe(true);
  const last = horcrux()
    .getSuitList()
    .flatMap(({ list }) => list)
    .find(({ can_act: canWake }) => canWake);
  game.tap(game.open('HORCRUX_INFO_VIEW', last).actionsGrp.wakeBtn);
  game.frames();
  expect(game.sent(ID.CS_ACTIVATE_HORCRUX)).toEqual([{ hunqiId: LAST }]);
  // The second list takes the place of the first one instead of adding to it: TIME is not named
  // any more and no longer counts as awake.
  game.reply(ID.SC_GET_HORCRUX_INFO, { ids: [LAST] });
  expect([horcrux().hasActivatable(), horcrux().isActivated(TIME)]).toEqual([false, false]);
});
