/** Adds the skins of a theme to those that components can wear. */
import { themes } from '../skin/registry.ts';
import type { ThemeData } from '../skin/SkinData.ts';
import { adapters } from './adapters.ts';

export async function loadTheme(address: string): Promise<void> {
  const theme = await new Promise<ThemeData>((done, failed) => {
    adapters.themes.getTheme(address, done, failed);
  });
  themes.add(theme);
}
