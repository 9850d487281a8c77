/** Goods ask for guest levels: players can read theirs, what the next one takes, and what it brings. */
import { expect, test } from 'vitest';
import { GameGlobal } from '#core/GameGlobal';
import { windows } from '#tests/bench/gameWindows';
import { startInWorld } from '#tests/bench/inWorld';
import { NEWCOMER } from '#tests/players/newcomer';
import { readTable } from '../../server/world/TableRows.ts';
import { payFor } from '../../tools/economy/Customer.ts';

/** Jade for ¥30. */
const JADE_OF_30 = 2;

test('the till tells the guest level, and keeps up with what is paid', async () => {
  const { game, role, settle } = await startInWorld({ windows, role: world => world.createRole(NEWCOMER) });
  const { viewer } = GameGlobal;
  viewer.open('CHARGE_WIN');
  const till = viewer.getView('CHARGE_WIN');
  if (!till) throw new Error('No till');
  const { bringsLbl, levelLbl, nextBar, ruleBtn } = till.guestGrp;
  // The third label holds the level and what it brings, parted by a wide space; only the part
  // before it is compared.
  const shown = () => [levelLbl.text, nextBar.textLbl.text, bringsLbl.text.split('　')[0]];
  expect(shown()).toEqual(['贵宾0级', '0/6元', '1级']);
  payFor(role, JADE_OF_30);
  await settle();
  // ¥30 passes the step at 6 and another one, so two levels are gained at once and the bar aims at
  // 100.
  expect(shown()).toEqual(['贵宾2级', '30/100元', '3级']);
  expect(role.state.mail.all.some(({ text }) => text.includes('贵宾2级'))).toBe(true);

  // Paying may open windows above the till. They are closed from the top down, so that the tap
  // reaches its button.
  for (let top = viewer.topViewId(); top && top !== 'CHARGE_WIN'; top = viewer.topViewId())
    viewer.close(top, true);
  game.tap(ruleBtn);
  const lines = viewer.getView('RULE_UI')?.contentGrp.lineList.items ?? [];
  // Level 0 is where everybody starts, so it has no line among the rules.
  const levels = Object.entries(readTable('PRIVILEGE_FIG')).filter(([level]) => Number(level) > 0);
  expect(lines).toHaveLength(levels.length);
  expect(levels.filter(([, { brings }]) => !brings)).toEqual([]);
});
