/** A line as players have it underground, between a browser and the local server: slow, far away, and now and then a file is lost. */
import { connect, createServer, type Server, type Socket } from 'node:net';

export interface BadLineOptions {
  /** Bytes a second, of all that comes. */
  readonly speed: number;
  /** Milliseconds each way. */
  readonly delay: number;
  /** One in so many files is cut off in the middle. */
  readonly loss: number;
}

/** The address of the file that is asked for. A lost page is the browser's business, and a lost socket comes back in its own way. */
function fileOf(request: string): string | undefined {
  const [, path] = /^GET (\S+) /.exec(request) ?? [];
  return path?.includes('.html') || /^upgrade:/im.test(request) ? undefined : path;
}

export class BadLine {
  readonly address: string;
  /** Addresses of the files that were lost. */
  readonly lost: string[] = [];
  private readonly server: Server;
  private readonly options: BadLineOptions;
  private files = 0;
  /** When the line is free for what comes next. */
  private freeAt = 0;

  private constructor(server: Server, address: string, options: BadLineOptions) {
    this.server = server;
    this.address = address;
    this.options = options;
  }

  /** `target` is the server's address. */
  static async open(target: string, options: BadLineOptions): Promise<BadLine> {
    const { hostname, port } = new URL(target);
    const server = createServer(socket => line.carry(socket, connect(Number(port), hostname)));
    await new Promise<void>(done => server.listen(0, '127.0.0.1', done));
    const address = server.address();
    const own = typeof address === 'object' ? address?.port : 0;
    const line = new BadLine(server, target.replace(`:${port}`, `:${own}`), options);
    return line;
  }

  close(): void {
    this.server.close();
  }

  private carry(player: Socket, server: Socket): void {
    const { delay, loss, speed } = this.options;
    let isLost = false;
    const end = () => {
      player.destroy();
      server.destroy();
    };
    for (const socket of [player, server]) socket.on('error', end);
    player.on('data', request => {
      const path = fileOf(String(request));
      if (path && ++this.files % loss === 0) {
        isLost = true;
        this.lost.push(path);
      }
      setTimeout(() => server.write(request), delay);
    });
    player.on('close', () => setTimeout(end, delay));
    server.on('data', answer => {
      this.freeAt = Math.max(this.freeAt, Date.now()) + (1000 * answer.length) / speed;
      const half = isLost ? answer.subarray(0, answer.length / 2) : answer;
      setTimeout(
        () => {
          player.write(half);
          if (isLost) player.end(() => end());
        },
        delay + this.freeAt - Date.now(),
      );
    });
    server.on('close', () => setTimeout(end, delay + Math.max(0, this.freeAt - Date.now())));
  }
}
