/** The scenes of a run, in the order in which players meet them. */
import type { ValueOf } from '#data/const/ValueOf';

export const SceneConst = {
  SCENE_ID: { LOGIN: 0, LOADING: 1, MAIN: 2 },
} as const;

export type SceneId = ValueOf<typeof SceneConst.SCENE_ID>;
