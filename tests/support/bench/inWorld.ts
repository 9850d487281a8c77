/**
 * The game against a world of the local server, both on the bench: whoever plays gets what real players get, and time stands
 * still for both until the test moves it.
 */
import { vi } from 'vitest';
import { login } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import { HOUR } from '#data/const/time';
import type { Requests } from '#data/messages/Messages';
import { GameCtrl } from '#game/ctrl/GameCtrl';
import { LoginCtrl } from '#game/ctrl/LoginCtrl';
import { MainEntry } from '#game/MainEntry';
import { accounts } from '../../../server/account/accounts.ts';
import { Client } from '../../../server/world/Client.ts';
import { Features } from '../../../server/world/Features.ts';
import type { Role } from '../../../server/world/Role.ts';
import { TestSwitches } from '../../../server/world/TestSwitches.ts';
import { World } from '../../../server/world/World.ts';
import { type GameOptions, startGame } from './game.ts';
import { Line, type LineOptions } from './Line.ts';
import { schema } from './schema.ts';
import { FakeWebSocket } from './sockets.ts';
import '../server/toldStrength.ts';

const { CS_SELECT_ROLE, SC_SERVER_TIME } = ServerConst.MESSAGE_ID;

const features = await Features.load();

const PHONE_AHEAD = 3 * HOUR;

export interface WorldOptions extends GameOptions, LineOptions {
  /** Of the veteran, unless the test makes another. */
  role?: (world: World) => Role;
}

export async function startInWorld({ role: choose, ...options }: WorldOptions = {}) {
  const game = startGame({ ...options, road: { GameCtrl, LoginCtrl, ...options.road } });
  const world = new World({ features, secret: '', log: () => {} });
  const switches = new TestSwitches(world);
  const role = choose?.(world) ?? (world.rolesOf('veteran')[0] as Role);
  // Phones are seldom right, and the server's time is the one that counts.
  vi.setSystemTime(Date.now() + PHONE_AHEAD);
  world.state.clock.ahead -= PHONE_AHEAD;
  // Or the phone would take its line for one that has been silent for hours.
  game.reply(SC_SERVER_TIME, { time: Math.floor(world.clock.now / 1000) });
  const { account, id: roleId, server } = role.state;
  let line: Line;
  const connect = () => {
    line = new Line(options);
    const client = new Client(line as never, world, schema);
    client.login = { account, server, roleId };
  };
  connect();
  logIn(world, role);

  /** Until nobody has anything left to say: on a slow line, until all is answered that was asked before. */
  const settle = async (): Promise<void> => {
    let isAnswered = !options.delay;
    if (!isAnswered)
      GameGlobal.socket.whenAnswered(() => {
        isAnswered = true;
      });
    for (let i = 0; i < 12 || !isAnswered; i++) {
      await new Promise(setImmediate);
      game.frames();
    }
  };
  const hear = (bytes: Uint8Array) => line.hear(bytes);
  FakeWebSocket.heard = hear;

  /** The network is gone for so many milliseconds. Then the client finds its way back by itself. */
  const loseLine = async (duration: number): Promise<void> => {
    FakeWebSocket.heard = null;
    line.cut();
    FakeWebSocket.last.end();
    // The server lives on meanwhile.
    for (let left = duration; left > 0; left -= 1000) {
      game.wait(Math.min(1000, left));
      world.agenda.settle();
    }
    connect();
    FakeWebSocket.heard = hear;
    FakeWebSocket.last.open();
    await settle();
  };
  /** The player closes the game, whatever he is at, and comes in again. */
  const reload = async (): Promise<void> => {
    FakeWebSocket.heard = null;
    line.cut();
    GameGlobal.platform.restart();
    GameGlobal.viewer.registerAll(options.windows ?? {});
    new MainEntry();
    logIn(world, role);
    game.connect();
    connect();
    FakeWebSocket.heard = hear;
    GameGlobal.socket.send(CS_SELECT_ROLE, enter);
    await settle();
  };
  new MainEntry();
  const enter: Requests[typeof CS_SELECT_ROLE] = { roleId };
  GameGlobal.socket.send(CS_SELECT_ROLE, enter);
  await settle();
  GameGlobal.viewer.guard.settle();
  return { game, world, switches, role, settle, loseLine, reload };
}

/** What the road into the game has left behind: by it, the client comes back after a lost line. */
function logIn(world: World, { state: { account, server } }: Role): void {
  const { token = '', time = 0 } = accounts.orders.login({ userId: account }, world) ?? {};
  GameGlobal.settings.sign = token;
  const model = login();
  model.setLoginResult({ userId: account, token, time });
  model.parseServerList({ servers: [{ id: server, number: server }] } as never);
  model.selectedServer = server;
}
