/** The seconds above a fight are those that the player waits, whatever is shown meanwhile. */
import { expect, test } from 'vitest';
import { battles } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { clock } from '#engine';
import { begin, fights } from '#tests/battles/fights';

test.each([1, 2])('with a boss, at speed %i', async speed => {
  const fight = fights['world boss'];
  if (!fight?.at) throw new Error('Nobody can fight it');
  const play = await begin(fight.at);
  battles().playerSpeed = speed;
  await fight.challenge(play);
  const screen = GameGlobal.viewer.getView('BATTLE_UI');
  const told: [left: number, at: number][] = [];
  do {
    await play.pass(400);
    // Without the text this is NaN, which makes the largest error NaN as well and fails the test,
    // if it happens in phase 3.
    const left = Number(/剩余 (\d+) 秒/.exec(screen?.roundTotalText.text ?? '')?.[1]);
    if (screen?.phase === 3) told.push([left, clock.now]);
  } while (!screen?.battleData?.isFinished);
  const end = clock.now;
  // A sign of 20 seconds when the fight ends 17.5 seconds later is an error of 2.5.
  const errors = told.map(([left, at]) => Math.abs(left - (end - at) / 1000));
  // The first sample is compared with itself, and so is never a rise.
  const rises = told.filter(([left], i) => left > (told[i - 1]?.[0] ?? left));
  expect(rises).toEqual([]);
  expect(Math.max(...errors)).toBeLessThan(5);
  // Near the end the guess has to be closer.
  expect(Math.max(...errors.slice(-10))).toBeLessThan(3);
});
