/** Shapes of other heroes: how they are woken and grow, their suits, and the one that the own character wears. */
import { CommonConst } from '#data/const/CommonConst';
import { HeroConst } from '#data/const/HeroConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { Replies } from '#data/messages/Messages';
import {
  ownedGains,
  suitGains,
  type TransformRecord,
  transformCosts,
  transformLevelCost,
  transformStarCost,
  wornGains,
} from '#rules/gains/transformGains';
import { affordableSteps } from '#rules/growth/affordableSteps';
import { isOpen } from '../account/openFeatures.ts';
import { countOf, pay, trade } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { AT_THE_END, NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role, RoleParts } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { tellStrength } from './HeroRoster.ts';

/**
 * Wakes and grows shapes, completes suits and chooses the worn shape, all in
 * role.state.transforms. A request names an operation, which is looked up in OPERATIONS and either
 * throws before it changes anything or changes the state in place; then strength and state are
 * sent. All woken shapes and suits add to the general strength, and the worn shape adds more at
 * one place.
 */
const { CS_GET_HUASHEN_INFO, CS_HUASHEN_OP, SC_GET_HUASHEN_INFO } = ServerConst.MESSAGE_ID;
const { SOURCE_HUASHEN_REBORN, SOURCE_PROPUSE } = CommonConst.ITEM_SOURCE;
const OP = HeroConst.HUASHEN_OP;

/** Levels in one go. */
const MANY = 10;

declare module '../world/Role.ts' {
  interface RoleParts {
    /**
     * The state has the very form of the reply and is sent as it is, so a field added here also
     * reaches the client.
     */
    transforms: Replies[typeof SC_GET_HUASHEN_INFO];
  }
}

/** Who has come so far by themselves wear one of eight. */
function transformsAt(level: number): Pick<RoleParts, 'transforms'> {
  // Level 150 gives shape 7, since 150 % 8 is 6, at level 10 with one star. Level 149 gives none,
  // and from 240 on the level stays at 100.
  const id = level < 150 ? 0 : 1 + (level % 8);
  const transforms = id > 0 ? [{ id, level: Math.min(100, level - 140), star: 1 }] : [];
  return { transforms: { transforms, current: id, suits: [] } };
}

/**
 * Returns the stored record, so changes to it are changes to the role. It also serves as the check
 * that a shape has been woken.
 */
function find(role: Role, id: number): TransformRecord {
  const found = role.state.transforms.transforms.find(transform => transform.id === id);
  if (!found) throw new Refusal(NOT_NOW);
  return found;
}

/**
 * Raises by as many levels as the role can pay for, up to `most`: with 10 allowed and items for 4,
 * it rises by 4.
 */
function raiseLevel(role: Role, id: number, most: number): void {
  const transform = find(role, id);
  const costOf = (from: number) => transformLevelCost(readRow, id, from);
  const first = costOf(transform.level);
  // No price from the present level means that there is no further one. This is asked first,
  // because a count of 0 below could otherwise mean either the end or a lack of items.
  if (!first) throw new Refusal(AT_THE_END);
  const { count, costs } = affordableSteps(costOf, transform.level, most, item => countOf(role, item));
  // If not even one level can be paid for, the price of the first goes to pay, so that the
  // shortage shows there; an empty price would pass as a success without effect.
  pay(role, count > 0 ? costs : first, SOURCE_PROPUSE);
  transform.level += count;
}

/**
 * The type asks for an entry for every operation. The id is that of a shape, except for
 * HUASHEN_SUIT, where it is that of a suit.
 */
const OPERATIONS: Record<ValueOf<typeof OP>, (role: Role, id: number) => void> = {
  [OP.HUASHEN_OPEN](role, id) {
    const row = readRow('HERO_HUASHEN', id);
    const { transforms } = role.state.transforms;
    if (!row || transforms.some(transform => transform.id === id)) throw new Refusal(NOT_NOW);
    pay(role, row.cost, SOURCE_PROPUSE);
    // Level and star begin at 0, the same values to which HUASHEN_REBORN returns.
    transforms.push({ id, level: 0, star: 0 });
  },

  [OP.HUASHEN_LVL]: (role, id) => raiseLevel(role, id, 1),
  [OP.HUASHEN_ONEKEYLV]: (role, id) => raiseLevel(role, id, MANY),

  [OP.HUASHEN_STAR](role, id) {
    const transform = find(role, id);
    const cost = transformStarCost(readRow, id, transform.star);
    if (!cost) throw new Refusal(AT_THE_END);
    pay(role, cost, SOURCE_PROPUSE);
    transform.star++;
  },

  /** 0 takes it off. */
  [OP.HUASHEN_SET](role, id) {
    // Going through find keeps a shape that has not been woken from being worn.
    role.state.transforms.current = id === 0 ? 0 : find(role, id).id;
  },

  /** All that it has been given comes back, but for what has woken it. */
  [OP.HUASHEN_REBORN](role, id) {
    const transform = find(role, id);
    const isWorn = role.state.transforms.current === id;
    // A worn shape has to be taken off first. A sum of 0 means that nothing has been put into it,
    // so there would be nothing to give back.
    if (isWorn || transform.level + transform.star === 0) throw new Refusal(NOT_NOW);
    const { resetCost = [] } = readRow('HERO_HUASHEN', id) ?? {};
    // The returns are worked out from the present level and star, so this has to run before both
    // are set to 0.
    trade(role, resetCost, transformCosts(readRow, transform), SOURCE_HUASHEN_REBORN);
    transform.level = 0;
    transform.star = 0;
  },

  [OP.HUASHEN_SUIT](role, id) {
    const row = readRow('HERO_HUASHEN_SUIT', id);
    const { suits } = role.state.transforms;
    if (!row || suits.includes(id)) throw new Refusal(NOT_NOW);
    // Only the refusal matters here: find throws at the first shape of the suit that is not there.
    // The suit itself has no price.
    for (const transform of row.transforms) find(role, transform);
    suits.push(id);
  },
};

function tell(role: Role): void {
  role.send(SC_GET_HUASHEN_INFO, role.state.transforms);
}

export const transforms = {
  beginner: { transforms: { transforms: [], current: 0, suits: [] } },
  veteran: {
    transforms: {
      transforms: [
        { id: 2, level: 36, star: 3 },
        { id: 1, level: 19, star: 7 },
        { id: 3, level: 100, star: 10 },
        { id: 7, level: 0, star: 0 },
      ],
      current: 0,
      suits: [],
    },
  },
  grown: transformsAt,

  strength({ state }) {
    const { suits, transforms } = state.transforms;
    return [...transforms.flatMap(one => ownedGains(readRow, one)), ...suitGains(readRow, suits)];
  },
  strengthAt({ state }, { place }) {
    const { current, transforms } = state.transforms;
    // The worn shape counts at place 1 alone. If current is 0, no shape matches and nothing is
    // added.
    const worn = place === 1 ? transforms.find(({ id }) => id === current) : undefined;
    return worn ? wornGains(readRow, worn) : [];
  },

  requests: {
    [CS_GET_HUASHEN_INFO]: tell,

    [CS_HUASHEN_OP](role, { id, opType }) {
      // opType comes from the client and the cast proves nothing, so the lookup may give
      // undefined, which is refused below.
      const operate = OPERATIONS[opType as keyof typeof OPERATIONS];
      if (!operate || !isOpen(role, SystemConst.FEATURE_ID.HUASHEN)) throw new Refusal(NOT_NOW);
      operate(role, id);
      tellStrength(role);
      tell(role);
    },
  },
} satisfies Feature;
