/** The hand finds whatever makes heroes stronger, and points at nothing that the edition leaves out. */
import { expect, test, vi } from 'vitest';
import { carbon, heroes, jumpCtrl } from '#core/features';
import { leadToStrength } from '#game/view/battle/waysOn/leadToStrength';
import { type PlayOptions, startPlay } from '#tests/bench/play';

test.each<[string, number, PlayOptions]>([
  ['whose heroes only have such steps left as nobody measures', 1, {}],
  [
    'whose edition has no rewards along the campaign',
    30,
    { settings: { restricted: true, restrictLevel: 1 } },
  ],
])('somebody %s is led to the heroes', (_, stage, options) => {
  startPlay(options);
  vi.spyOn(carbon(), 'getCurrentStageId').mockReturnValue(stage);
  vi.spyOn(heroes(), 'canGrow').mockReturnValue(true);
  // The array is evaluated from left to right, so leadToStrength() has already run when
  // lastStepItem() is read. Growth is mocked as possible in both rows, which leaves stage and
  // edition to decide where the way ends.
  expect([leadToStrength(), jumpCtrl().lastStepItem()]).toEqual([true, 'tabAnchor1']);
});
