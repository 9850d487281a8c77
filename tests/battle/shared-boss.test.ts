/** Whoever fights a boss together with others reads the same of it everywhere, at every moment. */
import { expect, test } from 'vitest';
import { carbon, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { Battle } from '#rules/battle/Battle';
import { begin, fights } from '#tests/battles/fights';
import { bosses } from '../../server/fuben/bosses.ts';

/**
 * The habit is taken by its place in the list, so the world boss has to stay the first of them.
 */
const [strikeWorldBoss] = bosses.habits;

test.each([
  ['until the time is up', 12],
  ['until it falls to them', 3],
])('the board, the bar and the blows agree while others strike, %s', async (_, pause) => {
  const fight = fights['world boss'];
  if (!fight?.at) throw new Error('Nobody can fight it');
  const play = await begin(fight.at);
  const { pass, role, world } = play;
  expect(await fight.challenge(play)).toBe(true);
  await pass(600);
  const screen = GameGlobal.viewer.getView('BATTLE_UI');
  const battle = screen?.battleData as Battle;
  const boss = battle.boss();
  const { id = 0, maxHp = 0 } = carbon().worldBoss ?? {};

  // Read before anyone else strikes in the loop, so that the last line can show that the others
  // change nothing in the player's own damage.
  const decided = world.state.bosses?.[role.state.server]?.[id]?.fights[0]?.damage;
  expect(decided).toBeGreaterThan(0);
  let life = boss?.hp ?? 0;
  const others = world.residentsOn(role.state.server);
  // With a pause of 12 the others strike in rounds 0, 12 and 24, with 3 four times as often, which
  // wears the boss down sooner.
  for (let i = 0; !battle.isFinished; i++) {
    // One after the other, and some together.
    if (i % pause === 0) for (const other of others.slice(0, (i % 3) + 1)) strikeWorldBoss?.act(other);
    await pass(800);
    const now = boss?.hp ?? 0;
    expect(now, 'it never gains life').toBeLessThanOrEqual(life);
    life = now;
    const { currentHp, ownEntry, rankList = [] } = carbon().getBossStatus(id) ?? {};
    const own = rankList.find(({ playerId }) => playerId === player().roleId);
    // A player who is not yet on the board counts as 0, and his own entry has to say 0 then, not
    // be missing.
    expect(own?.damage ?? 0).toBe(ownEntry?.damage);
    // All damage has to be on the board: of 1000 life, blows of 300 and 200 leave 500.
    expect(maxHp - rankList.reduce((sum, { damage }) => sum + damage, 0), 'the board').toBe(now);
    // The bar rounds down, so 999 of 1000 shows 99.
    expect([currentHp, screen?.bossPanel.bar.value]).toEqual([now, Math.floor((now / maxHp) * 100)]);
  }
  expect(carbon().getBossStatus(id)?.ownEntry.damage, 'as it was decided').toBe(decided);
});
