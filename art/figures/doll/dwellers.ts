/** Draws the monsters of places, each under the name that its place knows it by. */
import { ArtConst } from '#data/const/ArtConst';
import { dwellersOf, type HABITATS, type Habitat } from '../../../data/tables/fuben/Dwellers.ts';
import type { Pictures } from '../../Picture.ts';
import type { Skeleton } from '../../Skeleton.ts';
import { figuresOf } from './figure.ts';
import type { Look } from './Look.ts';

type NameIn<Place extends Habitat> = (typeof HABITATS)[Place][number][0];

/** Most are no people: fur or feathers, and no hair that falls over a face. */
type Monster = Omit<Look, 'hairBack' | 'hairFront'> & Partial<Pick<Look, 'hairBack' | 'hairFront'>>;

export function dwellersFrom<Place extends Habitat>(
  places: {
    readonly [One in Place]: Readonly<Record<NameIn<One>, Monster>>;
  },
): { pictures: Pictures; skeletons: Skeleton[] } {
  const looks = (Object.keys(places) as Place[]).flatMap(place => {
    const monsters = places[place] as Readonly<Record<string, Monster>>;
    return dwellersOf(place).map(({ id, name }): [number, Look] => [
      id,
      { hairBack: 'none', hairFront: 'none', mood: 'fierce', ...(monsters[name] as Monster) },
    ]);
  });
  const { pictures, skeletons } = figuresOf(Object.fromEntries(looks));
  // None of them speaks in the story.
  const shown = Object.entries(pictures).filter(([name]) => !name.startsWith(ArtConst.SPEAKER));
  return { skeletons, pictures: Object.fromEntries(shown) };
}
