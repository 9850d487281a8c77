/** The heroes that a role has: what is kept of them, and how the client is told. */

import type { ItemSource } from '#data/const/CommonConst';
import { PackageConst } from '#data/const/PackageConst';
import { PlayerConst } from '#data/const/PlayerConst';
import { ServerConst } from '#data/const/ServerConst';
import type { RecordOf } from '#data/messages/Messages';
import type { hero, lineupHero } from '#data/messages/Records';
import { isDeveloped, OWN_CHARACTER } from '#rules/growth/heroGrowth';
import { powerOf as powerOfAttrs, strongAttrs } from '#rules/growth/strength';
import type { AttrPair } from '../../data/tables/Tables.ts';
import { mayEarnLook } from '../account/EarnedLooks.ts';
import { Memory } from '../world/Memory.ts';
import { Refusal } from '../world/Refusal.ts';
import type { Role, RoleState } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';

const ID = ServerConst.MESSAGE_ID;

declare module '../world/Role.ts' {
  interface RoleParts {
    heroes: {
      lastId: number;
      /** The own character first. */
      all: HeroRecord[];
      /** Instance ids by place in the line-up, and the place of each on the battlefield. */
      lineup: number[];
      field: number[];
    };
    /** How strong the line-up was as the player left; 0 for what has to be counted anew. */
    parting: { power: number };
  }
}

export type HeroRecord = RecordOf<typeof hero>;

/** What is worn counts by 100 × place in the line-up + slot. */
export const PLACE = 100;

/** Men begin with the one, women with the other; the people makes the difference within. */
const FIRST_FIGURES = [52_011, 52_111];

export const figureOf = ({ sex, camp }: Pick<RoleState, 'sex' | 'camp'>) =>
  (FIRST_FIGURES[sex - 1] ?? 0) + 10 * (camp - 1);

const NODES = 6;
const NOT_THERE = 4124;

export function newHero(instanceId: number, configId: number, grown: Partial<HeroRecord> = {}): HeroRecord {
  return {
    instanceId,
    configId,
    level: 1,
    star: 0,
    breakLevel: 0,
    awakeningStage: 0,
    talentLevel: 0,
    trackLevel: 0,
    levelRateBonus: 0,
    transformId: 0,
    transformStar: 0,
    extraValue: 0,
    extraValue2: 0,
    reserveFlag: 0,
    growthList: [],
    appearanceId: 0,
    appearanceOn: 0,
    nodes: Array<number>(NODES).fill(0),
    ...grown,
  };
}

/** The own character looks as the role does, and it alone takes other shapes. */
export function heroesOf({ state }: Role): HeroRecord[] {
  const { all } = state.heroes;
  const { current, transforms } = state.transforms;
  const { id = 0, star = 0 } = transforms.find(shape => shape.id === current) ?? {};
  for (const hero of all) {
    if (hero.instanceId !== OWN_CHARACTER) hero.transformId = 0;
    else {
      hero.configId = figureOf(state);
      hero.transformId = id;
      hero.transformStar = star;
    }
  }
  return all;
}

export function findHero(role: Role, instanceId: number, among = heroesOf(role)): HeroRecord {
  const found = among.find(hero => hero.instanceId === instanceId);
  if (!found) throw new Refusal(NOT_THERE);
  return found;
}

/** In the order of their places. */
export function lineupOf(role: Role): HeroRecord[] {
  const all = heroesOf(role);
  return role.state.heroes.lineup.map(id => findHero(role, id, all));
}

/** Neither in the line-up nor in the garrison: only they stand in the player's list of heroes. */
export const isFree = ({ state }: Role, { instanceId }: HeroRecord): boolean =>
  !state.heroes.lineup.includes(instanceId) &&
  !Object.values(state.garrison).some(({ hero }) => hero === instanceId);

/** Free copies that nobody has raised: only they can be used up. */
export function plainHeroes(role: Role, fits: (hero: HeroRecord) => boolean): HeroRecord[] {
  return heroesOf(role).filter(hero => isFree(role, hero) && !isDeveloped(hero, hero.nodes) && fits(hero));
}

// ---- how strong they are

/** A hero and its place in the line-up, which counts from 1; 0 beside it. */
export interface Standing {
  hero: HeroRecord;
  place: number;
}

function strengthOf(hero: HeroRecord, shares: readonly AttrPair[]) {
  const attrs = strongAttrs(readRow, hero, shares);
  return {
    attributes: attrs.flatMap((value, attrId) => (value ? { attrId, value } : [])),
    power: powerOfAttrs(attrs),
  };
}

/** All features add their shares. */
export const sharesOf = (role: Role, hero: HeroRecord, place: number): AttrPair[] =>
  role.world.features.strength(role)({ hero, place });

const sumOf = (heroes: readonly { power: number }[]): number =>
  heroes.reduce((sum, { power }) => sum + power, 0);

function countPower(role: Role): number {
  const shares = role.world.features.strength(role);
  return sumOf(lineupOf(role).map((hero, i) => strengthOf(hero, shares({ hero, place: i + 1 }))));
}

/** As they were counted last; nothing for whom something has changed since. */
const powers = new Memory<Role, number>();

function note(role: Role, power: number): number {
  if (powers.get(role) !== power) powers.set(role, power);
  return power;
}

/** Something has changed it. */
function forgetPower(role: Role): void {
  powers.delete(role);
  if (!role.isResident && role.state.parting.power > 0) role.state.parting.power = 0;
}

/** For as long as the player is away. */
export function keepPower(role: Role): void {
  role.state.parting.power = powers.get(role) ?? 0;
}

/** For lists and comparisons of many: it is counted anew when `tellStrength` or its likes have told another one. */
export function recentPower(role: Role): number {
  const { client, isResident, state } = role;
  const isAway = !isResident && !client;
  const known = (isAway && state.parting.power) || powers.get(role);
  const power = known ?? note(role, countPower(role));
  if (isAway && state.parting.power !== power) state.parting.power = power;
  return power;
}

/** All heroes of the line-up together. */
export const powerOf = (role: Role): number =>
  role.isResident ? recentPower(role) : note(role, countPower(role));

// ---- what the client is told

export const lineupEntry = (
  heroData: HeroRecord,
  place: number,
  slot = place,
  shares: readonly AttrPair[] = [],
): RecordOf<typeof lineupHero> => ({
  lineupPosition: place,
  formationSlot: slot,
  heroData,
  ...strengthOf(heroData, shares),
});

export function lineupEntries(role: Role): RecordOf<typeof lineupHero>[] {
  const { field } = role.state.heroes;
  const shares = role.world.features.strength(role);
  return lineupOf(role).map((hero, i) => lineupEntry(hero, i + 1, field[i], shares({ hero, place: i + 1 })));
}

function tellPower(role: Role, power: number): void {
  note(role, power);
  const changes = [{ id: PlayerConst.PROPERTY.PRO_PLAYER_FIGHT, value: power }];
  role.send(ID.SC_PLAYER_ATTR, { reason: 0, changes });
}

/** Of the line-up, those whose place or state has changed as a whole. */
export function tellLineup(role: Role, changed: readonly number[]): void {
  forgetPower(role);
  // To count it for nobody takes longest when days go by at once.
  if (!role.client) return;
  const entries = lineupEntries(role);
  const heroes = entries.filter(({ heroData }) => changed.includes(heroData.instanceId));
  role.send(ID.SC_HERO_FIGHT_UPDATE, { heroes });
  tellPower(role, sumOf(entries));
}

/** To be called by whoever changes what all heroes gain. */
export const tellStrength = (role: Role): void => tellLineup(role, role.state.heroes.lineup);

/** What a hero of the line-up has gained, by the names that clients know. */
export function tellGrowth(role: Role, hero: HeroRecord, changes: Record<string, number>): void {
  forgetPower(role);
  if (!role.client) return;
  role.send(ID.SC_HERO_UPDATE_ATTR, {
    id: hero.instanceId,
    changes: Object.entries(changes).map(([field, value]) => ({ field, value })),
    ...strengthOf(hero, sharesOf(role, hero, role.state.heroes.lineup.indexOf(hero.instanceId) + 1)),
  });
  tellPower(role, powerOf(role));
}

/** Free ones that have come or changed, and those that are so no more. */
export function tellHeroes(
  role: Role,
  heroes: HeroRecord[],
  removed: number[],
  reason: ItemSource | 0 = 0,
): void {
  if (heroes.length + removed.length > 0) role.send(ID.SC_HERO_DATA_UPDATE, { heroes, removed, reason });
}

// ---- heroes as items

export const isHero = (item: number): boolean =>
  readRow('ITEM', item)?.type === PackageConst.ITEM_TYPE.TYPE_HERO;

export function addHero(role: Role, configId: number): HeroRecord {
  const { state } = role;
  const hero = newHero(++state.heroes.lastId, configId);
  state.heroes.all.push(hero);
  mayEarnLook(role);
  return hero;
}

export function removeHeroes({ state }: Role, gone: readonly HeroRecord[]): void {
  state.heroes.all = state.heroes.all.filter(hero => !gone.includes(hero));
}
