/** Where the known world ends, players wait until they go on an expedition. */
import { expect, test } from 'vitest';
import { carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { BattleConst } from '#data/const/BattleConst';
import { ServerConst } from '#data/const/ServerConst';
import { startPlay } from '#tests/bench/play';
import { GameClient } from '#tests/server/GameClient';
import { STAGE_CAP } from '../../data/tables/fuben/campaign.ts';
import { startServer } from '../../server/GameServer.ts';

const ID = ServerConst.MESSAGE_ID;
const OLD = 8;
const { Campaign } = BattleConst.BATTLE_TYPE;

test('nobody fights for the stage at the cap: it is passed by an expedition, once, with gifts for the way', async () => {
  const server = await startServer({ root: 'dist', log: () => {} });
  const client = new GameClient(server);
  await client.enter('veteran', OLD);
  // Below the cap the request is refused, so the stage has to be set to the cap before the
  // expedition can be had.
  await client.refusal(ID.CS_BATTLE_TO_YUANZHENG, {});
  client.state.campaign.stage = STAGE_CAP;
  // The stage at the cap cannot be won in battle either, which leaves the expedition as the way
  // past it.
  await client.refusal(ID.CS_BATTLE_CAMPAIGN, { type: Campaign, id: STAGE_CAP, bossFlag: 1, autoFlag: 0 });
  // Each gain is a pair of item and count, and other gifts may stand beside this one. The same
  // request right after is refused, so the gifts cannot be drawn twice.
  expect(await client.gains(ID.CS_BATTLE_TO_YUANZHENG, {})).toContainEqual([1003, 300]);
  await client.refusal(ID.CS_BATTLE_TO_YUANZHENG, {});
  await server.close();
});

test('the way to the expedition takes the place of the challenge, and its story is told as it begins', () => {
  const game = startPlay();
  const reach = (stage: number) =>
    game.reply(ID.SC_DUP_INFO_LIST, {
      battleType: Campaign,
      entries: [{ entryId: stage, progress: 1 }],
      finished: false,
    });
  const screen = GameGlobal.viewer.getView('BATTLE_UI');
  // The challenge comes first and the expedition second. Both are read anew at each call, as they
  // swap when the stage reaches the cap.
  const shown = () => [screen?.challengeButton.visible, screen?.stageCapButton.visible];
  reach(STAGE_CAP - 1);
  expect(shown()).toEqual([true, false]);
  reach(STAGE_CAP);
  expect(shown()).toEqual([false, true]);
  game.tap(screen?.stageCapButton as never);
  expect(game.sent(ID.CS_BATTLE_TO_YUANZHENG)).toHaveLength(1);
  // The tap just sends the request. The story waits until the server reports a stage beyond the
  // cap, so a refused request would tell nothing.
  expect(GameGlobal.viewer.getView('BATTLE_TO_YUANZHENG_VIEW')).toBeUndefined();
  reach(STAGE_CAP + 1);
  expect(GameGlobal.viewer.getView('BATTLE_TO_YUANZHENG_VIEW')).toBeDefined();
  expect([carbon().isStageCapLifted(), screen?.idleMapExtended, ...shown()]).toEqual([
    true,
    true,
    true,
    false,
  ]);
});
