/*
 * Builds server replies by hand and checks what buildBattleRecord makes of them. Each reply starts
 * from the blank message layout and takes its fighters, standbys and pets from the tests. It goes
 * through record(), and the tests read attributes, places and pets from what comes back.
 */
import { expect, test } from 'vitest';
import { HeroConst } from '#data/const/HeroConst';
import { battle as messages } from '#data/messages/main/battle';
import { type BattleReply, buildBattleRecord } from '#rules/battle/buildBattleRecord';
import { blank } from '#tests/records/blank';

const { HP, CUR_HP, ATT_P, ATT_M, CRIT_RATE, SPEED_PER } = HeroConst.ATTR;
/** Of the pair with the health that is left. */
const HEALTH_LEFT = 2000;

type Side = BattleReply['attacker'];
type Fighter = Side['waves'][number]['heros'][number];
const layout = messages.SC_BATTLE_DATA.attacker;

/**
 * 1000 health comes first and the given attributes after it, so a test can replace it. The object
 * then becomes the list of type and value pairs that a reply carries.
 */
const fighter = (pos: number, attrs: Record<number, number> = {}): Fighter =>
  blank(layout.waves[0].heros[0], {
    pos,
    id: 100 + pos,
    attrs: Object.entries({ [HP]: 1000, ...attrs }).map(([type, value]) => ({ type: Number(type), value })),
  });
const side = (heros: Fighter[], standbys: Fighter[] = []): Side =>
  blank(layout, { waves: [{ heros, standbys }] });

const record = (battleType: number, attacker: Side, defender = side([])) =>
  buildBattleRecord(blank(messages.SC_BATTLE_DATA, { battleType, attacker, defender }));

test('rates become fractions, and what is missing stands in for itself', () => {
  const [hero] =
    record(1, side([fighter(1, { [ATT_M]: 80, [CRIT_RATE]: 2500 })]))?.attacker.waves[0]?.heros ?? [];
  // 2500 becomes 0.25, a share of 10,000. ATT_P takes the 80 of ATT_M, CUR_HP the 1000 of HP, and
  // SPEED_PER, which was not sent, is 0.
  expect([HP, CUR_HP, ATT_P, CRIT_RATE, SPEED_PER].map(id => hero?.attrs[id])).toEqual([
    1000, 1000, 80, 0.25, 0,
  ]);
});

test('standbys stand in for those who begin dead, the last of them first', () => {
  const fallen = { [HEALTH_LEFT]: 0 };
  const wave = record(1, side([fighter(1), fighter(2, fallen), fighter(3, fallen)], [fighter(4)]))?.attacker
    .waves[0];
  // Fighter 3 is the last of the fallen, so standby 4 takes his place and the two carry each
  // other's number in posBk. Nobody is left for 2, who keeps his own.
  expect(wave?.heros.map(({ pos, posBk }) => [pos, posBk])).toEqual([
    [1, 1],
    [2, 2],
    [3, 4],
  ]);
  expect(wave?.standbys.map(({ pos, posBk }) => [pos, posBk])).toEqual([[4, 3]]);
});

// The type multiplies health, here by 1, 2, 10 and 20, and the current health grows along with it.
test.each([
  [1, 1000],
  [12, 2000],
  [43, 10_000],
  [66, 20_000],
])('in battles of type %s a fighter with 1000 health has %s', (type, health) => {
  const hero = record(type, side([fighter(1)]))?.attacker.waves[0]?.heros[0];
  expect([hero?.attrs[HP], hero?.attrs[CUR_HP]]).toEqual([health, health]);
});

test('nobody to attack makes no battle, nobody to defend an easy one', () => {
  expect(record(1, side([]), side([fighter(1)]))).toBeUndefined();
  expect(record(1, side([fighter(1)]))?.defender.waves).toEqual([{ heros: [], standbys: [] }]);
});

test('places of pets without an id are empty', () => {
  // Ids equal places except at 2, which gets 0. Given as 3, 2, 1, the pets come out as 1, 3, so
  // they are sorted by place as well.
  const pets = [3, 2, 1].map(pos => ({ pos, id: pos === 2 ? 0 : pos, buffIds: [] }));
  expect(record(1, { ...side([fighter(1)]), pets })?.attacker.pets.map(({ id }) => id)).toEqual([1, 3]);
});
