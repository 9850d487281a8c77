/** Whole battles between teams of the game's own heroes, by its own tables. */
import { BattleConst } from '#data/const/BattleConst';
import type { BattleReply } from '#rules/battle/buildBattleRecord';
import { heroes } from '../../../data/tables/hero/heroes.ts';
import type { BattleSide } from '../../../server/battle/BattleKind.ts';
import { heroSide } from '../../../server/battle/BattleSides.ts';
import { newHero } from '../../../server/hero/HeroRoster.ts';
import type { Role } from '../../../server/world/Role.ts';
import { readRow } from '../../../server/world/TableRows.ts';
import { battleBy, framesBy } from './battleFrames.ts';

const PLACES = [1, 2, 3, 4, 5, 6];

/** Six heroes of the table, from that place on. */
function team(first: number): BattleSide {
  const all = PLACES.map(place => {
    const id = heroes[(first + place) % heroes.length]?.id ?? 0;
    return newHero(place + 1, id, { level: 60, talentLevel: first % 12 });
  });
  const lineup = all.map(({ instanceId }) => instanceId);
  const heroesState = { lastId: 7, all, lineup, field: PLACES };
  const transforms = { current: 0, transforms: [] };
  const state = { id: first, sex: 1, camp: 1, heroes: heroesState, transforms };
  // Nothing else helps them.
  const features = { strength: () => () => [], company: () => [] };
  return heroSide({ state, world: { features } } as unknown as Role);
}

/** As the server tells of a battle. Other seeds bring other teams. */
export const teamBattle = (seed: number): BattleReply => ({
  battleType: BattleConst.BATTLE_TYPE.Arena,
  targetId: 1,
  seed,
  battleKey: 1,
  bossFlag: 0,
  timeLimit: 0,
  sidesSwapped: false,
  rogueBuffs: [],
  lifeShare: 1,
  attacker: team(seed),
  defender: team(3 * seed + 5),
});

export const battleOf = (data: BattleReply, instantMode = false) => battleBy(readRow, data, instantMode);
export const framesOf = (data: BattleReply) => framesBy(readRow, data);
