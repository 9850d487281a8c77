/**
 * Laws for every request of every test that plays with the server: when it has changed how strong the heroes are, the player
 * has been told so, and a step of growth has taken something. Windows show what was told last, and battles are fought with what is
 * counted then.
 */
import { PlayerConst } from '#data/const/PlayerConst';
import { ServerConst } from '#data/const/ServerConst';
import { powerOf } from '../../../server/hero/HeroRoster.ts';
import { Client } from '../../../server/world/Client.ts';
import type { Role } from '../../../server/world/Role.ts';

const { CS_HEART_BEAT, SC_PLAYER_ATTR, SC_PLAYER_BASE_DATA } = ServerConst.MESSAGE_ID;
const { PRO_PLAYER_FIGHT } = PlayerConst.PROPERTY;
const { answer, send } = Client.prototype;

const told = new WeakMap<Role, number>();

/** What raises something step by step, by the name of the request. Others wear and arrange what the player has. */
const STEP = /LEVEL|STEP|STAR_?UP|STRENGTH|REFINE|CAST|GEM|TUPO|WAKE|UPGRADE|SWALLOW/;

/** How many there are of each thing, and of pieces and heroes. */
const ownedBy = ({ state: { bag, heroes, pieces } }: Role): Readonly<Partial<Record<string, number>>> => ({
  ...bag,
  pieces: pieces.all.length,
  heroes: heroes.all.length,
});

/** The test goes on; its run fails. */
function complain(text: string): void {
  setImmediate(() => {
    throw new Error(text);
  });
}

Client.prototype.send = function (id, record) {
  if (id === SC_PLAYER_ATTR && this.role) {
    const { changes } = record as { changes: { id: number; value: number }[] };
    for (const { id: property, value } of changes)
      if (property === PRO_PLAYER_FIGHT) told.set(this.role, value);
  }
  if (id === SC_PLAYER_BASE_DATA && this.role)
    told.set(this.role, (record as { profileValue: number }).profileValue);
  send.call(this, id, record);
};

Client.prototype.answer = function (request) {
  const { role, world } = this;
  const isIdle = request.id === CS_HEART_BEAT && world.clock.now < Reflect.get(world.agenda, 'nextAt');
  // Nothing happens at all, and it comes with every tap.
  if (!role || isIdle) return answer.call(this, request);
  const before = powerOf(role);
  const owned = ownedBy(role);
  answer.call(this, request);
  if (this.role !== role) return;
  const power = powerOf(role);
  if (power === before) return;
  const [name = ''] = Object.entries(ServerConst.MESSAGE_ID).find(([, id]) => id === request.id) ?? [];
  if (power !== told.get(role))
    complain(`After ${name} the heroes are ${power} strong, and the player was told ${told.get(role)}`);
  const now = ownedBy(role);
  const isPaid = Object.entries(owned).some(([thing, count = 0]) => (now[thing] ?? 0) < count);
  if (power > before && !isPaid && STEP.test(name))
    complain(`${name} has made the heroes stronger, and has taken nothing`);
};
