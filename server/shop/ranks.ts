/** The leaderboards: who has come how far on each server. They are counted whenever somebody asks. */
import { RankConst } from '#data/const/RankConst';
import { ServerConst } from '#data/const/ServerConst';
import { recentPower } from '../hero/HeroRoster.ts';
import type { Feature } from '../world/Feature.ts';
import { fullName, looksOf } from '../world/people/People.ts';
import type { Role } from '../world/Role.ts';

const { CS_RANK_DATA, SC_RANK_DATA } = ServerConst.MESSAGE_ID;
const { AREAN, CAMPAIGN, LEVEL, TOWER } = RankConst.RANK_KIND;

const PLACES = 50;

/** By kind of board; 0 for whoever does not stand on it. */
const SCORES: Record<number, (role: Role) => number> = {
  [LEVEL]: ({ state }) => state.player.level,
  /** The last stage that was won. */
  [CAMPAIGN]: ({ state }) => state.campaign.stage - 1,
  [TOWER]: ({ state }) => state.tower.floor,
  /** The military rank. */
  [AREAN]: ({ state }) => state.skyArena.rank,
};

/** Among equals the stronger one stands higher. To count a power takes long, so only those count who can be on the board. */
function bestOf(everybody: readonly Role[], scoreOf: (role: Role) => number) {
  const scored = everybody.map(other => ({ other, score: scoreOf(other) })).filter(({ score }) => score > 0);
  const least = scored.map(({ score }) => score).sort((a, b) => b - a)[PLACES - 1] ?? 0;
  return scored
    .filter(({ score }) => score >= least)
    .sort((a, b) => b.score - a.score || recentPower(b.other) - recentPower(a.other))
    .slice(0, PLACES);
}

function tellRanks(role: Role): void {
  const { world, state } = role;
  const players = world.players.filter(player => player.state.server === state.server);
  const everybody = [...players, ...world.residentsOn(state.server)];
  const lists = Object.entries(SCORES).map(([kind, scoreOf]) => ({
    kind: Number(kind),
    entries: bestOf(everybody, scoreOf).map(({ other, score }, i) => {
      const { head, headFrame, figureKind, figureClass } = looksOf(other);
      return {
        rank: i + 1,
        roleId: other.state.id,
        name: fullName(other),
        value: score,
        figureKind,
        figureClass,
        headId: head,
        headPart: headFrame,
        guildName: other.state.fame.guild,
      };
    }),
  }));
  role.send(SC_RANK_DATA, { value: 0, lists });
}

export const ranks = {
  /** The window shows what it knows as it opens. */
  enter: tellRanks,
  requests: { [CS_RANK_DATA]: tellRanks },
} satisfies Feature;
