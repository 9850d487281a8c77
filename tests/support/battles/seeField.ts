/** The player has fought there before, against the same: the fights of the test begin at once, without waiting for pictures. */

import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ArtConst } from '#data/const/ArtConst';
import { assets } from '#engine';

const { FIGURE, IMAGE, SKELETON_ATLAS, SKELETON_DATA, SKELETON_IMAGE } = ArtConst;
const PLACES = ['1_1', '1_2', '2_1', '2_2', 'beast', 'cores', 'palace', 'chaos', 'heaven'];

export async function seeField(...fighters: readonly number[]): Promise<void> {
  const figures = fighters.flatMap(id => {
    const { model } = ConfigUtil.getRow('HERO', id) ?? ConfigUtil.getRow('MONSTER_FIG', id) ?? {};
    return [SKELETON_DATA, SKELETON_ATLAS, SKELETON_IMAGE].map(part => FIGURE + model + part);
  });
  assets.setGroup('seen', [...PLACES.map(place => `bg_arena_${place}${IMAGE}`), ...figures]);
  await assets.loadGroup('seen');
}
