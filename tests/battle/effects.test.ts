/** What effects of buffs are, against what the tables and the pictures make of them. */
import { expect, test } from 'vitest';
import { ArtConst } from '#data/const/ArtConst';
import { effectOf, effects, idle } from '#rules/battle/effects';
import { clips } from '../../art/effects/battle.ts';
import { pictures } from '../../art/pictures/battle.ts';
import { readTable } from '../../server/world/TableRows.ts';

test('no buff of the tables does nothing', () => {
  const buffs = Object.entries(readTable('BUFF_FIG'));
  // Keeps the test from passing on a table that is empty or was not read.
  expect(buffs.length).toBeGreaterThan(300);
  const vain = buffs.filter(([, { param }]) => {
    // The first number of the first parameter row chooses the effect. A buff is in vain if that
    // effect is unknown, has no works, or only the idle one.
    const works = effectOf(Number(param[0]?.[0]))?.works;
    return !works || works === idle;
  });
  expect(vain.map(([id, { name }]) => `${id} ${name}`)).toEqual([]);
});

test.each([
  ['surrounds fighters', 'art/effects/battle.ts', 'glow', ArtConst.BUFF_CLIP, '', clips],
  ['rises over them', 'art/pictures/battle.ts', 'word', 'word_', ArtConst.IMAGE, pictures],
] as const)('what %s is drawn, and nothing is drawn for no effect', (_, home, kind, start, end, art) => {
  // Builds the names of the drawings from the looks; an effect without a look of this kind adds
  // none.
  const named = Object.values(effects).flatMap(({ look }) => (look[kind] ? [start + look[kind] + end] : []));
  const drawn = Object.keys(art).filter(name => name.startsWith(start));
  // Equal lists prove both directions: no look lacks its drawing, and no drawing is left over.
  // Effects may share a look, so doubles are dropped first.
  expect([...new Set(named)].sort(), `drawn in ${home}, under the code`).toEqual(drawn.sort());
});
