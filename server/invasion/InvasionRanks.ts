/** What everybody has done for the own centre in the invasion, and what it brings when it is over. */
import { ArenaConst } from '#data/const/ArenaConst';
import type { InvasionDeed } from '../../data/tables/arena/invasion.ts';
import { tables } from '../../data/tables/arena/invasion.ts';
import { sendMail } from '../chat/mail.ts';
import { hasRisen } from '../universe/MapInfo.ts';
import { Board, type Letter, rewardOfRank } from '../world/Board.ts';
import type { Role } from '../world/Role.ts';
import type { World } from '../world/World.ts';
import { centres, ownCentre, roleOf } from './InvasionField.ts';
import { tellTasks } from './InvasionTasks.ts';

const { ALL_SCORE, DEFANSE, KILL, PLANES } = ArenaConst.INVASION_RANK;

/** Before the first event, the residents have what the one before it brought them. */
const boardOf = (name: string, share: number) =>
  new Board(name, {
    isShared: true,
    scoreOf: resident => (hasRisen(resident) ? Math.round(share * resident.state.player.level) : 0),
  });

/** By kind of rank. */
export const boards: Readonly<Record<number, Board>> = {
  [ALL_SCORE]: boardOf('invasionMerit', 4),
  [KILL]: boardOf('invasionKills', 0.1),
  [DEFANSE]: boardOf('invasionDefence', 0.08),
};
export const merits = boards[ALL_SCORE] as Board;

declare module '../world/World.ts' {
  interface WorldState {
    /** What centres have gained by the cores that they hold. */
    coreMerits?: Record<number, number>;
  }
}

/** All that was done for it, and the cores that it has held. */
function centreMerit(world: World, centre: number): number {
  const entries = merits.entries(world, 0).filter(({ role }) => ownCentre(roleOf(world, role)) === centre);
  const byHand = entries.reduce((sum, { score }) => sum + score, 0);
  return byHand + (world.state.coreMerits?.[centre] ?? 0);
}

/** The best first. */
export const centreRanks = (world: World) =>
  centres
    .map(centreId => ({ centreId, value: centreMerit(world, centreId) }))
    .sort((a, b) => b.value - a.value);

export function holdCore(world: World, centre: number, merit: number): void {
  const { coreMerits = {} } = world.state;
  world.state.coreMerits = { ...coreMerits, [centre]: (coreMerits[centre] ?? 0) + merit };
}

/** `merit` is for the ranks, the deed for the player's tasks. He hears of it whoever has begun the fight. */
export function credit(role: Role, deed: InvasionDeed, merit: number): void {
  merits.add(role, merit);
  if (deed === 'kill') boards[KILL]?.add(role, 1);
  if (deed === 'defence') boards[DEFANSE]?.add(role, 1);
  if (role.isResident) return;
  const { invasion } = role.state;
  invasion.merit += merit;
  invasion.stay.merit += merit;
  invasion.deeds[deed] = (invasion.deeds[deed] ?? 0) + 1;
  tellTasks(role);
}

export function clearRanks(world: World): void {
  for (const board of Object.values(boards)) board.clear(world);
  world.state.coreMerits = {};
}

/** Nobody has fought while the server was away; then it has been as it mostly is. */
export function makeUpRanks(world: World): void {
  if (merits.entries(world, 0).length === 0)
    for (const board of Object.values(boards)) board.beginAnew(world);
}

const LETTERS: Readonly<Record<number, string>> = {
  [ALL_SCORE]: '战功',
  [KILL]: '入侵击败人数',
  [DEFANSE]: '击退入侵者人数',
};
const letter = (what: string): Letter => ({
  title: '异界入侵奖励',
  text: rank => `异界入侵已经结束，${what}排名第${rank}，特奉上奖励，请查收。`,
});

export function payRanks(world: World): void {
  const rewardsOf = (of: number) =>
    Object.entries(tables.CROSS_INVADE_REWARD_FIG).flatMap(([id, row]) =>
      row.kind === of ? [{ ...row, id }] : [],
    );
  for (const [kind, what] of Object.entries(LETTERS))
    boards[Number(kind)]?.reward(world, rewardsOf(Number(kind)), letter(`您的${what}`));
  const ranks = centreRanks(world);
  const { text, title } = letter('您所在的位面');
  for (const role of world.players) {
    const rank = ranks.findIndex(({ centreId }) => centreId === ownCentre(role)) + 1;
    const row = rewardOfRank(rewardsOf(PLANES), rank);
    if (row && merits.scoreOf(role) > 0) sendMail(role, title, text(rank), row.rewards);
  }
}
