/** Reads out of the games of a bracket who has lost to whom. A pair plays until one of them has won twice. */
import type { CrossBtlResultInfoData, CrossMatchData, PairResult } from './records.ts';

interface Pair {
  readonly round: number;
  readonly results: PairResult[];
}

const NEEDED = 2;

/** Marks those who are out. Nobody of an undecided pair is. */
export function markLosers(
  players: readonly CrossMatchData[],
  games: readonly CrossBtlResultInfoData[],
): void {
  for (const { round, results } of pairsOf(players, games)) {
    const [first] = results;
    if (!first) continue;
    const wins = results.filter(({ isWin }) => isWin).length;
    const losses = results.length - wins;
    const isWalkover = results.length === 1 && !(first.left && first.right);
    if (!isWalkover && Math.max(wins, losses) < NEEDED) continue;
    const [winner, loser, name] =
      wins > losses ? [first.leftId, first.rightId, first.right] : [first.rightId, first.leftId, first.left];
    for (const player of players) {
      if (player.roleId !== loser || player.name !== name) continue;
      player.beatenBy = winner;
      player.outRound = round;
      player.pairResults = results;
    }
  }
}

/** In the order in which they have begun. */
function pairsOf(players: readonly CrossMatchData[], games: readonly CrossBtlResultInfoData[]): Pair[] {
  const pairs = new Map<string, Pair>();
  const find = (id: number) => players.find(({ roleId }) => roleId === id);
  for (const game of games) {
    const { leftId, rightId, round, gameNumber } = game;
    if (!find(leftId) && !find(rightId)) continue;
    const key = [leftId, rightId].sort((a, b) => a - b).join();
    const pair = pairs.get(key) ?? { round, results: [] };
    pairs.set(key, pair);
    const isKnown = pair.results.some(result => result.round === round && result.times === gameNumber);
    if (!isKnown) pair.results.push(resultOf(game, leftId === (pair.results[0]?.leftId ?? leftId), find));
  }
  return [...pairs.values()];
}

/** The left one has won; the result is told from the side of the pair's own left. */
function resultOf(
  { leftId, leftName, rightId, rightName, replayId, round, gameNumber }: CrossBtlResultInfoData,
  isWin: boolean,
  find: (id: number) => CrossMatchData | undefined,
): PairResult {
  const winner = { id: leftId, name: leftName };
  const loser = { id: rightId, name: rightName };
  const [left, right] = isWin ? [winner, loser] : [loser, winner];
  return {
    vadioId: replayId,
    isWin,
    round,
    times: gameNumber,
    leftId: left.id,
    left: left.name,
    leftData: find(left.id),
    rightId: right.id,
    right: right.name,
    rightData: find(right.id),
  };
}
