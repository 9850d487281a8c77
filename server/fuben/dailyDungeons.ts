/** The dungeons that give materials every day: fought until they are won, and swept from then on. */

import { BattleConst } from '#data/const/BattleConst';
import { CarbonConst } from '#data/const/CarbonConst';
import { CommonConst } from '#data/const/CommonConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { tables } from '../../data/tables/fuben/dailyDungeons.ts';
import { isOpen } from '../account/openFeatures.ts';
import { countDeed } from '../activity/deeds.ts';
import type { BattleKind } from '../battle/BattleKind.ts';
import { inWaves, monsterSide } from '../battle/BattleSides.ts';
import { award, times } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { isCount } from '../world/isCount.ts';
import { CANNOT_BE_FOUGHT, NONE_LEFT, NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter, readRow } from '../world/TableRows.ts';
import { DayCount } from '../world/time/DayCount.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    /** By kind, the highest difficulty that was won. */
    dailyDungeons: { won: Partial<Record<number, number>> };
  }
}

const { CS_CARBON_MATERIAL, SC_CARBON_MATERIAL } = ServerConst.MESSAGE_ID;
const { CaiLiao } = BattleConst.BATTLE_TYPE;
const { SOURCE_DAILY_DUP } = CommonConst.ITEM_SOURCE;

/**
 * Both parameters are lists of rows that begin with the kind they are for, so neither can be
 * indexed by kind directly.
 */
const { MATERIAL_ATTEMPTS: FREE, MATERIAL_PRICES: PRICES } = PARAMETER;
/**
 * Looks for the row whose first number is the kind. That number stays in front, so callers read
 * from index 1: [2, 3] in FREE means 3 free attempts for kind 2, and a row of PRICES reads kind,
 * item, price. An unknown kind gives an empty row, which the callers' defaults turn into 0.
 */
const ofKind = (id: typeof FREE | typeof PRICES, kind: number): readonly number[] =>
  readParameter(id).find(([of]) => of === kind) ?? [];

/**
 * The keys of the table are strings. The id is put into the row as a number, because battles are
 * matched against it with ===.
 */
const rows = Object.entries(tables.DAILY_FIGHT_FIG).map(([id, row]) => ({ ...row, id: Number(id) }));
type DungeonRow = (typeof rows)[number];

interface Kind {
  kind: number;
  /** From the easiest to the hardest. */
  dungeons: readonly DungeonRow[];
  /**
   * Counts fights that were won and sweeps alike, so both draw on the same attempts of the day.
   */
  attempts: DayCount;
}

const kinds = Object.entries(CarbonConst.MATERIAL_LIMIT).map(([key, column]): Kind => {
  const kind = Number(key);
  // A function and not a number, because what may be bought depends on the player: it is read from
  // the column of this kind in the row of his VIP level, and is 0 without such a row.
  const forSale = ({ state }: Role) => readRow('PRIVILEGE_FIG', state.player.vipLevel)?.[column] ?? 0;
  return {
    kind,
    dungeons: rows.filter(row => row.kind === kind),
    attempts: new DayCount(`dailyDungeon${kind}`, ofKind(FREE, kind)[1] ?? 0, forSale),
  };
});

/**
 * Turns a kind from a request into its entry, or refuses. It also serves end, where the kind comes
 * from a table row.
 */
function findKind(wanted: number): Kind {
  const kind = kinds.find(one => one.kind === wanted);
  if (!kind) throw new Refusal(NOT_NOW);
  return kind;
}

/**
 * The highest difficulty won doubles as an index: dungeons[won] is the next one and dungeons[won -
 * 1] the last one won. This holds as long as the difficulties of a kind run 1, 2, 3 without gaps
 * and in the order of the table.
 */
const wonOf = ({ state }: Role, { kind }: Kind): number => state.dailyDungeons.won[kind] ?? 0;
/**
 * The comparison is strict: a requirement of stage 10 is met once the campaign stands at 11, not
 * while it stands at 10.
 */
const isReached = ({ state }: Role, { requirement: [, stage] }: DungeonRow) => stage < state.campaign.stage;

/** The next difficulty, as soon as the campaign has opened it; until then the one that was won last. */
function currentOf(role: Role, kind: Kind): DungeonRow {
  const won = wonOf(role, kind);
  const next = kind.dungeons[won];
  // With won = 6 the candidate is dungeons[6], the seventh; if the campaign has not opened it,
  // dungeons[5] is given again. With nothing won there is no earlier one, so the first is given
  // even before it is open. Past the hardest, next is undefined and the last one won remains.
  const current = next && (won === 0 || isReached(role, next)) ? next : kind.dungeons[won - 1];
  // The cast relies on every kind having at least one dungeon and on won not exceeding their
  // number.
  return current as DungeonRow;
}

/**
 * Sends the whole state of all kinds. Whatever changes attempts or victories calls it last, so
 * that the client sees the new numbers.
 */
function tellDungeons(role: Role): void {
  role.send(SC_CARBON_MATERIAL, {
    current: kinds.map(kind => ({
      kind: kind.kind,
      currentDungeonId: currentOf(role, kind).id,
      timesLeft: kind.attempts.left(role),
      timesBought: kind.attempts.bought(role),
    })),
    cleared: kinds.map(kind => ({
      kind: kind.kind,
      clearedId: kind.dungeons[wonOf(role, kind) - 1]?.id ?? 0,
    })),
  });
}

/**
 * A fight runs from challenge to end, and the attempt is taken in end. A sweep does both halves at
 * once without a fight.
 */
const battles: BattleKind = {
  challenge(role, { id }) {
    // A fight is asked for by the id of a dungeon, so the kind has to be found through its rows.
    const kind = kinds.find(({ dungeons }) => dungeons.some(row => row.id === id));
    const row = kind && currentOf(role, kind);
    const mayFight = isOpen(role, SystemConst.FEATURE_ID.PVE_DUP);
    // Only the current difficulty may be fought, neither an easier nor a later one. isReached is
    // asked again because currentOf gives the first difficulty even when the campaign has not
    // opened it.
    if (row?.id !== id || !mayFight || !isReached(role, row)) throw new Refusal(CANNOT_BE_FOUGHT);
    kind?.attempts.check(role);
    // The first group forms the opening wave and the others follow in order, all with the strength
    // of the row.
    const [first = 0, ...next] = row.battleIds;
    const sideOf = (group: number) => monsterSide(group, row.strength);
    return { defender: inWaves(sideOf(first), ...next.map(sideOf)) };
  },

  /** Only victories count as attempts. */
  end(role, { id, won }) {
    const row = rows.find(one => one.id === id);
    if (!won || !row) return;
    const kind = findKind(row.kind);
    // Attempts can run out between challenge and end, for instance through a sweep, so they are
    // looked at again; then the victory brings neither gains nor progress.
    if (kind.attempts.left(role) === 0) return;
    kind.attempts.use(role);
    countDeed(role, DEED.DUNGEON);
    // The maximum keeps progress from falling if an easier dungeon was won last.
    role.state.dailyDungeons.won[row.kind] = Math.max(wonOf(role, kind), row.difficulty);
    tellDungeons(role);
    return { gains: row.dungeonRewards };
  },

  /** All attempts that are left, as they would bring the same. */
  sweep(role, { id }) {
    // Here id is a kind, while in challenge and end it is the id of a dungeon.
    const kind = findKind(id);
    const row = currentOf(role, kind);
    const [level = 0] = readParameter(PARAMETER.MATERIAL_SWEEP_LEVEL);
    // If currentOf gives a difficulty that is still to be won, it differs from wonOf and the sweep
    // is refused. With 6 won and the seventh open, the seventh has to be fought first.
    if (row.difficulty !== wonOf(role, kind) || role.state.player.level < Number(level))
      throw new Refusal(NOT_NOW);
    // With none left this still asks for one, which leaves the decision to the counter; 0 would
    // pass through as a sweep of nothing.
    const sweeps = Math.max(1, kind.attempts.left(role));
    kind.attempts.use(role, sweeps);
    countDeed(role, DEED.DUNGEON, sweeps);
    const gains = times(row.dungeonRewards, sweeps);
    award(role, gains, SOURCE_DAILY_DUP);
    tellDungeons(role);
  },

  sell(role, { childType, times: count }) {
    const { attempts } = findKind(childType);
    // Checked before the price is reckoned, because the count comes from the request and is a
    // factor of it.
    if (!isCount(count)) throw new Refusal(NONE_LEFT);
    const [, item = 0, price = 0] = ofKind(PRICES, childType);
    // The price does not rise with the number bought: three attempts at 50 cost 150.
    attempts.buy(role, [[item, price * count]], SOURCE_DAILY_DUP, count);
    tellDungeons(role);
  },
};

/** Whoever won some before they were counted has come for them every day. */
function countEarlierOnes({ state }: Role): void {
  const { dailyDungeons, deeds, player } = state;
  // An undefined count means that nothing was ever counted. Once a number stands there this
  // returns at once, so the estimate below is made a single time.
  if (deeds[DEED.DUNGEON] !== undefined || Object.keys(dailyDungeons.won).length === 0) return;
  // Adds up the free attempts of all kinds. With 2 in each of three kinds, a player with 5 days of
  // login is credited with 30.
  const perDay = kinds.reduce((sum, { kind }) => sum + (ofKind(FREE, kind)[1] ?? 0), 0);
  deeds[DEED.DUNGEON] = player.loginDays * perDay;
}

export const dailyDungeons = {
  beginner: { dailyDungeons: { won: {} } },
  /** Some are swept, others still to be won. */
  veteran: { dailyDungeons: { won: { 1: 10, 2: 10, 3: 6 } } },

  enter(role) {
    countEarlierOnes(role);
    tellDungeons(role);
  },
  newDay: tellDungeons,
  battles: { [CaiLiao]: battles },
  requests: { [CS_CARBON_MATERIAL]: tellDungeons },
} satisfies Feature;
