/** Battles. The server fights them by the client's own rules as they begin, and its result counts. */
import { BattleConst } from '#core/const/BattleConst';
import { CommonConst } from '#core/const/CommonConst';
import { ServerConst } from '#core/const/ServerConst';
import { Battle } from '#game/model/battle/Battle';
import { type BattleReply, buildBattleRecord } from '#game/model/battle/buildBattleRecord';
import type { BattleKind, BattleRequest, Fought } from './BattleKind.ts';
import { heroSide } from './BattleSides.ts';
import { earn } from './bag.ts';
import { stageBattles } from './campaign.ts';
import type { Feature } from './Feature.ts';
import { CANNOT_BE_FOUGHT, Refusal } from './Refusal.ts';
import type { Role } from './Role.ts';
import { readRow } from './TableRows.ts';

/**
 * A request for a campaign battle makes `begin` gather both sides, give the battle a key and fight
 * it at once; the client gets the sides and the seed, while the outcome stays in
 * `role.state.battle`. The request for the end names that key, and `end` then pays the gains and
 * sends the stored result. Quitting drops what is stored, and a new battle takes the place of one
 * still pending.
 */
declare module './Role.ts' {
  interface RoleParts {
    /** The battle that the player watches; one at a time. */
    battle: { lastKey: number; fought: Fought | null };
  }
}

const { CS_BATTLE_CAMPAIGN, CS_BATTLE_END_RESULT, CS_BATTLE_QUIT, SC_BATTLE_DATA, SC_BATTLE_RESULT } =
  ServerConst.MESSAGE_ID;

const SEEDS = 233_280;

/** By battle type. */
const kinds: Readonly<Partial<Record<number, BattleKind>>> = {
  [BattleConst.BATTLE_TYPE.Campaign]: stageBattles,
};

function begin(role: Role, request: BattleRequest): void {
  // A type without an entry in `kinds` gives undefined here as well. The refusal comes before any
  // state changes, so a pending battle stays as it was.
  const opponents = kinds[request.type]?.opponents(role, request);
  if (!opponents) throw new Refusal(CANNOT_BE_FOUGHT);
  const { battle } = role.state;
  const data: BattleReply = {
    ...{ battleType: request.type, targetId: request.id, bossFlag: request.bossFlag },
    ...{ battleKey: battle.lastKey + 1, seed: Math.floor(Math.random() * SEEDS) },
    ...{ timeLimit: 0, sidesSwapped: false, rogueBuffs: [] },
    ...{ attacker: heroSide(role), defender: opponents },
  };
  battle.lastKey = data.battleKey;
  // The request is spread first, so `key` and `won` always come from the server.
  battle.fought = { ...request, key: data.battleKey, won: isWon(data) };
  role.send(SC_BATTLE_DATA, data);
}

function isWon(data: BattleReply): boolean {
  const record = buildBattleRecord(data);
  // A battle for which no record can be built counts as lost.
  if (!record) return false;
  const battle = new Battle(record, 0, { getRow: readRow, instantMode: true });
  battle.step();
  return battle.resultCode() === 0;
}

/** Once for each battle, whatever the client has seen. */
function end(role: Role, battleKey: number): void {
  const { battle } = role.state;
  const { fought } = battle;
  // An old key, or one already settled, is passed over without a reply.
  if (fought?.key !== battleKey) return;
  // Cleared before anything is earned, so a repeated request for the same key can't pay twice.
  battle.fought = null;
  const { type, bossFlag, won } = fought;
  const gains = kinds[type]?.end(role, fought) ?? [];
  earn(role, gains, CommonConst.ITEM_SOURCE.SOURCE_BATTLE_RESULT_DROP);
  role.send(SC_BATTLE_RESULT, {
    ...{ result: won ? 0 : 1, type, bossFlag, extraRewards: [], extraValues: [] },
    rewards: gains.map(([itemId, count]) => ({ itemId, count })),
  });
}

export const battle = {
  beginner: { battle: { lastKey: 0, fought: null } },

  requests: {
    [CS_BATTLE_CAMPAIGN]: begin,
    [CS_BATTLE_END_RESULT]: (role, { battleKey }) => end(role, battleKey),
    /** It brings nothing then. */
    [CS_BATTLE_QUIT](role) {
      role.state.battle.fought = null;
    },
  },
} satisfies Feature;
