/*
 * Gives LOADING_UI one argument: an array with a single step.
 */
import type { WindowArguments } from '#core/GameViewer';

const step = { callback: () => {}, obj: null, from: 62, to: 80, time: 4000, tips: '正在布置洞府…' };

export const args = { LOADING_UI: [[step]] } satisfies WindowArguments;
