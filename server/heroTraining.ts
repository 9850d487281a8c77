/** How heroes grow: levels, stars, breaks, awakening and talents; and how they begin anew. */
import { CommonConst } from '#core/const/CommonConst';
import { HeroConst } from '#core/const/HeroConst';
import { PlayerConst } from '#core/const/PlayerConst';
import { ServerConst } from '#core/const/ServerConst';
import { sumCosts } from '#game/model/battle/growthCosts';
import {
  awakeningRow,
  awakeningStep,
  breakStep,
  HERO_EXP,
  invested,
  levelCost,
  nodeCost,
  OWN_CHARACTER,
  starStep,
  talentCost,
} from '#game/model/battle/heroGrowth';
import type { HeroRow, ItemCount } from '../data/tables/Tables.ts';
import { BagChange } from './BagChange.ts';
import { checkPrice, earn, pay, showGains, trade } from './bag.ts';
import type { Feature } from './Feature.ts';
import {
  findHero,
  type HeroRecord,
  isFree,
  newHero,
  plainHeroes,
  tellGrowth,
  tellHeroes,
  tellLineup,
} from './HeroRoster.ts';
import { Refusal } from './Refusal.ts';
import type { Role } from './Role.ts';
import { readRow } from './TableRows.ts';

/**
 * Raises heroes of the line-up step by step and gives back what was put into heroes that begin
 * anew. Growth handlers share one path: trainee finds the hero and its row, the price of the next
 * step is worked out, a missing price means the end, and only after payment is the record changed
 * and the client told. What a hero has cost is not stored but worked out from its record by
 * `invested`, so returns have to be computed before the record is reset. forgeHeroes deals with
 * heroes beside the line-up instead.
 */
const ID = ServerConst.MESSAGE_ID;
const { SOURCE_FORGE_HERO, SOURCE_JUEXING_REBORN, SOURCE_PROPUSE } = CommonConst.ITEM_SOURCE;

declare module './Role.ts' {
  interface RoleParts {
    /** Whether items are to raise the chance of levels, and up to which; -1 for any. */
    training: { usesItems: boolean; wantedRate: number };
  }
}

/** Codes of refusals. */
const TOO_HIGH = 4120;
const AT_THE_END = 4121;
const NOT_YET = 4122;
const CANNOT_BEGIN_ANEW = 4123;
const NO_SPARE_HERO = 26;
const NO_BREAK_MATERIAL = 1206;

/** Tells by how much the next attempt is easier. */
const HAS_FAILED = 4127;

/** What one item adds to the chance of the next level, in per cent. */
const ITEM_RATE = 5;
const CERTAIN = 100;
const GREAT = 6;
const TRUE_FORM = 7;
/** The parameter with the price of undoing an awakening, by layer. */
const UNDOING = 247;
const STAGES_OF_LAYER = 5;
const JADE = 1001;
/** What is left of heroes who are taken apart. */
const HERO_SOUL = 1008;

/** A hero of the line-up; only they grow. */
function trainee(role: Role, id: number): [hero: HeroRecord, config: HeroRow] {
  const hero = findHero(role, id);
  // The row belongs to the form that the hero has now. CS_HERO_AWARK_FINISH changes configId later
  // on, and from then on this row describes the old form.
  const config = readRow('HERO', hero.configId);
  if (!config || isFree(role, hero)) throw new Refusal(NOT_YET);
  return [hero, config];
}

/**
 * Leaves out the costs that a step does not have. An empty result means no price at all, which
 * callers take as the end.
 */
const given = (...costs: readonly (ItemCount | undefined)[]): ItemCount[] =>
  costs.filter(cost => cost !== undefined);

/**
 * A level without a row counts as certain, so nothing is missing there that items could add.
 */
const baseRate = (level: number): number => readRow('LEVEL_EXP_FIG', level)?.baseRate ?? CERTAIN;

/** Items that lift the chance as far as the player wants. */
function rateItems(role: Role, rate: number): number {
  const { usesItems, wantedRate } = role.state.training;
  // Rounds down, so the wish is approached but not passed: from 62 to a wanted 80, 18 / 5 gives 3
  // items and a chance of 77. If the chance is already higher, the negative result becomes 0.
  return usesItems ? Math.max(0, Math.floor((wantedRate - rate) / ITEM_RATE)) : 0;
}

/** What has been put into it comes back, and it is as it was found. */
function beginAnew(hero: HeroRecord, kept: Partial<HeroRecord> = {}): void {
  // Writes into the same object, so that whatever holds this hero sees it reset. `kept` comes last
  // and survives the reset.
  Object.assign(hero, newHero(hero.instanceId, hero.configId), kept);
}

/** All that has been put into it; the hero itself stays. */
const returnsOf = (hero: HeroRecord): ItemCount[] =>
  invested(readRow, hero, hero.nodes).map(([item, count]) => [
    item,
    item === hero.configId ? count - 1 : count,
  ]);

/**
 * The souls double with each quality: 10 at quality 0, 80 at quality 3. returnsOf counts one copy
 * less of the hero's own item, as that one is the hero itself.
 */
const remainsOf = (hero: HeroRecord): ItemCount[] => [
  [HERO_SOUL, 10 * 2 ** (readRow('HERO', hero.configId)?.quality ?? 0)],
  ...returnsOf(hero),
];

/** Takes heroes apart, or lets the role begin anew with them; only those beside the line-up. */
export function forgeHeroes(role: Role, ids: readonly number[], destroys: boolean): void {
  // The Set drops ids named twice; otherwise one hero would give its returns twice.
  const heroes = [...new Set(ids)].map(id => findHero(role, id));
  // One hero of the line-up is enough to refuse the whole request, before anything is taken.
  if (heroes.some(hero => !isFree(role, hero))) throw new Refusal(CANNOT_BEGIN_ANEW);
  const price = heroes.flatMap(({ configId, awakeningStage }): ItemCount[] => {
    // Taking apart is free. Beginning anew costs resetCost, and for an awakened hero the undoing
    // is added to the same entry: 50 and an undoing of 200 make 250.
    const [item, count] = readRow('HERO', configId)?.resetCost ?? [JADE, 0];
    return destroys ? [] : [[item, count + (awakeningStage > 0 ? undoingPrice(awakeningStage) : 0)]];
  });
  checkPrice(role, price);

  // Has to come before beginAnew, which clears the levels and stages from which the returns are
  // worked out.
  const gains = sumCosts(heroes.flatMap(hero => (destroys ? remainsOf(hero) : returnsOf(hero))));
  // Price, dropped heroes and returns are gathered in one change and told together at the end.
  const change = new BagChange(role, SOURCE_FORGE_HERO).take(price);
  if (destroys) change.dropHeroes(heroes);
  else for (const hero of heroes) beginAnew(hero);
  change.add(gains).tell();
  // Heroes that begin anew are not part of the bag change, so their new state is sent separately.
  if (!destroys) tellHeroes(role, heroes, []);
  showGains(role, gains, SOURCE_FORGE_HERO);
}

function undoingPrice(stage: number): number {
  const prices = (readRow('SYSTEM_PARAM_FIG', UNDOING)?.value ?? []) as readonly ItemCount[];
  // The entries are pairs of layer and price, though typed as item and count. Stage 12 is in layer
  // 2, since 12 / 5 is rounded down. A layer that is not listed costs nothing.
  return prices.find(([layer]) => layer === Math.floor(stage / STAGES_OF_LAYER))?.[1] ?? 0;
}

/** What the awakening alone has taken. */
const awakeningCosts = ({ instanceId, configId, awakeningStage }: HeroRecord) =>
  invested(readRow, newHero(instanceId, configId, { awakeningStage }));

export const heroTraining = {
  beginner: { training: { usesItems: false, wantedRate: -1 } },

  /** What their awakening nodes give. */
  strength: (_, { hero }) =>
    hero.nodes.flatMap((node, i) => (node > 0 ? (readRow('HERO_JIE_XIAN_FIG', i + 1)?.attrs ?? []) : [])),

  enter(role) {
    const { usesItems, wantedRate } = role.state.training;
    const { PRO_HERO_SELECT_RATE, PRO_HERO_SET_RATE } = PlayerConst.PROPERTY;
    // Both settings travel as strings, and a negative wantedRate as an empty one.
    const changes = [
      { id: PRO_HERO_SELECT_RATE, value: usesItems ? '1' : '0' },
      { id: PRO_HERO_SET_RATE, value: wantedRate < 0 ? '' : String(wantedRate) },
    ];
    role.send(ID.SC_STR_PLAYER_ATTR, { reason: 0, changes });
  },
  requests: {
    [ID.CS_SET_HERO_UPGRADE_RATE](role, { type, value }) {
      if (type === 1) role.state.training.usesItems = value === 1;
      else if (type === 2) role.state.training.wantedRate = Math.max(-1, Math.min(CERTAIN, value));
    },

    /** The way into a new realm may fail; that takes the price as well, and makes the next attempt easier. */
    [ID.CS_HERO_LEVELUP](role, { id }) {
      const [hero, config] = trainee(role, id);
      const row = readRow('LEVEL_EXP_FIG', hero.level);
      // Growth needs a row for the next level too, so the last row of the table is the highest
      // level.
      if (!row || !readRow('LEVEL_EXP_FIG', hero.level + 1)) throw new Refusal(AT_THE_END);
      // The own character may go ahead, while others stay at or below the player's level: at 40
      // with a player of 40 they have to wait.
      if (id !== OWN_CHARACTER && hero.level >= role.state.player.level) throw new Refusal(TOO_HIGH);
      const rate = Math.min(CERTAIN, row.baseRate + hero.levelRateBonus);
      const items = rateItems(role, rate);
      const price: ItemCount[] = [[HERO_EXP, levelCost(readRow, config, hero.level)]];
      if (items > 0) price.push([row.rateItem, items]);
      pay(role, price, SOURCE_PROPUSE);
      // The price is gone before the roll, so a failure costs as much as a success. A base rate of
      // 60 with a bonus of 10 and two items succeeds on rolls below 80; at 100 it cannot fail.
      if (CERTAIN * Math.random() < rate + ITEM_RATE * items) {
        // Has to be read before the bonus is cleared. tellGrowth carries only the level, so a
        // bonus that has just gone needs tellLineup as well.
        const hadFailed = hero.levelRateBonus > 0;
        hero.level++;
        hero.levelRateBonus = 0;
        tellGrowth(role, hero, { level: hero.level });
        if (hadFailed) tellLineup(role, [id]);
      } else {
        // Adds to earlier bonuses, and the sum lasts until a level succeeds.
        hero.levelRateBonus += row.rateGain;
        tellLineup(role, [id]);
        const result = { kind: 1, code: HAS_FAILED, request: ID.CS_HERO_LEVELUP };
        role.send(ID.SC_SYS_ERROR, { ...result, args: [String(row.rateGain)] });
      }
    },

    [ID.CS_HERO_USE_DUJIEDAN](role, { id, number }) {
      const [hero] = trainee(role, id);
      const missing = CERTAIN - baseRate(hero.level) - hero.levelRateBonus;
      // Rounds up, so the last item may go past 100: a base of 60 and a bonus of 28 leave 12,
      // which allows 3 items. The excess does no harm, as the level-up caps the rate. With nothing
      // missing, every number is refused.
      if (number < 1 || number > Math.ceil(missing / ITEM_RATE)) throw new Refusal(AT_THE_END);
      const price: ItemCount[] = [[readRow('LEVEL_EXP_FIG', hero.level)?.rateItem ?? 0, number]];
      pay(role, price, SOURCE_PROPUSE);
      hero.levelRateBonus += ITEM_RATE * number;
      tellLineup(role, [id]);
    },

    [ID.CS_HERO_STARUP](role, { id, destroyId }) {
      const [hero, config] = trainee(role, id);
      const { cost, cost2, material } = starStep(readRow, config, hero, hero.star);
      if (!cost) throw new Refusal(AT_THE_END);
      const price = given(cost, cost2);
      // Looks only among plainHeroes, so a named hero that is not one of them is not found and
      // cannot be used up.
      const used = plainHeroes(role, spare => spare.instanceId === destroyId);
      // The material is either the named hero, which has to be of the same quality, or, with no
      // hero named, an item that stands for that quality.
      if (material > 0 && destroyId > 0) {
        const isFit = ({ configId }: HeroRecord) => readRow('HERO', configId)?.quality === config.quality;
        if (!used.some(isFit)) throw new Refusal(NO_SPARE_HERO);
      } else if (material > 0) price.push([HeroConst.QUALITY_ITEMS[config.quality] ?? 0, material]);
      checkPrice(role, price);

      const change = new BagChange(role, SOURCE_PROPUSE).take(price);
      // If the step needs no material, a hero that the client names all the same has to survive.
      if (material > 0) change.dropHeroes(used);
      change.tell();
      hero.star++;
      tellGrowth(role, hero, { star: hero.star });
    },

    [ID.CS_HERO_STEPUP](role, { id, type }) {
      const [hero, config] = trainee(role, id);
      const { cost, material } = breakStep(readRow, config, hero, hero.breakLevel);
      if (!cost) throw new Refusal(AT_THE_END);
      const price: ItemCount[] = [cost];
      // The own character breaks through for the cost alone.
      const needsMaterial = id !== OWN_CHARACTER && material > 0;
      const copies = plainHeroes(role, spare => spare.configId === hero.configId);
      // Type 1 gives up copies of the hero; any other type pays with the item for its quality.
      const usesHeroes = needsMaterial && type === 1;
      if (usesHeroes && copies.length < material) throw new Refusal(NO_BREAK_MATERIAL);
      if (needsMaterial && !usesHeroes) {
        price.push([HeroConst.QUALITY_ITEMS_2[config.quality] ?? 0, material]);
      }
      checkPrice(role, price);

      const change = new BagChange(role, SOURCE_PROPUSE).take(price);
      // There may be more copies than needed: of three spare ones, a step that takes two drops the
      // first two.
      if (usesHeroes) change.dropHeroes(copies.slice(0, material));
      change.tell();
      hero.breakLevel++;
      tellGrowth(role, hero, { breakLevel: hero.breakLevel });
    },

    [ID.CS_HERO_WAKE](role, { id }) {
      const [hero, config] = trainee(role, id);
      const { cost, cost2 } = awakeningStep(readRow, config, hero, hero.awakeningStage);
      const price = given(cost, cost2);
      // Asked before quality and stars, so a hero at the last stage hears of the end and not of a
      // lack of stars.
      if (price.length === 0) throw new Refusal(AT_THE_END);
      const { star = 0 } = awakeningRow(readRow, config, hero.awakeningStage) ?? {};
      // Stars are not used up here; the row only sets how many the hero must have by now.
      if (config.quality < GREAT || hero.star < star) throw new Refusal(NOT_YET);
      pay(role, price, SOURCE_PROPUSE);
      hero.awakeningStage++;
      tellGrowth(role, hero, { wake: hero.awakeningStage });
    },

    [ID.CS_SHENGE_UPGRADE](role, { id }) {
      const [hero, config] = trainee(role, id);
      const price = talentCost(readRow, config, hero.talentLevel);
      // talentCost gives a list, so the end shows as an empty one.
      if (price.length === 0) throw new Refusal(AT_THE_END);
      pay(role, price, SOURCE_PROPUSE);
      hero.talentLevel++;
      tellGrowth(role, hero, { talent: hero.talentLevel });
    },

    /** Once all nodes are taken, the hero begins anew in its true form, and what was put into it comes back. */
    [ID.CS_HERO_AWARK_FINISH](role, { id, index }) {
      const [hero, config] = trainee(role, id);
      if (!config.nodes || config.quality >= TRUE_FORM) throw new Refusal(AT_THE_END);
      const isComplete = hero.nodes.every(node => node > 0);
      const trueForm = config.awakensTo?.[0];
      // An index past the last node asks for the true form instead of a node: with 8 nodes, 9 does
      // so.
      if (index > hero.nodes.length) {
        if (!isComplete || !trueForm) throw new Refusal(NOT_YET);
        // Order matters here. The gains are read from the old form, then configId changes, and
        // only then does beginAnew build the fresh record from the new configId. The nodes are
        // kept, so their strength goes on counting.
        const gains = invested(readRow, hero);
        hero.configId = trueForm;
        beginAnew(hero, { nodes: hero.nodes });
        role.state.bag[trueForm] ??= 0;
        earn(role, gains, SOURCE_JUEXING_REBORN);
        tellLineup(role, [id]);
        // The true form is only shown among the gains. It is not earned as an item, since the hero
        // itself has become it.
        showGains(role, [[trueForm, 1], ...gains], SOURCE_JUEXING_REBORN);
        return;
      }
      // Refuses a node that is already taken, and also an index below 1, where the lookup gives
      // undefined.
      if (hero.nodes[index - 1] !== 0) throw new Refusal(AT_THE_END);
      const price = nodeCost(readRow, hero, index);
      pay(role, price, SOURCE_PROPUSE);
      // Each node stores its own bit, the fourth 8, so that the sum below is a mask: nodes 1 and 4
      // give 9.
      hero.nodes[index - 1] = 2 ** (index - 1);
      tellGrowth(role, hero, { nodeMask: hero.nodes.reduce((mask, node) => mask + node, 0) });
    },

    [ID.CS_HERO_WAKE_RESTORE_PREVIEW](role, { id }) {
      // The same sum that CS_HERO_WAKE_RESTORE pays out. The preview changes nothing, so it is
      // open to heroes beside the line-up too.
      const items = awakeningCosts(findHero(role, id)).map(([item, count]) => ({ id: item, count }));
      role.send(ID.SC_HERO_WAKE_RESTORE_PREVIEW_INFO, { items });
    },
    [ID.CS_HERO_WAKE_RESTORE](role, { id }) {
      const [hero] = trainee(role, id);
      if (hero.awakeningStage === 0) throw new Refusal(CANNOT_BEGIN_ANEW);
      const price: ItemCount[] = [[JADE, undoingPrice(hero.awakeningStage)]];
      // Price and returns both depend on the stage, so it may be set to 0 only after the trade.
      trade(role, price, awakeningCosts(hero), SOURCE_FORGE_HERO);
      hero.awakeningStage = 0;
      tellGrowth(role, hero, { wake: 0 });
    },
  },
} satisfies Feature;
