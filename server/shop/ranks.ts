/** The leaderboards: who has come how far on each server. They are counted whenever somebody asks. */
import { RankConst } from '#core/const/RankConst';
import { ServerConst } from '#core/const/ServerConst';
import { powerOf } from '../hero/HeroRoster.ts';
import type { Feature } from '../world/Feature.ts';
import { fullName, looksOf } from '../world/People.ts';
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

function boardOf(role: Role, kind: number, scoreOf: (role: Role) => number) {
  const { world, state } = role;
  const players = world.players.filter(player => player.state.server === state.server);
  const neighbours = [...players, ...world.residentsOn(state.server)];
  const entries = neighbours
    .map(other => ({ other, score: scoreOf(other) }))
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score || powerOf(b.other) - powerOf(a.other))
    .slice(0, PLACES)
    .map(({ other, score }, i) => {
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
    });
  return { kind, entries };
}

function tellRanks(role: Role): void {
  const lists = Object.entries(SCORES).map(([kind, scoreOf]) => boardOf(role, Number(kind), scoreOf));
  role.send(SC_RANK_DATA, { value: 0, lists });
}

export const ranks = {
  /** The window shows what it knows as it opens. */
  enter: tellRanks,
  requests: { [CS_RANK_DATA]: tellRanks },
} satisfies Feature;
