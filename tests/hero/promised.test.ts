/** What tables promise to heroes is what they get: attributes that are listed, and those that a text names. */
import { expect, test } from 'vitest';
import { HeroConst } from '#data/const/HeroConst';
import type { Tables } from '#data/tables/Tables';
import { serveVeteran } from '#tests/server/serveVeteran';
import { loadTables } from '../../data/tableFiles.ts';
import { lineupEntries } from '../../server/hero/HeroRoster.ts';
import { readTable } from '../../server/world/TableRows.ts';

const { ATTR } = HeroConst;

const { player, server } = await serveVeteran();
const NAMES = Object.keys(await loadTables()) as (keyof Tables)[];

type Pair = [attr: number, value: number];
const isPair = (value: unknown): value is Pair =>
  Array.isArray(value) && value.length === 2 && value.every(Number.isFinite) && value[0] <= ATTR.SPEED_PER;

/** All attributes with their values in a cell. */
function pairsIn(cell: unknown): Pair[] {
  if (isPair(cell)) return [cell];
  return typeof cell === 'object' && cell !== null ? Object.values(cell).flatMap(pairsIn) : [];
}

const GAINS = /(attrs\d?|gifts|boosts|bonus|bonuses)$/i;
/**
 * Of monsters, of runs and small games, of posts that one must hold, and of gear that the veteran has outgrown; and what one suit
 * has more than the one before it.
 */
const OTHERS =
  /^(MONSTER|MINIGAME|ROUGE|UNIVERSE_JOB|\w+\.(blue|purple|orange|red)[A-Z]|GUARD_MONSTER_EQUIP_SUIT_FIG.attrs)/;

/** Of each kind that a player may have. */
function haveAll(): void {
  const { ascent, companions, equipment, gear, horcruxes, transforms } = player.state;
  ascent.choices = [1, 2, 3, 4, 1];
  horcruxes.awake = Object.keys(readTable('HORCRUX')).map(Number);
  Object.assign(transforms, { current: 3, suits: [1, 2, 3, 4] });
  for (const beast of companions.beasts) beast.equipLevels = beast.equipLevels.map(() => 50);
  for (const { info } of Object.values(gear.soul)) info.level = 20;
  const line = {
    position: 1,
    attr: { type: ATTR.ATT_P, value: 9 },
    flag: false,
    enchantId: 1,
    randomAttrId: 0,
  };
  for (const { info } of Object.values(equipment.worn)) info.enchantAttrs = [line];
}

test('heroes have whatever tables list', () => {
  haveAll();
  const role = server.world.findRole(player.state.id);
  const strength = () => JSON.stringify(lineupEntries(role).map(({ attributes }) => attributes));
  const before = strength();

  const unheard = NAMES.flatMap(name => {
    const columns = new Set(Object.values(readTable(name)).flatMap(row => Object.keys(row)));
    return [...columns].flatMap(column => {
      const place = `${name}.${column}`;
      if (!GAINS.test(column) || OTHERS.test(place)) return [];
      const cells = Object.values(readTable(name)).map(row => row[column as never]);
      const pairs = [...new Set(cells.flatMap(pairsIn))];
      for (const pair of pairs) pair[1] += 1000;
      const isHeard = pairs.length === 0 || strength() !== before;
      for (const pair of pairs) pair[1] -= 1000;
      return isHeard ? [] : place;
    });
  });
  expect(strength()).toBe(before);
  expect(unheard).toEqual([]);
});

/** By their names in texts; several make one line. */
const { ATT_M_PER, ATT_P_PER, CRIT_RATE, CURE_ADD, DAM, DEF_M_PER, DEF_P_PER, DODGE_RATE, HP_PER } = ATTR;
const ATTACK = [ATT_P_PER, ATT_M_PER];
const DEFENCE = [DEF_P_PER, DEF_M_PER];
const NAMED: Readonly<Record<string, readonly number[]>> = {
  全部属性: [...ATTACK, ...DEFENCE, HP_PER],
  受到的伤害: [ATTR.RES],
  伤害减免: [ATTR.RES],
  伤害加成: [DAM],
  技能伤害: [ATTR.SKILL_ADD],
  技能加成: [ATTR.SKILL_ADD],
  技能抗性: [ATTR.SKILL_RESIST],
  治疗加成: [CURE_ADD],
  伤害: [DAM],
  攻击: ATTACK,
  双防: DEFENCE,
  生命: [HP_PER],
  暴击: [CRIT_RATE],
  闪避: [DODGE_RATE],
  命中: [ATTR.HIT_RATE],
  韧性: [ATTR.TENACITY],
};
const PROMISE = new RegExp(`(${Object.keys(NAMED).join('|')})(?:提升|降低|\\+)(\\d+)%`, 'g');
/** Another row does what they tell: a buff, a book, a star of a relic, or a rule of the invasion and of runs. */
const DONE_ELSEWHERE = /^(BUFF|CROSS_INVADE_ATT|ITEM|JT_STAR|ROUGE|SKILL)/;

test('a row gives so many per cent as its texts tell', () => {
  const broken = NAMES.flatMap(name => {
    if (DONE_ELSEWHERE.test(name)) return [];
    return Object.entries(readTable(name)).flatMap(([key, row]) => {
      const given = numbersIn(row);
      const told = [...JSON.stringify(row).matchAll(PROMISE)];
      return told.flatMap(([text, what = '', percent]) =>
        NAMED[what]?.every(attr => given.includes(`${attr},${100 * Number(percent)}`))
          ? []
          : `${name} ${key}: ${text}`,
      );
    });
  });
  expect(broken).toEqual([]);
});

/** The last two numbers of each list. */
function numbersIn(cell: unknown): string[] {
  if (typeof cell !== 'object' || cell === null) return [];
  const own = Array.isArray(cell) ? [cell.slice(-2).join()] : [];
  return [...own, ...Object.values(cell).flatMap(numbersIn)];
}
