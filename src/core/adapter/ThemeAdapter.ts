/** Fetches the themes that the kit asks for; the publisher's are enciphered. */

import { ResConst } from '#data/const/ResConst';
import { assets, type ThemeData, ThemeFinder } from '#engine';
import { GameGlobal } from '../GameGlobal.ts';
import { openArchive } from '../res/decipher.ts';

export class ThemeAdapter extends ThemeFinder {
  /** `game-theme.json` lies zipped and enciphered in `game-theme.bin`. */
  protected override async fetchTheme(address: string): Promise<ThemeData> {
    if (!GameGlobal.settings.isDecrypt) return super.fetchTheme(address);
    const file = address.replace(ResConst.JSON, ResConst.ENCIPHERED);
    const entry = address.slice(address.lastIndexOf('/') + 1);
    return assets.open(file, archive => openArchive(archive, entry)) as Promise<ThemeData>;
  }
}
