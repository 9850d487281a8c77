/** Every jump, at several stages of a player's life: it leads to its place, or says what it waits for and moves nothing. */
import { expect, test } from 'vitest';
import { heroes, jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { JumpConst } from '#data/const/JumpConst';
import { jumpTargets } from '#game/ctrl/jump/jumpTargets';
import { GUILD_HALL } from '#game/scene/tabs';
import { startOnDay } from '#tests/players/newcomer';
import { tables } from '../../data/tables/main/jumps.ts';

// The numbers are the day and the stage to start on; the veteran's row passes 0 for both.
test.each([
  ['on the first morning', 1, 2],
  ['at stage 13', 1, 13],
  ['at stage 20', 1, 20],
  ['at stage 60', 3, 60],
  ['at stage 120', 7, 120],
  ['as the veteran', 0, 0],
])('%s', async (_, day, stage) => {
  const { game, settle } = await startOnDay(day, stage);
  await settle();
  const { viewer } = GameGlobal;
  // Closing windows can let others come up while things settle, so this is done three times.
  const home = async () => {
    for (let i = 0; i < 3; i++) {
      for (let top = viewer.topViewId(); top && top !== 'BATTLE_UI'; top = viewer.topViewId())
        viewer.close(top, true);
      viewer.getView('MAIN_BOTTOM_UI')?.showMainWindow('BATTLE_UI');
      await settle();
    }
  };
  const faults: string[] = [];
  for (const { name, param: shop, type } of Object.values(tables.JUMP)) {
    await home();
    const before = viewer.topViewId();
    // Taken after the way home, so that only tips from this jump are counted.
    const told = game.tips().length;
    const isOpen = jumpCtrl().canJumpToSystem(type, false, shop);
    const hasLeft = jumpCtrl().jumpToSystem(type, '', undefined, shop);
    await settle();
    const { first, window } = jumpTargets[type];
    // Some targets send the player to another one first; then the window of that one is where the
    // jump has to end.
    const place = jumpTargets[first?.() ?? type].window;
    const said = game.tips().slice(told).join(' ');
    // For the guild, its hall counts as arrival too.
    const isThere = [place, ...(place === 'UNION_WIN' ? [GUILD_HALL] : [])].some(
      id => viewer.getView(id)?.stage && !viewer.isHidden(id),
    );
    // The boss answers himself.
    const isQuiet = !said || type === JumpConst.TYPE.ENTER_BATTLE;
    // The question whether a jump is possible and the jump itself must agree. Faults are collected
    // instead of thrown, so one run names every jump that fails.
    if (isOpen !== hasLeft) faults.push(`${name}: ${isOpen} ${hasLeft}`);
    if (isOpen && !(isThere && isQuiet))
      faults.push(`${name}: stands in ${viewer.topViewId()} for ${window} ${said}`);
    // A refused jump must leave the same window on top and give a reason.
    if (!isOpen && (viewer.topViewId() !== before || !said))
      faults.push(`${name}: refused, in ${viewer.topViewId()} ${said}`);
    // In the shop the right tab matters as well: the jump's name has to begin with the name of the
    // selected tab. The jump named 商店 is for the shop as a whole and is left out.
    const bar = isOpen && name !== '商店' && viewer.getView('SHOP_WIN')?.tabBar;
    const shown = bar && (bar.items as { name: string }[])[bar.selectedIndex]?.name;
    if (shown && !name.startsWith(shown)) faults.push(`${name} shows ${shown}`);
  }
  expect(faults).toEqual([]);
});

test('whoever is sent to the awakening finds the first hero there who can awaken', async () => {
  const { settle } = await startOnDay(0, 0);
  expect(jumpCtrl().jumpToSystem(JumpConst.TYPE.HERO_AWAKEN)).toBe(true);
  await settle();
  const { heroData, lineupPosition } = heroes().lineupHeroMap.find(({ hasTrueForm }) => hasTrueForm) ?? {};
  const shown = GameGlobal.viewer.getView('HERO_AWAKING')?.nameLbl.elements[0]?.text;
  // The hero expected stands at position 2, so a window that simply showed the first of the lineup
  // would fail. If nobody could awaken, the position would be undefined and the test would fail as
  // well.
  expect([shown, lineupPosition]).toEqual([heroData?.name, 2]);
});
