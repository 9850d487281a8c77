/** The contest across the servers, as its players see it: seats, matches, replays, and homage to the champion. */

import { BattleConst } from '#data/const/BattleConst';
import { CommonConst } from '#data/const/CommonConst';
import { CROSS_TOKEN } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { seconds } from '#data/const/time';
import { DAILY_HOMAGE, tables } from '../../data/tables/arena/contest.ts';
import { texts } from '../../data/texts/arena.ts';
import { giveLook } from '../account/looks.ts';
import { isOpen } from '../account/openFeatures.ts';
import { heroSide } from '../battle/BattleSides.ts';
import { begin, replay } from '../battle/battle.ts';
import { comeTooLate } from '../battle/ComeTooLate.ts';
import { sendMail } from '../chat/mail.ts';
import { hearOf } from '../chat/tidings.ts';
import { award } from '../shop/bag.ts';
import { rewardOfRank } from '../world/Board.ts';
import type { Feature } from '../world/Feature.ts';
import { Memory } from '../world/Memory.ts';
import { playing } from '../world/people/Audience.ts';
import { fullName, looksOf } from '../world/people/People.ts';
import { winsUnseen } from '../world/people/UnseenFights.ts';
import { CANNOT_BE_FOUGHT, NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { DayCount } from '../world/time/DayCount.ts';
import type { World } from '../world/World.ts';
import { BRACKETS, byLevel, Contest, type Game, playAhead, SEATS } from './Contest.ts';
import { GAME_TIMES, recurrencesOf, STAGES } from './ContestCalendar.ts';
import { hasBet } from './crossGuesses.ts';

const ID = ServerConst.MESSAGE_ID;
const { Arena_ZhenBa } = BattleConst.BATTLE_TYPE;
const { SOURCE_CROSS_ARENA_BOX } = CommonConst.ITEM_SOURCE;
const [SEATS_STAGE] = STAGES;

/** What the client asks for when it pays homage, and how it hears that this is done for today. */
const HOMAGE = 101;
const homage = new DayCount('homage', 1);

/** Players may fight for seats as often as they like; so many of these fights a day bring something. */
const paidFights = new DayCount('seatFights', 5);

const isPlayed = (role: Role) => isOpen(role, SystemConst.FEATURE_ID.CROSS_ARENA);
const contestOf = ({ world, state }: Role) => Contest.of(world, state.server);

/** Answers once all games that are due have their results. */
const afterGames = (answer: (role: Role, contest: Contest) => void) => (role: Role) => {
  const contest = contestOf(role);
  contest.whenPlayed(() => answer(role, contest));
};

// ---- what players are told

const winnerOf = (world: World, id: number) => {
  const role = id ? world.findRole(id) : undefined;
  return { roleId: id, name: role ? fullName(role) : '', serverId: role?.state.server ?? 0 };
};

function tellStage(role: Role): void {
  const contest = contestOf(role);
  const { id: stageId, isOpen, until } = contest.stage();
  // Once it is decided, the best three stand on the podium, though the hour is not over.
  const isOn = isOpen && !contest.isDecided;
  role.send(ID.SC_CROSS_ACTSTATUS, { stageId, open: Number(isOn), time: seconds(until) });
  tellBest(role);
}

function tellBest(role: Role): void {
  const contest = contestOf(role);
  const { world } = role;
  const { entrants, champion } = contest.state;
  const finalists = contest.state.brackets[0]?.[0] ?? [];
  const winners = [1, 2, 3].flatMap(
    place => finalists.find(one => contest.finalPlaceOf(one).place === place) ?? [],
  );
  const seats = contest.seatsOf(role.state.server).filter(holder => holder > 0);
  const best = contest.isDecided ? winners : entrants.length > 0 ? entrants.map(one => one.role) : seats;
  role.send(ID.SC_CROSS_ACTBTLINFO, {
    topThree: best.slice(0, 3).map(one => winnerOf(world, one)),
    champion: winnerOf(world, champion),
    headline1: contest.number,
    headline2: contest.servers[0] ?? 0,
    headline3: contest.servers.at(-1) ?? 0,
  });
}

const tellHomage = (role: Role) =>
  role.send(ID.SC_CROSS_WORSHIPSTATUS, { flags: [homage.left(role) > 0 ? 0 : HOMAGE] });

function tellContest(role: Role): void {
  tellStage(role);
  tellHomage(role);
}

/** With the seats, the best change as well. */
function tellSeats(role: Role): void {
  tellBest(role);
  const players = contestOf(role)
    .seatsOf(role.state.server)
    .map((roleId, seat) => {
      const holder = roleId ? role.world.findRole(roleId) : undefined;
      return {
        position: seat + 1,
        roleId,
        name: holder ? fullName(holder) : '',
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
    roleId,
    name: role ? fullName(role) : '',
    level: looks?.level ?? 0,
    countA: 0,
    countB: 0,
    group: 0,
    headId: looks?.head ?? 0,
    headFrame: looks?.headFrame ?? 0,
    figureClass: looks?.figureClass ?? 0,
    figureKind: looks?.figureKind ?? 0,
    ...standing,
  };
}

/** With the place in the matches, which is 0 for who takes no part. */
function entrantOf(contest: Contest, role: number) {
  const rank = contest.placeOf(role);
  const { wins = 0, losses = 0 } = contest.state.entrants[rank - 1] ?? {};
  return { ...contestantOf(contest.world, role, { rank }), countA: wins, countB: losses };
}

function tellMatches(role: Role, contest: Contest): void {
  tellStage(role);
  const best = contest.state.entrants.slice(0, 3);
  role.send(ID.SC_CROSS_MASSELECTEPANEL, { players: best.map(one => entrantOf(contest, one.role)) });
  tellGames(role, 1);
}

/** Losers are marked with the log, so the players come before it. */
function tellFinal(role: Role, contest: Contest): void {
  tellStage(role);
  role.send(ID.SC_CROSS_FINALMATCHPANEL, { players: bracketPlayers(contest) });
  tellGames(role, 2);
}

type Page = (role: Role, contest: Contest) => void;

/** The page that a player has opened last, and hears of when games are played. */
const watched = new Memory<Role, Page>();

const open = (page: Page) =>
  afterGames((role, contest) => {
    watched.set(role, page);
    page(role, contest);
  });

function playGames(world: World): void {
  const takesPart = (role: Role) => watched.get(role) !== undefined || seatOf(role) > 0 || hasBet(role);
  playAhead(world, takesPart, () => {
    for (const role of playing(world)) watched.get(role)?.(role, contestOf(role));
  });
}

const bracketPlayers = (contest: Contest) =>
  contest.state.brackets.flatMap(([players = []], i) =>
    players.map(role => {
      const { place: rank } = contest.finalPlaceOf(role);
      const player = contestantOf(contest.world, role, { rank, group: i + 1 });
      // The way of whoever has a victory here and has lost to nobody shines up to the top.
      return { ...player, countA: Number(rank === 1) };
    }),
  );

/** Rounds of the brackets come after those of the matches in a player's own log. */
const ROUNDS_BEFORE = 3;

function tellGames(role: Role, kind: 1 | 2): void {
  const contest = contestOf(role);
  const name = (id: number) => fullName(role.world.findRole(id));
  const isShown = ({ bracket, winner, loser }: Game) =>
    kind === 1 ? [winner, loser].includes(role.state.id) : bracket > 0;
  const entries = contest.state.games.flatMap((game, i) => {
    if (!isShown(game)) return [];
    const { bracket, loser, number, round, seed, winner } = game;
    return {
      gameNumber: number,
      round: kind === 1 && bracket > 0 ? ROUNDS_BEFORE + round : round,
      leftId: winner,
      leftName: name(winner),
      rightId: loser,
      rightName: name(loser),
      replayId: seed < 0 ? '' : String(i),
    };
  });
  role.send(ID.SC_CROSS_BTLRESULTMSG, { kind, appendFlag: 0, entries });
}

// ---- how stages begin and end

function tellStages(world: World): void {
  for (const role of playing(world)) if (isPlayed(role)) tellStage(role);
}

/** By stage. */
const NAMES = ['', '海选', '晋级赛', '总决赛'];
const FINAL = 3;
const BRACKET_NAMES = [
  texts.ARENA_CROSS_CHAMPION_DES8,
  texts.ARENA_CROSS_CHAMPION_DES9,
  texts.ARENA_CROSS_CHAMPION_DES10,
];

/** What the best of the first bracket look like from then on, and up to which place. */
const LOOKS = [
  { look: 70007, places: 8 },
  { look: 10006, places: 1 },
];

const seatOf = (role: Role): number => contestOf(role).seatsOf(role.state.server).indexOf(role.state.id) + 1;

/** Only matches that concern a player are played now. */
function endStage(world: World): void {
  for (const role of world.players.filter(isPlayed)) {
    const contest = contestOf(role);
    const { id } = role.state;
    const seat = seatOf(role);
    if (seat === 0) continue;
    contest.play();
    const { bracket, place } = contest.finalPlaceOf(id);
    const kind = STAGES.findIndex(stage => stage.id === contest.stage().id) + 1;
    const rank = [0, seat, contest.placeOf(id), place][kind] ?? 0;
    const rows = Object.values(tables.CROSS_REWARD_FIG).filter(
      row => row.kind === kind && (!('group' in row) || row.group === bracket),
    );
    const row = rewardOfRank(rows, rank);
    if (row) {
      const where = `${NAMES[kind]}${kind === FINAL ? (BRACKET_NAMES[bracket - 1] ?? '') : ''}`;
      const text = `您在本届跨服争霸${where}中位列第${rank}名，特奉上奖励，请查收。`;
      sendMail(role, `争霸${NAMES[kind]}奖励`, text, row.rewards);
    }
    if (kind === FINAL && bracket === 1 && place > 0)
      for (const { look, places } of LOOKS) if (place <= places) giveLook(role, look);
  }
  tellStages(world);
}

function takeSeat(winner: Role, seat: number): void {
  const loser = contestOf(winner).take(winner, seat);
  if (!loser || loser === winner || loser.isResident) return;
  hearOf(loser, 'seat', winner, { what: String(seat) });
  tellSeats(loser);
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
  if (!holder || winsUnseen(resident, world.findRole(holder))) takeSeat(resident, seat + 1);
}

/** A free seat is guarded by a puppet, which fights like the weakest of the server. */
const guardOf = ({ world, state }: Role): Role | undefined => byLevel(world.residentsOn(state.server)).at(-1);

export const crossArena = {
  enter(role) {
    if (isPlayed(role)) tellContest(role);
  },
  opened: { [SystemConst.FEATURE_ID.CROSS_ARENA]: tellContest },
  newDay(role) {
    if (isPlayed(role)) tellHomage(role);
  },
  regularly: [
    ...recurrencesOf(STAGES.map(({ from }) => from)).map(when => ({ when, happens: tellStages })),
    ...recurrencesOf(STAGES.map(({ to }) => to)).map(when => ({ when, happens: endStage })),
    ...recurrencesOf(GAME_TIMES).map(when => ({ when, happens: playGames })),
  ],
  habits: [{ timesADay: 0.15, act: fightForSeat }],

  requests: {
    [ID.CS_CROSS_REQUESTMOBAI](role, { type }) {
      if (!isPlayed(role) || type !== HOMAGE) throw new Refusal(NOT_NOW);
      homage.use(role);
      award(role, DAILY_HOMAGE, SOURCE_CROSS_ARENA_BOX);
      tellHomage(role);
    },

    [ID.CS_CROSS_TESTMATCHPANEL]: tellSeats,
    [ID.CS_CROSS_TESTCHALLEN](role, { pos }) {
      const contest = contestOf(role);
      const { id, isOpen } = contest.stage();
      const holder = contest.seatsOf(role.state.server)[pos - 1];
      if (!isPlayed(role) || id !== SEATS_STAGE.id || !isOpen) throw new Refusal(NOT_NOW);
      const rival = holder ? role.world.findRole(holder) : guardOf(role);
      if (holder === undefined || !rival || rival === role) throw new Refusal(CANNOT_BE_FOUGHT);
      begin(role, { type: Arena_ZhenBa, id: pos, defender: heroSide(rival) });
    },

    [ID.CS_CROSS_MASSELECTEPANEL]: open(tellMatches),
    [ID.CS_CROSS_FINALMATCHPANEL]: open(tellFinal),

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
      const game = /^\d+$/.test(id) ? contest.state.games[Number(id)] : undefined;
      if (!game || game.seed < 0) throw new Refusal(NOT_NOW);
      replay(role, contest.again(game));
    },
  },

  battles: {
    [Arena_ZhenBa]: {
      /** Whoever has taken the seat meanwhile keeps it: nobody has fought him. */
      end(role, { id, rival, won }) {
        const contest = contestOf(role);
        const stage = contest.stage();
        const holder = contest.seatsOf(role.state.server)[id - 1];
        const isFree = stage.id === SEATS_STAGE.id && stage.isOpen && (!holder || holder === rival);
        if (won && isFree) takeSeat(role, id);
        tellSeats(role);
        if (won && !isFree) return comeTooLate(role);
        if (paidFights.left(role) === 0) return {};
        paidFights.use(role);
        return { gains: [[CROSS_TOKEN, won ? 10 : 4]] };
      },
    },
  },
} satisfies Feature;
