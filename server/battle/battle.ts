/** Battles that players watch. The server has fought them as they begin, and its result counts. */

import { BattleConst, type BattleType } from '#data/const/BattleConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { MINUTE, SECOND } from '#data/const/time';
import { battleTypeRow } from '#rules/battle/battleTypes';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { isOpen } from '../account/openFeatures.ts';
import { countDeed } from '../activity/deeds.ts';
import { lineupEntries } from '../hero/HeroRoster.ts';
import { itemRecords, receivedBy } from '../shop/BagChange.ts';
import { earn } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { CANNOT_BE_FOUGHT, NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { wholeOrNot } from '../world/WholeOrNot.ts';
import { fight } from './Battlefield.ts';
import type {
  BattleData,
  BattleKind,
  BattlePlan,
  BattleReport,
  BattleRequest,
  DecidedBattle,
  Fought,
  Outcome,
} from './BattleKind.ts';
import { heroSide } from './BattleSides.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    /**
     * The battle that the player watches; one at a time. Until `ahead`, time has yet to make up for those that were cut
     * short.
     */
    battle: { lastKey: number; fought: Fought | null; ahead: number };
  }
}
declare module '../world/time/Agenda.ts' {
  interface Dues {
    /** The earliest end of a battle that was reported before. */
    battleIsSeen: { role: number; key: number };
  }
}

const ID = ServerConst.MESSAGE_ID;

const kindOf = ({ world }: Role, type: number): BattleKind | undefined =>
  (world.features.battles as Partial<Record<number, BattleKind>>)[type];

/** Milliseconds. Nobody looks on for longer: what was not reported by then is watched no more. */
const LONGEST_LOOK = 5 * MINUTE;

/** Of the time that a battle takes, at double speed; a little less, as clocks and lines differ. */
const FASTEST = 0.45;
/** Of the time before a battle can be skipped. */
const SKIPPED = 0.9;
/** Milliseconds. A screen that stood still for so long shows the end, however long the battle takes. */
const STANDSTILL = 20_000;

/** Milliseconds by which players may run ahead of their battles: lines break, and people change their minds. */
const HEAD_START = 30 * SECOND;

/** When the player can have seen the end at the earliest. */
function earliestEnd(role: Role, { begun, time, type, isShort }: Fought): number {
  if (isShort) return begun;
  const canSkip = isOpen(role, SystemConst.FEATURE_ID.BATTLE_SKIP) && readRow('BATTLE_FIG', type)?.skip === 1;
  return begun + Math.min(FASTEST * time, canSkip ? SKIPPED * BattleConst.SKIP_DELAY : STANDSTILL);
}

const isTooEarly = (role: Role, fought: Fought): boolean => role.world.clock.now < earliestEnd(role, fought);

/** Whoever comes too early gets the result when it is time. */
function endInTime(role: Role, battleKey: number): void {
  const { fought } = role.state.battle;
  if (fought?.key !== battleKey) return;
  if (!isTooEarly(role, fought)) end(role, battleKey);
  else if (!fought.isReported) {
    fought.isReported = true;
    const about = { role: role.state.id, key: battleKey };
    role.world.agenda.add('battleIsSeen', earliestEnd(role, fought), about);
  }
}

/** For whoever waits for its end no longer. Tells whether it is over: those who do so all the time have to wait. */
function cutShort(role: Role, fought: Fought): boolean {
  const { battle } = role.state;
  const { now } = role.world.clock;
  const ahead = Math.max(now, battle.ahead) + Math.max(0, earliestEnd(role, fought) - now);
  if (ahead > now + HEAD_START) return false;
  battle.ahead = ahead;
  end(role, fought.key);
  return true;
}

/**
 * Begins a battle on the player's screen, of the own line-up unless another side attacks. What it brings, its
 * `BattleKind` tells when the player has seen the end. Gives the result for those who need it at once.
 */
export function begin(
  role: Role,
  { attacker = heroSide(role), ...plan }: Omit<BattlePlan, 'attacker'> & Partial<BattlePlan>,
): Fought {
  const { data, report } = fight({ ...plan, attacker });
  const fought = show(role, data, report);
  if (plan.isShort) fought.isShort = true;
  const { report: told } = battleTypeRow(plan.type);
  if (told === 'never' || told === 'awaited') end(role, fought.key);
  return fought;
}

/** Shows a battle once more that `fight` has decided. It brings nothing. */
export function replay(role: Role, { data, report }: DecidedBattle): void {
  show(role, data, report).isReplay = true;
}

function show(role: Role, data: BattleData, report: BattleReport): Fought {
  const { battle } = role.state;
  const { fought: last } = battle;
  // One takes the place of the other, but nobody loses what the first one has brought.
  if (last && isInBattle(role)) {
    // Nothing hangs on what is only seen again.
    if (last.isReplay) end(role, last.key);
    else if (!cutShort(role, last)) throw new Refusal(NOT_NOW);
  }
  battle.lastKey++;
  const { battleType: type, targetId: id, bossFlag } = data;
  const begun = role.world.clock.now;
  const { roleId: rival } = data.defender;
  const fought: Fought = {
    ...report,
    key: battle.lastKey,
    type: type as BattleType,
    id,
    bossFlag,
    rival,
    begun,
  };
  battle.fought = fought;
  role.send(ID.SC_BATTLE_DATA, { ...data, battleKey: battle.lastKey });
  return fought;
}

/** In a battle that must not be disturbed; what the heroes meet on their way is none. */
export function isInBattle({ state }: Role): boolean {
  const { fought } = state.battle;
  return fought !== null && (fought.type !== BattleConst.BATTLE_TYPE.Campaign || fought.bossFlag > 0);
}

const isIdle = ({ type, bossFlag }: BattleRequest) =>
  type === BattleConst.BATTLE_TYPE.Campaign && bossFlag === 0;

/** The heroes on the road wait for whoever looks on elsewhere; after that battle they are called again. */
function isWatching(role: Role): boolean {
  const { begun = 0 } = role.state.battle.fought ?? {};
  return isInBattle(role) && role.world.clock.now - begun < LONGEST_LOOK;
}

function leave({ state }: Role): void {
  state.battle.fought = null;
}

/** What the server has decided counts all the same. */
function lookAway(role: Role): void {
  const { fought } = role.state.battle;
  if (!fought || fought.isReplay || !isInBattle(role)) leave(role);
  else if (!cutShort(role, fought)) endInTime(role, fought.key);
}

/** Of a battle of that type, which is over before the player has seen its end. It brings what it would have brought. */
export function endEarly(role: Role, type: BattleType): void {
  const { fought } = role.state.battle;
  if (fought?.type === type) end(role, fought.key);
}

/** Nothing where the last attempt went to another battle meanwhile. Whatever fails there, the battle is over. */
function outcomeOf(role: Role, fought: Fought): Outcome | undefined {
  let outcome: Outcome | undefined;
  role.world.attempt(() => {
    outcome = wholeOrNot(() => kindOf(role, fought.type)?.end?.(role, fought));
  });
  return outcome;
}

/** Once for each battle, whatever the client has seen. */
function end(role: Role, battleKey: number): void {
  const { battle } = role.state;
  const { fought } = battle;
  if (fought?.key !== battleKey) return;
  battle.fought = null;
  const { type, bossFlag, won, isReplay } = fought;
  if (!isReplay) countDeed(role, DEED.WIN_BATTLE);
  const outcome = isReplay ? undefined : outcomeOf(role, fought);
  const { gains = [], extraRewards = [], extraValues = [], shown = [], won: hasWon = won } = outcome ?? {};
  // Ids up to 0 stand for points and ranks, which the result only shows.
  const goods = [...gains, ...extraRewards].filter(([item]) => item > 0);
  const told = (things: readonly ItemCount[]) => itemRecords(receivedBy(role, things));
  earn(role, goods, CommonConst.ITEM_SOURCE.SOURCE_BATTLE_RESULT_DROP);
  role.send(ID.SC_BATTLE_RESULT, {
    result: hasWon ? 0 : 1,
    type,
    bossFlag,
    extraValues: [...extraValues],
    rewards: told([...gains, ...shown]),
    extraRewards: told(extraRewards),
  });
}

export const battle = {
  beginner: { battle: { lastKey: 0, fought: null, ahead: 0 } },

  /** Nobody escapes a defeat, or misses a victory, by leaving in the middle. */
  enter(role) {
    const { fought } = role.state.battle;
    if (fought?.isReplay) leave(role);
    else if (fought && !cutShort(role, fought)) endInTime(role, fought.key);
  },
  due: { battleIsSeen: (world, { role, key }) => end(world.findRole(role), key) },

  requests: {
    [ID.CS_BATTLE_CAMPAIGN](role, request) {
      if (isIdle(request) && isWatching(role)) return;
      const plan = kindOf(role, request.type)?.challenge?.(role, request);
      if (!plan) throw new Refusal(CANNOT_BE_FOUGHT);
      const { type, id, bossFlag } = request;
      begin(role, { id, bossFlag, ...plan, type: type as BattleType });
    },
    [ID.CS_CARBON_SWEEP_DUP](role, request) {
      const { sweep } = kindOf(role, request.dupType) ?? {};
      if (!sweep) throw new Refusal(NOT_NOW);
      sweep(role, request);
    },
    [ID.CS_CARBON_BUY_DUP_TIMES](role, request) {
      const { sell } = kindOf(role, request.dupType) ?? {};
      if (!sell) throw new Refusal(NOT_NOW);
      sell(role, request);
    },
    [ID.CS_BATTLE_END_RESULT]: (role, { battleKey }) => endInTime(role, battleKey),
    [ID.CS_BATTLE_QUIT]: lookAway,
    [ID.CS_BATTLE_BOSS_END](role, { battleType }) {
      lookAway(role);
      kindOf(role, battleType)?.left?.(role);
    },

    /** Monsters have no names of their own. */
    [ID.CS_BATTLE_GET_DEF_HERO](role, { id }) {
      const other = role.world.seeRole(id);
      if (!other) return;
      const list = lineupEntries(other).map(({ formationSlot: pos, heroData }, index) => ({
        roleId: id,
        pos,
        id: heroData.configId,
        name: other.state.name,
        extra: index === 0 ? (other.state.looks.worn[6] ?? 0) : 0,
        appearanceId: heroData.appearanceOn ? heroData.appearanceId : -1,
      }));
      role.send(ID.SC_BATTLE_DEF_HERO, { list });
    },
  },
} satisfies Feature;
