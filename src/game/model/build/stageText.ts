/** How the level of a formation is called. */
export const stageText = ([stage, level]: readonly number[] = []): string => `${stage}重${level}级`;
