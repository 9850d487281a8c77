/** What effects of buffs are, against what the tables and the pictures make of them. */
import { expect, test } from 'vitest';
import { ArtConst } from '#core/const/ArtConst';
import { effectOf, effects, idle } from '#game/model/battle/effects';
import { clips } from '../../art/effects/battle.ts';
import { readTable } from '../../server/world/TableRows.ts';

test('no buff of the tables does nothing', () => {
  const buffs = Object.entries(readTable('BUFF_FIG'));
  expect(buffs.length).toBeGreaterThan(300);
  const vain = buffs.filter(([, { param }]) => {
    const works = effectOf(Number(param[0]?.[0]))?.works;
    return !works || works === idle;
  });
  expect(vain.map(([id, { name }]) => `${id} ${name}`)).toEqual([]);
});

test('what surrounds fighters is drawn, and nothing is drawn for no effect', () => {
  const named = Object.values(effects).flatMap(({ look }) =>
    look.glow ? [ArtConst.BUFF_CLIP + look.glow] : [],
  );
  const drawn = Object.keys(clips).filter(name => name.startsWith(ArtConst.BUFF_CLIP));
  expect([...new Set(named)].sort()).toEqual(drawn.sort());
});
