/** The scenes of a run, in the order in which players meet them. */
export const SceneConst = {
  SCENE_ID: { LOGIN: 0, LOADING: 1, MAIN: 2 },
} as const;

export type SceneId = (typeof SceneConst.SCENE_ID)[keyof typeof SceneConst.SCENE_ID];
