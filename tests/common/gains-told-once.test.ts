/** In a real world, each gain is told by a window or by a line, and never by both. */
import { beforeEach, expect, test } from 'vitest';
import { ViewConst } from '#core/const/ViewConst';
import { chat, chatCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { TipsItem } from '#core/tips/TipsItem';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ServerConst } from '#data/const/ServerConst';
import type { DisplayNode } from '#engine';
import { startInWorld } from '#tests/bench/inWorld';
import { below } from '#tests/players/below';

const { CS_GET_CODE_REWARD, CS_GET_GUAJI_REWARD, CS_GET_QUICK_GUAJI_REWARD } = ServerConst.MESSAGE_ID;

let world: Awaited<ReturnType<typeof startInWorld>>;
// A world of its own for each test, so that gains from one cannot be counted in the next.
beforeEach(async () => {
  world = await startInWorld();
  await world.settle();
});

/**
 * Takes the name after '获得' up to the next space. Tips that say something else give an empty
 * array, which `flatMap` drops.
 */
const inLines = (): string[] =>
  below(GameGlobal.viewer.getLayer(ViewConst.ROLE.TIP) as DisplayNode)
    .filter(node => node instanceof TipsItem)
    .flatMap(item => /^获得 (\S+)/.exec(item.tipsLab.text)?.[1] ?? []);
/**
 * The first number of a reward is the item's id. It is turned into the name, so that it can be
 * compared with the lines; without an open window the list is empty.
 */
const inWindow = (): string[] =>
  (GameGlobal.viewer.getView('GET_REWARDS')?.contentGrp.rewardList.items ?? []).map(reward =>
    ConfigUtil.getField('ITEM', (reward as number[])[0] ?? 0, 'name', ''),
  );

test.each<[string, () => void]>([
  ['a code', () => GameGlobal.socket.send(CS_GET_CODE_REWARD, { code: 'YUNDU888' })],
  ['a journey', () => GameGlobal.socket.send(CS_GET_GUAJI_REWARD, {})],
  ['a quick journey', () => GameGlobal.socket.send(CS_GET_QUICK_GUAJI_REWARD, {})],
  [
    'letters',
    () => {
      const full = chat().mails.filter(({ attachments }) => attachments.length > 0);
      chatCtrl().claimMailAttachments(full.map(({ id }) => id));
    },
  ],
])('what %s brings is told once', async (_, gain) => {
  // What was said on the way in has been read.
  for (let i = 0; i < 4; i++) {
    world.game.wait(1500);
    await world.settle();
  }
  // A reward window left from the way in would otherwise be counted with this gain.
  GameGlobal.viewer.close('GET_REWARDS', true);
  gain();
  await world.settle();
  const told = [...inWindow(), ...inLines()];
  // This comes first because an empty list has no duplicates and would pass the check below.
  // There, a name found both in the window and in a line stands twice in `told` but once in the
  // set, so the two differ.
  expect(told).not.toEqual([]);
  expect(told).toEqual([...new Set(told)]);
});
