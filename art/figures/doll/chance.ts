/** Looks for persons that nobody has described yet: chosen by their id, always the same, and in colours that go together. */
import { randomFrom } from '../../draw/random.ts';
import type { Look, Looks } from './Look.ts';

/** Robe, trim and sash. */
const clothes: readonly (readonly [string, string, string])[] = [
  ['#2f7f9a', '#f4ead0', '#d9a441'],
  ['#b23a32', '#fbeed0', '#3a2a3c'],
  ['#3f6b4a', '#e8e0b4', '#a8552e'],
  ['#e9e4d6', '#4a7fa8', '#2f4a6e'],
  ['#4a3a7c', '#d8c0f0', '#c98a2e'],
  ['#2b3550', '#c0cfe0', '#b3422e'],
  ['#d98aa4', '#fff0ec', '#8a3a5c'],
  ['#d9a03a', '#fff2cc', '#8f2f24'],
  ['#5aa898', '#f0f5e4', '#d9764a'],
  ['#6b4a34', '#ead8b0', '#3f7a6a'],
  ['#8f2f4a', '#f5d8c0', '#e0b04a'],
  ['#56707f', '#e4eef0', '#a03a3a'],
  ['#f0ece0', '#c9483a', '#e0a83a'],
  ['#3a3038', '#d9a441', '#a8322a'],
];
const naturalHair = ['#2b1b17', '#1c1a22', '#3f2a1e', '#54382a', '#6b4a30', '#e4e2ea', '#8f8a94'];
const rareHair = ['#7fb8d8', '#c98ab8', '#8fc7a0', '#b0483a', '#e0b86a', '#5a4a9c', '#e4e2ea'];
const irises = ['#4a2f1c', '#2f6f8f', '#2f9a7a', '#8f5a1e', '#7a3ab0', '#b03a4a'];

/**
 * Takes one number from `random`, which must lie from 0 up to but not including 1: 0.5 with 7
 * choices gives index 3. The cast hides the `undefined` that an empty list would yield, so callers
 * must pass at least one choice.
 */
const choose = <T>(random: () => number, choices: readonly T[]): T =>
  choices[Math.floor(random() * choices.length)] as T;

/** Heroes of one rank, by the ids of their figures. */
export const heroes = (rank: number, ids: readonly number[]): Looks =>
  Object.fromEntries(ids.map(id => [id, heroByChance(id, rank)]));

/**
 * Shares no key with Trade, so the two spreads in heroByChance cannot overwrite each other.
 */
type Person = Pick<Look, 'build' | 'headdress' | 'hairBack' | 'beard'>;
type Trade = Pick<Look, 'stance' | 'cut' | 'weapon' | 'offhand'>;

/**
 * The length matters as much as the rows: 11 men and 10 trades have no common divisor, so 110
 * pairs pass before one repeats. Rows are found by remainder, so adding one also gives existing
 * ids other persons.
 */
const men: readonly Person[] = [
  { build: 'tall', headdress: 'cap', hairBack: 'tail' },
  { build: 'broad', headdress: 'plumes', hairBack: 'none' },
  { build: 'bent', headdress: 'hairpin', hairBack: 'short', beard: 'long' },
  { build: 'stout', headdress: 'turban', hairBack: 'none', beard: 'full' },
  { build: 'plain', headdress: 'scholar', hairBack: 'none' },
  { build: 'slender', headdress: 'ribbon', hairBack: 'blown' },
  { build: 'giant', headdress: 'bun', hairBack: 'wild', beard: 'full' },
  { build: 'child', headdress: 'flowers', hairBack: 'none' },
  { build: 'broad', headdress: 'helmet', hairBack: 'short' },
  { build: 'tall', headdress: 'hood', hairBack: 'none' },
  { build: 'stout', headdress: 'hat', hairBack: 'none', beard: 'goatee' },
];
const trades: readonly Trade[] = [
  { stance: 'ready', cut: 'tunic', weapon: 'sword', offhand: 'shield' },
  { stance: 'planted', cut: 'armour', weapon: 'spear' },
  { stance: 'floating', cut: 'gown', weapon: 'whisk', offhand: 'gourd' },
  { stance: 'raised', cut: 'bare', weapon: 'axe' },
  { stance: 'proud', cut: 'robe', weapon: 'brush', offhand: 'scroll' },
  { stance: 'crouch', cut: 'tunic', weapon: 'bow' },
  { stance: 'floating', cut: 'gown', weapon: 'flute' },
  { stance: 'heft', cut: 'bare', weapon: 'club' },
  { stance: 'low', cut: 'tunic', weapon: 'blade', offhand: 'gourd' },
  { stance: 'heft', cut: 'armour', weapon: 'glaive' },
];

/**
 * Eight women against nine arts make 72 pairs before the first repeat; a ninth woman would cut
 * that to nine.
 */
const women: readonly Person[] = [
  { build: 'slender', headdress: 'loops', hairBack: 'long' },
  { build: 'maiden', headdress: 'ribbon', hairBack: 'tail' },
  { build: 'slender', headdress: 'hairpin', hairBack: 'braid' },
  { build: 'child', headdress: 'flowers', hairBack: 'twin' },
  { build: 'tall', headdress: 'phoenix', hairBack: 'tail' },
  { build: 'slender', headdress: 'hood', hairBack: 'none' },
  { build: 'maiden', headdress: 'none', hairBack: 'blown' },
  { build: 'bent', headdress: 'bun', hairBack: 'none' },
];
const arts: readonly Trade[] = [
  { stance: 'dance', cut: 'gown', weapon: 'fan' },
  { stance: 'heft', cut: 'tunic', weapon: 'glaive', offhand: 'dagger' },
  { stance: 'easy', cut: 'dress', weapon: 'umbrella' },
  { stance: 'cradle', cut: 'dress', weapon: 'flute', offhand: 'lantern' },
  { stance: 'planted', cut: 'armour', weapon: 'spear' },
  { stance: 'cradle', cut: 'dress', weapon: 'lute' },
  { stance: 'floating', cut: 'gown', weapon: 'orb' },
  { stance: 'raised', cut: 'tunic', weapon: 'bow' },
  { stance: 'planted', cut: 'robe', weapon: 'staff', offhand: 'gourd' },
];

/** The higher the rank, the more stands out behind the back. */
const backs: readonly (readonly Look['back'][])[] = [
  [undefined, 'basket', undefined, 'quiver', 'swords'],
  ['cape', 'swordBox', 'ribbons', 'banners', 'wings', 'swords'],
  ['wings', 'drums', 'silkRing', 'banners', 'sun', 'batWings', 'swords', 'branches', 'shell'],
];

/** A hero of a rank from 1 (a plain wanderer) to 3 (a legend). */
function heroByChance(id: number, rank: number): Look {
  // The rank is not part of the seed: id 10 starts from 73 at any rank and gets the same run of
  // numbers. From here on the order of the draws decides the look, so a draw that is added or
  // moved changes those after it.
  const random = randomFrom(id * 7 + 3);
  const pick = <T>(...choices: T[]) => choose(random, choices);
  const woman = id % 2 === 0;
  // Two rows of different lengths: each pair of person and trade comes once in a long time.
  const place = Math.floor(id / 2) + rank * 31;
  // For example, id 7 at rank 2 is a man with place 3 + 62 = 65: 65 % 11 = 10 is the stout one
  // with the hat, and 65 % 10 = 5 the crouching archer.
  const [people, work] = woman ? [women, arts] : [men, trades];
  const person = people[place % people.length] as Person;
  const trade = work[place % work.length] as Trade;
  const [robe, trim, sash] = choose(random, clothes);
  const grey = person.build === 'bent';
  // A rank without a list gets an empty one: the remainder by length 0 is NaN, the look-up gives
  // `undefined`, and nothing is worn on the back. Id 7 at rank 2 finds 3 % 6 = 3, the banners.
  const ranked = backs[rank - 1] ?? [];
  const blade = ['sword', 'blade', 'spear', 'glaive'].includes(trade.weapon);
  // The properties draw from top to bottom. Hair takes two numbers, one for rare or natural (a
  // threshold of 0.18, 0.36 or 0.54 by rank) and one for the colour; the bent skip both, which
  // shifts their later draws. A choice listed twice, like 'calm' for men, has double weight.
  return {
    woman,
    hair: grey ? '#e4e2ea' : choose(random, random() < 0.18 * rank ? rareHair : naturalHair),
    eyes: choose(random, irises),
    mood: woman ? pick('gentle', 'calm', 'sly') : pick('calm', 'fierce', 'calm'),
    face: woman ? pick('round', 'sharp') : pick('long', 'square', 'sharp'),
    hairFront: woman ? pick('fringe', 'parted', 'swept', 'locks') : pick('swept', 'bare', 'bare'),
    robe,
    trim,
    sash,
    back: ranked[Math.floor(id / 2) % ranked.length],
    ...person,
    ...trade,
    ...(random() < 0.25 * rank && { mark: sash }),
    ...(rank > 2 && blade && { swift: true }),
  };
}
