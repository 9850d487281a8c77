/** What players have raised is what they see: the life on a hero's page is the full bar of its next fight, wherever that is. */
import { expect, test } from 'vitest';
import { battles, heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { HeroConst } from '#data/const/HeroConst';
import { battleTypeRow } from '#rules/battle/battleTypes';
import { begin, fights } from '#tests/battles/fights';

/** Its heroes are the run's own, and grow on its way. */
const { run: _, ...all } = fights;

test.each(Object.entries(all))('%s', async (_, { at, challenge, type }) => {
  const play = await begin(at ?? '2024-05-22T15:00:00');
  const lives = new Map(
    heroes()
      .getLineupHeroes()
      .map(({ heroData, serverAttributes }) => [heroData.configId, serverAttributes[HeroConst.ATTR.HP] ?? 0]),
  );
  expect(await challenge(play)).toBe(true);
  await play.pass(2500);
  expect(battles().battleType).toBe(type);
  const { health = 1 } = battleTypeRow(type);
  const views = GameGlobal.viewer.getView('BATTLE_UI')?.ownHeroViews ?? [];
  const own = views.filter(({ record }) => lives.has(record.id));
  expect(own.length).toBeGreaterThan(0);
  for (const { lifeBar, record } of own) expect(lifeBar.maxLife).toBe(health * (lives.get(record.id) ?? 0));
});
