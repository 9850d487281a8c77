/** Fetches a map of the garden. Its pictures follow when it comes on the stage. */

import { GameGlobal } from '#core/GameGlobal';
import { cipherKeys, decipher } from '#core/res/decipher';
import { XXTEA } from '#core/utils/crypt/XXTEA';
import { ResConst } from '#data/const/ResConst';
import { assets, TileMap } from '#engine';

/** So much of it is drawn at a time, in points. */
export const DRAWN = { width: 1024, height: 2048 } as const;

export async function loadGardenMap(map: number): Promise<TileMap> {
  const { assetBaseUrl = '', isDecrypt } = GameGlobal.settings;
  const path = ResConst.GARDEN_MAP.join(String(map));
  const sign = GameGlobal.callSdk('signPath', path);
  const address = assetBaseUrl + path + (sign ? `?${sign}` : '');
  const text = await assets.open(address, bytes =>
    XXTEA.bytesToString(isDecrypt ? decipher(bytes, cipherKeys.config) : bytes),
  );
  return new TileMap(text, address, DRAWN);
}
