/** The mark of a hero in another one's shape. It has the colour of that one's quality. */

import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ArtConst } from '#data/const/ArtConst';

/** Empty for a hero in its own shape. */
export function shapeMark(transformId: number): string {
  const hero = ConfigUtil.getField('HERO_HUASHEN', transformId, 'hero', 0);
  const { quality } = ConfigUtil.getHero(hero) ?? {};
  return quality ? ArtConst.TRANSFORM + quality + ArtConst.IMAGE : '';
}
