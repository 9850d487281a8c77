/** With any window open, the line is lost and the player rises: it then shows what the same window shows when it is opened anew. */
import { expect, test } from 'vitest';
import type { ViewId } from '#core/const/ViewConst';
import { parts, seen, staleness, startWithThings } from '#tests/players/openWindows';

/** Boards show how things stood when they were asked for; the others what their samples tell the client, and no server. */
const OF_THEIR_OWN: readonly ViewId[] = ['RANK_UI', 'SPECIAL_GIFT_VIEW', 'UNIVERSE_JOB_VIEW', 'UNIVERSE_WIN'];

test.each(parts.map((part, i) => [i, part] as const))(
  'the line is lost, and the player rises: windows %i',
  async (_, part) => {
    let level = 100;
    const { loseLine, open, pass, switches } = await startWithThings(250, level);
    const stale = {};
    for (const id of part.filter(one => !OF_THEIR_OWN.includes(one))) {
      const view = await open(id);
      if (!view) continue;
      await loseLine(100);
      await pass();
      switches.progress({ level: ++level });
      await pass();
      if (view.stage) Object.assign(stale, await staleness(open, id, seen(view)));
    }
    expect(stale).toEqual({});
  },
);
