/**
 * How lists and records look that the device keeps. What it gives back may be damaged, or of another version of the game:
 * whatever looks otherwise is forgotten as the record is read, so that its readers need not doubt it.
 */
import type { RoleDataKey } from '../const/LocalDataConst.ts';

export type KeptRecord = Record<string, unknown>;
type Check = (value: unknown) => boolean;

export const isRecord = (value: unknown): value is KeptRecord =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const isNumber: Check = value => typeof value === 'number';
const isText: Check = value => typeof value === 'string';
const isFlag: Check = value => typeof value === 'boolean';
const orNone =
  (check: Check): Check =>
  value =>
    value === null || check(value);
const either =
  (...checks: readonly Check[]): Check =>
  value =>
    checks.some(check => check(value));

/** Its places count: it is sound as a whole, or not at all. */
const listOf =
  (check: Check, least = 0): Check =>
  value =>
    Array.isArray(value) && value.length >= least && value.every(check);
/** All of these fields are there. */
const whole =
  (fields: Readonly<Record<string, Check>>): Check =>
  value =>
    isRecord(value) && Object.entries(fields).every(([name, check]) => check(value[name]));
/** Each entry stands for itself: only the damaged ones go. */
const mapOf =
  (check: Check): Check =>
  value => {
    if (!isRecord(value)) return false;
    for (const [key, entry] of Object.entries(value)) if (!check(entry)) delete value[key];
    return true;
  };
/** Any of these fields may be missing: the damaged ones go. */
const partly =
  (fields: Readonly<Record<string, Check>>): Check =>
  value => {
    if (!isRecord(value)) return false;
    for (const [name, check] of Object.entries(fields)) if (!check(value[name])) delete value[name];
    return true;
  };

const isPair = listOf(isNumber, 2);
const counts = mapOf(isNumber);

const miniGame = partly({
  level: isNumber,
  hero: either(isNumber, counts),
  currencies: counts,
  attrs: either(Array.isArray, counts),
  heroAttrs: mapOf(counts),
  spent: isNumber,
  power: isNumber,
  heroes: listOf(isNumber),
  wheelTime: isNumber,
  drawTime: isNumber,
  draws: isNumber,
  cardDay: isNumber,
  openedCards: listOf(isNumber),
  count: isNumber,
  won: whole({ game: isNumber, value: isNumber }),
  boosts: counts,
  shop: listOf(whole({ id: isNumber, cost: isPair, status: isNumber })),
});

const SHAPES: Partial<Record<RoleDataKey, Check>> = {
  CHAT_FRIEND_TIME: counts,
  CHAT_SYSTEM_INFO: listOf(whole({ content: isText, time: isNumber })),
  CHAT_FRIENDS_LIST: listOf(isNumber),
  ACT_TIPS_TIME: mapOf(either(isNumber, isText)),
  ACT_DAILY_TIPS: counts,
  RECRUIT_LIMIT: counts,
  MINI_GAME: mapOf(miniGame),
  CHK_SELECTED: mapOf(isFlag),
  CHAOTIC_FORMATION: listOf(listOf(orNone(isNumber))),
  MEAT_FORMATION_HERO: listOf(orNone(isNumber)),
  SMASH_EGGS: listOf(isNumber),
  SMASH_EGGS_REWARD: listOf(isPair),
  SP_GIFT_NEW_IDS: listOf(isNumber),
  TZ_PLAT_SHOW_IDS: listOf(isNumber),
  GD_FISH_SET: counts,
  GARDEN_INFO: whole({ map: isNumber, place: isPair }),
  UNSEEN_BATTLE_END: whole({
    type: isNumber,
    result: isNumber,
    rewards: listOf(isRecord),
    extraRewards: listOf(isRecord),
    extraValues: listOf(isNumber),
  }),
};

/** A role's values, without what is damaged. */
export function soundValues(values: KeptRecord): KeptRecord {
  const isSound = ([key, value]: [string, unknown]) => SHAPES[key as RoleDataKey]?.(value) ?? true;
  return Object.fromEntries(Object.entries(values).filter(isSound));
}
