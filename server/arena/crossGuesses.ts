/** Bets on the contest across the servers: before its matches, and before its final. Tickets are bet, one on a question. */
import { CommonConst } from '#data/const/CommonConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { RecordOf } from '#data/messages/Messages';
import { GUESS_TICKET } from '../../data/tables/arena/contest.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { isOpen } from '../account/openFeatures.ts';
import { sendMail } from '../chat/mail.ts';
import { award, pay } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { checkClaim, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter, readRow } from '../world/TableRows.ts';
import type { World } from '../world/World.ts';
import { Contest, type Game, SLOTS } from './Contest.ts';
import { recurrencesOf, STAGES } from './ContestCalendar.ts';

/**
 * Lets a role stake tickets on questions about the contest and collect prizes for the outcome. A
 * bet is checked against the contest's current stage, paid for, and kept in the role's own state
 * with a result of -1. When the later stages end, the contest is played on and open results turn
 * into 1 for right or 0 for wrong. Prizes are fetched by request, or mailed when the next contest
 * begins, which also empties the list. After a change the whole list goes to the client again.
 */
declare module '../world/Role.ts' {
  interface RoleParts {
    /** Of this contest. */
    crossGuesses: { guesses: Guess[] };
  }
}

type CrossArena = typeof import('#data/messages/arena/crossArena')['crossArena'];
type Guess = RecordOf<CrossArena['SC_CROSS_MATCHGUESSINFO']>['guesses'][number];

const ID = ServerConst.MESSAGE_ID;
const { SOURCE_CROSS_GUESS } = CommonConst.ITEM_SOURCE;
/**
 * Taken by position, so the order of STAGES decides when bets are open and when they are settled.
 */
const [SEATS_STAGE, MATCHES_STAGE, FINAL_STAGE] = STAGES;

/** Nobody may change a bet, or make one at another time. */
const NO_BETS_NOW = 326;

const contestOf = ({ world, state }: Role) => Contest.of(world, state.server);
const guessesOf = ({ state }: Role) => state.crossGuesses.guesses;
/**
 * Settled and fetched bets count too, until the next contest empties the list.
 */
export const hasBet = (role: Role): boolean => guessesOf(role).length > 0;

const tellGuesses = (role: Role) => role.send(ID.SC_CROSS_MATCHGUESSINFO, { guesses: guessesOf(role) });

/** The answer, or nothing as long as it is open. */
function answerTo(contest: Contest, server: number, question: number): number | undefined {
  const { brackets, entrants, games } = contest.state;
  const isOwn = (role: number) => contest.world.findRole(role).state.server === server;
  // Answers are numbered from 0 with yes first, so a choice of 0 is a bet on yes.
  const yes = (is: boolean) => (is ? 0 : 1);
  // Yes if the game took no more rounds than the second number of the question's first option. A
  // missing game or option counts as no rather than as undecided, so the bet is settled all the
  // same.
  const length = (game: Game | undefined) => {
    const [[, last] = []] = readRow('CROSS_GUESS_FIG', question)?.options ?? [];
    return yes(game !== undefined && last !== undefined && game.rounds <= last);
  };
  // The last round of bracket 0 holds the champion, the round before it both finalists. Rounds
  // ending in [7, 9] and [9] give champion 9 and other 7; whatever is missing becomes 0.
  const final = () => {
    const [champion = 0] = brackets[0]?.at(-1) ?? [];
    return { champion, other: brackets[0]?.at(-2)?.find(role => role !== champion) ?? 0 };
  };
  const isFirstGroup = readRow('CROSS_GUESS_FIG', question)?.group === 1;
  // Questions of group 1 can be answered as soon as there are brackets, the others only once the
  // contest is decided. Until then undefined keeps the bet open for the next call of decide.
  if (isFirstGroup ? brackets.length === 0 : !contest.isDecided) return undefined;
  switch (question) {
    case 101:
      // Only the first SLOTS entrants count, so this answer depends on the order of the list, as
      // does that of 104.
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
      // The last such game in the list, whereas 103 takes the first one of bracket 0.
      return length(games.findLast(({ bracket }) => bracket === 1));
    case 204:
      return yes(isOwn(final().champion));
    default:
      return undefined;
  }
}

const prize = readParameter(PARAMETER.GUESS_PRIZE);
const [CONSOLATION = 0] = readParameter(PARAMETER.GUESS_CONSOLATION);

/**
 * A right bet earns the full prize, any other result the consolation, given in ten-thousandths.
 * With a CONSOLATION of 2000, a count of 10 and a stake of 1 come to 2. An open bet would get the
 * consolation too, so callers have to pick settled ones first.
 */
function prizeOf({ result, stake }: Guess): ItemCount[] {
  const share = result === 1 ? 1 : CONSOLATION / 10_000;
  return prize.map(([item, count]) => [item, Math.round(count * stake * share)] as const);
}

function checkBet(role: Role, { questionId, choice, stake }: Guess): void {
  const row = readRow('CROSS_GUESS_FIG', questionId);
  const contest = contestOf(role);
  const { id, isOpen } = contest.stage();
  // Group 1 is bet on during the seats stage, the rest in the matches stage while that is not
  // open. This isOpen belongs to the stage and hides the imported function of the same name.
  const isTime = row?.group === 1 ? id === SEATS_STAGE.id : id === MATCHES_STAGE.id && !isOpen;
  const isNew = !guessesOf(role).some(guess => guess.questionId === questionId);
  if (!row || !isTime || !isNew || stake !== 1) throw new Refusal(NO_BETS_NOW);
  const players = contest.state.brackets[0]?.[0] ?? [];
  // For type 3 the choice is a role from the first round of bracket 0, and 0 is refused even if it
  // stands there. For other types it is 0 or 1, as answerTo counts.
  if (row.type === 3 ? !players.includes(choice) || !choice : choice !== 0 && choice !== 1)
    throw new Refusal(NO_BETS_NOW);
}

/** Nobody loses what was won in the last contest. */
function beginContest(world: World): void {
  for (const role of world.players) {
    // Wrong bets are included, since a result of 0 still earns the consolation. This has to happen
    // before the list is emptied below.
    const unpaid = guessesOf(role).filter(({ result, rewardFetched }) => result >= 0 && !rewardFetched);
    const prizes = unpaid.flatMap(prizeOf);
    if (prizes.length > 0) sendMail(role, '竞猜奖励', '上届争霸的竞猜奖励尚未领取，现已为您补发。', prizes);
    role.state.crossGuesses.guesses = [];
    tellGuesses(role);
  }
}

/** Only games that somebody has bet on are played now. */
function decide(world: World): void {
  for (const role of world.players) {
    const open = guessesOf(role).filter(({ result }) => result < 0);
    if (open.length === 0) continue;
    const contest = contestOf(role).play();
    for (const guess of open) {
      const answer = answerTo(contest, role.state.server, guess.questionId);
      // The filtered list holds the same objects as the role's state, so this settles the stored
      // bet.
      if (answer !== undefined) guess.result = Number(guess.choice === answer);
    }
    tellGuesses(role);
  }
}

export const crossGuesses = {
  beginner: { crossGuesses: { guesses: [] } },
  enter: tellGuesses,
  regularly: [
    ...recurrencesOf([SEATS_STAGE.from]).map(when => ({ when, happens: beginContest })),
    ...recurrencesOf([MATCHES_STAGE.to, FINAL_STAGE.to]).map(when => ({ when, happens: decide })),
  ],

  requests: {
    /** One at a time. */
    [ID.CS_CROSS_MATCHGUESS](role, { infos }) {
      const [guess] = infos;
      if (!guess || infos.length > 1 || !isOpen(role, SystemConst.FEATURE_ID.CROSS_ARENA))
        throw new Refusal(NO_BETS_NOW);
      checkBet(role, guess);
      const { questionId, choice, stake } = guess;
      // Comes after the check and before the bet is stored, so that a refusal at either step
      // leaves no bet behind.
      pay(role, [[GUESS_TICKET, stake]], SOURCE_CROSS_GUESS);
      // Result and rewardFetched start from fixed values here; only the other three come from the
      // request.
      guessesOf(role).push({ questionId, choice, stake, result: -1, rewardFetched: false });
      tellGuesses(role);
    },

    [ID.CS_CROSS_GETGUESSAWARD](role, { id }) {
      const guess = guessesOf(role).find(({ questionId }) => questionId === id);
      checkClaim(guess && guess.result >= 0, guess?.rewardFetched);
      // Marked before the award, so that a repeated request finds the prize already fetched.
      guess.rewardFetched = true;
      award(role, prizeOf(guess), SOURCE_CROSS_GUESS);
      tellGuesses(role);
    },
  },
} satisfies Feature;
