/** The chaotic battle: two teams of the line-up fight for a chapter, and what they achieve there counts for a week. */
import { BattleConst } from '#data/const/BattleConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { rateGroupsOf } from '#rules/prices/rateGroups';
import type { StarReward } from '../../data/tables/fuben/chaotic.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { isOpen } from '../account/openFeatures.ts';
import type { BattleKind, Fought } from '../battle/BattleKind.ts';
import { heroSide, monsterSide, type Posted } from '../battle/BattleSides.ts';
import { begin } from '../battle/battle.ts';
import { sendMail } from '../chat/mail.ts';
import { lineupEntries } from '../hero/HeroRoster.ts';
import { award } from '../shop/bag.ts';
import { draw } from '../world/Draws.ts';
import type { Feature } from '../world/Feature.ts';
import { CANNOT_BE_CLAIMED, CANNOT_BE_FOUGHT, checkClaim, NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';

/**
 * Index 0 belongs to the first team and index 1 to the second. The lists hold task numbers within
 * a chapter, but chapter numbers in `everWon`.
 */
type Done = [first: number[], second: number[]];

/** What both teams have done in a chapter. */
interface Chapter {
  /** By team: its tasks, counted from 1. */
  done: Done;
  /** Of its challenges, counted from 1. */
  claimed: number[];
}

declare module '../world/Role.ts' {
  interface RoleParts {
    chaotic: {
      /** All but `everWon` begins anew with each week; this is when the last one did. */
      since: number;
      /**
       * By chapter number. An entry appears when a battle of the chapter ends, even a lost one, so
       * a missing entry means that nothing was fought to the end this week.
       */
      chapters: Record<number, Chapter>;
      /**
       * The rewards for the stars of all chapters together, counted from 1; those of a single
       * chapter are noted in its own entry.
       */
      claimed: number[];
      isBoxOpen: boolean;
      /** Chapters that a team has won at any time, where it may skip the fight. */
      everWon: Done;
      /** A chapter that is under way: `phase` is 0 for the first team, and 1 as soon as it has fought. */
      run: { chapter: number; phase: 0 | 1; second: Posted[] } | null;
    };
  }
}

const ID = ServerConst.MESSAGE_ID;
const { CHAOTIC_BATTLE } = BattleConst.BATTLE_TYPE;
const { SOURCE_TARGET_REWARD, SOURCE_HUNDUN_END } = CommonConst.ITEM_SOURCE;

/** The server's group of chapters. */
const GROUP = 1;
const MOST_HEROES = 3;
const SLOTS = 6;
/**
 * The task number that `passedOf` and the battle's end take as proof of a victory. It rests on the
 * first task in a team's row being one that a victory fulfils.
 */
const EVERYTHING_WON = 1;
const { OPEN, READY, TAKEN } = CommonConst.REWARD_STATE;

/**
 * Taken goes before reached, so a reward that was claimed is never shown as ready again.
 */
const stateOf = (isReached: boolean, isTaken: boolean): number =>
  isTaken ? TAKEN : isReached ? READY : OPEN;

// ---- the tables

const groupRow = () => readRow('CHAOTIC_BATTLE_REWARD_FIG', 1);
/**
 * Chapter 3 is read under the key `1_3_1`. A chapter that the table lacks gives no row, which
 * callers use to tell that it doesn't exist.
 */
const chapterRow = (chapter: number) => readRow('CHAOTIC_BATTLE_MONSTER_FIG', `${GROUP}_${chapter}_1`);

// ---- how far the player is

/** Both teams have won. */
function passedOf({ state }: Role): number {
  let chapter = 0;
  // Counts from chapter 1 and stops at the first gap; a chapter without an entry gives undefined
  // and ends the loop. With 1 and 2 won by both teams and 3 by the first only, the result is 2. A
  // battle carried over from last week may leave chapter 4 done alone, which still counts as 0.
  while (state.chaotic.chapters[chapter + 1]?.done.every(tasks => tasks.includes(EVERYTHING_WON))) chapter++;
  return chapter;
}

/**
 * One star for each task done, whichever team did it: `[1, 3]` and `[1]` make 3.
 */
const starsOf = ({ done }: Chapter): number => done[0].length + done[1].length;
const allStars = ({ state }: Role): number =>
  Object.values(state.chaotic.chapters).reduce((sum, chapter) => sum + starsOf(chapter), 0);

/** The best box that the stars open: 0 for the best, -1 for none. */
const boxOf = (role: Role): number => groupRow()?.boxStars.findIndex(stars => allStars(role) >= stars) ?? -1;

const isInUse = (role: Role): boolean => isOpen(role, SystemConst.FEATURE_ID.CHAOTIC_BATTLE);

function tellChaos(role: Role): void {
  if (!isInUse(role)) return;
  const { chapters, claimed, everWon, isBoxOpen, run } = role.state.chaotic;
  const stars = allStars(role);
  // Chapters won in earlier weeks have no entry in `chapters` now, yet they must be sent so that
  // `cleared1` and `cleared2` arrive. The set keeps a chapter found in both from being sent twice.
  const known = new Set([...Object.keys(chapters).map(Number), ...everWon.flat()]);
  role.send(ID.SC_CHAOTIC_INFO, {
    passedChapter: passedOf(role),
    boxState: stateOf(passedOf(role) > 0 && boxOf(role) >= 0, isBoxOpen),
    totalStars: stars,
    starRewards: (groupRow()?.starRewards ?? []).map(([needed], i) =>
      stateOf(stars >= needed, claimed.includes(i + 1)),
    ),
    chapters: [...known].map(chapter => {
      const { done, claimed: taken } = chapters[chapter] ?? { done: [[], []], claimed: [] };
      const star = done[0].length + done[1].length;
      return {
        chapter,
        star,
        task1: done[0],
        task2: done[1],
        rewState: (chapterRow(chapter)?.challenges ?? []).map(([needed], i) =>
          stateOf(star >= needed, taken.includes(i + 1)),
        ),
        cleared1: everWon[0].includes(chapter) ? 1 : 0,
        cleared2: everWon[1].includes(chapter) ? 1 : 0,
      };
    }),
    groupId: GROUP,
    phase: run?.phase ?? 0,
  });
}

/**
 * Called on entry, on the opening of the feature and on a new day. The reset runs only when a week
 * has passed since `since`; otherwise this just sends the present state.
 */
function beginWeek(role: Role): void {
  const { clock } = role.world;
  const { chaotic } = role.state;
  if (clock.weeksSince(chaotic.since) > 0) {
    // Has to come before the resets below, because it works out the unclaimed rewards from the
    // very chapters, claims and box flag that they wipe.
    mailRest(role);
    chaotic.since = clock.now;
    chaotic.chapters = {};
    chaotic.claimed = [];
    chaotic.isBoxOpen = false;
    // A battle that is still watched counts for the new week, and its second team may follow.
    if (role.state.battle.fought?.type !== CHAOTIC_BATTLE) chaotic.run = null;
  }
  tellChaos(role);
}

// ---- the battles

const isPassed = (task: number, { rounds, time, attacker }: Fought): boolean => {
  // A task without a row becomes "at most -1 losses", which no battle can fulfil, so it is never
  // counted as done.
  const { kind, value } = readRow('CHAOTIC_BATTLE_TASK_FIG', task) ?? { kind: 'losses', value: -1 };
  const { damage, healing, losses } = attacker;
  // Works out the answer for every kind and picks the one asked for. `win` is simply true because
  // the caller asks only after a victory. Healing is a percentage of the damage: with a value of
  // 50 and 2000 damage, 1000 healing is just enough, as 100000 >= 100000. A limit of 90 seconds is
  // compared as 90000 milliseconds.
  return {
    win: true,
    rounds: rounds <= value,
    losses: losses <= value,
    healing: healing * 100 >= damage * value,
    seconds: time <= value * 1000,
  }[kind];
};

const battle: BattleKind = {
  /** The values are the chapter, 0 or 1 for the team, and the tasks that it has done this time. */
  end(role, fought) {
    const { id: chapter, won } = fought;
    const { chaotic } = role.state;
    const [row, run] = [chapterRow(chapter), chaotic.run];
    // Only the chapter of the current run counts. Without a matching run the result is dropped,
    // and nothing is noted or gained.
    if (!row || run?.chapter !== chapter) return;
    const team = run.phase;
    // The run moves on whether the battle was won or lost: the second team may fight after a
    // defeat of the first, and after the second battle the run is over. `team` was read before, as
    // the phase changes here.
    chaotic.run = team === 0 ? { ...run, phase: 1 } : null;
    // Tasks are noted by their place in the row, not by their table id: if the first and third are
    // fulfilled, this gives `[1, 3]`. A lost battle fulfils none.
    const done = won ? row.tasks[team].flatMap((task, i) => (isPassed(task, fought) ? i + 1 : [])) : [];
    chaotic.chapters[chapter] ??= { done: [[], []], claimed: [] };
    const before = chaotic.chapters[chapter].done[team];
    // Judged by the tasks from before this battle, so it must be read ahead of the merge below. It
    // decides the chapter's rewards for this team, which come once a week; later wins can only add
    // stars.
    const isFirst = won && !before.includes(EVERYTHING_WON);
    // Tasks add up over several tries: `[1, 3]` from before and `[1, 2]` now become `[1, 2, 3]`. A
    // worse try takes nothing away.
    chaotic.chapters[chapter].done[team] = [...new Set([...before, ...done])].sort((a, b) => a - b);
    if (won) chaotic.everWon[team] = [...new Set([...chaotic.everWon[team], chapter])];
    tellChaos(role);
    return { gains: isFirst ? row.rewards[team] : [], extraValues: [chapter, team, ...done] };
  },
};

/** Heroes of the line-up, each in one of the teams only. */
function checkTeams(role: Role, teams: readonly (readonly Posted[])[]): void {
  const places = lineupEntries(role).map(({ lineupPosition }) => lineupPosition);
  const all = teams.flat();
  // A team has one to three heroes on different slots. Both teams may use the same slot numbers,
  // since they fight separate battles.
  const isWhole = teams.every(
    team =>
      team.length > 0 &&
      team.length <= MOST_HEROES &&
      new Set(team.map(({ slot }) => slot)).size === team.length,
  );
  const isKnown = all.every(
    ({ place, slot }) => places.includes(place) && Number.isInteger(slot) && slot >= 1 && slot <= SLOTS,
  );
  // `all` joins both teams, so a line-up place used twice makes the set smaller than the list,
  // even when the two uses are in different teams.
  if (!isWhole || !isKnown || new Set(all.map(({ place }) => place)).size < all.length)
    throw new Refusal(CANNOT_BE_FOUGHT);
}

function fight(role: Role, chapter: number, index: 0 | 1, team: readonly Posted[]): void {
  const row = chapterRow(chapter);
  if (!row) throw new Refusal(CANNOT_BE_FOUGHT);
  // Each team meets its own group of monsters, while the strength is the same for the whole
  // chapter.
  const defender = monsterSide(row.groups[index], row.strength);
  begin(role, { type: CHAOTIC_BATTLE, id: chapter, attacker: heroSide(role, team), defender });
}

// ---- what stars bring

/** What of a list was reached and not taken. */
const restOf = (
  rewards: readonly StarReward[] = [],
  stars: number,
  claimed: readonly number[],
): ItemCount[] =>
  rewards.flatMap(([needed, things], i) => (stars >= needed && !claimed.includes(i + 1) ? things : []));

/**
 * Undefined means that there is no box to open: it was opened already, no chapter is passed, or
 * the stars are too few. In the last case `boxOf` gives -1, and an array has nothing at that
 * index.
 */
const boxOdds = (role: Role) =>
  role.state.chaotic.isBoxOpen || passedOf(role) === 0 ? undefined : groupRow()?.boxRewards[boxOf(role)];

/** Before a new week begins. */
function mailRest(role: Role): void {
  const { chapters, claimed } = role.state.chaotic;
  const odds = boxOdds(role);
  // Three sources go into one mail: rewards for the total of stars, those of single chapters, and
  // the box, whose content is drawn here if it was never opened.
  const rest = [
    ...restOf(groupRow()?.starRewards, allStars(role), claimed),
    ...Object.entries(chapters).flatMap(([chapter, one]) =>
      restOf(chapterRow(Number(chapter))?.challenges, starsOf(one), one.claimed),
    ),
    ...(odds ? [draw(rateGroupsOf(odds))] : []),
  ];
  if (rest.length > 0) sendMail(role, '混沌战场奖励', '上周的混沌战场中您还有奖励未领取，请查收。', rest);
}

function claim(role: Role, chapter: number, index: number): void {
  const { chaotic } = role.state;
  // Chapter 0 stands for the rewards on the total of stars. Both holders have a `claimed` list, so
  // the rest of the method treats them alike.
  const holder = chapter === 0 ? chaotic : chaotic.chapters[chapter];
  const rewards = chapter === 0 ? groupRow()?.starRewards : chapterRow(chapter)?.challenges;
  const stars = chapter === 0 ? allStars(role) : holder && starsOf(holder as Chapter);
  // An index outside the list leaves `things` undefined, which makes the condition for
  // `checkClaim` fail. The lines after that check count on it to end the request.
  const [needed = 0, things] = rewards?.[index - 1] ?? [];
  checkClaim(holder && things && (stars ?? 0) >= needed, holder?.claimed.includes(index));
  holder.claimed.push(index);
  award(role, things, SOURCE_TARGET_REWARD);
  tellChaos(role);
}

function openBox(role: Role): void {
  const { chaotic } = role.state;
  const odds = boxOdds(role);
  if (!odds) throw new Refusal(CANNOT_BE_CLAIMED);
  // The odds were taken before this, since `boxOdds` gives nothing once the flag is set. The flag
  // also keeps `mailRest` from sending the box again.
  chaotic.isBoxOpen = true;
  const gains = [draw(rateGroupsOf(odds))];
  award(role, gains, SOURCE_HUNDUN_END);
  tellChaos(role);
}

/**
 * Leaves out `everWon`, the one part in which the two starting states differ. The veteran has won
 * chapters in the past but none this week, so `passedOf` starts at 0 for both.
 */
const NEW = { since: 0, chapters: {}, claimed: [], isBoxOpen: false, run: null };

export const chaotic = {
  beginner: { chaotic: { ...NEW, everWon: [[], []] } },
  veteran: {
    chaotic: {
      ...NEW,
      everWon: [
        [1, 2, 3, 4],
        [1, 2, 3],
      ],
    },
  },

  /** Whoever was away between the two battles goes on with the second one. */
  enter: beginWeek,
  opened: { [SystemConst.FEATURE_ID.CHAOTIC_BATTLE]: beginWeek },
  newDay: beginWeek,
  battles: { [CHAOTIC_BATTLE]: battle },

  requests: {
    // A run takes two requests: one with a chapter and both teams begins the first battle, and one
    // with chapter 0 begins the second.
    [ID.CS_CHAOTIC_SEND_BATTLE](role, { chapter_id: chapter, heros1, heros2 }) {
      const { chaotic } = role.state;
      if (!isInUse(role)) throw new Refusal(NOT_NOW);
      if (chapter === 0) {
        if (chaotic.run?.phase !== 1) throw new Refusal(CANNOT_BE_FOUGHT);
        // Chapter and team come from the stored run, not from the message, so the second team
        // stays the one that was checked at the start.
        fight(role, chaotic.run.chapter, 1, chaotic.run.second);
        return;
      }
      const [first, second] = [heros1, heros2].map(team =>
        team.map(({ id: place, pos: slot }): Posted => ({ place, slot })),
      ) as [Posted[], Posted[]];
      // Passed chapters may be fought again, and the next one is open: with 2 passed, chapters 1
      // to 3 are allowed.
      if (!chapterRow(chapter) || chapter > passedOf(role) + 1) throw new Refusal(CANNOT_BE_FOUGHT);
      checkTeams(role, [first, second]);
      // Stored before the battle begins, because the battle's end looks for this run. It replaces
      // an unfinished run, whose second battle is then given up.
      chaotic.run = { chapter, phase: 0, second };
      tellChaos(role);
      fight(role, chapter, 0, first);
    },
    [ID.CS_CHAOTIC_GET_STAR_REW]: (role, { chapter_id, index }) => claim(role, chapter_id, index),
    [ID.CS_CHAOTIC_GET_REWARD]: openBox,
  },
} satisfies Feature;
