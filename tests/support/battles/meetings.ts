/** Where and when one player comes upon another whom he may attack. */
import { ArenaConst } from '#data/const/ArenaConst';
import { GameConst } from '#data/const/GameConst';
import { ServerConst } from '#data/const/ServerConst';
import { MINUTE } from '#data/const/time';
import { UPPER_FLOOR } from '#rules/palaceFloors';
import { fieldOf } from '../../../server/invasion/InvasionField.ts';
import { goTo, guestOf } from '../../../server/palace/PalaceFloors.ts';
import type { AnyPlayer } from '../server/AnyPlayer.ts';

const ID = ServerConst.MESSAGE_ID;
const { PLANES, SHEN_JIE } = GameConst.REALM;
const { ENTER } = ArenaConst.MAP_SWITCH;

/**
 * The time at which the place is open, and what brings both players there. The clock has to stand
 * at that time first, as the requests go by it.
 */
interface Meeting {
  readonly now: { weekday: number; time: string };
  come(attacker: AnyPlayer, defender: AnyPlayer): void;
}

/**
 * Checked against the type, yet the names of the places stay known to whoever picks one.
 */
export const meetings = {
  cores: {
    now: { weekday: 2, time: '20:01' },
    come(attacker, defender) {
      const { world } = attacker.role;
      // Empties the field, so that the two meet nobody else there.
      fieldOf(world).fighters = [];
      // Whoever has posts is the stronger by them.
      world.state.mapPosts = {};
      // Set before the first request, as the attacker comes in by the crossing between servers,
      // while the defender enters the two maps one after the other.
      attacker.role.state.server = 9;
      attacker.ask(ID.CS_ALIEN_CROSS_PLENAS, { center_id: 1 });
      attacker.ask(ID.CS_ALIEN_CROSS_MAP, { mapId: PLANES, type: ENTER });
      for (const mapId of [SHEN_JIE, PLANES]) defender.ask(ID.CS_UNIVERSE_ENTER_QUIT, { mapId, type: ENTER });
    },
  },
  palace: {
    now: { weekday: 6, time: '19:05' },
    come(...players) {
      for (const player of players) {
        player.ask(ID.CS_DEVIL_PALACE_ENTER_QUIT, {});
        const guest = guestOf(player.role);
        // Both go to the same floor, for on different ones they wouldn't meet. Whoever was not let
        // in is no guest and stays out.
        if (guest) goTo(player.role.world, guest, UPPER_FLOOR);
      }
    },
  },
  guildBattle: {
    now: { weekday: 3, time: '13:01' },
    come(attacker, defender) {
      // The two get different guilds before they join, so that they stand against each other.
      attacker.role.state.fame = { guild: '凌霄阁', position: 4 };
      defender.role.state.fame = { guild: '醉梦轩', position: 4 };
      for (const player of [attacker, defender]) player.ask(ID.CS_JOIN_BTL, { id: 1 });
    },
  },
  relicSite: {
    now: { weekday: 3, time: '10:00' },
    come(_, { role }) {
      // Only the defender needs to be there: his site runs for another 30 minutes by the world's
      // clock, and nobody has attacked it yet.
      role.state.relicSites.site = { kind: 3, endsAt: role.world.clock.now + 30 * MINUTE, attacks: [] };
    },
  },
} satisfies Record<string, Meeting>;
