/** What is refused has not happened, whatever a player asks for: not to him, and not to anybody else. */
import { expect, test } from 'vitest';
import { JADE } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { AnyPlayer, nameOf } from '#tests/server/AnyPlayer';
import { MemoryStore } from '#tests/server/MemoryStore';
import { isFailure } from '#tests/server/serveVeteran';
import { sendMail } from '../../server/chat/mail.ts';
import { earn } from '../../server/shop/bag.ts';
import { Features } from '../../server/world/Features.ts';
import { LastTold } from '../../server/world/LastTold.ts';
import { Refusal } from '../../server/world/Refusal.ts';
import type { Role } from '../../server/world/Role.ts';
import { copyOf } from '../../server/world/store/CopyOf.ts';
import type { Store } from '../../server/world/store/WorldStore.ts';
import { WORLD, World } from '../../server/world/World.ts';

const ID = ServerConst.MESSAGE_ID;
const { CS_RANK_DATA, SC_PLAYER_ATTR, SC_SYS_ERROR } = ID;

/**
 * The second player starts from a copy of the veteran's state under an account and a name of his
 * own, so both begin with the same goods. Without a store the property is left out altogether,
 * instead of being passed as undefined.
 */
function playersOf(features: Features, log: string[] = [], store?: Store): [AnyPlayer, AnyPlayer] {
  const world = new World({ features, secret: '', log: text => log.push(text), ...(store && { store }) });
  const [first] = world.rolesOf('veteran') as [Role];
  const other = world.createRole({ ...copyOf(first.state), account: 'other', name: '叶平' });
  return [new AnyPlayer(world, first), new AnyPlayer(world, other)];
}

/** All that is kept of everybody, and of the world. */
const everything = ({ role: { world } }: AnyPlayer): string =>
  JSON.stringify([world.state, world.players.map(({ state }) => state)]);

// The handler changes both roles, the agenda and what was told, and throws only then, so each of
// these has to be undone. It reads error and friend when it runs: the loop sets the one for each
// round, and the other can be set only once the world exists.
test('a request that is refused or fails after it has changed everything leaves nothing behind', async () => {
  const told = new LastTold();
  let error: Error;
  let friend: Role;
  const careless = {
    requests: {
      [CS_RANK_DATA](role: Role) {
        told.isNews(role, 'what has not happened');
        for (const one of [role, friend]) {
          earn(one, [[JADE, 1000]], 1);
          sendMail(one, '', '', [[JADE, 1]]);
          one.state.player = { ...one.state.player, level: 3 };
        }
        // This belongs to the world and to no single player, so undoing the two roles alone would
        // not be enough.
        role.world.agenda.add('friendIsDue', 0, { player: 1, resident: 2 });
        throw error;
      },
    },
  };
  const [player, other] = playersOf(await Features.load([careless]));
  friend = other.role;
  const { isNews } = told;
  for (error of [new Refusal(4112), new Error('A fault of the server')]) {
    const before = everything(player);
    other.heard = [];
    player.ask(CS_RANK_DATA, {} as never);
    // As the comparison is done before the matcher sees it, a failure does not print two whole
    // worlds.
    expect(everything(player) === before).toBe(true);
    expect([player.heard.map(({ id }) => id), other.heard]).toEqual([[SC_SYS_ERROR], []]);
    expect(isNews.call(told, player.role, 'what has not happened')).toBe(true);
    // The question above counts as telling him, so it has to be forgotten before the next round
    // begins.
    told.forget(player.role);
  }

  // What he has to know for his next request comes all the same.
  error = new Refusal(4112).with(() => player.role.send(SC_PLAYER_ATTR, { reason: 0, changes: [] }));
  player.ask(CS_RANK_DATA, {} as never);
  expect(player.heard.map(({ id }) => id)).toEqual([SC_PLAYER_ATTR, SC_SYS_ERROR]);
});

// Of the two gifts only the 1000 of the request stay. The 50 that the follow-up gave before it
// threw are taken back, the player hears of no error, and the fault goes to the log.
test('what follows from a request and fails, in one feature, leaves the request as it is and nothing of its own', async () => {
  const log: string[] = [];
  const counting = {
    requests: { [CS_RANK_DATA]: (role: Role) => earn(role, [[JADE, 1000]], 1) },
    answered(role: Role) {
      earn(role, [[JADE, 50]], 1);
      throw new Error('Who counts this?');
    },
  };
  const [player] = playersOf(await Features.load([counting]), log);
  const before = player.role.state.bag[JADE] ?? 0;
  player.ask(CS_RANK_DATA, {} as never);
  expect([player.role.state.bag[JADE], player.told(SC_SYS_ERROR)]).toEqual([before + 1000, []]);
  expect(log.join()).toContain('Who counts this?');
});

/** Of each kind. */
const TIMES = 3;

/** Parts that are otherwise on the disk than in the world. */
function unsavedParts({ records }: Store, world: World): string[] {
  // Parts are compared as JSON, one by one, so a failure names them. Only what is live is gone
  // through: a part that is on the disk alone is not reported.
  return [...records].flatMap(([id, saved]) => {
    const live = Object.entries(id === WORLD ? world.state : world.findRole(id).state);
    const isSaved = (part: string, value: unknown) => JSON.stringify(saved[part]) === JSON.stringify(value);
    return live.filter(([part, value]) => !isSaved(part, value)).map(([part]) => `${part} of ${id}`);
  });
}

/** What the player would hear if all features looked at the whole role once more. */
function missedBy(player: AnyPlayer): string[] {
  // Emptied first, so that only the answers to this new look remain. The caller must have read
  // what was heard before.
  player.heard = [];
  Reflect.get(player.role.world.features, 'lastLooks').delete(player.role);
  player.role.world.features.answered(player.role);
  return player.heard.map(({ id }) => nameOf(id));
}

test('whatever is asked, the server answers without a failure, whoever is refused has neither more nor less, and all that has changed is on the disk', async () => {
  const log: string[] = [];
  const features = await Features.load();
  const store = new MemoryStore();
  const [player] = playersOf(features, log, store);
  const { role } = player;
  for (let time = 0; time < TIMES; time++) {
    for (const kind of Object.keys(features.requests).map(Number)) {
      const request = player.invent(kind);
      // What is due anyway happens before the state is noted down, or it would pass for a trace of
      // the refused request.
      role.world.agenda.settle();
      const before = JSON.stringify(role.state);
      player.ask(kind as never, request);
      // What has failed by bad luck is told in the same way, among other news.
      const isRefused = player.heard.length === 1 && player.told(SC_SYS_ERROR).length === 1;
      // This expectation cannot hold: it is reached only when something was left behind, and it
      // prints the kind and the request. Being soft, it lets the remaining kinds have their turn.
      if (isRefused && JSON.stringify(role.state) !== before)
        expect.soft([nameOf(kind), request]).toBe('undone');
      expect.soft([nameOf(kind), missedBy(player)]).toEqual([nameOf(kind), []]);
    }
    await role.world.save();
    expect(unsavedParts(store, role.world)).toEqual([]);
  }
  // Players' own reports stand there as well.
  expect(log.filter(isFailure)).toEqual([]);
});

// The first round lets the features look at the whole role. In the later ones nothing has changed,
// so each look has to be the very same object as before.
test('no feature looks again at what is as it was', async () => {
  const features = await Features.load();
  const [{ role }] = playersOf(features, [], new MemoryStore());
  const looks = () => {
    features.answered(role);
    return Reflect.get(features, 'lastLooks').get(role) ?? new Map();
  };
  looks();
  const known = looks();
  const again = [...looks()].filter(([feature, look]) => known.get(feature) !== look);
  // With no looks at all the next check would hold for nothing, so there must be a good number of
  // them.
  expect(known.size).toBeGreaterThan(10);
  expect(again.map(([{ beginner }]) => beginner)).toEqual([]);
});
