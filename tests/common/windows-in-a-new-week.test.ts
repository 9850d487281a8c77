/** With all windows open, a week begins and festivals end: they then show what the same windows show when they are opened anew. */
import { expect, test, vi } from 'vitest';
import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import { parts, seen, staleness, startWithThings } from '#tests/players/openWindows';
import { sampleOf } from '#tests/records/sampleOf';

/** Chance or other people have a hand in them, they end by themselves, or they stay with the stage in which they were opened. */
const RESTLESS: readonly ViewId[] = [
  ...(['ALERT_UI', 'BOSS_VIEW', 'CARBON_ARENA_VIEW', 'FEATURE_UNLOCK', 'MONSTER_VIEW'] as const),
  ...(['RECRUIT_GET_HERO_CARD_UI', 'RECRUIT_GET_HERO_UI', 'UNION_BASEINFO_VIEW', 'UNIVERSE_WIN'] as const),
  ...(['GET_HERO_SHOW', 'HERO_AWARK_SUCCESS', 'HERO_GODS_STAR_SUCCESS_VIEW', 'RECRUIT_HERO_FULL'] as const),
  ...(['ARENA_CROSS_VIEW', 'REDBAG_POP', 'UNION_WIN', 'UNIVERSE_JOB_VIEW'] as const),
];

test.each(parts.map((part, i) => [i, part] as const))(
  'a new week begins, and festivals end: windows %i',
  async (_, part) => {
    const { game, open, switches } = await startWithThings(16);
    const { viewer } = GameGlobal;
    // Frames with so many windows take long; to hear the server needs none.
    const hear = async () => {
      for (let i = 0; i < 300; i++) {
        await new Promise(setImmediate);
        vi.advanceTimersByTime(1);
      }
      game.frames(2);
    };
    const steady = part.filter(id => !RESTLESS.includes(id));
    for (const id of steady) viewer.open(id, ...sampleOf(id));
    await hear();
    switches.clock({ weekday: 1, time: '00:00' });
    // Clocks tick, windows ask anew, and then for whom they show.
    for (let i = 0; i < 4; i++) {
      await hear();
      vi.advanceTimersByTime(1000);
    }
    await hear();
    // What is over goes once the player has read so.
    for (let i = 0; i < 20; i++) viewer.getView('ALERT_UI')?.onConfirmTap();
    const before = steady.flatMap(id => {
      const view = viewer.getView(id);
      return view?.isShown ? [{ id, lines: seen(view) }] : [];
    });
    expect(before.length).toBeGreaterThan(steady.length / 3);
    const stale = {};
    for (const { id, lines } of before) Object.assign(stale, await staleness(open, id, lines));
    expect(stale).toEqual({});
  },
);
