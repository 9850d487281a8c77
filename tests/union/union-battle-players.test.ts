/** Players among themselves in the guild battle: what their screens show as one of them attacks, is attacked, and leaves. */
import { expect, test } from 'vitest';
import { MessageConst } from '#core/const/MessageConst';
import { unionCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { ViewOf } from '#core/GameViewer';
import { tell } from '#core/news';
import { ServerConst } from '#data/const/ServerConst';
import { MINUTE } from '#data/const/time';
import { windows } from '#tests/bench/gameWindows';
import { startInWorld } from '#tests/bench/inWorld';
import { AnyPlayer } from '#tests/server/AnyPlayer';
import { warOn } from '../../server/union/UnionWar.ts';
import { unionBattle } from '../../server/union/unionBattle.ts';
import { copyOf } from '../../server/world/store/CopyOf.ts';

const ID = ServerConst.MESSAGE_ID;
const { place } = unionBattle;

/**
 * Brings the player's game to field 1 through the same messages that the map uses, and then lets a
 * second player join that field. Both are in one world, so what the foe asks for can change the
 * player's screen.
 */
async function meet() {
  const play = await startInWorld({ windows, frameTime: 100, now: '2026-03-11T13:01:00' });
  const { game, role, settle, world } = play;
  const { viewer } = GameGlobal;
  // The game's own time goes first, then the world settles what is due, and then the answers are
  // awaited. A test that looks at the screen after this sees the outcome of all three.
  const pass = async (time: number) => {
    game.wait(time);
    world.agenda.settle();
    await settle();
  };
  /** Many questions may be waiting for their answers, and a fight takes its time. */
  const until = async (isSo: () => boolean) => {
    // Gives up after 20 rounds of 3 seconds, a minute of game time. The check after the loop makes
    // a condition that never came true fail here, not further on.
    for (let i = 0; i < 20 && !isSo(); i++) await pass(3000);
    expect(isSo()).toBe(true);
  };
  viewer.closeAll(null, ['BATTLE_UI']);
  viewer.open('UNION_BATTLE_VIEW');
  tell(MessageConst.UNION_BATTLE_CHOOSE_FIELD, 1);
  await pass(500);
  // The id is taken out so that the foe doesn't carry the player's. The fields written after
  // `...state` win over the copied ones, which puts the foe into another guild.
  const { id, ...state } = copyOf(role.state);
  const fame = { guild: '醉梦轩', position: 4 };
  const foe = new AnyPlayer(world, world.createRole({ ...state, account: 'foe', name: '乙二', fame }));
  foe.ask(ID.CS_JOIN_BTL, { id: 1 });
  await settle();
  return { ...play, foe, id, pass, until };
}

/** By the crosses of the windows. */
function leaveField(): void {
  // Goes from the innermost window outwards. A window that isn't open is skipped, so this works
  // from the field as well as from the map.
  for (const window of ['UNION_BATTLE_CHALLENGE_WIN', 'UNION_BATTLE_VIEW', 'UNION_NEW_VIEW'] as const)
    GameGlobal.viewer.getView(window)?.close();
  tell(MessageConst.CHANGE_MODULE, 'BATTLE_UI');
}
const screen = () => GameGlobal.viewer.getView('BATTLE_UI') as ViewOf<'BATTLE_UI'>;

test('after a fight and the way back from the field, the main screen has its buttons', async () => {
  const { foe, pass, role, until } = await meet();
  unionCtrl().challengeFieldMember(foe.role.state.id);
  await pass(3000);
  expect(screen().state).toBe('guild');
  await until(() => GameGlobal.viewer.getView('UNION_BATTLE_CHALLENGE_WIN') !== undefined);
  expect(place.has(role)).toBe(true);
  leaveField();
  await until(() => !place.has(role));
  expect(screen().state).toBe('idle');
});

test('whoever is attacked reads why he has to wait, and may leave', async () => {
  const { foe, game, id, pass, role, until } = await meet();
  // The foe has to strike first: the player's own challenge, sent next, is then met with the
  // notice that somebody is fighting him.
  expect(foe.ask(ID.CS_CHALLENGE_PLAYER, { id })).toBeUndefined();
  unionCtrl().challengeFieldMember(foe.role.state.id);
  await pass(500);
  expect(game.tips().at(-1)).toContain('有人正在挑战你');
  leaveField();
  await until(() => !place.has(role));
  // The foe reports the end under the key that he was given when his fight began. By then the
  // player has left, and the late result must neither bring the window back nor change the main
  // screen.
  const { battleKey } = foe.told(ID.SC_BATTLE_DATA)[0] ?? { battleKey: 0 };
  await pass(40_000);
  foe.ask(ID.CS_BATTLE_END_RESULT, { result: 0, battleKey, round: 0, time: 0 });
  await pass(20_000);
  expect([screen().state, GameGlobal.viewer.getView('UNION_BATTLE_CHALLENGE_WIN')]).toEqual([
    'idle',
    undefined,
  ]);
});

test('whoever fights as the hour ends reads how it has ended', async () => {
  const { foe, game, id, settle, world } = await meet();
  expect(foe.ask(ID.CS_CHALLENGE_PLAYER, { id })).toBeUndefined();
  // Forgets what the foe has heard so far, so that the messages read below come from the end of
  // the hour.
  foe.heard = [];
  // Puts the world a minute before the end at 13:30 and counts the time until then as settled. The
  // minute added below then crosses the end.
  world.clock.set({ time: '13:29' });
  world.state.settledAt = world.clock.now;
  const [fight] = warOn(world, foe.role.state.server).fights.filter(({ defender }) => defender === id);
  // A fight that never ends by itself can be decided only by the end of the battle. Were no fight
  // found, the empty object would take the values and the checks below would fail.
  Object.assign(fight ?? {}, { won: true, endsAt: Number.POSITIVE_INFINITY });
  world.state.clock.ahead += MINUTE;
  world.agenda.settle();
  await settle();
  const said = foe.told(ID.SC_SYS_ERROR).flatMap(({ args }) => args);
  expect(said).toContain(`终场已到，你击败了${world.findRole(id).state.name}，积分+20`);
  expect(game.tips().join()).toContain('乙二在仙盟争霸中击败了你');
});
