/** Red dots offer better things in place of those that heroes wear: whoever follows them is no weaker than before. */
import { expect, test } from 'vitest';
import { heroCtrl, heroes, items } from '#core/features';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { GEAR_ACT } from '#rules/growth/gearSteps';
import { startInWorld } from '#tests/bench/inWorld';
import { equipmentId, type GearKind, gearOf } from '../../data/tables/hero/gear.ts';
import type { Worn } from '../../server/account/Wardrobe.ts';
import { powerOf } from '../../server/hero/HeroRoster.ts';
import { newPiece, type Piece } from '../../server/shop/BagChange.ts';
import type { Role } from '../../server/world/Role.ts';
import { readRow } from '../../server/world/TableRows.ts';

/**
 * Each call of luck moves this on, so one call more or less changes what is drawn after it.
 */
let seed = 3333;
/** The same numbers in each run. */
function luck(most: number): number {
  // A Lehmer generator: the modulus is the prime 2^31 - 1, so a seed that isn't 0 never becomes 0,
  // and the products stay far below 2^53, where numbers are still exact. The first step turns 3333
  // into 160887243, and luck(10) would return 3.
  seed = (seed * 48_271) % 2_147_483_647;
  return seed % most;
}

const KINDS: readonly GearKind[] = ['artifact', 'mount', 'fateStar', 'talisman'];
const EQUIPMENT = [3, 4, 5, 6, 7].flatMap(quality => [1, 2, 3, 4].map(slot => equipmentId(quality, slot)));

let uid = 1_000_000;
/** Half of them as they were found, and others with some work. */
function found(itemId: number): Piece {
  const piece = newPiece(itemId, uid++);
  const { quality = 0 } = readRow('ITEM', itemId) ?? {};
  if (luck(2) > 0) return piece;
  // Equipment gets a refinement from 0 to 29 and 0 to 4 stars, the other kinds a refinement from 0
  // to 7 and no star.
  const steps = EQUIPMENT.includes(itemId) ? { refine: luck(30), star: luck(5) } : { refine: luck(8) };
  // With quality 5 the level lies between 1 and 40.
  return { ...piece, info: { ...piece.info, level: 1 + luck(8 * quality), ...steps } };
}

/** Everybody wears anything that fits, and the bag is full of the like. */
function mixUp({ state: { equipment, gear, pieces } }: Role): void {
  const shuffle = (worn: Worn, choices: readonly number[]) => {
    for (const [key, { itemId }] of Object.entries(worn)) {
      // An id is looked up in three tables in turn, and the first type found counts; comparing
      // these types keeps a thing where its kind fits.
      const typeOf = (id: number) =>
        readRow('ITEM', id)?.subType ??
        readRow('LIFE_STAR_FIG', id)?.type ??
        readRow('CIMELIA_FIG', id)?.type;
      const alike = choices.filter(id => typeOf(id) === typeOf(itemId));
      // If nothing is alike, luck(0) gives NaN, the lookup gives undefined and the slot gets a new
      // piece of the id it had.
      worn[Number(key)] = found(alike[luck(alike.length)] ?? itemId);
    }
  };
  shuffle(equipment.worn, EQUIPMENT);
  for (const kind of KINDS) shuffle(gear[kind], gearOf(kind));
  // Talismans are offered for types that the hero doesn't wear.
  for (const key of Object.keys(gear.talisman).map(Number))
    if (key % 100 === 1 + luck(8)) delete gear.talisman[key];
  // Two of each id go into the bag, worked on separately, so one may be better than its twin.
  pieces.all = [...EQUIPMENT, ...KINDS.flatMap(gearOf)].flatMap(id => [found(id), found(id)]);
}

interface Offer {
  kind: string;
  what: string;
  follow: () => void;
}

/** What the dots of a hero ask for; players take the first thing of the list that they lead to. */
function offersFor(hero: FightHeroData): Offer[] {
  const { fateStarSlots, gearKey, lineupPosition: place, talismanSlots } = hero;
  // The index is the slot: with place 1, index 2 becomes pos 102. flatMap skips holes in a sparse
  // list, so best.length counts real pieces.
  const best = hero.bestEquipment().flatMap(({ uid: id }, slot) => [{ id, pos: 100 * place + slot }]);
  const wear = (
    kind: GearKind,
    dot: boolean | undefined,
    [first]: readonly BagPropItemData[],
    send: (id: number) => void,
  ): Offer[] => (dot && first ? [{ kind, what: first.name, follow: () => send(first.uid) }] : []);
  return [
    ...(best.length > 0
      ? [{ kind: 'equipment', what: 'equipment', follow: () => heroCtrl().sendOneKeyWear(best) }]
      : []),
    ...wear('artifact', heroes().getArtifactAt(gearKey)?.hasBetterInBag(hero), items().listExtEquipA(), id =>
      heroCtrl().sendArtifactTrain(id, gearKey, GEAR_ACT.WEAR),
    ),
    ...wear('mount', heroes().getMountAt(gearKey)?.hasBetterInBag(hero), items().listExtEquipB(), id =>
      heroCtrl().sendMountTrain(id, gearKey, GEAR_ACT.WEAR),
    ),
    ...fateStarSlots.flatMap(star => {
      const types = heroes().getWornFateStarTypes(place);
      // The type of the star in this slot is taken out of the worn types, so that the others are
      // handed over and its own isn't.
      const choices = items().listFateStars(
        types.filter(type => type !== star.item.fateStarType),
        undefined,
        false,
        true,
      );
      return wear(
        'fateStar',
        star.hasBetterInBag(),
        choices.map(({ data }) => data),
        id => heroCtrl().sendFateStarWear(id, star.lineupPosition),
      );
    }),
    ...talismanSlots.flatMap(talisman => {
      const types = heroes().getWornTalismanTypes(place);
      const choices = items().listTalismanCandidates(
        types.filter(type => type !== talisman.item.talismanType),
        null,
        undefined,
        true,
        false,
        true,
      );
      return wear(
        'talisman',
        talisman.hasBetterInBag(hero),
        choices.map(({ data }) => data),
        id => heroCtrl().sendTalismanWear(id, talisman.lineupPosition),
      );
    }),
  ];
}

test('whoever follows the dots to better things is never weaker, and comes to an end', async () => {
  const { role, settle } = await startInWorld({
    role(world) {
      const veteran = world.rolesOf('veteran')[0] as Role;
      mixUp(veteran);
      return veteran;
    },
  });
  await settle();
  const followed = new Set<string>();
  const next = () => heroes().getLineupHeroes().flatMap(offersFor)[0];
  // The loop ends because power must rise with each step: no earlier outfit can come back, and the
  // pieces are limited in number.
  for (let offer = next(); offer; offer = next()) {
    const power = powerOf(role);
    offer.follow();
    await settle();
    expect(powerOf(role), offer.what).toBeGreaterThan(power);
    followed.add(offer.kind);
  }
  // The four gear kinds and equipment must each have been followed at least once; otherwise the
  // test could pass without trying them.
  expect(followed.size).toBe(KINDS.length + 1);
});
