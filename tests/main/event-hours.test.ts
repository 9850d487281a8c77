/** Events begin and end for all players at once, wherever they are. */
import { expect, test, vi } from 'vitest';
import { GameGlobal } from '#core/GameGlobal';
import type { ActivityRow } from '#data/tables/Tables';
import type { eventButtons } from '#game/view/main/act/eventButtons';
import { startInWorld } from '#tests/bench/inWorld';
import { hours as devilHours } from '../../server/devils/TheDevil.ts';
import { hours as invasionHours } from '../../server/invasion/InvasionField.ts';
import { hours as palaceHours } from '../../server/palace/PalaceFloors.ts';
import { hours as guildBattleHours } from '../../server/union/UnionWar.ts';
import { readRow } from '../../server/world/TableRows.ts';
import { ActivityHours } from '../../server/world/time/ActivityHours.ts';

type EventId = keyof typeof eventButtons;

/**
 * The Record over EventId keeps the table complete: a button added to eventButtons without its
 * hours here no longer type-checks. Most entries are the very hours the server modules export, so
 * the test has no schedule of its own to drift.
 */
const events: Readonly<Record<EventId, ActivityHours>> = {
  alienBtn: invasionHours,
  devilComesBtn: devilHours,
  devilPalaceBtn: palaceHours,
  bossBtn: new ActivityHours(readRow('ACTIVITY_TIME_FIG', 1) as ActivityRow),
  guildBattleBtn: guildBattleHours,
};
const ids = Object.keys(events) as EventId[];

/** From one to the next, around the week; each event is on at some of them. */
const MOMENTS = [3, 6, 2].flatMap(weekday =>
  ['03:00', '12:05', '13:05', '19:05', '20:05', '23:30'].map(time => ({ weekday, time })),
);

const ZONES = ['Asia/Shanghai', 'Europe/Berlin', 'Asia/Kolkata', 'America/Los_Angeles'];

test('the button of each event is there when the server says so, in all zones', async () => {
  const { game, settle, switches, world } = await startInWorld();
  const seen = new Set<EventId>();
  for (const moment of MOMENTS) {
    switches.clock(moment);
    await settle();
    const on = ids.filter(id => events[id].isOn(world));
    for (const id of on) seen.add(id);
    const shown = ZONES.map(zone => {
      // The zone changes while the same game runs on, so hours read from local time would shift
      // the buttons between two rounds of this loop.
      vi.stubEnv('TZ', zone);
      game.wait(2000);
      const strip = GameGlobal.viewer.getView('BATTLE_UI')?.activityButtonLayer;
      return [zone, ids.filter(id => strip?.find(id)?.visible)];
    });
    // Both sides filter ids, so their order agrees. A strip that is absent counts as no buttons,
    // which passes only while no event is on.
    expect(shown, `${moment.weekday} ${moment.time}`).toEqual(ZONES.map(zone => [zone, on]));
  }
  // Without this, an event that is off at all 18 moments would pass unnoticed.
  expect(seen.size).toBe(ids.length);
});
