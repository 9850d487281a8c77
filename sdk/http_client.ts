/** The page's HTTP client, for the other host scripts. Every request ends: with the answer, or with nothing. */

export interface HttpClient {
  /** Data is posted as JSON; without any, the address is only read. JSON answers arrive parsed, others as text. */
  request(address: string, data: unknown, done: (answer?: unknown) => void): void;
}

/** Milliseconds after which nobody waits any more. */
const PATIENCE = 15_000;

const client: HttpClient = {
  request(address, data, done) {
    const http = new XMLHttpRequest();
    http.open(data === undefined ? 'GET' : 'POST', address);
    http.timeout = PATIENCE;
    if (data !== undefined) http.setRequestHeader('content-type', 'application/json');
    http.onloadend = () =>
      done(http.status >= 200 && http.status < 300 ? parsed(http.responseText) : undefined);
    http.send(JSON.stringify(data));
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
