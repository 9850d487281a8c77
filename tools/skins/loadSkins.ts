/** Runs the skin files and gives what they describe. */
import { readdir } from 'node:fs/promises';
import { join } from 'node:path';
import type { SkinData } from '../../engine/skin/SkinData.ts';
import { runFiles } from '../runFiles.ts';

export interface Skin {
  name: string;
  /** The file that it stands in, for messages: `skins/shop/ShopBuyWin.tsx`. */
  file: string;
  data: SkinData;
}

/**
 * Finds the skins of all `.tsx` files below `home/skins`: every exported function without parameters that gives a
 * `<skin>` is one, called like the function. What else they export are pieces for other skins.
 */
export async function loadSkins(home: string, problems: string[]): Promise<Map<string, Skin>> {
  const files = (await readdir(join(home, 'skins'), { recursive: true }))
    .filter(file => file.endsWith('.tsx'))
    .map(file => `skins/${file.replaceAll('\\', '/')}`)
    .sort();
  const skins = new Map<string, Skin>();
  for (const [index, module] of (await runFiles<() => never>(home, files)).entries()) {
    const file = files[index] as string;
    for (const [name, value] of Object.entries(module)) {
      if (typeof value !== 'function' || value.length > 0) continue;
      const data = attempt(value, problem => problems.push(`${file}: ${name} fails: ${problem}`));
      if (data?.kind !== 'skin') continue;
      const { kind: _, ...skin } = data;
      const other = skins.get(name);
      if (other) problems.push(`${file}: there is a skin called ${name} in ${other.file} already`);
      else skins.set(name, { name, file, data: skin });
    }
  }
  return skins;
}

function attempt(
  piece: () => ({ kind: string } & SkinData) | null,
  report: (problem: string) => void,
): ReturnType<typeof piece> {
  try {
    return piece();
  } catch (error) {
    report(error instanceof Error ? error.message : String(error));
    return null;
  }
}
