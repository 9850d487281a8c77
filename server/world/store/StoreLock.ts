/**
 * Sees to it that only one server at a time plays a world. A socket beside the store says that one does: whoever finds it
 * can tell whether somebody still listens, however the server before has ended.
 */
import { once } from 'node:events';
import { rmSync } from 'node:fs';
import { connect, createServer, type Server } from 'node:net';
import { relative, resolve } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';

/** Milliseconds in which all who find the same abandoned socket have tried to replace it. */
const OTHERS_TRY = 200;

export class StoreInUse extends Error {
  constructor(path: string) {
    super(`Another server plays the world in ${path}`);
  }
}

/** The shorter of its names, as those of sockets may not be long. */
function addressOf(path: string): string {
  const full = `${resolve(path)}-running`;
  if (process.platform === 'win32') return `\\\\.\\pipe\\${full.replace(/[\\/:]/g, '-')}`;
  const near = relative('', full);
  return near.length < full.length ? near : full;
}

const isHeard = (address: string): Promise<boolean> =>
  new Promise(done => {
    const socket = connect(address, () => {
      socket.destroy();
      done(true);
    });
    socket.once('error', () => done(false));
  });

export const isInUse = (path: string): Promise<boolean> => isHeard(addressOf(path));

export class StoreLock {
  private readonly server: Server;

  private constructor(server: Server) {
    this.server = server;
  }

  /** Fails with `StoreInUse`. Nothing where the disk knows no such files. */
  static async take(path: string, log: (text: string) => void): Promise<StoreLock | undefined> {
    const address = addressOf(path);
    const server = createServer(socket => socket.destroy()).unref();
    const listen = () => once(server.listen(address), 'listening');
    try {
      await listen();
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') {
        log(`Nothing keeps a second server from playing this world: ${error}`);
        return undefined;
      }
      if (await isHeard(address)) throw new StoreInUse(path);
      rmSync(address, { force: true });
      await listen().catch(() => {
        throw new StoreInUse(path);
      });
      // Another server may have found the same one, and removed ours with it.
      await pause(OTHERS_TRY);
      const called = once(server, 'connection').then(() => true);
      await isHeard(address);
      if (!(await Promise.race([called, pause(OTHERS_TRY, false)]))) throw new StoreInUse(path);
    }
    return new StoreLock(server);
  }

  async release(): Promise<void> {
    this.server.close();
    await once(this.server, 'close');
  }
}
