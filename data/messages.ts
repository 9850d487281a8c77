/** The message descriptions of all features, for the build, the local server and tests. */
import { readdirSync } from 'node:fs';
import type { Descriptions } from './messages/Messages.ts';

/** Feature, which is the name of its file, to its messages. */
export const messages: Readonly<Record<string, Descriptions>> = Object.fromEntries(
  await Promise.all(features().map(async feature => [feature, await load(feature)])),
);

function features(): string[] {
  const files = readdirSync(`${import.meta.dirname}/messages`);
  return files.filter(file => /^[a-z]\w*\.ts$/.test(file)).map(file => file.replace('.ts', ''));
}

/** A file exports its messages under its own name. */
async function load(feature: string): Promise<Descriptions> {
  // Vite would keep a list of the files there are now, and tests would miss those that come later.
  const file = `./messages/${feature}.ts`;
  const exported: Record<string, Descriptions> = await import(/* @vite-ignore */ file);
  const described = exported[feature];
  if (!described) throw new Error(`data/messages/${feature}.ts does not export "${feature}"`);
  return described;
}
