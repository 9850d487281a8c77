/** How many of those whom the player meets the line-up would beat, wherever people fight each other. */
import { BattleConst, type BattleType } from '#data/const/BattleConst';
import { GameConst } from '#data/const/GameConst';
import { fight } from '../../server/battle/Battlefield.ts';
import { heroSide } from '../../server/battle/BattleSides.ts';
import { powerOf } from '../../server/hero/HeroRoster.ts';
import { peopleOn, risenResidents } from '../../server/universe/MapPeople.ts';
import { forPlayers } from '../../server/world/people/Peers.ts';
import { unlike } from '../../server/world/people/Renown.ts';
import type { Role } from '../../server/world/Role.ts';
import type { Player } from './Player.ts';

/**
 * Lets the line-up fight up to ten opponents from each place that is open to the player, and
 * reports the wins as text. A table gives each place its kind of battle and a function that finds
 * its people, so another place needs only another entry.
 */
const { ALIEN_INVASION, Arena, DuoQuan, PALACE_PVP, Universe } = BattleConst.BATTLE_TYPE;
const SOME = 10;

/**
 * `feature` decides whether the place is looked at, `type` is handed to the fight, and `people` is
 * called only for open places.
 */
interface Place {
  name: string;
  feature: Parameters<Player['isOpen']>[0];
  type: BattleType;
  people: (role: Role) => readonly Role[];
}

const find = ({ world }: Role, ids: readonly number[]) => ids.map(id => world.findRole(id));

/** The strongest first. */
const neighbours = ({ state, world }: Role) =>
  world.residentsOn(state.server).sort((a, b) => powerOf(b) - powerOf(a));

/** Those who come to great events. */
const newcomers = ({ world }: Role) => unlike(forPlayers(world, risenResidents(world)));

const PLACES: readonly Place[] = [
  { name: 'neighbours', feature: 'ARENA', type: DuoQuan, people: neighbours },
  {
    name: 'sky arena',
    feature: 'ARENA_TIANTI',
    type: Arena,
    // The rivals are stored as ids, which `find` turns into roles in the same order.
    people: role =>
      find(
        role,
        role.state.skyArena.rivals.map(rival => rival.role),
      ),
  },
  {
    name: 'universe',
    feature: 'UNIVERSE',
    type: Universe,
    people: role =>
      find(
        role,
        peopleOn(role.world, GameConst.REALM.SHEN_JIE).map(person => person.role),
      ),
  },
  { name: 'palace', feature: 'UNIVERSE', type: PALACE_PVP, people: newcomers },
  { name: 'invasion', feature: 'UNIVERSE', type: ALIEN_INVASION, people: newcomers },
];

export function beaten(player: Player): string[] {
  const { role } = player;
  return PLACES.filter(({ feature }) => player.isOpen(feature)).map(({ name, people, type }) => {
    // The cut follows the order that `people` gives, so among neighbours these are the ten most
    // powerful.
    const rivals = people(role).slice(0, SOME);
    const won = rivals.filter(
      rival => fight({ type, attacker: heroSide(role), defender: heroSide(rival) }).report.won,
    );
    // Reads like `universe 7 of 10`; the second number is smaller where fewer people were found.
    return `${name} ${won.length} of ${rivals.length}`;
  });
}
