/** The contest across the servers, as its players see it: seats, matches, replays, homage to the champion, and bets. */
import { BattleConst } from '#core/const/BattleConst';
import { CommonConst } from '#core/const/CommonConst';
import { ServerConst } from '#core/const/ServerConst';
import { SystemConst } from '#core/const/SystemConst';
import type { RecordOf } from '#data/messages/Messages';
import { DAILY_HOMAGE, GUESS_TICKET, tables } from '../data/tables/contest.ts';
import type { ItemCount } from '../data/tables/Tables.ts';
import { playing } from './Audience.ts';
import { heroSide } from './BattleSides.ts';
import { rewardOfRank } from './Board.ts';
import { earn, pay, showGains } from './bag.ts';
import { begin, replay } from './battle.ts';
import { BRACKETS, byLevel, Contest, GAME_TIMES, type Game, SEATS, SLOTS, STAGES } from './Contest.ts';
import { DayCount } from './DayCount.ts';
import type { Feature } from './Feature.ts';
import { powerOf } from './HeroRoster.ts';
import { sendMail } from './mail.ts';
import { isOpen } from './openFeatures.ts';
import { fullName, looksOf, seconds } from './People.ts';
import { weekly } from './Recurrence.ts';
import { CANNOT_BE_CLAIMED, CANNOT_BE_FOUGHT, NOT_NOW, Refusal } from './Refusal.ts';
import type { Role } from './Role.ts';
import { readRow } from './TableRows.ts';
import type { World } from './World.ts';

/**
 * A player keeps only his bets. Seats, games and brackets belong to the Contest, which is looked
 * up again through his server whenever it is needed.
 */
declare module './Role.ts' {
  interface RoleParts {
    crossArena: { guesses: Guess[] };
  }
}

type Guess = RecordOf<
  typeof import('#data/messages/crossArena')['crossArena']['SC_CROSS_MATCHGUESSINFO']
>['guesses'][number];

const ID = ServerConst.MESSAGE_ID;
const { Arena_ZhenBa } = BattleConst.BATTLE_TYPE;
const { SOURCE_CROSS_ARENA_BOX, SOURCE_CROSS_GUESS } = CommonConst.ITEM_SOURCE;
const [SEATS_STAGE, MATCHES_STAGE, FINAL_STAGE] = STAGES;

const HOUR = 3_600_000;

/** What the client asks for when it pays homage, and how it hears that this is done for today. */
const HOMAGE = 101;
const homage = new DayCount('homage', 1);

/** Nobody may change a bet, or make one at another time. */
const NO_BETS_NOW = 326;

const isPlayed = (role: Role) => isOpen(role, SystemConst.FEATURE_ID.CROSS_ARENA);
const contestOf = ({ world, state }: Role) => Contest.of(world, state.server);

/** Many games may have come due; the server does other things between them. */
function whenPlayed(contest: Contest, next: () => void): void {
  // A truthy step asks for another one, which waits for setImmediate so that other callbacks get
  // their turn. If the first step already finds nothing to do, next runs at once, within the same
  // call.
  if (contest.step()) setImmediate(() => whenPlayed(contest, next));
  else next();
}

/** Answers once all games that are due have their results. */
const afterGames = (answer: (role: Role, contest: Contest) => void) => (role: Role) => {
  // The contest is looked up once and handed on, so the answer is read from the same object that
  // has just been stepped. It may go out some turns of the event loop after the request.
  const contest = contestOf(role);
  whenPlayed(contest, () => {
    answer(role, contest);
    role.world.saveSoon();
  });
};

// ---- what players are told

const winnerOf = (world: World, id: number) => {
  const role = id ? world.findRole(id) : undefined;
  return { roleId: id, name: role ? fullName(role) : '', serverId: role?.state.server ?? 0 };
};

function tellStage(role: Role): void {
  const contest = contestOf(role);
  const { world } = role;
  const { id: stageId, isOpen, until } = contest.stage();
  role.send(ID.SC_CROSS_ACTSTATUS, { stageId, open: Number(isOpen), time: seconds(until) });
  const { entrants, champion } = contest.state;
  const finalists = contest.state.brackets[0]?.[0] ?? [];
  // Walks the places rather than the players, so the result is in the order first, second, third.
  // A place that nobody holds yields an empty array, which flatMap drops.
  const winners = [1, 2, 3].flatMap(
    place => finalists.find(one => contest.finalPlaceOf(one).place === place) ?? [],
  );
  const seats = contest.seatsOf(role.state.server).filter(holder => holder > 0);
  // Who is shown depends on how far the contest has come: the final places once it is decided,
  // before that the leading entrants, and as long as there are no entrants, the holders of seats
  // on the player's own server.
  const best = contest.isDecided ? winners : entrants.length > 0 ? entrants.map(one => one.role) : seats;
  role.send(ID.SC_CROSS_ACTBTLINFO, {
    topThree: best.slice(0, 3).map(one => winnerOf(world, one)),
    champion: winnerOf(world, contest.isDecided ? (winners[0] ?? 0) : champion),
    headline1: contest.number,
    headline2: contest.servers[0] ?? 0,
    headline3: contest.servers.at(-1) ?? 0,
  });
}

const tellHomage = (role: Role) =>
  role.send(ID.SC_CROSS_WORSHIPSTATUS, { flags: [homage.left(role) > 0 ? 0 : HOMAGE] });

const tellGuesses = (role: Role) =>
  role.send(ID.SC_CROSS_MATCHGUESSINFO, { guesses: role.state.crossArena.guesses });

function tellSeats(role: Role): void {
  const players = contestOf(role)
    .seatsOf(role.state.server)
    .map((roleId, seat) => {
      const holder = roleId ? role.world.findRole(roleId) : undefined;
      return {
        ...{ position: seat + 1, roleId, name: holder ? fullName(holder) : '' },
        level: holder?.state.player.level ?? 0,
        figureClass: holder?.state.camp ?? 0,
        figureKind: holder?.state.sex ?? 0,
      };
    });
  role.send(ID.SC_CROSS_TESTMATCHPANEL, { players });
}

/** Empty slots of a bracket have role 0. */
function contestantOf(world: World, roleId: number, standing: { rank: number; group?: number }) {
  const role = roleId ? world.findRole(roleId) : undefined;
  const looks = role && looksOf(role);
  return {
    ...{ roleId, name: role ? fullName(role) : '', level: looks?.level ?? 0, wins: 0, losses: 0, group: 0 },
    ...{ headId: looks?.head ?? 0, headFrame: looks?.headFrame ?? 0 },
    ...{ figureClass: looks?.figureClass ?? 0, figureKind: looks?.figureKind ?? 0 },
    ...standing,
  };
}

/** With the place in the matches, which is 0 for who takes no part. */
function entrantOf(contest: Contest, role: number) {
  // Places count from 1, the list from 0: place 3 reads entrants[2]. Place 0 reads entrants[-1],
  // which is undefined, so whoever takes no part gets 0 wins and 0 losses.
  const rank = contest.placeOf(role);
  const { wins = 0, losses = 0 } = contest.state.entrants[rank - 1] ?? {};
  return { ...contestantOf(contest.world, role, { rank }), wins, losses };
}

const bracketPlayers = (contest: Contest) =>
  contest.state.brackets.flatMap(([players = []], i) =>
    players.map(role => {
      const { place: rank } = contest.finalPlaceOf(role);
      const player = contestantOf(contest.world, role, { rank, group: i + 1 });
      // The way of whoever has a victory here and has lost to nobody shines up to the top.
      return { ...player, wins: Number(rank === 1) };
    }),
  );

/** Rounds of the brackets come after those of the matches in a player's own log. */
const ROUNDS_BEFORE = 3;

/**
 * Kind 1 is the player's own log, from the matches and the brackets alike; kind 2 shows the games
 * of the brackets, whoever played them. The winner is sent as the left side in both.
 */
function tellGames(role: Role, kind: 1 | 2): void {
  const contest = contestOf(role);
  const name = (id: number) => fullName(role.world.findRole(id));
  const isShown = ({ bracket, winner, loser }: Game) =>
    kind === 1 ? [winner, loser].includes(role.state.id) : bracket > 0;
  // The index counts in the whole list of games, because the replay request looks a game up by it.
  // Filtering the list first would shift the numbers, so games that aren't shown are skipped
  // inside flatMap.
  const entries = contest.state.games.flatMap((game, i) => {
    if (!isShown(game)) return [];
    // A negative seed means that there is nothing to replay, which the empty replayId tells. Round
    // 2 of a bracket is sent as 5 in the player's own log, but as 2 in the log of the brackets.
    const { bracket, loser, number, round, seed, winner } = game;
    return {
      gameNumber: number,
      round: kind === 1 && bracket > 0 ? ROUNDS_BEFORE + round : round,
      ...{ leftId: winner, leftName: name(winner), rightId: loser, rightName: name(loser) },
      replayId: seed < 0 ? '' : String(i),
    };
  });
  role.send(ID.SC_CROSS_BTLRESULTMSG, { kind, appendFlag: 0, entries });
}

// ---- bets

/** The answer, or nothing as long as it is open. */
function answerTo(contest: Contest, server: number, question: number): number | undefined {
  const { brackets, entrants, games } = contest.state;
  const isOwn = (role: number) => contest.world.findRole(role).state.server === server;
  // In the numbers of the choices, 0 is yes and 1 is no, so that endStage can compare the answer
  // with the choice directly.
  const yes = (is: boolean) => (is ? 0 : 1);
  const length = (game: Game | undefined) => {
    // The limit is the second number of the question's first option. If that is 10, a game of 10
    // rounds is a yes and one of 11 a no; without a game or a limit the answer is no.
    const [[, last] = []] = readRow('CROSS_GUESS_FIG', question)?.options ?? [];
    return yes(game !== undefined && last !== undefined && game.rounds <= last);
  };
  const final = () => {
    // The last round of the first bracket yields the champion. The rival is found in the round
    // before it, as the first one there who isn't the champion.
    const [champion = 0] = brackets[0]?.at(-1) ?? [];
    return { champion, other: brackets[0]?.at(-2)?.find(role => role !== champion) ?? 0 };
  };
  const isFirstGroup = readRow('CROSS_GUESS_FIG', question)?.group === 1;
  // Questions of group 1 have an answer once there are brackets, the others once the contest is
  // decided. An answer given too early would stay, since endStage leaves bets that have a result
  // alone.
  if (isFirstGroup ? brackets.length === 0 : !contest.isDecided) return undefined;
  switch (question) {
    case 101:
      return yes(entrants.slice(0, SLOTS).some(({ role }) => isOwn(role)));
    case 102:
      return yes(entrants.some(({ role, losses }) => losses === 0 && isOwn(role)));
    case 103:
      return length(games.find(({ bracket }) => bracket === 0));
    case 104:
      return yes(isOwn(entrants[0]?.role ?? 0));
    case 201:
      return final().champion;
    case 202:
      return final().other;
    case 203:
      return length(games.findLast(({ bracket }) => bracket === 1));
    case 204:
      return yes(isOwn(final().champion));
    default:
      return undefined;
  }
}

const prize = (readRow('SYSTEM_PARAM_FIG', 202)?.value ?? []) as readonly ItemCount[];
const [CONSOLATION = 0] = (readRow('SYSTEM_PARAM_FIG', 203)?.value ?? []) as readonly number[];

function prizeOf({ result, stake }: Guess): ItemCount[] {
  // A wrong guess brings a share in ten-thousandths: if that were 2,500, a count of 10 would
  // become 2.5, rounded to 3. An open bet (-1) would be paid like a wrong one, so callers must
  // check the result first.
  const share = result === 1 ? 1 : CONSOLATION / 10_000;
  return prize.map(([item, count]) => [item, Math.round(count * stake * share)] as const);
}

function checkBet(role: Role, { questionId, choice, stake }: Guess): void {
  const row = readRow('CROSS_GUESS_FIG', questionId);
  const contest = contestOf(role);
  const { id, isOpen } = contest.stage();
  // Bets of group 1 can be made throughout the seats stage, the others only while the matches
  // stage is the current one but not open.
  const isTime = row?.group === 1 ? id === SEATS_STAGE.id : id === MATCHES_STAGE.id && !isOpen;
  const isNew = !role.state.crossArena.guesses.some(guess => guess.questionId === questionId);
  if (!row || !isTime || !isNew || stake !== 1) throw new Refusal(NO_BETS_NOW);
  const players = contest.state.brackets[0]?.[0] ?? [];
  // For type 3 the choice is the role id of somebody in the first bracket. Empty slots there hold
  // 0, which includes would find, so 0 is ruled out separately.
  if (row.type === 3 ? !players.includes(choice) || !choice : choice !== 0 && choice !== 1)
    throw new Refusal(NO_BETS_NOW);
}

// ---- how stages begin and end

function beginStage(world: World): void {
  for (const role of playing(world)) if (isPlayed(role)) tellStage(role);
}

/** Nobody loses what was won by the bets of the last time. */
function beginContest(world: World): void {
  for (const role of world.players) {
    const { crossArena } = role.state;
    const unpaid = crossArena.guesses.filter(({ result, rewardFetched }) => result >= 0 && !rewardFetched);
    const prizes = unpaid.flatMap(prizeOf);
    if (prizes.length > 0) sendMail(role, '竞猜奖励', '上届争霸的竞猜奖励尚未领取，现已为您补发。', prizes);
    // Frees the questions for new bets, as checkBet refuses one that is already in the list. The
    // prizes have to be gathered before this; bets that never got a result end here without one.
    crossArena.guesses = [];
    if (isPlayed(role)) tellGuesses(role);
  }
  beginStage(world);
}

const LETTERS = { 1: '海选', 2: '晋级赛', 3: '总决赛' } as const;

const takesPart = (role: Role): boolean =>
  contestOf(role).seatsOf(role.state.server).includes(role.state.id) ||
  role.state.crossArena.guesses.length > 0;

/** Who takes part does not have to wait for the games later. */
function playGames(world: World): void {
  const servers = new Set(playing(world).flatMap(role => (takesPart(role) ? role.state.server : [])));
  for (const server of servers) whenPlayed(Contest.of(world, server), () => world.saveSoon());
}

/** Only matches that concern a player are played now. */
function endStage(world: World, kind: 1 | 2 | 3): void {
  for (const role of world.players.filter(isPlayed)) {
    const contest = contestOf(role);
    const { id, server } = role.state;
    const seat = contest.seatsOf(server).indexOf(id) + 1;
    const { guesses } = role.state.crossArena;
    // Has to come before the places and answers below are read, as they follow from the results of
    // the games.
    if (takesPart(role)) contest.play();
    const { bracket, place } = contest.finalPlaceOf(id);
    // The rank that counts is that of the stage now ending. The seat with index 2 gives rank 3,
    // and 0 means that the player has no seat.
    const rank = { 1: seat, 2: contest.placeOf(id), 3: place }[kind];
    const rows = Object.values(tables.CROSS_REWARD_FIG).filter(
      row => row.kind === kind && (!('group' in row) || row.group === bracket),
    );
    const row = rewardOfRank(rows, rank);
    if (row) {
      const text = `您在本届跨服争霸${LETTERS[kind]}中位列第${rank}名，特奉上奖励，请查收。`;
      sendMail(role, `争霸${LETTERS[kind]}奖励`, text, row.rewards);
    }
    for (const guess of guesses) {
      const answer = answerTo(contest, server, guess.questionId);
      // A bet is settled once, from -1 to 1 for right or 0 for wrong. If its question is still
      // open, it stays at -1 until the end of a later stage.
      if (guess.result < 0 && answer !== undefined) guess.result = Number(guess.choice === answer);
    }
    tellGuesses(role);
  }
  beginStage(world);
}

/** Nobody watches residents fight for seats, so luck stands in for the battle. */
function fightForSeat(resident: Role): void {
  const { world, state } = resident;
  const contest = contestOf(resident);
  const { id, isOpen } = contest.stage();
  const seats = contest.seatsOf(state.server);
  if (id !== SEATS_STAGE.id || !isOpen || seats.includes(state.id)) return;
  const free = seats.indexOf(0);
  const seat = free < 0 ? Math.floor(SEATS * Math.random()) : free;
  const holder = seats[seat];
  // The factor runs from 0.6 to just under 1.4. A resident with a power of 1,000 may thus beat a
  // holder with 1,300, but not one with 1,400, whose own power is taken as it is.
  const strength = powerOf(resident) * (0.6 + 0.8 * Math.random());
  // A free seat has holder 0 and is taken without any comparison. The index becomes a seat number
  // again, since take counts seats from 1.
  if (!holder || strength > powerOf(world.findRole(holder))) contest.take(resident, seat + 1);
}

/** A free seat is guarded by a puppet, which fights like the weakest of the server. */
const guardOf = ({ world, state }: Role): Role | undefined => byLevel(world.residentsOn(state.server)).at(-1);

const at = ([day, time]: readonly [number, string]) => weekly([day], time);

/**
 * The timetable opens and closes stages for everybody. Requests that show results go through
 * afterGames, so games that are due get played then, whether or not a timer has done it before.
 */
export const crossArena = {
  beginner: { crossArena: { guesses: [] } },

  enter(role) {
    if (!isPlayed(role)) return;
    tellStage(role);
    tellHomage(role);
    tellGuesses(role);
  },
  newDay(role) {
    if (isPlayed(role)) tellHomage(role);
  },
  regularly: [
    { when: at(SEATS_STAGE.from), happens: beginContest },
    { when: at(SEATS_STAGE.to), happens: world => endStage(world, 1) },
    { when: at(MATCHES_STAGE.from), happens: beginStage },
    { when: at(MATCHES_STAGE.to), happens: world => endStage(world, 2) },
    { when: at(FINAL_STAGE.from), happens: beginStage },
    { when: at(FINAL_STAGE.to), happens: world => endStage(world, 3) },
    ...GAME_TIMES.map(moment => ({ when: at(moment), happens: playGames })),
  ],
  habits: [{ interval: 3 * HOUR, act: fightForSeat }],

  requests: {
    [ID.CS_CROSS_REQUESTMOBAI](role, { type }) {
      if (!isPlayed(role) || type !== HOMAGE) throw new Refusal(NOT_NOW);
      homage.use(role);
      earn(role, DAILY_HOMAGE, SOURCE_CROSS_ARENA_BOX);
      showGains(role, DAILY_HOMAGE, SOURCE_CROSS_ARENA_BOX);
      tellHomage(role);
    },

    [ID.CS_CROSS_TESTMATCHPANEL]: tellSeats,
    [ID.CS_CROSS_TESTCHALLEN](role, { pos }) {
      const contest = contestOf(role);
      const { id, isOpen } = contest.stage();
      // Position 1 reads index 0. A free seat gives 0 and is fought for against the guard, while a
      // position outside the seats gives undefined and is refused below.
      const holder = contest.seatsOf(role.state.server)[pos - 1];
      if (!isPlayed(role) || id !== SEATS_STAGE.id || !isOpen) throw new Refusal(NOT_NOW);
      const rival = holder ? role.world.findRole(holder) : guardOf(role);
      if (holder === undefined || !rival || rival === role) throw new Refusal(CANNOT_BE_FOUGHT);
      begin(role, { type: Arena_ZhenBa, id: pos, defender: heroSide(rival) });
    },

    [ID.CS_CROSS_MASSELECTEPANEL]: afterGames((role, contest) => {
      tellStage(role);
      const best = contest.state.entrants.slice(0, 3);
      role.send(ID.SC_CROSS_MASSELECTEPANEL, { players: best.map(one => entrantOf(contest, one.role)) });
      tellGames(role, 1);
    }),

    /** Losers are marked with the log, so the players come before it. */
    [ID.CS_CROSS_FINALMATCHPANEL]: afterGames((role, contest) => {
      tellStage(role);
      role.send(ID.SC_CROSS_FINALMATCHPANEL, { players: bracketPlayers(contest) });
      tellGames(role, 2);
    }),

    [ID.CS_CROSS_SERVERPLAYERSINFO]: afterGames((role, contest) => {
      const all = contest.state.entrants.map(one => entrantOf(contest, one.role));
      role.send(ID.SC_CROSS_BTLPLAYERLIST, { type: 1, players: all });
      role.send(ID.SC_CROSS_BTLPLAYERLIST, { type: 2, players: bracketPlayers(contest) });
      const { id, server } = role.state;
      const own = all.filter(({ roleId }) => role.world.findRole(roleId).state.server === server);
      // Who takes no part sees it here.
      const players = contest.placeOf(id) ? own : [...own, entrantOf(contest, id)];
      role.send(ID.SC_CROSS_LOCALSERVERPLAYERSINFO, { players, group: BRACKETS });
    }),

    [ID.CS_CROSS_LOOKBACKVIDEO](role, { id }) {
      const contest = contestOf(role);
      // The id is the index that tellGames has sent as text. The pattern must come first:
      // Number('') is 0, so the empty id of a game without a replay would otherwise pick the first
      // game.
      const game = /^\d+$/.test(id) ? contest.state.games[Number(id)] : undefined;
      if (!game || game.seed < 0) throw new Refusal(NOT_NOW);
      replay(role, contest.again(game));
    },

    /** One at a time. */
    [ID.CS_CROSS_MATCHGUESS](role, { infos }) {
      const [guess] = infos;
      if (!guess || infos.length > 1 || !isPlayed(role)) throw new Refusal(NO_BETS_NOW);
      checkBet(role, guess);
      const { questionId, choice, stake } = guess;
      // Stands between the check and the entry, so a refused bet costs no ticket, and a payment
      // that throws leaves no bet behind.
      pay(role, [[GUESS_TICKET, stake]], SOURCE_CROSS_GUESS);
      role.state.crossArena.guesses.push({ questionId, choice, stake, result: -1, rewardFetched: false });
      tellGuesses(role);
    },

    [ID.CS_CROSS_GETGUESSAWARD](role, { id }) {
      const guess = role.state.crossArena.guesses.find(({ questionId }) => questionId === id);
      if (!guess || guess.result < 0 || guess.rewardFetched) throw new Refusal(CANNOT_BE_CLAIMED);
      // Set before the prize is given, so a second claim is refused; beginContest also passes over
      // bets marked like this.
      guess.rewardFetched = true;
      earn(role, prizeOf(guess), SOURCE_CROSS_GUESS);
      showGains(role, prizeOf(guess), SOURCE_CROSS_GUESS);
      tellGuesses(role);
    },
  },

  battles: {
    [Arena_ZhenBa]: {
      /** Somebody else may have taken the seat meanwhile; the winner has beaten that one, too. */
      end(role, { id, won }) {
        const contest = contestOf(role);
        // The stage is looked up anew, as it may have closed during the fight. A victory after
        // that still brings the gains of a winner, but no seat.
        const stage = contest.stage();
        if (won && stage.id === SEATS_STAGE.id && stage.isOpen) contest.take(role, id);
        tellSeats(role);
        return { gains: [[1037, won ? 10 : 4]] };
      },
    },
  },
} satisfies Feature;
