/** Where the player was last in the garden, so that he finds himself there again. */
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import type { Point } from '#game/view/common/map/steps';

interface Saved {
  readonly map: number;
  readonly place: readonly [x: number, y: number];
}

export const lastPlace = {
  /** Nothing when he was on another map. */
  read(map: number): Point | null {
    const saved = LocalDataUtil.getRoleValue<Saved | null>('GARDEN_INFO', null);
    return saved?.map === map ? { x: saved.place[0], y: saved.place[1] } : null;
  },

  save(map: number, { x, y }: Point): void {
    const saved: Saved = { map, place: [Math.round(x), Math.round(y)] };
    LocalDataUtil.setRoleValue('GARDEN_INFO', saved);
  },

  forget: (): void => LocalDataUtil.setRoleValue('GARDEN_INFO', null),
};
