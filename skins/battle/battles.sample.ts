/*
 * Makes up one battle for three windows: the buffs of all fighters, the buffs of a single one, and
 * the statistics of both sides. The first two draw on `entries`; the third gets its numbers from
 * `fighters` by way of `side`.
 */
import type { WindowArguments } from '#core/GameViewer';

/**
 * Pairs of buff id and count. Entry i takes the first 1 + i % 3 of them, so entry 2 has all three;
 * entry 1 has fallen and has none.
 */
const buffs = [
  [101, 1],
  [105, 3],
  [111, 1],
] as const;

/** Some who fight on either side; the second own one has fallen. */
const entries = [
  [52_011, 1, false],
  [54_002, 2, false],
  [55_005, 3, false],
  [55_021, 5, false],
  [61_004, 2, true],
  [61_001, 1, true],
  [61_007, 5, true],
].map(([id, pos, isEnemy], i) => ({
  heroData: { id: Number(id), pos: Number(pos) },
  isEnemy: Boolean(isEnemy),
  isDie: i === 1,
  isNpc: Boolean(isEnemy),
  buff: i === 1 ? [] : buffs.slice(0, 1 + (i % 3)).map(([buffId, count]) => ({ buffId, count })),
}));

/**
 * Numbers follow from the place: damage falls as 1_286_400, 643_200, 428_800, while injuries grow
 * by 43_000 each. Place 3 has fallen, and only place 2 heals.
 */
const fighters = (ids: readonly number[]) =>
  ids.map((id, pos) => ({
    pos,
    id,
    die: pos === 3,
    star: 2 * pos,
    damage: 1_286_400 / (pos + 1),
    injured: 43_000 * (pos + 1),
    cure: pos === 2 ? 864_000 : 0,
  }));
/**
 * The totals are constants and do not follow `ids`. `max_atk` equals the damage at place 0, the
 * highest there is.
 */
const side = (ids: readonly number[]) => ({
  heros: fighters(ids),
  max_atk: 1_286_400,
  mvp: 0,
  result: 0,
  totalDamage: 2_937_280,
  totalInjured: 645_000,
  totalCure: 864_000,
});

/**
 * `as never` lets this partial fighter pass the check by `satisfies`.
 */
export const args = {
  BATTLE_BUFF_VIEW: [entries],
  BATTLE_BUFF_INFO_VIEW: [
    { ...entries[2], buff: buffs.map(([buffId, count]) => ({ buffId, count })) } as never,
  ],
  BATTLE_INFO_VIEW: [
    {
      // A function, as the window asks for the sides itself. The own side comes first.
      sideStatistics: () => [
        side([52_011, 54_002, 55_005, 55_021, 55_006, 55_013]),
        side([61_004, 61_001, 61_007, 61_008]),
      ],
      enemyGroup: { heros: [{ configId: 61_004, pos: 2, isMonster: true }] },
    },
  ],
} satisfies WindowArguments;
