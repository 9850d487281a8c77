/** Who lives in the world besides its players: some hundred people on all servers, the same in every world. */
import { names } from '../../../data/names.ts';
import { heroes } from '../../../data/tables/hero/heroes.ts';
import { range } from '../../../data/tables/Rows.ts';
import { NEWEST_SERVER } from '../../account/servers.ts';
import { figureOf } from '../../hero/HeroRoster.ts';
import { goodField, grownRoster } from '../../hero/heroes.ts';
import type { RoleParts } from '../Role.ts';
import type { NewRole } from '../World.ts';
import { dress, looksFor, type Model } from './ResidentLooks.ts';

export type Resident = NewRole & { id: number };

/** Old enough for everything that opens with time. */
const OLD_SERVER = 8;
/** Where players begin, there are people for every list. */
const CROWD = 60;
const FEW = 16;

/** Clients take ids below 20,000 for robots, and in the sky arena those below 200,000. */
const FIRST_ID = 200_000;
/** Residents are counted from 0. */
const idAt = (server: number, resident: number) => FIRST_ID + 1000 * server + resident + 1;

export const veteran: NewRole = {
  account: 'veteran',
  veteran: true,
  server: OLD_SERVER,
  name: '墨池听雨',
  sex: 1,
  camp: 1,
  faction: 1,
  fame: { guild: '凌霄阁', position: 1 },
  friends: {
    friends: [idAt(OLD_SERVER, 0), idAt(OLD_SERVER, 2)],
    blocked: [idAt(OLD_SERVER, 5)],
    applications: [idAt(OLD_SERVER, 3), idAt(OLD_SERVER, 6)],
  },
};

const GUILDS = ['凌霄阁', '醉梦轩', '照雪楼', '沧浪亭', '忘忧谷', '摘星台', '青莲剑宗', '万象宫'];
/** A captain, two deputies, some of the elite and all others. */
const POSITIONS = [1, 2, 2, 3, 3];
const NORMAL = 4;

interface Person {
  name: string;
  sex: number;
  camp: number;
  level: number;
  guild: string;
}

/** The same people live on the veteran's server and on the one where new players begin; the last has no guild. */
const KNOWN: readonly Person[] = [
  { name: '素衣问剑', sex: 2, camp: 1, level: 168, guild: '凌霄阁' },
  { name: '苍狼逐月', sex: 1, camp: 4, level: 143, guild: '醉梦轩' },
  { name: '紫烟流霞', sex: 2, camp: 2, level: 120, guild: '凌霄阁' },
  { name: '玄剑凌霄', sex: 1, camp: 1, level: 96, guild: '醉梦轩' },
  { name: '青鸾御风', sex: 2, camp: 3, level: 74, guild: '凌霄阁' },
  { name: '寒江横舟', sex: 1, camp: 2, level: 51, guild: '醉梦轩' },
  { name: '若水煮茶', sex: 2, camp: 4, level: 33, guild: '凌霄阁' },
  { name: '孤鸿踏雪', sex: 1, camp: 3, level: 18, guild: '' },
];

/** Whole numbers below `limit`; the same seed gives the same ones. */
function createDice(seed: number) {
  let state = 7919 * seed;
  return (limit: number): number => {
    state = (48_271 * (state + 1)) % 2_147_483_647;
    return Math.floor((state / 2_147_483_647) * limit);
  };
}

const split = (parts: string) => parts.split(',');
const [shared, ofMen, ofWomen] = [names.shared, names.male, names.female].map(split) as [
  string[],
  string[],
  string[],
];

/** From the strongest to the weakest. */
function strangersOf(server: number, count: number, taken: Set<string>): Person[] {
  const dice = createDice(server);
  const pick = <Entry>(entries: readonly Entry[]) => entries[dice(entries.length)] as Entry;
  return Array.from({ length: count }, (_, i) => {
    const sex = 1 + dice(2);
    let name = '';
    do name = pick(sex === 1 ? ofMen : ofWomen) + pick(shared);
    while (taken.has(name));
    taken.add(name);
    const level = Math.round(20 + 130 * (1 - i / count) ** 1.5) + dice(8);
    return { name, sex, camp: 1 + dice(4), level, guild: dice(8) > 0 ? pick(GUILDS) : '' };
  });
}

/** Where everybody begins. */
const FIRST_LEVEL = 4;
const HIGHEST = Math.max(...KNOWN.map(({ level }) => level));

/** After two weeks players gain more by what levels don't show, so neighbours keep up by levels. */
const SETTLED = 14;

/**
 * How much of his way to the highest level the best has gone on an evening. On the first two days newcomers are ahead of all others;
 * from then on the best ten are as strong as whoever plays every day, some a little more and some less, which `npm run days` shows.
 */
const progressOn = (day: number): number =>
  Math.min(1, [0, 0.03, 0.15, 0.26][day] ?? 0.172 * day ** 0.445 * Math.max(1, day / SETTLED) ** 0.064);

/** Between evenings he goes on hour by hour. */
function progressAfter(days: number): number {
  if (days === Number.POSITIVE_INFINITY) return 1;
  const evening = Math.floor(days);
  const before = progressOn(evening);
  return before + (progressOn(evening + 1) - before) * (days - evening);
}

/** On older servers people are where they wanted to be. On the newest, who wants less is there sooner. */
function levelAfter(server: number, days: number, level: number): number {
  if (server !== NEWEST_SERVER) return level;
  const pace = HIGHEST ** 0.4 * level ** 0.6;
  return Math.min(level, Math.round(FIRST_LEVEL + (pace - FIRST_LEVEL) * progressAfter(days)));
}

/** Beside the own character: players find them on their first day. */
const COMPANIONS = 5;
/** The own character is so many levels ahead of its player, and of the others each is some behind the one before. */
const [AHEAD, BEHIND] = [25, 2];

/**
 * The heroes of a resident, who are others than those of his neighbours. Whoever has just begun has only two, and by `growth`, from 0
 * to 1, finds the others.
 */
export function rosterAt(level: number, resident: number, growth = 1): RoleParts['heroes'] {
  const found = 1 + Math.floor((COMPANIONS - 1) * growth);
  const companions = range(0, found - 1).map(i => heroes[(3 * resident + i) % heroes.length]?.id ?? 0);
  return grownRoster(level, companions, place =>
    place === 1 ? level + Math.floor(AHEAD * growth) : Math.max(1, level - BEHIND * (place - 2)),
  );
}

/** Who lives on a server, with the strongest of the strangers behind those whom all know. */
function peopleOn(server: number, days: number): (Person & Model)[] {
  const isHome = server === OLD_SERVER || server === NEWEST_SERVER;
  const known = isHome ? KNOWN : [];
  const taken = new Set([...known.map(({ name }) => name), veteran.name]);
  const people = [...known, ...strangersOf(server, (isHome ? CROWD : FEW) - known.length, taken)];
  return people.map((person, i) => ({
    ...person,
    id: idAt(server, i),
    server,
    level: levelAfter(server, days, person.level),
  }));
}

/** From this level on residents have risen to heaven, where servers meet. */
export const RISEN = 56;

/** By id, the strongest first. */
type Clothes = ReadonlyMap<number, number>;

let forLife: Clothes | undefined;
let clothes: Clothes = new Map();
let dressedOn = -1;

/** Chosen for all servers together, by what people will be: whoever meets those of other servers never changes his clothes again. */
export function clothesForLife(): Clothes {
  forLife ??= dress(range(1, NEWEST_SERVER).flatMap(server => peopleOn(server, Number.POSITIVE_INFINITY)));
  return forLife;
}

/** On the newest server, whoever has not risen yet goes in what fits his level, as far as nobody there wears it. New clothes come in the evening. */
export function clothesAfter(days: number): Clothes {
  const evening = Math.floor(days);
  if (evening === dressedOn) return clothes;
  const lasting = clothesForLife();
  const all = range(1, NEWEST_SERVER).flatMap(server => peopleOn(server, evening));
  const isGrowing = ({ level, server }: Model) => server === NEWEST_SERVER && level < RISEN;
  const others = all.filter(person => !isGrowing(person));
  const worn = others.map(({ id, server }) => ({ server, figure: lasting.get(id) }));
  clothes = new Map([...lasting, ...dress(all.filter(isGrowing), worn)]);
  dressedOn = evening;
  return clothes;
}

/** `days` are those that have been played on the newest server. */
export function residentsOf(server: number, days: number): Resident[] {
  const people = peopleOn(server, days);
  // On the second day, newcomers become like all others.
  const growth = server === NEWEST_SERVER ? Math.min(1, Math.max(0, days - 1)) : 1;
  // The veteran leads one of the guilds.
  const members = new Map(server === OLD_SERVER ? [[veteran.fame?.guild, 1]] : []);
  return people.map((person, i): Resident => {
    const { camp, guild, id, level, name, sex } = person;
    const roster = rosterAt(level, i, growth);
    const [character] = roster.all;
    if (character) character.configId = figureOf({ sex, camp });
    roster.field = goodField(roster.all);
    const member = members.get(guild) ?? 0;
    members.set(guild, member + 1);
    return {
      id,
      account: '',
      server,
      name,
      sex,
      camp,
      faction: 1 + (camp % 2),
      player: { level, vipLevel: Math.floor(level / 20) },
      heroes: roster,
      looks: looksFor(person, clothesAfter(days).get(id)),
      likes: { received: 7 * level },
      fame: { guild, position: guild ? (POSITIONS[member] ?? NORMAL) : 0 },
    };
  });
}
