/** How many of those whom the player meets the line-up would beat, wherever people fight each other. */
import { BattleConst, type BattleType } from '#core/const/BattleConst';
import { fight } from '../../server/battle/Battlefield.ts';
import { heroSide } from '../../server/battle/BattleSides.ts';
import { risenResidents } from '../../server/universe/MapPeople.ts';
import type { Role } from '../../server/world/Role.ts';
import type { Player } from './Player.ts';

const { Arena, DuoQuan, Universe } = BattleConst.BATTLE_TYPE;
const SOME = 10;

interface Place {
  name: string;
  feature: Parameters<Player['isOpen']>[0];
  type: BattleType;
  people: (role: Role) => readonly Role[];
}

const find = ({ world }: Role, ids: readonly number[]) => ids.map(id => world.findRole(id));

const PLACES: readonly Place[] = [
  { name: 'arena', feature: 'ARENA', type: DuoQuan, people: role => find(role, role.state.arena.rivals) },
  {
    name: 'sky arena',
    feature: 'ARENA_TIANTI',
    type: Arena,
    people: role =>
      find(
        role,
        role.state.skyArena.rivals.map(rival => rival.role),
      ),
  },
  { name: 'universe', feature: 'UNIVERSE', type: Universe, people: ({ world }) => risenResidents(world) },
];

export function beaten(player: Player): string[] {
  const { role } = player;
  return PLACES.filter(({ feature }) => player.isOpen(feature)).map(({ name, people, type }) => {
    const rivals = people(role).slice(0, SOME);
    const won = rivals.filter(
      rival => fight({ type, attacker: heroSide(role), defender: heroSide(rival) }).report.won,
    );
    return `${name} ${won.length} of ${rivals.length}`;
  });
}
