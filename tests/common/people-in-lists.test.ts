/** In a real world, whoever is tapped in a list opens: the profile of that very player, asked for at the right server. */
import { expect, test } from 'vitest';
import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { DisplayNode } from '#engine';
import { windows } from '#tests/bench/gameWindows';
import { startInWorld } from '#tests/bench/inWorld';
import { sampleOf } from '#tests/records/sampleOf';

const { CS_LOOK_OTHER_PLAYER, SC_SYS_ERROR } = ServerConst.MESSAGE_ID;

/** They belong to the road into the game, or are games of their own. */
const ELSEWHERE = /^(BATTLE_UI|MAIN_|CHAT_BUTTON)|CREATE_ROLE|LOGIN|LOADING|MINI_|DIALOG/;
const MOST_OF_A_WINDOW = 6;

const heads = (node: DisplayNode): DisplayNode[] =>
  node.visible ? [...(/^head(Grp|Img)$/.test(node.name) ? [node] : []), ...node.nodes.flatMap(heads)] : [];

test('whoever is tapped in a list opens', async () => {
  const { game, settle } = await startInWorld({ windows, frameTime: 250 });
  const { socket, viewer } = GameGlobal;
  // Those that open by themselves show whom the world knows.
  const ids = (Object.keys(windows) as ViewId[]).filter(
    id => !ELSEWHERE.test(id) && sampleOf(id).length === 0,
  );
  const strangers: string[] = [];
  let current = '';
  socket.addListener(
    SC_SYS_ERROR,
    ({ code, request }) => {
      if (code !== 0 && request === CS_LOOK_OTHER_PLAYER) strangers.push(current);
    },
    'test',
  );
  const met = new Set<string>();
  for (const id of ids) {
    for (let i = 0; i < MOST_OF_A_WINDOW; i++) {
      viewer.closeAll();
      const view = viewer.open(id);
      await settle();
      const head = view?.stage ? heads(view)[i] : undefined;
      if (!head) break;
      current = `${id}: head ${i + 1}`;
      viewer.guard.settle();
      const { x, y } = head.toStage(head.width / 2, head.height / 2);
      if (y > 0 && y < GameGlobal.stage.height) game.tapAt(x, y);
      await settle();
      if (viewer.getView('PERSONAL_NEW_VIEW')) met.add(id);
    }
  }
  expect(strangers).toEqual([]);
  expect(met.size).toBeGreaterThan(5);
});
