/** How the heroes of the line-up grow: levels, stars, breaks, awakening and talents; and how heroes begin anew. */
import { CommonConst } from '#data/const/CommonConst';
import { JADE } from '#data/const/items';
import { PlayerConst } from '#data/const/PlayerConst';
import { ServerConst } from '#data/const/ServerConst';
import { sumCosts } from '#rules/growth/growthCosts';
import { invested, nodeCost, talentCost } from '#rules/growth/heroGrowth';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { soulsOf } from '../../data/tables/hero/bonds.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { mayEarnLook } from '../account/EarnedLooks.ts';
import { countDeed, takeBackDeed } from '../activity/deeds.ts';
import { BagChange } from '../shop/BagChange.ts';
import { checkPrice, earn, pay, showGains } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { AT_THE_END, NOT_YET, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import {
  findHero,
  type HeroRecord,
  isFree,
  newHero,
  tellGrowth,
  tellHeroes,
  tellLineup,
} from './HeroRoster.ts';
import {
  awaken,
  awakeningCosts,
  breakOut,
  CANNOT_BEGIN_ANEW,
  CERTAIN,
  ITEM_RATE,
  levelUp,
  starUp,
  type Trainee,
  undoAwakening,
  undoingPrice,
} from './HeroSteps.ts';

const ID = ServerConst.MESSAGE_ID;
const { SOURCE_FORGE_HERO, SOURCE_JUEXING_REBORN, SOURCE_PROPUSE } = CommonConst.ITEM_SOURCE;

/**
 * From this quality on, a hero can take no more nodes and cannot be finished again.
 */
const TRUE_FORM = 7;

/**
 * Gathers what the steps of HeroSteps work on, and refuses heroes outside the line-up before
 * anything is paid. Its `tell` sends just the named changes if it gets some, and the hero's whole
 * line-up entry if not.
 */
function trainee(role: Role, id: number): Trainee {
  const hero = findHero(role, id);
  const config = readRow('HERO', hero.configId);
  if (!config || !role.state.heroes.lineup.includes(id)) throw new Refusal(NOT_YET);
  return {
    hero,
    config,
    tell: changes => (changes ? tellGrowth(role, hero, changes) : tellLineup(role, [id])),
  };
}

/**
 * A level without a row counts as certain, so nothing is missing there and rate items are refused.
 */
const baseRate = (level: number): number => readRow('LEVEL_EXP_FIG', level)?.baseRate ?? CERTAIN;

/**
 * Takes back the levels gained above the first: heroes at levels 1, 10 and 20 give 0 + 9 + 19 =
 * 28. It reads the levels as they are, so it must run before beginAnew() replaces them.
 */
const loseLevels = (role: Role, heroes: readonly HeroRecord[]): void =>
  takeBackDeed(
    role,
    DEED.HERO_LEVEL,
    heroes.reduce((sum, { level }) => sum + level - 1, 0),
  );

/** What has been put into it comes back, and it is as it was found. A true form keeps the nodes that have made it one. */
function beginAnew(hero: HeroRecord, kept: Partial<HeroRecord> = {}): void {
  // A hero whose row names nothing to awaken to counts as already being in its true form.
  const isAwoken = !readRow('HERO', hero.configId)?.awakensTo;
  const nodes = isAwoken ? { nodes: hero.nodes } : {};
  // The record is changed in place, so the roster keeps the same object. Later parts win: first
  // the fresh hero, then the nodes of a true form, then whatever the caller keeps.
  Object.assign(hero, newHero(hero.instanceId, hero.configId), nodes, kept);
}

/** All that has been put into it; the hero itself stays. */
const returnsOf = (hero: HeroRecord): ItemCount[] =>
  invested(readRow, hero, hero.nodes).map(([item, count]) => [
    item,
    item === hero.configId ? count - 1 : count,
  ]);

/**
 * A hero taken apart gives souls by its quality on top of what was put into it. returnsOf() leaves
 * out one copy of the hero, which stands for the hero itself.
 */
const remainsOf = (hero: HeroRecord): ItemCount[] => [
  soulsOf(readRow('HERO', hero.configId)?.quality ?? 0),
  ...returnsOf(hero),
];

/** Takes heroes apart, or lets the role begin anew with them; only free ones. */
export function forgeHeroes(role: Role, ids: readonly number[], destroys: boolean): void {
  // An id sent twice counts once; otherwise the same hero would be paid for and returned twice.
  const heroes = [...new Set(ids)].map(id => findHero(role, id));
  // One hero that is not free refuses the whole request, before anything has changed.
  if (heroes.some(hero => !isFree(role, hero))) throw new Refusal(CANNOT_BEGIN_ANEW);
  // Taking apart is free. Beginning anew costs the row's reset price, and an awakened hero adds
  // its undoing price to the count of that same item. Without a reset price the count starts from
  // 0 jade.
  const price = heroes.flatMap(({ configId, awakeningStage }): ItemCount[] => {
    const [item, count] = readRow('HERO', configId)?.resetCost ?? [JADE, 0];
    return destroys ? [] : [[item, count + (awakeningStage > 0 ? undoingPrice(awakeningStage) : 0)]];
  });
  // Checked ahead of everything that changes, since the deeds are taken back before the price is.
  checkPrice(role, price);

  // Worked out while the heroes still hold their levels, stars and nodes; after beginAnew() there
  // would be nothing left to count.
  const gains = sumCosts(heroes.flatMap(hero => (destroys ? remainsOf(hero) : returnsOf(hero))));
  loseLevels(role, heroes);
  // Price, dropped heroes and gains are gathered in one change, which is told once at the end.
  const change = new BagChange(role, SOURCE_FORGE_HERO).take(price);
  if (destroys) {
    change.dropHeroes(heroes);
    countDeed(role, DEED.DISMISS, heroes.length);
  } else for (const hero of heroes) beginAnew(hero);
  change.add(gains).tell();
  // Heroes that stay have new values to be told; those taken apart were already dropped through
  // the change.
  if (!destroys) tellHeroes(role, heroes, []);
  showGains(role, gains, SOURCE_FORGE_HERO);
}

/**
 * A wanted rate of -1 means that none has been set.
 */
export const heroTraining = {
  beginner: { training: { usesItems: false, wantedRate: -1 } },

  /** What their awakening nodes give. */
  ownStrength: hero =>
    hero.nodes.flatMap((node, i) => (node > 0 ? (readRow('HERO_JIE_XIAN_FIG', i + 1)?.attrs ?? []) : [])),

  enter(role) {
    const { usesItems, wantedRate } = role.state.training;
    const { PRO_HERO_SELECT_RATE, PRO_HERO_SET_RATE } = PlayerConst.PROPERTY;
    // Both settings travel as text, and a wanted rate below 0 becomes an empty one.
    const changes = [
      { id: PRO_HERO_SELECT_RATE, value: usesItems ? '1' : '0' },
      { id: PRO_HERO_SET_RATE, value: wantedRate < 0 ? '' : String(wantedRate) },
    ];
    role.send(ID.SC_STR_PLAYER_ATTR, { reason: 0, changes });
  },
  requests: {
    [ID.CS_SET_HERO_UPGRADE_RATE](role, { type, value }) {
      // Any value other than 1 switches the items off. The wanted rate is held between -1 and
      // CERTAIN, so -5 is stored as -1; other types are ignored.
      if (type === 1) role.state.training.usesItems = value === 1;
      else if (type === 2) role.state.training.wantedRate = Math.max(-1, Math.min(CERTAIN, value));
    },

    [ID.CS_HERO_LEVELUP]: (role, { id }) => levelUp(role, trainee(role, id), ID.CS_HERO_LEVELUP),

    [ID.CS_HERO_USE_DUJIEDAN](role, { id, number }) {
      const { hero } = trainee(role, id);
      // What is still lacking after the level's own rate and the bonus already bought.
      const missing = CERTAIN - baseRate(hero.level) - hero.levelRateBonus;
      // The last item may overshoot: if 25 were missing and each item gave 10, three would be
      // accepted and four refused. When nothing is missing, even one is too many.
      if (number < 1 || number > Math.ceil(missing / ITEM_RATE)) throw new Refusal(AT_THE_END);
      const price: ItemCount[] = [[readRow('LEVEL_EXP_FIG', hero.level)?.rateItem ?? 0, number]];
      pay(role, price, SOURCE_PROPUSE);
      hero.levelRateBonus += ITEM_RATE * number;
      tellLineup(role, [id]);
    },

    [ID.CS_HERO_STARUP]: (role, { id, destroyId }) => starUp(role, trainee(role, id), destroyId),
    // Type 1 is handed on as true, any other type as false.
    [ID.CS_HERO_STEPUP]: (role, { id, type }) => breakOut(role, trainee(role, id), type === 1),
    [ID.CS_HERO_WAKE]: (role, { id }) => awaken(role, trainee(role, id)),

    [ID.CS_SHENGE_UPGRADE](role, { id }) {
      const { config, hero } = trainee(role, id);
      // The price belongs to the present talent level, so it is read before the level rises. An
      // empty price means that no further level exists.
      const price = talentCost(readRow, config, hero.talentLevel);
      if (price.length === 0) throw new Refusal(AT_THE_END);
      pay(role, price, SOURCE_PROPUSE);
      hero.talentLevel++;
      tellGrowth(role, hero, { talent: hero.talentLevel });
    },

    /** Once all nodes are taken, the hero begins anew in its true form, and what was put into it comes back. */
    [ID.CS_HERO_AWARK_FINISH](role, { id, index }) {
      const { config, hero } = trainee(role, id);
      if (!config.nodes || config.quality >= TRUE_FORM) throw new Refusal(AT_THE_END);
      // Nodes hold 0 until they are taken.
      const isComplete = hero.nodes.every(node => node > 0);
      const trueForm = config.awakensTo?.[0];
      // Nodes count from 1, so an index beyond the last one asks for the final step instead of a
      // node.
      if (index > hero.nodes.length) {
        if (!isComplete || !trueForm) throw new Refusal(NOT_YET);
        // Must be read before the configId changes and the hero is reset. The nodes are not passed
        // on, and the hero keeps them.
        const gains = invested(readRow, hero);
        loseLevels(role, [hero]);
        // Comes before mayEarnLook() and beginAnew(), which both have to see the true form.
        hero.configId = trueForm;
        mayEarnLook(role);
        beginAnew(hero, { nodes: hero.nodes });
        role.state.bag[trueForm] ??= 0;
        earn(role, gains, SOURCE_JUEXING_REBORN);
        tellLineup(role, [id]);
        // The true form is listed for show only; earn() above was given just the returned items.
        showGains(role, [[trueForm, 1], ...gains], SOURCE_JUEXING_REBORN);
        return;
      }
      // Refuses a node already taken, and also an index of 0 or less, which finds undefined
      // instead of 0.
      if (hero.nodes[index - 1] !== 0) throw new Refusal(AT_THE_END);
      const price = nodeCost(readRow, hero, index);
      pay(role, price, SOURCE_PROPUSE);
      // Each node stores its own bit, so that their sum is the mask: nodes 1 to 3 hold 1, 2 and 4,
      // which gives 7.
      hero.nodes[index - 1] = 2 ** (index - 1);
      tellGrowth(role, hero, { nodeMask: hero.nodes.reduce((mask, node) => mask + node, 0) });
    },

    [ID.CS_HERO_WAKE_RESTORE_PREVIEW](role, { id }) {
      // Only looks and changes nothing. It goes through findHero(), so the hero need not stand in
      // the line-up, as it must for the restoring itself.
      const items = awakeningCosts(findHero(role, id)).map(([item, count]) => ({ id: item, count }));
      role.send(ID.SC_HERO_WAKE_RESTORE_PREVIEW_INFO, { items });
    },
    [ID.CS_HERO_WAKE_RESTORE]: (role, { id }) => undoAwakening(role, trainee(role, id)),
  },
} satisfies Feature;
