/** The way into the game: the account's login, its role on the chosen server, the entry. */
import { LoginConst } from '#data/const/LoginConst';
import { ServerConst } from '#data/const/ServerConst';
import type { Client, Login } from '../world/Client.ts';
import type { Feature } from '../world/Feature.ts';
import { nameResult, tidyName } from '../world/people/PlayerNames.ts';
import type { World } from '../world/World.ts';
import { checkToken } from './accounts.ts';
import { TESTERS } from './notices.ts';
import { findServer } from './servers.ts';

const { CS_LOGIN, CS_QUERY_ROLE_LIST, CS_CREATE_ROLE, CS_SELECT_ROLE } = ServerConst.MESSAGE_ID;
const { SC_LOGIN, SC_ROLE_LIST, SC_CREATE_ROLE, SC_PLAYER_BASE_DATA_END } = ServerConst.MESSAGE_ID;
const { LOGIN_RESULT, CREATE_RESULT } = LoginConst;

/** Its roles have everything. */
const VETERAN = 'veteran';
/** Index in `GameConst.CODE_TIP`. */
const LOGGED_IN_ELSEWHERE = 1;

type Choice = { name: string; sex: number; camp: number; zhenying: number };

/**
 * The token is judged first, so a login without a valid one hears nothing of the server's state. A
 * closed server still lets the testers in.
 */
function loginResult(world: World, account: string, token: string, server: number) {
  const result = checkToken(account, token, world.secret);
  if (result !== LOGIN_RESULT.SUCC) return result;
  const state = findServer(server)?.state;
  if (!state) return LOGIN_RESULT.SERVER_ERROR;
  const isClosed = state === ServerConst.SERVER_STATE.CLOSE && !TESTERS.includes(account);
  return isClosed ? LOGIN_RESULT.SERVER_MAINTAIN : LOGIN_RESULT.SUCC;
}

/**
 * An account has one role on each server; a second one gets the same answer as a server that takes
 * no new roles. The name is judged last, and its result is then the result of the whole.
 */
function createResult(world: World, { account, server }: Login, { name, sex, camp, zhenying }: Choice) {
  if (findRole(world, account, server) || !findServer(server)?.newRoles) return CREATE_RESULT.ERR_FULL;
  const figureExists = [1, 2].includes(sex) && [1, 2, 3, 4].includes(camp) && [1, 2].includes(zhenying);
  return figureExists ? nameResult(world, name, server) : CREATE_RESULT.ERR_SEX;
}

function findRole(world: World, account: string, server: number) {
  return world.rolesOf(account).find(role => role.state.server === server);
}

function loginOf(client: Client): Login {
  if (!client.login) throw new Error('Nobody has logged in');
  return client.login;
}

/**
 * Sends one role or an empty list, since `createResult` permits no second role for the same
 * account and server.
 */
function sendRoleList(client: Client): void {
  const { account, server } = loginOf(client);
  const state = findRole(client.world, account, server)?.state;
  const roles = state
    ? [{ roleId: state.id, name: state.name, level: state.player.level, sex: state.sex }]
    : [];
  client.send(SC_ROLE_LIST, { roles });
}

declare module '../world/Role.ts' {
  interface RoleParts {
    /** When the player has left the game last; 0 if that never was. */
    presence: { leftAt: number };
  }
}

export const login = {
  beginner: { presence: { leftAt: 0 } },
  leave(role) {
    role.state.presence.leftAt = role.world.clock.now;
  },

  entrance: {
    [CS_LOGIN](client, { userId: account, serverId: server, sign }) {
      const { world } = client;
      const code = loginResult(world, account, sign, server);
      if (code !== LOGIN_RESULT.SUCC) return client.send(SC_LOGIN, { code, userId: 0 });
      // An account plays through one client at a time, whichever server it chose. The client that
      // is logging in is spared, so it may log in again on its own connection.
      for (const other of world.clients) {
        if (other !== client && other.login?.account === account) other.kick(LOGGED_IN_ELSEWHERE);
      }
      // Has to come before `client.login` is replaced: the role played so far is left while the
      // old login still stands.
      client.leaveRole();
      // A new player's id is drawn here and told in the reply before the role exists. It waits in
      // `client.login` until CS_CREATE_ROLE gives it to the new role.
      const roleId = findRole(world, account, server)?.state.id ?? world.newRoleId();
      client.login = { account, server, roleId };
      client.send(SC_LOGIN, { code, userId: roleId });
    },

    [CS_QUERY_ROLE_LIST]: sendRoleList,

    [CS_CREATE_ROLE](client, choice) {
      const login = loginOf(client);
      const code = createResult(client.world, login, choice);
      client.send(SC_CREATE_ROLE, { code });
      // The client has its code by now; only a success goes on to create the role and send the
      // list again.
      if (code !== CREATE_RESULT.SUCCESS) return;
      const { account, server, roleId: id } = login;
      const { sex, camp, zhenying: faction } = choice;
      const name = tidyName(choice.name);
      const role = { account, server, name, sex, camp, faction, veteran: account === VETERAN };
      client.world.createRole(role, id);
      sendRoleList(client);
    },

    [CS_SELECT_ROLE](client, { roleId }) {
      const { world } = client;
      const { account, server } = loginOf(client);
      const role = findRole(world, account, server);
      // This also throws when the account has no role here, as undefined equals no id, so `role`
      // is certain below.
      if (role?.state.id !== roleId) throw new Error(`The role ${roleId} is not of this account`);
      // Done before `enter`, so that whatever it changes in the state is already in what the
      // features send there.
      world.agenda.catchUp(role);
      client.role = role;
      // Client and role must know each other before `enter`, where features such as `likes` send
      // to the role.
      role.client = client;
      world.features.enter(role);
      // Set only after `enter`, so features still find the time of the previous entry there.
      role.state.enteredAt = world.clock.now;
      role.send(SC_PLAYER_BASE_DATA_END, {});
    },
  },
} satisfies Feature;
