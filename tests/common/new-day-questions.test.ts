/** What windows ask the server as they open is asked again when a new day begins. That changes nothing for anybody. */
import { expect, test } from 'vitest';
import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import { windows } from '#tests/bench/gameWindows';
import { startInWorld } from '#tests/bench/inWorld';
import { sampleOf } from '#tests/records/sampleOf';

/** They belong to the road into the game, or to games of their own. */
const ELSEWHERE = /CREATE_ROLE|LOGIN|LOADING|^MINI_|^MAIN_/;

test('asking anew is no order, in any window', async () => {
  const { game, role, settle } = await startInWorld({ windows, frameTime: 16 });
  const { socket, viewer } = GameGlobal;
  const begun: unknown[] = [];
  socket.addListener(ServerConst.MESSAGE_ID.SC_BATTLE_DATA, ({ battleType }) => begun.push(battleType), null);
  const pass = async () => {
    for (let i = 0; i < 4; i++) await new Promise(setImmediate);
    game.wait(4);
  };
  const harm: Record<string, unknown> = {};
  for (const id of (Object.keys(windows) as ViewId[]).filter(one => !ELSEWHERE.test(one))) {
    viewer.closeAll(null, ['BATTLE_UI']);
    const view = viewer.open(id, ...sampleOf(id));
    if (!view?.stage || view.questions.length === 0) continue;
    await pass();
    await pass();
    const before = { ...role.state };
    const texts = Object.fromEntries(
      Object.entries(before).map(([part, value]) => [part, JSON.stringify(value)]),
    );
    begun.length = 0;
    viewer.askAnew();
    await pass();
    await pass();
    const changed = Object.entries(role.state).filter(
      ([part, value]) => JSON.stringify(value) !== texts[part],
    );
    if (changed.length > 0 || begun.length > 0) harm[id] = [...changed.map(([part]) => part), ...begun];
  }
  expect(harm).toEqual({});
  await settle();
  game.errors();
});
