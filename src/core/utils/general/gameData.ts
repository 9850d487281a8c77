/** Small facts of the game: materials, column names, captions, properties of the player. */

import { player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { CommonConst } from '#data/const/CommonConst';
import { GameConst } from '#data/const/GameConst';
import { HeroConst } from '#data/const/HeroConst';
import {
  ARROWS,
  COIN,
  GUILD_EXP,
  GUILD_MERIT,
  HERO_EXP,
  HERO_SOUL,
  IRON,
  JADE,
  POINTS,
  PRESTIGE,
  STAMINA,
  STAR_DUST,
  WAR_MERIT,
} from '#data/const/items';
import { isToldWithRole, MONEY } from '#data/const/money';
import { PlayerConst } from '#data/const/PlayerConst';
import { UnionConst } from '#data/const/UnionConst';
import { highestLevel, highestLevelOf, highestLevelOfAll } from '../config/maxima.ts';
import { entries, getRow, KEY_SEPARATOR, type RowKey } from '../config/rows.ts';
import type { AttrMap } from './attributes.ts';

const { PROPERTY } = PlayerConst;
const { POSITION } = UnionConst;

/** By the property of the player that tells how much there is of it. */
const ITEMS: Partial<Record<number, number>> = {
  ...Object.fromEntries(Object.entries(MONEY).map(([item, property]) => [property, Number(item)])),
  [PROPERTY.PRO_LEGION_EXP]: GUILD_EXP,
  [PROPERTY.PRO_MERITS]: WAR_MERIT,
};

/** Whoever gains of them reads so at once. Gains of the others are told where they are won. */
const TOLD: readonly (number | undefined)[] = [
  JADE,
  COIN,
  HERO_EXP,
  GUILD_MERIT,
  WAR_MERIT,
  HERO_SOUL,
  PRESTIGE,
  IRON,
  ARROWS,
  POINTS,
  STAR_DUST,
  STAMINA,
  GUILD_EXP,
];

/** The fields of the player model that keep properties other than money. */
const FIELDS: Partial<Record<number, string>> = {
  [PROPERTY.PRO_FORAGE_MAX]: 'resource1018Cap',
  [PROPERTY.PRO_PLAYER_LEV]: 'level',
  [PROPERTY.PRO_PLAYER_EXP]: 'exp',
  [PROPERTY.PRO_PLAYER_NAME]: 'roleName',
  [PROPERTY.PRO_VIP]: 'vipLevel',
  [PROPERTY.PRO_SEX]: 'sex',
  [PROPERTY.PRO_LEGION_ID]: 'unionId',
  [PROPERTY.PRO_PAY_TOTAL]: 'rechargeTotal',
  [PROPERTY.PRO_LOGIN_DAY]: 'loginDays',
  [PROPERTY.PRO_PLAYER_SHARE_REWARD]: 'shareClaimTime',
  [PROPERTY.PRO_PLAYER_TITLE]: 'profileValue2',
  [PROPERTY.PRO_OFFICIAL_LEV]: 'profileValue2',
};

function propertyField(property: number): string | undefined {
  const item = ITEMS[property] ?? 0;
  return isToldWithRole(item) ? `resource${item}` : FIELDS[property];
}

const HERO_TYPES = ['', '守护', '治疗', '辅助', '输出'];
const SKILL_TYPES = ['', '普攻伤害', '技能伤害', '被动效果'];
const GEM_NAMES = ['', '攻击宝石', '生命宝石', '物防宝石', '法防宝石'];

const POSITION_NAMES: Record<number, string> = {
  [POSITION.LEGION_CAPTAIN]: '盟主',
  [POSITION.LEGION_CAPTAIN_ASSITANT]: '副盟主',
  [POSITION.LEGION_ELILE]: '精英',
  [POSITION.LEGION_NORMAL]: '成员',
};
const POSITION_MARKS: Record<number, string> = {
  [POSITION.LEGION_CAPTAIN]: '盟',
  [POSITION.LEGION_CAPTAIN_ASSITANT]: '副',
  [POSITION.LEGION_ELILE]: '精',
};

const caption = (texts: readonly string[], index: number) => texts[index] || undefined;

const slotColumn = (index: number, isCamp = false): string | undefined =>
  (isCamp ? CommonConst.SLOT_COLUMN_B : CommonConst.SLOT_COLUMN)[index];

const awakening = (group: RowKey, stage: RowKey) => getRow('HERO_WAKE_FIG', group + KEY_SEPARATOR + stage);

export const gameData = {
  propertyItemId: (property: number): number | undefined =>
    TOLD.includes(ITEMS[property]) ? ITEMS[property] : undefined,
  propertyField,

  /** Begins the names of columns that differ by quality. */
  qualityKey: (quality: number): string | undefined => GameConst.QUALITY_KEY[Math.min(quality - 3, 4)],
  starItemOf: (quality: number): number | undefined => HeroConst.QUALITY_ITEMS[quality],
  breakItemOf: (quality: number): number | undefined => HeroConst.QUALITY_ITEMS_2[quality],
  /** The column of an equipment slot, or the name of a hero camp. */
  slotColumn,
  gemColumn: (gem: number): string | null | undefined => HeroConst.GEM_COLUMN[gem],

  commonText: (place: number): string | undefined => CommonConst.COMMON_TEXT[place],
  /** The text key of a hero camp, or in other modes its name. */
  tierText(camp: number, mode = 1): string | undefined {
    if (camp < 1 || camp > 5) return slotColumn(0, true);
    return mode === 1 ? (GameConst.TIER_TEXT_KEY[camp] ?? '') : slotColumn(camp, true);
  },
  /** What a hero does in a team. */
  kindTextA: (type: number): string | undefined => caption(HERO_TYPES, type),
  /** What a bonus of a skill raises. */
  kindTextB: (skillType: number): string | undefined => caption(SKILL_TYPES, skillType),
  kindTextC: (gem: number): string => GEM_NAMES[gem] ?? '',

  unionPositionName: (position: number): string | undefined => POSITION_NAMES[position],
  /** Ordinary members have none. */
  unionPositionMark: (position: number): string | undefined => POSITION_MARKS[position],

  /** The picture of a title, by default of the player's own, for the player's kind of figure. */
  titleImage(id?: number): string {
    const { figureKind, profileValue2 } = player();
    const title = getRow('TITLE_FIG', id ?? profileValue2);
    return (figureKind === 2 ? title?.image2 : title?.image1) ?? '';
  },

  suitIdOf(item: number): string | undefined {
    return entries('EQUIP_SET_FIG').find(
      ([, suit]) => suit.attrs2.length > 0 && suit.items.includes(item),
    )?.[0];
  },

  /** The highest level of talismans of a quality, of spirit animals of a quality, and the most stars of one of them. */
  maxLevelOf: (quality: RowKey): number => highestLevelOf('CIMELIA_LVUP_FIG', quality),
  maxLevelOfB: (quality: RowKey): number => highestLevelOf('SPIRIT_LEVELUP_FIG', quality),
  maxLevelOfC: (animal: RowKey): number => highestLevelOf('SPIRIT_EAT_FIG', animal),

  /** The last stage of the awakening layer that a stage belongs to. */
  tierMax(group: RowKey, stage: number): number {
    const layer = awakening(group, stage)?.layer;
    let last = 0;
    for (let next = stage; next <= highestLevelOfAll('HERO_WAKE_FIG'); next++) {
      const row = awakening(group, next);
      if (row && row.layer === layer) last = Math.max(last, row.stage);
    }
    return last;
  },

  /** What awakening adds to a hero's normal attack (1) and energy skill (2), as parts of 1. */
  bonusMap(hero: RowKey, group: RowKey, stage: RowKey): AttrMap {
    const map: AttrMap = {};
    const bonuses = getRow('HERO_WAKE_TWO_FIG', hero);
    if (!bonuses || !getRow('HERO', hero)) return map;
    for (let layer = 1; layer <= (awakening(group, stage)?.layer ?? 0); layer++) {
      const [kind, value] = bonuses[`layerBonus${layer}`] ?? [0, 0];
      if (kind) map[kind] = (map[kind] ?? 0) + value / 10_000;
    }
    return map;
  },

  /** Early in the campaign the publisher's app hides offers. */
  beforeStageLimit(stage: number): boolean {
    const { appMode, versionThreshold } = GameGlobal.settings;
    return Boolean(appMode && versionThreshold && stage < versionThreshold);
  },

  maxMountLevel: (): number => highestLevel('MOUNT_STRENGTH_FIG'),
  maxMountRefine: (): number => highestLevel('MOUNT_REFINE_FIG'),
  maxMountStar: (): number => highestLevel('MOUNT_STAR_FIG'),
};

export const artifactMaxima = {
  get maxArtifactLevel(): number {
    return highestLevel('ARTIFACT_STRENGTH_FIG');
  },
  get maxArtifactRefine(): number {
    return highestLevel('ARTIFACT_REFINE_FIG');
  },
  get maxArtifactStar(): number {
    return highestLevel('ARTIFACT_STAR_FIG');
  },
};
