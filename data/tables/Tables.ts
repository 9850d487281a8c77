/**
 * The rows of the configuration tables. A feature adds its tables, and further cells of these, where it declares its
 * data:
 *
 *     declare module './Tables.ts' {
 *       interface Tables { CAMPAIGN_FIG: StageRow }
 *       interface BoatRow { robLimit: number }
 *     }
 *
 * Keys are ids, or a group and a level joined as in `3_120`. Cells that are 0 or empty are left out.
 */
import type { TableName } from '#data/const/ConfigNameConst';
import type { ItemType } from '#data/const/PackageConst';
import type { FeatureId } from '#data/const/SystemConst';
import type { ShopId } from '#data/const/shops';
import type { ViewId } from '#data/const/viewIds';
import type { HeroIcon, ItemIcon } from '../../art/itemIcons.ts';
import type { SkillIcon } from '../../art/skillIcons.ts';

/** An item id and how many of it. */
export type ItemCount = readonly [item: number, count: number];
/** An attribute id and its value; rates are counted in ten-thousandths. */
export type AttrPair = readonly [attr: number, value: number];

/** The client writes the key of a row into it as it needs it. */
export interface Row {
  id?: number | string;
}

export interface ItemRow extends Row {
  name: string;
  /** 201 stands for totems and all that they take. */
  type: ItemType | 201;
  subType?: number;
  /** 1 to 8. */
  quality: number;
  /** Heroes, mounts and divine weapons have their own id as icon; what is made of a hero names the figure. */
  icon: ItemIcon | HeroIcon | number;
  description?: string;
  /** The bag tab that shows the item; also what the item is filed under when it has a bag of its own. */
  bagKind?: number;
  /** How the bag uses it: 1 opens it, 13 lets the player choose one of several things, 30 enchants equipment. */
  useKind?: number;
  /** Of what is opened, the reward; else what one of it is worth, such as experience. */
  useValues?: readonly number[];
  usable?: 0 | 1;
  /** So many as the player likes are used at once. */
  batch?: 1;
  /** What a merchant gives for one. */
  price?: ItemCount;
  /** What a piece of equipment gives by itself, or what one training adds. */
  attrs?: readonly AttrPair[];
  /** Rows of the costumes that it unlocks; only owners of the hero can use it. */
  costumes?: readonly number[];
  /** What is left when it is taken apart, and what it costs to begin anew with it. */
  remains?: ItemCount;
  resetCost?: ItemCount;
  /** The item that pieces of this one make, and how many pieces that takes. */
  compose?: readonly number[];
  /** Places where the item is found: rows of the jump table. Shops that sell it join them by themselves. */
  sources?: readonly number[];
  /** Features that give it, for what is not found in one place. */
  features?: readonly FeatureId[];
  /** Where or by whom it is used. */
  note?: string;
  /** Group of the gallery that shows a piece of equipment, and the caption below which it stands. */
  galleryLevel?: number;
  galleryHead?: number;
}

export interface HeroRow extends Row {
  name: string;
  quality: number;
  /** 1 to 5. */
  camp: number;
  /** The figure's id. */
  model: number;
  /** The picture on cards, without the file type. */
  portrait: string;
  /** The group of its growth tables. */
  category: number;
  /** 1 for blows, 2 for spells. */
  attackKind: 1 | 2;
  baseAttrs: readonly AttrPair[];
  skillId: number;
  skillId2: number;
  description?: string;
  gallery?: 0 | 1;
  /** Its place within its quality in the gallery. */
  rank?: number;
}

export interface SkillRow extends Row {
  name: string;
  icon: SkillIcon;
  /** 1 normal attack, 2 energy skill, 3 passive. */
  type: number;
  /** How an energy skill picks among its variants. */
  targetKind?: number;
  description: string;
  /** Damage ratios in ten-thousandths. */
  param: readonly number[];
  /** Lists of buffs; the skill applies those of the first. */
  buffId?: readonly (readonly number[])[];
  subSkills?: readonly number[];
  /** Energy that a cast takes. */
  energy?: number;
}

export interface BuffRow extends Row {
  name?: string;
  description?: string;
  /** Effects, each a code of `BattleConst.BUFF` and its arguments. */
  param: readonly (readonly (number | readonly number[])[])[];
  /** What the talismans of two types tell of it. */
  value?: number;
}

/** What a chest, a rank or a task gives. */
export interface RewardRow extends Row {
  rewards: readonly ItemCount[];
}

export interface ParamRow extends Row {
  value: readonly (number | string | readonly number[])[];
}

/** The texts behind the codes of the server. `{1}` stands for the first argument. */
export interface CodeTextRow extends Row {
  language: string;
}

export interface RuleRow extends Row {
  content: string;
}

export interface AttrItemRow extends Row {
  item: ItemCount;
  attrs: readonly AttrPair[];
}

/** Keyed by level. */
export interface LevelRow extends Row {
  /** To reach the next level; 0 at the highest. */
  exp: number;
  /** What the level is called, for the two kinds of figure. */
  levelName1: string;
  levelName2: string;
  /** What is told to those who reach the level. */
  levelStory1?: string;
  levelStory2?: string;
}

/** Keyed by growth group and stage. */
export interface AwakeningRow extends Row {
  /** Several stages make up a layer. */
  layer: number;
  stage: number;
  attrs?: readonly AttrPair[];
}

/** Keyed by hero: what each layer of its awakening adds to its skills. */
export interface AwakeningBonusRow extends Row {
  [bonus: `layerBonus${number}`]: AttrPair;
}

/** Keyed by level; features add the attributes and costs. */
export interface GrowthRow extends Row {
  cost?: readonly ItemCount[];
  attrs?: readonly AttrPair[];
}

export interface CostumeRow extends Row {
  /** Whom it fits. */
  hero: number;
}

/** Keyed by the quality of its pieces. */
export interface SuitRow extends Row {
  name: string;
  /** What two pieces give; a set without it is not in use. Three and four give the next ones as well. */
  attrs2: readonly AttrPair[];
  attrs3: readonly AttrPair[];
  attrs4: readonly AttrPair[];
  items: readonly number[];
}

/** A piece that the gallery may show. */
export interface GalleryRow extends Row {
  name: string;
  quality: number;
  show?: 0 | 1;
}

export interface TitleRow extends Row {
  name: string;
  /** Which collection of the player it belongs to. */
  type: number;
  /** Pictures for the two kinds of figure. */
  image1: string;
  image2: string;
}

/** Keyed by step. A step without a control only speaks. */
export interface GuideRow extends Row {
  view?: ViewId;
  /** The way from the window to the control: names of parts, or the places of children, with dots between them. */
  path?: string;
  /** `{0}` stands for the player's name. */
  text?: string;
  /** Who speaks; without a figure, the player's own. */
  speaker?: number;
  /** The speaker stands on the other side. */
  mirrored?: 1;
  /** The finger points from the other side. */
  flip?: -1;
  /** Distance of the text from the control. Above 0 the hole over the control is round, with this radius. */
  offset?: number;
  /** 1005 for a list or a tab bar whose entry is chosen directly. */
  kind?: number;
  /** 999999 ends the guide. */
  next: number;
}

export interface ShopGoodsRow extends Row {
  /** The shop that sells them. */
  shop: ShopId;
  /** What one purchase gives. */
  item: ItemCount;
  cost: ItemCount;
  /** The share of the price that is left to pay, in ten-thousandths; all of it when empty. */
  discount?: number | '';
  /** How often they can be bought: 1 a day, 7 a week, 2 ever; then they are gone. */
  limitType?: 0 | 1 | 2 | 7;
  /** Any number without it. */
  limit_num?: number;
  /** More are sold each time the player has won so many stages. */
  limitStages?: number;
  /** Their place in the shop. */
  sort?: number;
  /** 1: the player's level, 3: the rank among honoured guests. */
  unlock?: readonly [kind: number, value: number];
  /** First and last day of the server on which they are sold; the first day of all is 0. */
  days?: readonly [first: number, last: number];
  /** The player's level that they are meant for. */
  level?: number;
  /** How many are bought at once; 1 when empty. */
  count?: number | '';
  batch?: number;
  hot?: number | string | boolean;
  onlyOnce?: number | string;
  isOnlyOnce?: boolean;
}

export interface GuildSkillRow extends Row {
  type: number;
  level: number;
}

export interface OfficialPostRow extends Row {
  mapId: number;
  postId: number;
  name: string;
}

export interface MapMonsterRow extends Row {
  mapId: number;
}

export interface DailyDungeonRow extends Row {
  kind: number;
}

/** Keyed by level of the holy-beast dungeon. */
export interface HolyLevelRow extends Row {
  expNeeded: number;
  rewards: readonly ItemCount[];
}

/** A product that is paid for with money. */
export interface ChargeRow extends Row {
  /** 1 is jade; what else there is belongs to the feature that sells it. */
  type: number;
  name: string;
  price: number;
  /** Where the host asks for prices of its own. */
  altPrice?: number;
  /** Of jade, and how much more of it comes with the first purchase. */
  amount?: number;
  bonus?: number;
}

export interface RelicKindRow extends Row {
  name: string;
  rewards: readonly ItemCount[];
  cost: ItemCount;
  value?: number;
}

export interface StrategyRow extends Row {
  kind: number;
  order: number;
}

export interface FeaturePreviewRow extends Row {
  type: number | '';
  rank: number;
}

export interface HeroTradeRow extends Row {
  type: number;
  cost: readonly ItemCount[];
  gain: readonly ItemCount[];
}

export interface ConsumptionRow extends Row {
  actId: number;
  need: number;
  rewards: readonly ItemCount[];
}

export interface BoatRow extends Row {
  name: string;
  icon: string;
  rewards: readonly ItemCount[];
  cost?: ItemCount;
  scale: number;
  maxTimes?: number;
}

/** Rewards on the way through the campaign: for a stage reached, or for an item owned. */
export interface ProgressRewardRow extends Row {
  cost: readonly ItemCount[];
  need: number;
  rewards: readonly ItemCount[];
}

export interface RankRewardRow extends Row {
  /** First and last place. */
  rank: readonly [from: number, to: number];
  rewards: readonly ItemCount[];
  /** Points that it takes; who has fewer gets the next row that they are enough for. */
  need?: number;
  /** On top, for those of these ranks who have so many points. */
  extraRewards?: readonly ItemCount[];
  extraNeed?: number;
}

/** Keyed by boss, level and places, as in `3_1_[2,5]`. */
export interface BossRankRewardRow extends Row {
  rewardId: number;
}

/** For so many rounds of an invasion. */
export interface InvasionRewardRow extends RewardRow {}

export interface InvasionRow extends Row {
  type: number;
  name: string;
  text: string;
  icon: string;
  show: readonly ItemCount[];
  /** Rounds and the rows of their rewards. */
  rewards: readonly (readonly [round: number, rewardId: number])[];
  firstRewards: readonly ItemCount[];
  model: number;
  quality: number;
}

/**
 * A condition and its value, or `&` or `|` between two of them. Kinds: 1 level, 2 campaign stage, 3 none that a player
 * could read, 4 days since the server opened, 5 level of the home base's main building, 6 an item owned.
 */
export type UnlockCondition = readonly [kind: number, value: number] | '&' | '|';

export interface FeatureRow extends Row {
  name: string;
  icon?: ItemIcon;
  /** What tips say while it is closed. */
  unlockText: string;
  conditions?: readonly UnlockCondition[];
}

export interface Tables {
  ITEM: ItemRow;
  HERO: HeroRow;
  SKILL_FIG: SkillRow;
  BUFF_FIG: BuffRow;
  DROP_FIG: RewardRow;
  SYSTEM_PARAM_FIG: ParamRow;
  LANGUAGE_FIG: CodeTextRow;
  PLAY_RULE_FIG: RuleRow;
  JT_ATTR_FIG: AttrItemRow;
  LEVEL_EXP_FIG: LevelRow;
  SYSTEM_OPEN_FIG: FeatureRow;
  FEATURE_PREVIEW: FeaturePreviewRow;
  GUIDE: GuideRow;
  TITLE_FIG: TitleRow;

  HERO_WAKE_FIG: AwakeningRow;
  HERO_WAKE_TWO_FIG: AwakeningBonusRow;
  HERO_REFINE_FIG: GrowthRow;
  HERO_TRADE_FIG: HeroTradeRow;
  HERO_FASION_FIG: CostumeRow;

  EQUIP_SET_FIG: SuitRow;

  SHOP_FIG: ShopGoodsRow;
  RECHARGE_FIG: ChargeRow;
  REWARD_CONSUMPTION_FIG: ConsumptionRow;
  CORPS_SKILL_FIG: GuildSkillRow;
  UNIVERSE_JOB_FIG: OfficialPostRow;
  SHIKONG_MONSTER: MapMonsterRow;
  DAILY_FIGHT_FIG: DailyDungeonRow;
  WEST_LAYER_FIG: HolyLevelRow;
  GOLD_MINE_FIG: RelicKindRow;
  STRATEGY_FIG: StrategyRow;
  BOAT_FIG: BoatRow;
  SHOW_TARGET_FIG: ProgressRewardRow;
  ARENA_RANK_FIG: RankRewardRow;
  BOSS_RANK_FIG: BossRankRewardRow;
  BARBARIAN_INVASION_FIG: InvasionRow;
  BARBARIAN_REWARD_FIG: InvasionRewardRow;
}

export type RowOf<Name extends TableName> = Name extends keyof Tables
  ? Tables[Name]
  : Record<string, unknown>;

/** What a file of this folder exports as `tables`. */
export type TableData = {
  readonly [Name in keyof Tables]?: { readonly [key: number | string]: Omit<Tables[Name], 'id'> };
};
