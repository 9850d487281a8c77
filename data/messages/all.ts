/** The message descriptions of all features, for the build, the local server and tests. */
import { readdirSync } from 'node:fs';
import type { Descriptions } from './Messages.ts';

/** The messages of one file are what it exports under the file's name. */
async function load(feature: string): Promise<Descriptions> {
  const module: Record<string, Descriptions> = await import(`./${feature}.ts`);
  const messages = module[feature];
  if (!messages) throw new Error(`data/messages/${feature}.ts does not export its messages as "${feature}"`);
  return messages;
}

const features = readdirSync(import.meta.dirname)
  .map(file => file.replace(/\.ts$/, ''))
  .filter(name => /^[a-z]\w*$/.test(name) && name !== 'all');

/** Feature, which is the name of its file, to its messages. */
export const messages: Readonly<Record<string, Descriptions>> = Object.fromEntries(
  await Promise.all(features.map(async feature => [feature, await load(feature)])),
);
