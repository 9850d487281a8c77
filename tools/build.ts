/** Builds the client for the local server; with `--release`, into `release/`, for the publisher's app. */
import { rmSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { buildClient } from './buildClient.ts';

const RELEASE = 'release';

const { values } = parseArgs({ options: { release: { type: 'boolean', default: false } } });
if (values.release) {
  rmSync(RELEASE, { recursive: true, force: true });
  await buildClient({ output: RELEASE, standIn: false });
} else await buildClient();
