/** What heroes lack, the hand finds in a shop, and leads back with it. */
import { expect, test } from 'vitest';
import { GameGlobal } from '#core/GameGlobal';
import { fingertip } from '#tests/fingertip';
import { windows } from '#tests/gameWindows';
import { startInWorld } from '#tests/inWorld';
import type { Role } from '../../server/world/Role.ts';

const PILL = 200_802;
const STAR_TASK = 1601;

test('who lacks pills for a star is led to buy as many as it takes, and back to the hero', async () => {
  const { game, role, settle } = await startInWorld({
    windows,
    role: world => {
      const veteran = world.rolesOf('veteran')[0] as Role;
      const { bag, heroes } = veteran.state;
      // With all heroes at star 2 and a single pill in the bag, whichever hero the hand leads to
      // is short of pills.
      for (const hero of heroes.all) hero.star = 2;
      bag[PILL] = 1;
      return veteran;
    },
  });
  const { viewer } = GameGlobal;
  viewer.getView('BATTLE_UI')?.leadToTask(STAR_TASK);
  const seen: string[] = [];
  for (let i = 0; i < 10; i++) {
    game.wait(1000);
    await settle();
    const target = fingertip();
    // Rewards go with a tap anywhere.
    if (!target && viewer.topViewId() === 'GET_REWARDS') viewer.close('GET_REWARDS');
    if (!target) continue;
    // Noted before the tap, so the number is what the bag held while the hand was pointing there.
    seen.push(`${viewer.topViewId()} ${target.parent?.name} ${role.state.bag[PILL]}`);
    const { x, y } = target.toStage(0, 0);
    game.tapAt(x, y);
    await settle();
  }
  // The first three taps are not compared. The count stays at 1 until the tap on confirmBtn and is
  // 12 after it, so eleven pills were bought in one go, and the last tap is on goBtn of HREO_WIN,
  // where the way began.
  expect(seen.slice(3)).toEqual([
    'HREO_WIN goBtn 1',
    'ITEM_FROM goBtn 1',
    'SHOP_WIN  1',
    'ITEM_FROM confirmBtn 1',
    'SHOP_WIN closeBtn 12',
    'HREO_WIN goBtn 12',
  ]);
});
