/** The arguments with which each window can be looked at, from the files beside the skins that end with `.sample.ts`. */
import type { WindowArguments } from '#core/GameViewer';
import { merged } from '../bench/merged.ts';

export const samples: WindowArguments = await merged('skins', '.sample.ts', 'args');
