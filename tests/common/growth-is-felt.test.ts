/** Whoever makes heroes stronger sees a light on what has grown, and reads how strong they are now. */
import { expect, test } from 'vitest';
import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import { AudioConst } from '#data/const/AudioConst';
import { Button, TabBar } from '#engine';
import { windows } from '#tests/bench/gameWindows';
import { startInWorld } from '#tests/bench/inWorld';
import { seenBelow } from '#tests/players/below';
import { DotWalk } from '#tests/players/DotWalk';
import { sampleOf } from '#tests/records/sampleOf';
import { powerOf } from '../../server/hero/HeroRoster.ts';

const PLACES: readonly ViewId[] = [
  ...(['HREO_WIN', 'HERO_EQUIP', 'HERO_EQUIP_DS', 'HERO_EQUIP_EX', 'HERO_FATE', 'HERO_WEN'] as const),
  ...(['HERO_GODS_CULTIVATE_VIEW', 'HERO_TOTEM', 'HERO_TOTEM_TRAIN_VIEW', 'HERO_RELICS'] as const),
  ...(['HERO_BEAST_VIEW', 'HUASHEN_INFO_VIEW', 'HUASHEN_SUIT_VIEW', 'FORMATION_VIEW'] as const),
  ...(['PET_INFO_VIEW', 'PET_ALTAR_VIEW', 'BUILD_GONGFA_UI', 'BUILD_JULING_UP_STEP'] as const),
  'UNION_SKILL_VIEW',
];
/** What is put on is seen at once, and some buttons undo what others have done. */
const OTHERS = /(close|back|help|rule|reset|off|oneKey|wear)Btn|卸|重置/i;

// Walks through every tab of the listed windows, taps each button once and compares the power of
// the server's hero roster before and after. Where it rose, a light and a line with the new
// strength must have been seen.
test('nothing grows in silence', async () => {
  const world = await startInWorld({ windows, frameTime: 250 });
  const { game, role, settle } = world;
  const { sound, tips, viewer } = GameGlobal;
  // The originals are kept and still called from the wrappers, so the game sounds and writes as
  // usual while the test counts.
  const { playEffect } = sound;
  const { addStrengthLine } = tips;
  let lights = 0;
  let lines = '';
  // Each light on what has grown has this sound, but for those on several pieces together.
  sound.playEffect = (id, ...args) => {
    if (id === AudioConst.EFFECT_ID.UPGRADE_SUCC) lights++;
    playEffect.call(sound, id, ...args);
  };
  tips.addStrengthLine = line => {
    lines += line.map(({ text }) => text).join('');
    addStrengthLine.call(tips, line);
  };

  const grown: string[] = [];
  const silent: string[] = [];
  const tapped = new Set<string>();
  const hand = new DotWalk(world);
  for (const id of PLACES) {
    await hand.closeTo('');
    const view = game.open(id, ...(sampleOf(id) as never));
    const bar = seenBelow(view).find(node => node instanceof TabBar);
    // A window without tabs is walked through once, with no cell to tap.
    for (let tab = 0; tab < (bar?.items.length ?? 1); tab++) {
      const cell = bar?.cellAt(tab);
      if (cell) await hand.tap(cell);
      await settle();
      for (const button of seenBelow(view).filter(node => node instanceof Button)) {
        const name = `${id} ${button.name} ${button.label}`;
        const before = powerOf(role);
        // Both are cleared before each tap, so a light from an earlier button can not count for
        // this one.
        lights = 0;
        lines = '';
        // The tap stands last because it acts on the game: it happens only when the name is
        // neither excluded nor already done on this tab.
        if (OTHERS.test(name) || tapped.has(name + tab) || !(await hand.tap(button))) continue;
        // Rows of a list are alike.
        tapped.add(name + tab);
        await hand.answer();
        if (powerOf(role) > before) {
          // Lights and lines may come a while after the answer, so time passes before they are
          // looked at.
          game.wait(1000);
          grown.push(name);
          // No light is asked of HERO_EQUIP_DS, nor when another window has come on top. The line
          // about strength is asked for in every case.
          const isSeen = lights > 0 || id === 'HERO_EQUIP_DS' || viewer.topViewId() !== id;
          if (!isSeen || !lines.includes('战力')) silent.push(name);
        }
        if (viewer.topViewId() !== id) await hand.closeTo(id);
      }
    }
  }
  // Without this the test would also pass if no button made anybody stronger.
  expect(grown.length).toBeGreaterThan(30);
  expect(silent).toEqual([]);
});
