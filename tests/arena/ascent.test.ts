/** The way up to the universe, played in a world: whoever leaves in the middle comes back and rises. */
import { expect, test } from 'vitest';
import { GameGlobal } from '#core/GameGlobal';
import type { DisplayNode } from '#engine';
import { windows } from '#tests/bench/gameWindows';
import { startInWorld } from '#tests/bench/inWorld';
import type { Role } from '../../server/world/Role.ts';

test('whoever comes back for the questions rises, and is free', async () => {
  const { game, role, settle } = await startInWorld({
    windows,
    role: world => {
      const veteran = world.rolesOf('veteran')[0] as Role;
      // State 0 together with an ascent already begun is what somebody has who left in the middle.
      // The last expectations hold only if the view picks this up again instead of starting from
      // nothing.
      veteran.state.universe.state = 0;
      veteran.state.ascent = { level: 10, draft: [], choices: [] };
      return veteran;
    },
  });
  const { viewer } = GameGlobal;
  const gate = viewer.open('UNIVERSE_OPEN_VIEW');
  game.frames();
  game.tap(gate?.challengeBtn as DisplayNode);
  await settle();
  const { panelGrp } = viewer.getView('UNIVERSE_SELECT_ATTR_VIEW') ?? {};
  // The bound of 20 makes a way that never ends fail at the expectation below, instead of hanging
  // the test.
  for (let i = 0; i < 20 && role.state.universe.state === 0; i++) {
    // The confirm button counts only while it is on the stage; otherwise the first answer is
    // tapped. Which answer is given does not matter for rising.
    game.tap(
      panelGrp?.confirmBtn.stage ? panelGrp.confirmBtn : (panelGrp?.answerGrp1.answerBtn as DisplayNode),
    );
    await settle();
  }
  expect(role.state.universe.state).toBe(1);
  game.wait(2000);
  await settle();
  expect(viewer.getView('UNIVERSE_SELECT_ATTR_VIEW')).toBeUndefined();
  expect(viewer.getView('UNIVERSE_MAIN_WIN')).toBeDefined();
});
