/** The message descriptions of all features, for the build, the local server and tests. */
import { featureFiles } from './featureFiles.ts';
import type { Descriptions } from './messages/Messages.ts';

/** Feature, which is the name of its file, to its messages. */
export const messages: Readonly<Record<string, Descriptions>> = Object.fromEntries(
  await Promise.all(
    [...featureFiles(`${import.meta.dirname}/messages`)].map(async ([feature, file]) => [
      feature,
      await load(feature, file),
    ]),
  ),
);

/** A file exports its messages under its own name. */
async function load(feature: string, file: string): Promise<Descriptions> {
  // Vite would keep a list of the files there are now, and tests would miss those that come later.
  const path = `./messages/${file}`;
  const exported: Record<string, Descriptions> = await import(/* @vite-ignore */ path);
  const described = exported[feature];
  if (!described) throw new Error(`data/messages/${file} does not export "${feature}"`);
  return described;
}
