/** The palace of silence: an hour in which players of all servers hunt on two floors, and take from each other what they find. */
import { BattleConst } from '#data/const/BattleConst';
import { CommonConst } from '#data/const/CommonConst';
import { HeroConst } from '#data/const/HeroConst';
import { JADE } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { SECOND } from '#data/const/time';
import type { Replies } from '#data/messages/Messages';
import { MOST_CARRIED, PALACE_MAP, UPPER_FLOOR } from '#rules/palaceFloors';
import { tables } from '../../data/tables/arena/devilPalace.ts';
import { centreOf } from '../../data/tables/arena/invasion.ts';
import { monsterStrengthAt } from '../../data/tables/fuben/campaign.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { isOpen } from '../account/openFeatures.ts';
import type { BattleKind, BattleRequest, Fought } from '../battle/BattleKind.ts';
import { heroSide, monsterSide, strengthened, withHealth } from '../battle/BattleSides.ts';
import { comeTooLate } from '../battle/ComeTooLate.ts';
import { sendMail } from '../chat/mail.ts';
import { tipCode } from '../chat/tidings.ts';
import { award, countOf, pay } from '../shop/bag.ts';
import { hasRisen } from '../universe/MapInfo.ts';
import type { Board, Entry } from '../world/Board.ts';
import type { Feature } from '../world/Feature.ts';
import { makeRoom } from '../world/people/Company.ts';
import { lastThere, timeAway } from '../world/people/People.ts';
import {
  CANNOT_BE_CLAIMED,
  CANNOT_BE_FOUGHT,
  IS_BEATEN,
  IS_BUSY,
  IS_TOO_LATE,
  NOT_NOW,
  NOT_POSSIBLE,
  Refusal,
} from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import type { World } from '../world/World.ts';
import {
  beatMonster,
  defeat,
  fall,
  findMonster,
  firstBoxes,
  goUp,
  holdOut,
  hurtBoss,
  keepAllBoxes,
  passTime,
  Remark,
  revive,
  roleOf,
  spiritOf,
  takeBox,
} from './PalaceDeeds.ts';
import {
  CROWDED,
  dayKind,
  type Guest,
  goOut,
  goTo,
  guestOf,
  guestsOn,
  hours,
  isFree,
  lastScores,
  newPalace,
  palaceOf,
  scores,
  settings,
  tellFloor,
  tellMonsters,
  tellSelf,
  tellState,
  walk,
} from './PalaceFloors.ts';
import { letFirstIn, newGuest, stirResidents } from './PalaceResidents.ts';

/**
 * Runs the palace event from opening to closing, answers what clients ask of it, and supplies the
 * three kinds of battle fought in it. Requests and battles look up the guest record of a role,
 * check it with `able` or `inside`, and hand the change on to the helpers for deeds and floors. A
 * battle takes two steps: `challenge` checks and marks the attacker as busy, `end` frees him and
 * settles the result. Scores stand on a board beside the palace state; closing copies them to a
 * second board, from which the last and the group ranking are told.
 */
const ID = ServerConst.MESSAGE_ID;
const { PALACE_BOSS, PALACE_MON, PALACE_PVP } = BattleConst.BATTLE_TYPE;
const { SOURCE_TARGET } = CommonConst.ITEM_SOURCE;
const { DEVILPALACE } = SystemConst.FEATURE_ID;

/** Too few points, or too little jade; the client has a text for either. */
const TOO_LITTLE = 800;
/** Whoever walks on is told to leave. */
const IS_OUTSIDE = 808;

// ---- the event

function open(world: World): void {
  // The state of the previous event is replaced and its scores are cleared before the first
  // residents and boxes come in, so nothing old mixes with what they add.
  world.state.palace = newPalace();
  scores.clear(world);
  letFirstIn(world);
  firstBoxes(world);
}

const TITLE = '寂灭宫奖励';

/**
 * Only the reward rows for today's kind of day go to the board. `close` calls this while `scores`
 * still holds the result of the event.
 */
function payRanks(world: World): void {
  const kind = dayKind(world);
  const rows = Object.entries(tables.PUB_ZOM_RANK_FIG).map(([id, row]) => ({ ...row, id }));
  scores.reward(
    world,
    rows.filter(row => row.kind === kind),
    { title: TITLE, text: rank => `寂灭宫已经关闭，您此次排名第${rank}，特奉上奖励，请查收。` },
  );
}

/**
 * Keys of a table are strings, so `id` is made a number; otherwise it would never match the
 * numbers in `guest.claimed` or the `rewardId` of a request.
 */
const reachRows = Object.entries(tables.PUB_ZOM_SCORE_REACH_FIG).map(([id, row]) => ({
  ...row,
  id: Number(id),
}));

/**
 * Reaching a threshold exactly is enough. With a score of 300, thresholds of 100, 300 and 500, and
 * the first already claimed, only the row for 300 is left. Both the request and the closing go
 * through this filter, so what was fetched by hand is not mailed again.
 */
const claimable = (role: Role, guest: Guest) =>
  reachRows.filter(
    ({ id, kind, threshold }) =>
      kind === dayKind(role.world) && threshold <= scores.scoreOf(role) && !guest.claimed.includes(id),
  );

/** What was reached and not fetched, and what all have reached together. */
function payPoints(role: Role, guest: Guest, total: number): void {
  const left = claimable(role, guest);
  // Noted as claimed before the mail goes out; `left` is a list of its own and does not shrink by
  // this.
  guest.claimed.push(...left.map(({ id }) => id));
  const unclaimed = left.flatMap(({ rewards }) => rewards);
  if (unclaimed.length > 0) sendMail(role, TITLE, '您还有积分奖励未领取，请查收。', unclaimed);
  // All thresholds reached are paid, not just the highest. With thresholds of 1000 and 5000 and a
  // total of 6000, the mail names 5000 and carries the rewards of both. The last row is named, so
  // the table has to list its thresholds in rising order. Below the first one there is no mail.
  const shared = Object.values(tables.PUB_ZOM_SCORE_FIG).filter(({ threshold }) => threshold <= total);
  const best = shared.at(-1);
  if (best)
    sendMail(
      role,
      TITLE,
      `众修士的积分合计已达${best.threshold}，参与者皆有奖励，请查收。`,
      shared.flatMap(({ rewards }) => rewards),
    );
}

function close(world: World): void {
  const guests = Object.values(palaceOf(world).guests);
  // Boxes are settled for all guests before the scores are read, so that any points they bring
  // count in the ranks and in the total.
  for (const guest of guests) keepAllBoxes(roleOf(world, guest), guest);
  const entries = scores.entries(world, 0);
  const total = entries.reduce((sum, { score }) => sum + score, 0);
  for (const guest of guests) {
    const role = roleOf(world, guest);
    // Residents and guests without points are led out like the others but get no mail, not even
    // for the common total.
    if (!role.isResident && scores.scoreOf(role) > 0) payPoints(role, guest, total);
    goOut(world, guest);
  }
  payRanks(world);
  lastScores.clear(world);
  // Nobody has hunted while the server was away; then it has been as it mostly is.
  if (entries.length === 0) lastScores.beginAnew(world);
  // The copy uses the entries read above. A role that `seeRole` no longer finds is left out of the
  // last ranking.
  for (const { role, score } of entries) {
    const one = world.seeRole(role);
    if (one) lastScores.set(one, score);
  }
}

/** A server that was started during the event finds nobody yet. */
function stir(world: World): void {
  if (Object.keys(palaceOf(world).guests).length === 0) open(world);
  passTime(world);
  stirResidents(world);
}

// ---- who may do what

function inside(role: Role): Guest {
  // Lets through those who have fallen or are fighting, unlike `able`. Walking and buying a
  // revival need this: the one ignores the fallen itself, the other is meant just for them.
  const guest = guestOf(role);
  if (!guest?.floor || !hours.isOn(role.world)) throw new Refusal(IS_OUTSIDE);
  return guest;
}

/** Alive, and in no battle. */
function able(role: Role): Guest {
  const guest = guestOf(role);
  if (!guest?.floor || !hours.isOn(role.world) || !isFree(role.world, guest)) throw new Refusal(NOT_NOW);
  return guest;
}

/** Residents who carry nothing make room for players. */
function hasRoom(world: World, floor: number): boolean {
  // `makeRoom` deals in roles, but boxes and battles are noted on guests, so this map leads from
  // one to the other. A resident who is fighting or has fallen stays, even with empty hands.
  const there = new Map(guestsOn(world, floor).map(guest => [roleOf(world, guest), guest]));
  return makeRoom(CROWDED, [...there.keys()], {
    canGo(resident) {
      const guest = there.get(resident);
      return guest?.boxes.length === 0 && isFree(world, guest);
    },
    // The cast holds because `makeRoom` is given the keys of this very map.
    go: resident => goOut(world, there.get(resident) as Guest),
  });
}

function enter(role: Role): void {
  const { state, world } = role;
  const { guests } = palaceOf(world);
  // A newcomer's record is stored only when he is let in, so a refused request leaves no guest
  // behind.
  const guest = guests[state.id] ?? newGuest(state.id);
  // `hasRoom` may send residents out, so it is asked last, when nothing else stands in the way.
  // Whoever still has boxes from before skips it and gets in even on a full floor. Whoever is
  // already on a floor is told of it again and not placed anew.
  if (!isOpen(role, DEVILPALACE) || !hasRisen(role)) tipCode(role, Remark.NOT_RISEN);
  else if (!hours.isOn(world)) tipCode(role, Remark.CLOSED);
  else if (guest.floor) tellFloor(role);
  // What he carries would be lost outside.
  else if (guest.boxes.length === 0 && !hasRoom(world, guest.lastFloor)) tipCode(role, Remark.FULL);
  else {
    guests[state.id] = guest;
    goTo(world, guest, guest.lastFloor);
  }
}

// ---- battles

/** Whoever has not won by then has lost. */
const TIME_LIMIT = 60;
/** Whoever has left the game in the middle of a battle is free again by then. */
const LONGEST_FIGHT = 90 * SECOND;

const ATTACKS = [HeroConst.ATTR.ATT_P, HeroConst.ATTR.ATT_M];

/**
 * Serves attackers in all battles here and the defender between players, so the spirit of both
 * counts there.
 */
const sideOf = (role: Role, guest: Guest) => strengthened(heroSide(role), spiritOf(guest), ATTACKS);

/**
 * Call this after the last check: it marks the guest as busy, and a refusal thrown later would
 * keep him from acting until the 90 seconds are over.
 */
function begin(role: Role, guest: Guest) {
  guest.busyUntil = role.world.clock.now + LONGEST_FIGHT;
  tellState(role.world, guest);
  return sideOf(role, guest);
}

/** Whoever has nobody left on the field has fallen himself. */
function end(role: Role, { attacker: { survivors } }: Fought): Guest | undefined {
  // Returns the guest only if he is still on a floor; callers take `undefined` as a sign that he
  // has nothing to gain. Survivors decide about the fall, not `won`: whoever runs out of time with
  // heroes left has lost but stays on his feet. The look at `reviveAt` keeps someone who already
  // lies fallen from falling twice.
  const guest = guestOf(role);
  if (!guest) return undefined;
  guest.busyUntil = 0;
  if (!guest.floor) return undefined;
  if (survivors.length === 0 && !guest.reviveAt) fall(role.world, guest);
  else tellState(role.world, guest);
  return guest;
}

/**
 * Goes by the stage of whoever attacks, so the same monster differs from one player to the next.
 * Where the stage gives 1000, the monster gets 800.
 */
const strengthFor = ({ state }: Role) => 0.8 * monsterStrengthAt(state.campaign.stage);

const monsterFights: BattleKind = {
  challenge(role, { id }) {
    const guest = able(role);
    const { clock } = role.world;
    const monster = findMonster(role.world, id);
    if (!monster || monster.floor !== guest.floor || monster.busyUntil > clock.now)
      throw new Refusal(IS_TOO_LATE);
    // Holds the monster for this player, so that others are refused meanwhile. If `end` never
    // comes, the hold runs out by itself.
    monster.busyUntil = clock.now + LONGEST_FIGHT;
    tellMonsters(role.world, monster.floor);
    return { attacker: begin(role, guest), defender: monsterSide(monster.group, strengthFor(role)) };
  },
  end(role, fought) {
    // Inside this method `end` means the function above, not the method itself, so nothing calls
    // itself here.
    const guest = end(role, fought);
    const monster = findMonster(role.world, fought.id);
    if (!monster) return undefined;
    // After a defeat, or when the winner has left the floors meanwhile, the monster is given back
    // at once and others may challenge it.
    if (!guest || !fought.won) {
      monster.busyUntil = 0;
      tellMonsters(role.world, monster.floor);
      return undefined;
    }
    // A kind without a row yields no rewards, but the victory still brings its points.
    const { rewards = [] } = readRow('PUB_ZOM_MONSTER_BORN_FIG', monster.kind) ?? {};
    const points = beatMonster(role, guest, monster.id);
    tellSelf(role);
    return { gains: rewards, extraValues: [points] };
  },
};

/** So many times as strong as monsters of the player's stage. */
const BOSS_STRENGTH = 3;

const bossFights: BattleKind = {
  challenge(role, { id }) {
    const guest = able(role);
    const { boss } = palaceOf(role.world);
    if (id !== settings.bossId || guest.floor !== UPPER_FLOOR) throw new Refusal(CANNOT_BE_FOUGHT);
    if (boss.health <= 0) throw new Refusal(IS_BEATEN);
    // It is a match for anybody; its health is the same for all.
    const strength = BOSS_STRENGTH * monsterStrengthAt(role.state.campaign.stage);
    // Built at strength 1, so that the player's stage enters through the attacks alone. Where the
    // stage gives 200, the factor is 600.
    const side = strengthened(monsterSide(id, 1), strength, ATTACKS);
    const monster = side.waves[0]?.heros[0]?.id ?? 0;
    // The boss is not marked as busy, so several may fight it at once, each against the health
    // that was left when he began. What comes back is the damage, which `hurtBoss` takes in.
    const defender = withHealth(side, { [monster]: boss.health });
    return { attacker: begin(role, guest), defender, timeLimit: TIME_LIMIT };
  },
  end(role, fought) {
    // Damage done by someone who is no longer on a floor does not count.
    if (!end(role, fought)) return undefined;
    const { damage, survivors } = fought.attacker;
    const extraValues = [hurtBoss(role, damage), damage];
    tellSelf(role);
    // Coming out alive counts as won here, even if the boss still stands; its health is no part of
    // this choice.
    return survivors.length > 0 ? { won: true, extraValues } : { extraValues };
  },
};

function findOpponent(role: Role, guest: Guest, { id }: BattleRequest): Guest {
  const other = palaceOf(role.world).guests[id];
  // An unknown id, the player himself, someone on another floor and someone busy or fallen are all
  // refused in the same way.
  const canFight = other && other !== guest && guest.floor === UPPER_FLOOR && other.floor === UPPER_FLOOR;
  if (!canFight || !isFree(role.world, other)) throw new Refusal(IS_BUSY);
  return other;
}

const playerFights: BattleKind = {
  challenge(role, request) {
    const { world } = role;
    const guest = able(role);
    const other = findOpponent(role, guest, request);
    const opponent = roleOf(world, other);
    // Players may go on as they like meanwhile.
    if (opponent.isResident) {
      other.busyUntil = world.clock.now + LONGEST_FIGHT;
      tellState(world, other);
    }
    return { attacker: begin(role, guest), defender: sideOf(opponent, other), timeLimit: TIME_LIMIT };
  },
  end(role, fought) {
    const other = palaceOf(role.world).guests[fought.id];
    // Running out of time is no defeat by the other: he is credited with holding out only when the
    // attacker has no heroes left. That happens before `end` lets the attacker fall.
    const isBeaten = !fought.won && fought.attacker.survivors.length === 0;
    if (other?.floor && isBeaten) holdOut(roleOf(role.world, other), role);
    const guest = end(role, fought);
    let points = 0;
    if (other) {
      other.busyUntil = 0;
      if (guest && fought.won) {
        // An opposing player was not held during the battle, so his state may have changed since
        // the challenge. Zero points are taken to mean that the victory came too late.
        points = defeat(role, roleOf(role.world, other));
        if (points === 0) comeTooLate(role);
      } else tellState(role.world, other);
    }
    tellSelf(role);
    return { extraValues: [points] };
  },
};

// ---- ranks

type Ranking = Replies[typeof ID.SC_PALACE_RANK_INFO];
const SHOWN = 50;

/**
 * Filters first and numbers afterwards, so a rank is the place among those who fit: whoever is
 * twelfth of all may be third in his group. A role that is not found counts as server 0 and is
 * shown without a name.
 */
function rankingOf(
  role: Role,
  board: Board,
  fits: (entry: Entry, server: number) => boolean = () => true,
): Ranking {
  const { world } = role;
  const roles = new Map(world.roles.map(one => [one.state.id, one.state]));
  const all = board.entries(world, 0).filter(entry => fits(entry, roles.get(entry.role)?.server ?? 0));
  const entries = all.slice(0, SHOWN).map(({ role: id, score: value }, i) => {
    const { fame, name = '', server: serverId = 0 } = roles.get(id) ?? {};
    return { rank: i + 1, serverId, name, value, note: fame?.guild ?? '' };
  });
  // Searched in the whole list and not in the 50 shown, so place 73 is still told. Whoever is not
  // listed gets -1 + 1 = 0, which stands for no rank.
  const ownRank = all.findIndex(entry => entry.role === role.state.id) + 1;
  return { ownRank, ownValue: board.scoreOf(role), entries };
}

export const devilPalace = {
  place: {
    has: role => (guestOf(role)?.floor ?? 0) > 0,
    /** Whoever comes back stands where he stood, or hears that he has been led out meanwhile. */
    tell(role) {
      const { state, world } = role;
      const guest = guestOf(role);
      if (guest?.floor && hours.isOn(world)) {
        // Boxes do not age while he is away: one that had ten seconds left has ten left again.
        // This comes before `tellFloor`, so that the floor is told with the new times.
        for (const box of guest.boxes) box.expiresAt += timeAway(role);
        tellFloor(role);
      } else if (guest) {
        goOut(world, guest);
        role.send(ID.SC_MAP_OTHER_LEAVE_REQUES, { mapId: PALACE_MAP, roleId: state.id });
      }
    },
    /** What he carries waits for him, as for all who go out. Nobody could take it from him since his line was lost. */
    leave(role) {
      const guest = guestOf(role);
      if (!guest) return;
      goOut(role.world, guest);
      // Set after `goOut`, so that the time he was last there stays, and not a later one at which
      // the loss was noticed.
      guest.leftAt = lastThere(role);
    },
    show(role) {
      const guest = guestOf(role);
      if (guest) tellState(role.world, guest);
    },
  },

  regularly: [...hours.inWorld(open, close), { when: hours.every(2 * SECOND), happens: stir }],

  battles: { [PALACE_MON]: monsterFights, [PALACE_BOSS]: bossFights, [PALACE_PVP]: playerFights },

  requests: {
    [ID.CS_DEVIL_PALACE_ENTER_QUIT]: enter,

    [ID.CS_PALACE_EXIT_REQUEST](role) {
      const guest = guestOf(role);
      // Leaving is allowed even in the middle of a battle; `end` then finds no floor and settles
      // nothing for him.
      if (guest) goOut(role.world, guest);
    },

    [ID.CS_MAP_MOVE_REQUEST](role, { mapId, x, y }) {
      const guest = inside(role);
      if (mapId !== PALACE_MAP) throw new Refusal(IS_OUTSIDE);
      // Steps of the fallen are dropped without a refusal.
      if (!guest.reviveAt) walk(role.world, guest, x, y);
    },

    [ID.CS_DEVIL_PALACE_NEXT](role) {
      const guest = able(role);
      // Counts the guest's own `points`, not his score on the board.
      if (guest.points < settings.needed) throw new Refusal(TOO_LITTLE);
      if (!goUp(role.world, guest)) throw new Refusal(NOT_NOW);
    },

    [ID.CS_PALACE_COLLECT_BOX_REQUEST](role, { boxId }) {
      const guest = able(role);
      if (guest.boxes.length >= MOST_CARRIED) throw new Refusal(NOT_POSSIBLE);
      // `takeBox` changes the palace, so it is reached only when hands are free and the floor is
      // right. If it finds nothing to take, the player came too late.
      if (guest.floor !== UPPER_FLOOR || !takeBox(role.world, guest, boxId)) throw new Refusal(IS_TOO_LATE);
      tipCode(role, Remark.NEW_BOX);
      tellSelf(role);
    },

    [ID.CS_PALACE_CLEAR_REBORNCD_REQUEST](role) {
      const guest = inside(role);
      if (!guest.reviveAt) throw new Refusal(NOT_NOW);
      // The price goes by the revivals so far: after two, row 3 is read. Past the end of the table
      // it is 100 jade.
      const cost: readonly ItemCount[] = readRow('PUB_ZOM_BORN_FIG', guest.reborns + 1)?.cost ?? [
        [JADE, 100],
      ];
      // Each part of the cost is looked at before anything is paid, so a player who lacks one item
      // loses none of the others.
      if (cost.some(([item, count]) => countOf(role, item) < count)) throw new Refusal(TOO_LITTLE);
      pay(role, cost, SOURCE_TARGET);
      revive(role.world, guest);
    },

    [ID.CS_PALACE_GET_SCORE_REWARD_REQUEST](role, { rewardId }) {
      const guest = guestOf(role);
      // The row is sought among what can be claimed right now, so ids that are unknown, not
      // reached or already fetched are refused alike. It asks for no floor: guests who went out
      // can claim too, as long as the event is on.
      const row = guest && hours.isOn(role.world) && claimable(role, guest).find(({ id }) => id === rewardId);
      if (!guest || !row) throw new Refusal(CANNOT_BE_CLAIMED);
      guest.claimed.push(row.id);
      award(role, row.rewards, SOURCE_TARGET);
      tellSelf(role);
    },

    [ID.CS_PALACE_RANK_REQUEST]: role => role.send(ID.SC_PALACE_RANK_INFO, rankingOf(role, scores)),
    [ID.CS_PALACE_LAST_RANK_REQUEST]: role =>
      role.send(ID.SC_PALACE_LAST_RANK_INFO, rankingOf(role, lastScores)),
    /** Of the servers that stand together in invasions. */
    [ID.CS_PALACE_GROUP_RANK_REQUEST](role) {
      // Ranks come from the last finished event and are numbered anew within the group.
      const own = centreOf(role.state.server);
      const ranking = rankingOf(role, lastScores, (_, server) => centreOf(server) === own);
      role.send(ID.SC_PALACE_GROUP_RANK_INFO, ranking);
    },
  },
} satisfies Feature;
