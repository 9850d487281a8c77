/** What players see of each other. */
import { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import { ladder } from '../arena/arena.ts';
import { heldFloor } from '../fuben/tower.ts';
import { wornEquipment } from '../hero/equipment.ts';
import { gearLists } from '../hero/gear.ts';
import { lineupEntries, powerOf } from '../hero/HeroRoster.ts';
import { petRecord } from '../hero/pet.ts';
import type { Feature } from '../world/Feature.ts';
import { NOBODY, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';

const ID = ServerConst.MESSAGE_ID;

declare module '../world/Role.ts' {
  interface RoleParts {
    /** What others tell of the role. Without a guild its name is empty. */
    fame: { guild: string; position: number };
  }
}

/**
 * Taken from the type of the reply itself, so a change to the message shows up here as a type
 * error.
 */
type Profile = Replies[typeof ID.SC_OTHER_PLAYER]['profile'];

/** Milliseconds that a question takes to another server. */
const FAR = 1500;

/**
 * Reads the state of the role at the moment of the call and asks nothing of its client, so it also
 * serves for players who are away. Guild name and position come from the role's own fame, not from
 * the guild. Looks are picked by slot number, and an empty slot is sent as 0. Lists such as
 * formations.all are passed on as they are, not copied, so nothing may alter the profile
 * afterwards.
 */
function profileOf(role: Role): Profile {
  const { id, name, sex, camp, player, looks, fame, formations, companions, totems, universe } = role.state;
  const { level, vipLevel } = player;
  return {
    roleId: id,
    sex,
    roleName: name,
    level,
    vipLevel,
    power: powerOf(role),
    unionName: fame.guild,
    unionPosition: fame.position,
    arenaRank: ladder.rankOf(role),
    towerRecord: String(heldFloor(role)),
    modelPair: [looks.worn[1] ?? 0, looks.worn[2] ?? 0],
    figureKind: sex,
    figureClass: camp,
    universeState: universe.state,
    faceModelId: looks.worn[6] ?? 0,
    lookPartId: looks.worn[7] ?? 0,
    lineupData: role.state.heroes.field,
    currentFormationId: formations.current,

    heroes: lineupEntries(role),
    formations: formations.all,
    equipment: wornEquipment(role),
    ...gearLists(role),
    relics: companions.relics.map(relic => ({ ...relic, lockIndex: 0, lockValue: 0 })),
    gods: companions.gods,
    guardMonsters: companions.beasts,

    warbooks: [],
    divineBeasts: [],
    kunList: [],
    spiritAnimals: [],
    petFosters: [],
    maids: [petRecord(role)],
    totemList: totems.all,
    secondTotemList: totems.bonds,
    currentTotemId: totems.selected,
    totemDan: totems.trainLevel,
    baguaInfo: { tag: 0, state: 0, pieces: [], suits: [] },
  };
}

export const profiles = {
  beginner: { fame: { guild: '', position: 0 } },

  requests: {
    [ID.CS_LOOK_OTHER_PLAYER](role, { playerId, serverId }) {
      const other = role.world.findRole(playerId);
      // Each server knows its own players only.
      if (other.state.server !== serverId) throw new Refusal(NOBODY);
      // The profile is built when this runs, not when the question arrives, so a delayed answer
      // shows what the other player has by then.
      const answer = () => role.send(ID.SC_OTHER_PLAYER, { profile: profileOf(other) });
      // Within one server the answer goes out at once; otherwise it waits for FAR milliseconds.
      // With unref, a waiting answer does not keep the process from exiting.
      if (other.state.server === role.state.server) answer();
      else setTimeout(answer, FAR).unref();
    },
  },
} satisfies Feature;
