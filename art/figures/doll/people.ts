/** Dresses the people of the game: each outfit of a people has a look of its own, in the colours of its people. */
import { ArtConst } from '#data/const/ArtConst';
import { type OutfitName, outfits, type People } from '../../../data/tables/main/Outfits.ts';
import type { Pictures } from '../../Picture.ts';
import type { Skeleton } from '../../Skeleton.ts';
import { figuresOf } from './figure.ts';
import type { Look } from './Look.ts';

/** Robe, trim and sash. */
export type Clothes = readonly [robe: string, trim: string, sash: string];

export interface Fashion {
  /** As many as there are outfits for men, so that nobody of a people wears another's; women wear them in another order. */
  clothes: readonly Clothes[];
  hair: readonly string[];
  eyes: readonly string[];
}

/** What makes the person; colours and all that is left out come from the fashion of the people. */
type Person = Partial<Look> & Pick<Look, 'stance' | 'headdress' | 'hairBack' | 'weapon'>;

const FACES = ['long', 'square', 'sharp'] as const;
const MOODS = { 1: ['calm', 'fierce', 'calm', 'sly'], 2: ['gentle', 'calm', 'sly', 'gentle'] } as const;
const FRONTS = { 1: ['swept', 'bare', 'swept'], 2: ['fringe', 'parted', 'swept', 'locks'] } as const;
/** Cloth and light that a person carries have the colour of the sash. */
const SILKEN: readonly Look['weapon'][] = ['fan', 'umbrella', 'orb'];
/** By which women's clothes are shifted against the men's of the same rank. */
const SHIFT = 5;

const turn = <T>(choices: readonly T[], i: number): T => choices[i % choices.length] as T;

export function peopleFrom<Of extends People>(
  people: Of,
  { clothes, eyes, hair }: Fashion,
  persons: Readonly<Record<OutfitName<Of>, Person>>,
): { pictures: Pictures; skeletons: Skeleton[] } {
  const looks = outfits
    .filter(outfit => outfit.people === people)
    .map(({ id, name, sex }, i): [number, Look] => {
      const woman = sex === 2;
      const person: Person = persons[name as OutfitName<Of>];
      const [robe, trim, sash] = turn(clothes, woman ? i + SHIFT : i);
      return [
        id,
        {
          woman,
          hair: turn(hair, i),
          eyes: turn(eyes, i),
          mood: turn(MOODS[woman ? 2 : 1], i),
          hairFront: turn<Look['hairFront']>(FRONTS[woman ? 2 : 1], i),
          ...(!woman && { face: turn(FACES, i) }),
          robe,
          trim,
          sash,
          ...(SILKEN.includes(person.weapon) && { weaponColour: person.sash ?? sash }),
          ...person,
        },
      ];
    });
  const { pictures, skeletons } = figuresOf(Object.fromEntries(looks));
  // They neither speak in stories nor fall in battles, where the player's own figure stands. Lists show a few heads at a
  // time, so each head is a file of its own.
  const heads = Object.entries(pictures).filter(([name]) => name.startsWith(ArtConst.ICON));
  return {
    skeletons,
    pictures: Object.fromEntries(heads.map(([name, head]) => [name, { ...head, painting: true }])),
  };
}
