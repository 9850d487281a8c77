/** Whatever heroes bring into a battle makes them fare better there, and not in words only. */
import { expect, test } from 'vitest';
import { HeroConst } from '#data/const/HeroConst';
import type { BattleSideRecord } from '#rules/battle/BattleRecord';
import { godFighter } from '#rules/gains/godGains';
import { type Fighter, fight } from '#tests/battles/battles';
import { EFFECT } from '../../data/tables/fuben/rogue.ts';
import { energySkill, heroes, normalSkill } from '../../data/tables/hero/heroes.ts';
import { petBlessing } from '../../data/tables/hero/pet.ts';
import { readRow, readTable, rowsOf } from '../../server/world/TableRows.ts';

const { ATT_M, ATT_P, CRIT_RATE, CUR_HP, HP } = HeroConst.ATTR;

const CRITICAL = 0.1;
/**
 * Every chance is taken on both sides. Blows just hit, and those of the enemies are just critical: the least that makes it more or less
 * likely is felt.
 */
const LUCK: Readonly<Record<string, number>> = { hit: 0.999, critical: CRITICAL + 0.001 };
const luck = (what: string): number => LUCK[what] ?? 0.001;

const TEAM = (['guard', 'fighter', 'healer', 'helper'] as const).map((role): Fighter => {
  const { id = 0 } = heroes.find(hero => hero.role === role && hero.quality > 5) ?? {};
  const attrs = { [ATT_P]: 1000, [ATT_M]: 1000, [CRIT_RATE]: CRITICAL, [HP]: 50_000, [CUR_HP]: 40_000 };
  return { id, normalSkillId: normalSkill(id), energySkillId: energySkill(id), attrs };
});

const ENEMIES = TEAM.map(hero => ({ ...hero, attrs: { ...hero.attrs, [CRIT_RATE]: CRITICAL + 0.002 } }));

/** The life that both sides have left after three rounds: the own one's less that of the others. */
function lead(brings: Fighter, side: Partial<BattleSideRecord> = {}): number {
  const own = TEAM.map(hero => ({ ...hero, ...brings }));
  const fought = fight({ own, enemies: ENEMIES, side, luck, host: { getRow: readRow } });
  fought.run(30_000);
  const lifeOf = (all: typeof fought.own) => all.reduce((sum, { hp }) => sum + Math.max(0, hp), 0);
  return lifeOf(fought.own) - lifeOf(fought.enemies);
}

const buffs = (ids: readonly number[]): [Fighter] => [{ buffListB: [...ids] }];
const levels = (most: number) => Array.from({ length: most }, (_, i) => i + 1);

const BROUGHT: Record<string, readonly (readonly [Fighter, Partial<BattleSideRecord>?])[]> = {
  talismans: rowsOf('CIMELIA_FIG').flatMap(([, { skills }]) => skills.map(([, skill]) => buffs([skill]))),
  totems: rowsOf('JT_STAR_FIG').map(([, row]) => buffs(row.buffs)),
  talents: levels(HeroConst.TALENT_MAX_LEVEL + 1).map(talentLevel => [{ talentLevel }]),
  'artifacts of a run': rowsOf('ROUGE_EFFECT_FIG').flatMap(([, { bondId, type, value }]) =>
    type === EFFECT.BUFF && !bondId ? [buffs([value])] : [],
  ),
  gods: rowsOf('INCARNATION_FIG').map(([id]) => [{ god: godFighter(readRow, { id, level: 50, star: 10 }) }]),
  beasts: Object.keys(readTable('MYTHICAL_MONSTER_LVUP_FIG')).map(key => {
    const [beastId = 0, beastGrade = 0] = key.split('_').map(Number);
    return [{}, { beastId, beastGrade }];
  }),
  pets: levels(10).map(star => [{}, { pets: [{ pos: 1, id: 1, buffIds: [petBlessing(star)] }] }]),
};

test.each(Object.entries(BROUGHT))('%s help those who bring them', (_, brought) => {
  const alone = lead({});
  const useless = brought.filter(([hero, side]) => lead(hero, side) <= alone);
  expect(brought.length).toBeGreaterThan(0);
  expect(useless).toEqual([]);
});
