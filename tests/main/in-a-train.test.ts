/**
 * A newcomer on the underground, where answers take 700 ms and now and then nothing comes for three seconds: he gets on as others do. His
 * line isn't given up, his countdowns don't jump, and each tap shows within half a second that it was taken.
 */
import { expect, test } from 'vitest';
import { GameGlobal } from '#core/GameGlobal';
import { Util } from '#core/utils/Util';
import { Button, clock, FrameClip } from '#engine';
import { windows } from '#tests/bench/gameWindows';
import { startInWorld } from '#tests/bench/inWorld';
import { FakeWebSocket } from '#tests/bench/sockets';
import { goOn, leave, type Play } from '#tests/players/followHand';
import { NEWCOMER } from '#tests/players/newcomer';

/** Of this kind of phone, silent lines are given up. */
const IPHONE = 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_5 like Mac OS X)';
const STEPS = 220;
const NOTICED = 500;
const PATIENCE = 3;

/** Whatever a player sees of a tap that the server hasn't answered. */
const signs = () => {
  const { stage, viewer } = GameGlobal;
  const button = stage.touches.last?.node.lineage().find(node => node instanceof Button);
  const isGrey = Boolean(button?.filters || button?.state === 'disabled');
  return [viewer.topViewId(), isGrey, stage.children.some(node => node instanceof FrameClip)].join();
};

async function pass({ game }: Play, time: number): Promise<void> {
  for (let left = time; left > 0; left -= 50) {
    await new Promise(setImmediate);
    game.wait(50);
  }
}

test('a newcomer in a train', async () => {
  const play = await startInWorld({
    windows,
    delay: 700,
    holes: true,
    frameTime: 50,
    userAgent: IPHONE,
    role: world => {
      world.clock.set({ day: 1 });
      return world.createRole(NEWCOMER);
    },
  });
  const { role } = play;
  const { socket, stage } = GameGlobal;
  const unnoticed: string[] = [];
  let [idle, jump] = [0, 0];
  const wrong = () => Util.serverNow() - clock.now;
  for (let i = 0; i < STEPS; i++) {
    const before = wrong();
    await play.settle();
    const [asked, look, touches] = [socket.requestCount, signs(), stage.touches.count];
    if (!goOn(play)) {
      await pass(play, 1000);
      if (idle++ > PATIENCE) leave();
      continue;
    }
    idle = 0;
    if (stage.touches.count > touches) {
      await pass(play, NOTICED);
      const name = stage.touches.last?.node
        .lineage()
        .map(node => node.name)
        .join(' < ');
      if (socket.requestCount > asked && socket.isAsking && signs() === look)
        unnoticed.push(`${look} ${name}`);
    }
    jump = Math.max(jump, Math.abs(wrong() - before));
  }
  expect(unnoticed).toEqual([]);
  expect(FakeWebSocket.made).toHaveLength(1);
  expect(jump).toBeLessThanOrEqual(300);
  expect(role.state.tasks.chapter).toBeGreaterThan(1);
});
