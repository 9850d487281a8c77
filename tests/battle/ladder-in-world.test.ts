/** Fights for a place in the arena of the own server. */
import { expect, test } from 'vitest';
import { arena, arenaCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ArenaConst } from '#data/const/ArenaConst';
import { begin, fights, type Play } from '#tests/battles/fights';

const DAY = '2024-05-22T15:00:00';

/**
 * Plays on in steps of 200 ms and returns the time waited. After a minute it gives up without
 * failing, so callers must check what they waited for.
 */
async function timeUntil({ pass }: Play, isThere: () => boolean): Promise<number> {
  let waited = 0;
  for (; waited < 60_000 && !isThere(); waited += 200) await pass(200);
  return waited;
}

const result = () => GameGlobal.viewer.getView('CAMP_RESULT_UI');

async function beginThere() {
  const play = await begin(DAY);
  // Opens the windows that lie behind such a fight, in their order, so that it begins where a
  // player would begin it.
  for (const id of fights.ladder?.back ?? []) GameGlobal.viewer.open(id as 'CARBON_ARENA_VIEW');
  await play.pass(1000);
  return play;
}

test('after a line that was lost, the new place is told once the result is read; whoever stands below then is beaten at once', async () => {
  const play = await beginThere();
  const { viewer } = GameGlobal;
  const { type } = fights.ladder ?? {};
  await fights.ladder?.challenge(play);
  await play.pass(1500);
  // The server must already hold the fight when the line goes, otherwise the result could not be
  // fetched afterwards.
  expect(play.role.state.battle.fought?.type).toBe(type);
  await play.loseLine(14_000);
  await timeUntil(play, () => result()?.isShown === true);
  const seen = new Set<string>();
  // Each step notes the topmost window as long as the result is open, so a new place told too
  // early would end up in the set.
  await timeUntil(play, () => {
    if (result()) seen.add(viewer.topViewId());
    return !result();
  });
  // Others may call for help wherever the player is.
  seen.delete('TRIAL_HELPSURE_ALERT');
  expect([...seen]).toEqual(['CAMP_RESULT_UI']);
  await play.pass(1000);
  expect(viewer.topViewId()).toBe('CARBON_ARENA_RANK_UP');

  // Whoever stands below now is beaten without a fight.
  viewer.close('CARBON_ARENA_RANK_UP', true);
  arenaCtrl().requestArenaOpponents();
  await play.pass(1000);
  const { arenaLadder, arenaRank } = arena();
  // A greater number is a lower place, so this finds the first opponent listed below the player.
  const { rank = 0, roleId = 0 } = arenaLadder.find(one => one.rank > arenaRank) ?? {};
  expect(arenaCtrl().requestArenaChallenge(roleId, rank, ArenaConst.CRUSH, '')).toBe(true);
  expect(await timeUntil(play, () => result()?.isShown === true)).toBeLessThan(2500);
});
