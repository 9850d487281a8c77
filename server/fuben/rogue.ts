/** The rogue-like run: chapter after chapter, each with heroes found on the way. */
import { BattleConst } from '#data/const/BattleConst';
import { CarbonConst } from '#data/const/CarbonConst';
import { CommonConst } from '#data/const/CommonConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { isShopOpen } from '#rules/run/runCourse';
import { refreshPrice } from '#rules/run/runHeroes';
import { runRewards } from '#rules/run/runRewards';
import { canLearn, kindOf } from '#rules/run/runTalents';
import { TASK, tables } from '../../data/tables/fuben/rogue.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { isOpen } from '../account/openFeatures.ts';
import type { BattleKind, Outcome } from '../battle/BattleKind.ts';
import { monsterSide } from '../battle/BattleSides.ts';
import { begin } from '../battle/battle.ts';
import { award, earn, showGains } from '../shop/bag.ts';
import { Board } from '../world/Board.ts';
import { oneOf } from '../world/Draws.ts';
import type { Feature } from '../world/Feature.ts';
import { isCount } from '../world/isCount.ts';
import { looksOf } from '../world/people/People.ts';
import { CANNOT_BE_CLAIMED, CANNOT_BE_FOUGHT, LACKING, NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter, readRow } from '../world/TableRows.ts';
import {
  checkLineup,
  heroRow,
  join,
  leave,
  newRun,
  nodeKey,
  offerArtifacts,
  poolOf,
  type RogueRun,
  rogueBuffsOf,
  runOf,
  runSide,
  stock,
  takeFirst,
} from './RogueRun.ts';

const ID = ServerConst.MESSAGE_ID;
const { ROUGE } = BattleConst.BATTLE_TYPE;
const { CURRENCY_1: COIN, CURRENCY_2: BLESSING, CURRENCY_3: TALENT, STAGE_KIND } = CarbonConst;
const { SOURCE_TARGET_REWARD } = CommonConst.ITEM_SOURCE;

const { ASK, BEGIN, OFFERED, TAKE_FIRST } = CarbonConst.RUN_ACT;
const { CLAIM, DRAW, PICK } = CarbonConst.BLESSING_ACT;
const { FORGET, LEARN } = CarbonConst.TALENT_ACT;
const { BUY, LOCK, REFRESH, SELL } = CarbonConst.RUN_SHOP_ACT;

const LAST_CHAPTER = 25;
/** What a lost battle takes of the gauge. */
const LOSS = 35;
/** Talents that a lost run leaves for each fight that it had won; a whole one brings more. */
const LESSON = 2;

// ---- tasks

const { OPEN, READY, TAKEN } = CarbonConst.RUN_TASK;

function progressOf({ state }: Role, type: number, [upTo = 0]: readonly number[]): number {
  const { found, grades, wins } = state.rogue;
  if (type === TASK.NODES) return wins;
  if (type === TASK.ARTIFACTS) return found;
  return Object.keys(grades).filter(chapter => Number(chapter) <= upTo).length;
}

function tasksOf(role: Role) {
  return Object.entries(tables.ROUGE_TASK_FIG).map(([key, { params, type }]) => {
    const id = Number(key);
    const progress = progressOf(role, type, params);
    const target = (type === TASK.CHAPTERS ? params[1] : params[0]) ?? 0;
    const isClaimed = role.state.rogue.claimedTasks.includes(id);
    return { id, progress, status: isClaimed ? TAKEN : progress >= target ? READY : OPEN };
  });
}

// ---- what the client is told

const chapters = Array.from({ length: LAST_CHAPTER }, (_, i) => i + 1);

function tellRun(role: Role): void {
  const { claimedPasses, grades, isBlessed, maxPassed, run } = role.state.rogue;
  role.send(ID.SC_MEAT_PIGEON_INFO, {
    currentChapterId: run?.chapter ?? 0,
    passedLevels: run?.passed ?? 0,
    gauge: run?.gauge ?? 0,
    levelGrades: run?.grades ?? [],
    coins: run?.coins ?? 0,
    maxPassedChapterId: maxPassed,
    chapterGrades: chapters.map(chapter => grades[chapter] ?? 0),
    blessingState: isBlessed ? 1 : 0,
    tasks: tasksOf(role),
    passClaimedChapterId: claimedPasses,
    passReachedChapterId: maxPassed,
  });
}

function tellHeroes(role: Role, op: number, newArtifact = 0): void {
  const { blessings, gifts, run } = role.state.rogue;
  const heroes = run?.heroes ?? [];
  role.send(ID.SC_MEAT_PIGEON_HERO_OP, {
    op,
    chapterId: run?.chapter ?? 0,
    coin: blessings,
    newArtifact,
    options: (run?.offers ?? []).map(heroId => ({ heroId })),
    heroes: [...new Set(heroes)].map(heroId => ({ heroId, num: heroes.filter(id => id === heroId).length })),
    choices: run?.choices ?? [],
    artifacts: run?.artifacts ?? gifts,
  });
}

function tellBlessing(role: Role, op: number, artifact = 0): void {
  const { blessings, gifts, run } = role.state.rogue;
  role.send(ID.SC_MEAT_PIGEON_ZHUFU, { op, coin: blessings, artifact, artifacts: run?.artifacts ?? gifts });
}

function tellShop(role: Role, op: number): void {
  const { coins, goods, isLocked } = runOf(role);
  role.send(ID.SC_MEAT_PIGEON_SHOP_OP, { op, locked: isLocked ? 1 : 0, shopCoin: coins, goods });
}

function tellTalents(role: Role): void {
  const { talentPoints: points, talents } = role.state.rogue;
  role.send(ID.SC_MEAT_PIGEON_TIANFU, { points, talents });
}

// ---- the way

const board = new Board('rogue', {
  grows: true,
  scoreOf: ({ state }) => Math.max(0, state.player.level - 40) * 5,
});

/** Talent points and blessings lie in no bag. */
const isKeptHere = ([item]: ItemCount): boolean => item === TALENT || item === BLESSING;

/** Gives what the run itself keeps, and leaves the rest to the bag. */
function give(role: Role, rewards: readonly ItemCount[]): ItemCount[] {
  const { rogue } = role.state;
  for (const [item, count] of rewards) {
    if (item === TALENT) rogue.talentPoints += count;
    if (item === BLESSING) rogue.blessings += count;
  }
  return rewards.filter(reward => !isKeptHere(reward));
}

function takeBlessing({ state: { rogue } }: Role): void {
  if (!rogue.isBlessed) return;
  rogue.isBlessed = false;
  rogue.blessings += readRow('ROUGE_REWARDS_SHOW_FIG', rogue.maxPassed)?.blessing ?? 0;
}

function finish(role: Role, run: RogueRun): Pick<Outcome, 'gains' | 'shown'> {
  const { rogue } = role.state;
  const { chapter, grades } = run;
  const grade = Math.max(1, Math.round(grades.reduce((sum, one) => sum + one, 0) / grades.length));
  const isFirst = !rogue.grades[chapter];
  rogue.grades[chapter] = Math.max(rogue.grades[chapter] ?? 0, grade);
  // The blessing of the last pass, if the player has left it there.
  takeBlessing(role);
  rogue.maxPassed = Math.max(rogue.maxPassed, chapter);
  rogue.isBlessed = true;
  rogue.run = null;
  board.add(role, chapter * (isFirst ? 20 : 5) + 5 * grade);
  const rewards = runRewards(readRow('ROUGE_REWARDS_SHOW_FIG', chapter)?.rewards ?? [], !isFirst);
  return { gains: give(role, rewards), shown: rewards.filter(isKeptHere) };
}

const gradeOf = (losses: number): number => (losses === 0 ? 3 : losses <= 2 ? 2 : 1);

const node: BattleKind = {
  /** Values: the grade of a victory, or what is left of the gauge. */
  end(role, { attacker, id, won }) {
    const { rogue } = role.state;
    const { run } = rogue;
    const row = readRow('ROUGE_FIG', id);
    if (!run || !row || id !== nodeKey(run.chapter, run.passed + 1)) return;
    if (!won) {
      run.gauge = Math.max(0, run.gauge - LOSS);
      const lessons: ItemCount[] = [];
      if (run.gauge === 0) {
        rogue.run = null;
        if (run.passed > 0) lessons.push([TALENT, LESSON * run.passed]);
      }
      const gains = give(role, lessons);
      tellRun(role);
      tellHeroes(role, ASK);
      return { gains, shown: lessons, extraValues: [run.gauge] };
    }
    const grade = gradeOf(attacker.losses);
    run.grades.push(grade);
    run.passed++;
    run.coins += row.coins;
    rogue.wins++;
    if (row.kind === STAGE_KIND.BOSS) {
      const outcome = finish(role, run);
      tellRun(role);
      return { ...outcome, extraValues: [grade] };
    }
    if (!run.isLocked) stock(role, run);
    if (row.kind !== STAGE_KIND.NORMAL) offerArtifacts(run);
    tellRun(role);
    tellHeroes(role, run.choices.length > 0 ? OFFERED : ASK);
    return { extraValues: [grade] };
  },
};

function beginChapter(role: Role, chapter: number): void {
  const { rogue } = role.state;
  const isThere = Number.isSafeInteger(chapter) && chapter >= 1 && chapter <= LAST_CHAPTER;
  if (rogue.run || !isThere || chapter > rogue.maxPassed + 1) throw new Refusal(NOT_NOW);
  if (!isOpen(role, SystemConst.FEATURE_ID.ROUGE)) throw new Refusal(NOT_NOW);
  rogue.run = newRun(role, chapter);
}

function takeArtifact(role: Role, artifact: number): void {
  const { run, gifts } = role.state.rogue;
  (run?.artifacts ?? gifts).push(artifact);
  role.state.rogue.found++;
}

function spend(left: number, item: number, price: number): number {
  if (left < price) throw new Refusal(LACKING, readRow('ITEM', item)?.name ?? '');
  return left - price;
}

/** The run has the hero with all its stars. */
const isWhole = ({ heroes }: RogueRun, base: number): boolean =>
  heroes.some(id => heroRow(id)?.hero === base && heroRow(id)?.upgrade === 0);

const trade: Readonly<Record<number, (role: Role, run: RogueRun, request: Trade) => void>> = {
  [BUY](_, run, { opParam }) {
    const good = run.goods[opParam - 1];
    const row = heroRow(good?.hero ?? 0);
    if (!good || !row || good.bought || run.isLocked || isWhole(run, row.hero)) throw new Refusal(NOT_NOW);
    run.coins = spend(run.coins, COIN, row.buyPrice[1]);
    good.bought = 1;
    join(run, good.hero);
  },
  [SELL](_, run, { heroList }) {
    const wanted = new Map<number, number>();
    for (const { heroId, heroNum } of heroList) {
      if (!isCount(heroNum)) throw new Refusal(NOT_NOW);
      wanted.set(heroId, (wanted.get(heroId) ?? 0) + heroNum);
    }
    const copies = (id: number) => run.heroes.filter(hero => hero === id).length;
    if ([...wanted].some(([id, count]) => copies(id) < count)) throw new Refusal(NOT_NOW);
    for (const [id, count] of wanted) {
      leave(run, id, count);
      run.coins += count * (heroRow(id)?.sellPrice[1] ?? 0);
    }
  },
  [LOCK](_, run) {
    run.isLocked = !run.isLocked;
  },
  [REFRESH](role, run) {
    if (run.isLocked) throw new Refusal(NOT_NOW);
    run.coins = spend(run.coins, COIN, refreshPrice(readRow, run.artifacts));
    stock(role, run);
  },
};

interface Trade {
  opParam: number;
  heroList: readonly { heroId: number; heroNum: number }[];
}

const NOTHING = {
  run: null,
  maxPassed: 0,
  grades: {},
  isBlessed: false,
  blessings: 0,
  gifts: [],
  talents: [],
  talentPoints: 0,
  wins: 0,
  found: 0,
  claimedTasks: [],
  claimedPasses: 0,
};

const ON_BOARD = 50;

export const rogue = {
  beginner: { rogue: NOTHING },
  veteran: {
    rogue: {
      ...NOTHING,
      maxPassed: 6,
      grades: { 1: 3, 2: 3, 3: 2, 4: 3, 5: 1, 6: 2 },
      isBlessed: true,
      blessings: 30,
      talents: [103, 201],
      talentPoints: 200,
      wins: 52,
      found: 9,
      claimedTasks: [1, 4],
      claimedPasses: 3,
    },
  },

  enter: tellRun,
  habits: [{ timesADay: 0.3, act: resident => board.add(resident, Math.floor(10 * Math.random())) }],
  battles: { [ROUGE]: node },

  requests: {
    [ID.CS_MEAT_PIGEON_INFO]: tellRun,

    [ID.CS_MEAT_PIGEON_HERO_OP](role, { chapterId, opParam, opType }) {
      if (opType === BEGIN) beginChapter(role, chapterId);
      else if (opType === TAKE_FIRST) {
        const run = runOf(role);
        if (!run.offers.includes(opParam)) throw new Refusal(NOT_NOW);
        takeFirst(run, opParam);
      } else if (opType !== ASK) throw new Refusal(NOT_NOW);
      tellHeroes(role, opType);
      if (opType !== ASK) tellRun(role);
    },

    [ID.CS_MEAT_PIGEON_GIVEUP](role) {
      runOf(role);
      role.state.rogue.run = null;
      tellRun(role);
    },

    [ID.CS_MEAT_PIGEON_CHALLENGE](role, { curChapter, curLevel, heros }) {
      const run = runOf(role);
      const id = nodeKey(run.chapter, run.passed + 1);
      const row = readRow('ROUGE_FIG', id);
      const isNext = curChapter === run.chapter && curLevel === run.passed + 1;
      if (!row || !isNext || run.offers.length > 0) throw new Refusal(CANNOT_BE_FOUGHT);
      checkLineup(run, heros);
      begin(role, {
        type: ROUGE,
        id,
        attacker: runSide(role, run, heros),
        defender: monsterSide(row.group, row.strength),
        rogueBuffs: rogueBuffsOf(run),
      });
      run.choices = [];
    },

    [ID.CS_MEAT_PIGEON_ZHUFU](role, { opParam, opType }) {
      const { rogue: own } = role.state;
      let artifact = 0;
      if (opType === DRAW) {
        if (own.run || own.maxPassed === 0) throw new Refusal(NOT_NOW);
        const fresh = poolOf(own.maxPassed).filter(id => !own.gifts.includes(id));
        artifact = oneOf(fresh) ?? 0;
        if (!artifact) throw new Refusal(NOT_NOW);
        const [price = 0] = readParameter(PARAMETER.BLESSING_PRICE);
        own.blessings = spend(own.blessings, BLESSING, price);
        takeArtifact(role, artifact);
      } else if (opType === PICK) {
        const run = runOf(role);
        artifact = run.choices[opParam - 1] ?? 0;
        if (!artifact) throw new Refusal(NOT_NOW);
        run.choices = [];
        takeArtifact(role, artifact);
      } else if (opType === CLAIM) {
        if (!own.isBlessed) throw new Refusal(CANNOT_BE_CLAIMED);
        takeBlessing(role);
      }
      tellBlessing(role, opType, artifact);
      if (opType !== CarbonConst.BLESSING_ACT.ASK || own.run) tellRun(role);
    },

    [ID.CS_MEAT_PIGEON_TIANFU](role, { opParam, opType }) {
      const { rogue: own } = role.state;
      if ((opType === FORGET || opType === LEARN) && own.run) throw new Refusal(NOT_NOW);
      const priceOf = (id: number) => readRow('ROUGE_TALENT_FIG', id)?.cost ?? 0;
      if (opType === FORGET) {
        for (const learned of own.talents)
          for (let id = learned; id % 100 > 0; id--) own.talentPoints += priceOf(id);
        own.talents = [];
      } else if (opType === LEARN) {
        if (!canLearn(readRow, own.talents, opParam)) throw new Refusal(NOT_NOW);
        own.talentPoints = spend(own.talentPoints, TALENT, priceOf(opParam));
        own.talents = [...own.talents.filter(id => kindOf(id) !== kindOf(opParam)), opParam];
      }
      tellTalents(role);
    },

    [ID.CS_MEAT_PIGEON_SHOP_OP](role, request) {
      const run = runOf(role);
      const act = trade[request.opType];
      if (act && !isShopOpen(run)) throw new Refusal(NOT_NOW);
      act?.(role, run, request);
      if (request.opType === BUY || request.opType === SELL) tellHeroes(role, ASK);
      tellShop(role, request.opType);
    },

    [ID.CS_MEAT_PIGEON_GET_REAWRD](role, { taskId }) {
      const task = tasksOf(role).find(({ id }) => id === taskId);
      if (task?.status !== READY) throw new Refusal(CANNOT_BE_CLAIMED);
      role.state.rogue.claimedTasks.push(taskId);
      const rewards = give(role, readRow('ROUGE_TASK_FIG', taskId)?.rewards ?? []);
      earn(role, rewards, SOURCE_TARGET_REWARD);
      showGains(role, readRow('ROUGE_TASK_FIG', taskId)?.rewards ?? [], SOURCE_TARGET_REWARD);
      tellRun(role);
    },

    [ID.CS_MEAT_PIGEON_PASS_REWARD](role) {
      const { rogue: own } = role.state;
      const rewards = Object.values(tables.ROUGE_FIG).flatMap(({ chapter, difficulty, passReward }) => {
        const id = 5 * (difficulty - 1) + chapter;
        return id > own.claimedPasses && id <= own.maxPassed ? passReward : [];
      });
      if (rewards.length === 0) throw new Refusal(CANNOT_BE_CLAIMED);
      own.claimedPasses = own.maxPassed;
      award(role, rewards, SOURCE_TARGET_REWARD);
      tellRun(role);
    },

    [ID.CS_MEAT_PIGEON_RANK](role) {
      const { state, world } = role;
      const list = board.entries(world, state.server).slice(0, ON_BOARD);
      role.send(ID.SC_MEAT_PIGEON_RANK, {
        list: list.map(({ role: roleId, score }) => {
          const one = world.findRole(roleId);
          return { ...looksOf(one), roleId, name: one.state.name, score };
        }),
        myRank: board.rankOf(role),
        myScore: board.scoreOf(role),
      });
    },
  },
} satisfies Feature;
