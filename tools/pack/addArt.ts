/** Adds what the art build has drawn: atlases, pictures, clips, figures and sounds. */

import { XXTEA } from '#core/utils/crypt/XXTEA';
import { ResConst } from '#data/const/ResConst';
import type { PictureInfo } from '#engine';
import type { ArtFile, ArtIndex } from '../../art/ArtIndex.ts';
import { imageSize } from './imageSize.ts';
import { hash } from './Output.ts';
import type { ResourceRoot } from './ResourceRoot.ts';

/** What others would like to take: painted scenes, and how figures are put together and move. */
const GUARDED = /^bg_|_bones_json$/;

const PLAIN_TYPES = { image: 'picture', json: 'json', sound: 'sound' };
const GUARDED_TYPES = { image: ResConst.ENCRYPTED_IMAGE, json: ResConst.ENCRYPTED_JSON };

export function addArt(
  root: ResourceRoot,
  index: ArtIndex,
  read: (file: string) => Buffer,
  key: string,
): void {
  for (const { name, package: part, file, scale, pictures } of index.atlases) {
    root.add(part, { name, type: 'picture', url: `art/${file}`, scale, pictures }, read(file));
  }
  for (const artFile of index.files) {
    const { name, package: part, type, file, scale } = artFile;
    const content = read(file);
    const item = {
      name,
      ...(scale && { scale }),
      ...(type === 'image' && { info: infoOf(artFile, content) }),
    };
    if (type !== 'sound' && GUARDED.test(name)) {
      // The client asks for enciphered pictures without a version, so their names change with their content.
      const url = `art/${name}-${hash(key, content)}${ResConst.ENCIPHERED}`;
      root.add(part, { ...item, type: GUARDED_TYPES[type], url }, content, () => XXTEA.encrypt(content, key));
    } else root.add(part, { ...item, type: PLAIN_TYPES[type], url: `art/${file}` }, content);
  }
}

/** The client lays pictures out before it has loaded them. */
function infoOf({ scale = 1 }: ArtFile, content: Uint8Array): PictureInfo {
  const { width, height } = imageSize(content);
  return { width: width / scale, height: height / scale };
}
