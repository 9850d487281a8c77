/** The steps on which heroes grow, in the line-up as in the garrison: their conditions, prices and luck. */

import { CommonConst } from '#data/const/CommonConst';
import { HeroConst } from '#data/const/HeroConst';
import { HERO_EXP, JADE } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { RED } from '#data/const/qualities';
import { ServerConst } from '#data/const/ServerConst';
import {
  awakeningRow,
  awakeningStep,
  breakStep,
  invested,
  levelCost,
  OWN_CHARACTER,
  starStep,
} from '#rules/growth/heroGrowth';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import type { HeroRow, ItemCount } from '../../data/tables/Tables.ts';
import { countDeed } from '../activity/deeds.ts';
import { BagChange } from '../shop/BagChange.ts';
import { checkPrice, pay, trade } from '../shop/bag.ts';
import { AT_THE_END, NOT_YET, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter, readRow } from '../world/TableRows.ts';
import { type HeroRecord, newHero, plainHeroes } from './HeroRoster.ts';

const { SC_SYS_ERROR } = ServerConst.MESSAGE_ID;
const { SOURCE_FORGE_HERO, SOURCE_PROPUSE } = CommonConst.ITEM_SOURCE;

declare module '../world/Role.ts' {
  interface RoleParts {
    /** Whether items are to raise the chance of levels, and up to which; -1 for any. */
    training: { usesItems: boolean; wantedRate: number };
  }
}

export interface Trainee {
  readonly hero: HeroRecord;
  readonly config: HeroRow;
  /** Tells the player what the hero has gained, by the names that clients know; without changes the hero as a whole. */
  readonly tell: (changes?: Record<string, number>) => void;
}

/** Codes of refusals. */
const TOO_HIGH = 4120;
export const CANNOT_BEGIN_ANEW = 4123;
const NO_SPARE_HERO = 26;
const NO_BREAK_MATERIAL = 1206;

/** Tells by how much the next attempt is easier. */
const HAS_FAILED = 4127;

/** What one item adds to the chance of the next level, in per cent. */
export const ITEM_RATE = 5;
export const CERTAIN = 100;
const STAGES_OF_LAYER = 5;

const given = (...costs: readonly (ItemCount | undefined)[]): ItemCount[] =>
  costs.filter(cost => cost !== undefined);

/** Items that lift the chance as far as the player wants. */
function rateItems(role: Role, rate: number): number {
  const { usesItems, wantedRate } = role.state.training;
  return usesItems ? Math.max(0, Math.floor((wantedRate - rate) / ITEM_RATE)) : 0;
}

/**
 * The way into a new realm may fail; that takes the price as well, and makes the next attempt easier. `request` is the
 * message that asked for it.
 */
export function levelUp(role: Role, { config, hero, tell }: Trainee, request: number): void {
  const row = readRow('LEVEL_EXP_FIG', hero.level);
  if (!row || !readRow('LEVEL_EXP_FIG', hero.level + 1)) throw new Refusal(AT_THE_END);
  if (hero.instanceId !== OWN_CHARACTER && hero.level >= role.state.player.level) throw new Refusal(TOO_HIGH);
  const rate = Math.min(CERTAIN, row.baseRate + hero.levelRateBonus);
  const items = rateItems(role, rate);
  const price: ItemCount[] = [[HERO_EXP, levelCost(readRow, config, hero.level)]];
  if (items > 0) price.push([row.rateItem, items]);
  pay(role, price, SOURCE_PROPUSE);
  if (CERTAIN * Math.random() < rate + ITEM_RATE * items) {
    const hadFailed = hero.levelRateBonus > 0;
    hero.level++;
    hero.levelRateBonus = 0;
    countDeed(role, DEED.HERO_LEVEL);
    tell({ level: hero.level });
    if (hadFailed) tell();
  } else {
    hero.levelRateBonus += row.rateGain;
    tell();
    const result = { kind: 1, code: HAS_FAILED, request };
    role.send(SC_SYS_ERROR, { ...result, args: [String(row.rateGain)] });
  }
}

/** `used` is a spare hero to use up, by its instance id; 0 for the items that stand in for it. */
export function starUp(role: Role, { config, hero, tell }: Trainee, used: number): void {
  const { cost, cost2, material } = starStep(readRow, config, hero, hero.star);
  if (!cost) throw new Refusal(AT_THE_END);
  const price = given(cost, cost2);
  const spares = plainHeroes(role, spare => spare.instanceId === used);
  if (material > 0 && used > 0) {
    const isFit = ({ configId }: HeroRecord) => readRow('HERO', configId)?.quality === config.quality;
    if (!spares.some(isFit)) throw new Refusal(NO_SPARE_HERO);
  } else if (material > 0) price.push([HeroConst.QUALITY_ITEMS[config.quality] ?? 0, material]);
  checkPrice(role, price);

  const change = new BagChange(role, SOURCE_PROPUSE).take(price);
  if (material > 0) change.dropHeroes(spares);
  change.tell();
  hero.star++;
  tell({ star: hero.star });
}

export function breakOut(role: Role, { config, hero, tell }: Trainee, usesHeroes: boolean): void {
  const { cost, material } = breakStep(readRow, config, hero, hero.breakLevel);
  if (!cost) throw new Refusal(AT_THE_END);
  const price: ItemCount[] = [cost];
  const needsMaterial = hero.instanceId !== OWN_CHARACTER && material > 0;
  const copies = plainHeroes(role, spare => spare.configId === hero.configId);
  if (needsMaterial && usesHeroes && copies.length < material) throw new Refusal(NO_BREAK_MATERIAL);
  if (needsMaterial && !usesHeroes) {
    price.push([HeroConst.QUALITY_ITEMS_2[config.quality] ?? 0, material]);
  }
  checkPrice(role, price);

  const change = new BagChange(role, SOURCE_PROPUSE).take(price);
  if (needsMaterial && usesHeroes) change.dropHeroes(copies.slice(0, material));
  change.tell();
  hero.breakLevel++;
  tell({ breakLevel: hero.breakLevel });
}

export function awaken(role: Role, { config, hero, tell }: Trainee): void {
  const { cost, cost2 } = awakeningStep(readRow, config, hero, hero.awakeningStage);
  const price = given(cost, cost2);
  if (price.length === 0) throw new Refusal(AT_THE_END);
  const { star = 0 } = awakeningRow(readRow, config, hero.awakeningStage) ?? {};
  if (config.quality < RED || hero.star < star) throw new Refusal(NOT_YET);
  pay(role, price, SOURCE_PROPUSE);
  hero.awakeningStage++;
  tell({ wake: hero.awakeningStage });
}

/** What the awakening alone has taken. */
export const awakeningCosts = ({ instanceId, configId, awakeningStage }: HeroRecord) =>
  invested(readRow, newHero(instanceId, configId, { awakeningStage }));

export function undoingPrice(stage: number): number {
  const prices = readParameter(PARAMETER.AWAKENING_RESET_PRICES);
  return prices.find(([layer]) => layer === Math.floor(stage / STAGES_OF_LAYER))?.[1] ?? 0;
}

export function undoAwakening(role: Role, { hero, tell }: Trainee): void {
  if (hero.awakeningStage === 0) throw new Refusal(CANNOT_BEGIN_ANEW);
  const price: ItemCount[] = [[JADE, undoingPrice(hero.awakeningStage)]];
  trade(role, price, awakeningCosts(hero), SOURCE_FORGE_HERO);
  hero.awakeningStage = 0;
  tell({ wake: 0 });
}
