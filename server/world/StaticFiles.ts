/** Gives browsers the files of the build. */
import { readFile, stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, resolve, sep } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

/** Types of files by their ending; texts are compressed. */
const TEXTS: Record<string, string> = {
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.json': 'application/json',
  '.map': 'application/json',
  '.svg': 'image/svg+xml',
  '.txt': 'text/plain',
  '.xml': 'text/xml',
  '.tmx': 'text/xml',
};
const OTHERS: Record<string, string> = {
  '.webp': 'image/webp',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.mp3': 'audio/mpeg',
  '.zip': 'application/zip',
};

/** Best first. The quality is one that a player does not wait for at the first request. */
const PACKERS = {
  br: (content: Buffer) =>
    promisify(brotliCompress)(content, { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } }),
  gzip: promisify(gzip),
} as const;
type Encoding = keyof typeof PACKERS;

/** Below `version/` files keep their names while their contents change. */
const CHANGING = /(^|\/)version\//;
/** Scripts and enciphered pictures bear a hash of their content. */
const HASHED = /-([A-Z0-9]{8}|[0-9a-f]{10})\.\w+$/;

interface Packed {
  /** Of the file that it was made from. */
  stamp: string;
  content: Promise<Buffer>;
}

export class StaticFiles {
  private readonly root: string;
  private readonly packed = new Map<string, Packed>();

  constructor(root: string) {
    this.root = resolve(root);
  }

  async serve(url: URL, request: IncomingMessage, response: ServerResponse): Promise<void> {
    const path = this.locate(url.pathname);
    const info = path === null ? null : await stat(path).catch(() => null);
    if (path === null || !info?.isFile()) {
      response.writeHead(404, { 'cache-control': 'no-store' }).end();
      return;
    }
    const ending = extname(path);
    const text = TEXTS[ending];
    const encoding = text ? chosenEncoding(request.headers['accept-encoding']) : undefined;
    const stamp = `${info.mtimeMs}-${info.size}`;
    const etag = `"${stamp}-${encoding ?? ''}"`;
    const isFixed = !CHANGING.test(url.pathname) && (url.searchParams.has('v') || HASHED.test(path));
    const headers = {
      'content-type': text ? `${text}; charset=utf-8` : (OTHERS[ending] ?? 'application/octet-stream'),
      'cache-control': isFixed ? 'public, max-age=31536000, immutable' : 'no-cache',
      etag,
      ...(text && { vary: 'accept-encoding' }),
    };
    if (request.headers['if-none-match'] === etag) {
      response.writeHead(304, headers).end();
      return;
    }
    const content = await (encoding ? this.pack(path, stamp, encoding) : readFile(path));
    response.writeHead(200, {
      ...headers,
      ...(encoding && { 'content-encoding': encoding }),
      'content-length': content.length,
    });
    response.end(request.method === 'HEAD' ? undefined : content);
  }

  /** Nothing for what lies outside the folder, or is hidden. */
  private locate(pathname: string): string | null {
    let name: string;
    try {
      name = decodeURIComponent(pathname);
    } catch {
      return null;
    }
    const path = resolve(this.root, `.${name}`);
    const isHidden = path.slice(this.root.length).includes(`${sep}.`);
    return path.startsWith(this.root + sep) && !isHidden && !name.includes('\0') ? path : null;
  }

  private pack(path: string, stamp: string, encoding: Encoding): Promise<Buffer> {
    const key = `${encoding}:${path}`;
    const known = this.packed.get(key);
    if (known?.stamp === stamp) return known.content;
    const content = readFile(path).then(PACKERS[encoding]);
    this.packed.set(key, { stamp, content });
    // The next request tries again.
    content.catch(() => this.packed.delete(key));
    return content;
  }
}

function chosenEncoding(accepted = ''): Encoding | undefined {
  const names = String(accepted)
    .split(',')
    .map(entry => entry.trim().split(';')[0]);
  return (Object.keys(PACKERS) as Encoding[]).find(encoding => names.includes(encoding));
}
