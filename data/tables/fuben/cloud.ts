/** The layers of the cloud dungeon: who wanders there, what may happen on the way, and what it brings. */
import {
  CLOUD_COIN,
  FATE_STAR_STONE,
  IRON,
  JADE,
  RECRUIT_TICKET,
  REFINE_STONE,
  SPIRIT_POINTS,
  STAR_DUST,
  TALISMAN_ELIXIR,
} from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { journeyCoins, journeyInsight, numbered, range } from '../Rows.ts';
import type { ItemCount, ParamRow, Row, TableData } from '../Tables.ts';
import { monsterStrengthAt } from './campaign.ts';
import { dwellersOf, type Habitat } from './Dwellers.ts';
import { bandAt } from './monsters.ts';

interface LayerRow extends Row {
  mapName: string;
  /** The player's level that it was made for. */
  recommend: number;
  /** The number of its picture. */
  pic: number;
  /** The figure of the one who guards it. */
  model: number;
  rewardTextA: string;
  rewardTextB: string;
  /** What is found on the way, and what the guard leaves; the first time, there is more. */
  rewardsA: readonly ItemCount[];
  rewardsB: readonly ItemCount[];
  firstRewards: readonly ItemCount[];
  /** Who may stand on the cells; the last one guards the centre. */
  monsters: readonly number[];
  strength: number;
}

interface CloudMonsterRow extends Row {
  name: string;
  /** A row of the monster groups. */
  battleId: number;
  dropList: readonly ItemCount[];
}

interface CloudEventRow extends Row {
  /** 1 tells a story, 2 only gives something. */
  eventKind: 1 | 2;
  eventName: string;
  eventText: string;
  /** On the first layer; more on higher ones. */
  rewards: readonly ItemCount[];
}

declare module '../Tables.ts' {
  interface Tables {
    NORTHING_DUP_FIG: LayerRow;
    NORTHING_RANDOM_FIG: CloudMonsterRow;
    NORTHING_EVENT_FIG: CloudEventRow;
  }
}

const LAYERS = [
  '青云径',
  '听雨林',
  '丹枫谷',
  '寒烟渡',
  '流火原',
  '镜月湖',
  '断魂崖',
  '星陨台',
  '无涯海',
  '九霄殿',
] as const satisfies readonly Habitat[];
const PICTURES = 5;
const MONSTERS_OF_LAYER = 4;
/** The stage of the campaign where players are about as strong. */
const stageOf = (layer: number) => 55 * layer + 20;
const levelOf = (layer: number) => Math.ceil(0.3 * stageOf(layer) + 1);

/** Those of a layer follow each other. */
const monsterOf = (layer: number, place: number) => MONSTERS_OF_LAYER * (layer - 1) + place;

const layerRow = (name: (typeof LAYERS)[number], i: number): LayerRow => {
  const layer = i + 1;
  return {
    mapName: name,
    recommend: levelOf(layer),
    pic: 1 + (i % PICTURES),
    model: dwellersOf(name).at(-1)?.id ?? 0,
    rewardTextA: '途中可得',
    rewardTextB: '通关奖励',
    rewardsA: [
      [CLOUD_COIN, 20 * layer],
      [REFINE_STONE, 4 * layer],
    ],
    firstRewards: [[JADE, 50 + 10 * layer]],
    rewardsB: [
      [CLOUD_COIN, 100 * layer],
      [FATE_STAR_STONE, 5 * layer],
    ],
    monsters: range(1, MONSTERS_OF_LAYER).map(place => monsterOf(layer, place)),
    strength: 0.8 * monsterStrengthAt(stageOf(layer)),
  };
};

/** Whoever leads the group fights for the name of all. The further in, the more follow. */
const monsterRow = (monster: number): CloudMonsterRow => {
  const layer = Math.ceil(monster / MONSTERS_OF_LAYER);
  const place = (monster - 1) % MONSTERS_OF_LAYER;
  const isGuard = place === MONSTERS_OF_LAYER - 1;
  const habitat = LAYERS[layer - 1] ?? LAYERS[0];
  return {
    name: dwellersOf(habitat)[place]?.name ?? '',
    battleId: bandAt(habitat, stageOf(layer) - 10 * (MONSTERS_OF_LAYER - 1 - place), place),
    dropList: [
      journeyCoins(isGuard ? 9 : 3),
      journeyInsight(isGuard ? 9 : 3),
      [CLOUD_COIN, (isGuard ? 20 : 5) * layer],
    ],
  };
};

const story = (eventName: string, eventText: string, ...rewards: ItemCount[]): CloudEventRow => ({
  eventKind: 1,
  eventName,
  eventText,
  rewards,
});
const find = (eventName: string, ...rewards: ItemCount[]): CloudEventRow => ({
  eventKind: 2,
  eventName,
  eventText: '',
  rewards,
});

/** Workshops lead here for what they take. */
const events = [
  story(
    '古井',
    '井中传来清越的琴声。你投下一枚铜贝，井水竟托起一只锦盒。',
    [FATE_STAR_STONE, 3],
    journeyCoins(3),
  ),
  story(
    '棋局',
    '两位老者对弈正酣，请你落下一子。棋成和局，二人大笑而去，留下谢礼。',
    [JADE, 20],
    [TALISMAN_ELIXIR, 2],
  ),
  story('残碑', '碑上刻着半篇心法。你静坐片刻，若有所悟。', journeyInsight(6)),
  story('受伤的仙鹤', '你为仙鹤敷药裹伤，它衔来一枝灵草，振翅没入云海。', [TALISMAN_ELIXIR, 3]),
  story('云中酒肆', '掌柜说今日不收钱，只收故事。你讲罢一段，他添了满满一袋云币。', [CLOUD_COIN, 30]),
  story('迷路的书童', '你送书童回到山门，先生赠你一封荐书。', [RECRUIT_TICKET, 1], journeyCoins(2)),
  story('无字天书', '书页空白，迎着月光却浮出金字，转瞬即逝。', journeyInsight(4), [FATE_STAR_STONE, 2]),
  story('废弃丹炉', '炉火已冷，炉底还躺着几枚未取走的丹药。', [TALISMAN_ELIXIR, 4]),
  find('散落的行囊', journeyCoins(5)),
  find('云币匣', [CLOUD_COIN, 20]),
  find('精铁矿脉', [REFINE_STONE, 5], [IRON, 20]),
  find('灵泉', journeyInsight(5), [SPIRIT_POINTS, 200]),
  find('星辉碎屑', [FATE_STAR_STONE, 3], [STAR_DUST, 5]),
  find('前人遗物', [JADE, 15]),
  find('丹药瓶', [TALISMAN_ELIXIR, 2]),
];

export const cloudParameters = {
  /** Most stamina of the cloud dungeon, and most purchases of it a day. */
  [PARAMETER.MOST_STAMINA]: { value: [100] },
  /** Price of the first such purchase in item 1001, and what each further one costs more. */
  [PARAMETER.STAMINA_PRICES]: { value: [50, 20] },
  /** The player's level from which on layers can be swept. */
  1624: { value: [40] },
} as const satisfies Record<number, ParamRow>;

export const tables = {
  NORTHING_DUP_FIG: numbered(LAYERS.map(layerRow)),
  NORTHING_RANDOM_FIG: numbered(range(1, MONSTERS_OF_LAYER * LAYERS.length).map(monsterRow)),
  NORTHING_EVENT_FIG: numbered(events),
} satisfies TableData;
