/** Who is how good at something. Residents stand on it from the beginning, if they have a score for it. */
import { moreThan } from '#rules/growth/growthCosts';
import type { ItemCount, RankRewardRow } from '../../data/tables/Tables.ts';
import { sendRegular } from '../chat/mail.ts';
import { renowned } from './people/Renown.ts';
import type { Role } from './Role.ts';
import { SavedNames } from './SavedNames.ts';
import type { World } from './World.ts';

declare module './World.ts' {
  interface WorldState {
    /** By the name of the board and by server; the best first. */
    boards?: Record<string, Record<number, Entry[]>>;
  }
}

export interface Entry {
  readonly role: number;
  readonly score: number;
}

/** What comes with the reward of a rank. */
export interface Letter {
  readonly title: string;
  readonly text: (rank: number) => string;
}

/**
 * A range that ends with −1 goes on for ever. Who has no rank gets nothing, and whoever has too little for his rank the
 * reward of the next ranks that his score is enough for.
 */
export const rewardOfRank = <Row extends Pick<RankRewardRow, 'need' | 'rank'>>(
  rewards: readonly Row[],
  rank: number,
  score = Number.POSITIVE_INFINITY,
): Row | undefined =>
  rewards.find(({ need = 0, rank: [, last] }) => rank > 0 && (rank <= last || last < 0) && score >= need);

/** All servers share the board. */
const SHARED = 0;

export interface BoardOptions {
  /** One board for all servers. */
  isShared?: boolean;
  /** What a resident begins with; 0 for those who do not stand on it. */
  scoreOf?: (resident: Role) => number;
  /** It shows how far everybody is: residents who have grown stand where they would begin now, if that is higher. */
  grows?: boolean;
  /** Whoever has less counts on, but stands on no place. */
  least?: number;
}

/** All of the server, by name. */
export const boards = new SavedNames<Board>();

export class Board {
  private readonly name: string;
  private readonly options: BoardOptions;

  /** The name stands in the save file. */
  constructor(name: string, options: BoardOptions = {}) {
    this.name = name;
    this.options = options;
    boards.set(name, this);
  }

  /** The best first; of those who are equal, whoever came first. */
  entries(world: World, server: number): readonly Entry[] {
    const { least = 0 } = this.options;
    const all = this.scores(world, server);
    return least > 0 ? all.filter(({ score }) => score >= least) : all;
  }

  /** The first so many on the role's server, as players read them. */
  best({ state, world }: Role, count: number) {
    return this.entries(world, state.server)
      .slice(0, count)
      .map(({ role: roleId, score: value }) => {
        const { name, server: serverId } = world.findRole(roleId).state;
        return { roleId, serverId, name, value };
      });
  }

  /** From 1; 0 for who is not on it. */
  rankOf({ state, world }: Role): number {
    return this.entries(world, state.server).findIndex(({ role }) => role === state.id) + 1;
  }

  scoreOf(role: Role): number {
    return this.scoresBeside(role).find(entry => entry.role === role.state.id)?.score ?? 0;
  }

  set(role: Role, score: number): void {
    const others = this.scoresBeside(role).filter(entry => entry.role !== role.state.id);
    const place = others.findIndex(entry => entry.score < score);
    const entry = { role: role.state.id, score };
    this.keep(role.world, role.state.server, others.toSpliced(place < 0 ? others.length : place, 0, entry));
  }

  add(role: Role, more: number): void {
    this.set(role, this.scoreOf(role) + more);
  }

  /** The resident has come further. */
  grow(resident: Role): void {
    const { grows, scoreOf } = this.options;
    // Until somebody has gained something, all stand where they would begin.
    if (!grows || !scoreOf || !this.kept(resident.world, resident.state.server)) return;
    const score = scoreOf(resident);
    if (score > this.scoreOf(resident)) this.set(resident, score);
  }

  /** On a ladder, who beats somebody above changes places with the loser. Newcomers begin at its end. */
  overtake(winner: Role, loser: Role): void {
    if (!this.rankOf(winner)) this.set(winner, 0);
    if (this.rankOf(loser) === 0 || this.rankOf(loser) > this.rankOf(winner)) return;
    const [won, lost] = [winner.state.id, loser.state.id];
    const others: Partial<Record<number, number>> = { [won]: lost, [lost]: won };
    const entries = this.scoresBeside(winner).map(({ role, score }) => ({
      role: others[role] ?? role,
      score,
    }));
    this.keep(winner.world, winner.state.server, entries);
  }

  /** Players get what their rank is worth by mail: everywhere, or on one server. */
  reward(world: World, rewards: readonly RankRewardRow[], letter: Letter, server?: number): void {
    for (const role of world.players)
      if (server === undefined || role.state.server === server)
        this.send(role, rewards, letter, this.worthOf(role, rewards));
  }

  /** Points that were won in time, and are told of after the places were paid: the player gets what a better one brings besides. */
  addLate(role: Role, more: number, rewards: readonly RankRewardRow[], letter: Letter): void {
    const paid = this.worthOf(role, rewards);
    this.add(role, more);
    this.send(role, rewards, letter, moreThan(paid, this.worthOf(role, rewards)));
  }

  private worthOf(role: Role, rewards: readonly RankRewardRow[]): readonly ItemCount[] {
    const score = this.scoreOf(role);
    const row = rewardOfRank(rewards, this.rankOf(role), score);
    if (!row) return [];
    const { extraNeed = 0, extraRewards = [] } = row;
    return score >= extraNeed ? [...row.rewards, ...extraRewards] : row.rewards;
  }

  private send(
    role: Role,
    rewards: readonly RankRewardRow[],
    { title, text }: Letter,
    goods: readonly ItemCount[],
  ): void {
    if (goods.length === 0) return;
    const rank = this.rankOf(role);
    const [first = 0] = rewardOfRank(rewards, rank, this.scoreOf(role))?.rank ?? [];
    const why = first > rank ? `您还没有达到这个名次的要求，按第${first}名的奖励发放。` : '';
    sendRegular(role, title, text(rank) + why, goods);
  }

  /** A new turn, which is like the first one: residents have what they begin with. Everywhere, or on one server. */
  beginAnew(world: World, server?: number): void {
    for (const one of this.serversOf(world, server)) this.keep(world, one, this.beginning(world, one));
  }

  /** Nobody has anything, not even residents: for what all begin together, at the same moment. */
  clear(world: World, server?: number): void {
    for (const one of this.serversOf(world, server)) this.keep(world, one, []);
  }

  private serversOf({ servers }: World, server?: number): readonly number[] {
    if (this.options.isShared) return [SHARED];
    return server === undefined ? servers : [server];
  }

  private keyOf(server: number): number {
    return this.options.isShared ? SHARED : server;
  }

  private kept({ state }: World, server: number): readonly Entry[] | undefined {
    return state.boards?.[this.name]?.[this.keyOf(server)];
  }

  private scores(world: World, server: number): readonly Entry[] {
    return this.kept(world, server) ?? this.beginning(world, this.keyOf(server));
  }

  private scoresBeside({ world, state }: Role): readonly Entry[] {
    return this.scores(world, state.server);
  }

  private beginning(world: World, server: number): Entry[] {
    const { scoreOf = () => 0 } = this.options;
    const residents = server === SHARED ? renowned(world.roles) : world.residentsOn(server);
    return residents
      .map(resident => ({ role: resident.state.id, score: scoreOf(resident) }))
      .filter(({ score }) => score > 0)
      .sort((a, b) => b.score - a.score);
  }

  private keep({ state }: World, server: number, entries: Entry[]): void {
    const board = { ...state.boards?.[this.name], [this.keyOf(server)]: entries };
    state.boards = { ...state.boards, [this.name]: board };
  }
}
