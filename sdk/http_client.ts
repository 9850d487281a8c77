/** The page's HTTP client, for the other host scripts. Every request ends: with the answer, or with nothing. */
import { bring, fetchFile } from '../engine/net/download.ts';

export interface HttpClient {
  /**
   * Data is posted as JSON, once; without any, the address is only read, again and again while the line is bad. JSON answers arrive
   * parsed, others as text.
   */
  request(address: string, data: unknown, done: (answer?: unknown) => void): void;
}

const client: HttpClient = {
  request(address, data, done) {
    const headers = { 'content-type': 'application/json' };
    const answer =
      data === undefined
        ? bring(() => fetchFile(address))
        : fetchFile(address, { method: 'POST', headers, body: JSON.stringify(data) });
    answer.then(bytes => parsed(new TextDecoder().decode(bytes))).then(done, () => done());
  },
};

function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

Object.assign(globalThis, { _http_: client });
