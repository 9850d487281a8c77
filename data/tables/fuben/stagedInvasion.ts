/** The coming of the devils: ten stages, each of several waves, the last of which one of their lords leads. */
import { HeroConst } from '#data/const/HeroConst';
import { COIN, JADE, MERIT, REFINE_STONE } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { energySkill, normalSkill, strengthOf } from '../hero/heroes.ts';
import { journeyCoins, numbered, range } from '../Rows.ts';
import type { ItemCount, ParamRow, RowOf, TableData } from '../Tables.ts';
import { monsterStrengthAt } from './campaign.ts';

declare module '../Tables.ts' {
  interface InvasionRow {
    /** Rows of the monster groups, wave by wave, and how strong the first wave is. */
    battleIds: readonly number[];
    strength: number;
  }
  interface InvasionRewardRow {
    /** What it costs to get the rewards again without a fight. */
    cost: readonly ItemCount[];
  }
}

const GEMS = [200_311, 200_312, 200_313];

const INVASIONS = 10;
export const WAVES = 6;
const DEGREES = range(1, INVASIONS);

const QUALITY = 6;
/** In whose skills they are versed. */
const lords = [
  { id: 64_001, name: '裂角魔君', skilledAs: 61_019 },
  { id: 64_002, name: '摄梦魔姬', skilledAs: 61_022 },
  { id: 64_003, name: '余烬魔尊', skilledAs: 61_024 },
];
const lordOf = (degree: number) => lords[(degree - 1) % lords.length] as (typeof lords)[number];

/** They are their own figures. */
export const lordMonsters: Readonly<Record<number, Omit<RowOf<'MONSTER_FIG'>, 'id'>>> = Object.fromEntries(
  lords.map(({ id, name, skilledAs }) => [
    id,
    {
      name,
      model: id,
      quality: QUALITY,
      attackKind: 1,
      rangeClass: 1,
      skillId: normalSkill(skilledAs),
      skillId2: energySkill(skilledAs),
      attrs: [...strengthOf('fighter', QUALITY, 0.6), [HeroConst.ATTR.SPEED, 110]],
    },
  ]),
);

/** Each with two of those who follow them everywhere. */
export const lordGroups: Readonly<Record<number, Omit<RowOf<'MONSTER_GROUP_FIG'>, 'id'>>> =
  Object.fromEntries(
    lords.map(({ id, skilledAs }) => [
      id,
      { boss: id, members: [[2, id] as const, [4, skilledAs] as const, [6, 61_008] as const] },
    ]),
  );

const PLACES = ['北荒', '寒渊', '赤壁', '雷泽', '哭石谷', '血河', '断天崖', '葬星原', '黄泉渡', '九幽门'];
/** Who has won this stage of the campaign can beat all waves. */
const stageOf = (degree: number) => 60 + 45 * (degree - 1);
const STAGES_OF_GROUP = 10;

const FIRST_REWARD = 73_000;
const rewardOf = (degree: number, round: number) => FIRST_REWARD + 100 * degree + round;

export const invasionParameters = {
  /** Most attempts at the coming of the devils that a player can have at once. */
  [PARAMETER.INVASION_ATTEMPTS]: { value: [3] },
  /** What each further one of a day costs in item 1001. */
  [PARAMETER.INVASION_ATTEMPT_PRICES]: { value: [50, 50, 100, 100, 150] },
} as const satisfies Record<number, ParamRow>;

export const tables = {
  BARBARIAN_INVASION_FIG: numbered(
    DEGREES.map(degree => {
      const lord = lordOf(degree);
      const group = Math.floor(stageOf(degree) / STAGES_OF_GROUP);
      return {
        type: degree,
        name: PLACES[degree - 1] ?? '',
        text: `${lord.name}率众来犯`,
        icon: `icon_${lord.id}`,
        model: lord.id,
        quality: Math.min(7, 3 + Math.floor(degree / 2)),
        show: [[COIN, 1] as const, [MERIT, 1] as const],
        rewards: range(1, WAVES).map(round => [round, rewardOf(degree, round)] as const),
        firstRewards: [
          [JADE, 60 + 20 * degree],
          [MERIT, 100 * degree],
          [GEMS[degree % GEMS.length] ?? 0, 4 + degree],
        ] as ItemCount[],
        battleIds: [...range(group, group + WAVES - 2), lord.id],
        strength: 0.4 * monsterStrengthAt(stageOf(degree)),
      };
    }),
  ),
  BARBARIAN_REWARD_FIG: Object.fromEntries(
    DEGREES.flatMap(degree =>
      range(1, WAVES).map(round => [
        rewardOf(degree, round),
        {
          rewards: [
            journeyCoins(2 * round * (8 + degree)),
            [MERIT, 5 * round * (3 + degree)],
            ...(round > 2 ? [[REFINE_STONE, round + degree] as const] : []),
          ] as ItemCount[],
          cost: [[JADE, 5 * round] as const],
        },
      ]),
    ),
  ),
} satisfies TableData;
