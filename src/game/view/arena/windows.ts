/** The arenas across the servers and in the sky, and the hub of all. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { ArenaMainView } from './ArenaMainView.ts';

export const windows = { ARENA_MAIN_VIEW: ArenaMainView } satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
