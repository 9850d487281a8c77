/** What lacks for the next step of whatever tasks want to see grown, and for places that they want to see filled. */

import { heroes, house, items, shop } from '#core/features';
import { codeText, getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import { BuildConst } from '#data/const/BuildConst';
import { HERO_EXP } from '#data/const/items';
import type { TaskCount } from '#data/tables/shop/Aims';
import type { ItemCount } from '#data/tables/Tables';
import { canLearn } from '#game/model/build/barrierToLearn';
import { type Barrier, unless } from '#game/model/common/Barrier';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { capText } from '#game/model/hero/worn/capText';
import { GEAR, noneInBag } from '#game/model/hero/worn/gear';
import type { HeroEquipData } from '#game/model/hero/worn/HeroEquipData';
import type { Growing, Growth } from '#rules/growth/equipmentSteps';
import { GEAR_KIND, type GearKind } from '#rules/growth/itemGrowth';

/**
 * Turns each kind of count into a question that tells why the next step of growth has to wait, or
 * undefined when it can go on. Most questions gather the prices of next steps from the lineup's
 * heroes, their gear or the buildings, and hand them to barrierToPay, which needs just one of them
 * to be payable. The fillable kinds ask only whether some hero has something to put on. Nothing is
 * stored or changed here: each answer is read from the features at the moment of asking.
 */
const {
  BREAKS,
  CAST,
  EQUIPMENT,
  FATE_STARS,
  FORMATIONS,
  GEMS,
  HERO_LEVEL,
  MOUNTS,
  PLACED_LEVELS,
  REFINED,
  SOULS,
  STARS,
  TALISMANS,
  TECHNIQUES,
  WEAPONS,
} = ActivityConst.TASK_COUNT;

const { ACADEMY } = BuildConst.BUILD_KIND;

/** None of a step that doesn't exist. */
type Price = readonly ItemCount[] | undefined;

/** Codes of texts. */
const NONE_IN_BAG = { FATE_STARS: 4031, SOULS: 4032, TALISMANS: 459 };
/**
 * Numbers that growingGem takes, counted from 1: a piece gives four growths for gems, but one for
 * any other kind.
 */
const SOCKETS = [1, 2, 3, 4];

/** Free while one of the steps can be paid, be it with what a shop sells for the player's money. */
export function barrierToPay(steps: readonly Price[]): Barrier | undefined {
  // A step that doesn't exist drops out here, whereas an empty price stays and counts as payable,
  // since nothing in it can lack.
  const prices = steps.flatMap(price => (price ? [price] : []));
  if (prices.length === 0) return { text: getText('HAVE_MAXLEVEL') };
  // One entry per price, in the same order: its first cost that is neither in the bag nor for
  // sale, or undefined where the whole price can be met.
  const lacks = prices.map(price =>
    price.find(cost => !items().hasEnough(...cost) && !shop().sells(...cost)),
  );
  const [lack] = lacks;
  // A single undefined sets the player free: [[7, 20], undefined] is no barrier, while [[7, 20],
  // [8, 5]] names item 7, the lack of the first price.
  if (!lack || lacks.includes(undefined)) return undefined;
  const [item, needed] = lack;
  return { text: getText('SHOP_LESS', ConfigUtil.getItem(item)?.name), item, needed };
}

const ofHeroes = (pricesOf: (hero: FightHeroData) => readonly Price[]) => () =>
  barrierToPay(heroes().lineupHeroMap.flatMap(pricesOf));

/** No piece outgrows those who lead the heroes; a hero without any has to find one first. */
const ofEquipment =
  (growth: Exclude<Growth, 'gold'> | 'gem') =>
  (target: number): Barrier | undefined => {
    const growingOf = (piece: HeroEquipData): readonly Growing[] =>
      growth === 'gem' ? SOCKETS.map(socket => piece.growingGem(socket)) : [piece.growing(growth)];
    const line = heroes().lineupHeroMap;
    const all = line.flatMap(({ equipSlots }) => equipSlots.flatMap(growingOf));
    // This has to come before the comparison of caps, because every() is true for an empty list
    // and would blame a cap that no piece has.
    if (all.length === 0)
      return unless(
        line.some(hero => hero.hasEmptyEquipSlot()),
        getText('NOTHING_TO_WEAR'),
      );
    // One piece that may reach the target is enough: with target 30, caps of 20 and 25 stop here,
    // caps of 20 and 30 go on to the prices. A target of 0 passes for any cap that isn't negative.
    if (all.every(({ cap }) => cap < target)) return { text: capText(growth) };
    // A piece at its cap has no step to pay: from 20 with cap 20 is dropped, from 19 asks for
    // costOf(19). If none remains, barrierToPay gets an empty list and answers with the text for
    // the highest level.
    const open = all.filter(({ cap, from }) => from < cap);
    return barrierToPay(open.map(({ costOf, from }) => costOf(from)));
  };

const ofGear = (kind: GearKind) => () => {
  const { inBag, type, wornBy } = GEAR[kind];
  const worn = heroes().lineupHeroMap.flatMap(hero => wornBy(hero) ?? []);
  if (worn.length > 0)
    return barrierToPay(worn.map(gear => gear.costOf('level')(gear.propInfo.equipInfo.level)));
  // Reached only while no hero of the lineup wears this kind; one that a shop sells or that lies
  // in the bag is then enough.
  const isSold = shop().sells(items().simplestOf(type) ?? 0, 1);
  return unless(isSold || inBag().length > 0, noneInBag(kind));
};

const unlessFillable = (canFill: (hero: FightHeroData) => boolean, noneInBag: number) => () =>
  unless(heroes().lineupHeroMap.some(canFill), codeText(noneInBag));

/** The own character breaks through without copies of itself. */
function breakPrice(hero: FightHeroData): Price {
  const { breakCost, breakMaterialCount: copies, heroData, isMaxBreak, lineupPosition } = hero;
  if (isMaxBreak || !breakCost) return undefined;
  // Position 1 is settled first, so spares are counted only for the others.
  const hasCopies = lineupPosition === 1 || heroes().getSpareHeroesById(heroData.configId).length >= copies;
  // Too few spares add a second cost, an item chosen by quality, in the full number: with copies 2
  // and one spare, 2 of it are asked for, not 1.
  return hasCopies ? [breakCost] : [breakCost, [Util.breakItemOf(heroData.quality) ?? 0, copies]];
}

/** The own character leads, and somebody has to pay for the next step. */
export function barrierToLevels(): Barrier | undefined {
  const line = heroes().lineupHeroMap.filter(({ isMaxLevel }) => !isMaxLevel);
  const free = line.filter(hero => !hero.barrierToLevel());
  // If all who can still level are held back, the first of them gives the reason. With everybody
  // at the highest level the line is empty and the answer is undefined.
  if (free.length === 0) return line[0]?.barrierToLevel();
  return barrierToPay(free.map(({ levelUpCost }) => [[HERO_EXP, levelUpCost]]));
}

/** By what counts. */
export const GROWTH = {
  [HERO_LEVEL]: barrierToLevels,
  [PLACED_LEVELS]: barrierToLevels,
  [STARS]: ofHeroes(({ isMaxStar, starCost, starCost2 }) => [
    isMaxStar ? undefined : [starCost, starCost2].flatMap(cost => (cost ? [cost] : [])),
  ]),
  [BREAKS]: ofHeroes(hero => [breakPrice(hero)]),
  [EQUIPMENT]: ofEquipment('level'),
  [REFINED]: ofEquipment('refine'),
  [CAST]: ofEquipment('star'),
  [GEMS]: ofEquipment('gem'),
  [WEAPONS]: ofGear(GEAR_KIND.ARTIFACT),
  [MOUNTS]: ofGear(GEAR_KIND.MOUNT),
  [TECHNIQUES]: () => {
    const known = (house().techniqueGroups ?? []).flatMap(({ list }) => list);
    // Only techniques still at level 0 count as next; raising a learnt one is not considered.
    const next = known.filter(technique => technique.level === 0 && canLearn(technique));
    // Whoever knows all that the hall teaches makes it higher.
    if (next.length === 0) return barrierToPay([house().findBuildingByType(ACADEMY)?.row?.cost]);
    return barrierToPay(next.map(({ row }) => row?.upgradeCost));
  },
  [FORMATIONS]: () => {
    // Without a next row a formation has no further step. The price stands in the current row, not
    // in the next one.
    const known = (house().formation?.items ?? []).filter(({ nextRow }) => nextRow);
    return barrierToPay(known.map(({ row }) => row?.cost));
  },
  [FATE_STARS]: unlessFillable(hero => hero.canWearFateStar(), NONE_IN_BAG.FATE_STARS),
  [TALISMANS]: unlessFillable(hero => hero.canWearTalisman(), NONE_IN_BAG.TALISMANS),
  [SOULS]: unlessFillable(hero => hero.soulSlotRedDot(), NONE_IN_BAG.SOULS),
} satisfies Partial<Record<TaskCount, (target: number) => Barrier | undefined>>;
