/** Looks for persons that nobody has described yet: chosen by their id, always the same, and in colours that go together. */
import { randomFrom } from '../../draw/random.ts';
import type { Look, Looks, Weapon } from './Look.ts';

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

const choose = <T>(random: () => number, choices: readonly T[]): T =>
  choices[Math.floor(random() * choices.length)] as T;

/** `count` heroes in a row, from the id `first`. */
export const heroes = (first: number, count: number, rank: number): Looks =>
  Object.fromEntries(
    Array.from({ length: count }, (_, index) => [first + index, heroByChance(first + index, rank)]),
  );

/** A hero of a rank from 1 (a plain wanderer) to 3 (a legend). */
export function heroByChance(id: number, rank: number): Look {
  const random = randomFrom(id * 7 + 3);
  const pick = <T>(...choices: T[]) => choose(random, choices);
  const woman = random() < 0.5;
  const [robe, trim, sash] = choose(random, clothes);
  const weapon = woman
    ? pick<Weapon>('sword', 'fan', 'lute', 'staff', 'bow', 'orb', 'spear', 'brush')
    : pick<Weapon>('sword', 'blade', 'spear', 'bow', 'hammer', 'staff', 'brush', 'sword');
  const armoured = !woman && ['blade', 'spear', 'hammer'].includes(weapon);
  const old = !woman && random() < 0.2;
  const hair = old ? '#e4e2ea' : choose(random, random() < 0.18 * rank ? rareHair : naturalHair);
  const blade = weapon === 'sword' || weapon === 'blade' || weapon === 'spear';
  return {
    woman,
    hair,
    eyes: choose(random, irises),
    mood: woman ? pick('gentle', 'calm', 'sly') : pick('calm', 'fierce', 'calm'),
    hairBack: woman ? pick('long', 'tail', 'twin', 'long') : pick('long', 'tail', 'short', 'wild'),
    hairFront: woman ? pick('fringe', 'parted', 'swept') : pick('parted', 'swept', 'bare'),
    headdress: woman
      ? pick('flowers', 'hairpin', 'ribbon', 'crown', 'bun')
      : armoured
        ? pick('helmet', 'bun', 'ribbon')
        : pick('bun', 'hairpin', 'hat', 'crown', 'ribbon'),
    robe,
    trim,
    sash,
    cut: woman ? 'dress' : armoured ? 'armour' : 'robe',
    weapon,
    ...(old && { beard: 'long' as const }),
    ...(random() < 0.25 * rank && { mark: sash }),
    ...(rank > 1 && { back: pick('cape', 'ribbons', 'swords', 'cape') }),
    ...(rank > 2 && blade && { swift: true }),
  };
}

const monsterSkins = ['#8fb86a', '#7fa8c0', '#c98a8a', '#a890c8', '#c9a86a', '#9aa8a0'];

/** A demon, spirit or beast in human shape. */
export function monsterByChance(id: number): Look {
  const random = randomFrom(id * 13 + 5);
  const pick = <T>(...choices: T[]) => choose(random, choices);
  const [robe, trim, sash] = choose(random, clothes);
  return {
    skin: choose(random, monsterSkins),
    hair: pick('#2a2430', '#5a2f24', '#3a4a3a', '#6b6470', '#8a3a2a'),
    eyes: pick('#e0a020', '#d03a2a', '#b04ad0'),
    mood: pick('fierce', 'fierce', 'sly'),
    hairBack: pick('wild', 'short', 'tail', 'wild'),
    hairFront: pick('swept', 'bare', 'fringe'),
    headdress: pick('horns', 'foxEars', 'antlers', 'horns', 'helmet'),
    robe,
    trim,
    sash,
    cut: pick('robe', 'armour'),
    weapon: pick<Weapon>('blade', 'hammer', 'spear', 'orb', 'staff', 'bow'),
    ...(random() < 0.35 && { back: pick('tails', 'cape', 'wings') }),
    ...(random() < 0.4 && { mark: '#b3261a' }),
  };
}
