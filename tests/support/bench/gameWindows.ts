/** All windows of the game, from the files `windows.ts` of the features. */
import type { WindowClasses } from '#core/GameViewer';
import { merged } from './merged.ts';

export const windows: WindowClasses = await merged('src/game', 'windows.ts', 'windows');
