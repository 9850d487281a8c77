/** The plane that each player owns: it grows by so many upgrades a day, and each day its stage has a present. */
import { ArenaConst } from '#data/const/ArenaConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { planeLevelGains, planeStageGains } from '#rules/gains/planeGains';
import { HIGHEST_LEVEL, HIGHEST_STAGE } from '../../data/tables/arena/planes.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { tellStrength } from '../hero/HeroRoster.ts';
import { award, pay } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { AT_THE_END, checkClaim, NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { DayCount } from '../world/time/DayCount.ts';
import { knowsInvasion, settings } from './InvasionField.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    /** `steps` are upgrades on the way to the next stage. */
    plane: { level: number; exp: number; stage: number; steps: number; energy: number };
  }
}

const ID = ServerConst.MESSAGE_ID;
const { SOURCE_TARGET } = CommonConst.ITEM_SOURCE;
const { GEM_TYPE, GET, ITEM_TYPE } = ArenaConst.PLANES_ACT;

/**
 * What one upgrade adds, whichever way it is paid for. The experience is doubled when the energy
 * fills up.
 */
const [EXP, ENERGY] = [20, 10];

const upgrades = new DayCount('planeUpgrades', settings.upgradeLimit);
const presents = new DayCount('planePresents', 1);

/** The last price goes on. */
const at = (list: readonly ItemCount[], index: number): ItemCount =>
  list[Math.min(index, list.length - 1)] as ItemCount;

function tellPlane(role: Role): void {
  // `steps` is taken out because the message calls it stageProgress; the other fields go out under
  // their own names.
  const { steps, ...plane } = role.state.plane;
  role.send(ID.SC_PLANES_INFO, {
    ...plane,
    stageProgress: steps,
    upgradesToday: upgrades.used(role),
    dayRewardState: presents.used(role),
  });
}

function upgrade(role: Role, type: number): void {
  const { plane } = role.state;
  // Read before the upgrade is counted, so that the price and the reward below both belong to the
  // same step: the first upgrade of the day uses index 0 of each list.
  const done = upgrades.used(role);
  // Refused only when both are at their highest. With just one of them there, upgrades go on for
  // the sake of the other.
  if (plane.level === HIGHEST_LEVEL && plane.stage === HIGHEST_STAGE) throw new Refusal(AT_THE_END);
  upgrades.check(role);
  pay(role, [at(type === GEM_TYPE ? settings.gemCosts : settings.itemCosts, done)], SOURCE_TARGET);
  upgrades.use(role);
  plane.energy += ENERGY;
  // With a cap of 100, for instance, nine upgrades from 0 bring 20 experience each; the tenth
  // fills the energy, brings 40 and sets it back to 0.
  const isFull = plane.energy >= settings.energyCap;
  if (isFull) plane.energy = 0;
  gainExp(role, isFull ? 2 * EXP : EXP);
  plane.steps++;
  const { upgrades: needed } = readRow('CORE_STARUP_FIG', plane.stage) ?? {};
  // Without a row or a number for this stage, the stage stays as it is and the steps go on
  // counting.
  if (needed && plane.steps >= needed) {
    plane.stage = plane.stage + 1;
    plane.steps = 0;
  }
  const gains = [at(settings.upgradeRewards, done)];
  award(role, gains, SOURCE_TARGET);
  // Level and stage feed the plane's part of the strength, so it is told anew after each upgrade.
  tellStrength(role);
}

function gainExp({ state: { plane } }: Role, exp: number): void {
  // A function, because the amount has to be read again whenever the loop below raises the level.
  const needed = () => readRow('CORE_LVUP_FIG', plane.level)?.exp ?? 0;
  plane.exp += exp;
  // What is left over carries on: with 90 experience and 100 needed, a gain of 20 raises the level
  // and leaves 10. One gain can raise several levels.
  while (plane.level < HIGHEST_LEVEL && plane.exp >= needed()) {
    plane.exp -= needed();
    plane.level++;
  }
  // Matters only at the highest level, where the loop no longer takes anything off: experience
  // stops at the amount of that level's row, or at 0 if it has none.
  plane.exp = Math.min(plane.exp, needed());
}

export const planes = {
  beginner: { plane: { level: 1, exp: 0, stage: 0, steps: 0, energy: 0 } },
  veteran: { plane: { level: 12, exp: 100, stage: 2, steps: 18, energy: 70 } },

  /** Who does not know the invasion has no plane yet. */
  strength: role => {
    if (!knowsInvasion(role)) return [];
    const { level, stage } = role.state.plane;
    return [...planeLevelGains(readRow, level), ...planeStageGains(readRow, stage)];
  },
  opened: { [SystemConst.FEATURE_ID.ALIEN_CROSS]: tellStrength },
  newDay: tellPlane,

  requests: {
    [ID.CS_PLANES_INFO]: tellPlane,
    [ID.CS_PLANES_UPGRADE](role, { type }) {
      if (!knowsInvasion(role)) throw new Refusal(NOT_NOW);
      if (type === GEM_TYPE || type === ITEM_TYPE) upgrade(role, type);
      else if (type === GET) {
        // The present needs no achievement, hence `true`; the only ground for refusal is that
        // today's has been fetched.
        checkClaim(true, presents.left(role) === 0);
        presents.use(role);
        const rewards = readRow('CORE_STARUP_FIG', role.state.plane.stage)?.rewards ?? [];
        award(role, rewards, SOURCE_TARGET);
      } else throw new Refusal(NOT_NOW);
      tellPlane(role);
    },
  },
} satisfies Feature;
