/** The heroes of a role: who there is, and who stands in the line-up. */
import { HERO } from '#data/const/heroes';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { inGoodPlaces } from '#rules/battle/goodPlaces';
import { heroAttrs, isSameHero, OWN_CHARACTER } from '#rules/growth/heroGrowth';
import { heroes as all } from '../../data/tables/hero/heroes.ts';
import { note } from '../account/reports.ts';
import type { Feature } from '../world/Feature.ts';
import { Refusal } from '../world/Refusal.ts';
import type { Role, RoleParts } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import {
  findHero,
  type HeroRecord,
  heroesOf,
  isFree,
  keepPower,
  lineupEntries,
  lineupOf,
  newHero,
  tellHeroes,
  tellLineup,
} from './HeroRoster.ts';

const ID = ServerConst.MESSAGE_ID;
const CANNOT_STAND_THERE = 4124;

/** Places from the third on open with the features from this one on. */
const FIRST_GATE = SystemConst.FEATURE_ID.OPEN_HERO_3;
const OPEN_FROM_THE_START = 2;
const PLACES = 6;

/** How far heroes have come when their player has reached a level. */
const growthAt = (level: number): Partial<HeroRecord> => ({
  level,
  star: Math.min(30, Math.floor(Math.max(0, level - 6) / 12)),
  breakLevel: Math.min(10, Math.floor(level / 25)),
});

/** Ids of heroes are no places: clients must not take the one for the other. */
const FIRST_ID = 100;

/** The own character, and heroes beside it. `levelOf` says by places how far they are: as a rule as far as their player. */
export function grownRoster(
  level: number,
  companions: readonly number[],
  levelOf = (_place: number) => level,
): RoleParts['heroes'] {
  const all = [0, ...companions].map((configId, i) =>
    newHero(i === 0 ? OWN_CHARACTER : FIRST_ID + i, configId, growthAt(levelOf(i + 1))),
  );
  const lineup = all.map(({ instanceId }) => instanceId);
  return { lastId: FIRST_ID + all.length, all, lineup, field: all.map((_, i) => i + 1) };
}

/** Every veteran has a few copies of each hero to spare, and one whom others have replaced. */
function veteranRoster(): RoleParts['heroes'] {
  const roster = grownRoster(210, [HERO.JINWU, HERO.HONGLING, HERO.GUSHE, HERO.JIUYOU, HERO.LINGXIAOZI]);
  const [, phoenix, swordswoman, healer] = roster.all;
  // The best has nothing left to reach.
  Object.assign(phoenix ?? {}, { level: 300, star: 30, breakLevel: 10, awakeningStage: 50, talentLevel: 11 });
  Object.assign(swordswoman ?? {}, { awakeningStage: 12, talentLevel: 3, nodes: [1, 2, 4, 0, 0, 0] });
  Object.assign(healer ?? {}, { nodes: [1, 2, 4, 8, 16, 32] });
  const copies = all.flatMap(({ id }) => [id, id, id]);
  const spare = copies.map((configId, i) => newHero(roster.lastId + i + 1, configId));
  Object.assign(spare[0] ?? {}, growthAt(90));
  return { ...roster, lastId: roster.lastId + spare.length, all: [...roster.all, ...spare] };
}

const isOpen = (role: Role, place: number): boolean =>
  place <= OPEN_FROM_THE_START ||
  role.state.features.open.includes(FIRST_GATE + place - OPEN_FROM_THE_START - 1);

/** The places on the battlefield where the heroes of a line-up stand well. */
export function goodField(lineup: readonly HeroRecord[]): number[] {
  const order = inGoodPlaces(readRow, lineup, ({ configId }) => configId);
  return lineup.map(hero => 1 + order.indexOf(hero));
}

/** Whoever has never moved anybody himself has them arranged for him. */
function standsWell(role: Role): boolean {
  const good = goodField(lineupOf(role));
  return role.state.heroes.field.every((slot, i) => slot === good[i]);
}

export const heroes = {
  beginner: { heroes: grownRoster(1, []), parting: { power: 0 } },
  veteran: { heroes: veteranRoster() },

  enter(role) {
    role.send(ID.SC_HERO_DATA_LIST, { heroes: heroesOf(role).filter(hero => isFree(role, hero)) });
    role.send(ID.SC_HERO_FIGHT_LIST, { heroes: lineupEntries(role) });
  },
  leave: keepPower,
  requests: {
    /** The next free place, or one whose hero steps aside; never that of the own character. */
    [ID.CS_HERO_OUTFIGHT](role, { id, position }) {
      const { field, lineup } = role.state.heroes;
      const hero = findHero(role, id);
      const replaced = lineup[position - 1];
      const isPlace = position > 1 && position <= Math.min(PLACES, lineup.length + 1);
      if (!isPlace || !isOpen(role, position) || !isFree(role, hero)) throw new Refusal(CANNOT_STAND_THERE);
      const others = lineup.filter(other => other !== replaced).map(other => findHero(role, other));
      if (others.some(({ configId }) => isSameHero(readRow, configId, hero.configId)))
        throw new Refusal(CANNOT_STAND_THERE);

      const isArranged = standsWell(role);
      lineup[position - 1] = id;
      field[position - 1] ??= [1, 2, 3, 4, 5, 6].find(slot => !field.includes(slot)) ?? 0;
      if (isArranged) role.state.heroes.field = goodField(lineupOf(role));
      tellHeroes(role, replaced === undefined ? [] : [findHero(role, replaced)], [id]);
      tellLineup(role, isArranged ? lineup : [id]);
    },

    /** Whoever stands there comes here. */
    [ID.CS_HERO_SET_FORMATION](role, { id, fmPosition }) {
      const { field, lineup } = role.state.heroes;
      const place = lineup.indexOf(id);
      if (place < 0 || fmPosition < 1 || fmPosition > PLACES) throw new Refusal(CANNOT_STAND_THERE);
      const other = field.indexOf(fmPosition);
      if (other >= 0) field[other] = field[place] ?? 0;
      field[place] = fmPosition;
      tellLineup(role, [id, lineup[other] ?? OWN_CHARACTER]);
    },

    [ID.CS_PRINT_HERO_ATTR_LOG](role, { id }) {
      const hero = findHero(role, id);
      note(role.world, 'Hero', { hero, attributes: heroAttrs(readRow, hero) });
    },
  },
} satisfies Feature;
