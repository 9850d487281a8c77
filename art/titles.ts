/**
 * What is written on the paintings of activities: their names in the tables, by the middle of the picture's name. The build gives
 * them to whoever draws apart from the tables, so that a new price draws nothing again.
 */
import { join, resolve } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { ActivityConst } from '#data/const/ActivityConst';
import { SystemConst } from '#data/const/SystemConst';
import { texts as activityTexts } from '#data/texts/activity';
import { texts } from '#data/texts/shared';
import { featureFiles } from '../data/featureFiles.ts';
import { tables as features } from '../data/tables/main/features.ts';
import type { Tables } from '../data/tables/Tables.ts';

const { KIND, PERIOD, PERIOD_NAME } = ActivityConst;
const { FEATURE_ID } = SystemConst;
const TABLES = resolve(fileURLToPath(import.meta.url), '../../data/tables');

/** Activities of festivals share a theme; their kind has the painting. */
const FESTIVAL = /^theme_/;

async function namesInTables(): Promise<Record<string, string>> {
  const titles: Record<string, string> = {};
  const onButtons: Record<string, string> = {};
  const shared = new Set<string>();
  for (const file of featureFiles(TABLES).values()) {
    const { tables } = (await import(pathToFileURL(join(TABLES, file)).href)) as { tables: Partial<Tables> };
    for (const { kind, name, picture, theme } of Object.values(tables.ACTIVITY_TIME_FIG ?? {})) {
      if (!theme || !name) continue;
      const painting = FESTIVAL.test(theme) ? `${theme}_${kind}` : theme;
      if (painting in titles) shared.add(painting);
      if (picture === theme) onButtons[painting] = name;
      titles[painting] = name;
    }
    for (const { name, type } of Object.values(tables.FAVORABLE_GIFT_FIG ?? {}))
      titles[`showcase_${type}`] = name;
  }
  // Where several activities have one painting, it tells of the one with a button, or whoever draws it finds words for all.
  for (const painting of shared) delete titles[painting];
  return { ...titles, ...onButtons };
}

const featureName = (feature: number): string => features.SYSTEM_OPEN_FIG[feature]?.name ?? '';

/** Those of offers without a row, and of windows. */
const namesInTexts = {
  exploit: texts.EXPLOIT_COIN,
  pray_tree: texts.PRAY_TREE,
  first_charge: texts.FIRST_CHARGE,
  super_vip: activityTexts.SUPER_VIP,
  invest_plan: texts.INVEST_PLAN,
  seven_days: texts.SEVEN_DAY_GOALS,
  level_fund: texts.STAGE_FUND,
  newcomer: texts.ROAD_OF_NEWCOMERS,
  special_gift_1: texts.HERO_GIFTS,
  special_gift_2: texts.WEAPON_GIFTS,
  special_gift_3: texts.FATE_GIFTS,
  daily_loop: PERIOD_NAME[PERIOD.DAILY],
  [`looking_${KIND.LOOKING_SHENQI}`]: featureName(FEATURE_ID.LOOKING_SQ),
  [`looking_${KIND.LOOKING_MIDIAN}`]: featureName(FEATURE_ID.LOOKING_MD),
  [`looking_${KIND.LOOKING_SHIPIN}`]: featureName(FEATURE_ID.LOOKING_SP),
  [`looking_${KIND.LOOKING_ZUOQI}`]: featureName(FEATURE_ID.LOOKING_ZQ),
};

export const titles: Readonly<Record<string, string>> = { ...(await namesInTables()), ...namesInTexts };
